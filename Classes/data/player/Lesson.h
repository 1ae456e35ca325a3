#pragma once

// The lessons that code must know, by their ids in the table.
struct Lesson
{
	enum Id
	{
		// The first of all: the prologue is over.
		Home = 1,
		FirstTale = 3,
		TaleDone = 4,
		ShopOpens = 5,
		ToolLearnt = 7,
		ToolsAtHome = 8,
		SecondTale = 9,
		NewWords = 10,
		NewWordsOfThree = 11,
		Recipe = 12,
		RecipeHint = 13,
		ThirdTale = 14,
		OfferingsOpen = 21,
		SpeedUp = 23,
		LevelUp = 24,
		SpiritLeak = 29,
		SpeedUpGift = 36,

		// A thousand years ago.
		PastAge = 50,
		PastHome = 52,
		AfterPastHome = 53,
		PastFacilities = 54,
		PastFirstTale = 55,
		PastTales = 56,
		NewWordsOfPast = 57,
		PartyOfPast = 59,
		RitsusTools = 77,

		// Charms that make meals, and the first of these.
		SpiritCharms = 74,
		SpiritFood = 75,

		// The camp and its house.
		LastAge = 90,
		CampHome = 91,
		AfterCampHome = 92,
		CampFacilities = 93,
		AfterCampFacilities = 94,
		CampFirstTale = 95,

		TeaPartyOpens = 96,
		FirstTeaParty = 97,
		HowToHoldTeaParty = 98,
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
};
