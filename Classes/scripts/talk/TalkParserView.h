#pragma once

#include "ModalView.h"
#include "TalkFileParser.h"

#include <string>

// Plays a talk over the running screen: one bubble for each side, a touch for the next message. A page of the tutorial
// may follow the last one.
class TalkParserView : public ModalView, public VantoCallBack
{
public:
	// With `talkName`.
	static constexpr Event<std::string_view> finished = "onTalkFinish";
	// There was nothing to say. Owners go on as after the other.
	static constexpr Event<std::string_view> invalid = "onTalkEventInvalidFinish";

	struct Options
	{
		// A path below the folder of the talks, or the number of a talk.
		std::string talkEventId;
		float firstDelay = 0.5f;
		// The owner takes it away itself.
		bool isRemoveByParent = false;
		// Of the side that speaks first; the other one speaks below it.
		float basePosY = 0;
		float spaceY = 100;
	};
	bool init(const Options& options);
	// Darkens the screen behind it with the first message.
	void addBg(Colour colour);
	void onTouchEnded(const Touch&) override;
	void eventFromView(std::string_view event, const Data& data) override;
	// Ends a talk that has nothing more to say.
	void onTalkInvalidFinish();
	// By its place in the talk's list, counted from 1; 0 is none.
	void playVoiceFromId(int number);

	// What the owner hears at the end.
	std::string talkName;

protected:
	void place(const Options& options, bool firstIsLeft);
	void begin(float delay);

	CHAT_DATA_HEADER header_;
	std::vector<CHAT_MSG_DEF> messages_;

private:
	void drawOneTalk();
	void playNext();
	void finish() { end(finished); }
	void end(const Event<std::string_view>& event);
	void onCancel();
	void onSkip();
	void onDemoEnd();

	size_t msgIndex_ = 0;
	Options options_;
	bool firstIsLeft_ = true;
	bool isInputBlocked_ = true;
};
