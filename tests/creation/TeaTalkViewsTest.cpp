/*
 * Puts the views of a tea talk on a staged owner, lets time pass with wait, and compares
 * positions, texts and told events. The fixture's say builds a talk line at height 300 and notes
 * the voices it asks for. Tests that listen for an end pass the owner to the view as well, and
 * then look at both its events and its children, since telling the end and leaving the stage are
 * separate steps.
 */
#include "InstDetailView.h"
#include "KtGetInstAnimView.h"
#include "KtMtgCharaView.h"
#include "MtgJingleAnimView.h"
#include "MtgMessageView.h"
#include "StagedViews.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// The shadow has to be the actor's first child. Its box is in the actor's own coordinates, and is
// rounded because a scale such as 0.8 leaves small float errors.
Rect shadowOf(const KtMtgCharaView& actor)
{
	const Rect box = actor.children().front()->boundingBox();
	return {std::round(box.x), std::round(box.y), std::round(box.width), std::round(box.height)};
}

class TeaTalkViews : public StagedViews
{
protected:
	// The owner holds the line, and the returned pointer is only for looking at it. The voice
	// callback writes into this fixture. A ktId of 0 makes a line without a card.
	MtgMessageView* say(std::string_view text, int moveType = MtgMessageView::HangsBelow, int ktId = 0)
	{
		MtgMessageView* line =
			owner->add(create<MtgMessageView>({.chatInfo = {.text = std::string(text), .charaId = 1, .isLeft = true},
				.moveType = moveType,
				.ktId = ktId,
				.playKtVoice = [this](int id, float) { voiced.push_back(id); }}));
		line->setPos({0, 300});
		return line;
	}

	// Card ids in the order in which their voices were asked for.
	std::vector<int> voiced;
};

TEST_F(TeaTalkViews, LinesAreAsHighAsTheirText)
{
	struct Case
	{
		std::string_view text;
		float height = 0;
	};
	// With a height of 40 the hanging line takes 55, ends at 300 - 40 - 10 = 250, and has its box
	// from 260 to 300. The message rect gives the middle of that box instead, 280. A standing line
	// mirrors this upwards and ends at 350.
	for(const Case& one : {Case{"一", 40}, Case{"一+二+三", 68}})
	{
		SCOPED_TRACE(one.text);
		const MtgMessageView* hanging = say(one.text);
		EXPECT_EQ(hanging->getHeight(), one.height + 15);
		EXPECT_EQ(hanging->getTopY(), 300 - one.height - 10);
		EXPECT_EQ(hanging->getMsgRect(), (Rect{190, 300 - one.height / 2, 240, one.height}));
		EXPECT_EQ(hanging->boundingBox(), (Rect{0, 300 - one.height, 320, one.height}));
		const MtgMessageView* standing = say(one.text, MtgMessageView::StandsOnIt);
		EXPECT_EQ(standing->getTopY(), 300 + one.height + 10);
		EXPECT_EQ(standing->boundingBox(), (Rect{0, 300, 320, one.height}));
	}
}

// Who reads fast taps while the last line is still coming in.
TEST_F(TeaTalkViews, LinesMakeRoomBeforeTheyHaveArrived)
{
	MtgMessageView* line = say("一");
	// The move and the ageing come before any time has passed. The entry animation must not undo
	// them: the line still ends at 300 - 55 = 245, fully opaque and tinted. 55 is the height of a
	// line with one row.
	line->execAnim(0.1f);
	line->moveAsOld(-55);
	line->setAsOld();
	wait(1);
	EXPECT_EQ(line->position(), (Vec2{0, 245}));
	EXPECT_EQ(line->opacity(), 255);
	EXPECT_NE(line->colour(), white);
}

TEST_F(TeaTalkViews, LinesBurstIntoTheirCard)
{
	package.table("kt_master", "id:int,words:text,breakAt:int,voice:text,owner:text,file:text,effect:text,face:text,"
							   "voiceLength:int,worldLine:int\n11,ひと息,0,rj,nagi,rj_a,heal_all,sm_sm,169,0\n");
	// Without a card there is nothing to burst into, so getting ready is refused.
	EXPECT_FALSE(say("茶")->captureKt_Ready(0));
	MtgMessageView* line = say("お茶です", MtgMessageView::HangsBelow, 11);
	line->execAnim(0);
	// Ageing tints the line, so the white at the end shows that the capture has reset its colour.
	line->setAsOld();
	// Getting ready keeps the old words however long it lasts. Only captureKt_Exec swaps them for
	// those of the card, and it asks for the voice at once, before any wait.
	ASSERT_TRUE(line->captureKt_Ready(0.2f));
	wait(1);
	EXPECT_TRUE(shows("お茶です"));
	EXPECT_FALSE(shows("ひと息"));
	line->captureKt_Exec(0.4f);
	EXPECT_THAT(voiced, ElementsAre(11));
	wait(2);
	EXPECT_TRUE(shows("ひと息"));
	EXPECT_EQ(line->colour(), white);
}

TEST_F(TeaTalkViews, ActorsKeepTheMeasureOfTheirShadow)
{
	KtMtgCharaView* actor = owner->add(create<KtMtgCharaView>({.charaId = 1, .charaScale = 0.8f}));
	actor->setPos({160, 240});
	EXPECT_EQ(actor->boundingBox(), (Rect{60, 140, 200, 200}));
	EXPECT_EQ(shadowOf(*actor), (Rect{40, -10, 120, 40}));
	// The change is made twice to show that it starts from the first measure each time. The width
	// goes from 120 to 60 and not to 30, and the middle moves from 100 to 110 and not to 120.
	for(int times = 0; times < 2; ++times)
		actor->changeShadow({10, 5}, {0.5f, 1});
	EXPECT_EQ(shadowOf(*actor), (Rect{80, -5, 60, 40}));
}

TEST_F(TeaTalkViews, ActorsHaveFewerFaces)
{
	KtMtgCharaView* actor = owner->add(create<KtMtgCharaView>({.charaId = 1}));
	// Eye 4 is replaced by 5 on this actor, while 3 is kept.
	actor->setFace(4, 2);
	EXPECT_EQ(actor->figure().eyeState(), 5);
	actor->setFace(3, 1);
	EXPECT_EQ(actor->figure().eyeState(), 3);
}

TEST_F(TeaTalkViews, TitleGoesByItself)
{
	for(const auto& [type, kind] :
		{std::pair{MtgJingleAnimView::ZodiacTale, "ゾ\nル\nム"}, {MtgJingleAnimView::TeaTalk, "お\n茶"}})
	{
		SCOPED_TRACE(kind);
		owner->events.clear();
		owner->add(create<MtgJingleAnimView>({.mtgTitle = "ラーメン", .jingleType = type}, owner.get()));
		// The end is told between 3.6 and 3.8 seconds, and the view is gone by 4.2. The title runs
		// downwards, so its long sound mark is turned upright.
		wait(3.6);
		EXPECT_TRUE(shows(kind));
		EXPECT_TRUE(shows("ラ\n┃\nメ"));
		EXPECT_THAT(owner->events, IsEmpty());
		wait(0.2);
		EXPECT_THAT(owner->events, ElementsAre(MtgJingleAnimView::done));
		wait(0.4);
		EXPECT_THAT(owner->children(), IsEmpty());
	}
}

TEST_F(TeaTalkViews, ToolIsShownUntilItIsTouched)
{
	owner->add(create<KtGetInstAnimView>({.instId = 100, .instPos = {160, 300}, .delay = 0.5f}, owner.get()));
	// This tap falls within the delay of 0.5 and must be ignored, or the tool would be gone before
	// it was seen.
	tap(Vec2{160, 240});
	wait(5);
	EXPECT_TRUE(shows("生成に必要な霊具"));
	EXPECT_THAT(owner->events, IsEmpty());
	tap(Vec2{160, 240});
	// A second tap while it closes must not tell the end again.
	tap(Vec2{160, 240});
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(KtGetInstAnimView::closed));
	EXPECT_THAT(owner->children(), IsEmpty());
}
}
