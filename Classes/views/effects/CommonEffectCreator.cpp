#include "CommonEffectCreator.h"

#include "AutoFadeLabelView.h"
#include "Children.h"
#include "CommonChargeParticleView.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "SimpleFudeCutInView.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr std::string_view mincho = "app_fonts/mincho_font.fnt";
constexpr std::string_view bandPicture = "Images/util/simple_white_alpha_poly.png";
// Above everything that a screen holds.
constexpr int topZ = 10000;

// When a self-fading thing comes and goes.
struct Timing
{
	float delay = 0;
	float hold = 0;
	float fadeIn = 0;
	float fadeOut = 0;
};

Ref<AutoFadeSpriteView> fadingPicture(
	std::string_view name, bool fromSheet, Vec2 place, Size size, Colour colour = white)
{
	auto sprite =
		fromSheet ? AutoFadeSpriteView::createWithSpriteSheet(name) : AutoFadeSpriteView::createWithFilePath(name);
	ViewHelper::setScale(sprite.get(), size.width, size.height);
	ViewHelper::setCenter(sprite.get(), place.x, place.y);
	sprite->setColour(colour);
	return sprite;
}

void start(Node* parent, const Ref<AutoFadeSpriteView>& sprite, const Timing& timing, ActionPtr extra, int zOrder = 0)
{
	sprite->initForDraw(nullptr, 0, timing.delay, timing.hold, timing.fadeIn, timing.fadeOut, std::move(extra));
	parent->add(sprite, zOrder);
}

ActionPtr growTo(const Node* node, float factor, float seconds)
{
	return action::scaleTo(seconds, node->scale().x * factor, node->scale().y * factor);
}

ActionPtr moveFor(const Node* node, float x, float seconds)
{
	return action::moveTo(seconds, node->position() + ViewHelper::getScalePos(x, 0));
}

// A text that slides to the right while it is seen.
void slidingText(Node* parent, std::string_view text, std::string_view font, Colour colour, float scale, Vec2 place,
	bool centred, float way, float seconds, const Timing& timing, int zOrder)
{
	const auto label = AutoFadeLabelView::createWithText(text, font, colour, scale);
	if(centred)
		ViewHelper::setCenter(label.get(), place.x, place.y);
	else
		ViewHelper::setOrigin(label.get(), place.x, place.y);
	label->initForDraw(0, timing.delay, timing.hold, timing.fadeIn, timing.fadeOut, moveFor(label.get(), way, seconds));
	parent->add(label, zOrder);
}

Ref<SimpleFlashEffectView> burst(
	std::string_view path, Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	const auto effect = SimpleFlashEffectView::createSimpleFlashEffect(path, 1);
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
	for(int i = 0; i < label->length(); ++i)
		if(Node* letter = label->letter(i))
			what(letter, delay + interval * static_cast<float>(i));
}
}

void CommonEffectCreator::createCE_Touch(Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder)
{
	const auto glow = fadingPicture(StaticEffects::getEftImagePath(5), true, place, size, colour);
	start(parent, glow, {delay, 0, 0.2f, 0.3f}, growTo(glow.get(), 1.5f, 0.5f), zOrder);
	const auto sparks = fadingPicture(StaticEffects::getEftImagePath(4), true, place, size, colour);
	sparks->setRotation(static_cast<float>(Random::next() % 300));
	start(parent, sparks, {delay + 0.1f, 0, 0.2f, 0.3f}, growTo(sparks.get(), 2, 0.5f), zOrder);
}

AutoFadeSpriteView* CommonEffectCreator::createCE_JewelButtonTouch(
	Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder)
{
	const auto glow = fadingPicture("Images/common/jewel_button_eft.png", false, place, size, colour);
	glow->initForDrawWithScale(delay, 0.2f, 0.2f, 0.2f, {2.5f, 2.5f});
	return parent->add(glow, zOrder);
}

void CommonEffectCreator::createCE_ScaleImage(std::string_view image, Node* parent, Vec2 place, Size size,
	Colour colour, float duration, float scale, float delay, int zOrder, bool fromSheet)
{
	const auto sprite = fadingPicture(image, fromSheet, place, size, colour);
	start(parent, sprite, {delay, 0, duration * 0.4f, duration * 0.6f}, growTo(sprite.get(), scale, duration), zOrder);
}

Ref<AutoFadeLayer> CommonEffectCreator::createCE_NewTypeStar(Size size, Vec2 place, float delay, Colour colour)
{
	const auto layer = create<AutoFadeLayer>();
	Node* star = putChild(*layer, {.frame = StaticEffects::getEftImagePath(13),
									  .size = size,
									  .centre = place,
									  .colour = colour,
									  .opacity = 0,
									  .rotation = 40});
	GameViewUtil::execSpawnAnimAfterDelay(star, delay,
		action::together(
			growTo(star, 2.5f, 0.2f), action::sequence(action::fadeTo(0.1f, 255), action::fadeTo(0.2f, 0))));
	layer->execQuickRemove(delay + 0.5f);
	return layer;
}

void CommonEffectCreator::createCE_CutInMessage(
	Node* parent, std::string_view text, float posY, float delay, Colour bandColour, Colour textColour, int zOrder)
{
	const int z = zOrder ? zOrder : topZ;
	start(parent, fadingPicture(bandPicture, false, {160, posY}, {320, 60}, bandColour), {delay, 0.5f, 0.2f, 0.2f},
		nullptr, z);
	slidingText(parent, text, mincho, textColour, 1, {158, posY}, true, 4, 0.8f, {delay, 0.4f, 0.2f, 0.2f}, z);
}

Ref<Layer> CommonEffectCreator::createCE_CutInMessageV2(
	std::string_view text, float posY, float delay, float textScale, Colour bandColour, Colour textColour)
{
	const Ref<Layer> layer = ViewHelper::createBaseLayer();
	layer->setOpacity(0);
	layer->run(action::sequence(
		action::wait(delay), action::fadeTo(0.2f, 255), action::wait(0.5f), action::fadeTo(0.2f, 0), action::remove()));
	putChild(*layer, {.picture = bandPicture, .size = {320, 60}, .centre = {{160, posY}}, .colour = bandColour});
	Node* label = putChild(
		*layer, {.text = text, .font = mincho, .fontScale = textScale, .centre = {{158, posY}}, .colour = textColour});
	label->run(action::sequence(action::wait(delay), moveFor(label, 4, 0.8f)));
	return layer;
}

void CommonEffectCreator::createCE_CutInMessageWithImage(
	Node* parent, std::string_view text, std::string_view imagePath, Size imageSize, Vec2 place, float delay)
{
	start(parent, fadingPicture(imagePath, false, place, imageSize), {delay, 0.5f, 0.2f, 0.2f}, nullptr, topZ);
	slidingText(parent, text, mincho, black, 1, place - Vec2{2, 0}, true, 4, 0.8f, {delay, 0.4f, 0.2f, 0.2f}, topZ);
}

void CommonEffectCreator::createCE_DrawLeftWindowCutIn(
	Node* parent, std::string_view text, float width, float y, float delay, int zOrder)
{
	const auto strip = fadingPicture("Images/common/common_white_rect_no_edge_h.png", false, {}, {width, 40});
	ViewHelper::setOrigin(strip.get(), -30, y);
	start(parent, strip, {delay, 0.2f, 0.3f, 0.3f}, moveFor(strip.get(), 10, 0.3f), zOrder);
	slidingText(parent, text, mincho, black, 0.9f, {20, y - 10}, false, 10, 0.6f, {delay, 0.3f, 0.2f, 0.2f}, zOrder);
}

void CommonEffectCreator::createCE_NotEnoughMoney(Node* parent, Vec2 place, float delay, int zOrder)
{
	const Timing timing = {delay, 0.2f, 0.2f, 0.2f};
	const auto stamp = fadingPicture("Images/common/earth_fude_window.png", false, place, {84, 40});
	start(parent, stamp, timing, moveFor(stamp.get(), 5, 1), zOrder);
	slidingText(parent, "不足", "app_fonts/grade_frame_font.fnt", {255, 100, 100}, 0.8f, place + Vec2{7, 3}, true, 5, 1,
		timing, zOrder);
}

void CommonEffectCreator::createCE_DrawFudeCutIn(Node* parent, float y1, float y2, float delay)
{
	struct Stroke
	{
		float y = 0;
		float rotation = 0;
		float delay = 0;
	};
	const std::array strokes = {Stroke{y2, 0, 0}, Stroke{y1, 1, 0.08f}};
	for(const bool isShadow : {true, false})
		for(const Stroke& stroke : strokes)
		{
			Node* line = putChild(*parent, {.picture = isShadow ? "Images/common/fude/fude_pattern6_shadow.png"
																: "Images/common/fude/fude_pattern6.png",
											   .size = {440, 20},
											   .origin = {{-50, stroke.y}},
											   .anchor = {{0, 0.5f}},
											   .colour = isShadow ? white : black,
											   .opacity = 0,
											   .rotation = stroke.rotation});
			const Vec2 full = line->scale();
			line->setScale(full.x * 0.01f, full.y);
			GameViewUtil::execSpawnAnimAfterDelay(
				line, delay + stroke.delay, GameViewUtil::createFadeAndScaleAnim(0.1f, true, full));
		}
}

void CommonEffectCreator::createCE_FudeCutIn(Node* parent, int posY, float removeAfter)
{
	SimpleFudeCutInView* view = parent->add(SimpleFudeCutInView::createSimpleFudeCutInView(true, true));
	ViewHelper::setCenter(view, 160, static_cast<float>(posY));
	view->setAutoRemove(removeAfter);
	view->execAnim();
}

Ref<SimpleFlashEffectView> CommonEffectCreator::createCE_HugeParticle_Rect(
	Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	return burst(
		"common/bt_huge_particle/bt_huge_particle.sam", parent, place, speed, {scale.x, scale.x}, colour, delay);
}

Ref<SimpleFlashEffectView> CommonEffectCreator::createCE_HugeParticle_W(
	Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay)
{
	return burst("common/bt_cutin_launch/bt_cutin_launch.sam", parent, place, speed, scale, colour, delay);
}

void CommonEffectCreator::createCE_BlackVoltex(
	Node* parent, Vec2 place, float size, float, Colour colour, std::string_view frameName, float hold)
{
	const Timing timing = {0, hold, 0.3f, 0.3f};
	const float seconds = hold + 0.6f;
	const auto core = fadingPicture(frameName, true, place, {size, size}, colour);
	start(parent, core, timing, growTo(core.get(), 1.1f, seconds));
	const auto ring = fadingPicture("puzzle_chara_link_frame.png", true, place, {size, size}, {40, 40, 40});
	start(parent, ring, timing, action::together(growTo(ring.get(), 1.2f, seconds), action::rotateTo(seconds, 90)));
}

PartileBallMoveEffectView* CommonEffectCreator::createCE_ParticleMoveBall(Node* parent, Vec2 from, Vec2 to, float speed,
	int ballSize, int particleSize, Colour colour, float delay, int zOrder)
{
	Params params = {{"speed", speed}, {"ballSize", ballSize}, {"particleSize", particleSize},
		{"color", Data::of(colour)}, {"initPos", Data::of(from)}, {"targetPos", Data::of(to)}};
	if(static_cast<int>(delay * 100) > 0)
		params["delay"] = delay;
	return parent->add(create<PartileBallMoveEffectView>(params), zOrder);
}

Node* CommonEffectCreator::createCE_ChargeBall(Node* parent, Vec2 place, float sizeCoef, float animSpeed, Colour colour)
{
	CommonChargeParticleView* ball =
		parent->add(create<CommonChargeParticleView>(Params{{"sizeCoef", sizeCoef}, {"animSpeed", animSpeed}}));
	ball->changeEftColor(colour);
	ViewHelper::setCenter(ball, place.x, place.y);
	return ball;
}

void CommonEffectCreator::createCE_Label_LetterInit(Label* label)
{
	forLetters(label, 0, 0, [](Node* letter, float) { letter->setOpacity(0); });
}

void CommonEffectCreator::createCE_Label_TeroTeroAnim(Label* label, float delay, float interval, float fadeTime)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		letter->setOpacity(0);
		ViewHelper::viewFadeWithDelay(letter, moment, fadeTime, true);
	});
}

void CommonEffectCreator::createCE_Label_ScaleFadeIn(
	Label* label, float delay, float interval, float time, Vec2 startScale)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		const Vec2 rest = letter->scale();
		letter->setOpacity(0);
		letter->setScale(rest.x * startScale.x, rest.y * startScale.y);
		GameViewUtil::execSpawnAnimAfterDelay(letter, moment, GameViewUtil::createFadeAndScaleAnim(time, true, rest));
	});
}

void CommonEffectCreator::createCE_Label_ScaleFadeOut(
	Label* label, float delay, float interval, float time, Vec2 endScale)
{
	forLetters(label, delay, interval, [=](Node* letter, float moment) {
		const Vec2 rest = letter->scale();
		GameViewUtil::execSpawnAnimAfterDelay(letter, moment,
			GameViewUtil::createFadeAndScaleAnim(time, false, {rest.x * endScale.x, rest.y * endScale.y}));
	});
}
