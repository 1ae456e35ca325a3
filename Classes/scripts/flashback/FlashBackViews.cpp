/*
 * Lays a remembered moment out once, in init, and starts no movement of its own. The story variant
 * stacks backdrop, cast, items and message window by z from 1 to 8. Its addCast has to run before
 * addWindow, because it finds out whose name the window shows. The home variant sets a single
 * speech bubble over a picture of the age. Both read the moment through the reference in their
 * options while init runs and keep none of it.
 */
#include "FlashBackViews.h"

#include "CharaManager.h"
#include "GameFiles.h"
#include "ScreenPlaces.h"
#include "StoryActors.h"
#include "TalkMessageView.h"
#include "TextEventView_MsgWindow.h"
#include "VantoUtil.h"

#include <cmath>

namespace {
constexpr Colour sepia = FlashBackOptions::sepia;
// Shown by a mask; the words are another's.
constexpr int maskedOne = 24;
// Speaks in place of the masked one, so the name plate shows the name of this id.
constexpr int behindTheMask = 3;
constexpr std::string_view whitePicture = "Images/util/simple_white_poly.png";

// Cuts the converted height down to a whole number: 203.7 becomes 203.
float screenY(float y)
{
	return std::trunc(ScreenPlaces::heightOf(y));
}

std::string resource(const std::string& name)
{
	return GameFiles::getResourceFullPath(name, GameFiles::Images);
}

// What one of them says, as talks show it.
Ref<Node> bubble(const ONE_FLASH_INFO& info, const ONE_FLASH_INFO_CHARA& speaker, float y)
{
	// A speaker id of 0 falls back to the heroine. The home picture relies on this when its cast
	// list is empty.
	const CHAT_MSG_DEF message = {.text = info.message,
		.charaId = speaker.charaId ? speaker.charaId : CharaManager::heroine,
		.face = speaker.face()};
	const auto view = create<TalkMessageView>({.message = message});
	view->setOpacity(255);
	view->setColour(sepia);
	view->setPosY(y);
	return view;
}
}

bool FlashBackView_Real::init(const Options& options)
{
	const ONE_FLASH_INFO& info = options.flashInfo;
	const Colour tone = options.isSepia ? sepia : white;
	put({.picture = resource("event/bg/bg_" + info.setting + ".jpg"),
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()},
		.colour = tone,
		.z = 1});
	const int speaker = addCast(info, tone);
	// Items stand at 4: above portraits at 2 and window cut-ins at 3, but below the message
	// window, which begins at 5.
	for(const ONE_FLASH_INFO_IMAGE& image : info.imageList)
		put({.picture = resource("event/items/evt_item_" + image.imageName),
			.size = {image.rect.width, image.rect.height},
			.centre = {image.rect.x, image.rect.y},
			.colour = tone,
			.z = 4});
	addWindow(info, speaker);
	return true;
}

// The first id other than 0 speaks and later ones don't replace it, except that drawing the mask
// hands the speech to behindTheMask. Ids 0, 5, 7 answer 5, while 5, 24 answer 3. An empty list
// answers 0, which addWindow shows as 私.
int FlashBackView_Real::addCast(const ONE_FLASH_INFO& info, Colour tone)
{
	constexpr float half = 160;
	int speaker = 0;
	for(const ONE_FLASH_INFO_CHARA& chara : info.charaList)
	{
		if(!speaker)
			speaker = chara.charaId;
		const Points place = {chara.pos.x, screenY(chara.pos.y)};
		const CHAT_CH_FACE face = chara.face();
		// Asked before the id, so somebody at a window gets the cut-in even with the masked one's
		// id.
		if(chara.option)
		{
			const auto window =
				create<EventCutInCharaView>({.charaId = chara.charaId, .posType = chara.pos.x < half ? 1 : 0});
			window->reDrawFace(face.eyeState, face.mouthState);
			window->getCutInCharaView()->setAllColor(tone);
			put({.view = window, .centre = place, .z = 3});
		}
		else if(chara.charaId == maskedOne)
		{
			put({.picture = resource("enemy/enemy_mikoto/enemy_mask_mikoto.png"),
				.size = {300, 462},
				.centre = place,
				.colour = tone,
				.z = 2});
			speaker = behindTheMask;
		}
		else if(chara.charaId)
		{
			const auto portrait = create<EventFullCharaView>({.charaId = chara.charaId, .sizeCoef = 0.55f});
			portrait->reDrawFace(face.eyeState, face.mouthState);
			portrait->setAllColor(tone);
			put({.view = portrait, .centre = place, .z = 2});
		}
	}
	return speaker;
}

void FlashBackView_Real::addWindow(const ONE_FLASH_INFO& info, int speaker)
{
	// The upper parts are placed down from this height, so they move along if the usual window
	// changes its size.
	const auto height = static_cast<float>(TextEventView_MsgWindow::usualHeight());
	const Points inner = {321, height - 22};
	const Points innerPlace = {-0.5f, height - 22};
	const Points plate = {116, 35};
	const Points platePlace = {-0.5f, height - 5};
	put({
		{.picture = whitePicture, .size = inner, .origin = innerPlace, .colour = {60, 10, 10}, .z = 5},
		{.picture = "Images/event/event_msg_window_gara.png", .size = inner, .origin = innerPlace, .z = 5},
		{.picture = "Images/window/simple_dialog_line.png", .size = {321, 10}, .origin = {-0.5f, height - 16}, .z = 6},
		{.picture = "Images/window/simple_dialog_line.png", .size = {321, 10}, .origin = {-0.5f, 8}, .z = 6},
		{.text = "「" + VantoUtil::changeSeparatorToChLine(info.message, "+", 0) + "」",
			.fontSize = 18,
			.origin = {15, height - 40},
			.z = 7},
		{.picture = "Images/event/event_message_speaker_window.png", .size = plate, .origin = platePlace, .z = 7},
		{.picture = "Images/event/event_message_speaker_window_col.png", .size = plate, .origin = platePlace, .z = 7},
		{.text = speaker && speaker != CharaManager::heroine ? CharaManager::getCharaNameFromId(speaker) : "私",
			.fontSize = 13,
			.centre = {49, height - 21.5f},
			.colour = black,
			.z = 8},
	});
}

bool FlashBackView_Home::init(const Options& options)
{
	const ONE_FLASH_INFO& info = options.flashInfo;
	// The setting is a number written as text here: 1 picks heian, whatever else picks present.
	const std::string age = VantoUtil::toInt(info.setting) == 1 ? "heian" : "present";
	put({.picture = "Images/home/home_sepia_" + age + ".jpg",
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()}});
	const ONE_FLASH_INFO_CHARA speaker = info.charaList.empty() ? ONE_FLASH_INFO_CHARA() : info.charaList[0];
	add(bubble(info, speaker, screenY(240) + 50));
	return true;
}
