/*
 * Finds the combo by the talkKey that was handed over and plays its cut-in in a loop, each end
 * starting the next after half a second.
 */
#include "DebugKtComboScene.h"

#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtComboCutIn.h"

void DebugKtComboScene::play()
{
	add(GameViewUtil::createFadeMaskLayer(white));
	// The first match counts: once an id is set, later combos are passed over.
	for(const KT_COMBO_INFO& combo : KotodamaManager::sharedManager().ktComboList())
		if(!ktComboId_ && combo.talkKey == eventFilePath())
			ktComboId_ = combo.comboId;
	drawKtCombo();
}

void DebugKtComboScene::drawKtCombo()
{
	add(create<KtComboCutIn>({.ktComboId = ktComboId_}, this));
}

void DebugKtComboScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugKtComboScene> events[] = {{KtComboCutIn::finished, &DebugKtComboScene::onComboCutInFinish}};
	hear(*this, events, event, data);
}

void DebugKtComboScene::onComboCutInFinish()
{
	after(0.5f, [this] { drawKtCombo(); });
}
