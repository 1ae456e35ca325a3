#pragma once

#include "ModalView.h"

#include <vector>

// All guards of all enemies are broken: the party may attack together.
class AllElemBreakTextCutIn : public ModalView, public VantoCallBack
{
public:
	// With the chosen combo, or 0 when the party knows none.
	static constexpr Event<int> finished = "onAllElemBreakTextCutIn_Finish";

	struct Options
	{
		std::vector<int> deckCharaIds;
		float delay = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void start();
	void drawComboSelectView();
	void finish(int comboId) { close({.seconds = 0.4f}, finished, comboId); }

	std::vector<int> deckCharaIds_;
	std::vector<Node*> texts_;
};
