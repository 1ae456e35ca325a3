#pragma once

#include "HomePrizeLayer.h"

#include <map>

// The village a thousand years ago: every kind of facility brings orbs of its own, near where it stands.
class HomePrizeLayer_Heian : public HomePrizeLayer
{
public:
	bool init() override;
	void updateAppearMax() override;

protected:
	bool hasRoom() const override { return !categoriesWithRoom().empty(); }
	void createSomeMaterial() override;
	int getPickedObjItemId(const HomePrizeView& orb) const override;
	void forget(const HomePrizeView& orb) override;

private:
	std::vector<int> categoriesWithRoom() const;
	int countOf(int category) const;
	void addOrbOf(int category, bool isNew);

	std::map<int, int> categoryMax_;
};
