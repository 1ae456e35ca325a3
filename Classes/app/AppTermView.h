#pragma once

#include "Button.h"
#include "ModalView.h"

// The terms of use and the privacy policy, scrolling over a dimmed screen.
class AppTermView : public ModalView, public VantoCallBack
{
public:
	enum Mode
	{
		// The player has to agree before the game begins.
		Consent = 1,
		Reading = 2,
	};
	static constexpr std::string_view agreed = "onAppTermAgreed";

	bool init(int mode, VantoCallBack* owner);
	void onButton(Button& button);
	void onClose();
	void enableButtons(bool enabled);
	void eventFromView(std::string_view, const Data&) override {}

private:
	void addConsent(float middle, float panelHeight);
	void addText(float middle, float panelHeight);
};
