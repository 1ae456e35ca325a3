#pragma once

#include "HomePrizeLayer.h"
#include "Saved.h"

// A floor with numbered places around a magic ring: in the capital, and in the house of the last age.
class HomePrizeLayer_Slots : public HomePrizeLayer
{
public:
	struct Floor
	{
		// Under which it is saved what lies there.
		std::string_view key;
		int slots = 0;
		Vec2 ring;
		// Of the first place, and from one to the next.
		Vec2 corner;
		Vec2 step;
		// A finger sweeps only between the two.
		float left = 0;
		float right = 320;
		int (*most)() = nullptr;
		int (*draw)() = nullptr;
	};
	static const Floor kyoto;
	static const Floor shome;

	explicit HomePrizeLayer_Slots(const Floor& floor) : floor_(floor), taken_(floor.key) {}
	bool init() override;
	void updateAppearMax() override;

protected:
	bool isOnFloor(Vec2 point) const override;
	bool hasRoom() const override { return !freeSlots().empty(); }
	void createSomeMaterial() override;
	int getPickedObjItemId(const HomePrizeView&) const override { return floor_.draw(); }
	void forget(const HomePrizeView& orb) override;

private:
	Vec2 placeOf(int slot) const;
	std::vector<int> freeSlots() const;

	const Floor& floor_;
	// "1_7": an orb in the seventh place.
	Saved<std::vector<std::string>> taken_;
	int appearMax_ = 0;
};
