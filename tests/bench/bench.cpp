// Measures the engine against its yardsticks, on this machine and in this run. Prints a table; nothing depends on it.
#include "BareQuads.h"
#include "ClipNode.h"
#include "DemoPackage.h"
#include "Label.h"
#include "ProgramUnderTest.h"
#include "SheetCache.h"
#include "Sprite.h"
#include "Stage.h"

#include <GLES2/gl2.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <new>

namespace {
// Only the difference between two readings is used, so whatever was counted earlier does no harm.
long allocations = 0;
}

// Counts what a frame asks of the memory.
void* operator new(size_t size)
{
	// The standard array form calls this one, so arrays are counted as well.
	++allocations;
	if(void* memory = std::malloc(size))
		return memory;
	std::abort();
}

// Both forms of delete are replaced, because the compiler may call either, and memory from malloc
// has to go back through free.
void operator delete(void* memory) noexcept
{
	std::free(memory);
}

void operator delete(void* memory, size_t) noexcept
{
	std::free(memory);
}

namespace {
constexpr int frames = 120;
// About 16.67 ms, the time of one frame at 60 in a second.
constexpr double frameMilliseconds = 1000.0 / 60;
constexpr std::string_view face = "app_fonts/AozoraMinchoMedium.ttf";
constexpr std::string_view sheet = "balls.plist";

// Loads the sheet from which ball() takes its pictures. The measurements put their own nodes on
// the stage by show().
class EmptyStage : public ApplicationDelegate
{
public:
	bool onLaunched() override
	{
		SheetCache::shared().load(sheet);
		return true;
	}
};

// The usual time of one call, in milliseconds: the median, so that other programs on the machine count little.
double milliseconds(const std::function<void()>& what, int times = frames)
{
	std::vector<double> all;
	for(int i = 0; i < times; ++i)
	{
		const auto start = std::chrono::steady_clock::now();
		what();
		// The clock is read before the value is stored, so the growth of the list stays out of the
		// measured time.
		all.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
	}
	// Brings just the middle value to its place instead of sorting everything. Of 120 values it is
	// the one at index 60, the upper of the two in the middle.
	std::nth_element(all.begin(), all.begin() + times / 2, all.end());
	return all[static_cast<size_t>(times / 2)];
}

void print(const char* what, double measured, double allowed, const char* yardstick)
{
	// A time equal to the limit still counts as kept.
	std::printf(
		"%-58s %9.3f ms %9.3f ms  %s%s\n", what, measured, allowed, yardstick, measured <= allowed ? "" : "  MISSED");
}

// Places all over the window, the same in each run.
Vec2 scattered(int number)
{
	const Rect area = Stage::shared().visibleArea();
	// The remainders spread neighbouring numbers far apart: number 1 lands at 0.919 of the width
	// and 44/997 of the height. The products must fit an int, which holds for numbers up to
	// 20,505; the largest used here is 1,999.
	return {area.x + area.width * static_cast<float>(number * 7919 % 1000) / 1000,
		area.y + area.height * static_cast<float>(number * 104729 % 997) / 997};
}

Ref<Sprite> ball(int number, float size)
{
	// Takes the pictures ball0 to ball3 in turn; the scale then makes each as wide as `size`,
	// whatever the picture measures.
	const Ref<Sprite> sprite = create<Sprite>("ball" + std::to_string(number % 4) + ".png", Sprite::From::Sheet);
	sprite->setScale(size / sprite->contentSize().width);
	sprite->setPosition(scattered(number));
	return sprite;
}

Ref<Node> show()
{
	const Ref<Node> root = create<Node>();
	Stage::shared().setRoot(root);
	return root;
}

void frame(Application& application)
{
	application.step();
	application.draw();
	// Waits until the drawing is done. Without it only the handing over of the commands would be
	// timed.
	glFinish();
}

void measureSprites(Application& application)
{
	constexpr float size = 20;
	const Ref<Node> root = show();
	std::vector<BareQuads::Quad> quads;
	const Rect area = Stage::shared().visibleArea();
	for(int i = 0; i < 2000; ++i)
	{
		Sprite* sprite = root->add(ball(i, size));
		// The two moves cancel each other, so a sprite is back at its place every two seconds and
		// does not drift out of the window.
		sprite->run(action::forever(action::sequence(action::moveBy(1, {10, 6}), action::moveBy(1, {-10, -6}))));
		sprite->run(action::forever(action::rotateBy(3, 360)));
		BareQuads::Quad quad;
		// Gives each quad of the yardstick a different angle. The corners are computed once here,
		// while the sprite itself keeps turning.
		sprite->setRotation(static_cast<float>(i));
		const auto [width, height] = sprite->contentSize();
		// Upper left, upper right, lower left, lower right: BareQuads gives the source's corners
		// to the quad in this order. The origin of the visible area is subtracted because a quad
		// counts from the window's corner.
		const Vec2 corners[] = {{0, height}, {width, height}, {0, 0}, {width, 0}};
		for(int corner = 0; corner < 4; ++corner)
			quad.corners[corner] = sprite->toStage().apply(corners[corner]) - area.origin();
		quads.push_back(quad);
	}
	// The yardstick draws every quad with ball0, as it knows one source only. Its rectangle is
	// divided by the texture's size, since BareQuads wants shares.
	const Frame picture = *SheetCache::shared().frame("ball0.png");
	const auto width = static_cast<float>(picture.texture->width());
	const auto height = static_cast<float>(picture.texture->height());
	const BareQuads bare(*picture.texture,
		{picture.rect.x / width, picture.rect.y / height, picture.rect.width / width, picture.rect.height / height},
		quads, area.size());

	// In turns, for the machine may change its mind.
	double ours = 0;
	double yardstick = 0;
	constexpr int rounds = 5;
	for(int round = 0; round < rounds; ++round)
	{
		// Each round adds a fifth of its median, which leaves the mean of five medians.
		ours += milliseconds([&] { frame(application); }) / rounds;
		yardstick += milliseconds([&] {
			bare.draw();
			glFinish();
		}) / rounds;
	}
	print("2,000 sprites, each moving and turning", ours, yardstick * 1.3, "1.3 x a bare OpenGL loop");

	// Counted after the timed rounds, so that what the first frames set up is left out. A single
	// request within the 120 frames already gives 0.008 and is marked as missed.
	const long before = allocations;
	for(int i = 0; i < frames; ++i)
		frame(application);
	const double each = static_cast<double>(allocations - before) / frames;
	std::printf("%-58s %9.3f    %9.3f%s\n", "times that such a frame asks for memory", each, 0.0,
		each > 0 ? "     MISSED" : "");
}

void measureLabels(Application& application)
{
	const Ref<Node> root = show();
	std::vector<Label*> labels;
	for(int i = 0; i < 300; ++i)
	{
		const Ref<Label> label = create<Label>();
		label->initWithFile(face, "春はあけぼの。やうやう白くなりゆく山ぎは", 10);
		label->setPosition(scattered(i));
		labels.push_back(root->add(label));
	}
	// Runs on from frame to frame, so 30 neighbouring labels change each time and every label has
	// its turn in ten frames. The number goes from 100 to 999 and keeps the text at 20 characters;
	// a label's next one is 300 further on or starts over, so it never repeats the last.
	int count = 0;
	const double time = milliseconds([&] {
		for(int i = 0; i < 30; ++i, ++count)
			labels[static_cast<size_t>(count % 300)]->setText(
				"夏は夜。月のころはさらなり。やみも" + std::to_string(100 + count % 900));
		frame(application);
	});
	print("300 labels of 20 characters, 30 changing in each frame", time, frameMilliseconds, "a frame");
}

void measureClips(Application& application)
{
	const Ref<Node> root = show();
	for(int i = 0; i < 10; ++i)
	{
		const Ref<Sprite> stencil = create<Sprite>("diamond.png");
		stencil->setScale(120 / stencil->contentSize().width);
		const Ref<ClipNode> clip = create<ClipNode>(stencil);
		clip->setPosition(scattered(i * 37 + 5));
		clip->run(action::forever(action::rotateBy(3, 360)));
		for(int j = 0; j < 20; ++j)
		{
			const Ref<Sprite> inside = ball(j, 40);
			// Replaces the scattered place by one in a grid of five by four around the clip's
			// origin: j = 7 gives (0, -12).
			inside->setPosition({static_cast<float>(j % 5 * 24 - 48), static_cast<float>(j / 5 * 24 - 36)});
			clip->add(inside);
		}
		root->add(clip);
	}
	print("10 turned clips by picture with 20 sprites each", milliseconds([&] { frame(application); }),
		frameMilliseconds, "a frame");
}

void measureTree()
{
	const Ref<Node> root = show();
	for(int i = 0; i < 50; ++i)
	{
		// A branch and its 99 children make 100 nodes, 50 times over; two children of each branch
		// move. Only the step is timed, without drawing.
		Node* branch = root->add(create<Node>());
		for(int j = 0; j < 99; ++j)
			branch->add(create<Node>());
		for(int j = 0; j < 2; ++j)
			branch->children()[static_cast<size_t>(j)]->run(action::forever(action::moveBy(1, {1, 1})));
	}
	print("a step of 5,000 nodes of which 100 move", milliseconds([] { Stage::shared().step(); }, 1000), 0.5, "");
}

void measureSave(const DrivenProgram& program)
{
	// A program may come without a way to reach its save, and then these rows are left out.
	if(!program.put || !program.get)
		return;
	int number = 0;
	// Counts up so that no write repeats the value before it. The limits come to about 1.04 ms
	// here and 0.104 ms for reading.
	print("a saved value written", milliseconds([&] { program.put("bench", std::to_string(++number)); }, 1000),
		frameMilliseconds / 16, "a sixteenth of a frame");
	print("and read", milliseconds([&] { program.get("bench"); }, 1000), frameMilliseconds / 160, "a tenth of that");
	program.closeSave();
}

void printHeading()
{
	std::printf("540 x 960\n%-58s %12s %12s\n", "", "measured", "at most");
	// Text still in the buffer would be copied into each forked child and printed once more by it.
	std::fflush(stdout);
}

// Plays the game in a process of its own, as every driver needs one.
void inTheGame(const std::function<void(Driver&)>& measure)
{
	if(!programUnderTest().gallery)
		return;
	// The parent waits for the child, so the measurements run one at a time and their rows keep
	// their order.
	if(const pid_t child = fork(); child != 0)
	{
		waitpid(child, nullptr, 0);
		return;
	}
	{
		// The inner block ends the driver's life before _exit, which runs no destructors.
		Driver game(programUnderTest());
		measure(game);
	}
	// _exit does not write out buffered text, so the rows would be lost without this.
	std::fflush(stdout);
	_exit(0);
}

// One of the game's own screens after some seconds.
void measureScreen(const std::function<bool(Driver&)>& show, double seconds, const char* what, double allowed)
{
	inTheGame([&](Driver& game) {
		game.wait(2);
		// A screen that could not be reached gets no row at all.
		if(!show(game))
			return;
		game.wait(seconds);
		print(what, milliseconds([&] { frame(game.application()); }), allowed, "a frame");
	});
}

// How long the picture stands still on the way from one screen to the next, in sight and under a cover.
void measureChange(const std::function<bool(Driver&)>& before, const std::function<bool(Driver&)>& change,
	double seconds, const char* what)
{
	constexpr double inSight = 100;
	constexpr double atAll = 250;
	inTheGame([&](Driver& game) {
		if(!before(game))
			return;
		// The halts so far are fetched and dropped, here and again after the first frames, so that
		// only those of the change are judged.
		game.halts(0);
		// The first frames pay for the drawing itself.
		game.wait(0.5);
		game.halts(0);
		if(!change(game))
			return;
		game.wait(seconds);
		double seen = 0;
		double longest = 0;
		for(const Halt& halt : game.halts(0))
		{
			longest = std::max(longest, halt.milliseconds);
			if(!halt.isCovered)
				seen = std::max(seen, halt.milliseconds);
		}
		print(what, seen, inSight, "a halt in sight");
		// The second row appears only if a covered halt was the longest: with 40 ms in sight and
		// 180 ms under a cover, 180 is held against 250.
		if(longest > seen)
			print("", longest, atAll, "under a cover");
	});
}

void measureChanges()
{
	constexpr int home = 2;
	constexpr int eventBattle = 10;
	constexpr int map = 13;
	constexpr int companion = 4;
	constexpr int board = 9;
	const auto atHome = [](Driver& game) {
		// Each step is tried only if the one before succeeded; the wait follows in either case.
		const bool isShown = game.useSave(1) && game.put("SAKTUTO96", 1) && game.scene({home});
		game.wait(3);
		return isShown;
	};
	const auto onBoard = [](Driver& game) {
		game.wait(2);
		const bool isShown = game.setOut(3, 4, 20);
		game.wait(4);
		return isShown;
	};
	// The inner function keeps its own copy of the scene, as it is called after this one has
	// returned.
	const auto to = [](std::vector<int> scene) { return [=](Driver& game) { return game.scene(scene, true); }; };
	const auto playOn = [](double seconds) { return [=](Driver& game) { return !game.playOn(seconds).empty(); }; };
	// Nothing is waited for afterwards, because playing on for six seconds already contains the
	// change.
	measureChange(playOn(13), playOn(6), 0, "title to the first story");
	measureChange([](Driver& game) { return game.wait(2), game.play("event_data/main_events/ep_0/ep_0_2"); },
		to({eventBattle}), 5, "story to the prologue's battle");
	measureChange(atHome, to({map}), 3, "home to a chapter's map");
	measureChange(atHome, to({companion, 1}), 3, "home to a companion's page");
	measureChange(atHome, to({board}), 3, "home to a board");
	measureChange(onBoard, to({home}), 3, "board to home");
	measureChange(
		onBoard, [](Driver& game) { return game.walk(20), true; }, 1, "board to battle, and a turn of it");
}
}

int main()
{
	// In milliseconds, a little under half a frame.
	constexpr double half = 8;
	printHeading();
	// The gallery answers with an empty text when the page could be shown.
	const auto page = [](const char* name) { return [=](Driver& game) { return game.gallery(name).empty(); }; };
	measureScreen(page("busy"), 1, "a speaking portrait, a list that scrolls, an effect", frameMilliseconds);
	measureScreen(page("turn 4"), 3.5, "a battle: ring, bands, petals, breathing enemies", half);
	measureScreen(page("combo-attack 23"), 0.9, "the shards and the sweep of a joint attack", half);
	measureScreen(page("guests 6"), 1, "a tea party with six guests", half);
	measureScreen([](Driver& game) { return game.setOut(3, 4, 20); }, 3, "a quest's board and its panel", half);
	const auto tap = [](Vec2 place) {
		return [=](Driver& game) {
			constexpr int map = 13;
			const bool isShown = game.scene({map});
			game.wait(4);
			game.tap(place);
			return isShown;
		};
	};
	const auto home = [](Driver& game) {
		constexpr int kyoto = 2;
		return game.useSave(1) && game.put("SAKTUTO96", 1) && game.scene({kyoto});
	};
	measureScreen(home, 2, "home with twelve companions", half);
	const auto atHome = [home](Vec2 sign) {
		return [=](Driver& game) {
			const bool isShown = home(game);
			game.wait(3);
			game.tap(sign);
			return isShown;
		};
	};
	measureScreen(atHome({44, 418}), 3, "the shop", half);
	measureScreen(atHome({240, 202}), 3, "the offerings, with all tools", half);
	measureScreen(
		[](Driver& game) { return game.play("kt_meeting/txt/tsumuhisa"); }, 6, "a tea talk in its room", half);
	const auto room = [](std::vector<int> request) {
		constexpr int endOfPartTwo = 4;
		return [=](Driver& game) { return game.useSave(endOfPartTwo) && game.scene(request); };
	};
	measureScreen(room({5, 8}), 3, "a companion's profile and stories", half);
	measureScreen(room({45, 8}), 6, "cooking for a companion", half);
	measureScreen(room({23}), 3, "the stories that were read", half);
	measureScreen(page("bonuses"), 2, "what a companion gives for good", half);
	measureScreen(tap({160, 300}), 1, "a chapter's map", half);
	measureScreen(tap({160, 40}), 1, "the party's formation over it", half);
	measureChanges();
	// This process makes its own driver only now, after the forked measurements, so that no child
	// inherits one.
	Driver driver(
		{.makeDelegate = [] { return std::make_unique<EmptyStage>(); }}, {.packageFolder = demoPackage::folder()});
	if(!driver.start().empty())
		return std::fprintf(stderr, "%s\n", driver.start().c_str()), 1;
	measureSprites(driver.application());
	measureLabels(driver.application());
	measureClips(driver.application());
	measureTree();
	measureSave(programUnderTest());
	return 0;
}
