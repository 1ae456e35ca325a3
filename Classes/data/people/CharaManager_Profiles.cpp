/*
 * Answers what the game shows about a character, and puts the player's name into texts. Profile
 * entries and situation voices are read from their tables at each call, while colours and voice
 * credits come from a fixed list in the code. Locks are parsed from text first and then checked,
 * those of love against the character's growth record.
 */
#include "CharaManager.h"
#include "MasterTable.h"
#include "Random.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

// What the characters tell of themselves, and the player's name.

namespace {
struct Personality
{
	int charaId = 0;
	Colour colour;
	std::string_view voiceCredit;
};

// The second twin has no entry: its colour is found through the record's owner, its credit is
// given in getCharaCv.
constexpr std::array<Personality, 19> personalities = {{
	{1, {189, 23, 61}, "合成音声・壱"},
	{2, {55, 39, 112}, "合成音声・弐"},
	{3, {6, 138, 62}, "合成音声・参"},
	{4, {217, 78, 143}, "合成音声・肆"},
	{5, {54, 89, 153}, "合成音声・伍"},
	{6, {0, 141, 84}, "合成音声・陸\n（囁きの声）"},
	{7, {225, 113, 31}, "合成音声・漆"},
	{8, {229, 166, 3}, "合成音声・捌"},
	{9, {131, 148, 42}, "合成音声・玖"},
	{10, {178, 156, 57}, "合成音声・拾"},
	{11, {177, 14, 97}, "合成音声・拾壱"},
	{12, {120, 53, 138}, "合成音声・拾弐"},
	{13, {255, 200, 200}, "合成音声・春"},
	{14, {255, 255, 255}, "合成音声・鈴"},
	{15, {230, 230, 230}, "合成音声・影"},
	{16, {60, 60, 60}, "合成音声・影"},
	{17, {200, 40, 30}, ""},
	{18, {230, 100, 120}, ""},
	{19, {10, 60, 180}, ""},
}};

// Null for an id without an entry, so callers need a fallback.
const Personality* personalityOf(int charaId)
{
	return firstOf(personalities, [charaId](const Personality& candidate) { return candidate.charaId == charaId; });
}

constexpr std::string_view nameToken = "MY_NAME";

enum LockKind
{
	ByLove = 1,
	ByChapter = 2,
	ByPhrase = 3,
};
}

// Keeps the entries that the given level has reached.
std::vector<ONE_CHARA_PROFILE_INFO> CharaManager::loadCharaProfileMaster(int charaId, int level, bool second)
{
	const std::string path = "csv_data/prof/" + getCharaPrefixFromId(charaId) + (second ? "_pf2.vobin" : "_pf.vobin");
	std::vector<ONE_CHARA_PROFILE_INFO> entries;
	int rowNumber = 0;
	for(const MasterRow& row : MasterTable(path))
	{
		// Counted before the test, so hidden rows keep their numbers: if the rows need levels 1, 9
		// and 3, level 5 gets rows 1 and 3.
		++rowNumber;
		if(row.number(0) <= level)
			entries.push_back({.rowNumber = rowNumber,
				.question = row.text(1),
				.answer = row.text(2),
				.voice = row.textOrNone(3),
				.requiredLevel = row.number(0)});
	}
	return entries;
}

// "0" means no lock and "love_5" gives ByLove and 5. An unknown word before the "_" changes value
// but leaves kind as it was.
void CharaManager::parseCharaProfileLockState(std::string_view text, int& kind, int& value)
{
	if(text == "0")
	{
		kind = 0;
		value = 0;
		return;
	}
	const std::vector<std::string> parts = VantoUtil::splitString(text, "_");
	// Neither kind nor value is written here, so the caller should set both beforehand.
	if(parts.size() < 2)
		return;
	if(parts[0] == "love")
		kind = ByLove;
	else if(parts[0] == "ch")
		kind = ByChapter;
	else if(parts[0] == "ph")
		kind = ByPhrase;
	value = VantoUtil::toInt(parts[1]);
}

// Only love is measured here, by the level of the record's owner. A phrase lock stays closed, and
// any other kind counts as open.
bool CharaManager::checkProfileIsUnLocked(int charaId, int kind, int value)
{
	if(kind == ByLove)
		return getCharaBaseInfo(charaId).loveLevel >= value;
	return kind != ByPhrase;
}

// The situation is the column to read. Column 0 holds the id, so situations start from 1.
std::string CharaManager::getSituationVoice(int charaId, int situation)
{
	for(const MasterRow& row : MasterTable("csv_data/chara_situ_voice.vobin"))
		if(row.number(0) == charaId)
			return situation >= 1 ? row.textOrNone(situation) : "";
	return {};
}

// White for a character without an entry; a brightening of 0 leaves the colour as it is.
Colour CharaManager::getCharaPersonalColor(int charaId, int brightening)
{
	const Personality* personality = personalityOf(recordOwner(charaId));
	const Colour colour = personality ? personality->colour : white;
	return brightening ? ViewHelper::createAddColor(colour, brightening) : colour;
}

std::string CharaManager::getCharaCv(int charaId)
{
	if(charaId == secondTwin)
		return "合成音声・双";
	const Personality* personality = personalityOf(charaId);
	return std::string(personality ? personality->voiceCredit : "");
}

// Only the first twin can be exchanged, and only once the second has joined; an odd draw then
// gives the second. In other cases no random number is used up.
int CharaManager::convertRandUkyo(int charaId)
{
	return charaId == twin && isJoinedChara(secondTwin) && Random::next() % 2 ? secondTwin : charaId;
}

const Saved<std::string> CharaManager::savedPlayerName("SAVED_KEY_PLAYER_NAME");

std::string CharaManager::getPlayerName(bool usePronoun)
{
	if(usePronoun)
		return "私";
	return savedPlayerName;
}

std::string CharaManager::convertPlayerNameFromTexts(std::string_view text)
{
	// In one pass, so that a player may well be called like the token.
	std::string result;
	size_t from = 0;
	for(size_t at = text.find(nameToken); at != text.npos; at = text.find(nameToken, from))
	{
		// The name goes straight to the result and the search continues behind the token in the
		// source text, so a name that contains the token isn't replaced again.
		result.append(text.substr(from, at - from)).append(getPlayerName(false));
		from = at + nameToken.size();
	}
	// The rest after the last token, or the whole text if there was none.
	return result.append(text.substr(from));
}
