/*
 * Plays a small picture through one table-driven movement and then removes the whole view. The
 * type picks a row of marks; init sizes and places the picture from it, still invisible, and play
 * starts fading, moving, turning and growing side by side. Both look the row up again by type, so
 * nothing but the options has to be carried over a delay. All times are multiplied by playSpeed,
 * which makes 2 twice as slow.
 */
#include "EventEmEffectView.h"

#include "Fades.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int markTag = 10000;

// How a mark moves. Seconds; places count from where it stands, and the sides change with its direction.
struct Mark
{
	// Behind "Images/event/em_eft/em_eft_".
	std::string_view name;
	Size pictureSize;
	float startScale = 1;
	float startTurn = 0;
	// Turned about when it stands at the other side.
	bool isMirrored = false;
	float fadeIn = 0.2f;
	float moveSeconds = 0;
	Vec2 move;
	float growSeconds = 0;
	float growth = 1;
	float hold = 0.2f;
	float fadeOut = 0.1f;
	float endTurn = 0;
	float shrinkSeconds = 0;
	Colour colour = white;
};

// The position in this list is the type, so rows must keep the order of EventEmEffectView::Type.
// The empty row 0 also serves unknown types.
constexpr std::array marks = {
	Mark{},
	Mark{.name = "aseri",
		.pictureSize = {128, 156},
		.startScale = 0.8f,
		.isMirrored = true,
		.fadeIn = 0.12f,
		.moveSeconds = 0.3f,
		.move = {-30, 10},
		.growSeconds = 0.3f,
		.hold = 0,
		.fadeOut = 0.18f,
		.endTurn = -5},
	Mark{.name = "ase", .pictureSize = {46, 86}, .moveSeconds = 0.4f, .move = {0, -10}},
	Mark{.name = "bikkuri",
		.pictureSize = {100, 128},
		.startScale = 0.8f,
		.startTurn = -20,
		.fadeIn = 0.1f,
		.moveSeconds = 0.1f,
		.move = {-5, 10},
		.growSeconds = 0.1f,
		.hold = 0.3f},
	Mark{.name = "hatena",
		.pictureSize = {128, 160},
		.startScale = 0.9f,
		.startTurn = -10,
		.moveSeconds = 0.2f,
		.move = {-5, 10},
		.growSeconds = 0.2f,
		.hold = 0.3f,
		.fadeOut = 0.2f},
	Mark{.name = "notice",
		.pictureSize = {248, 200},
		.startScale = 0.9f,
		.isMirrored = true,
		.fadeIn = 0.1f,
		.moveSeconds = 0.1f,
		.move = {0, 5},
		.growSeconds = 0.1f,
		.hold = 0.3f},
	Mark{.name = "angry",
		.pictureSize = {160, 160},
		.startScale = 0.8f,
		.growSeconds = 0.4f,
		.fadeOut = 0.2f,
		.shrinkSeconds = 0.2f},
	Mark{.name = "exhaust", .pictureSize = {160, 160}, .moveSeconds = 0.4f, .move = {0, -10}},
	Mark{.name = "kusha",
		.pictureSize = {160, 160},
		.startTurn = -10,
		.isMirrored = true,
		.moveSeconds = 0.6f,
		.move = {-5, 10}},
	Mark{.name = "zzz", .pictureSize = {80, 156}, .startTurn = -20, .moveSeconds = 0.6f, .move = {-5, 10}},
	Mark{.name = "hirameki",
		.pictureSize = {160, 160},
		.startTurn = -20,
		.growSeconds = 0.5f,
		.growth = 1.2f,
		.hold = 0,
		.fadeOut = 0.3f,
		.colour = {255, 255, 128}},
	Mark{.name = "onpu",
		.pictureSize = {160, 160},
		.fadeIn = 0.1f,
		.moveSeconds = 0.3f,
		.move = {-5, 14},
		.growSeconds = 0.3f,
		.growth = 1.3f},
};

// Types below 1 or beyond the table get row 0: no picture, but the view still lives through the
// default times, 0.5 seconds at normal speed, and then goes.
const Mark& markOf(int type)
{
	return marks[type > 0 && type < std::ssize(marks) ? static_cast<size_t>(type) : 0];
}
}

bool EventEmEffectView::init(const Options& options)
{
	const Mark& mark = markOf(options.emType);
	// Pictures are shown at half their size: 128 by 156 becomes 64 by 78 at scale 1.
	const Size size = mark.pictureSize * (0.5f * options.scale);
	ViewHelper::setContentSize(this, size.width, size.height);
	if(!mark.name.empty())
		put({.picture = "Images/event/em_eft/em_eft_" + std::string(mark.name) + ".png",
			.size = size,
			.centre = {size.width / 2, size.height / 2},
			.colour = mark.colour,
			.opacity = 0,
			.flippedX = mark.isMirrored && !options.directionIsLeft,
			.tag = markTag});
	// Delays under a hundredth of a second count as none, and the mark then starts within init.
	// The options are copied into the timer because the caller's may be gone by then.
	if(static_cast<int>(options.delay * 100) != 0)
		after(options.delay * options.playSpeed, [this, options] { play(options); });
	else
		play(options);
	return true;
}

void EventEmEffectView::play(const Options& options)
{
	const Mark& mark = markOf(options.emType);
	const float pace = options.playSpeed;
	// The table is written for the left. On the other side horizontal moves and turns change sign,
	// so a move of -30 becomes 30.
	const float side = options.directionIsLeft ? 1 : -1;
	// The first phase lasts as long as its longest movement.
	const float first = std::max({mark.fadeIn, mark.moveSeconds, mark.growSeconds}) * pace;
	// With a hold, fading waits for the first phase, the shrinking and the hold: angry starts at
	// 0.4 + 0.2 + 0.2 = 0.8. Without one it follows the fade-in directly while the movement still
	// runs: aseri fades from 0.12 to 0.3, just when its move ends.
	const float fadeStart = mark.hold > 0 ? first + (mark.shrinkSeconds + mark.hold) * pace : mark.fadeIn * pace;
	Node* picture = child(markTag);
	if(picture)
	{
		picture->setScale(mark.startScale);
		picture->setRotation(mark.startTurn * side);
		picture->run(action::fadeTo(mark.fadeIn * pace, 255));
		if(mark.moveSeconds > 0)
			picture->run(action::easeOut(
				action::moveBy(mark.moveSeconds * pace, ViewHelper::getScalePos(mark.move.x * side, mark.move.y)),
				mark.endTurn != 0 ? 2 : 1));
		if(mark.endTurn != 0)
			picture->run(action::rotateTo(mark.moveSeconds * pace, mark.endTurn * side));
		if(mark.growSeconds > 0)
		{
			ActionPtr growth = action::scaleTo(mark.growSeconds * pace, mark.growth, mark.growth);
			// Shrinking has to follow the growth in a sequence, as two scalings at once would work
			// against each other.
			if(mark.shrinkSeconds > 0)
				growth = action::sequence(std::move(growth), action::scaleTo(mark.shrinkSeconds * pace, 0.9f, 0.9f));
			picture->run(std::move(growth));
		}
		runAfter(picture, fadeStart, action::fadeTo(mark.fadeOut * pace, 0));
	}
	// Runs on the view and not on the picture, so that it also ends when there is none. The larger
	// time keeps a movement from being cut off.
	run(afterWait(std::max(first, fadeStart + mark.fadeOut * pace), action::remove()));
}
