/*
 * Keeps a stage of wall and floor whose pictures can be changed, and three places for tools on it.
 * init builds only the stage; createCreationSet adds furniture and places, and until then the tool
 * methods find an empty list. Which tools are laid out is known from the places alone, so lists
 * and counts are read from them each time.
 */
#include "CreationRoom.h"

#include "CreationCalc.h"
#include "CreationExecAnim_Fusuma.h"
#include "CreationManager.h"
#include "CreationRoomDefaultDummySet.h"
#include "CreationRoom_InstView.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
// DoorsZ is also the tag by which gotoExecMode finds the old doors.
enum Z
{
	FloorZ = 1,
	WallZ,
	FurnitureZ,
	ToolsZ,
	DoorsZ = 12,
};

struct Background
{
	std::string_view wall;
	std::string_view floor;
};

// The first three are those of the ages; tea talks know the others by their numbers.
constexpr std::array backgrounds = {Background{"ima", "tatami"}, Background{"heian", "heigen"},
	Background{"living", "living"}, Background{"school", "school"}, Background{"mori", "heigen"},
	Background{"beranda", "beranda"}, Background{"haikyo", "haikyo"}, Background{"park", "park"},
	Background{"furo", "living"}, Background{"heianichi", "heigen"}, Background{"keidai", "heigen"},
	Background{"washitsu", "wood"}, Background{"kitchen", "living"}, Background{"souko", "living"},
	Background{"black", "haikyo"}, Background{"wakitchen", "stone"}, Background{"tori", "heigen"},
	Background{"wakitchen", "tatami"}};

// Where the tools float, above the line between floor and wall.
constexpr std::array<Vec2, CreationRoom::places> toolPlaces = {{{160, 60}, {70, 70}, {250, 70}}};
// In low windows they keep clear of the memo and of the ring above the list.
constexpr std::array<Vec2, CreationRoom::places> lowToolPlaces = {{{130, 60}, {50, 70}, {210, 70}}};
}

bool CreationRoom::init()
{
	const float top = ScreenPlaces::getScreenTop();
	const float line = CreationCalc::getCreationRoomPos().y;
	ViewHelper::setContentSize(this, 320, top);
	ViewHelper::setOrigin(this, 0, top);
	const std::vector<std::string> pictures =
		CreationManager::getMtgRoomDefImageName(VantoGameData::getCurrentWorldLine());
	// The floor reaches 40 up behind the wall, which stands on the line and is drawn in front, so
	// no gap shows between them.
	const float floorTop = line + 40;
	floor_ = put<Sprite>({.picture = pictures.at(1),
		.size = {320, CreationCalc::getFloorHeight(floorTop)},
		.origin = {0, floorTop},
		.z = FloorZ});
	wall_ = put<Sprite>(
		{.picture = pictures.at(0), .size = {320, 162}, .origin = {160, line}, .anchor = {0.5f, 0}, .z = WallZ});
	return true;
}

void CreationRoom::eventFromView(std::string_view event, const Data& data)
{
	// toolCancelled has the same name as the places' own event, so that one is recognised here and
	// goes on with its tool number. Events of other names end here.
	if(event == doorsClosed || event == toolCancelled)
		passOn(event, data);
}

void CreationRoom::createCreationSet()
{
	const float line = CreationCalc::getCreationRoomPos().y;
	furniture_ = put<CreationRoomDefaultDummySet>(
		{.view = create<CreationRoomDefaultDummySet>(nullptr), .centre = {160, line - 20}, .z = FurnitureZ});
	toolLayer_ = add(ViewHelper::createBaseLayer(), ToolsZ);
	constexpr float gridTop = CreationCalc::getCreationInstListHeight();
	// The places stay at least 40 above the list. Were the list 200 high, a line at 230 would give
	// a foot of 240 and the low places, a line at 270 a foot of 270 and the usual ones.
	const float foot = std::max(line, gridTop + 40);
	for(const Vec2 place : line < gridTop + 60 ? lowToolPlaces : toolPlaces)
		tools_.push_back(toolLayer_->add(create<CreationRoom_InstView>({.place = place + Vec2{0, foot}}, this)));
}

// --- The tools

void CreationRoom::addMtgItemToRoom(int itemId)
{
	for(CreationRoom_InstView* tool : tools_)
		if(!tool->itemId())
			return tool->setMtgItem(itemId);
}

void CreationRoom::removeInst(int itemId)
{
	for(CreationRoom_InstView* tool : tools_)
		if(tool->itemId() == itemId)
			return tool->removeInst(true);
}

std::vector<int> CreationRoom::getInstIds() const
{
	std::vector<int> ids;
	// In the order of the places, not of arrival: a tool that fills a gap in the middle is listed
	// in the middle.
	for(const CreationRoom_InstView* tool : tools_)
		if(tool->itemId())
			ids.push_back(tool->itemId());
	return ids;
}

void CreationRoom::resetAll()
{
	// Without a fade. The furniture is not touched here; finishChatMode brings it back.
	for(CreationRoom_InstView* tool : tools_)
		tool->removeInst(false);
	if(toolLayer_)
		toolLayer_->setVisible(true);
	enableButtons(true);
	changeChatBg(VantoGameData::getCurrentWorldLine());
}

void CreationRoom::enableButtons(bool enabled)
{
	for(CreationRoom_InstView* tool : tools_)
		tool->enableButton(enabled);
}

// --- The stage

void CreationRoom::changeChatBg(int type)
{
	// A number out of range leaves the present pictures as they are.
	if(type < 0 || type >= std::ssize(backgrounds))
		return;
	const auto& [wall, floor] = backgrounds.at(static_cast<size_t>(type));
	const std::string folder = "Images/creation/cbg/creation_room_";
	ViewHelper::setSpriteTexture(wall_, folder + "wall_" + std::string(wall) + ".png");
	ViewHelper::setSpriteTexture(floor_, folder + "floor_" + std::string(floor) + ".jpg");
}

void CreationRoom::setBgAllColor(Colour colour)
{
	floor_->setColour(colour);
	wall_->setColour(colour);
}

void CreationRoom::gotoExecMode()
{
	// Those of the last time still stand open.
	removeChild(DoorsZ);
	add(create<CreationExecAnim_Fusuma>(this), DoorsZ, DoorsZ);
}

void CreationRoom::onCreationResult(bool isSuccess)
{
	if(!isSuccess)
		return;
	// resetAll makes the tool layer visible, so it has to run before the layer is hidden for the
	// tale.
	resetAll();
	gotoChatMode();
	if(toolLayer_)
		toolLayer_->setVisible(false);
}

void CreationRoom::gotoChatMode()
{
	if(furniture_)
		furniture_->setVisible(false);
}

void CreationRoom::finishChatMode()
{
	if(furniture_)
		furniture_->setVisible(true);
}
