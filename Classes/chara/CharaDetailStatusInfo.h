#pragma once

#include "AlphaLayer.h"

class Label;

// A paper strip with a companion's name and what it has become.
class CharaDetailStatusInfo : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	// What else is to be seen begins below it.
	static float lowerEdge();
};

// The same for 春乃, who has a power of her own.
class CharaDetailStatusInfo_Haruno : public AlphaLayer
{
public:
	bool init();
	// Her power as it is now.
	void reDrawInfo();

private:
	Label* level_ = nullptr;
	Label* price_ = nullptr;
};
