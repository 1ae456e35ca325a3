#pragma once

#include "BaseScene.h"

class CommonFooterButtons2;
class CreationCommand;
class MtgItemList_Grid;
class YoikuCharaView;
class YoikuCurrentAbilityView;
class YoikuGofuListView;
class YoikuGohanView;
class YoikuPutItemLayer;

// A companion is fed: up to two spirit foods go on the table, charms pay for them, and what they do holds in battles.
// How much it likes them decides how fast it grows.
class YoikuScene : public BaseScene
{
public:
	static std::vector<std::string> sheets(const std::vector<int>& arguments);
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

	// --- What the list of foods asks.
	bool isYoikuItemSetSpace() const;
	// Whether the charms suffice for this food, too.
	bool validateGofuPowerStock(int foodId) const;

private:
	// In this order, and under these tags.
	enum Z
	{
		RoomZ = 1,
		CharaZ,
		TableZ,
		TintZ,
		BowlZ,
		AbilityZ,
		PlatesZ,
		CommandZ,
		PetalsZ,
		GridBackZ,
		BrushZ,
		CharmsZ,
		GridZ,
		FooterZ,
		CharmShopZ,
		MenuZ,
		ConfirmZ,
		VeilZ,
		CutInZ,
		WordsZ,
		ResultZ,
		TalkZ,
	};

	void addRoom();
	void addTable();
	void addFrame();
	void addFooter();
	void createItems();

	// --- Choosing.
	void onSelectItem(int foodId);
	void onCancelItem(int foodId);
	void showCost();
	void onExec_Yoiku_Confirm();

	// --- The footer.
	void onFooter(std::string_view key);
	void backToCharaDetail();
	void onGofuPurchased();
	void onMenuGrown();
	void showGrownMenu();

	// --- The meal.
	void startMeal();
	void addWords(int first, float middle, Timing firstWord, Timing secondWord);
	void beginEating();
	void eat(int foodId);
	void announce(int foodId);
	void taste(int foodId);
	void clearAway(int foodId);
	void sayThanks();
	void digest();
	void onResultClosed();
	void resetAll();

	// --- What is said before the first one and after it.
	void onLessonTalked(int lesson);
	void execTutorialTalk(std::string_view name);
	void onTutorialTalkFinish(std::string_view name);

	int charaId_ = 0;
	int timeZone_ = 0;
	bool isFirstFeeding_ = false;
	YoikuCharaView* chara_ = nullptr;
	YoikuGohanView* bowl_ = nullptr;
	YoikuPutItemLayer* plates_ = nullptr;
	YoikuCurrentAbilityView* ability_ = nullptr;
	YoikuGofuListView* charms_ = nullptr;
	CreationCommand* command_ = nullptr;
	MtgItemList_Grid* grid_ = nullptr;
	CommonFooterButtons2* footer_ = nullptr;
};
