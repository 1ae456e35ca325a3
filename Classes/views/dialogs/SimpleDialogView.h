#pragma once

#include "ModalView.h"

// The message window with one button. Whoever shows it writes the message on it.
class SimpleDialogView : public ModalView
{
public:
	static constexpr std::string_view closed = "onSimpleDialogClosed";

	static Ref<SimpleDialogView> createSimpleDialog(int height, int posY, VantoCallBack* owner);
	// "height", "posY".
	bool init(const Params& params, VantoCallBack* owner);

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
