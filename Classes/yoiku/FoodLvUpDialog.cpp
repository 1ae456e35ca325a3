/*
 * Asks FoodMenu for the next level once, in init, and builds the whole dialog from that answer in
 * next_. It takes one of two forms: a plain notice when the level is 0, or an offer with the
 * price, a money window and, for a reduced price, a note. The footer's keys come back through
 * eventFromView to onFooter, where "exec" tries to buy and any other key closes.
 */
#include "FoodLvUpDialog.h"

#include "CommonIcon.h"
#include "CommonMoneyWindow.h"
#include "DialogPanel.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoUtil.h"

#include <cmath>

namespace {
// What the buttons need below the panel.
constexpr float footerDepth = 45;
}

bool FoodLvUpDialog::init()
{
	next_ = FoodMenu::next();
	const std::string level = std::to_string(next_.level);
	const std::string title =
		next_.level ? "新規霊食(Lv" + level + ")を解放しますか？" : "解放可能な霊食はありません。";
	const std::string text = next_.level ? "現在の進行状況だと、\nLv" + level + "の全霊食を解放する事ができます。"
										 : "既に解放可能なメニューは\n全て解放したようです。";
	const float middle = std::floor(ScreenPlaces::getDialogCenter());
	const DialogPanel panel = {
		.height = 200, .middle = middle, .opacity = 200, .headline = {title, -40, 0.7f}, .lines = {{text, -100, 16}}};
	panel.addTo(*this, this);
	CommonFooterButtons2* footer = put<CommonFooterButtons2>(
		{.view = create<CommonFooterButtons2>({.buttons = {"exec", "back"}, .disableBg = true}, this),
			.origin = {0, panel.bottom() + footerDepth}});
	appear();
	// With nothing to sell, the first button, "exec", is switched off and money_ stays null.
	// onExec uses money_, so it must not be reached in this form.
	if(!next_.level)
	{
		footer->enableSingleButton(false, 0);
		return true;
	}
	put({
		{.view = create<CommonIcon>({.drawSize = 20, .iconType = CommonIcon::Money}), .centre = {120, middle - 55}},
		{.text = VantoUtil::createCommaSepartedNumberString(next_.cost.money) + "必要",
			.font = fonts::styled,
			.fontScale = 0.65f,
			.origin = {130, middle - 55},
			.anchor = {0, 0.5f}},
	});
	money_ = add(create<CommonMoneyWindow>(nullptr));
	money_->initPos({85, panel.top() + 20});
	// next_.cost is the reduced price already; this only tells why.
	if(next_.isDiscounted())
		put({.text = "※既に取得済みの\n　Lv" + level + "霊食がある為割引済みです。",
			.fontSize = 13,
			.centre = {160, panel.bottom() - footerDepth - 25},
			.colour = {255, 255, 230}});
	return true;
}

void FoodLvUpDialog::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<FoodLvUpDialog> events[] = {{CommonFooterButtons2::pressed, &FoodLvUpDialog::onFooter}};
	hear(*this, events, event, data);
}

void FoodLvUpDialog::onFooter(std::string_view key)
{
	if(key == "exec")
		onExec();
	else
		close(closed);
}

void FoodLvUpDialog::onExec()
{
	// buy() compares the menu again and takes the payment itself. When it refuses, the dialog
	// stays open, and the message and the money window show the reason.
	if(!next_.buy())
	{
		flash({.text = "霊力不足",
				  .font = fonts::styled,
				  .centre = {140, ScreenPlaces::getDialogCenter() - 100},
				  .colour = {255, 128, 128}},
			{.rise = 2});
		money_->execNotEnoughAnim();
		return SoundProManager::sharedManager().playCommonButtonCancelSE(false);
	}
	// Told before the closing, so a listener hears of the level first and of the end after it.
	tell(bought, next_.level);
	close(closed);
}
