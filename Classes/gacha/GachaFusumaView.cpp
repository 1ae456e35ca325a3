/*
 * Lets the base class move the doors until they have snapped shut, then stops updating and tells
 * closed.
 */
#include "GachaFusumaView.h"

#include "SoundProManager.h"

namespace {
constexpr std::string_view clappers = "Sounds/se/evt/se_ev_hyoushigi.mp3";
}

bool GachaFusumaView::init()
{
	hold(clappers);
	return CreationExecAnim_Fusuma::init();
}

void GachaFusumaView::update()
{
	if(phase() < SnapShut)
		return CreationExecAnim_Fusuma::update();
	setUpdating(false);
	tell(closed);
}

void GachaFusumaView::execOpenFusuma()
{
	SoundProManager::sharedManager().playSe(clappers, true);
	child(BackdropTag)->setOpacity(0);
	open();
}

void GachaFusumaView::execCloseFusuma()
{
	SoundProManager::sharedManager().playSe(clappers, true);
	// The backdrop returns only after the doors have had their time to slide, so it doesn't show
	// between them.
	fadeIn(child(BackdropTag), {.seconds = 0.01f, .delay = slideSeconds});
	shut();
}
