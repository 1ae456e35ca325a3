/*
 * Runs as a chain of timers and callbacks. After init has faded in the backdrop and petals,
 * drawOneFlashBack calls itself until the scenes run out, then the card comes up, and its closed
 * event starts the white ending that finally tells done. The scenes live in flashBack_, and
 * sceneIndex_ counts those already shown.
 */
#include "GachaChKtJingleView.h"

#include "CommonKtDetailView.h"
#include "Fades.h"
#include "FlashBackViews.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
// The tags serve as z as well, so their order is the order of the layers: the veil and petals lie
// over the scenes, the card over these, and the white over everything.
enum Tag
{
	BackTag = 1,
	ScenesTag,
	VeilTag,
	PetalsTag,
	CardTag = 6,
	WhiteTag,
};
constexpr Colour beige = {200, 180, 150};
constexpr int faintPetals = 70;
constexpr std::string_view bell = "Sounds/se/util/se_ut_suzu_light.mp3";
constexpr std::string_view rustle = "Sounds/se/util/se_ut_suzu_zawa.mp3";
constexpr std::string_view clappers = "Sounds/se/evt/se_ev_hyoushigi.mp3";
}

bool GachaChKtJingleView::init(const Options& options)
{
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(options.memoryId);
	cheerKtId_ = memory.cheerKtId;
	flashBack_ = FlashBackFileParser::loadFlashBackFile(true, memory.memoryKey);
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.switchBgmWithFade(0);
	sound.playSe(rustle, true);
	hold(clappers);
	hold(bell);

	const auto appear = [this](Ref<Node> view, int tag, int opacity, float seconds) {
		fadeTo(put({.view = std::move(view), .opacity = 0, .tag = tag, .z = tag}), opacity, {.seconds = seconds});
	};
	// An empty layer that collects the scenes, so that each new one comes to lie between backdrop
	// and veil.
	add(ViewHelper::createBaseLayer(), ScenesTag, ScenesTag);
	appear(GameViewUtil::createFadeMaskLayer(beige, 0), BackTag, 160, 1.5f);
	appear(create<SakuraBgHView>({.speed = 0.1f}), PetalsTag, 255, 1.4f);
	appear(GameViewUtil::createFadeMaskLayer(beige, 0), VeilTag, 60, 1.5f);
	after(1.4f, [this] {
		// They would hide eyes and words.
		fadeTo(child(PetalsTag), faintPetals);
		drawOneFlashBack();
	});
	return true;
}

// Faster and faster.
void GachaChKtJingleView::drawOneFlashBack()
{
	if(sceneIndex_ < flashBack_.scenes.size())
	{
		SoundProManager::sharedManager().playSe(bell, true);
		child(ScenesTag)->add(create<FlashBackView_Real>({.flashInfo = flashBack_.scenes[sceneIndex_++]}));
		// The index has already moved on, so the divisor is at least 1. The waits are 1.2, 0.6,
		// 0.4 and 0.3 seconds; three scenes take 2.2 in all.
		return after(1.2f / static_cast<float>(sceneIndex_), [this] { drawOneFlashBack(); });
	}
	for(const int tag : {VeilTag, PetalsTag})
		fadeOut(child(tag), {.seconds = 0.4f});
	// Delayed as long as the veil and petals take to fade, so the clappers sound when the card
	// comes.
	SoundProManager::sharedManager().playSoundWithDelay(clappers, 0.4f);
	after(0.4f, [this] { onAllFlashBack_Done(); });
}

void GachaChKtJingleView::onAllFlashBack_Done()
{
	add(create<CommonKtDetailView>({.ktId = cheerKtId_, .drawMode = CommonKtDetailView::Cheering}, this), CardTag,
		CardTag)
		->onStart(0.2f);
}

void GachaChKtJingleView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaChKtJingleView> events[] = {
		{CommonKtDetailView::closed, &GachaChKtJingleView::onAllFinish}};
	hear(*this, events, event, data);
}

void GachaChKtJingleView::onAllFinish()
{
	SoundProManager::sharedManager().playSe(bell, true);
	// Done is told only once the white has closed, so whoever listens can change the scene behind
	// it.
	fadeIn(put({.view = GameViewUtil::createFadeMaskLayer(white, 0), .tag = WhiteTag, .z = WhiteTag}),
		{.seconds = 1, .then = [this] { tell(done); }});
}
