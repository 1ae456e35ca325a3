#pragma once

#include "Saved.h"
#include "WorldLine.h"

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// One tutorial of the unlock table.
struct GAME_TUTORIAL_INFO
{
	enum Kind
	{
		None = 0,
		Talk = 1,
		// A tale becomes known: told as a talk alone, or with its full presentation.
		Tale = 2,
		TaleFull = 3,
		Place = 4,
		ChapterTalk = 5,
		ChapterPicture = 6,
	};

	int id = 0;
	std::string name;
	int kind = None;
	// What must be so before it may appear, by the kind of term.
	std::map<int, int> unlockTerms;
};

// What one scene leaves for the next: why (an `EventCase`), the path or id of what is to be played, and what else that
// scene must know.
struct EVENT_HAND_OVER
{
	int eventCase = 0;
	std::string eventFilePath;
	std::string context;
};

// The player's settings of the story player.
struct GAME_EVENT_CONFIG
{
	int isAutoPage = 0;
	int debugFastPage = 0;
	int textSpeedType = 3;
	int autoPageSpeedType = 3;
	int seVolume = 3;
	int bgmVolume = 2;
	int voiceVolume = 4;
};

// The character whose spirit leaks at the home: who, how often still, and who before.
struct CHARA_SUPER_MODE
{
	int charaId = 0;
	int count = 0;
	int prevCharaId = 0;
};

// The few values of the player that every screen needs; the tutorials; and the small record with which one scene tells
// the next what to play.
class VantoGameData : public Object
{
public:
	static VantoGameData& sharedManager();
	bool init();
	// Gives a new save its first values; once at the start.
	static void initGameData();

	// Saved moments, in Unix seconds. Past 2038 they are negative: compare differences as unsigned numbers.
	static const Saved<int> materialTimeStamp;
	static const Saved<int> feedTimeStamp;
	static const Saved<int> superTimeStamp;
	static const Saved<int> adWatchTimeStamp1;
	static const Saved<int> adWatchTimeStamp2;
	// Of the save's form, and the one whose terms the player has agreed to.
	static const Saved<int> saveVersion;
	static const Saved<int> agreedVersion;
	static bool termsAreAgreed() { return agreedVersion.get() == saveVersion.get(); }
	// 0 normal, 1 slow, 2 very slow.
	static const Saved<int> rouletteDifficulty;
	// Not saved: which of the twins the detail screen showed last, whether the home told of the highest level, which
	// help the lost battle shows next.
	int detailPairCharaId = 0;
	int maxLvAlertShown = 0;
	int loseHintIndex = 0;

	static int getGameMoney();
	static void setGameMoney(int amount);
	// Never below 0 nor above the largest amount; answers what is there now.
	static int addGameMoney(int delta);
	// Enough for a stage and for what is needed, as long as there is only learning: nobody gets stuck for want of
	// power. Answers what was given.
	static int helpOut(int needed = 0);
	// Suzu explains it once.
	static const Saved<int> helpIsExplained;
	static int getCurrentWorldLine();
	static void setCurrentWorldLine(int worldLine);
	// What a screen has of its own in each of them.
	template <class Row>
	static const Row& ofWorldLine(const std::array<Row, WorldLine::count>& rows)
	{
		return rows.at(static_cast<size_t>(getCurrentWorldLine()));
	}
	static int getSelectedChapId();
	static void setSelectedChapId(int chapter);
	static int getInternalGameVersion();
	static CHARA_SUPER_MODE getCharaSuperModeState();
	static void saveCharaSuperModeState(const CHARA_SUPER_MODE& mode);
	static GAME_EVENT_CONFIG getEventConfig();
	static void setEventConfig(const GAME_EVENT_CONFIG& config);
	static void setRouletteDifficulty(int difficulty) { rouletteDifficulty = difficulty; }
	static constexpr int fastItemMaximum = 6;
	static int getHouchiFastItemCount();
	static void addFastItemCount(int delta);

	// Levels of the home; -1 asks for the current one.
	static int getHounouMax(int level);
	static int getHouchiAppearMax(int level);
	static int getReiroCount(int level);
	static int getReiroOneParticleMoney(int level);
	static int getHouchiAppearLvV3();
	static void setHouchiAppearLvV3(int level);
	static int getReiroLv_V3();
	static void setReiroLv_V3(int level);
	static int getHouchiAppearMaxV3();
	static int getReiroAdditionalPrice_V3(int level);

	static bool isHarunoValid();
	static int getHarunoMaxLv();
	static int getCurrentHarunoLv();
	static void setHarunoLv(int level);
	static int getHarunoLvRequirePower(int level);
	static bool isWorldLine_1_Clear();
	static bool isWorldLine_2_Clear();
	static void initAndroidObbData() {}

	// --- Tutorials.
	static GAME_TUTORIAL_INFO getTutorialById(int id);
	// Those that may appear now in a place of lessons, in the table's order.
	static std::vector<GAME_TUTORIAL_INFO> getCurrentValidTutorial(int place);
	static std::map<int, int> getTutorialUnlockTermStr(std::string_view terms);
	// 1 for each that was read.
	static const SavedFamily<int> savedTutorials;
	static void setTutorialReadState(int id);
	static int getTutorialReadState(int id);

	// --- What the next scene is to play.
	static void saveEventInfoForCrossScene(int eventCase, std::string_view eventFilePath, std::string_view context);
	// Case 0 when nothing was left.
	static EVENT_HAND_OVER getEventInfoForCrossScene();
	static void resetCrossSceneInfo();

	// --- Content files, see GameFiles.
	static std::string getGameData(std::string_view name, int kind);
	static std::string getBinaryData(std::string_view path, bool scrambledNames = true);
	static std::string getBinaryDataFromLocal(std::string_view path, bool scrambledNames);
	static std::vector<Data> getVormaBinaryData(std::string_view path);
	static std::vector<std::vector<std::string>> getCsvData(std::string_view name);
	static std::string parseCSV_String0(std::string_view cell);
	static std::vector<int> parseCSV_StringArray(std::string_view cell);
	static std::map<int, int> parseCSV_StringHash(std::string_view cell);
	static std::string createZulDataPath(std::string_view path);
	static std::string createEncryptedDirPath(std::string_view path);
	static bool writeGameDataFile(std::string_view path, std::string_view bytes);
	// Kinds are those of GameFiles.
	static void downLoadResource(std::string_view name, int kind);
	static std::string getResourceFullPath(std::string_view name, int kind);
	static void unZipDLData(std::string_view archive);
	static void encryptoByteData(std::string& bytes);
	static void decryptoByteData(std::string& bytes);
	static bool isCached(std::string_view path);
	static void setCache(std::string_view path);
	static void clearCache();
};
