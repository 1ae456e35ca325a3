#include "ScreenReader.h"

#include "ClipNode.h"
#include "ColourLayer.h"
#include "Label.h"
#include "Stage.h"

#include <cmath>
#include <cstdio>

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

void collect(Node& node, Rect window, std::vector<screen::Text>& found)
{
	if(!node.visible())
		return;
	const Rect place = node.toStage().around(node.contentSize());
	const auto* clip = dynamic_cast<const ClipRect*>(&node);
	if(clip && clip->clipping())
		window = common(window, place);

	auto child = node.children().begin();
	for(; child != node.children().end() && (*child)->z() < 0; ++child)
		collect(**child, window, found);
	if(dynamic_cast<const ColourLayer*>(&node) && node.shownOpacity() == 255)
		std::erase_if(found, [&](const screen::Text& text) { return place.contains(text.place.centre()); });
	const auto* label = dynamic_cast<const Label*>(&node);
	if(label && !label->text().empty() && node.shownOpacity() >= readableOpacity && place.width > 0 &&
		window.contains(place.centre()))
		found.push_back({label->text(), &node, place});
	for(; child != node.children().end(); ++child)
		collect(**child, window, found);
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
	collect(root, visibleArea, found);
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

std::string screen::inOneLine(std::string text)
{
	for(size_t at = 0; (at = text.find('\n', at)) != std::string::npos; at += 2)
		text.replace(at, 1, "\\n");
	return text;
}
