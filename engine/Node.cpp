/*
 * Keeps a tree of nodes, draws it, and steps what its nodes do over time. Parents own their
 * children by counted references, while the pointers back up are plain and are cleared when the
 * link ends. Entering a stage, leaving it and ending first gather the subtree and then walk
 * through that snapshot, as callbacks may change the tree. `remove` goes in a fixed order: out of
 * the parent, flags and actions off, off the stage, then the final callbacks. `run`, `once` and
 * `setUpdating` finish with `schedule`, which puts the node on the stage's lists or takes it off.
 */
#include "Node.h"

#include "Log.h"
#include "Stage.h"

#include <cmath>
#include <cstdlib>
#include <cxxabi.h>
#include <numbers>
#include <typeinfo>

namespace {
uint8_t product(int a, int b)
{
	// Rounds to the nearest, and 255 leaves the other value as it is: 255 and 128 give 32767 / 255
	// = 128, 128 and 128 give 64.
	return static_cast<uint8_t>((a * b + 127) / 255);
}

Colour product(Colour a, Colour b)
{
	return {product(a.red, b.red), product(a.green, b.green), product(a.blue, b.blue)};
}

// Actions side by side, in the order in which they were started. May change while it steps.
class ActionList
{
public:
	// What is started within a step goes on in the next one.
	void add(ActionPtr action, int64_t step, int kind = 0)
	{
		entries_.push_back({std::move(action), step, kind});
		++count_;
	}
	bool empty() const { return count_ == 0; }
	// Stops all, or those of a kind; `bury` takes the actions, one of which may be running.
	void stop(void (*bury)(ActionPtr), int kind = 0)
	{
		for(size_t i = 0; i < entries_.size(); ++i)
			if(entries_[i].action && (!kind || entries_[i].kind == kind))
			{
				ActionPtr action = std::move(entries_[i].action);
				--count_;
				action->stop();
				bury(std::move(action));
			}
		// Within a step the emptied entries stay, so that the indices of the running loop still
		// hold; `step` drops them at its end.
		if(!stepping_)
			dropStopped();
	}
	void step(Node& node, int64_t step)
	{
		stepping_ = true;
		// The count is taken beforehand and entries are reached by index, because an action may
		// add others and make the vector move its memory.
		const size_t count = entries_.size();
		for(size_t i = 0; i < count; ++i)
		{
			Action* action = entries_[i].action.get();
			if(!action || entries_[i].startedIn == step)
				continue;
			if(!std::exchange(entries_[i].begun, true))
				action->start(node);
			// A negative answer means that the action goes on. If the entry no longer holds this
			// action, it was stopped from within its own step and `stop` has already counted it
			// off.
			if(action->step(node, 1.0 / 60) < 0 || entries_[i].action.get() != action)
				continue;
			--count_;
			// Out of the list first: what it holds may end with it and start something new.
			const ActionPtr done = std::move(entries_[i].action);
		}
		dropStopped();
		stepping_ = false;
	}

private:
	void dropStopped()
	{
		std::erase_if(entries_, [](const Entry& entry) { return !entry.action; });
	}

	struct Entry
	{
		ActionPtr action;
		int64_t startedIn = 0;
		int kind = 0;
		bool begun = false;
	};
	std::vector<Entry> entries_;
	// Entries that still hold an action. It can be lower than the vector's size during a step, so
	// `empty` goes by it.
	int count_ = 0;
	bool stepping_ = false;
};

ActionPtr delayed(float seconds, std::function<void()> what)
{
	return action::sequence(action::wait(seconds), action::call(std::move(what)));
}
}

struct Node::Running
{
	ActionList actions;
	// Delayed calls that outlive `stopActions`.
	ActionList timers;
};

Node::Node() = default;

Node::~Node()
{
	// Children that are held elsewhere outlive their parent, and their plain pointer to it would
	// dangle.
	for(const Ref<Node>& child : children_)
		child->parent_ = nullptr;
}

// --- The tree

void Node::addChild(Node* node, int z, int tag)
{
	if(!node)
		return;
	for(const Node* above = this; above; above = above->parent_)
		if(above == node)
			return Log::error("a node can't stand below itself: " + node->className());
	if(node->ended_)
		Log::error("added after its end: " + node->className());

	const Stage::Call call;
	// The old parent's reference may be the last one, and `detach` drops it.
	const Ref<Node> keep(node);
	if(node->parent_ || node->stage_)
		node->detach();
	static int64_t arrivals = 0;
	node->arrival_ = ++arrivals;
	// `ownZ` and `noTag` stand for "not given", so a node that moves to another parent keeps what
	// it had.
	if(z != ownZ)
		node->z_ = z;
	if(tag != noTag)
		node->tag_ = tag;
	node->parent_ = this;
	children_.push_back(keep);
	sortChild(node);
	if(stage_)
		node->enterStage(stage_);
}

Node* Node::child(int tag) const
{
	for(const Ref<Node>& child : children_)
		if(child->tag_ == tag)
			return child.get();
	return nullptr;
}

void Node::remove()
{
	const Stage::Call call;
	// Leaving the parent may drop the last other reference. Being declared after `call`, this one
	// is released while the call is still open.
	const Ref<Node> keep(this);
	leaveParent();
	end();
}

void Node::removeChild(int tag)
{
	if(Node* node = child(tag))
		node->remove();
}

void Node::removeAllChildren()
{
	const Stage::Call call;
	const auto parts =
		std::stable_partition(children_.begin(), children_.end(), [](const Ref<Node>& node) { return node->isPart_; });
	const Refs all(parts, children_.end());
	children_.erase(parts, children_.end());
	// All are cut off before the first one ends, so that an `onEnd` finds none of them in the tree
	// any more and may add new children here.
	for(const Ref<Node>& node : all)
		node->parent_ = nullptr;
	for(const Ref<Node>& node : all)
		node->end();
}

Ref<Node> Node::detach()
{
	const Stage::Call call;
	const Ref<Node> keep(this);
	leaveParent();
	Refs nodes;
	collect(nodes);
	leaveStage(nodes);
	return keep;
}

void Node::setZ(int z)
{
	if(z == z_)
		return;
	z_ = z;
	if(parent_)
		parent_->sortChild(this);
}

// Moves one child to its place; the others must be in order already. With z 0, 0, 5 and a newcomer
// of z 0 at the end, it passes the 5 and stops behind the equal ones, as it arrived later.
void Node::sortChild(const Node* node)
{
	const auto isBefore = [](const Ref<Node>& a, const Ref<Node>& b) {
		return a->z_ != b->z_ ? a->z_ < b->z_ : a->arrival_ < b->arrival_;
	};
	auto at = std::find(children_.begin(), children_.end(), node);
	for(; at != children_.begin() && isBefore(*at, *std::prev(at)); --at)
		std::swap(*at, *std::prev(at));
	for(; std::next(at) != children_.end() && isBefore(*std::next(at), *at); ++at)
		std::swap(*at, *std::next(at));
}

// --- Life

void Node::collect(Refs& nodes) const
{
	nodes.emplace_back(const_cast<Node*>(this));
	for(const Ref<Node>& child : children_)
		child->collect(nodes);
}

void Node::leaveParent()
{
	if(parent_)
	{
		const auto at = std::find(parent_->children_.begin(), parent_->children_.end(), this);
		parent_->children_.erase(at);
		parent_ = nullptr;
	}
	else if(stage_ && stage_->root_ == this)
		stage_->root_ = {};
}

void Node::end()
{
	Refs nodes;
	collect(nodes);
	// The whole subtree is silenced before any callback runs, so no `onExit` or `onEnd` meets a
	// node below that still acts.
	for(const Ref<Node>& node : nodes)
	{
		node->ended_ = true;
		node->listens_ = false;
		node->updating_ = false;
		node->engineSteps_ = false;
		if(node->runs_)
		{
			node->runs_->actions.stop(Stage::deleteLater);
			node->runs_->timers.stop(Stage::deleteLater);
		}
	}
	leaveStage(nodes);
	for(const Ref<Node>& node : nodes)
		if(!std::exchange(node->toldEnd_, true))
		{
			node->onEnd();
			node->letGo();
		}
}

void Node::onLastReferenceGone()
{
	// `end` takes references to this node and drops them again, so the count falls to zero a
	// second time and leads back here.
	if(waitsForDeletion_)
		return;
	const Stage::Call call;
	waitsForDeletion_ = true;
	Stage::deleteLater(*this);
	if(!ended_)
		end();
}

void Node::enterStage(Stage* stage)
{
	Refs nodes;
	collect(nodes);
	std::erase_if(nodes, [](const Ref<Node>& node) { return node->ended_ || node->stage_; });
	for(const Ref<Node>& node : nodes)
	{
		node->stage_ = stage;
		node->schedule();
	}
}

void Node::leaveStage(const Refs& nodes)
{
	if(!stage_)
		return;
	// Kept as a reference, since the loop clears this node's own `stage_`, too.
	Stage& stage = *stage_;
	for(const Ref<Node>& node : nodes)
		if(node->stage_)
		{
			stage.acting_.set(*node, false, stage.steps_);
			stage.updating_.set(*node, false, stage.steps_);
			node->leftIn_ = stage.steps_;
			node->stage_ = nullptr;
		}
	for(const Ref<Node>& node : nodes)
	{
		stage.takeTouchFrom(*node);
		node->onExit();
	}
}

// --- Place and looks

int Node::shownOpacity() const
{
	// The chain stops at the first parent that doesn't cascade. Opacity 128 below a cascading
	// parent of 128 is shown as 64.
	return parent_ && parent_->cascadesOpacity_ ? product(opacity_, parent_->shownOpacity()) : opacity_;
}

bool Node::shownVisible() const
{
	return visible_ && (!parent_ || parent_->shownVisible());
}

Transform Node::toParent() const
{
	const Vec2 anchorPoint = {anchor_.x * contentSize_.width, anchor_.y * contentSize_.height};
	const Vec2 scale = fit_ * scale_;
	Transform transform = {scale.x, 0, 0, scale.y, position_.x, position_.y};
	if(rotation_ != 0)
	{
		const float angle = rotation_ * std::numbers::pi_v<float> / 180;
		const float sine = std::sin(angle);
		const float cosine = std::cos(angle);
		transform.a = cosine * scale.x;
		// The y axis points up, so a clockwise quarter turn takes (1, 0) to (0, -1).
		transform.b = -sine * scale.x;
		transform.c = sine * scale.y;
		transform.d = cosine * scale.y;
	}
	// Shifts the anchor point onto the position. For a size of 100 × 50, anchor 0.5, scale 2 and
	// position (10, 10), the corner comes to (-90, -40).
	transform.x -= transform.a * anchorPoint.x + transform.c * anchorPoint.y;
	transform.y -= transform.b * anchorPoint.x + transform.d * anchorPoint.y;
	// Adds the anchor point unscaled: at scale 1 the corner lies on the position, while scaling
	// and turning still go about the anchor. The example above gives (-40, -15).
	if(ignoresAnchor_)
	{
		transform.x += anchorPoint.x;
		transform.y += anchorPoint.y;
	}
	return transform;
}

Transform Node::toStage() const
{
	return parent_ ? toParent().then(parent_->toStage()) : toParent();
}

void Node::visit(Renderer& renderer, const Shown& above)
{
	if(!visible_)
		return;
	const Shown shown = {
		toParent().then(above.transform), product(colour_, above.colour), product(opacity_, above.opacity)};
	const Shown below = {
		shown.transform, cascadesColour_ ? shown.colour : white, cascadesOpacity_ ? shown.opacity : uint8_t{255}};
	size_t next = 0;
	for(; next < children_.size() && children_[next]->z_ < 0; ++next)
		children_[next]->visit(renderer, below);
	// Only the node's own picture is skipped at opacity 0; its children may still be seen where
	// opacity doesn't cascade.
	if(shown.opacity > 0)
		draw(renderer, shown);
	for(; next < children_.size(); ++next)
		children_[next]->visit(renderer, below);
}

// --- Time

Node::Running& Node::runs()
{
	if(!runs_)
		runs_ = std::make_unique<Running>();
	return *runs_;
}

void Node::run(ActionPtr action, int kind)
{
	if(!action || ended_)
		return;
	if(kind)
		runs().actions.stop(Stage::deleteLater, kind);
	// Off the stage -1 matches no step, so the action isn't held back in the first one it gets.
	runs().actions.add(std::move(action), stage_ ? stage_->steps_ : -1, kind);
	schedule();
}

void Node::stopActions()
{
	if(!runs_)
		return;
	runs_->actions.stop(Stage::deleteLater);
	schedule();
}

bool Node::hasActions() const
{
	return runs_ && !runs_->actions.empty();
}

void Node::after(float seconds, std::function<void()> what)
{
	run(delayed(seconds, std::move(what)));
}

void Node::once(float seconds, std::function<void()> what)
{
	if(ended_)
		return;
	runs().timers.add(delayed(seconds, std::move(what)), stage_ ? stage_->steps_ : -1);
	schedule();
}

void Node::setUpdating(bool updating)
{
	updating_ = updating && !ended_;
	schedule();
}

void Node::schedule()
{
	if(!stage_)
		return;
	// What begins within a step waits for the next one. A node that only moved to another parent goes on at once.
	const int64_t waitsFor = stage_->stepping_ && leftIn_ != stage_->steps_ ? stage_->steps_ : -1;
	// If a node is detached and added again in step 7, `leftIn_` is 7 and it doesn't wait; a new
	// one waits for step 8.
	stage_->acting_.set(*this, runs_ && !runs_->actions.empty(), waitsFor);
	stage_->updating_.set(*this, updating_ || engineSteps_ || (runs_ && !runs_->timers.empty()), waitsFor);
}

void Node::stepActions()
{
	runs_->actions.step(*this, stage_->steps_);
	schedule();
}

void Node::stepUpdates()
{
	if(runs_ && !runs_->timers.empty())
	{
		runs_->timers.step(*this, stage_->steps_);
		schedule();
	}
	// A timer or `update` may have removed the node, so the stage is asked for again before each
	// further call.
	if(updating_ && stage_)
		update();
	if(engineSteps_ && stage_)
		engineStep();
}

void Node::setEngineSteps(bool steps)
{
	engineSteps_ = steps && !ended_;
	schedule();
}

// --- Touches

void Node::listenToTouches(bool swallows)
{
	listens_ = !ended_;
	swallows_ = swallows;
	touchPriority_ = 0;
}

void Node::listenToTouchesFirst(int priority)
{
	// This comes first because it sets the priority back to 0.
	listenToTouches();
	touchPriority_ = priority;
}

void Node::stopListening()
{
	listens_ = false;
}

bool Node::takesTouches() const
{
	for(const Node* node = this; node; node = node->parent_)
		if(!node->visible_ || !node->enabled_)
			return false;
	return running();
}

std::string Node::className() const
{
	int status = 0;
	char* readable = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &status);
	std::string name = readable ? readable : typeid(*this).name();
	std::free(readable);
	// Drops the namespaces: `ui::Button` becomes `Button`.
	const size_t space = name.rfind("::");
	return space == std::string::npos ? name : name.substr(space + 2);
}
