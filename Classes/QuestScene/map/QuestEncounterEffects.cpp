/*
 * Plays a short effect over a square: a box that opens, a curse or an animation, chosen by the
 * type of the object there. Each init() first calls begin(), which stores the type and sets size
 * and place, and then builds its pictures and starts timed actions. An effect ends by itself: a
 * timer or the end of the animation calls finish(), which fades it out and tells its event with
 * the type. Each of the three sorts has an event of its own.
 */
#include "QuestEncounterEffects.h"

#include "Animation.h"
#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "QuestAreaObjKinds.h"
#include "SquareKinds.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <array>
#include <string>

namespace {
constexpr Size curseSize = {80, 80};

// Grows by factors, while it fades in, stays and goes.
void grow(Node* node, Vec2 growth, const Flash& how, float seconds)
{
	// Unseen until the delay is over. Scaling and fading run side by side, so the fade times
	// should add up to about the same seconds: for the rings 0.3 + 0 + 0.3 = 0.6.
	node->setOpacity(0);
	runAfter(node, how.delay, action::scaleTo(seconds, growth.x, growth.y));
	runAfter(node, how.delay, GameViewUtil::createFadeInDelayOutSequence(how.fadeIn, how.hold, how.fadeOut));
}
}

Ref<QuestEncounterEffect> QuestEncounterEffect::forKind(const Options& options, VantoCallBack* owner)
{
	switch(SquareKind::of(options.objType).act)
	{
	case SquareKind::OpensBox:
		return create<QuestEncounterEffect_Treasure>(options, owner);
	case SquareKind::Curses:
		return create<QuestEncounterEffect_Debuff>(options, owner);
	default:
		return create<QuestEncounterFlashEffect>(options, owner);
	}
}

void QuestEncounterEffect::begin(const Options& options, Size size)
{
	objType_ = options.objType;
	size_ = size;
	ViewHelper::setContentSize(this, size.width, size.height);
	ViewHelper::setCenter(this, options.pos.x, options.pos.y);
}

void QuestEncounterEffect::finish(const Event<int>& event, float fadeSeconds)
{
	fadeAway(this, {.seconds = fadeSeconds});
	// Told as the fade begins, not when it ends, so a listener hears of it while the effect is
	// still vanishing.
	tell(event, objType_);
}

// --- Treasure

bool QuestEncounterEffect_Treasure::init(const Options& options)
{
	const QuestAreaObj_Treasure::Box& box = QuestAreaObj_Treasure::box(options.objType);
	begin(options, box.size * 1.2f);
	const std::string name(box.name);
	put({
		{.frame = StaticEffects::getEftImagePath(5),
			.size = {size_.width * 1.5f, size_.width * 1.5f},
			.centre = at(0.5f, 0.5f),
			.z = 0},
		{.frame = name + "_base.png", .size = size_, .centre = at(0.5f, 0.5f), .z = 1},
	});
	// The depths let the burst come out between box and lid: glow 0, base 1, particles 2, lid 3.
	lid_ = put({.frame = name + "_cover.png", .size = size_, .centre = at(0.5f, 0.5f), .z = 3});
	setOpacity(0);
	after(options.delay, [this] { onStart(); });
	return true;
}

void QuestEncounterEffect_Treasure::onStart()
{
	run(action::moveBy(0.3f, ViewHelper::getScalePos(0, 30)));
	fadeIn(this);
	after(0.6f, [this] { onOpenBox(); });
}

void QuestEncounterEffect_Treasure::onOpenBox()
{
	lid_->run(action::moveBy(0.5f, ViewHelper::getScalePos(10, 10)));
	lid_->run(action::rotateTo(0.5f, 40));
	fadeOut(lid_, {.seconds = 0.3f, .delay = 0.3f});
	CommonEffectCreator::createCE_HugeParticle_Rect(this, at(0.5f, 0.7f), 0.6f, {0.2f, 0.2f}, white, 0)->setZ(2);
	// The event comes 0.9 seconds after the options' delay. The whole layer has faded 0.5 seconds
	// after the opening, a little before the lid's own fade would end.
	after(0.3f, [this] { finish(treasureFinished, 0.2f); });
}

// --- An animation

bool QuestEncounterFlashEffect::init(const Options& options)
{
	begin(options, curseSize);
	const SquareEffect& effect = SquareKind::of(options.objType).effect;
	const Ref<Animation> animation =
		create<Animation>(VantoGameData::createZulDataPath("/Effects/all_bt_effect/bt_eft_sup.sam"),
			"Images/effect_images/ce_image_sheet.plist");
	animation->setScale(effect.scale);
	animation->setSpeed(effect.speed);
	animation->setColour(effect.colour);
	// Set before play() can run, as the end of a section is what finishes this effect.
	animation->onSectionEnd = [this](Animation&, const std::string&) { finish(flashFinished, 0); };
	put({.view = animation, .centre = at(0.5f, 0.5f) + effect.offset});
	// A plain pointer will do: the animation is a child of this effect by now and outlives the
	// local Ref.
	after(options.delay, [playing = animation.get(), section = effect.section] { playing->play(section); });
	return true;
}

// --- Curses

bool QuestEncounterEffect_Debuff::init(const Options& options)
{
	struct Curse
	{
		std::string_view word;
		void (QuestEncounterEffect_Debuff::*draw)() = nullptr;
	};
	// In the order of the curse numbers, which start at 1; a new entry must keep to that.
	constexpr std::array<Curse, 5> curses = {
		{{"t_normal_text_kegare.png", &QuestEncounterEffect_Debuff::drawEft_As_Poison},
			{"t_normal_text_yami.png", &QuestEncounterEffect_Debuff::drawEft_As_Blind},
			{"t_normal_text_fuu.png", &QuestEncounterEffect_Debuff::drawEft_As_Seal},
			{"t_normal_text_tsuki.png", &QuestEncounterEffect_Debuff::drawEft_As_Hyoui},
			{"t_normal_text_yowa.png", &QuestEncounterEffect_Debuff::drawEft_As_Weak}}};
	begin(options, curseSize);
	for(const int i : {0, 1, 2})
	{
		Node* ring =
			put({.frame = "t_noroi_ring.png", .size = {60, 30}, .centre = {40, 40 + 10 * i}, .colour = {0, 0, 80}});
		// The rings start at 0, 0.15 and 0.3 seconds, so the last is gone at 0.9.
		grow(ring, {2, 1.1f}, {.delay = 0.15f * static_cast<float>(i), .fadeIn = 0.3f, .hold = 0, .fadeOut = 0.3f},
			0.6f);
	}
	// Number 3 takes entry 2, the seal; 0 or less is raised to 1 and takes the first. The number
	// must not exceed 5, the size of the table.
	const Curse& curse = curses[static_cast<size_t>(std::max(SquareKind::curseOf(options.objType), 1) - 1)];
	(this->*curse.draw)();
	Node* word = put({.frame = curse.word, .size = {30, 30}, .centre = at(0.5f, 0.5f), .colour = {200, 200, 255}});
	word->run(action::moveBy(0.6f, ViewHelper::getScalePos(0, 30)));
	grow(word, {2, 2.2f}, {.fadeIn = 0.2f, .hold = 0.2f, .fadeOut = 0.2f}, 0.6f);
	// 1.2 seconds fit the longest drawing, the second seal: 0.4 wait, 0.1 in, 0.5 hold, 0.2 out. A
	// longer one needs a larger number here.
	after(options.delay + 1.2f, [this] { finish(debuffFinished, 0.5f); });
	return true;
}

void QuestEncounterEffect_Debuff::drawEft_As_Poison()
{
	execCommonLazer({80, 0, 0});
	// Anchored at its lower edge, so it grows upwards from the middle of the square.
	Node* spill = put({.frame = "t_debuff_kegare.png", .size = {50, 50}, .origin = {40, 40}, .anchor = {0.5f, 0}});
	grow(spill, {1.5f, 1.5f}, {.fadeIn = 0.4f, .hold = 0, .fadeOut = 0.4f}, 0.8f);
}

void QuestEncounterEffect_Debuff::drawEft_As_Blind()
{
	for(Node* cloth : {stamp("t_debuff_blind.png", {60, 60}, {28, 60}, 0, 0.3f, 0.4f),
			stamp("t_debuff_blind.png", {50, 50}, {56, 36}, 90, 0.4f, 0.4f)})
		cloth->setColour({40, 40, 40});
}

void QuestEncounterEffect_Debuff::drawEft_As_Seal()
{
	stamp("t_debuff_seal.png", {24, 40}, {28, 60}, 2, 0.3f, 0.5f);
	stamp("t_debuff_seal.png", {24, 40}, {48, 40}, -2, 0.4f, 0.5f);
}

void QuestEncounterEffect_Debuff::drawEft_As_Hyoui()
{
	Node* spirit = put({.frame = "t_debuff_hyoi.png", .size = {70, 70}, .centre = {40, 50}, .colour = {30, 60, 100}});
	// Seen at once, unlike what grow() draws. It swells and turns for 0.8 seconds, and the fade
	// runs from 0.6 to 0.9.
	spirit->run(action::scaleTo(0.8f, 1.5f, 1.5f));
	spirit->run(action::rotateTo(0.8f, 180));
	fadeOut(spirit, {.seconds = 0.3f, .delay = 0.6f});
}

void QuestEncounterEffect_Debuff::drawEft_As_Weak()
{
	execCommonLazer({30, 0, 0});
	Node* face = put({.frame = "t_noroi_face.png", .size = {30, 40}, .origin = {40, 40}, .anchor = {0.5f, 0}});
	// Follows the light by 0.2 seconds, has its full size at 0.9 and is gone at 1.0.
	grow(face, {1.6f, 1.5f}, {.delay = 0.2f, .fadeIn = 0.2f, .hold = 0.3f, .fadeOut = 0.3f}, 0.7f);
}

void QuestEncounterEffect_Debuff::execCommonLazer(Colour colour)
{
	Node* light = put(
		{.frame = "t_magic_ring_eft.png", .size = {60, 60}, .origin = {40, 16}, .anchor = {0.5f, 0}, .colour = colour});
	grow(light, {1.4f, 1.6f}, {.fadeIn = 0.25f, .hold = 0, .fadeOut = 0.25f}, 0.5f);
}

Node* QuestEncounterEffect_Debuff::stamp(
	std::string_view frame, Size size, Vec2 centre, float rotation, float delay, float hold)
{
	constexpr float tooLarge = 1.3f;
	Node* node = put({.frame = frame, .size = size, .centre = centre, .opacity = 0, .rotation = rotation});
	// Starts at 1.3 times its size and shrinks to 1 within 0.1 seconds as it appears, as if
	// pressed on.
	node->setScale(tooLarge);
	runAfter(node, delay,
		action::sequence(
			GameViewUtil::createFadeAndScaleAnim(0.1f, true, {1, 1}), action::wait(hold), action::fadeTo(0.2f, 0)));
	return node;
}
