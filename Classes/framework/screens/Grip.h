#pragma once

#include "Stage.h"

#include <functional>
#include <utility>

// What a finger holds: taken when the finger comes down on it, let go of when the finger leaves it, pressed when the
// finger is lifted there. A thing is a pointer or a number; 0 is nothing. A view hands its touches on.
template <class Thing>
class Grip
{
public:
	struct Rules
	{
		// What lies under the finger, as long as it may be held.
		std::function<Thing(const Touch&)> under;
		std::function<void(Thing)> onTaken;
		std::function<void(Thing)> onLetGo;
		// After it was let go of.
		std::function<void(Thing)> onPressed;
	};
	void follow(Rules rules) { rules_ = std::move(rules); }

	// Whether there is something to hold.
	bool began(const Touch& touch)
	{
		letGo();
		held_ = rules_.under(touch);
		if(held_)
			rules_.onTaken(held_);
		return held_ != Thing();
	}
	void moved(const Touch& touch)
	{
		if(held_ && rules_.under(touch) != held_)
			letGo();
	}
	void ended(const Touch& touch)
	{
		moved(touch);
		const Thing thing = held_;
		letGo();
		if(thing)
			rules_.onPressed(thing);
	}
	void letGo()
	{
		if(const Thing thing = std::exchange(held_, Thing()))
			rules_.onLetGo(thing);
	}

private:
	Rules rules_;
	Thing held_ = Thing();
};
