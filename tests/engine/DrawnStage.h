/*
 * Gives a test an unseen window, a stage root and a package folder of its own. The constructor
 * makes the folder and opens the application, and onLaunched() hands root_ to the Stage. A test
 * then writes files, places nodes under root_, calls draw() and looks at pixels_ through at() or
 * shows(). The destructor deletes the folder again.
 */
#pragma once

#include "Application.h"
#include "Files.h"
#include "Log.h"
#include "Stage.h"

#include <SDL_image.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

// A window that nobody sees, with one pixel for each point of the stage if not said otherwise, and with a package that
// the test fills.
class DrawnStage : public testing::Test, private ApplicationDelegate
{
protected:
	using Painter = std::function<uint32_t(int x, int y)>;

	explicit DrawnStage(Size window = Stage::size)
	{
		std::filesystem::create_directories(folder_ / "package");
		const ApplicationOptions options = {.window = window,
			.saveFolder = (folder_ / "save/").string(),
			.packageFolder = (folder_ / "package/").string(),
			.unseen = true};
		EXPECT_EQ(application_.open(options, "test", *this), "");
	}
	~DrawnStage() override
	{
		std::error_code error;
		std::filesystem::remove_all(folder_, error);
	}
	bool onLaunched() override
	{
		// root_ is a member with an initializer, so it exists before the constructor's body calls
		// open().
		Stage::shared().setRoot(root_);
		return true;
	}

	void write(const std::string& path, std::string_view bytes) const
	{
		const std::filesystem::path file = folder_ / "package" / path;
		std::filesystem::create_directories(file.parent_path());
		// ASSERT needs a function without a result and leaves only this one; the test itself goes
		// on.
		ASSERT_TRUE(files::write(file.string(), bytes));
	}
	// The painter answers 0xRRGGBBAA; y counts from the top.
	void writePicture(const std::string& path, int width, int height, const Painter& paint) const
	{
		const std::filesystem::path file = folder_ / "package" / path;
		std::filesystem::create_directories(file.parent_path());
		SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA8888);
		// Rows are found by the pitch in bytes, since SDL may pad them beyond width * 4.
		for(int y = 0; y < height; y++)
			for(int x = 0; x < width; x++)
				reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(surface->pixels) + y * surface->pitch)[x] =
					paint(x, y);
		const bool jpeg = file.extension() == ".jpg";
		EXPECT_EQ(jpeg ? IMG_SaveJPG(surface, file.c_str(), 95) : IMG_SavePNG(surface, file.c_str()), 0);
		SDL_FreeSurface(surface);
	}
	void writePicture(const std::string& path, int width, int height, uint32_t colour) const
	{
		writePicture(path, width, height, [colour](int, int) { return colour; });
	}

	template <class T>
	T* place(const Ref<T>& node, Vec2 position)
	{
		node->setPosition(position);
		return root_->add(node);
	}
	void draw()
	{
		application_.draw();
		pixels_ = application_.renderer().readPixels();
	}
	// The colour at a point of the stage in the last drawing, as 0xRRGGBB.
	uint32_t at(int x, int y) const
	{
		// Rows are stored from the top while y counts from the bottom: y = 0 is row 479. This
		// holds for 320 by 480 pixels only, and draw() must have filled pixels_ before.
		const uint8_t* pixel = &pixels_[(static_cast<size_t>(479 - y) * 320 + x) * 4];
		return static_cast<uint32_t>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
	}
	// Whether the pixel there has this colour; the graphics may round in their own way.
	testing::AssertionResult shows(int x, int y, uint32_t colour) const
	{
		const uint32_t seen = at(x, y);
		// Compares channel by channel with a tolerance of 2, so 0x80 accepts 0x7e to 0x82.
		for(int shift = 0; shift < 24; shift += 8)
			if(std::abs(static_cast<int>(seen >> shift & 255) - static_cast<int>(colour >> shift & 255)) > 2)
				return testing::AssertionFailure()
					   << std::hex << seen << " instead of " << colour << std::dec << " at " << x << ", " << y;
		return testing::AssertionSuccess();
	}
	static int problemsWith(std::string_view words)
	{
		return static_cast<int>(std::count_if(Log::problems().begin(), Log::problems().end(),
			[&](const std::string& line) { return line.find(words) != std::string::npos; }));
	}

	// Declared before application_, so the root is destroyed after it.
	const Ref<Node> root_ = create<Node>();
	std::vector<uint8_t> pixels_;
	Application application_;

private:
	// The process id keeps test programs that run at the same time apart. Tests within one process
	// share the name, so the destructor has to clear the folder for the next.
	std::filesystem::path folder_ =
		std::filesystem::temp_directory_path() / ("drawn-stage-" + std::to_string(getpid()));
};
