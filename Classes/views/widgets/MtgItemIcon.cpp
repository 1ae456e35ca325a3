/*
 * Shows an item as a single picture that is exchanged for each item. The item's kind decides which
 * of two naming schemes gives the picture's file, and an unknown item has a fixed picture instead.
 */
#include "MtgItemIcon.h"

#include "ItemManager.h"
#include "Sprite.h"

namespace {
constexpr int pictureTag = 1;
}

bool MtgItemIcon::init(int size)
{
	const float side = static_cast<float>(size);
	setIconSize({side, side});
	addPicture(pictureTag, "Images/common/common_dummy.png", false);
	return true;
}

void MtgItemIcon::reDrawIcon(int itemId)
{
	if(!keepObjId(itemId))
		return;
	const ITEM_INFO& item = ItemManager::getItemInfo(itemId);
	// Every kind other than Material takes the second scheme.
	reDrawPicture(pictureTag, item.kind == ITEM_INFO::Material ? ItemManager::createSozaiItemImagePrefix(item.prefix)
															   : ItemManager::createInstItemImagePrefix(item.prefix));
}

void MtgItemIcon::reDrawAsUnKnown()
{
	reDrawPicture(pictureTag, "inst_unknown.png");
}

void MtgItemIcon::setImageColor(Colour colour)
{
	child(pictureTag)->setColour(colour);
}
