#pragma once

#include "MasterMap.h"
#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <vector>

// One memory that the tea party can draw.
struct GACHA_INFO
{
	enum State
	{
		Missing = 0,
		Obtained = 1,
		StoryRead = 2,
	};

	int id = 0;
	// Names the memory's tea-talk, story and flashback.
	std::string memoryKey;
	std::string title;
	bool isRare = false;
	// Which special combo each tag team learns from it.
	std::map<int, int> spComboTable;
	// Everyone in these tag teams, ascending.
	std::vector<int> charaIds;
	int cheerKtId = 0;
	int photoPlace = 0;
	std::string sceneText;
	std::string lockText;
	int gachaType = 0;
	int state = Missing;
};

// What gives one free yin-yang draw.
struct FREE_INYO_TERM_INFO
{
	enum Kind
	{
		// Of the usual tea party, that the player has.
		Memories = 1,
		// Levels of the last age's home.
		CircleLevel = 5,
		LeakLevel = 6,
	};

	int termId = 0;
	int conditionKind = 0;
	int threshold = 0;
	std::string text;
};

// The tea party's memories, stocks and draws.
class GachaManager : public Object
{
public:
	enum Type
	{
		Normal = 0,
		YinYang = 100,
	};
	enum DrawKind
	{
		Single = 1,
		Five = 2,
		Free = 3,
	};

	static GachaManager& sharedManager();
	bool init();
	void initData();

	// What the tea party works on, and where its list of memories stood.
	int currentGachaType = Normal;
	float memoryListOffsetY = 0;
	int memoryListMode = -1;

	const MasterMap<GACHA_INFO>& objectTable() const { return *memories_; }
	const MasterMap<FREE_INYO_TERM_INFO>& freeInyoTermTable() const { return *freeTerms_; }
	const GACHA_INFO& getGachaObjInfo(int id) const { return (*memories_)[id]; }
	const FREE_INYO_TERM_INFO& getFreeInyoTerm(int termId) const { return (*freeTerms_)[termId]; }

	static int getGachaState(int id);
	// Never lowers it.
	void setGachaState(int id, int state);
	// Whether every memory of the current type, or every rare one, has been obtained.
	bool getAllGachaCompState() const;
	bool getRareGachaCompState() const;
	// Of any type. Without one there are no more parties.
	bool isSomeMemoryMissing() const;

	static int getGachaStock();
	static void setGachaStock(int stock);
	static void addGachaStock(int count);
	static int getGcChakasuStock();
	static void setGcChakasuStock(int stock);
	static void addGcChakasuStock(int count);
	static int getGachaCost(int drawKind);
	static int getGachaChakasuCost(int drawKind);
	static int getInyoFreeState(int termId);
	static void setInyoFreeState(int termId);
	// How far the player is, to be compared with the term's threshold.
	int countForFreeTerm(const FREE_INYO_TERM_INFO& term) const;
	static bool isMikadoGachaValid();

	// Draws the id of a memory of the current type and changes nothing; 0 when there is none to draw.
	int calcGachaObjId(bool preferNew, bool forceRare) const;
	static std::string getGachaExecHelloMsg(int charaId);
	static std::string getGachaTypeName(int type);
	static void parseGCEventUnlockStr(const std::string&) {}
	static bool checkGCEventIsUnlocked(const std::string&) { return false; }

private:
	static MasterMap<GACHA_INFO> readMemories();
	static MasterMap<FREE_INYO_TERM_INFO> readFreeTerms();

	OnDemand<MasterMap<GACHA_INFO>> memories_{readMemories};
	OnDemand<MasterMap<FREE_INYO_TERM_INFO>> freeTerms_{readFreeTerms};
};
