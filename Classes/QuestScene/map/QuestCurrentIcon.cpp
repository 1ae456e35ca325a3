/*
 * Shows the party on the board and walks it from square to square. The group moves as a whole by a
 * fixed step in each frame, while its members hop around a resting position inside it. At a
 * crossing it holds a button for each way; a press comes back through eventFromView(), dismisses
 * the buttons and is passed on with the square's id. createCharas() has to run before there are
 * figures to hop.
 */
#include "QuestCurrentIcon.h"

#include "BoardOrder.h"
#include "CharaManager.h"
#include "GameViewUtil.h"
#include "MiniCharaView.h"
#include "QuestSelectBranchRouteButton.h"
#include "Random.h"

#include <array>
#include <cmath>

namespace {
constexpr float memberSize = 45;
constexpr float groupSize = 50;
// The leader in front, the others behind it to both sides.
constexpr std::array<Vec2, Party::size> formation = {{{25, 25}, {15, 28}, {35, 28}, {5, 31}, {45, 31}}};
}

// --- One member

bool QuestCurrentIcon_Chara::init(const Options& options)
{
	place_ = options.place;
	isCompanion_ = CharaManager::isSubCharacter(options.charaId);
	ViewHelper::setContentSize(this, memberSize, memberSize);
	const Vec2 point = formation[static_cast<size_t>(place_)];
	putOnBoard(*this, point, 0);
	put({.picture = "Images/util/common_shadow.png", .size = {36, 10}, .centre = {memberSize / 2, 4}});
	if(isCompanion_)
	{
		// A soul without a shape of its own here: a bright heart in a light of its colour.
		const std::string_view ball = StaticEffects::getEftImagePath(1);
		// After the loop figure_ is the second one, the small bright heart, so only that jumps and
		// the larger light stays where it is.
		for(const auto& [size, shade] : {std::pair{60.0f, -60}, std::pair{30.0f, 140}})
			figure_ = put({.frame = ball,
				.size = {size, size},
				.centre = {memberSize / 2, 36},
				.colour = CharaManager::getCharaPersonalColor(options.charaId, shade)});
	}
	else
	{
		face_ = put<MiniCharaView>({.view = create<MiniCharaView>({.charaId = options.charaId, .sizeCoef = 0.6f}),
			.origin = {memberSize / 2, 0},
			.anchor = {0.5f, 0}});
		figure_ = face_;
		// A random part of up to 2.7 seconds keeps the members from blinking in step.
		after(1 + 0.3f * static_cast<float>(Random::next() % 10), [this] { face_->setAutoBlink(true); });
	}
	restPosition_ = figure_->position();
	return true;
}

void QuestCurrentIcon_Chara::setFace(int mouth, int eye)
{
	if(!face_)
		return;
	face_->reDrawMouth(mouth);
	face_->reDrawEye(eye);
}

void QuestCurrentIcon_Chara::onStartMoveArea(bool toTheLeft)
{
	// One after the other, the leader first as a rule.
	hopFrame_ = -(place_ + 1) - Random::next() % 10;
	hop_ = 0;
	setFace(CharaPortrait::NormalMouth, CharaPortrait::NormalEye);
	if(face_)
		face_->setFlip(toTheLeft);
}

void QuestCurrentIcon_Chara::onFrame_AsMove()
{
	constexpr int cycle = 10;
	constexpr float tilt = 0.5f;
	constexpr float step = 0.3f;
	if(isCompanion_)
		return;
	const bool rises = hopFrame_ < cycle / 2;
	if(hopFrame_ >= 0)
	{
		// Frames 0 to 4 lift the figure by 0.3 each, up to 1.5; frames 5 to 9 bring it down again.
		hop_ += rises ? step : -step;
		figure_->setRotation(rises ? tilt : -tilt);
		const float swelling = rises ? 1 : 1.02f;
		figure_->setScale(swelling);
	}
	// Counts the wait as well. At 10 the reset puts the count to 0, not below, so the next hop
	// follows without a wait and rounding errors in hop_ don't add up.
	if(++hopFrame_ >= cycle)
		onFinishMoveArea();
	figure_->setPosition(restPosition_ + ViewHelper::getScalePos(0, hop_));
}

void QuestCurrentIcon_Chara::onFinishMoveArea()
{
	// Called after each hop, and by the group at the end of a walk, when a member may still be in
	// mid-air.
	hopFrame_ = 0;
	hop_ = 0;
	figure_->setPosition(restPosition_);
	figure_->setScale(1);
	figure_->setRotation(0);
}

void QuestCurrentIcon_Chara::jump(float height, float delay)
{
	runAfter(figure_, delay, GameViewUtil::createJumpActionAnim(restPosition_, height));
}

void QuestCurrentIcon_Chara::onRouletteFixed()
{
	jump(3, 0.2f);
	setFace(CharaPortrait::SmilingMouth, CharaPortrait::SmilingEye);
}

void QuestCurrentIcon_Chara::onReachedGoal()
{
	if(isCompanion_)
		return;
	const float delay = 0.2f + 0.1f * static_cast<float>(Random::next() % 5);
	jump(5, delay);
	setFace(CharaPortrait::SmilingMouth, CharaPortrait::SmilingEye);
	// Starts itself again after 0.7 to 1.1 seconds with a new random delay, so the members go on
	// jumping out of step.
	timeline({
		{delay + 0.3f, [this] { setFace(CharaPortrait::SmilingMouth, CharaPortrait::NormalEye); }},
		{delay + 0.5f, [this] { onReachedGoal(); }},
	});
}

// --- The party

bool QuestCurrentIcon::init()
{
	setCascadesColour(true);
	ViewHelper::setContentSize(this, groupSize, groupSize);
	members_ = add(ViewHelper::createBaseLayer());
	branches_ = add(ViewHelper::createBaseLayer());
	setUpdating(true);
	return true;
}

void QuestCurrentIcon::createCharas(const Party& party)
{
	members_->removeAllChildren();
	for(const int charaId : party.members())
		members_->add(create<QuestCurrentIcon_Chara>({.charaId = charaId, .place = party.placeOf(charaId)}));
}

void QuestCurrentIcon::setPos(Vec2 place)
{
	place_ = place;
	putOnBoard(*this, place, groupSize);
}

void QuestCurrentIcon::execMove(int areaId, Vec2 target)
{
	constexpr float frames = 60;
	areaId_ = areaId;
	target_ = target;
	// A walk takes about 60 frames however far it goes: over a distance of 120 the step is 2.
	step_ = (target - place_) / frames;
	isMoving_ = true;
	for(const auto& member : members_->all<QuestCurrentIcon_Chara>())
		member->onStartMoveArea(target.x < place_.x);
}

void QuestCurrentIcon::update()
{
	constexpr float nearEnough = 5;
	if(!isMoving_)
		return;
	const Vec2 left = target_ - place_;
	// With a step of 2, the rest is 4 after 58 steps and the walk ends. The margin also absorbs
	// rounding errors of the added steps, which need not hit the target exactly.
	if(std::hypot(left.x, left.y) <= nearEnough)
		return execMoveDone();
	for(const auto& member : members_->all<QuestCurrentIcon_Chara>())
		member->onFrame_AsMove();
	setPos(place_ + step_);
}

void QuestCurrentIcon::execMoveDone()
{
	isMoving_ = false;
	// The place is exact at once, while the picture glides over the last bit.
	place_ = target_;
	moveTo(this, target_, {.seconds = 0.1f});
	for(const auto& member : members_->all<QuestCurrentIcon_Chara>())
		member->onFinishMoveArea();
	// Comes last, since a listener may start the next walk from here, and the lines above would
	// then undo it.
	tell(moveDone, areaId_);
}

void QuestCurrentIcon::createBranchRouteButton(Vec2 here, const std::map<int, Vec2>& ways)
{
	for(const auto& [areaId, place] : ways)
		branches_->add(create<QuestSelectBranchRouteButton>(
			{.areaId = areaId, .areaPos = place, .currentAreaPos = here, .basePos = {groupSize / 2, groupSize / 2}},
			this));
}

void QuestCurrentIcon::eventFromView(std::string_view event, const Data& data)
{
	if(event == QuestSelectBranchRouteButton::pressed)
		onBranchSelected(data.number());
}

void QuestCurrentIcon::onBranchSelected(int areaId)
{
	for(const auto& button : branches_->all<QuestSelectBranchRouteButton>())
		button->onRemove();
	tell(branchSelected, areaId);
}

void QuestCurrentIcon::onRouletteFixed()
{
	for(const auto& member : members_->all<QuestCurrentIcon_Chara>())
		member->onRouletteFixed();
}

void QuestCurrentIcon::onReachedGoal()
{
	for(const auto& member : members_->all<QuestCurrentIcon_Chara>())
		member->onReachedGoal();
}
