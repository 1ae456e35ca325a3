/*
 * Reads the enemies' names from a developers' file and shows one enemy at a time on a stage, with
 * a paged list of buttons to jump to others. Each change of enemy goes through show(), which
 * brings the number into range and then rebuilds the stage and the list. Turning a page rebuilds
 * the list alone. Stage and list are layers of their own, so they can be emptied without touching
 * the buttons around them.
 */
#include "DebugEnemyViewerScene.h"

#include "BattleConfig.h"
#include "BattleFileParser.h"
#include "GameViewUtil.h"
#include "PageTurner.h"
#include "QbEnemyLayer.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

namespace {
constexpr int perPage = 14;
constexpr int perColumn = 7;
}

bool DebugEnemyViewerScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	for(const std::vector<std::string>& row : developerFiles::readRows("enemy_list_index.txt"))
		enemyIdList_.push_back(row[0]);
	add(GameViewUtil::createFadeMaskLayer(BattleConfig::read(BattleConfig::standard).background));
	stage_ = add(ViewHelper::createBaseLayer());
	list_ = add(ViewHelper::createBaseLayer());
	pages_ = add(create<PageTurner>(
		{.perPage = perPage, .previous = {20, 140}, .next = {300, 140}, .label = {160, 20}, .labelScale = 0.5f}, this));
	pages_->setCount(static_cast<int>(enemyIdList_.size()));
	const auto button = [this](std::string_view text, Size size, Vec2 centre, OnPress onPress) {
		put({.view = ViewHelper::createDebugStringButton(text, std::move(onPress), 0, size), .centre = centre});
	};
	button(
		"リロード", {100, 60}, {52, 450}, [this] { parentScene()->changeScene({.scene = SceneId::DebugEnemyViewer}); });
	button("-1", {50, 50}, {30, 330}, [this] { show(current_ - 1); });
	button("+1", {50, 50}, {290, 330}, [this] { show(current_ + 1); });
	show(0);
	return true;
}

void DebugEnemyViewerScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugEnemyViewerScene> events[] = {{PageTurner::turned, &DebugEnemyViewerScene::reDrawList}};
	hear(*this, events, event, data);
}

// After the last comes the first.
void DebugEnemyViewerScene::show(int number)
{
	const int count = static_cast<int>(enemyIdList_.size());
	// Without enemies the remainder below would divide by zero.
	if(!count)
		return;
	// Adding count first keeps -1 from giving a negative remainder: with 20 enemies, -1 becomes 19
	// % 20 = 19, and 20 becomes 40 % 20 = 0.
	current_ = (number + count) % count;
	createEnemy();
	reDrawList();
}

void DebugEnemyViewerScene::createEnemy()
{
	const std::string& name = enemyIdList_[static_cast<size_t>(current_)];
	stage_->removeAllChildren();
	// Where a battle's first enemy stands.
	const std::vector<ENEMY_DECK_PARTS_INFO> places = BattleFileParser::parseBattleConfigFile(1, 1, 1).enemyList;
	// Without a place no enemy is put up, and its name stands alone.
	if(!places.empty())
		stage_->add(create<QbEnemyLayer>({.looks = {BattleFileParser::loadEnemyViewData(name)}, .places = {places[0]}}))
			->execAppearWithOutAnim();
	stage_->put({.text = name, .fontSize = 20, .centre = {190, ScreenPlaces::heightOf(450)}, .colour = {255, 255, 0}});
}

void DebugEnemyViewerScene::reDrawList()
{
	list_->removeAllChildren();
	for(int i = pages_->first(); i < pages_->end(); ++i)
	{
		const int place = i - pages_->first();
		// Fills the left column downwards, then goes right: place 9 is column 1, row 2, so its
		// centre is 105 + 115 = 220 and 250 - 68 = 182.
		const Points centre = {105 + 115 * (place / perColumn), 250 - 34 * (place % perColumn)};
		// Four points wider and higher than the button that follows, so that a red rim is left
		// around it.
		if(i == current_)
			list_->put({.picture = "Images/util/simple_white_poly.png",
				.size = {114, 34},
				.centre = centre,
				.colour = {255, 0, 0}});
		list_->put({.view = ViewHelper::createDebugStringButton(
						enemyIdList_[static_cast<size_t>(i)], [this, i] { show(i); }, 0, {110, 30}),
			.centre = centre});
	}
}
