#pragma once

#include "AlphaLayer.h"
#include "TalkFileParser.h"

class CreationExecAnim_SquareEft;
class KtCaptureView_Text;

// A line of a tea talk: the speaker's face in a small window, the name, and a bubble as high as its lines. It moves on
// as others follow, and can burst into the card that it teaches.
class MtgMessageView : public AlphaLayer
{
public:
	enum MoveType
	{
		StandsOnIt = 0,
		HangsBelow = 1,
	};

	struct Options
	{
		CHAT_MSG_DEF chatInfo;
		// How it lies to its place.
		int moveType = HangsBelow;
		int chatIdx = 0;
		// The card that it teaches; 0 is none.
		int ktId = 0;
		// How the player says the card that is captured.
		std::function<void(int ktId, float delay)> playKtVoice = {};
	};
	// Transparent until it comes.
	bool init(const Options& options);
	void execAnim(float delay);
	void setPos(Vec2 place);
	void moveAsOld(float dy);
	// Greyed: others speak now.
	void setAsOld();
	// Just beyond its far edge, where the next one could begin.
	float getTopY() const;
	// How far the others move on for it.
	float getHeight() const { return height_ + 15; }
	// The bubble alone: its middle and its size.
	Rect getMsgRect() const;

	// The line begins to shine, as it teaches a card; false when it teaches none.
	bool captureKt_Ready(float delay);
	// It bursts, and the card's words are written in its place.
	void captureKt_Exec(float delay);

	int ktId = 0;
	int chatIdx = 0;
	int charaId = 0;
	// As it was last placed or moved on; a movement may still be on its way there.
	Vec2 pos;

private:
	void addBubble(int lines);
	void addFace(const CHAT_CH_FACE& face);
	void addWords(const std::string& text);
	void scatterWords(float delay);
	// The bubble's middle, in the view.
	Vec2 middle() const;

	std::function<void(int, float)> playKtVoice_;
	float height_ = 0;
	int moveType_ = HangsBelow;
	bool isLeft_ = false;
	CreationExecAnim_SquareEft* shine_ = nullptr;
	KtCaptureView_Text* captured_ = nullptr;
};
