#pragma once

#include <string>
#include <vector>

// Something that a companion gives for good to whoever pays for it once: a voice, a picture, what it has said at home.
// There are two lists of them, one for each of the story's first two parts. The twins share theirs.
struct BONUS_MASTER_DATA
{
	enum Kind
	{
		Voice = 1,
		TitleCall,
		WholeImage,
		RoughImage,
		ChibiIcon,
		KtDictionary,
		HomeMessages,
		ChibiViewer,
	};

	// Its number in the list.
	int id = 0;
	int kind = Voice;
	// Whose it is: of the twins the one who is seen and heard.
	int charaId = 0;
	// 0 or 1.
	int part = 0;
	std::string label;
	// What the voice says.
	std::string text;
	// The voice's name, or which of several it is.
	std::string cue;
	int price = 0;

	// From the top of the list.
	static std::vector<BONUS_MASTER_DATA> load(int charaId, int part);

	bool isObtained() const;
	// Paid and owned from now on. False, and nothing happens, when it is owned already or the power doesn't suffice.
	bool obtain() const;
	// With whose it is.
	std::string caption() const;
	std::string voicePath() const;
};
