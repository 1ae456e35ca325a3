#include "CharaManager.h"
#include "FoodLvUpDialog.h"
#include "Gallery.h"
#include "PremiumOrbs.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "ViewHelper.h"
#include "YoikuCurrentAbilityView.h"
#include "YoikuExpObtainView.h"
#include "YoikuFoodConfirmView.h"
#include "YoikuFoodResultMsg.h"
#include "YoikuGofuListView.h"
#include "YoikuGofuPurchaseView.h"
#include "YoikuGohanView.h"
#include "YoikuLvUpView.h"
#include "YoikuManager.h"

#include <array>
#include <ranges>

namespace {
// Who has come how far, and the powers in force.
void raise(int charaId, int level, int experience, const std::map<int, int>& powers)
{
	CHARA_MASTER_YOIKU_INFO& record = YoikuManager::sharedManager().getCharaYoikuInfo(charaId);
	record.yiLevel = level;
	record.yiExp = experience;
	CharaManager::sharedManager().setCharaFoodPowerInfo(charaId, powers);
}

void stockCharms(int count)
{
	for(int kind = 1; kind <= YoikuManager::gofuKinds; ++kind)
		YoikuManager::setGofuStock(kind, count);
}

// What stands beside the table: 0 for a newcomer, else a companion with much of everything.
void table(Gallery& page, int charaId)
{
	stockCharms(charaId ? 50 : 0);
	if(charaId)
		raise(charaId, 9, 119, {{16, 1}, {18, 1}, {22, 6}});
	page.add(create<YoikuCurrentAbilityView>({.charaId = charaId ? charaId : 1}));
	YoikuGofuListView* charms = page.add(create<YoikuGofuListView>(&page));
	if(charaId)
		charms->setCostInfo({{1, 10}, {2, 10}, {3, 8}, {5, 12}});
	float x = 100;
	for(const auto& eat : {&YoikuGohanView::initGohan, &YoikuGohanView::execEat, &YoikuGohanView::execClear})
	{
		YoikuGohanView* rice = page.add(create<YoikuGohanView>(&page));
		ViewHelper::setCenter(rice, x, 200);
		(rice->*eat)();
		x += 60;
	}
}

// A meal for who has nothing yet, for who has much; too rich, with a weaker power, without any.
void meal(Gallery& page, int number)
{
	struct Case
	{
		int level = 0;
		std::map<int, int> powers;
		std::vector<int> foods;
	};
	const std::array<Case, 6> cases = {{{1, {}, {1}}, {10, {{2, 20}, {16, 1}, {18, 1}}, {7, 30}}, {1, {}, {33, 7}},
		{10, {{22, 6}, {1, 20}}, {7, 1}}, {3, {}, {}}, {10, {}, {31, 33}}}};
	const Case& shown = cases[static_cast<size_t>(number - 1) % cases.size()];
	stockCharms(50);
	raise(1, shown.level, 0, shown.powers);
	page.add(create<YoikuFoodConfirmView>({.charaId = 1, .itemIds = shown.foods}, &page));
}

// The menu's next level after so many are known, and one food of level 4. Who knows level 5 has spent it all.
void menu(Gallery& page, int known)
{
	VantoGameData::setGameMoney(known == 5 ? 123 : 12345678);
	constexpr int fromMemory = 29;
	for(const auto& [id, food] : YoikuManager::sharedManager().foods())
		if(food.foodLv <= known || id == fromMemory)
			YoikuManager::sharedManager().onObtainFood(id);
	page.add(create<FoodLvUpDialog>(&page));
}

void charms(Gallery& page, int count)
{
	stockCharms(count);
	page.add(create<YoikuGofuPurchaseView>(&page));
}

// What a meal brings: from this level on.
void growth(Gallery& page, int level)
{
	raise(4, level, 5, {});
	page.add(create<YoikuExpObtainView>({.charaId = 4, .foodPoints = {{33, 130}}}, &page))->execAppear();
}

void stomach(Gallery& page, int level)
{
	const int charaId = level > 100 ? level / 100 : 4;
	raise(charaId, level % 100, 0, {});
	page.add(create<YoikuLvUpView>({.charaId = charaId}, &page))->onStart();
}

// What the companions say over a food at night.
void tableTalk(Gallery& page, int foodId)
{
	const float step = (ScreenPlaces::getScreenTop() - 20) / CharaManager::mainCharacters;
	float y = ScreenPlaces::getScreenTop() - step;
	YoikuManager& raising = YoikuManager::sharedManager();
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		raising.loadFoodEftData(charaId, {foodId}, 0);
		float x = 90;
		// About an empty place, food 0, there is nothing to say.
		for(const std::string& words : raising.foodEftCache()[foodId].eftTexts | std::views::take(2))
		{
			YoikuFoodResultMsg* window = page.add(create<YoikuFoodResultMsg>(nullptr));
			ViewHelper::setCenter(window, x, y);
			window->reDrawMessage(words);
			window->execDrawWithDelay(0);
			x += 150;
		}
		y -= step;
	}
}

constexpr std::array pages = {GalleryPage{"raising", table}, GalleryPage{"meal", meal}, GalleryPage{"menu", menu},
	GalleryPage{"charms", charms}, GalleryPage{"growth", growth}, GalleryPage{"stomach", stomach},
	GalleryPage{"tabletalk", tableTalk}};
}

std::span<const GalleryPage> galleryRaising()
{
	return pages;
}
