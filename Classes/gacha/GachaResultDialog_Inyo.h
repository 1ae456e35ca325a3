#pragma once

#include "GachaResultDialog.h"
#include "ModalView.h"

// What came of a memory of the yin-yang party that was read for the first time: those in it have grown stronger, and a
// rare one teaches a dish.
class GachaResultDialog_Inyo : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = GachaResultDialog::closed;

	struct Options
	{
		// The memory.
		int objId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addFaces(const std::vector<int>& charaIds, float middle);
	void onBack();
	void drawResultDialog_Food();
	void onClose() { close(closed); }

	// Which it teaches; 0 is none.
	int foodId_ = 0;
};
