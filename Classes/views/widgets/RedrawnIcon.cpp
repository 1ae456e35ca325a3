/*
 * Keeps the size and the number for icons whose pictures are children found by their tag;
 * setIconSize has to come before addPicture and reDrawPicture, which both measure by size_.
 */
#include "RedrawnIcon.h"

#include "ViewHelper.h"

void RedrawnIcon::setIconSize(Size size)
{
	size_ = size;
	ViewHelper::setContentSize(this, size.width, size.height);
}

Sprite* RedrawnIcon::addPicture(int tag, std::string_view name, bool fromSheet, float factor)
{
	const Vec2 middle = {size_.width / 2, size_.height / 2};
	return add(ViewHelper::createSimpleSprite(name, size_ * factor, middle, true, fromSheet), tag, tag);
}

bool RedrawnIcon::keepObjId(int id)
{
	objId_ = id;
	setVisible(id != 0);
	return id != 0;
}

void RedrawnIcon::reDrawPicture(int tag, std::string_view frame)
{
	Sprite* picture = child<Sprite>(tag);
	ViewHelper::reDrawImageForSpriteSheet(picture, frame);
	// The factor given to addPicture isn't kept: a child added at 0.5 of a 40 wide icon is 20
	// wide, and 40 after this.
	ViewHelper::setScale(picture, size_.width, size_.height);
	ViewHelper::setCenter(picture, size_.width / 2, size_.height / 2);
}
