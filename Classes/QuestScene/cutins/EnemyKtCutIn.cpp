/*
 * Draws a band with an enemy's picture and the text of its card, splashes two stains around it,
 * plays the voice and closes with the enemy's number and the card's id. init finds the voice path
 * and holds it before anything is drawn, because drawBloodEffect plays it later. Picture and text
 * use the band's own coordinates, whereas the stains hang on the view itself and are placed from
 * centreY_.
 */
#include "EnemyKtCutIn.h"

#include "FullCharaView.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int sizeClass = 3;
constexpr float bandHeight = 160;
constexpr float pictureX = 256;
constexpr Colour blood = {128, 0, 0};
}

bool EnemyKtCutIn::init(const Options& options)
{
	// Cuts off the fraction, so 240.5 becomes 240; band and stains share this value.
	centreY_ = std::trunc(ScreenPlaces::middle());
	voicePath_ = VantoGameData::getResourceFullPath(
		KotodamaManager::createKtVoicePath(options.enemyKtId, true), GameFiles::Voices);
	hold(voicePath_);
	veil(black, 128, {.seconds = 0.5f, .delay = 0.5f});

	Node* band = GameViewUtil::drawCutInFudeLine(this, sizeClass, centreY_, false, true, 0.5f)->child(1);
	band->child(1)->setColour({255, 0, 0});
	// Hidden by hand, so that it can't be seen in the half second before the fade.
	band->setOpacity(0);
	fadeIn(band, {.delay = 0.5f});
	GameViewUtil::addCutInFudeLineDeco(band, 0, sizeClass, black, 0.5f);
	if(options.viewInfo.viewType == ENEMY_VIEW_INFO::AsCharacter)
		drawPortrait(*band, options.viewInfo.charaId);
	else
		drawParts(*band, options.viewInfo.partsList);

	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(options.enemyKtId, true);
	Node* word = putInto(*band, {.text = VantoUtil::createChLineString(card.ktText, card.textBreakPos, 0),
									.font = fonts::styled,
									.fontScale = 1.4f,
									.centre = {144, bandHeight / 2},
									.colour = {50, 0, 0}});
	static_cast<Label*>(word)->setShadow(ViewHelper::getScalePos(2, -2), white, 128);
	ViewHelper::fitIntoWidth(word, 200);
	timeline({{0.5f, [this] { drawBloodEffect(); }},
		{2, [this, options] { close(finished, options.enemyIdx, options.enemyKtId); }}});
	return true;
}

// The list comes by value, so erasing from it leaves the caller's options as they were.
void EnemyKtCutIn::drawParts(Node& band, std::vector<ENEMY_PARTS_INFO> parts)
{
	// Without what puffs behind it.
	std::erase_if(parts, [](const ENEMY_PARTS_INFO& part) { return part.isSubLayer; });
	// All parts share one centre, lowered by half the tallest undoubled height. A tallest part of
	// 100 is drawn 200 high around 80 - 50 = 30. With no parts left nothing is drawn.
	float tallest = 0;
	for(const ENEMY_PARTS_INFO& part : parts)
		tallest = std::max(tallest, part.rect.height);
	for(const ENEMY_PARTS_INFO& part : parts)
		putInto(band, {.picture = "Images/enemy/" + part.name,
						  .size = {part.rect.width * 2, part.rect.height * 2},
						  .centre = {pictureX, bandHeight / 2 - tallest / 2},
						  .colour = part.color,
						  .opacity = part.opacity});
}

void EnemyKtCutIn::drawPortrait(Node& band, int charaId)
{
	const auto portrait = create<FullCharaView>({.charaId = charaId, .sizeCoef = 0.6f});
	portrait->setAllColor({255, 200, 200});
	portrait->reDrawEye(CharaPortrait::ClosedEye);
	portrait->reDrawMouse(CharaPortrait::PoutingMouth);
	portrait->setPosForFaceCenter({pictureX, 192}, {0.5f, 1}, false);
	band.add(portrait);
}

void EnemyKtCutIn::drawBloodEffect()
{
	// The stains follow each other at 0.4 and 0.6 seconds from here, while the voice starts at
	// once.
	float delay = 0.4f;
	for(const Vec2 place : {Vec2{64, centreY_ + 104}, Vec2{224, centreY_ - 104}})
	{
		Node* splash = put({.frame = StaticEffects::getEftImagePath(19),
			.size = {140, 140},
			.centre = place,
			.colour = blood,
			.opacity = 0,
			.rotation = static_cast<float>(Random::next() % 30)});
		runAfter(splash, delay, GameViewUtil::createFadeAndScaleAnim(0.2f, true, {1.2f, 1.2f}));
		delay += 0.2f;
	}
	SoundProManager::sharedManager().playVoice(voicePath_, false);
}
