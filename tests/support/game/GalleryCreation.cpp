#include "CreationExecAnimView.h"
#include "CreationManager.h"
#include "CreationRecipeMemo.h"
#include "CreationRecipeTitle.h"
#include "CreationRoom.h"
#include "Gallery.h"

#include <array>

namespace {
// All backgrounds of the room, by their numbers.
void room(Gallery& page, int type)
{
	CreationRoom* room = page.add(create<CreationRoom>(nullptr));
	room->changeChatBg(type);
	page.add(create<CreationExecAnimView>(nullptr));
}

void recipe(Gallery& page, int tale)
{
	page.add(create<CreationRecipeTitle>({.mtgId = tale}));
	page.add(create<CreationRecipeMemo>({.hint = CreationManager::loadSingleMtgInfo(tale).hint}));
}

constexpr std::array pages = {GalleryPage{"room", room, 0}, GalleryPage{"recipe", recipe}};
}

std::span<const GalleryPage> galleryCreation()
{
	return pages;
}
