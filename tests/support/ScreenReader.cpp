#include "ScreenReader.h"

#include "ClipNode.h"
#include "ColourLayer.h"
#include "Label.h"
#include "Sprite.h"
#include "Stage.h"

#include <cmath>
#include <cstdio>
#include <functional>

namespace {
constexpr int readableOpacity = 25;
// Texts whose middles differ less stand in one row.
constexpr float rowHeight = 5;

Rect common(const Rect& a, const Rect& b)
{
	const float x = std::max(a.x, b.x);
	const float y = std::max(a.y, b.y);
	return {x, y, std::max(std::min(a.x + a.width, b.x + b.width) - x, 0.0f),
		std::max(std::min(a.y + a.height, b.y + b.height) - y, 0.0f)};
}

std::string line(const Node& node, const Transform& fromStage, int depth)
{
	const Transform place = node.toStage().then(fromStage);
	const auto [width, height] = node.contentSize();
	const Vec2 centre = place.apply({width / 2, height / 2});
	const float shownWidth = width * std::hypot(place.a, place.b);
	const float shownHeight = height * std::hypot(place.c, place.d);
	const std::string tag = node.tag() == Node::noTag ? "-" : std::to_string(node.tag());
	char numbers[160];
	std::snprintf(numbers, sizeof numbers, " tag %s z %d at %.5g,%.5g size %.5gx%.5g opacity %d", tag.c_str(), node.z(),
		std::round(centre.x * 10) / 10, std::round(centre.y * 10) / 10, std::round(shownWidth * 10) / 10,
		std::round(shownHeight * 10) / 10, node.shownOpacity());
	std::string text = std::string(static_cast<size_t>(depth) * 2, ' ') + node.className() + numbers;
	const std::string description = node.description();
	if(!description.empty())
		text += " \"" + screen::inOneLine(description) + "\"";
	return text + "\n";
}

void addLines(const Node& node, const Transform& fromStage, int depth, std::string& text)
{
	if(!node.visible())
		return;
	text += line(node, fromStage, depth);
	for(const Ref<Node>& child : node.children())
		addLines(*child, fromStage, depth + 1, text);
}

// Calls for each visible node in the order of drawing, with its place and the part of the stage in which it can be
// seen.
using Visit = std::function<void(Node& node, const Rect& place, const Rect& window)>;

void walk(Node& node, Rect window, const Visit& visit)
{
	if(!node.visible())
		return;
	const Rect place = node.toStage().around(node.contentSize());
	const auto* clip = dynamic_cast<const ClipRect*>(&node);
	if(clip && clip->clipping())
		window = common(window, place);

	auto child = node.children().begin();
	for(; child != node.children().end() && (*child)->z() < 0; ++child)
		walk(**child, window, visit);
	visit(node, place, window);
	for(; child != node.children().end(); ++child)
		walk(**child, window, visit);
}

// Whether nothing can be seen through it there.
bool hides(const Node& node, const Rect& place, const Rect& screen, Vec2 point)
{
	if(node.shownOpacity() != 255 || !place.contains(point))
		return false;
	const auto* picture = dynamic_cast<const Sprite*>(&node);
	const Rect seen = common(place, screen);
	const bool isFull = seen.width >= screen.width - 1 && seen.height >= screen.height - 1;
	return dynamic_cast<const ColourLayer*>(&node) ||
		   (isFull && picture && picture->texture() && picture->texture()->opaque());
}

// From the root down.
std::vector<const Node*> wayTo(const Node& node)
{
	std::vector<const Node*> way;
	for(const Node* one = &node; one; one = one->parent())
		way.insert(way.begin(), one);
	return way;
}

}

std::string screen::tree(const Node& root, const Transform& fromStage)
{
	std::string text;
	addLines(root, fromStage, 0, text);
	return text;
}

std::vector<screen::Text> screen::texts(Node& root, const Rect& visibleArea)
{
	std::vector<Text> found;
	walk(root, visibleArea, [&](Node& node, const Rect& place, const Rect& window) {
		std::erase_if(found, [&](const Text& text) { return hides(node, place, visibleArea, text.place.centre()); });
		const auto* label = dynamic_cast<const Label*>(&node);
		if(label && !label->text().empty() && node.shownOpacity() >= readableOpacity && place.width > 0 &&
			window.contains(place.centre()))
			found.push_back({label->text(), &node, place});
	});
	const auto higher = [](const Text& a, const Text& b) { return a.place.centre().y > b.place.centre().y; };
	std::stable_sort(found.begin(), found.end(), higher);
	for(auto row = found.begin(); row != found.end();)
	{
		const float top = row->place.centre().y;
		const auto next =
			std::find_if(row, found.end(), [=](const Text& text) { return text.place.centre().y < top - rowHeight; });
		std::stable_sort(row, next, [](const Text& a, const Text& b) { return a.place.x < b.place.x; });
		row = next;
	}
	return found;
}

bool screen::isWithin(const Node& part, const Node& whole)
{
	const Node* above = &part;
	while(above && above != &whole)
		above = above->parent();
	return above != nullptr;
}

bool screen::isSeen(const Node& wanted, Node& root, const Rect& visibleArea)
{
	bool isSeen = false;
	const Vec2 middle = wanted.toStage().around(wanted.contentSize()).centre();
	walk(root, visibleArea, [&](Node& node, const Rect& place, const Rect& window) {
		if(&node == &wanted)
			isSeen = node.shownOpacity() >= readableOpacity && window.contains(middle);
		else if(isSeen && !isWithin(node, wanted) && hides(node, place, visibleArea, middle))
			isSeen = false;
	});
	return isSeen;
}

bool screen::isInFrontOf(const Node& one, const Node& other)
{
	const std::vector<const Node*> way = wayTo(one);
	const std::vector<const Node*> otherWay = wayTo(other);
	const auto [part, otherPart] = std::mismatch(way.begin(), way.end(), otherWay.begin(), otherWay.end());
	if(part == way.end())
		return otherPart != otherWay.end() && (*otherPart)->z() < 0;
	if(otherPart == otherWay.end())
		return false;
	const std::vector<Ref<Node>>& siblings = (*part)->parent()->children();
	return std::find(std::find(siblings.begin(), siblings.end(), *otherPart), siblings.end(), *part) != siblings.end();
}

std::string screen::inOneLine(std::string text)
{
	for(size_t at = 0; (at = text.find('\n', at)) != std::string::npos; at += 2)
		text.replace(at, 1, "\\n");
	return text;
}
