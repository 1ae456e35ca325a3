/*
 * Keeps the step cards on their arc and shows how many steps are left. A pressed card is marked as
 * spent, fades and is saved as 0; createNewButton later removes it, moves the cards before it one
 * place on and lets a new one in at place 1. The quest holds the counts, and the cards are built
 * from them at the start, so each change of cards is saved there at once.
 */
#include "QuestBottomDeck_ActCount.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "QuestCalcUtil.h"
#include "QuestManager.h"
#include "Random.h"
#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

#include <cmath>
#include <numbers>

namespace {
constexpr float cardSize = 90;
constexpr float slideSeconds = 0.2f;
constexpr Size arc = {160, 160};

// On a circle about the corner; place 0 is where new cards come from.
Vec2 onArc(int index)
{
	constexpr float radius = 120;
	// Each place lies 30 degrees further on: 0 at 105 degrees, left of the corner at x = -31, then
	// 1 at (31, 116), 2 at (85, 85) and 3 at (116, 31).
	const float angle = static_cast<float>(105 - 30 * index) * std::numbers::pi_v<float> / 180;
	return {radius * std::cos(angle), radius * std::sin(angle)};
}
}

// --- One card

bool QuestBottomDeck_ActCountButton::init(const Options& options)
{
	index_ = options.idx;
	count_ = options.count;
	// A count of 0 is how a spent card is saved. It is built without pictures but keeps its place,
	// so that createNewButton finds the gap.
	isSpent_ = count_ == 0;
	ViewHelper::setContentSize(this, cardSize, cardSize);
	if(isSpent_)
		return true;
	jewel_ = put({.picture = "Images/common/common_jewel_bt_green.png",
		.size = {cardSize * 0.8f, cardSize * 0.8f},
		.centre = {cardSize / 2, cardSize / 2}});
	label_ = put({.text = std::to_string(count_),
		.font = "app_fonts/mincho_sink_number_font.fnt",
		.fontScale = 1.6f,
		.centre = {44, 47},
		.opacity = 230});
	put({.frame = StaticEffects::getEftImagePath(15),
		.size = {cardSize, cardSize},
		.centre = {cardSize / 2, cardSize / 2}});
	return true;
}

void QuestBottomDeck_ActCountButton::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setCenter(this, place.x, place.y);
}

void QuestBottomDeck_ActCountButton::setAsDropTarget(int index, Vec2 place)
{
	// Number and place change at once and only the picture takes time, so touches and saving
	// already go by the new place during the slide.
	index_ = index;
	place_ = place;
	run(action::easeOut(action::moveTo(slideSeconds, ViewHelper::getScalePos(place.x, place.y)), 2));
}

void QuestBottomDeck_ActCountButton::enterFrom(Vec2 start)
{
	constexpr float delay = 0.1f;
	// Only the picture moves to the start; the end of the slide is the place given to setPos,
	// which has to be called before.
	ViewHelper::setCenter(this, start.x, start.y);
	setOpacity(0);
	fadeIn(this, {.delay = delay});
	runAfter(
		this, delay, action::easeInOut(action::moveTo(slideSeconds, ViewHelper::getScalePos(place_.x, place_.y)), 2));
}

void QuestBottomDeck_ActCountButton::setHeld(bool isHeld)
{
	// A card built as spent has neither jewel nor label.
	if(!jewel_)
		return;
	const float factor = isHeld ? 1.2f : 1;
	jewel_->setColour(isHeld ? Colour{128, 128, 128} : white);
	label_->run(action::scaleTo(0.1f, factor, factor));
}

void QuestBottomDeck_ActCountButton::onButtonPressed()
{
	// Marked before the fade begins, so a second press gives no steps while the card can still be
	// seen.
	isSpent_ = true;
	runAfter(this, 0.2f, GameViewUtil::createFadeAndScaleAnim(0.2f, false, scale() * 2));
}

// --- The arc

bool QuestBottomDeck_ActCountLayer::init()
{
	glow_ = put({.picture = "Images/quest_field/quest_reel_shadow.png",
		.size = arc,
		.origin = {0, 0},
		.anchor = {0, 0},
		.opacity = 0});
	put({.picture = "Images/quest_field/quest_reel_frame.png", .size = arc, .origin = {0, arc.height}});
	cards_ = add(ViewHelper::createBaseLayer());
	const int* counts = QuestManager::sharedManager().quest.getActCountStates();
	// Places count from 1, the saved counts from 0.
	for(int index = 1; index <= cardCount; ++index)
		cards_->add(create<Card>({.idx = index, .count = counts[index - 1]}))->setPos(onArc(index));
	setUpdating(true);
	return true;
}

Vec2 QuestBottomDeck_ActCountLayer::calcButtonPosFromIdx(int index)
{
	return onArc(index);
}

std::map<int, Vec2> QuestBottomDeck_ActCountLayer::getButtonPos() const
{
	std::map<int, Vec2> places;
	for(const auto& card : cards_->all<Card>())
		places[card->index()] = card->place();
	return places;
}

QuestBottomDeck_ActCountButton* QuestBottomDeck_ActCountLayer::getButtonFromIdx(int index) const
{
	for(const auto& card : cards_->all<Card>())
		if(card->index() == index)
			return card.get();
	return nullptr;
}

void QuestBottomDeck_ActCountLayer::onButtonGrabbed(int index)
{
	if(Card* held = getButtonFromIdx(index))
		held->onButtonGrabbed();
}

void QuestBottomDeck_ActCountLayer::onButtonReleased(int index)
{
	if(Card* held = getButtonFromIdx(index))
		held->onButtonReleased();
}

int QuestBottomDeck_ActCountLayer::onButtonPressed(int index)
{
	Card* pressed = getButtonFromIdx(index);
	const int count = pressed && !pressed->isSpent() ? pressed->count() : 0;
	if(count)
	{
		pressed->onButtonPressed();
		CommonEffectCreator::createCE_HugeParticle_Rect(this, pressed->place(), 0.8f, {0.5f, 0.5f}, white, 0);
	}
	saveButtonStates();
	return count;
}

void QuestBottomDeck_ActCountLayer::saveButtonStates() const
{
	// A place without a card stays 0 and so is saved as spent.
	int counts[cardCount] = {};
	for(const auto& card : cards_->all<Card>())
		counts[card->index() - 1] = card->isSpent() ? 0 : card->count();
	// The three counts are passed one by one, so another number of cards needs a change here too.
	QuestManager::sharedManager().quest.setActCountStates(counts[0], counts[1], counts[2]);
}

void QuestBottomDeck_ActCountLayer::createNewButton()
{
	int gap = 0;
	// The new count must differ from those of the cards that stay, but may repeat the one just
	// used. With 2, 4 and 5 on the arc and 4 spent, 1, 3 and 4 are left to draw from; the 2 moves
	// to place 2 and the new card takes place 1.
	std::vector<int> candidates = {1, 2, 3, 4, 5};
	for(const auto& card : cards_->all<Card>())
		if(card->isSpent() && !gap)
		{
			gap = card->index();
			card->remove();
		}
		else
			std::erase(candidates, card->count());
	// Without a spent card nothing is dealt.
	if(!gap)
		return;
	// From the gap backwards, so that no two cards share a number while the next is looked up:
	// with a gap at 3, card 2 moves first and then card 1.
	for(int index = gap - 1; index > 0; --index)
		if(Card* next = getButtonFromIdx(index))
			next->setAsDropTarget(index + 1, onArc(index + 1));

	const int count = candidates[static_cast<size_t>(Random::next()) % candidates.size()];
	Card* entering = cards_->add(create<Card>({.idx = 1, .count = count}));
	entering->setPos(onArc(1));
	entering->enterFrom(onArc(0));
	saveButtonStates();
}

void QuestBottomDeck_ActCountLayer::update()
{
	constexpr int cycle = 200;
	if(!waits_)
		return;
	// The glow swells once in 200 updates. While the panel isn't waiting the count stands still
	// and goes on from there afterwards.
	if(glowFrame_ == 0)
		GameViewUtil::execLikeSmokeAnim(glow_, 2.4f, Vec2{1, 1}, {1.05f, 1.05f});
	glowFrame_ = (glowFrame_ + 1) % cycle;
}

// --- The steps that are left

bool QuestActCountIcon::init()
{
	constexpr float size = 100;
	ViewHelper::setContentSize(this, size, size);
	const Vec2 place = QuestCalcUtil::getActCountDrawPos();
	ViewHelper::setCenter(this, place.x, place.y);
	const auto plate = create<SimpleFlashEffectView>({.filePath = "quest/quest_act_count/quest_act_count.sam"});
	plate->loopMode = SimpleFlashEffectView::Stay;
	plate->setEffectScale(0.5f);
	plate->setEffectSpeed(1.2f);
	plate_ = put<SimpleFlashEffectView>({.view = plate, .centre = {size / 2, size / 2}});
	label_ = put<Label>({.text = " ", .font = "app_fonts/mincho_black.fnt", .fontScale = 1.7f, .centre = {53, 46}});
	return true;
}

void QuestActCountIcon::initDraw(int count, float delay)
{
	plate_->playDefault(delay);
	// The number follows the plate by 0.3 seconds.
	drawCount(count, delay + 0.3f);
}

void QuestActCountIcon::drawCount(int count, float delay)
{
	constexpr float tooLarge = 1.5f;
	// A pop that is still running would go on changing size and opacity, so it is stopped before
	// the new number is set. The number is then hidden at 1.5 times its size and shrinks to 1 as
	// it appears.
	label_->stopActions();
	label_->setText(std::to_string(count));
	label_->setOpacity(0);
	label_->setScale(tooLarge);
	runAfter(label_, delay, GameViewUtil::createFadeAndScaleAnim(0.2f, true, {1, 1}));
}

void QuestActCountIcon::onRemove()
{
	plate_->playSection("remove");
	fadeAway(this, {.seconds = 0.3f});
}
