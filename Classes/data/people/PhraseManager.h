#pragma once

#include "Object.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// A short line of a character, with its voice.
struct PHRASE_INFO
{
	int phraseId = 0;
	int charaId = 0;
	std::string phraseKey;
	bool fMark = false;
	std::string voiceName;
	std::string phraseText;
	int phraseParam1 = 0;
	int phraseParam2 = 0;
};

// Short lines of the characters, from tables that are plain text. One table at a time is kept.
class PhraseManager : public Object
{
public:
	static PhraseManager& sharedManager();
	virtual bool init() { return true; }
	void initData() {}

	static std::vector<PHRASE_INFO> getPhraseFile(std::string_view table);
	// The first with that key, or an empty one.
	static PHRASE_INFO getOnePhraseFromFile(std::string_view table, std::string_view key);

	// Answers the last phrase that was kept, null for an empty table.
	const PHRASE_INFO* loadPhraseFileToCache(std::string_view table);
	void unloadPhraseFileCache() { phrases_.clear(); }
	// An empty one for what the table lacks.
	const PHRASE_INFO& getCharaPhraseFromCache(int charaId, std::string_view key) const;
	const PHRASE_INFO* getCharaPhraseFromCacheById(int phraseId) const;
	void loadPhraseVoiceList(int charaId, const std::vector<std::string>& keys) const;
	void unloadPhraseVoice(int charaId, std::string_view key) const;

private:
	// By "character_key", in the order of these texts.
	std::map<std::string, PHRASE_INFO, std::less<>> phrases_;
};
