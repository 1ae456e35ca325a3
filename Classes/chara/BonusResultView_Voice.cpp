/*
 * Presents a voice in a band with the speaker's portrait and the words beside it. onPlayVoice
 * serves both the first playing, 0.4 seconds after init, and the button for hearing it again.
 */
#include "BonusResultView_Voice.h"

#include "CharaManager.h"
#include "CutInBand.h"
#include "FullCharaView.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
// His portrait stands apart from the others.
constexpr int tallCharacter = 8;
}

bool BonusResultView_Voice::init(const Options& options)
{
	BonusResultView::init(options);
	SoundProManager::sharedManager().preloadSound(bonus().voicePath());
	drawBand();
	// A title call brings no text of its own from readBonus, so the game's name stands there, in
	// large letters.
	const bool isTitle = bonus().kind == BONUS_MASTER_DATA::TitleCall;
	auto* words = put<Label>({.text = isTitle ? "Zulmira" : bonus().text,
		.fontSize = isTitle ? 60.0f : 22.0f,
		.centre = {198, middle()},
		.opacity = 0});
	words->setShadow(ViewHelper::getScalePos(1, -1));
	// Centred at 198 and at most 215 wide, the words stay between about 90 and 306 and leave the
	// left side to the portrait.
	ViewHelper::fitIntoWidth(words, 215);
	fadeIn(words, {.seconds = 0.3f, .delay = 0.2f});
	after(0.4f, [this] { onPlayVoice(); });
	// Counted from init and not from the end of the voice, which has had 2.6 seconds by then.
	onSeen(3);
	return true;
}

void BonusResultView_Voice::drawBand()
{
	const int charaId = bonus().charaId;
	const Colour colour = CharaManager::getCharaPersonalColor(charaId, 0);
	const CutInBand band = {.sizeClass = 3, .middle = middle(), .stroke = colour};
	Node* inside = band.addTo(*this);
	hold(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId)));
	band.addSpeaker(*inside, *create<FullCharaView>({.charaId = charaId, .sizeCoef = 0.5f}),
		{charaId == tallCharacter ? 20.0f : 0.0f, band.height()}, colour, 2);

	auto* again = put<Button>({.picture = "Images/chara_detail/chara_cv_button.png",
		.size = {54, 28.8f},
		.centre = {290, middle() + 10 - 0.4f * band.height()},
		.opacity = 0,
		.onPress = [this] { onPlayVoice(); }});
	ViewHelper::tweakButtonHitArea(again, {1.1f, 1.5f}, {0, 0});
	fadeIn(again, {.delay = 0.4f});
}

void BonusResultView_Voice::onPlayVoice()
{
	// The same soundId_ is handed over at every playing, which ties a new one to the one before.
	SoundProManager::sharedManager().replaceVoice(soundId_, bonus().voicePath(), false);
}
