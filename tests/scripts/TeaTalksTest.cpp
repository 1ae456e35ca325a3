/*
 * Plays tea talks written in a small script and checks when they go on, what they report and what
 * they teach. A script is packed and written under the path from which KtMtgParserView then reads
 * it, so it must be written before the view is made. The view reports to its owner by events, and
 * the tests let time pass and tap until the owner's list holds one. One test reads the packed file
 * without a view.
 */
#include "CreationExecAnim_KtDetail.h"
#include "KtMtgParserView.h"
#include "MtgFile.h"
#include "MtgMessageView.h"
#include "PackedScript.h"
#include "StagedViews.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

constexpr std::string_view talks = "zul_data/kt_meeting/";

class TeaTalks : public StagedViews
{
protected:
	static constexpr Vec2 anywhere = {160, 100};

	// An empty talk writes nothing, so a test can put its own file there or leave it out. Use the
	// returned view only until removeAllChildren.
	KtMtgParserView* play(const std::string& talk, const std::string& name = "txt/talk.vomtg")
	{
		if(!talk.empty())
			package.write(std::string(talks) + name, packedScript(talk, packing::writeTeaTalk));
		auto* view = owner->add(create<KtMtgParserView>({.eventFilePath = name, .firstDelay = 0.2f}, owner.get()));
		view->onInit(0.5f);
		return view;
	}
	// Until a tap counts.
	static double secondsUntilHeard(const ViewOwner& listener)
	{
		// With an empty list the least result is 0.05, since a round taps, waits and only then
		// counts. A list that holds an old event gives 0 at once, so clear it before. Without an
		// answer the result is about 20.
		double seconds = 0;
		for(; seconds < 20 && listener.events.empty(); seconds += 0.05)
		{
			tap(anywhere);
			wait(0.05);
		}
		return seconds;
	}
};

TEST_F(TeaTalks, GoOnWithEachTap)
{
	play("enter nagi 60 -30\nnagi \"一\"\nme \"二\"\nkosuke \"三\"");
	// A tap before anything has been said uses up no line: three more are still needed for the
	// three lines.
	tap(anywhere);
	wait(0.6);
	for(int line = 0; line < 3; ++line)
	{
		EXPECT_THAT(owner->events, IsEmpty());
		tap(anywhere);
		wait(0.3);
	}
	EXPECT_THAT(owner->events, ElementsAre(KtMtgParserView::finished));
	tap(anywhere);
	EXPECT_EQ(owner->events.size(), 1u);
}

// What is to be seen first. Some words wait for their delay only, others for all of it, or for nothing.
TEST_F(TeaTalks, LetTheReaderWaitForWhatMoves)
{
	struct Wait
	{
		const char* command = nullptr;
		double seconds = 0;
	};
	// FOT 1 1 holds the reader for the sum, 2. MTO 0 3 holds nobody, though MTO 1 0.5 holds for
	// 1.5. Nobody with the number 77 has entered, so the 3 of that command doesn't count.
	constexpr Wait waits[] = {{"DSS", 0}, {"FIN nagi 3", 0}, {"FOT nagi 0 1", 1}, {"FOT nagi 1 1", 2},
		{"FAT nagi 1 1 100", 0}, {"MTO nagi 0 3 50 0", 0}, {"MTO nagi 1 0.5 50 0", 1.5}, {"MAD nagi 1 0 5 0", 1},
		{"MAB nagi 0 1 5 0 9", 1}, {"STO nagi 2 50 50", 0}, {"RTO nagi 2 90", 0}, {"FFI black 1 0", 1},
		{"FFI black 1 1", 2}, {"FFO black 0 1", 0}, {"MTO 77 3 0 0 0", 0},
		// It isn't there any more when its way would end.
		{"MTO nagi 1 0 50 0\nRMT nagi 0", 1}};
	for(const Wait& expected : waits)
	{
		// The command lies between two lines: the tap after the first lets it run, and the time is
		// taken until a tap ends the second.
		play("enter nagi 60 -30\nkosuke \"一\"\n" + std::string(expected.command) + "\nkosuke \"二\"");
		wait(0.6);
		tap(anywhere);
		EXPECT_NEAR(secondsUntilHeard(*owner), expected.seconds, 0.12) << expected.command;
		owner->events.clear();
		owner->removeAllChildren();
	}
}

TEST_F(TeaTalks, WithoutWordsGiveTheScreenBack)
{
	for(const char* name : {"txt/none.vomtg", "txt/empty.vomtg", "txt/silent.vomtg", "gc_none.vomtg", ""})
	{
		package.write(std::string(talks) + "txt/empty.vomtg", "");
		// One that only builds the stage.
		package.write(std::string(talks) + "txt/silent.vomtg",
			packing::ByteWriter().i32s({1, 100, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 1, 0}).bytes());
		play("", name);
		wait(0.1);
		EXPECT_THAT(owner->events, IsEmpty()) << name;
		wait(1);
		EXPECT_THAT(owner->events, ElementsAre(KtMtgParserView::invalid)) << name;
		EXPECT_THAT(owner->children(), IsEmpty()) << name;
		owner->events.clear();
	}
}

TEST_F(TeaTalks, TeachTheLastCardFirst)
{
	KtMtgParserView* talk = play(
		"nagi teaches=11 \"一\"\nme \"二\"\nkosuke teaches=21 \"三\"\nnagi teaches=12 \"四\"\nsuzu teaches=1 \"五\"");
	wait(0.6);
	secondsUntilHeard(*owner);
	EXPECT_THAT(talk->newCharas(), ElementsAre(1, 2));
	// Taught in the order 11, 21, 12, 1 and given back from the end. The line of me teaches
	// nothing and leaves no gap.
	EXPECT_THAT(talk->execCaptureKtMode(0), ElementsAre(1, 12, 21, 11));
	EXPECT_EQ(talk->specialKind(), 0);
}

// A tale may teach nothing, or end in its own way.
TEST_F(TeaTalks, EndWithoutCards)
{
	struct End
	{
		std::string name;
		std::string_view event;
		int kind = 0;
	};
	// The file's name decides, and as a whole: haru1 has a kind of its own, haru11 is an ordinary
	// tale.
	const End ends[] = {{"txt/talk.vomtg", KtMtgParserView::captureFinished, 0},
		{"txt/v29_ritsu.vomtg", KtMtgParserView::specialCaptureFinished, 2},
		{"txt/haru1.vomtg", KtMtgParserView::specialCaptureFinished, 4},
		{"txt/haru11.vomtg", KtMtgParserView::captureFinished, 0}};
	for(const End& end : ends)
	{
		KtMtgParserView* talk = play(end.kind ? "nagi teaches=11 \"一\"" : "nagi \"一\"", end.name);
		wait(0.6);
		secondsUntilHeard(*owner);
		owner->events.clear();
		EXPECT_EQ(talk->specialKind(), end.kind);
		EXPECT_THAT(talk->newCharas(), IsEmpty());
		talk->execCaptureKtMode(0.5f);
		wait(1.4);
		EXPECT_THAT(owner->events, IsEmpty());
		wait(0.3);
		EXPECT_THAT(owner->events, ElementsAre(end.event));
		owner->events.clear();
		owner->removeAllChildren();
	}
}

TEST_F(TeaTalks, AreReadAsTheyAreWritten)
{
	package.write(std::string(talks) + "txt/talk.vomtg",
		packedScript("put mi_byobu 240 -5 90 52\nenter nagi 60 -30\nenter kosuke 250 -40 from=right\n"
					 "nagi smile/open teaches=11 \"一\\n二\"\nwalk kosuke 43 -20\nsound se_ev_boyon\n"
					 "sound se_ut_suzu_zawa\nme \"三\"",
			packing::writeTeaTalk));
	const MTG_FILE talk = MTG_FILE::load("txt/talk.vomtg");
	// Two lines are spoken, but an entry comes before them, so nagi's words are at 1. Their line
	// break is kept as a plus sign.
	ASSERT_EQ(talk.lines.size(), 3u);
	EXPECT_EQ(talk.lines[1].ktId, 11);
	EXPECT_EQ(talk.lines[1].passage.text, "一+二");
	EXPECT_THAT(talk.pictures, ElementsAre("Images/mtg_items/mi_byobu.png"));
	EXPECT_THAT(
		talk.resources.sounds, ElementsAre("Sounds/se/evt/se_ev_boyon.mp3", "Sounds/se/util/se_ut_suzu_zawa.mp3"));
	EXPECT_TRUE(talk.cast.at(1).isLeft);
	EXPECT_FALSE(talk.cast.at(2).isLeft);
	// However many steps it takes, the way is as long as it should be.
	Vec2 kosuke = talk.cast.at(2).pos;
	for(const MTG_LINE& line : talk.lines)
		for(const ScriptCommand& command : line.passage.commands)
			if(command.code == "MAB")
			{
				// Arguments are read in turn, so the first three must be taken to reach the way:
				// in MAB nagi 0 1 5 0 9 it is 5 and 0. Only kosuke walks in this script, so every
				// such step is his.
				ScriptArguments arguments(command);
				for(int timing = 0; timing < 3; ++timing)
					arguments.number();
				kosuke.x += arguments.real();
				kosuke.y += arguments.real();
			}
	EXPECT_EQ(kosuke.x, 43);
	EXPECT_EQ(kosuke.y, 25);
}

TEST_F(TeaTalks, WhoeverComesInAndSpeaksHasTheFaceOnTheRightSide)
{
	const KtMtgParserView* talk = play("enter nagi 250 -30\nnagi \"一\"\nenter kosuke 60 -30\nkosuke \"二\"\n"
									   "bubble kosuke right\nkosuke \"三\"");
	for(int line = 0; line < 3; ++line)
	{
		wait(0.6);
		tap(anywhere);
	}
	// A bubble leaves room for the face.
	constexpr float screenMiddle = 160;
	std::vector<bool> isFaceOnLeft;
	for(const Ref<Node>& layer : talk->children())
		for(const auto& bubble : layer->all<MtgMessageView>())
			isFaceOnLeft.push_back(bubble->getMsgRect().x > screenMiddle);
	// Whoever enters at 250 has the face on the right, whoever enters at 60 on the left, until the
	// bubble command overrules the place for kosuke's second line.
	EXPECT_THAT(isFaceOnLeft, ElementsAre(false, true, false));
}
}
