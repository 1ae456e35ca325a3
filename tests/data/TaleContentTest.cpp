/*
 * Walks through the shipped tales, tools, cards and shop offers and checks that they fit together.
 * The fixture brings up the content and the managers, and a test that looks at more than one world
 * line enters each before it reads that one's tables. From there the checks follow the circle: a
 * tale names tools or teaches a card, its card must exist and belong to someone who can carry it,
 * and a tool must get an answer from each main character.
 */
#include "CharaManager.h"
#include "CreationManager.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "Log.h"
#include "MtgFile.h"
#include "Offering.h"
#include "ShippedContent.h"
#include "ShopManager.h"
#include "VantoGameData.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <map>

// The words and numbers of the circle from a tool to a tale to an offering, as the game ships with them.

namespace {
MTG_FILE readTale(const std::string& key)
{
	return MTG_FILE::load("txt/" + key + ".vomtg");
}

class TaleContent : public testing::Test
{
protected:
	TaleContent()
	{
		// The package is a member, so it is in place before this body runs and the managers read
		// their tables from it.
		VantoGameData::initGameData();
		CharaManager::sharedManager().initData();
		KotodamaManager::sharedManager().initData();
	}
	static void enter(int worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		// The items are loaded after the world line is set, so that the table belongs to the world
		// just entered.
		ItemManager::loadItemMasterData();
	}
	ShippedContent package_;
};

TEST_F(TaleContent, EveryTaleIsToldAndTeachesEachCardOnce)
{
	// Kept across the three world lines, so a card taught in two of them fails as well.
	std::map<int, std::string> teachers;
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, 0, false, -1))
		{
			SCOPED_TRACE(tale.talkKey);
			EXPECT_TRUE(files::exists("zul_data/talk_data/recipe/mt_" + tale.talkKey + ".vocht"));
			const MTG_FILE talk = readTale(tale.talkKey);
			EXPECT_GE(talk.lines.size(), 12u);
			bool isTeaching = false;
			for(const MTG_LINE& line : talk.lines)
			{
				// A line without a card has 0 here.
				if(!line.ktId)
					continue;
				isTeaching = true;
				const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(line.ktId);
				// The card is dereferenced next, so an unknown id must end the test here.
				ASSERT_TRUE(card) << line.ktId;
				EXPECT_FALSE(CharaManager::isSubCharacter(card->ownerCharaId)) << line.ktId << " is never carried";
				// try_emplace leaves an existing entry alone, so on a clash the map still names
				// the tale that came first.
				EXPECT_TRUE(teachers.try_emplace(line.ktId, tale.talkKey).second)
					<< line.ktId << " is taught by " << teachers[line.ktId];
			}
			// Exactly one of the two must hold: a tale with a card and a special kind fails, and
			// so does one with neither.
			EXPECT_NE(isTeaching, talk.specialKind != 0) << "the others end with a tool or with power instead";
		}
	}
	EXPECT_THAT(Log::problems(), testing::IsEmpty());
}

// Who has no card to teach stays away for good.
TEST_F(TaleContent, WhoeverIsToJoinTeachesACard)
{
	const std::map<std::string, std::vector<int>> guests = {{"tsumuhisa", {4, 6}}, {"ibuki", {5}}, {"rinten", {7, 9}},
		{"isshiki", {8, 10}}, {"kuon", {11}}, {"ukyo", {20}}, {"shino", {12}}, {"v2rin", {7}}, {"v2hitoshiki", {8}},
		{"v2tenta", {9}}, {"v2ibuki", {4, 5, 6}}, {"v2mikosuke", {2, 3}}, {"v2nagi", {1}}};
	for(const auto& [key, characters] : guests)
		for(const int guest : characters)
		{
			// The card must be on a line of the guest's own. For "tsumuhisa" that means one line
			// of 4 and another of 6; two cards from 4 would not do.
			const MTG_FILE talk = readTale(key);
			EXPECT_TRUE(std::any_of(talk.lines.begin(), talk.lines.end(),
				[=](const MTG_LINE& line) { return line.charaId == guest && line.ktId; }))
				<< key << " " << guest;
		}
}

TEST_F(TaleContent, EverybodyHasAnOpinionOfEveryTool)
{
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
		// The kind is tested in the inner loop's condition, so a material is asked about by
		// nobody.
		for(const auto& [id, item] : ItemManager::sharedManager().itemTable())
			for(int who = 1; item.kind != ITEM_INFO::Material && who <= CharaManager::mainCharacters; ++who)
			{
				const HN_INST_EFT_INFO opinion = Offering::loadInstEftInfo(id, who);
				EXPECT_GT(opinion.reaction, 0) << item.name << " " << who;
				EXPECT_NE(opinion.message, "") << item.name << " " << who;
			}
	}
}

// Nothing is earned before the fourth tale: what leads there must be in a newcomer's purse, next to what the first
// three places and their fights cost.
TEST_F(TaleContent, TheFirstOfferingCanBePaid)
{
	constexpr int forTheRoad = 2500;
	constexpr int afterThePrologue = 3800;
	enter(0);
	ShopManager& shop = ShopManager::sharedManager();
	shop.initData();
	int price = 0;
	for(const int tale : {1, 2, 3, 4})
		for(const int tool : CreationManager::loadSingleMtgInfo(tale).toolIds)
			for(const SHOP_INST_INFO& offer : shop.shopInstList())
				if(offer.itemId == tool && ItemManager::getItemStock(tool) < 0)
				{
					// A negative stock marks a tool not yet had. Setting it to 0 right after
					// counting the price keeps a tool that several tales need from being paid for
					// twice.
					price += offer.price;
					ItemManager::setItemStock(tool, 0);
					// The offer must be open from the start or by the third stage of the first
					// chapter.
					EXPECT_TRUE(offer.unlockChapter == 0 || (offer.unlockChapter == 1 && offer.unlockStage <= 3));
				}
	// If no offer matched, the price would stay 0 and the limit below would hold without proving
	// anything.
	EXPECT_GT(price, 0);
	// That leaves 3800 - 2500 = 1300 for the tools of the first four tales.
	EXPECT_LE(price, afterThePrologue - forTheRoad);
}
}
