#pragma once

#include "ModalView.h"

class ChangeDeckTableView;

// The menu of a quest: who comes along, on which place, and the way home.
class QuestMenu_Config : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onMenu_Config_Close";
	static constexpr Event<> formationChanged = "onDeckFormationChanged";
	static constexpr Event<> leaves = "onLeaveQuest";
	// Those of the list are passed on: who comes and who goes.

	struct Options
	{
		std::vector<int> validMember;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addList(const Options& options);
	void addReel();
	void askToLeave();
	void onFormationClosed(bool isSaved);
	void onMemberAdded(int charaId);
	void onMemberRemoved(int charaId);
	void onConfirmCheeringState();
	void drawCharaKtList(int charaId);
	void onCardsChanged();

	ChangeDeckTableView* table_ = nullptr;
};
