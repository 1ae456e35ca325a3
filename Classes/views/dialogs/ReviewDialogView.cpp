/*
 * Builds a band 200 high at the screen's middle, over a darkened backdrop.
 */
#include "ReviewDialogView.h"

#include "ScreenPlaces.h"

bool ReviewDialogView::init()
{
	const int middle = static_cast<int>(ScreenPlaces::middle());
	build({.height = 200, .posY = middle, .backdropOpacity = 200});
	return true;
}
