/*
 * Builds one page of explanation from the tutorial tables, or turns the screen white for the page
 * number that stands for the end of the first demonstration. A normal page is laid out completely
 * in init, then appears with a bell, and gets its button only after a time for reading. The button
 * and the white screen end the view with different events, and both use the ending chosen at the
 * start.
 */
#include "TalkTutorialImage.h"

#include "CommonJewelButton.h"
#include "FoodItemIcon.h"
#include "GameViewUtil.h"
#include "GofuIconView.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TutorialPages.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
// Ends the first demonstration in white.
constexpr int whitePage = 2;
constexpr int buttonTag = 1;
constexpr float readingSeconds = 2;
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_1.mp3";

constexpr float usualHeight = 568;
constexpr float lowestButton = 32;
// Between the window's gold lines.
constexpr float widestLine = 290;
constexpr float widestCaption = 100;
// The plate for the caption, above the window's middle by this share of its height.
constexpr float plateUp = 0.44f;
}

bool TalkTutorialImage::init(const Options& options)
{
	// Set before the early return, because the white page closes with it, too.
	ending_ = options.isRemoveByParent ? Tell::AndStay : Tell::First;
	if(options.pageId == whitePage)
	{
		whiteOut();
		return true;
	}
	const TUTORIAL_IMAGE_PAGE page = TUTORIAL_IMAGE_PAGE::load(options.pageId);
	// The page stays in the middle, so on a short screen the button moves down, too, before it covers the last lines.
	const float missing = std::max(0.0f, (usualHeight - ScreenPlaces::getScreenTop()) / 2);
	// With a screen top of 480, 44 is missing and a button at 110 moves to 66. One at 60 would
	// come to 16 and is held at 32. Screens taller than 568 change nothing.
	closeButtonY_ = std::max(lowestButton, static_cast<float>(page.closeButtonY) - missing);
	if(page.backdrop)
		put({.view = GameViewUtil::createFadeMaskLayer(black, page.backdrop)});
	// The window stands 8 above the middle. The caption follows the window, while picture, labels
	// and widgets count from the middle itself.
	const float windowY = ScreenPlaces::middle() + 8;
	if(page.hasWindow)
		put({.picture = "Images/tutorial/tutorial_window.png", .size = page.windowSize, .centre = {160, windowY}});
	if(!page.picture.empty())
		put({.picture = "Images/tutorial/tuto_" + page.picture,
			.size = page.pictureSize,
			.centre = {160, ScreenPlaces::middle() + static_cast<float>(page.pictureUp)}});
	// Centred at 60 and at most 100 wide, the caption stays between 10 and 110. In a window 220
	// high it stands 96.8 above the window's middle.
	if(!page.caption.empty())
		ViewHelper::fitIntoWidth(put({.text = page.caption,
									 .fontSize = 12,
									 .centre = {60, windowY + plateUp * page.windowSize.height},
									 .colour = black}),
			widestCaption);
	// The size has two meanings: for a styled label it is the scale, and the font size stays 0;
	// for a plain one it is the font size, and the scale stays 1.
	for(const TUTORIAL_LABEL& label : page.labels)
		ViewHelper::fitIntoWidth(put({.text = label.text,
									 .font = label.isStyled ? fonts::styled : fonts::mincho,
									 .fontSize = label.isStyled ? 0 : label.size,
									 .fontScale = label.isStyled ? label.size : 1,
									 .align = label.isCentred ? Align::Centre : Align::Left,
									 .origin = label.place + Vec2{0, ScreenPlaces::middle()},
									 .anchor = label.anchor,
									 .colour = label.colour}),
			widestLine);
	for(const TUTORIAL_WIDGET& widget : page.widgets)
		addWidget(widget);
	// Happens while the page is built, so the stage is open before the button is pressed.
	if(page.opens)
		QuestManager::setQuestStageProgress(page.opens, 1, QUEST_STAGE_INFO::Open);

	appear({.delay = page.delay});
	// With the usual delay of 0.3 the bell rings at 0.3 seconds and the button comes at 2.3.
	timeline({
		{page.delay, [] { SoundProManager::sharedManager().playSe(bell, true); }},
		{page.delay + readingSeconds, [this] { drawCloseButton(); }},
	});
	return true;
}

void TalkTutorialImage::addWidget(const TUTORIAL_WIDGET& widget)
{
	const Vec2 place = widget.place + Vec2{0, ScreenPlaces::middle()};
	// For a frame, the widget's text is the name of a picture in the sheet; for the icons below it
	// is a number, and only the width of the size counts.
	if(widget.kind == "frame")
	{
		hold("Images/quest_field/map_objects.plist");
		put({.frame = widget.what, .size = widget.size, .centre = place});
		return;
	}
	const int width = static_cast<int>(widget.size.width);
	const int id = VantoUtil::toInt(widget.what);
	Ref<Node> icon;
	if(widget.kind == "charm")
	{
		const auto charm = create<GofuIconView>(width);
		charm->reDrawIconAttr(id);
		icon = charm;
	}
	else if(widget.kind == "food")
	{
		hold("Images/food/food_item_images.plist");
		const auto food = create<FoodItemIcon>(width);
		food->reDrawIcon(id);
		icon = food;
	}
	put({.view = icon, .centre = place, .rotation = static_cast<float>(widget.turn)});
}

void TalkTutorialImage::whiteOut()
{
	// White is full after two seconds and stays for one more before the owner hears of it.
	veil(white, 255, {.seconds = 2});
	after(3, [this] { close({.tell = ending_}, demoFinished); });
}

void TalkTutorialImage::drawCloseButton()
{
	// Needs the height that init has worked out. The button starts unseen and fades in.
	fadeIn(put({.view = create<CommonJewelButton>({.name = "agree", .onPress = [this] { onCloseButton(); }}),
			   .centre = {160, closeButtonY_},
			   .opacity = 0,
			   .tag = buttonTag}),
		{.seconds = 0.3f});
}

void TalkTutorialImage::onCloseButton()
{
	close({.tell = ending_}, closed);
}
