/*
 * Holds the reel of a battle, two pieces for each place in the party, and decides what a stop on a
 * piece brings. beginTurn frees the pieces and forgets the actors; each stopAt then spends a piece
 * and, if it works, adds its owner to actors_, from which the cheering methods read. The dead, the
 * debuffs and the guards last beyond a turn and change what later stops do, what they cost and who
 * can be hit.
 */
#include "KtReel.h"

#include "CharaManager.h"
#include "KotodamaManager.h"
#include "Random.h"
#include "TagTeamManager.h"

#include <algorithm>

namespace {
using enum KtAttribute::Id;

template <class List>
bool contains(const List& list, int value)
{
	return std::find(list.begin(), list.end(), value) != list.end();
}

bool isAttack(int ktId)
{
	const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(ktId);
	// A card that isn't known counts as no attack.
	return card && KotodamaManager::getKtAttrSmallCategory(card->attr.attrId) == KT_ATTR_MASTER::Attack;
}
}

KtReel::KtReel(const Party& party)
{
	for(const int charaId : party.members())
	{
		const auto [first, second] = CharaManager::sharedManager().getCharaKotodamaInfo(charaId);
		// The member in place 2 gets pieces 4 and 5: the first card always lies on the even index,
		// the second on the odd one. placeOf and stopAt rely on this.
		size_t index = static_cast<size_t>(party.placeOf(charaId)) * 2;
		for(const int ktId : {first, second})
		{
			// A card that nobody knows leaves its piece empty.
			if(const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(ktId))
				pieces_[index] = {.ktId = ktId,
					.cost = KotodamaManager::getKtCost(card->cost),
					.charaId = charaId,
					.canBeCheered = KotodamaManager::checkCheeringSkillIsWork(card->attr)};
			// Counted on for an unknown card too, or the second card would slip into the first
			// one's piece.
			++index;
		}
	}
}

int KtReel::placeOf(int charaId) const
{
	for(int index = 0; index < pieceCount; ++index)
		if(piece(index).charaId == charaId)
			return index / 2;
	// Also the answer for someone who has no piece, so it can't be told from the first place.
	return 0;
}

std::vector<int> KtReel::charaIds() const
{
	// In the order of the reel, each owner once. A member with two unknown cards has no piece and
	// is missing here.
	std::vector<int> ids;
	for(const Piece& piece : pieces_)
		if(piece.charaId && !contains(ids, piece.charaId))
			ids.push_back(piece.charaId);
	return ids;
}

int KtReel::pieceAt(float degrees)
{
	// At pieceCount times pieceDegrees the quotient is one past the last piece, and the clamp
	// brings it back; degrees below zero end on the first.
	return std::clamp(static_cast<int>(degrees / pieceDegrees), 0, pieceCount - 1);
}

// --- A turn

void KtReel::beginTurn()
{
	for(Piece& piece : pieces_)
		piece.isUsed = false;
	actors_.clear();
	TagTeamManager::clearCharaCheeringCache();
}

KtReel::Stop KtReel::stopAt(int index, int money)
{
	Piece& piece = pieces_[static_cast<size_t>(index)];
	const bool isFirst = index % 2 == 0;
	// Worked out before the piece is marked as used, or no stop would ever succeed. Seals blocks
	// only the first card, and the money is held against the raised cost.
	const bool isUsable = piece.ktId && !piece.isUsed && !isInvalid(piece.charaId) &&
						  !(isFirst && hasDebuff(piece.charaId, Seals)) && money >= costOf(index);
	// Spent even when the stop fails, for example for want of money.
	piece.isUsed = true;
	if(!isUsable)
		return {};
	actors_.push_back(piece.charaId);
	Stop stop = {.kind = Stop::Fixed, .ktId = piece.ktId, .charaId = piece.charaId, .cost = costOf(index)};
	// Haunts goes before Defiles, but only on the first card. With both debuffs the first card
	// heals the enemies and the second is poisoned.
	if(isFirst && hasDebuff(piece.charaId, Haunts))
		stop.kind = Stop::HealsEnemies;
	else if(hasDebuff(piece.charaId, Defiles))
		stop.kind = Stop::Poisoned;
	return stop;
}

int KtReel::prevActorStackCharaId() const
{
	const bool mayCheer =
		std::any_of(pieces_.begin(), pieces_.end(), [](const Piece& piece) { return piece.canBeCheered; });
	// The last but one who acted: after 3 and then 8 it is 3. It is 0 with fewer than two actors,
	// or if no piece on the reel can be cheered.
	return mayCheer && actors_.size() > 1 ? actors_[actors_.size() - 2] : 0;
}

std::vector<int> KtReel::cheeredPieces() const
{
	std::vector<int> cheered;
	// Asked before all else, since without an actor there is nobody to form a tag team with.
	if(actors_.empty() || isInvalid(lastActor()))
		return cheered;
	for(int index = 0; index < pieceCount; ++index)
	{
		const int charaId = piece(index).charaId;
		// A piece is cheered if it is still unused, belongs to someone other than the last actor,
		// and the two have a tag team level above 0.
		if(piece(index).canBeCheered && !piece(index).isUsed && charaId != lastActor() &&
			TagTeamManager::getTagTeamLv(TagTeamManager::getTagTeamId(charaId, lastActor())) > 0)
			cheered.push_back(index);
	}
	return cheered;
}

// --- Costs

int KtReel::costOf(int index) const
{
	return piece(index).cost * (hasDebuff(piece(index).charaId, RaisesCost) ? costUpFactor : 1);
}

// True when no living owner has a card that the money would pay for, and so also when all are
// dead. Used pieces still count, as the next turn frees them.
bool KtReel::isAllKtInvalid(int money) const
{
	// The plain costs: a raised one never ends a battle.
	return std::none_of(pieces_.begin(), pieces_.end(),
		[&](const Piece& piece) { return piece.ktId && !isInvalid(piece.charaId) && money >= piece.cost; });
}

// --- The dead

bool KtReel::isInvalid(int charaId) const
{
	return contains(invalid_, charaId);
}

bool KtReel::setCharaInValidState(int charaId, bool invalid)
{
	// False tells that nothing changed. The check also keeps an id from being listed twice.
	if(isInvalid(charaId) == invalid)
		return false;
	if(invalid)
		invalid_.push_back(charaId);
	else
		std::erase(invalid_, charaId);
	return true;
}

// --- Debuffs and guards

bool KtReel::hasDebuff(int charaId, int debuff) const
{
	const auto found = debuffs_.find(charaId);
	// An empty piece has owner 0, who never has a debuff.
	return charaId && found != debuffs_.end() && contains(found->second, debuff);
}

bool KtReel::checkIsSomeDebuff(int debuff) const
{
	// The debuffs of the dead count too.
	return std::any_of(
		debuffs_.begin(), debuffs_.end(), [=](const auto& held) { return contains(held.second, debuff); });
}

bool KtReel::isWeakKtLevel(int ktId) const
{
	const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(ktId);
	// Asks about the owner named on the card, not about a piece of the reel.
	return card && isAttack(ktId) && hasDebuff(card->ownerCharaId, Weakens);
}

bool KtReel::ownsAttack(int charaId) const
{
	return std::any_of(pieces_.begin(), pieces_.end(),
		[=](const Piece& piece) { return piece.charaId == charaId && isAttack(piece.ktId); });
}

KtReel::DebuffOutcome KtReel::receiveDebuff(const KT_ATTR_KEY_VAL& debuff)
{
	// A fitting guard stops the debuff for the whole party and is used up by it.
	if(std::erase(guards_, guardKind(debuff.attrId)))
		return {.isGuarded = true};
	std::vector<int> candidates = charaIds();
	// The dead can't be hit, and Weakens passes over those who have no attack to weaken.
	std::erase_if(candidates, [&](int id) { return isInvalid(id) || (debuff.attrId == Weakens && !ownsAttack(id)); });
	// The draw below goes by index, so this order decides whom a given random number hits.
	if(debuff.attrId == Weakens)
		std::sort(candidates.begin(), candidates.end());
	if(candidates.empty())
		return {};

	// 0 still hits one, and what is below hits all.
	const size_t count = std::min(candidates.size(), static_cast<size_t>(static_cast<unsigned>(debuff.attrValue)));
	std::vector<int> chosen;
	// Draws again when it meets someone already chosen, and ends because count is never above the
	// number of candidates. For two of four, the draws 1, 1, 3 choose those at 1 and 3.
	do
	{
		const int id = candidates[static_cast<size_t>(Random::next()) % candidates.size()];
		if(!contains(chosen, id))
			chosen.push_back(id);
	} while(chosen.size() < count);

	// Someone who already has the debuff can be chosen but isn't listed as affected, so there may
	// be targets and yet nobody affected.
	DebuffOutcome outcome = {.hadTargets = true};
	for(const int id : chosen)
		if(!hasDebuff(id, debuff.attrId))
		{
			debuffs_[id].push_back(debuff.attrId);
			outcome.affected.push_back(id);
		}
	return outcome;
}

void KtReel::receiveGuard(const KT_ATTR_KEY_VAL& guard)
{
	// For GuardsOneKind the value is the kind itself; the other two bring fixed kinds, and any
	// other attribute brings none.
	std::vector<int> kinds;
	if(guard.attrId == KtAttribute::GuardsOneKind)
		kinds = {guard.attrValue};
	else if(guard.attrId == KtAttribute::GuardsTwoKinds)
		kinds = {1, 2};
	else if(guard.attrId == KtAttribute::GuardsThreeKinds)
		kinds = {1, 2, 3};
	// A kind already held isn't stacked, so a single debuff uses it up.
	for(const int kind : kinds)
		if(!contains(guards_, kind))
			guards_.push_back(kind);
	std::sort(guards_.begin(), guards_.end());
}
