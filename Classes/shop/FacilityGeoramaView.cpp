/*
 * Shows a picture for each entry of the buildings table whose condition is met. The view remembers
 * nothing about what is built: reDrawAll asks HomeFacilityManager anew, so it has to be called
 * again after a purchase.
 */
#include "FacilityGeoramaView.h"

#include "HomeFacilityManager.h"
#include "ViewHelper.h"

namespace {
// A picture, and what must have been built for it: a facility, or anything of a category.
struct Building
{
	std::string_view frame;
	Size size;
	Vec2 centre;
	int facility = 0;
	// If this is not 0 it decides alone, and facility is not looked at.
	int category = 0;
};

constexpr Size field = {45, 16};
constexpr Size stake = {12, 18};
// Later ones stand in front.
constexpr Building buildings[] = {
	{"hfacility_maruta.png", {35, 21}, {126, 148}, 0, HOME_FACILITY_INFO::SpiritTree},
	{"hfacility_wood_axe.png", {13, 17}, {116, 148}, 12},
	{"hfacility_stone_axe.png", {11, 18}, {127, 145}, 11},
	{"hfacility_mokuzais.png", {14, 12}, {124, 140}, 13},
	{"hfacility_hatake.png", field, {175, 135}, 2},
	{"hfacility_hatake.png", field, {211, 128}, 3},
	{"hfacility_hatake.png", field, {250, 120}, 4},
	{"hfacility_mizuba.png", {100, 38}, {186, 57}, 0, HOME_FACILITY_INFO::Water},
	{"hfacility_tsurigu.png", {16, 20}, {200, 74}, 22},
	{"hfacility_kobune.png", {48, 21}, {127, 80}, 23},
	{"hfacility_kinokui.png", stake, {282, 94}, 60},
	{"hfacility_kinokui.png", stake, {293, 90}, 60},
	{"hfacility_kinokui.png", stake, {304, 86}, 60},
	{"hfacility_kinokui.png", stake, {315, 82}, 60},
	{"hfacility_hole.png", {44, 22}, {294, 68}, 61},
};

// The four stakes share facility 60, so they appear together. An id without an entry counts as not
// built.
bool isBuilt(const Building& building)
{
	const HomeFacilityManager& facilities = HomeFacilityManager::sharedManager();
	if(building.category)
		return facilities.isSomePurchasedFacility(building.category);
	const HOME_FACILITY_INFO* facility = facilities.getHomeFacilityInfo(building.facility);
	return facility && facility->state;
}
}

bool FacilityGeoramaView::init()
{
	hold("Images/home/home_facility_icons.plist");
	ViewHelper::setContentSize(this, size.width, size.height);
	reDrawAll();
	return true;
}

void FacilityGeoramaView::reDrawAll()
{
	// Clears every child first, otherwise each call would lay a second set of pictures over the
	// old one. Anything else put into this view would go too.
	for(const Ref<Node>& picture : all<Node>())
		picture->remove();
	for(const Building& building : buildings)
		if(isBuilt(building))
			put({.frame = building.frame, .size = building.size, .centre = building.centre});
}
