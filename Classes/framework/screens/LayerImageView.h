#pragma once

#include "AlphaLayer.h"

// A picture on a layer of its own size.
class LayerImageView : public AlphaLayer
{
public:
	struct Options
	{
		std::string_view imageName;
		Size size;
	};
	bool init(const Options& options);
};
