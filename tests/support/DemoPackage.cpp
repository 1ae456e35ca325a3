/*
 * Builds a folder of assets in the temporary directory out of formulas and short texts; only the
 * font is linked from the system. The first call of folder() makes a static Folder, whose
 * constructor paints the pictures, computes the sounds and writes the files, and whose destructor
 * removes them when the program ends. picture() and tone() turn a function into the bytes of a
 * file and work without the folder. The sheet's text and its picture both follow from ballSize and
 * ballColours, so they stay in agreement.
 */
#include "DemoPackage.h"

#include "Files.h"

#include <SDL_image.h>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <numbers>
#include <vector>

namespace {
// The game's sounds have it, too.
constexpr int sampleRate = 32000;
constexpr const char* face = "/usr/share/fonts/truetype/bizud-mincho/BIZUDMincho-Regular.ttf";
// The sheet holds coloured balls of this many pixels, side by side.
constexpr int ballSize = 64;
constexpr std::array<uint32_t, 4> ballColours = {0xc8402cff, 0x2f5d8aff, 0xe0a030ff, 0x4c7a4cff};

constexpr const char* style = "info face=AozoraMinchoMedium.ttf size=56\n"
							  "common lineHeight=66 scaleW=1024 scaleH=1024\n"
							  "style fill=fff6c0-e8a020 outline=4a2810 width=4\n";

constexpr const char* hopping = "sam 1\n"
								"canvas 80 80\n"
								"image ball0 32 32\n"
								"image ball1 20 20\n"
								"section hop 60\n"
								"part ball0\n"
								"key 0 40 60 1.2 0.8 0 255 255 255 255 ease\n"
								"key 30 40 20 1 1 180 255 255 255 255 ease\n"
								"key 60 40 60 1.2 0.8 360\n"
								"part ball1\n"
								"key 0 10 60 1 1 0 255 255 255 255\n"
								"key 60 70 60 1 1 360 255 255 255 60\n";

uint32_t ball(int number, int x, int y)
{
	const double middle = (ballSize - 1) / 2.0;
	const double far = std::hypot(x - middle, y - middle);
	const uint32_t colour = ballColours[static_cast<size_t>(number)];
	// The highlight: a disc of radius 7 around (20.5, 20.5), up and left of the middle at 31.5.
	if(std::hypot(x - middle * 0.65, y - middle * 0.65) < 7)
		return 0xfff8e8ff;
	const double edge = std::clamp(middle - far, 0.0, 1.0);
	// The rim fades by taking from the alpha byte. Both colours end in ff, so at most 255 is taken
	// and nothing is borrowed from blue. The corner (0, 0) is 44.5 from the middle, which gives
	// edge 0 and alpha 0.
	return (far > middle - 4 ? 0x201a18ff : colour) - static_cast<uint32_t>((1 - edge) * 255);
}

std::string board(int width, int height)
{
	return demoPackage::picture(width, height, [=](int x, int y) {
		const bool edge = x < 2 || y < 2 || x > width - 3 || y > height - 3;
		return edge ? 0x201a18ffu : 0xfbf4e2ffu;
	});
}

std::string sheet()
{
	std::string frames;
	// Frame i starts at i * 64, so ball2 becomes {{128,0},{64,64}}.
	for(size_t i = 0; i < ballColours.size(); ++i)
		frames += "<key>ball" + std::to_string(i) + ".png</key><string>{{" + std::to_string(i * ballSize) + ",0},{" +
				  std::to_string(ballSize) + "," + std::to_string(ballSize) + "}}</string>";
	return "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict><key>frames</key><dict>" + frames +
		   "</dict><key>metadata</key><dict><key>textureFileName</key><string>balls.png</string><key>scale</key>"
		   "<integer>2</integer></dict></dict></plist>";
}

// Five tones that go up and down, each fading.
double tune(double time)
{
	constexpr std::array<double, 8> notes = {293.66, 329.63, 392, 440, 493.88, 440, 392, 329.63};
	const double beat = time * 3;
	// Three notes a second, starting over after eight: at 1.5 seconds the beat is 4.5, which picks
	// notes[4], 493.88, halfway through its fade.
	const double frequency = notes[static_cast<size_t>(beat) % notes.size()];
	const double fade = std::exp(-3 * (beat - std::floor(beat)));
	return 0.3 * fade * std::sin(2 * std::numbers::pi * frequency * time);
}

struct Folder
{
	std::string path;

	Folder()
	{
		// mkdtemp() replaces the six X in this very string, so path then holds the real name.
		path = (std::filesystem::temp_directory_path() / "demo-package-XXXXXX").string();
		if(!mkdtemp(path.data()))
			return;
		path += '/';
		using demoPackage::picture;
		files::makeFolder(path + "app_fonts");
		std::error_code missing;
		// A link can be made without its target, so a machine without this font still gets the
		// rest of the package.
		std::filesystem::create_symlink(face, path + "app_fonts/AozoraMinchoMedium.ttf", missing);
		files::write(path + "app_fonts/gold.fnt", style);
		files::write(path + "balls.plist", sheet());
		files::write(path + "balls.png", picture(ballSize * static_cast<int>(ballColours.size()), ballSize,
											 [](int x, int y) { return ball(x / ballSize, x % ballSize, y); }));
		files::write(path + "stripes.png",
			picture(160, 160, [](int x, int y) { return (x + y) / 20 % 2 ? 0xc8402cffu : 0x2f5d8affu; }));
		// Pixel (40, 3) is 37 steps from the middle and white; (40, 2) is 38 and stays clear.
		files::write(path + "diamond.png",
			picture(80, 80, [](int x, int y) { return std::abs(x - 40) + std::abs(y - 40) < 38 ? 0xffffffffu : 0u; }));
		files::write(path + "board.png", board(32, 32));
		files::write(path + "button.png", board(240, 72));
		files::write(path + "hop.sam", hopping);
		// This sheet names balls.png as well, so the animation needs no picture of its own.
		files::write(path + "hop.plist", sheet());
		// Eight notes at three a second last 8/3 seconds, so the tune ends with its last note.
		files::write(path + "tune.mp3", demoPackage::tone(8.0 / 3, tune));
		files::write(path + "click.mp3", demoPackage::tone(0.1, [](double time) {
			return 0.5 * std::exp(-50 * time) * std::sin(2 * std::numbers::pi * 880 * time);
		}));
	}
	~Folder()
	{
		std::error_code ignored;
		std::filesystem::remove_all(path, ignored);
	}
	Folder(const Folder&) = delete;
	Folder& operator=(const Folder&) = delete;
};
}

const std::string& demoPackage::folder()
{
	static const Folder made;
	return made.path;
}

std::string demoPackage::picture(int width, int height, const std::function<uint32_t(int x, int y)>& paint)
{
	std::vector<uint32_t> pixels;
	for(int y = 0; y < height; ++y)
		for(int x = 0; x < width; ++x)
			pixels.push_back(paint(x, y));
	// The surface borrows the pixels, so the vector must outlive it. The format is a packed 32-bit
	// number, which fits 0xRRGGBBAA on any byte order.
	SDL_Surface* surface =
		SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA8888);
	// This memory can't grow while SDL writes, so it has room for the raw pixels and the PNG's own
	// parts.
	std::string bytes(pixels.size() * 4 + 4096, '\0');
	SDL_RWops* memory = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
	IMG_SavePNG_RW(surface, memory, 0);
	// The position after writing is the length of the file; a negative answer leaves an empty
	// string.
	bytes.resize(static_cast<size_t>(std::max<Sint64>(SDL_RWtell(memory), 0)));
	SDL_RWclose(memory);
	SDL_FreeSurface(surface);
	return bytes;
}

std::string demoPackage::tone(double seconds, const std::function<double(double time)>& sample)
{
	// Lowest byte first, as WAV wants it: 32000 is 0x7d00 and becomes 00 7d. A negative sample
	// wraps to a large size_t whose low two bytes are its two's complement.
	const auto number = [](size_t value, int bytes) {
		std::string text;
		for(int i = 0; i < bytes; ++i)
			text += static_cast<char>(value >> (8 * i) & 0xff);
		return text;
	};
	std::string data;
	// The factor 32000 keeps -1 to 1 within 16 bits, which end at 32767.
	for(int i = 0; i < seconds * sampleRate; ++i)
		data += number(static_cast<size_t>(std::lround(32000 * sample(static_cast<double>(i) / sampleRate))), 2);
	// A WAV file, though the callers name it .mp3: PCM, one channel, two bytes a sample. The first
	// size leaves out the eight bytes before its end, so it is the other 36 of the 44 header bytes
	// plus the data.
	return "RIFF" + number(36 + data.size(), 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
		   number(sampleRate, 4) + number(sampleRate * 2, 4) + number(2, 2) + number(16, 2) + "data" +
		   number(data.size(), 4) + data;
}
