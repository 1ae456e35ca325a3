#pragma once

#include "Geometry.h"
#include "Object.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// A picture as it is read from a file, ready for the graphics: the colours multiplied with their alpha, and behind the
// whole picture its smaller versions, each of half the size.
struct Pixels
{
	int width = 0;
	int height = 0;
	std::vector<std::vector<uint8_t>> versions;
	// Whether every pixel shows something, and whether nothing shines through any.
	bool full = false;
	bool opaque = false;
};

// A picture in the graphics memory. It goes when nothing shows it any more and the cache has dropped it.
class Texture : public Object
{
public:
	// From straight RGBA pixels, rows from the top.
	bool init(std::string name, int width, int height, const uint8_t* pixels);
	bool init(std::string name, const Pixels& pixels);
	~Texture() override;

	const std::string& name() const { return name_; }
	int width() const { return width_; }
	int height() const { return height_; }
	unsigned handle() const { return handle_; }
	// Replaces a part by pixels whose colours are already multiplied with their alpha; used by the glyph cache.
	void update(int x, int y, int width, int height, const uint8_t* pixels);
	// Whether every pixel shows something, so that a clip by the picture is a plain rectangle.
	bool full() const { return full_; }
	// Whether nothing shines through it anywhere.
	bool opaque() const { return opaque_; }
	// Another number for each texture and each change of one.
	int64_t look() const { return look_; }
	// The shape of a part of it, for clips: full wherever the picture shows anything, soft only along the edge, with
	// empty pixels all around, so many that smaller versions have them, too. Null when the graphics can't give the
	// pixels back.
	static constexpr int shapeMargin = 32;
	const Texture* shape(const Rect& part) const;
	// How its pixels become those of the window.
	enum class Sampling : uint8_t
	{
		// They fall together.
		Exact,
		// Mixed from the four nearest.
		Smooth,
		// Mixed from a smaller version, for pictures shown much smaller than they are.
		Shrunk,
	};
	// Shown on less than this share of its own area, a picture is shrunk.
	static constexpr float shrunkArea = 0.3f;
	// For the renderer: makes it the texture to draw with.
	void bind(Sampling sampling) const;

private:
	std::string name_;
	int width_ = 0;
	int height_ = 0;
	unsigned handle_ = 0;
	int64_t look_ = 0;
	bool full_ = false;
	bool opaque_ = false;
	bool changes_ = false;
	mutable bool hasSmaller_ = false;
	mutable Sampling sampling_ = Sampling::Smooth;
	mutable std::vector<std::pair<Rect, Ref<Texture>>> shapes_;
};

// The pictures that were loaded, by their paths.
class TextureCache
{
public:
	static TextureCache& shared();

	// The picture of a file, loaded when it isn't there yet. Empty for a missing or broken one, which is written to
	// the log once.
	Ref<Texture> load(std::string_view path);
	// Pictures that will be needed soon, or several at once: they are unpacked side by side while the game goes on.
	void expect(const std::vector<std::string>& paths);
	// Takes up what is ready, as much as one step may bear; for steps in which a cover hides the game.
	void poll();
	// Whether the picture is held at the moment.
	bool holds(std::string_view path) const;
	// Drops the cache's own hold; what shows the picture keeps it.
	void remove(std::string_view path);
	void removeUnused();
	void clear();
	size_t count() const;

private:
	struct State;
	State& state() const;
};
