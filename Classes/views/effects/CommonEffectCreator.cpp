/*
 * Builds short effects out of flashes, actions and ready-made views. Most of the flashing ones go
 * through show, which adds a node to the parent and lets it drift if asked; the two particle
 * bursts share burst, and the label effects share forLetters, which gives each letter its moment.
 * Functions that take a parent add their nodes to it, while those that return a Ref without taking
 * one leave the adding to the caller. Delays are in seconds and count from the call.
 */
#include "CommonEffectCreator.h"

#include "CommonChargeParticleView.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "SimpleFudeCutInView.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view bandPicture = "Images/util/simple_white_alpha_poly.png";
// Above everything that a screen holds.
constexpr int topZ = 10000;

// How far something slides to the right, from its first glimpse on. It may be gone before it has arrived.
struct Drift
{
	// In logical points, converted by getScalePos when the move is made; 0 means that no move is
	// run.
	float way = 0;
	float seconds = 0;
};

// Pops up somewhere and goes by itself.
Node* show(Node* parent, const Child& child, const Flash& how, const Drift& drift = {})
{
	// The drift waits for the same delay as the flash, so none of its way is used up while the
	// node is still unseen.
	Node* node = flashIn(*parent, child, how);
	if(drift.way != 0)
		runAfter(node, how.delay, action::moveBy(drift.seconds, ViewHelper::getScalePos(drift.way, 0)));
	return node;
}

// Sets up and starts a flash effect before it has a parent. The returned Ref keeps it alive when
// parent is null, so the caller must hold on to it until it is added.
Ref<SimpleFlashEffectView> burst(
	std::string_view path, Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	const auto effect = create<SimpleFlashEffectView>({.filePath = path});
	effect->setEffectScaleXY(scale);
	effect->setEffectSpeed(speed);
	effect->playDefault(delay);
	ViewHelper::setCenter(effect.get(), place.x, place.y);
	effect->setFlashEffectGlobalColor(colour);
	if(parent)
		parent->add(effect);
	return effect;
}

// Calls for every letter that the label draws, with its moment.
template <class What>
void forLetters(Label* label, float delay, float interval, What what)
{
	// The moment follows the index, not the number of letters found: with delay 0.5 and interval
	// 0.1, index 3 starts at 0.8 even if index 1 has no node and was skipped.
	for(int i = 0; i < label->length(); ++i)
		if(Node* letter = label->letter(i))
			what(letter, delay + interval * static_cast<float>(i));
}
}

void CommonEffectCreator::createCE_Touch(Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder)
{
	// Two flashes make the touch: this one grows to 1.5, and the second follows 0.1 s later, grows
	// to 2 and is turned by a random 0 to 299 degrees so that repeated touches look different.
	show(parent,
		{.frame = StaticEffects::getEftImagePath(5), .size = size, .centre = place, .colour = colour, .z = zOrder},
		{.delay = delay, .hold = 0, .fadeOut = 0.3f, .growth = 1.5f});
	show(parent,
		{.frame = StaticEffects::getEftImagePath(4),
			.size = size,
			.centre = place,
			.colour = colour,
			.rotation = static_cast<float>(Random::next() % 300),
			.z = zOrder},
		{.delay = delay + 0.1f, .hold = 0, .fadeOut = 0.3f, .growth = 2});
}

Node* CommonEffectCreator::createCE_JewelButtonTouch(
	Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder)
{
	// The node goes by itself after its flash, so the returned pointer is good only for changes
	// made right away, not for keeping.
	return show(parent,
		{.picture = "Images/common/jewel_button_eft.png", .size = size, .centre = place, .colour = colour, .z = zOrder},
		{.delay = delay, .growth = 2.5f});
}

void CommonEffectCreator::createCE_ScaleImage(std::string_view image, Node* parent, Vec2 place, Size size,
	Colour colour, float duration, float scale, float delay, int zOrder, bool fromSheet)
{
	// Only one of picture and frame receives the name, depending on fromSheet. The duration is
	// split 40 to 60 with no hold: 0.5 s gives 0.2 s of fading in and 0.3 s of fading out.
	show(parent,
		{.picture = fromSheet ? "" : image,
			.frame = fromSheet ? image : "",
			.size = size,
			.centre = place,
			.colour = colour,
			.z = zOrder},
		{.delay = delay, .fadeIn = duration * 0.4f, .hold = 0, .fadeOut = duration * 0.6f, .growth = scale});
}

Ref<View> CommonEffectCreator::createCE_NewTypeStar(Size size, Vec2 place, float delay, Colour colour)
{
	// The star and its layer keep separate clocks: the star grows to 2.5 within 0.2 s after the
	// delay, and the layer removes itself 0.5 s after the delay, taking the star along.
	const auto layer = ViewHelper::createBaseLayer();
	Node* star = layer->flash(
		{.frame = StaticEffects::getEftImagePath(13), .size = size, .centre = place, .colour = colour, .rotation = 40},
		{.delay = delay, .fadeIn = 0.1f, .hold = 0});
	// It is fully grown before it has faded.
	runAfter(star, delay, action::scaleTo(0.2f, 2.5f, 2.5f));
	layer->run(afterWait(delay + 0.5f, action::remove()));
	return layer;
}

void CommonEffectCreator::createCE_CutInMessage(
	Node* parent, std::string_view text, float posY, float delay, Colour bandColour, Colour textColour, int zOrder)
{
	// A zOrder of 0 stands for topZ, so a caller cannot ask for layer 0 itself.
	const int z = zOrder ? zOrder : topZ;
	show(parent, {.picture = bandPicture, .size = {320, 60}, .centre = {160, posY}, .colour = bandColour, .z = z},
		{.delay = delay, .hold = 0.5f});
	// The text starts 2 points left of the middle and drifts 4 to the right, from 158 to 162, so
	// it passes the centre halfway. Its hold is 0.1 s shorter than the band's, so it begins to
	// fade first and does not outlast its background.
	show(parent, {.text = text, .font = fonts::styled, .centre = {158, posY}, .colour = textColour, .z = z},
		{.delay = delay, .hold = 0.4f}, {4, 0.8f});
}

Ref<View> CommonEffectCreator::createCE_CutInMessageV2(
	std::string_view text, float posY, float delay, float textScale, Colour bandColour, Colour textColour)
{
	// Here the fade runs on the layer and not on the band and the text, so both come and go as
	// one. The layer removes itself 0.9 s after the delay (0.2 + 0.5 + 0.2), just after the
	// label's 0.8 s move has ended.
	const Ref<View> layer = ViewHelper::createBaseLayer();
	layer->setOpacity(0);
	layer->run(action::sequence(
		action::wait(delay), action::fadeTo(0.2f, 255), action::wait(0.5f), action::fadeTo(0.2f, 0), action::remove()));
	layer->put({.picture = bandPicture, .size = {320, 60}, .centre = {160, posY}, .colour = bandColour});
	Node* label = layer->put(
		{.text = text, .font = fonts::styled, .fontScale = textScale, .centre = {158, posY}, .colour = textColour});
	runAfter(label, delay, action::moveBy(0.8f, ViewHelper::getScalePos(4, 0)));
	return layer;
}

void CommonEffectCreator::createCE_CutInMessageWithImage(
	Node* parent, std::string_view text, std::string_view imagePath, Size imageSize, Vec2 place, float delay)
{
	// Picture and text share topZ, so the picture is added first to lie beneath. The text drifts
	// from 2 points left of place to 2 points right of it.
	show(parent, {.picture = imagePath, .size = imageSize, .centre = place, .z = topZ}, {.delay = delay, .hold = 0.5f});
	show(parent, {.text = text, .font = fonts::styled, .centre = place - Vec2{2, 0}, .colour = black, .z = topZ},
		{.delay = delay, .hold = 0.4f}, {4, 0.8f});
}

void CommonEffectCreator::createCE_DrawLeftWindowCutIn(
	Node* parent, std::string_view text, float width, float y, float delay, int zOrder)
{
	// The strip slides from x -30 to -20, so its left end stays beyond the parent's left edge
	// throughout. The text moves the same 10 points but takes 0.6 s instead of 0.3, and so trails
	// behind the strip.
	show(parent,
		{.picture = "Images/common/common_white_rect_no_edge_h.png",
			.size = {width, 40},
			.origin = {-30, y},
			.z = zOrder},
		{.delay = delay, .fadeIn = 0.3f, .fadeOut = 0.3f}, {10, 0.3f});
	show(parent,
		{.text = text, .font = fonts::styled, .fontScale = 0.9f, .origin = {20, y - 10}, .colour = black, .z = zOrder},
		{.delay = delay, .hold = 0.3f}, {10, 0.6f});
}

void CommonEffectCreator::createCE_NotEnoughMoney(Node* parent, Vec2 place, float delay, int zOrder)
{
	// Window and text share one flash and one drift; with different ones the text would slide out
	// of its place in the window.
	const Flash how = {.delay = delay};
	constexpr Drift drift = {5, 1};
	show(parent, {.picture = "Images/common/earth_fude_window.png", .size = {84, 40}, .centre = place, .z = zOrder},
		how, drift);
	show(parent,
		{.text = "不足",
			.font = "app_fonts/grade_frame_font.fnt",
			.fontScale = 0.8f,
			.centre = place + Vec2{7, 3},
			.colour = {255, 100, 100},
			.z = zOrder},
		how, drift);
}

void CommonEffectCreator::createCE_FudeStrokes(
	Node* parent, std::initializer_list<FudeStroke> strokes, const FudeLook& look)
{
	// All shadows are added before the first line, so that where strokes cross, no shadow lies on
	// top of a neighbouring line.
	for(const bool isShadow : {true, false})
		for(const FudeStroke& stroke : strokes)
		{
			// Anchored at the middle of its left end, so that the growth in width runs to the
			// right and the rotation turns around that end. Only the line takes look.height; the
			// shadow is 20 high whatever the look.
			Node* line = putInto(*parent, {.picture = isShadow ? look.shadow : look.line,
											  .size = {440, isShadow ? 20 : look.height},
											  .origin = {-50, stroke.y},
											  .anchor = {0, 0.5f},
											  .colour = isShadow ? white : black,
											  .opacity = 0,
											  .rotation = stroke.rotation});
			// Narrow and transparent from the start, as the strokes wait for their own delays and
			// would otherwise be seen at full length before.
			line->setScale(0.01f, 1);
			runAfter(line, stroke.delay, GameViewUtil::createFadeAndScaleAnim(0.1f, true, {1, 1}));
		}
}

void CommonEffectCreator::createCE_DrawFudeCutIn(Node* parent, float y1, float y2, float delay)
{
	// The stroke at y2 leads and the one at y1 follows 0.08 s later, tilted by 1 degree: with a
	// delay of 0.2 they start at 0.2 and 0.28. Being later in the list, the y1 line is also added
	// above the other.
	createCE_FudeStrokes(parent, {{y2, 0, delay}, {y1, 1, delay + 0.08f}});
}

void CommonEffectCreator::createCE_FudeCutIn(Node* parent, int posY, float removeAfter)
{
	SimpleFudeCutInView* view = parent->add(create<SimpleFudeCutInView>({.isLeft = true, .isDeco = true}));
	ViewHelper::setCenter(view, 160, static_cast<float>(posY));
	view->setAutoRemove(removeAfter);
	view->execAnim();
}

Ref<SimpleFlashEffectView> CommonEffectCreator::createCE_HugeParticle_Rect(
	Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	// Both axes take scale.x, so the effect keeps its proportions whatever scale.y holds.
	return burst(
		"common/bt_huge_particle/bt_huge_particle.sam", parent, place, speed, {scale.x, scale.x}, colour, delay);
}

Ref<SimpleFlashEffectView> CommonEffectCreator::createCE_HugeParticle_W(
	Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	return burst("common/bt_cutin_launch/bt_cutin_launch.sam", parent, place, speed, scale, colour, delay);
}

void CommonEffectCreator::createCE_BlackVoltex(
	Node* parent, Vec2 place, float size, Colour colour, std::string_view frameName, float hold)
{
	// The ring copies this timing and changes only the growth, so both appear and vanish together
	// while the ring swells a little more. Its quarter turn is spread over the whole time shown.
	const Flash how = {.fadeIn = 0.3f, .hold = hold, .fadeOut = 0.3f, .growth = 1.1f};
	show(parent, {.frame = frameName, .size = {size, size}, .centre = place, .colour = colour}, how);
	Flash ring = how;
	ring.growth = 1.2f;
	show(parent,
		{.frame = "puzzle_chara_link_frame.png", .size = {size, size}, .centre = place, .colour = {40, 40, 40}}, ring)
		->run(action::rotateTo(how.shownSeconds(), 90));
}

PartileBallMoveEffectView* CommonEffectCreator::createCE_ParticleMoveBall(Node* parent, Vec2 from, Vec2 to, float speed,
	int ballSize, int particleSize, Colour colour, float delay, int zOrder)
{
	// The parent holds the view; the result is a plain pointer for further settings.
	return parent->add(create<PartileBallMoveEffectView>({.speed = speed,
						   .ballSize = static_cast<float>(ballSize),
						   .particleSize = static_cast<float>(particleSize),
						   .color = colour,
						   .initPos = from,
						   .targetPos = to,
						   .delay = delay}),
		zOrder);
}

Node* CommonEffectCreator::createCE_ChargeBall(Node* parent, Vec2 place, float sizeCoef, float animSpeed, Colour colour)
{
	// The glows are created and start pulsing inside create, so the colour can be set right after.
	// Nothing here ends the pulsing: the ball stays until the caller removes it.
	CommonChargeParticleView* ball =
		parent->add(create<CommonChargeParticleView>({.sizeCoef = sizeCoef, .animSpeed = animSpeed}));
	ball->changeEftColor(colour);
	ViewHelper::setCenter(ball, place.x, place.y);
	return ball;
}

void CommonEffectCreator::createCE_Label_LetterInit(Label* label)
{
	// Hides the letters one by one instead of the label, so that a later letter animation can
	// bring each back on its own.
	forLetters(label, 0, 0, [](Node* letter, float) { letter->setOpacity(0); });
}

void CommonEffectCreator::createCE_Label_TeroTeroAnim(Label* label, float delay, float interval, float fadeTime)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		// Hidden now and not at its moment, or letters still waiting for their turn would already
		// be visible.
		letter->setOpacity(0);
		fadeIn(letter, {.seconds = fadeTime, .delay = moment});
	});
}

void CommonEffectCreator::createCE_Label_ScaleFadeIn(
	Label* label, float delay, float interval, float time, Vec2 startScale)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		letter->setOpacity(0);
		// The starting scale is also set at once; the animation then leads from it to {1, 1}.
		letter->setScale(startScale.x, startScale.y);
		runAfter(letter, moment, GameViewUtil::createFadeAndScaleAnim(time, true, {1, 1}));
	});
}

void CommonEffectCreator::createCE_Label_ScaleFadeOut(
	Label* label, float delay, float interval, float time, Vec2 endScale)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		// No starting state is set, unlike in the fade-in: each letter leaves from the opacity and
		// scale it has when its moment comes.
		runAfter(letter, moment, GameViewUtil::createFadeAndScaleAnim(time, false, endScale));
	});
}
