#pragma once

#include "DebugEventListView.h"
#include "ModalView.h"

#include <functional>

// Over a quest: sets it up anew with another party, level and stage, forgets which stories were read, or puts the party
// on any square.
class QuestDebugMenuView : public ModalView, public VantoCallBack
{
public:
	// The quest begins anew with what was chosen.
	static constexpr Event<> changed = "onInitQuestDebugConfig";

	struct Options
	{
		std::function<bool(int areaId)> hasArea;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onListClosed();
	void loadConfigData(const DebugEventListView::Choice& choice);
	void jump();

	std::function<bool(int areaId)> hasArea_;
	std::string typed_;
};
