/*
 * Samples the running game and books what changed since the last sample on the latest chapter.
 * Each note() books time first, then power, then what the events say of battles, and at most every
 * two seconds it looks for growth and for new places, tales and memories. What is reached goes by
 * name into a set, so it is told once. isStuck() and lines() only read what note() has gathered,
 * so time stands still for them between calls.
 */
#include "Journal.h"

#include "CharaManager.h"
#include "Clock.h"
#include "CreationManager.h"
#include "GachaManager.h"
#include "KtMtgParserView.h"
#include "QuestBattleView.h"
#include "QuestManager.h"
#include "QuestScene.h"
#include "TalkParserView.h"
#include "TextEventView.h"
#include "VantoGameData.h"
#include "WorldLine.h"

#include <algorithm>
#include <cstdio>
#include <numeric>

namespace {
// The battle of the prologue is fought with power that isn't the player's own.
constexpr int lent = 100000;

// Empty while there are no companions; note() relies on that to tell "nobody yet" from real
// levels.
std::string levels()
{
	std::string words;
	for(const int charaId : CharaManager::getValidGameCharaList())
		words += (words.empty() ? "" : " ") + std::to_string(CharaManager::getSavedCharaBaseInfo(charaId).loveLevel);
	return words;
}

// Takes values as printf does, so strings must come as c_str(). Whatever goes beyond 299
// characters is cut off.
template <class... Values>
std::string line(const char* pattern, Values... values)
{
	std::array<char, 300> words = {};
	std::snprintf(words.data(), words.size(), pattern, values...);
	return words.data();
}
}

Journal::Journal(Driver& game)
	: game_(game), begin_(Clock::seconds()), last_(begin_), money_(VantoGameData::getGameMoney())
{
	// Fills reached_ with what was cleared before the journal began, so that it isn't told later
	// as new; the lines that this made are dropped below.
	for(int chapter = 1; chapter <= QuestManager::getLatestChapterNumber(); ++chapter)
		noteSteps(chapter);
	steps_.clear();
}

// The order matters when several are there at once: a battle or a story on the road counts as
// such, and not as walking.
Journal::Activity Journal::activity()
{
	if(game_.find<QuestBattleView>())
		return Fights;
	if(game_.find<TextEventView>() || game_.find<KtMtgParserView>() || game_.find<TalkParserView>())
		return Listens;
	return game_.find<QuestScene>() ? Walks : AtHome;
}

void Journal::note()
{
	const int number = std::max(QuestManager::getLatestChapterNumber(), 1);
	Chapter& chapter = chapters_[number];
	const double now = Clock::seconds();
	// The whole time since the last call goes to what is seen now, so rare calls blur the shares.
	// last_ moves on here, and noteSteps() takes its time from it.
	chapter.seconds[activity()] += now - std::exchange(last_, now);

	const int money = VantoGameData::getGameMoney();
	const int change = money - std::exchange(money_, money);
	// In Kyoto a jump from 500 to 100500 is left out, while a loss of 300 adds 300 to what was
	// spent. money_ has moved on either way, so the next change is measured from the new sum.
	if(std::abs(change) < lent || VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto)
		(change > 0 ? chapter.earned : chapter.spent) += std::abs(change);

	for(const std::string& event : game_.events())
	{
		const auto says = [&](std::string_view name) { return event.find(name) != std::string::npos; };
		const bool isWon = says(QuestBattleView::victory);
		const bool isLost = says(std::string(QuestBattleView::finished) + " 0") || says(QuestBattleView::escaped);
		if(event.starts_with("QuestBattleView"))
		{
			chapter.battles += isWon || isLost;
			chapter.lost += isLost;
		}
	}
	// The rest takes reading many tables.
	constexpr double betweenLooks = 2;
	if(now < lastLook_ + betweenLooks)
		return;
	lastLook_ = now;
	// Nobody is there yet when a part begins.
	if(const std::string grown = levels(); !grown.empty() && grown != chapter.levels)
	{
		// A chapter starts without levels, so its first look counts as growth too and puts off
		// isStuck().
		chapter.levels = grown;
		lastStep_ = now;
	}
	noteSteps(number);
}

void Journal::noteSteps(int chapter)
{
	constexpr int mostPlaces = 20;
	const auto reach = [this](const std::string& name) {
		if(!reached_.insert(name).second)
			return;
		lastStep_ = last_;
		steps_.push_back(line("%5.0f min  %-8s power %d, levels %s", (last_ - begin_) / 60, name.c_str(),
			VantoGameData::getGameMoney(), levels().c_str()));
	};
	for(int stage = 1; stage <= mostPlaces; ++stage)
		if(QuestManager::isStageCleared(chapter, stage))
			reach(std::to_string(chapter) + "-" + std::to_string(stage));
	const std::vector<int> companions = CharaManager::getValidGameCharaList();
	// The size is checked because the level of a party that isn't complete says little, and all_of
	// holds for an empty list. With the weakest at 22, 10 and 20 are reached and 30 isn't.
	for(const int level : {10, 20, 30, 45})
		if(companions.size() == CharaManager::mainCharacters &&
			std::all_of(companions.begin(), companions.end(),
				[=](int charaId) { return CharaManager::getSavedCharaBaseInfo(charaId).loveLevel >= level; }))
			reach("all at " + std::to_string(level));
	for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(-1, 0, false, MTG_INFO::Done))
		reach("tale " + std::to_string(tale.id));
	for(const auto& [id, memory] : GachaManager::sharedManager().objectTable())
		if(GachaManager::getGachaState(id) != GACHA_INFO::Missing)
			reach("memory " + std::to_string(id));
}

bool Journal::isStuck() const
{
	constexpr double patience = 2400;
	// 40 minutes. lastStep_ is 0 until something is reached, and begin_ stands in for it then.
	return last_ - std::max(lastStep_, begin_) > patience;
}

std::vector<std::string> Journal::lines() const
{
	std::vector<std::string> lines = steps_;
	for(const auto& [number, chapter] : chapters_)
	{
		const auto minutes = [&](Activity activity) { return chapter.seconds[activity] / 60; };
		lines.push_back(line("chapter %d: %.0f min (fights %.0f, roads %.0f, stories %.0f, home %.0f), "
							 "%d battles, %d lost, power +%d -%d, levels %s",
			number, std::accumulate(chapter.seconds.begin(), chapter.seconds.end(), 0.0) / 60, minutes(Fights),
			minutes(Walks), minutes(Listens), minutes(AtHome), chapter.battles, chapter.lost, chapter.earned,
			chapter.spent, chapter.levels.c_str()));
	}
	return lines;
}
