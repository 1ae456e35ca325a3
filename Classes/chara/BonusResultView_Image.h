#pragma once

#include "BonusResultView.h"

// A picture of a companion, as large as the screen has room for.
class BonusResultView_Image : public BonusResultView
{
public:
	static constexpr Event<> closed = "onBonusResultView_ImageClose";

	bool init(const Options& options) override;

protected:
	// In the corner, beside what there is to see.
	void onTouchValid() override { askForTap({301, 19}, 1.2f); }
	const Event<>& closeEvent() const override { return closed; }
};
