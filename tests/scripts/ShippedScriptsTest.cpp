/*
 * Plays the shipped scripts to their ends, first as they are and then with damage. The whole ones
 * run in a PlayedGame, where the test answers questions, closes pages and taps until an event
 * tells of the end. The damaged ones are written into the test's own package and opened as single
 * views, whose owner collects the events. Two tests between them cover a story that isn't there
 * and portraits that have to be released.
 */
#include "HarunoteView.h"
#include "KtGetInstAnimView.h"
#include "KtMtgParserView.h"
#include "Log.h"
#include "PlayedGame.h"
#include "SheetCache.h"
#include "ShippedContent.h"
#include "SimpleDialogView.h"
#include "StagedViews.h"
#include "TalkParserView.h"
#include "TalkTutorialImage.h"
#include "TextEventChoiceView.h"
#include "TextEventView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <filesystem>
#include <random>

// Everything that the game tells, played through.

namespace {
using testing::IsEmpty;

// Their names below the folder of the scripts, without the ending.
std::vector<std::string> scripts(const std::string& family)
{
	// Relative to the working directory: started from elsewhere, the iterator below throws.
	const std::filesystem::path root = "package/scripts";
	// The order is the file system's own. The shares of a family cover it without gaps only
	// because each test meets the same order.
	std::vector<std::string> names;
	for(const auto& file : std::filesystem::recursive_directory_iterator(root / family))
		if(file.is_regular_file())
			names.push_back(std::filesystem::relative(file.path(), root).replace_extension().string());
	return names;
}

void readAtOnce()
{
	// Written whole, so all other event settings go back to their defaults.
	GAME_EVENT_CONFIG config;
	config.debugFastPage = 1;
	VantoGameData::setEventConfig(config);
}

// There are too many stories for one test's time: each test takes every fourth.
struct Share
{
	const char* family;
	// first 1 and step 4 take scripts 1, 5, 9 and so on. The defaults take a whole family.
	size_t first = 0;
	size_t step = 1;
};

class ShippedScripts : public testing::TestWithParam<Share>
{};

TEST_P(ShippedScripts, PlayToTheirEnds)
{
	PlayedGame game;
	game.wait(1);
	readAtOnce();
	// Counts on over all scripts, so the answers alternate between 2 and 1 instead of always
	// following the same branch.
	int turn = 0;
	const auto& [family, first, step] = GetParam();
	const std::vector<std::string> all = scripts(family);
	for(size_t i = first; i < all.size(); i += step)
	{
		const std::string& script = all[i];
		// The result is dropped on purpose: an end told by the script before mustn't be taken for
		// this one's.
		game.events();
		ASSERT_TRUE(game.play(script)) << script;
		// Each kind of script tells its end by a different event, and a name only has to occur
		// somewhere in the event's text. The `invalid` events aren't in the list, so a script that
		// can't be read doesn't count as played.
		const auto ended = [&] {
			for(const std::string& event : game.events())
				for(const std::string_view end : {TextEventView::finished.name, TextEventView::continues.name,
						TalkParserView::finished.name, HarunoteView::finished.name,
						KtMtgParserView::captureFinished.name, KtMtgParserView::specialCaptureFinished.name})
					if(event.find(end) != std::string::npos)
						return true;
			return false;
		};
		double seconds = 0;
		// Quarters add up exactly, so a script without an end leaves the loop at 120 sharp and
		// fails the check behind it.
		for(; seconds < 120 && !ended(); seconds += 0.25)
		{
			game.wait(0.25);
			// One thing is done a round, a question before a page before a dialog. The plain tap
			// is left for when there is no dialog, or one without a button to tap.
			if(auto* choice = game.find<TextEventChoiceView>())
				choice->onChoiceSelected(++turn % 2 + 1);
			else if(auto* page = game.find<TalkTutorialImage>())
				page->onCloseButton();
			else if(const auto* news = game.find<SimpleDialogView>(); !news || !game.tapButtonIn(*news))
				game.tap({160, 250});
		}
		EXPECT_LT(seconds, 120) << script;
		// A script can reach its end and still have reported something on the way.
		EXPECT_THAT(Log::problems(), IsEmpty()) << script;
		game.wait(1);
	}
}

INSTANTIATE_TEST_SUITE_P(All, ShippedScripts,
	testing::Values(Share{"event_data", 0, 4}, Share{"event_data", 1, 4}, Share{"event_data", 2, 4},
		Share{"event_data", 3, 4}, Share{"talk_data"}, Share{"harunote"}, Share{"kt_meeting"}, Share{"gc_meeting"}));

TEST(UnreadableStories, LeadHome)
{
	PlayedGame game;
	game.wait(1);
	// The order is accepted although there is no such story; that it can't be read shows only
	// afterwards, and the player has to land at home with nothing locked.
	ASSERT_TRUE(game.play("event_data/main_events/ep_0/none"));
	game.wait(5);
	EXPECT_EQ(game.root().currentSceneId(), SceneId::Home);
	EXPECT_FALSE(game.locked());
}

TEST(Flashbacks, LetGoOfThePortraitsTheyShow)
{
	PlayedGame game;
	game.wait(1);
	constexpr std::string_view portrait = "Images/characters/full/kosuke_full.plist";
	ASSERT_EQ(game.gallery("memory 1"), "");
	game.wait(6);
	// Shows that the memory did load the sheet. Otherwise the last check would hold without
	// anything having been released.
	EXPECT_TRUE(SheetCache::shared().holds(portrait));
	ASSERT_EQ(game.gallery("own-story 1"), "");
	game.wait(1);
	EXPECT_FALSE(SheetCache::shared().holds(portrait));
}

// A script that is cut or wrong in places may tell less, but it always ends.
class DamagedScripts : public StagedViews
{
protected:
	template <class Start>
	void playDamaged(const std::string& script, const std::string& ending, Start start)
	{
		constexpr std::string_view folder = "zul_data/";
		const std::string path = std::string(folder) + script + ending;
		const std::string whole = files::read(path);
		ASSERT_FALSE(whole.empty()) << path;
		// Five versions: one cut to a third, one without its last five bytes, and three whole ones
		// with flipped bits.
		std::vector<std::string> versions = {whole.substr(0, whole.size() / 3), whole.substr(0, whole.size() - 5)};
		for(int times = 0; times < 3; ++times)
		{
			versions.push_back(whole);
			// One flip, and one more for each full 200 bytes: 1000 bytes get 6. Each turns a
			// single bit of a random byte.
			for(size_t flips = 0; flips < 1 + whole.size() / 200; ++flips)
				versions.back()[random_() % whole.size()] ^= static_cast<char>(1u << random_() % 8);
		}
		for(size_t version = 0; version < versions.size(); ++version)
		{
			package.write(path, versions[version]);
			// Cuts off zul_data/ and the family's folder: zul_data/event_data/a/b.voevt becomes
			// a/b.voevt.
			start(path.substr(path.find('/', folder.size()) + 1));
			double seconds = 0;
			// Any event ends the wait, `invalid` too: a damaged script may give up, but it mustn't
			// hang.
			for(; seconds < 3000 && owner->events.empty(); seconds += 0.5)
			{
				wait(0.5);
				tap({160, 200});
				// The tap may have ended the view and removed it, and back() needs a child.
				if(owner->children().empty())
					continue;
				// The page after a talk or on a tool that is found in one, and a question in a story.
				for(const auto& page : owner->children().back()->all<TalkTutorialImage>())
					page->onCloseButton();
				for(const auto& tool : owner->children().back()->all<KtGetInstAnimView>())
					for(const auto& page : tool->all<TalkTutorialImage>())
						page->onCloseButton();
				for(const auto& choice : owner->children().back()->all<TextEventChoiceView>())
					choice->onChoiceSelected(1);
			}
			EXPECT_LT(seconds, 3000) << path << " " << version;
			// A leftover event would end the next version's loop before it began.
			owner->events.clear();
			owner->values.clear();
			owner->removeAllChildren();
		}
	}

	ShippedContent content_;

private:
	// A fixed seed, so that the same scripts in the same order are damaged in the same places on
	// each run.
	std::mt19937 random_{7};
};

TEST_F(DamagedScripts, GiveTheScreenBack)
{
	readAtOnce();
	for(const std::string& script : scripts("event_data"))
		playDamaged(script, ".voevt",
			[&](const std::string& name) { owner->add(create<TextEventView>({.eventFilePath = name}, owner.get())); });
	for(const std::string& script : scripts("talk_data"))
		playDamaged(script, ".vocht",
			[&](const std::string& name) { owner->add(create<TalkParserView>({.talkEventId = name}, owner.get())); });
	for(const std::string& script : scripts("kt_meeting"))
		playDamaged(script, ".vomtg", [&](const std::string& name) {
			// This view is started by a call of its own once it has its owner, unlike the other
			// three.
			owner->add(create<KtMtgParserView>({.eventFilePath = name}, owner.get()))->onInit(0);
		});
	for(const std::string& script : scripts("harunote"))
		playDamaged(script, ".vohnt", [&](const std::string& name) {
			// The number stands between the underscore and the ending: harunote_12.vohnt gives
			// 12.vohnt, of which toInt has to take the 12.
			owner->add(
				create<HarunoteView>({.noteId = VantoUtil::toInt(name.substr(name.find('_') + 1))}, owner.get()));
		});
}
}
