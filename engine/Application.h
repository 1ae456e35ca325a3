#pragma once

#include "Geometry.h"
#include "Renderer.h"

#include <memory>
#include <string>
#include <string_view>

// What the command line says.
struct ApplicationOptions
{
	Size window = {540, 960};
	// A window too large for the screen is made smaller, in the same shape.
	bool fitsScreen = true;
	std::string saveFolder;
	std::string packageFolder;
	// Without a window that can be seen and without sound; for tests.
	bool unseen = false;
};

// Called by the application when something happens to the window.
class ApplicationDelegate
{
public:
	virtual ~ApplicationDelegate() = default;
	// The graphics stand; build the first scene. False ends the program.
	virtual bool onLaunched() = 0;
	virtual void onBackground() {}
	virtual void onForeground() {}
};

// The window, its input and the loop of steps and drawings.
class Application
{
public:
	Application();
	~Application();
	Application(const Application&) = delete;
	Application& operator=(const Application&) = delete;

	// Opens the window; a sentence that says what is wrong when it can't, else empty.
	std::string open(const ApplicationOptions& options, std::string_view title, ApplicationDelegate& delegate);
	// Until the window is closed. Answers the exit status.
	int run();
	// What was freed goes back to the system; after large things have gone, where a short halt isn't seen.
	static void giveMemoryBack();

	// One sixtieth of a second of everything: input, network, the stage. For `run` and for tests.
	void step();
	// False when nothing has changed since the last drawing and it needn't be done again.
	bool draw(bool always = true);
	// What a phone does when the player leaves the game and comes back: in between nothing runs.
	void goToBackground();
	void comeToForeground();
	Renderer& renderer() { return *renderer_; }
	// Draws, and writes what is seen as a PNG file: the whole stage, or a part of it in its points.
	bool savePicture(const std::string& path, const Rect& part = {});

private:
	void handleInput();
	bool isAtRest() const;

	struct Window;
	std::unique_ptr<Window> window_;
	std::unique_ptr<Renderer> renderer_;
	ApplicationDelegate* delegate_ = nullptr;
	// The step of the last touch or key.
	int64_t touchedIn_ = 0;
	bool inBackground_ = false;
	bool quitting_ = false;
};
