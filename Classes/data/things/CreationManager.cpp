/*
 * Joins the tale tables with the saved states and the hints, and works out which locked tales can
 * be opened. loadMtgMasterData is the centre: it turns each row into an MTG_INFO, with the
 * conditions parsed by readUnlock. getJustOpenedMtgIds and getCharaRelatedMtgIds go through its
 * locked tales and test them with mayBeOffered and isReady. These only report; a tale changes its
 * state through setMtgState, which writes straight to the save.
 */
#include "CreationManager.h"

#include "ByteReader.h"
#include "CharaManager.h"
#include "GameFiles.h"
#include "ItemManager.h"
#include "Log.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>

namespace {
// The columns of the tables.
struct TaleCell
{
	enum
	{
		Id,
		Title,
		Key,
		Tools,
		Terms,
		Special
	};
};

// The index is the world line, so the order matters.
constexpr std::array tablePaths = {
	"csv_data/mtg_master.vobin", "csv_data/mtg_master_v2.vobin", "csv_data/mtg_master_v3.vobin"};

int specialOf(std::string_view word)
{
	if(word == "0")
		return 0;
	if(word == "tuto")
		return MTG_UNLOCK_INFO::Tutorial;
	if(word == "12")
		return MTG_UNLOCK_INFO::NeedsTwelfth;
	// Any other word is taken as a character's prefix. mayBeOffered looks only at the tutorial and
	// twelfth values, so such a tale is not held back by it.
	return CharaManager::getCharaIdFromPrefix(word);
}

// "mtg_3+nagi_5+chp_4_8": after tale 3 and stage 4-8, with Nagi at level 5.
MTG_UNLOCK_INFO readUnlock(const MasterRow& row)
{
	MTG_UNLOCK_INFO unlock;
	unlock.special = specialOf(row.text(TaleCell::Special));
	for(const std::string& term : row.texts(TaleCell::Terms))
	{
		const std::vector<std::string> words = VantoUtil::splitString(term, "_");
		// The last word is the number: 3 in mtg_3, the stage 8 in chp_4_8. A term without an
		// underscore gets 0.
		const int value = words.size() > 1 ? VantoUtil::toInt(words.back()) : 0;
		if(words.empty() || words[0].empty())
			continue;
		// What is neither mtg nor a chp of three words names a character. The prefix is everything
		// before the last underscore, so it may contain underscores itself: nagi_5 asks for level
		// 5 of nagi.
		if(words[0] == "mtg")
			unlock.prevMtgId = value;
		else if(words[0] == "chp" && words.size() == 3)
		{
			unlock.chapter = VantoUtil::toInt(words[1]);
			unlock.stage = value;
		}
		else
			unlock.memberLevels[CharaManager::getCharaIdFromPrefix(std::string_view(term).substr(0, term.rfind('_')))] =
				value;
	}
	return unlock;
}

// How many records follow: none for 0 or less, nothing more than the file can hold.
int recordCount(ByteReader& reader, size_t bytesEach)
{
	const int count = std::max(reader.i32(), 0);
	// The count is widened before it is multiplied, so the product can't overflow an int. 100
	// records of 12 bytes need 1200; with 600 left the answer is 0, and the skip past the end lets
	// the caller notice through good().
	if(static_cast<size_t>(count) * bytesEach <= reader.size() - reader.position())
		return count;
	reader.skip(reader.size() + 1);
	return 0;
}

// The red letters of a hint; a run that doesn't lie in the text is left out.
void checkPositions(MTG_RECIPE_HINT_INFO& hint)
{
	const int letters = VantoUtil::getUTF8Strlen(hint.text);
	// The count is compared with the letters left instead of adding start and count, which could
	// overflow. In a text of 10 letters a run from 8 may have 2 letters; one of 3 is dropped.
	std::erase_if(hint.positions, [=](const MTG_RECIPE_HINT_STR_POS& run) {
		return run.start < 0 || run.count <= 0 || run.start > letters || run.count > letters - run.start;
	});
}

int levelOf(int charaId)
{
	// Whoever is no main character or hasn't joined has level 0, and so fails any condition of
	// level 1 or more.
	const bool counts = charaId >= 1 && charaId <= CharaManager::mainCharacters && CharaManager::isJoinedChara(charaId);
	return counts ? CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel : 0;
}

bool mayBeOffered(const MTG_UNLOCK_INFO& unlock)
{
	return unlock.special != MTG_UNLOCK_INFO::Tutorial &&
		   (unlock.special != MTG_UNLOCK_INFO::NeedsTwelfth || CharaManager::isJoinedChara(CharaManager::shino));
}

// Everyone who takes part is strong enough, and what comes before it has been told and played.
bool isReady(const MTG_UNLOCK_INFO& unlock)
{
	// A previous tale or chapter of 0 means that there is no such condition, and a tale without
	// members passes the first test.
	return std::all_of(unlock.memberLevels.begin(), unlock.memberLevels.end(),
			   [](const auto& member) { return levelOf(member.first) >= member.second; }) &&
		   (!unlock.prevMtgId || CreationManager::getMtgState(unlock.prevMtgId) == MTG_INFO::Done) &&
		   (!unlock.chapter || QuestManager::isStageCleared(unlock.chapter, unlock.stage));
}
}

const SavedFamily<int> CreationManager::savedStates("RCS");

CreationManager& CreationManager::sharedManager()
{
	static Ref<CreationManager> manager(new CreationManager);
	return *manager;
}

std::vector<MTG_INFO> CreationManager::loadMtgMasterData(int worldLine, int mtgId, bool withHints, int state)
{
	std::vector<MTG_INFO> tales;
	const int line = worldLine == -1 ? VantoGameData::getCurrentWorldLine() : worldLine;
	// An unknown world line gives an empty list.
	if(line < 0 || line >= std::ssize(tablePaths))
		return tales;
	std::map<int, MTG_RECIPE_HINT_INFO> hints;
	if(withHints)
		hints = getMtgRecipeHintList(0);

	for(const MasterRow& row : MasterTable(tablePaths[static_cast<size_t>(line)]))
	{
		const int id = row.number(TaleCell::Id);
		if(mtgId && mtgId != id)
			continue;
		const int saved = getMtgState(id);
		// A negative state lets every tale through. The lookup in hints creates a blank hint for a
		// tale that has none, or when none were loaded.
		if(state < 0 || state == saved)
			tales.push_back({.id = id,
				.title = row.text(TaleCell::Title),
				.talkKey = row.text(TaleCell::Key),
				.toolIds = row.numbers(TaleCell::Tools),
				.state = saved,
				.hint = hints[id],
				.unlock = readUnlock(row)});
	}
	return tales;
}

MTG_INFO CreationManager::loadSingleMtgInfo(int mtgId)
{
	std::vector<MTG_INFO> tales = loadMtgMasterData(-1, mtgId, true, -1);
	return tales.empty() ? MTG_INFO() : std::move(tales.front());
}

int CreationManager::getMtgState(int mtgId)
{
	return savedStates[mtgId];
}

void CreationManager::setMtgState(int mtgId, int state)
{
	savedStates[mtgId] = state;
}

std::map<int, MTG_RECIPE_HINT_INFO> CreationManager::getMtgRecipeHintList(int mtgId)
{
	std::map<int, MTG_RECIPE_HINT_INFO> hints;
	ByteReader reader(VantoGameData::getGameData("mtg_hint.nbin", GameFiles::Lists));
	if(!reader.size())
		return hints;
	// An entry is never shorter than this, which lets recordCount refuse a count that the file
	// can't hold.
	constexpr size_t smallestEntry = 12;
	for(int left = recordCount(reader, smallestEntry); left > 0 && reader.good(); --left)
	{
		MTG_RECIPE_HINT_INFO hint;
		hint.recipeId = reader.i32();
		for(int positions = recordCount(reader, sizeof(MTG_RECIPE_HINT_STR_POS)); positions > 0; --positions)
		{
			const int start = reader.i32();
			hint.positions.push_back({start, reader.i32()});
		}
		hint.text = reader.text();
		checkPositions(hint);
		// An entry cut off by the end of the file is dropped, while those read before it are kept.
		if(reader.good() && (!mtgId || hint.recipeId == mtgId))
			hints[hint.recipeId] = std::move(hint);
	}
	if(!reader.good())
		Log::error("mtg_hint.nbin ends too early");
	return hints;
}

std::vector<int> CreationManager::getJustOpenedMtgIds()
{
	std::vector<int> opened;
	// The tales stay locked here, so the same ids come back on each call until setMtgState is
	// called for them.
	for(const MTG_INFO& tale : loadMtgMasterData(-1, 0, false, MTG_INFO::Locked))
		if(mayBeOffered(tale.unlock) && isReady(tale.unlock))
			opened.push_back(tale.id);
	return opened;
}

std::map<int, int> CreationManager::getCharaRelatedMtgIds(int charaId)
{
	std::map<int, int> relations;
	int next = 0;
	for(const MTG_INFO& tale : loadMtgMasterData(-1, 0, false, MTG_INFO::Locked))
	{
		const auto member = tale.unlock.memberLevels.find(charaId);
		if(!mayBeOffered(tale.unlock) || member == tale.unlock.memberLevels.end() || !member->second)
			continue;
		// Of the tales above the character's level only the first in table order is kept. At level
		// 5, tales that need 3, 5, 7 and 9 give ReadyNow or OthersMissing for the first two,
		// NextByLevel for the third and nothing for the last.
		if(levelOf(charaId) >= member->second)
			relations[tale.id] = isReady(tale.unlock) ? ReadyNow : OthersMissing;
		else if(!next)
			next = tale.id;
	}
	if(next)
		relations[next] = NextByLevel;
	return relations;
}

std::string CreationManager::createUnknowMtgTitle(const MTG_INFO& tale)
{
	std::vector<int> members;
	for(const auto& [charaId, level] : tale.unlock.memberLevels)
		members.push_back(charaId);
	const std::vector<std::string> names = CharaManager::getCharaNames(members);
	// The title is shown only when no member has a name to show.
	return names.empty() ? "語り声 " + tale.title : VantoUtil::joinArray(names, "と") + "の語り声";
}

std::vector<std::string> CreationManager::getMtgRoomDefImageName(int worldLine)
{
	static const std::vector<std::vector<std::string>> rooms = {
		{"Images/creation/cbg/creation_room_wall_ima.png", "Images/creation/cbg/creation_room_floor_tatami.jpg"},
		{"Images/creation/cbg/creation_room_wall_heian.png", "Images/creation/cbg/creation_room_floor_heigen.jpg"},
		{"Images/creation/cbg/creation_room_wall_living.png", "Images/creation/cbg/creation_room_floor_living.jpg"},
	};
	return worldLine >= 0 && worldLine < std::ssize(rooms) ? rooms[static_cast<size_t>(worldLine)]
														   : std::vector<std::string>();
}

void CreationManager::cookRecipeItem(int itemId, bool add)
{
	// A material that is listed twice is given or taken twice.
	for(const int material : ItemManager::getItemInfo(itemId).materialIds)
		if(add)
			ItemManager::addItem(material, 1);
		else
			ItemManager::decItem(material, 1);
}
