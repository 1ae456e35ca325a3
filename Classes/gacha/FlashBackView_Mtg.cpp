/*
 * Replays a remembered meeting as a still picture in sepia: a room, its cast and items, dark bands
 * with brushed edges, and one speech bubble. init works out the height line_ first, and the room's
 * bands, the actors and the bubble are all placed from it. The flash info supplies everything
 * else.
 */
#include "FlashBackView_Mtg.h"

#include "CharaManager.h"
#include "CreationCalc.h"
#include "CreationRoom.h"
#include "GameViewUtil.h"
#include "KtMtgCharaView.h"
#include "MtgMessageView.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
constexpr Colour sepia = FlashBackOptions::sepia;
// The room lies lower here than where it is lived in.
constexpr float lowered = 40;
// Shared by the bands and the bubble, to lift them over the room and the actors.
constexpr int bandZ = 1000;
}

bool FlashBackView_Mtg::init(const Options& options)
{
	const ONE_FLASH_INFO& info = options.flashInfo;
	// Must be set before the three add calls below, which read it.
	line_ = CreationCalc::getCreationRoomPos().y - lowered;
	add(GameViewUtil::createFadeMaskLayer(black));
	// The setting is a text; one that doesn't begin with a number gives background 0.
	addRoom(VantoUtil::toInt(info.setting));
	addCast(info);
	addWords(info);
	return true;
}

void FlashBackView_Mtg::addRoom(int background)
{
	const float top = std::trunc(ScreenPlaces::getScreenTop());
	auto* room = add(create<CreationRoom>(nullptr));
	room->changeChatBg(background);
	room->setBgAllColor(sepia);
	ViewHelper::setOrigin(room, 0, top - lowered);

	// Each edge is cut to a whole number once and used for both the darkness and its brush edge,
	// so the two meet without a gap.
	const float ceiling = std::trunc(line_ + 160);
	const float floor = std::trunc(line_ - 40 - ScreenPlaces::getFooterOdd(40)) - 40;
	put({darkness(top, ceiling, bandZ), brushEdge(ceiling, bandZ), darkness(floor, 0, bandZ), brushEdge(floor, bandZ)});
}

void FlashBackView_Mtg::addCast(const ONE_FLASH_INFO& info)
{
	View* actors = add(ViewHelper::createBaseLayer());
	for(const ONE_FLASH_INFO_CHARA& chara : info.charaList)
	{
		const auto actor = create<KtMtgCharaView>({.charaId = chara.charaId, .charaScale = 0.35f});
		// Stored heights are relative to line_: a y of 10 with line_ at 200 stands at 210. The
		// items below follow the same rule.
		actor->setPos({chara.pos.x, chara.pos.y + line_});
		actor->setMotion(chara.motionId);
		actor->onFadeIn(false);
		actor->setFace(chara.face().eyeState, chara.face().mouthState);
		actor->setGlobalColor(sepia);
		actor->flipChara(chara.isFlip);
		// The option is the drawing order, in the same layer where items use their zOrder, so an
		// item can stand before or behind a person.
		actors->add(actor, chara.option);
	}
	for(const ONE_FLASH_INFO_IMAGE& image : info.imageList)
		actors->put({.picture = "Images/mtg_items/" + image.imageName + ".png",
			.size = {image.rect.width, image.rect.height},
			.centre = {image.rect.x, image.rect.y + line_},
			.colour = sepia,
			.z = image.zOrder});
}

// The first of them speaks.
void FlashBackView_Mtg::addWords(const ONE_FLASH_INFO& info)
{
	// Entries with id 0 are nobody and can't speak.
	const auto found = std::find_if(info.charaList.begin(), info.charaList.end(),
		[](const ONE_FLASH_INFO_CHARA& chara) { return chara.charaId != 0; });
	const ONE_FLASH_INFO_CHARA speaker = found == info.charaList.end() ? ONE_FLASH_INFO_CHARA() : *found;
	// Without a speaker the heroine talks, and the id check keeps her bubble from counting as
	// left. Otherwise 160, half the width, decides: a speaker at 100 is left, one at 200 is not.
	const auto bubble =
		create<MtgMessageView>({.chatInfo = {.text = info.message,
									.charaId = speaker.charaId ? speaker.charaId : CharaManager::heroine,
									.isLeft = speaker.pos.x < 160 && speaker.charaId != 0,
									.face = speaker.face()}});
	bubble->setPos({0, line_ - 70});
	bubble->setColour(sepia);
	bubble->setOpacity(255);
	add(bubble, bandZ);
}
