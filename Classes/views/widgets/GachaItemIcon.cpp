/*
 * Composes a small framed photo from layers: the place, a clipped group of characters, a frame and
 * a glow. init() creates all six character views once. reDrawIcon() then fills, places and shows
 * as many as the memory needs and hides the others, so that no view is made or removed on a
 * redraw. Positions are kept as shares of the icon and multiplied by its size, so that one table
 * serves every height.
 */
#include "GachaItemIcon.h"

#include "GachaManager.h"
#include "GameViewUtil.h"
#include "MiniCharaView.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int photoTag = 1;
constexpr int castTag = 2;
constexpr int frameTag = 3;
constexpr int glowTag = 4;
// Sets the number of views made in init() and the width of the table of places; a memory with more
// characters shows its first six.
constexpr int facesMaximum = 6;
constexpr Colour rareColour = {255, 160, 255};

// Where those in a photo stand, in shares of it, by how many they are.
constexpr std::array<std::array<Vec2, facesMaximum>, facesMaximum + 1> places = {{
	{},
	{{{0.5f, 0.25f}}},
	{{{0.25f, 0.25f}, {0.6f, 0.3f}}},
	{{{0.15f, 0.25f}, {0.5f, 0.15f}, {0.8f, 0.25f}}},
	{{{0.2f, 0.15f}, {0.6f, 0.15f}, {0.2f, 0.7f}, {0.6f, 0.7f}}},
	{{{0.2f, 0.22f}, {0.5f, 0.22f}, {0.8f, 0.22f}, {0.4f, 0.74f}, {0.7f, 0.74f}}},
	{{{0.25f, 0.22f}, {0.5f, 0.22f}, {0.8f, 0.22f}, {0.3f, 0.74f}, {0.6f, 0.74f}, {0.9f, 0.74f}}},
}};

// Where faces can be seen, in the same shares. Of three, the one in front would hide an eye of each of the others:
// those look over the shoulders.
constexpr Rect wholeRoom = {0.05f, 0.08f, 0.9f, 0.87f};
// Goes by the same index as the row for three in places, so the two have to be changed together.
constexpr std::array<Rect, 3> roomsOfThree = {{{0.05f, 0.36f, 0.25f, 0.59f}, wholeRoom, {0.7f, 0.36f, 0.25f, 0.59f}}};

// The index is a memory's photoPlace. The empty first entry takes up 0, which reDrawIcon() leaves
// out.
constexpr std::array<std::string_view, 14> photos = {"", "school", "river", "park", "manshion", "jinja", "heian",
	"hatake", "haikyo", "city", "camp", "washitsu", "hayashi", "cave"};
}

bool GachaItemIcon::init(int height)
{
	const float h = static_cast<float>(height);
	const float w = h * 1.5f;
	setIconSize({w, h});
	const Vec2 middle = {w / 2, h / 2};
	add(ViewHelper::createSimpleSprite("gcth_haikyo.jpg", {w, h}, middle, true, true), 0, photoTag);
	ClipNode* cast = add(GameViewUtil::createClipImage("Images/util/simple_white_poly.png", {w, h}), 0, castTag);
	ViewHelper::setCenter(cast, middle.x, middle.y);
	// Tags 1 to 6 repeat those of the photo and the frame, but these views are children of the
	// clip node, so the lookups don't meet.
	for(int tag = 1; tag <= facesMaximum; ++tag)
		cast->add(create<MiniCharaView>({.charaId = 1, .sizeCoef = w / 100}), 0, tag);
	add(ViewHelper::createSimpleSprite("Images/gacha/gc_photo_frame_rect.png", {w, h}, middle), 0, frameTag);
	add(ViewHelper::createSimpleSprite("Images/gacha/gc_photo_frame_rect_eft.png", Size{w, h} * 1.1f, middle), 0,
		glowTag)
		->setColour(rareColour);
	return true;
}

void GachaItemIcon::reDrawIcon(int memoryId)
{
	if(!keepObjId(memoryId))
		return;
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId);
	child(frameTag)->setColour(memory.isRare ? rareColour : white);
	child(glowTag)->setVisible(memory.isRare);

	const int count = std::min(static_cast<int>(memory.charaIds.size()), facesMaximum);
	// The row is chosen by the head count, which is why the table has seven rows for 0 to 6.
	const auto& layout = places[static_cast<size_t>(count)];
	for(int i = 0; i < facesMaximum; ++i)
	{
		MiniCharaView* face = child(castTag)->child<MiniCharaView>(i + 1);
		face->setVisible(i < count);
		if(i >= count)
			continue;
		const auto index = static_cast<size_t>(i);
		// In an icon 100 high and 150 wide, the first of two stands at 0.25 * 150 = 37.5 and 0.25
		// * 100 = 25.
		const Vec2 place = {layout[index].x * iconSize().width, layout[index].y * iconSize().height};
		face->reDrawChara(memory.charaIds[index]);
		ViewHelper::setCenter(face, place.x, place.y);
		const Rect& room = count == std::ssize(roomsOfThree) ? roomsOfThree[index] : wholeRoom;
		face->keepFaceWithin({room.x * iconSize().width, room.y * iconSize().height, room.width * iconSize().width,
			room.height * iconSize().height});
		// Who stands lower stands in front.
		face->setZ(static_cast<int>(-place.y));
	}
	// Places 1 to 13 have a photo; with another number the picture stays as it was.
	if(memory.photoPlace > 0 && memory.photoPlace < std::ssize(photos))
		reDrawPicture(photoTag, "gcth_" + std::string(photos[static_cast<size_t>(memory.photoPlace)]) + ".jpg");
}
