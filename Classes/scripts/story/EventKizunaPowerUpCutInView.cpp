/*
 * Shows a brush band with a face, two large characters and the bonus, one after the other, and
 * fades away by itself. Init only stores the options; onStart draws, at once or after a delay, and
 * draw sets the timer that ends in onRemove.
 */
#include "EventKizunaPowerUpCutInView.h"

#include "FaceCharaView.h"
#include "Fades.h"
#include "GameViewUtil.h"

#include <array>

namespace {
constexpr int sizeClass = 1;
constexpr float bandY = 240;
// Of the band that the brush leaves, and of the bar within it.
constexpr int clipTag = 1;
constexpr int barTag = 1;
constexpr Colour faint = {200, 180, 180};

// Indexed by powerUpKind: 4 gives 防御力 +2. The empty entry 0 also stands in for kinds out of range,
// so the band then appears without a bonus.
constexpr std::array<std::string_view, 10> bonuses = {
	"", "攻撃力 +2", "攻撃力 +3", "攻撃力 +4", "防御力 +2", "防御力 +3", "防御力 +4", "体力 +5", "体力 +8", "体力 +10"};
}

bool EventKizunaPowerUpCutInView::init(const Options& options)
{
	options_ = options;
	return true;
}

void EventKizunaPowerUpCutInView::onStart(float delay)
{
	if(delay > 0)
		after(delay, [this] { draw(); });
	else
		draw();
}

void EventKizunaPowerUpCutInView::draw()
{
	const float height = GameViewUtil::getCutInSizeH(sizeClass);
	Node* band = GameViewUtil::drawCutInFudeLine(this, sizeClass, bandY, true, true, 0)->child(clipTag);
	if(Node* bar = band->child(barTag))
		bar->setColour({60, 0, 0});
	// Delays count from the drawing of the band. The face is there at 0.3 seconds, the characters
	// at 0.5 and 0.6, the bonus at 0.7.
	const auto appears = [&](const Child& child, float delay, float seconds) {
		Node* node = putInto(*band, child);
		node->setOpacity(0);
		fadeIn(node, {.seconds = seconds, .delay = delay});
		return node;
	};
	const auto face = create<FaceCharaView>({.charaId = options_.charaId, .size = 110});
	appears({.view = face, .centre = {30, 0.55f * height}, .colour = {230, 200, 200}}, 0.2f, 0.1f);
	face->keepFaceWithin({2, 13, 80, 57});
	appears({.text = "上", .font = fonts::styled, .fontScale = 1.8f, .centre = {100, 0.65f * height}, .colour = faint},
		0.3f, 0.2f);
	appears({.text = "昇", .font = fonts::styled, .fontScale = 1.8f, .centre = {140, 0.4f * height}, .colour = faint},
		0.4f, 0.2f);
	const bool isKnown = options_.powerUpKind > 0 && options_.powerUpKind < std::ssize(bonuses);
	Node* bonus = appears({.text = bonuses[isKnown ? static_cast<size_t>(options_.powerUpKind) : 0],
							  .font = fonts::styled,
							  .fontScale = 1.2f,
							  .centre = {235, 0.5f * height},
							  .colour = {255, 240, 255}},
		0.4f, 0.3f);
	const Vec2 rest = bonus->position();
	// Starts 2 to the left and slides to its place during the same 0.3 seconds in which it fades
	// in.
	bonus->setPosition(rest - Vec2{2, 0});
	runAfter(bonus, 0.4f, action::moveTo(0.3f, rest));
	after(1.5f, [this] { onRemove(); });
}

void EventKizunaPowerUpCutInView::onRemove()
{
	fadeAway(this);
}
