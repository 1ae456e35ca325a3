#pragma once

#include "AlphaLayer.h"
#include "TalkFileParser.h"

// How bubbles come: from the side where the face is.
void slideIn(Node* bubble, bool fromLeft, float delay);

// One speech bubble: a face in its ring, the name on a slip of paper, and what is said.
class TalkMessageView : public AlphaLayer
{
public:
	static constexpr Event<> finished = "onTalkMessageViewFinish";
	static constexpr Size size = {320, 100};

	struct Options
	{
		const CHAT_MSG_DEF& message;
	};
	// Transparent until it comes.
	bool init(const Options& options);
	void setPosY(float y);
	void execAnimWithMove(float delay);
	void execAnimWithFade(float delay);
	// What the same speaker says next.
	void reDrawMessage(const CHAT_MSG_DEF& message);
	// Whoever isn't speaking is darker.
	void setCurrentState(bool active);
	void setCurrentStateAfterDelay(bool active, float delay);
	void setAutoRemove(float seconds);
	void execRemove();
	void playVoice(std::string_view cue, float delay);

	int charaId() const { return charaId_; }
	bool isLeft() const { return isLeft_; }
	bool isRemoved() const { return isRemoved_; }

private:
	void addFace(const CHAT_MSG_DEF& message);
	void addName();

	int charaId_ = 0;
	bool isLeft_ = false;
	bool isRemoved_ = false;
	Vec2 textPos_;
};
