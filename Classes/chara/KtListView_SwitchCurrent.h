#pragma once

#include "ModalView.h"

#include <array>

class CommonJewelButton;
class KtCardLine;
class MagicRingButtonView;

// Asks in which of the two places of its companion a card goes, and puts it there.
class KtListView_SwitchCurrent : public ModalView, public VantoCallBack
{
public:
	// With the place (1 white, 2 black) and the card. It is saved already.
	static constexpr Event<int, int> switched = {"onKtSwitched"};
	static constexpr Event<> closed = {"onCloseKt_SwitchCurrent"};
	enum Place
	{
		White = 1,
		Black = 2,
	};

	struct Options
	{
		int resKtId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	// Into that place, unless one was chosen already; then it closes.
	void execSwitchKt(int number);
	void reDrawCurrent(Place place);
	void onClose();

private:
	// One of the two places, above and below the middle.
	struct Row
	{
		KtCardLine* card = nullptr;
		MagicRingButtonView* button = nullptr;
		float middle = 0;
	};

	void addFace();
	Row addRow(Place place);
	void addFrame();

	int ktId_ = 0;
	int charaId_ = 0;
	float centreY_ = 0;
	std::array<Row, 2> rows_ = {};
	CommonJewelButton* back_ = nullptr;
	bool isSwitched_ = false;
};
