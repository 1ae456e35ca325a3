#pragma once

#include "ModalView.h"

#include <map>

class CommonTapButton;
class YoikuExpObtainView;

// What has come of a meal: how each food was liked, the experience that it gives, and the powers in force now. A touch
// shows how the experience adds up, and with a new level what that opens.
class YoikuResultView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onCloseYoikuResultView";

	struct Options
	{
		int charaId = 0;
		// What it thinks of each food that it has eaten.
		std::map<int, int> foodPoints;
		// The powers in force now, by kind.
		std::map<int, int> obtainAttr;
	};
	// The experience is the companion's from here on.
	bool init(const Options& options);
	void onTouchEnded(const Touch& touch) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void drawDish(int foodId, int points, float y, float delay);
	void drawPowers(const std::map<int, int>& powers, float y, float delay);
	void onExpShown(bool isLevelUp);
	void onLevelShown();

	int charaId_ = 0;
	// Once all is listed.
	bool isTouchReady_ = false;
	// They make room for the experience.
	View* rows_ = nullptr;
	CommonTapButton* tapMark_ = nullptr;
	YoikuExpObtainView* exp_ = nullptr;
};
