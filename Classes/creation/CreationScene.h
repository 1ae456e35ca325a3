#pragma once

#include "BaseScene.h"
#include "CreationManager.h"

class CreationCommand;
class CreationFooter;
class CreationRoom;
class MtgItemList_Grid;

// Up to three spirit tools are laid out in a room. When they belong to a tale that can be told now, the companions tell
// it over tea: it teaches cards, or brings somebody new.
class CreationScene : public BaseScene
{
public:
	static std::vector<std::string> sheets(const std::vector<int>& arguments = {});
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	// In this order, and under these tags.
	enum Z
	{
		RoomZ = 3,
		ParticlesZ,
		CommandZ,
		GridBackZ,
		BrushZ,
		GridZ = 10,
		FooterZ = 14,
		TalkZ = 18,
		TitleZ,
		MemoZ = 22,
		RecipesZ,
		DialogZ = 25,
		ExecutionZ,
		CoverZ,
		ResultZ,
	};

	void addFrame();
	void createItemList();
	void backToHome();

	// --- Laying tools out.
	void addMtgItemToRoom(int itemId);
	void removeInst(int itemId);
	void onCancelRoomItem(int itemId);
	void keepTools();
	void showTool(int itemId);
	void changeMode(bool isCopy);

	// --- Hints.
	void createRecipeListView();
	void closeRecipeListView();
	void drawMemo(int mtgId);
	void removeMemo();
	const MTG_INFO* getMtgInfoFromId(int mtgId) const;

	// --- Ringing.
	void execCreation_Confirm();
	void execCreation_Step1();
	void drawAlreadyTold(const MTG_INFO& tale);
	void execCreation_Step2();
	void onDoorsClosed();
	void execFail_Step1();
	void execFail_Step2();

	// --- The tale.
	void execSuccess_Step();
	void onTitleShown();
	void onChangeBackground(int background);
	void onTaleMissing();
	void gotoExecCaptureKtMode();
	void saveTale();
	void onFinishSpecialMtg(int kind);
	void onFinishCaptureKtMode();
	void onFinishCaptureKtMode_ResetAll();
	void execReset();

	// --- Lessons.
	void teachAfter(int mtgId);
	void onLessonTalked(int lesson);
	void onTaleAnnounced(int mtgId);

	std::vector<MTG_INFO> tales_;
	// The tale to which the tools belong, or null.
	const MTG_INFO* tale_ = nullptr;
	// What it has taught, and who has come.
	std::vector<int> cardIds_;
	std::vector<int> newCharaIds_;
	CreationRoom* room_ = nullptr;
	CreationCommand* command_ = nullptr;
	CreationFooter* footer_ = nullptr;
	MtgItemList_Grid* grid_ = nullptr;
	// What stands below the room, and gives way to the tale.
	std::vector<Node*> gridFrame_;
};
