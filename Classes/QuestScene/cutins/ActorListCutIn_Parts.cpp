/*
 * Draws one member's row in the list of actors: a portrait on a brushstroke, with the name and
 * effect of one or two cards. init lays the row out for a single card with the face at its
 * beginning; addAct moves the face to the middle and puts the effects on both sides. The slots in
 * acts_ are found by card id, and an id of 0 marks a slot that is empty or already handed on. A
 * sender's words burst and its slot is cleared, while a receiver's effects shrink and rise to make
 * room for a label.
 */
#include "ActorListCutIn_Parts.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "DeluxeFudeLabelView.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "Label.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr int sizeClass = 1;
constexpr Size row = {320, 90};
constexpr Vec2 middle = {160, 45};
constexpr float faceY = 126;
// What can be seen of a face between the strokes: at the beginning of the row, or in its middle. The effects stand
// beside it.
constexpr Rect faceFirst = {4, 24, 80, 46};
constexpr Rect faceBetween = {122, 24, 76, 46};
// The row's 320 less a margin of 4 and this room leaves 84, just where faceFirst ends.
constexpr float wholeRoom = 232;
// faceBetween spans 122 to 198, which leaves 122 on both sides of it.
constexpr Size halfRoom = {122, 44};

// Beside a face in the row's middle; what is too long for that stands in two lines.
void fitIntoHalf(Label& effect)
{
	constexpr std::string_view joint = "＆";
	// The line breaks after the joint if there is one, else at the last space or the first
	// bracket, whichever stands earlier. The space is replaced but the bracket kept: "ab (c)"
	// becomes "ab" and "(c)", and so does "ab(c)". A missing one is npos, the largest value, so
	// min picks the other.
	if(ViewHelper::getDownScale(&effect).width > halfRoom.width)
	{
		std::string text = effect.text();
		const size_t end = text.find(joint);
		const size_t gap = std::min(text.rfind(' '), text.find('('));
		if(end != std::string::npos)
			text.insert(end + joint.size(), "\n");
		else if(gap != std::string::npos)
			text.replace(gap, text[gap] == ' ' ? 1 : 0, "\n");
		effect.setText(text);
	}
	// Done after the break, since two lines are narrower but higher and both bounds have to hold.
	ViewHelper::fitIntoWidth(&effect, halfRoom.width);
	ViewHelper::fitIntoHeight(&effect, halfRoom.height);
}

struct Outcome
{
	std::string text;
	Colour colour = {200, 200, 255};
};

// By what the member's rules answered.
Outcome outcomeOf(int result, int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	const std::string effect =
		KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(card.attr, card.targetCode, 2);
	switch(result)
	{
	case 1:
		return {"強化 " + effect};
	case 2:
		return {effect + "(効果上書き)"};
	case 3:
		return {"強化適用済み", {255, 128, 128}};
	default:
		return {};
	}
}
}

bool ActorListCutIn_Parts::init(const Options& options)
{
	charaId_ = options.actor.charaId;
	place_ = options.pos;
	ViewHelper::setContentSize(this, row.width, row.height);
	ViewHelper::setOrigin(this, place_.x, place_.y);
	// Relies on the order of children that drawCutInFudeLine makes: child 1 is the band that holds
	// the rest of the row, and the band's own child 1 is the ground that takes the card's colour.
	band_ = GameViewUtil::drawCutInFudeLine(this, sizeClass, middle.y, options.indexNumber % 2 == 1, true, 0)->child(1);

	Act& act = acts_[0];
	act.colour = KotodamaManager::getKotodamaCategoryColor(options.actor.ktKind, 0);
	act.ground = band_->child(1);
	act.ground->setColour(act.colour);
	Node* petals = putInto(*band_, {.frame = StaticEffects::getEftImagePath(11),
									   .size = {320, 320},
									   .centre = middle,
									   .colour = GameViewUtil::createAddColor(act.colour, 50),
									   .opacity = 0});
	runAfter(
		petals, 0.2f, action::together(action::fadeTo(0.4f, 128), action::moveBy(3, ViewHelper::getScalePos(10, 0))));

	const auto portrait = create<FullCharaView>({.charaId = charaId_, .sizeCoef = 0.5f});
	portrait_ = portrait.get();
	portrait_->setAllColor({230, 230, 230});
	portrait_->setPosForFaceCenter({40, faceY}, {0.5f, 1}, false);
	portrait_->keepFaceWithin(faceFirst);
	revealIn(*band_, {.view = portrait}, {.seconds = 0.1f, .delay = 0.1f});
	drawWords(act, options.actor, 320, 1);
	ViewHelper::fitIntoWidth(act.effect, wholeRoom);
	// The effect begins at 84, beside the face, but its centre isn't let go left of 150. A width
	// of 232 gives 200; a width of 100 would give 134 and so gets 150.
	effectX_ = std::max(150.0f, row.width - 4 - wholeRoom + ViewHelper::getDownScale(act.effect).width / 2);
	ViewHelper::setCenter(act.effect, effectX_, middle.y);
	// Stays unseen until execEnchantAs_Receiver flashes it.
	light_ = putInto(
		*band_, {.picture = "Images/util/simple_white_poly.png", .size = row, .centre = middle, .opacity = 0, .z = 2});
	return true;
}

void ActorListCutIn_Parts::drawWords(Act& act, const BATTLE_ACTOR_STACK& actor, float categoryX, float categoryAnchorX)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(actor.ktId);
	// A copy, so that showing a weak card with the value 1 leaves the card's own record alone.
	KT_ATTR_KEY_VAL attribute = card.attr;
	if(actor.isWeak)
		attribute.attrValue = 1;
	act.ktId = actor.ktId;
	act.category = putInto(*band_, {.text = KotodamaManager::getKotodamaCategoryName(actor.ktKind, true),
									   .font = fonts::styled,
									   .fontScale = 2.5f,
									   .origin = {categoryX, middle.y},
									   .anchor = {categoryAnchorX, 0.5f},
									   .colour = black,
									   .opacity = 0});
	fadeTo(act.category, 128, {.seconds = 0.3f});
	act.effect = static_cast<Label*>(putInto(
		*band_, {.text = KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(attribute, card.targetCode, 2),
					.font = "app_fonts/grade_frame_font.fnt",
					.colour = GameViewUtil::createAddColor(act.colour, 80),
					.opacity = 0,
					.z = 1}));
	fadeTo(act.effect, 230, {.seconds = 0.3f, .delay = 0.2f});
}

// Both cards now share the row: the new one gets the upper left, and the first one's effect moves
// to the lower right.
void ActorListCutIn_Parts::addAct(const BATTLE_ACTOR_STACK& actor)
{
	Act& act = acts_[1];
	act.colour = KotodamaManager::getKotodamaCategoryColor(actor.ktKind, 0);
	act.ground = revealIn(*band_,
		{.picture = "Images/common/common_gradation_image_half_w.png",
			.size = row,
			.centre = middle,
			.colour = act.colour},
		{.delay = 0.1f});
	drawWords(act, actor, 0, 0);
	ViewHelper::setOrigin(act.category, 0, 67.5f);
	ViewHelper::setOrigin(act.effect, 0, 73);
	portrait_->setPosForFaceCenter({middle.x, faceY}, {0.5f, 1}, false);
	portrait_->keepFaceWithin(faceBetween);
	// The new ground covers the whole row, so the portrait is lifted above it.
	portrait_->setZ(1);
	// The first effect was fitted to the whole room in init and has to be fitted again for half of
	// it.
	for(const Act& each : acts_)
		fitIntoHalf(*each.effect);
	acts_[0].effect->setAnchor({1, 0});
	ViewHelper::setOrigin(acts_[0].effect, row.width, 25, true);
}

// Asking for 0 finds nothing, or else an empty slot would be taken for a card.
ActorListCutIn_Parts::Act* ActorListCutIn_Parts::actOf(int ktId)
{
	for(Act& act : acts_)
		if(ktId && act.ktId == ktId)
			return &act;
	return nullptr;
}

Vec2 ActorListCutIn_Parts::getEnchantPos(int ktId) const
{
	const bool isAlone = !acts_[1].ktId;
	// The first card's place is on the right and the second's on the left, as addAct puts them.
	// Once the second slot is cleared the row counts as alone, and the first card's place is the
	// middle again.
	const float x = isAlone || !ktId ? middle.x : isFirst(ktId) ? 220.0f : acts_[1].ktId == ktId ? 100.0f : middle.x;
	// In the list's coordinates, with place_ at the row's upper edge: a row at 270 has its middle
	// at 225.
	return {x, place_.y - middle.y};
}

// Has to run before execEnchantAs_Sender_Finish, which clears the id that actOf looks for.
void ActorListCutIn_Parts::execEnchantAs_Sender(int ktId)
{
	const Act* act = actOf(ktId);
	if(!act)
		return;
	const Vec2 place = {getEnchantPos(ktId).x, middle.y};
	const Colour colour = GameViewUtil::createAddColor(act->colour, 20);
	if(acts_[1].ktId)
		CommonEffectCreator::createCE_HugeParticle_Rect(
			this, place, 0.8f, isFirst(ktId) ? Vec2{1, 1} : Vec2{0.8f, 0.8f}, colour, 0);
	else
		CommonEffectCreator::createCE_HugeParticle_W(this, place, 0.8f, {1, 1}, colour, 0);
	execKtLabelExplodeAnim(*act);
}

void ActorListCutIn_Parts::execKtLabelExplodeAnim(const Act& act)
{
	fadeOut(act.ground, {.seconds = 0.3f});
	// The growth starts from the scale the word has, since fitting may have made it smaller.
	for(Node* word : std::array<Node*, 2>{act.category, act.effect})
		GameViewUtil::execFadeAndScaleAnim(word, 0.3f, false, {word->scale().x * 1.3f, word->scale().y * 1.3f});
}

void ActorListCutIn_Parts::execEnchantAs_Sender_Finish(int ktId, bool anyReceiver)
{
	Act* act = actOf(ktId);
	if(!act)
		return;
	// Cleared before isRemained is asked, so that this card no longer counts. The colour and the
	// words stay in the slot for the burst below.
	act->ktId = 0;
	// With a receiver, the words have already burst in execEnchantAs_Sender.
	if(!anyReceiver)
		execKtLabelExplodeAnim(*act);
	if(!isRemained())
		fadeOut(this, {.seconds = 0.3f, .delay = 0.3f});
}

void ActorListCutIn_Parts::execAct()
{
	const Colour colour = CharaManager::getCharaPersonalColor(charaId_, 60);
	fadeOut(this, {.seconds = 0.3f, .delay = 0.2f});
	portrait_->reDrawMouse(FullCharaView::SmilingMouth);
	CommonEffectCreator::createCE_HugeParticle_W(this, middle, 0.8f, {1, 1}, colour, 0);
	// Later than the fade, which is over after 0.5 seconds, so that the particles have time to
	// play.
	after(1, [this] { remove(); });
}

void ActorListCutIn_Parts::reDrawPowerWithAnim(float delay)
{
	after(delay, [this] { fadeOut(portrait_, {.seconds = 0.1f}); });
	// Starts just when the fade-out ends, so the jump to 1.5 isn't seen.
	after(delay + 0.1f, [this] {
		portrait_->setScale(1.5f);
		portrait_->run(action::scaleTo(0.2f, 1, 1));
		fadeIn(portrait_);
	});
}

// The effects make room for what strengthens them, which is written across the row's lower half.
void ActorListCutIn_Parts::raiseEffects()
{
	constexpr float smaller = 0.75f;
	// The scale is a fixed one, so a second enchant doesn't shrink the effects further. A row with
	// one card has no second effect.
	for(const Act& act : acts_)
		if(act.effect)
			act.effect->run(action::scaleTo(0.2f, smaller, smaller));
	// With two cards only the first effect has to rise, from 25 to 50, as the second is in the
	// upper half already.
	moveTo(acts_[0].effect, acts_[1].effect ? Vec2{row.width, 50} : Vec2{effectX_, 61});
}

void ActorListCutIn_Parts::execEnchantAs_Receiver(int ktId, int result)
{
	raiseEffects();
	const Outcome outcome = outcomeOf(result, ktId);
	const auto label = create<DeluxeFudeLabelView>({.str = outcome.text, .labelScale = 0.8f, .fudeSize = {200, 40}});
	label->displayTime = 1.5f;
	label->getFudeShadow()->setColour(white);
	label->getMainLabel()->setColour(outcome.colour);
	label->startWithDelay(0.2f);
	// Further labels step right and down so that they don't hide one another: the first is at 160,
	// 54, the second at 170, 39.
	const float step = static_cast<float>(receivedCount_++);
	put({.view = label, .centre = {middle.x + 10 * step, 54 - 15 * step}, .z = 2});
	portrait_->reDrawMouseWithDelay(CharaPortrait::SmilingMouth, 0.3f);
	light_->run(action::sequence(action::fadeTo(0.3f, 128), action::wait(0.6f), action::fadeTo(0.3f, 0)));
}
