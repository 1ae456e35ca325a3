/*
 * Drives changes of nodes over time and combines them. An action is started, which is when it
 * reads the node, and is then stepped with the seconds passed. A step answers -1 while the action
 * is still running, or the time it did not need once it is done. Sequences hand that rest to the
 * next action and repetitions to the next round, so no time is lost between them. Stopping is
 * final: groups and repetitions check for it after each inner step, since a step may run a
 * callback that stops them.
 */
#include "Action.h"

#include "Node.h"

#include <cmath>
#include <limits>

namespace {
constexpr double stepsPerSecond = 60;
// Less than this is no time at all: what is left over when sixtieths of a second are summed up.
constexpr double noTime = 1e-6;

// A length given as a decimal number means whole steps when it comes that close to them.
double exactLength(float seconds)
{
	const double steps = std::max(0.0, seconds * stepsPerSecond);
	const double whole = std::round(steps);
	// 0.1f is slightly more than a tenth and gives 6.00000009 steps, so it counts as 6. 0.33f
	// gives 19.8 steps and stays as it is. The tolerance grows with the length because the error
	// of a float does.
	return (std::abs(steps - whole) < 1e-4 + steps * 1e-7 ? whole : steps) / stepsPerSecond;
}

float between(float from, float to, float share)
{
	// At the end the goal itself is returned, as the sum could miss it by a rounding error.
	return share == 1 ? to : from + (to - from) * share;
}

Vec2 between(Vec2 from, Vec2 to, float share)
{
	return {between(from.x, to.x, share), between(from.y, to.y, share)};
}

uint8_t between(uint8_t from, uint8_t to, float share)
{
	// Rounded, not cut off: halfway from 0 to 255 is 127.5 and gives 128.
	return static_cast<uint8_t>(std::lround(between(static_cast<float>(from), static_cast<float>(to), share)));
}

// Waits, or shows the node at every share of the way when it has something to show.
class Timed : public Action
{
public:
	explicit Timed(float seconds) : length_(exactLength(seconds)) {}

	void start(Node& node) override
	{
		// Starting again begins from zero, which is what lets a repetition use the same action for
		// each round.
		elapsed_ = 0;
		begin(node);
	}
	double step(Node& node, double seconds) override
	{
		// With a length of 0.1 and steps of 0.04, the shares shown are 0.4, 0.8 and then 1, and
		// the third step answers the 0.02 left over. A length of 0 goes straight to the end, so
		// the division below never meets it.
		elapsed_ += seconds;
		const double rest = elapsed_ - length_;
		if(rest < -noTime)
		{
			show(node, static_cast<float>(elapsed_ / length_));
			return -1;
		}
		show(node, 1);
		// A rest just below zero counts as done as well, but must become 0, because a negative
		// answer means still running.
		return rest < noTime ? 0 : rest;
	}
	double length() const override { return length_; }

protected:
	virtual void begin(Node&) {}
	virtual void show(Node&, float) {}

private:
	double length_ = 0;
	double elapsed_ = 0;
};

// Takes one property of a node from where it is to a goal. `Goal` answers the end for a beginning.
template <class Value, class Read, class Write, class Goal>
class Change : public Timed
{
public:
	Change(float seconds, Read read, Write write, Goal goal) : Timed(seconds), read_(read), write_(write), goal_(goal)
	{}

protected:
	void begin(Node& node) override
	{
		// Read at the start and not when the action is made, so a second move in a sequence sets
		// out from where the first one ended.
		from_ = read_(node);
		to_ = goal_(from_);
	}
	void show(Node& node, float share) override { write_(node, between(from_, to_, share)); }

private:
	Read read_;
	Write write_;
	Goal goal_;
	Value from_ = {};
	Value to_ = {};
};

// The type that read returns decides which between is used: places and turns glide, opacity is
// rounded to whole numbers.
template <class Read, class Write, class Goal>
ActionPtr change(float seconds, Read read, Write write, Goal goal)
{
	using Value = std::invoke_result_t<Read, Node&>;
	return std::make_unique<Change<Value, Read, Write, Goal>>(seconds, read, write, goal);
}

ActionPtr changePosition(float seconds, auto goal)
{
	return change(
		seconds, [](Node& node) { return node.position(); }, [](Node& node, Vec2 at) { node.setPosition(at); }, goal);
}

ActionPtr changeRotation(float seconds, auto goal)
{
	return change(
		seconds, [](Node& node) { return node.rotation(); }, [](Node& node, float turn) { node.setRotation(turn); },
		goal);
}

class Tint : public Timed
{
public:
	Tint(float seconds, Colour to) : Timed(seconds), to_(to) {}

protected:
	void begin(Node& node) override { from_ = node.colour(); }
	void show(Node& node, float share) override
	{
		node.setColour({between(from_.red, to_.red, share), between(from_.green, to_.green, share),
			between(from_.blue, to_.blue, share)});
	}

private:
	Colour from_;
	Colour to_;
};

class Bezier : public Timed
{
public:
	Bezier(float seconds, Vec2 control1, Vec2 control2, Vec2 end)
		: Timed(seconds), control1_(control1), control2_(control2), end_(end)
	{}

protected:
	void begin(Node& node) override { from_ = node.position(); }
	void show(Node& node, float t) override
	{
		const float u = 1 - t;
		// The control points and the end count from where the node stood at the start, so the term
		// for the first point falls away. Halfway, the node has gone 0.375 of each control point
		// and 0.125 of the end; at 1 it stands at start plus end.
		node.setPosition(from_ + control1_ * (3 * u * u * t) + control2_ * (3 * u * t * t) + end_ * (t * t * t));
	}

private:
	Vec2 from_;
	Vec2 control1_;
	Vec2 control2_;
	Vec2 end_;
};

// Done as soon as it is asked.
class Once : public Action
{
public:
	explicit Once(std::function<void(Node&)> what) : what_(std::move(what)) {}
	double step(Node& node, double seconds) override
	{
		what_(node);
		// Uses up no time, so in a sequence the next action gets all of it in the same step.
		return seconds;
	}

private:
	std::function<void(Node&)> what_;
};

class Sequence : public Action
{
public:
	explicit Sequence(std::vector<ActionPtr> actions) : actions_(std::move(actions)) {}

	void start(Node&) override
	{
		current_ = 0;
		started_ = false;
	}
	double step(Node& node, double seconds) override
	{
		while(current_ < actions_.size())
		{
			Action& action = *actions_[current_];
			// Each action is started only when its turn comes, so that it reads the node as the
			// ones before have left it.
			if(!started_)
				action.start(node);
			started_ = true;
			// If a wait of 0.1 gets a step of 0.12, the next action goes on with 0.02 in the same
			// step. An empty sequence gives everything back at once.
			seconds = action.step(node, seconds);
			// The stop is asked first: the action may have been ended from its own callback, and
			// then nothing after it may run.
			if(stopped_ || seconds < 0)
				return -1;
			++current_;
			started_ = false;
		}
		return seconds;
	}
	void stop() override
	{
		stopped_ = true;
		for(const ActionPtr& action : actions_)
			action->stop();
	}
	double length() const override
	{
		double sum = 0;
		for(const ActionPtr& action : actions_)
			sum += action->length();
		return sum;
	}

private:
	std::vector<ActionPtr> actions_;
	size_t current_ = 0;
	bool started_ = false;
	bool stopped_ = false;
};

class Together : public Action
{
public:
	explicit Together(std::vector<ActionPtr> actions)
	{
		for(ActionPtr& action : actions)
			members_.push_back({std::move(action)});
	}

	void start(Node& node) override
	{
		for(Member& member : members_)
		{
			member.done = false;
			// All start at the same moment and so read the node before any member has changed it.
			member.action->start(node);
		}
	}
	double step(Node& node, double seconds) override
	{
		// The group is as long as its longest member, the one with the least time left over.
		double rest = seconds;
		bool done = true;
		for(Member& member : members_)
		{
			if(member.done)
				continue;
			const double left = member.action->step(node, seconds);
			if(stopped_)
				return -1;
			member.done = left >= 0;
			done = done && member.done;
			// Members of 0.1 and 0.3 in a step of 0.5 leave 0.4 and 0.2, so the group leaves 0.2.
			// Those done in earlier steps are skipped and no longer count.
			rest = std::min(rest, left);
		}
		return done ? rest : -1;
	}
	void stop() override
	{
		stopped_ = true;
		for(const Member& member : members_)
			member.action->stop();
	}
	double length() const override
	{
		double longest = 0;
		for(const Member& member : members_)
			longest = std::max(longest, member.action->length());
		return longest;
	}

private:
	struct Member
	{
		ActionPtr action;
		bool done = false;
	};
	std::vector<Member> members_;
	bool stopped_ = false;
};

class Forever : public Action
{
public:
	explicit Forever(ActionPtr action) : action_(std::move(action)) {}

	void start(Node& node) override { action_->start(node); }
	double step(Node& node, double seconds) override
	{
		while(!stopped_)
		{
			// A round of 0.1 in a step of 0.25 ends twice, and the third round begins with the
			// 0.05 left. The restart below comes before the check for leaving, so the next step
			// always finds a started round.
			const double rest = action_->step(node, seconds);
			if(stopped_ || rest < 0)
				break;
			action_->start(node);
			// A round that took no time goes on in the next step, or it would never let go of this one.
			if(rest < noTime || rest >= seconds)
				break;
			seconds = rest;
		}
		// Never done, so nothing placed after it in a sequence is reached.
		return -1;
	}
	void stop() override
	{
		stopped_ = true;
		action_->stop();
	}
	double length() const override { return std::numeric_limits<double>::infinity(); }

private:
	ActionPtr action_;
	bool stopped_ = false;
};

// Lets the time of another action run unevenly; its length stays.
class Ease : public Action
{
public:
	using Curve = double (*)(double share, double rate);

	// The length is taken from the member, since the parameter has been moved from by then; this
	// relies on action_ being declared before length_.
	Ease(ActionPtr action, float rate, Curve curve)
		: action_(std::move(action)), curve_(curve), rate_(rate), length_(action_->length())
	{}

	void start(Node& node) override
	{
		elapsed_ = 0;
		given_ = 0;
		action_->start(node);
	}
	double step(Node& node, double seconds) override
	{
		// There is no share of a length that is zero or endless, so such an action runs unchanged.
		if(length_ <= 0 || !std::isfinite(length_))
			return action_->step(node, seconds);
		elapsed_ += seconds;
		const double rest = elapsed_ - length_;
		if(rest < -noTime)
		{
			// The curve gives the time that should have passed inside, and only the difference to
			// what was given already is handed on. With a length of 1 and slowStart at rate 2,
			// half the time gives 0.25, and three quarters give 0.5625, which is 0.3125 more.
			const double time = length_ * curve_(elapsed_ / length_, rate_);
			action_->step(node, std::max(0.0, time - given_));
			given_ = std::max(given_, time);
			return -1;
		}
		// The small extra carries the inner action over its end in spite of rounding. The rest
		// answered comes from the outer clock, not from the inner one.
		action_->step(node, std::max(0.0, length_ - given_) + noTime);
		return std::max(0.0, rest);
	}
	void stop() override { action_->stop(); }
	double length() const override { return length_; }

private:
	ActionPtr action_;
	Curve curve_;
	double rate_ = 1;
	double length_ = 0;
	double elapsed_ = 0;
	double given_ = 0;
};

double slowStart(double share, double rate)
{
	// At a rate of 2 half the time gives a quarter of the way; a rate of 1 leaves the pace even.
	return std::pow(share, rate);
}

double slowEnd(double share, double rate)
{
	// The inverse of slowStart: at a rate of 2 half the time already gives about 0.71 of the way.
	return std::pow(share, 1 / rate);
}

double slowEnds(double share, double rate)
{
	// Two mirrored halves that meet at 0.5: at a rate of 2 a share of 0.25 gives 0.125, and 0.75
	// gives 0.875.
	return share < 0.5 ? std::pow(share * 2, rate) / 2 : 1 - std::pow(2 - share * 2, rate) / 2;
}
}

namespace action {
ActionPtr wait(float seconds)
{
	return std::make_unique<Timed>(seconds);
}

ActionPtr moveTo(float seconds, Vec2 position)
{
	return changePosition(seconds, [position](Vec2) { return position; });
}

ActionPtr moveBy(float seconds, Vec2 distance)
{
	// The goal is worked out anew at each start, so within forever the node moves on by the
	// distance every round.
	return changePosition(seconds, [distance](Vec2 from) { return from + distance; });
}

ActionPtr scaleTo(float seconds, float x, float y)
{
	return change(
		seconds, [](Node& node) { return node.scale(); },
		[](Node& node, Vec2 scale) { node.setScale(scale.x, scale.y); },
		[x, y](Vec2) {
			return Vec2{x, y};
		});
}

ActionPtr rotateTo(float seconds, float degrees)
{
	return changeRotation(seconds, [degrees](float) { return degrees; });
}

ActionPtr rotateBy(float seconds, float degrees)
{
	return changeRotation(seconds, [degrees](float from) { return from + degrees; });
}

ActionPtr fadeTo(float seconds, int opacity)
{
	// Clamped before the cast, or 300 would wrap round to 44. The narrow type also selects the
	// between that rounds.
	const auto goal = static_cast<uint8_t>(std::clamp(opacity, 0, 255));
	return change(
		seconds, [](Node& node) { return static_cast<uint8_t>(node.opacity()); },
		[](Node& node, uint8_t shown) { node.setOpacity(shown); }, [goal](uint8_t) { return goal; });
}

ActionPtr tintTo(float seconds, Colour colour)
{
	return std::make_unique<Tint>(seconds, colour);
}

ActionPtr bezierBy(float seconds, Vec2 control1, Vec2 control2, Vec2 end)
{
	return std::make_unique<Bezier>(seconds, control1, control2, end);
}

ActionPtr call(std::function<void()> what)
{
	return std::make_unique<Once>([what = std::move(what)](Node&) {
		// An empty function is passed over, as calling it would throw.
		if(what)
			what();
	});
}

ActionPtr show()
{
	return std::make_unique<Once>([](Node& node) { node.setVisible(true); });
}

ActionPtr hide()
{
	return std::make_unique<Once>([](Node& node) { node.setVisible(false); });
}

ActionPtr remove()
{
	return std::make_unique<Once>([](Node& node) { node.remove(); });
}

ActionPtr sequence(std::vector<ActionPtr> actions)
{
	// Steps that are null are left out, so optional ones can be passed as they are; the sequence
	// itself follows its pointers unchecked.
	std::erase(actions, nullptr);
	return std::make_unique<Sequence>(std::move(actions));
}

ActionPtr together(std::vector<ActionPtr> actions)
{
	std::erase(actions, nullptr);
	return std::make_unique<Together>(std::move(actions));
}

ActionPtr forever(ActionPtr action)
{
	// Null stays null, here and in the easings, so that a sequence or group around it can drop it.
	return action ? std::make_unique<Forever>(std::move(action)) : nullptr;
}

ActionPtr easeIn(ActionPtr action, float rate)
{
	return action ? std::make_unique<Ease>(std::move(action), rate, slowStart) : nullptr;
}

ActionPtr easeOut(ActionPtr action, float rate)
{
	return action ? std::make_unique<Ease>(std::move(action), rate, slowEnd) : nullptr;
}

ActionPtr easeInOut(ActionPtr action, float rate)
{
	return action ? std::make_unique<Ease>(std::move(action), rate, slowEnds) : nullptr;
}
}
