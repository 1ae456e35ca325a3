/*
 * Lists the bonuses of one companion for one part of the story, sells them and opens the view that
 * fits their kind. calcData loads them, the rows look theirs up through bonusOf, and their buttons
 * send an id back to eventFromView. A purchase goes from the price check over a yes-or-no question
 * to purchaseBonus, which obtains the bonus. In the first part a curtain then leads on to
 * drawBonusItemDetail with the screen locked; in the second only the row changes, and its other
 * button opens the bonus.
 */
#include "BonusTableView.h"

#include "BonusChibiViewer.h"
#include "BonusHomeMsgView.h"
#include "BonusResultView_Image.h"
#include "BonusResultView_KtDic.h"
#include "BonusResultView_Voice.h"
#include "CommonIcon.h"
#include "CommonJewelButton.h"
#include "CommonMoneyWindow.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view drum = "Sounds/se/evt/se_ev_wadaiko.mp3";
constexpr std::string_view rustle = "Sounds/se/util/se_ut_suzu_zawa.mp3";
constexpr std::string_view clapper = "Sounds/se/evt/se_ev_hyoushigi.mp3";
constexpr Colour pale = {255, 255, 230};

const Saved<int> isExplained("SAVED_KEY_BONUS_VIEW_TUTORIAL");

int middle()
{
	return static_cast<int>(ScreenPlaces::middle());
}

// Voices, pictures, and what the second part has.
Colour patternColour(int kind)
{
	// The kinds are compared by their order, so the place of a new one among them decides its
	// colour.
	if(kind <= BONUS_MASTER_DATA::TitleCall)
		return {80, 0, 60};
	return kind <= BONUS_MASTER_DATA::ChibiIcon ? Colour{0, 80, 80} : black;
}
}

// --- One row

bool BonusTableView_Parts::init(const Options& options)
{
	list_ = &options.list;
	size = {320, 70};
	ViewHelper::setContentSize(this, size.width, size.height);
	const auto pattern = [this](Vec2 centre, int opacity, float rotation) {
		return put({.picture = "Images/window/makimono_gara.png",
			.size = {216, 30.4f},
			.centre = centre,
			.opacity = opacity,
			.rotation = rotation});
	};
	put({.picture = "Images/window/makimono_frame_320_90.png", .size = size, .origin = {0, size.height}});
	// The words lie on the upper one.
	patterns_ = {pattern({205, 48}, 40, 0), pattern({172, 21}, 128, 180)};
	put({.picture = "Images/window/makimono_title_320_90.png", .size = {20, 62}, .centre = {10, 35}});
	caption_ =
		put<Label>({.text = " ", .fontSize = 15, .origin = {28, 47}, .anchor = {0, 0.5f}, .colour = {30, 30, 30}});
	put({.view = create<CommonIcon>({.drawSize = 18, .iconType = CommonIcon::Money2}), .centre = {40, 21}});
	price_ = put<Label>({.text = " ",
		.font = "app_fonts/mincho_frame_bold_font.fnt",
		.fontScale = 0.8f,
		.origin = {54, 21},
		.anchor = {0, 0.5f}});
	// objId is read when the button is pressed, not when it is built, so a row redrawn for another
	// bonus sends the new id.
	const auto button = [this](std::string_view name, const Event<int>& event) {
		return put<CommonJewelButton>(
			{.view = create<CommonJewelButton>(
				 {.size = 50, .name = name, .onPress = [this, event] { tell(event, objId); }}),
				.centre = {288, 35}});
	};
	learn_ = button("learn", purchase);
	read_ = button("readp", view);
	return true;
}

void BonusTableView_Parts::reDrawObj(int id)
{
	objId = id;
	const BONUS_MASTER_DATA& bonus = list_->bonusOf(id);
	const bool isObtained = bonus.isObtained();
	caption_->setText("「" + bonus.label + "」を習得する");
	ViewHelper::fitIntoWidth(caption_, 230);
	price_->setText("x" + VantoUtil::createCommaSepartedNumberString(bonus.price));
	for(Node* pattern : patterns_)
		pattern->setColour(patternColour(bonus.kind));
	for(CommonJewelButton* button : {learn_, read_})
	{
		// A fade from drawPurchaseEffect may still run or have left its opacity behind, so it is
		// wiped before the row is used again. For an owned bonus learn_ gives true == false and
		// read_ gives true == true, so only read_ is seen.
		button->stopActions();
		button->setOpacity(255);
		button->setVisible(isObtained == (button == read_));
	}
}

void BonusTableView_Parts::drawPurchaseEffect()
{
	// The row isn't redrawn after a purchase: the buttons change places by fading, and read_
	// starts from 0 to come in a moment later.
	drawFlashEffect();
	fadeAndHide(learn_);
	read_->setOpacity(0);
	showAgain(read_, {.delay = 0.1f});
}

// --- The list

bool BonusTableView::init(const Options& options)
{
	// calcData reads both of these, so they are set before the base's init could ask for rows.
	charaId_ = options.charaId;
	part_ = options.part;
	cellHeight = 75;
	tableTopGap = 40;
	closeEvent = closed;
	hold({std::string(drum), std::string(rustle)});
	if(!CommonTableView::init())
		return false;
	// Nothing below it takes the finger, or the eye.
	listenToTouches();
	setBgColor({30, 0, 0}, 255);
	GameViewUtil::execInitSlideAnim(table(), true, 0.3f, 0.2f);
	addFooter({"back"});
	money_ = put<CommonMoneyWindow>({.view = create<CommonMoneyWindow>(nullptr)});
	money_->initPos({70, ScreenPlaces::getFooterOdd(20) + 32});
	money_->hideNijiInfo();
	addHeader(part_ == 0 ? "クリア特典" : "クリア特典(第二部)");
	if(!isExplained)
		explain();
	return true;
}

void BonusTableView::explain()
{
	// Noted before the dialog is up, so it comes only once. Both parts share the one mark:
	// whichever is opened first is explained, the other isn't.
	isExplained = 1;
	add(create<SimpleDialogView>({.height = 200,
		.posY = middle(),
		.lines = {{"特典について", 78, 20},
			{std::string("ここでは第") +
					(part_ == 0 ? "一部クリア特典として\n各十二支のボイスや隠しイラストを"
								: "二部クリア特典として\n各十二支の言魂図鑑やセリフ集を") +
					"\n習得する事ができます。\n\n"
					"習得には大量の霊力が必要ですが、\nあくまでもオマケとして\n楽しんでいただければ幸いです。",
				-12, 17, pale}},
		.bgOpacity = 128}));
}

// Row 0 is the lowest.
void BonusTableView::calcData()
{
	// Each id goes in at the front, which turns the order round: 1, 2, 3 become 3, 2, 1, and the
	// bonus loaded first ends up on top.
	bonuses_ = BONUS_MASTER_DATA::load(charaId_, part_);
	for(const BONUS_MASTER_DATA& bonus : bonuses_)
		objIds.insert(objIds.begin(), bonus.id);
}

const BONUS_MASTER_DATA& BonusTableView::bonusOf(int id) const
{
	// The id must be one of those that calcData loaded. The reference points into bonuses_ and
	// holds only until that is filled anew.
	return *firstOf(bonuses_, [=](const BONUS_MASTER_DATA& bonus) { return bonus.id == id; });
}

Ref<CommonTableView_Parts> BonusTableView::createTableView_Parts()
{
	return create<BonusTableView_Parts>({.list = *this}, this);
}

void BonusTableView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<BonusTableView> events[] = {
		{BonusTableView_Parts::purchase, &BonusTableView::onBonusItemPurchaseSelected},
		{BonusTableView_Parts::view, &BonusTableView::onBonusItemViewSelected},
	};
	hear(*this, events, event, data);
	CommonTableView::eventFromView(event, data);
}

// --- A purchase

void BonusTableView::onBonusItemPurchaseSelected(int id)
{
	const BONUS_MASTER_DATA& bonus = bonusOf(id);
	// The button may still be fading.
	if(bonus.isObtained())
		return;
	const int y = middle();
	const std::string label = "「" + bonus.label + "」";
	// A sum equal to the price is enough: with 5000 held, a bonus for 5000 leads to the question
	// and one for 5001 to the refusal. Nothing is spent before the player agrees.
	if(VantoGameData::getGameMoney() < bonus.price)
	{
		add(create<SimpleDialogView>({.height = 100,
			.posY = y,
			.headline = {"霊力が足りません。", 26, 0.7f},
			.lines = {{label + "には\n霊力が" + VantoUtil::createCommaSepartedNumberString(bonus.price) + "必要です",
				-14, 15, pale}},
			.bgOpacity = 128}));
		return;
	}
	auto* question = add(create<SimpleDialogYesNoView>({.height = 140,
		.posY = y,
		.headline = {"※習得には下記霊力を消費します。", -10, 0.6f, {255, 200, 200}},
		.lines = {{label + "\nを習得しますか？", 34}},
		.bgOpacity = 128,
		.onAgreed = [this, id] { purchaseBonus(id); }}));
	question->put({
		{.view = create<CommonIcon>({.drawSize = 30, .iconType = CommonIcon::Money2}), .centre = {110, y - 42}},
		{.text = "x" + VantoUtil::createCommaSepartedNumberString(bonus.price),
			.font = fonts::styled,
			.fontScale = 0.7f,
			.origin = {132, y - 42},
			.anchor = {0, 0.5f}},
	});
}

void BonusTableView::purchaseBonus(int id)
{
	if(!bonusOf(id).obtain())
		return;
	// There may be no such row to draw on; then only the row's own effect is left out.
	if(auto* row = dynamic_cast<BonusTableView_Parts*>(rowOf(id)))
		row->drawPurchaseEffect();
	SoundProManager::sharedManager().playSe(drum, true);
	money_->updateMoneyWithEft(0.2f);
	if(part_ != 0)
		return;
	// What is new in the first part is shown at once.
	VantoScreenConfig::lockScreen();
	// The lock is lifted in drawBonusItemPurchaseEffect, 0.6 + 2 = 2.6 seconds after the purchase.
	// Whoever changes the steps between must keep the unlock among them, or the screen stays
	// locked.
	after(0.6f, [this, id] { drawBonusItemPurchaseEffect(id); });
}

void BonusTableView::drawBonusItemPurchaseEffect(int id)
{
	const int soundId = SoundProManager::sharedManager().playSe(rustle, true);
	View* curtain = add(ViewHelper::createBaseLayer());
	// Lets what lies on the curtain fade together with it at the end.
	curtain->setCascadesOpacity(true);
	curtain->veil({70, 0, 0}, 160, {.seconds = 1});
	curtain->reveal({.view = create<SakuraBgHView>({.speed = 0.1f})}, {.seconds = 1});
	// The rustle's id is kept for this moment, since it has to end as the clapper strikes. The
	// bonus is put up before the curtain fades, so the bare list doesn't come into sight between
	// them.
	after(2, [this, id, soundId, curtain] {
		SoundProManager::sharedManager().stopSound(soundId);
		SoundProManager::sharedManager().playSe(clapper, true);
		VantoScreenConfig::unLockScreen();
		drawBonusItemDetail(id, true);
		fadeAway(curtain, {.seconds = 0.3f});
	});
}

void BonusTableView::drawBonusItemDetail(int id, bool isFirstPurchase)
{
	const BONUS_MASTER_DATA& bonus = bonusOf(id);
	// Only the dictionary and the home messages take the cue as a number; the voice and image
	// views are handed the whole bonus.
	const int number = VantoUtil::toInt(bonus.cue);
	switch(bonus.kind)
	{
	case BONUS_MASTER_DATA::Voice:
	case BONUS_MASTER_DATA::TitleCall:
		add(create<BonusResultView_Voice>({.objInfo = bonus, .isFirstPurchase = isFirstPurchase}, this));
		break;
	case BONUS_MASTER_DATA::WholeImage:
	case BONUS_MASTER_DATA::RoughImage:
	case BONUS_MASTER_DATA::ChibiIcon:
		add(create<BonusResultView_Image>({.objInfo = bonus, .isFirstPurchase = isFirstPurchase}, this));
		break;
	case BONUS_MASTER_DATA::KtDictionary:
		add(create<BonusResultView_KtDic>({.charaId = bonus.charaId, .wl = number}, this));
		break;
	case BONUS_MASTER_DATA::HomeMessages:
		add(create<BonusHomeMsgView>({.charaId = bonus.charaId, .range = number}, this));
		break;
	case BONUS_MASTER_DATA::ChibiViewer:
		add(create<BonusChibiViewer>({.charaId = bonus.charaId}, this));
		break;
	default:
		break;
	}
}
