/*
 * Seven cells run down a slanting track, the one nearest a fixed line is lit up, and a touch makes
 * that one the player's combo. The list of combos is filled before the cells are drawn, since they
 * take their contents from it in turn. A timeline then shows the cells, starts the spin and at
 * last admits the touch. While isSpinning_ holds, update moves the cells a step a frame, picks
 * current_ and refills a cell that has left at the bottom. The touch ends the spin, and selected
 * goes out with the combo id that current_ holds.
 */
#include "Qb_ComboRouletteView.h"

#include "BattleSounds.h"
#include "CharaManager.h"
#include "ComboRules.h"
#include "CommonEffectCreator.h"
#include "CommonKtAttrIcon.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "MagicLineView.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "TagTeamManager.h"
#include "VantoCalcUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
constexpr float windowSize = 320;
constexpr int cellCount = 7;
constexpr size_t fewestCombos = 6;
// The height of a cell. Along the slanting direction it gives 55 × 0.966, about 53 points of
// height from one cell to the next.
constexpr float cellStep = 55;
// Points a frame.
constexpr float speed = 7;
// Downward, a little to the left: 105 degrees below the horizontal.
constexpr Vec2 direction = {-0.25881905f, -0.9659258f};
constexpr float lineTilt = -75;
constexpr Colour learntColour = {255, 200, 255};
}

// --- One combo

bool Qb_ComboRouletteView_Cell::init()
{
	constexpr std::string_view ground = "qb_combo_roulette_window_bg.png";
	const Vec2 middle = {size.width / 2, size.height / 2};
	ViewHelper::setContentSize(this, size.width, size.height);
	setCascadesColour(true);
	light_ = put({.frame = ground, .size = size, .centre = middle, .opacity = 0});
	const auto clip = GameViewUtil::createClipImage(ground, size, true);
	for(size_t i = 0; i < faces_.size(); ++i)
	{
		const auto face = create<FaceCharaView>({.size = 60});
		face->setAllColor({220, 220, 220});
		faces_[i] = face.get();
		putInto(*clip, {.view = face,
						   .centre = {80 + 35 * static_cast<float>(i), size.height * 0.55f},
						   .z = -static_cast<int>(i)});
		// Before the icon, and not behind the first one's hair.
		face->keepFaceWithin(i == 0 ? Rect{40, 0, 46, size.height} : Rect{98, 0, 34, size.height});
	}
	put({.view = clip, .centre = middle});
	put({.frame = ground, .size = size, .centre = middle, .colour = {200, 200, 200}, .z = -1});
	const auto icon = create<CommonKtAttrIcon>(30);
	icon->addBgRect();
	icon_ = icon.get();
	put({.view = icon, .centre = {size.width * 0.45f, middle.y}});
	names_ = put<Label>({.text = " ",
		.font = fonts::styled,
		.fontScale = 0.9f,
		.origin = {188, middle.y},
		.anchor = {0, 0.5f},
		.colour = black});
	put({.frame = "qb_combo_roulette_window_frame.png", .size = size, .centre = middle});
	effect_ = put<Label>(
		{.text = " ", .font = "app_fonts/reel_attr_font.fnt", .fontScale = 1.2f, .origin = {size.width * 0.43f, 25}});
	return true;
}

Colour Qb_ComboRouletteView_Cell::usualColour() const
{
	return comboId_ >= ComboAttack::firstOfTagTeams ? learntColour : white;
}

// Cells are reused while the roulette runs, so this replaces all that depends on the combo. If a
// pair has learnt an attack, its id takes the place of the requested one in comboId_, and is thus
// also the one reported at the end. The members are copied beforehand, because combo is
// overwritten while faces and names stay those of the pair asked for.
void Qb_ComboRouletteView_Cell::reDrawComboInfo(int comboId)
{
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	ComboAttack combo = comboFromId(comboId);
	const std::vector<int> members = combo.members;
	if(members.size() >= 2)
		if(const int learnt = cards.getValidSpComboIdFromTag(members[0], members[1]))
			combo = comboFromId(learnt);
	comboId_ = combo.comboId;
	// Only after comboId_ is set, for usualColour reads it.
	setColour(usualColour());
	for(size_t i = 0; i < faces_.size(); ++i)
	{
		// A combo of one leaves the second face hidden. With more than two, the names below still
		// list them all.
		faces_[i]->setVisible(i < members.size());
		if(i < members.size())
			faces_[i]->reDrawChara(members[i]);
	}
	icon_->reDrawKtAttrIcon(combo.effect, 1);
	const bool isSupport = !KotodamaManager::ktTargetIsOpponent(requestsOf(combo).sideEffect.targetKind);
	icon_->getBgRect()->setColour(
		KotodamaManager::getKotodamaCategoryColor(isSupport ? KOTODAMA_INFO::Support : KOTODAMA_INFO::Attack, 0));
	effect_->setText(cards.parseKtAttrAsTextByKeyVal(combo.effect, 1, 1));
	names_->setText(VantoUtil::joinArray(CharaManager::getCharaNames(members), "＆"));
	ViewHelper::fitIntoWidth(names_, 118);
}

void Qb_ComboRouletteView_Cell::setPos(Vec2 pos)
{
	pos_ = pos;
	ViewHelper::setCenter(this, pos.x, pos.y);
}

// Half of 330 plus 50 admits 215 points to either side of the centre, half of 55 admits 27.5 above
// and below. The place must be in the coordinates that setPos takes.
bool Qb_ComboRouletteView_Cell::checkTouchRect(Vec2 place) const
{
	constexpr float beside = 50;
	return std::abs(place.x - pos_.x) <= size.width / 2 + beside && std::abs(place.y - pos_.y) <= size.height / 2;
}

void Qb_ComboRouletteView_Cell::setCurrent(bool isCurrent)
{
	constexpr float seconds = 0.15f;
	// The spin calls this for all cells in each frame; without the test the animations would start
	// anew each time.
	if(std::exchange(isCurrent_, isCurrent) == isCurrent)
		return;
	const float factor = isCurrent ? 1.1f : 1.0f;
	run(action::scaleTo(seconds, factor, factor));
	run(action::tintTo(seconds, isCurrent ? Colour{255, 255, 200} : usualColour()));
	fadeTo(light_, isCurrent ? 255 : 0, {.seconds = seconds});
}

void Qb_ComboRouletteView_Cell::onSelected()
{
	CommonEffectCreator::createCE_HugeParticle_W(this, {size.width / 2, size.height / 2}, 0.5f, {1, 1}, white, 0.2f);
}

// --- The roulette

std::vector<int> Qb_ComboRouletteView::candidates(const std::vector<int>& deckCharaIds)
{
	const RunningQuest& quest = QuestManager::sharedManager().quest;
	// The prologue's battle, which belongs to no stage, shows what there is.
	if(quest.chapter == 0 && quest.stage == 0)
		return {41, 44, 52, 59, 60, 66};
	return KotodamaManager::sharedManager().calcComboFromCharaIds(deckCharaIds);
}

bool Qb_ComboRouletteView::init(const Options& options)
{
	centreY_ = ScreenPlaces::middle();
	combos_ = candidates(options.deckCharaIds);
	const std::vector<int> known = combos_;
	// Repeats fill a short list up to six: two combos get four more entries, drawn at random from
	// the list as it grows. An empty list stays empty, and the test for it also keeps the
	// remainder from dividing by zero.
	while(!combos_.empty() && combos_.size() < fewestCombos)
		combos_.push_back(combos_[static_cast<size_t>(Random::next()) % combos_.size()]);
	nextIndex_ = combos_.empty() ? 0 : static_cast<size_t>(Random::next()) % combos_.size();
	add(GameViewUtil::createFadeMaskLayer(black, 128));
	drawCells();
	drawLines();
	// Over the lines' ends.
	drawCurtain(false);
	drawCurtain(true);
	drawSpComboWaitTimer(known);
	appear();
	// The seventh cell starts to slide 0.3 seconds after the first and takes 0.2, so all are at
	// rest at 0.17 + 0.5 = 0.67, just when the spin begins to set their positions itself. The
	// touch waits 0.2 seconds more, in which onRouletteLoop chooses the current_ that
	// onComboSelected needs.
	timeline({{0.17f, [this] { appearCells(); }},
		{0.5f,
			[this] {
				add(CommonEffectCreator::createCE_NewTypeStar(
					{100, 100}, Vec2{57, centreY_} + direction * 40, 0.2f, {255, 255, 240}));
				BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_start.mp3");
			}},
		{0.67f, [this] { isSpinning_ = true; }}, {0.87f, [this] { canStop_ = true; }}});
	setUpdating(true);
	return true;
}

void Qb_ComboRouletteView::drawCells()
{
	const auto window = GameViewUtil::createClipImage("qb_combo_roulette_mask2.png", {windowSize, windowSize}, true);
	put({.view = window, .centre = {157, centreY_}});
	for(int i = 0; i < cellCount; ++i)
	{
		Qb_ComboRouletteView_Cell* cell = window->add(create<Qb_ComboRouletteView_Cell>());
		// In the window's own coordinates: the first cell at (200, 320), the seventh at about
		// (115, 1).
		cell->setPos(Vec2{200, windowSize} + direction * (cellStep * static_cast<float>(i)));
		cell->reDrawComboInfo(nextCombo());
		cell->setOpacity(0);
		cells_.push_back(cell);
	}
}

void Qb_ComboRouletteView::drawLines()
{
	const auto line = create<MagicLineView>({.lineSizeW = 400});
	line->setOpacity(0);
	line->execAutoLoop();
	magicLine_ = put({.view = line, .centre = {57, centreY_}, .rotation = lineTilt});
	targetLine_ = put({.frame = "qb_combo_roulette_target_line.png",
		.size = {90, 20},
		.centre = Vec2{57, centreY_} + direction * 60,
		.colour = {255, 255, 128},
		.opacity = 0,
		.rotation = lineTilt});
}

// Takes the combos in turn and begins again after the last: with six of them, the seventh cell
// repeats the first. Yields 0 if there are none.
int Qb_ComboRouletteView::nextCombo()
{
	if(combos_.empty())
		return 0;
	const int combo = combos_[nextIndex_];
	nextIndex_ = (nextIndex_ + 1) % combos_.size();
	return combo;
}

// Covers the screen above or below the window, and slides into its place.
void Qb_ComboRouletteView::drawCurtain(bool isUpper)
{
	// The solid part begins 180 points from the centre, 20 beyond the window's 160. The soft edge,
	// 50 high and centred there, reaches in to 155 and so covers the window's rim.
	const float edge = centreY_ + (isUpper ? 180 : -180);
	const float height = ScreenPlaces::getScreenTop();
	const Ref<View> curtain = ViewHelper::createBaseLayer();
	curtain->put({{.picture = "Images/util/simple_white_poly.png",
					  .size = {320, isUpper ? height - edge : edge},
					  .origin = {0, isUpper ? height : edge},
					  .colour = black},
		{.picture =
				isUpper ? "Images/util/effect_white_line_down_empty.png" : "Images/util/effect_white_line_up_empty.png",
			.size = {320, 50},
			.centre = {160, edge},
			.colour = black}});
	const Vec2 rest = curtain->position();
	curtain->setPosition(rest + Vec2{0, isUpper ? 100.0f : -100.0f});
	curtain->run(action::moveTo(0.1f, rest));
	add(curtain);
}

// Which attacks of tag teams still rest, and for how long.
void Qb_ComboRouletteView::drawSpComboWaitTimer(const std::vector<int>& candidates)
{
	constexpr int ready = 4;
	const Timing timing = {.delay = 0.5f};
	const KotodamaManager& cards = KotodamaManager::sharedManager();
	const float top = std::trunc(centreY_ - 170);
	float y = top - 20;
	for(const auto& [id, step] : cards.spComboTimers())
	{
		// A step of 0 is passed over without a lookup. Otherwise 4 - step turns remain: step 1
		// shows 3.
		const GC_COMBO_INFO* combo = step ? cards.getSpComboFromId(id) : nullptr;
		if(!combo || VantoUtil::findVectorInt(combo->tagTeamId, candidates) < 0)
			continue;
		const std::string text = "あと" + std::to_string(ready - step) + "回待ち　" +
								 TagTeamManager::getTagCharaNamesFromTeamId(combo->tagTeamId, "＆") + "(" +
								 combo->spComboName + ")";
		reveal({.text = text, .fontSize = 12, .origin = {60, y}}, timing);
		y -= 14;
	}
	// y has moved only if a line was written, so the heading does not stand there alone.
	if(y < top - 20)
		reveal({.text = "補充中", .font = fonts::styled, .fontScale = 0.62f, .origin = {50, top}}, timing);
}

void Qb_ComboRouletteView::appearCells()
{
	const Vec2 lineRest = magicLine_->position();
	magicLine_->setPosition(lineRest + direction * ViewHelper::getScalePosX(20));
	GameViewUtil::execFadeAndMove(magicLine_, lineRest, 255, 0.2f);
	float delay = 0;
	for(Qb_ComboRouletteView_Cell* cell : cells_)
	{
		// Only the node is shifted; pos_ keeps the resting place from which the spin goes on.
		const Vec2 rest = cell->position();
		cell->setPosition(rest + Vec2{30, 0});
		GameViewUtil::execFadeAndMoveAfterDelay(cell, rest, 255, delay, 0.2f);
		delay += 0.05f;
	}
}

void Qb_ComboRouletteView::update()
{
	if(isSpinning_)
		onRouletteLoop();
}

void Qb_ComboRouletteView::onRouletteLoop()
{
	constexpr float lineY = windowSize * 0.3f;
	constexpr float lowest = -30;
	std::map<int, float> distances;
	Vec2 highest;
	for(size_t i = 0; i < cells_.size(); ++i)
	{
		cells_[i]->moveRoulette(direction * speed);
		const Vec2 pos = cells_[i]->pos();
		if(pos.y > highest.y)
			highest = pos;
		// Measured from the cell's lower edge: a cell centred at 123.5 has it at 96, right on
		// lineY. Keys count from 1, and a result below that falls back to the first cell.
		distances[static_cast<int>(i) + 1] = std::abs(pos.y - Qb_ComboRouletteView_Cell::size.height / 2 - lineY);
	}
	const int nearest = VantoCalcUtil::getSmallestKeyForCollision(distances);
	current_ = cells_[static_cast<size_t>(std::max(nearest, 1)) - 1];
	for(Qb_ComboRouletteView_Cell* cell : cells_)
	{
		// Below -30 the cell's upper edge, 27.5 higher, has left the window, so the change of
		// combo is not seen there. With 53 points between cells and 6.8 covered in a frame, they
		// get here one at a time, and highest need not be updated within the loop.
		if(cell->pos().y < lowest)
		{
			cell->setPos(highest - direction * cellStep);
			cell->reDrawComboInfo(nextCombo());
		}
		cell->setCurrent(cell == current_);
	}
	blinkLine();
}

// Counts the frames of the spin. From -10 on, the tenth call sees -1 and fades the line in; 29
// dims it, and 59 sets the counter back to -1, so that the next call brightens it again. A round
// thus lasts 61 frames.
void Qb_ComboRouletteView::blinkLine()
{
	const int frame = blinkFrames_++;
	if(frame == 29)
		fadeTo(targetLine_, 64);
	else if(frame == -1)
		fadeIn(targetLine_);
	else if(frame == 59)
		blinkFrames_ = -1;
}

// Clearing canStop_ at the first admitted touch keeps a second one from choosing again. Where the
// touch falls does not matter.
void Qb_ComboRouletteView::onTouchEnded(const Touch&)
{
	if(std::exchange(canStop_, false))
		onComboSelected();
}

void Qb_ComboRouletteView::onComboSelected()
{
	// Must come first, or update would go on placing the cell that is about to glide to the
	// middle.
	isSpinning_ = false;
	for(Qb_ComboRouletteView_Cell* cell : cells_)
		if(cell == current_)
		{
			runAfter(cell, 0.2f, action::moveTo(0.4f, ViewHelper::getScalePos(cell->pos().x, windowSize / 2)));
			cell->onSelected();
		}
		else
			fadeOut(cell, {.seconds = 0.3f, .delay = 0.1f});
	fadeOut(targetLine_, {.seconds = 0.3f});
	BattleSounds::playBattleSe("Sounds/se/battle/se_roulette_stop_success.mp3");
	// The glide ends after 0.2 + 0.4 = 0.6 seconds, which leaves as long again to look at the
	// choice.
	after(1.2f, [this] { close({.tell = Tell::AndStay}, selected, current_->comboId()); });
}
