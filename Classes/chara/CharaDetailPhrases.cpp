/*
 * Reads a companion's phrases from the table of its world line, either all of them or those that
 * fit the stages cleared so far. Both loaders share load and differ only in the test that they
 * hand it for each row.
 */
#include "CharaDetailPhrases.h"

#include "CharaManager.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
// "1_3" is the third stage of the first chapter.
bool isCleared(const std::string& stage)
{
	// A name without '_' counts as not cleared: as a start it keeps the phrase back, as an end it
	// never stops it.
	const size_t between = stage.find('_');
	return between != std::string::npos &&
		   QuestManager::isStageCleared(VantoUtil::toInt(stage), VantoUtil::toInt(stage.substr(between + 1)));
}

bool isSaidNow(const MasterRow& row)
{
	const std::string from = row.textOrNone(1);
	const std::string until = row.textOrNone(2);
	// With "1_3" and "2_1" a phrase is said from the clearing of 1_3 until that of 2_1. An empty
	// side sets no limit.
	return (from.empty() || isCleared(from)) && (until.empty() || !isCleared(until));
}

std::vector<CHARA_DETAIL_PHRASE_INFO> load(int charaId, int worldLine, bool (*isWanted)(const MasterRow& row))
{
	const std::string version = worldLine == 0 ? "" : std::to_string(worldLine + 1);
	const std::string path =
		"csv_data/ph/hm" + version + "/" + CharaManager::getCharaPrefixFromId(charaId) + "_ph" + version + ".vobin";
	std::vector<CHARA_DETAIL_PHRASE_INFO> phrases;
	int number = 0;
	for(const MasterRow& row : MasterTable(path))
	{
		// Counted before the test, so a phrase keeps its row's number whatever is left out above
		// it.
		++number;
		if(isWanted(row))
			phrases.push_back({number, row.number(4) != 0, row.text(3), row.lines(0), row.number(5), row.number(6)});
	}
	return phrases;
}
}

std::vector<CHARA_DETAIL_PHRASE_INFO> CHARA_DETAIL_PHRASE_INFO::loadAll(int charaId, int worldLine)
{
	return load(charaId, worldLine, [](const MasterRow&) { return true; });
}

std::vector<CHARA_DETAIL_PHRASE_INFO> CHARA_DETAIL_PHRASE_INFO::loadPhraseMaster(int charaId)
{
	return load(charaId, VantoGameData::getCurrentWorldLine(), isSaidNow);
}
