#pragma once

#include "CharaPortrait.h"

// A character's standing picture, with marks of emotion, a glowing outline, and a special face.
class FullCharaView : public CharaPortrait
{
public:
	enum Emotion
	{
		Sweat = 1,
		Blush = 2,
	};

	struct Options
	{
		int charaId = 0;
		float sizeCoef = 1;
		bool autoBlink = false;
	};
	bool init(const Options& options);

	void reDrawBody(int variant);
	// Nothing on a character whose face has no place for it.
	void addEmotionImage(int emotion);
	void resetEmotionImage();
	Sprite* createSuperFrameImage(int type);
	Sprite* getSuperFrameImage() const { return child<Sprite>(OutlineTag); }
	// Takes the place of eyes and mouth.
	void reDrawSpecialFace(int type);
	void setFlip(bool flipped) override;
	// Placed by the face instead of the picture's frame.
	void setPosForFaceCenter(Vec2 place, Vec2 anchor, bool alignVertical);

private:
	Rect scaled(const Rect& rect) const;

	float sizeCoef_ = 1;
};
