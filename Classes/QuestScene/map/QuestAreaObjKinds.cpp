/*
 * Builds the look and the idle movement of the things that stand on squares. Each init calls setUp
 * first, because at(), the shadows and many picture sizes are reckoned from the size it stores,
 * and then adds its parts and any repeated movement. Those that hover must also call hover before
 * they add parts or auras, since these go into the figure that hover makes. The repeated movements
 * run on their own timers until the object goes.
 */
#include "QuestAreaObjKinds.h"

#include "GameViewUtil.h"
#include "QuestRecords.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <array>

namespace {
using Area = QUEST_AREA_INFO;

constexpr Colour holyRing = {230, 200, 250};
constexpr Size figureSize = {32, 40};
constexpr Size ringSize = {40, 24};

Colour shade(Colour colour, int amount)
{
	return GameViewUtil::createAddColor(colour, amount);
}

float chance(int least, int spread)
{
	// chance(14, 3) gives 14, 15 or 16; the spread must not be 0.
	return static_cast<float>(least + Random::next() % spread);
}

std::string_view anyThreat()
{
	constexpr std::array<std::string_view, 3> words = {"t_text_oni.png", "t_text_shi.png", "t_text_urami.png"};
	// The view points at a literal, so it stays good after the local array is gone.
	return words[static_cast<size_t>(Random::next()) % words.size()];
}

// Three rings that rise one after the other, again and again.
void puff(const std::array<Node*, 3>& rings)
{
	constexpr float interval = 0.2f;
	float delay = 0;
	for(Node* ring : rings)
	{
		// The same rings serve in every round, so each is hidden and brought back to its first
		// size before it rises again. They start after 0, 0.2 and 0.4 seconds.
		ring->setOpacity(0);
		ring->setScale(1);
		runAfter(ring, delay, GameViewUtil::createLikeSmokeAnim(0.9f, {1, 1}, {1.5f, 1}));
		delay += interval;
	}
}

std::array<Node*, 3> addCurseRings(View& parent, Size size, Colour colour)
{
	std::array<Node*, 3> rings = {};
	// For an object 30 high the rings lie at 13.5, 18.5 and 23.5. They stay unseen until puff
	// runs.
	float y = size.height * 0.45f;
	for(Node*& ring : rings)
	{
		ring = parent.put({.frame = "t_noroi_ring.png",
			.size = {40, 18},
			.centre = {size.width / 2, y},
			.colour = colour,
			.opacity = 0,
			.z = 100});
		y += 5;
	}
	return rings;
}
}

// --- Those that hover

void HoveringAreaObj::hover()
{
	constexpr float seconds = 2;
	const Vec2 rise = ViewHelper::getScalePos(0, 3.6f);
	// An empty layer of the object's size carries the parts, so that one movement lifts them all
	// together while the shadow, which belongs to the object itself, stays on the ground.
	const auto figure = create<AlphaLayer>();
	ViewHelper::setContentSize(figure.get(), size_.width, size_.height);
	figure_ = put({.view = figure, .centre = at(0.5f, 0.5f)});
	// The start is put off by 10 to 39 sixtieths of a second. Up and down are the same distance,
	// so the figure doesn't creep away however long it hovers.
	runAfter(figure_, chance(10, 30) / 60,
		action::forever(action::sequence(action::moveBy(seconds, rise), action::moveBy(seconds, rise * -1))));
}

Node* HoveringAreaObj::addToFigure(std::string_view frame, Size size, Colour colour)
{
	// Parts are held by the middle of their lower edge, a tenth of the height above the bottom, so
	// whatever grows here grows upwards and to both sides.
	return putInto(
		*figure_, {.frame = frame, .size = size, .origin = at(0.5f, 0.1f), .anchor = {0.5f, 0}, .colour = colour});
}

void HoveringAreaObj::addAuras(std::string_view frame, Size size, Colour colour, Vec2 growth)
{
	constexpr float seconds = 2;
	// The second aura starts half a cycle after the first, just as the first begins to fade.
	for(const float delay : {0.0f, 1.0f})
	{
		Node* aura = addToFigure(frame, size, colour);
		aura->setOpacity(0);
		// The scale is set back first because scaleTo runs to a fixed end: without this the aura
		// would swell only once. The jump can't be seen, since the fading takes 0.9 + 0.1 + 0.9 =
		// 1.9 of the 2 seconds and the aura is clear by then.
		runAfter(aura, delay,
			action::forever(action::sequence(action::call([aura] { aura->setScale(1); }),
				action::together(action::scaleTo(seconds, 1 + growth.x, 1 + growth.y),
					action::sequence(action::fadeTo(0.9f, 255), action::wait(0.1f), action::fadeTo(0.9f, 0))))));
	}
}

bool QuestAreaObj_Enemy::init(const Options& options)
{
	struct Look
	{
		float size = 0.9f;
		Colour colour = {220, 50, 0};
		Colour mist = {100, 0, 0};
	};
	// Kinds other than the two named here get the plain look. The size is a factor: Enemy2 becomes
	// 38.4 by 48, the plain one 28.8 by 36.
	const Look look = options.kind == Area::Enemy2   ? Look{1.2f, {140, 0, 0}, black}
					  : options.kind == Area::Enemy3 ? Look{1.4f, {60, 0, 0}, black}
													 : Look{};
	setUp(figureSize * look.size, 12);
	addShadow(8, {size_.width, 10});
	hover();
	addToFigure("t_enemy.png", size_, look.colour);
	addToFigure("t_enemy_eft.png", size_, look.mist);
	addAuras("t_enemy_eft.png", size_, shade(look.colour, -70), {0.24f, 0.12f});
	// The first word comes after 5 to 34 frames, later ones 30 to 59 frames apart.
	repeat({5, 30}, {30, 30}, [this] {
		const Vec2 offset = ScreenPlaces::getRandomCrossVec(5, 2, 0, 0);
		// Width and height are drawn separately, so a word can come out a little stretched.
		floatSign({.frame = anyThreat(), .size = {chance(14, 3), chance(14, 3)}, .centre = at(0.5f, 0.4f) + offset},
			{1.2f, 1.4f});
	});
	return true;
}

bool QuestAreaObj_Boss::init(const Options&)
{
	setUp({42.5f, 51}, 15);
	addShadow(6, {size_.width - 6, 14});
	hover();
	addToFigure("t_boss_base.png", size_, {30, 0, 0});
	// The auras begin at nine tenths of the figure and grow by 0.12, which ends at 0.9 * 1.12 =
	// 1.008, about the figure's own size.
	addAuras("t_boss_eft.png", size_ * 0.9f, {255, 0, 0}, {0.12f, 0.12f});
	repeat({5, 30}, {30, 30}, [this] {
		const Vec2 offset = ScreenPlaces::getRandomCrossVec(5, 2, 0, 0);
		floatSign({.frame = anyThreat(),
					  .size = {chance(25, 5), chance(25, 5)},
					  .centre = at(0.5f, 0.2f) + offset,
					  .colour = {255, 0, 0}},
			{1.2f, 1.4f});
	});
	return true;
}

bool QuestAreaObj_PassingPoint::init(const Options&)
{
	constexpr Colour glow = {255, 255, 128};
	setUp({40, 40}, 12);
	addShadow(8, {size_.width, 10});
	hover();
	addToFigure("t_ball.png", size_, glow);
	addToFigure("t_ball.png", size_, shade(glow, 30));
	addAuras("t_ball.png", size_, shade(glow, 50), {0.24f, 0.12f});
	Node* sign = addToFigure("t_stop.png", size_ * 0.6f, white);
	// addToFigure stands everything on the same foot, so the smaller sign has to be lifted to sit
	// in the middle of the ball. The ball reaches from 4 to 44; the sign, 24 high, from 4 to 28,
	// and after a lift of 8 from 12 to 36. Both then have their middle at 24.
	sign->setPosition(sign->position() + ViewHelper::getScalePos(0, size_.height * 0.2f));
	return true;
}

// --- Things

const QuestAreaObj_Treasure::Box& QuestAreaObj_Treasure::box(int kind)
{
	constexpr Size small = {28, 23};
	constexpr Size large = {37, 30};
	// Static because a reference into it is handed out. The order follows the kinds from Treasure
	// upwards.
	static constexpr std::array boxes = {Box{"t_box_wood", small}, Box{"t_box_black", small}, Box{"t_box_red", small},
		Box{"t_box_sp2", large}, Box{"t_box_sp", large}};
	// A kind outside the range gets the box at the nearer end instead of reading past the array.
	// The range must not grow wider than the list of boxes.
	return boxes[static_cast<size_t>(std::clamp<int>(kind, Area::Treasure, Area::RareTreasure2) - Area::Treasure)];
}

bool QuestAreaObj_Treasure::init(const Options& options)
{
	const Box& look = box(options.kind);
	setUp(look.size, options.kind >= Area::RareTreasure ? 10 : 7);
	addShadow(4, {size_.width * 1.2f, size_.height * 0.55f});
	// Base and cover share size and centre, so the two pictures join into one closed box.
	put({
		{.frame = std::string(look.name) + "_base.png", .size = size_, .centre = at(0.5f, 0.5f)},
		{.frame = std::string(look.name) + "_cover.png", .size = size_, .centre = at(0.5f, 0.5f)},
	});
	// A short glint at the lid, first after 10 to 39 frames and then every 150 to 169.
	repeat({10, 30}, {150, 20}, [this] {
		flash(
			{.frame = "t_kirakira_eft.png", .size = {31.2f, 20.4f}, .centre = at(0.5f, 0.8f), .rotation = chance(0, 5)},
			{.hold = 0.13f});
	});
	return true;
}

bool QuestAreaObj_Unknown::init(const Options&)
{
	setUp({24, 24}, 7);
	addShadow(4, {size_.width * 1.2f, 12});
	// Held at its foot, so that the bounce stretches it upwards and it doesn't leave the ground.
	Node* bag = put({.frame = "t_fukuro.png", .size = size_, .origin = at(0.5f, 0.1f), .anchor = {0.5f, 0}});
	repeat({10, 30}, {150, 20}, [bag] { GameViewUtil::execBounceScaleAnim(bag, {1, 1}, 1.1f, 0.1f); });
	return true;
}

bool QuestAreaObj_Inn::init(const Options&)
{
	setUp({25, 30}, 12);
	addShadow(4, {size_.width * 1.2f, size_.height * 0.55f});
	put({.frame = "t_yado_pole.png", .size = {8, 20}, .centre = at(0.5f, 0.35f)});
	Node* plate = put({.frame = "t_yado_plate.png", .size = {25, 25}, .centre = at(0.5f, 0.6f)});
	// With the spread left out the later rests are exactly 120 frames; only the first one varies,
	// from 30 to 59.
	repeat({30, 30}, {120}, [plate] {
		const Vec2 hop = ViewHelper::getScalePos(0, 2);
		// The way down undoes the way up, so the plate is back in place after 0.27 seconds.
		plate->run(action::sequence(action::moveBy(0.1f, hop), action::wait(0.07f), action::moveBy(0.1f, hop * -1)));
	});
	return true;
}

bool QuestAreaObj_Goal::init(const Options&)
{
	setUp({25, 30}, 12);
	addShadow(4, {size_.width * 1.2f, size_.height * 0.55f});
	// Set right of the middle, at 20 of 25.
	put({.frame = "goal_flag.png", .size = {24, 28.8f}, .centre = at(0.8f, 0.5f)});
	return true;
}

// --- Rings on the ground, and what rises from them

bool QuestAreaObj_Heal::init(const Options&)
{
	setUp({36, 45}, 5);
	put({.frame = "t_magic_ring.png", .size = ringSize, .centre = at(0.5f, 0.5f) - Vec2{0, 5}, .colour = holyRing});
	// The side lives inside the closure: hearts rise in turn 3 left and 3 right of the middle, and
	// floatSign lets each drift further to its own side.
	repeat({10, 30}, {31, 30}, [this, side = -3.0f]() mutable {
		// One number for both sides keeps the heart in proportion, and the last argument below
		// keeps it upright.
		const float size = chance(14, 5);
		floatSign({.frame = "t_heal_heart.png", .size = {size, size}, .centre = at(0.5f, 0.4f) + Vec2{side, 5}},
			{1.2f, 1.2f}, false);
		side = -side;
	});
	return true;
}

bool QuestAreaObj_Kegare::init(const Options&)
{
	setUp({36, 45}, 5);
	// Works like the hearts of the healing square, but begins on the right and lets the words
	// turn.
	repeat({5, 30}, {20, 20}, [this, side = 3.0f]() mutable {
		floatSign({.frame = "t_text_kegare.png",
					  .size = {chance(22, 5), chance(22, 5)},
					  .centre = at(0.5f, 0.4f) + Vec2{side, 5}},
			{1.2f, 1.4f});
		side = -side;
	});
	return true;
}

bool QuestAreaObj_SpSquare::init(const Options& options)
{
	constexpr Colour depths = {0, 0, 80};
	// Whatever is not a gain is drawn as a loss: the same pictures in dark blue.
	const bool gives = options.kind == Area::SpiritGain;
	const Colour glow = gives ? Colour{255, 220, 255} : depths;
	setUp({30, 30}, 5);
	put({
		{.frame = "t_magic_ring.png",
			.size = {33.6f, 18},
			.centre = {size_.width / 2, 10},
			.colour = gives ? holyRing : depths},
		{.frame = "t_magic_ring_eft.png",
			.size = {36, 26},
			.origin = at(0.5f, 0.1f),
			.anchor = {0.5f, 0},
			.colour = glow,
			.opacity = 128},
	});
	// This second glow is unseen at rest; the repeated action below lets it swell to 1.2 times its
	// size over the steady one.
	Node* light = put({.frame = "t_magic_ring_eft.png",
		.size = {33, 30},
		.origin = at(0.5f, 0.1f),
		.anchor = {0.5f, 0},
		.colour = glow,
		.opacity = 0});
	repeat({10, 30}, {61}, [light] { GameViewUtil::execLikeSmokeAnim(light, 1, {1, 1}, {1.2f, 1.2f}); });
	return true;
}

bool QuestAreaObj_Trap::init(const Options&)
{
	setUp({30, 30}, 5);
	put({.frame = "t_magic_ring.png", .size = ringSize, .centre = at(0.5f, 0.5f) - Vec2{0, 5}, .colour = {0, 40, 20}});
	const std::array<Node*, 3> rings = addCurseRings(*this, size_, black);
	// Rings and words run on two timers of their own, so they don't stay in a fixed rhythm: the
	// rings rise every 90 frames, the words every 50 to 79.
	repeat({10, 30}, {90}, [rings] { puff(rings); });
	repeat({30, 30}, {50, 30}, [this] {
		const Vec2 offset = ScreenPlaces::getRandomCrossVec(5, 2, 0, 0);
		// The rings lie at 100, so 105 brings the word in front of them.
		floatSign({.frame = "t_text_noroi.png",
					  .size = {chance(26, 3), chance(26, 3)},
					  .centre = at(0.5f, 0.5f) + Vec2{0, 5} + offset,
					  .z = 105},
			{1.2f, 1.4f});
	});
	return true;
}

bool QuestAreaObj_DebuffHeal::init(const Options&)
{
	setUp({30, 30}, 5);
	put({.frame = "t_magic_ring.png", .size = ringSize, .centre = at(0.5f, 0.5f) - Vec2{0, 5}, .colour = holyRing});
	// The rings of the trap in a light colour, with no words among them.
	const std::array<Node*, 3> rings = addCurseRings(*this, size_, {255, 128, 250});
	repeat({10, 30}, {90}, [rings] { puff(rings); });
	return true;
}

bool QuestAreaObj_SavePoint::init(const Options&)
{
	setUp({30, 30}, 5);
	put({.frame = "t_magic_ring.png",
		.size = ringSize,
		.centre = at(0.5f, 0.5f) - Vec2{0, 5},
		.colour = {255, 255, 200}});
	addShadow(10, {size_.width * 0.8f, 10});
	// The charm's middle is at 15 + 14 = 29 and it is 38.5 high, so its lower edge is at 9.75,
	// just where the shadow lies.
	Node* charm = put({.frame = "t_save_gofu.png", .size = {24.2f, 38.5f}, .centre = at(0.5f, 0.5f) + Vec2{-1, 14}});
	const Vec2 rise = ViewHelper::getScalePos(0, 1.8f);
	repeat({10, 30}, {160, 30}, [charm, rise] {
		// It floats up, rests and comes back by the same amount in 2.5 seconds, so it ends each
		// round where it began.
		charm->run(action::sequence(action::moveBy(1, rise), action::wait(0.5f), action::moveBy(1, rise * -1)));
	});
	return true;
}
