#pragma once

// What the player is taught, when, and what follows it: package/tables/tutorial_unlock_data.csv. These are the lessons
// that code must know, by their ids.
struct Lesson
{
	enum Id
	{
		// The first of all: the prologue is over.
		Home = 1,
		FirstTool = 2,
		FirstTale = 3,
		TaleDone = 4,
		ShopOpens = 5,
		ToolLearnt = 7,
		ToolsAtHome = 8,
		SecondTale = 9,
		NewWords = 10,
		NewWordsOfThree = 11,
		ThirdTale = 14,
		OfferingsOpen = 21,
		SpeedUp = 23,
		LevelUp = 24,
		SpiritLeak = 29,
		SpeedUpGift = 36,

		// A thousand years ago.
		PastAge = 50,
		PastHome = 52,
		PastFacilities = 54,
		PastFirstTale = 55,
		PastTales = 56,
		NewWordsOfPast = 57,
		RitsusTools = 77,

		// Charms that make meals, and the first of these.
		SpiritCharms = 74,
		SpiritFood = 75,

		// The camp and its house.
		LastAge = 90,
		CampFacilities = 93,

		TeaPartyOpens = 96,
		FirstTeaParty = 97,
		HowToHoldTeaParty = 98,
		// Until then there is one party, which always brings the same memory.
		TeaPartyDone = 99,
		TeaGrounds = 100,
		YinYangOpens = 106,
		KindsOfParty = 107,
		YinYangParty = 108,
		FutureTales = 113,
		HarunosPower = 115,
		HarunoHasGrown = 117,
		Epilogue = 120,
	};

	// Where they are taught.
	enum Place
	{
		AtHome = 2,
		AtCreation = 3,
		OnTheMap = 13,
		InTheShop = 20,
		AtTheOffering = 21,
	};

	// What they wait for.
	enum Term
	{
		UnknownTerm = 0,
		ChapterTerm = 1,
		StageTerm = 2,
		SceneTerm = 3,
		TaleTerm = 4,
		ReadTerm = 5,
		AgeTerm = 6,
		ToolTerm = 7,
		AfterTerm = 8,
	};
};

bool isTaught(int lesson);
// What is to be taught at a place now, or 0. When a tale or another lesson has just ended there, name it: only what
// follows that is meant then (`TaleTerm`, `AfterTerm`).
int lessonAt(Lesson::Place place, Lesson::Term term = Lesson::UnknownTerm, int id = 0);
