/*
 * Builds and changes the actors that stand on a story's stage: plain pictures, full figures, and
 * portraits in framed windows. A window's init picks its pictures, calls build for the dark back,
 * the clip and the frame, then makes the portrait and hands it to show. Later calls that redraw a
 * face or tint find that portrait again by its tag inside the clip, so build and show must both
 * have run first.
 */
#include "StoryActors.h"

#include "GameViewUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
// The pictures for one way a window can open; the index in a table is the posType that chooses it.
struct Window
{
	// Behind "Images/event/event_cutin_".
	std::string_view window;
	std::string_view frame;
	// Mirrors the frame and the portrait. The window picture itself isn't mirrored, so each side
	// names one of its own.
	bool isFlipped = false;
};

constexpr std::array cutInWindows = {
	Window{"window_flipped", "frame", true},
	Window{"window", "frame"},
	Window{"window_center", "frame_center"},
	Window{"window_outside_r", "frame_outside_l", true},
	Window{"window_outside_l", "frame_outside_l"},
};
constexpr std::array bathWindows = {
	Window{"window_flipped_n", "frame_n", true},
	Window{"window_n", "frame_n"},
	Window{"window_center_n", "frame_center_n"},
};

// How far the bather's picture lies from the window's middle, by character from 1 on.
constexpr std::array<Vec2, 13> bathOffsets = {{{0, 0}, {-30, 0}, {-30, 30}, {0, 10}, {-30, 25}, {-10, 10}, {10, 15},
	{-24, 30}, {-20, 5}, {10, 20}, {10, 30}, {-10, 15}, {-20, 0}}};

// posType comes from a command, so a number outside the table must not reach the array: with three
// bath windows, 3 gives entry 2, and so does -1. A table therefore needs at least three entries.
template <size_t count>
const Window& windowOf(const std::array<Window, count>& windows, int posType)
{
	// One that isn't there looks like the middle one.
	constexpr size_t usual = 2;
	return windows[posType >= 0 && posType < static_cast<int>(count) ? static_cast<size_t>(posType) : usual];
}

std::string pathOf(std::string_view part)
{
	return "Images/event/event_cutin_" + std::string(part) + ".png";
}

void tintNode(Node& node, Colour colour, const Timing& timing)
{
	// A delay alone also goes this way: the tint has no length then, but still waits.
	if(timing.seconds > 0 || timing.delay > 0)
		runAfter(&node, timing.delay, action::tintTo(timing.seconds, colour));
	else
		node.setColour(colour);
}
}

void EventPictureView::tint(Colour colour, Timing timing)
{
	tintNode(*this, colour, timing);
}

void EventFullCharaView::tint(Colour colour, Timing timing)
{
	tintNode(*this, colour, timing);
}

void EventFullCharaView::reDrawFace(int eye, int mouth)
{
	reDrawEye(eye);
	reDrawMouse(mouth);
}

Node* EventWindowView::build(float side, std::string_view window, std::string_view frame, bool flipped)
{
	ViewHelper::setContentSize(this, side, side);
	const Points size = {side, side};
	const Points middle = {side / 2, side / 2};
	put({.picture = window, .size = size, .centre = middle, .colour = black, .tag = backTag});
	// The clip starts empty; show adds the portrait here, so that it is cut to the window's shape.
	Node* clip = put({.view = GameViewUtil::createClipImage(window, {side, side}), .centre = middle, .tag = clipTag});
	put({.picture = frame, .size = size, .centre = middle, .flippedX = flipped, .tag = frameTag});
	return clip;
}

void EventWindowView::show(const Ref<Node>& portrait)
{
	child(clipTag)->add(portrait, Node::ownZ, portraitTag);
}

bool EventCutInCharaView::init(const Options& options)
{
	const Window& window = windowOf(cutInWindows, options.posType);
	// At scale 1.5 the window is 300 wide, the portrait's factor 1.2 and its face centred on 150,
	// 150.
	const float side = 200 * options.scale;
	build(side, pathOf(window.window), pathOf(window.frame), window.isFlipped);
	const auto portrait = create<FullCharaView>({.charaId = options.charaId, .sizeCoef = 0.8f * options.scale});
	portrait->setFlip(window.isFlipped);
	portrait->setPosForFaceCenter({side / 2, side / 2}, {0.5f, 0.5f}, true);
	show(portrait);
	return true;
}

void EventCutInCharaView::reDrawFace(int eye, int mouth)
{
	getCutInCharaView()->reDrawEye(eye);
	getCutInCharaView()->reDrawMouse(mouth);
}

void EventCutInCharaView::tint(Colour colour, Timing timing)
{
	// Back and frame keep their colours.
	tintNode(*getCutInCharaView(), colour, timing);
}

bool EventNudeCharaView::init(const Options& options)
{
	const Window& window = windowOf(bathWindows, options.posType);
	const float side = 200 * options.scale;
	build(side, pathOf(window.window), pathOf(window.frame), window.isFlipped);
	const auto portrait = create<NudeCharaView>({.charaId = options.charaId, .sizeCoef = 0.8f * options.scale});
	// Character 0 and those past the table stay in the middle. Character 2 in window 0, at scale
	// 1, has -30, 30 mirrored to 30, 30 and so is centred on 130, 130.
	const bool isKnown = options.charaId > 0 && options.charaId < std::ssize(bathOffsets);
	Vec2 offset = isKnown ? bathOffsets[static_cast<size_t>(options.charaId)] : Vec2();
	if(window.isFlipped)
		offset.x = -offset.x;
	portrait->setFlip(window.isFlipped);
	ViewHelper::setCenter(portrait.get(), side / 2 + options.scale * offset.x, side / 2 + options.scale * offset.y);
	show(portrait);
	return true;
}

void EventNudeCharaView::reDrawFace(int eye, int mouth)
{
	getMainCharaView()->reDrawEye(eye);
	getMainCharaView()->reDrawMouse(mouth);
}

void EventNudeCharaView::tint(Colour colour, Timing timing)
{
	if(timing.seconds <= 0 && timing.delay <= 0)
		setAllColor(colour);
}

bool EventFaceCharaView::init(const Options& options)
{
	// At scale 2 the window is 200 wide, the face 180, and its centre lies a little above the
	// middle, at 100, 110.
	const float side = 100 * options.scale;
	build(side, "Images/event/evt_face_window.png", "Images/event/evt_face_frame.png", false);
	const auto face = create<FaceCharaView>({.charaId = options.charaId, .size = 0.9f * side});
	face->setFlip(options.posType == 0);
	ViewHelper::setCenter(face.get(), side / 2, 0.55f * side);
	show(face);
	return true;
}

void EventFaceCharaView::reDrawFace(int eye, int mouth)
{
	getFaceCharaView()->reDrawEye(eye);
	getFaceCharaView()->reDrawMouse(mouth);
}
