#pragma once

#include "Data.h"

#include <string_view>

// Who owns views and hears what happens in them. The names of a view's events are constants in its header; owners
// ignore the names that they don't know.
class VantoCallBack
{
public:
	virtual void eventFromView(std::string_view event, const Data& data) = 0;

protected:
	~VantoCallBack() = default;
};

// Tells the owner, if there is one. Whoever watches the game (a test, a developer) hears of it, too.
void tellOwner(VantoCallBack* owner, const Node* sender, std::string_view event, const Data& data = {});

// Hears of every event before its owner does.
void watchEvents(std::function<void(const Node* sender, std::string_view event, const Data& data)> watcher);
