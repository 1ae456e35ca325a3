/*
 * Collects messages given by the caller, in the order of the calls, instead of reading a file.
 */
#include "PgTalkParserView.h"

bool PgTalkParserView::init(const Options& options)
{
	place(options, true);
	return true;
}

void PgTalkParserView::addOneMsg(int charaId, std::string_view text, bool isLeft, CHAT_CH_FACE face)
{
	messages_.push_back({.text = std::string(text), .charaId = charaId, .isLeft = isLeft, .face = face});
}
