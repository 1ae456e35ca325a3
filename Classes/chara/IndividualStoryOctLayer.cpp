/*
 * Lays out a companion's signs and turns a press on one into an event for the owner. Story signs
 * come first, since their count decides where the festivals go. Touches run through grip_, which
 * finds a sign with buttonAt() and calls its grabbed, released or pressed method. What is open is
 * settled while the signs are built, so a change shows only in a new layer.
 */
#include "IndividualStoryOctLayer.h"

#include "CharaManager.h"
#include "CompanionStory.h"
#include "IndividualOctButton.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"

#include <cmath>

namespace {
// Two columns, of which the right one hangs half a sign lower.
Vec2 placeOf(int slot)
{
	// Slot 0 lies at x 50, slot 1 at x 120 and 40 lower, slot 2 at x 50 and 80 above slot 0.
	const bool isRight = slot % 2;
	const int row = slot / 2;
	const float y = ScreenPlaces::getFooterOdd(20) + static_cast<float>(160 + 80 * row);
	return isRight ? Vec2{120, y - 40} : Vec2{50, y};
}
}

bool IndividualStoryOctLayer::init(const Options& options)
{
	const Colour colour = CharaManager::getCharaPersonalColor(options.charaId, 0);
	addOthers(options, colour, addStories(options, colour));
	grip_.follow({.under = [this](const Touch& touch) { return buttonAt(touch); },
		.onTaken = [](IndividualOctButton* button) { button->onButtonGrabbed(); },
		.onLetGo = [](IndividualOctButton* button) { button->onButtonReleased(); },
		.onPressed = [](IndividualOctButton* button) { button->onButtonPressed(); }});
	after(0.2f, [this] { listenToTouches(); });
	return true;
}

int IndividualStoryOctLayer::addStories(const Options& options, Colour colour)
{
	const std::vector<CompanionStory> stories = CompanionStory::all(options.charaId, options.isHeian);
	for(const CompanionStory& story : stories)
	{
		const bool isOpen = story.isOpen();
		add(create<IndividualOctButton>({.word = story.kind(),
			.numeral = story.numeral(),
			.colour = colour,
			.lock = isOpen ? "" : (story.isHeian ? "胃" : "Lv") + std::to_string(story.level),
			.isRead = story.isRead(),
			.place = placeOf(story.number - 1),
			.onPress = [this, isOpen, number = story.number, level = story.level] {
				isOpen ? tell(storySelected, number) : tell(lockedStorySelected, level);
			}}));
	}
	return static_cast<int>(stories.size());
}

void IndividualStoryOctLayer::addOthers(const Options& options, Colour colour, int storyCount)
{
	constexpr float column = 190;
	const bool isFirstAgeOver = VantoGameData::isWorldLine_1_Clear();
	// Each age's bonus waits for the end of its own world line.
	const bool hasBonus = options.isHeian ? VantoGameData::isWorldLine_2_Clear() : isFirstAgeOver;
	add(create<IndividualOctButton>({.word = "特典",
		.numeral = options.isHeian ? "弐" : "壱",
		.colour = colour,
		.lock = hasBonus ? "" : "???",
		.place = {column, placeOf(0).y},
		.onPress = [this, hasBonus] { tell(hasBonus ? bonusSelected : lockedBonusSelected); }}));
	constexpr Colour pale = {230, 230, 230};
	if(isFirstAgeOver)
		add(create<IndividualOctButton>({.word = "切替",
				.colour = pale,
				.place = {column, placeOf(2).y},
				.onPress = [this] { tell(pageSwitched); }}))
			->setOctColor(pale);
	// One slot is skipped: four stories fill slots 0 to 3, and this goes to slot 5, in the right
	// column.
	add(create<IndividualOctButton>(
		{.word = "祭語", .colour = colour, .place = placeOf(storyCount + 1), .onPress = [this] {
			 tell(festivalsSelected);
		 }}));
}

// As far as a sign reaches; they don't overlap.
IndividualOctButton* IndividualStoryOctLayer::buttonAt(const Touch& touch) const
{
	// Neighbours in a column are 80 apart, and those across are about 80.6 (70 sideways, 40 up or
	// down), so circles of 40 can't both hold a point.
	constexpr float reach = 40;
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	for(const Ref<IndividualOctButton>& button : all<IndividualOctButton>())
		if(std::hypot(point.x - button->place().x, point.y - button->place().y) < reach)
			return button.get();
	return nullptr;
}
