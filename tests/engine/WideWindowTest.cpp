/*
 * Checks with mouse events from SDL's queue, handled by application_.step(), that a window wider
 * than the stage shows it whole between two bars and takes touches only there.
 */
#include "DrawnStage.h"

#include <SDL.h>

namespace {
class WideWindow : public DrawnStage
{
protected:
	WideWindow() : DrawnStage({1280, 720}) {}
};

class Touched : public Node
{
public:
	bool init()
	{
		listenToTouches();
		return true;
	}
	bool onTouchBegan(const Touch& touch) override
	{
		place = touch.position;
		isHeld = true;
		return true;
	}
	void onTouchCancelled(const Touch&) override { isHeld = false; }

	Vec2 place;
	bool isHeld = false;
};

TEST_F(WideWindow, ShowsTheWholeStageBetweenBarsAndIsTouchedThere)
{
	const Rect shown = Stage::shared().visibleArea();
	EXPECT_NEAR(shown.width, 320, 0.01f);
	EXPECT_NEAR(shown.height, 480, 0.01f);
	draw();
	// At 720 / 480 = 1.5 pixels a unit the picture is 480 wide, and each bar (1280 - 480) / 2 =
	// 400.
	EXPECT_EQ(pixels_.size(), 480u * 720 * 4);

	const Touched* node = root_->add(create<Touched>());
	SDL_Event press = {};
	press.type = SDL_MOUSEBUTTONDOWN;
	press.button.button = SDL_BUTTON_LEFT;
	press.button.x = 390;
	press.button.y = 180;
	SDL_PushEvent(&press);
	application_.step();
	EXPECT_FALSE(node->isHeld) << "a bar is no part of the picture";
	press.button.x = 400 + 120;
	SDL_PushEvent(&press);
	application_.step();
	// (520 - 400) / 1.5 = 80, and from below 480 - 180 / 1.5 = 360.
	EXPECT_NEAR(node->place.x, 80, 0.01f);
	EXPECT_NEAR(node->place.y, 360, 0.01f);

	// With another window in front, nobody tells where the button is let go.
	EXPECT_TRUE(node->isHeld);
	SDL_Event change = {};
	change.type = SDL_WINDOWEVENT;
	change.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
	SDL_PushEvent(&change);
	application_.step();
	EXPECT_FALSE(node->isHeld);
}
}
