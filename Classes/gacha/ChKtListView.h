#pragma once

#include "AlphaLayer.h"

// The cheers that memories have brought back. They always work, whoever fights.
class ChKtListView : public AlphaLayer, public VantoCallBack
{
public:
	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onSelected(int ktId);
	void onClose();
};
