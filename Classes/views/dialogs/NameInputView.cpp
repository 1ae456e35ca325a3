#include "NameInputView.h"

#include "CharaManager.h"
#include "Children.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "EditBox.h"
#include "GameViewUtil.h"
#include "InputLine.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int agreeTag = 1;
constexpr int footerTag = 2;
constexpr int quitButton = 1;
}

bool NameInputView::init(int layout, VantoCallBack* owner)
{
	setOwner(owner);
	layout_ = layout;
	name_ = CharaManager::getPlayerName(false);
	float y = VantoUtil::convert480HeightToScreenHeight(260, false);
	if(layout == Embedded)
	{
		const auto agree = CommonJewelButton::createCommonJewelButtonWithButtonName(
			60, "agree", [this](Button&) { onNameSelected(); }, 0);
		ViewHelper::setCenter(add(agree, agreeTag, agreeTag), 290, y - 25);
	}
	else
	{
		y += 30;
		addDialogParts(y);
	}
	const InputLine line = {.size = {210, 50},
		.fontSize = 34,
		.placeholder = "名前を入力",
		.maximumLength = 6,
		.text = name_,
		.centre = {160, y}};
	line.addTo(*this, [this](const std::string& text) { name_ = text; })->open();
	return true;
}

void NameInputView::addDialogParts(float y)
{
	ViewHelper::viewFadeTo(add(GameViewUtil::createFadeMaskLayer(black, 0)), 0.2f, 200);
	addChildren(
		*this, {
				   {.picture = "Images/util/simple_white_alpha_poly.png",
					   .size = {320, 120},
					   .centre = {{160, y}},
					   .colour = black},
				   {.picture = "Images/window/simple_dialog_line.png", .size = {320, 10}, .centre = {{160, y + 60}}},
				   {.text = "現在の名前 : 紫春 " + name_, .fontSize = 18, .origin = {{20, y + 100}}},
			   });
	const Params buttons = {{"bt1Name", "quit"}, {"bt2Name", "agree"}, {"height", 80}, {"disableBg", 1}};
	// Its buttons reach over the box.
	ViewHelper::setOrigin(add(create<CommonFooterButtons2>(buttons, this), InputLine::tag + 1, footerTag), 0, y - 20);
}

EditBox* NameInputView::box() const
{
	return child<EditBox>(InputLine::tag);
}

void NameInputView::onNameSelected()
{
	if(isDone_)
		return;
	// Takes over what the input method was still at.
	box()->close();
	if(name_.empty())
		return box()->open();
	box()->setVisible(false);
	const int middle = static_cast<int>(VantoUtil::convert480HeightToScreenHeight(240, false));
	VantoUtil::isErrorTextForMeta(name_) ? showError(middle) : askToConfirm(middle);
}

void NameInputView::showError(int y)
{
	SimpleDialogView* message = add(SimpleDialogView::createSimpleDialog(100, y, this), 10);
	message->setBgLayerColor(black, 128);
	putChild(*message, {.text = "使用できない文字が含まれています",
						   .fontSize = 18,
						   .centre = {{160, static_cast<float>(y)}},
						   .colour = {255, 255, 200}});
}

void NameInputView::askToConfirm(int y)
{
	SimpleDialogYesNoView* question =
		add(SimpleDialogYesNoView::createSimpleDialogYesNo(120, y, "agree", "quit", this, 128, false), 10);
	putChild(*question, {.text = "「紫春  " + name_ + "」\nでよろしいですか？",
							.fontSize = 20,
							.align = Align::Centre,
							.centre = {{160, static_cast<float>(y)}}});
}

void NameInputView::eventFromView(std::string_view event, const Data& data)
{
	if(event == SimpleDialogView::closed || event == SimpleDialogYesNoView::no)
		askAgain();
	else if(event == SimpleDialogYesNoView::yes)
		onFix();
	else if(event == CommonFooterButtons2::pressed)
		data.number() == quitButton ? finish(cancelled) : onNameSelected();
}

void NameInputView::askAgain()
{
	name_.clear();
	box()->setText("");
	box()->setVisible(true);
	box()->open();
}

void NameInputView::onFix()
{
	if(isDone_)
		return;
	VantoUtil::setValueToUserDefault("SAVED_KEY_PLAYER_NAME", name_, VantoUtil::Text);
	finish(fixed);
}

void NameInputView::finish(std::string_view event)
{
	if(std::exchange(isDone_, true))
		return;
	box()->close();
	if(layout_ != Embedded)
		return close(event);
	box()->setVisible(false);
	child(agreeTag)->setEnabled(false);
	tell(event);
}
