#pragma once

#include "BattleInfos.h"
#include "ModalView.h"

#include <map>
#include <set>

class ActorListCutIn_Parts;

// Lists who acts in this turn, then hands the enchants among them to those whom they strengthen.
class ActorListCutIn : public ModalView
{
public:
	// With the card that is used up by strengthening others.
	static constexpr Event<int> removeEnchantKt = "onRemoveEnchantKt";
	struct ENCHANT_TRANSFER_INFO
	{
		int ktId = 0;
		// Who receives it.
		int charaId = 0;
		KT_ATTR_KEY_VAL attr;
	};
	// The owner answers with `setEnchantResult` at once.
	static constexpr Event<ENCHANT_TRANSFER_INFO> applyEnchant = "onApplyEnchant";
	static constexpr Event<> finished = "onActorListCutInFinish";

	struct Options
	{
		std::vector<BATTLE_ACTOR_STACK> actorStack;
	};
	bool init(const Options& options);
	// What the enchant came to, as `Fighter::receiveEnchant` answers it. The first answer counts.
	void setEnchantResult(int charaId, int ktId, int result) { results_.try_emplace({charaId, ktId}, result); }
	// A member's row; null for who doesn't act.
	ActorListCutIn_Parts* getCutInPartsView(int charaId) const;

private:
	void startEnchantAct();
	bool strengthenOthers(const BATTLE_ACTOR_STACK& sender);
	void drawSender(const BATTLE_ACTOR_STACK& sender);

	std::vector<BATTLE_ACTOR_STACK> actors_;
	std::vector<ActorListCutIn_Parts*> rows_;
	std::set<int> processed_;
	std::map<std::pair<int, int>, int> results_;
	float nextRowY_ = 0;
	// Above the rows.
	Node* overlay_ = nullptr;
};
