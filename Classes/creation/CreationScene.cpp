/*
 * Builds the scene and carries what happens in one of its views over to the others. The children
 * report by events, which eventFromView maps to methods. The room holds what is laid out; after a
 * tool is added or removed, keepTools stores the list, and the command appears with the first tool
 * and hides with the last. tales_ is loaded once, and tale_ points into it. Lessons form a chain,
 * in which the end of one selects the next.
 */
#include "CreationScene.h"

#include "CharaManager.h"
#include "CreationCalc.h"
#include "CreationCommand.h"
#include "CreationExecAnim_Success.h"
#include "CreationFooter.h"
#include "CreationRecipeListView.h"
#include "CreationRecipeMemo.h"
#include "CreationRoom.h"
#include "FlowParticleBgView.h"
#include "HeianKtCaptureView.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "KtMtgParserView.h"
#include "LaidOutTools.h"
#include "Lesson.h"
#include "MtgItemList_Footer.h"
#include "MtgItemList_Grid.h"
#include "SoundProManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"

// The room with its tools, hints and lessons. What follows when the ring is pressed stands in CreationScene_Tale.cpp.

std::vector<std::string> CreationScene::sheets(const std::vector<int>&)
{
	std::vector<std::string> sheets = ItemManager::pictureSheets();
	sheets.emplace_back("Images/effect_images/ce_image_sheet.plist");
	sheets.emplace_back(CharaManager::miniSheet);
	return sheets;
}

bool CreationScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	hold(sheets());
	// The first lesson brings the first tool, which is to be seen at once.
	parentScene()->teach(lessonAt(Lesson::AtCreation));
	tales_ = CreationManager::loadMtgMasterData(-1, 0, true, -1);
	// The room comes before the list, whose hasSpace callback asks it for free places.
	room_ = add(create<CreationRoom>(this), RoomZ);
	room_->createCreationSet();
	command_ = add(create<CreationCommand>({.type = CreationCommand::Tale}, this), CommandZ);
	addFrame();
	put({.view = create<FlowParticleBgView>({.posY = ScreenPlaces::heightOf(300)}), .z = ParticlesZ});
	createItemList();
	return true;
}

void CreationScene::addFrame()
{
	constexpr float gridTop = CreationCalc::getCreationInstListHeight();
	const float top = ScreenPlaces::getScreenTop();
	// The wall is 162 high, so an edge at 160 overlaps its top by 2.
	const float roomTop = CreationCalc::getCreationRoomPos().y + 160;
	// This back and the edge at the list's top are remembered in gridFrame_, because they fade out
	// for a tale and are shown again after it. The upper edge and the darkness stay.
	gridFrame_.push_back(put({.picture = "Images/common/common_gradation_image.png",
		.size = {322, gridTop},
		.origin = {-1, gridTop},
		.colour = {128, 40, 40},
		.z = GridBackZ}));
	// In a low window the room already reaches the top, and nothing is left to darken.
	if(top > roomTop)
		put(darkness(top, roomTop, BrushZ));
	put(brushEdge(roomTop, BrushZ));
	gridFrame_.push_back(put(brushEdge(gridTop, BrushZ)));
}

// Runs again in execReset after the old list and footer are removed, so grid_ and footer_ change
// during the scene and should not be copied elsewhere.
void CreationScene::createItemList()
{
	constexpr float height = CreationCalc::getCreationInstListHeight();
	// hasSpace reads the room whenever it is called, so it takes account of tools that have come
	// or gone since the grid was made.
	grid_ = put<MtgItemList_Grid>(
		{.view = create<MtgItemList_Grid>({.drawMode = MtgItemList_Grid::AsCreation,
											  .height = height,
											  .hasSpace = [this] { return room_->getInstSpaceCount() > 0; }},
			 this),
			.origin = {0, height},
			.opacity = 0,
			.z = GridZ});
	fadeIn(grid_, {.seconds = 0.4f});
	// It knows whether tools are given or copied: it begins anew together with the grid.
	footer_ = put<CreationFooter>({.view = create<CreationFooter>(this), .opacity = 0, .z = FooterZ});
	fadeIn(footer_);
}

void CreationScene::eventFromView(std::string_view event, const Data& data)
{
	// The table is static and shared by later calls, so it holds methods and no particular scene,
	// which is handed to hear instead. Both ways of ending a capture lead to
	// onFinishCaptureKtMode.
	static const Heard<CreationScene> events[] = {
		{CreationFooter::closed, &CreationScene::backToHome},
		{CreationFooter::hint, &CreationScene::createRecipeListView},
		{MtgItemList_Footer::modeChanged, &CreationScene::changeMode},
		{MtgItemList_Grid::selected, &CreationScene::addMtgItemToRoom},
		{MtgItemList_Grid::cancelled, &CreationScene::removeInst},
		{MtgItemList_Grid::hatena, &CreationScene::showTool},
		{CreationRoom::toolCancelled, &CreationScene::onCancelRoomItem},
		{CreationRecipeListView::chosen, &CreationScene::drawMemo},
		{CreationRecipeListView::closed, &CreationScene::closeRecipeListView},
		{CreationCommand::pressed, &CreationScene::execCreation_Confirm},
		{CreationRoom::doorsClosed, &CreationScene::onDoorsClosed},
		{CreationExecAnim_Success::done, &CreationScene::onTitleShown},
		{KtMtgParserView::changeChatBg, &CreationScene::onChangeBackground},
		{KtMtgParserView::invalid, &CreationScene::onTaleMissing},
		{KtMtgParserView::finished, &CreationScene::gotoExecCaptureKtMode},
		{KtMtgParserView::captureFinished, &CreationScene::onFinishCaptureKtMode},
		{KtMtgParserView::specialCaptureFinished, &CreationScene::onFinishSpecialMtg},
		{HeianKtCaptureView::finished, &CreationScene::onFinishCaptureKtMode},
		{rootEvents::tutorialTalkFinished, &CreationScene::onLessonTalked},
		{rootEvents::taleUnlockFinished, &CreationScene::onTaleAnnounced},
	};
	hear(*this, events, event, data);
}

void CreationScene::backToHome()
{
	// With the buttons off, the way home cannot be asked for a second time while the change of
	// scene is pending.
	footer_->enableButtons(false);
	LaidOutTools::giveBack();
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}

// --- Laying tools out

void CreationScene::addMtgItemToRoom(int itemId)
{
	room_->addMtgItemToRoom(itemId);
	// A count of exactly 1 marks the first tool, so the command does not appear anew with the
	// second and third.
	if(room_->getValidInstCount() == 1)
		command_->execAppear();
	// Must follow the change in the room, as the list is read from there.
	keepTools();
}

void CreationScene::removeInst(int itemId)
{
	room_->removeInst(itemId);
	if(!room_->getValidInstCount())
		command_->execHide();
	keepTools();
}

void CreationScene::onCancelRoomItem(int itemId)
{
	// It goes back into the stock as it leaves its place: a game that ends in between must not lose it.
	VantoDBUtil::together([=, this] {
		// The tool leaves the room first, so the stored list no longer has it when the grid takes
		// it back.
		removeInst(itemId);
		grid_->cancelSelect(itemId);
	});
}

void CreationScene::keepTools()
{
	LaidOutTools::keep(room_->getInstIds());
}

void CreationScene::showTool(int itemId)
{
	add(create<InstDetailView>({.instId = itemId, .viewMode = InstDetailView::Plain}, this), DialogZ);
}

void CreationScene::changeMode(bool isCopy)
{
	grid_->switchCopyOrPutMode(isCopy);
}

// --- Hints

void CreationScene::createRecipeListView()
{
	// A tale told in this scene has changed its state since tales_ was loaded, so the states are
	// read anew for each opening. They are written in place, which leaves tale_ valid.
	for(MTG_INFO& tale : tales_)
		tale.state = CreationManager::getMtgState(tale.id);
	add(create<CreationRecipeListView>({.tales = tales_}, this), RecipesZ);
	// Both stay off until the list reports that it is closed.
	grid_->enableButtons(false);
	footer_->enableButtons(false);
}

void CreationScene::closeRecipeListView()
{
	grid_->enableButtons(true);
	footer_->enableButtons(true);
}

void CreationScene::drawMemo(int mtgId)
{
	// The old memo goes first, since removeMemo looks for a single one under this tag. With an
	// unknown number no memo is left.
	removeChild(MemoZ);
	if(const MTG_INFO* tale = getMtgInfoFromId(mtgId))
		add(create<CreationRecipeMemo>({.hint = tale->hint}), MemoZ, MemoZ);
}

void CreationScene::removeMemo()
{
	if(auto* memo = child<CreationRecipeMemo>(MemoZ))
		memo->execRemove();
}

const MTG_INFO* CreationScene::getMtgInfoFromId(int mtgId) const
{
	// Null when no tale has this number. Otherwise the pointer leads into tales_ and holds only as
	// long as that vector is neither reloaded nor resized.
	return firstOf(tales_, [=](const MTG_INFO& one) { return one.id == mtgId; });
}

// --- Lessons

void CreationScene::teachAfter(int mtgId)
{
	// 0 means that no lesson follows; it is handed to teach all the same, but not marked as read.
	const int lesson = lessonAt(Lesson::AtCreation, Lesson::TaleTerm, mtgId);
	parentScene()->teach(lesson);
	// It counts as read at once, unless another talk follows.
	if(lesson && lesson != Lesson::TaleDone && lesson != Lesson::NewWords)
		VantoGameData::setTutorialReadState(lesson);
}

void CreationScene::onLessonTalked(int lesson)
{
	SoundProManager& sounds = SoundProManager::sharedManager();
	// onFinishSpecialMtg broke off for this lesson before it saved anything, so it is called again
	// with the same kind.
	if(lesson == Lesson::RitsusTools)
		return onFinishSpecialMtg(HeianKtCaptureView::Tools);
	if(lesson == Lesson::NewWords)
		sounds.stopBGM();
	if(lesson == Lesson::NewWordsOfThree)
		sounds.playBGM(SoundProManager::homeMusic);
	// The lesson just ended is the condition for the next, which is how several talks follow one
	// another.
	parentScene()->teach(lessonAt(Lesson::AtCreation, Lesson::AfterTerm, lesson));
}

void CreationScene::onTaleAnnounced(int mtgId)
{
	constexpr int thirdTale = 3;
	// Here the announcement takes the place of a talk: its end is treated as that of the lesson
	// ThirdTale, and the chain goes on. Other tales need nothing.
	if(mtgId == thirdTale)
		onLessonTalked(Lesson::ThirdTale);
}
