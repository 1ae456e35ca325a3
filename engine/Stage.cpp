#include "Stage.h"

#include "Button.h"
#include "EditBox.h"
#include "ScrollView.h"

namespace {
// Nodes and actions that nobody needs any more, though a caller may still be at work in one of them.
struct Unneeded
{
	int openCalls = 0;
	std::vector<Node*> nodes;
	std::vector<ActionPtr> actions;
};

// Never destroyed: nodes may end after the program's last line.
Unneeded& unneeded()
{
	static auto& all = *new Unneeded;
	return all;
}
}

bool Touch::isOn(const Node& node) const
{
	const Transform transform = node.toStage();
	// What is scaled to nothing can't be touched.
	if(transform.a * transform.d == transform.b * transform.c)
		return false;
	const auto [width, height] = node.contentSize();
	return Rect{0, 0, width, height}.contains(transform.inverse().apply(position));
}

Stage::Call::Call()
{
	++unneeded().openCalls;
}

Stage::Call::~Call()
{
	Unneeded& all = unneeded();
	// What is deleted may let go more, which then joins the lists.
	while(all.openCalls == 1 && (!all.nodes.empty() || !all.actions.empty()))
	{
		if(!all.actions.empty())
		{
			const ActionPtr action = std::move(all.actions.back());
			all.actions.pop_back();
			continue;
		}
		Node* node = all.nodes.back();
		all.nodes.pop_back();
		node->waitsForDeletion_ = false;
		// Somebody may have taken it up again in the meantime.
		if(node->referenceCount() == 0)
			delete node;
	}
	--all.openCalls;
}

void Stage::deleteLater(Node& node)
{
	unneeded().nodes.push_back(&node);
}

void Stage::deleteLater(ActionPtr action)
{
	if(unneeded().openCalls > 0)
		unneeded().actions.push_back(std::move(action));
}

Stage& Stage::shared()
{
	static auto& stage = *new Stage;
	return stage;
}

Stage::Stage() : acting_(&Node::actingPlace_, &Node::actedIn_), updating_(&Node::updatingPlace_, &Node::updatedIn_) {}

// --- The window

void Stage::setWindowSize(Size pixels)
{
	if(pixels.width <= 0 || pixels.height <= 0)
		return;
	windowSize_ = pixels;
	const float zoom = std::max(pixels.width / size.width, pixels.height / size.height);
	const Size visible = pixels / zoom;
	visibleArea_ = {
		(size.width - visible.width) / 2, (size.height - visible.height) / 2, visible.width, visible.height};
	contentScale_ = pixels.width > 768 ? 2048.0f / 480 : pixels.width > 320 ? 1024.0f / 480 : 1;
}

Vec2 Stage::fromWindow(Vec2 pixel) const
{
	return {visibleArea_.x + pixel.x / windowSize_.width * visibleArea_.width,
		visibleArea_.y + (1 - pixel.y / windowSize_.height) * visibleArea_.height};
}

Vec2 Stage::toWindow(Vec2 point) const
{
	return {(point.x - visibleArea_.x) / visibleArea_.width * windowSize_.width,
		(1 - (point.y - visibleArea_.y) / visibleArea_.height) * windowSize_.height};
}

// --- The tree and its time

void Stage::setRoot(Ref<Node> root)
{
	if(root == root_)
		return;
	const Call call;
	if(root_)
		root_->remove();
	if(!root)
		return;
	root->detach();
	root_ = root;
	root->enterStage(this);
}

void Stage::step()
{
	if(paused_ || stepping_)
		return;
	const Call call;
	stepping_ = true;
	++steps_;
	acting_.step(steps_, &Node::stepActions);
	updating_.step(steps_, &Node::stepUpdates);
	acting_.closeGaps();
	updating_.closeGaps();
	stepping_ = false;
}

void Stage::draw(Renderer& renderer)
{
	const Call call;
	if(root_)
		root_->visit(renderer, {});
}

void Stage::BusyNodes::set(Node& node, bool busy, int64_t steppedIn)
{
	int& place = node.*place_;
	if(busy == (place >= 0))
		return;
	if(busy)
	{
		place = static_cast<int>(nodes_.size());
		node.*steppedIn_ = std::max(node.*steppedIn_, steppedIn);
		nodes_.push_back(&node);
		return;
	}
	nodes_[place] = nullptr;
	place = -1;
	hasGaps_ = true;
}

void Stage::BusyNodes::step(int64_t step, void (Node::*method)())
{
	// It may grow meanwhile.
	for(size_t i = 0; i < nodes_.size(); ++i)
		if(Node* node = nodes_[i]; node && std::exchange(node->*steppedIn_, step) != step)
			(node->*method)();
}

void Stage::BusyNodes::closeGaps()
{
	if(!std::exchange(hasGaps_, false))
		return;
	std::erase(nodes_, nullptr);
	for(size_t i = 0; i < nodes_.size(); ++i)
		nodes_[i]->*place_ = static_cast<int>(i);
}

// --- The finger

// The topmost first: those who draw last are asked first, and a node stands below its children, but not below those of
// negative z.
void Stage::collectListeners(Node& node, std::vector<Ref<Node>>& found)
{
	auto child = node.children_.rbegin();
	for(; child != node.children_.rend() && (*child)->z_ >= 0; ++child)
		collectListeners(**child, found);
	if(node.listens_)
		found.emplace_back(&node);
	for(; child != node.children_.rend(); ++child)
		collectListeners(**child, found);
}

std::vector<Ref<Node>> Stage::listeners() const
{
	std::vector<Ref<Node>> found;
	collectListeners(*root_, found);
	std::stable_sort(found.begin(), found.end(),
		[](const Ref<Node>& a, const Ref<Node>& b) { return a->touchPriority_ < b->touchPriority_; });
	return found;
}

void Stage::touchBegan(Vec2 position)
{
	if(touching_ || paused_ || !root_)
		return;
	const Call call;
	touching_ = true;
	touch_ = {position, position, position};
	claimed_.clear();
	// A touch elsewhere ends typing.
	if(textReceiver_ && !touch_.isOn(*textReceiver_))
		textReceiver_->finish();
	for(const Ref<Node>& node : listeners())
	{
		if(!node->listens_ || !node->running())
			continue;
		const bool swallows = node->swallows_;
		if(!node->onTouchBegan(touch_))
			continue;
		// The touch may have been cancelled in between, or the node has gone.
		if(touching_ && node->running())
			claimed_.push_back(node);
		if(swallows || !touching_)
			break;
	}
}

void Stage::touchMoved(Vec2 position)
{
	if(!touching_ || paused_)
		return;
	const Call call;
	touch_.previous = std::exchange(touch_.position, position);
	for(size_t i = 0; i < claimed_.size();)
	{
		const Ref<Node> node = claimed_[i];
		if(node && node->listens_)
			node->onTouchMoved(touch_);
		// Whoever has taken its place hears of it, too.
		if(i < claimed_.size() && claimed_[i] == node)
			++i;
	}
}

void Stage::touchEnded()
{
	finishTouch(&Node::onTouchEnded);
}

void Stage::touchCancelled()
{
	finishTouch(&Node::onTouchCancelled);
}

void Stage::scrolled(Vec2 position, Vec2 distance)
{
	if(paused_ || !root_)
		return;
	const Call call;
	const Touch pointer = {position, position, position};
	for(const Ref<Node>& node : listeners())
	{
		auto* list = dynamic_cast<ScrollView*>(node.get());
		if(list && list->takesTouches() && pointer.isOn(*list) && list->scrollByWheel(distance))
			return;
		// What has the screen to itself keeps the wheel from all that lies below.
		const bool isPart = list || dynamic_cast<Button*>(node.get()) || dynamic_cast<EditBox*>(node.get());
		if(!isPart && node->keepsWheel(pointer))
			return;
	}
}

void Stage::finishTouch(void (Node::*method)(const Touch&))
{
	if(!touching_)
		return;
	const Call call;
	touching_ = false;
	while(!claimed_.empty())
	{
		const Ref<Node> node = std::move(claimed_.front());
		claimed_.erase(claimed_.begin());
		if(node && node->listens_)
			((*node).*method)(touch_);
	}
}

void Stage::takeTouchFrom(Node& node)
{
	const auto at = std::find(claimed_.begin(), claimed_.end(), &node);
	if(at == claimed_.end())
		return;
	// Its place stays, as the others may just be hearing of a move.
	*at = nullptr;
	if(node.listens_)
		node.onTouchCancelled(touch_);
}

void Stage::handOver(Node& from, Node& to)
{
	const auto at = std::find(claimed_.begin(), claimed_.end(), &from);
	if(at == claimed_.end())
		return;
	const Ref<Node> before(&from);
	if(std::find(claimed_.begin(), claimed_.end(), &to) == claimed_.end())
		*at = &to;
	else
		claimed_.erase(at);
	before->onTouchCancelled(touch_);
}

void Stage::setTextReceiver(EditBox* box)
{
	textReceiver_ = box;
}
