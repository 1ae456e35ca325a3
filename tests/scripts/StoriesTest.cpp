/*
 * Plays short stories, written as text in the tests, and checks what the player gets to see.
 * Stories::play packs the text to a fixed path and puts a TextEventView on the stage; wait and tap
 * move it on, shows and all look at what is visible, and owner->events tells how it ended. The
 * path is shared, so each play writes over the story before it. The settings live in
 * VantoGameData, outside the view, and the tests that need special ones set them before they play.
 */
#include "Button.h"
#include "CharaManager.h"
#include "DemoPackage.h"
#include "FullCharaView.h"
#include "PackedScript.h"
#include "SimpleDialogYesNoView.h"
#include "Sound.h"
#include "Sprite.h"
#include "StagedViews.h"
#include "TextEventChoiceView.h"
#include "TextEventConfigView.h"
#include "TextEventView.h"
#include "TextEventView_MsgWindow.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;

// Finds the visible nodes of one type below a node, parents before their children. The starting
// node itself is never among the matches. The pointers are only borrowed and last no longer than
// the tree.
template <class T>
void collect(const Node& node, std::vector<T*>& found)
{
	// Whatever lies below a hidden node can't be seen either, so the whole branch is left out.
	if(!node.visible())
		return;
	for(const Ref<Node>& child : node.children())
	{
		if(auto* match = dynamic_cast<T*>(child.get()))
			found.push_back(match);
		collect(*child, found);
	}
}

class Stories : public StagedViews
{
protected:
	static constexpr Vec2 openPlace = {160, 250};
	static constexpr Vec2 settingsPlace = {160, 15};

	// The view belongs to owner and leaves it when the story ends, so the returned pointer mustn't
	// be used after that.
	TextEventView* play(const std::string& story)
	{
		package.write("zul_data/event_data/story.voevt", packedScript(story, packing::writeStory));
		return owner->add(create<TextEventView>({.eventFilePath = "story.voevt"}, owner.get()));
	}
	// With a touch, once its text is there.
	static void turnPage()
	{
		tap(openPlace);
		wait(1);
	}
	template <class T>
	std::vector<T*> all() const
	{
		std::vector<T*> found;
		collect(*owner, found);
		return found;
	}
};

TEST_F(Stories, NothingHoldsAPageForEver)
{
	const char* held[] = {
		// Waits on a page that types nothing.
		"FWT 20\n- \"\"\n- \"後\"",
		"NMW\n- \"\"\n- \"後\"",
		// Whoever moves is taken away, at once or with the whole stage.
		"CHA nagi 100 222 55 shown 1 0\nMTO nagi 50 0 10 10\nRMT nagi 0\n- \"前\"\n- \"後\"",
		"CHA nagi 100 222 55 shown 1 0\nRTO nagi 50 90\nRFS\n- \"前\"\n- \"後\"",
		// A question without answers.
		"ask \"\"\n- \"後\"",
		// Nobody is there to be changed.
		"CHE nagi closed 0\nFAR nagi 1 2 100 100 0\nTAC nagi\nCBD nagi 1\nSFR nagi 1 0\nSCF cut:nagi smile open\n"
		"- \"前\"\n- \"後\"",
		"scene 0.1\n- \"後\"",
	};
	for(const char* story : held)
	{
		play(story);
		wait(1);
		// Some of these stories have already gone on by themselves. Another touch would then turn
		// the last page and end the story.
		if(!shows("後"))
			turnPage();
		EXPECT_TRUE(shows("後")) << story;
		owner->removeAllChildren();
	}
}

TEST_F(Stories, EndOnceWhateverTurnsThePages)
{
	// Pages turn by themselves here while a touch comes with every frame, 300 of them in five
	// seconds. The two together mustn't tell the end twice.
	GAME_EVENT_CONFIG config;
	config.isAutoPage = 1;
	VantoGameData::setEventConfig(config);
	for(const char* ending : {"plain", "white", "black", "slash", "warp"})
	{
		play(std::string("next ep_0/ep_0_2\nends ") + ending + "\n- \"一\"\n- \"二\"");
		for(int i = 0; i < 300; ++i)
		{
			tap(openPlace);
			wait(1.0 / 60);
		}
		EXPECT_THAT(owner->events, ElementsAre(TextEventView::continues)) << ending;
		// The story names its successor without an ending; the event carries the name of the file.
		EXPECT_EQ(owner->values.at(0).list().at(0).text(), "ep_0/ep_0_2.voevt");
		EXPECT_THAT(owner->children(), IsEmpty()) << ending;
		owner->events.clear();
		owner->values.clear();
	}
	// A story of nothing but another answer's page, and one that isn't there, end in a later frame than they began.
	play("answer 3\n- \"一\"");
	EXPECT_THAT(owner->events, IsEmpty());
	wait(1);
	EXPECT_THAT(owner->events, ElementsAre(TextEventView::finished));
	owner->add(create<TextEventView>({.eventFilePath = "none.voevt", .touchWaitTime = 0}, owner.get()));
	wait(1);
	// The events weren't cleared in between, so the list still holds the end of the story before.
	EXPECT_THAT(owner->events, ElementsAre(TextEventView::finished, TextEventView::invalid));
}

TEST_F(Stories, AreTypedAtAnySpeed)
{
	// -3 and 99 have to be taken as speeds that still work: ten letters aren't all there after
	// 0.15 seconds, but they are after 1.65.
	for(const int speed : {-3, 1, 5, 99})
	{
		GAME_EVENT_CONFIG config;
		config.textSpeedType = speed;
		VantoGameData::setEventConfig(config);
		play("- \"一二三四五六七八九十\"");
		wait(0.15);
		EXPECT_FALSE(shows("十")) << speed;
		wait(1.5);
		EXPECT_TRUE(shows("一二三四五六七八九十")) << speed;
		owner->removeAllChildren();
	}
}

// It takes several steps at once between two pictures.
TEST_F(Stories, ASlowMachineTypesNoSlower)
{
	play("- \"一二三四五六七八九十\"");
	for(int step = 0; step < 60; ++step)
		Stage::shared().step();
	EXPECT_TRUE(shows("十"));
}

TEST_F(Stories, AnswersLeadToTheirPages)
{
	// A name of three letters, one of which parts answers.
	CharaManager::savedPlayerName = "葛+葉";
	play("ask \"MY_NAMEです\" \"いいえ\"\nanswer 1\n- \"一番\"\nanswer 2\n- \"二番\"\ntogether\n- \"皆\"");
	wait(1);
	const std::vector<TextEventChoiceView*> choices = all<TextEventChoiceView>();
	ASSERT_EQ(choices.size(), 1u);
	EXPECT_TRUE(shows("葛+葉です"));
	std::vector<Button*> buttons;
	collect(*choices[0], buttons);
	// The `+` of the name mustn't part the answers. If it did, there would be three buttons.
	EXPECT_EQ(buttons.size(), 2u);
	choices[0]->onChoiceSelected(2);
	wait(1);
	EXPECT_TRUE(shows("二番"));
	turnPage();
	// The pages of answer 1 are passed over, and those after `together` follow whichever answer
	// was given.
	EXPECT_TRUE(shows("皆"));
	EXPECT_THAT(owner->events, IsEmpty());
}

TEST_F(Stories, StandStillWhileTheSettingsAreOpen)
{
	play("- \"一二三四五六七八九十\"\n- \"後\"");
	wait(0.3);
	tap(settingsPlace);
	wait(2);
	// More than two seconds have gone by, enough to type the ten letters, but the time with the
	// settings open mustn't count.
	EXPECT_FALSE(shows("十"));
	ASSERT_EQ(all<TextEventConfigView>().size(), 1u);
	all<TextEventConfigView>()[0]->onClose();
	wait(2);
	EXPECT_TRUE(shows("十"));
	// Past the story, from the middle of a page.
	tap(settingsPlace);
	wait(1);
	ASSERT_EQ(all<TextEventConfigView>().size(), 1u);
	const int speed = VantoGameData::getEventConfig().textSpeedType;
	all<TextEventConfigView>()[0]->changeValue(1, 1);
	// Leads to a question first; the story is skipped only after a yes.
	all<TextEventConfigView>()[0]->onSkipButton();
	wait(1);
	std::vector<SimpleDialogYesNoView*> questions = all<SimpleDialogYesNoView>();
	ASSERT_EQ(questions.size(), 1u);
	questions[0]->onYes();
	wait(3);
	EXPECT_THAT(owner->events, ElementsAre(TextEventView::finished));
	// The settings were left by skipping, not by onClose, and the change has to be kept all the
	// same.
	EXPECT_EQ(VantoGameData::getEventConfig().textSpeedType, speed - 1) << "faster: a shorter pause";
}

TEST_F(Stories, NoPageTurnsByItselfAsSoonAsTheSettingsClose)
{
	GAME_EVENT_CONFIG config;
	config.isAutoPage = 1;
	config.autoPageSpeedType = 5;
	VantoGameData::setEventConfig(config);
	play("- \"一\"\n- \"後\"");
	wait(0.5);
	tap(settingsPlace);
	wait(2);
	ASSERT_EQ(all<TextEventConfigView>().size(), 1u);
	all<TextEventConfigView>()[0]->onClose();
	// The two seconds behind the settings are longer than the page's pause. If they counted, the
	// page would turn at once; it may do so only between 0.4 and 1.4 seconds after they close.
	wait(0.4);
	EXPECT_TRUE(shows("一"));
	wait(1);
	EXPECT_TRUE(shows("後"));
}

TEST_F(Stories, APageThatTurnsByItselfWaitsBehindItsLastLetter)
{
	GAME_EVENT_CONFIG config;
	config.textSpeedType = 5;
	config.isAutoPage = 1;
	config.autoPageSpeedType = 5;
	VantoGameData::setEventConfig(config);
	play("- \"一二三四五六七八九十\"\n- \"後\"");
	// Goes on one step at a time until the last letter is there, so the times below are counted
	// from that moment. The page has to turn between 0.8 and 1.4 seconds later; a pause counted
	// from the page's beginning would be over too soon.
	for(int step = 0; step < 120 && !shows("十"); ++step)
		wait(Stage::stepSeconds);
	wait(0.8);
	EXPECT_TRUE(shows("十"));
	wait(0.6);
	EXPECT_TRUE(shows("後"));
}

TEST_F(Stories, ANamePlateGoesWithItsSpeaker)
{
	play("SPK 1\nSPK 0\n- \"\"");
	wait(0.5);
	EXPECT_FALSE(shows("凪"));
	// The same without SPK 0: it proves that the plate can be seen at all, so its absence above
	// means something.
	play("SPK 1\n- \"\"");
	wait(0.5);
	EXPECT_TRUE(shows("凪"));
}

TEST_F(Stories, TheBeginningOfATextCanBeShownAlone)
{
	const std::string words = "一 二\n三四";
	auto* window = owner->add(create<TextEventView_MsgWindow>({}));
	window->setText(words);
	window->setTextWithRange(4, 6);
	std::vector<Label*> labels;
	collect(*window, labels);
	// The window has other labels too. This one holds the whole text from the start, and letters
	// not yet told are hidden by their opacity.
	std::erase_if(labels, [&](const Label* label) { return label->text() != words; });
	ASSERT_EQ(labels.size(), 1u);
	// Spaces and line breaks count as letters: 0 is 一, 1 the space, 2 二, 3 the line break, 4 三 and
	// 5 四. So 三 is the last letter to be seen.
	EXPECT_EQ(labels[0]->letter(4)->opacity(), 255);
	EXPECT_EQ(labels[0]->letter(5)->opacity(), 0);
}

TEST_F(Stories, TheWindowComesBackHoweverFastPagesTurn)
{
	play("FWN 0 0.5 0.5\nnagi \"一\"\nFWN 1 0 0\nnagi \"二\"");
	// The touch comes before the times of the first FWN have run out. What is left of it mustn't
	// hide the window again after the second FWN has brought it back.
	wait(0.4);
	tap(openPlace);
	wait(2);
	EXPECT_TRUE(shows("二"));
	ASSERT_EQ(all<TextEventView_MsgWindow>().size(), 1u);
	EXPECT_EQ(all<TextEventView_MsgWindow>()[0]->opacity(), 255);
}

TEST_F(Stories, TheWindowIsThereWhileANewSceneAppears)
{
	play("nagi \"一\"\nscene 0.1\nnagi \"二\"");
	wait(1);
	tap(openPlace);
	wait(0.8);
	ASSERT_EQ(all<TextEventView_MsgWindow>().size(), 1u);
	EXPECT_EQ(all<TextEventView_MsgWindow>()[0]->opacity(), 255);
}

// The second cover closes while the first one still opens.
TEST_F(Stories, NoPageIsTurnedBehindACover)
{
	play("scene 0.1\nscene 1\nnagi \"一\"\nnagi \"二\"");
	// Ten touches in two seconds, all before the page is open to view. Had one of them turned it,
	// 一 would be gone below.
	for(int i = 0; i < 10; ++i)
	{
		wait(0.2);
		tap(openPlace);
	}
	wait(0.6);
	EXPECT_TRUE(shows("一"));
}

TEST_F(Stories, WhoSpeaksIsNamedAgain)
{
	// Behind the cover of a scene.
	play("nagi \"一\"\nscene 0.1\nnagi \"二\"");
	wait(1);
	tap(openPlace);
	wait(3);
	EXPECT_TRUE(shows("二"));
	// The speaker is the same as on the page before, but the scene took the name plate away.
	// Comparing speakers alone would leave it out.
	EXPECT_TRUE(shows("凪"));
	owner->removeAllChildren();

	// After the pages of another answer.
	play("ask \"a\" \"b\"\nanswer 1\nnagi \"一\"\nanswer 2\nnagi \"二\"");
	wait(1);
	ASSERT_EQ(all<TextEventChoiceView>().size(), 1u);
	// nagi also speaks on the pages of answer 1, which are skipped here. They mustn't count as
	// having named her already.
	all<TextEventChoiceView>()[0]->onChoiceSelected(2);
	wait(2);
	EXPECT_TRUE(shows("二"));
	EXPECT_TRUE(shows("凪"));
}

TEST_F(Stories, APageWaitsForItsLongestVoice)
{
	play("PVO nagi/yoshi 3\nPVO kosuke/ora\n- \"一\"\n- \"後\"");
	wait(1);
	turnPage();
	// The touch at 1 second must do nothing, and the one at 4 seconds turns the page. The second
	// voice is written last but mustn't shorten the wait for the first.
	EXPECT_FALSE(shows("後"));
	wait(2);
	turnPage();
	EXPECT_TRUE(shows("後"));
}

TEST_F(Stories, AGiftIsGivenOnce)
{
	CharaManager& characters = CharaManager::sharedManager();
	const int before = characters.getCharaBaseInfo(1).add_Atk;
	for(int times = 0; times < 2; ++times)
	{
		play("CRT nagi 1 3\n- \"\"");
		wait(1);
		owner->removeAllChildren();
		EXPECT_TRUE(CharaManager::isCharaKizunaPowerUpFlag(1, 1));
		// The same sum both times: the second play meets the flag that the first one set and adds
		// nothing, or it would be 8 more.
		EXPECT_EQ(characters.getCharaBaseInfo(1).add_Atk, before + 4);
	}
}

TEST_F(Stories, AClearedBackgroundCanComeBack)
{
	play("BGI koyomi_ryo\n- \"一\"\nBGI clear\n- \"二\"\nBGI koyomi_ryo\n- \"三\"");
	// The view has sprites of its own, so only the difference from page to page tells whether the
	// background is there.
	const auto pictures = [this] { return all<Sprite>().size(); };
	wait(1);
	const size_t withPicture = pictures();
	turnPage();
	EXPECT_EQ(pictures(), withPicture - 1);
	turnPage();
	EXPECT_EQ(pictures(), withPicture);
}

TEST_F(Stories, OrdersReachTheSuccessorOfWhoeverLeaves)
{
	play("CHA nagi 100 222 55 shown 1 0\n- \"一\"\nRMT nagi 1\nCHA nagi 100 222 55 shown 1 0\nMTO nagi 0.1 0 250 "
		 "222\n- \"二\"");
	wait(1);
	// The first figure is still leaving when the second one comes under the same name. MTO has to
	// move the new one, the only one left a second later, from 100 towards 250.
	const float before = all<FullCharaView>().front()->position().x;
	turnPage();
	ASSERT_EQ(all<FullCharaView>().size(), 1u);
	EXPECT_GT(all<FullCharaView>().front()->position().x, before);
}

TEST_F(Stories, AGlanceLastsForItsPage)
{
	play("CHA nagi 100 222 55 shown 1 0\n- \"一\"\nCHE nagi closed 1\n- \"二\"\n- \"三\"");
	wait(1);
	const auto eye = [this] { return all<FullCharaView>().front()->baseEyeState(); };
	// Remembered from the first page, because the third has to return to it without an order to
	// open the eye.
	const int usual = eye();
	turnPage();
	EXPECT_EQ(eye(), CharaPortrait::ClosedEye);
	turnPage();
	EXPECT_EQ(eye(), usual);
}

TEST_F(Stories, WhoFadesAwayIsSeenUntilThen)
{
	play("CHA nagi 100 222 55 shown 1 0\nFOT nagi 1 0\n- \"一\"");
	wait(0.5);
	ASSERT_EQ(all<FullCharaView>().size(), 1u);
	const int halfWay = all<FullCharaView>().front()->opacity();
	// Half of the second has passed, so the opacity should be near 127; the wide limits leave room
	// for the frames.
	EXPECT_TRUE(halfWay > 50 && halfWay < 200) << halfWay;
	wait(1);
	// The figure stays on the stage and only its opacity is 0. If it were removed, front() would
	// have nothing to return.
	EXPECT_EQ(all<FullCharaView>().front()->opacity(), 0);
}

TEST_F(Stories, ALoopBegunAgainEndsWhole)
{
	package.write("Sounds/se/evt/se_ev_kodaiko.mp3", demoPackage::tone(1, [](double) { return 0.0; }));
	play("PSE se_ev_kodaiko 0 1\nPSE se_ev_kodaiko 0 1\n- \"\"\nSSE se_ev_kodaiko\n- \"後\"");
	// Counts how many of the first hundred effect numbers are playing, since the story doesn't
	// tell the test which one it got.
	const auto playing = [] {
		int count = 0;
		for(int id = 0; id < 100; ++id)
			count += sound::effectPlaying(id);
		return count;
	};
	wait(0.5);
	// Begun twice, but only one may be playing. Otherwise SSE could stop one and leave the other
	// going on.
	EXPECT_EQ(playing(), 1);
	turnPage();
	EXPECT_TRUE(shows("後"));
	EXPECT_EQ(playing(), 0);
}
}
