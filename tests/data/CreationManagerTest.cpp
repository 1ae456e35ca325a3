/*
 * Checks which tales CreationManager offers, how their terms are read, and the hints that go with
 * them. The fixture sets three characters to known levels and writes one table for each of two
 * world lines. Tests then change a tale's state, a join or a stage, and ask again, as the answers
 * are worked out from the present state. The hint tests add a binary file, whole or broken, that
 * is written anew before each reading.
 */
#include "CreationManager.h"
#include "ByteWriter.h"
#include "CharaManager.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "SmallPackage.h"
#include "VantoGameData.h"

namespace {
using packing::ByteWriter;

class Tales : public testing::Test
{
protected:
	// The character data has to be loaded before the levels are changed. They are chosen so that
	// terms are met exactly or missed by one: 1 has level 5, 2 has 3 and 3 has 1.
	Tales()
	{
		package_.table("chlvst", "level:int,hp:int,atk:int,dfc:int,exp:int\n1,100,20,10,50\n");
		CharaManager::sharedManager().initData();
		// 凪, 小助 and 尊 have joined.
		for(const auto& [charaId, level] : std::map<int, int>{{1, 5}, {2, 3}, {3, 1}})
			CharaManager::sharedManager().changeForNow(
				charaId, [level = level](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = level; });
		const std::string columns = "id:int,title:text,key:text,tools:text,terms:text,special:text\n";
		// Terms are joined by +: mtg_2 asks for a finished tale, nagi_5 for a character's level,
		// chp_4_13 for a cleared stage. A 0 means no terms.
		package_.table("mtg_master",
			columns +
				"1,茶,ippuku,100,0,tuto\n2,壱,a,100+101,0,0\n3,弐,b,100,mtg_2,nagi\n4,参,c,100,nagi_5+kosuke_4,0\n"
				"5,四,d,100,mtg_2+nagi_5+kosuke_3,0\n6,五,e,100,nagi_6,0\n7,六,f,100,nagi_7,0\n"
				"8,七,g,100,nagi_1,12\n9,八,h,100,nobody_1,0\n10,九,i,100,nagi_0,0\n");
		package_.table("mtg_master_v2", columns + "54,壺,v2,154,0,0\n55,木,v2b,154,chp_4_13,0\n");
	}

	SmallPackage package_;
};

TEST_F(Tales, TableByWorldLineIdAndState)
{
	// A world line of -1 is the current one, an id of 0 means any tale, and a state of -1 any
	// state. All filters must fit together, so tale 2 is not found under state 0 once it has state
	// 2.
	const auto ids = [](int worldLine, int id, int state) {
		std::vector<int> found;
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(worldLine, id, false, state))
			found.push_back(tale.id);
		return found;
	};
	CreationManager::setMtgState(2, 2);
	EXPECT_EQ(ids(0, 0, -1).size(), 10u);
	EXPECT_EQ(ids(-1, 0, 2), std::vector<int>{2});
	EXPECT_EQ(ids(1, 0, 0), (std::vector<int>{54, 55}));
	EXPECT_TRUE(ids(0, 2, 0).empty());
	EXPECT_TRUE(ids(3, 0, -1).empty());

	const MTG_INFO tale = CreationManager::loadSingleMtgInfo(5);
	EXPECT_EQ(tale.unlock.prevMtgId, 2);
	EXPECT_EQ(tale.unlock.memberLevels, (std::map<int, int>{{1, 5}, {2, 3}}));
	EXPECT_EQ(CreationManager::loadSingleMtgInfo(3).unlock.special, 1) << "a character's own id";
	EXPECT_EQ(CreationManager::loadSingleMtgInfo(2).toolIds, (std::vector<int>{100, 101}));
	EXPECT_EQ(CreationManager::loadSingleMtgInfo(99).id, 0);
	// The title names the characters from the terms. A tale without such terms uses its own title.
	EXPECT_EQ(CreationManager::createUnknowMtgTitle(tale), "凪と小助の語り声");
	EXPECT_EQ(CreationManager::createUnknowMtgTitle(CreationManager::loadSingleMtgInfo(2)), "語り声 壱");
}

TEST_F(Tales, OfferedWhenEverybodyIsReady)
{
	// Tale 2 has no terms and 10 asks for level 0. The others wait: 3 and 5 for tale 2, 4 for
	// level 4 of character 2, 6 and 7 for higher levels, 8 for character 12. The tutorial tale and
	// the one with an unknown name are not offered.
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), (std::vector<int>{2, 10}));
	CreationManager::setMtgState(2, 1);
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), std::vector<int>{10}) << "told already, but not yet done";
	CreationManager::setMtgState(2, 2);
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), (std::vector<int>{3, 5, 10}));
	CharaManager::joinNewChara(12, 0);
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), (std::vector<int>{3, 5, 8, 10}));
}

TEST_F(Tales, OfferedAfterItsStage)
{
	VantoGameData::setCurrentWorldLine(1);
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), std::vector<int>{54});
	// The term chp_4_13 is met by clearing stage 13 of chapter 4.
	QuestManager::setQuestStageProgress(4, 13, QUEST_STAGE_INFO::Cleared);
	EXPECT_EQ(CreationManager::getJustOpenedMtgIds(), (std::vector<int>{54, 55}));
}

TEST_F(Tales, OfACharacter)
{
	using Relations = std::map<int, int>;
	// 1 means open, 2 that the character's own level is enough but something else is missing, 3
	// that the character lacks one level. Tale 7 asks for two levels more and is left out.
	EXPECT_EQ(CreationManager::getCharaRelatedMtgIds(1), (Relations{{4, 2}, {5, 2}, {6, 3}}));
	CreationManager::setMtgState(2, 2);
	EXPECT_EQ(CreationManager::getCharaRelatedMtgIds(1), (Relations{{4, 2}, {5, 1}, {6, 3}}));
	EXPECT_EQ(CreationManager::getCharaRelatedMtgIds(2), (Relations{{4, 3}, {5, 1}}));
	EXPECT_TRUE(CreationManager::getCharaRelatedMtgIds(7).empty());
}

TEST_F(Tales, MaterialsOfATool)
{
	package_.table("item_master", "id:int,name:text,prefix:text,kind:text,exp:int,money:int,materials:text,world:int\n"
								  "3,竹,take,b,1,1,0,0\n100,器,ki,f,1,1,3+3,0\n");
	// The tool needs item 3 twice. With true the materials are put into the stock, with false they
	// are used up, so it goes to 2 and back to 0.
	CreationManager::cookRecipeItem(100, true);
	EXPECT_EQ(ItemManager::getItemStock(3), 2);
	CreationManager::cookRecipeItem(100, false);
	EXPECT_EQ(ItemManager::getItemStock(3), 0);
	EXPECT_EQ(CreationManager::getMtgRoomDefImageName(1)[1], "Images/creation/cbg/creation_room_floor_heigen.jpg");
	EXPECT_TRUE(CreationManager::getMtgRoomDefImageName(3).empty());
}

class Hints : public Tales
{
protected:
	// Replaces the file and reads it at once. A tale of 0 asks for the hints of all tales.
	std::map<int, MTG_RECIPE_HINT_INFO> load(const std::string& bytes, int tale = 0) const
	{
		package_.write("zul_data/bin/mtg_hint.nbin", bytes);
		return CreationManager::getMtgRecipeHintList(tale);
	}
	static std::string entries()
	{
		ByteWriter file;
		file.i32(4);
		// An entry is the tale, the count of red places, a start and a length for each, then the
		// text. A count of -1 is read as no places, and the entry stays.
		file.i32s({2, 2, 0, 1, 3, 2}).area("茶を\n飲む");
		file.i32s({3, 0}).area("なし");
		file.i32s({4, -1}).area("負");
		file.i32s({2, 0}).area("後");
		return file.bytes();
	}
};

TEST_F(Hints, ReadByTale)
{
	const std::map<int, MTG_RECIPE_HINT_INFO> hints = load(entries());
	EXPECT_EQ(hints.size(), 3u);
	EXPECT_EQ(hints.at(2).text, "後") << "the later one counts";
	EXPECT_EQ(hints.at(4).text, "負");
	EXPECT_EQ(load(entries(), 3).size(), 1u);
	EXPECT_TRUE(load(ByteWriter().i32(-3).bytes()).empty());
	EXPECT_EQ(CreationManager::loadMtgMasterData(0, 3, true, -1)[0].hint.recipeId, 0);
	// Called only to put the good file back after the broken count above.
	load(entries());
	EXPECT_EQ(CreationManager::loadMtgMasterData(0, 3, true, -1)[0].hint.text, "なし");
	EXPECT_EQ(CreationManager::loadMtgMasterData(0, 3, false, -1)[0].hint.text, "");
}

TEST_F(Hints, RedLettersLieInTheText)
{
	ByteWriter file;
	// The text has five characters with the line break. Of the seven places only (3, 2) and (1, 1)
	// fit. The others run past the end, start outside the text or have no length, and the length
	// 2147483647 would overflow if simply added to its start.
	file.i32s({1, 2, 7, 3, 2, 4, 2, -1, 1, 0, 0, 5, 1, 1, 2147483647, 1, 1}).area("茶を\n飲む");
	const MTG_RECIPE_HINT_INFO hint = load(file.bytes()).at(2);
	ASSERT_EQ(hint.positions.size(), 2u);
	EXPECT_EQ(hint.positions[0].start, 3);
	EXPECT_EQ(hint.positions[1].start, 1);
}

TEST_F(Hints, BrokenFilesDoNoHarm)
{
	const std::string good = entries();
	// Cuts the file at each length, also to nothing, so that each read meets the end once.
	for(size_t length = 0; length < good.size(); ++length)
		EXPECT_LT(load(good.substr(0, length)).size(), 4u);
	EXPECT_EQ(load(good.substr(0, good.size() - 1)).at(2).text, "茶を\n飲む") << "only the broken one is lost";
	// Spoils one byte at a time, which also makes counts huge or negative. What matters is that
	// reading ends and never gives more than the four entries.
	for(size_t i = 0; i < good.size(); ++i)
		for(const char byte : {'\xff', '\x7f'})
		{
			std::string broken = good;
			broken[i] = byte;
			EXPECT_LE(load(broken).size(), 4u);
		}
}
}
