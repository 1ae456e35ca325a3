/*
 * Shows a companion and moves it between two states, floor and room, which isInRoom_ records.
 * choosePlace() only works out place_ and the flip, and stand() applies them with the motion and
 * size that suit the state. A change runs through execJumpFadeAnim(), which hides the parts and
 * blocks touches, and 0.3 seconds later comeBack(), which stands the figure up again and shows the
 * parts of the new state. The offering calls change face, gauge and cushion on top of this, and
 * update() counts down until a face is normal again.
 */
#include "HomeSDCharaView.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "EventEmEffectView.h"
#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "HomeSDCharaExpGauge.h"
#include "MiniCharaFlashView.h"
#include "MtgItemIcon.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr float size = 50;
constexpr Vec2 middle = {size / 2, size / 2};
constexpr float jumpSeconds = 0.3f;
constexpr int spiritOpacity = 128;
enum Motion
{
	Pop = 5,
	Sitting = 6,
};
enum Z
{
	ShadowZ,
	CushionZ,
	FigureZ,
	NameZ,
	TouchZ,
	GaugeZ,
	FlashZ,
	SpiritZ,
};

// What an offered tool does to somebody's face.
struct Mood
{
	int reaction = 0;
	int emotion = 0;
	int eyes = 0;
	float hop = 0;
};
// The limits must fall from row to row, as the first one that reaction reaches is taken: 85 misses
// 120 and 100 and gets the row of 70, a Sweat mark and no hop.
constexpr Mood moods[] = {
	{120, EventEmEffectView::Note, 6, 8},
	{100, EventEmEffectView::Notice, 2, 8},
	{70, EventEmEffectView::Sweat, 2, 0},
	{40, EventEmEffectView::Exhausted, 3, 0},
	{0, EventEmEffectView::Angry, 3, 0},
};
constexpr int normalEyes = 1;
constexpr int faceFrames = 60;
}

bool HomeSDCharaView::init(const Options& options)
{
	const int worldLine = VantoGameData::getCurrentWorldLine();
	charaId_ = options.charaId;
	maxLv_ = options.maxLv;
	normalMotion_ = worldLine == WorldLine::Shino ? Sitting : Pop;
	ViewHelper::setContentSize(this, size, size);
	setAnchor({0.5f, 0});
	shadow_ =
		put({.picture = "Images/util/common_shadow.png", .size = {30, 14}, .centre = {size / 2, 5}, .z = ShadowZ});
	cushion_ = put({.picture = worldLine == WorldLine::Heian ? "Images/mtg_items/mi_zabuton_v2.png"
															 : "Images/mtg_items/mi_zabuton.png",
		.size = {size, 24},
		.centre = {23, -7},
		.visible = false,
		.z = CushionZ});
	figure_ = put<MiniCharaFlashView>({.view = create<MiniCharaFlashView>({.charaId = charaId_, .isExMiniSize = true}),
		.centre = middle,
		.z = FigureZ});
	figure_->setLoopState(true);
	figure_->setPauseState(false);
	figure_->onFadeIn(false);
	// Jumps and hops move the figure inside this view; this is the rest they start from and return
	// to.
	figurePosition_ = figure_->position();
	name_ = put({.text = CharaManager::getCharaNameFromId(charaId_),
		.font = "app_fonts/home_chara_name_font.fnt",
		.fontScale = 0.9f,
		.centre = {size / 2, 60},
		.z = NameZ});
	gauge_ = put<HomeSDCharaExpGauge>(
		{.view = create<HomeSDCharaExpGauge>(nullptr), .centre = {size / 2, 55}, .visible = false, .z = GaugeZ});
	reDrawExpGauge();
	choosePlace();
	stand();
	setUpdating(true);
	return true;
}

void HomeSDCharaView::update()
{
	// A new mood sets the counter back to 60, so the eyes stay changed for 60 updates after the
	// last one.
	if(faceFrames_ > 0 && --faceFrames_ == 0)
		figure_->setCharaEye(normalEyes);
}

// Of two at the same height the one further right gets in front: 100 more in x adds 10 to z.
void HomeSDCharaView::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setOrigin(this, place.x, place.y, true);
	// Whoever stands lower stands in front.
	setZ(static_cast<int>(place.x * 0.1f - place.y));
}

void HomeSDCharaView::choosePlace()
{
	const HomeCalc::Spot spot =
		isInRoom_ ? HomeCalc::getHomeFeedModeCharaPos(charaId_)
				  : HomeCalc::getHomeNormalModeCharaPos(charaId_, VantoGameData::getCurrentWorldLine());
	place_ = spot.place;
	isFlipped_ = spot.isFlipped;
}

// Where it belongs, and as it looks there.
void HomeSDCharaView::stand()
{
	setPos(place_);
	// Whoever stands at the back of a low window keeps the name in sight.
	const float top = ScreenPlaces::getScreenTop() - VantoScreenConfig::bannerHeight;
	// The name is placed relative to the feet: with top 350 and the feet at 300 it sits at 40
	// instead of 60.
	ViewHelper::setCenter(name_, size / 2, std::min(60.0f, top - 10 - place_.y));
	figure_->execMotion(!isInRoom_ ? normalMotion_ : isTarget_ ? Pop : Sitting);
	figure_->setFlashScale(isInRoom_ ? 0.55f : 0.35f);
	figure_->setloGlobalColor(isInRoom_ ? white : Colour{240, 240, 240});
	figure_->flipCharaView(isFlipped_);
}

// --- On the floor

bool HomeSDCharaView::checkTouchHit(Vec2 point) const
{
	// The test uses place_, not where the view is drawn. The body measures 35 by 60 on the floor
	// and 42 by 72 in the room, from 15 left of and 10 below the feet.
	const float factor = isInRoom_ ? 1.2f : 1;
	const Rect body = {place_.x - 15, place_.y - 10, (size - 15) * factor, (size + 10) * factor};
	return isTouchable_ && ScreenPlaces::isRectHit(point, body);
}

void HomeSDCharaView::hop(float height)
{
	// The jump gets the kept rest position, so one that breaks off another isn't built on the
	// height reached so far.
	figure_->stopActions();
	figure_->run(GameViewUtil::createJumpActionAnim(figurePosition_, height));
}

void HomeSDCharaView::onTouchedAsHome()
{
	flash({.frame = "home_chara_touch_icon.png", .size = {25, 16}, .centre = {isFlipped_ ? 25 : 20, size}, .z = TouchZ},
		{.fadeIn = 0.01f, .hold = 0.3f});
	hop(5);
	if(spirit_)
		GameViewUtil::execFadeAndScaleAnim(spirit_, 0.3f, false, Vec2{1.2f, 1.2f});
}

void HomeSDCharaView::setAsSuperMode(bool isAnimated)
{
	// The spirit is made once and from then on faded in and out, so a second call changes nothing.
	if(spirit_)
		return;
	const std::string picture = "cf_ex_" + CharaManager::getCharaPrefixFromId(charaId_) + ".png";
	spirit_ = put({.frame = picture,
		.size = {70, 70},
		.centre = middle,
		.colour = {255, 255, 128},
		.opacity = isAnimated ? 0 : spiritOpacity,
		.flippedX = isFlipped_,
		.z = SpiritZ});
	if(!isAnimated)
		return;
	fadeTo(spirit_, spiritOpacity, {.delay = 0.1f});
	CommonEffectCreator::createCE_Touch(this, {size / 2, 40}, {35, 35}, {255, 255, 200}, 0, ShadowZ);
	SoundProManager::sharedManager().playSituationVoice(charaId_, CharaManager::Touched);
}

// --- Between the floor and the room

void HomeSDCharaView::execJumpFadeAnim(bool isInRoom, bool isOnPage)
{
	isTouchable_ = false;
	isInRoom_ = isInRoom;
	// It may be about to come back from the jump before.
	stopActions();
	figure_->stopActions();
	figure_->onFadeOut(true);
	figure_->run(action::moveTo(0.2f, figurePosition_ + Vec2{0, 5}));
	for(Node* node : Nodes{shadow_, cushion_, name_, gauge_})
		fadeAndHide(node);
	flash({.frame = StaticEffects::getEftImagePath(8),
			  .size = {size, size},
			  .origin = {size / 2, 0},
			  .anchor = {0.5f, 0},
			  .colour = CharaManager::getCharaPersonalColor(charaId_, 50),
			  .z = FlashZ},
		{.fadeIn = 0.1f, .hold = 0.1f, .fadeOut = 0.1f, .growth = 2});
	if(spirit_ && isInRoom)
	{
		spirit_->stopActions();
		fadeOut(spirit_);
	}
	// Without comeBack() the companion stays hidden and untouchable, and place() keeps its old
	// value.
	if(isInRoom && !isOnPage)
		return;
	// Whoever is quick gives it something before it is there.
	choosePlace();
	after(jumpSeconds, [this] { comeBack(); });
}

void HomeSDCharaView::comeBack()
{
	isTouchable_ = true;
	stand();
	figure_->stopActions();
	figure_->setPosition(figurePosition_ + Vec2{0, 5});
	figure_->run(action::moveTo(0.2f, figurePosition_));
	figure_->onFadeIn(true);
	// The loop's choice copies a list but not its elements, so the lists need names to keep them
	// alive while it runs.
	const std::initializer_list<Node*> inRoom = {cushion_, gauge_};
	const std::initializer_list<Node*> onFloor = {shadow_, name_};
	for(Node* node : isInRoom_ ? inRoom : onFloor)
		showAgain(node);
	if(spirit_ && !isInRoom_)
	{
		spirit_->stopActions();
		// A touch may have left it enlarged toward 1.2.
		spirit_->setScale(1);
		fadeTo(spirit_, spiritOpacity);
	}
}

// --- Offerings

void HomeSDCharaView::setHnTargetState(bool isTarget)
{
	isTarget_ = isTarget;
	// The gauge must know first, since reDrawGauge() writes the numbers only for the current one.
	gauge_->setAsCurrent(isTarget);
	if(isTarget)
		reDrawExpGauge();
}

void HomeSDCharaView::updateHnTargetState()
{
	// setHnTargetState() leaves the motion as it was; this makes the choice visible.
	figure_->execMotion(isTarget_ ? Pop : Sitting);
}

void HomeSDCharaView::onSwitchHnMode(bool isOn)
{
	constexpr Colour red = {255, 0, 0};
	hop(5);
	cushion_->setColour(isOn ? red : white);
}

void HomeSDCharaView::reDrawExpGauge()
{
	const CHARA_MASTER_BASE_INFO& record = CharaManager::sharedManager().getCharaBaseInfo(charaId_);
	isMaxLv_ = record.loveLevel >= maxLv_;
	gauge_->reDrawGauge(record.loveLevel, record.loveExp, record.nextLvExp);
	if(isMaxLv_)
		gauge_->reDrawAsMaxLv();
}

void HomeSDCharaView::execPutHnInst(int reaction)
{
	after(0.1f, [=, this] {
		// The last row is left out of the search and so serves as the answer when nothing matches,
		// even for a reaction below 0; the result can always be read.
		const Mood& mood = *std::find_if(
			std::begin(moods), std::end(moods) - 1, [=](const Mood& one) { return reaction >= one.reaction; });
		figure_->execMotion(Pop);
		tell(emotion, charaId_, mood.emotion);
		if(mood.hop > 0)
			hop(mood.hop);
		figure_->setCharaEye(mood.eyes);
		faceFrames_ = faceFrames;
	});
}

void HomeSDCharaView::onHnTargetCharaFullError()
{
	figure_->execMotion(MiniCharaFlashView::Hop);
}

bool HomeSdCharaHnInstAnimView::init(const Options& options)
{
	ViewHelper::setContentSize(this, size, size);
	const auto icon = create<MtgItemIcon>(static_cast<int>(size));
	icon->reDrawIcon(options.instId);
	put({
		{.frame = StaticEffects::getEftImagePath(5), .size = {60, 60}, .centre = middle},
		{.view = icon, .centre = middle},
	});
	setOpacity(0);
	setScale(1.5f);
	// It shrinks from 1.5 to its own size in 0.1 seconds and begins to fade at 0.2.
	GameViewUtil::execFadeAndScaleAnim(this, 0.1f, true, {1, 1});
	fadeAway(this, {.delay = 0.2f});
	return true;
}
