#pragma once

#include "KotodamaRecords.h"
#include "MasterMap.h"
#include "Object.h"
#include "OnDemand.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// Everything about word-spirits: cards, their attributes and words, combos and cheering cards.
class KotodamaManager : public Object
{
public:
	using Cards = MasterMap<KOTODAMA_INFO>;

	static KotodamaManager& sharedManager();
	virtual bool init() { return true; }
	void initData();
	void initCharaKotodamaInfo();
	void onObtainKotodama(int ktId);
	// Who is seen and heard with a card: the twins share their cards, and the second one's are known by their names.
	static int speakerOf(const KOTODAMA_INFO& card, int charaId);

	// --- Cards, of every age. Id 0 is an empty card, an unknown one null.
	const Cards& allKotodama() const { return *cards_; }
	// With which a companion for a while fights in this age.
	std::vector<int> getCharaCachedKtId(int charaId) const;
	static const KOTODAMA_INFO* getKotodamaInfoFromId(int ktId);
	// For those who show a card: an unknown one is empty.
	static const KOTODAMA_INFO& cardOrEmpty(int ktId, bool ofEnemy = false);
	void loadEnemyKtDataFromIds(const std::vector<int>& ktIds);
	void loadAllEnemyKtData();
	void loadEnemyKtData(const std::vector<std::string>& fileKeys);
	const KOTODAMA_INFO* getEnemyKtFromName(std::string_view fileKey) const;
	static const KOTODAMA_INFO* getEnemyKtFromId(int ktId);
	const Cards& enemyKotodama() const { return enemies_; }
	// One that no table has, until the cards are read again.
	void putTestCard(const KOTODAMA_INFO& card, bool ofEnemy);

	// --- Attributes.
	// Gives the cards of a table their cost, category, target and effect.
	static void loadKtAttrData(Cards& cards);
	const KT_ATTR_MASTER& getKtAttrMasterData(int attrId) const { return (*attributes_)[attrId]; }
	const KT_ATTR_MASTER* getKtAttrMasterDataFromPrefix(std::string_view key) const;
	static int getKtAttrSmallCategory(int attrId);
	static int calcAtkKtElement(int attrId);
	static bool checkEnchantSkillIsWork(const KT_ATTR_KEY_VAL& enchant, const KT_ATTR_KEY_VAL& target);
	static bool checkKtBuffDebuffIsPositive(int attrId);
	static int getBuffDebuffValidTime(int) { return 3; }
	static bool ktTargetIsOpponent(int targetCode) { return targetCode <= 0 || targetCode >= 14; }
	static int getKtCategoryValFromStr(std::string_view text);
	static std::string getKotodamaCategoryName(int category, bool japanese);
	static Colour getKotodamaCategoryColor(int category, int brightening);
	static std::string getKotodamaElementName(int element, bool japanese);
	static std::string getDebuffGuardEftName(const KT_ATTR_KEY_VAL& attribute);
	static std::string createBarrierLvText(int level);
	static KT_ATTR_KEY_VAL parseKtAttrDetail(int packed);
	// What the reel charges at the player's difficulty.
	static int getKtCost(int cost);
	static int useKtCost(int cost);

	// --- Words. Modes: 1 short label, 2 one line, 3 detail.
	std::string parseKtAttrAsTextByKeyVal(const KT_ATTR_KEY_VAL& attribute, int targetCode, int mode) const;
	std::string getKotodamaDetailStrFromId(int ktId, bool ordinary) const;
	static std::string createKtVoicePath(int ktId, bool enemy);
	static std::string getFontFntFileFromTypeId(int fontType);
	static std::string getFontPngFileFromTypeId(int fontType);
	static Size calcKtContentSize(float letterSize, float letterGap, const KT_FONT_DEF& words);

	// --- Combos of the current world line.
	// Anew, for another world line.
	void loadAllKtComboInfo() { combos_.forget(); }
	const std::vector<KT_COMBO_INFO>& ktComboList() const { return *combos_; }
	const KT_COMBO_INFO* getKtComboFromId(int comboId) const;
	std::vector<int> calcComboFromCharaIds(const std::vector<int>& charaIds) const;
	int checkKtComboInfo(std::vector<int> charaIds) const;

	// --- Cheering cards.
	static const KOTODAMA_INFO& getCheeringKtInfoFromId(int ktId);
	const Cards& cheeringKotodama() const { return *cheering_; }
	static int isObtainChKt(int ktId);
	void onObtainChKt(int ktId);
	// Percent that all obtained cheering cards together add to something.
	static int getChKtPower(int chAttrId);
	std::string createCheeringKtAttrTex(int ktId, int kind, bool withBreaks) const;
	static std::string createCheeringKtVoicePath(int charaId, std::string_view voiceCode, std::string_view fileKey);
	static bool checkCheeringSkillIsWork(const KT_ATTR_KEY_VAL& attribute);

	// --- Special combos of tag teams, and how long they rest after use.
	const GC_COMBO_INFO* getSpComboFromId(int spComboId) const;
	std::string createSpComboStr(int percent, const KT_ATTR_KEY_VAL& effect, bool twoLines) const;
	void initSpComboTimer();
	void setSpComboTimer(int spComboId, int value) { restTimes_[spComboId] = value; }
	int getSpComboTimer(int spComboId) const;
	const std::map<int, int>& spComboTimers() const { return restTimes_; }
	void addSpComboTimer();
	void saveSpComboTimer() const;
	void clearSpComboTimer();
	int getValidSpComboIdFromTag(int charaId, int otherId) const;

private:
	static Cards readAllCards();
	static MasterMap<KT_ATTR_MASTER> readAttributes();
	static MasterMap<CH_KT_ATTR_MASTER> readCheeringAttributes();
	static Cards readCheeringCards();
	static std::map<int, int> sumCheeringPower();
	static std::vector<KT_COMBO_INFO> readCombos();
	static std::vector<GC_COMBO_INFO> readSpecialCombos();

	OnDemand<Cards> cards_{readAllCards};
	Cards enemies_;
	OnDemand<MasterMap<KT_ATTR_MASTER>> attributes_{readAttributes};
	OnDemand<MasterMap<CH_KT_ATTR_MASTER>> cheeringAttributes_{readCheeringAttributes};
	OnDemand<Cards> cheering_{readCheeringCards};
	OnDemand<std::map<int, int>> cheeringPower_{sumCheeringPower};
	OnDemand<std::vector<KT_COMBO_INFO>> combos_{readCombos};
	OnDemand<std::vector<GC_COMBO_INFO>> specialCombos_{readSpecialCombos};
	std::map<int, int> restTimes_;
};

// An effect cell: a keyword with or without "+value". What isn't known is an attack at 120 percent; tag teams know four
// words more than others.
KT_ATTR_KEY_VAL readComboEffect(std::string_view cell, bool ofTagTeam);
