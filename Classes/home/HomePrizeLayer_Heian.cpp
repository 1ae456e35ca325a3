/*
 * Keeps a number of orbs for each category and saves just that number, not where they lay. init
 * adds as many again as were saved, and places follow from the order in which they are added. Each
 * new or picked orb makes its category be counted anew and saved.
 */
#include "HomePrizeLayer_Heian.h"

#include "FloorPrizes.h"
#include "HomeFacilityManager.h"
#include "HomePrizeView.h"
#include "Random.h"
#include "Saved.h"

#include <algorithm>
#include <array>

namespace {
// How many lie there of a category.
const SavedFamily<int> savedCounts("HFPW");
// Near the field, the water, the tree, the rocks, the kitchen and the traps.
constexpr std::array<Vec2, 7> places = {{{}, {190, 135}, {115, 95}, {20, 185}, {}, {}, {250, 90}}};
}

bool HomePrizeLayer_Heian::init()
{
	// The base makes the layer for the orbs and the limits come next; restoring needs both.
	HomePrizeLayer::init();
	updateAppearMax();
	for(const int category : {HOME_FACILITY_INFO::Field, HOME_FACILITY_INFO::Water, HOME_FACILITY_INFO::SpiritTree,
			HOME_FACILITY_INFO::Traps})
	{
		const int most = valueOf(categoryMax_, category);
		// If 5 were saved and there is room for 3, then 3 are laid out.
		for(int count = std::min(savedCounts[category].get(), most); count > 0; --count)
			addOrbOf(category, false);
	}
	return true;
}

void HomePrizeLayer_Heian::updateAppearMax()
{
	categoryMax_ = FloorPrizes::roomInHeian();
}

int HomePrizeLayer_Heian::countOf(int category) const
{
	const std::vector<Ref<HomePrizeView>> lying = orbs();
	return static_cast<int>(std::count_if(
		lying.begin(), lying.end(), [=](const Ref<HomePrizeView>& orb) { return orb->category() == category; }));
}

std::vector<int> HomePrizeLayer_Heian::categoriesWithRoom() const
{
	std::vector<int> categories;
	for(const auto& [category, most] : categoryMax_)
		if(countOf(category) < most)
			categories.push_back(category);
	return categories;
}

void HomePrizeLayer_Heian::addOrbOf(int category, bool isNew)
{
	constexpr int inRow = 3;
	constexpr Vec2 step = {30, -15};
	constexpr float right = 315;
	// Numbers start at 1. From corner 190, 135 the first orb lies at 220, 135, the second at 250,
	// 135 and the third at 190, 120.
	const int number = countOf(category) + 1;
	int idx = 1;
	// One above the highest lying there, so no two share a number. It isn't saved and holds for
	// this visit.
	for(const Ref<HomePrizeView>& orb : orbs())
		idx = std::max(idx, orb->idx() + 1);
	const Vec2 corner = places[static_cast<size_t>(category)];
	addOrb(idx, category, isNew,
		{std::min(corner.x + step.x * static_cast<float>(number % inRow), right),
			corner.y + step.y * static_cast<float>(number / inRow)});
}

void HomePrizeLayer_Heian::createSomeMaterial()
{
	const std::vector<int> categories = categoriesWithRoom();
	// Needs a category with room, or this would divide by zero; the caller asks hasRoom first.
	const int category = categories[static_cast<size_t>(Random::next()) % categories.size()];
	addOrbOf(category, true);
	// Written after the orb is added, so that it is counted too.
	savedCounts[category] = countOf(category);
}

int HomePrizeLayer_Heian::getPickedObjItemId(const HomePrizeView& orb) const
{
	return FloorPrizes::drawHeian(orb.category());
}

void HomePrizeLayer_Heian::forget(const HomePrizeView& orb)
{
	// The orb must already be marked as picked, or it would be counted and come back at the next
	// visit.
	savedCounts[orb.category()] = countOf(orb.category());
}
