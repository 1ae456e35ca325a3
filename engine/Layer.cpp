/*
 * Sets up a stage-sized node that scales and turns about its middle.
 */
#include "Layer.h"

#include "Stage.h"

Layer::Layer()
{
	setContentSize(Stage::size);
	setAnchor({0.5f, 0.5f});
	setIgnoresAnchor(true);
}
