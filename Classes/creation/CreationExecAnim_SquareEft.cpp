/*
 * Frames a rectangle with a glow and four double lines, and later lets it burst. init only sizes
 * and places the node and starts the delay, after which drawStart adds the parts. execExplode
 * removes the glow, fades the lines and flashes a growing picture in the middle.
 */
#include "CreationExecAnim_SquareEft.h"

#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view line = "Images/common/common_double_line_no_edge.png";
constexpr std::string_view uprightLine = "Images/common/common_double_line_no_edge_h.png";
constexpr float lineWidth = 24;
constexpr int glowTag = 1;
constexpr int burstZ = 1;
}

bool CreationExecAnim_SquareEft::init(const Options& options)
{
	size_ = options.rect.size();
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size_.width, size_.height);
	ViewHelper::setCenter(this, options.rect.x, options.rect.y);
	after(options.delay, [this] { drawStart(); });
	return true;
}

void CreationExecAnim_SquareEft::drawStart()
{
	const auto [width, height] = size_;
	const auto stretch = [this](const Child& child, Vec2 factor) {
		reveal(child, {.seconds = 1})->run(action::scaleTo(2, factor.x, factor.y));
	};
	reveal({.picture = "Images/chat/chat_msg_eft_rect.png",
			   .size = {width, height * 1.2f},
			   .centre = {width / 2, height / 2},
			   .colour = {60, 0, 0},
			   .tag = glowTag},
		{.seconds = 1});
	// For a rectangle of 100 by 50, the level lines are 120 long at heights 55 and -5, and the
	// upright ones 65 long at 0 and 100, so they cross beyond the corners.
	for(const float y : {height + 5, -5.0f})
		stretch({.picture = line, .size = {width * 1.2f, lineWidth}, .centre = {width / 2, y}}, {1.2f, 1});
	for(const float x : {0.0f, width})
		stretch({.picture = uprightLine, .size = {lineWidth, height * 1.3f}, .centre = {x, height / 2}}, {1, 1.4f});
}

void CreationExecAnim_SquareEft::execExplode()
{
	stopActions();
	// The glow goes at once, so the loop doesn't fade it. The flash is added after the loop, or it
	// would be faded along with the lines.
	removeChild(glowTag);
	for(const Ref<Node>& part : children())
		fadeAway(part.get());
	flash({.frame = StaticEffects::getEftImagePath(2),
			  .size = {60, 60},
			  .centre = {size_.width / 2, size_.height / 2},
			  .z = burstZ},
		{.growth = 6});
}
