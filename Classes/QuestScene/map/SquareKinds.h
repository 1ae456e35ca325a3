#pragma once

#include "Geometry.h"
#include "QuestRecords.h"

#include <string>
#include <string_view>

// How an animation plays over a square.
struct SquareEffect
{
	std::string_view section = "heal_lv1";
	float scale = 0.5f;
	float speed = 1;
	Vec2 offset;
	Colour colour;
};

// What happens when the party stops on a kind of square. Walking and acting hold no numbers of kinds beside this table.
struct SquareKind
{
	// Several numbers in a row may be one kind.
	int first = 0;
	int last = 0;

	enum Act
	{
		// The party looks at it, and goes on.
		PlainFlash,
		PassesOn,
		OpensBox,
		Curses,
		Fights,
		// The player is asked.
		Rests,
	};
	Act act = PlainFlash;
	SquareEffect effect;

	// What a member says as it begins, and when it has had its effect.
	int phraseBefore = 0;
	int phraseAfter = 0;

	// The strip across the field; without a text there is none.
	std::string_view message;
	Colour band = {128, 40, 40};
	Colour particles = white;
	Colour letters;
	std::string_view sound;

	// What the party gets or loses.
	enum Result
	{
		Nothing,
		Treasure,
		HitPoints,
		Spirit,
		Curse,
		Lifting,
	};
	Result result = Nothing;
	int sign = 1;
	// The stage's amount, for a square without one of its own.
	int (QUEST_STAGE_CONF::*usualAmount)() const = nullptr;
	std::string_view resultSound;
	float resultDelay = 0;

	int change(int amount, const QUEST_STAGE_CONF& stage) const;

	// Kinds that the table doesn't have only flash.
	static const SquareKind& of(int kind);
	// With the curse's name.
	static std::string messageOf(int kind);
	// 1 to 5 for the kinds of traps, 0 for all others.
	static int curseOf(int kind);
};
