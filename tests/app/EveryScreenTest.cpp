#include "Button.h"
#include "FacilityListView.h"
#include "GameDebugManager.h"
#include "HomeFacilityManager.h"
#include "Label.h"
#include "PlayedGame.h"
#include "SimpleDialogYesNoView.h"
#include "VantoGameData.h"
#include "WorldLine.h"
#include "game/Gallery.h"

#include <gmock/gmock.h>

#include <map>
#include <random>

// Whatever a player sees can be read and pressed: no text is cut off or lies on another, no button is covered. The
// windows are as wide as the game is meant for, as most phones are, and narrower.

namespace {
using testing::IsEmpty;

constexpr Size shapes[] = {{640, 960}, {540, 960}, {480, 960}};

// --- The finished parts

struct Sheet
{
	Size window;
	size_t first = 0;
};
constexpr size_t parts = 2;

class GalleryPages : public testing::TestWithParam<Sheet>
{};

TEST_P(GalleryPages, CanBeRead)
{
	const auto& [window, first] = GetParam();
	PlayedGame game(PlayedGame::Player::Known, {.window = window});
	game.wait(5);
	const std::vector<std::string> pages = Gallery::pages();
	for(size_t i = first; i < pages.size(); i += parts)
		for(const std::string& page : {pages[i], pages[i] + " 2"})
		{
			ASSERT_EQ(game.gallery(page), "");
			game.wait(1.2);
			EXPECT_THAT(game.flaws(), IsEmpty()) << page;
		}
}

INSTANTIATE_TEST_SUITE_P(All, GalleryPages,
	testing::Values(Sheet{shapes[0], 0}, Sheet{shapes[0], 1}, Sheet{shapes[1], 0}, Sheet{shapes[1], 1},
		Sheet{shapes[2], 0}, Sheet{shapes[2], 1}));

// --- What can be built: each offer, without and with what it takes, and the answer

class HouseOffers : public testing::TestWithParam<Size>
{};

TEST_P(HouseOffers, CanBeRead)
{
	PlayedGame game(PlayedGame::Player::Known, {.window = GetParam()});
	game.wait(1);
	VantoGameData::setCurrentWorldLine(WorldLine::Heian);
	game.scene({static_cast<int>(SceneId::Home)});
	game.wait(2);
	for(const bool isRich : {false, true})
	{
		if(isRich)
			GameDebugManager::debugObtainAllSozai();
		VantoGameData::setGameMoney(isRich ? 9999999 : 0);
		for(int kind = 1; kind <= HOME_FACILITY_INFO::ToolBuildings; ++kind)
			for(const int id : HOUSE_OFFER::listed(kind))
			{
				FacilityListView* list = nullptr;
				game.ask([&](RootScene& root) {
					list = root.add(create<FacilityListView>({.listKind = kind}), 1000);
					list->eventFromView(FacilityListView_Parts::pressed, id);
				});
				game.wait(0.5);
				EXPECT_THAT(game.flaws(), IsEmpty()) << "offer " << id;
				if(const auto* question = game.find<SimpleDialogYesNoView>(); question && game.tapButtonIn(*question))
				{
					game.wait(1);
					EXPECT_THAT(game.flaws(), IsEmpty()) << "built " << id;
				}
				game.ask([&](RootScene&) { list->remove(); });
			}
	}
}

INSTANTIATE_TEST_SUITE_P(All, HouseOffers, testing::ValuesIn(shapes));

// --- The screens of each save that the game brings along

// Touches what it has touched least: buttons, and here and there a name or a row.
class CuriousPlayer
{
public:
	explicit CuriousPlayer(Driver& game) : game_(game) {}

	void touch()
	{
		std::vector<std::pair<int, const Node*>> chances;
		game_.findNode([&](const Node& node) {
			const auto* label = dynamic_cast<const Label*>(&node);
			const bool isButton = dynamic_cast<const Button*>(&node) && node.takesTouches();
			if(isButton || (label && label->length() > 1 && dice_() % 3 == 0))
				chances.emplace_back(touched_[kindOf(node)], &node);
			return false;
		});
		std::shuffle(chances.begin(), chances.end(), dice_);
		std::stable_sort(
			chances.begin(), chances.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
		for(const auto& [times, node] : chances)
			if(const std::string kind = kindOf(*node); game_.tapOn(*node))
			{
				++touched_[kind];
				return;
			}
		game_.tap({160, 250});
	}

private:
	// Rows of a list are the same, but for what they say.
	static std::string kindOf(const Node& node)
	{
		std::string kind = node.description();
		for(const Node* one = &node; one; one = one->parent())
			kind += " " + one->className();
		return kind;
	}

	Driver& game_;
	std::map<std::string, int> touched_;
	std::mt19937 dice_;
};

class SavedGames : public testing::TestWithParam<int>
{};

TEST_P(SavedGames, CanBeReadAndPressed)
{
	constexpr int touches = 100;
	const int save = GetParam();
	PlayedGame game(PlayedGame::Player::New, {.window = shapes[save % std::size(shapes)]});
	ASSERT_TRUE(game.useSave(save));
	game.put("SKATA", 2);
	game.wait(5);
	// Who has learnt all lessons gets everywhere.
	for(int lesson = 1; lesson < 130; ++lesson)
		VantoGameData::setTutorialReadState(lesson);
	CuriousPlayer player(game);
	using enum SceneId;
	const std::vector<std::pair<SceneId, int>> scenes = {{Home, 0}, {Creation, 0}, {Home, 0}, {SelectQuest, 0},
		{Info, 0}, {Home, 0}, {Gacha, 0}, {Yoiku, 0}, {CharaDetail, 1}, {CharaProfile, 1}};
	for(int touch = 0; touch < touches; ++touch)
	{
		if(touch % 10 == 0)
		{
			const auto& [scene, argument] = scenes[touch / 10 % scenes.size()];
			game.scene({static_cast<int>(scene), argument});
			game.wait(2);
		}
		EXPECT_THAT(game.flaws(), IsEmpty()) << "touch " << touch;
		player.touch();
		game.wait(1);
	}
}

INSTANTIATE_TEST_SUITE_P(All, SavedGames, testing::Range(1, 12));
}
