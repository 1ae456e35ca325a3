/*
 * Draws a chapter's map with an icon for each place and lets the player choose among the open
 * ones. The stages are loaded once and kept; icons, touches and the search for new openings all
 * work from that list, where the stages of one place share an icon id. When locked stages have
 * become free, the screen is locked, their progress is written, and a timed sequence shows them
 * before the screen is released. The owner hears of a chosen place and of the start and end of
 * such an opening through events.
 */
#include "ChapterMapView.h"

#include "CommonEffectCreator.h"
#include "DeluxeFudeLabelView.h"
#include "EpisodeNames.h"
#include "GameViewUtil.h"
#include "QuestManager.h"
#include "QuestPlaceNamePlate.h"
#include "QuestStageFiles.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoCalcUtil.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {
// The veil lies over the map and its title but under the icons, so places that open stand out from
// the darkened or tinted rest.
enum Z
{
	PictureZ = 1,
	FrameZ,
	PatternZ,
	BrushZ,
	TitleZ,
	VeilZ = 7,
	IconsZ,
	EffectZ,
	NewsZ = 11,
};
constexpr Size mapSize = {320, 360};
constexpr Size markSize = {28, 17.6f};
constexpr Colour frameColour = {40, 0, 0};
constexpr Colour pink = {255, 200, 255};
constexpr std::string_view launch = "Sounds/se/battle/se_launch_combo.mp3";
}

// --- A place

bool ChapterMapView_EpIcon::init(const Options& options)
{
	constexpr float size = 30;
	constexpr Vec2 middle = {size / 2, size / 2};
	const QUEST_STAGE_INFO& stage = options.st;
	// The options hold only a reference to the stage, so what is needed after init is copied here.
	placeId_ = stage.iconId;
	platePos_ = stage.platePos;
	ViewHelper::setContentSize(this, size, size);
	if(stage.hasPlate)
	{
		const auto plate = create<QuestPlaceNamePlate>(stage.title);
		plate->setPlateScale(0.8f);
		put({.view = plate, .centre = middle + stage.platePos, .z = 1});
	}
	// A locked place gets its glow, too, as it may open while the map is shown. A cleared one has
	// neither glow nor pulse. The first pulse waits 24 sixtieths of a second, or 0.4, at the
	// longest.
	if(options.iconState != QUEST_STAGE_INFO::Cleared)
	{
		glow_ = put({.frame = StaticEffects::getEftImagePath(6),
			.size = {size, size},
			.centre = middle,
			.colour = pink,
			.opacity = 0,
			.z = 2});
		// Out of step with its neighbours.
		after(static_cast<float>(10 + Random::next() % 15) / 60, [this] { pulse(); });
	}
	icon_ =
		put<Sprite>({.picture = "Images/select_quest/sq_icon_black.png", .size = {20, 20}, .centre = middle, .z = 3});
	// Needs the icon made just above. It also hides the whole place, with plate and marks, while
	// that is locked.
	reDrawIconState(options.iconState, false);
	if(stage.allowsNewTreasure)
		put({.picture = "Images/select_quest/sq_main_quest_icon.png",
			.size = markSize,
			.origin = options.isMarkAbove ? Vec2{1, 44} : Vec2{20, 34},
			.z = 4});
	// On the left, unless the place's own name stands there.
	if(options.isSavedPoint)
		put({.picture = "Images/select_quest/sq_saved_quest_icon.png",
			.size = markSize,
			.origin = platePos_.x < 0 ? Vec2{20, 15} : Vec2{-18, 34},
			.z = 5});
	return true;
}

void ChapterMapView_EpIcon::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setCenter(this, place.x, place.y);
	// A place lower on the screen gets the higher depth and covers the ones above it: -150 lies
	// over -200.
	setZ(-static_cast<int>(place.y));
}

void ChapterMapView_EpIcon::reDrawIconState(int state, bool isAnimated)
{
	constexpr std::array<std::string_view, 3> pictures = {"Images/select_quest/sq_icon_black.png",
		"Images/select_quest/sq_icon_red.png", "Images/select_quest/sq_icon_zumi.png"};
	// Has to be asked before the state is overwritten, or a place that opens would no longer count
	// as new.
	const bool isNew = isAnimated && !isOpened();
	// The state is also the index into the pictures, so a value out of range is held at the
	// nearest end.
	state_ = std::clamp<int>(state, QUEST_STAGE_INFO::Locked, QUEST_STAGE_INFO::Cleared);
	ViewHelper::setSpriteTexture(icon_, pictures[static_cast<size_t>(state_)]);
	icon_->setScale(1);
	setVisible(isOpened());
	if(!isAnimated)
		return;
	// Its name and its mark come with it.
	if(isNew)
	{
		setOpacity(0);
		fadeIn(this);
	}
	// The sign alone shrinks from one and a half times its size, also when the place was visible
	// before.
	icon_->setOpacity(0);
	icon_->setScale(1.5f);
	GameViewUtil::execFadeAndScaleAnim(icon_, 0.2f, true, Vec2{1, 1});
}

void ChapterMapView_EpIcon::pulse()
{
	constexpr float interval = 70.0f / 60;
	if(state_ == QUEST_STAGE_INFO::Open)
		GameViewUtil::execLikeSmokeAnim(glow_, 0.9f, Vec2{1, 1}, {1.3f, 1.3f});
	// Goes on in every state, so the glow of a locked place begins by itself once the place opens.
	after(interval, [this] { pulse(); });
}

// --- The map

std::string ChapterMapView::picturePath(int chapter)
{
	return "Images/select_quest/sq_map_" + QuestManager::getChapterMapFileName(chapter) + ".png";
}

bool ChapterMapView::init(const Options& options)
{
	chapter_ = options.chapterNumber;
	middle_ = ScreenPlaces::middle();
	put({.picture = picturePath(chapter_), .size = mapSize, .centre = {160, middle_}, .z = PictureZ});
	drawFrame();
	createStageIcons();
	return true;
}

void ChapterMapView::drawFrame()
{
	constexpr std::string_view fill = "Images/util/simple_white_poly.png";
	constexpr std::string_view pattern = "Images/common/common_gara_bg_r.png";
	const auto scaled = [](float y) { return ScreenPlaces::heightOf(y); };
	// The screen's height follows from its middle. With a middle of 284 the height is 568, and the
	// map reaches from 104 to 464.
	const float height = 2 * middle_;
	const float top = middle_ + mapSize.height / 2;
	const float bottom = middle_ - mapSize.height / 2;
	// The soft edges are 90 high and begin 20 inside the map, so they end 70 outside it. The plain
	// fills below start 50 outside and overlap them by 20.
	put({
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, 90},
			.origin = {0, top - 20},
			.anchor = {0, 0},
			.colour = frameColour,
			.z = FrameZ},
		{.picture = "Images/util/effect_white_line_up_empty.png",
			.size = {320, 90},
			.origin = {0, bottom + 20},
			.colour = frameColour,
			.z = FrameZ},
		{.picture = pattern,
			.size = {180, scaled(50)},
			.centre = {230, height - (height - top) / 2 - scaled(15)},
			.opacity = 80,
			.z = PatternZ},
		{.picture = pattern,
			.size = {180, scaled(50)},
			.centre = {90, bottom / 2 + scaled(15)},
			.opacity = 80,
			.rotation = 180,
			.z = PatternZ},
		{.text = QuestManager::getChapterTitleName(chapter_),
			.font = "app_fonts/quest_chapter_title_font.fnt",
			.fontScale = 1.3f,
			.origin = {10, height - 74},
			.anchor = {0, 0.5f},
			.opacity = 230,
			.rotation = -2.5f,
			.z = TitleZ},
	});
	// On a screen of 568 this leaves a strip of 54. Where nothing is left, the size would be zero
	// or negative, so no fill is put. The map is centred, so the lower strip has the same height.
	if(height > top + 50)
		put({.picture = fill,
			.size = {320, height - top - 50},
			.origin = {0, height},
			.colour = frameColour,
			.z = FrameZ});
	if(bottom > 50)
		put({.picture = fill,
			.size = {320, bottom - 50},
			.origin = {0, bottom - 50},
			.colour = frameColour,
			.z = FrameZ});
	// The shadow comes first, as both share one depth and the brush has to lie over it.
	for(const bool isShadow : {true, false})
		put({.picture =
				 isShadow ? "Images/common/fude/fude_pattern6_shadow.png" : "Images/common/fude/fude_pattern6.png",
			.size = {280, 24},
			.origin = {-30, height - 62},
			.colour = isShadow ? white : Colour{30, 0, 0},
			.opacity = isShadow ? 90 : 255,
			.rotation = -2,
			.z = BrushZ});
}

void ChapterMapView::createStageIcons()
{
	stages_ = QuestStageFiles::loadQuestChapterStageList(chapter_, 0);
	Node* layer = add(ViewHelper::createBaseLayer(), IconsZ);
	for(const QUEST_STAGE_INFO& stage : stages_)
	{
		// Later steps share the icon of the first one and would only put another on the same spot.
		if(stage.stepNo > 1)
			continue;
		const std::vector<QUEST_STAGE_INFO> episodes = getStageInfoListFromPlaceId(stage.iconId);
		// A place is done when all of it is.
		const bool isDone = std::all_of(episodes.begin(), episodes.end(),
			[](const QUEST_STAGE_INFO& one) { return one.progress == QUEST_STAGE_INFO::Cleared; });
		// A place with its first stage cleared and its second still to play is shown as open, not
		// as cleared; only when both are cleared does it change.
		const int state = isDone ? QUEST_STAGE_INFO::Cleared : std::min<int>(stage.progress, QUEST_STAGE_INFO::Open);
		Icon* icon = layer->add(create<Icon>({.st = stage,
			.iconState = state,
			.isSavedPoint = isSavedPoint(stage.iconId),
			.isMarkAbove = isMarkOnAName(stage)}));
		// The table counts in a picture of double size, from its upper left corner and downwards.
		// {320, 360} becomes 160 and the middle of the screen; a y of 0 becomes the map's upper
		// edge, 180 above the middle.
		icon->setPos({stage.iconPos.x / 2, middle_ + (mapSize.height - stage.iconPos.y) / 2});
		icons_.push_back(icon);
	}

	// The icons have to exist first, since the opening looks them up.
	const std::vector<int> opening = newlyOpenStages();
	hasUnlocks_ = !opening.empty();
	if(!hasUnlocks_)
		return;
	hold(launch);
	// Stays locked until the last step of execUnLockRoute, three seconds from here. A way out
	// before that step would have to unlock the screen.
	VantoScreenConfig::lockScreen();
	after(0.5f, [=, this] { execUnLockRoute(opening); });
}

bool ChapterMapView::isMarkOnAName(const QUEST_STAGE_INFO& stage) const
{
	// Their middles, as the mark stands beside its place; and the plates' size.
	constexpr Vec2 mark = {19, 10};
	constexpr Size plate = {28, 56};
	return std::any_of(stages_.begin(), stages_.end(), [&](const QUEST_STAGE_INFO& other) {
		// Halved like the icon places, with y turned to count upwards. The mark's offset follows
		// from the icon's init: its corner at {20, 34} and half its size give about {34, 25},
		// which is {19, 10} from the icon's middle at {15, 15}.
		const Vec2 apart =
			Vec2{other.iconPos.x - stage.iconPos.x, stage.iconPos.y - other.iconPos.y} / 2 + other.platePos - mark;
		// Two boxes overlap when their middles are nearer than half the sum of their sizes: less
		// than 28 across and 36.8 up. Locked neighbours count as well, since their names may
		// appear later.
		return other.hasPlate && other.stepNo <= 1 && other.iconId != stage.iconId &&
			   std::abs(apart.x) < (markSize.width + plate.width) / 2 &&
			   std::abs(apart.y) < (markSize.height + plate.height) / 2;
	});
}

std::vector<int> ChapterMapView::newlyOpenStages() const
{
	std::vector<int> opening;
	for(const QUEST_STAGE_INFO& stage : stages_)
	{
		// A stage that needs 1 and 2 stays locked while 2 isn't cleared. Only stages of this
		// chapter can hold one back; a prerequisite that isn't in the list is passed over, and a
		// locked stage without any opens at once.
		const auto holdsBack = [&](const QUEST_STAGE_INFO& before) {
			return before.progress != QUEST_STAGE_INFO::Cleared &&
				   VantoUtil::findVectorInt(before.stageId, stage.prerequisiteStageIds) >= 0;
		};
		if(stage.progress == QUEST_STAGE_INFO::Locked && std::none_of(stages_.begin(), stages_.end(), holdsBack))
			opening.push_back(stage.stageId);
	}
	return opening;
}

std::vector<QUEST_STAGE_INFO> ChapterMapView::getStageInfoListFromPlaceId(int placeId) const
{
	std::vector<QUEST_STAGE_INFO> stages;
	// Takes the stages in the order of the list and whatever their progress, so locked ones are
	// among them.
	std::copy_if(stages_.begin(), stages_.end(), std::back_inserter(stages),
		[=](const QUEST_STAGE_INFO& stage) { return stage.iconId == placeId; });
	return stages;
}

const QUEST_STAGE_INFO* ChapterMapView::getStageInfoFromStageId(int stageId) const
{
	// Points into the view's own list, so it must not be kept longer than the view.
	return firstOf(stages_, [=](const QUEST_STAGE_INFO& one) { return one.stageId == stageId; });
}

int ChapterMapView::getPlaceIdFromStageId(int stageId) const
{
	const QUEST_STAGE_INFO* stage = getStageInfoFromStageId(stageId);
	return stage ? stage->iconId : 0;
}

ChapterMapView_EpIcon* ChapterMapView::getStageIconFromPlaceId(int placeId) const
{
	return firstOf(icons_, [=](const Icon* one) { return one->placeId() == placeId; });
}

bool ChapterMapView::isSavedPoint(int placeId) const
{
	const std::vector<int> point = QuestManager::sharedManager().quest.getContinuePointAllInfo();
	// The chapter is compared first, so a stage of another chapter with the same number doesn't
	// set the mark.
	return !point.empty() && point[0] == chapter_ && getPlaceIdFromStageId(point[1]) == placeId;
}

int ChapterMapView::calcTouchedStageIcon(Vec2 point) const
{
	constexpr float reach = 25;
	std::map<int, Vec2> places;
	std::map<int, Vec2> plates;
	// Locked places are invisible and must not answer a touch.
	for(const Icon* icon : icons_)
		if(icon->isOpened())
		{
			places[icon->placeId()] = icon->place();
			plates[icon->placeId()] = icon->place() + icon->platePos();
		}
	const int placeId = VantoCalcUtil::getSmallestKeyForCollisionV2(point, reach, places);
	// Names are tried only when no sign was hit, so a name that lies near a neighbour's sign
	// doesn't take its touch. As 0 means no hit, no place can have that id.
	return placeId ? placeId : VantoCalcUtil::getSmallestKeyForCollisionV2(point, reach, plates);
}

void ChapterMapView::onTouched(Vec2 point)
{
	const int placeId = calcTouchedStageIcon(point);
	if(!placeId)
		return;
	// The effect appears on the sign even when the name was touched. The icon is there, because
	// the id was taken from the icons.
	CommonEffectCreator::createCE_Touch(this, getStageIconFromPlaceId(placeId)->place(), {60, 60}, white, 0, EffectZ);
	SoundProManager::sharedManager().playCommonButtonSE();
	tell(placeSelected, getStageInfoListFromPlaceId(placeId));
}

// --- Places open

void ChapterMapView::execUnLockRoute(const std::vector<int>& stageIds)
{
	tell(unlockStarted);
	veil_ = add(GameViewUtil::createFadeMaskLayer(pink, 0), VeilZ);
	fadeTo(veil_, 128, {.delay = 0.2f});
	std::vector<QUEST_STAGE_INFO> opened;
	// The stored progress and the view's own copy are both changed, so a later touch tells the
	// owner the new state. This happens before anything is shown. Stages without an icon are left
	// out, which lets showOpened use the icon unchecked.
	for(QUEST_STAGE_INFO& stage : stages_)
	{
		const Icon* icon = getStageIconFromPlaceId(stage.iconId);
		if(VantoUtil::findVectorInt(stage.stageId, stageIds) < 0 || !icon)
			continue;
		CommonEffectCreator::createCE_JewelButtonTouch(this, icon->place(), {60, 60}, {250, 100, 250}, 0.6f, EffectZ);
		CommonEffectCreator::createCE_Touch(this, icon->place(), {80, 80}, pink, 0.3f, EffectZ);
		QuestManager::setQuestStageProgress(chapter_, stage.stageId, QUEST_STAGE_INFO::Open);
		stage.progress = QUEST_STAGE_INFO::Open;
		opened.push_back(stage);
	}
	SoundProManager::sharedManager().playSoundWithDelay(launch, 0.3f);
	// Times count from here: names after 1 second, the veil goes at 1.5, and at 2.5 the screen is
	// released before the owner is told.
	timeline({
		{1,
			[=, this] {
				for(const QUEST_STAGE_INFO& stage : opened)
					showOpened(stage);
			}},
		{1.5f,
			[this] {
				SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_hyoushigi.mp3", true);
				fadeAway(veil_, {.seconds = 0.5f});
			}},
		{2.5f,
			[this] {
				VantoScreenConfig::unLockScreen();
				tell(unlockDone);
			}},
	});
}

void ChapterMapView::showOpened(const QUEST_STAGE_INFO& stage)
{
	constexpr int shortName = 5;
	Icon* icon = getStageIconFromPlaceId(stage.iconId);
	icon->reDrawIconState(QUEST_STAGE_INFO::Open, true);
	const std::string name =
		episodeName(stage, static_cast<int>(getStageInfoListFromPlaceId(stage.iconId).size()), EpisodeStyle::Unlock);
	// The mark leaves room for a title in two lines.
	const auto breaks = static_cast<int>(std::count(stage.title.begin(), stage.title.end(), '/'));
	// Counts characters, not bytes, and one more for each line break in the title.
	const int length = VantoUtil::getUTF8Strlen(name) + breaks;
	// The stroke grows with a long name, which stays large enough to read.
	const float width = std::clamp(20.0f * static_cast<float>(length), 100.0f, 190.0f);
	const auto label = create<DeluxeFudeLabelView>(
		{.str = name, .labelScale = 1.3f, .fudeSize = {width, 40}, .fontType = DeluxeFudeLabelView::UnlockFont});
	// Small letters stand on the stroke, not above it.
	ViewHelper::setCenter(label->getMainLabel(), width / 2, -3);
	// Four characters put the mark at 5, five at 0, seven at -10, and from eight on it stays at
	// -15.
	const auto markX = static_cast<float>(length < shortName ? 5 : std::max(25 - 5 * length, -15));
	label->put({.picture = "Images/select_quest/sq_unlock_icon.png", .size = {29, 36}, .centre = {markX, 0}});
	label->displayTime = 1.4f;
	label->startWithDelay(0.4f);
	// The mark stands out to the left of the stroke, and on the screen.
	const float left = width / 2 + 15 - markX;
	// With seven characters the stroke is 140 wide, and its middle is kept between 95 and 250. The
	// lower bound stays below the upper one for every length, as clamp demands: at the widest they
	// are 125 and 225.
	put({.view = label,
		.centre = {std::clamp(icon->place().x, left, 320 - width / 2), icon->place().y + 40},
		.z = NewsZ});
}
