/*
 * Builds a standing picture at a chosen scale and adds marks of emotion, an outline and a special
 * face to what CharaPortrait draws. Places come from the character's draw info in unscaled picture
 * points and go through scaled() before they are used. The marks live in a layer of their own, so
 * that they can be removed together and mirrored along with the body.
 */
#include "FullCharaView.h"

#include "CharaManager.h"
#include "ViewHelper.h"

#include <cmath>

bool FullCharaView::init(const Options& options)
{
	sizeCoef_ = options.sizeCoef;
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(options.charaId);
	const std::string& prefix = info.charaPrefix;
	// The sheet has to be held before show() asks for its frames.
	hold(CharaManager::createFullCharaImagePath(prefix));
	setAutoBlink(options.autoBlink);
	show({.charaId = options.charaId,
		.prefix = prefix,
		.size = info.fullImageSize * sizeCoef_,
		.bodyFrame = prefix + "_base.png",
		.eyeStem = prefix + "_eye_",
		.mouthStem = prefix + "_mouse_",
		.eye = scaled(info.fullEyeRect),
		.mouth = scaled(info.fullMouthRect)});
	add(ViewHelper::createBaseLayer(), 0, EmotionTag)->setCascadesColour(true);
	return true;
}

Rect FullCharaView::scaled(const Rect& rect) const
{
	return {rect.x * sizeCoef_, rect.y * sizeCoef_, rect.width * sizeCoef_, rect.height * sizeCoef_};
}

void FullCharaView::reDrawBody(int variant)
{
	// Variant 1 is the plain "_base.png"; 2 gives "_base2.png".
	const std::string number = variant == 1 ? "" : std::to_string(variant);
	ViewHelper::reDrawImageForSpriteSheet(getBodyImage(), look().prefix + "_base" + number + ".png");
}

void FullCharaView::addEmotionImage(int emotion)
{
	Node* emotions = child(EmotionTag);
	const Rect place = scaled(CharaManager::getCharaDrawInfo(charaId()).emotionRect);
	// A mark's tag is its emotion, so a second request for the same one adds nothing.
	if(emotions->child(emotion) || place.width <= 0)
		return;
	const std::string word = emotion == Sweat ? "sweat" : emotion == Blush ? "dere" : "";
	Sprite* mark =
		emotions->add(create<Sprite>(look().prefix + "_em_" + word + ".png", Sprite::From::Sheet), 0, emotion);
	placePart(mark, place);
}

void FullCharaView::resetEmotionImage()
{
	child(EmotionTag)->removeAllChildren();
}

Sprite* FullCharaView::createSuperFrameImage(int type)
{
	const std::string path = type == 1 ? "Images/characters/frame/mk_" + look().prefix + ".png"
									   : CharaManager::createFrameCharaImagePath(look().prefix);
	const Size size = look().size;
	Sprite* outline = add(ViewHelper::createSimpleSprite(path, size, {size.width / 2, size.height / 2}), 0, OutlineTag);
	outline->setFlippedX(isFlipped());
	// Type 0 is tinted with the character's own colour; the picture of type 1 keeps the colours it
	// has.
	if(type == 0)
		outline->setColour(CharaManager::getCharaPersonalColor(charaId(), 0));
	return outline;
}

void FullCharaView::reDrawSpecialFace(int type)
{
	// There is only this one, and not everybody has it.
	const Rect place = CharaManager::getCharaDrawInfo(charaId()).specialFaceRect;
	if(type != 1 || place.width <= 0)
		return;
	Sprite* face = add(create<Sprite>(look().prefix + "_dark_face.png", Sprite::From::Sheet), 0, SpecialFaceTag);
	placePart(face, scaled(place));
	// Hidden rather than removed, since blinking and speaking go on using these sprites.
	getEyeImage()->setVisible(false);
	getMouseImage()->setVisible(false);
}

void FullCharaView::setFlip(bool flipped)
{
	// Must come first: placePart() reads the new direction from it.
	CharaPortrait::setFlip(flipped);
	const Rect place = scaled(CharaManager::getCharaDrawInfo(charaId()).emotionRect);
	for(const Ref<Node>& mark : child(EmotionTag)->children())
		placePart(static_cast<Sprite*>(mark.get()), place);
}

void FullCharaView::setPosForFaceCenter(Vec2 place, Vec2 anchor, bool alignVertical)
{
	const auto whole = [](float value) { return std::trunc(value); };
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(charaId());
	const Size picture = info.fullImageSize;
	const float faceX = static_cast<float>(info.faceCenterX);
	const float centre = isFlipped() ? whole(picture.width - faceX) : faceX;
	// How far the face lies from the picture's middle, cut to whole points. With a width of 600, a
	// face at 280 and a scale of 0.5 this is -10, so the picture moves 10 to the right; mirrored,
	// the face is at 320 and the shift is 10.
	Vec2 shift = {whole(sizeCoef_ * whole(centre - picture.width / 2)), 0};
	if(alignVertical)
	{
		// A little below the eyes.
		const float eye = info.fullEyeRect.y;
		// Turns heights counted from the top into ones from the bottom. In a picture 1000 high
		// with eyes at 200 and mouth at 260, the face is at 1000 - 200 - 48 = 752, which is 252
		// above the middle.
		const float face = whole(picture.height - eye - 0.8f * std::abs(eye - info.fullMouthRect.y));
		shift.y = whole(sizeCoef_ * whole(face - picture.height / 2));
	}
	setAnchor(anchor);
	ViewHelper::setOrigin(this, place.x - shift.x, place.y - shift.y, true);
}
