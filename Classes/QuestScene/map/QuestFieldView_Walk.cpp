/*
 * Walks the party over the board, square by square. execMoveCursor finds the next square, or
 * offers the ways at a fork and waits for onBranchSelected. onMoveCursorDone then takes one off
 * stepsLeft_ and either walks on or starts what the square holds. A battle can halt the walk with
 * steps left, and onBattleFinish takes it up again.
 */
#include "QuestFieldView.h"

#include "QuestAreaIcon.h"
#include "QuestBottomDeck_ActCount.h"
#include "QuestCurrentIcon.h"
#include "QuestFieldRouteView.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "SquareKinds.h"

#include <algorithm>

namespace {
constexpr int counterZ = 10014;
}

void QuestFieldView::onActCountSelected(int count)
{
	// This sets stepsLeft_ at once and delays only the first step, so it must come before
	// showCount, which reads the number.
	startMoveCursor(count, 1.5f);
	execZoom();
	lockScrollView(false);
	showCount(0.7f);
	party_->onRouletteFixed();
	SoundProManager& sounds = SoundProManager::sharedManager();
	sounds.playSe("Sounds/se/evt/se_ev_hyoushigi.mp3", true);
	sounds.playSoundWithDelay("Sounds/se/evt/se_ev_act_count_fix.mp3", 0.4f);
}

void QuestFieldView::startMoveCursor(int count, float delay)
{
	isActing_ = true;
	stepsLeft_ = count;
	after(delay, [this] { execMoveCursor(); });
}

void QuestFieldView::onRouletteStopped()
{
	party_->onRouletteStopped();
}

void QuestFieldView::showCount(float delay)
{
	if(counter_)
		counter_->remove();
	counter_ = add(create<QuestActCountIcon>(), counterZ);
	counter_->initDraw(stepsLeft_, delay);
}

void QuestFieldView::execMoveCursor()
{
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_2.mp3", true);
	const std::vector<int> ways = board_.waysFrom(currentAreaId());
	if(ways.size() > 1)
		return showBranches(ways);
	// A dead end turns the party round. It keeps going back, even from squares with one way on,
	// until a fork clears isWalkingBack_ in showBranches.
	if(ways.empty())
		isWalkingBack_ = true;
	if(const int next = isWalkingBack_ ? board_.squareBefore(currentAreaId()) : ways.front())
		return execMoveCursorById(next);
	// Nowhere to go: the steps that are left come to nothing.
	stepsLeft_ = 1;
	// One step is taken off there, so the 1 becomes 0 and the walk ends on the present square.
	onMoveCursorDone(currentAreaId());
}

void QuestFieldView::showBranches(const std::vector<int>& ways)
{
	isWalkingBack_ = false;
	std::map<int, Vec2> places;
	for(const int areaId : ways)
		places[areaId] = getAreaIcon(areaId)->place();
	party_->createBranchRouteButton(party_->place(), places);
	lockScrollView(true);
	// In a lower window the panel would hide an arrow that points down.
	constexpr float highEnough = 540;
	// A screen top of 480 gives 60 here; from 540 upwards it is 0.
	resetZoom(std::max(highEnough - ScreenPlaces::getScreenTop(), 0.0f));
}

void QuestFieldView::onBranchSelected(int areaId)
{
	execZoom();
	after(0.2f, [=, this] { execMoveCursorById(areaId); });
}

void QuestFieldView::execMoveCursorById(int areaId)
{
	const QuestAreaIcon* square = getAreaIcon(areaId);
	if(!square)
		return;
	lockScrollView(false);
	party_->execMove(areaId, square->place());
	onScrollToPos(square->place(), walkingZoom, 1);
}

void QuestFieldView::onMoveCursorDone(int areaId)
{
	--stepsLeft_;
	if(!isDebugMap_)
		removeRoute(areaId);
	const QuestAreaIcon* square = getAreaIcon(areaId);
	if(!square)
		return;
	const bool isPassingPoint = square->kind() == QUEST_AREA_INFO::PassingPoint;
	if(areaId == stage_->goalAreaId || isPassingPoint)
		stepsLeft_ = 0;
	switchBg(square->bgIndex());
	if(counter_)
		counter_->updateCount(stepsLeft_);
	// After a battle the walk goes on.
	const bool isStopped = square->isSomeObject() && SquareKind::of(square->kind()).act == SquareKind::Fights;
	// With a count of 3 and a battle on the first square, the walk halts here with 2 left.
	if(stepsLeft_ > 0 && !isStopped)
		return execMoveCursor();

	if(counter_)
		std::exchange(counter_, nullptr)->onRemove();
	if(isPassingPoint && hasAreaEvent(areaId, WhilePassing))
		execAreaEvent(areaId, WhilePassing);
	else
		onAreaActStart();
}

void QuestFieldView::onJump(int areaId)
{
	party_->initAreaId(areaId);
	onMoveCursorDone(areaId);
}

void QuestFieldView::removeRoute(int areaId)
{
	for(const int passed : board_.leaveBehind(areaId))
	{
		QuestAreaIcon* square = getAreaIcon(passed);
		if(!square)
			continue;
		square->execRemove();
		std::erase(squares_, square);
		// The test also starts the fading, so a route that touches the square leaves routes_ in
		// the same pass.
		std::erase_if(routes_, [=](QuestFieldRouteView* route) {
			const bool isGone = route->isInclude(passed);
			if(isGone)
				fadeAway(route);
			return isGone;
		});
	}
}

void QuestFieldView::onBattleFinish()
{
	// A battle on the last step ends the act. Otherwise the counter, taken away at the halt, is
	// made again.
	if(stepsLeft_ <= 0)
		return after(1, [this] { onAreaActFinish(); });
	lockScrollView(false);
	showCount(0.2f);
	after(1, [this] { execMoveCursor(); });
}
