/*
 * Delivers view events to their owner through a handle that notices when the owner is gone.
 */
#include "VantoCallBack.h"

#include "Node.h"

namespace {
std::function<void(const Node*, std::string_view, const Data&)> watching;
}

Owner::Owner(VantoCallBack* owner) : owner_(owner)
{
	if(!owner)
		return;
	node_ = dynamic_cast<const Node*>(owner);
	life_ = owner->life_;
}

VantoCallBack* Owner::get() const
{
	// `life_` is asked first, because `node_` may only be followed while the owner exists.
	return life_.expired() || (node_ && node_->ended()) ? nullptr : owner_;
}

void Owner::passOn(const Node* sender, std::string_view event, const Data& data) const
{
	if(watching)
		watching(sender, event, data);
	// Looked up after the watcher ran, which may have ended the owner.
	if(VantoCallBack* owner = get())
		owner->eventFromView(event, data);
}

void watchEvents(std::function<void(const Node* sender, std::string_view event, const Data& data)> watcher)
{
	watching = std::move(watcher);
}
