#pragma once

// What a word-spirit does: the rows of the attributes' table that rules know by name.
struct KtAttribute
{
	enum Id
	{
		// Attacks of the four elements, and the same with a second effect.
		FirstElement = 1,
		LastElement = 4,
		ShareOfTen = 5,
		Sparks = 10,

		// For the next one: its element, all elements, and what else grows.
		FirstElementGrows = 11,
		LastElementGrows = 14,
		MultipliesAttack = 15,
		MoreHits = 16,
		MoreHitsOfAnother = 17,
		Chains = 18,
		Twice = 19,
		Thrice = 20,
		StrikesAll = 21,
		DefenceGrows = 22,
		HealGrows = 23,
		HealsAll = 24,
		HealRevives = 26,
		PiercesBarriers = 62,
		TwiceOfAnother = 63,

		DefenceRises = 28,
		FirstBarrier = 29,
		LastBarrier = 32,
		Heals = 33,
		HealsAndRevives = 34,
		HealsAndMore = 35,
		HealsAndGuards = 36,
		Regenerates = 37,
		ResetsLowered = 38,
		GuardsOneKind = 39,
		GuardsTwoKinds = 40,
		GuardsThreeKinds = 41,
		Revives = 42,
		DefenceFalls = 43,
		AttackFalls = 44,
		BothFall = 45,

		// Curses of the reel. A haunted piece heals the enemies, a weakened card has the lowest level.
		Defiles = 46,
		Blinds = 47,
		Seals = 48,
		Haunts = 49,
		Weakens = 50,
		CatchesNeedle = 51,
		RaisesCost = 52,

		AttackRises = 53,
		ResetsRaised = 54,
		Miracle = 55,

		// Attacks of combos.
		JointStrike = 56,
		LastJointStrike = 61,
		FirstFollowUp = 75,
		LastFollowUp = 78,

		RegeneratesAndGuards = 65,
		SealsHealing = 74,
		FixedDamage = 79,
		ShareOfHundred = 80,
		ChangesElement = 81,
		StrikesBosses = 82,
		OverridesPower = 83,
	};

	// The second effect that an extra code names.
	enum Extra
	{
		AlsoDefence = 1,
		AlsoAllElements = 2,
		AlsoDefenceFalls = 3,
		AlsoAttackFalls = 4,
		AlsoDrains = 5,
		AlsoResets = 6,
		AlsoGuardsOneKind = 7,
		AlsoGuardsTwoKinds = 8,
		AlsoGuardsThreeKinds = 9,
		AlsoBothFall = 10,
		AlsoPierces = 11,
	};
};
