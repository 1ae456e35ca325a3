#pragma once

#include <string>
#include <vector>

// Something that a companion says at home.
struct CHARA_DETAIL_PHRASE_INFO
{
	// Its row in the table, from 1.
	int no = 0;
	// The player may hear it again.
	bool hasVoiceButton = false;
	std::string voiceName;
	std::string text;
	int eyeState = 1;
	int mouthState = 1;

	// All that it ever says in an age.
	static std::vector<CHARA_DETAIL_PHRASE_INFO> loadAll(int charaId, int worldLine);
	// What fits to how far the story has come.
	static std::vector<CHARA_DETAIL_PHRASE_INFO> loadPhraseMaster(int charaId);
};
