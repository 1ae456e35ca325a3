#pragma once

#include "ModalView.h"

// The last question before a tea party: what it takes, what is left, and whether tea grounds are spent, too.
class GachaLastConfirmDialog : public ModalView, public VantoCallBack
{
public:
	// With the kind of the draw, and 1 if tea grounds are spent on it. The owner closes, and takes the question along.
	static constexpr Event<int, int> agreed = "onExecGacha_Fixed";
	static constexpr Event<> closed = "onCloseGachaLastConfirmDialog";

	struct Options
	{
		int drawKind = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(closed); }

private:
	void addCost(float top);
	void onFooter(std::string_view key);
	void onChakasu();

	int drawKind_ = 0;
	bool usesGrounds_ = false;
	Node* mark_ = nullptr;
};
