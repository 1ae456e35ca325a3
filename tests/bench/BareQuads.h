#pragma once

#include "Geometry.h"

#include <vector>

class Texture;

// The yardstick for drawing: quads of one texture from one buffer that never changes, and nothing around it.
class BareQuads
{
public:
	struct Quad
	{
		// Of the window, from the lower left corner, in the order in which a strip would take them.
		Vec2 corners[4];
	};

	// The window measures `window` in the quads' lengths; each shows `source`, in shares of the texture.
	BareQuads(const Texture& texture, const Rect& source, const std::vector<Quad>& quads, Size window);
	~BareQuads();
	BareQuads(const BareQuads&) = delete;
	BareQuads& operator=(const BareQuads&) = delete;

	void draw() const;

private:
	unsigned texture_ = 0;
	unsigned program_ = 0;
	unsigned buffers_[2] = {};
	int count_ = 0;
};
