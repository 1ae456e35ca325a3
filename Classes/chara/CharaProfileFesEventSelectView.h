#pragma once

#include "ModalView.h"

// The festivals that a companion has been to, to be read again.
class CharaProfileFesEventSelectView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = "onCloseFesEventSelectView";
	// With the path of the story.
	static constexpr Event<std::string_view> readSelected = "onFesEventReadSelected";

	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onBack() { close(closed); }
};
