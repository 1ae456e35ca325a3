#pragma once

#include "ModalView.h"

// The terms of use and the privacy policy, scrolling over a dimmed screen.
class AppTermView : public ModalView
{
public:
	enum Mode
	{
		// The player has to agree before the game begins.
		Consent = 1,
		Reading = 2,
	};
	static constexpr Event<> agreed = "onAppTermAgreed";

	struct Options
	{
		int mode = Consent;
	};
	bool init(const Options& options);
	void onAgree();
	void onDisagree();
	void onClose();
	void enableButtons(bool enabled);

private:
	void addConsent(float middle, float panelHeight);
	void addText(float middle, float panelHeight);
};
