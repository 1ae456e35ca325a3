#pragma once

#include "Application.h"
#include "ScreenReader.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class Driver;

// What the driver must know of the program that it drives. The engine's demonstration fills in only the first;
// `game/DrivenGame.cpp` has the game's.
struct DrivenProgram
{
	// Makes what starts it.
	std::function<std::unique_ptr<ApplicationDelegate>()> makeDelegate;
	// From the points of the current scene (320 wide, from its lower left corner) to the stage's. Without it the scene
	// fills the window.
	std::function<Transform()> sceneToStage;
	// Writes a saved number or text, also before the start: the save folder is known by then. False when it can't.
	std::function<bool(std::string_view key, std::string_view value)> put;
	// What is saved, a number in digits.
	std::function<std::string(std::string_view key)> get;
	// Asks for a scene by its id, with its arguments, at once or behind the game's own cover. False when it can't.
	std::function<bool(const std::vector<int>& idAndArguments, bool fades)> requestScene;
	// Hands each view event to the listener, as one line: the sender's class, the event's name, its data.
	std::function<void(std::function<void(std::string)> listener)> watchEvents;
	// Lets go of the save folder, after the program has ended.
	std::function<void()> closeSave;
	// Shows a page of the gallery of finished parts; answers what is wrong, else nothing.
	std::function<std::string(std::string_view page)> gallery;
	// Plays a story, a talk, a tea talk or a diary by the name of its text, as "talk_data/quest/gate_start". False when
	// it can't.
	std::function<bool(const std::string& script)> play;
	// Opens a battle for a party of a level, by the file and the pattern of each wave. False when it can't.
	std::function<bool(const std::vector<int>& levelAndWaves)> battle;
	// How that battle stands, in lines.
	std::function<std::vector<std::string>()> standing;
	// Plays it for some seconds; answers how it went.
	std::function<std::string(Driver& game, double seconds)> fight;
	// Sets out to a stage of a chapter; a level of 0 leaves the levels, a square of 0 is the first. False when it
	// can't.
	std::function<bool(int chapter, int stage, int level, int square)> setOut;
	// Walks there for some seconds, as `fight` fights, by the ways that lead to these squares.
	std::function<std::string(Driver& game, double seconds, const std::vector<int>& squares)> walk;
	// Plays on from wherever the player is, as a newcomer would.
	std::function<std::string(Driver& game, double seconds)> playOn;
	// Puts a packaged save in the place of the player's. False when it can't.
	std::function<bool(int number)> useSave;
	// Takes the program's own options out of the words; answers what is wrong with them, else nothing.
	std::function<std::string(std::vector<std::string>& words)> readOptions;
};

// A frame that came late.
struct Halt
{
	double milliseconds = 0;
	// Whether a plain cover was all that could be seen meanwhile.
	bool isCovered = false;
	// Of the game, since the start.
	double second = 0;
};

// Plays a program without a window: with a finger, a keyboard and a clock of its own, much faster than real time. Each
// run begins at the same time of the same day with the same random numbers. One driver lives in a process.
//
// It starts with the first call that needs it; what `put`, `setDate` and `seed` say before that holds from the start.
class Driver
{
public:
	struct Options
	{
		Size window = {540, 960};
		// Without one the player is new, and the save goes with the driver.
		std::string saveFolder;
		std::string packageFolder;
	};

	explicit Driver(DrivenProgram program);
	Driver(DrivenProgram program, Options options);
	~Driver();
	Driver(const Driver&) = delete;
	Driver& operator=(const Driver&) = delete;

	// Answers what is wrong when it can't start, else nothing.
	const std::string& start();

	// All places are in points of the current scene.
	void wait(double seconds);
	void tap(Vec2 place);
	void press(Vec2 place);
	void move(Vec2 place);
	void lift();
	// Presses, moves evenly and lifts.
	void drag(Vec2 from, Vec2 to, double seconds);
	// As an input method sends it; "\n" ends the typing. False when nothing takes text.
	bool type(std::string_view text);

	// What is on the screen, as a PNG file: all of it, or only the first visible node of a class.
	bool shot(const std::string& file, std::string_view className = "");
	std::string tree();
	std::vector<std::string> texts();
	// The view events since the last call, and the sounds and music that began.
	std::vector<std::string> events();
	std::vector<std::string> sounds();
	// Draws every frame for a while; answers how many milliseconds one took, the usual one and the longest.
	std::pair<double, double> pace(double seconds);
	// From the first call on every step is drawn and timed, as a player's are: the frames since the last call for which
	// the picture stood still so long.
	std::vector<Halt> halts(double milliseconds);

	bool scene(const std::vector<int>& idAndArguments, bool fades = false);
	std::string gallery(std::string_view page);
	bool play(const std::string& script);
	bool battle(const std::vector<int>& levelAndWaves);
	std::vector<std::string> standing();
	std::string fight(double seconds);
	bool setOut(int chapter, int stage, int level = 0, int square = 0);
	std::string walk(double seconds, const std::vector<int>& squares = {});
	std::string playOn(double seconds) { return program_.playOn ? program_.playOn(*this, seconds) : ""; }
	bool put(std::string_view key, std::string_view value);
	bool put(std::string_view key, int value) { return put(key, std::to_string(value)); }
	// Begins with one of the saves that the package brings along. Before the start.
	bool useSave(int number) { return program_.useSave && program_.useSave(number); }
	// YYYY-MM-DDTHH:MM:SS, local time. False when it isn't one.
	bool setDate(const std::string& date);
	void seed(unsigned number);
	void background();
	void foreground();

	// What a player can't read or press, a line for each: texts that are cut off or lie on each other, once they have
	// come to rest, and buttons that something covers.
	std::vector<std::string> flaws();

	// --- For tests.
	// Whether a text can be read that holds these words.
	bool shows(std::string_view words);
	// Taps on the first such text. False when there is none.
	bool tapOn(std::string_view words);
	// Taps on what a player sees there. False, and nothing happens, when it is hidden, covered or outside the window,
	// or when something in front of it takes the finger.
	bool tapOn(const Node& node);
	// Taps on the first button below a node that can be pressed. False when there is none.
	bool tapButtonIn(const Node& node);
	// The first visible node of a class, in drawing order, or null.
	template <class T>
	T* find()
	{
		return dynamic_cast<T*>(findNode([](const Node& node) { return dynamic_cast<const T*>(&node) != nullptr; }));
	}
	Node* findNode(const std::function<bool(const Node&)>& matches);
	// The middle of a node in the scene's points.
	Vec2 centre(const Node& node) const;
	Application& application()
	{
		start();
		return *application_;
	}
	const std::string& saveFolder() const { return options_.saveFolder; }

private:
	void step();
	// One step and its drawing, in milliseconds.
	double drawStep();
	Transform sceneToStage() const;
	std::vector<screen::Text> visibleTexts();

	DrivenProgram program_;
	Options options_;
	std::unique_ptr<ApplicationDelegate> delegate_;
	std::unique_ptr<Application> application_;
	std::vector<std::string> events_;
	std::vector<Halt> frames_;
	// What the last drawing showed, when frames are timed.
	std::vector<uint8_t> shown_;
	std::string problem_;
	bool timesFrames_ = false;
	bool ownsSave_ = false;
};
