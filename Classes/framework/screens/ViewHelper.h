#pragma once

#include "View.h"

#include <map>
#include <string>
#include <string_view>

// Builds and places views in logical points: 320 to the width of the screen, whatever the window.
class ViewHelper
{
public:
	// --- Places and sizes.
	static void setCenter(Node* node, float x, float y);
	// The upper left corner, or with `keepAnchor` whatever point the anchor names.
	static void setOrigin(Node* node, float x, float y, bool keepAnchor = false);
	static void setSizeOriginFit(Node* node, Size size);
	static void setContentSize(Node* node, float width, float height);
	// Shown that large, by its fit.
	static void setScale(Node* node, float width, float height);
	static void setContentSizeAndScale(Node* node, float width, float height);
	// Shrinks what is wider or higher than its room. A label's next text is as large as before.
	static void fitIntoWidth(Node* node, float width);
	static void fitIntoHeight(Node* node, float height);
	static Vec2 getScalePos(float x, float y);
	static Vec2 getPosionAsScale(float x, float y);
	static float getScalePosX(float x);
	static float getScalePosY(float y);
	static Vec2 getDownScalePos(float x, float y);
	static Size getDownScale(const Node* node);
	static float getCenterizeLabelLeftX(const Label* label);
	static std::map<int, Vec2> getLetterPosList(Label* label);
	static int calcZOrder(const Node* node);
	// A part of a picture, in pixels, made fit for `Sprite::setTextureRect`; an empty one means all that is shown.
	static Rect convertTextureSize(const Sprite* sprite, const Rect& rect);
	static Rect convertTextureSizeFromTexSize(Size size, const Rect& rect);

	// --- Pictures and containers.
	static Ref<Sprite> createSimpleSprite(
		std::string_view name, Size size, Vec2 position, bool centred = true, bool fromSheet = false);
	static void setSpriteTexture(Sprite* sprite, std::string_view path);
	static void reDrawImageForSpriteSheet(Sprite* sprite, std::string_view frame);
	static Ref<View> createBaseLayer();

	static void changeButtonImage(Button* button, std::string_view path);
	// Grows the part that takes the finger by a factor, and shifts the picture on it by a share of its size.
	static void tweakButtonHitArea(Button* button, Vec2 factor, Vec2 offset);
	static Ref<View> createDebugStringButton(std::string_view text, OnPress onPress, int tag, Size size);

	// --- Labels.
	static std::string getActualFontName(int type);
	static Ref<Label> createTextLabel(std::string_view text, int fontType, Colour colour, float size);
	static Ref<Label> createTextLabelWithDimension(
		std::string_view text, int fontType, Colour colour, float size, Size box);
	static Ref<Label> createBMLabel(std::string_view text, std::string_view font, Colour colour, float scale);
	static Ref<Label> createTTFLabel(std::string_view text, std::string_view font, Colour colour, float size);
	static void changeBMLabelScale(Label* label, float scale);
	static void changeLabelScale(Label* label, float size);

	// --- Movements, begun at once.
	static void pickedPlantAnim(Node* node);
	static void pickedFoodAnim(Node* node, float delay);

	static Colour createAddColor(Colour colour, int amount);
};
