/*
 * Plays short talks by touch and checks their words and how they end. Talks::play packs the text
 * to a fixed path and opens a TalkParserView with owner as its listener; the view tells its end
 * through owner->events and leaves owner. A talk put together by calls instead of a script, and a
 * tutorial without its script, have to end in the same orderly way.
 */
#include "PackedScript.h"
#include "PgTalkParserView.h"
#include "SpTutorialView_Place.h"
#include "StagedViews.h"
#include "TalkTutorialImage.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

class Talks : public StagedViews
{
protected:
	static constexpr Vec2 openPlace = {160, 60};

	TalkParserView* play(const std::string& talk, float firstDelay = 0.5f)
	{
		package.write("zul_data/talk_data/talk.vocht", packedScript(talk, packing::writeTalk));
		TalkParserView* view = owner->add(create<TalkParserView>(
			{.talkEventId = "talk.vocht", .firstDelay = firstDelay, .basePosY = 280}, owner.get()));
		// The finished event carries this name as its value.
		view->talkName = "talk";
		return view;
	}
};

TEST_F(Talks, GoOnWithEachTouch)
{
	play("nagi \"鬼滅一\"\nkosuke \"二\"\nnagi \"三\"");
	// Before anybody speaks a touch skips nothing.
	tap(openPlace);
	wait(1);
	// Written as 鬼滅 and shown as 鬼討: the word is exchanged on the way to the screen.
	EXPECT_TRUE(shows("鬼討一"));
	EXPECT_FALSE(shows("二"));
	for(const char* next : {"二", "三"})
	{
		tap(openPlace);
		wait(1);
		EXPECT_TRUE(shows(next));
	}
	EXPECT_THAT(owner->events, IsEmpty());
	// The first touch ends the talk; the second, right behind it, mustn't end it again.
	tap(openPlace);
	tap(openPlace);
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(TalkParserView::finished));
	EXPECT_EQ(owner->values[0].text(), "talk");
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Talks, MayEndWithAPage)
{
	play("picture 3\nnagi \"一\"");
	wait(1);
	tap(openPlace);
	wait(2);
	EXPECT_THAT(owner->events, IsEmpty());
	// The picture comes first in the text but opens after the last words, as the newest child of
	// the talk. The talk isn't finished until it is closed.
	auto* page = dynamic_cast<TalkTutorialImage*>(owner->children().back()->children().back().get());
	ASSERT_TRUE(page);
	page->onCloseButton();
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(TalkParserView::finished));
}

TEST_F(Talks, WithoutWordsEndOnce)
{
	owner->add(create<TalkParserView>({.talkEventId = "none.vocht"}, owner.get()));
	for(int touches = 0; touches < 5; ++touches)
	{
		tap(openPlace);
		wait(0.5);
	}
	// However often it is touched, a talk that can't be read tells so once.
	EXPECT_THAT(owner->events, ElementsAre(TalkParserView::invalid));
	owner->add(create<SpTutorialView_Place>({.place = "home"}, owner.get()))->onStartWithDelay(0);
	wait(20);
	// A tutorial without words tells the usual end, not `invalid`.
	EXPECT_THAT(owner->events, ElementsAre(TalkParserView::invalid, SpTutorialView_Place::finished));
	EXPECT_THAT(owner->children(), IsEmpty());
}

TEST_F(Talks, MayBePutTogetherInTheCode)
{
	PgTalkParserView* talk = owner->add(create<PgTalkParserView>({.basePosY = 280}, owner.get()));
	// Messages are added before onStart. The `+` becomes a line break.
	talk->addOneMsg(1, "昨日+の話", true);
	talk->onStart(0);
	wait(1);
	EXPECT_TRUE(shows("昨日\nの話"));
	tap(openPlace);
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(TalkParserView::finished));
}
}
