#pragma once

#include "ModalView.h"

// The terms of use and the privacy policy, or another of the game's longer texts, scrolling over a dimmed screen.
class AppTermView : public ModalView
{
public:
	enum Mode
	{
		// The player has to agree before the game begins.
		Consent = 1,
		Reading = 2,
		// What helps players and has no page outside, in larger letters.
		Help = 3,
	};
	static constexpr Event<> agreed = "onAppTermAgreed";

	struct Options
	{
		int mode = Consent;
		// The table with the text.
		std::string_view text = "app_term";
	};
	bool init(const Options& options);
	void onAgree();
	void onDisagree();
	void onClose();
	void enableButtons(bool enabled);

private:
	void addConsent(float middle, float panelHeight);
	void addText(float middle, float panelHeight, const Options& options);
};
