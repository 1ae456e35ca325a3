#pragma once

#include "Node.h"

// A container as large as the stage, anchored in its middle but placed by its lower left corner.
class Layer : public Node
{
public:
	Layer();
};
