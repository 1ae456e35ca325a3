/*
 * Brings companions back one at a time. greetNext shows a speech bubble for whoever is last in
 * waiting_; when the bubble reports its end, onOneCharaMessageFinish takes that character off the
 * list, tells joined and opens a dialog. Closing the dialog calls greetNext again, until the list
 * is empty and the view closes with finished.
 */
#include "QuestMenu_CharaReJoin.h"

#include "CharaManager.h"
#include "GameViewUtil.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "TalkMessageView.h"

namespace {
struct Greeting
{
	int charaId = 0;
	std::string_view line;
	std::string_view voice;
};
constexpr Greeting greetings[] = {{4, "あっ、いた！", "fumu"}, {5, "やあやあ♪", "yaya"}, {6, "どうもっす。", "usu"},
	{12, "待っておったぞ。", "umu_karui"}};
}

bool QuestMenu_CharaReJoin::init(const Options& options)
{
	// Turned round so that the next one can be taken cheaply from the end: 4, 5, 7 is kept as 7,
	// 5, 4, and 4 speaks first.
	waiting_.assign(options.charaIds.rbegin(), options.charaIds.rend());
	veil(black, 128, {.seconds = 0.3f});
	after(0.2f, [this] { greetNext(); });
	return true;
}

void QuestMenu_CharaReJoin::greetNext()
{
	if(waiting_.empty())
		return close(finished);
	// Only looked at here; onOneCharaMessageFinish reads the same entry again and removes it.
	const int charaId = waiting_.back();
	const Greeting* greeting = firstOf(greetings, [=](const Greeting& one) { return one.charaId == charaId; });
	// Who has nothing to say is only announced.
	if(!greeting)
		return onOneCharaMessageFinish();
	TalkMessageView* bubble =
		add(create<TalkMessageView>({.message = {.text = std::string(greeting->line), .charaId = charaId}}, this));
	bubble->setPosY(ScreenPlaces::middle());
	GameViewUtil::execInitSlideAnim(bubble, true, 0.3f, 0.2f);
	bubble->setAutoRemove(1);
	bubble->playVoice(greeting->voice, 0.2f);
}

void QuestMenu_CharaReJoin::onOneCharaMessageFinish()
{
	const int charaId = waiting_.back();
	waiting_.pop_back();
	tell(joined, charaId);
	const std::string text = CharaManager::getCharaNameFromId(charaId) + "と再合流しました。";
	add(create<SimpleDialogView>(
		withHint(charaId, {.height = 90, .lines = {{text, 0, 20}}, .onClosed = [this] { greetNext(); }})));
	SoundProManager::sharedManager().playButtonSE(10);
}

SimpleDialogView::Options QuestMenu_CharaReJoin::withHint(int charaId, SimpleDialogView::Options news)
{
	// Added above and below: a dialog of height 90 grows to 118 and its lines move up by 14. The
	// hint is appended after that shift, so its own place stays at -32.
	constexpr float room = 14;
	if(QuestManager::getDeckCharaIds(false).contains(charaId))
		return news;
	news.height += static_cast<int>(2 * room);
	news.headline.above += room;
	for(DialogLine& line : news.lines)
		line.above += room;
	news.lines.push_back({"※今は満席です。「支度」で入れ替えられます。", -32, 13, {255, 255, 200}});
	return news;
}

void QuestMenu_CharaReJoin::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<QuestMenu_CharaReJoin> events[] = {
		{TalkMessageView::finished, &QuestMenu_CharaReJoin::onOneCharaMessageFinish},
	};
	hear(*this, events, event, data);
}
