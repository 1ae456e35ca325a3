#include "Texture.h"

#include "Files.h"
#include "Log.h"

#include <GLES2/gl2.h>
#include <SDL_image.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <future>
#include <map>
#include <set>

namespace {
// Larger pictures than the graphics can hold are refused before anything is unpacked.
constexpr int largestSide = 8192;

// Colours multiplied with their alpha leave no fringes when a picture is scaled. Answers the weakest alpha.
uint32_t multiplyAlpha(const uint8_t* from, size_t count, uint8_t* to)
{
	uint32_t weakest = 255;
	for(size_t i = 0; i < count * 4; i += 4)
	{
		uint32_t pixel = 0;
		std::memcpy(&pixel, from + i, 4);
		const uint32_t alpha = from[i + 3];
		weakest = std::min(weakest, alpha);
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
	return weakest;
}

Pixels readyFor(int width, int height, const uint8_t* pixels)
{
	Pixels ready = {.width = width, .height = height};
	const size_t count = static_cast<size_t>(width) * static_cast<size_t>(height);
	std::vector<uint8_t>& whole = ready.versions.emplace_back(count * 4);
	const uint32_t weakest = multiplyAlpha(pixels, count, whole.data());
	ready.full = weakest > 0;
	ready.opaque = weakest == 255;
	return ready;
}

// Each pixel of the next version is the middle of four.
std::vector<uint8_t> halved(const std::vector<uint8_t>& pixels, int width, int height)
{
	const int halfWidth = std::max(width / 2, 1);
	const int halfHeight = std::max(height / 2, 1);
	std::vector<uint8_t> half(static_cast<size_t>(halfWidth) * static_cast<size_t>(halfHeight) * 4);
	const size_t right = width > 1 ? 4 : 0;
	const size_t below = height > 1 ? static_cast<size_t>(width) * 4 : 0;
	uint8_t* to = half.data();
	for(int y = 0; y < halfHeight; y++)
	{
		const uint8_t* from = pixels.data() + static_cast<size_t>(y) * 2 * static_cast<size_t>(width) * 4;
		for(int x = 0; x < halfWidth; x++, from += 2 * right)
			for(int part = 0; part < 4; part++, to++)
				*to = static_cast<uint8_t>(
					(from[part] + from[part + right] + from[part + below] + from[part + right + below] + 2) / 4);
	}
	return half;
}

void addSmaller(Pixels& pixels)
{
	int width = pixels.width;
	int height = pixels.height;
	while(width > 1 || height > 1)
	{
		pixels.versions.push_back(halved(pixels.versions.back(), width, height));
		width = std::max(width / 2, 1);
		height = std::max(height / 2, 1);
	}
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

// A PNG is a row of chunks, each with its length. One that leads out of the file would keep the library busy for ever.
bool chunksFit(const std::string& bytes)
{
	constexpr size_t frame = 12;
	for(size_t at = 8; at + frame <= bytes.size();)
	{
		const size_t length = bigEndian(bytes, at, 4);
		if(length > bytes.size() - at - frame)
			return false;
		if(bytes.compare(at + 4, 4, "IEND") == 0)
			return true;
		at += frame + length;
	}
	return false;
}

// What a file holds, or what is wrong with it.
struct Unpacked
{
	Pixels pixels;
	std::string problem;
};

// The libraries fill up a picture that was cut; players would see half of it, so the ends are looked at here. Several
// run side by side.
Unpacked unpack(const std::string& bytes)
{
	const bool png = startsWith(bytes, "\x89PNG\r\n\x1a\n");
	const bool jpeg = startsWith(bytes, "\xff\xd8");
	if(!png && !jpeg)
		return {{}, "neither a PNG nor a JPEG picture"};
	if(png ? !chunksFit(bytes)
		   : bytes.find("\xff\xd9", bytes.size() - std::min<size_t>(bytes.size(), 64)) == std::string::npos)
		return {{}, "the picture is cut off or damaged"};
	if(longerSide(bytes, png) > largestSide)
		return {{}, "the picture is too large"};

	SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
	Surface picture = {png ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream)};
	SDL_RWclose(stream);
	if(!picture.surface)
		return {{}, IMG_GetError()};
	if(picture.surface->format->format != SDL_PIXELFORMAT_RGBA32 || picture.surface->pitch != picture.surface->w * 4)
	{
		SDL_Surface* plain = SDL_ConvertSurfaceFormat(picture.surface, SDL_PIXELFORMAT_RGBA32, 0);
		SDL_FreeSurface(std::exchange(picture.surface, plain));
	}
	if(!picture.surface || picture.surface->w > largestSide || picture.surface->h > largestSide)
		return {{}, "the picture is too large"};
	Unpacked unpacked = {
		readyFor(picture.surface->w, picture.surface->h, static_cast<const uint8_t*>(picture.surface->pixels))};
	addSmaller(unpacked.pixels);
	return unpacked;
}

// Beside the game, whose drawing goes first.
Unpacked unpackBeside(const std::string& bytes)
{
	constexpr int politeness = 5;
	setpriority(PRIO_PROCESS, static_cast<id_t>(gettid()), politeness);
	Unpacked unpacked = unpack(bytes);
	// What the libraries note about errors would outlive the thread.
	SDL_TLSCleanup();
	return unpacked;
}

int64_t nextLook()
{
	static int64_t looks = 0;
	return ++looks;
}
}

bool Texture::init(std::string name, int width, int height, const uint8_t* pixels)
{
	return init(std::move(name), readyFor(width, height, pixels));
}

bool Texture::init(std::string name, const Pixels& pixels)
{
	static const bool canShrink = canHaveSmaller();
	name_ = std::move(name);
	width_ = pixels.width;
	height_ = pixels.height;
	full_ = pixels.full;
	opaque_ = pixels.opaque;
	look_ = nextLook();
	hasSmaller_ = canShrink && pixels.versions.size() > 1;
	glGenTextures(1, &handle_);
	glBindTexture(GL_TEXTURE_2D, handle_);
	// The driver makes room for the smaller versions at once when it sees that they will be used.
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, hasSmaller_ ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	const size_t versions = hasSmaller_ ? pixels.versions.size() : 1;
	for(size_t i = 0; i < versions; i++)
		glTexImage2D(GL_TEXTURE_2D, static_cast<int>(i), GL_RGBA, std::max(width_ >> i, 1), std::max(height_ >> i, 1),
			0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.versions[i].data());
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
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
	look_ = nextLook();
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
	// What is being unpacked beside the game, or waits to be taken up.
	std::map<std::string, std::future<Unpacked>, std::less<>> expected;

	Ref<Texture> takeExpected(std::map<std::string, std::future<Unpacked>, std::less<>>::iterator found)
	{
		const auto picture = expected.extract(found);
		return keep(picture.key(), picture.mapped().get());
	}

	Ref<Texture> keep(std::string_view path, const Unpacked& unpacked)
	{
		if(unpacked.problem.empty())
			return textures.emplace(path, create<Texture>(std::string(path), unpacked.pixels)).first->second;
		broken.emplace(path);
		Log::error(std::string(path) + ": " + unpacked.problem);
		return {};
	}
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
	const auto known = state().textures.find(path);
	if(known != state().textures.end())
		return known->second;
	if(const auto found = state().expected.find(path); found != state().expected.end())
		return state().takeExpected(found);
	if(path.empty() || state().broken.contains(path))
		return {};
	if(!files::exists(path))
	{
		Log::missing(path);
		return {};
	}
	return state().keep(path, unpack(files::read(path)));
}

void TextureCache::expect(const std::vector<std::string>& paths)
{
	// Makes its libraries ready once, before several need them. What the processor can do is asked by pictures and
	// sounds alike: who asks while another finds out would take it for nothing, and all sounds would stay silent.
	SDL_HasSSE2();
	IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
	for(const std::string& path : paths)
		if(!path.empty() && !holds(path) && !state().broken.contains(path) && !state().expected.contains(path) &&
			files::exists(path))
			state().expected.emplace(
				path, std::async(std::launch::async, [bytes = files::read(path)] { return unpackBeside(bytes); }));
}

void TextureCache::poll()
{
	constexpr int mostPixels = 5'000'000;
	const auto isReady = [](const auto& entry) {
		return entry.second.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
	};
	for(int pixels = 0; pixels < mostPixels;)
	{
		const auto ready = std::find_if(state().expected.begin(), state().expected.end(), isReady);
		if(ready == state().expected.end())
			return;
		if(const Ref<Texture> texture = state().takeExpected(ready))
			pixels += texture->width() * texture->height();
	}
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
	state().expected.clear();
	state().textures.clear();
	state().broken.clear();
}

size_t TextureCache::count() const
{
	return state().textures.size();
}
