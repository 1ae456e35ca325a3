#pragma once

#include "ModalView.h"

// The developers' panel of the settings: switches that change the game until it ends, and stocks that fill up.
class DebugConfigView : public ModalView, public VantoCallBack
{
public:
	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	struct Entry;
	static const Entry entries[];

	void copySave();
	void toggleFastEvents();
	void fillMaterials();
	void tellDone(std::string_view text);
};
