#pragma once

#include "AlphaLayer.h"
#include "Grip.h"

class IndividualOctButton;

// The honeycomb of a companion's stories: those of the bond, or those of a thousand years ago. Beside them lie the
// bonuses, the way to the other ones and the festivals.
class IndividualStoryOctLayer : public AlphaLayer
{
public:
	// With the story's number, from 1; with the level that opens it.
	static constexpr Event<int> storySelected = "onStorySelected";
	static constexpr Event<int> lockedStorySelected = "onStorySelected_Locked";
	static constexpr Event<> bonusSelected = "onBonusSelected";
	static constexpr Event<> lockedBonusSelected = "onBonusSelected_Locked";
	static constexpr Event<> pageSwitched = "onSwitchOctPage";
	static constexpr Event<> festivalsSelected = "onFesEventSelected";

	struct Options
	{
		int charaId = 0;
		bool isHeian = false;
	};
	bool init(const Options& options);
	bool onTouchBegan(const Touch& touch) override { return grip_.began(touch); }
	void onTouchMoved(const Touch& touch) override { grip_.moved(touch); }
	void onTouchEnded(const Touch& touch) override { grip_.ended(touch); }
	void onTouchCancelled(const Touch&) override { grip_.letGo(); }

private:
	// Answers how many there are.
	int addStories(const Options& options, Colour colour);
	void addOthers(const Options& options, Colour colour, int storyCount);
	IndividualOctButton* buttonAt(const Touch& touch) const;

	Grip<IndividualOctButton*> grip_;
};
