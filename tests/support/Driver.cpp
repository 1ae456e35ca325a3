/*
 * Runs a program without a player: steps it, touches it, types into it and reads what is on its
 * stage. The constructor sets folders, date and random seed; the program itself opens on the first
 * call that needs it, through start(). Time passes only in step() and pace(), and the longer
 * gestures are made of steps. Places are given in scene points and turned into stage points by
 * sceneToStage(). What only one program can do comes through the hooks of DrivenProgram, which may
 * be empty. The destructor takes things down in the reverse order.
 */
#include "Driver.h"

#include "Button.h"
#include "Clock.h"
#include "EditBox.h"
#include "Files.h"
#include "Random.h"
#include "ScrollView.h"
#include "Sound.h"
#include "Stage.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <iomanip>
#include <sstream>
#include <thread>

namespace {
constexpr const char* firstDate = "2024-06-12T10:00:00";
constexpr unsigned firstSeed = 1;
constexpr double stepSeconds = 1.0 / 60;
// A quick tap of a finger.
constexpr int stepsOfTap = 3;

// Depth first, a parent before its children, and the first match wins. An invisible node hides all
// that is below it.
Node* findBelow(Node& node, const std::function<bool(const Node&)>& matches)
{
	if(!node.visible())
		return nullptr;
	if(matches(node))
		return &node;
	for(const Ref<Node>& child : node.children())
		if(Node* found = findBelow(*child, matches))
			return found;
	return nullptr;
}

// A button that was tried with a finger at several places.
struct Tried
{
	Ref<Button> button;
	bool isReached = false;
	// The button, list or text field that has taken the finger in its place.
	Ref<Node> rival;
};

// Tries up to nine places, the middle first: for a button of 100 by 40 these are (50, 20), (50,
// 8), (50, 32) and so on. It stops after the first that reaches the button.
Tried tryOut(Button& button)
{
	Tried tried = {Ref<Button>(&button)};
	Stage& stage = Stage::shared();
	const auto [width, height] = button.contentSize();
	for(const float x : {0.5f, 0.2f, 0.8f})
		for(const float y : {0.5f, 0.2f, 0.8f})
		{
			if(tried.isReached)
				return tried;
			stage.touchBegan(button.toStage().apply({width * x, height * y}));
			Node* taker = stage.touched();
			tried.isReached = taker == &button;
			// This also holds when the button itself was reached, so rival means something only
			// while isReached is false.
			if(dynamic_cast<Button*>(taker) || dynamic_cast<ScrollView*>(taker) || dynamic_cast<EditBox*>(taker))
				tried.rival = Ref<Node>(taker);
			// Cancelled, not ended, so trying a button doesn't press it.
			stage.touchCancelled();
		}
	return tried;
}

// Whether it is covered alone: what lies behind a dialog can't be pressed at all, and needn't.
bool isCovered(const Tried& one, const std::vector<Tried>& all)
{
	// A list that takes the finger from its own button doesn't cover it.
	if(one.isReached || !one.rival || screen::isWithin(*one.button, *one.rival))
		return false;
	const Node* cover = one.rival.get();
	// Climbs from the rival to the highest node that doesn't contain the button, for instance from
	// a dialog's button to the whole dialog. Its parent is then the nearest node that holds both.
	while(cover->parent() && !screen::isWithin(*one.button, *cover->parent()))
		cover = cover->parent();
	// Some other button beside the cover must still be reachable. If a dialog blocks the whole
	// page there is none, and nothing is reported.
	return cover->parent() && std::any_of(all.begin(), all.end(), [&](const Tried& other) {
		return other.isReached && screen::isWithin(*other.button, *cover->parent()) &&
			   !screen::isWithin(*other.button, *cover);
	});
}

// Those of a list may have scrolled below something.
void collectButtons(Node& node, std::vector<Ref<Button>>& found)
{
	if(auto* button = dynamic_cast<Button*>(&node))
		found.emplace_back(button);
	// Buttons inside a scroll view are left out, but one that is itself outside is kept.
	if(!dynamic_cast<const ScrollView*>(&node))
		for(const Ref<Node>& child : node.children())
			collectButtons(*child, found);
}

// As good as one colour, apart from the host's banner along the lower edge, which nothing covers and which never moves.
bool isPlain(const std::vector<uint8_t>& pixels)
{
	constexpr int nearly = 3;
	// Leaves out the last eighth of the bytes. For 800 rows, the first 700 are compared.
	const size_t end = pixels.size() / 8 * 7;
	for(size_t i = 4; i < end; ++i)
		if(std::abs(pixels[i] - pixels[i % 4]) > nearly)
			return false;
	return true;
}
}

Driver::Driver(DrivenProgram program) : Driver(std::move(program), Options()) {}

Driver::Driver(DrivenProgram program, Options options) : program_(std::move(program)), options_(std::move(options))
{
	if(options_.saveFolder.empty())
	{
		std::string folder = (std::filesystem::temp_directory_path() / "save-XXXXXX").string();
		// Only a folder made here is deleted at the end; one given in the options stays.
		ownsSave_ = mkdtemp(folder.data()) != nullptr;
		options_.saveFolder = folder;
	}
	if(options_.packageFolder.empty())
		options_.packageFolder = PACKAGE_FOLDER;
	files::setPackage(options_.packageFolder);
	files::setWritable(options_.saveFolder);
	files::makeFolder(options_.saveFolder);
	// A fixed date and seed make runs repeatable. Both can be changed before start().
	setDate(firstDate);
	seed(firstSeed);
	if(program_.watchEvents)
		program_.watchEvents([this](std::string event) { events_.push_back(std::move(event)); });
}

Driver::~Driver()
{
	if(program_.watchEvents)
		program_.watchEvents({});
	// The application was opened with a reference to the delegate, so it goes first. The save is
	// closed before its folder is removed.
	application_.reset();
	delegate_.reset();
	if(program_.closeSave)
		program_.closeSave();
	std::error_code ignored;
	if(ownsSave_)
		std::filesystem::remove_all(options_.saveFolder, ignored);
}

// Empty means the program is open. A failed opening isn't tried again: application_ is set by
// then, and later calls return the same problem.
const std::string& Driver::start()
{
	if(application_)
		return problem_;
	application_ = std::make_unique<Application>();
	delegate_ = program_.makeDelegate();
	ApplicationOptions options;
	options.window = options_.window;
	options.saveFolder = options_.saveFolder;
	options.packageFolder = options_.packageFolder;
	options.unseen = true;
	problem_ = application_->open(options, "driver", *delegate_);
	return problem_;
}

void Driver::step()
{
	if(!start().empty())
		return;
	// Without timing, a step draws nothing, which keeps long waits quick.
	if(!timesFrames_)
		return application_->step();
	// Looks at the picture of the step before, so it must come before shown_ is replaced.
	const bool wasCovered = isPlain(shown_);
	// Braces are evaluated from left to right, so the time is read after the step has been made.
	frames_.push_back({drawStep(), wasCovered, static_cast<double>(Stage::shared().steps()) * stepSeconds});
	shown_ = application_->renderer().readPixels();
	// What the game does beside its steps has as much time as it has for a player.
	const double rest = stepSeconds * 1000 - frames_.back().milliseconds;
	std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(std::max(rest, 0.0)));
}

double Driver::drawStep()
{
	// Takes the smaller of elapsed time and processor time. With 20 ms elapsed but 9 ms worked it
	// answers 9; if two threads work 18 ms within 10 ms, it answers 10.
	const auto before = std::chrono::steady_clock::now();
	const std::clock_t worked = std::clock();
	application_->step();
	application_->draw();
	// The graphics have finished when they give a pixel back.
	application_->renderer().readPixels();
	// On a busy machine much of the time goes to others; all threads together never work less than the frame takes.
	return std::min(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - before).count(),
		static_cast<double>(std::clock() - worked) * 1000 / CLOCKS_PER_SEC);
}

void Driver::wait(double seconds)
{
	start();
	// Rounded to whole steps: 0.5 seconds are 30, and less than half a step only starts the
	// program.
	for(long steps = std::lround(seconds / stepSeconds); steps > 0; --steps)
		step();
}

Transform Driver::sceneToStage() const
{
	if(program_.sceneToStage)
		return program_.sceneToStage();
	// For an area 640 wide at the origin the scale is 2, so scene point (160, 40) becomes (320,
	// 80).
	const Rect area = Stage::shared().visibleArea();
	const float scale = area.width / 320;
	return {scale, 0, 0, scale, area.x, area.y};
}

void Driver::press(Vec2 place)
{
	if(start().empty())
		Stage::shared().touchBegan(sceneToStage().apply(place));
}

void Driver::move(Vec2 place)
{
	if(start().empty())
		Stage::shared().touchMoved(sceneToStage().apply(place));
}

void Driver::lift()
{
	if(start().empty())
		Stage::shared().touchEnded();
}

void Driver::tap(Vec2 place)
{
	press(place);
	wait(stepsOfTap * stepSeconds);
	lift();
	// One more step, so the program can act on the lifted finger before the caller looks.
	step();
}

void Driver::drag(Vec2 from, Vec2 to, double seconds)
{
	press(from);
	// At least one step, so the finger arrives at its goal even with zero seconds. In 0.1 seconds
	// it moves six times by a sixth, the last time exactly to the end.
	const int steps = std::max(1, static_cast<int>(std::lround(seconds / stepSeconds)));
	for(int i = 1; i <= steps; ++i)
	{
		step();
		move(from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
	}
	lift();
	step();
}

// The input method first shows what it composes, then sends what the player chose.
bool Driver::type(std::string_view text)
{
	step();
	// A line break at the end stands for the finishing key and isn't typed. A text of just "\n"
	// only finishes.
	const bool finishes = text.ends_with('\n');
	if(finishes)
		text.remove_suffix(1);
	EditBox* box = Stage::shared().textReceiver();
	if(!box)
		return false;
	const Stage::Call call;
	if(!text.empty())
	{
		box->compose(text);
		step();
		box->compose("");
		box->type(text);
	}
	// The typed text may have closed the field or moved on to another, so only a field that still
	// receives is finished.
	if(finishes && Stage::shared().textReceiver() == box)
		box->finish();
	step();
	return true;
}

bool Driver::shot(const std::string& file, std::string_view className)
{
	if(!start().empty())
		return false;
	// Nodes without a size are passed over, as they have no area to cut out. Without a class name
	// the empty Rect is passed on.
	const Node* part = className.empty() ? nullptr : findNode([&](const Node& node) {
		return node.className() == className && node.contentSize() != Size();
	});
	if(!className.empty() && !part)
		return false;
	return application_->savePicture(file, part ? part->toStage().around(part->contentSize()) : Rect());
}

std::vector<std::string> Driver::sounds()
{
	return sound::takePlayed();
}

std::pair<double, double> Driver::pace(double seconds)
{
	start();
	std::vector<double> frames;
	// Calls drawStep() directly, so these frames don't show up in halts() and there is no sleep
	// between them.
	for(long steps = std::lround(seconds / stepSeconds); steps > 0; --steps)
		frames.push_back(drawStep());
	std::sort(frames.begin(), frames.end());
	// The median and the slowest: of 60 frames, the one at index 30 and the last.
	return frames.empty() ? std::pair(0.0, 0.0) : std::pair(frames[frames.size() / 2], frames.back());
}

std::vector<Halt> Driver::halts(double milliseconds)
{
	// Makes step() draw and time from now on. Each call hands over the frames since the one before
	// and empties the store, so call it once before the stretch to be measured.
	timesFrames_ = true;
	std::vector<Halt> late = std::exchange(frames_, {});
	std::erase_if(late, [milliseconds](const Halt& frame) { return frame.milliseconds < milliseconds; });
	return late;
}

std::string Driver::tree()
{
	start();
	const Node* root = Stage::shared().root();
	// The inverse gives the places in scene points, so they can be passed to tap() as they are.
	return root ? screen::tree(*root, sceneToStage().inverse()) : "";
}

std::vector<screen::Text> Driver::visibleTexts()
{
	start();
	Node* root = Stage::shared().root();
	return root ? screen::texts(*root, Stage::shared().visibleArea()) : std::vector<screen::Text>();
}

std::vector<std::string> Driver::texts()
{
	std::vector<std::string> lines;
	for(screen::Text& text : visibleTexts())
		lines.push_back(screen::inOneLine(std::move(text.text)));
	return lines;
}

std::vector<std::string> Driver::events()
{
	start();
	return std::exchange(events_, {});
}

bool Driver::scene(const std::vector<int>& idAndArguments, bool fades)
{
	// The order matters: the hook is asked for only once the program is open, and called only if
	// there is one.
	return start().empty() && program_.requestScene && program_.requestScene(idAndArguments, fades);
}

std::string Driver::gallery(std::string_view page)
{
	if(!start().empty())
		return start();
	return program_.gallery ? program_.gallery(page) : "this program has none";
}

bool Driver::play(const std::string& script)
{
	return start().empty() && program_.play && program_.play(script);
}

bool Driver::battle(const std::vector<int>& levelAndWaves)
{
	return start().empty() && program_.battle && program_.battle(levelAndWaves);
}

std::vector<std::string> Driver::standing()
{
	// Unlike most of the others, this doesn't start the program; nor do fight() and put().
	return program_.standing ? program_.standing() : std::vector<std::string>();
}

std::string Driver::fight(double seconds)
{
	return program_.fight ? program_.fight(*this, seconds) : "";
}

bool Driver::setOut(int chapter, int stage, int level, int square)
{
	return start().empty() && program_.setOut && program_.setOut(chapter, stage, level, square);
}

std::string Driver::walk(double seconds, const std::vector<int>& squares)
{
	return start().empty() && program_.walk ? program_.walk(*this, seconds, squares) : "";
}

bool Driver::put(std::string_view key, std::string_view value)
{
	return program_.put && program_.put(key, value);
}

bool Driver::setDate(const std::string& date)
{
	std::tm local = {};
	std::istringstream text(date);
	text >> std::get_time(&local, "%Y-%m-%dT%H:%M:%S");
	// Lets mktime() find out whether summer time applies on that day.
	local.tm_isdst = -1;
	// fail() is asked first, as peek() at the end of the text can itself set the fail bit. Text
	// after the seconds, as in "2024-06-12T10:00:00Z", is refused and the clock stays as it was.
	if(text.fail() || text.peek() != std::istringstream::traits_type::eof())
		return false;
	Clock::setManual(std::mktime(&local));
	return true;
}

void Driver::seed(unsigned number)
{
	Random::fix(number);
}

void Driver::background()
{
	if(start().empty())
		application_->goToBackground();
}

void Driver::foreground()
{
	if(start().empty())
		application_->comeToForeground();
}

bool Driver::shows(std::string_view words)
{
	const std::vector<screen::Text> all = visibleTexts();
	return std::any_of(
		all.begin(), all.end(), [&](const screen::Text& text) { return text.text.find(words) != std::string::npos; });
}

std::vector<std::string> Driver::flaws()
{
	start();
	Node* root = Stage::shared().root();
	if(!root)
		return {};
	const Rect area = Stage::shared().visibleArea();
	std::vector<std::string> flaws = screen::illegible(*root, area);
	if(!flaws.empty())
	{
		// What flies up and goes is read on its way.
		wait(0.5);
		const std::vector<std::string> later = screen::illegible(*root, area);
		// Keeps only what is reported in the same words both times. Something illegible that has
		// gone after these 30 steps is dropped.
		std::erase_if(
			flaws, [&](const std::string& flaw) { return std::count(later.begin(), later.end(), flaw) == 0; });
	}
	std::vector<Ref<Button>> buttons;
	collectButtons(*root, buttons);
	std::vector<Tried> tried;
	for(const Ref<Button>& button : buttons)
		if(button->takesTouches() && screen::isSeen(*button, *root, area))
			tried.push_back(tryOut(*button));
	for(const Tried& one : tried)
		if(isCovered(one, tried))
			flaws.push_back("can't be pressed: " + one.button->parent()->className() + " " +
							(one.button->normal() ? one.button->normal()->picture() : "") + ", under " +
							one.rival->className());
	return flaws;
}

bool Driver::tapOn(std::string_view words)
{
	for(const screen::Text& text : visibleTexts())
		if(text.text.find(words) != std::string::npos)
			return tapOn(*text.label);
	return false;
}

bool Driver::tapOn(const Node& node)
{
	Stage& stage = Stage::shared();
	if(!start().empty() || !screen::isSeen(node, *stage.root(), stage.visibleArea()))
		return false;
	press(centre(node));
	// The finger is already down when this is known, so it is cancelled to leave the covering node
	// unpressed. A taker that isn't in front is fine: a label's tap may go to the button behind
	// it.
	if(const Node* taker = stage.touched(); taker && screen::isInFrontOf(*taker, node))
	{
		stage.touchCancelled();
		return false;
	}
	wait(stepsOfTap * stepSeconds);
	lift();
	step();
	return true;
}

bool Driver::tapButtonIn(const Node& node)
{
	std::vector<const Node*> buttons;
	findNode([&](const Node& one) {
		if(dynamic_cast<const Button*>(&one) && one.takesTouches() && screen::isWithin(one, node))
			buttons.push_back(&one);
		// Never matches, so findNode() walks through all visible nodes and the list gets complete.
		// The buttons are then tried in turn until one tap succeeds.
		return false;
	});
	return std::any_of(buttons.begin(), buttons.end(), [this](const Node* button) { return tapOn(*button); });
}

Node* Driver::findNode(const std::function<bool(const Node&)>& matches)
{
	start();
	Node* root = Stage::shared().root();
	return root ? findBelow(*root, matches) : nullptr;
}

Vec2 Driver::centre(const Node& node) const
{
	const auto [width, height] = node.contentSize();
	// From the node to the stage and back into scene points, because press() applies
	// sceneToStage() again.
	return node.toStage().then(sceneToStage().inverse()).apply({width / 2, height / 2});
}
