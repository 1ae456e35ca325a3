/*
 * Shows the members who act in rows, then hands on their enchant cards one after another. init
 * builds the rows and, after 1.5 seconds, calls startEnchantAct, which deals with one enchant and
 * calls itself again until none is left; then the view closes with `finished`. For a card that is
 * fit to be strengthened, the owner is told through applyEnchant, and its answer waits in results_
 * until the ball of light reaches the receiver's row.
 */
#include "ActorListCutIn.h"

#include "ActorListCutIn_Parts.h"
#include "BattleSounds.h"
#include "CommonCutInMsg.h"
#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtShortCutIn.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float rowStep = 90 * 0.77f;
constexpr Colour ballColour = {128, 128, 255};

float firstRowY()
{
	return std::trunc(ScreenPlaces::heightOf(270));
}

const KT_ATTR_KEY_VAL& effectOf(const BATTLE_ACTOR_STACK& actor)
{
	return KotodamaManager::cardOrEmpty(actor.ktId).attr;
}
}

bool ActorListCutIn::init(const Options& options)
{
	actors_ = options.actorStack;
	veil(black, 128, {.seconds = 0.3f});
	nextRowY_ = firstRowY();
	for(const BATTLE_ACTOR_STACK& actor : actors_)
	{
		// A member's further card joins the row it already has, so nextRowY_ goes down once for a
		// member.
		if(ActorListCutIn_Parts* row = getCutInPartsView(actor.charaId))
		{
			row->addAct(actor);
			continue;
		}
		rows_.push_back(add(create<ActorListCutIn_Parts>(
			{.actor = actor, .indexNumber = static_cast<int>(rows_.size()) + 1, .pos = {0, nextRowY_}})));
		// Fractions are cut off: from 270 the step of 69.3 leads to 200, not 200.7.
		nextRowY_ = std::trunc(nextRowY_ - rowStep);
	}
	overlay_ = add(ViewHelper::createBaseLayer());
	after(1.5f, [this] { startEnchantAct(); });
	BattleSounds::playBattleSe("Sounds/se/battle/se_actor_list_cutin.mp3");
	return true;
}

ActorListCutIn_Parts* ActorListCutIn::getCutInPartsView(int charaId) const
{
	return firstOf(rows_, [=](const ActorListCutIn_Parts* row) { return row->charaId() == charaId; });
}

void ActorListCutIn::startEnchantAct()
{
	const auto next = std::find_if(actors_.begin(), actors_.end(), [this](const BATTLE_ACTOR_STACK& actor) {
		// processed_ goes by card id, so cards with the same id are handed on once.
		return actor.ktKind == KOTODAMA_INFO::Enchant && !processed_.contains(actor.ktId);
	});
	if(next == actors_.end())
	{
		// Without a pause for those who handed on nothing.
		after(processed_.empty() ? 0 : 0.1f, [this] { close(finished); });
		return;
	}
	processed_.insert(next->ktId);
	drawSender(*next);
	tell(removeEnchantKt, next->ktId);
	const bool anyReceiver = strengthenOthers(*next);
	// Must come last: it clears the card's id in the row, by which drawSender and strengthenOthers
	// find its side and its words.
	getCutInPartsView(next->charaId)->execEnchantAs_Sender_Finish(next->ktId, anyReceiver);
	if(!anyReceiver)
		overlay_->add(create<CommonCutInMsg>({.text = "強化対象者なし", .delay = 0.5f, .removeAfter = 0.6f}));
	// The longer wait lets the receivers finish: 0.5 seconds for the ball, 0.2 before the label
	// starts and 1.5 while it is shown make 2.2.
	after(anyReceiver ? 2.4f : 1.6f, [this] { startEnchantAct(); });
}

void ActorListCutIn::drawSender(const BATTLE_ACTOR_STACK& sender)
{
	const ActorListCutIn_Parts* row = getCutInPartsView(sender.charaId);
	const bool isFirst = row->isFirst(sender.ktId);
	// Above the list for those at its top, below it for the others.
	const bool isSecondRow = rows_.size() > 1 && row == rows_[1];
	const bool isBelowOther = isSecondRow && rows_[0]->isRemained();
	// In a list of two, the second row's card stands above only if the first row is gone. With
	// three rows or more it is above in either case, raised by 50 while the first row remains.
	const bool isAbove = row == rows_[0] || (isSecondRow && (!isBelowOther || rows_.size() > 2));
	const int corner = isAbove ? (isFirst ? KtShortCutIn::RightUp : KtShortCutIn::LeftUp)
							   : (isFirst ? KtShortCutIn::RightDown : KtShortCutIn::LeftDown);
	const float y = isAbove ? firstRowY() + (isBelowOther ? 50 : 0) : nextRowY_;
	const auto face =
		create<KtShortCutIn>({.charaId = sender.charaId, .ktId = sender.ktId, .posY = y, .posType = corner});
	face->setBgColor(
		GameViewUtil::createAddColor(KotodamaManager::getKotodamaCategoryColor(KOTODAMA_INFO::Enchant, 0), -100));
	face->onFinishWithDelay(1.2f);
	overlay_->add(face);
	BattleSounds::playBattleVoice(sender.charaId, BattleSounds::FollowUp);
	BattleSounds::playBattleSeWithDelay("Sounds/se/bt_eft/se_be_rejene.mp3", 0.5f);
}

// Answers whether it was of use to anybody.
bool ActorListCutIn::strengthenOthers(const BATTLE_ACTOR_STACK& sender)
{
	ActorListCutIn_Parts* from = getCutInPartsView(sender.charaId);
	const KT_ATTR_KEY_VAL enchant = effectOf(sender);
	const Vec2 start = from->getEnchantPos(sender.ktId);
	bool anyReceiver = false;
	for(const BATTLE_ACTOR_STACK& receiver : actors_)
	{
		// Only the card itself is left out; another card of the same member can be strengthened.
		if(receiver.ktId == sender.ktId || !KotodamaManager::checkEnchantSkillIsWork(enchant, effectOf(receiver)))
			continue;
		// The answer has to be in results_ before the callback below reads it, for a missing one
		// reads as 0 and gives an empty label.
		tell(applyEnchant, ENCHANT_TRANSFER_INFO{sender.ktId, receiver.charaId, enchant});
		ActorListCutIn_Parts* to = getCutInPartsView(receiver.charaId);
		// The sender's words burst once, at the first receiver, however many follow.
		if(!std::exchange(anyReceiver, true))
			from->execEnchantAs_Sender(sender.ktId);
		after(0.5f, [this, to, charaId = receiver.charaId, ktId = sender.ktId] {
			to->execEnchantAs_Receiver(ktId, results_[{charaId, ktId}]);
		});
		CommonEffectCreator::createCE_ParticleMoveBall(
			overlay_, start, to->getEnchantPos(receiver.ktId), 0.5f, 300, 100, ballColour, 0.5f, 0);
	}
	return anyReceiver;
}
