#include "Application.h"

#include "Clock.h"
#include "EditBox.h"
#include "Files.h"
#include "HostActivity.h"
#include "Http.h"
#include "Log.h"
#include "SheetCache.h"
#include "Sound.h"
#include "Stage.h"

#include <SDL.h>
#include <SDL_image.h>
#include <malloc.h>

#include <cmath>

namespace {
// A machine that can't keep up skips drawings, but never more time than this; then the game runs slower.
constexpr int mostStepsPerDrawing = 6;
constexpr int backgroundNapMilliseconds = 100;
constexpr float pointsPerNotch = 40;
// Room for the window's frame and the desktop's bars.
constexpr float screenShare = 0.95f;

std::string problem(std::string_view what)
{
	return std::string(what) + ": " + SDL_GetError();
}

// Keys that an edit box takes apart from text.
void pressKey(EditBox& box, const SDL_Keysym& key)
{
	if(key.sym == SDLK_BACKSPACE)
		box.eraseLast();
	else if(key.sym == SDLK_RETURN || key.sym == SDLK_KP_ENTER || key.sym == SDLK_ESCAPE)
		box.finish();
	else if(key.sym == SDLK_v && (key.mod & KMOD_CTRL))
	{
		char* clipboard = SDL_GetClipboardText();
		std::string text = clipboard ? clipboard : "";
		SDL_free(clipboard);
		std::erase_if(text, [](char sign) { return static_cast<unsigned char>(sign) < ' '; });
		box.type(text);
	}
}
}

struct Application::Window
{
	SDL_Window* window = nullptr;
	SDL_GLContext context = nullptr;
	// Pixels of the picture for one unit in which the pointer is told.
	float density = 1;
	// Where the stage lies in the window, in pixels from the lower left corner: beside it are bars.
	Vec2 corner;
	Size pixels;
	// Of the stage, as it was at the start.
	Size shape;
	bool isExposed = true;
	// Where the input method shows its choices.
	SDL_Rect inputPlace = {};

	~Window()
	{
		if(context)
			SDL_GL_DeleteContext(context);
		if(window)
			SDL_DestroyWindow(window);
		SDL_Quit();
	}

	bool open(Size size, const std::string& title);
	Vec2 onStage(int x, int y) const
	{
		const float top = pixels.height - corner.y - Stage::shared().windowSize().height;
		return Stage::shared().fromWindow(
			{static_cast<float>(x) * density - corner.x, static_cast<float>(y) * density - top});
	}
	void measure();
	void shapeStage();
	void fitStage();
	void followTextReceiver();
};

bool Application::Window::open(Size size, const std::string& title)
{
	constexpr std::pair<SDL_GLattr, int> attributes[] = {{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
		{SDL_GL_CONTEXT_MAJOR_VERSION, 2}, {SDL_GL_CONTEXT_MINOR_VERSION, 0}, {SDL_GL_RED_SIZE, 8},
		{SDL_GL_GREEN_SIZE, 8}, {SDL_GL_BLUE_SIZE, 8}, {SDL_GL_ALPHA_SIZE, 8}, {SDL_GL_DEPTH_SIZE, 24},
		{SDL_GL_STENCIL_SIZE, 8}, {SDL_GL_DOUBLEBUFFER, 1}};
	for(const auto& [attribute, value] : attributes)
		SDL_GL_SetAttribute(attribute, value);
	window =
		SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, static_cast<int>(size.width),
			static_cast<int>(size.height), SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE);
	context = window ? SDL_GL_CreateContext(window) : nullptr;
	return context != nullptr;
}

void Application::Window::measure()
{
	int width = 0;
	int height = 0;
	int units = 0;
	SDL_GL_GetDrawableSize(window, &width, &height);
	SDL_GetWindowSize(window, &units, nullptr);
	pixels = {static_cast<float>(width), static_cast<float>(height)};
	density = units > 0 ? pixels.width / static_cast<float>(units) : 1;
}

// A screen needs the stage's whole height, so a wider window has bars beside it.
void Application::Window::shapeStage()
{
	measure();
	shape = {std::min(pixels.width, pixels.height * Stage::size.width / Stage::size.height), pixels.height};
	Stage::shared().setWindowSize(shape);
	fitStage();
}

// The stage keeps the shape with which the game began, as large as the window allows.
void Application::Window::fitStage()
{
	measure();
	const float factor = std::min(pixels.width / shape.width, pixels.height / shape.height);
	if(factor <= 0)
		return;
	const Size shown = {std::floor(shape.width * factor), std::floor(shape.height * factor)};
	Stage::shared().zoomWindow(shown);
	corner = {std::floor((pixels.width - shown.width) / 2), std::floor((pixels.height - shown.height) / 2)};
}

// The keyboard and the input method write only while an edit box is open, and show their choices beside it.
void Application::Window::followTextReceiver()
{
	const EditBox* box = Stage::shared().textReceiver();
	if(!box)
	{
		if(SDL_IsTextInputActive())
			SDL_StopTextInput();
		return;
	}
	const Transform transform = box->toStage();
	const Vec2 barsAt = {corner.x, pixels.height - corner.y - Stage::shared().windowSize().height};
	const Vec2 low = (Stage::shared().toWindow(transform.apply({0, 0})) + barsAt) / density;
	const Vec2 high =
		(Stage::shared().toWindow(transform.apply({box->contentSize().width, box->contentSize().height})) + barsAt) /
		density;
	const SDL_Rect place = {static_cast<int>(low.x), static_cast<int>(high.y), static_cast<int>(high.x - low.x),
		static_cast<int>(low.y - high.y)};
	// The window may have changed since.
	if(!SDL_RectEquals(&place, &inputPlace))
		SDL_SetTextInputRect(&(inputPlace = place));
	if(!SDL_IsTextInputActive())
		SDL_StartTextInput();
}

Application::Application() = default;

Application::~Application()
{
	if(!window_)
		return;
	// While the graphics still stand.
	Stage::shared().setRoot({});
	http::shutDown();
	sound::shutDown();
	SheetCache::shared().clear();
	TextureCache::shared().clear();
	renderer_.reset();
}

std::string Application::open(const ApplicationOptions& options, std::string_view title, ApplicationDelegate& delegate)
{
	files::setPackage(options.packageFolder);
	files::setWritable(options.saveFolder);
	if(!files::makeFolder(files::writable()))
		return "can't make the folder " + files::writable();
	Log::writeTo(files::writable() + "log.txt");

	if(options.unseen)
	{
		SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
		// Nobody asks there whether to quit: Ctrl-C ends the program itself.
		SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
		sound::setUnheard();
		HostActivity::shared().setOpensAddresses(false);
	}
	SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
	SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
	SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
	window_ = std::make_unique<Window>();
	if(SDL_Init(SDL_INIT_VIDEO) != 0)
		return problem("can't reach a display");
	// Where there is none, the library falls back to a window that nobody sees.
	const bool isChosen = options.unseen || SDL_getenv("SDL_VIDEODRIVER");
	if(!isChosen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
		return "there is no display to open a window on";
	SDL_StopTextInput();

	Size size = options.window;
	SDL_Rect screen = {};
	if(options.fitsScreen && !options.unseen && SDL_GetDisplayUsableBounds(0, &screen) == 0)
		size = size * std::min({1.0f, static_cast<float>(screen.w) * screenShare / size.width,
						  static_cast<float>(screen.h) * screenShare / size.height});
	if(!window_->open(size, std::string(title)))
		return problem("can't open a window with OpenGL ES 2");
	window_->shapeStage();
	renderer_ = std::make_unique<Renderer>();

	delegate_ = &delegate;
	const Stage::Call call;
	return delegate.onLaunched() ? "" : "the game can't start; see " + files::writable() + "log.txt";
}

int Application::run()
{
	// Drawings follow the screen where it allows that.
	const bool followsScreen = SDL_GL_SetSwapInterval(1) == 0;
	const double second = static_cast<double>(SDL_GetPerformanceFrequency());
	constexpr double step = 1.0 / 60;
	Uint64 last = SDL_GetPerformanceCounter();
	double due = step;
	int undrawnSteps = 0;
	while(!quitting_)
	{
		if(inBackground_)
		{
			SDL_WaitEventTimeout(nullptr, backgroundNapMilliseconds);
			handleInput();
			last = SDL_GetPerformanceCounter();
			continue;
		}
		const Uint64 now = SDL_GetPerformanceCounter();
		double passed = static_cast<double>(now - last) / second;
		last = now;
		// A screen of 60 pictures a second gets one step each, though its clock and ours differ a little.
		if(followsScreen && std::abs(passed - step) < step * 0.2)
			passed = step;
		due = std::min(due + passed, step * mostStepsPerDrawing);
		if(due < step * 0.99)
		{
			SDL_Delay(1);
			continue;
		}
		for(; due >= step * 0.99 && !quitting_; due -= step, ++undrawnSteps)
			this->step();
		if(undrawnSteps < (isAtRest() ? 2 : 1))
			continue;
		undrawnSteps = 0;
		if(draw(false))
			SDL_GL_SwapWindow(window_->window);
	}
	goToBackground();
	return 0;
}

void Application::giveMemoryBack()
{
#ifdef __GLIBC__
	malloc_trim(0);
#endif
}

// Without a graphics card each picture is a lot of work. While the game only waits, half of them are enough.
bool Application::isAtRest() const
{
	constexpr int64_t restAfterSteps = 3 * 60;
	return renderer_->isSoftware() && Stage::shared().steps() - touchedIn_ > restAfterSteps;
}

void Application::step()
{
	handleInput();
	if(Clock::manual())
		Clock::advance(1.0 / 60);
	if(inBackground_)
		return;
	http::poll();
	sound::poll();
	HostActivity::shared().poll();
	Stage::shared().step();
	window_->followTextReceiver();
}

bool Application::draw(bool always)
{
	const Stage::Call call;
	Stage& stage = Stage::shared();
	renderer_->begin(stage.windowSize(), stage.visibleArea(), window_->corner);
	stage.draw(*renderer_);
	HostActivity::shared().draw(*renderer_);
	return renderer_->end(always || std::exchange(window_->isExposed, false));
}

void Application::goToBackground()
{
	if(inBackground_)
		return;
	const Stage::Call call;
	Stage::shared().touchCancelled();
	if(delegate_)
		delegate_->onBackground();
	inBackground_ = true;
	Stage::shared().setPaused(true);
	sound::setSuspended(true);
}

void Application::comeToForeground()
{
	if(!inBackground_)
		return;
	const Stage::Call call;
	inBackground_ = false;
	Stage::shared().setPaused(false);
	sound::setSuspended(false);
	if(delegate_)
		delegate_->onForeground();
}

bool Application::savePicture(const std::string& path, const Rect& part)
{
	draw();
	std::vector<uint8_t> pixels = renderer_->readPixels();
	const Stage& stage = Stage::shared();
	const int width = static_cast<int>(stage.windowSize().width);
	const int height = static_cast<int>(stage.windowSize().height);
	if(pixels.size() < static_cast<size_t>(width) * static_cast<size_t>(height) * 4)
		return false;
	SDL_Rect cut = {0, 0, width, height};
	if(part.width > 0 && part.height > 0)
	{
		const Vec2 corner = stage.toWindow({part.x, part.y + part.height});
		const Vec2 end = stage.toWindow({part.x + part.width, part.y});
		const SDL_Rect wanted = {static_cast<int>(corner.x), static_cast<int>(corner.y),
			static_cast<int>(std::ceil(end.x - corner.x)), static_cast<int>(std::ceil(end.y - corner.y))};
		if(const SDL_Rect whole = cut; !SDL_IntersectRect(&wanted, &whole, &cut))
			return false;
	}
	uint8_t* first =
		pixels.data() + (static_cast<size_t>(cut.y) * static_cast<size_t>(width) + static_cast<size_t>(cut.x)) * 4;
	SDL_Surface* surface =
		SDL_CreateRGBSurfaceWithFormatFrom(first, cut.w, cut.h, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
	const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
	SDL_FreeSurface(surface);
	return saved;
}

// A finger on a touch screen arrives as a mouse, too, and only the first one does: just what the game knows.
void Application::handleInput()
{
	Stage& stage = Stage::shared();
	SDL_Event event;
	while(SDL_PollEvent(&event))
	{
		const Stage::Call call;
		if(event.type != SDL_WINDOWEVENT)
			touchedIn_ = stage.steps();
		EditBox* box = stage.textReceiver();
		switch(event.type)
		{
		case SDL_QUIT:
			quitting_ = true;
			break;
		case SDL_WINDOWEVENT:
			if(event.window.event == SDL_WINDOWEVENT_MINIMIZED || event.window.event == SDL_WINDOWEVENT_HIDDEN)
				goToBackground();
			else if(event.window.event == SDL_WINDOWEVENT_RESTORED || event.window.event == SDL_WINDOWEVENT_SHOWN)
				comeToForeground();
			else if(event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
				window_->fitStage();
			// Where the button is let go is then no longer heard of.
			else if(event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
				stage.touchCancelled();
			// What the window shows may be lost.
			window_->isExposed = true;
			break;
		case SDL_MOUSEBUTTONDOWN:
			// The bars beside the picture are no part of it.
			if(const Vec2 place = window_->onStage(event.button.x, event.button.y);
				event.button.button == SDL_BUTTON_LEFT && !inBackground_ && stage.visibleArea().contains(place))
				stage.touchBegan(place);
			break;
		case SDL_MOUSEMOTION:
			if((event.motion.state & SDL_BUTTON_LMASK) && !inBackground_)
				stage.touchMoved(window_->onStage(event.motion.x, event.motion.y));
			break;
		case SDL_MOUSEBUTTONUP:
			if(event.button.button == SDL_BUTTON_LEFT && !inBackground_)
				stage.touchEnded();
			break;
		case SDL_MOUSEWHEEL: {
			int x = 0;
			int y = 0;
			SDL_GetMouseState(&x, &y);
			// The content moves against the wheel: turned toward the player it shows what is further down.
			stage.scrolled(window_->onStage(x, y), Vec2{-event.wheel.preciseX, -event.wheel.preciseY} * pointsPerNotch);
			break;
		}
		case SDL_TEXTINPUT:
			if(box)
				box->type(event.text.text);
			break;
		case SDL_TEXTEDITING:
			if(box)
				box->compose(event.edit.text);
			break;
		case SDL_TEXTEDITING_EXT:
			if(box)
				box->compose(event.editExt.text);
			SDL_free(event.editExt.text);
			break;
		case SDL_KEYDOWN:
			if(box)
				pressKey(*box, event.key.keysym);
			break;
		default:
			break;
		}
	}
}
