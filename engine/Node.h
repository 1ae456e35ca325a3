#pragma once

#include "Action.h"
#include "Geometry.h"
#include "Object.h"

#include <functional>
#include <initializer_list>
#include <limits>
#include <string>
#include <vector>

class Renderer;
class Stage;
struct Touch;

// What a node inherits from those above it when it is drawn.
struct Shown
{
	Transform transform;
	Colour colour;
	uint8_t opacity = 255;
};

class Node;
// Nodes of any kinds in a row: for(Node* part : Nodes{title, picture})
using Nodes = std::initializer_list<Node*>;

// One thing in the tree of what is on the screen: it has a place, children that move with it, and a life that ends at
// once when it is removed.
class Node : public Object
{
public:
	static constexpr int noTag = -1;
	static constexpr int ownZ = std::numeric_limits<int>::min();

	Node();
	~Node() override;
	bool init() { return true; }

	// --- The tree. Children are kept in drawing order: z, then the order of adding. Those of negative z are drawn
	// before the node itself. Without a z or a tag the child keeps its own. Answers the child, so that it can be worked
	// on at once.
	template <class T>
	T* add(const Ref<T>& node, int z = ownZ, int tag = noTag)
	{
		addChild(node.get(), z, tag);
		return node.get();
	}
	void addChild(Node* node, int z = ownZ, int tag = noTag);
	Node* parent() const { return parent_; }
	const std::vector<Ref<Node>>& children() const { return children_; }
	// The first child with the tag, or null; of another type it is null, too.
	Node* child(int tag) const;
	template <class T>
	T* child(int tag) const
	{
		return dynamic_cast<T*>(child(tag));
	}

	// The children of one type as they are now; they may come and go while they are walked through.
	template <class T>
	std::vector<Ref<T>> all() const
	{
		std::vector<Ref<T>> found;
		for(const Ref<Node>& node : children_)
			if(T* one = dynamic_cast<T*>(node.get()))
				found.emplace_back(one);
		return found;
	}

	// Takes the node out of its parent and ends its life and that of everything below it: actions, timers, updates and
	// touches stop, then `onEnd` runs on each of them. Safe from within the node's own methods and callbacks; only the
	// memory stays until the engine's outermost call has returned. A node without a parent ends, too.
	void remove();
	void removeChild(int tag);
	// All but the parts that a kind of the engine's own nodes is made of.
	void removeAllChildren();
	// Takes the node out alive, to be added elsewhere.
	Ref<Node> detach();
	bool ended() const { return ended_; }
	// On the running stage, so that time and touches reach it.
	bool running() const { return stage_ != nullptr; }
	Stage* stage() const { return stage_; }

	// --- Place and looks. Lengths are engine points, angles clockwise degrees.
	void setPosition(Vec2 position) { position_ = position; }
	Vec2 position() const { return position_; }
	// The point of the node that lies on its position, as a share of its size; scale and rotation turn about it.
	void setAnchor(Vec2 anchor) { anchor_ = anchor; }
	Vec2 anchor() const { return anchor_; }
	// Placed by its lower left corner whatever its anchor says. Plain layers are.
	void setIgnoresAnchor(bool ignores) { ignoresAnchor_ = ignores; }
	bool ignoresAnchor() const { return ignoresAnchor_; }
	virtual void setContentSize(Size size) { contentSize_ = size; }
	Size contentSize() const { return contentSize_; }
	// What brings it to the size at which it is meant to be seen; `setScale` changes that by a factor.
	void setFit(Vec2 fit) { fit_ = fit; }
	Vec2 fit() const { return fit_; }
	void setScale(float scale) { setScale(scale, scale); }
	void setScale(float x, float y) { scale_ = {x, y}; }
	Vec2 scale() const { return scale_; }
	void setRotation(float degrees) { rotation_ = degrees; }
	float rotation() const { return rotation_; }
	void setVisible(bool visible) { visible_ = visible; }
	bool visible() const { return visible_; }
	void setZ(int z);
	int z() const { return z_; }
	void setTag(int tag) { tag_ = tag; }
	int tag() const { return tag_; }
	void setColour(Colour colour) { colour_ = colour; }
	Colour colour() const { return colour_; }
	void setOpacity(int opacity) { opacity_ = static_cast<uint8_t>(std::clamp(opacity, 0, 255)); }
	int opacity() const { return opacity_; }
	// Whether the children's shown colour and opacity are multiplied with this node's. Both are off at first on a
	// plain node.
	void setCascadesOpacity(bool cascades) { cascadesOpacity_ = cascades; }
	void setCascadesColour(bool cascades) { cascadesColour_ = cascades; }
	// The opacity with which it is seen, with everything above it.
	int shownOpacity() const;
	bool shownVisible() const;

	// From the node's own space (its lower left corner is 0, 0) to its parent's, and to the stage's.
	Transform toParent() const;
	Transform toStage() const;
	Vec2 fromStage(Vec2 point) const { return toStage().inverse().apply(point); }
	// Its picture's rectangle in the parent's space.
	Rect boundingBox() const { return toParent().around(contentSize_); }

	// --- Time. All of it may be given before the node is on stage and waits until then.
	// One of a kind other than 0 ends the one of the same kind that runs before it.
	void run(ActionPtr action, int kind = 0);
	// Ends the actions, delayed calls of `after` among them.
	void stopActions();
	bool hasActions() const;
	// Calls once after some seconds, on the next step when they are 0. An action of this node.
	void after(float seconds, std::function<void()> what);
	// The same, but it outlives `stopActions`.
	void once(float seconds, std::function<void()> what);
	// Whether `update` is called in every step.
	void setUpdating(bool updating);
	bool updating() const { return updating_; }
	virtual void update() {}

	// --- Touches. The topmost drawn node that listens is asked first, children before their parent. Answering true in
	// `onTouchBegan` claims the rest of the touch; with `swallows` nobody below hears of it.
	void listenToTouches(bool swallows = true);
	// Before all other listeners, those of the lower number first; the numbers are negative.
	void listenToTouchesFirst(int priority);
	void stopListening();
	virtual bool onTouchBegan(const Touch&) { return true; }
	// Whether no list below it hears of the mouse wheel there.
	virtual bool keepsWheel(const Touch&) const { return swallows_; }
	virtual void onTouchMoved(const Touch&) {}
	virtual void onTouchEnded(const Touch&) {}
	virtual void onTouchCancelled(const Touch&) {}
	// Switched off, neither it nor a button, list or edit box below it takes a touch. It looks the same.
	void setEnabled(bool enabled) { enabled_ = enabled; }
	bool enabled() const { return enabled_; }
	// Visible and switched on up to the stage: what buttons, lists and edit boxes ask before they take a touch.
	bool takesTouches() const;

	// --- For those who look at the tree: the class's name, and what it shows (a text, a picture's name).
	std::string className() const;
	virtual std::string description() const { return {}; }

protected:
	// A child that belongs to what the node is: `removeAllChildren` leaves it. Whoever adds it holds it, too.
	template <class T>
	Ref<T> addPart(const Ref<T>& node)
	{
		if(node)
			node->isPart_ = true;
		addChild(node.get());
		return node;
	}
	// Whether `engineStep` is called in every step, after the node's own `update`.
	void setEngineSteps(bool steps);

	// Called once when the node's life ends, or when it is dropped without ever having lived on a stage. Lets go what
	// the node holds outside the tree: sounds, sheets, tables. Game logic belongs here, never into a destructor.
	virtual void onEnd() {}
	// Comes after `onEnd`: the engine's own kinds of nodes let go their pictures here, so that their heirs needn't
	// think of it.
	virtual void letGo() {}
	// When it leaves the running stage.
	virtual void onExit() {}
	// Draws the node alone. Its transform maps its own space to the stage's.
	virtual void draw(Renderer&, const Shown&) {}
	// Draws the node and its children; clip nodes wrap it.
	virtual void visit(Renderer& renderer, const Shown& above);

	void onLastReferenceGone() override;

private:
	friend class Stage;

	// What the engine's own kinds of nodes do in every step. Only the stage calls it, and heirs have `update`.
	virtual void engineStep() {}

	using Refs = std::vector<Ref<Node>>;

	// The node and everything below it, parents first.
	void collect(Refs& nodes) const;
	void leaveParent();
	void end();
	void enterStage(Stage* stage);
	void leaveStage(const Refs& nodes);
	void sortChild(const Node* node);
	// Has the stage step it or leave it alone, as it has something to do or not.
	void schedule();
	void stepActions();
	void stepUpdates();

	struct Running;
	Running& runs();

	Node* parent_ = nullptr;
	Stage* stage_ = nullptr;
	Refs children_;
	// Actions and timers; most nodes have none.
	std::unique_ptr<Running> runs_;
	Vec2 position_;
	Vec2 anchor_ = {0, 0};
	Vec2 fit_ = {1, 1};
	Vec2 scale_ = {1, 1};
	Size contentSize_;
	float rotation_ = 0;
	int z_ = 0;
	// Grows with every node that is added anywhere; among children of the same z the lower one stands first.
	int64_t arrival_ = 0;
	int tag_ = noTag;
	int touchPriority_ = 0;
	// Its places in the stage's lists of nodes that have something to do, or -1.
	int actingPlace_ = -1;
	int updatingPlace_ = -1;
	// The last step in which it had its turn, and in which it left the stage.
	int64_t actedIn_ = -1;
	int64_t updatedIn_ = -1;
	int64_t leftIn_ = -1;
	Colour colour_;
	uint8_t opacity_ = 255;
	bool visible_ = true;
	bool ignoresAnchor_ = false;
	bool cascadesOpacity_ = false;
	bool cascadesColour_ = false;
	bool updating_ = false;
	bool engineSteps_ = false;
	bool isPart_ = false;
	bool enabled_ = true;
	bool listens_ = false;
	bool swallows_ = false;
	bool ended_ = false;
	// `onEnd` was called.
	bool toldEnd_ = false;
	// Unused, and waiting for the engine's outermost call to be gone.
	bool waitsForDeletion_ = false;
};
