#include "AlphaLayer.h"

AlphaLayer::AlphaLayer()
{
	setIgnoresAnchor(false);
	setAnchor({0, 1});
	setCascadesOpacity(true);
	// Without a size of its own a view stands in its parent's space.
	setContentSize({});
}
