/*
 * Builds home for chapter 4 and lets it grow with the stages cleared. init sets up the companions
 * before the base builds the scene, whatIsOpen turns progress into flags, and drawBackground and
 * onArrival read those flags from open_. The landscape is kept, so that a purchase can redraw it
 * later.
 */
#include "HomeScene_Heian.h"

#include "CharaManager.h"
#include "FacilityGeoramaView.h"
#include "HomeHnHealTimer.h"
#include "ItemManager.h"
#include "Lesson.h"
#include "QuestManager.h"

namespace {
constexpr int chapter = 4;
constexpr int firstTool = 154;
}

bool HomeScene_Heian::init(const SceneStart& start)
{
	// Skipped once the twin has joined, so later visits leave the companions as they are.
	if(QuestManager::isStageCleared(chapter, 1) && !CharaManager::isJoinedChara(CharaManager::twin))
		CharaManager::execInitVer2DefaultChara();
	return HomeScene_Base::init(start);
}

HomeScene_Base::Open HomeScene_Heian::whatIsOpen() const
{
	// Stage 3 opens offerings and shop together, while the music needs only stage 1.
	const bool isSettled = QuestManager::isStageCleared(chapter, 3);
	return {.offerings = isSettled,
		.shop = isSettled,
		.teaParty = isTaught(Lesson::TeaPartyOpens),
		.music = QuestManager::isStageCleared(chapter, 1)};
}

void HomeScene_Heian::drawBackground()
{
	constexpr float pictureTop = 568;
	drawSky(pictureTop, {185, 233, 255});
	put({.picture = "Images/home/home_heian_image.jpg",
		.size = {320, pictureTop},
		.origin = {0, pictureTop},
		.z = SkyZ});
	// Seen between the shrubs when the banner is away.
	put({.picture = "Images/util/simple_white_poly.png",
		.size = {320, 60},
		.origin = {0, 2},
		.colour = {112, 153, 82},
		.z = SkyZ});
	// Made even while the shop is closed, only hidden, so onHomeImproved needs no null test.
	landscape_ = put<FacilityGeoramaView>({.view = create<FacilityGeoramaView>(nullptr),
		.origin = {0, 0},
		.anchor = {0, 0},
		.visible = open_.shop,
		.z = GardenZ});
	if(open_.shop)
		put({.frame = "home_front_shigemi.png", .size = {320, 65}, .origin = {0, -50}, .anchor = {0, 0}, .z = FrontZ});
	else
		put({.picture = "Images/home/home_heian_ground.jpg",
			.size = {320, 315},
			.origin = {0, -50},
			.anchor = {0, 0},
			.z = FrontZ});
}

void HomeScene_Heian::onArrival()
{
	if(!open_.shop)
		buttonLayer_->setVisible(false);
	if(!open_.offerings)
		dial_->setVisible(false);
	if(QuestManager::isStageCleared(chapter, 8))
		openTeaParty();
}

void HomeScene_Heian::onShopClosed()
{
	// A stock of 0 passes as well; only a negative one holds the lesson back.
	if(ItemManager::getItemStock(firstTool) >= 0)
		playTutorial(Lesson::PastFirstTale);
}

void HomeScene_Heian::onHomeImproved(int)
{
	landscape_->reDrawAll();
}
