#pragma once

#include "AlphaLayer.h"
#include "Sprite.h"

#include <map>
#include <optional>
#include <string>

// A character as a picture with eyes and a mouth laid over it: they blink, speak and change their expression. The kinds
// of portrait differ by the frames' names and by where the parts lie.
class CharaPortrait : public AlphaLayer
{
public:
	enum Tag
	{
		BodyTag = 10000,
		EyeTag = 10001,
		MouthTag = 10002,
		EmotionTag = 10003,
		OutlineTag = 10004,
		SpecialFaceTag = 10005,
	};
	enum Eye
	{
		NormalEye = 1,
		ClosedEye = 2,
		NarrowEye = 3,
		LooksRight = 5,
		SmilingEye = 6,
		AngryEye = 9,
	};
	enum Mouth
	{
		NormalMouth = 1,
		OpenMouth = 2,
		SmilingMouth = 3,
		PoutingMouth = 5,
	};

	// Starts a chain of blinks, or lets the one that runs end.
	void setAutoBlink(bool blinks);
	void execBlink();
	void onBlinkFinish();
	void execBlinkWithDelay(float delay);
	// The eye to which a blink returns, unless it isn't to be kept.
	void reDrawEye(int state, bool keepAsBase = true);
	void reDrawMouse(int state);
	void reDrawEyeWithDelay(int state, float delay);
	void reDrawMouseWithDelay(int state, float delay);
	// 1 is the mouth, 2 the eye; 0 leaves it as it is.
	void reDrawAllParts(const std::map<int, int>& parts);
	// Opens and closes the mouth some times; in the end it is as it was set.
	void execSpeak(int count, float startDelay, float interval);
	void setAllColor(Colour colour) { setColour(colour); }
	void setAllColorWithAnim(Colour colour, float duration, float delay);
	virtual void setFlip(bool flipped);
	void setFlipInFaceCenter(bool flipped) { setFlip(flipped); }
	// Moves the picture from where it was put, just so far that both eyes, and the mouth if there is room for it, lie
	// within a part of its parent. Faces lie elsewhere in each picture: a place that suits most of them would cut off
	// an eye of some. It holds as well when the picture is mirrored or shows somebody else; whoever puts it elsewhere
	// calls this anew.
	void keepFaceWithin(const Rect& room);
	// Within 0.2 s; hidden after it has faded out.
	void viewFade(bool shown);
	void viewFadeDone() { setVisible(false); }

	Sprite* getBodyImage() const { return child<Sprite>(BodyTag); }
	Sprite* getEyeImage() const { return child<Sprite>(EyeTag); }
	Sprite* getMouseImage() const { return child<Sprite>(MouthTag); }
	int charaId() const { return charaId_; }
	bool isFlipped() const { return isFlipped_; }
	int baseEyeState() const { return baseEyeState_; }
	int baseMouthState() const { return baseMouthState_; }

protected:
	// One character in one kind of portrait. Parts are logical points from the upper left corner down.
	struct Look
	{
		int charaId = 0;
		std::string prefix;
		Size size;
		std::string bodyFrame;
		// The word of the expression and ".png" follow.
		std::string eyeStem;
		std::string mouthStem;
		Rect eye;
		Rect mouth;
		bool hasAngryEye = true;
	};
	// The first call builds the portrait, later ones show another character.
	void show(Look look);
	const Look& look() const { return look_; }
	// Puts a part of the picture in its place, mirrored with it.
	void placePart(Sprite* part, const Rect& rect) const;

private:
	void showMouth(int state);
	void moveIntoRoom();

	Look look_;
	std::optional<Rect> room_;
	Vec2 wayIntoRoom_;
	int charaId_ = 0;
	int baseEyeState_ = NormalEye;
	int baseMouthState_ = NormalMouth;
	int blinkCount_ = 0;
	bool autoBlink_ = false;
	bool isFlipped_ = false;
};
