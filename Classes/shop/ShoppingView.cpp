/*
 * Builds the shop screen and turns taps on its goods into purchases. Child views report through
 * eventFromView, whose table leads to the handlers. An improvement runs from onShopItemSelected
 * through the purchase dialog to onShopItemPurchased and, half a second later, to the result
 * dialog; tools go through a list and a detail popup instead. Both routes announce spent money
 * with tell, and the buttons stay off from an improvement's purchase until its result dialog is
 * closed.
 */
#include "ShoppingView.h"

#include "CharaManager.h"
#include "HomeCalc.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "MiniCharaFlashView.h"
#include "Random.h"
#include "RichJewelButtonView.h"
#include "ScreenPlaces.h"
#include "ShopManager.h"
#include "ShoppingInstTableView.h"
#include "ShoppingItemList.h"
#include "ShoppingPurchaseDialog.h"
#include "ShoppingView_MtgItemUnlockView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "Thing.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <array>

namespace {
constexpr float width = 320;
constexpr float centreY = HomeCalc::getShoppingViewCenterY();
// The room is a square of 320 around centreY, so its lower edge lies 160 below the centre. Cushion
// and close button are placed from here and move with the room.
constexpr float bottom = centreY - width / 2;
constexpr Colour cream = {255, 255, 230};

// The shopkeeper's motions and face.
enum Motion
{
	Jumping = 2,
	Sitting = 6,
	SittingTalk = 7,
};
constexpr int normalFace = 1;
constexpr int smilingEyes = 6;
constexpr int smilingMouth = 3;

// Asked for after the purchase has gone through, so the limits in the text are read after the
// raise. A kind without a case gives an empty string, and the dialog then has its headline alone.
std::string resultText(int kind)
{
	switch(kind)
	{
	case SHOP_ITEM_INFO::Offering:
		return "奉納の上限が" + std::to_string(VantoGameData::getHounouMax(-1)) + "回になりました。";
	case SHOP_ITEM_INFO::IdleRewards:
		return "錬成陣から最大" + std::to_string(VantoGameData::getHouchiAppearMax(-1)) +
			   "個の\n素材が発生するようになりました。";
	case SHOP_ITEM_INFO::Furnace:
		return "感受性が増し、霊漏状態のゾルムから\n取得可能な霊力が増加しました。";
	default:
		return "";
	}
}
}

// --- How it opens

void ShoppingView::onStart()
{
	drawRoom({.picture = "Images/shopping/shopping_bg.jpg", .size = {width, width}, .centre = {160, centreY}});
	tell(purseMoved, pursePlace());
	addShopkeeper();
	receiveGift();
	closeButton_ = put<RichJewelButtonView>(
		{.view = create<RichJewelButtonView>({.buttonSize = 60, .buttonName = "redback", .speed = 2}, this),
			.centre = {160, bottom},
			.opacity = 0});
	fadeIn(closeButton_, {.delay = 0.2f});
	goods_ = add(create<ShoppingItemList>(this));
	addSequelSign();
	after(0.3f, [this] { onPlaySuzuVoice(); });
	setUpdating(true);
}

void ShoppingView::addShopkeeper()
{
	constexpr Vec2 place = {52, bottom + 28};
	reveal({.picture = "Images/mtg_items/mi_zabuton.png", .size = {84, 40}, .centre = place}, {.delay = 0.15f});
	suzu_ =
		put<MiniCharaFlashView>({.view = create<MiniCharaFlashView>({.charaId = CharaManager::suzu, .drawScale = 0.4f}),
			.centre = place + Vec2{0, 36}});
	// The 0.4 seconds that onPageChanged waits before she sits still again are matched to this
	// speed. Change both together.
	suzu_->setPlaySpeed(2);
	suzu_->setLoopState(true);
	suzu_->setPauseState(false);
	suzu_->execMotion(Sitting);
	suzu_->onFadeInWithDelay(0.3f);
}

// Whoever has heard how time can be hurried finds the first three spells here, but not while the shop is explained.
void ShoppingView::receiveGift()
{
	// The gift comes once: the state set below is the one tested here on the next visit.
	if(!isTaught(Lesson::SpeedUp) || isTaught(Lesson::SpeedUpGift) || lessonAt(Lesson::InTheShop))
		return;
	tell(lessonDue, Lesson::SpeedUpGift);
	// State and spells are written in one block, as one without the other would either lose the
	// gift or repeat it.
	VantoDBUtil::together([] {
		VantoGameData::setTutorialReadState(Lesson::SpeedUpGift);
		Thing{Thing::SpeedUp}.give(3);
	});
	// Told after the block, so that whoever counts the spells again finds the three new ones.
	tell(speedUpsChanged);
}

void ShoppingView::onPlaySuzuVoice()
{
	constexpr std::array<std::string_view, 5> cues = {"fufu", "hai", "goshu2", "eeto", "uwaa"};
	// The cast comes before the remainder, so even a negative number would give an index from 0 to
	// 4. A 7, for instance, leaves 2 and picks "goshu2".
	SoundProManager::sharedManager().playVoice(SoundProManager::createCharaVoiceFilePath(CharaManager::suzu,
												   cues[static_cast<size_t>(Random::next()) % cues.size()]),
		true);
}

// Uses both pointers unchecked, so it may be called only once onStart has made the button and the
// goods.
void ShoppingView::enableButtons(bool isEnabled)
{
	closeButton_->setButtonState(isEnabled);
	goods_->setEnabled(isEnabled);
}

Vec2 ShoppingView::pursePlace() const
{
	// 155 below the centre is 5 above the room's lower edge, near the right side.
	return {270, centreY - 155};
}

// --- The shopkeeper

void ShoppingView::update()
{
	// 0 means that no smile is running, and the first test keeps the counter from falling below
	// it. After smile() sets 14, thirteen updates return here and the fourteenth resets the face.
	// The motion isn't touched.
	if(naviTalkFrames_ == 0 || --naviTalkFrames_ > 0)
		return;
	suzu_->setCharaEye(normalFace);
	suzu_->setCharaMouth(normalFace);
}

// Changes face and motion together, but only the face returns by itself, through update(). A call
// during a smile starts the 14 frames afresh.
void ShoppingView::smile(int motion)
{
	constexpr int frames = 14;
	suzu_->setCharaEye(smilingEyes);
	suzu_->setCharaMouth(smilingMouth);
	suzu_->execMotion(motion);
	naviTalkFrames_ = frames;
}

void ShoppingView::onPageChanged()
{
	// Pages turned quickly don't start her talk again, and a page turned just after a purchase
	// doesn't cut off her jump while the smile lasts.
	if(naviTalkFrames_ > 0)
		return;
	smile(SittingTalk);
	// At her speed she has then spoken once.
	after(0.4f, [this] { suzu_->execMotion(Sitting); });
}

// --- What happens in it

void ShoppingView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ShoppingView> events[] = {
		{RichJewelButtonView::pressed, &ShoppingView::onClose},
		{ShoppingItemList::pageChanged, &ShoppingView::onPageChanged},
		{ShoppingItemList::selected, &ShoppingView::onShopItemSelected},
		{ShoppingInstTableView::purchased, &ShoppingView::onShopInstPurchased},
		{ShoppingInstTableView::closedList, &ShoppingView::onCloseShopInstList},
		{InstDetailView::closed, &ShoppingView::onShopInstDetailViewClose},
	};
	// What the table doesn't know goes on to the base class, so an event handled here doesn't
	// reach it.
	if(!hear(*this, events, event, data))
		ShopWindow::eventFromView(event, data);
}

// Sorts the goods by kind: tools, spells, materials and the daily reward have views of their own
// and return, while the kinds that break out of the switch are improvements and reach the purchase
// dialog.
void ShoppingView::onShopItemSelected(int goodsId)
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfo(goodsId);
	if(!goods)
		return;
	SoundProManager::sharedManager().playCommonButtonSE();
	switch(goods->kind)
	{
	case SHOP_ITEM_INFO::Offering:
		// Its room opens later than the shop, and there is better use for the first money.
		if(!isTaught(Lesson::OfferingsOpen))
			return tellNotYet();
		break;
	case SHOP_ITEM_INFO::Tools:
		return openTools();
	case SHOP_ITEM_INFO::SpeedUp:
		return onSelectFastItem();
	case SHOP_ITEM_INFO::Materials:
		return onSelectSozai();
	case SHOP_ITEM_INFO::DailyReward:
		// Until the gift of spells has been received, a tap here makes its sound and does nothing
		// more.
		if(isTaught(Lesson::SpeedUpGift))
			onSelectDailyBonus();
		return;
	default:
		break;
	}
	// The dialog calls back after this method has returned, so the id is captured by value and the
	// record is looked up again later.
	ShoppingPurchaseDialog::open(*this, *goods, [=, this] { onShopItemPurchased(goodsId); });
}

void ShoppingView::onShopItemPurchased(int goodsId)
{
	ShopManager& shop = ShopManager::sharedManager();
	// A refused raise ends here, before any sound, message or animation.
	if(!shop.raiseShopItem(goodsId))
		return;
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_super_mode_start.mp3", true);
	tell(moneyChanged);
	tell(homeImproved, shop.getShopItemInfo(goodsId)->kind);
	// The result dialog's onClosed switches the buttons on again. A way out added between here and
	// that dialog has to do the same, or the shop stays locked.
	enableButtons(false);
	goods_->execPurchaseAnim(goodsId);
	smile(Jumping);
	after(0.5f, [=, this] { drawPurchaseResult(goodsId); });
}

void ShoppingView::drawPurchaseResult(int goodsId)
{
	const SHOP_ITEM_INFO& goods = *ShopManager::sharedManager().getShopItemInfo(goodsId);
	add(create<SimpleDialogView>({.height = 130,
		.headline = {"「" + goods.name + "」を強化しました", 25, 0.7f},
		.lines = {{resultText(goods.kind), -20, 15, cream}},
		.onClosed = [this] { enableButtons(true); }}));
}

// --- Spirit tools

void ShoppingView::openTools()
{
	const auto tools = create<ShoppingInstTableView>({.list = TOOL_OFFER::Shop}, this);
	// Kept so that the list can be reloaded after a tool is learned; onCloseShopInstList clears
	// it.
	tools_ = tools.get();
	openList(tools, besideTools);
}

void ShoppingView::onShopInstPurchased(int toolId)
{
	const TOOL_OFFER offer = TOOL_OFFER::of(TOOL_OFFER::Shop, toolId);
	// Fails for a tool already owned or a cost that can't be paid, and then the list stays as it
	// is.
	if(!offer.learn())
		return;
	tell(moneyChanged);
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	add(create<InstDetailView>(
		{.instId = offer.itemId, .viewMode = InstDetailView::Learned, .hasDrum = true, .delay = 1.2f}, this));
}

// One tool leads to the next.
void ShoppingView::onShopInstDetailViewClose(int itemId)
{
	ShopManager& shop = ShopManager::sharedManager();
	// Worked out anew after the purchase, so tools that became buyable through it already count as
	// such.
	const std::map<int, int> states = shop.calcShopInstState();
	std::vector<std::string> names;
	std::string learnt;
	for(const SHOP_INST_INFO& tool : shop.shopInstList())
	{
		if(tool.itemId == itemId)
			learnt = tool.name;
		// The state is looked up only for tools that need the learned one, since at() throws for
		// an id without an entry.
		if(tool.needItemId == itemId && states.at(tool.shopInstId) == SHOP_INST_INFO::Buyable)
			names.push_back("・" + tool.name);
	}
	if(!names.empty())
	{
		// Each name adds a line of 15. Three names make 100 + 45 = 145, and the headline stands at
		// 72.5 - 30 = 42.5 above the middle.
		const int height = 100 + 15 * static_cast<int>(names.size());
		add(create<SimpleDialogView>({.height = height,
				.headline = {"「" + learnt + "」の習得により、\n新たな霊具を習得可能になりました。",
					static_cast<float>(height) / 2 - 30, 0.6f},
				.bgOpacity = 128}))
			->put({.text = VantoUtil::joinArray(names, "\n"),
				.font = fonts::styled,
				.fontScale = 0.65f,
				.centre = {160, ScreenPlaces::getDialogCenter() - 20},
				.colour = cream});
	}
	// Done even when nothing new was unlocked, as the learned tool itself has changed. The list
	// must still be open here.
	tools_->reloadTableData();
}

void ShoppingView::drawUnlockRecipeResult(int goodsId)
{
	const SHOP_ITEM_INFO* goods = ShopManager::sharedManager().getShopItemInfo(goodsId);
	if(!goods)
		return;
	std::vector<int> itemIds;
	// The field holds prefixes joined by "+", and each becomes one popup in the same order.
	for(const std::string& prefix : VantoUtil::splitString(goods->unlockItems, "+"))
		itemIds.push_back(ItemManager::getItemIdFromPrefix(prefix));
	// The purse stays hidden during the whole row of popups and returns through onClosed.
	tell(purseHidden);
	add(create<ShoppingView_MtgItemUnlockView>({.itemIds = itemIds}), ownZ)->onClosed = [this] { tell(purseShown); };
}

void ShoppingView::onCloseShopInstList()
{
	tools_ = nullptr;
	onListClosed();
	// A stock of 0 or more means the tool is known. This is told at each closing of the list from
	// then on, not just at the first.
	if(ItemManager::getItemStock(ShopManager::firstTool) >= 0)
		tell(lessonDue, Lesson::ToolLearnt);
}

void ShoppingView::onListClosed()
{
	ShopWindow::onListClosed();
	// The icons were last drawn before the list opened, and purchases in it may have changed what
	// they show.
	goods_->reDrawAllIcon();
}

void ShoppingView::fadeGoods(int opacity)
{
	ShopWindow::fadeGoods(opacity);
	fadeTo(goods_, opacity);
}
