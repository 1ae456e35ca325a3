/*
 * Builds the board from the stage's map data and moves the view over it. The ways, squares and
 * objects lie on three layers inside a scroll view, with the landscape outside it, so it does not
 * scroll along. `party_` knows the current square, and most of what is shown starts from there.
 * Events from the party, the squares and the effects come in through `eventFromView` and drive the
 * walking and the acts.
 */
#include "QuestFieldView.h"

#include "QuestAreaIcon.h"
#include "QuestAreaObj_Building.h"
#include "QuestCurrentIcon.h"
#include "QuestEncounterEffects.h"
#include "QuestFieldBgView.h"
#include "QuestFieldRouteView.h"
#include "QuestManager.h"
#include "QuestMessageCutIn.h"
#include "QuestPlaceNamePlate.h"
#include "QuestStageFiles.h"
#include "ScreenPlaces.h"
#include "ScrollView.h"
#include "ViewHelper.h"

#include <algorithm>
#include <set>

namespace {
constexpr float zoomSeconds = 0.2f;
// Where the party is seen, from the left and above the 160 lowest points of a screen of 480.
constexpr Vec2 viewingPlace = {160, 160};
}

bool QuestFieldView::init(const Options& options)
{
	// Only a pointer to the owner's stage is kept, so it must outlive this view.
	stage_ = &options.stage;
	isDebugMap_ = options.isDebugMap;
	background_ = add(create<QuestFieldBgView>());
	buildScroll();

	QUEST_MAP_RESOURCE_DATA resources;
	std::vector<QUEST_AREA_INFO> areas;
	std::vector<QUEST_BUILDING_OBJ> objects;
	QuestStageFiles::loadStageMapData(
		*stage_, options.chapterId, options.stageId, options.placePrefix, resources, areas, objects);
	bgNames_ = std::move(resources.bgNames);
	board_ = QuestBoard(areas, stage_->goalAreaId);
	// The order counts: ways need the squares' places, and the squares need the layers from
	// `buildScroll`.
	buildSquares(areas);
	buildRoutes(areas);
	buildScenery(objects);

	party_ = objectLayer_->add(create<QuestCurrentIcon>(this));
	setDeckCharaIds(options.party);
	// A saved square that is not on this map is passed over for the first one in the file. With no
	// squares at all, the party is not placed.
	const int saved = QuestManager::sharedManager().quest.areaId;
	if(hasArea(saved))
		setStateAsContinue(saved);
	else if(!squares_.empty())
		setStateAsContinue(squares_.front()->areaId());
	return true;
}

void QuestFieldView::buildScroll()
{
	scroll_ = add(create<ScrollView>(Size{320, ScreenPlaces::getScreenTop()} * ViewHelper::getScalePosX(1)));
	scroll_->setClips(false);
	const Size board = stage_->mapSize;
	ViewHelper::setContentSize(scroll_->content(), board.width, board.height);
	for(Node** layer : {&routeLayer_, &squareLayer_, &objectLayer_})
		*layer = scroll_->content()->add(ViewHelper::createBaseLayer());
}

// The square and what stands on it go to different layers; the square keeps the pointer to its
// object, which is null for an empty one.
void QuestFieldView::buildSquares(const std::vector<QUEST_AREA_INFO>& areas)
{
	for(const QUEST_AREA_INFO& area : areas)
	{
		QuestAreaObj* object = nullptr;
		if(area.kind != QUEST_AREA_INFO::Empty)
			object = objectLayer_->add(create<QuestAreaObj>({.kind = area.kind}));
		QuestAreaIcon* square = squareLayer_->add(create<QuestAreaIcon>({.areaInfo = area, .object = object}, this));
		// `onBoard` turns the height round: on a map 1000 high, a file's y of 200 becomes 800.
		square->setPos(onBoard(area.pos));
		squares_.push_back(square);
	}
}

// Squares 3 and 5 that name each other give the pair (3, 5) both times, and the second insert
// fails, so one line is drawn. A neighbour that is not on the map is skipped; `from` exists
// because `buildSquares` made a square for each area.
void QuestFieldView::buildRoutes(const std::vector<QUEST_AREA_INFO>& areas)
{
	std::set<std::pair<int, int>> drawn;
	for(const QUEST_AREA_INFO& area : areas)
		for(const int next : area.nextAreaIds)
		{
			const QuestAreaIcon* from = getAreaIcon(area.areaId);
			const QuestAreaIcon* to = getAreaIcon(next);
			// A way that leads both ways is one.
			if(to && drawn.insert(std::minmax({area.areaId, next})).second)
				routes_.push_back(routeLayer_->add(create<QuestFieldRouteView>(
					{.area1 = {from->areaId(), from->place()}, .area2 = {to->areaId(), to->place()}})));
		}
}

void QuestFieldView::buildScenery(const std::vector<QUEST_BUILDING_OBJ>& objects)
{
	for(const QUEST_BUILDING_OBJ& object : objects)
	{
		const Vec2 place = onBoard(object.pos);
		if(object.objType != QUEST_BUILDING_OBJ::Plate)
		{
			objectLayer_->add(create<QuestAreaObj_Building>({.record = object}))->setPos(place);
			continue;
		}
		const auto plate = create<QuestPlaceNamePlate>(object.name);
		plate->setPlateScale(1);
		// The lower a plate stands, the higher its z: 30 - 200 is -170, while a plate at 100 gets
		// -70 and covers it.
		putInto(*objectLayer_, {.view = plate, .centre = place, .z = 30 - static_cast<int>(place.y)});
	}
}

QuestAreaIcon* QuestFieldView::getAreaIcon(int areaId) const
{
	return firstOf(squares_, [=](const QuestAreaIcon* one) { return one->areaId() == areaId; });
}

QuestAreaObj* QuestFieldView::getAreaObj(int areaId) const
{
	const QuestAreaIcon* square = getAreaIcon(areaId);
	return square ? square->object() : nullptr;
}

QuestFieldRouteView* QuestFieldView::getRouteView(int areaId) const
{
	return firstOf(routes_, [=](const QuestFieldRouteView* one) { return one->isInclude(areaId); });
}

int QuestFieldView::currentAreaId() const
{
	return party_->areaId();
}

// Moves the party, the landscape and the view together and without a glide. An unknown square
// changes nothing.
void QuestFieldView::setStateAsContinue(int areaId)
{
	const QuestAreaIcon* square = getAreaIcon(areaId);
	if(!square)
		return;
	party_->setPos(square->place());
	party_->initAreaId(areaId);
	switchBg(square->bgIndex());
	onScrollToPos(square->place(), 1, 0);
}

void QuestFieldView::setDeckCharaIds(const Party& party)
{
	party_->createCharas(party);
}

// Landscapes are counted from 1, so 1 takes the first name. A number past the end keeps the
// present one, like 0.
void QuestFieldView::switchBg(int bgIndex)
{
	// 0 keeps the landscape.
	if(bgIndex > 0 && bgIndex <= std::ssize(bgNames_))
		background_->switchBg(bgNames_[static_cast<size_t>(bgIndex) - 1]);
}

// --- Scrolling

void QuestFieldView::onScrollToPos(Vec2 place, float zoom, float seconds)
{
	// How much taller the screen is than 480; the party is seen higher by as much.
	const float spare = ScreenPlaces::getScreenTop() - 480;
	const Size board = stage_->mapSize * zoom;
	// On a screen of 568, the place {300, 500} at zoom 1.4 gives {160 - 420, 160 + 88 - 700}, or
	// {-260, -452}. Near the left or lower edge the result would be above 0 and is held at 0, so
	// that no gap opens beside the board.
	const Vec2 offset = {std::max(-board.width, std::min(viewingPlace.x - place.x * zoom, 0.0f)),
		std::max(spare - board.height, std::min(viewingPlace.y + spare - place.y * zoom, 0.0f))};
	scroll_->glideTo(ViewHelper::getScalePos(offset.x, offset.y), zoom, seconds);
}

void QuestFieldView::execZoom()
{
	onScrollToPos(party_->place(), walkingZoom, zoomSeconds);
}

// Aiming at a point below the party moves the board up: a lift of 50 makes the offset 50 greater,
// unless it is already held at 0.
void QuestFieldView::resetZoom(float lift)
{
	onScrollToPos(party_->place() - Vec2{0, lift}, 1, zoomSeconds);
}

void QuestFieldView::lockScrollView(bool isTouchable)
{
	scroll_->setScrolls(isTouchable || isDebugMap_);
}

Vec2 QuestFieldView::getScrollViewOffset() const
{
	const Vec2 offset = scroll_->offset();
	return ViewHelper::getDownScalePos(offset.x, offset.y);
}

void QuestFieldView::setScrollViewOffset(Vec2 offset)
{
	scroll_->setOffset(ViewHelper::getScalePos(offset.x, offset.y));
}

// The reverse of `onScrollToPos`: {300, 500} at zoom 1.4 with the offset {-260, -452} lies at
// {160, 248} on the screen.
Vec2 QuestFieldView::convertAreaIconPosToScreenPos(Vec2 place) const
{
	return place * scroll_->zoom() + getScrollViewOffset();
}

// --- How it begins

void QuestFieldView::execInit_Done()
{
	constexpr int firstArea = 1;
	// What stood where a stage goes on was met before.
	if(QuestAreaIcon* square = getAreaIcon(currentAreaId()); square && currentAreaId() != firstArea)
		square->removeAreaObj();
	// No act is running yet, so `finishAreaEvent` takes this event out and stops there, and the
	// party waits for its first card.
	if(currentAreaId() == firstArea && hasAreaEvent(firstArea, OnArrival))
		execAreaEvent(firstArea, OnArrival);
}

// Takes up an act that another scene interrupted. The zoom for walking is set after
// `setStateAsContinue`, which would otherwise leave it at 1.
void QuestFieldView::setStateAsBackFromEvent(int areaId, int moment)
{
	setStateAsContinue(areaId);
	removeRoute(areaId);
	lockScrollView(false);
	onScrollToPos(party_->place(), walkingZoom, 0);
	// Without this, `finishAreaEvent` would take the event for one before the first step and not
	// go on with the act.
	isActing_ = true;
	after(0.5f, [=, this] { finishAreaEvent(areaId, moment); });
}

// --- What it shows

void QuestFieldView::setHideView()
{
	fadeAndHide(this);
}

void QuestFieldView::drawFieldCutInMsg(std::string_view text, float delay)
{
	add(create<QuestMessageCutIn>({.str = text, .delay = delay, .letters = {255, 200, 200}}), 5);
}

void QuestFieldView::execShowDestination(int areaId)
{
	constexpr float seconds = 1.4f;
	// Remembered before 0 is replaced by a real square, because the later step needs to know which
	// call it was.
	const bool isFirst = areaId == 0;
	if(isFirst)
		areaId = stage_->destinationAreaIds.empty() ? stage_->goalAreaId : stage_->destinationAreaIds.front();
	// The view returns here after 1.4 seconds. An unknown square is not shown, but the events
	// still come, so the owner is not left waiting.
	const Vec2 before = scroll_->offset();
	if(QuestAreaIcon* square = getAreaIcon(areaId))
	{
		onScrollToPos(square->place(), 1, zoomSeconds);
		square->onSpot();
	}
	after(seconds, [=, this] {
		scroll_->setOffset(before, zoomSeconds);
		// Unlocks only what `execShowNextDestination` has locked, and only once.
		if(std::exchange(isScreenLocked_, false))
			tell(unlockScreen);
		if(isFirst)
			tell(destinationsShown);
	});
}

// With the destinations 3, 7 and 9, square 7 leads to 9. The last one, or a square not in the
// list, gives 0.
void QuestFieldView::execShowNextDestination(int areaId)
{
	const std::vector<int>& list = stage_->destinationAreaIds;
	const auto current = std::find(list.begin(), list.end(), areaId);
	const int next = current == list.end() || current + 1 == list.end() ? 0 : *(current + 1);
	isScreenLocked_ = true;
	tell(lockScreen);
	resetZoom();
	// Half a second lets the zoom of 0.2 seconds end first, so that `execShowDestination`
	// remembers a view at rest.
	after(0.5f, [=, this] { execShowDestination(next); });
}

void QuestFieldView::addAreaTouchButton()
{
	for(QuestAreaIcon* square : squares_)
		square->addTouchButton();
}

void QuestFieldView::eventFromView(std::string_view event, const Data& data)
{
	// The three effects differ only in what is seen; each hands over the kind of the square, so
	// one handler serves them all.
	static const Heard<QuestFieldView> events[] = {
		{QuestCurrentIcon::moveDone, &QuestFieldView::onMoveCursorDone},
		{QuestCurrentIcon::branchSelected, &QuestFieldView::onBranchSelected},
		{QuestEncounterEffect::treasureFinished, &QuestFieldView::onEncounterFlashFinish},
		{QuestEncounterEffect::flashFinished, &QuestFieldView::onEncounterFlashFinish},
		{QuestEncounterEffect::debuffFinished, &QuestFieldView::onEncounterFlashFinish},
		{QuestAreaIcon::pressed, &QuestFieldView::onJump},
	};
	hear(*this, events, event, data);
}
