/*
 * Shows the creation room, a recipe and the tea party's stage. Each sheet stacks several views on
 * the page, the background first and the rest after it. The tea party's stage and particles take
 * their heights from the room view, so that one has to exist first.
 */
#include "CreationExecAnimView.h"
#include "CreationManager.h"
#include "CreationRecipeMemo.h"
#include "CreationRecipeTitle.h"
#include "CreationRoom.h"
#include "FlowParticleBgView.h"
#include "GachaFeedLayer.h"
#include "GachaRoomView.h"
#include "Gallery.h"
#include "SakuraBgView.h"

#include <algorithm>
#include <array>
#include <numeric>

namespace {
// All backgrounds of the room, by their numbers.
void room(Gallery& page, int type)
{
	CreationRoom* room = page.add(create<CreationRoom>(nullptr));
	// The background is changed on the finished room, before the animation is laid over it.
	room->changeChatBg(type);
	page.add(create<CreationExecAnimView>(nullptr));
}

void recipe(Gallery& page, int tale)
{
	page.add(create<CreationRecipeTitle>({.mtgId = tale}));
	page.add(create<CreationRecipeMemo>({.hint = CreationManager::loadSingleMtgInfo(tale).hint}));
}

// The tea party's stage with so many guests.
void guests(Gallery& page, int count)
{
	const auto* room = page.add(create<GachaRoomView>(nullptr));
	auto* stage = page.add(create<GachaFeedLayer>({.posY = room->lowerY(), .messages = &page}));
	// Without the lower limit, a negative count would turn into a huge size. The guests are
	// numbered from 1, so a count of 3 seats 1, 2 and 3, and 0 leaves the stage empty.
	std::vector<int> charaIds(static_cast<size_t>(std::max(count, 0)));
	std::iota(charaIds.begin(), charaIds.end(), 1);
	stage->seatGuests(charaIds);
	page.add(create<SakuraBgView>({.centerPosY = 100, .speed = 0.1f}));
	page.add(create<FlowParticleBgView>({.posY = static_cast<float>(room->upperY() - 150)}));
}

constexpr std::array pages = {
	GalleryPage{"room", room, 0}, GalleryPage{"recipe", recipe}, GalleryPage{"guests", guests, 2}};
}

std::span<const GalleryPage> galleryCreation()
{
	return pages;
}
