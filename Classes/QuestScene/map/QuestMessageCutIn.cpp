/*
 * Shows a message on a coloured band and then fades out unasked. init prepares the label and sets
 * a timer; drawStart adds the band with its petals and strokes, and onFinish tells the listener
 * and starts the fading. With a delay of 1 the band begins to appear at 1.15, the text at 1.2, and
 * the end comes at 2.2.
 */
#include "QuestMessageCutIn.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

bool QuestMessageCutIn::init(const Options& options)
{
	const bool hasLines = VantoUtil::findString(options.str, "+");
	label_ = reveal({.text = VantoUtil::changeSeparatorToChLine(options.str, "+", 0),
						.font = fonts::styled,
						.align = Align::Centre,
						.centre = {160, options.basePosY + 1},
						.colour = options.letters,
						.rotation = -2,
						.z = 2},
		{.delay = options.delay + 0.2f});
	// The text is the caller's.
	Options look = options;
	// The copy lives on in the timer, and a string_view in it could outlast its text. The height
	// is therefore worked out now, from hasLines.
	look.str = {};
	after(options.delay, [this, look, height = hasLines ? 80.0f : 60.0f] { drawStart(look, height); });
	return true;
}

void QuestMessageCutIn::drawStart(const Options& look, float height)
{
	// Faint enough to read light letters on them.
	constexpr int petals = 100;
	const Ref<ClipNode> band =
		GameViewUtil::createClipImage("Images/common/cutin/cutin_fude_mask_msg_s.png", {320, height});
	putInto(*band, {.picture = "Images/common/common_grad_gauge_bg.png",
					   .size = {400, height},
					   .centre = {160, height / 2},
					   .colour = look.band});
	putInto(*band, {.frame = StaticEffects::getEftImagePath(11),
					   .size = {320, 320},
					   .centre = {160, height / 2},
					   .colour = look.particles,
					   .opacity = petals})
		->run(action::moveBy(2, ViewHelper::getScalePos(8, 0)));
	reveal({.view = band, .centre = {160, look.basePosY}}, {.seconds = 0.25f, .delay = 0.15f});
	// The strokes follow the edges of the band: at basePosY 200 and height 60 they lie at 218 and
	// 170.
	CommonEffectCreator::createCE_FudeStrokes(this,
		{{look.basePosY + height / 2 - 12, -2, 0.08f}, {look.basePosY - height / 2, -2, 0.16f}},
		{"Images/common/cutin/cutin_fude_line.png", "Images/common/cutin/cutin_fude_line_shadow.png", 16});
	after(1.2f, [this] { onFinish(); });
}

void QuestMessageCutIn::onFinish()
{
	// The listener hears of the end as the fading begins, not 0.3 seconds later.
	tell(finished);
	fadeAway(this, {.seconds = 0.3f});
}
