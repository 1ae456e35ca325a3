#include "DrawList.h"

#include <cmath>

namespace {
using Sampling = Texture::Sampling;

// How many batches are looked through for one that a picture can join.
constexpr size_t lookBack = 12;
// The stencil has 8 bits; what is left above this is for clips within clips.
constexpr int lastStencil = 240;
// A mask smaller than this share of its picture is drawn from a smaller version.
constexpr float shrunkArea = 0.3f;

Bounds boundsOf(const Rect& rect)
{
	return {rect.x, rect.y, rect.x + rect.width, rect.y + rect.height};
}

Bounds boundsOf(const Quad& quad)
{
	const Vec2 first = quad.corners[0].place;
	Bounds bounds = {first.x, first.y, first.x, first.y};
	for(int i = 1; i < 4; i++)
	{
		const Vec2 place = quad.corners[i].place;
		bounds.join({place.x, place.y, place.x, place.y});
	}
	return bounds;
}

Vertex between(const Vertex& from, const Vertex& to, float share)
{
	return {from.place + (to.place - from.place) * share, from.source + (to.source - from.source) * share, from.colour};
}

// Keeps the part of a convex polygon in which `inside` answers 0 or more.
template <class Distance>
size_t cut(const Vertex* from, size_t count, Vertex* to, Distance inside)
{
	size_t kept = 0;
	for(size_t i = 0; i < count; i++)
	{
		const Vertex& here = from[i];
		const Vertex& next = from[(i + 1) % count];
		const float a = inside(here.place);
		const float b = inside(next.place);
		if(a >= 0)
			to[kept++] = here;
		if((a >= 0) != (b >= 0))
			to[kept++] = between(here, next, a / (a - b));
	}
	return kept;
}
}

void DrawList::clear()
{
	quads_.clear();
	batchOf_.clear();
	batches_.clear();
	masks_.clear();
	clips_.clear();
	shapes_.clear();
}

void DrawList::begin(const Rect& visibleArea, float pixelsPerPoint)
{
	clear();
	area_ = boundsOf(visibleArea);
	setting_ = {};
	pixelsPerPoint_ = pixelsPerPoint;
	firstOpen_ = 0;
	usedStencil_ = 0;
	innermost_ = -1;
	inOrder_ = true;
}

void DrawList::add(const Texture& texture, Sampling sampling, const Quad& quad)
{
	if(readsShape_)
	{
		shapes_.push_back({&texture, sampling, quad});
		return;
	}
	const Bounds bounds = boundsOf(quad);
	if(!area_.touches(bounds))
		return;
	if(clips_.empty() || area_.holds(bounds))
		push(texture, sampling, quad, bounds);
	else
		pushCut(texture, sampling, quad);
}

// --- Batches

void DrawList::set(const Setting& setting)
{
	setting_ = setting;
	firstOpen_ = batches_.size();
}

size_t DrawList::batchFor(const Texture& texture, Sampling sampling, const Bounds& bounds)
{
	const size_t end = std::max(firstOpen_, batches_.size() - std::min(batches_.size(), lookBack));
	for(size_t i = batches_.size(); i > end; i--)
	{
		Batch& batch = batches_[i - 1];
		if(batch.texture == &texture && batch.sampling == sampling)
		{
			batch.bounds.join(bounds);
			return i - 1;
		}
		if(batch.bounds.touches(bounds))
			break;
	}
	batches_.push_back({&texture, sampling, setting_, bounds, 0});
	return batches_.size() - 1;
}

void DrawList::push(const Texture& texture, Sampling sampling, const Quad& quad, const Bounds& bounds)
{
	const size_t batch = batchFor(texture, sampling, bounds);
	inOrder_ = inOrder_ && batch == batches_.size() - 1;
	batches_[batch].quads++;
	quads_.push_back(quad);
	batchOf_.push_back(static_cast<uint32_t>(batch));
}

// The part within the rectangle clips: cutting here costs no change of the graphics' state.
void DrawList::pushCut(const Texture& texture, Sampling sampling, const Quad& quad)
{
	Vertex one[12];
	Vertex two[12];
	size_t count = cut(quad.corners, 4, one, [&](Vec2 place) { return place.x - area_.left; });
	count = cut(one, count, two, [&](Vec2 place) { return area_.right - place.x; });
	count = cut(two, count, one, [&](Vec2 place) { return place.y - area_.bottom; });
	count = cut(one, count, two, [&](Vec2 place) { return area_.top - place.y; });
	for(size_t i = 1; i + 1 < count; i += 2)
	{
		const Quad part = {{two[0], two[i], two[i + 1], two[std::min(i + 2, count - 1)]}};
		push(texture, sampling, part, boundsOf(part));
	}
}

const std::vector<Quad>& DrawList::orderedQuads()
{
	if(inOrder_)
		return quads_;
	starts_.clear();
	size_t start = 0;
	for(const Batch& batch : batches_)
	{
		starts_.push_back(start);
		start += batch.quads;
	}
	sorted_.resize(quads_.size());
	for(size_t i = 0; i < quads_.size(); i++)
		sorted_[starts_[batchOf_[i]]++] = quads_[i];
	return sorted_;
}

// --- Clips

void DrawList::limitTo(const Bounds& bounds)
{
	area_ = {std::max(area_.left, bounds.left), std::max(area_.bottom, bounds.bottom),
		std::min(area_.right, bounds.right), std::min(area_.top, bounds.top)};
}

void DrawList::beginClip(const Rect& area)
{
	clips_.push_back({area_, setting_, innermost_, shapes_.size()});
	limitTo(boundsOf(area));
}

void DrawList::endRectClip()
{
	area_ = clips_.back().areaBefore;
	clips_.pop_back();
}

void DrawList::beginClip(const std::function<void()>& shape)
{
	Clip clip = {area_, setting_, innermost_, shapes_.size()};
	if(innermost_ >= 0)
	{
		writeStencil(clips_[innermost_], shapes_.size());
		clip.outerNumber = clips_[innermost_].number;
	}
	readsShape_ = true;
	shape();
	readsShape_ = false;

	// What lies beside the shape needn't be drawn at all.
	Bounds covered;
	for(size_t i = clip.firstShape; i < shapes_.size(); i++)
	{
		const Bounds bounds = boundsOf(shapes_[i].quad);
		if(i == clip.firstShape)
			covered = bounds;
		covered.join(bounds);
	}
	limitTo(covered);

	const int mask = shapes_.size() == clip.firstShape + 1 ? addMask(shapes_.back()) : -1;
	if(mask < 0)
		writeStencil(clip, shapes_.size());
	innermost_ = static_cast<int>(clips_.size());
	clips_.push_back(clip);
	set({Use::Draw, mask < 0 ? clip.number : clip.outerNumber, mask});
}

void DrawList::endClip()
{
	const Clip clip = clips_.back();
	clips_.pop_back();
	if(clip.number > 0 && clip.outerNumber > 0)
		drawShapes(clip.firstShape, shapes_.size(), {Use::Lower, clip.number});
	shapes_.resize(clip.firstShape);
	area_ = clip.areaBefore;
	innermost_ = clip.outer;
	set(clip.settingBefore);
}

void DrawList::drawShapes(size_t first, size_t end, const Setting& setting)
{
	set(setting);
	for(size_t i = first; i < end; i++)
	{
		const Shape& shape = shapes_[i];
		push(*shape.texture, shape.sampling, shape.quad, boundsOf(shape.quad));
	}
}

void DrawList::writeStencil(Clip& clip, size_t endShape)
{
	if(clip.number > 0)
		return;
	if(clip.outerNumber > 0)
	{
		clip.number = clip.outerNumber + 1;
		drawShapes(clip.firstShape, endShape, {Use::Raise, clip.outerNumber});
	}
	else
	{
		if(usedStencil_ >= lastStencil)
		{
			set({Use::Clear});
			batches_.push_back({nullptr, Sampling::Smooth, setting_, {}, 0});
			usedStencil_ = 0;
		}
		clip.number = usedStencil_ + 1;
		drawShapes(clip.firstShape, endShape, {Use::Set, clip.number});
	}
	usedStencil_ = std::max(usedStencil_, clip.number);
}

// Answers -1 when the graphics can't make one.
int DrawList::addMask(const Shape& shape)
{
	const Vertex* corners = shape.quad.corners;
	const Vec2 size = {static_cast<float>(shape.texture->width()), static_cast<float>(shape.texture->height())};
	const Vec2 start = {corners[0].source.x * size.x, corners[0].source.y * size.y};
	const Vec2 end = {corners[2].source.x * size.x, corners[2].source.y * size.y};
	const Vec2 low = {std::round(std::min(start.x, end.x)), std::round(std::min(start.y, end.y))};
	const Vec2 high = {std::round(std::max(start.x, end.x)), std::round(std::max(start.y, end.y))};
	const Rect part = {low.x, low.y, high.x - low.x, high.y - low.y};
	const Texture* texture = part.width > 0 && part.height > 0 ? shape.texture->shape(part) : nullptr;
	if(!texture)
		return -1;

	const Vec2 across = corners[1].place - corners[0].place;
	const Vec2 up = corners[3].place - corners[0].place;
	const Transform place = {across.x, across.y, up.x, up.y, corners[0].place.x, corners[0].place.y};
	constexpr float margin = Texture::shapeMargin;
	const Vec2 scale = {1 / (part.width + 2 * margin), 1 / (part.height + 2 * margin)};
	const Transform source = {(end.x - start.x) * scale.x, 0, 0, (end.y - start.y) * scale.y,
		(start.x - part.x + margin) * scale.x, (start.y - part.y + margin) * scale.y};
	const float pixels = std::abs(across.x * up.y - across.y * up.x) * pixelsPerPoint_ * pixelsPerPoint_;
	const bool shrunk = pixels < part.width * part.height * shrunkArea;
	masks_.push_back({texture, shrunk ? Sampling::Shrunk : Sampling::Smooth, place.inverse().then(source)});
	return static_cast<int>(masks_.size() - 1);
}
