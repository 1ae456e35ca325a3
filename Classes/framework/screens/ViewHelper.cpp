/*
 * Converts between logical points and engine units, and builds sprites, labels and small views
 * with the result. The factor comes from scale(), which asks the screen configuration at each
 * call, so nothing already placed follows a later change of it. A node's shown size is its content
 * size times fit times scale: the helpers here put their sizing into the fit and so leave the
 * scale free for animations. Measures read back through getDownScale are divided by the factor
 * again.
 */
#include "ViewHelper.h"

#include "Log.h"
#include "Stage.h"
#include "VantoScreenConfig.h"

#include <array>

namespace {
constexpr std::array<std::string_view, 9> fontNames = {"Helvetica", "Helvetica-Bold", "ArialRoundedMTBold",
	"STHeitiJ-Light", "STHeitiJ-Medium", "AppleColorEmoji", "HiraKakuProN-W3", "HiraMaruProN-W4", "HiraKakuProN-W6"};

float scale()
{
	return VantoScreenConfig::sharedManager().scale();
}

Sprite::From source(bool fromSheet)
{
	return fromSheet ? Sprite::From::Sheet : Sprite::From::File;
}

// The letters of a style are made for the pixels of the widest screen.
float styleScale(float factor)
{
	// With a content scale of 2, a screen factor of 2 and a factor of 0.5 this is 2 * 0.5 * 2 *
	// 0.5 = 1, so the letters are shown at their own size.
	return Stage::shared().contentScale() * 0.5f * scale() * factor;
}

// The words of cards are written with the brush. In lists and on the reel they are too small for it.
std::string_view readableStyle(std::string_view font, float factor)
{
	// Just this one font is exchanged, and a factor of exactly 1 still keeps the brush.
	return font == "app_fonts/player_kt_font.fnt" && factor < 1 ? "app_fonts/player_kt_small_font.fnt" : font;
}

void shrink(Node* node, float shown, float room)
{
	// Nothing is ever enlarged. Something 200 wide in a room of 150 gets the factor 0.75 on both
	// sides, on top of the fit it has, so its proportions stay.
	if(shown <= room)
		return;
	if(auto* text = dynamic_cast<Label*>(node))
		text->shrink(room / shown);
	else
		node->setFit(node->fit() * (room / shown));
}
}

void ViewHelper::setCenter(Node* node, float x, float y)
{
	node->setAnchor({0.5f, 0.5f});
	node->setPosition(getScalePos(x, y));
}

void ViewHelper::setOrigin(Node* node, float x, float y, bool keepAnchor)
{
	if(!keepAnchor)
		node->setAnchor({0, 1});
	node->setPosition(getScalePos(x, y));
}

void ViewHelper::setSizeOriginFit(Node* node, Size size)
{
	// The upper left corner goes to the given height, so a node of that height stands with its
	// lower left corner on the parent's origin. The width plays no part.
	setOrigin(node, 0, size.height);
}

void ViewHelper::setContentSize(Node* node, float width, float height)
{
	node->setContentSize(Size{width, height} * scale());
}

void ViewHelper::setScale(Node* node, float width, float height)
{
	const Size size = node->contentSize();
	// Nothing can be worked out from an empty node, and dividing by its size would spoil the fit.
	// It keeps the fit and scale it had.
	if(size.width == 0 || size.height == 0)
		return;
	// For a content of 200 by 100 to be shown as 50 by 50 with a screen factor of 2, the fit is
	// 0.5 across and 1 down. The sides are treated apart, so the picture may be stretched.
	node->setFit({scale() * width / size.width, scale() * height / size.height});
	// An earlier scale would multiply the size just worked out.
	node->setScale(1);
}

void ViewHelper::setContentSizeAndScale(Node* node, float width, float height)
{
	// The fit is derived from the old content size, so it has to come before that size is
	// replaced.
	setScale(node, width, height);
	setContentSize(node, width, height);
}

void ViewHelper::fitIntoWidth(Node* node, float width)
{
	shrink(node, getDownScale(node).width, width);
}

void ViewHelper::fitIntoHeight(Node* node, float height)
{
	shrink(node, getDownScale(node).height, height);
}

Vec2 ViewHelper::getScalePos(float x, float y)
{
	return Vec2{x, y} * scale();
}

Vec2 ViewHelper::getPosionAsScale(float x, float y)
{
	return getScalePos(x, y);
}

float ViewHelper::getScalePosX(float x)
{
	return x * scale();
}

float ViewHelper::getScalePosY(float y)
{
	return y * scale();
}

Vec2 ViewHelper::getDownScalePos(float x, float y)
{
	return Vec2{x, y} / scale();
}

Size ViewHelper::getDownScale(const Node* node)
{
	const Size size = node->contentSize();
	// A content 200 wide with a fit of 0.5, a scale of 1.5 and a screen factor of 2 gives 200 *
	// 0.5 * 1.5 / 2 = 75 points.
	return Size{size.width * node->fit().x * node->scale().x, size.height * node->fit().y * node->scale().y} / scale();
}

float ViewHelper::getCenterizeLabelLeftX(const Label* label)
{
	// Holds for a label whose position is its middle. At 320 with a shown width of 100 and a
	// screen factor of 2 the left edge is (320 - 50) / 2 = 135.
	return (label->position().x - label->contentSize().width * label->fit().x * label->scale().x * 0.5f) / scale();
}

std::map<int, Vec2> ViewHelper::getLetterPosList(Label* label)
{
	const Vec2 factor = {label->fit().x * label->scale().x, label->fit().y * label->scale().y};
	const Size size = label->contentSize();
	// The label's position is taken for its middle here, too. At (100, 50), with a size of 40 by
	// 20 and a fit of 0.5, the corner is (90, 45), and a letter at (10, 10) inside ends up at (95,
	// 50). The places are in engine units, like the label's own position.
	const Vec2 corner = label->position() - Vec2{size.width * factor.x, size.height * factor.y} * 0.5f;
	std::map<int, Vec2> places;
	// The key is the index of the letter. Where the label has no node for one, that index is
	// missing from the map.
	for(int i = 0; i < label->length(); ++i)
		if(const Node* letter = label->letter(i))
			places[i] = corner + Vec2{letter->position().x * factor.x, letter->position().y * factor.y};
	return places;
}

int ViewHelper::calcZOrder(const Node* node)
{
	const Vec2 position = node->position();
	// The lower a node stands, the higher its number: (100, 300) gives -290 and (100, 200) gives
	// -190. The x counts for a tenth, and the cast cuts the fraction off.
	return static_cast<int>(static_cast<double>(position.x) * 0.1 - static_cast<double>(position.y));
}

Rect ViewHelper::convertTextureSize(const Sprite* sprite, const Rect& rect)
{
	// The size can be left empty in the second case, since it is read just for an empty rect.
	return rect.width + rect.height == 0 ? sprite->textureRect() : convertTextureSizeFromTexSize({}, rect);
}

Rect ViewHelper::convertTextureSizeFromTexSize(Size size, const Rect& rect)
{
	if(rect.width + rect.height == 0)
		return {0, 0, size.width, size.height};
	// A side of nothing at all could not be scaled to any size.
	const auto atLeast = [](float length) { return length == 0 ? 0.0001f : length; };
	return {rect.x, rect.y, atLeast(rect.width), atLeast(rect.height)};
}

Ref<Sprite> ViewHelper::createSimpleSprite(
	std::string_view name, Size size, Vec2 position, bool centred, bool fromSheet)
{
	const auto sprite = create<Sprite>(name, source(fromSheet));
	setScale(sprite.get(), size.width, size.height);
	if(centred)
		setCenter(sprite.get(), position.x, position.y);
	else
		setOrigin(sprite.get(), position.x, position.y);
	return sprite;
}

void ViewHelper::setSpriteTexture(Sprite* sprite, std::string_view path)
{
	// As large as the old one, also for what is scaling it just now.
	const Size size = sprite->contentSize();
	sprite->setPicture(path);
	sprite->setContentSize(size);
}

void ViewHelper::reDrawImageForSpriteSheet(Sprite* sprite, std::string_view frame)
{
	// A missing frame keeps the old picture, if there is one.
	if(sprite->texture() && !frame.empty() && !SheetCache::shared().frame(frame))
		Log::missing(frame);
	else
		sprite->setPicture(frame, Sprite::From::Sheet);
}

Ref<View> ViewHelper::createBaseLayer()
{
	const auto layer = create<View>();
	layer->setCascadesOpacity(true);
	return layer;
}

void ViewHelper::changeButtonImage(Button* button, std::string_view path)
{
	for(Sprite* picture : {button->normal(), button->pressedPicture()})
		if(picture)
			picture->setPicture(path);
}

void ViewHelper::tweakButtonHitArea(Button* button, Vec2 factor, Vec2 offset)
{
	// Growing starts from the present size, so a second call multiplies the first one's result.
	const Size size = button->contentSize();
	const Size larger = {size.width * factor.x, size.height * factor.y};
	const Vec2 growth = {larger.width - size.width, larger.height - size.height};
	for(Sprite* picture : {button->normal(), button->pressedPicture()})
	{
		if(!picture)
			continue;
		const Size shown = picture->contentSize();
		const Vec2 shift = {offset.x * shown.width, offset.y * shown.height};
		// Half the growth keeps the picture in the middle: from 100 by 40 with the factors 1.5 and
		// 2 the button becomes 150 by 80, and the picture moves by (25, 20) before the offset is
		// added.
		picture->setPosition(picture->position() + shift + growth * 0.5f);
	}
	button->setContentSize(larger);
}

Ref<View> ViewHelper::createDebugStringButton(std::string_view text, OnPress onPress, int tag, Size size)
{
	// To be seen on a black ground, too.
	constexpr Colour plate = {48, 44, 60};
	constexpr Colour red = {255, 0, 0};
	constexpr int boldFont = 1;
	const Vec2 middle = {size.width * 0.5f, size.height * 0.5f};
	const auto layer = create<View>();
	setContentSize(layer.get(), size.width, size.height);
	layer->setIgnoresAnchor(false);
	const Ref<Label> label = createTextLabel(text, boldFont, red, 16);
	fitIntoWidth(label.get(), size.width);
	// The press and the tag belong to the second picture, which has an opacity of 0. The plate
	// before it is what is seen, and the words come last.
	layer->put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = size,
			.centre = middle,
			.colour = plate,
			.opacity = 220},
		{.picture = "Images/util/effect_white_rect.png",
			.size = size,
			.centre = middle,
			.opacity = 0,
			.tag = tag,
			.onPress = std::move(onPress)},
		{.view = label, .centre = middle},
	});
	return layer;
}

std::string ViewHelper::getActualFontName(int type)
{
	const auto index = static_cast<size_t>(type);
	// Type 1 is "Helvetica-Bold"; -1 or 9 lies outside the table and gives an empty name.
	return std::string(type >= 0 && index < fontNames.size() ? fontNames[index] : "");
}

Ref<Label> ViewHelper::createTextLabel(std::string_view text, int fontType, Colour colour, float size)
{
	const Ref<Label> label(new Label);
	label->initWithSystemFont(getActualFontName(fontType), text, size * scale());
	label->setColour(colour);
	return label;
}

Ref<Label> ViewHelper::createTextLabelWithDimension(
	std::string_view text, int fontType, Colour colour, float size, Size box)
{
	const Ref<Label> label = createTextLabel(text, fontType, colour, size);
	// Cuts the font size to a whole number: 15 points at a factor of 1.25 are 18.75 and become 18.
	// The box keeps its fraction.
	label->setFontSize(static_cast<float>(static_cast<int>(size * scale())));
	label->setBox(box * scale());
	return label;
}

Ref<Label> ViewHelper::createBMLabel(std::string_view text, std::string_view font, Colour colour, float factor)
{
	const Ref<Label> label(new Label);
	label->initWithStyle(readableStyle(font, factor), text);
	label->setColour(colour);
	label->setFit(Vec2{1, 1} * styleScale(factor));
	return label;
}

Ref<Label> ViewHelper::createTTFLabel(std::string_view text, std::string_view font, Colour colour, float size)
{
	const Ref<Label> label(new Label);
	label->initWithFile(font, text, size * scale());
	label->setColour(colour);
	return label;
}

void ViewHelper::changeBMLabelScale(Label* label, float factor)
{
	// Replaces the fit but not the font, so the choice readableStyle made for the first factor
	// stays.
	label->setFit(Vec2{1, 1} * styleScale(factor));
}

void ViewHelper::changeLabelScale(Label* label, float size)
{
	label->setFontSize(size * scale());
}

Colour ViewHelper::createAddColor(Colour colour, int amount)
{
	// The sum is an int and is clamped before the cast: 250 + 20 stops at 255, where a byte would
	// wrap round to 14. A negative amount darkens, down to 0.
	const auto add = [&](int part) { return static_cast<uint8_t>(std::clamp(part + amount, 0, 255)); };
	return {add(colour.red), add(colour.green), add(colour.blue)};
}
