#pragma once

#include "Texture.h"

#include <functional>

// From edge to edge; easier to compare and to join than a corner and a size.
struct Bounds
{
	float left = 0;
	float bottom = 0;
	float right = 0;
	float top = 0;

	bool touches(const Bounds& other) const
	{
		return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
	}
	float area() const { return (right - left) * (top - bottom); }
	bool holds(const Bounds& other) const
	{
		return left <= other.left && other.right <= right && bottom <= other.bottom && other.top <= top;
	}
	void join(const Bounds& other)
	{
		left = std::min(left, other.left);
		bottom = std::min(bottom, other.bottom);
		right = std::max(right, other.right);
		top = std::max(top, other.top);
	}
};

// A corner of what is drawn, as the graphics take it.
struct Vertex
{
	Vec2 place;
	// On the texture, as a share of its size.
	Vec2 source;
	// Multiplied with its alpha.
	uint32_t colour = 0;
};

struct Quad
{
	Vertex corners[4];
};

// What one frame draws: pictures in the order in which they came, gathered into batches of one texture each. A picture
// joins an earlier batch when it covers nothing that was drawn in between. What lies behind a large opaque one isn't
// drawn, or only as far as it sticks out.
//
// The innermost clip by a picture is a mask that the pictures within it are multiplied with, so that its edge is
// smooth. The clips around it are counted in the stencil: what lies within all of them has their number there.
class DrawList
{
public:
	enum class Use : uint8_t
	{
		// Draws where the stencil holds the depth; 0 is everywhere.
		Draw,
		// Counts one up in the stencil, there, wherever the picture shows anything, and one down again.
		Raise,
		Lower,
	};
	struct Setting
	{
		Use use = Use::Draw;
		int depth = 0;
		// An index into the masks, or -1.
		int mask = -1;

		bool operator==(const Setting&) const = default;
	};
	struct Mask
	{
		Ref<const Texture> texture;
		Texture::Sampling sampling = Texture::Sampling::Smooth;
		// From the stage to the texture.
		Transform map;
	};
	// Quads that are drawn by one call.
	struct Batch
	{
		Ref<const Texture> texture;
		Texture::Sampling sampling = Texture::Sampling::Smooth;
		Setting setting;
		// Large pictures without any transparent place.
		bool opaque = false;
		Bounds bounds;
		size_t quads = 0;
	};

	void begin(const Rect& visibleArea, float pixelsPerPoint);
	void clear();
	void add(const Texture& texture, Texture::Sampling sampling, const Quad& quad);
	void beginClip(const std::function<void()>& shape);
	void endClip();
	void beginClip(const Rect& area);
	void endRectClip();

	const std::vector<Batch>& batches() const { return batches_; }
	const std::vector<Mask>& masks() const { return masks_; }
	// In the order of the batches.
	const std::vector<Quad>& orderedQuads();
	bool usesStencil() const { return usesStencil_; }
	// Whether this frame would look just as the one that was remembered last; remembers this one.
	bool repeatsItself();

private:
	// A picture of a clip's shape.
	struct Shape
	{
		Ref<const Texture> texture;
		Texture::Sampling sampling = Texture::Sampling::Smooth;
		Quad quad;
	};
	struct Clip
	{
		Bounds areaBefore;
		// The clip by a picture around it, or -1.
		int outer = -1;
		size_t firstShape = 0;
		size_t endShape = 0;
		int mask = -1;
		bool inStencil = false;
	};

	void set(const Setting& setting);
	void forgetWhatIsBehind(const Bounds& picture);
	size_t batchFor(const Texture& texture, Texture::Sampling sampling, const Bounds& bounds, bool opaque);
	void push(const Texture& texture, Texture::Sampling sampling, const Quad& quad, const Bounds& bounds);
	void pushCut(const Texture& texture, Texture::Sampling sampling, const Quad& quad);
	void limitTo(const Bounds& bounds);
	void drawShapes(const Clip& clip, Use use);
	void raise(Clip& clip);
	int addMask(const Shape& shape);

	std::vector<Quad> quads_;
	std::vector<Quad> sorted_;
	// The batch of each quad.
	std::vector<uint32_t> batchOf_;
	// Both as they were before a large picture came to lie in front.
	std::vector<Quad> before_;
	std::vector<uint32_t> batchOfBefore_;
	std::vector<size_t> starts_;
	std::vector<Batch> batches_;
	std::vector<Mask> masks_;
	std::vector<Clip> clips_;
	std::vector<Shape> shapes_;
	// The frame before, to the byte.
	std::vector<Quad> lastQuads_;
	std::vector<int64_t> lastLooks_;
	std::vector<int64_t> looks_;
	Bounds stage_;
	Bounds area_;
	Setting setting_;
	float pixelsPerPoint_ = 1;
	// Pictures may not join batches before this one, for the setting was another.
	size_t firstOpen_ = 0;
	// How many clips stand in the stencil now.
	int depth_ = 0;
	// The clip by a picture that counts now, or -1.
	int innermost_ = -1;
	bool usesStencil_ = false;
	bool inOrder_ = true;
	bool readsShape_ = false;
};
