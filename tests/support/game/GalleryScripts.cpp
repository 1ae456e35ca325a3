/*
 * Gallery pages for lessons, jingles and remembered scenes. A page function gets the page and a
 * number, lets the number choose the content, and adds one view. The table at the end ties names
 * to these functions; galleryScripts returns a span over it, which stays valid because the array
 * has static storage.
 */
#include "CharaStoryJingleView.h"
#include "CompanionStory.h"
#include "FlashBackViews.h"
#include "GachaChKtJingleView.h"
#include "GachaManager.h"
#include "GachaMtgJingleView.h"
#include "Gallery.h"
#include "SpTutorialView_Place.h"
#include "TalkTutorialImage.h"

#include <array>

namespace {
void lesson(Gallery& page, int number)
{
	page.add(create<TalkTutorialImage>({.pageId = number}, &page));
}

void place(Gallery& page, int number)
{
	// Numbers count from 1 and wrap: 1 is "home", 4 is "hounou2", 5 is "home" again.
	constexpr std::array<std::string_view, 4> places = {"home", "shopping", "creation2", "hounou2"};
	page.add(create<SpTutorialView_Place>({.place = places[static_cast<size_t>(number - 1) % places.size()]}, &page))
		->onStartWithDelay(0);
}

void memory(Gallery& page, int number)
{
	page.add(create<GachaMtgJingleView>({.memoryId = number}, &page));
}

void cheerMemory(Gallery& page, int number)
{
	page.add(create<GachaChKtJingleView>({.memoryId = number}, &page));
}

// As the cards show it, and in its own colours.
void sceneRemembered(Gallery& page, int number)
{
	const std::string key = GachaManager::sharedManager().getGachaObjInfo(7).memoryKey;
	const FLASH_BACK flashBack = FlashBackFileParser::loadFlashBackFile(true, key);
	// Only number 1 gives sepia. The flashback needs at least one scene, since the first is taken.
	page.add(create<FlashBackView_Real>({.flashInfo = flashBack.scenes.at(0), .isSepia = number == 1}));
}

// Above 100 one of a thousand years ago.
void ownStory(Gallery& page, int number)
{
	// 104 means companion 4 with isHeian set, plain 4 the same companion without it.
	const CompanionStory story = {.charaId = number % 100, .number = 1, .isHeian = number > 100};
	page.add(create<CharaStoryJingleView>({.isHeian = story.isHeian, .charaIds = story.owners()}, &page));
}

constexpr GalleryPage pages[] = {
	{"lesson", lesson},
	{"place", place},
	{"memory", memory},
	{"cheer-memory", cheerMemory, 7},
	{"scene-remembered", sceneRemembered},
	{"own-story", ownStory},
};
}

std::span<const GalleryPage> galleryScripts()
{
	return pages;
}
