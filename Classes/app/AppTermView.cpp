#include "AppTermView.h"

#include "Children.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "MasterTable.h"
#include "ScrollView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int agreeTag = 1;
constexpr int otherTag = 2;
constexpr int scrollTag = 3;
constexpr int textTag = 4;
constexpr int refusalHeight = 140;
constexpr int refusalZ = 10;
constexpr float lineHeight = 12;
// The container leaves more room for a line than the lines take.
constexpr float lineRoom = 15;
constexpr Colour cream = {255, 255, 200};
}

bool AppTermView::init(int mode, VantoCallBack* owner)
{
	setOwner(owner);
	const float panelHeight = VantoUtil::convert480HeightToScreenHeight(320, false);
	const float middle = VantoUtil::convert480HeightToScreenHeight(240, false);
	add(GameViewUtil::createFadeMaskLayer(black, 220));
	putChild(*this, {.picture = "Images/util/simple_white_poly.png",
						.size = {320, panelHeight},
						.centre = {{160, middle}},
						.colour = {255, 0, 0},
						.opacity = 128});
	if(mode == Consent)
		addConsent(middle, panelHeight);
	else
		ViewHelper::setCenter(add(CommonJewelButton::createCommonJewelButtonWithButtonName(
									  80, "close", [this](Button&) { onClose(); }, 0),
								  agreeTag, agreeTag),
			160, (middle - panelHeight / 2) / 2);
	addText(middle, panelHeight);
	for(const float y : {middle - panelHeight / 2, middle + panelHeight / 2})
		putChild(*this, {.picture = "Images/window/simple_dialog_line.png", .size = {321, 10}, .centre = {{160, y}}});
	return true;
}

void AppTermView::addConsent(float middle, float panelHeight)
{
	putChild(*this, {.text = "本アプリをプレイするには\n「利用規約」及び「プライバシーポリシー」に\n同意していただく必"
							 "要があります。",
						.fontSize = 15,
						.align = Align::Centre,
						.centre = {{160, middle + panelHeight / 2 + 40}}});
	const auto addButton = [&](std::string_view path, int tag, float x) {
		const auto button = ViewHelper::createImageButtonAsSingleWithTag(
			path, [this](Button& pressed) { onButton(pressed); }, tag, {80, 80});
		ViewHelper::setCenter(add(button, 0, tag), x, (middle - panelHeight / 2) / 2 + 40);
	};
	addButton("Images/common/app_term_agree.png", agreeTag, 140);
	addButton("Images/common/app_term_disagree.png", otherTag, 280);
}

void AppTermView::addText(float middle, float panelHeight)
{
	const MasterTable table("csv_data/app_term.vobin", 1);
	const std::vector<std::string> lines =
		table.count() ? VantoUtil::splitString(table[0].text(0), "+") : std::vector<std::string>();
	const float height = lineRoom * static_cast<float>(lines.size());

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
	for(size_t i = 0; i < lines.size(); ++i)
		putChild(*text,
			{.text = lines[i], .fontSize = 10, .origin = {{2, height - lineHeight * static_cast<float>(i) - 10}}});
	scroll->scrollToTop();
}

void AppTermView::onButton(Button& button)
{
	SoundProManager& sound = SoundProManager::sharedManager();
	if(button.tag() == agreeTag)
	{
		enableButtons(false);
		sound.playCommonButtonSE();
		VantoUtil::setValueToUserDefault(
			"SKATA", VantoUtil::getIntValueUserDefault("SAVED_KEY_INTERNAL_GAME_VER"), VantoUtil::Number);
		return close(agreed);
	}

	sound.playCommonButtonCancelSE(true);
	const int centre = static_cast<int>(VantoUtil::getDialogCenter());
	SimpleDialogView* dialog = add(SimpleDialogView::createSimpleDialog(refusalHeight, centre, this), refusalZ);
	dialog->setBgLayerColor(black, 180);
	putChild(*dialog,
		{.text = "本アプリをプレイするには利用規約と\nプライバシーポリシーに\n同意していただく必要があります。",
			.fontSize = 17,
			.align = Align::Centre,
			.centre = {{160, VantoUtil::getDialogCenter()}},
			.colour = cream});
}

void AppTermView::onClose()
{
	close("");
}

void AppTermView::enableButtons(bool enabled)
{
	for(const int tag : {agreeTag, otherTag})
		if(Node* button = child(tag))
			button->setEnabled(enabled);
}
