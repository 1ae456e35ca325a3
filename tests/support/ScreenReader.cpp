/*
 * Reads a tree of nodes as a player's eyes would: what is written where, what is cut off or
 * covered, and which node lies in front. Most questions go through walk(), which visits visible
 * nodes in drawing order and hands down the part of the stage that clips leave open. Later nodes
 * are painted over earlier ones, so the callers gather what they find and strike it again when
 * hides() says that a later node covers its middle. Places are on the stage, with heights growing
 * upwards; only tree() turns them into the caller's points. Nothing is kept between calls.
 */
#include "ScreenReader.h"

#include "ClipNode.h"
#include "ColourLayer.h"
#include "Label.h"
#include "ScrollView.h"
#include "Sprite.h"
#include "Stage.h"
#include "Unicode.h"

#include <cmath>
#include <cstdio>
#include <functional>

namespace {
// Of 255, so about a tenth; anything fainter counts as not there for texts() and isSeen().
constexpr int readableOpacity = 25;
// Texts whose middles differ less stand in one row.
constexpr float rowHeight = 5;

// Rectangles that don't meet give a width or height of 0, never less: 0 to 10 and 20 to 30 give x
// 20, width 0. Callers multiply and compare these without a check of their own.
Rect common(const Rect& a, const Rect& b)
{
	const float x = std::max(a.x, b.x);
	const float y = std::max(a.y, b.y);
	return {x, y, std::max(std::min(a.x + a.width, b.x + b.width) - x, 0.0f),
		std::max(std::min(a.y + a.height, b.y + b.height) - y, 0.0f)};
}

// The size is measured along the node's own turned and scaled axes, so a turned node keeps its
// true width. Class name and description are joined outside the fixed buffer, where their length
// doesn't matter.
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

// A hidden node takes all below it along, but a faded one is still listed with its opacity.
// Parents come before all their children, unlike in walk().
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

// The window is a copy, so a clip narrows it for this node and those below, not for its siblings.
// Children with a negative z are drawn before their parent; the first loop stops at the first
// other one and so needs them sorted by z. A visit must not add or remove children, as the
// iterator is kept across it.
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
	// The slightest transparency is enough to keep what lies behind. A colour layer hides wherever
	// it covers the point, but a picture only if its texture is opaque and it fills the screen to
	// within one point; smaller pictures hide nothing here.
	if(node.shownOpacity() != 255 || !place.contains(point))
		return false;
	const auto* picture = dynamic_cast<const Sprite*>(&node);
	const Rect seen = common(place, screen);
	const bool isFull = seen.width >= screen.width - 1 && seen.height >= screen.height - 1;
	return dynamic_cast<const ColourLayer*>(&node) ||
		   (isFull && picture && picture->texture() && picture->texture()->opaque());
}

// --- What is cut off or covered

constexpr int halfOpacity = 128;

// A line of a text.
struct Line
{
	const Label* label = nullptr;
	Rect place;
	// What the window and clips leave of it.
	Rect shown;
	// When it is drawn.
	int turn = 0;
};

// By more than a few degrees.
bool isTurned(const Node& node)
{
	// b against the length of the axis is the sine of the angle, whatever the scale; 0.1 is
	// reached at nearly 6 degrees.
	const Transform place = node.toStage();
	return std::abs(place.b) > 0.1f * std::hypot(place.a, place.b);
}

// Where the letters of each line stand on the stage, without the air above and below them.
std::vector<Rect> linesOf(Label& label)
{
	// This share of the height goes at the top and at the bottom: a letter 20 high counts as 14,
	// from 7 below its middle to 7 above.
	constexpr float air = 0.15f;
	std::vector<Rect> lines;
	bool begins = true;
	int index = 0;
	for(std::string_view rest = label.text(); !rest.empty(); ++index)
	{
		const char32_t character = unicode::take(rest);
		// Stays set until a letter that counts comes along, so skipped characters at the start of
		// a line don't lose the break. As it also starts out set, lines is never empty when its
		// last entry is taken below. The index counts line breaks too.
		begins |= character == '\n';
		const Node* letter = label.letter(index);
		// A dash is drawn as a stroke, and what is turned belongs to a wheel.
		if(!letter || letter->shownOpacity() <= halfOpacity || character == '-' || isTurned(*letter))
			continue;
		// At the size at which it comes to rest.
		const auto [width, height] = letter->contentSize();
		const Vec2 corner = letter->position() - Vec2{width / 2, height * (0.5f - air)};
		const Rect place =
			Transform{1, 0, 0, 1, corner.x, corner.y}.then(label.toStage()).around({width, height * (1 - 2 * air)});
		if(std::exchange(begins, false))
			lines.push_back(place);
		Rect& line = lines.back();
		// The line only grows to the right; its bottom and height remain those of its first
		// letter.
		line.width = std::max(line.x + line.width, place.x + place.width) - line.x;
	}
	return lines;
}

Rect shownPart(const Label& label, Rect place, const Rect& window)
{
	// Climbs from the label to the root, and every stencil on the way takes its share. It ends as
	// soon as nothing is left, so a text that is wholly clipped away stays empty and a list
	// further up doesn't bring it back.
	Rect shown = common(place, window);
	for(const Node* above = &label; above && shown.width > 0 && shown.height > 0; above = above->parent())
	{
		if(const auto* clip = dynamic_cast<const ClipNode*>(above); clip && clip->stencil())
			shown =
				common(shown, clip->stencil()->toParent().then(clip->toStage()).around(clip->stencil()->contentSize()));
		// What has scrolled out of a list isn't cut off.
		const auto* list = dynamic_cast<const ScrollView*>(above);
		// A list that can move by more than a point in a direction gives the line its full length
		// back in that direction. Clips above the list can still cut it afterwards.
		const Vec2 way = list ? list->maximumOffset() - list->minimumOffset() : Vec2();
		if(way.x > 1)
			shown = {place.x, shown.y, place.width, shown.height};
		if(way.y > 1)
			shown = {shown.x, place.y, shown.width, place.height};
	}
	return shown;
}

bool isCutOff(const Line& line)
{
	constexpr float hair = 1.5f;
	return line.shown.width > hair && line.shown.height > hair &&
		   (line.place.width - line.shown.width > hair || line.place.height - line.shown.height > hair);
}

// Whether so much of one lies on the other that it disturbs. A text that is there twice is its own shadow, and the
// letters of a jewel button are labels of their own.
bool collide(const Line& one, const Line& other)
{
	// Measured against the square of the smaller line height: for 14 that is 0.15 * 196 = 29.4, so
	// an overlap of 14 by 3 disturbs and one of 14 by 2 doesn't.
	constexpr float disturbing = 0.15f;
	const Rect both = common(one.shown, other.shown);
	const float letter = std::min(one.place.height, other.place.height);
	const bool areLetters = one.label->length() == 1 && other.label->length() == 1;
	return both.width * both.height > disturbing * letter * letter && one.label->text() != other.label->text() &&
		   !(areLetters && one.label->parent() == other.label->parent());
}

// With the points between which it stands, and its height, on a screen 320 points wide.
std::string describe(const Line& line, const Rect& screen)
{
	// On a screen 540 wide, a length of 270 becomes 160.
	const auto points = [&](float length) { return std::to_string(std::lround(length * 320 / screen.width)); };
	return '"' + screen::inOneLine(line.label->text()) + "\" (" + points(line.place.x - screen.x) + " to " +
		   points(line.place.x + line.place.width - screen.x) + ", at " + points(line.place.centre().y - screen.y) +
		   ")";
}

// From the root down.
std::vector<const Node*> wayTo(const Node& node)
{
	// The root comes first and the node itself last; isInFrontOf() compares two such ways from the
	// front.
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
		// The middle alone decides: a text whose edge is covered still counts as readable. This
		// runs before the node's own text is added, so only earlier ones can go.
		std::erase_if(found, [&](const Text& text) { return hides(node, place, visibleArea, text.place.centre()); });
		const auto* label = dynamic_cast<const Label*>(&node);
		if(label && !label->text().empty() && node.shownOpacity() >= readableOpacity && place.width > 0 &&
			window.contains(place.centre()))
			found.push_back({label->text(), &node, place});
	});
	const auto higher = [](const Text& a, const Text& b) { return a.place.centre().y > b.place.centre().y; };
	// Heights grow upwards, so the greater one is read first.
	std::stable_sort(found.begin(), found.end(), higher);
	for(auto row = found.begin(); row != found.end();)
	{
		const float top = row->place.centre().y;
		// The distance is taken from the row's highest text, not from its neighbour, so a slanting
		// column doesn't run together: of 100, 97 and 94 the first two are a row and 94 begins the
		// next. The row's first text never matches, so each round moves on.
		const auto next =
			std::find_if(row, found.end(), [=](const Text& text) { return text.place.centre().y < top - rowHeight; });
		std::stable_sort(row, next, [](const Text& a, const Text& b) { return a.place.x < b.place.x; });
		row = next;
	}
	return found;
}

std::vector<std::string> screen::illegible(Node& root, const Rect& visibleArea)
{
	struct Drawn
	{
		Node* node = nullptr;
		Rect place;
		Rect window;
		int turn = 0;
	};
	std::vector<Drawn> labels;
	std::vector<Drawn> plates;
	// Numbers the nodes as they are drawn, so that it can be told later whether a plate came
	// between two texts.
	int turn = 0;
	walk(root, visibleArea, [&](Node& node, const Rect& place, const Rect& window) {
		std::erase_if(labels, [&](const Drawn& one) { return hides(node, place, visibleArea, one.place.centre()); });
		++turn;
		if(dynamic_cast<const Label*>(&node) && node.shownOpacity() > halfOpacity)
			labels.push_back({&node, place, window, turn});
		else if((dynamic_cast<const Sprite*>(&node) || dynamic_cast<const ColourLayer*>(&node)) &&
				node.shownOpacity() >= halfOpacity)
			plates.push_back({&node, common(place, window), window, turn});
	});
	// Labels were gathered in drawing order and their lines keep it, so in the loops below the
	// second line of a pair is never drawn before the first.
	std::vector<Line> lines;
	for(const Drawn& one : labels)
		for(const Rect& place : linesOf(dynamic_cast<Label&>(*one.node)))
			lines.push_back({dynamic_cast<Label*>(one.node), place,
				shownPart(dynamic_cast<Label&>(*one.node), place, one.window), one.turn});

	std::vector<std::string> found;
	for(auto lower = lines.begin(); lower != lines.end(); ++lower)
	{
		if(isCutOff(*lower))
			found.push_back("cut off: " + describe(*lower, visibleArea));
		for(auto upper = lower + 1; upper != lines.end(); ++upper)
		{
			const Vec2 both = common(lower->shown, upper->shown).centre();
			// A plate drawn after the lower text and before the upper one, as 5 between 4 and 6,
			// already covers the lower one where they meet, as a window does above a page. Then
			// the two don't disturb each other.
			const auto parts = [&](const Drawn& plate) {
				return plate.turn > lower->turn && plate.turn < upper->turn && plate.place.contains(both);
			};
			// Lines of one label are never held against each other.
			if(upper->label != lower->label && collide(*lower, *upper) &&
				std::none_of(plates.begin(), plates.end(), parts))
				found.push_back("covered: " + describe(*lower, visibleArea) + " by " + describe(*upper, visibleArea));
		}
	}
	return found;
}

// A node counts as within itself.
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
	// Taken beforehand, since later nodes are asked whether they cover this very point.
	const Vec2 middle = wanted.toStage().around(wanted.contentSize()).centre();
	// If the node or one above it is invisible, the walk never reaches it and the answer stays
	// false. Once it has been seen, any later node may cover it, except those below it, which are
	// part of it.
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
	// Both must hang in one tree: the first nodes at which the ways part need a common parent,
	// whose children decide.
	const std::vector<const Node*> way = wayTo(one);
	const std::vector<const Node*> otherWay = wayTo(other);
	const auto [part, otherPart] = std::mismatch(way.begin(), way.end(), otherWay.begin(), otherWay.end());
	// The first node is the other one itself or stands above it. It is in front only if the branch
	// to the other has a negative z and so is drawn before it.
	if(part == way.end())
		return otherPart != otherWay.end() && (*otherPart)->z() < 0;
	// What hangs below a node doesn't count as in front of it.
	if(otherPart == otherWay.end())
		return false;
	const std::vector<Ref<Node>>& siblings = (*part)->parent()->children();
	// Siblings are drawn in the order of the list, so the first is in front if it is found from
	// the other's place on.
	return std::find(std::find(siblings.begin(), siblings.end(), *otherPart), siblings.end(), *part) != siblings.end();
}

std::string screen::inOneLine(std::string text)
{
	// Each break grows from one character to two, so the search goes on behind both.
	for(size_t at = 0; (at = text.find('\n', at)) != std::string::npos; at += 2)
		text.replace(at, 1, "\\n");
	return text;
}
