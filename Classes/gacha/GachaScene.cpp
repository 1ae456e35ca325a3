/*
 * Builds the tea party's room and turns what its views report into the next step. init puts up the
 * room first, as the stage, stocks and buttons are placed from its lower edge, then resumes a tale
 * or offers a lesson. After that eventFromView leads on: a button opens a dialog, the dialog
 * reports a choice, and a handler starts a party, changes the style or leaves. The kind of party
 * is shared through GachaManager and read while the scene is built, so a change of it loads the
 * scene anew.
 */
#include "GachaScene.h"

#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "CommonItemDetailView.h"
#include "CreationCommand.h"
#include "FlowParticleBgView.h"
#include "GachaActorListCutIn.h"
#include "GachaDeckListView.h"
#include "GachaExecDialog.h"
#include "GachaFeedLayer.h"
#include "GachaFusumaView.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "GachaModeSelectDialog.h"
#include "GachaMtgJingleView.h"
#include "GachaMultiResultListView.h"
#include "GachaResultDialog.h"
#include "GachaRoomView.h"
#include "KtComboCutIn.h"
#include "Lesson.h"
#include "MowaMowaEftButton.h"
#include "PurchaseSomeItemDialog.h"
#include "RichJewelButtonView.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "TalkParserView.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <algorithm>

// The room with its buttons and lessons. A party stands in GachaScene_Draw.cpp, the way to a memory's tale and back in
// GachaScene_Tale.cpp.

namespace {
constexpr std::string_view notYet = "その機能はまだ使えません。\n先にチュートリアル用の\n茶会を実行しましょう";

// Asked once the current kind of party has nothing left to give. The ordinary kind has two
// answers, as it can point to the yin-yang parties when those are open; kinds other than these two
// share the last one.
std::string_view refusalOf(int gachaType)
{
	switch(gachaType)
	{
	case GachaManager::Normal:
		if(GachaManager::isMikadoGachaValid())
			return "この茶式の追憶は\n全て集めたようです。\n「茶式」から陰陽式の茶会を選べます。";
		return "既に全ての追憶を集めたようです。\n現在のバージョンでは\n茶会を行っても意味が無いので\nこの機能は使えま"
			   "せん";
	case GachaManager::YinYang:
		return "既に全陰陽茶会を行ったようです。\n現在のバージョンでは\n茶会を行っても意味が無いので\nこの機能は使えま"
			   "せん";
	default:
		return "現在有効な全ての催事系の\n追憶の欠片を集めたようです。\n行っても意味が無いので\n茶会は実行できません";
	}
}
}

std::vector<std::string> GachaScene::sheets(const std::vector<int>&)
{
	return {"Images/gacha/gc_thumbnail.plist", "Images/kt_attr_icons/kt_attr_icons.plist",
		"Images/food/food_item_images.plist"};
}

bool GachaScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	hold(sheets());
	hold({"Sounds/se/evt/se_ev_wadaiko.mp3", "Sounds/se/util/se_ut_paa_2sec.mp3", "Sounds/se/util/se_ut_suzu_zawa.mp3",
		"Sounds/se/util/se_ut_suzu_light.mp3", "Sounds/se/evt/se_ev_suzu_1.mp3"});
	if(!isTaught(Lesson::FirstTeaParty))
	{
		// Until the first lesson is taught, each entry sets the stocks to 3 and 0, whatever was
		// there before. This comes before addButtons, which writes the numbers on the labels.
		GachaManager::setGachaStock(3);
		GachaManager::setGcChakasuStock(0);
	}
	SoundProManager::sharedManager().beginMusic(SoundProManager::homeMusic);
	addRoom();
	addButtons();
	// The tale is taken before the cross-scene data is reset. From here on tale_ alone tells
	// whether this visit comes back from one: its memoryId is 0 otherwise.
	tale_ = MemoryTale::comingBack();
	VantoGameData::resetCrossSceneInfo();
	if(tale_.memoryId)
		comeBackFromTale();
	else
		pointAtUnread();
	// With a party left unseen the lesson waits until the message is closed; otherwise both would
	// come up together.
	if(GachaDraw::unseen.get().empty())
		teachOnArrival();
	else
		tellOfUnseenParty();
	return true;
}

void GachaScene::addRoom()
{
	room_ = add(create<GachaRoomView>(this), RoomZ);
	const int lower = room_->lowerY();
	const int upper = room_->upperY();
	const float top = ScreenPlaces::getScreenTop();
	particles_ = put<FlowParticleBgView>(
		{.view = create<FlowParticleBgView>({.posY = ScreenPlaces::heightOf(330)}), .z = ParticlesZ});
	// The ground and the brush edges stand in front of the stage and the doors, so whatever
	// reaches below the room is covered.
	put({.picture = "Images/common/common_gradation_image.png",
		.size = {322, lower},
		.centre = {160, lower / 2},
		.colour = {80, 0, 0},
		.z = GroundZ});
	if(top > static_cast<float>(upper))
		put(darkness(top, static_cast<float>(upper), GroundZ));
	for(const int edge : {upper, lower})
		put(brushEdge(static_cast<float>(edge), GroundZ));
	// The layer for bubbles must be there before the stage, whose options ask for it through
	// getFeedMsgLayer.
	add(ViewHelper::createBaseLayer(), MessagesZ, MessagesZ);
	stage_ = add(create<GachaFeedLayer>({.posY = lower, .messages = getFeedMsgLayer()}, this), StageZ);
	Node* petals = put({.view = create<SakuraBgView>({.centerPosY = static_cast<float>(lower / 2 - 50), .speed = 0.1f}),
		.opacity = 0,
		.tag = PetalsZ,
		.z = PetalsZ});
	fadeTo(petals, 100, {.seconds = 0.5f});
}

void GachaScene::addButtons()
{
	const bool isYinYang = GachaManager::sharedManager().currentGachaType == GachaManager::YinYang;
	// The stock button takes what this edge leaves above 130, up to 100: an edge at 210 gives 80,
	// one at 230 or higher gives 100.
	const int lower = room_->lowerY();
	// On a short window there is little room between the stocks and the footer.
	const int stockButtonSize = std::min(100, lower - 130);
	View* layer = add(ViewHelper::createBaseLayer(), ButtonsZ, ButtonsZ);
	layer->put({
		{.view = create<MowaMowaEftButton>(
			 {.kind = isYinYang ? MowaMowaEftButton::GachaInyo : MowaMowaEftButton::GachaExec}, this),
			.centre = {220, lower / 2 + 30}},
		{.view = create<RichJewelButtonView>({.buttonSize = stockButtonSize, .buttonName = "chaki", .speed = 2}, this),
			.centre = {80, lower / 2 + 20}},
	});
	// The labels are found again by the layer's tag and their own, so the layer has to be in the
	// scene before they are filled.
	addStocks(*layer);
	// style_ stays null unless both hold, and it is built only here. A player who is taught the
	// lesson during this visit gets the button when the scene is next entered, so the pointer
	// needs a test before each use.
	if(GachaManager::isMikadoGachaValid() && isTaught(Lesson::TeaPartyDone))
	{
		style_ = add(create<CreationCommand>({.type = CreationCommand::TeaParty}, this), StyleZ);
		style_->setPosY(static_cast<float>(lower - 5));
		style_->execAppear();
	}
	const int height = static_cast<int>(ScreenPlaces::getFooterOdd(20)) + 90;
	footer_ = put<CommonFooterButtons3>(
		{.view = create<CommonFooterButtons3>({.buttons = {"chcombo", "imemory", "back"}, .height = height}, this),
			.origin = {0, height},
			.z = FooterZ});
}

// What waits in the list has something to give.
void GachaScene::pointAtUnread()
{
	const auto& memories = GachaManager::sharedManager().objectTable();
	const bool isAny = std::any_of(
		memories.begin(), memories.end(), [](const auto& entry) { return entry.second.state == GACHA_INFO::Obtained; });
	// The flag is set only once something unread turns up. A visit that began with none can still
	// get its glow after a party, and later calls add no second one.
	if(isAny && !std::exchange(pointsAtUnread_, true))
		footer_->addGlow(2, {255, 128, 255});
}

int GachaScene::stockY() const
{
	return room_->lowerY() - 24;
}

void GachaScene::addStocks(View& layer)
{
	const int y = stockY();
	layer.put({
		{.picture = "Images/gacha/gc_chaki_icon.png", .size = {30, 30}, .centre = {20, y}},
		{.text = "茶器\n　残力", .font = fonts::styled, .fontScale = 0.5f, .centre = {57, y}, .opacity = 200},
		{.text = "0", .font = fonts::styled, .fontScale = 0.8f, .centre = {94, y}, .tag = PowerTag},
		{.text = "/", .font = fonts::styled, .fontScale = 0.6f, .centre = {112, y}, .opacity = 200},
		{.text = "茶粕", .font = fonts::styled, .fontScale = 0.5f, .centre = {133, y}, .opacity = 200},
		{.text = "0",
			.font = fonts::styled,
			.fontScale = 0.8f,
			.origin = {154, y},
			.anchor = {0, 0.5f},
			.tag = GroundsTag},
	});
	reDrawSomeStockLabel(PowerTag, false);
	reDrawSomeStockLabel(GroundsTag, false);
}

// Reads the stock from GachaManager instead of taking a number, so it has to be called after the
// change. With glow, the new number starts invisible and fades in from under the flash.
void GachaScene::reDrawSomeStockLabel(int tag, bool withGlow)
{
	const bool isPower = tag == PowerTag;
	Label* label = child(ButtonsZ)->child<Label>(tag);
	label->setText(std::to_string(isPower ? GachaManager::getGachaStock() : GachaManager::getGcChakasuStock()));
	// Up to the next sign, or to the button that reaches up here in a low window.
	ViewHelper::fitIntoWidth(label, isPower ? 32 : 44);
	if(!withGlow)
		return;
	// The power is centred on 94. The grounds start at 154 and grow to the right, so their flash
	// sits a little further on.
	const Vec2 place = {isPower ? 94.0f : 163.0f, static_cast<float>(stockY())};
	CommonEffectCreator::createCE_JewelButtonTouch(this, place, {80, 80}, {255, 230, 255}, 0, DialogZ + 1);
	label->setOpacity(0);
	fadeIn(label, {.delay = 0.2f});
}

void GachaScene::eventFromView(std::string_view event, const Data& data)
{
	// The invalid report of a talk is handled like its end, so the way to the tale and back goes
	// on in either case.
	static const Heard<GachaScene> events[] = {
		{MowaMowaEftButton::gacha, &GachaScene::onDrawButton},
		{RichJewelButtonView::pressed, &GachaScene::onStockButton},
		{PurchaseSomeItemDialog::purchased, &GachaScene::onStockBought},
		{rootEvents::tutorialTalkFinished, &GachaScene::onLessonTalked},
		{CommonFooterButtons3::pressed, &GachaScene::onFooter},
		{GachaMemoryListView::memoryRead, &GachaScene::readAgain},
		{TalkParserView::finished, &GachaScene::onTalkFinished},
		{TalkParserView::invalid, &GachaScene::onTalkFinished},
		{GachaMtgJingleView::done, &GachaScene::leaveForTale},
		{GachaResultDialog::comboDetail, &GachaScene::drawCombo},
		{KtComboCutIn::finished, &GachaScene::onComboSeen},
		{GachaExecDialog::drawChosen, &GachaScene::execStartGacha},
		{GachaFeedLayer::showGuests, &GachaScene::execGacha_DrawCharaCutIn},
		{GachaActorListCutIn::finished, &GachaScene::onGuestsSeen},
		{GachaFeedLayer::memoryNears, &GachaScene::execGacha_DrawMemory_Ready},
		{GachaFeedLayer::showMemory, &GachaScene::execGacha_DrawMemoryDetail},
		{CommonItemDetailView::finished, &GachaScene::onMemorySeen},
		{GachaModeSelectDialog::modeChanged, &GachaScene::changeStyle},
		{GachaFusumaView::closed, &GachaScene::execMultiGacha_DrawOneResult},
		{GachaMultiResultListView::closed, &GachaScene::onAllReset},
		{CreationCommand::pressed, &GachaScene::onStyleButton},
		{GachaResultDialog::closed, &GachaScene::onAllReset},
	};
	hear(*this, events, event, data);
}

void GachaScene::notify(std::string_view text)
{
	SimpleDialogCalc::createSimpleDialogWithText(nullptr, this, text, 18, 120, DialogZ);
}

void GachaScene::backToHome()
{
	// The footer is switched off first, so that a second press during the delay cannot ask for
	// another scene.
	footer_->enableButtons(false);
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}

// --- Lessons

// One thing a visit, and nothing to those who come back from a tale.
void GachaScene::teachOnArrival()
{
	constexpr int enoughGrounds = 3;
	if(tale_.memoryId)
		return;
	const bool isYinYang = GachaManager::sharedManager().currentGachaType == GachaManager::YinYang;
	// The first condition that holds wins and the others wait. The order follows the player's way:
	// how to hold a party, what comes after it, the grounds from a stock of 3, and last the kinds
	// of party.
	if(!isTaught(Lesson::FirstTeaParty))
		parentScene()->teach(Lesson::FirstTeaParty);
	else if(!isTaught(Lesson::HowToHoldTeaParty))
		parentScene()->teach(Lesson::HowToHoldTeaParty);
	// Whoever closed the game after the first party would otherwise wait for ever to be shown the rest.
	else if(!isTaught(Lesson::TeaPartyDone) &&
			GachaManager::getGachaState(MemoryTale::firstMemory) != GACHA_INFO::Missing)
		parentScene()->teach(Lesson::TeaPartyDone);
	else if(!isTaught(Lesson::TeaGrounds) && GachaManager::getGcChakasuStock() >= enoughGrounds)
		parentScene()->teach(Lesson::TeaGrounds);
	else if(isYinYang && isTaught(Lesson::KindsOfParty))
		parentScene()->teach(Lesson::YinYangParty);
	else if(!isYinYang && isTaught(Lesson::YinYangOpens))
		parentScene()->teach(Lesson::KindsOfParty);
}

void GachaScene::onLessonTalked(int lesson)
{
	// The first lesson runs straight on into the second, which would otherwise wait for the next
	// entry.
	if(lesson == Lesson::FirstTeaParty)
		parentScene()->teach(Lesson::HowToHoldTeaParty);
}

// Told when a party was held but the record of it was still there on arrival. The record is
// dropped as soon as the message is up, without waiting for it to be closed, so the next visit
// does not tell of it again.
void GachaScene::tellOfUnseenParty()
{
	add(create<SimpleDialogView>({.height = 120,
			.text = "中断された茶会があります。\n下部の「回想」ボタンより\nご確認ください。",
			.bgOpacity = 200,
			.onClosed = [this] { teachOnArrival(); }}),
		DialogZ);
	GachaDraw::unseen.remove();
}

// --- Buttons

void GachaScene::onDrawButton()
{
	const GachaManager& party = GachaManager::sharedManager();
	if(party.getAllGachaCompState())
	{
		SoundProManager::sharedManager().playCommonButtonCancelSE(false);
		return notify(refusalOf(party.currentGachaType));
	}
	SoundProManager::sharedManager().playCommonButtonSE();
	add(create<GachaExecDialog>(this), DrawDialogZ);
}

void GachaScene::onStockButton()
{
	if(!isTaught(Lesson::TeaPartyDone))
		return notify(notYet);
	add(create<PurchaseSomeItemDialog>({.itemType = PurchaseSomeItemDialog::TeaSet}, this), DialogZ);
}

void GachaScene::onStockBought(int itemType, int)
{
	if(itemType == PurchaseSomeItemDialog::TeaSet)
		reDrawSomeStockLabel(PowerTag, true);
}

void GachaScene::onStyleButton()
{
	if(!isTaught(Lesson::TeaPartyDone))
		return notify(notYet);
	// Another kind is chosen only from the ordinary one. From the others the button offers the way
	// back, and the player has to agree.
	if(GachaManager::sharedManager().currentGachaType == GachaManager::Normal)
		add(create<GachaModeSelectDialog>(this), DialogZ);
	else
		add(create<SimpleDialogYesNoView>({.height = 120,
				.text = "茶式を通常方式に\n戻しますか？",
				.bgOpacity = 120,
				.onAgreed = [this] { changeStyle(GachaManager::Normal); }}),
			DialogZ);
}

void GachaScene::changeStyle(int gachaType)
{
	// Set before the change of scene, as the new room reads it for its decoration, its main button
	// and its lessons.
	GachaManager::sharedManager().currentGachaType = gachaType;
	parentScene()->changeSceneWithFade({.scene = SceneId::Gacha, .delay = 0.2f});
}

void GachaScene::onFooter(std::string_view key)
{
	if(key == "chcombo")
		drawGachaDeckList();
	else if(key == "imemory")
		add(create<GachaMemoryListView>(this), MemoryListZ, MemoryListZ);
	else
		backToHome();
}

void GachaScene::drawGachaDeckList()
{
	add(create<GachaDeckListView>(this), DeckZ);
}

void GachaScene::drawCombo(int comboId)
{
	// The screen stays locked until the cut-in reports its end and onComboSeen opens it, so the
	// two have to remain a pair.
	add(create<KtComboCutIn>({.ktComboId = comboId}, this), ComboZ);
	VantoScreenConfig::lockScreen();
}

void GachaScene::onComboSeen()
{
	VantoScreenConfig::unLockScreen();
}
