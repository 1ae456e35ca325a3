/*
 * Runs the panel below the board. A touch that keepsWheel accepts goes to the grip, which asks
 * getTouchedButtonIdx what lies there and reports the press. Pressing a card that is still unspent
 * puts the panel in the Acting state and tells the listener the number of steps; onPlayerActFinish
 * later deals a new card and opens the panel again. The remaining methods show what squares do to
 * money, health and curses, reading totals and curses from the game data and the quest, so these
 * must be changed before the display is refreshed.
 */
#include "QuestBottomDeckView.h"

#include "CommonEffectCreator.h"
#include "CommonIcon.h"
#include "DeckDebuffInfoView.h"
#include "DeluxeFudeLabelView.h"
#include "QuestBottomDeck_ActCount.h"
#include "QuestBottomDeck_Chara.h"
#include "QuestCalcUtil.h"
#include "QuestManager.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "VantoCalcUtil.h"
#include "VantoGameData.h"

#include <array>
#include <cmath>
#include <string>

namespace {
// From back to front. The values count up by themselves, so a new layer can be put in where it
// should lie.
enum Z
{
	GroundZ = 2,
	StripZ,
	MoneyIconZ,
	MoneyFrameZ,
	MoneyZ,
	ReelGroundZ,
	MenuButtonZ,
	CardsZ,
	CursesZ,
	EffectZ,
};
constexpr std::string_view numberFont = "app_fonts/grade_frame_font.fnt";
constexpr Size reel = {160, 160};
constexpr Vec2 stripMiddle = {240, 80};
// How a number pops up over the panel.
Flash popUp(float delay)
{
	// The number is gone one second after its delay: 0.3 + 0.3 + 0.4.
	return {.delay = delay, .fadeIn = 0.3f, .hold = 0.3f, .fadeOut = 0.4f, .rise = 2};
}
}

bool QuestBottomDeckView::init(const Options& options)
{
	party_ = options.deck;
	isDebugMap_ = options.isDebugMap;
	put({.picture = "Images/quest_field/quest_deck_red_grad.png",
		.size = {200, 78},
		.origin = {120, 78},
		.z = GroundZ});
	strip_ = add(create<QuestBottomDeck_CharaLayer>(this), StripZ);
	strip_->initDeck(party_);
	put({
		{.picture = "Images/quest_field/quest_reel_bg.png", .size = reel, .origin = {0, reel.height}, .z = ReelGroundZ},
		{.view = create<CommonIcon>({.drawSize = 44, .iconType = CommonIcon::Money}),
			.centre = {302, 80},
			.z = MoneyIconZ},
		{.picture = "Images/quest_field/quest_bottom_frame4.png",
			.size = {210, 50},
			.origin = {320, 78},
			.anchor = {1, 0.5f},
			.z = MoneyFrameZ},
	});
	menuButton_ = put(
		{.picture = "Images/quest_field/quest_menu_button.png", .size = {80, 80}, .origin = {0, 80}, .z = MenuButtonZ});
	money_ = put<Label>({.text = "0",
		.font = "app_fonts/mincho_frame_bold_font.fnt",
		.fontScale = 1.2f,
		.origin = {280, 89},
		.anchor = {1, 0.5f},
		.colour = {255, 240, 255},
		.z = MoneyZ});
	cards_ = add(create<QuestBottomDeck_ActCountLayer>(this), CardsZ);
	cards_->setVisible(!isDebugMap_);
	// The grip gets its handlers before the panel begins to listen, so that no touch meets an
	// empty one.
	followFinger();
	updateDebuffState();
	updateMoney(false);
	listenToTouches();
	return true;
}

// --- States

void QuestBottomDeckView::setState(State state)
{
	state_ = state;
	// The cards are told too, because their glow runs only while a choice is awaited.
	cards_->setWaiting(state == Waiting);
}

void QuestBottomDeckView::onPlayerActFinish()
{
	cards_->createNewButton();
	// A new card starts after 0.1 seconds and slides for 0.2, so the panel takes touches again
	// just as it arrives.
	after(0.3f, [this] { setState(Waiting); });
}

void QuestBottomDeckView::onGotoBattleMode()
{
	setState(BattleMode);
	strip_->onGotoBattleMode();
	// The pointer is cleared before the fade, so nothing here reaches a view that is on its way
	// out and updateDebuffState is free to make a new one.
	if(curses_)
		fadeAway(std::exchange(curses_, nullptr), {.seconds = 0.3f});
}

void QuestBottomDeckView::onRemove()
{
	fadeAway(this);
}

void QuestBottomDeckView::initCharaDeck(const Party& party)
{
	party_ = party;
	strip_->initDeck(party_);
}

Vec2 QuestBottomDeckView::onDeckMemberChanged(int charaId, bool isAdded)
{
	const Vec2 place = strip_->onDeckMemberChanged(charaId, isAdded);
	// The party is read anew from the manager rather than changed here, so the manager must know
	// of the change before this is called.
	party_ = QuestManager::getDeckCharaIds(false);
	return place;
}

// --- Touches

int QuestBottomDeckView::getTouchedButtonIdx(Vec2 place) const
{
	constexpr float menuRadius = 74;
	constexpr float cardRadius = 28;
	// The menu and the cards lie in the square at the lower left corner; distances below are
	// measured from that corner.
	if(place.x > reel.width || place.y > reel.height)
		return Nothing;
	// The menu can't cover a card: cards lie 120 from the corner and reach 28 inwards, to 92,
	// while the menu ends at 74.
	if(std::hypot(place.x, place.y) < menuRadius)
		return MenuButton;
	std::map<int, float> distances;
	for(const auto& [index, card] : cards_->getButtonPos())
		distances[index] = std::hypot(card.x - place.x, card.y - place.y);
	const int nearest = VantoCalcUtil::getSmallestKeyForCollision(distances);
	// Cards are numbered from 1, so a nearest of 0 means there is none, and this is tested before
	// the map is read. Card 2 becomes target 3; the handlers take MenuButton off again.
	return nearest && distances[nearest] <= cardRadius ? MenuButton + nearest : Nothing;
}

bool QuestBottomDeckView::onTouchBegan(const Touch& touch)
{
	if(!keepsWheel(touch))
		return false;
	grip_.began(touch);
	return true;
}

// Above the panel lies the board.
bool QuestBottomDeckView::keepsWheel(const Touch& pointer) const
{
	const Vec2 place = ScreenPlaces::getActualPosForTouch(pointer);
	// The panel keeps the whole width up to 110 and, at the left where the reel stands, up to 154.
	// So (100, 120) belongs to the panel and (200, 120) doesn't.
	return place.y <= 110 || (place.y <= 154 && place.x < 150);
}

void QuestBottomDeckView::followFinger()
{
	grip_.follow({
		.under =
			[this](const Touch& touch) {
				// Outside the Waiting state nothing can be taken, neither a card nor the menu.
				return state_ == Waiting ? getTouchedButtonIdx(ScreenPlaces::getActualPosForTouch(touch)) : Nothing;
			},
		.onTaken =
			[this](int target) {
				if(target == MenuButton)
					menuButton_->setColour({128, 128, 128});
				else
					cards_->onButtonGrabbed(target - MenuButton);
			},
		.onLetGo =
			[this](int target) {
				if(target == MenuButton)
					menuButton_->setColour(white);
				else
					cards_->onButtonReleased(target - MenuButton);
			},
		.onPressed = [this](int target) { onDeckButtonPressed(target); },
	});
}

void QuestBottomDeckView::onDeckButtonPressed(int target)
{
	if(target == MenuButton)
		return tell(configPressed);
	const int index = target - MenuButton;
	// A card that is spent or missing gives 0, and the press then has no effect on the state.
	if(const int count = cards_->onButtonPressed(index))
		onActCountSelected(count, QuestBottomDeck_ActCountLayer::calcButtonPosFromIdx(index));
}

void QuestBottomDeckView::onActCountSelected(int count, Vec2 from)
{
	// The state changes before anyone is told, so a second press during the turn finds nothing to
	// take.
	setState(Acting);
	flash({.picture = "Images/quest_field/quest_bottom_idle_eft.png",
			  .size = reel,
			  .origin = {0, 0},
			  .anchor = {0, 0},
			  .z = EffectZ},
		{.growth = 1.2f});
	// The ball flies from the card to the place where the steps are counted. The listener is told
	// at once and doesn't wait for it to land.
	CommonEffectCreator::createCE_ParticleMoveBall(
		this, from, QuestCalcUtil::getActCountDrawPos(), 0.5f, 200, 100, white, 0.2f, EffectZ);
	tell(actCountSelected, count);
}

// --- What squares do

void QuestBottomDeckView::updateMoney(bool fadesIn)
{
	money_->setText(std::to_string(VantoGameData::getGameMoney()));
	if(!fadesIn)
		return;
	money_->setOpacity(0);
	fadeIn(money_);
}

void QuestBottomDeckView::updateMoneyWithDelay(bool fadesIn, float seconds)
{
	// The total is read when the time is up, so it includes whatever changed in between.
	after(seconds, [=, this] { updateMoney(fadesIn); });
}

void QuestBottomDeckView::addMoney(int amount)
{
	VantoGameData::addGameMoney(amount);
	showMoneyChange(amount);
}

void QuestBottomDeckView::showMoneyChange(int amount)
{
	const bool isGain = amount >= 0;
	// The sign is written by hand and the number without it: -50 gives "-" and "50". An amount of
	// 0 counts as a gain.
	flash({.text = (isGain ? "+" : "-") + std::to_string(std::abs(amount)),
			  .font = numberFont,
			  .fontScale = 1.5f,
			  .centre = {215, 70},
			  .colour = isGain ? Colour{255, 100, 255} : Colour{100, 100, 255},
			  .z = EffectZ},
		popUp(0));
	updateMoney(true);
}

void QuestBottomDeckView::onAddSpFromQuestField(Vec2 from, int amount)
{
	const bool isGain = amount > 0;
	// A gain flies from the square to the party; a loss leaves the party and goes only 20 upwards.
	CommonEffectCreator::createCE_ParticleMoveBall(this, isGain ? from : stripMiddle,
		isGain ? stripMiddle : stripMiddle + Vec2{0, 20}, 1, 200, 100,
		isGain ? Colour{255, 200, 255} : Colour{100, 100, 200}, 0, EffectZ);
	// The number waits the same second that is given to the ball. Only the change is shown here,
	// because adding the amount again would count it twice.
	after(1, [=, this] { showMoneyChange(amount); });
}

void QuestBottomDeckView::onAddHpFromQuestField(int amount, int targetCount)
{
	const bool heals = amount > 0;
	std::vector<int> members = party_.members();
	// A place of zero marks a member that the strip doesn't show; such members get no change and
	// no number.
	std::erase_if(members, [this](int charaId) { return strip_->getCharaPos(charaId) == Vec2(); });
	// A loss strikes members out at random until targetCount are left: of five with a count of 2,
	// three are spared. Healing skips this and reaches everyone shown.
	while(!heals && std::ssize(members) > targetCount)
		members.erase(members.begin() + Random::next() % std::ssize(members));
	CommonEffectCreator::createCE_HugeParticle_Rect(
		this, stripMiddle, 0.5f, {1, 0.8f}, heals ? Colour{255, 255, 200} : Colour{80, 0, 0}, 0)
		->setZ(EffectZ);
	for(const int charaId : members)
	{
		// From 0.3 to 0.5 seconds in steps of 0.05, drawn for each member. The strip and the
		// number get the same delay and so change together.
		const float delay = 0.3f + 0.05f * static_cast<float>(Random::next() % 5);
		strip_->addCharaHp(charaId, amount, delay);
		flash({.text = std::to_string(std::abs(amount)),
				  .font = numberFont,
				  .centre = strip_->getCharaPos(charaId),
				  .colour = heals ? Colour{255, 255, 128} : Colour{255, 30, 20},
				  .z = EffectZ},
			popUp(delay));
	}
}

void QuestBottomDeckView::onReceiveDebuffFromQuestField(int curse)
{
	constexpr std::array<std::string_view, 6> news = {
		"解呪", "穢れ付着", "暗闇付着", "封印付着", "憑依呪い付着", "弱化呪い付着"};
	// The quest knows the curse at once; its mark on the panel follows half a second later, after
	// the news has begun to show.
	QuestManager::sharedManager().quest.setDebuffState(curse);
	if(curse)
		CommonEffectCreator::createCE_HugeParticle_Rect(this, {240, 40}, 0.8f, {1, 0.5f}, {0, 0, 80}, 0)->setZ(EffectZ);
	else
		add(CommonEffectCreator::createCE_NewTypeStar({100, 100}, {220, 40}, 0.2f, {255, 255, 240}), EffectZ);

	// The curse is the index into the news, so it has to be from 0 to 5.
	const auto label = create<DeluxeFudeLabelView>(
		{.str = news[static_cast<size_t>(curse)], .fudeSize = {180, 40}, .fontType = DeluxeFudeLabelView::GradeFont});
	label->getMainLabel()->setColour(curse ? Colour{200, 200, 255} : Colour{255, 200, 255});
	label->getFude()->setColour(black);
	label->getFudeShadow()->setColour(white);
	label->startWithDelay(0.15f);
	put({.view = label, .centre = {238, 60}, .z = EffectZ});
	after(0.5f, [this] { updateDebuffState(); });
}

void QuestBottomDeckView::onAllHeal()
{
	constexpr int everything = 9999;
	for(const int charaId : party_.members())
		strip_->addCharaHp(charaId, everything, 0);
	// The curse is cleared in the quest first, since updateDebuffState goes by what it finds
	// there.
	QuestManager::sharedManager().quest.setDebuffState(0);
	updateDebuffState();
}

void QuestBottomDeckView::updateDebuffState()
{
	const bool isCursed = QuestManager::sharedManager().quest.debuffState != 0;
	// Acts only when the display and the quest disagree, so repeated calls don't pile up views,
	// and a change from one curse to another keeps the view that is there.
	if(isCursed && !curses_)
		curses_ = put<DeckDebuffInfoView>({.view = create<DeckDebuffInfoView>(), .centre = {230, 40}, .z = CursesZ});
	else if(!isCursed && curses_)
		fadeAway(std::exchange(curses_, nullptr));
}
