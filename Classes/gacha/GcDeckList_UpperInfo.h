#pragma once

#include "AlphaLayer.h"

class FaceCharaView;
class Label;

// Above the list of partners: whose they are.
class GcDeckList_UpperInfo : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 1;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId);

private:
	Label* caption_ = nullptr;
	FaceCharaView* face_ = nullptr;
};
