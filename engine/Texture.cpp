#include "Texture.h"

#include "Files.h"
#include "Log.h"

#include <GLES2/gl2.h>
#include <SDL_image.h>

#include <cstring>
#include <map>
#include <memory>
#include <set>

namespace {
// Larger pictures than the graphics can hold are refused before anything is unpacked.
constexpr int largestSide = 8192;

// Colours multiplied with their alpha leave no fringes when a picture is scaled. Answers whether all pixels show.
bool multiplyAlpha(const uint8_t* from, size_t count, uint8_t* to)
{
	bool full = true;
	for(size_t i = 0; i < count * 4; i += 4)
	{
		uint32_t pixel = 0;
		std::memcpy(&pixel, from + i, 4);
		const uint32_t alpha = from[i + 3];
		full = full && alpha != 0;
		if(alpha == 0)
			pixel = 0;
		else if(alpha < 255)
		{
			// Two colours at a time, each divided by 255 and rounded.
			constexpr uint32_t half = 0x00800080;
			constexpr uint32_t low = 0x00ff00ff;
			uint32_t even = (pixel & low) * alpha + half;
			uint32_t odd = ((pixel >> 8 & low) | 0x00ff0000) * alpha + half;
			even = (even + (even >> 8 & low)) >> 8 & low;
			odd = (odd + (odd >> 8 & low)) & ~low;
			pixel = even | odd;
		}
		std::memcpy(to + i, &pixel, 4);
	}
	return full;
}

// Versions of half the size and less need an extension when the sides aren't powers of two.
bool canHaveSmaller()
{
	const auto* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
	const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
	return (version && std::strstr(version, "OpenGL ES 3")) ||
		   (extensions && std::strstr(extensions, "GL_OES_texture_npot"));
}

std::vector<uint8_t> readPart(unsigned texture, const Rect& part)
{
	const int width = static_cast<int>(part.width);
	const int height = static_cast<int>(part.height);
	std::vector<uint8_t> pixels(static_cast<size_t>(width) * height * 4);
	int before = 0;
	unsigned buffer = 0;
	glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
	glGenFramebuffers(1, &buffer);
	glBindFramebuffer(GL_FRAMEBUFFER, buffer);
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
	if(glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE)
		glReadPixels(static_cast<int>(part.x), static_cast<int>(part.y), width, height, GL_RGBA, GL_UNSIGNED_BYTE,
			pixels.data());
	else
		pixels.clear();
	glBindFramebuffer(GL_FRAMEBUFFER, static_cast<unsigned>(before));
	glDeleteFramebuffers(1, &buffer);
	return pixels;
}

// An edge pixel keeps its share of the strongest pixel beside it: so a faint picture cuts as fully as a strong one,
// and yet the edge stays as smooth as it was drawn.
std::vector<uint8_t> shapeOf(const std::vector<uint8_t>& pixels, int width, int height)
{
	const auto alpha = [&](int x, int y) -> int {
		return x < 0 || y < 0 || x >= width || y >= height ? 0 : pixels[(static_cast<size_t>(y) * width + x) * 4 + 3];
	};
	constexpr int margin = Texture::shapeMargin;
	const int row = width + 2 * margin;
	std::vector<uint8_t> shape(static_cast<size_t>(row) * (height + 2 * margin) * 4, 0);
	for(int y = 0; y < height; y++)
		for(int x = 0; x < width; x++)
		{
			const int own = alpha(x, y);
			int strongest = own;
			for(int beside = 0; beside < 9 && own > 0 && own < 255; beside++)
				strongest = std::max(strongest, alpha(x + beside % 3 - 1, y + beside / 3 - 1));
			const size_t place = static_cast<size_t>(y + margin) * row + x + margin;
			shape[place * 4 + 3] = static_cast<uint8_t>(own == 0 ? 0 : own * 255 / strongest);
		}
	return shape;
}

struct Surface
{
	SDL_Surface* surface = nullptr;
	~Surface() { SDL_FreeSurface(surface); }
};

bool startsWith(const std::string& bytes, std::string_view start)
{
	return std::string_view(bytes).substr(0, start.size()) == start;
}

unsigned bigEndian(const std::string& bytes, size_t place, size_t count)
{
	unsigned value = 0;
	for(size_t i = place; i < place + count; i++)
		value = value << 8 | static_cast<uint8_t>(bytes[i]);
	return value;
}

// The longer side that the file's head states, or 0 when it can't be found.
unsigned longerSide(const std::string& bytes, bool png)
{
	if(png)
		return std::max(bigEndian(bytes, 16, 4), bigEndian(bytes, 20, 4));
	// A JPEG is a row of segments, each with its kind and length; the one that begins the picture states its size.
	for(size_t at = 2; at + 9 <= bytes.size() && bytes[at] == '\xff';)
	{
		const unsigned kind = bigEndian(bytes, at + 1, 1);
		if(kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc)
			return std::max(bigEndian(bytes, at + 5, 2), bigEndian(bytes, at + 7, 2));
		at += kind == 0xff ? 1 : 2 + bigEndian(bytes, at + 2, 2);
	}
	return 0;
}

// The pixels of a file, or what is wrong with it. The libraries fill up a picture that was cut; players would see
// half of it, so the ends are looked at here.
Ref<Texture> decode(std::string_view path, const std::string& bytes, std::string& problem)
{
	const bool png = startsWith(bytes, "\x89PNG\r\n\x1a\n");
	const bool jpeg = startsWith(bytes, "\xff\xd8");
	if(!png && !jpeg)
		problem = "neither a PNG nor a JPEG picture";
	else if(png && (bytes.size() < 33 || bytes.find("IEND", bytes.size() - 33) == std::string::npos))
		problem = "the picture is cut off";
	else if(jpeg && bytes.find("\xff\xd9", bytes.size() - std::min<size_t>(bytes.size(), 64)) == std::string::npos)
		problem = "the picture is cut off";
	else if(longerSide(bytes, png) > largestSide)
		problem = "the picture is too large";
	if(!problem.empty())
		return {};

	SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
	Surface picture = {png ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream)};
	SDL_RWclose(stream);
	if(!picture.surface)
	{
		problem = IMG_GetError();
		return {};
	}
	if(picture.surface->format->format != SDL_PIXELFORMAT_RGBA32 || picture.surface->pitch != picture.surface->w * 4)
	{
		SDL_Surface* plain = SDL_ConvertSurfaceFormat(picture.surface, SDL_PIXELFORMAT_RGBA32, 0);
		SDL_FreeSurface(std::exchange(picture.surface, plain));
	}
	if(!picture.surface || picture.surface->w > largestSide || picture.surface->h > largestSide)
	{
		problem = "the picture is too large";
		return {};
	}
	return create<Texture>(std::string(path), picture.surface->w, picture.surface->h,
		static_cast<const uint8_t*>(picture.surface->pixels));
}
}

bool Texture::init(std::string name, int width, int height, const uint8_t* pixels)
{
	name_ = std::move(name);
	width_ = width;
	height_ = height;
	glGenTextures(1, &handle_);
	glBindTexture(GL_TEXTURE_2D, handle_);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	const size_t count = static_cast<size_t>(width) * height;
	const auto multiplied = std::make_unique_for_overwrite<uint8_t[]>(count * 4);
	full_ = multiplyAlpha(pixels, count, multiplied.get());
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, multiplied.get());
	return true;
}

Texture::~Texture()
{
	if(handle_ != 0)
		glDeleteTextures(1, &handle_);
}

void Texture::update(int x, int y, int width, int height, const uint8_t* pixels)
{
	changes_ = true;
	glBindTexture(GL_TEXTURE_2D, handle_);
	glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

void Texture::bind(Sampling sampling) const
{
	static const bool canShrink = canHaveSmaller();
	glBindTexture(GL_TEXTURE_2D, handle_);
	if(sampling == Sampling::Shrunk && (changes_ || !canShrink))
		sampling = Sampling::Smooth;
	if(sampling == sampling_)
		return;
	sampling_ = sampling;
	if(sampling == Sampling::Shrunk && !hasSmaller_)
	{
		glGenerateMipmap(GL_TEXTURE_2D);
		hasSmaller_ = true;
	}
	const int near = sampling == Sampling::Exact ? GL_NEAREST : GL_LINEAR;
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
	glTexParameteri(
		GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, sampling == Sampling::Shrunk ? GL_LINEAR_MIPMAP_LINEAR : near);
}

const Texture* Texture::shape(const Rect& part) const
{
	for(const auto& [rect, texture] : shapes_)
		if(rect == part)
			return texture.get();
	const int width = static_cast<int>(part.width);
	const int height = static_cast<int>(part.height);
	const std::vector<uint8_t> pixels = readPart(handle_, part);
	Ref<Texture> texture;
	if(!pixels.empty())
		texture = create<Texture>(name_ + " (shape)", width + 2 * shapeMargin, height + 2 * shapeMargin,
			shapeOf(pixels, width, height).data());
	return shapes_.emplace_back(part, texture).second.get();
}

struct TextureCache::State
{
	std::map<std::string, Ref<Texture>, std::less<>> textures;
	// Files that couldn't be read, so that they are told of once.
	std::set<std::string, std::less<>> broken;
};

TextureCache& TextureCache::shared()
{
	static TextureCache cache;
	return cache;
}

// Never taken down: at the program's end the graphics are gone before it would be.
TextureCache::State& TextureCache::state() const
{
	static State& state = *new State;
	return state;
}

Ref<Texture> TextureCache::load(std::string_view path)
{
	if(path.empty())
		return {};
	const auto known = state().textures.find(path);
	if(known != state().textures.end())
		return known->second;
	if(state().broken.contains(path))
		return {};
	if(!files::exists(path))
	{
		Log::missing(path);
		return {};
	}
	std::string problem;
	Ref<Texture> texture = decode(path, files::read(path), problem);
	if(texture)
		state().textures.emplace(path, texture);
	else
	{
		state().broken.emplace(path);
		Log::error(std::string(path) + ": " + problem);
	}
	return texture;
}

bool TextureCache::holds(std::string_view path) const
{
	return state().textures.contains(path);
}

void TextureCache::remove(std::string_view path)
{
	const auto known = state().textures.find(path);
	if(known != state().textures.end())
		state().textures.erase(known);
	const auto broken = state().broken.find(path);
	if(broken != state().broken.end())
		state().broken.erase(broken);
}

void TextureCache::removeUnused()
{
	std::erase_if(state().textures, [](const auto& entry) { return entry.second->referenceCount() == 1; });
}

void TextureCache::clear()
{
	state().textures.clear();
	state().broken.clear();
}

size_t TextureCache::count() const
{
	return state().textures.size();
}
