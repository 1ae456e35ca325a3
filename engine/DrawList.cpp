/*
 * Collects the quads of a frame and sorts them into as few batches as their overlaps allow.
 * begin() resets the frame, add() drops, cuts or pushes each quad, and the clip calls in between
 * change the area, the mask and the stencil depth that later quads get. Clips form one stack, so
 * they must be closed in reverse order. orderedQuads() then lines the quads up by batch, and
 * repeatsItself() compares the result with the frame remembered last.
 */
#include "DrawList.h"

#include <bit>
#include <cmath>
#include <cstring>

namespace {
using Sampling = Texture::Sampling;

// How many batches are looked through for one that a picture can join.
constexpr size_t lookBack = 12;
// The smallest opaque picture, as a share of the stage, for which the graphics are told not to mix colours.
constexpr float largeArea = 0.1f;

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

// Without any transparency of its own: the alpha stands in the highest byte.
bool isSolid(const Quad& quad)
{
	return quad.corners[0].colour >> 24 == 255;
}

// Compares exactly and expects the first edge to run sideways. A quarter turn answers false, which
// merely loses a saving.
bool isUpright(const Quad& quad)
{
	const Vertex* corners = quad.corners;
	return corners[0].place.y == corners[1].place.y && corners[1].place.x == corners[2].place.x;
}

// The colour isn't blended, as a quad is taken to have the same one at its four corners.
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
		// An edge that crosses the border gets a new corner there: distances 3 and -1 give a share
		// of 0.75. The signs differ, so the divisor can't be 0.
		if((a >= 0) != (b >= 0))
			to[kept++] = between(here, next, a / (a - b));
	}
	return kept;
}

// Hands over what of a quad lies within an area, in as many quads as that takes.
template <class Take>
void cutTo(const Bounds& area, const Quad& quad, Take take)
{
	// Each of the four cuts adds at most one corner to a convex polygon, so 4 become 8 at most.
	Vertex one[12];
	Vertex two[12];
	size_t count = cut(quad.corners, 4, one, [&](Vec2 place) { return place.x - area.left; });
	count = cut(one, count, two, [&](Vec2 place) { return area.right - place.x; });
	count = cut(two, count, one, [&](Vec2 place) { return place.y - area.bottom; });
	count = cut(one, count, two, [&](Vec2 place) { return area.top - place.y; });
	// A fan around the first corner. Six corners give 0 1 2 3 and 0 3 4 5; with five, the second
	// quad repeats its last corner and is a triangle. Fewer than three give nothing.
	for(size_t i = 1; i + 1 < count; i += 2)
		take(Quad{{two[0], two[i], two[i + 1], two[std::min(i + 2, count - 1)]}});
}

// What an area has above a rectangle, below it and at both sides; without any area where there is nothing.
std::array<Bounds, 4> around(const Bounds& rect, const Bounds& area)
{
	// With an area from 0 to 100 and a rectangle from 20 to 60 both ways: full strips above 60 and
	// below 20, then the sides between those heights, so that no two overlap. A rectangle past the
	// edge gives a strip with a negative area, which the caller skips.
	return {{{area.left, rect.top, area.right, area.top}, {area.left, area.bottom, area.right, rect.bottom},
		{area.left, rect.bottom, rect.left, rect.top}, {rect.right, rect.bottom, area.right, rect.top}}};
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
	// The frame remembered for repeatsItself() survives this.
	clear();
	stage_ = area_ = boundsOf(visibleArea);
	setting_ = {};
	pixelsPerPoint_ = pixelsPerPoint;
	firstOpen_ = 0;
	depth_ = 0;
	innermost_ = -1;
	usesStencil_ = false;
	inOrder_ = true;
}

void DrawList::add(const Texture& texture, Sampling sampling, const Quad& quad)
{
	// While beginClip() runs its callback, pictures describe the clip's shape and aren't drawn.
	if(readsShape_)
	{
		shapes_.push_back({&texture, sampling, quad});
		return;
	}
	const Bounds bounds = boundsOf(quad);
	if(!area_.touches(bounds))
		return;
	// Without clips a quad that hangs over the edge of the stage goes in whole.
	if(clips_.empty() || area_.holds(bounds))
		push(texture, sampling, quad, bounds);
	else
		pushCut(texture, sampling, quad);
}

// --- Batches

void DrawList::set(const Setting& setting)
{
	setting_ = setting;
	// Closes all batches so far. batchFor() relies on this, for it doesn't compare settings.
	firstOpen_ = batches_.size();
}

size_t DrawList::batchFor(const Texture& texture, Sampling sampling, const Bounds& bounds, bool opaque)
{
	// With 20 batches the search runs from 19 down to 8. The inner minimum keeps the unsigned
	// difference from wrapping when there are fewer than 12.
	const size_t end = std::max(firstOpen_, batches_.size() - std::min(batches_.size(), lookBack));
	for(size_t i = batches_.size(); i > end; i--)
	{
		Batch& batch = batches_[i - 1];
		if(batch.texture == &texture && batch.sampling == sampling && batch.opaque == opaque)
		{
			batch.bounds.join(bounds);
			return i - 1;
		}
		// Going back past a batch that overlaps would put the picture beneath it. The bounds cover
		// the whole batch, so this may stop early, which costs a batch but not the right order.
		if(batch.bounds.touches(bounds))
			break;
	}
	batches_.push_back({&texture, sampling, setting_, opaque, bounds, 0});
	return batches_.size() - 1;
}

void DrawList::push(const Texture& texture, Sampling sampling, const Quad& quad, const Bounds& bounds)
{
	const bool opaque = setting_.use == Use::Draw && setting_.mask < 0 && texture.opaque() && isSolid(quad) &&
						bounds.area() >= stage_.area() * largeArea;
	// Bounds equal the picture itself only when it is upright. This must come before batchFor(),
	// as it may empty the batches and make an index stale.
	if(opaque && depth_ == 0 && isUpright(quad))
		forgetWhatIsBehind(bounds);
	const size_t batch = batchFor(texture, sampling, bounds, opaque);
	// Once a quad has joined an earlier batch, the quads need sorting.
	inOrder_ = inOrder_ && batch == batches_.size() - 1;
	batches_[batch].quads++;
	quads_.push_back(quad);
	batchOf_.push_back(static_cast<uint32_t>(batch));
}

// Nothing that came before can be seen there.
void DrawList::forgetWhatIsBehind(const Bounds& picture)
{
	if(picture.holds(stage_))
	{
		quads_.clear();
		batchOf_.clear();
		batches_.clear();
		firstOpen_ = 0;
		usesStencil_ = false;
		inOrder_ = true;
		return;
	}
	before_.swap(quads_);
	batchOfBefore_.swap(batchOf_);
	quads_.clear();
	batchOf_.clear();
	const std::array<Bounds, 4> rest = around(picture, stage_);
	for(size_t i = 0; i < before_.size(); i++)
	{
		const uint32_t number = batchOfBefore_[i];
		Batch& batch = batches_[number];
		const auto keep = [&](const Quad& quad) {
			quads_.push_back(quad);
			batchOf_.push_back(number);
			batch.quads++;
		};
		// Taken off first, since the quad may come back whole, in several pieces or not at all.
		// Batches stay in place even when empty, so that the numbers in batchOf_ hold.
		batch.quads--;
		const Bounds bounds = boundsOf(before_[i]);
		// Quads that count in the stencil are kept whole: dropping a part of a Raise or Lower
		// would leave the counts uneven.
		if(batch.setting.use != Use::Draw || !bounds.touches(picture))
			keep(before_[i]);
		else
			for(const Bounds& part : rest)
				if(part.area() > 0 && part.touches(bounds))
					cutTo(part, before_[i], keep);
	}
}

// The part within the rectangle clips: cutting here costs no change of the graphics' state.
void DrawList::pushCut(const Texture& texture, Sampling sampling, const Quad& quad)
{
	cutTo(area_, quad, [&](const Quad& part) { push(texture, sampling, part, boundsOf(part)); });
}

const std::vector<Quad>& DrawList::orderedQuads()
{
	if(inOrder_)
		return quads_;
	// A counting sort: batches of 3, 1 and 2 quads start at 0, 3 and 4. Quads of one batch keep
	// their order, and batch.quads must be exact.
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
	// Areas that don't meet leave this one inside out; cutting a quad to it then keeps no corner.
	area_ = {std::max(area_.left, bounds.left), std::max(area_.bottom, bounds.bottom),
		std::min(area_.right, bounds.right), std::min(area_.top, bounds.top)};
}

void DrawList::beginClip(const Rect& area)
{
	clips_.push_back({.areaBefore = area_});
	limitTo(boundsOf(area));
}

void DrawList::endRectClip()
{
	area_ = clips_.back().areaBefore;
	clips_.pop_back();
}

void DrawList::beginClip(const std::function<void()>& shape)
{
	// A picture is multiplied with one mask at most, so the clip around must move from its mask to
	// the stencil before this one takes over.
	if(innermost_ >= 0)
		raise(clips_[static_cast<size_t>(innermost_)]);
	Clip clip = {.areaBefore = area_, .outer = innermost_, .firstShape = shapes_.size()};
	readsShape_ = true;
	shape();
	readsShape_ = false;
	clip.endShape = shapes_.size();

	// What lies beside the shape needn't be drawn at all.
	Bounds covered;
	for(size_t i = clip.firstShape; i < clip.endShape; i++)
	{
		const Bounds bounds = boundsOf(shapes_[i].quad);
		// Starts from the first picture, as joining with the zero bounds would stretch the area to
		// the origin.
		if(i == clip.firstShape)
			covered = bounds;
		covered.join(bounds);
	}
	limitTo(covered);

	// Takes a mask for a single picture; several, or one that can't be a mask, go to the stencil.
	// With one clip in another, both masked, the inner pictures draw at depth 1 with the inner
	// mask.
	clip.mask = clip.endShape == clip.firstShape + 1 ? addMask(shapes_.back()) : -1;
	if(clip.mask < 0)
		raise(clip);
	innermost_ = static_cast<int>(clips_.size());
	clips_.push_back(clip);
	set({Use::Draw, depth_, clip.mask});
}

void DrawList::endClip()
{
	const Clip clip = clips_.back();
	clips_.pop_back();
	if(clip.inStencil)
	{
		// Lowers at the present depth, before it is counted down, and needs the shapes that are
		// dropped just below.
		drawShapes(clip, Use::Lower);
		--depth_;
	}
	shapes_.resize(clip.firstShape);
	area_ = clip.areaBefore;
	innermost_ = clip.outer;
	set({Use::Draw, depth_, innermost_ < 0 ? -1 : clips_[static_cast<size_t>(innermost_)].mask});
}

void DrawList::raise(Clip& clip)
{
	// A clip is counted once, however many clips open within it.
	if(std::exchange(clip.inStencil, true))
		return;
	drawShapes(clip, Use::Raise);
	++depth_;
	usesStencil_ = true;
}

void DrawList::drawShapes(const Clip& clip, Use use)
{
	set({use, depth_});
	// Pushed past the area check, so that Raise and Lower cover the same places. The setting stays
	// changed; callers must set it again before the next picture.
	for(size_t i = clip.firstShape; i < clip.endShape; i++)
	{
		const Shape& shape = shapes_[i];
		push(*shape.texture, shape.sampling, shape.quad, boundsOf(shape.quad));
	}
}

// --- The frame before

bool DrawList::repeatsItself()
{
	// Everything beside the quads that decides how a frame looks.
	looks_.clear();
	for(const Batch& batch : batches_)
		looks_.insert(looks_.end(),
			{batch.texture->look(), static_cast<int64_t>(batch.sampling), static_cast<int64_t>(batch.setting.use),
				batch.setting.depth, batch.setting.mask, static_cast<int64_t>(batch.quads)});
	for(const Mask& mask : masks_)
		for(const float part : {mask.map.a, mask.map.b, mask.map.c, mask.map.d, mask.map.x, mask.map.y})
			looks_.push_back(mask.texture->look() ^ int64_t{std::bit_cast<int32_t>(part)} << 20);
	// Compared in drawing order and by bytes, so 0 and -0 differ, which merely causes another
	// drawing. An empty list skips memcmp, as its data may be null.
	const std::vector<Quad>& quads = orderedQuads();
	const bool same = looks_ == lastLooks_ && quads.size() == lastQuads_.size() &&
					  (quads.empty() || std::memcmp(quads.data(), lastQuads_.data(), quads.size() * sizeof(Quad)) == 0);
	if(!same)
	{
		lastLooks_ = looks_;
		lastQuads_ = quads;
	}
	return same;
}

// Answers -1 when the graphics can't make one.
int DrawList::addMask(const Shape& shape)
{
	const Vertex* corners = shape.quad.corners;
	const Vec2 size = {static_cast<float>(shape.texture->width()), static_cast<float>(shape.texture->height())};
	const Vec2 start = {corners[0].source.x * size.x, corners[0].source.y * size.y};
	const Vec2 end = {corners[2].source.x * size.x, corners[2].source.y * size.y};
	// A flipped picture has its end before its start, so the corners are sorted, then rounded to
	// whole texels.
	const Vec2 low = {std::round(std::min(start.x, end.x)), std::round(std::min(start.y, end.y))};
	const Vec2 high = {std::round(std::max(start.x, end.x)), std::round(std::max(start.y, end.y))};
	const Rect part = {low.x, low.y, high.x - low.x, high.y - low.y};
	const Texture* texture = part.width > 0 && part.height > 0 ? shape.texture->shape(part) : nullptr;
	if(!texture)
		return -1;

	const Vec2 across = corners[1].place - corners[0].place;
	const Vec2 up = corners[3].place - corners[0].place;
	// Takes the unit square to the picture's place on the stage; its inverse, followed by
	// `source`, leads from the stage to the mask.
	const Transform place = {across.x, across.y, up.x, up.y, corners[0].place.x, corners[0].place.y};
	constexpr float margin = Texture::shapeMargin;
	const Vec2 scale = {1 / (part.width + 2 * margin), 1 / (part.height + 2 * margin)};
	// Takes the unit square to the mask texture within its margin. A part 100 wide with a margin
	// of 2 would run from 2/104 to 102/104, or backwards when flipped.
	const Transform source = {(end.x - start.x) * scale.x, 0, 0, (end.y - start.y) * scale.y,
		(start.x - part.x + margin) * scale.x, (start.y - part.y + margin) * scale.y};
	// The area of the parallelogram in screen pixels, set against the texels of the part to choose
	// the sampling.
	const float pixels = std::abs(across.x * up.y - across.y * up.x) * pixelsPerPoint_ * pixelsPerPoint_;
	const bool shrunk = pixels < part.width * part.height * Texture::shrunkArea;
	masks_.push_back({texture, shrunk ? Sampling::Shrunk : Sampling::Smooth, place.inverse().then(source)});
	return static_cast<int>(masks_.size() - 1);
}
