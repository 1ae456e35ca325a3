#pragma once

#include "BaseScene.h"
#include "GachaDraw.h"
#include "MemoryTale.h"

class CommonFooterButtons3;
class CreationCommand;
class FlowParticleBgView;
class GachaFeedLayer;
class GachaRoomView;

// The tea party. The player sets out sweets, companions come, and a memory of theirs comes back: its tale is told in
// another scene, and what it gives is received here afterwards.
class GachaScene : public BaseScene
{
public:
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;
	// Where bubbles are put, above whatever else is seen.
	Node* getFeedMsgLayer() const { return child(MessagesZ); }
	void drawGachaDeckList();

private:
	// In this order, and under these tags.
	enum Z
	{
		RoomZ = 1,
		StageZ,
		DoorsZ,
		StyleZ,
		GroundZ,
		PetalsZ,
		ParticlesZ = 8,
		PaleCoverZ,
		MessagesZ,
		ButtonsZ,
		FooterZ = 17,
		DialogZ,
		MemoryListZ = 20,
		DeckZ,
		TalkZ,
		CoverZ,
		OpeningZ,
		DrawDialogZ,
		TitleZ,
		GuestsZ,
		MemoryZ = 29,
		KnownZ,
		ResultZ = 33,
		ResultListZ,
		SpecialZ,
		ComboZ,
		WhiteCoverZ,
		BlackCoverZ,
		QuestionZ,
	};
	enum Tag
	{
		PowerTag = 15,
		GroundsTag,
	};

	void addRoom();
	void addButtons();
	void addStocks(View& layer);
	void pointAtUnread();
	int stockY() const;
	void reDrawSomeStockLabel(int tag, bool withGlow);
	void notify(std::string_view text);
	void backToHome();

	// --- Lessons.
	void teachOnArrival();
	void onLessonTalked(int lesson);
	void tellOfUnseenParty();

	// --- Buttons.
	void onDrawButton();
	void onStockButton();
	void onStockBought(int itemType, int itemId);
	void onStyleButton();
	void changeStyle(int gachaType);
	void onFooter(std::string_view key);
	void drawCombo(int comboId);
	void onComboSeen();

	// --- The tale of a memory.
	void readAgain(int memoryId);
	void talkBeforeTale(const MemoryTale& tale);
	void onTalkFinished(std::string_view name);
	void openTale();
	void leaveForTale();
	void comeBackFromTale();
	void drawResult();
	void hideControls();
	void onAllReset();
	void onAllReset_2();

	// --- The party itself.
	void execStartGacha(int drawKind, int parameter);
	float drawTitle();
	void endTitle();
	void execGacha_Step1();
	void execGacha_DrawCharaCutIn();
	void onGuestsSeen();
	void execGacha_DrawMemory_Ready();
	void execGacha_DrawMemoryDetail(int memoryId);
	void onMemorySeen();
	void onDrawAlreadyObtainGachaResult(int memoryId);
	void execMultiGacha_Start();
	void execMultiGacha_DrawOneResult();
	void execMultiGacha_DrawOneResult_OpenFusuma();
	void execMultiGacha_DrawOneResult_CutIn_Finish();
	void execMultiGacha_Finish();

	GachaDraw draw_;
	std::vector<GACHA_RESULT_INFO> results_;
	// Which of them is shown.
	size_t resultIndex_ = 0;
	MemoryTale tale_;
	GachaRoomView* room_ = nullptr;
	GachaFeedLayer* stage_ = nullptr;
	FlowParticleBgView* particles_ = nullptr;
	CommonFooterButtons3* footer_ = nullptr;
	bool pointsAtUnread_ = false;
	// Null until there is another kind of party.
	CreationCommand* style_ = nullptr;
};
