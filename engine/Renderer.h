#pragma once

#include "Geometry.h"
#include "Node.h"
#include "Texture.h"

#include <functional>
#include <memory>
#include <span>
#include <vector>

// Draws pictures as if in the order in which they come, as many as share a texture at once. Nothing but this and
// Texture speaks OpenGL.
class Renderer
{
public:
	Renderer();
	~Renderer();
	Renderer(const Renderer&) = delete;
	Renderer& operator=(const Renderer&) = delete;

	// The stage fills a part of the window, whose lower left corner may lie within it.
	void begin(Size windowPixels, const Rect& visibleArea, Vec2 corner = {});
	// False when the frame would look as the one before: then nothing is drawn, unless it has to be.
	bool end(bool always = true);

	// A part of a texture, in pixels, filling a rectangle of the node's own space.
	void picture(const Texture& texture, const Rect& source, const Rect& place, const Shown& shown,
		bool flippedX = false, bool flippedY = false);
	void fill(const Rect& place, const Shown& shown);
	// A convex polygon of the node's own space.
	void polygon(std::span<const Vec2> points, const Shown& shown);

	// Until the matching end, drawing shows only where what `stencil` draws is not transparent. May be nested.
	void beginClip(const std::function<void()>& stencil);
	void endClip();
	// The same for an upright rectangle of the stage.
	void beginClip(const Rect& area);
	void endRectClip();

	// Whether the processor draws, as there is no graphics card.
	bool isSoftware() const;
	// Of the window, for one point of the stage.
	float pixelsPerPoint() const;
	// The place of the stage nearest to a point that lies on a corner of the window's pixels: there a picture that has
	// the right size is as crisp as it can be.
	Vec2 onPixel(Vec2 point) const;

	// How often the graphics were called in the last frame.
	int drawCalls() const { return lastDrawCalls_; }
	// What was drawn last, as RGBA rows from the top; to be called before the window shows it.
	std::vector<uint8_t> readPixels() const;

private:
	void drawBatches();

	struct State;
	std::unique_ptr<State> state_;
	int lastDrawCalls_ = 0;
};
