/*
 * Turns the number of a square's kind into what happens there. The table has a row for each kind
 * or run of kinds, with its act, effect, text, sounds and result, and SquareKind::of finds the
 * row. change works out the signed amount from the row, the square and the stage, while curseOf
 * and messageOf give the traps their number and their text. The table is constant, so nothing here
 * depends on the order of calls.
 */
#include "SquareKinds.h"

#include "Lookup.h"
#include "RunningQuest.h"
#include "VantoStringParser.h"

#include <array>

namespace {
using Area = QUEST_AREA_INFO;
using Kind = SquareKind;

// Sounds that more than one row uses; those of a single row are written in it.
constexpr std::string_view blessing = "Sounds/se/bt_eft/se_be_rejene.mp3";
constexpr std::string_view harm = "Sounds/se/bt_eft/se_be_ibuki_debuff.mp3";
constexpr std::string_view glitter = "Sounds/se/bt_eft/se_be_kirari.mp3";
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_1.mp3";
constexpr std::string_view groan = "Sounds/se/bt_eft/se_be_goo1.mp3";
constexpr std::string_view healing = "Sounds/se/bt_eft/se_be_heal1.mp3";

// Boxes differ only in their numbers and in what is said before they open. What lies inside is
// decided later, from the kind.
constexpr Kind box(int first, int last, int phrase)
{
	return {.first = first,
		.last = last,
		.act = Kind::OpensBox,
		.phraseBefore = phrase,
		.sound = glitter,
		.result = Kind::Treasure,
		.resultSound = bell,
		.resultDelay = 0.3f};
}

// For kinds whose act does all the work: no text, no sound and no result, as the defaults have it.
constexpr Kind plain(int first, int last, Kind::Act act)
{
	return {.first = first, .last = last, .act = act};
}

// The first row whose range holds the number wins, both ends included. Ranges must therefore not
// overlap, or the later row is never reached for the shared numbers.
constexpr std::array kinds = {
	box(Area::Treasure, 3, 1),
	// The charms' box is passed in silence.
	box(Area::RareTreasure, Area::RareTreasure, 0),
	box(Area::RareTreasure2, Area::RareTreasure2, 1),
	plain(Area::Enemy, Area::Boss, Kind::Fights),
	plain(Area::Enemy2, Area::Enemy3, Kind::Fights),
	plain(Area::GoalWithBattle, Area::GoalWithBattle, Kind::Fights),
	plain(Area::Inn, Area::Inn, Kind::Rests),
	plain(Area::PassingPoint, Area::Goal, Kind::PassesOn),
	plain(18, 19, Kind::PassesOn),
	Kind{.first = Area::Defilement,
		.last = Area::Defilement,
		.effect = {"sup_smoke", 0.5f, 0.5f, {}, {128, 0, 0}},
		.phraseAfter = 3,
		.message = "穢で体力が減少した！",
		.band = {200, 60, 60},
		.particles = black,
		.letters = {255, 200, 200},
		.sound = harm,
		.result = Kind::HitPoints,
		.sign = -1,
		.usualAmount = &QUEST_STAGE_CONF::damageAmount,
		.resultSound = groan,
		.resultDelay = 0.3f},
	Kind{.first = Area::Heal,
		.last = Area::Heal,
		.effect = {"heal_lv2", 0.8f},
		.phraseAfter = 2,
		.message = "霊場が体力を回復する！",
		.letters = {255, 200, 200},
		.sound = blessing,
		.result = Kind::HitPoints,
		.usualAmount = &QUEST_STAGE_CONF::healAmount,
		.resultSound = healing,
		.resultDelay = 0.2f},
	Kind{.first = Area::SpiritGain,
		.last = Area::SpiritGain,
		.effect = {"heal_lv2", 0.5f},
		.phraseAfter = 4,
		.message = "霊力が上昇した！",
		.band = {200, 100, 200},
		.sound = blessing,
		.result = Kind::Spirit,
		.usualAmount = &QUEST_STAGE_CONF::spiritGain,
		.resultSound = "Sounds/se/evt/se_ev_power_obtain.mp3"},
	Kind{.first = Area::SpiritLoss,
		.last = Area::SpiritLoss,
		.effect = {"sup_money_down", 0.7f, 1, {-5, 20}},
		.phraseAfter = 5,
		.message = "霊力が減少した！",
		.band = {100, 100, 200},
		.particles = black,
		.letters = {200, 200, 255},
		.sound = harm,
		.result = Kind::Spirit,
		.sign = -1,
		.usualAmount = &QUEST_STAGE_CONF::spiritLoss,
		.resultSound = "Sounds/se/bt_eft/se_be_drain.mp3"},
	Kind{.first = Area::DefilementTrap,
		.last = Area::WeaknessTrap,
		.act = Kind::Curses,
		.phraseAfter = 6,
		.message = "%sの呪いを受けた！",
		.band = {100, 100, 200},
		.particles = black,
		.letters = {200, 200, 255},
		.sound = harm,
		.result = Kind::Curse,
		.resultSound = groan,
		.resultDelay = 0.3f},
	Kind{.first = Area::CurseLifting,
		.last = Area::CurseLifting,
		.effect = {"sup_debuff_heal", 0.9f},
		.phraseAfter = 7,
		.message = "霊場が呪いを打ち消す！",
		.letters = {255, 200, 200},
		.sound = blessing,
		.result = Kind::Lifting,
		.resultSound = healing,
		.resultDelay = 0.2f},
	Kind{.first = Area::SavePoint, .last = Area::SavePoint, .phraseAfter = 8},
};
// All defaults: a plain flash without text, sound or result.
constexpr Kind unknown;
}

const SquareKind& SquareKind::of(int kind)
{
	// The row is found in a constant of the program, so the reference that is returned stays valid
	// and may be kept.
	const Kind* row = firstOf(kinds, [=](const Kind& one) { return kind >= one.first && kind <= one.last; });
	return row ? *row : unknown;
}

int SquareKind::change(int amount, const QUEST_STAGE_CONF& stage) const
{
	// An amount of 0 means that the square has none of its own, and the stage's is asked for if
	// the row names one. For Defilement, whose sign is -1, an amount of 12 gives -12, and 0 with a
	// damageAmount of 30 gives -30.
	return sign * (amount || !usualAmount ? amount : (stage.*usualAmount)());
}

int SquareKind::curseOf(int kind)
{
	// Counted from the first trap, which gives 1, up to WeaknessTrap. The order of the traps'
	// numbers must thus match the order of the curses that getDebuffName knows.
	return kind >= Area::DefilementTrap && kind <= Area::WeaknessTrap ? kind - Area::DefilementTrap + 1 : 0;
}

std::string SquareKind::messageOf(int kind)
{
	// The name is asked for with every kind, with 0 where there is no curse. Only the traps' text
	// has a %s to take it; the others come back unchanged.
	return VantoStringParser::replaceSomeChara(
		of(kind).message, "%s", RunningQuest::getDebuffName(curseOf(kind), true));
}
