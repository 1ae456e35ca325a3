/*
 * Puts a ring with one button at the right edge of the screen, transparent and disabled at first.
 * execAppear enables it and lets it slide and turn into its resting place, and execHide disables
 * it and fades it out. The resting place is kept in home_, which place() renews with each move.
 */
#include "CreationCommand.h"

#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "CreationCalc.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr float size = 90;
constexpr std::array<std::string_view, 4> buttonNames = {"", "exec", "food", "gctype"};
}

bool CreationCommand::init(const Options& options)
{
	ViewHelper::setContentSize(this, size, size);
	setAnchor({1, 0});
	// The types count from 1, so Meal, which is 2, takes "food". A type beyond 3 makes at() throw.
	const std::string_view name = buttonNames.at(static_cast<size_t>(options.type));
	button_ = put<CommonJewelButton>(
		{.view = create<CommonJewelButton>({.size = 65, .name = name, .onPress = [this] { tell(pressed); }}),
			.centre = {42.5f, 49.5f}});
	put({.picture = "Images/mtg/creation_cmd_ring_exec.png", .size = {size, size}, .centre = {45, 45}});
	setOpacity(0);
	enableButton(false);
	// A meal's ring rests at 296, the others at 306.
	place(CreationCalc::getCreationInstListHeight() - (options.type == Meal ? 10.0f : 0.0f));
	return true;
}

void CreationCommand::enableButton(bool enabled)
{
	button_->enableButton(enabled);
}

void CreationCommand::place(float y)
{
	ViewHelper::setOrigin(this, 320, y, true);
	home_ = position();
}

void CreationCommand::setPosY(float y)
{
	posY_ = y;
	place(y);
}

void CreationCommand::execAppear()
{
	// It may be on its way out.
	stopActions();
	enableButton(true);
	setVisible(true);
	setOpacity(0);
	setRotation(5);
	// Starts 5 to the right of home_ and tilted by 5 degrees; the actions below undo both.
	setPosition(home_ + ViewHelper::getScalePos(5, 0));
	run(action::rotateTo(0.25f, 0));
	run(action::together(action::fadeTo(0.2f, 255), action::moveTo(0.2f, home_)));
	CommonEffectCreator::createCE_Touch(this, {45, 45}, {100, 100}, {255, 255, 200}, 0, 1);
}

void CreationCommand::execHide()
{
	enableButton(false);
	fadeAndHide(this);
}
