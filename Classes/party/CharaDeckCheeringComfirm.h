#pragma once

#include "ModalView.h"
#include "Party.h"

// All pairs of the twelve, and which of them work together in this party.
class CharaDeckCheeringComfirm : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "charaDeckSelectViewFinish";

	struct Options
	{
		Party party;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addTeams(const Party& party, float top);
	void addLegend(const Party& party, float bottom);
};
