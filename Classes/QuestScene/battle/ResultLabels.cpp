/*
 * Draws the short words and numbers that tell what a hit, an effect, a barrier or food has done.
 * The words stand in small tables of Word, searched by a result code, an attribute's id or its
 * value; the barrier's words are picked by index instead. A label sets its size, puts its text in,
 * mostly through slideIn, and calls goAfter so that it fades by itself. Labels with a delay draw
 * and call goAfter only once the delay is over, so the time to read them stays the same.
 */
#include "ResultLabels.h"

#include "BattleEffectView.h"
#include "BattleInfos.h"
#include "CommonEffectCreator.h"
#include "DeluxeFudeLabelView.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "Label.h"
#include "Sprite.h"
#include "ViewHelper.h"

#include <cstdlib>

namespace {
constexpr std::string_view damageFont = "app_fonts/battle_damage_font.fnt";
constexpr Colour pale = {230, 230, 255};

Colour darker(Colour colour)
{
	return GameViewUtil::createAddColor(colour, -50);
}

struct Word
{
	int key = 0;
	std::string_view text;
	// Kept by rows that name no colour, such as DefenceRises and AttackRises.
	Colour colour = {128, 255, 128};
};

// The first row with the key wins, and null means there is none. The pointer leads into the table
// itself, so it stays good after the call.
template <size_t count>
const Word* wordOf(const Word (&words)[count], int key)
{
	return firstOf(words, [=](const Word& word) { return word.key == key; });
}

// By how its element took the hit.
constexpr Word elementWords[] = {
	{BATTLE_DAMAGE_INFO::Resisted, "耐性", {255, 60, 60}},
	{BATTLE_DAMAGE_INFO::WeakPoint, "弱点", {255, 255, 128}},
	{BATTLE_DAMAGE_INFO::Guarded, "防御", {255, 128, 128}},
	{5, "吸収", {255, 60, 255}},
};

constexpr Word resultWords[] = {{2, "無効", {255, 100, 100}}, {3, "効果上書き", {255, 200, 255}},
	{4, "効果付与済み", {255, 200, 255}}, {5, "効果付与済み", {255, 200, 255}}, {6, "相殺", {255, 255, 128}},
	{7, "吸収", {200, 120, 200}}, {8, "吸収効果", pale}, {9, "反射", {255, 100, 100}}};

// By attributes. "%" is the barrier's strength.
constexpr Colour lowered = {255, 128, 128};
constexpr Colour cursed = {255, 200, 200};
using enum KtAttribute::Id;
// The second and third barrier rows count on from FirstBarrier, so those ids must follow one
// another in the order strike, slash, magic. GuardsOneKind isn't listed, as guardWords names it by
// its value.
constexpr Word attributeWords[] = {{DefenceRises, "防御力 増"}, {FirstBarrier, "打撃%化"},
	{FirstBarrier + 1, "斬撃%化"}, {FirstBarrier + 2, "法撃%化"}, {LastBarrier, "無属性%化"},
	{Regenerates, "回復効果付与"}, {RegeneratesAndGuards, "回復効果付与"}, {ResetsLowered, "減少効果回復", pale},
	{GuardsTwoKinds, "穢 闇防御"}, {GuardsThreeKinds, "穢 闇 封防御"}, {Revives, "戦闘不能回復"},
	{DefenceFalls, "防御力 減", lowered}, {AttackFalls, "攻撃力 減", lowered}, {Defiles, "穢れ付着", cursed},
	{Blinds, "暗闇付着", cursed}, {Seals, "言魂封印", cursed}, {Haunts, "憑依効果", cursed},
	{Weakens, "言魂弱化", cursed}, {CatchesNeedle, "詠唱妨害", cursed}, {RaisesCost, "消費増加", cursed},
	{AttackRises, "攻撃力 増"}, {ResetsRaised, "上昇効果解除"}, {SealsHealing, "回復封印", {255, 230, 230}}};
constexpr Word guardWords[] = {{1, "穢れ防御"}, {2, "暗闇防御"}, {3, "封印防御"}};

// Hands the finished text back through `text`, since a Word only points at its text and this one
// may have to be built. An unknown attribute leaves `text` as it was and gives an empty Word with
// the default colour.
Word attributeWord(const KT_ATTR_KEY_VAL& attr, std::string& text)
{
	const Word* word =
		attr.attrId == GuardsOneKind ? wordOf(guardWords, attr.attrValue) : wordOf(attributeWords, attr.attrId);
	if(!word)
		return {};
	const bool isRegeneration = attr.attrId == Regenerates || attr.attrId == RegeneratesAndGuards;
	// A regeneration with the value -1 gets another name than the table's.
	text = isRegeneration && attr.attrValue == -1 ? "治癒効果" : std::string(word->text);
	// Only the sign itself is replaced: 打撃%化 keeps both its ends and gets the barrier's level in
	// between.
	if(const size_t at = text.find('%'); at != std::string::npos)
		text.replace(at, 1, KotodamaManager::createBarrierLvText(attr.attrValue));
	return *word;
}

constexpr Word foodWords[] = {{16, "減少防御"}, {17, "休息回復"}, {18, "倒れず"}};
}

void ResultLabel::slideIn(std::string_view text, Vec2 centre, Colour colour, float delay, Colour sparkle,
	float sparkleDelay, float scale, float fromX)
{
	Node* label =
		put({.text = text, .font = damageFont, .fontScale = scale, .centre = centre, .colour = colour, .opacity = 0});
	// The label already stands at its final place, which is kept before fromX shifts it and is
	// where the move ends. The default of -10 brings it in from the left, 10 from the right.
	const Vec2 rest = label->position();
	label->setPosition(rest + Vec2{fromX, 0});
	GameViewUtil::execFadeAndMoveAfterDelay(label, rest, 255, delay, 0.2f);
	CommonEffectCreator::createCE_Touch(this, centre, {50, 50}, sparkle, sparkleDelay, 0);
}

void ResultLabel::goAfter(float seconds)
{
	// With 1, the fade runs from 1 to 1.4 seconds after the call.
	fadeAway(this, {.seconds = 0.4f, .delay = seconds});
}

bool Qb_DamagePointLabel::init(const Options& options)
{
	// A point of 0 without an element result counts as a gain, yet gets no word below. With an
	// element result it is a hit whatever its sign: 0 with Resisted is a red 0 with 耐性.
	const bool isHeal = options.point >= 0 && options.elemResult == 0;
	const Colour colour = isHeal ? Colour{128, 255, 160} : Colour{255, 90, 60};
	// Gains are smaller: when the whole party gets one, each has its word between two numbers.
	const float numberScale = isHeal ? 1.3f : 2;
	const float wordScale = isHeal ? 0.8f : 1;
	const Vec2 wordPlace = isHeal ? Vec2{50, 36} : Vec2{40, 44};
	ViewHelper::setContentSize(this, 100, 40);
	// The sign is dropped, as colour and word tell a loss from a gain: -120 reads 120.
	Label* number = put<Label>({.text = std::to_string(std::abs(options.point)),
		.font = damageFont,
		.fontScale = numberScale,
		.centre = {50, 20}});
	// The letters get an opacity of their own below, so the number must pass its own on for the
	// label's last fade to reach them.
	number->setCascadesOpacity(true);
	// A null letter past the last one ends the loop. The letters start at half size, swell to 1.5
	// in 0.15 seconds and settle at 1 in 0.2 more.
	for(int i = 0; Node* letter = number->letter(i); ++i)
	{
		letter->setColour(colour);
		letter->setOpacity(0);
		letter->setScale(0.5f);
		letter->run(action::fadeTo(0.1f, 255));
		letter->run(action::sequence(action::easeInOut(action::scaleTo(0.15f, 1.5f, 1.5f), 2),
			action::easeInOut(action::scaleTo(0.2f, 1, 1), 2)));
	}
	constexpr Word heals = {0, "回復", {20, 200, 200}};
	const Word* word = isHeal ? (options.point > 0 ? &heals : nullptr) : wordOf(elementWords, options.elemResult);
	if(word)
		slideIn(word->text, wordPlace, word->colour, 0.15f, darker(word->colour), 0, wordScale);
	goAfter(1);
	return true;
}

bool Qb_BuffDebuffResultLabel::init(const Options& options)
{
	ViewHelper::setContentSize(this, 100, 30);
	// The options are copied into the callback, as the reference may be gone by the time it runs.
	if(options.delay > 0)
		after(options.delay, [this, options] { show(options); });
	else
		show(options);
	return true;
}

void Qb_BuffDebuffResultLabel::show(const Options& options)
{
	// Called first because the branch below returns early.
	goAfter(1.2f);
	// A known result code stands alone and the attribute is passed over: 2 reads 無効 whatever the
	// card does. A code without a row, such as 1, names the attribute on a brushstroke instead.
	if(const Word* word = wordOf(resultWords, options.resultType))
		return slideIn(word->text, {50, 15}, word->colour, 0.2f, darker(word->colour), 0.2f);
	std::string text;
	const Word word = attributeWord(options.ktAttr, text);
	const auto brush = create<DeluxeFudeLabelView>({.str = text, .labelScale = 0.8f, .fudeSize = {150, 30}});
	brush->getMainLabel()->setColour(options.colour.value_or(word.colour));
	brush->getFude()->setColour(black);
	brush->getFudeShadow()->setColour(white);
	// The stroke stays until goAfter fades it with the whole label.
	brush->isAutoHide = false;
	brush->onStart();
	brush->setScale(0.7f);
	put({.view = brush, .centre = {50, 15}});
}

// Pictures one over the other that flash, by the barrier's result.
struct Qb_BarrierResultEffect::Decoration
{
	int result = 0;
	std::string_view frame;
	float size = 0;
	Colour colour;
	float growth = 1;
	float rotation = 0;
};

// Rows with the same result are shown together, such as the two rings for Halved. Pierced has no
// row, for init gives it a star instead. The header repeats the count of 9, so a further row means
// changing both.
const Qb_BarrierResultEffect::Decoration Qb_BarrierResultEffect::decorations[9] = {
	{BATTLE_DAMAGE_INFO::Halved, "ce_common_text_ring_s.png", 60, {80, 80, 160}, 1.2f, 45},
	{BATTLE_DAMAGE_INFO::Halved, "ce_common_text_ring_s.png", 80, {80, 80, 160}, 1.2f, 45},
	{BATTLE_DAMAGE_INFO::Nullified, "ce_common_rect_frame.png", 70, {130, 50, 50}, 1.2f, 45},
	{BATTLE_DAMAGE_INFO::Nullified, "ce_common_rect_frame.png", 80, {130, 50, 50}, 1.2f, 45},
	{BATTLE_DAMAGE_INFO::Reflected, "ce_common_oct_shadow.png", 80, {130, 50, 130}, 1.5f},
	{BATTLE_DAMAGE_INFO::Reflected, "ce_common_oct_line.png", 80, {170, 90, 170}, 1.5f},
	{BATTLE_DAMAGE_INFO::Absorbed, "ce_common_circle6.png", 156, {100, 150, 100}, 0.77f},
	{BATTLE_DAMAGE_INFO::Absorbed, "ce_common_circle6.png", 104, {100, 150, 100}, 0.77f},
	{BATTLE_DAMAGE_INFO::Absorbed, "ce_common_particle5.png", 80, {120, 180, 120}, 1.15f},
};

bool Qb_BarrierResultEffect::init(const Options& options)
{
	constexpr std::string_view elements[] = {"", "打撃", "斬撃", "法撃"};
	constexpr std::string_view results[] = {"", "効果半減", "無効", "反射", "吸収"};
	constexpr Vec2 middle = {50, 50};
	constexpr Colour pierced = {180, 255, 255};
	constexpr Colour held = {255, 220, 255};
	hold(BattleEffectView::sheet);
	ViewHelper::setContentSize(this, 100, 100);
	for(const Decoration& decoration : decorations)
		if(decoration.result == options.barrierResult)
			flash({.frame = decoration.frame,
					  .size = {decoration.size, decoration.size},
					  .centre = middle,
					  .colour = decoration.colour,
					  .rotation = decoration.rotation},
				{.fadeIn = 0.35f, .hold = 0, .fadeOut = 0.35f, .growth = decoration.growth});
	if(options.barrierResult == BATTLE_DAMAGE_INFO::Pierced)
	{
		add(CommonEffectCreator::createCE_NewTypeStar({140, 140}, middle, 0, {255, 255, 200}));
		slideIn("貫通", middle, pierced, 0.1f, darker(pierced), 0, 1, 10);
	}
	else
	{
		// The two indices are checked apart, so an unknown element still leaves the result's word.
		// Element 2 with result 3 reads 斬撃反射.
		const bool hasElement = options.atkElement >= 0 && options.atkElement < std::ssize(elements);
		const bool isKnown = options.barrierResult > 0 && options.barrierResult < std::ssize(results);
		const std::string text = std::string(hasElement ? elements[options.atkElement] : "") +
								 std::string(isKnown ? results[options.barrierResult] : "");
		slideIn(text, middle, held, 0.1f, darker(held), 0, 1.1f, 10);
	}
	goAfter(1);
	return true;
}

bool Qb_FoodUpResultEffect::init(const Options& options)
{
	ViewHelper::setContentSize(this, 100, 30);
	// A kind without a row shows no word, but goAfter is still called so that the empty label goes
	// too.
	after(options.delay, [this, kind = options.kind] {
		if(const Word* word = wordOf(foodWords, kind))
			slideIn(word->text, {50, 15}, pale, 0.01f, pale, 0.05f);
		goAfter(1.2f);
	});
	return true;
}
