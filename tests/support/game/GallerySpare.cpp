/*
 * Gallery pages for widgets that need a place of their own. The first page sets out a mixture in
 * rows, each in a cell of the size given to put; the others add a single view. Where a page has a
 * named number, it is the id of what the view shows.
 */
#include "CharaManager.h"
#include "ConfigListView_TutoList.h"
#include "DebugMiniCharaView.h"
#include "Gallery.h"
#include "HomeHnKtCutIn.h"
#include "HomeLeaveButton.h"
#include "HomeProductView.h"
#include "HomeSdCharaLvLockEffect.h"
#include "MtgItemList_GridCategory.h"
#include "MtgUnLockView_Parts.h"
#include "QbEnemyTargetCursor.h"
#include "ShoppingView_MtgItemUnlockView.h"
#include "SimpleRedFrameButtonView.h"

#include <array>

// What no screen of the game shows.

namespace {
void spare(Gallery& page, int)
{
	page.hold("Images/home/home_common_image.plist");
	page.put(create<HomeLeaveButton>(&page), {100, 100}, "leave");
	page.put(create<HomeSdCharaLvLockEffect>(nullptr), {100, 100}, "level locked");
	page.put(create<HomeProductView>({}), {50, 50}, "product");
	QbEnemyTargetCursor* cursor = page.put(create<QbEnemyTargetCursor>(nullptr), {60, 60}, "target");
	// The callback runs half a second later with a bare pointer, so the cursor has to stay on the
	// page until then. It moves only after it has been placed by put.
	page.after(0.5f, [cursor] { cursor->initPos({40, 410}); });
	page.breakRow();
	page.put(create<SimpleRedFrameButtonView>({.buttonId = 1}, &page), SimpleRedFrameButtonView::size);
	page.put(create<MtgItemList_GridCategory>(&page), {320, 40});
	page.breakRow(30);
	for(int charaId = 1; charaId <= 3; ++charaId)
		page.put(
				create<DebugMiniCharaView>({.charaId = charaId}), {100, 100}, CharaManager::getCharaNameFromId(charaId))
			->playMotion(true);
}

void homeCard(Gallery& page, int ktId)
{
	page.add(create<HomeHnKtCutIn>({.ktId = ktId}))->setPosition({0, 300});
}

void newTale(Gallery& page, int)
{
	page.add(create<MtgUnLockView_Parts>(nullptr));
}

void newTools(Gallery& page, int first)
{
	// Two neighbouring ids are shown together: 101 brings 101 and 102, so both should exist as
	// items.
	page.add(create<ShoppingView_MtgItemUnlockView>({.itemIds = {first, first + 1}}, &page));
}

void topics(Gallery& page, int)
{
	page.add(create<ConfigListView_TutoList>(&page));
}

constexpr std::array pages = {GalleryPage{"spare", spare}, GalleryPage{"home-card", homeCard, 13},
	GalleryPage{"new-tale", newTale}, GalleryPage{"new-tools", newTools, 101}, GalleryPage{"topics", topics}};
}

std::span<const GalleryPage> gallerySpare()
{
	return pages;
}
