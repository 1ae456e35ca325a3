#pragma once

#include <functional>
#include <string_view>

class Node;

// Asks whether a memory is to be read now, and says which story should come first.
void drawMemoryReadDialog(
	Node& parent, int objId, std::function<void()> onRead, int z = 0, std::function<void()> onRefused = {});
// Whether the story that should come first, a memory's `lockText`, hasn't been read yet.
bool parseIsGcLocked(std::string_view lockCondition);
