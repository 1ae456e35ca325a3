/*
 * Turns a talk's file into a header and a list of messages. The file is read strictly from front
 * to back: the number of messages, the tutorial's page, the speakers' places, the names of voices
 * and images, then the messages. The speakers come first because readMessage needs their sides to
 * place each bubble. Commands inside a message are looked up in a table and fill in its fields.
 */
#include "TalkFileParser.h"

#include "CharaManager.h"
#include "GameFiles.h"
#include "Log.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

namespace {
enum Side
{
	Neither = 0,
	Left = 1,
	Right = 2,
};
constexpr int middleOfTheScreen = 159;

struct Standing
{
	Side side = Neither;
	Vec2 place;
};

// "1" is left, "2" right, and "x,y" a place of its own. A lone x moves somebody who had one before.
Standing readStanding(const std::string& place, Vec2 before)
{
	if(place == "1")
		return {Left, {-1, 0}};
	if(place == "2")
		return {Right, {1, 0}};
	// "200,120" lies beyond 159 and is therefore right; "159,120" is still left. A lone "80" after
	// a place with y 120 becomes 80,120 and belongs to neither side.
	const std::vector<std::string> numbers = VantoUtil::splitString(place, ",");
	const int x = VantoUtil::toInt(place);
	if(numbers.size() < 2)
		return {Neither, {static_cast<float>(x), before.y}};
	return {x > middleOfTheScreen ? Right : Left,
		{static_cast<float>(x), static_cast<float>(VantoUtil::toInt(numbers[1]))}};
}

// Who speaks from which side.
std::map<int, Side> readSpeakers(const std::string& entries, CHAT_DATA_HEADER& header)
{
	// "5_1+7_200,120" puts 5 at the left and 7 at the right. If somebody is named twice, the later
	// entry wins, and a lone x builds on the earlier one.
	std::map<int, Side> sides;
	for(const std::string& entry : VantoUtil::splitString(entries, "+"))
	{
		const std::vector<std::string> parts = VantoUtil::splitString(entry, "_");
		if(parts.size() < 2)
			continue;
		const int charaId = VantoUtil::toInt(parts[0]);
		// Creates a place at zero for a newcomer. Being a reference, it gives readStanding the old
		// place and takes the new one below.
		Vec2& place = header.charaPosMap[charaId];
		const Standing standing = readStanding(parts[1], place);
		sides[charaId] = standing.side;
		place = standing.place;
	}
	return sides;
}

std::string shownText(std::string_view text)
{
	// The replacement runs last, so it also covers the player's name once that is filled in.
	return VantoStringParser::replaceSomeChara(CharaManager::convertPlayerNameFromTexts(text), "鬼滅", "鬼討");
}

// Commands tied to parseNothing are known but have no effect here; listing them keeps them from
// being passed over as unknown.
constexpr ScriptAct<CHAT_MSG_DEF> acts[] = {
	{"SPR", &CHAT_MSG_DEF::parseImage},
	{"SOE", &CHAT_MSG_DEF::parseNothing},
	{"PVO", &CHAT_MSG_DEF::parsePlayVoice},
	{"PSE", &CHAT_MSG_DEF::parseNothing},
	{"SKS", &CHAT_MSG_DEF::parseNothing},
	{"CEM", &CHAT_MSG_DEF::parseEmotion},
	{"FAC", &CHAT_MSG_DEF::parseFace},
	{"CNT", &CHAT_MSG_DEF::parseContext},
};

bool readMessage(ByteReader& file, const std::map<int, Side>& sides, CHAT_MSG_DEF& message)
{
	message.charaId = file.i32();
	ScriptPassage passage;
	if(!passage.read(file))
		return false;
	message.text = shownText(passage.text);
	const auto side = sides.find(message.charaId);
	// Whoever has no side, or isn't listed at all, speaks from the right.
	message.isLeft = side != sides.end() && side->second == Left;
	for(const ScriptCommand& command : passage.commands)
		if(!carryOut<CHAT_MSG_DEF>(message, acts, command))
			passOver(command);
	return true;
}
}

void CHAT_MSG_DEF::parsePlayVoice(ScriptArguments& arguments)
{
	voiceNo = arguments.number();
	voiceFlag = arguments.flag();
	voiceDelay = arguments.seconds();
}

void CHAT_MSG_DEF::parseFace(ScriptArguments& arguments)
{
	face.eyeState = arguments.number();
	face.mouthState = arguments.number();
}

void CHAT_MSG_DEF::parseContext(ScriptArguments& arguments)
{
	// The first number says how many follow. Should it promise 3 and only 2 be there, those 2 are
	// kept; zero or less gives none.
	for(int left = arguments.number(); left > 0 && !arguments.atEnd(); --left)
		contextIds.push_back(arguments.number());
}

// Messages are appended and msgCount counts the whole list, so hand in an empty one. When the file
// gives no bytes, header and messages stay untouched.
void TalkFileParser::loadChatData(std::string_view path, CHAT_DATA_HEADER& header, std::vector<CHAT_MSG_DEF>& messages)
{
	std::string bytes = GameFiles::getGameData(path, GameFiles::Talks);
	// A missing file was already told.
	if(bytes.empty())
		return;
	ByteReader file(std::move(bytes));
	const int count = file.i32();
	header.tutorialImageId = file.i32();
	const std::map<int, Side> sides = readSpeakers(file.text(), header);
	header.resources.voices = readNames(file);
	header.resources.images = readNames(file);
	// The count comes from the file, so the state of the reader is tested too; otherwise a cut
	// file would keep the loop going to the promised end.
	for(int i = 0; i < count && file.good(); ++i)
		if(CHAT_MSG_DEF message; readMessage(file, sides, message))
			messages.push_back(std::move(message));
	header.msgCount = static_cast<int>(messages.size());
	if(header.msgCount < count)
		Log::error(std::string(path) + " ends too early");
}
