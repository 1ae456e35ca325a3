#pragma once

#include "GachaDraw.h"
#include "ModalView.h"

// What five tea parties in a row have brought back.
class GachaMultiResultListView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onGachaMultiResultListView_Close";

	struct Options
	{
		std::vector<GACHA_RESULT_INFO> results;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onClose() { close(closed); }

private:
	void addResult(const GACHA_RESULT_INFO& result, float top, float height);
};
