/*
 * Shows a long text in a scrolling panel, either to be agreed to or just to be read. init() lays
 * out the panel, puts the buttons for the mode below it and has addText() fill the scroll view
 * from a table. In consent mode the buttons lead to onAgree(), which stores the version and closes
 * with the agreed event, or to onDisagree(), which leaves the view open under a notice.
 */
#include "AppTermView.h"

#include "CommonJewelButton.h"
#include "Files.h"
#include "GameViewUtil.h"
#include "MasterTable.h"
#include "ScreenPlaces.h"
#include "ScrollView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
// The tags of the buttons and the scroll view serve as their z order, too. The close button shares
// agreeTag, so enableButtons() reaches it in the reading modes.
constexpr int agreeTag = 1;
constexpr int otherTag = 2;
constexpr int scrollTag = 3;
constexpr int textTag = 4;
constexpr int refusalZ = 10;
// Measured from the panel's left edge: the terms begin at 2 and have 310 left, the help begins at
// 10 and has 302.
constexpr float widestLine = 312;
constexpr Colour cream = {255, 255, 200};

// What a text is printed on, and how large.
struct Print
{
	Colour paper;
	int paperOpacity = 0;
	float size = 0;
	float left = 0;
	float lineHeight = 0;
	// What the container leaves for a line.
	float lineRoom = 0;
};

const Print& printOf(int mode)
{
	static constexpr Print terms = {
		.paper = {255, 0, 0}, .paperOpacity = 128, .size = 10, .left = 2, .lineHeight = 12, .lineRoom = 15};
	static constexpr Print help = {
		.paper = {50, 8, 12}, .paperOpacity = 255, .size = 13, .left = 10, .lineHeight = 19, .lineRoom = 19};
	// Consent and Reading look the same; only Help has its own print.
	return mode == AppTermView::Help ? help : terms;
}
}

bool AppTermView::init(const Options& options)
{
	const float panelHeight = ScreenPlaces::heightOf(320);
	const float middle = ScreenPlaces::middle();
	const Print& print = printOf(options.mode);
	put({
		{.view = GameViewUtil::createFadeMaskLayer(black, 220)},
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, panelHeight},
			.centre = {160, middle},
			.colour = print.paper,
			.opacity = print.paperOpacity},
	});
	if(options.mode == Consent)
		addConsent(middle, panelHeight);
	else
		put({.view = create<CommonJewelButton>({.name = "close", .onPress = [this] { onClose(); }}),
			.centre = {160, (middle - panelHeight / 2) / 2},
			.tag = agreeTag,
			.z = agreeTag});
	addText(middle, panelHeight, options);
	for(const float y : {middle - panelHeight / 2, middle + panelHeight / 2})
		put({.picture = "Images/window/simple_dialog_line.png", .size = {321, 10}, .centre = {160, y}});
	return true;
}

void AppTermView::addConsent(float middle, float panelHeight)
{
	// Halfway between the bottom of the screen and the panel's lower edge.
	const float y = (middle - panelHeight / 2) / 2;
	put({
		{.text = "本アプリをプレイするには\n「利用規約」及び「プライバシーポリシー」に\n同意していただく必要があります"
				 "。",
			.fontSize = 15,
			.align = Align::Centre,
			.centre = {160, middle + panelHeight / 2 + 40}},
		{.picture = "Images/common/app_term_agree.png",
			.size = {80, 80},
			.centre = {100, y},
			.tag = agreeTag,
			.onPress = [this] { onAgree(); }},
		{.picture = "Images/common/app_term_disagree.png",
			.size = {80, 80},
			.centre = {240, y},
			.tag = otherTag,
			.onPress = [this] { onDisagree(); }},
	});
}

void AppTermView::addText(float middle, float panelHeight, const Options& options)
{
	const MasterTable table("csv_data/" + std::string(options.text) + ".vobin");
	// The first cell of the first row holds the whole text, with "+" between its lines. A table
	// without rows gives an empty panel.
	const std::vector<std::string> lines =
		table.count() ? VantoUtil::splitString(table[0].text(0), "+") : std::vector<std::string>();
	const Print& print = printOf(options.mode);
	// The container can be higher than its lines need. 40 lines of the terms get 600 points: the
	// first stands at 590, the last at 590 - 39 * 12 = 122.
	const float height = print.lineRoom * static_cast<float>(lines.size());

	const Vec2 viewSize = ViewHelper::getScalePos(320, panelHeight);
	ScrollView* scroll = add(create<ScrollView>(Size{viewSize.x, viewSize.y}), scrollTag, scrollTag);
	scroll->setDirections(false, true);
	scroll->setBounces(true);
	scroll->setIgnoresAnchor(false);
	ViewHelper::setOrigin(scroll, 0, middle + panelHeight / 2);

	Node* text = scroll->content();
	text->setTag(textTag);
	text->setCascadesOpacity(true);
	ViewHelper::setContentSize(text, 320, height);
	float y = height - 10;
	for(const std::string& line : lines)
	{
		// The text can name the folder of the save, which is known only on the running machine.
		const std::string words = VantoStringParser::replaceSomeChara(line, "SAVE_FOLDER", files::writable());
		ViewHelper::fitIntoWidth(putInto(*text, {.text = words, .fontSize = print.size, .origin = {print.left, y}}),
			widestLine - print.left);
		y -= print.lineHeight;
	}
	// Needs the content's final height, so it comes after the lines are laid out.
	scroll->scrollToTop();
}

void AppTermView::onAgree()
{
	// Switched off before anything else, so that a second press can't agree again while the view
	// closes.
	enableButtons(false);
	SoundProManager::sharedManager().playCommonButtonSE();
	VantoGameData::agreedVersion = VantoGameData::saveVersion;
	close(agreed);
}

void AppTermView::onDisagree()
{
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	add(create<SimpleDialogView>(
			{.text = "本アプリをプレイするには利用規約と\nプライバシーポリシーに\n同意していただく必要があります。",
				.fontSize = 17,
				.textColour = cream,
				.bgOpacity = 180}),
		refusalZ);
}

void AppTermView::onClose()
{
	// Sends no agreed event and stores no version, unlike onAgree().
	close();
}

void AppTermView::enableButtons(bool enabled)
{
	for(const int tag : {agreeTag, otherTag})
		if(Node* button = child(tag))
			button->setEnabled(enabled);
}
