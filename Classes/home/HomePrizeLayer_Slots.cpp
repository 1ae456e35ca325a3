/*
 * Gives each orb a fixed slot on a floor that is described by a Floor: its saved key, size, places
 * and how items are drawn. The list of taken slots is what is saved; init lays orbs out from it,
 * createSomeMaterial adds an entry and forget removes it. An orb's idx is its slot, which ties the
 * two together.
 */
#include "HomePrizeLayer_Slots.h"

#include "FloorPrizes.h"
#include "HomePrizeView.h"
#include "Random.h"
#include "SimpleFlashEffectView.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <set>

namespace {
constexpr int inRow = 5;

std::string entryOf(int slot)
{
	return "1_" + std::to_string(slot);
}

int slotOf(std::string_view entry)
{
	// "1_12" gives 12. An entry without a second part gives 0, which init passes over.
	const std::vector<std::string> numbers = VantoUtil::splitString(entry, "_");
	return numbers.size() > 1 ? VantoUtil::toInt(numbers[1]) : 0;
}
}

const HomePrizeLayer_Slots::Floor HomePrizeLayer_Slots::kyoto = {.key = "HMAPM",
	.slots = 30,
	.ring = {190, 54},
	.corner = {120, 100},
	.step = {30, -20},
	.left = 100,
	.right = 255,
	.most = [] { return VantoGameData::getHouchiAppearMax(-1); },
	.draw = FloorPrizes::drawKyoto};
const HomePrizeLayer_Slots::Floor HomePrizeLayer_Slots::shome = {.key = "HMA3",
	.slots = 60,
	.ring = {260, 64},
	.corner = {200, 120},
	.step = {24, -15},
	.most = VantoGameData::getHouchiAppearMaxV3,
	.draw = FloorPrizes::drawShome};

bool HomePrizeLayer_Slots::init()
{
	constexpr float ringScale = 0.75f;
	const auto ring =
		create<SimpleFlashEffectView>({.filePath = "home/home_floor_magic_ring/home_floor_magic_ring.sam", .id = 1});
	ring->loopMode = SimpleFlashEffectView::Repeat;
	ring->setEffectScale(ViewHelper::getScalePosX(ringScale));
	// Put in before the base adds its layers, so the ring lies under the orbs.
	put({.view = ring, .centre = floor_.ring});
	ring->playDefault(0);
	HomePrizeLayer::init();
	updateAppearMax();

	std::set<int> restored;
	// Slots outside the floor are skipped, and a slot that is saved twice gets one orb, so idx
	// stays unique.
	for(const std::string& entry : taken_.get())
		if(const int slot = slotOf(entry); slot > 0 && slot <= floor_.slots && restored.insert(slot).second)
			addOrb(slot, 1, false, placeOf(slot));
	return true;
}

void HomePrizeLayer_Slots::updateAppearMax()
{
	// A limit above the number of slots would lead to places beyond the floor.
	appearMax_ = std::min(floor_.most(), floor_.slots);
}

bool HomePrizeLayer_Slots::isOnFloor(Vec2 point) const
{
	return HomePrizeLayer::isOnFloor(point) && point.x >= floor_.left && point.x <= floor_.right;
}

Vec2 HomePrizeLayer_Slots::placeOf(int slot) const
{
	constexpr float shift = 14;
	// Slot 7 in Kyoto is row 1, column 2: x is 120 + 60 + 14 = 194 and y is 80. As slots begin at
	// 1, the first row has four.
	const int row = slot / inRow;
	const bool isShifted = row == 1 || row == 3;
	return floor_.corner + Vec2{floor_.step.x * static_cast<float>(slot % inRow) + (isShifted ? shift : 0),
							   floor_.step.y * static_cast<float>(row)};
}

std::vector<int> HomePrizeLayer_Slots::freeSlots() const
{
	const std::vector<std::string> taken = taken_;
	std::vector<int> free;
	// The limit bounds the slot numbers themselves, so a higher one opens further slots at the
	// end.
	for(int slot = 1; slot <= appearMax_; ++slot)
		if(std::find(taken.begin(), taken.end(), entryOf(slot)) == taken.end())
			free.push_back(slot);
	return free;
}

void HomePrizeLayer_Slots::createSomeMaterial()
{
	const std::vector<int> free = freeSlots();
	// There must be a free slot, or this would divide by zero.
	const int slot = free[static_cast<size_t>(Random::next()) % free.size()];
	// The list is changed as a copy and assigned back as a whole, which is what stores it.
	std::vector<std::string> taken = taken_;
	taken.push_back(entryOf(slot));
	taken_ = taken;
	addOrb(slot, 1, true, placeOf(slot));
}

void HomePrizeLayer_Slots::forget(const HomePrizeView& orb)
{
	std::vector<std::string> taken = taken_;
	// Removes all equal entries, so a slot that was saved twice is free again after one pick.
	std::erase(taken, entryOf(orb.idx()));
	taken_ = taken;
}
