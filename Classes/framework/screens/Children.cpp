/*
 * Makes nodes from declarations and adds them to a parent at once. A declaration with neither
 * picture nor frame becomes a label; any other becomes a sprite, and its frame goes before its
 * picture. Colour, opacity and rotation are set on every node, defaults included.
 */
#include "Children.h"

#include "ViewHelper.h"

namespace {
Ref<Node> makeLabel(const Child& child)
{
	const Ref<Label> label = child.font.ends_with(".fnt")
								 ? ViewHelper::createBMLabel(child.text, child.font, child.colour, child.fontScale)
								 : ViewHelper::createTTFLabel(child.text, child.font, child.colour, child.fontSize);
	label->setAlign(child.align);
	// Only zero by zero counts as not given; {100, 0} would still set a box.
	if(child.size != Size())
	{
		const Vec2 box = ViewHelper::getScalePos(child.size.width, child.size.height);
		label->setBox({box.x, box.y});
	}
	return label;
}

Ref<Node> makeSprite(const Child& child)
{
	const bool fromSheet = !child.frame.empty();
	const auto sprite =
		create<Sprite>(fromSheet ? child.frame : child.picture, fromSheet ? Sprite::From::Sheet : Sprite::From::File);
	if(child.size != Size())
		ViewHelper::setScale(sprite.get(), child.size.width, child.size.height);
	sprite->setFlippedX(child.flippedX);
	return sprite;
}

void place(Node* node, const Child& child)
{
	if(child.anchor)
		node->setAnchor(*child.anchor);
	// An anchor sends centre to setOrigin as the point the anchor names. Without centre and origin
	// the node keeps its place.
	if(child.centre && !child.anchor)
		ViewHelper::setCenter(node, child.centre->x, child.centre->y);
	else if(const std::optional<Vec2>& point = child.centre ? child.centre : child.origin)
		ViewHelper::setOrigin(node, point->x, point->y, child.anchor.has_value());
}
}

Node* putChild(Node& parent, const Child& child)
{
	const Ref<Node> node = child.picture.empty() && child.frame.empty() ? makeLabel(child) : makeSprite(child);
	place(node.get(), child);
	node->setColour(child.colour);
	node->setOpacity(child.opacity);
	node->setRotation(child.rotation);
	return parent.add(node, child.z, child.tag);
}

Node* addChildren(Node& parent, std::initializer_list<Child> children)
{
	// Stays null for an empty list, so a caller that uses the answer needs at least one child.
	Node* last = nullptr;
	for(const Child& child : children)
		last = putChild(parent, child);
	return last;
}
