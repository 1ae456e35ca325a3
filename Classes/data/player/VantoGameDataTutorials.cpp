/*
 * Decides which tutorials of the unlock table may appear in a scene and remembers which were read.
 * Each row becomes a GAME_TUTORIAL_INFO whose term text is parsed into a map from kind of term to
 * number; mayAppear then holds that map against tales, stages, the current age and the read marks.
 * Setting a mark takes that tutorial off the list and can free another that waits for it.
 */
#include "CreationManager.h"
#include "Lesson.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "Saved.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WordCode.h"

#include <array>

namespace {
constexpr std::string_view tablePath = "csv_data/tutorial_unlock_data.vobin";
const SavedFamily<int> readStates("SAKTUTO");

enum Term
{
	UnknownTerm = 0,
	ChapterTerm = 1,
	StageTerm = 2,
	SceneTerm = 3,
	TaleTerm = 4,
	ReadTerm = 5,
	AgeTerm = 6,
};

constexpr std::array kinds = {WordCode{"talk", GAME_TUTORIAL_INFO::Talk}, WordCode{"mtg", GAME_TUTORIAL_INFO::Tale},
	WordCode{"mtgf", GAME_TUTORIAL_INFO::TaleFull}, WordCode{"place", GAME_TUTORIAL_INFO::Place},
	WordCode{"chapter", GAME_TUTORIAL_INFO::ChapterTalk}, WordCode{"chapimg", GAME_TUTORIAL_INFO::ChapterPicture}};
constexpr std::array scenes = {WordCode{"home", Lesson::AtHome}, WordCode{"creation", Lesson::AtCreation},
	WordCode{"squest", Lesson::OnTheMap}, WordCode{"shopping", Lesson::InTheShop},
	WordCode{"hounou", Lesson::AtTheOffering}};

GAME_TUTORIAL_INFO readTutorial(const MasterRow& row)
{
	// Braces fill the members in the order of the struct, so the columns are taken as 0, 3, 2, 1:
	// id, name, kind, terms.
	return {
		row.number(0), row.text(3), codeOf(kinds, row.text(2)), VantoGameData::getTutorialUnlockTermStr(row.text(1))};
}

// The age is asked with contains because 0 is a real age, Kyoto; the other terms take 0 for "not
// set".
bool mayAppear(const GAME_TUTORIAL_INFO& tutorial, int sceneCode)
{
	const auto term = [&](int kind) { return valueOf(tutorial.unlockTerms, kind); };
	// A terms column of "0" ends here: such a tutorial is not listed, though getTutorialById still
	// finds it.
	if(tutorial.unlockTerms.empty())
		return false;
	if(term(SceneTerm) && term(SceneTerm) != sceneCode)
		return false;
	if(term(TaleTerm) && CreationManager::getMtgState(term(TaleTerm)) != MTG_INFO::Done)
		return false;
	if(VantoGameData::getTutorialReadState(tutorial.id))
		return false;
	// Who wasn't at home in time would hear it from people who don't live in the next age.
	if(tutorial.unlockTerms.contains(AgeTerm) && term(AgeTerm) != VantoGameData::getCurrentWorldLine())
		return false;
	if(term(StageTerm) &&
		QuestManager::getQuestStageProgress(term(ChapterTerm), term(StageTerm)) != QUEST_STAGE_INFO::Cleared)
		return false;
	return !term(ReadTerm) || VantoGameData::getTutorialReadState(term(ReadTerm));
}
}

GAME_TUTORIAL_INFO VantoGameData::getTutorialById(int id)
{
	for(const MasterRow& row : MasterTable(tablePath))
		if(row.number(0) == id)
			return readTutorial(row);
	return {};
}

std::vector<GAME_TUTORIAL_INFO> VantoGameData::getCurrentValidTutorial(int sceneCode)
{
	std::vector<GAME_TUTORIAL_INFO> valid;
	for(const MasterRow& row : MasterTable(tablePath))
		if(GAME_TUTORIAL_INFO tutorial = readTutorial(row); mayAppear(tutorial, sceneCode))
			valid.push_back(std::move(tutorial));
	return valid;
}

// Terms are joined by + and their words by _: chp_3_2+sc_home gives ChapterTerm 3, StageTerm 2 and
// SceneTerm AtHome. A kind given twice keeps its last number.
std::map<int, int> VantoGameData::getTutorialUnlockTermStr(std::string_view terms)
{
	std::map<int, int> result;
	if(terms == "0")
		return result;
	for(const std::string& term : VantoUtil::splitString(terms, "+"))
	{
		const std::vector<std::string> words = VantoUtil::splitString(term, "_");
		const auto word = [&](size_t index) { return index < words.size() ? std::string_view(words[index]) : ""; };
		if(word(0) == "chp")
		{
			result[ChapterTerm] = VantoUtil::toInt(word(1));
			result[StageTerm] = VantoUtil::toInt(word(2));
		}
		else if(word(0) == "sc")
			result[SceneTerm] = codeOf(scenes, word(1));
		else if(word(0) == "mtg")
			result[TaleTerm] = VantoUtil::toInt(word(1));
		else if(word(0) == "tuto")
			result[ReadTerm] = VantoUtil::toInt(word(1));
		else if(word(0) == "age")
			result[AgeTerm] = VantoUtil::toInt(word(1));
		else
			result[UnknownTerm] = 0;
	}
	return result;
}

void VantoGameData::setTutorialReadState(int id)
{
	readStates[id] = 1;
}

// A damaged mark counts as read, so its tutorial stays away and those that wait for it are not
// held up.
int VantoGameData::getTutorialReadState(int id)
{
	// Only reading saves anything here, so that a damaged value says the same.
	const Saved<int> state = readStates[id];
	return state.isDamaged() ? 1 : state.get();
}
