#pragma once

#include "Node.h"

class Sprite;

// Its children show only where the stencil picture shows anything. The stencil stands in the node's own space and may
// be scaled, turned and moved; so may the node. Opacity and colour pass through when switched on.
class ClipNode : public Node
{
public:
	bool init(Ref<Sprite> stencil);
	Sprite* stencil() const { return stencil_.get(); }

protected:
	void visit(Renderer& renderer, const Shown& above) override;
	void letGo() override;

private:
	Ref<Sprite> stencil_;
};

// Its children show only within its content size. Costs next to nothing, but must not be turned.
class ClipRect : public Node
{
public:
	bool init(Size size);
	void setClipping(bool clipping) { clipping_ = clipping; }
	bool clipping() const { return clipping_; }

protected:
	void visit(Renderer& renderer, const Shown& above) override;

private:
	bool clipping_ = true;
};
