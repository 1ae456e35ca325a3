#pragma once

#include "ModalView.h"

// The message window with one button.
class SimpleDialogView : public ModalView
{
public:
	static constexpr std::string_view closed = "onSimpleDialogClosed";

	struct Options
	{
		int height = 140;
		// Of its middle.
		int posY = 0;
		// Above what it says.
		std::string_view title;
		// What it says, in its middle. More can be put on it afterwards.
		std::string_view text;
		float fontSize = 18;
		Colour textColour;
		// Darkens the screen behind it.
		int bgOpacity = 0;
		// It takes the touches before it is seen.
		float delay = 0;
	};
	bool init(const Options& options);

	void onCloseSimpleDialogView();
	// Darkens the screen behind it; without a colour it stays as it is.
	void setBgLayerColor(Colour colour, int opacity);

	// Tells one message from another.
	int dialogKind = 0;
};

// Message windows with ready-made contents.
class SimpleDialogCalc
{
public:
	static void createSimpleDialogWithText(
		VantoCallBack* owner, Node* parent, std::string_view text, int fontSize, int height, int zOrder);
	static void createNotEnoughStaminaDialog(SimpleDialogView* dialog, int posY, int amount);
	static void createNotEnoughPurchaseItemDialog(SimpleDialogView* dialog, int posY, bool isEarthOrb);
	static void createItemDetailInfo(SimpleDialogView* dialog, int unused = 0, int alsoUnused = 0);
};
