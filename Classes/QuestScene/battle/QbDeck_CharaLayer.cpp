/*
 * Shows the party as a column of windows. The layer makes one window for each fighter, lets them
 * appear and spreads them for the battle; a window reads its Fighter whenever reDraw is called and
 * animates the difference to the hit points it showed last. place_ is the upper left corner where
 * a window rests, and lunges, words and effects are measured from it.
 */
#include "QbDeck_CharaLayer.h"

#include "BattleCalc.h"
#include "BattleSounds.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "Label.h"
#include "Sprite.h"
#include "ViewHelper.h"

#include <utility>

namespace {
constexpr Size windowSize = {170, 50};
constexpr float rowHeight = 40;
constexpr std::string_view numbers = "app_fonts/header_font.fnt";
constexpr int numberZ = 6;
}

bool QbDeck_CharaView::init(const Options& options)
{
	// Comes first, since fighter_ and place_ are used from here on.
	begin(options.fighter, options.side, options.pos, windowSize);
	const int id = fighter_->id;
	const std::string prefix = CharaManager::getCharaPrefixFromId(id);
	const Points middle = {85, 25};
	colour_ = GameViewUtil::createAddColor(CharaManager::getCharaPersonalColor(id, 0), 60);
	ground_ = put({.frame = "qb_deck_window_bg.png", .size = windowSize, .centre = middle, .colour = colour_, .z = 1});
	const std::string crest = CharaManager::isSubCharacter(id) ? "qb_deck_guest.png" : "qb_deck_" + prefix + ".png";
	put({{.frame = crest, .size = {30, 30}, .centre = {127.5f, 25}, .colour = black, .opacity = 100, .z = 2},
		{.frame = "bt_face_" + prefix + ".png", .size = {70, 22}, .origin = {35, 38}, .opacity = 230, .z = 3},
		{.frame = "qb_deck_hp_bg.png", .size = {60, 7}, .origin = {51, 19}, .colour = {200, 200, 200}, .z = 4}});
	bar_ = put<Sprite>({.frame = "qb_deck_hp.png", .size = {60, 7}, .origin = {51, 19}, .z = 4});
	line_ = put({.frame = "qb_deck_window_hp_line.png", .size = {70, 10}, .centre = {80, 19}, .z = 5});
	hpLabel_ = put<Label>({.text = " ", .font = numbers, .fontScale = 0.65f, .centre = {85, 30}, .z = numberZ});
	maxLabel_ = put<Label>({.text = " ", .font = numbers, .fontScale = 0.65f, .centre = {111, 22.5f}, .z = numberZ});
	put({.frame = "qb_deck_window_hp_slash.png", .size = {24, 6}, .centre = {97, 25}, .rotation = -40, .z = numberZ});
	front_ = put({.frame = "qb_deck_window_front.png", .size = windowSize, .centre = middle, .z = 8});
	put({.frame = "qb_deck_window_hp_icon.png", .size = {12, 12}, .centre = {48, 16}, .z = 9});
	ViewHelper::setOrigin(this, place_.x, place_.y);
	// Taken after the origin is set, so that it records the place in the column.
	restPosition_ = position();
	// Needs the labels and the bar made above. shownHp_ is still -1, so this fills them without a
	// flash.
	reDraw();
	// Hidden until execAppearAnim or execAllCharaAppear fades it in.
	setOpacity(0);
	return true;
}

void QbDeck_CharaView::execAppearAnim(float delay)
{
	// Starts 10 to the left and slides in to its place.
	ViewHelper::setOrigin(this, place_.x - 10, place_.y);
	moveTo(this, place_, {.delay = delay});
	fadeIn(this, {.delay = delay});
}

void QbDeck_CharaView::execMove(float top, float delay)
{
	// place_ changes at once, not when the movement ends, so effects begun meanwhile already aim
	// at the new height, and a later attack returns there. restPosition_ must follow, or it would
	// keep the old row.
	place_.y = top;
	restPosition_ = ViewHelper::getScalePos(place_.x, place_.y);
	moveTo(this, place_, {.delay = delay});
}

void QbDeck_CharaView::reDraw()
{
	Qb_DeckBaseView::reDraw();
	// Before the early return, so a new maximum shows even when the hit points are the same.
	maxLabel_->setText(std::to_string(fighter_->maxHp));
	const int before = std::exchange(shownHp_, fighter_->hp);
	if(before == fighter_->hp)
		return;
	hpLabel_->setText(std::to_string(fighter_->hp));
	const float share = static_cast<float>(fighter_->hp) / static_cast<float>(fighter_->maxHp);
	// The bar's width is the share left: 50 of 200 scales it to 0.25. It stays within its frame
	// even if hit points exceed the maximum.
	bar_->run(action::scaleTo(0.2f, std::min(share, 1.0f), 1));
	bar_->run(action::sequence(action::tintTo(0.1f, {180, 30, 30}), action::tintTo(0.1f, {128, 255, 64})));
	// Pale blue for a gain, red for a loss.
	if(before >= 0)
		flashWindow(fighter_->hp > before ? Colour{200, 200, 255} : Colour{255, 0, 0});
}

void QbDeck_CharaView::flashWindow(Colour colour)
{
	// The ground goes back to the member's colour, the other parts to white, as they were made.
	ground_->run(GameViewUtil::createColorAnimSequence(0.1f, 0.3f, colour, colour_, 0));
	for(Node* part : {line_, front_})
		part->run(GameViewUtil::createColorAnimSequence(0.1f, 0.3f, colour, white, 0));
}

void QbDeck_CharaView::onCharaAtk(float delay)
{
	constexpr Colour light = {255, 255, 128};
	// Steps 20 to the right without touching place_, so onCharaAtk_Finish can find the way back.
	// The front stays yellow until then, so the two calls belong together.
	moveTo(this, place_ + Vec2{20, 0}, {.delay = delay});
	front_->run(action::tintTo(0.2f, light));
	flash({.frame = "qb_deck_window_shadow.png", .size = windowSize, .centre = {85, 25}, .colour = light, .z = 11},
		{.delay = delay, .fadeIn = 0.4f, .fadeOut = 0.8f, .growth = 1.2f});
}

void QbDeck_CharaView::onCharaAtk_Finish(float delay)
{
	moveTo(this, place_, {.delay = delay});
	front_->run(action::tintTo(0.2f, white));
}

void QbDeck_CharaView::showDeath()
{
	deadMark_ = put({.frame = "qb_deck_dead_icon.png", .size = {90, 45}, .centre = {85, 25}, .opacity = 0, .z = 12});
	// Starts invisible at double size and shrinks onto the window as it fades in.
	deadMark_->setScale(2);
	GameViewUtil::execFadeAndScaleAnim(deadMark_, 0.3f, true, {1, 1});
}

void QbDeck_CharaView::showRevival()
{
	if(deadMark_)
		fadeAway(std::exchange(deadMark_, nullptr));
}

void QbDeck_CharaView::cryOut() const
{
	BattleSounds::playBattleVoice(CharaManager::convertRandUkyo(fighter_->id), BattleSounds::Hurt);
}

Vec2 QbDeck_CharaView::getCenterPos() const
{
	// Heights grow upwards, so the middle lies below place_: for a window of 170 by 50, 85 to the
	// right and 25 down.
	return place_ + Vec2{viewSize_.width / 2, -viewSize_.height / 2};
}

// A gain has a word above it, which belongs on this window, too.
Vec2 QbDeck_CharaView::pointsPlace(int points) const
{
	return place_ + Vec2{145, points > 0 ? -35.0f : -25.0f};
}

Vec2 QbDeck_CharaView::resultPlace() const
{
	return place_ + Vec2{viewSize_.width * 0.6f, -20};
}

Vec2 QbDeck_CharaView::firstIconPlace() const
{
	// In the window's own coordinates, unlike the places above: 136 and 34 for a window of 170 by
	// 50.
	return {viewSize_.width * 0.8f, viewSize_.height - 16};
}

// --- The party

bool QbDeck_CharaLayer::init(const Options& options)
{
	Vec2 place = {-40, BattleCalc::getBattleAreaTopY() - 10};
	// Upper ones lie in front, or the next would hide their second row of icons.
	int z = 0;
	for(const auto& fighter : options.party.fighters())
	{
		const auto view = create<QbDeck_CharaView>({.fighter = *fighter, .side = *this, .pos = place});
		view->setZ(z--);
		addView(fighter->id, view);
		// Rows are 40 apart but windows 50 high, so neighbours overlap by 10.
		place.y -= rowHeight;
	}
	// place is already one row below the last window here.
	bottomPosY_ = place.y - 20;
	return true;
}

void QbDeck_CharaLayer::execCharaAppear(int charaId, float delay)
{
	auto* view = static_cast<QbDeck_CharaView*>(getDeckCharaView(charaId));
	// Without a window for this id, nothing happens.
	if(!view)
		return;
	view->execAppearAnim(delay);
	// The burst starts 0.2 seconds ahead of the window, but not before now: a delay of 0.1 gives
	// 0.
	CommonEffectCreator::createCE_HugeParticle_W(this, view->getCenterPos(), 1, {0.4f, 0.4f},
		CharaManager::getCharaPersonalColor(charaId, 90), std::max(delay - 0.2f, 0.0f));
}

void QbDeck_CharaLayer::execAllCharaAppear()
{
	for(const auto& [id, view] : views())
		fadeIn(view);
}

void QbDeck_CharaLayer::execMoveCharasForBattle(const Party& deck, float delay)
{
	// Divided by the full party size, not by the windows present, so the rows don't depend on how
	// many there are. If the area is 210 high and the size 4, the step is 50, and place 2 begins
	// 100 below the top.
	const float step = (BattleCalc::getBattleAreaSize().height - 10) / Party::size;
	for(const auto& [id, view] : views())
	{
		const float top = BattleCalc::getBattleAreaTopY() - step * static_cast<float>(deck.placeOf(id));
		static_cast<QbDeck_CharaView*>(view)->execMove(top, delay);
	}
}

Vec2 QbDeck_CharaLayer::getDeckCenter() const
{
	// The middle of the battle area's height, wherever the windows stand at the moment.
	return {60, BattleCalc::getBattleAreaTopY() - BattleCalc::getBattleAreaSize().height / 2};
}
