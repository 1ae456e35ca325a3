/*
 * Passes an event to the single watcher, if set, and then to the owner, if any; a new watcher
 * replaces the old.
 */
#include "VantoCallBack.h"

namespace {
std::function<void(const Node*, std::string_view, const Data&)> watching;
}

void tellOwner(VantoCallBack* owner, const Node* sender, std::string_view event, const Data& data)
{
	if(watching)
		watching(sender, event, data);
	if(owner)
		owner->eventFromView(event, data);
}

void watchEvents(std::function<void(const Node* sender, std::string_view event, const Data& data)> watcher)
{
	watching = std::move(watcher);
}
