/*
 * Builds a button from a coloured picture and single letters laid out by their number. A name is
 * looked up for its text, colour, sound and letter tweaks; without one the options supply text and
 * colour. The inner `Item` takes the touches and calls back into the jewel, which shades the
 * letters and plays the flash and sound before the button's own action runs.
 */
#include "CommonJewelButton.h"

#include "Clock.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int itemTag = 1;
constexpr int firstLetterTag = 2;
constexpr double pressPause = 0.3;
constexpr int letterOpacity = 220;
// The size for which the letters' scales are given.
constexpr float usualSize = 80;
constexpr Colour pressedLetter = {128, 128, 128};

constexpr std::array<std::string_view, 8> colours = {"", "blue", "green", "lblue", "pink", "purple", "red", "black"};
constexpr std::array<std::string_view, 4> sounds = {"", "Sounds/se/buttons/se_btn_suzu.mp3",
	"Sounds/se/buttons/se_btn_cancel1.mp3", "Sounds/se/buttons/se_btn_cancel2.mp3"};

// Where the letters of a word stand, in shares of the size.
struct Layout
{
	// Font scale at a side of 80; `createLabel` adapts it to the real size.
	float scale = 0;
	std::array<Vec2, 4> places = {};
};

// The index is the number of letters. Four stand in two columns, the right one first, as in
// vertical Japanese writing.
constexpr std::array layouts = {
	Layout{},
	Layout{2.08f, {{{0.5f, 0.5f}}}},
	Layout{1.44f, {{{0.52f, 0.7f}, {0.52f, 0.33f}}}},
	Layout{0.992f, {{{0.52f, 0.775f}, {0.52f, 0.525f}, {0.52f, 0.2625f}}}},
	Layout{0.992f, {{{0.625f, 0.775f}, {0.625f, 0.5f}, {0.37f, 0.55f}, {0.37f, 0.325f}}}},
};

std::string picturePath(int colorType)
{
	return "Images/common/common_jewel_bt_" + std::string(CommonJewelButton::getImagePrefixFromColorType(colorType)) +
		   ".png";
}
}

class CommonJewelButton::Item : public Button
{
public:
	void activate() override
	{
		// Drops a press that follows an accepted one within 0.3 seconds, callback included. A
		// dropped press doesn't extend the pause: of presses at 10.0, 10.2 and 10.4 only the
		// middle one is lost. The initial -1 lets the first through.
		const double now = Clock::seconds();
		if(lastActivateTime_ >= 0 && now - lastActivateTime_ <= pressPause)
			return;
		lastActivateTime_ = now;
		jewel->onButtonActivate();
		Button::activate();
	}
	void selected() override
	{
		Button::selected();
		// The letters are children of the jewel, not of the item, so they have to be shaded
		// separately.
		jewel->changePressState(true);
	}
	void unselected() override
	{
		Button::unselected();
		jewel->changePressState(false);
	}

	// Points back to the parent and is used unchecked, so it must be set right after creation.
	CommonJewelButton* jewel = nullptr;

private:
	double lastActivateTime_ = -1;
};

bool CommonJewelButton::init(const Options& options)
{
	const bool hasKey = !options.name.empty();
	const JEWEL_BUTTON_INFO info =
		hasKey ? CommonJewelButtonCalc::convertButtonNameToJpString(options.name) : JEWEL_BUTTON_INFO();
	size_ = static_cast<float>(options.size);
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size_, size_);

	const std::string path = picturePath(hasKey ? info.colorType : options.colorType);
	const Ref<Sprite> pressed = create<Sprite>(path);
	pressed->setColour({166, 166, 166});
	const auto item = create<Item>(create<Sprite>(path), pressed, options.onPress);
	item->jewel = this;
	put({.view = item, .size = {size_, size_}, .centre = {size_ / 2, size_ / 2}, .tag = itemTag});
	createLabel(hasKey ? std::string_view(info.jpText) : options.text);
	if(hasKey)
	{
		seType = info.seType;
		// Needs the letters that `createLabel` has just made; before that there is nothing to
		// shift.
		tweakLabels(info);
	}
	return true;
}

void CommonJewelButton::tweakLabels(const JEWEL_BUTTON_INFO& info)
{
	// Shifts are shares of the size: 0.05 moves a letter by 4 on a button of 80. Growth is added
	// to the scale as it stands.
	for(const auto& [index, shift] : info.letterPosTweaks)
		tweakLabelPos(index, shift * size_);
	for(const auto& [index, growth] : info.letterScaleTweaks)
		tweakLabelScale(index, growth);
}

void CommonJewelButton::createLabel(std::string_view text)
{
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(text);
	letterNum_ = static_cast<int>(letters.size());
	letterPosList_.clear();
	// Five letters or more have no layout and none is drawn. The empty place list then makes
	// `letter` return null.
	if(letters.size() >= layouts.size())
		return;
	const Layout& layout = layouts[letters.size()];
	for(size_t i = 0; i < letters.size(); ++i)
	{
		// Two letters on a button of 40 get a font scale of 0.72 (1.44 * 40 / 80), the first at
		// (20.8, 28).
		const Vec2 place = layout.places[i] * size_;
		letterPosList_.push_back(place);
		put({.text = letters[i],
			.font = "app_fonts/mincho_sink_font.fnt",
			.fontScale = layout.scale * size_ / usualSize,
			.centre = place,
			.opacity = letterOpacity,
			.tag = firstLetterTag + static_cast<int>(i)});
	}
}

Node* CommonJewelButton::letter(int index) const
{
	return index >= 0 && index < std::ssize(letterPosList_) ? child(firstLetterTag + index) : nullptr;
}

void CommonJewelButton::enableButton(bool enabled)
{
	child(itemTag)->setEnabled(enabled);
}

void CommonJewelButton::tweakButtonHitArea(Vec2 factor, Vec2 offset)
{
	ViewHelper::tweakButtonHitArea(child<Button>(itemTag), factor, offset);
}

void CommonJewelButton::reDrawAllByButtonName(std::string_view buttonKey)
{
	const JEWEL_BUTTON_INFO info = CommonJewelButtonCalc::convertButtonNameToJpString(buttonKey);
	ViewHelper::changeButtonImage(child<Button>(itemTag), picturePath(info.colorType));
	// The old letters go while `letterNum_` still counts them, because the new ones reuse their
	// tags. `seType` keeps its value, and the letter tweaks of the new key aren't applied.
	for(int i = 0; i < letterNum_; ++i)
		removeChild(firstLetterTag + i);
	createLabel(info.jpText);
}

void CommonJewelButton::tweakLabelPos(int index, Vec2 offset)
{
	if(Node* label = letter(index))
	{
		// Counts from the stored place, so a second call replaces the first shift, whereas the
		// deltas of `tweakLabelScale` add up.
		const Vec2 place = letterPosList_[static_cast<size_t>(index)] + offset;
		ViewHelper::setCenter(label, place.x, place.y);
	}
}

void CommonJewelButton::tweakLabelScale(int index, Vec2 delta)
{
	if(Node* label = letter(index))
		label->setFit(label->fit() + delta);
}

void CommonJewelButton::changePressState(bool pressed)
{
	for(int i = 0; i < letterNum_; ++i)
		if(Node* label = letter(i))
			label->setColour(pressed ? pressedLetter : white);
}

void CommonJewelButton::onButtonActivate()
{
	if(isTouchEffect)
		flash({.picture = "Images/common/jewel_button_eft.png",
				  .size = {size_ * 0.95f, size_ * 0.95f},
				  .centre = {size_ / 2, size_ / 2}},
			{.hold = 0, .fadeOut = 0.4f, .growth = 1.2f});
	// Type 0 and types outside the table are silent.
	if(seType > 0 && seType < std::ssize(sounds))
		SoundProManager::sharedManager().playSe(std::string(sounds[static_cast<size_t>(seType)]), false);
}

std::string_view CommonJewelButton::getImagePrefixFromColorType(int colorType)
{
	// Types outside the table fall back to entry 0; type 2 gives "green".
	return colours[colorType > 0 && colorType < std::ssize(colours) ? static_cast<size_t>(colorType) : 0];
}
