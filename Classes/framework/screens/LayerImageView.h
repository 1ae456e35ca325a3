#pragma once

#include "AlphaLayer.h"

// A picture on a layer of its own size.
class LayerImageView : public AlphaLayer
{
public:
	static Ref<LayerImageView> createLayerImage(std::string_view imageName, Size size);
	bool init(std::string_view imageName, Size size);
};
