#pragma once

#include "ModalView.h"

#include <vector>

// Shows who is in the memory that comes back: a stroke of the brush for each, with face and name.
class GachaActorListCutIn : public ModalView
{
public:
	static constexpr Event<> finished = "onGachaActorListCutInFinish";

	struct Options
	{
		std::vector<int> charaIds;
	};
	bool init(const Options& options);
	void onStart(float delay);

private:
	void drawRows();
	void drawRow(int number, float y);

	std::vector<int> charaIds_;
};
