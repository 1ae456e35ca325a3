/*
 * Builds the panel with the tools, its foot, a button for future tales and the counter of
 * offerings left. Grid, foot and opened views report through eventFromView, whose table leads each
 * event to a method; what concerns home is passed on with tell. The number left belongs to home
 * and is asked for in every update, so nobody has to announce a change.
 */
#include "HomeHonouView.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "HounouView_FutureMtgList.h"
#include "InstDetailView.h"
#include "Lesson.h"
#include "MtgItemList_Footer.h"
#include "MtgItemList_Grid.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view counterFont = "app_fonts/large_yellow_grad_font.fnt";
}

bool HomeHonouView::init(const Options& options)
{
	// Kept before anything is built, because addCounter asks offeringsLeft without testing it.
	// That function must be given; touchAbove may stay empty.
	options_ = options;
	top_ = HomeCalc::getHomeFeedViewPosY();
	const float panelTop = top_ - HomeCalc::getHomeFeedViewBgH();
	CommonEffectCreator::createCE_DrawFudeCutIn(this, top_, panelTop, 0);
	const MtgItemList_Grid::Options tools = {.drawMode = MtgItemList_Grid::AsFeed,
		.height = panelTop - 5,
		.hasSpace = [this] { return options_.offeringsLeft() > 0; }};
	grid_ = put<MtgItemList_Grid>({.view = create<MtgItemList_Grid>(tools, this), .origin = {0, tools.height}});
	put({
		{.view = create<MtgItemList_Footer>(this), .origin = {0, top_ - 327}},
		{.picture = "Images/creation/mtg_item_cell/mtg_item_tensei_button.png",
			.size = {84, 45},
			.centre = {43, top_ - 398},
			.onPress = [this] { onFutureButton(); }},
	});
	addCounter();
	// With the room around it.
	setOpacity(0);
	fadeIn(this);
	listenToTouches();
	setUpdating(true);
	return true;
}

// --- How many can be made

// One line, behind the dial that home puts there: 「あと 7/15」.
void HomeHonouView::addCounter()
{
	put({.text = "あと", .font = counterFont, .fontScale = 0.5f, .centre = {44, top_ - 31}});
	count_ = put<Label>({.text = "0", .font = counterFont});
	most_ = put({.text = "/" + std::to_string(VantoGameData::getHounouMax(-1)),
		.font = counterFont,
		.fontScale = 0.5f,
		.origin = {0, 0},
		.anchor = {0, 0.5f}});
	// Set before the first update compares, so the number stands there at once and doesn't spring
	// in.
	left_ = options_.offeringsLeft();
	updateRemainHnFeedCount(false);
}

void HomeHonouView::update()
{
	const int left = options_.offeringsLeft();
	// The new number is stored and the old one compared in one step, so a change is animated once.
	if(std::exchange(left_, left) != left)
		updateRemainHnFeedCount(true);
}

void HomeHonouView::updateRemainHnFeedCount(bool isAnimated)
{
	constexpr float begin = 64;
	// A running animation may have left the number large or half faded, so it is stopped and scale
	// and opacity are put back first.
	count_->stopActions();
	count_->setScale(1);
	count_->setOpacity(255);
	count_->setText(std::to_string(left_));
	count_->setColour(left_ > 0 ? white : Colour{255, 0, 0});
	// Measured at scale 1, before the animation doubles it. A number 30 wide is centred at 79, and
	// the "/" follows at 94, however many digits there are.
	const float width = ViewHelper::getDownScale(count_).width;
	ViewHelper::setCenter(count_, begin + width / 2, top_ - 25);
	ViewHelper::setOrigin(most_, begin + width, top_ - 31, true);
	if(!isAnimated)
		return;
	count_->setOpacity(0);
	count_->setScale(2);
	GameViewUtil::execFadeAndScaleAnim(count_, 0.2f, true, {1, 1});
}

void HomeHonouView::onFullInstError()
{
	// Drawing the number anew puts it back in its place, so a second shake doesn't start from
	// where the first had pushed it.
	updateRemainHnFeedCount(false);
	GameViewUtil::execShakeView(count_, count_->position(), 0.05f);
}

// --- Touches

// What isn't for the tools is for those who get them.
bool HomeHonouView::onTouchBegan(const Touch& touch)
{
	const Vec2 place = ScreenPlaces::getActualPosForTouch(touch);
	// After onClose the panel is disabled, so touches during the fading no longer reach home.
	if(enabled() && options_.touchAbove && place.y > top_ - HomeCalc::getHomeFeedViewBgH())
		options_.touchAbove(place);
	return true;
}

void HomeHonouView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<HomeHonouView> events[] = {
		{MtgItemList_Grid::selected, &HomeHonouView::onItemSelected},
		{MtgItemList_Grid::full, &HomeHonouView::onFullInstError},
		{MtgItemList_Grid::hatena, &HomeHonouView::onHatena},
		{MtgItemList_Footer::closed, &HomeHonouView::onClose},
		{MtgItemList_Footer::modeChanged, &HomeHonouView::switchMode},
		{InstDetailView::closed, &HomeHonouView::showAround},
		{HounouView_FutureMtgList::closed, &HomeHonouView::showAround},
	};
	hear(*this, events, event, data);
}

void HomeHonouView::onHatena(int itemId)
{
	// The detail view's closed event calls showAround, which brings back what is hidden here.
	add(create<InstDetailView>({.instId = itemId}, this));
	hideAround();
}

void HomeHonouView::switchMode(bool isCopy)
{
	grid_->switchCopyOrPutMode(isCopy);
}

void HomeHonouView::onClose()
{
	// Touches are shut off before the fading starts, so no tool can be chosen while home already
	// clears up.
	stopListening();
	setEnabled(false);
	fadeAway(this);
	tell(closed);
}

// --- The tales that will be heard

void HomeHonouView::onFutureButton()
{
	constexpr int page = 110;
	SoundProManager::sharedManager().playCommonButtonSE();
	add(create<HounouView_FutureMtgList>(this));
	hideAround();
	// The list opens in any case. The page of explanation comes on top once, and not before that
	// stage is cleared; it counts as read as soon as it is shown.
	if(!QuestManager::isStageCleared(13, 6) || isTaught(Lesson::FutureTales))
		return;
	add(create<TalkTutorialImage>({.pageId = page, .isRemoveByParent = false}, this));
	VantoGameData::setTutorialReadState(Lesson::FutureTales);
}

void HomeHonouView::hideAround()
{
	tell(hideMoney);
	tell(hideTimer);
}

void HomeHonouView::showAround()
{
	tell(showMoney);
	tell(showTimer);
}
