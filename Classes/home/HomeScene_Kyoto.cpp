/*
 * Draws home from a few wall and ground pieces and a numbered set of objects, all hung from one
 * base line. What is open here depends on lessons already taught, whereas the tea party is started
 * on arrival by a cleared stage.
 */
#include "HomeScene_Kyoto.h"

#include "HomeBgObjects.h"
#include "HomeCalc.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "ShopManager.h"

#include <array>

namespace {
// Above the line on which all is hung up; by the objects' numbers, from 1 on.
constexpr std::array<Vec2, Home_Bg_ObjBase::count> places = {
	{{260, 130}, {0, 207}, {0, 90}, {0, 93}, {0, 73}, {0, 73}, {0, -130}, {0, -135}, {163, 0}}};
}

HomeScene_Base::Open HomeScene_Kyoto::whatIsOpen() const
{
	// The music is not named and so keeps its default, true.
	return {.offerings = isTaught(Lesson::OfferingsOpen),
		.shop = isTaught(Lesson::ShopOpens),
		.teaParty = isTaught(Lesson::TeaPartyOpens)};
}

void HomeScene_Kyoto::drawBackground()
{
	constexpr float base = HomeCalc::getBgObjBaseY();
	drawSky(568, {181, 220, 255});
	put({
		{.frame = "home_sky.png", .size = {320, 120}, .origin = {0, base + 284}, .z = SkyZ},
		{.frame = "home_ground.png", .size = {320, 320}, .origin = {0, base + 95}, .z = SkyZ},
		{.frame = "home_back_wall.png", .size = {320, 100}, .origin = {0, base + 174}, .z = SkyZ},
	});
	// Numbers start at 1 and the table at 0: object 1 takes places[0] and stands at x 260, 130
	// above the base line.
	for(int number = 1; number <= Home_Bg_ObjBase::count; ++number)
		add(Home_Bg_ObjBase::creteBgObject(number), GardenZ)
			->setOriginPos(places[static_cast<size_t>(number - 1)] + Vec2{0, base});
}

void HomeScene_Kyoto::onArrival()
{
	if(QuestManager::isStageCleared(3, 3))
		openTeaParty();
}

void HomeScene_Kyoto::onShopClosed()
{
	// The unlock state is renewed on each closing, whether or not the lesson follows.
	ShopManager::sharedManager().updateNewUnlockAbleInstState();
	if(ItemManager::getItemStock(ShopManager::firstTool) >= 0)
		playTutorial(Lesson::ToolsAtHome);
}
