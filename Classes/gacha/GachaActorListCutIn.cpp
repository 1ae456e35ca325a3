/*
 * Announces the characters of a memory in one short scene. init keeps their ids and lays a first
 * veil, onStart waits for the given delay, and drawRows then darkens the screen further and draws
 * a row for each id from top to bottom. After 1.2 seconds the view closes itself and tells
 * finished.
 */
#include "GachaActorListCutIn.h"

#include "CharaManager.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"

#include <cmath>

namespace {
constexpr int sizeClass = 1;
constexpr std::string_view sound = "Sounds/se/battle/se_actor_list_cutin.mp3";
}

bool GachaActorListCutIn::init(const Options& options)
{
	// Kept as a member because the rows are drawn later, from a timer.
	charaIds_ = options.charaIds;
	veil({30, 0, 0}, 120);
	hold(sound);
	return true;
}

void GachaActorListCutIn::onStart(float delay)
{
	after(delay, [this] { drawRows(); });
}

void GachaActorListCutIn::drawRows()
{
	veil(black, 128);
	const float step = GameViewUtil::getCutInSizeH(sizeClass) * 0.85f;
	const auto count = static_cast<int>(charaIds_.size());
	// The rows are centred on the dialog centre. With 3 ids, a step of 68 and a centre of 240 the
	// first lies at 240 + 2 * 68 * 0.5 = 308, the next at 240 and 172. Cutting off the fractions
	// keeps them at whole positions.
	float y = std::trunc(std::trunc(ScreenPlaces::getDialogCenter()) + static_cast<float>(count - 1) * step * 0.5f);
	for(int i = 0; i < count; ++i)
	{
		drawRow(i, y);
		y = std::trunc(y - step);
	}
	SoundProManager::sharedManager().playSe(sound, true);
	after(1.2f, [this] { close({.seconds = 0.1f}, finished); });
}

// The faces stand on the left and on the right in turns.
void GachaActorListCutIn::drawRow(int number, float y)
{
	const int charaId = charaIds_[static_cast<size_t>(number)];
	// Even numbers, and so the first row, have the face at 70 and the name at 230; odd ones have
	// the face at 270, mirrored, and the name at 100.
	const bool isRight = number % 2 == 1;
	const Colour colour = CharaManager::getCharaPersonalColor(charaId, 0);
	Node* band = GameViewUtil::drawCutInFudeLine(this, sizeClass, y, isRight, true, 0)->child(1);
	band->child(1)->setColour(colour);
	GameViewUtil::addCutInFudeLineDeco(band, 1, sizeClass, GameViewUtil::createAddColor(colour, 80), 0);

	const auto face = create<FaceCharaView>({.charaId = charaId, .size = 150});
	face->reDrawEye(CharaPortrait::NormalEye);
	face->reDrawMouse(CharaPortrait::PoutingMouth);
	face->setAllColor({220, 220, 220});
	face->setFlip(isRight);
	revealIn(*band, {.view = face, .centre = {isRight ? 270 : 70, 60}}, {.seconds = 0.1f, .delay = 0.1f});
	Node* name = putInto(*band, {.text = CharaManager::getCharaNameFromId(charaId),
									.font = fonts::styled,
									.fontScale = 2.5f,
									.centre = {isRight ? 100 : 230, 44},
									.opacity = 0});
	// The name follows the face, which starts after 0.1 seconds, and stays slightly transparent at
	// 200.
	fadeTo(name, 200, {.delay = 0.3f});
}
