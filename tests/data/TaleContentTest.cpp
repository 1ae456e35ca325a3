#include "ByteReader.h"
#include "CharaManager.h"
#include "CreationManager.h"
#include "GameFiles.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "Offering.h"
#include "ShippedContent.h"
#include "ShopManager.h"
#include "VantoGameData.h"

#include <algorithm>
#include <map>

// The words and numbers of the circle from a tool to a tale to an offering, as the game ships with them.

namespace {
// A line of a tea talk, as far as it matters here.
struct Line
{
	int speaker = 0;
	int card = 0;
};

std::vector<Line> readTale(const std::string& key)
{
	constexpr int resourceLists = 5;
	constexpr size_t castRecord = 28;
	ByteReader file(files::read("zul_data/kt_meeting/txt/" + key + ".vomtg"));
	const int count = file.i32();
	file.i32();
	for(int i = 0; i < resourceLists; ++i)
		file.text();
	file.skip(static_cast<size_t>(file.count(castRecord)) * castRecord);
	std::vector<Line> lines;
	for(int i = 0; i < count && file.good(); ++i)
	{
		const int speaker = file.i32();
		lines.push_back({speaker, file.i32()});
		const int body = file.i32();
		file.skip(8 + static_cast<size_t>(std::max(body, 0)));
	}
	EXPECT_TRUE(file.good() && file.atEnd()) << key;
	return lines;
}

class TaleContent : public testing::Test
{
protected:
	TaleContent()
	{
		VantoGameData::initGameData();
		CharaManager::sharedManager().initData();
		KotodamaManager::sharedManager().initData();
	}
	static void enter(int worldLine)
	{
		VantoGameData::setCurrentWorldLine(worldLine);
		ItemManager::loadItemMasterData();
	}
	ShippedContent package_;
};

TEST_F(TaleContent, EveryTaleIsToldAndTeachesEachCardOnce)
{
	std::map<int, std::string> teachers;
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, 0, false, -1))
		{
			SCOPED_TRACE(tale.talkKey);
			EXPECT_TRUE(files::exists("zul_data/talk_data/recipe/mt_" + tale.talkKey + ".vocht"));
			const std::vector<Line> lines = readTale(tale.talkKey);
			EXPECT_GE(lines.size(), 12u);
			// These end with a tool or with power instead.
			const bool isSpecial = tale.talkKey.starts_with("v29_") || tale.talkKey.starts_with("haru");
			EXPECT_EQ(isSpecial, std::none_of(lines.begin(), lines.end(), [](const Line& line) { return line.card; }));
			for(const Line& line : lines)
			{
				if(!line.card)
					continue;
				EXPECT_TRUE(KotodamaManager::getKotodamaInfoFromId(line.card)) << line.card;
				EXPECT_TRUE(teachers.try_emplace(line.card, tale.talkKey).second)
					<< line.card << " is taught by " << teachers[line.card];
			}
		}
	}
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
			const std::vector<Line> lines = readTale(key);
			EXPECT_TRUE(std::any_of(
				lines.begin(), lines.end(), [=](const Line& line) { return line.speaker == guest && line.card; }))
				<< key << " " << guest;
		}
}

TEST_F(TaleContent, EverybodyHasAnOpinionOfEveryTool)
{
	for(int worldLine = 0; worldLine < 3; ++worldLine)
	{
		enter(worldLine);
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
					price += offer.price;
					ItemManager::setItemStock(tool, 0);
					EXPECT_TRUE(offer.unlockChapter == 0 || (offer.unlockChapter == 1 && offer.unlockStage <= 3));
				}
	EXPECT_GT(price, 0);
	EXPECT_LE(price, afterThePrologue - forTheRoad);
}
}
