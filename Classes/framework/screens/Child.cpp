/*
 * Turns a declared Child into a node: a finished view goes before a picture or frame, and text is
 * what remains. Size and place come first, then colour, opacity, rotation and visibility, each
 * only where it is given. Adding the node to a parent, with its z and tag, is left to the caller.
 */
#include "Child.h"

#include "ViewHelper.h"

namespace {
Ref<Node> makeLabel(const Child& child)
{
	const Ref<Label> label = child.font.ends_with(".fnt")
								 ? ViewHelper::createBMLabel(child.text, child.font, child.colour, child.fontScale)
								 : ViewHelper::createTTFLabel(child.text, child.font, child.colour, child.fontSize);
	label->setAlign(child.align);
	if(child.size)
	{
		const Vec2 box = ViewHelper::getScalePos(child.size.x, child.size.y);
		label->setBox({box.x, box.y});
	}
	return label;
}

Ref<Node> makePicture(const Child& child)
{
	// The pressed picture is looked up in the same kind of source as the main one, file or sheet.
	const Sprite::From from = child.frame.empty() ? Sprite::From::File : Sprite::From::Sheet;
	const auto sprite = create<Sprite>(child.frame.empty() ? child.picture : child.frame, from);
	sprite->setFlippedX(child.flippedX);
	if(!child.onPress)
		return sprite;
	return create<Button>(sprite,
		child.pressedPicture.empty() ? Ref<Sprite>() : create<Sprite>(child.pressedPicture, from), child.onPress);
}

void place(Node* node, const Child& child)
{
	if(child.anchor)
		node->setAnchor(child.anchor);
	// With an anchor, centre no longer means the middle: it goes to setOrigin as the anchor's
	// point, and is taken before origin. With neither given the node isn't moved.
	if(child.centre && !child.anchor)
		ViewHelper::setCenter(node, child.centre.x, child.centre.y);
	else if(const Points& point = child.centre ? child.centre : child.origin)
		ViewHelper::setOrigin(node, point.x, point.y, static_cast<bool>(child.anchor));
}
}

Child brushEdge(float y, int z)
{
	// 322 points about 160 reach from -1 to 321, one beyond each side of the 320 wide screen.
	return {.picture = "Images/common/fude/fude_pattern5.png",
		.size = {322, 20},
		.centre = {160, y},
		.colour = black,
		.z = z};
}

Child darkness(float top, float bottom, int z)
{
	return {.picture = "Images/util/simple_white_poly.png",
		.size = {322, top - bottom},
		.origin = {-1, top},
		.colour = black,
		.z = z};
}

Ref<Node> makeChild(const Child& child)
{
	const bool isPicture = !child.picture.empty() || !child.frame.empty();
	const Ref<Node> node = child.view ? child.view : isPicture ? makePicture(child) : makeLabel(child);
	// A label has already taken its size as a box in makeLabel, so it isn't scaled here.
	if(child.size && (child.view || isPicture))
		ViewHelper::setScale(node.get(), child.size.x, child.size.y);
	place(node.get(), child);
	// The default colour counts as not given and leaves a finished view's own colour alone.
	if(child.colour != Colour())
		node->setColour(child.colour);
	if(child.opacity)
		node->setOpacity(*child.opacity);
	if(child.rotation != 0)
		node->setRotation(child.rotation);
	if(!child.visible)
		node->setVisible(false);
	return node;
}
