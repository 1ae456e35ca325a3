/*
 * Leads from the question to the end of a tale or a failure. Step1 looks up the tale for the tools
 * and stores it in tale_, Step2 has the doors shut, and onDoorsClosed chooses between success and
 * failure. On success the talk view reports by events; what the tale brings is gathered in
 * cardIds_ and newCharaIds_ and saved before its result is shown, and a black cover hides the
 * return to the room. Both ways end in execReset, which makes list and footer anew.
 */
#include "CommonEffectCreator.h"
#include "CreationCommand.h"
#include "CreationExecAnim_Success.h"
#include "CreationFooter.h"
#include "CreationRoom.h"
#include "CreationScene.h"
#include "ExecutionTitle.h"
#include "GameViewUtil.h"
#include "HeianKtCaptureView.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "KtMtgParserView.h"
#include "LaidOutTools.h"
#include "Lesson.h"
#include "MtgItemIcon.h"
#include "MtgItemList_Grid.h"
#include "NewCharaJoinView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoDBUtil.h"
#include "ViewHelper.h"

#include <array>

// What follows when the ring is pressed: the doors, and then a tale, or nothing.

namespace {
constexpr std::array<std::string_view, 4> titlePictures = {"Images/creation/creation_exec_text_1.png",
	"Images/creation/creation_exec_text_2.png", "Images/creation/creation_exec_text_3.png",
	"Images/creation/creation_exec_text_4.png"};
constexpr std::string_view clappers = "Sounds/se/evt/se_ev_hyoushigi.mp3";
constexpr std::string_view errorSound = "Sounds/se/buttons/se_btn_error.mp3";

// The order of the tools plays no part, but their number does, duplicates included: {7, 3} fits
// {3, 7}, while {3, 7, 7} does not.
bool isMadeOf(const MTG_INFO& tale, const std::vector<int>& toolIds)
{
	return std::is_permutation(tale.toolIds.begin(), tale.toolIds.end(), toolIds.begin(), toolIds.end());
}

// It is known, and so is the one before it.
bool canBeTold(const MTG_INFO& tale)
{
	// 0 stands for no tale before this one. Any other must be Done; Opened is not enough.
	const int before = tale.unlock.prevMtgId;
	return CreationManager::getMtgState(tale.id) == MTG_INFO::Opened &&
		   (!before || CreationManager::getMtgState(before) == MTG_INFO::Done);
}
}

// --- Ringing

void CreationScene::execCreation_Confirm()
{
	const std::vector<int> toolIds = room_->getInstIds();
	// The dialog grows by 25 for each tool. With three it is 175 high, so the heading stands 87.5
	// - 25 = 62.5 above the middle, and the names begin 44 below it.
	const int height = 100 + 25 * static_cast<int>(toolIds.size());
	const float middle = ScreenPlaces::heightOf(200);
	const float top = middle + static_cast<float>(height) / 2 - 25;
	SimpleDialogYesNoView* dialog = add(create<SimpleDialogYesNoView>({.height = height,
											.posY = static_cast<int>(middle),
											.yesButtonName = "exec",
											.onAgreed = [this] { execCreation_Step1(); }}),
		DialogZ);
	dialog->put({
		{.text = "ゾルム語りを行いますか？", .font = fonts::styled, .fontScale = 0.8f, .centre = {160, top}},
		{.text = "利用する霊具",
			.font = fonts::styled,
			.fontScale = 0.45f,
			.centre = {160, top - 25},
			.colour = {255, 200, 200}},
	});
	float y = top - 44;
	for(const int id : toolIds)
	{
		// The name is made before its icon, which is placed 10 to the left of where the centred
		// text begins.
		const auto* name = dialog->put<Label>({.text = ItemManager::getItemInfo(id).name,
			.font = fonts::styled,
			.fontScale = 0.55f,
			.centre = {160, y},
			.colour = {230, 230, 255}});
		dialog
			->put<MtgItemIcon>(
				{.view = create<MtgItemIcon>(20), .centre = {ViewHelper::getCenterizeLabelLeftX(name) - 10, y}})
			->reDrawIcon(id);
		y -= 20;
	}
}

void CreationScene::execCreation_Step1()
{
	const std::vector<int> toolIds = room_->getInstIds();
	// Of two tales with the same tools only the first one counts.
	tale_ = firstOf(tales_, [&](const MTG_INFO& one) { return isMadeOf(one, toolIds); });
	// Leaves before anything is stopped or hidden, so the tools stay laid out and can be
	// exchanged. When no tale fits at all, it goes on, and the failure shows only after the doors.
	if(tale_ && CreationManager::getMtgState(tale_->id) == MTG_INFO::Done)
		return drawAlreadyTold(*tale_);

	SoundProManager::sharedManager().stopBGM();
	// What could change the tools is switched off before the wait: tale_ was chosen for those laid
	// out now, and the later steps do not compare again.
	grid_->enableButtons(false);
	fadeOut(grid_);
	footer_->enableButtons(false);
	fadeOut(footer_);
	command_->execHide();
	room_->enableButtons(false);
	removeMemo();
	// ExecutionZ is given as the tag too, by which execCreation_Step2 finds the title and fades it
	// away.
	add(create<ExecutionTitle>({.pictures = titlePictures}), ExecutionZ, ExecutionZ);
	after(2, [this] { execCreation_Step2(); });
}

void CreationScene::drawAlreadyTold(const MTG_INFO& tale)
{
	const std::string title = "(" + tale.title + ")";
	add(create<SimpleDialogView>({.height = 100,
			.posY = 200,
			.lines = {{"(実行済みの組み合わせです)", 20, 18, {255, 255, 200}}, {title, -20, 15}},
			.bgOpacity = 128}),
		DialogZ);
	SoundProManager::sharedManager().playSe(errorSound, true);
}

void CreationScene::execCreation_Step2()
{
	fadeAway(child(ExecutionZ), {.seconds = 0.1f});
	room_->gotoExecMode();
}

void CreationScene::onDoorsClosed()
{
	// Fitting tools are not enough: the tale also fails when it is not Opened or the one before it
	// is not Done.
	if(tale_ && canBeTold(*tale_))
		execSuccess_Step();
	else
		execFail_Step1();
}

void CreationScene::execFail_Step1()
{
	GameViewUtil::execShakeView(this, position(), 0.1f);
	CommonEffectCreator::createCE_CutInMessage(
		this, "盛り上がらなかった……", ScreenPlaces::middle(), 0.2f, {255, 0, 0}, black, ExecutionZ);
	// Tools are used up by a failure too, whether or not they fitted a tale.
	LaidOutTools::useUp();
	room_->resetAll();
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_doon.mp3", 0.3f);
	after(1.2f, [this] { execFail_Step2(); });
}

void CreationScene::execFail_Step2()
{
	execReset();
	// tale_ is set here when the tools fit a tale that cannot be told yet, and only then is that
	// explained. Tools that fit nothing get no dialog.
	if(tale_)
		add(create<SimpleDialogView>({.height = 100,
				.text = "この組み合わせは、\n今のゾルム達には早すぎるようです。\n物語を進めるかゾルムのLvを上げると\n"
						"違う結果が起こるでしょう……。",
				.fontSize = 16,
				.textColour = {255, 230, 230},
				.bgOpacity = 128}),
			DialogZ);
}

// --- The tale

void CreationScene::execSuccess_Step()
{
	SoundProManager::sharedManager().playSe(clappers, true);
	// This empties the room without keepTools, so the stored list is unchanged until saveTale uses
	// the tools up or onTaleMissing gives them back.
	room_->onCreationResult(true);
	add(create<KtMtgParserView>({.eventFilePath = "txt/" + tale_->talkKey + ".vomtg", .firstDelay = 1.5f}, this), TalkZ,
		TalkZ);
	add(create<CreationExecAnim_Success>({.mtgTitle = tale_->title}, this), TitleZ, TitleZ);
	// These parts are only hidden, not removed, as the same nodes are shown again after the tale.
	for(Node* part : gridFrame_)
		fadeAndHide(part);
}

void CreationScene::onTitleShown()
{
	if(auto* talk = child<KtMtgParserView>(TalkZ))
		talk->onInit(1);
}

void CreationScene::onChangeBackground(int background)
{
	room_->changeChatBg(background);
}

// Nothing was told, so the tools are still there.
void CreationScene::onTaleMissing()
{
	// With null no lesson is taught after the reset. The tale is not marked as Done either, since
	// saveTale is not reached this way.
	tale_ = nullptr;
	LaidOutTools::giveBack();
	onFinishCaptureKtMode();
}

void CreationScene::gotoExecCaptureKtMode()
{
	auto* talk = child<KtMtgParserView>(TalkZ);
	// Both lists go into members, because with a special kind saveTale runs only in a later event.
	newCharaIds_ = talk->newCharas();
	for(const int charaId : newCharaIds_)
		expect(NewCharaJoinView::sheets(charaId));
	cardIds_ = talk->execCaptureKtMode(0.6f);
	// Those of a special kind are saved together with what they bring.
	if(!talk->specialKind())
		saveTale();
}

// What was won is the player's before it is shown.
void CreationScene::saveTale()
{
	// Needs tale_ to be set. Cards, companions, the Done mark and the use of the tools go in one
	// block, so that a tale does not count as done while its gains are missing.
	VantoDBUtil::together([this] {
		for(const int id : cardIds_)
			KotodamaManager::sharedManager().onObtainKotodama(id);
		for(const int id : newCharaIds_)
			NewCharaJoinView::joinChara(id);
		CreationManager::setMtgState(tale_->id, MTG_INFO::Done);
		LaidOutTools::useUp();
	});
}

void CreationScene::onFinishSpecialMtg(int kind)
{
	// This stands before saveTale, so breaking off for the lesson writes nothing and the second
	// call saves the tale once.
	if(kind == HeianKtCaptureView::Tools && !isTaught(Lesson::RitsusTools))
		// It goes on here when that has been said.
		return parentScene()->teach(Lesson::RitsusTools);
	// Ref holds the view from its making inside the block until it is added to the scene below.
	Ref<HeianKtCaptureView> result;
	VantoDBUtil::together([&] {
		// saveTale has its own block inside this one, so that the tale and what the result view
		// changes belong together.
		saveTale();
		// It raises the companions as it is made.
		if(kind <= HeianKtCaptureView::MuchHp)
			result = create<HeianKtCaptureView>({.mtgId = tale_->id, .mode = kind}, this);
	});
	// Kinds above MuchHp have no result view and go straight to the end.
	if(!result)
		return onFinishCaptureKtMode();
	add(result, ResultZ)->onStart(0.5f);
}

void CreationScene::onFinishCaptureKtMode()
{
	// The cover lies above room, talk and title, and the stage is set back behind it 0.6 later.
	reveal({.view = GameViewUtil::createFadeMaskLayer(black), .tag = CoverZ, .z = CoverZ});
	after(0.6f, [this] { onFinishCaptureKtMode_ResetAll(); });
}

void CreationScene::onFinishCaptureKtMode_ResetAll()
{
	if(auto* talk = child<KtMtgParserView>(TalkZ))
		talk->onRemove();
	removeChild(TitleZ);
	// execReset brings back the background and the tool layer but not the furniture, so this call
	// is needed as well.
	room_->finishChatMode();
	execReset();
	// Fading and hiding are undone separately: a part made visible again would still be
	// transparent.
	for(Node* part : gridFrame_)
	{
		part->setVisible(true);
		part->setOpacity(255);
	}
	fadeAway(child(CoverZ), {.seconds = 0.4f});
	// Comes last, when the new list and footer are in place. After a missing tale tale_ is null
	// and nothing is taught.
	if(tale_)
		teachAfter(tale_->id);
}

void CreationScene::execReset()
{
	// The old ones were switched off and faded out in execCreation_Step1. They must be removed
	// before createItemList, which overwrites both pointers.
	grid_->remove();
	footer_->remove();
	createItemList();
	room_->resetAll();
	// The room is empty now, so the command hides until the next first tool.
	command_->execHide();
	SoundProManager::sharedManager().fadeBgm(true);
	SoundProManager::sharedManager().playBGM(SoundProManager::homeMusic);
}
