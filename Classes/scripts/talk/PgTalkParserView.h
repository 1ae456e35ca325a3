#pragma once

#include "TalkParserView.h"

// A talk whose messages are put together in the code.
class PgTalkParserView : public TalkParserView
{
public:
	bool init(const Options& options);
	void addOneMsg(int charaId, std::string_view text, bool isLeft, CHAT_CH_FACE face = {});
	void onStart(float delay) { begin(delay); }
};
