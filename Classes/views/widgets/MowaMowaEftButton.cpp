/*
 * Builds a round button with an aura behind it, a tinted glow over it and smoke that rises now and
 * then. A table gives each kind its picture, size and event. update() runs from init() on and
 * drives two independent clocks, one for the smoke and one for the glow's colour.
 */
#include "MowaMowaEftButton.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int backTag = 2;
constexpr int buttonTag = 3;
constexpr int glowTag = 4;
constexpr int smokeTag = 5;
constexpr int touchTag = 6;
// In which the glow turns from cyan to pink.
constexpr int tintFrames = 120;
// Over 120 frames this adds up to a phase of about 36, from which update() derives the colour.
constexpr float tintStep = 0.3f;

// The picture is either a frame of a sheet or a file of its own, as fromSheet says.
struct KindRow
{
	std::string_view picture;
	bool fromSheet = false;
	float size = 0;
	float offset = 0;
	Event<int> event = "";
};

// In the order of Kind, which counts from 1. Both gacha kinds send the same event, and the number
// sent with it tells them apart.
constexpr std::array kinds = {
	KindRow{"home_leave_button.png", true, 100, 0, MowaMowaEftButton::homeLeave},
	KindRow{"Images/gacha/gc_exec_button.png", false, 120, 2, MowaMowaEftButton::gacha},
	KindRow{"Images/gacha/gc_inyo_button.png", false, 120, 2, MowaMowaEftButton::gacha},
};

const KindRow& rowOf(int kind)
{
	// Kinds out of range get the nearest row: 0 the first, 9 the last.
	return kinds[static_cast<size_t>(std::clamp(kind, 1, static_cast<int>(kinds.size())) - 1)];
}
}

bool MowaMowaEftButton::init(const Options& options)
{
	kind_ = options.kind;
	const KindRow& row = rowOf(kind_);
	size_ = row.size;
	const Vec2 middle = {size_ / 2, size_ / 2};
	ViewHelper::setContentSize(this, size_, size_);
	put({.picture = row.fromSheet ? "" : row.picture,
		.frame = row.fromSheet ? row.picture : "",
		.size = {size_, size_},
		.centre = middle + Vec2{row.offset, row.offset},
		.tag = buttonTag,
		.z = buttonTag,
		.onPress = [this] { onButton(); }});
	// The word on the button stays readable: the smoke rises behind it, and the glow is faint.
	put({
		{.frame = StaticEffects::getEftImagePath(5),
			.size = {size_ * 1.5f, size_ * 1.5f},
			.centre = middle,
			.colour = {200, 255, 255},
			.tag = backTag,
			.z = backTag},
		{.picture = "Images/common/jewel_button_eft.png",
			.size = {size_, size_},
			.centre = middle,
			.colour = {220, 255, 255},
			.opacity = 100,
			.tag = glowTag,
			.z = glowTag},
		{.frame = StaticEffects::getEftImagePath(6),
			.size = {size_ * 1.1f, size_ * 1.1f},
			.centre = middle,
			.colour = {200, 255, 255},
			.opacity = 0,
			.tag = smokeTag,
			.z = backTag},
	});
	// A default place; to have the button elsewhere, move it after init().
	ViewHelper::setCenter(this, 48, 70);
	setUpdating(true);
	return true;
}

void MowaMowaEftButton::onButton()
{
	const Vec2 middle = {size_ / 2, size_ / 2};
	constexpr Colour pale = {230, 255, 255};
	CommonEffectCreator::createCE_Touch(this, middle, {60, 60}, pale, 0, touchTag);
	CommonEffectCreator::createCE_JewelButtonTouch(this, middle, {60, 60}, pale, 0, touchTag);
	tell(rowOf(kind_).event, kind_);
}

// Glow and smoke go on either way, as update() doesn't look at this state.
void MowaMowaEftButton::enableButton(bool enabled)
{
	child(buttonTag)->setEnabled(enabled);
}

void MowaMowaEftButton::update()
{
	// True on frame 30, then on 170, 310 and so on. Between these the smoke is left to its own
	// animation.
	if(glint_.step())
		GameViewUtil::execLikeSmokeAnim(child(smokeTag), 2, Vec2{1, 1}, {1.4f, 1.4f});
	// After 240 frames the phase is set to 0 rather than counted back, so that rounding errors
	// don't pile up.
	if(++tintCounter_ >= 2 * tintFrames)
	{
		tintCounter_ = 0;
		tintPhase_ = 0;
	}
	else
		tintPhase_ += tintCounter_ < tintFrames ? tintStep : -tintStep;
	const auto shade = [](float value) { return static_cast<uint8_t>(std::clamp(value, 0.0f, 255.0f)); };
	// At phase 0 this is 200, 255, 255. Near the peak, at 35.7, it is 253, 212, 219. The clamp
	// matters in the first round, which starts from phase 1 and takes red just past 255.
	child(glowTag)->setColour(
		{shade(1.5f * tintPhase_ + 200), shade(255 - 1.2f * tintPhase_), shade(255 - tintPhase_)});
}
