#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Cleans and rewrites texts that come from files.
class VantoStringParser
{
public:
	static std::string trimString(std::string_view text, std::string_view characters = " \t\v\r\n");
	static std::string removeSomeChara(std::string_view text, std::string_view part);
	// What was put in is searched again together with what follows it, but never for ever.
	static std::string replaceSomeChara(std::string_view text, std::string_view from, std::string_view to);
	static std::string getFileNameFromFilePath(std::string_view path, std::string_view extension);
	static std::map<std::string, std::string> parseHashTypeString(std::string_view text);
	static std::string wrapLongText(std::string_view text, int limit, std::string_view suffix);
	static std::string getOnlyNumber(std::string_view text, bool decimal);
	static std::vector<std::string> extractTagContent(std::string_view text);
	static void parseOneTag(std::string_view word, std::string& key, std::string& value);
	static std::vector<std::string> parseSubEffectData(std::string_view script);
	static std::vector<std::string> parseImageData(std::string_view script);
	static std::vector<std::string> parseBgData(std::string_view script);
	static std::vector<std::string> parseSoundData(std::string_view script);
};
