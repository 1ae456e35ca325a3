/*
 * Builds the footers from rows of data: each kind's `init` calls `build` for the background and
 * then adds its buttons. `build` must come first, because `addButton` takes the tags and the sort
 * of button from `kind_`. `places_` and `keys_` grow together, so button n has index n - 1 in
 * both, and its child tag is the first tag plus n - 1. Presses all pass through `onButton`, which
 * remembers the number, tells the owner and moves the marker.
 */
#include "CommonFooterBar.h"

#include "CommonJewelButton.h"
#include "Log.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int currentIconTag = 20000;
constexpr Colour lacquer = {56, 13, 11};
constexpr std::string_view glowPicture = "Images/common/jewel_button_eft.png";
}

Ref<Node> CommonFooterBar::forButtons(const Options& options, VantoCallBack* owner)
{
	switch(options.buttons.size())
	{
	case 1:
		return create<CommonFooterButton1>(options, owner);
	case 2:
		return create<CommonFooterButtons2>(options, owner);
	// An empty list or one longer than three also ends here; `addButtons` then logs the first word
	// without a place and drops the rest.
	default:
		return create<CommonFooterButtons3>(options, owner);
	}
}

void CommonFooterBar::build(const Kind& kind, const Options& options, std::string_view picture)
{
	kind_ = kind;
	const int height = options.height;
	ViewHelper::setContentSize(this, 320, static_cast<float>(height));
	if(!options.disableBg)
	{
		// Reaches from the bottom up to just under the bar's top: a height of 90 gives 46 with the
		// default values and 52 for tabs (90 - 43 + 5).
		const int backdrop = height - kind.backdropBelow + kind.backdropExtra;
		put({.picture = "Images/util/simple_white_poly.png",
			.size = {320, backdrop},
			.origin = {0, backdrop},
			.colour = lacquer});
	}
	put({.picture = picture, .size = {320, 90}, .origin = {0, height}, .flippedX = options.isFlip});
	ViewHelper::setOrigin(this, 0, static_cast<float>(height));
}

void CommonFooterBar::addButton(const Place& place, std::string_view name)
{
	places_.push_back(place);
	keys_.emplace_back(name);
	// Taken after the place is stored, so the first button is number 1. The lambda copies it, and
	// each button reports its own.
	const int number = buttonCount();
	Child button = {.centre = place.centre, .tag = kind_.firstTag + number - 1};
	const auto onPress = [this, number] { onButton(number); };
	// For tabs, a name that begins with "Images" is a file and any other is a frame.
	if(hasPictures())
	{
		(name.starts_with("Images") ? button.picture : button.frame) = name;
		button.size = {place.size, place.size};
		button.onPress = onPress;
	}
	else
	{
		const auto jewel = create<CommonJewelButton>({.size = place.size, .name = name, .onPress = onPress});
		// Drawing the word a second time puts the letters back in the plain layout, without the
		// shifts that the jewel's `init` applied.
		if(kind_.hasPlainWords)
			jewel->reDrawAllByButtonName(name);
		button.view = jewel;
	}
	put(button);
}

void CommonFooterBar::addButtons(std::span<const Place> places, const Options& options)
{
	const size_t count = std::min(places.size(), options.buttons.size());
	if(count < options.buttons.size())
		Log::error("no place in the footer for the button " + std::string(options.buttons[count]));
	for(size_t i = 0; i < count; ++i)
		addButton(places[i], options.buttons[i]);
}

void CommonFooterBar::onButton(int number)
{
	// Set before the owner is told, so a handler that asks for `currentButton()` gets this press.
	currentButton_ = number;
	if(hasPictures())
		tell(kind_.pictureEvent, number);
	else
		tell(kind_.event, keys_[static_cast<size_t>(number) - 1]);
	// The last one leaves the tabs; the marker stays where it was.
	if(hasCurrentIcon_ && number != buttonCount())
		reDrawCurrentIcon();
}

Node* CommonFooterBar::getButton(int number) const
{
	// The callers check the result, so a number without a button is passed over.
	return child(kind_.firstTag + number - 1);
}

void CommonFooterBar::setButtonEnabled(int number, bool enabled)
{
	if(Node* button = getButton(number))
		button->setEnabled(enabled);
}

void CommonFooterBar::enableButtons(bool enabled)
{
	// Buttons held by `disableSingleButton` are skipped in both directions. A number that was
	// never held reads as false, because the map creates its entry on access.
	for(int number = 1; number <= buttonCount(); ++number)
		if(!disabled_[number])
			setButtonEnabled(number, enabled);
}

void CommonFooterBar::disableSingleButton(int number, bool grey)
{
	disabled_[number] = true;
	setButtonEnabled(number, false);
	if(Node* button = getButton(number); button && grey)
		button->setColour({80, 80, 80});
}

void CommonFooterBar::enableSingleButton(int number)
{
	disabled_[number] = false;
	setButtonEnabled(number, true);
	if(Node* button = getButton(number))
		button->setColour(white);
}

void CommonFooterBar::drawActiveEffect(int number, Colour colour)
{
	// Numbers below 1 mean the first button and those too high the last. The bar needs at least
	// one button here, or the bounds of the clamp would cross. Tabs use their own tint and ignore
	// `colour`.
	const Place& place = places_[static_cast<size_t>(std::clamp(number, 1, buttonCount())) - 1];
	const float size = static_cast<float>(place.glowSize);
	flash({.picture = glowPicture,
			  .size = {size, size},
			  .centre = place.centre,
			  .colour = hasPictures() ? Colour{255, 128, 128} : colour},
		{.fadeOut = kind_.glowFadeOut, .growth = kind_.glowScale});
}

void CommonFooterBar::addGlow(int number, Colour colour)
{
	const Place& place = places_[static_cast<size_t>(std::clamp(number, 1, buttonCount())) - 1];
	// Has no tag of its own, and each call adds another glow.
	put({.picture = glowPicture, .size = {82, 82}, .centre = place.centre, .colour = colour});
}

void CommonFooterBar::addCurrentIcon()
{
	hasCurrentIcon_ = true;
	// The place is provisional; the redraw below moves the icon to the current button.
	put({.picture = glowPicture, .size = {80, 80}, .centre = {0, 0}, .tag = currentIconTag});
	reDrawCurrentIcon();
}

void CommonFooterBar::reDrawCurrentIcon()
{
	// Without buttons there is no place to clamp to, so this returns before the lookup.
	Node* icon = child(currentIconTag);
	if(!icon || places_.empty())
		return;
	const Place& place = places_[static_cast<size_t>(std::clamp(currentButton_, 1, buttonCount())) - 1];
	// The smaller of the two keeps the marker within the button: a tab of 48 gets 48, one of 81
	// gets 80.
	const float size = static_cast<float>(std::min(place.size, place.glowSize));
	ViewHelper::setScale(icon, size, size);
	ViewHelper::setCenter(icon, place.centre.x, place.centre.y);
}

void CommonFooterBar::setCurrentIconColor(Colour colour)
{
	if(Node* icon = child(currentIconTag))
		icon->setColour(colour);
}

void CommonFooterBar::changeButtonImage(int number, std::string_view path)
{
	// A missing number, or a child that isn't itself a `Button`, is left as it is.
	if(auto* button = dynamic_cast<Button*>(getButton(number)))
		ViewHelper::changeButtonImage(button, path);
}

bool CommonFooterButton1::init(const Options& options)
{
	build({.event = pressed, .hasPlainWords = true}, options,
		options.isSmall ? "Images/common/footer/common_footer_bt1_s.png"
						: "Images/common/footer/common_footer_bt1.png");
	const float y = static_cast<float>(options.height - 45);
	addButtons(std::array{options.isSmall ? Place{65, {270, y}} : Place{80, {277, y}}}, options);
	return true;
}

bool CommonFooterButtons2::init(const Options& options)
{
	// Kept for `addSmallCenterButton`, which places its button from the same height.
	height_ = static_cast<float>(options.height);
	const bool isEven = options.bgType == 1;
	build({.event = pressed, .firstTag = 10001}, options,
		isEven ? "Images/common/footer/common_footer_bt2_2.png" : "Images/common/footer/common_footer_bt2.png");

	const float y = height_ - 44;
	// Equal buttons take precedence over `isFlip` in the choice of places. Otherwise the flip
	// swaps the sides: the small button of 64 stands at x 270, or at 49 when flipped.
	const std::array<Place, 2> places = isEven ? std::array<Place, 2>{{{80, {46, y + 1}}, {80, {273, y + 0.5f}}}}
										: options.isFlip
											? std::array<Place, 2>{{{64, {49, y - 1}}, {80, {273, y - 1}}}}
											: std::array<Place, 2>{{{80, {46, y - 1}}, {64, {270, y - 1}}}};
	addButtons(places, options);
	return true;
}

void CommonFooterButtons2::enableSingleButton(bool enabled, int index)
{
	// Unlike the base method of the same name, which this one hides, it leaves `disabled_` alone,
	// so a later `enableButtons(true)` switches the button on again.
	setButtonEnabled(index + 1, enabled);
	if(Node* button = getButton(index + 1))
		button->setColour(enabled ? white : Colour{128, 128, 128});
}

void CommonFooterButtons2::addSmallCenterButton(std::string_view key)
{
	put({.picture = "Images/common/common_red_paper_ball.png", .size = {60, 60}, .centre = {160, height_ - 50}});
	// Takes the next free number, 3 after the usual two, and reports its key like the others.
	addButton({63, {159, height_ - 52}}, key);
}

bool CommonFooterButtons3::init(const Options& options)
{
	build({.event = pressed, .backdropBelow = 43}, options, "Images/common/footer/common_footer_bt3.png");
	const float y = static_cast<float>(options.height - 43);
	addButtons(std::array<Place, 3>{{{80, {46, y}}, {66, {156, y}, 70}, {80, {273, y - 1}, 66}}}, options);
	return true;
}

CommonFooterBar::Kind CommonFooterBar::tabs(const Event<int>& event)
{
	// Filling `pictureEvent` is what makes `hasPictures()` true, and so turns the buttons into
	// pictures that report numbers.
	return {.pictureEvent = event, .backdropBelow = 43, .backdropExtra = 5, .glowScale = 0.5f, .glowFadeOut = 0.2f};
}

bool CommonFooterButtons4::init(const Options& options)
{
	build(tabs(pressed), options, "Images/common/footer/common_footer_bt4_3.png");
	const float y = static_cast<float>(options.height - 43);
	// The last place is the one that `onButton` keeps the marker away from.
	addButtons(
		std::array<Place, 4>{{{81, {40.5f, y + 3}}, {80, {122, y - 10}}, {80, {203, y + 2}}, {66, {282.5f, y}, 66}}},
		options);
	return true;
}

bool CommonFooterButtons5::init(const Options& options)
{
	build(tabs(pressed), options, "Images/common/footer/common_tbl_footer_bt5.png");
	// Places count from half the height. In a bar of 90 the four small tabs stand alternately at
	// 35 and 27.
	const float m = static_cast<float>(options.height) / 2;
	addButtons(std::array<Place, 5>{{{48, {22.5f, m - 10}}, {48, {67, m - 18}}, {48, {111.5f, m - 10}},
				   {48, {156, m - 18}}, {72, {288, m - 4}}}},
		options);
	return true;
}
