/*
 * Draws the house in evening or morning light and hides its life until the story has settled it.
 * One Light, chosen by progress, colours sky, clouds and house, and light() hands the house's
 * colour to the base for the room of offerings. Haruno is painted into the background instead of
 * standing in the companions' layer, so this scene tests touches on her itself and leaves the rest
 * to the base.
 */
#include "HomeScene_Shino.h"

#include "CharaManager.h"
#include "HomeCalc.h"
#include "HomeCharaLayer.h"
#include "HomeHnHealTimer.h"
#include "HomeHouchiFastButton.h"
#include "HomePrizeLayer.h"
#include "Lesson.h"
#include "QuestManager.h"
#include "SoundProManager.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"
#include "ViewHelper.h"
#include "WorldLine.h"

#include <cmath>

namespace {
// What colours the parts of the picture.
struct Light
{
	Colour sky;
	Colour clouds;
	Colour camp;
};
constexpr Light morning = {{185, 233, 255}, white, white};
// Until the last chapter's first place, where the night ends.
constexpr Light evening = {{185, 164, 190}, {255, 180, 190}, {255, 208, 170}};

const Light& lightNow()
{
	return QuestManager::isStageCleared(15, 1) ? morning : evening;
}

// Picture, name, touch test and touch icon all start from this place, so they move together.
Vec2 harunosPlace()
{
	return HomeCalc::getHomeNormalModeCharaPos(CharaManager::haruno, WorldLine::Shino).place;
}
}

HomeScene_Base::Open HomeScene_Shino::whatIsOpen() const
{
	// Before that nobody has moved in.
	const bool isSettled = QuestManager::isStageCleared(9, 4);
	// The music keeps its default and plays before anybody has moved in.
	return {.offerings = isSettled, .shop = isSettled, .teaParty = isSettled};
}

Colour HomeScene_Shino::light() const
{
	return lightNow().camp;
}

void HomeScene_Shino::drawBackground()
{
	drawSky(450, lightNow().sky);
	put({.frame = "shome_parts_sky.png",
		.size = {134, 92},
		.origin = {320, 500},
		.anchor = {1, 1},
		.colour = lightNow().clouds,
		.z = SkyZ});
	View* house = add(ViewHelper::createBaseLayer(), GardenZ);
	// Without this the colour would stay on the layer and not reach the pictures put into it.
	house->setCascadesColour(true);
	house->setColour(light());
	house->put({.frame = "shome_parts_beranda.png", .size = {320, 220}, .origin = {0, 170}});
	// Repeats one frame at each lower left corner. Windows and curtains both step 111 right and 71
	// down, so a curtain keeps its place between two windows; the carpets step 106 and 67.
	const auto row = [&](std::string_view frame, Size size, std::initializer_list<Vec2> corners) {
		for(const Vec2 corner : corners)
			house->put({.frame = frame, .size = size, .origin = corner, .anchor = {0, 0}});
	};
	row("shome_parts_jutan.png", {121, 220}, {{-3, 410}, {103, 343}, {209, 276}});
	row("shome_parts_mado.png", {115, 142}, {{-3, 490}, {108, 419}, {219, 348}});
	row("shome_parts_curtain.png", {22, 60}, {{95, 504}, {206, 433}});
	house->put({
		{.frame = "shome_parts_sofa.png", .size = {130, 77}, .origin = {320, 360}, .anchor = {1, 0}},
		{.frame = "shome_parts_main.png", .size = {320, 510}, .origin = {0, 550}},
	});
	if(VantoGameData::isHarunoValid())
		house->put({
			{.picture = "Images/home/home_mini_haruno.png", .size = {40.5f, 52.2f}, .centre = harunosPlace()},
			{.text = CharaManager::getCharaNameFromId(CharaManager::haruno),
				.font = "app_fonts/home_chara_name_font.fnt",
				.fontScale = 0.9f,
				.centre = harunosPlace() + Vec2{0, 20}},
		});
}

void HomeScene_Shino::onArrival()
{
	// Hides the companions and all that serves them until stage 4 of chapter 9 is cleared.
	if(!open_.offerings)
		for(Node* node : Nodes{characters_, prizes_, buttonLayer_, dial_, speedUp_})
			node->setVisible(false);
	// Gives way to another lesson on this visit; as it is then not marked as read, it can come on
	// a later one.
	if(!hasLesson_ && QuestManager::isStageCleared(15, 10) && !isTaught(Lesson::Epilogue))
	{
		add(create<TalkTutorialImage>({.pageId = 116, .isRemoveByParent = false}, this), DialogZ);
		VantoGameData::setTutorialReadState(Lesson::Epilogue);
	}
}

bool HomeScene_Shino::execHitCheckAsChara(Vec2 point)
{
	constexpr float reach = 30;
	// The companions are hidden then, so no touch may find them.
	if(!open_.offerings)
		return false;
	const Vec2 way = point - harunosPlace();
	// The edge still counts: a touch 18 right and 24 up is exactly 30 away and goes to Haruno. She
	// is tested first, so within her reach she wins over a companion.
	if(!VantoGameData::isHarunoValid() || std::hypot(way.x, way.y) > reach)
		return HomeScene_Base::execHitCheckAsChara(point);
	SoundProManager::sharedManager().playCommonButtonSE();
	flash(
		{.frame = "home_chara_touch_icon.png", .size = {25, 16}, .centre = harunosPlace() + Vec2{-5, 11}, .z = LaunchZ},
		{.fadeIn = 0.01f, .hold = 0.3f});
	gotoCharaDetailScene(CharaManager::haruno);
	return true;
}
