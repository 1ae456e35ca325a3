#pragma once

#include "VantoGameData.h"
#include "View.h"

class ModalView;

// What the rows of `ConfigListView` do, in dialogs over a scene.
class ConfigActions
{
public:
	explicit ConfigActions(View& scene) : scene_(scene) {}
	// What lets the rows shine through its words, or null.
	ModalView* onConfigListButton(int row);
	// The mail to the makers, with what they ask for first.
	static std::string contactMail();

private:
	void askForContact();
	// In the browser, or the game's own text where there is no such page.
	static void showPage(const std::string& address, std::string_view help);

	View& scene_;
	// The sound panel changes it in place.
	GAME_EVENT_CONFIG config_;
};
