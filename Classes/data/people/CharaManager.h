#pragma once

#include "CharaDrawTable.h"
#include "CharaRecords.h"
#include "Object.h"
#include "Saved.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Everything about the characters: who they are, how they are drawn, who has joined, how strong they are and what they
// tell of themselves. 1 to 12 are the spirits of the zodiac, 20 is the twin of 10 and shares all that 10 has become, 13
// to 19 are companions for a while, 21 to 25 appear in stories only, 101 is the player.
class CharaManager : public Object
{
public:
	static constexpr int mainCharacters = 12;
	static constexpr int twin = 10;
	static constexpr int secondTwin = 20;
	static constexpr int shino = 12;
	static constexpr int haruno = 13;
	static constexpr int suzu = 14;
	// The player.
	static constexpr int heroine = 101;

	// What grows in a character, as the tables number it.
	enum Stat
	{
		NoStat = 0,
		HitPoints = 1,
		Attack = 2,
		Defence = 3,
	};

	static CharaManager& sharedManager();
	virtual bool init() { return true; }
	// Loads what the characters have become; a new game gets its first records.
	void initData();
	void initCharaData(int) {}

	// --- Who they are. An unknown id answers an empty record or text.
	static const CHARA_MASTER_DRAW_INFO& getCharaDrawInfo(int charaId);
	static CHARA_MASTER_DRAW_INFO getScalarCharaDrawInfo(int charaId) { return getCharaDrawInfo(charaId); }
	static const CHARA_FACE_PARTS_INFO& getCharaFacePartsInfo_Mini(int charaId);
	static const std::string& getCharaNameFromId(int charaId) { return getCharaDrawInfo(charaId).charaName; }
	static std::vector<std::string> getCharaNames(const std::vector<int>& charaIds);
	static const std::string& getCharaPrefixFromId(int charaId) { return getCharaDrawInfo(charaId).charaPrefix; }
	// 0 for a prefix that nobody has.
	static int getCharaIdFromPrefix(std::string_view prefix);
	// The zodiac sign, as one kanji or as it is read.
	static std::string getCharaZulName(int charaId, bool reading);
	static std::string converCharaTypePrefixFromId(int charaId);
	static bool isSubCharacter(int charaId) { return charaId >= 13 && charaId < 100 && charaId != secondTwin; }
	static std::vector<int> getAllSubCharaIds() { return {13, 14, 15, 16, 17, 18, 19}; }

	// --- Faces: eye and mouth states by number, as the names of their pictures and as codes of scripts.
	static std::string getCharaEyeImagePrefix(int eyeState);
	static std::string getCharaMouthImagePrefix(int mouthState);
	static int parseFaceAnimFlag(std::string_view eyeCode, std::string_view mouthCode);
	static void decodeFaceAnimFlag(int mask, int& eyeState, int& mouthState);
	static std::map<int, int> getFaceAnimPatternPartsInfo(int pattern);

	// --- Pictures.
	static std::string createFrameCharaImagePath(std::string_view prefix);
	static std::string createMiniCharaFlashPath(std::string_view prefix);
	static std::string createExMiniCharaFlashPath(std::string_view prefix);
	// The faces of the zodiac lie together, those of the others apart.
	static constexpr std::string_view faceSheet = "Images/characters/face/chara_face_list.plist";
	static std::string_view faceSheetOf(int charaId);
	// The small faces of all.
	static constexpr std::string_view miniSheet = "Images/characters/mini_charas.plist";
	static std::string createFullCharaImagePath(std::string_view prefix);
	static std::string createNudeCharaImagePath(std::string_view prefix);

	// --- What they have become.
	// Under whose id it is kept.
	static int recordOwner(int charaId) { return charaId == secondTwin ? twin : charaId; }
	const CHARA_MASTER_BASE_INFO& getCharaBaseInfo(int charaId) const;
	// Whatever somebody becomes is changed here, and saved. What follows from the level follows at once.
	using Growth = std::function<void(CHARA_MASTER_BASE_INFO& record)>;
	void change(int charaId, const Growth& growth);
	// Until the record is loaded anew.
	void changeForNow(int charaId, const Growth& growth);
	// Without the twin's detour: 20 has no record of its own.
	CHARA_MASTER_BASE_INFO getScalarCharaBaseInfo(int charaId) const;
	static void saveCharaBaseInfo(const CHARA_MASTER_BASE_INFO& record);
	static CHARA_MASTER_BASE_INFO getSavedCharaBaseInfo(int charaId);
	static int getSingleCharaBaseIntInfo(int charaId, int key);
	// A starting record; companions have several, by variant.
	static CHARA_MASTER_BASE_INFO loadCharaDefaultParam(int charaId, int variant);
	void initSubCharaDefParam(int charaId, int variant);
	// Takes back what was changed in memory only.
	void initCharaLvAndParamForInsurance(int charaId);

	// --- Levels and strength.
	static CHARA_LV_PARAM loadCharaLvParam(int charaId, int level);
	// By `Stat`.
	static std::map<int, int> getCharaOneLvUpStatus(int charaId);
	static int getNextLvUpExp(int level) { return level * 100; }
	static int getMaxLoveExp(int level) { return level * 100; }
	static int oneLoveGaugeEarthCost() { return 100; }
	// What a battle counts with: level, bonuses, food and cheering cards.
	BATTLE_TRI_INFO getCharaTriInfo(int charaId) const;
	// Until the record is loaded anew.
	void addCharaTempTriParam(int charaId, const BATTLE_TRI_INFO& bonus);
	// Saved.
	void execCharaBaseParamPowerUp(int charaId, int stat, int amount);
	static std::string converDfcValueToJp(int rating);

	// --- Food powers: kind to percentage.
	std::map<int, int> getCharaFoodPowerInfo(int charaId) const;
	void setCharaFoodPowerInfo(int charaId, const std::map<int, int>& powers);

	// --- Equipped cards: white, black.
	std::pair<int, int> getCharaKotodamaInfo(int charaId) const;
	void setCharaKotodamaInfo(int charaId, int ktId, bool white, bool save);

	// --- Who has joined, in the current world line unless another is given.
	static bool isJoinedChara(int charaId);
	static std::vector<int> getValidGameCharaList();
	// The first who has joined among 1 to 6 (group 1), 7 to 12 (group 2) or all.
	static int getValidDefaultCharaId(int group);
	static void joinNewChara(int charaId, int worldLine);
	static void execInitVer2DefaultChara();

	// --- Bonuses that the bond gives once each, kept as bits.
	static int getCharaKizunaPowerUpFlag(int charaId);
	static bool isCharaKizunaPowerUpFlag(int charaId, int powerUp);
	static void setCharaKizunaPowerUpFlag(int charaId, int bits);
	static void addCharaKizunaPowerUpFlag(int charaId, int powerUp);
	void execKizunaPowerUp(int charaId, int kind);

	// --- The levels at which stories open.
	static std::vector<int> getCharaLvUnlockStoryInfo(int charaId);
	static std::vector<int> getCharaLvUnlockStoryInfo_WlHeian() { return {2, 4, 6, 7, 9, 10}; }
	static std::vector<int> getKizunaStoryOccurLevel() { return {2, 4, 6, 8, 9, 10}; }
	static int getCurrentAssistantCharaId() { return 1; }

	// --- What they tell of themselves.
	// The answers that a level opens; `second` picks the list that raising opens.
	static std::vector<ONE_CHARA_PROFILE_INFO> loadCharaProfileMaster(int charaId, int level, bool second);
	static void parseCharaProfileLockState(std::string_view text, int& kind, int& value);
	bool checkProfileIsUnLocked(int charaId, int kind, int value);
	enum Situation
	{
		Touched = 1,
		Gained,
		LevelReached,
	};
	// "" for who says nothing.
	static std::string getSituationVoice(int charaId, int situation);
	static Colour getCharaPersonalColor(int charaId, int brightening);
	static std::string getRelationDetailStr(int) { return {}; }
	static std::string getCharaCv(int charaId);
	// For 10 now and then the twin, once that one has joined.
	static int convertRandUkyo(int charaId);

	// --- The player.
	static const Saved<std::string> savedPlayerName;
	static std::string getPlayerName(bool usePronoun);
	// "MY_NAME" becomes the player's name.
	static std::string convertPlayerNameFromTexts(std::string_view text);

private:
	void updateCharaLvParam(int charaId);

	// Of 1 to 12 and of the companions, by id.
	std::map<int, CHARA_MASTER_BASE_INFO> baseInfo_;
};
