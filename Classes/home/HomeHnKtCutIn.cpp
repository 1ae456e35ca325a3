/*
 * Shows the band for one card and takes it away again without help. init keeps the card's number
 * and starts a wait of 0.2 seconds, after which drawStart builds glow, face and text on the band
 * and sets the time for its own fading.
 */
#include "HomeHnKtCutIn.h"

#include "CutInBand.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ViewHelper.h"

bool HomeHnKtCutIn::init(const Options& options)
{
	ktId_ = options.ktId;
	drawStartWithDelay(0.2f);
	return true;
}

// init calls this already, so a further call would build a second band over the first.
void HomeHnKtCutIn::drawStartWithDelay(float delay)
{
	after(delay, [this] { drawStart(); });
}

void HomeHnKtCutIn::drawStart()
{
	constexpr int sizeClass = 1;
	const float height = GameViewUtil::getCutInSizeH(sizeClass);
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId_);
	const Colour colour = KotodamaManager::getKotodamaCategoryColor(KOTODAMA_INFO::Prayer, 0);
	ViewHelper::setContentSize(this, 320, height);
	Node* band =
		CutInBand{.sizeClass = sizeClass, .middle = height / 2, .stroke = GameViewUtil::createAddColor(colour, -50)}
			.addTo(*this);
	Node* glow = putInto(*band, {.frame = StaticEffects::getEftImagePath(11),
									.size = {320, 320},
									.centre = {160, height / 2},
									.colour = GameViewUtil::createAddColor(colour, 50),
									.opacity = 0});
	fadeTo(glow, 128, {.delay = 0.2f});
	// Glow and face drift longer than the band stands still, so they are still moving when the
	// fading begins.
	glow->run(action::moveBy(3, {0, ViewHelper::getScalePosY(10)}));
	const auto face = create<FaceCharaView>({.charaId = card.ownerCharaId, .size = 140});
	face->execBlinkWithDelay(0.7f);
	revealIn(*band, {.view = face, .centre = {30, 0.6f * height}}, {.seconds = 0.1f, .delay = 0.2f});
	runAfter(face.get(), 0.2f, action::moveBy(2, {5, 0}));
	reveal({.text = KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(card.attr, card.targetCode, 1),
			   .font = fonts::styled,
			   .fontScale = 1.2f,
			   .centre = {190, height / 2}},
		{.delay = 0.15f});
	// Counted from the drawing: with the wait in init, the band begins to go 1.7 seconds after it
	// was made.
	after(1.5f, [this] { fadeAway(this); });
}
