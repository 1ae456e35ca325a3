/*
 * Answers who a character is, which pictures show them and how faces are coded, all from constant
 * tables. Ids lead to a drawing record or a zodiac sign, and the record's prefix is what the path
 * builders put into file names. Face codes are packed into one mask by parseFaceAnimFlag and
 * unpacked by decodeFaceAnimFlag, which share the same code tables. An id without a record gets an
 * empty one instead of an error.
 */
#include "CharaManager.h"

#include <algorithm>
#include <array>
#include <span>

// Who the characters are and which pictures show them.

namespace {
struct Sign
{
	int charaId = 0;
	std::string_view kanji;
	std::string_view reading;
	std::string_view animal;
};

// The second twin and the player have a sign but no animal, so converCharaTypePrefixFromId answers
// them with an empty text, as it does for ids not listed here.
constexpr std::array<Sign, 16> signs = {{
	{1, "子", "ねずみ", "nezumi"},
	{2, "丑", "うし", "ushi"},
	{3, "寅", "とら", "tora"},
	{4, "卯", "うさぎ", "usagi"},
	{5, "辰", "たつ", "tatsu"},
	{6, "巳", "へび", "hebi"},
	{7, "午", "うま", "uma"},
	{8, "未", "ひつじ", "hitsuji"},
	{9, "申", "さる", "saru"},
	{10, "酉", "とり", "tori"},
	{11, "戌", "いぬ", "inu"},
	{12, "亥", "いのしし", "inoshishi"},
	{15, "？", "？", "neko"},
	{16, "？", "？", "neko"},
	{CharaManager::secondTwin, "酉", "とり", ""},
	{CharaManager::heroine, "主", "あなた", ""},
}};

const Sign& signOf(int charaId)
{
	// Static because a reference to it is returned and has to outlive the call.
	static constexpr Sign none;
	const auto sign = std::find_if(
		signs.begin(), signs.end(), [charaId](const Sign& candidate) { return candidate.charaId == charaId; });
	return sign == signs.end() ? none : *sign;
}

// Frame names of the eye and mouth states, from state 1 on.
constexpr std::array<std::string_view, 12> eyeNames = {
	"normal", "close", "hosome", "left", "right", "smile", "injure", "cry", "angry", "sp_1", "r_normal", "r_hosome"};
constexpr std::array<std::string_view, 7> mouthNames = {"normal", "open", "smile", "shita", "suneru", "injure", "sp_1"};

std::string_view nameOfState(std::span<const std::string_view> names, int state, std::string_view otherwise)
{
	// States count from 1, the names from 0. State 0, negative numbers and those past the end get
	// the fallback.
	return state >= 1 && state <= std::ssize(names) ? names[static_cast<size_t>(state) - 1] : otherwise;
}

// Faces of scripts and cards are masks: the bit of an eye state is its number, that of a mouth state 16 more. In the
// order in which a mask is read; whatever has none of them is an ordinary face.
struct FaceCode
{
	std::string_view code;
	int state = 0;
};

// The ordinary state stands last so that another bit in the same mask wins over it. Eye states 8
// to 12 have names but no code, so a mask can't bring them out.
constexpr std::array<FaceCode, 7> eyeCodes = {
	{{"cl", 2}, {"ho", 3}, {"le", 4}, {"ri", 5}, {"sm", 6}, {"in", 7}, {"no", 1}}};
// Kept apart from the eyes because the same code can mean another state: "sm" is 3 here and 6
// there.
constexpr std::array<FaceCode, 5> mouthCodes = {{{"op", 2}, {"sm", 3}, {"su", 5}, {"in", 6}, {"no", 1}}};
// The highest eye bit in use is 7 and the lowest mouth bit is 17, so the two halves can't overlap.
constexpr int mouthShift = 16;

int bitOfCode(std::span<const FaceCode> codes, std::string_view code, int shift)
{
	const auto found =
		std::find_if(codes.begin(), codes.end(), [code](const FaceCode& candidate) { return candidate.code == code; });
	// An unknown code sets no bit, which stateOfMask later reads as the ordinary face.
	return found == codes.end() ? 0 : 1 << (found->state + shift);
}

int stateOfMask(std::span<const FaceCode> codes, int mask, int shift)
{
	// The first entry whose bit is set decides, by the order of the table and not by the size of
	// the bit.
	const auto found = std::find_if(codes.begin(), codes.end(),
		[mask, shift](const FaceCode& candidate) { return mask & (1 << (candidate.state + shift)); });
	return found == codes.end() ? 1 : found->state;
}

constexpr std::string_view otherFaceSheet = "Images/characters/sub_face_list.plist";

std::string join(std::initializer_list<std::string_view> pieces)
{
	std::string text;
	for(const std::string_view piece : pieces)
		text += piece;
	return text;
}
}

CharaManager& CharaManager::sharedManager()
{
	// Created at the first call and shared by all later ones.
	static Ref<CharaManager> manager(new CharaManager);
	return *manager;
}

const CHARA_MASTER_DRAW_INFO& CharaManager::getCharaDrawInfo(int charaId)
{
	// Must be static: getCharaNameFromId and getCharaPrefixFromId pass on references into this
	// record.
	static const CHARA_MASTER_DRAW_INFO none;
	for(const CHARA_MASTER_DRAW_INFO& chara : charaDrawTable())
		if(chara.charaId == charaId)
			return chara;
	return none;
}

const CHARA_FACE_PARTS_INFO& CharaManager::getCharaFacePartsInfo_Mini(int charaId)
{
	return valueOf(charaSmallFaceTable(), charaId);
}

std::vector<std::string> CharaManager::getCharaNames(const std::vector<int>& charaIds)
{
	std::vector<std::string> names;
	names.reserve(charaIds.size());
	for(const int charaId : charaIds)
		names.push_back(getCharaNameFromId(charaId));
	return names;
}

int CharaManager::getCharaIdFromPrefix(std::string_view prefix)
{
	for(const CHARA_MASTER_DRAW_INFO& chara : charaDrawTable())
		if(chara.charaPrefix == prefix)
			return chara.charaId;
	// 0 is no character's id in the zodiac or among the companions, so callers can tell a miss by
	// it.
	return 0;
}

std::string CharaManager::getCharaZulName(int charaId, bool reading)
{
	const Sign& sign = signOf(charaId);
	return std::string(reading ? sign.reading : sign.kanji);
}

std::string CharaManager::converCharaTypePrefixFromId(int charaId)
{
	return std::string(signOf(charaId).animal);
}

std::string CharaManager::getCharaEyeImagePrefix(int eyeState)
{
	// A bad eye state falls back to "normal", whereas a bad mouth state gives an empty name.
	return std::string(nameOfState(eyeNames, eyeState, eyeNames.front()));
}

std::string CharaManager::getCharaMouthImagePrefix(int mouthState)
{
	return std::string(nameOfState(mouthNames, mouthState, ""));
}

int CharaManager::parseFaceAnimFlag(std::string_view eyeCode, std::string_view mouthCode)
{
	// Eyes "sm" set bit 6 (64) and mouth "op" sets bit 18 (262144), together 262208;
	// decodeFaceAnimFlag turns that back into states 6 and 2.
	return bitOfCode(eyeCodes, eyeCode, 0) | bitOfCode(mouthCodes, mouthCode, mouthShift);
}

void CharaManager::decodeFaceAnimFlag(int mask, int& eyeState, int& mouthState)
{
	// Each half is read by itself, so a mask of 0 gives state 1 for both.
	eyeState = stateOfMask(eyeCodes, mask, 0);
	mouthState = stateOfMask(mouthCodes, mask, mouthShift);
}

std::map<int, int> CharaManager::getFaceAnimPatternPartsInfo(int pattern)
{
	switch(pattern)
	{
	case 2:
		return {{1, 3}, {2, 1}};
	case 3:
		return {{1, 3}, {2, 6}};
	case 1:
	case 4:
	case 5:
	case 6:
	case 7:
		return {{1, 1}, {2, 1}};
	default:
		// Unknown patterns give an empty map, not the ordinary 1 and 1.
		return {};
	}
}

std::string CharaManager::createFrameCharaImagePath(std::string_view prefix)
{
	return join({"Images/characters/frame/cf_", prefix, ".png"});
}

std::string CharaManager::createMiniCharaFlashPath(std::string_view prefix)
{
	// The prefix names both the folder and the file: "ab" gives
	// "Images/characters/mini/mini_ab/mini_ab.sam".
	return join({"Images/characters/mini/mini_", prefix, "/mini_", prefix, ".sam"});
}

std::string CharaManager::createExMiniCharaFlashPath(std::string_view prefix)
{
	return join({"Images/characters/ex_mini/ex_mini_", prefix, "/ex_mini_", prefix, ".sam"});
}

std::string CharaManager::createFullCharaImagePath(std::string_view prefix)
{
	return join({"Images/characters/full/", prefix, "_full.plist"});
}

std::string CharaManager::createNudeCharaImagePath(std::string_view prefix)
{
	return join({"Images/characters/nude/", prefix, "_nude.plist"});
}

std::string_view CharaManager::faceSheetOf(int charaId)
{
	// The second twin needs naming here, since id 20 lies beyond the first twelve but that face is
	// on their sheet.
	return charaId <= mainCharacters || charaId == secondTwin ? faceSheet : otherFaceSheet;
}
