/*
 * Reads a flashback from a table of cells: the first is the title, and each five after it make one
 * scene, in the order kind, setting, characters, pictures, message. Characters and pictures are
 * lists packed into a single cell, which readList takes apart.
 */
#include "FlashBackFileParser.h"

#include "CharaManager.h"
#include "GameFiles.h"
#include "VantoUtil.h"
#include "WordCode.h"

namespace {
constexpr size_t recordCells = 5;
constexpr size_t characterFields = 8;
constexpr size_t pictureFields = 6;
constexpr WordCode kinds[] = {
	{"r", ONE_FLASH_INFO::Story}, {"m", ONE_FLASH_INFO::TeaTalk}, {"h", ONE_FLASH_INFO::Home}};

// The entries of a list that have all their fields; "0" is none.
std::vector<std::vector<std::string>> readList(const std::string& cell, std::string_view separator, size_t fields)
{
	std::vector<std::vector<std::string>> entries;
	if(cell == "0")
		return entries;
	// An entry with too few fields is dropped without a word, so callers may index up to the
	// number they asked for; extra fields are ignored.
	for(const std::string& entry : VantoUtil::splitString(cell, "+"))
		if(std::vector<std::string> parts = VantoUtil::splitString(entry, separator); parts.size() >= fields)
			entries.push_back(std::move(parts));
	return entries;
}

float real(const std::string& text)
{
	return static_cast<float>(VantoUtil::toInt(text));
}

ONE_FLASH_INFO readScene(const Data* cells)
{
	ONE_FLASH_INFO scene = {
		.setting = cells[1].text(), .flashType = codeOf(kinds, cells[0].text()), .message = cells[4].text()};
	// "12_100_50_0_1_2_3_1" is character 12 at (100, 50) with option 0, a face made from 1 and 2,
	// motion 3, and flipped.
	for(const auto& parts : readList(cells[2].text(), "_", characterFields))
		scene.charaList.push_back({.charaId = VantoUtil::toInt(parts[0]),
			.pos = {real(parts[1]), real(parts[2])},
			.option = VantoUtil::toInt(parts[3]),
			.faceFlag = CharaManager::parseFaceAnimFlag(parts[4], parts[5]),
			.motionId = VantoUtil::toInt(parts[6]),
			.isFlip = VantoUtil::toInt(parts[7]) != 0});
	// Fields are parted by "/" here, so a "_" in a picture's name doesn't split it.
	for(const auto& parts : readList(cells[3].text(), "/", pictureFields))
		scene.imageList.push_back({.imageName = parts[0],
			.rect = {real(parts[1]), real(parts[2]), real(parts[3]), real(parts[4])},
			.zOrder = VantoUtil::toInt(parts[5])});
	return scene;
}
}

CHAT_CH_FACE ONE_FLASH_INFO_CHARA::face() const
{
	CHAT_CH_FACE face;
	CharaManager::decodeFaceAnimFlag(faceFlag, face.eyeState, face.mouthState);
	return face;
}

FLASH_BACK FlashBackFileParser::loadFlashBackFile(bool isCheerKt, std::string_view memoryKey)
{
	const std::string_view folder = isCheerKt ? "csv_data/flashchkt/flc_" : "csv_data/flashgc/flb_";
	const std::vector<Data> cells =
		GameFiles::getVormaBinaryData(std::string(folder) + std::string(memoryKey) + ".vobin");
	FLASH_BACK flashBack;
	// Without data the result has neither title nor scenes.
	if(cells.empty())
		return flashBack;
	flashBack.title = cells[0].text();
	// Only whole records are read: 11 cells give scenes at 1 and 6, and with 13 the last two are
	// left over.
	for(size_t at = 1; at + recordCells <= cells.size(); at += recordCells)
		flashBack.scenes.push_back(readScene(&cells[at]));
	return flashBack;
}
