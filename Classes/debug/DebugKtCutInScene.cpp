/*
 * Shows one companion's cards as buttons and plays a card's cut-in when its button is pressed.
 * Choosing a companion and reloading both end in onCharaChanged(), which empties the layer of
 * cards and fills it again. That layer must exist by then, so init() adds it before the first
 * call.
 */
#include "DebugKtCutInScene.h"

#include "CharaManager.h"
#include "KotodamaManager.h"
#include "KtListCharaSelectView.h"
#include "KtLongCutIn.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoStringParser.h"
#include "ViewHelper.h"

bool DebugKtCutInScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	SoundProManager::sharedManager().playBGM(1);
	// All of them can be chosen, whoever the player has met.
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		CharaManager::joinNewChara(charaId, -1);
	add(create<KtListCharaSelectView>({.charaId = listCharaId_}, this));
	cards_ = add(ViewHelper::createBaseLayer());
	onCharaChanged(listCharaId_);
	put({.view = ViewHelper::createDebugStringButton("Reload", [this] { onReload(); }, 0, {60, 50}),
		.origin = {30, 400}});
	return true;
}

void DebugKtCutInScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugKtCutInScene> events[] = {
		{KtListCharaSelectView::selected, &DebugKtCutInScene::onCharaChanged}};
	hear(*this, events, event, data);
}

void DebugKtCutInScene::onCharaChanged(int charaId)
{
	constexpr int rows = 6;
	constexpr int shownLetters = 4;
	constexpr int width = 110;
	listCharaId_ = charaId;
	cards_->removeAllChildren();
	// Here i counts this companion's cards alone, so it goes up at the end of the body, after the
	// others are skipped.
	for(int i = 0; const auto& [id, card] : KotodamaManager::sharedManager().allKotodama())
	{
		if(card.ownerCharaId != charaId)
			continue;
		const std::string caption =
			std::to_string(id) + "." + VantoStringParser::wrapLongText(card.ktText, shownLetters, "…");
		// Six to a column, then on to the right: for i = 7 the origin is 110 * 1 = 110 and 320 -
		// 32 * 1 = 288.
		cards_->put({.view = ViewHelper::createDebugStringButton(
						 caption, [this, ktId = id] { onKtButton(ktId); }, 0, {width, 30}),
			.origin = {width * (i / rows), 320 - 32 * (i % rows)}});
		++i;
	}
}

void DebugKtCutInScene::onKtButton(int ktId)
{
	add(create<KtLongCutIn>({.charaId = listCharaId_, .ktId = ktId, .posY = ScreenPlaces::heightOf(220)}, this));
}

// A changed table is seen at once.
void DebugKtCutInScene::onReload()
{
	// The cards come first, as the buttons are built from them.
	KotodamaManager::sharedManager().initData();
	onCharaChanged(listCharaId_);
}
