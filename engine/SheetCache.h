#pragma once

#include "Texture.h"

#include <optional>

// A named part of a sheet's picture.
struct Frame
{
	Ref<Texture> texture;
	// In pixels of the picture.
	Rect rect;

	// A whole picture; nothing without one.
	static Frame whole(Ref<Texture> texture);
};

// Sheets are property lists that name the parts of one picture. They are counted: a sheet that two screens loaded goes
// when both have let it go. Frames are found by their names over all loaded sheets, the sheet loaded last first.
class SheetCache
{
public:
	static SheetCache& shared();

	// By the path of the ".plist". A missing one is written to the log once.
	void load(std::string_view path);
	// Sheets, and single pictures, that will be loaded soon, or several at once: see TextureCache.
	void expect(const std::vector<std::string>& paths);
	// Letting go what isn't held is harmless.
	void release(std::string_view path);
	bool holds(std::string_view path) const;
	std::optional<Frame> frame(std::string_view name) const;
	// The same, or else the picture of a file. Without a texture when there is neither.
	Frame frameOrFile(std::string_view name) const;
	void clear();

private:
	struct State;
	State& state() const;
};
