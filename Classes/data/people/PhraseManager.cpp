/*
 * Reads phrase tables and keeps one of them as a cache by character and key. loadPhraseFileToCache
 * has to run before the lookups and before voices are loaded or unloaded, since those take the
 * voice name from the cache. getPhraseFile and getOnePhraseFromFile read the table directly and
 * leave the cache alone.
 */
#include "PhraseManager.h"
#include "CharaManager.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>

namespace {
// Shorter rows are skipped; the "f" mark is an optional eighth cell.
constexpr size_t phraseCells = 7;

std::string keyOf(int charaId, std::string_view key)
{
	return std::to_string(charaId) + "_" + std::string(key);
}
}

PhraseManager& PhraseManager::sharedManager()
{
	static Ref<PhraseManager> manager(new PhraseManager);
	return *manager;
}

std::vector<PHRASE_INFO> PhraseManager::getPhraseFile(std::string_view table)
{
	std::vector<PHRASE_INFO> phrases;
	for(const std::vector<std::string>& cells : VantoGameData::getCsvData(table))
		if(cells.size() >= phraseCells)
			phrases.push_back({.phraseId = VantoUtil::toInt(cells[0]),
				.charaId = CharaManager::getCharaIdFromPrefix(cells[1]),
				.phraseKey = cells[2],
				.fMark = cells.size() > phraseCells && cells[phraseCells] == "f",
				.voiceName = cells[3],
				.phraseText = VantoUtil::changeSeparatorToChLine(cells[6], "+", 0),
				.phraseParam1 = VantoUtil::toInt(cells[4]),
				.phraseParam2 = VantoUtil::toInt(cells[5])});
	return phrases;
}

// The first phrase with this key, whichever character it belongs to, or an empty one.
PHRASE_INFO PhraseManager::getOnePhraseFromFile(std::string_view table, std::string_view key)
{
	const std::vector<PHRASE_INFO> phrases = getPhraseFile(table);
	const auto found = std::find_if(
		phrases.begin(), phrases.end(), [key](const PHRASE_INFO& phrase) { return phrase.phraseKey == key; });
	return found == phrases.end() ? PHRASE_INFO() : *found;
}

const PHRASE_INFO* PhraseManager::loadPhraseFileToCache(std::string_view table)
{
	// Pointers and references to phrases of the earlier table end here.
	phrases_.clear();
	const PHRASE_INFO* last = nullptr;
	for(PHRASE_INFO& phrase : getPhraseFile(table))
	{
		// Built before the phrase is moved into the map. If character and key come twice, the
		// later row replaces the earlier.
		std::string key = keyOf(phrase.charaId, phrase.phraseKey);
		last = &phrases_.insert_or_assign(std::move(key), std::move(phrase)).first->second;
	}
	// The table's last phrase, or null when it had none.
	return last;
}

const PHRASE_INFO& PhraseManager::getCharaPhraseFromCache(int charaId, std::string_view key) const
{
	return valueOf(phrases_, keyOf(charaId, key));
}

// Looks through the whole cache, as it is sorted by key and not by id.
const PHRASE_INFO* PhraseManager::getCharaPhraseFromCacheById(int phraseId) const
{
	for(const auto& [key, phrase] : phrases_)
		if(phrase.phraseId == phraseId)
			return &phrase;
	return nullptr;
}

void PhraseManager::loadPhraseVoiceList(int charaId, const std::vector<std::string>& keys) const
{
	for(const std::string& key : keys)
		SoundProManager::sharedManager().preloadSound(
			SoundProManager::createCharaVoiceFilePath(charaId, getCharaPhraseFromCache(charaId, key).voiceName));
}

// Builds the path as loadPhraseVoiceList does, so the same table must still be cached.
void PhraseManager::unloadPhraseVoice(int charaId, std::string_view key) const
{
	SoundProManager::sharedManager().unloadSound(
		SoundProManager::createCharaVoiceFilePath(charaId, getCharaPhraseFromCache(charaId, key).voiceName));
}
