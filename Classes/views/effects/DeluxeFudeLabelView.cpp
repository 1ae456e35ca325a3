/*
 * Lays out a brush stroke, its shadow, two sparkles and a label inside a view that init leaves
 * transparent. onStart plays them in together and, if isAutoHide is set, schedules onHide, which
 * fades the view and removes it. The getters find the parts by tag, so they need init to have run.
 */
#include "DeluxeFudeLabelView.h"

#include "Fades.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int sparkleTag = 10001;
constexpr int secondSparkleTag = 10002;
constexpr int shadowTag = 10006;
constexpr int brushTag = 10007;
constexpr int labelTag = 10009;

constexpr std::array<std::string_view, 4> fontFiles = {"app_fonts/grade_frame_font.fnt",
	"app_fonts/grade_frame_font.fnt", "app_fonts/goryu_frame.fnt", "app_fonts/quest_unlock_font.fnt"};

std::string_view fontFile(int type)
{
	// Types outside 1 to 3 take entry 0, which names the same font as GradeFont.
	return fontFiles[type > 0 && type < std::ssize(fontFiles) ? static_cast<size_t>(type) : 0];
}
}

bool DeluxeFudeLabelView::init(const Options& options)
{
	// For a size of 200 by 60 the strokes are 45 high and start at x -20, the sparkles are centred
	// at 80 and 120, and the label sits at 100 and is kept within 170.
	const auto [w, h] = options.fudeSize;
	ViewHelper::setContentSize(this, w, h);

	const Child sparkle = {.frame = StaticEffects::getEftImagePath(9),
		.size = {90, 50},
		.centre = {0.4f * w, 0},
		.colour = {160, 100, 190},
		.opacity = 0,
		.tag = sparkleTag};
	Child secondSparkle = sparkle;
	secondSparkle.centre = {0.6f * w, 0};
	secondSparkle.flippedX = true;
	secondSparkle.tag = secondSparkleTag;
	put({
		{.picture = "Images/common/fude/fude_pattern1_shadow.png",
			.size = {w, 0.75f * h},
			.origin = {-0.1f * w, 9},
			.colour = {80, 50, 120},
			.tag = shadowTag},
		{.picture = "Images/common/fude/fude_pattern1.png",
			.size = {w, 0.75f * h},
			.origin = {-0.1f * w, 11},
			.colour = {180, 150, 220},
			.tag = brushTag},
		sparkle,
		secondSparkle,
		{.text = options.str,
			.font = fontFile(options.fontType),
			.fontScale = options.labelScale,
			.centre = {0.5f * w, 0.1f * h},
			.colour = {255, 160, 210},
			.tag = labelTag},
	});
	// The stroke begins a tenth of its width further left, and its ends are thin.
	ViewHelper::fitIntoWidth(child(labelTag), 0.85f * w);
	ViewHelper::setCenter(this, 0.5f * w, 0.8f * h);
	setOpacity(0);
	return true;
}

void DeluxeFudeLabelView::startWithDelay(float delay)
{
	after(delay, [this] { onStart(); });
}

void DeluxeFudeLabelView::onStart()
{
	fadeIn(this);
	run(action::moveBy(0.7f, ViewHelper::getScalePos(3, 0)));
	for(Sprite* stroke : {getFudeShadow(), getFude()})
	{
		// From zero width, so the stroke sweeps open while its height stays.
		stroke->setOpacity(0);
		stroke->setScale(0, 1);
		stroke->run(GameViewUtil::createFadeAndScaleAnim(0.2f, true, Vec2{1, 1}));
	}
	getMainLabel()->setOpacity(0);
	fadeIn(getMainLabel(), {.delay = 0.1f});
	for(const int tag : {sparkleTag, secondSparkleTag})
		child(tag)->run(action::together(
			GameViewUtil::createFadeInOutSequence(0.5f, 0.5f, 0), action::moveBy(1, ViewHelper::getScalePos(0, 7))));
	// Both fields are read here, so they must be set before onStart runs. By default the hiding
	// begins at 0.8 s, while the sparkles are still in their 1 s rise.
	if(isAutoHide)
		after(displayTime, [this] { onHide(); });
}

void DeluxeFudeLabelView::onHide()
{
	fadeAway(this, {.seconds = 0.3f});
}

Label* DeluxeFudeLabelView::getMainLabel() const
{
	return child<Label>(labelTag);
}

Sprite* DeluxeFudeLabelView::getFude() const
{
	return child<Sprite>(brushTag);
}

Sprite* DeluxeFudeLabelView::getFudeShadow() const
{
	return child<Sprite>(shadowTag);
}
