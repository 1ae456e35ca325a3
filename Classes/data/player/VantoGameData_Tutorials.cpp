/*
 * Turns rows of the unlock table into tutorials, picks those that the player's progress allows in
 * a scene, and keeps the read marks. Parsing goes by word tables: the first word of a term gives
 * its kind, the second a number or a scene. The list is worked out anew at each call, so it
 * follows changes in tales, stock, stages and age without being told of them.
 */
#include "CreationManager.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "MasterTable.h"
#include "QuestManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WordCode.h"

#include <array>

namespace {
constexpr std::string_view tablePath = "csv_data/tutorial_unlock_data.vobin";

using enum Lesson::Term;
// StageTerm has no word of its own: its number is the third word of a chp term.
constexpr std::array terms = {WordCode{"chp", ChapterTerm}, WordCode{"sc", SceneTerm}, WordCode{"mtg", TaleTerm},
	WordCode{"tuto", ReadTerm}, WordCode{"age", AgeTerm}, WordCode{"tool", ToolTerm}, WordCode{"after", AfterTerm}};

constexpr std::array kinds = {WordCode{"talk", GAME_TUTORIAL_INFO::Talk}, WordCode{"mtg", GAME_TUTORIAL_INFO::Tale},
	WordCode{"mtgf", GAME_TUTORIAL_INFO::TaleFull}, WordCode{"place", GAME_TUTORIAL_INFO::Place},
	WordCode{"chapter", GAME_TUTORIAL_INFO::ChapterTalk}, WordCode{"chapimg", GAME_TUTORIAL_INFO::ChapterPicture}};
constexpr std::array scenes = {WordCode{"home", Lesson::AtHome}, WordCode{"creation", Lesson::AtCreation},
	WordCode{"squest", Lesson::OnTheMap}, WordCode{"shopping", Lesson::InTheShop},
	WordCode{"hounou", Lesson::AtTheOffering}};

GAME_TUTORIAL_INFO readTutorial(const MasterRow& row)
{
	return {
		row.number(0), row.text(3), codeOf(kinds, row.text(2)), VantoGameData::getTutorialUnlockTermStr(row.text(1))};
}

// The terms are joined by "and": the first that fails keeps the tutorial back.
bool mayAppear(const GAME_TUTORIAL_INFO& tutorial, int sceneCode)
{
	const auto term = [&](int kind) { return valueOf(tutorial.unlockTerms, kind); };
	if(tutorial.unlockTerms.empty())
		return false;
	if(term(SceneTerm) && term(SceneTerm) != sceneCode)
		return false;
	if(term(TaleTerm) && CreationManager::getMtgState(term(TaleTerm)) != MTG_INFO::Done)
		return false;
	// A stock of 0 passes; only a negative one keeps the tutorial back.
	if(term(ToolTerm) && ItemManager::getItemStock(term(ToolTerm)) < 0)
		return false;
	if(isTaught(tutorial.id))
		return false;
	// Who wasn't at home in time would hear it from people who don't live in the next age.
	if(tutorial.unlockTerms.contains(AgeTerm) && term(AgeTerm) != VantoGameData::getCurrentWorldLine())
		return false;
	// Chapter and stage make one condition: chp_2_5 wants stage 5 of chapter 2 cleared. With stage
	// 0 the chapter isn't looked at either.
	if(term(StageTerm) &&
		QuestManager::getQuestStageProgress(term(ChapterTerm), term(StageTerm)) != QUEST_STAGE_INFO::Cleared)
		return false;
	return !term(ReadTerm) || isTaught(term(ReadTerm));
}
}

const SavedFamily<int> VantoGameData::savedTutorials("SAKTUTO");

GAME_TUTORIAL_INFO VantoGameData::getTutorialById(int id)
{
	// The first row with the id wins, and its terms are not tested. Without a match the answer has
	// id 0 and kind None.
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

std::map<int, int> VantoGameData::getTutorialUnlockTermStr(std::string_view text)
{
	std::map<int, int> result;
	if(text == "0")
		return result;
	for(const std::string& term : VantoUtil::splitString(text, "+"))
	{
		const std::vector<std::string> words = VantoUtil::splitString(term, "_");
		// A word that is missing reads as empty text instead of reaching past the end of the
		// vector.
		const auto word = [&](size_t index) { return index < words.size() ? std::string_view(words[index]) : ""; };
		const int kind = codeOf(terms, word(0));
		// Only a scene is looked up by its word; the other known kinds carry a number. Kind 0
		// stores 0, which still makes the map non-empty.
		result[kind] = kind == SceneTerm ? codeOf(scenes, word(1)) : kind ? VantoUtil::toInt(word(1)) : 0;
		if(kind == ChapterTerm)
			result[StageTerm] = VantoUtil::toInt(word(2));
		// after_5 is stored twice, as AfterTerm 5 and ReadTerm 5. mayAppear tests only the second,
		// so the tutorial waits until 5 is taught.
		if(kind == AfterTerm)
			result[ReadTerm] = result[AfterTerm];
	}
	return result;
}

void VantoGameData::setTutorialReadState(int id)
{
	savedTutorials[id] = 1;
}

int VantoGameData::getTutorialReadState(int id)
{
	// Only reading saves anything here, so that a damaged value says the same.
	const Saved<int> state = savedTutorials[id];
	return state.isDamaged() ? 1 : state.get();
}
