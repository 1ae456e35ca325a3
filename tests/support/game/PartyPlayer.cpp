/*
 * Works out the best next change to the party or to the cards, and makes the one touch that brings
 * it closer. Nothing is kept between calls: wantedChange() and nextCard() are asked afresh, and
 * the view that is open tells how far things have come. Callers therefore repeat formParty() or
 * handOutCards() until the answer is false. Rows that can't be tapped yet are brought nearer by
 * scrollList().
 */
#include "PartyPlayer.h"

#include "ChangeDeckTableView.h"
#include "CharaDeckSelectView.h"
#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "KotodamaManager.h"
#include "KtListCharaSelectView.h"
#include "KtListView.h"
#include "KtListView_Footer.h"
#include "KtListView_SwitchCurrent.h"
#include "KtListView_Table.h"
#include "MagicRingButtonView.h"
#include "QuestManager.h"

#include <algorithm>
#include <optional>

namespace {
// Heights on the screen around which the lists are dragged, and from which the side of a row that
// can't be tapped is told.
constexpr float middleOfMembers = 190;
constexpr float middleOfCards = 300;

bool isWeaker(int one, int other)
{
	return PartyPlayer::levelOf(one) < PartyPlayer::levelOf(other);
}

// One who comes, and one who leaves for it; 0 is nobody.
struct Change
{
	int comes = 0;
	int leaves = 0;
};

// A free place goes to the strongest of the others whatever the level. In a full party 12 replaces
// 10, but 11 doesn't; after the swap the gap points the other way, so the two don't change back.
Change wantedChange()
{
	// Nobody rearranges the party for a single level.
	constexpr int noticed = 2;
	const Party party = QuestManager::getDeckCharaIds(true);
	std::vector<int> others = CharaManager::getValidGameCharaList();
	std::erase_if(others, [&](int charaId) { return party.contains(charaId); });
	if(others.empty())
		return {};
	const int strongest = *std::max_element(others.begin(), others.end(), isWeaker);
	if(!party.isFull())
		return {strongest};
	const std::vector<int> members = party.members();
	const int weakest = *std::min_element(members.begin(), members.end(), isWeaker);
	return PartyPlayer::levelOf(strongest) >= PartyPlayer::levelOf(weakest) + noticed ? Change{strongest, weakest}
																					  : Change();
}

// A card that is better than one in its owner's hands, and in which place that one is.
struct NewCard
{
	int ktId = 0;
	int charaId = 0;
	int place = 0;
};

// What it costs tells how strong an attack is; 0 for what is no attack.
int strengthOf(int ktId)
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	return card.category == KOTODAMA_INFO::Attack ? card.cost : 0;
}

// Takes the first card that fits and not the best of all; better ones follow in later calls. Cards
// in somebody's hands are passed over, as are those whose owner isn't there.
std::optional<NewCard> nextCard()
{
	const std::vector<int> companions = CharaManager::getValidGameCharaList();
	for(const auto& [id, card] : KotodamaManager::sharedManager().allKotodama())
	{
		if(!card.isObtained || KtListView_Table::checkIsEquipKt(id) ||
			std::find(companions.begin(), companions.end(), card.ownerCharaId) == companions.end())
			continue;
		const auto [white, black] = CharaManager::sharedManager().getCharaKotodamaInfo(card.ownerCharaId);
		// What is held must be an attack itself: an empty hand or another kind of card has
		// strength 0 and is never replaced. Equal cost isn't better.
		const auto isBetterThan = [id = id](int held) { return strengthOf(held) && strengthOf(id) > strengthOf(held); };
		if(isBetterThan(white))
			return NewCard{id, card.ownerCharaId, KtListView_SwitchCurrent::White};
		if(isBetterThan(black))
			return NewCard{id, card.ownerCharaId, KtListView_SwitchCurrent::Black};
	}
	return {};
}
}

int PartyPlayer::levelOf(int charaId)
{
	return CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel;
}

bool PartyPlayer::formParty()
{
	const Change change = wantedChange();
	const auto* view = game_.find<CharaDeckSelectView>();
	if(!view)
	{
		const auto* footer = game_.find<CommonFooterButtons3>();
		return change.comes && footer && game_.tapOn(*footer->getButton(2));
	}
	// Whoever leaves is tapped first. With a place free, the next call finds the party not full
	// and asks for the strongest to come.
	const int charaId = change.leaves ? change.leaves : change.comes;
	int lowest = charaId;
	const Node* row = game_.findNode([&](const Node& node) {
		const auto* one = dynamic_cast<const ChangeDeckTableViewCell_Parts*>(&node);
		// Ends as the last row that the search passed. Without any row it stays at charaId, and
		// the list is dragged the other way.
		lowest = one ? one->charaId() : lowest;
		return one && one->charaId() == charaId;
	});
	// Nothing is left to change, so this touch is for the footer. It still counts as one, and
	// false comes only outside this view.
	if(!charaId)
		game_.tapOn(*game_.find<CommonFooterButtons2>()->getButton(2));
	else if(!row || !game_.tapButtonIn(*row))
		scrollList(middleOfMembers, row ? game_.centre(*row).y < middleOfMembers : charaId > lowest);
	return true;
}

// Heights grow upwards. To see what is further down, the finger moves up by 90, from the lower
// point to the upper.
void PartyPlayer::scrollList(float middle, bool isDown)
{
	const Vec2 upper = {120, middle + 45};
	const Vec2 lower = {120, middle - 45};
	game_.drag(isDown ? lower : upper, isDown ? upper : lower, 0.3);
}

bool PartyPlayer::hasNewCards()
{
	return nextCard().has_value();
}

bool PartyPlayer::handOutCards()
{
	const std::optional<NewCard> card = nextCard();
	// With no card left the footer is tapped if it is there; without it the answer is false, and
	// the work is done.
	if(const auto* footer = game_.find<KtListView_Footer>(); footer && !card)
		return game_.tapButtonIn(*footer);
	if(!card)
		return false;
	const auto isWanted = [&](const Node& node) {
		const auto* place = dynamic_cast<const MagicRingButtonView*>(&node);
		return place && place->buttonId == card->place;
	};
	// Asked before the list, for here the card only needs its place, white or black.
	if(game_.find<KtListView_SwitchCurrent>())
	{
		const Node* place = game_.findNode(isWanted);
		return place && game_.tapButtonIn(*place);
	}
	int shown = 0;
	const Node* row = game_.findNode([&](const Node& node) {
		const auto* one = dynamic_cast<const KtListView_Table_Parts*>(&node);
		shown = one ? one->objId : shown;
		return one && one->objId == card->ktId;
	});
	if(row && game_.tapButtonIn(*row))
		return true;
	// The last row shown tells whose cards are open. Only in the right list does scrolling help;
	// otherwise the owner is chosen below.
	if(KotodamaManager::cardOrEmpty(shown).ownerCharaId == card->charaId)
	{
		// The newest stand on top.
		scrollList(middleOfCards, row ? game_.centre(*row).y < middleOfCards : card->ktId < shown);
		return true;
	}
	const Node* owner = game_.findNode([&](const Node& node) {
		const auto* one = dynamic_cast<const KtListCharaSelectView_Icon*>(&node);
		return one && one->charaId() == card->charaId;
	});
	return owner && (game_.tapButtonIn(*owner) || game_.tapOn(*owner));
}
