/*
 * Plays the settings list as a player would: a scene is opened, rows are tapped, and the checks
 * look at the views, the opened addresses and the saved values that result. A PlayedGame drives
 * the game, and the waits between the steps give a scene or dialog time to arrive before the next
 * tap. Addresses, HostActivity and VantoGameData hold state outside the PlayedGame object.
 */
#include "Addresses.h"
#include "AppTermView.h"
#include "ConfigListView.h"
#include "Config_RouletteDificulty.h"
#include "Files.h"
#include "GameRecoverView.h"
#include "HostActivity.h"
#include "NameInputView.h"
#include "PlayedGame.h"
#include "SimpleDialogYesNoView.h"
#include "TextEventConfigView.h"

#include <gmock/gmock.h>

namespace {
template <class Opened>
bool isOpen(PlayedGame& game)
{
	return game.find<Opened>() != nullptr;
}

// A failed ASSERT leaves just this helper, so the calling test still runs on after it.
void openSettings(PlayedGame& game)
{
	game.scene({static_cast<int>(SceneId::Info)});
	game.wait(1);
	ASSERT_TRUE(game.tapOn("設"));
	game.wait(0.5);
}

TEST(Settings, EveryRowOpensWhatItNames)
{
	Addresses::supportMail = "makers@example.org";
	Addresses::transferNotes = "https://example.org/notes";
	Addresses::questions = "https://example.org/questions";
	Addresses::commercialNotice = "https://example.org/commercial";
	Addresses::paymentNotice = "https://example.org/payment";
	PlayedGame game;
	game.wait(1);
	HostActivity::shared().setOpensAddresses(false);
	const auto press = [&game](int row) {
		openSettings(game);
		EXPECT_TRUE(game.tapOn(*game.find<ConfigListView>()->child(row))) << row;
		game.wait(0.5);
	};
	// Contact must stay last: its question is still open after the loop, and the tap on yes below
	// answers it. The dialogs before it need no closing, since press starts from the Info scene
	// again.
	const std::pair<int, bool (*)(PlayedGame&)> dialogs[] = {{ConfigListView::PlayerName, isOpen<NameInputView>},
		{ConfigListView::ReelDifficulty, isOpen<Config_RouletteDificulty>},
		{ConfigListView::Sound, isOpen<TextEventConfigView>}, {ConfigListView::Transfer, isOpen<GameRecoverView>},
		{ConfigListView::Contact, isOpen<SimpleDialogYesNoView>}};
	for(const auto& [row, opened] : dialogs)
	{
		press(row);
		EXPECT_TRUE(opened(game)) << row;
		EXPECT_FALSE(game.tapOn(*game.find<ConfigListView>()->child(row))) << "the list lies below " << row;
	}
	EXPECT_TRUE(game.tapOn(*game.find<SimpleDialogYesNoView>()->child(SimpleDialogYesNoView::yesTag)));
	game.wait(0.5);
	for(const int row : {ConfigListView::TransferNotes, ConfigListView::Questions, ConfigListView::CommercialNotice,
			ConfigListView::PaymentNotice})
		press(row);
	// The mail comes first because yes was tapped before the four pages were pressed. In its body
	// %0d%0a is an encoded line break.
	EXPECT_THAT(HostActivity::shared().openedAddresses(),
		testing::ElementsAre("mailto:makers@example.org?&body=BuildVer54%0d%0auidnone%0d%0a", Addresses::transferNotes,
			Addresses::questions, Addresses::commercialNotice, Addresses::paymentNotice));
	press(ConfigListView::Terms);
	EXPECT_TRUE(isOpen<AppTermView>(game));
}

TEST(Settings, WithoutAddressesTheGameAnswersItself)
{
	PlayedGame game;
	game.wait(1);
	openSettings(game);
	const std::pair<int, std::string_view> answers[] = {{ConfigListView::TransferNotes, files::writable()},
		{ConfigListView::Questions, "何をすればいいですか"}, {ConfigListView::Contact, "何をすればいいですか"},
		{ConfigListView::CommercialNotice, "何も販売していません"},
		{ConfigListView::PaymentNotice, "何も販売していません"}, {ConfigListView::Transfer, files::writable()}};
	for(const auto& [row, words] : answers)
	{
		ASSERT_TRUE(game.tapOn(*game.find<ConfigListView>()->child(row))) << row;
		game.wait(0.5);
		EXPECT_TRUE(game.shows(words)) << row;
		// An answer in an AppTermView is put away here, so that the next row can be tapped.
		if(const AppTermView* text = game.find<AppTermView>())
			game.tapButtonIn(*text);
		game.wait(0.5);
	}
	EXPECT_TRUE(HostActivity::shared().openedAddresses().empty());
}

TEST(Settings, DontShineThroughWhatLiesOverThem)
{
	// These words stand in a row of the list and must not occur in either dialog, or shows would
	// find them there.
	constexpr std::string_view anyRow = "資金決済法";
	PlayedGame game;
	game.wait(1);
	openSettings(game);
	for(const int row : {ConfigListView::ReelDifficulty, ConfigListView::Terms})
	{
		EXPECT_TRUE(game.tapOn(*game.find<ConfigListView>()->child(row))) << row;
		game.wait(0.5);
		EXPECT_FALSE(game.shows(anyRow)) << row;
		ModalView* dialog = game.find<ModalView>();
		ASSERT_TRUE(dialog) << row;
		dialog->close();
		game.wait(0.5);
		EXPECT_TRUE(game.shows(anyRow)) << row;
	}
}

TEST(Settings, VolumesAreKeptWhenTheGameIsClosedOverThem)
{
	PlayedGame game;
	game.wait(1);
	openSettings(game);
	ASSERT_TRUE(game.tapOn("音声設定"));
	game.wait(0.5);
	const int before = VantoGameData::getEventConfig().bgmVolume;
	// The dialog stays open and nothing confirms it, so the step has to reach the stored settings
	// by itself.
	game.find<TextEventConfigView>()->changeValue(4, 1);
	EXPECT_EQ(VantoGameData::getEventConfig().bgmVolume, before + 1);
}

TEST(Settings, TheNeedleTurnsAsFastAsItIsSaved)
{
	PlayedGame game;
	game.wait(1);
	const auto open = [&game](int saved) {
		// Set before the panel opens, because the marker's first place follows from the saved
		// value.
		VantoGameData::rouletteDifficulty = saved;
		game.gallery("needle");
		game.wait(0.4);
		return game.find<Config_RouletteDificulty>();
	};
	const auto markerHeight = [&game](const View* panel) { return game.centre(*panel->child(1)).y; };
	const View* panel = open(0);
	const float first = markerHeight(panel);
	// The marker of choice 2 lies 120 from that of choice 0, so this tap lands 5 beside its
	// middle.
	game.tap({282, first - 125});
	EXPECT_EQ(VantoGameData::rouletteDifficulty, 2);
	EXPECT_NEAR(markerHeight(panel), first - 120, 0.1);
	// 7 is none of the choices, so the marker takes a place 10 away from choice 0 instead.
	EXPECT_NEAR(markerHeight(open(7)), first + 10, 0.1) << "next to none of them";
}
}
