#pragma once

#include "ScriptCommand.h"
#include "ScriptResources.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// What a talk's file says of the whole talk.
struct CHAT_DATA_HEADER
{
	int msgCount = 0;
	// The tutorial's page that follows the last message.
	int tutorialImageId = 0;
	// Where joint attacks show those who speak.
	std::map<int, Vec2> charaPosMap;
	ScriptResources resources;
};

struct CHAT_CH_FACE
{
	int eyeState = 1;
	int mouthState = 1;
	int emotionId = 0;
};

// One message of a talk.
struct CHAT_MSG_DEF
{
	std::string text;
	int charaId = 0;
	bool isLeft = false;
	int imageId = 0;
	// Counted from 1; 0 is none.
	int voiceNo = 0;
	float voiceDelay = 0;
	bool voiceFlag = false;
	CHAT_CH_FACE face;
	std::vector<int> contextIds;

	// --- What its commands do. Tea talks share some of them.
	void parseImage(ScriptArguments& arguments) { imageId = arguments.number(); }
	void parsePlayVoice(ScriptArguments& arguments);
	void parseEmotion(ScriptArguments& arguments) { face.emotionId = arguments.number(); }
	void parseFace(ScriptArguments& arguments);
	void parseContext(ScriptArguments& arguments);
	void parseNothing(ScriptArguments&) {}
};

// Reads talks (".vocht").
class TalkFileParser
{
public:
	// By the path below the folder of the talks. What can't be read has no messages; a file that is cut has those that
	// are whole.
	static void loadChatData(std::string_view path, CHAT_DATA_HEADER& header, std::vector<CHAT_MSG_DEF>& messages);
};
