#pragma once

#include "PartileBallMoveEffectView.h"
#include "SimpleFlashEffectView.h"
#include "View.h"

#include <string_view>

// The pictures of a brush stroke.
struct FudeLook
{
	std::string_view line = "Images/common/fude/fude_pattern6.png";
	std::string_view shadow = "Images/common/fude/fude_pattern6_shadow.png";
	float height = 20;
};

// Short effects that screens fire and forget: each goes by itself. Places and sizes are logical points.
class CommonEffectCreator
{
public:
	static void createCE_Touch(Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder);
	static Node* createCE_JewelButtonTouch(Node* parent, Vec2 place, Size size, Colour colour, float delay, int zOrder);
	static void createCE_ScaleImage(std::string_view image, Node* parent, Vec2 place, Size size, Colour colour,
		float duration, float scale, float delay, int zOrder, bool fromSheet);
	// Not yet added.
	static Ref<View> createCE_NewTypeStar(Size size, Vec2 place, float delay, Colour colour);
	// The band with a text that drifts across it.
	static void createCE_CutInMessage(
		Node* parent, std::string_view text, float posY, float delay, Colour bandColour, Colour textColour, int zOrder);
	static Ref<View> createCE_CutInMessageV2(
		std::string_view text, float posY, float delay, float textScale, Colour bandColour, Colour textColour);
	static void createCE_CutInMessageWithImage(
		Node* parent, std::string_view text, std::string_view imagePath, Size imageSize, Vec2 place, float delay);
	static void createCE_DrawLeftWindowCutIn(
		Node* parent, std::string_view text, float width, float y, float delay, int zOrder);
	static void createCE_NotEnoughMoney(Node* parent, Vec2 place, float delay, int zOrder);
	// Brush strokes that shoot in from the left and stay.
	struct FudeStroke
	{
		float y = 0;
		float rotation = 0;
		float delay = 0;
	};
	static void createCE_FudeStrokes(
		Node* parent, std::initializer_list<FudeStroke> strokes, const FudeLook& look = FudeLook());
	static void createCE_DrawFudeCutIn(Node* parent, float y1, float y2, float delay);
	static void createCE_FudeCutIn(Node* parent, int posY, float removeAfter);
	// Without a parent the bursts are started but not shown until somebody adds them.
	static Ref<SimpleFlashEffectView> createCE_HugeParticle_Rect(
		Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay);
	static Ref<SimpleFlashEffectView> createCE_HugeParticle_W(
		Node* parent, Vec2 place, float speed, Vec2 scale, Colour colour, float delay);
	static void createCE_BlackVoltex(
		Node* parent, Vec2 place, float size, Colour colour, std::string_view frameName, float hold);
	static PartileBallMoveEffectView* createCE_ParticleMoveBall(Node* parent, Vec2 from, Vec2 to, float speed,
		int ballSize, int particleSize, Colour colour, float delay, int zOrder);
	static Node* createCE_ChargeBall(Node* parent, Vec2 place, float sizeCoef, float animSpeed, Colour colour);

	// Letter by letter.
	static void createCE_Label_LetterInit(Label* label);
	static void createCE_Label_TeroTeroAnim(Label* label, float delay, float interval, float fadeTime);
	static void createCE_Label_ScaleFadeIn(Label* label, float delay, float interval, float time, Vec2 startScale);
	static void createCE_Label_ScaleFadeOut(Label* label, float delay, float interval, float time, Vec2 endScale);
};
