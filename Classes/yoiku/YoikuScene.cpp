/*
 * Sets up the feeding room and handles the choice of foods. The init method stacks the scene from
 * the room at the back to the footer and the grid of foods. The grid asks through two callbacks
 * whether a food may still be taken, and its events change the plates, which hold the choice; the
 * command, the costs shown and the confirmation all follow from what lies there. Agreeing to the
 * confirmation starts the meal, and closing its result leads back to a fresh choice. Views report
 * by events, which one table hands to their handlers.
 */
#include "YoikuScene.h"

#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "Clock.h"
#include "CommonFooterBar.h"
#include "CreationCalc.h"
#include "CreationCommand.h"
#include "FoodLvUpDialog.h"
#include "Lesson.h"
#include "Meal.h"
#include "MealTime.h"
#include "MtgItemList_Grid.h"
#include "SimpleDialogView.h"
#include "TalkParserView.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "YoikuBgView.h"
#include "YoikuCharaView.h"
#include "YoikuCurrentAbilityView.h"
#include "YoikuFoodConfirmView.h"
#include "YoikuGofuListView.h"
#include "YoikuGofuPurchaseView.h"
#include "YoikuGohanView.h"
#include "YoikuManager.h"
#include "YoikuPutItemLayer.h"
#include "YoikuResultView.h"

#include <algorithm>

// The room, and the choice of foods. What follows when they are to be eaten stands in YoikuScene_Meal.cpp.

namespace {
// The companion, the table, the bowl and the plates share this x, so they stay in line when it
// changes.
constexpr float tableMiddle = 240;

// What the first visit finds: a food, charms for it, and twelve empty stomachs.
void giveFirstThings()
{
	constexpr int riceBall = 1;
	// A least stock, not an addition: a kind with 1 charm is raised to 3, one with 5 keeps its 5.
	constexpr int firstCharms = 3;
	YoikuManager& raising = YoikuManager::sharedManager();
	VantoDBUtil::together([&] {
		raising.onObtainFood(riceBall);
		// Gifts may have brought more.
		for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
			YoikuManager::setGofuStock(kind, std::max(firstCharms, YoikuManager::getGofuStock(kind)));
		for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
			YoikuManager::saveCharaYoikuInfo(charaId, {.charaId = charaId, .yiLevel = 1});
	});
	// Comes after the saving, as it has to pick up the entries just written.
	raising.loadCharaYoikuData();
}
}

std::vector<std::string> YoikuScene::sheets(const std::vector<int>&)
{
	return {"Images/kt_attr_icons/kt_attr_icons.plist", "Images/yoiku/yoiku_common_images.plist",
		"Images/food/food_item_images.plist", "Images/effect_images/ce_image_sheet.plist",
		std::string(CharaManager::miniSheet)};
}

bool YoikuScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	hold(sheets(start.arguments));
	hold("Sounds/se/evt/se_ev_wadaiko.mp3");
	// Has to come before the charms and the grid are built, since they show what is given here. It
	// also saves level 1 for each main character, so it must not run again once one of them has
	// grown; the lesson guards against that.
	if(!isTaught(Lesson::SpiritCharms))
		giveFirstThings();
	// Remembered now, because the meal marks the lesson as read when it saves, while the talk
	// after the result still has to know that this was the first time.
	isFirstFeeding_ = !isTaught(Lesson::SpiritFood);
	charaId_ = CharaManager::recordOwner(
		start.arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : start.arguments[0]);
	YoikuManager::sharedManager().targetCharaId = charaId_;
	// Taken once on entering: the look of the room and the effects of the meal use the same time
	// of day, even if the hour changes meanwhile.
	timeZone_ = MealTime::at(Clock::localTime().tm_hour);
	addRoom();
	addTable();
	addFrame();
	addFooter();
	createItems();
	parentScene()->teach(Lesson::SpiritCharms);
	return true;
}

void YoikuScene::addRoom()
{
	constexpr float gridTop = CreationCalc::getCreationInstListHeight();
	add(create<YoikuBgView>({.timeZone = timeZone_}), RoomZ);
	if(timeZone_ != MealTime::Evening && timeZone_ != MealTime::LateNight)
		return;
	const float top = ScreenPlaces::getScreenTop();
	// Reaches from the top of the screen down to the grid. By its z it colours the room, the
	// companion and the table, while the bowl and the plates lie above it and keep their colours.
	put({.picture = "Images/util/simple_white_poly.png",
		.size = {320, top - gridTop},
		.origin = {0, top},
		.colour = timeZone_ == MealTime::Evening ? Colour{195, 74, 2} : Colour{0, 0, 80},
		.opacity = 50,
		.z = TintZ});
}

void YoikuScene::addTable()
{
	// The heights hang on this one line. The table is 80 high and centred 20 below it, so its
	// upper edge is at line + 20, and the bowl at line + 22 sits just there. The companion has a
	// lower z than the table and so stands behind it.
	const float line = CreationCalc::getCreationRoomPos().y;
	chara_ = put<YoikuCharaView>(
		{.view = create<YoikuCharaView>({.charaId = charaId_}), .centre = {tableMiddle, line + 160}, .z = CharaZ});
	put({.picture = VantoGameData::getCurrentWorldLine() == WorldLine::Shino ? "Images/mtg_items/mi3_wood_table.png"
																			 : "Images/mtg_items/mi_wood_table_v2.png",
		.size = {140, 80},
		.centre = {tableMiddle, line - 20},
		.z = TableZ});
	bowl_ =
		put<YoikuGohanView>({.view = create<YoikuGohanView>(nullptr), .centre = {tableMiddle, line + 22}, .z = BowlZ});
	plates_ = put<YoikuPutItemLayer>(
		{.view = create<YoikuPutItemLayer>(nullptr), .centre = {tableMiddle, line + 10}, .z = PlatesZ});
}

void YoikuScene::addFrame()
{
	constexpr float gridTop = CreationCalc::getCreationInstListHeight();
	put({
		{.picture = "Images/common/common_gradation_image.png",
			.size = {320, gridTop},
			.origin = {0, gridTop},
			.colour = {80, 0, 0},
			.z = GridBackZ},
		brushEdge(gridTop, BrushZ),
	});
	ability_ = add(create<YoikuCurrentAbilityView>({.charaId = charaId_}), AbilityZ);
	charms_ = add(create<YoikuGofuListView>(nullptr), CharmsZ);
	// Starts out with no food chosen; onSelectItem lets it appear. On a screen with its top at 530
	// it is moved to 438, from 540 on it keeps its own place.
	command_ = add(create<CreationCommand>({.type = CreationCommand::Meal}, this), CommandZ);
	// On a short window it would lie on the food.
	if(const float top = ScreenPlaces::getScreenTop(); top < 540)
		command_->setPosY(top - 92);
}

void YoikuScene::addFooter()
{
	const float height = ScreenPlaces::getFooterOdd(20) + 90;
	// The names of the buttons are the keys that onFooter gets, the one added below included.
	footer_ = put<CommonFooterButtons2>(
		{.view = create<CommonFooterButtons2>(
			 {.buttons = {"gofup", "back"}, .height = static_cast<int>(height), .bgType = 1}, this),
			.origin = {0, height},
			.z = FooterZ});
	footer_->addSmallCenterButton("foodlv");
}

// Runs again after each meal, when resetAll has removed the old grid. The plates must exist by
// then, because both callbacks read them.
void YoikuScene::createItems()
{
	constexpr float height = CreationCalc::getCreationInstListHeight();
	grid_ =
		put<MtgItemList_Grid>({.view = create<MtgItemList_Grid>(
								   {.drawMode = MtgItemList_Grid::AsFood,
									   .height = height,
									   .hasSpace = [this] { return isYoikuItemSetSpace(); },
									   .isAffordable = [this](int foodId) { return validateGofuPowerStock(foodId); }},
								   this),
			.origin = {0, height},
			.z = GridZ});
}

void YoikuScene::eventFromView(std::string_view event, const Data& data)
{
	// A tutorial talk that reports itself invalid is treated like a finished one, so the chain of
	// talks goes on in either case.
	static const Heard<YoikuScene> events[] = {
		{MtgItemList_Grid::foodSelected, &YoikuScene::onSelectItem},
		{MtgItemList_Grid::foodCancelled, &YoikuScene::onCancelItem},
		{CommonFooterButtons2::pressed, &YoikuScene::onFooter},
		{CreationCommand::pressed, &YoikuScene::onExec_Yoiku_Confirm},
		{YoikuGofuPurchaseView::purchased, &YoikuScene::onGofuPurchased},
		{FoodLvUpDialog::bought, &YoikuScene::onMenuGrown},
		{YoikuFoodConfirmView::agreed, &YoikuScene::startMeal},
		{YoikuResultView::closed, &YoikuScene::onResultClosed},
		{rootEvents::tutorialTalkFinished, &YoikuScene::onLessonTalked},
		{TalkParserView::finished, &YoikuScene::onTutorialTalkFinish},
		{TalkParserView::invalid, &YoikuScene::onTutorialTalkFinish},
	};
	hear(*this, events, event, data);
}

// --- Choosing

bool YoikuScene::isYoikuItemSetSpace() const
{
	return plates_->getPutItemCount() < static_cast<int>(YoikuPutItemLayer::places);
}

bool YoikuScene::validateGofuPowerStock(int foodId) const
{
	// The price is worked out for the whole meal, not for the one food. With 2 on the table,
	// asking about 5 prices 2 and 5 together; asking about 2 prices it alone, as a food already
	// there is not counted twice.
	std::vector<int> foodIds = plates_->getPutItemIds();
	if(std::find(foodIds.begin(), foodIds.end(), foodId) == foodIds.end())
		foodIds.push_back(foodId);
	return Meal::of(charaId_, foodIds).cost.missing().isNothing();
}

void YoikuScene::onSelectItem(int foodId)
{
	// Asked before the food is put down: an empty table means that this is the first one, and only
	// then does the command appear. Cancelling asks after the removal for the same reason, to
	// catch the last one.
	if(!plates_->getPutItemCount())
		command_->execAppear();
	plates_->putItem(foodId);
	showCost();
}

void YoikuScene::onCancelItem(int foodId)
{
	plates_->cancelItem(foodId);
	if(!plates_->getPutItemCount())
		command_->execHide();
	showCost();
}

void YoikuScene::showCost()
{
	// Reads the cost from the plates, so it has to be called after they have changed.
	charms_->setCostInfo(plates_->getCurrentCost());
}

void YoikuScene::onExec_Yoiku_Confirm()
{
	add(create<YoikuFoodConfirmView>({.charaId = charaId_, .itemIds = plates_->getPutItemIds()}, this), ConfirmZ);
}

// --- The footer

void YoikuScene::onFooter(std::string_view key)
{
	// The way back is open at any time; the other buttons wait until the first meal has been
	// eaten.
	if(key == "back")
		return backToCharaDetail();
	if(!isTaught(Lesson::SpiritFood))
		return SimpleDialogCalc::createSimpleDialogWithText(
			this, this, "まだその機能は使えません。\n先に何か霊食を与えましょう。", 18, 120, ResultZ);
	// No test for the third key: with back and gofup dealt with, only foodlv is left. A new button
	// would need a branch of its own.
	if(key == "gofup")
		add(create<YoikuGofuPurchaseView>(this), CharmShopZ);
	else
		add(create<FoodLvUpDialog>(this), MenuZ);
}

void YoikuScene::backToCharaDetail()
{
	// The change of scene begins only after a delay, so the buttons are shut off first, or a
	// further press could still open something.
	grid_->enableButtons(false);
	footer_->enableButtons(false);
	CharaDetailScene::comeBackTo(charaId_);
	parentScene()->changeSceneWithFade({.scene = SceneId::CharaDetail, .delay = 0.1f, .arguments = {charaId_}});
}

void YoikuScene::onGofuPurchased()
{
	// New charms can make more foods affordable, so the grid is set up again along with the
	// numbers.
	charms_->reDrawStock();
	grid_->initInstList();
}

// --- What is said before the first meal and after it

void YoikuScene::onLessonTalked(int lesson)
{
	if(lesson == Lesson::SpiritCharms)
		execTutorialTalk("5fuda_2");
}

void YoikuScene::execTutorialTalk(std::string_view name)
{
	// The name 5fuda_4 becomes tutorial/tuto_5fuda_4.vocht.
	TalkParserView* talk = add(create<TalkParserView>({.talkEventId = "tutorial/tuto_" + std::string(name) + ".vocht",
														  .basePosY = ScreenPlaces::getDialogCenter() + 40},
								   this),
		TalkZ);
	// This name comes back with the event at the end of the talk, and onTutorialTalkFinish picks
	// the next one by it.
	talk->talkName = name;
	talk->addBg(black);
}

void YoikuScene::onTutorialTalkFinish(std::string_view name)
{
	// The talks after the first meal run from 4 over 5 to 6. Any other name, such as 5fuda_2 or
	// 5fuda_6, ends the chain.
	if(name == "5fuda_4")
		execTutorialTalk("5fuda_5");
	else if(name == "5fuda_5")
		execTutorialTalk("5fuda_6");
}
