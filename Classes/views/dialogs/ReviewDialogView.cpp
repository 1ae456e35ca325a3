#include "ReviewDialogView.h"

#include "ScreenPlaces.h"

bool ReviewDialogView::init()
{
	const int middle = static_cast<int>(ScreenPlaces::convert480HeightToScreenHeight(240, false));
	build({.height = 200, .posY = middle, .backdropOpacity = 200});
	return true;
}
