#pragma once

#include "ModalView.h"

// Introduces a place of the game: its pictures, then a talk.
class SpTutorialView_Place : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> finished = "onFinishSpTutorialView_Place";

	struct Options
	{
		// home, shopping, creation2 or hounou2.
		std::string_view place;
	};
	bool init(const Options& options);
	void onStartWithDelay(float delay);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	struct Place;
	static const Place places[4];

	void onStart();
	void onFinishTitle();
	void onDrawTalk();
	void onFinishTalk() { close(finished); }

	const Place* place_ = nullptr;
};
