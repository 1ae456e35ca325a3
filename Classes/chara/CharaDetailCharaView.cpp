/*
 * Shows a companion's whole portrait, passes eye and mouth states on to it, and lays a pale
 * outline on it that fades in and out on request.
 */
#include "CharaDetailCharaView.h"

#include "CharaManager.h"
#include "FullCharaView.h"
#include "ScreenPlaces.h"

#include <algorithm>
#include <utility>

bool CharaDetailCharaView::init(const Options& options)
{
	constexpr float highest = 560;
	hold(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(options.charaId)));
	const float y = ScreenPlaces::heightOf(390);
	portrait_ = add(
		create<FullCharaView>({.charaId = options.charaId, .sizeCoef = y > highest ? 0.66f : 0.6f, .autoBlink = true}));
	// The height is capped at 560. Where the screen would put it higher, it stays there and the
	// picture is drawn larger instead, at 0.66.
	portrait_->setPosForFaceCenter({160, std::min(y, highest)}, {0.5f, 1}, false);
	return true;
}

void CharaDetailCharaView::setCharaEye(int state)
{
	portrait_->reDrawEye(state);
}

void CharaDetailCharaView::setCharaMouth(int state)
{
	portrait_->reDrawMouse(state);
}

void CharaDetailCharaView::drawCharaFrameEffect(float seconds)
{
	outline_ = portrait_->createSuperFrameImage(0);
	outline_->setColour({255, 255, 220});
	outline_->setOpacity(0);
	fadeIn(outline_, {.seconds = seconds});
}

void CharaDetailCharaView::removeCharaFrameEffect()
{
	// The outline is forgotten before it fades, so a second call does nothing.
	if(outline_)
		fadeAway(std::exchange(outline_, nullptr), {.seconds = 0.5f});
}
