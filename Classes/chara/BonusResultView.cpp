/*
 * Gives the views that show a single bonus their common course. init keeps the bonus and darkens
 * the screen; the derived view draws its content and calls onSeen. After the delay a new bonus is
 * announced in a dialog first, then onTouchValid asks for the touch, and onTap closes the view
 * with the derived class's event.
 */
#include "BonusResultView.h"

#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"

bool BonusResultView::init(const Options& options)
{
	bonus_ = options.objInfo;
	isFirstPurchase_ = options.isFirstPurchase;
	middle_ = ScreenPlaces::middle();
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	appear();
	return true;
}

void BonusResultView::onSeen(float delay)
{
	after(delay, [this] {
		if(isFirstPurchase_)
			drawDialog();
		else
			onTouchValid();
	});
}

void BonusResultView::drawDialog()
{
	SoundProManager::sharedManager().playCommonButtonSE();
	add(create<SimpleDialogView>({.height = 80,
		.posY = static_cast<int>(middle_),
		.text = bonus_.caption() + "を\n習得しました。",
		.textColour = {255, 255, 200},
		.bgOpacity = 128,
		.onClosed = [this] { after(0.5f, [this] { onTouchValid(); }); }}));
}

void BonusResultView::onTap()
{
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	onRemove();
}
