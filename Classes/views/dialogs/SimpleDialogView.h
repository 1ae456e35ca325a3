#pragma once

#include "DialogWords.h"
#include "ModalView.h"

// The message window with one button.
class SimpleDialogView : public ModalView
{
public:
	static constexpr Event<> closed = "onSimpleDialogClosed";

	struct Options
	{
		int height = 140;
		// Of its middle; 0 is where dialogs stand.
		int posY = 0;
		// Above what it says.
		std::string_view title;
		// What it says, in its middle.
		std::string_view text;
		float fontSize = 18;
		Colour textColour = white;
		// Or in parts. More can be put on it afterwards.
		DialogHeadline headline = {};
		std::vector<DialogLine> lines = {};
		// Darkens the screen behind it.
		int bgOpacity = 0;
		// It takes the touches before it is seen.
		float delay = 0;
		// What comes when it has been read.
		std::function<void()> onClosed = {};
	};
	bool init(const Options& options);

	void onCloseSimpleDialogView();
	// Darkens the screen behind it; without a colour it stays as it is.
	void setBgLayerColor(Colour colour, int opacity);
};

// Message windows with ready-made contents.
class SimpleDialogCalc
{
public:
	static void createSimpleDialogWithText(
		VantoCallBack* owner, Node* parent, std::string_view text, int fontSize, int height, int zOrder);
	// For what isn't open yet.
	static void createNotYetDialog(Node* parent, std::string_view title, std::string_view text, int zOrder);
	static void createNotEnoughStaminaDialog(SimpleDialogView* dialog, int posY, int amount);
	static void createNotEnoughPurchaseItemDialog(SimpleDialogView* dialog, int posY, bool isEarthOrb);
	static void createItemDetailInfo(SimpleDialogView* dialog);
};
