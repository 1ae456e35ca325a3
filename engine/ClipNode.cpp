/*
 * Clips a subtree while it is drawn: a visit opens a clip on the renderer, draws the node through
 * Node::visit and closes the clip again. An upright stencil with a full texture becomes a
 * rectangle, any other a shape drawn by a callback. Each kind has its own closing call, and the
 * two mustn't be mixed.
 */
#include "ClipNode.h"

#include "Renderer.h"
#include "Sprite.h"

#include <cmath>

namespace {
// Turned by quarters at most.
bool upright(const Transform& transform)
{
	constexpr float nothing = 1e-4f;
	const auto isNothing = [](float a, float b) { return std::abs(a) < nothing && std::abs(b) < nothing; };
	// b and c vanish at 0 and 180 degrees, a and d at 90 and 270.
	return isNothing(transform.b, transform.c) || isNothing(transform.a, transform.d);
}
}

bool ClipNode::init(Ref<Sprite> stencil)
{
	stencil_ = std::move(stencil);
	return true;
}

void ClipNode::visit(Renderer& renderer, const Shown& above)
{
	if(!visible() || !stencil_ || !stencil_->texture())
		return;
	// Leads from the stencil's space through the node's to the stage. White and 255 keep the
	// stencil's own tint and opacity out of the cut.
	const Shown stencil = {stencil_->toParent().then(toParent()).then(above.transform), white, 255};
	// A picture without holes cuts a rectangle, which is cheaper by far.
	if(stencil_->texture()->full() && upright(stencil.transform))
	{
		renderer.beginClip(stencil.transform.around(stencil_->contentSize()));
		Node::visit(renderer, above);
		renderer.endRectClip();
		return;
	}
	const auto drawStencil = [&] {
		const Size size = stencil_->contentSize();
		renderer.picture(*stencil_->texture(), stencil_->textureRect(), {0, 0, size.width, size.height}, stencil,
			stencil_->flippedX(), stencil_->flippedY());
	};
	renderer.beginClip(std::ref(drawStencil));
	Node::visit(renderer, above);
	renderer.endClip();
}

void ClipNode::letGo()
{
	if(stencil_)
		stencil_->remove();
}

bool ClipRect::init(Size size)
{
	setContentSize(size);
	return true;
}

void ClipRect::visit(Renderer& renderer, const Shown& above)
{
	if(!clipping_)
		return Node::visit(renderer, above);
	if(!visible())
		return;
	renderer.beginClip(toParent().then(above.transform).around(contentSize()));
	Node::visit(renderer, above);
	renderer.endRectClip();
}
