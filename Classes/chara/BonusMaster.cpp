/*
 * Builds the lists of what a companion can give and keeps record of what has been bought. Part 0
 * is read from a table for each companion, where readBonus turns a row into a bonus; part 1 comes
 * from the fixed rows in secondPart. Loading and saving both go by recordOwner, so the twins share
 * one list and one record. isObtained and obtain find that record through the part and charaId
 * that loading has put into the bonus.
 */
#include "BonusMaster.h"

#include "CharaManager.h"
#include "Cost.h"
#include "MasterTable.h"
#include "SoundProManager.h"

#include <algorithm>
#include <array>

namespace {
using Bonus = BONUS_MASTER_DATA;

// The position is the bonus's part, so the order of the two must stay.
const std::array obtained = {SavedFamily<std::vector<std::string>>("SAVED_KEY_BONUS_OBTAIN_FLAG_"),
	SavedFamily<std::vector<std::string>>("SAVED_KEY_BONUS_V2_OBTAIN_FLAG_")};

Saved<std::vector<std::string>> obtainedOf(const Bonus& bonus)
{
	// at() throws for a part other than 0 or 1 instead of reading beyond the array.
	return obtained.at(static_cast<size_t>(bonus.part))[CharaManager::recordOwner(bonus.charaId)];
}

std::string nameOfTwin(int charaId)
{
	return "(" + CharaManager::getCharaNameFromId(charaId) + ")";
}

// --- The first part: what the table calls by these words, and voices, whose names stand in their place.
struct Word
{
	std::string_view word;
	int kind = 0;
	int price = 0;
	std::string_view label;
};
constexpr std::array words = {
	Word{"title", Bonus::TitleCall, 30000, "タイトルコールの声"},
	Word{"whole", Bonus::WholeImage, 200000, "全身イメージ"},
	Word{"rough", Bonus::RoughImage, 200000, "ちびラフ画"},
	Word{"icon", Bonus::ChibiIcon, 200000, "ちびアイコン"},
};
constexpr int voicePrice = 80000;

enum Column
{
	Id,
	Label,
	Text,
	WordOrCue,
	Part,
};

Bonus readBonus(const MasterRow& row, int charaId)
{
	Bonus bonus = {.id = row.number(Id), .charaId = charaId, .cue = row.text(WordOrCue)};
	// No match gives null, which means that the column holds a voice's name. Such a row brings its
	// own label and text and costs voicePrice; the others take label and price from the list of
	// words and leave text empty.
	const Word* word = firstOf(words, [&](const Word& one) { return one.word == bonus.cue; });
	const bool isVoice = !word;
	if(isVoice)
	{
		bonus.label = row.text(Label);
		bonus.text = row.lines(Text);
		bonus.price = voicePrice;
	}
	else
	{
		bonus.kind = word->kind;
		bonus.label = word->label;
		bonus.price = word->price;
	}
	// On the sketch both of them are drawn.
	if(charaId != CharaManager::twin || bonus.kind == Bonus::RoughImage)
		return bonus;
	// A voice shows by the prefix of its name whose it is. For the other kinds the Text column
	// tells it, as their cue is just the word.
	const std::string whose = isVoice ? bonus.cue : row.text(Text);
	if(!whose.starts_with(CharaManager::getCharaPrefixFromId(CharaManager::twin)))
		bonus.charaId = CharaManager::secondTwin;
	// This has to wait until charaId is settled, since the length depends on the owner's prefix.
	// One more character goes with it: a prefix of four letters takes five off the front.
	// voicePath passes the owner on separately.
	if(isVoice)
		bonus.cue.erase(0, CharaManager::getCharaPrefixFromId(bonus.charaId).size() + 1);
	bonus.label += nameOfTwin(bonus.charaId);
	return bonus;
}

// --- The second part: the same for all.
struct Row
{
	int kind = 0;
	std::string_view label;
	std::string_view cue;
	int price = 0;
};
constexpr std::array secondPart = {
	Row{Bonus::KtDictionary, "言魂図鑑１", "0", 1000000},
	Row{Bonus::KtDictionary, "言魂図鑑２", "1", 1000000},
	Row{Bonus::HomeMessages, "HOMEセリフ集１", "1", 800000},
	Row{Bonus::HomeMessages, "HOMEセリフ集２", "2", 800000},
	Row{Bonus::HomeMessages, "HOMEセリフ集３", "3", 800000},
	Row{Bonus::HomeMessages, "HOMEセリフ集４", "4", 800000},
	Row{Bonus::ChibiViewer, "ちびキャラビューアー", "1", 5000000},
};

void addSecondPart(std::vector<Bonus>& bonuses, int charaId)
{
	const bool isTwin = CharaManager::recordOwner(charaId) == CharaManager::twin;
	for(const Row& row : secondPart)
	{
		const bool isShared = row.kind == Bonus::KtDictionary;
		// The twins have the same cards.
		if(isShared && charaId == CharaManager::secondTwin)
			continue;
		// Others than the twins get no addition. For the twins the shared cards are marked as
		// common and the rest bears a name.
		const std::string whose = !isTwin ? "" : isShared ? "(共通)" : nameOfTwin(charaId);
		// Ids run on through the whole list: the first twin gets 1 to 7 and the second 8 to 12, as
		// the two shared rows are left out. They are what the save holds, so moving or inserting a
		// row would tie old purchases to other things.
		bonuses.push_back({.id = static_cast<int>(bonuses.size()) + 1,
			.kind = row.kind,
			.charaId = charaId,
			.part = 1,
			.label = std::string(row.label) + whose,
			.cue = std::string(row.cue),
			.price = row.price});
	}
}
}

std::vector<Bonus> Bonus::load(int charaId, int part)
{
	const int owner = CharaManager::recordOwner(charaId);
	std::vector<Bonus> bonuses;
	if(part == 0)
	{
		// Only rows with 0 in their Part column belong to this list.
		for(const MasterRow& row :
			MasterTable("csv_data/oma/" + CharaManager::getCharaPrefixFromId(owner) + "_om.vobin"))
			if(row.number(Part) == 0)
				bonuses.push_back(readBonus(row, owner));
		return bonuses;
	}
	addSecondPart(bonuses, owner);
	if(owner == CharaManager::twin)
		addSecondPart(bonuses, CharaManager::secondTwin);
	return bonuses;
}

bool Bonus::isObtained() const
{
	const std::vector<std::string> ids = obtainedOf(*this);
	return std::find(ids.begin(), ids.end(), std::to_string(id)) != ids.end();
}

bool Bonus::obtain() const
{
	// Ownership is checked first, and for something owned already the payment isn't even tried.
	return !isObtained() && Cost{.money = price}.pay([this] {
		const auto saved = obtainedOf(*this);
		// The list is copied out, extended and assigned back whole, which keeps the ids bought
		// before.
		std::vector<std::string> ids = saved;
		ids.push_back(std::to_string(id));
		saved = ids;
	});
}

std::string Bonus::caption() const
{
	// The twins' labels say whose it is.
	if(CharaManager::recordOwner(charaId) == CharaManager::twin)
		return label;
	return CharaManager::getCharaNameFromId(charaId) + "の" + label;
}

std::string Bonus::voicePath() const
{
	return SoundProManager::createCharaVoiceFilePath(charaId, cue);
}
