#include "Scripts.h"
#include "StagedScript.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <utility>
#include <vector>

namespace packing {
namespace {
constexpr TextRoom bubble = {14, 4, true};
// The first number of what is put on the stage by its name.
constexpr int32_t firstThing = 100;
constexpr int32_t middle = 160;
// From somebody's feet to the middle of the figure, and from there to where a mark belongs.
constexpr int32_t feet = 45;
constexpr int32_t besideTheHead = 32;
constexpr int32_t overTheHead = 38;
// Where nobody is seen any more.
constexpr int32_t leftWing = -60;
constexpr int32_t rightWing = 380;
constexpr int32_t ceiling = 170;
// Whoever walks hops along: so far and so long, in hundredths, with a step.
constexpr double stepLength = 34;
constexpr int32_t stepSeconds = 24;
constexpr int32_t stepHeight = 12;
constexpr int32_t fallSeconds = 30;

constexpr Choice sides[] = {{"right", 0}, {"left", 1}};
constexpr Choice motions[] = {{"idle", 1}, {"hop", 2}, {"talk", 3}, {"pop", 5}, {"zazen", 6}, {"eat", 9}, {"sit", 11},
	{"train", 13}, {"sleep", 14}, {"sweep", 17}, {"bow", 19}, {"guard", 20}, {"strike", 21}, {"kneel", 23}};
constexpr int32_t idle = 1;
constexpr int32_t hop = 2;
enum Appearance : int32_t
{
	Fades = 1,
	Shown = 3,
};

class TeaTalkWriter : private StagedScript
{
public:
	using StagedScript::StagedScript;

	void read();

	std::string bytes() const
	{
		ByteWriter file;
		// All are as large as they are drawn.
		file.i32s({lineCount_ + 1, 100}).area(voices_.joined()).area(sounds_.joined()).area(pictures_.joined());
		file.area(animations_.joined()).area("");
		file.i32(castCount_).raw(cast_.bytes()).raw(entries_.bytes());
		return file.bytes();
	}

private:
	friend StagedScript;
	static const Head<TeaTalkWriter> heads[];

	// Somebody on the stage: where the feet are, and the face beside the bubble.
	struct Standing
	{
		int32_t x = 0;
		int32_t y = 0;
		int32_t eye = 1;
		bool looksLeft = false;
	};

	// What is said, and what happens meanwhile.
	struct Line
	{
		int32_t speaker = 0;
		int32_t card = 0;
		Passage passage;
	};

	// --- People
	// enter WHO X Y [from=left|right] [after=SECONDS]: before the first line they are there already.
	void readEntrance()
	{
		const std::string from = script_.named("from");
		const int32_t delay = script_.namedHundredths("after");
		const int32_t id = takePerson(script_);
		const int32_t x = script_.number("x");
		const int32_t y = script_.number("y, of the feet");
		const bool isLeft = x < middle;
		int32_t startX = wings_.contains(id) ? people_[id].x : x;
		if(!from.empty())
			startX = script_.choiceOf(from, "a side", sides) ? leftWing : rightWing;
		if(wings_.erase(id))
			command("MTO", {standing + id, 0, 0, startX, y + feet});
		else if(isSetUp_)
			command("CHA", {id, startX, y + feet, 0, 0, 0, depth(y)});
		else
		{
			cast_.i32s({id, startX, y + feet, depth(y), idle, isLeft, 0});
			++castCount_;
			isLeft_[id] = isLeft;
		}
		people_[id] = {startX, y, 1, people_[id].looksLeft};
		command("MTN", {id, idle, 0, 1, 100});
		setBubbleSide(id, isLeft);
		if(startX != x)
			walk(id, x, y, delay);
		turn(id, !isLeft);
	}

	// leave WHO|THING … [to=left|right]: walks off, or fades.
	void readExit()
	{
		const std::string side = script_.named("to");
		const int32_t delay = script_.namedHundredths("after");
		while(script_.more())
		{
			const int32_t tag = this->tag();
			const auto who = people_.find(tag - standing);
			if(!side.empty() && who != people_.end())
			{
				const bool goesLeft = script_.choiceOf(side, "a side", sides);
				walk(who->first, goesLeft ? leftWing : rightWing, who->second.y, delay);
				wings_.insert(who->first);
				continue;
			}
			command("RMT", {tag, 1});
			people_.erase(tag - standing);
		}
	}

	// walk WHO X Y [after=SECONDS]
	void readWalk()
	{
		const int32_t delay = script_.namedHundredths("after");
		const int32_t id = personOnStage();
		const int32_t x = script_.number("x");
		walk(id, x, script_.number("y, of the feet"), delay);
	}

	void walk(int32_t id, int32_t x, int32_t y, int32_t delay)
	{
		Standing& who = people_[id];
		const double way = std::hypot(x - who.x, y - who.y);
		const int32_t steps = std::max(1, static_cast<int32_t>(std::lround(way / stepLength)));
		if(x != who.x)
			turn(id, x < who.x);
		// In front of whoever stands further back, from the first step on.
		if(y != who.y)
			command("SEZ", {standing + id, depth(y)});
		for(int32_t step = 0; step < steps; ++step)
		{
			const auto part = [=](int32_t whole) { return whole * (step + 1) / steps - whole * step / steps; };
			jump(id, delay + step * stepSeconds, stepSeconds, part(x - who.x), part(y - who.y), stepHeight);
		}
		who.x = x;
		who.y = y;
	}

	void jump(int32_t id, int32_t delay, int32_t duration, int32_t dx, int32_t dy, int32_t height)
	{
		command("MAB", {standing + id, duration, delay, dx, dy, height});
	}

	// turn WHO left|right
	void readTurn()
	{
		const int32_t id = personOnStage();
		turn(id, script_.choice("a side", sides));
	}

	void turn(int32_t id, bool left)
	{
		if(people_[id].looksLeft != left)
			command("FLP", {standing + id, left});
		people_[id].looksLeft = left;
	}

	// hop WHO [TIMES] [after=SECONDS]
	void readHop()
	{
		const int32_t delay = script_.namedHundredths("after");
		const int32_t id = personOnStage();
		const int32_t times = script_.more() ? script_.number("how often") : 1;
		for(int32_t time = 0; time < times; ++time)
			jump(id, delay + time * stepSeconds, stepSeconds, 0, 0, 2 * stepHeight);
	}

	// do WHO MOTION [after=SECONDS]: until something else is to be done.
	void readMotion()
	{
		const int32_t delay = script_.namedHundredths("after");
		const int32_t id = personOnStage();
		command("MTN", {id, script_.choice("a motion", motions), delay, 1, 100});
	}

	// face WHO eyes/mouth: of somebody who listens.
	void readFace()
	{
		const int32_t id = personOnStage();
		const Face face = takeFace(script_);
		if(!face.eye)
			return script_.fail("eyes/mouth");
		people_[id].eye = face.eye;
		command("CHF", {id, eyeOfFigure(face.eye), face.mouth, 0});
	}

	// The small figures can't look hurt, nor cry: they shut their eyes.
	static int32_t eyeOfFigure(int32_t eye)
	{
		constexpr int32_t closed = 2;
		constexpr int32_t hurt = 7;
		constexpr int32_t cry = 8;
		return eye == hurt || eye == cry ? closed : eye;
	}

	// mark WHO KIND [after=SECONDS]
	void readMark()
	{
		const int32_t delay = script_.namedHundredths("after");
		const int32_t id = personOnStage();
		const int32_t kind = script_.choice("a mark", marks);
		const Standing& who = people_[id];
		const bool isLeft = who.x > middle;
		command("EME",
			{kind, who.x + (isLeft ? -besideTheHead : besideTheHead), who.y + feet + overTheHead, 60, delay, isLeft});
	}

	// bubble WHO left|right: where the face stands beside the words.
	void readBubbleSide()
	{
		const int32_t id = takePerson(script_);
		setBubbleSide(id, script_.choice("a side", sides));
	}

	void setBubbleSide(int32_t id, bool left)
	{
		if(isLeft_[id] != left)
			sides_.push_back({id, left});
		isLeft_[id] = left;
	}

	// --- Things
	// put PICTURE X Y WIDTH HEIGHT [as=NAME]: Y is the lower edge.
	void readThing() { showThing(0, isSetUp_ ? Fades : Shown); }

	// drop PICTURE …: the same, from above.
	void readFall()
	{
		const int32_t delay = script_.namedHundredths("after");
		const auto [tag, x, y] = showThing(ceiling, Shown);
		command("MTO", {tag, fallSeconds, delay, x, y});
		command("MAB", {tag, stepSeconds, delay + fallSeconds, 0, 0, stepHeight});
	}

	struct Placed
	{
		int32_t tag = 0;
		int32_t x = 0;
		int32_t y = 0;
	};
	Placed showThing(int32_t above, int32_t appearance)
	{
		const std::string name = script_.named("as", std::string(script_.peek()));
		const int32_t number = picture();
		const int32_t x = script_.number("x");
		const int32_t foot = script_.number("y, of the lower edge");
		const int32_t width = script_.number("a width");
		const int32_t height = script_.number("a height");
		const int32_t y = foot + height / 2;
		const int32_t tag = things_.try_emplace(name, firstThing + static_cast<int32_t>(things_.size())).first->second;
		command("SPR", {number, x, y + above, width, height, tag, appearance, depth(foot)});
		return {tag, x, y};
	}

	// Who stands further down stands in front.
	static int32_t depth(int32_t foot) { return std::max(1, 200 - foot); }

	// sound NAME [after=SECONDS]
	void readSound()
	{
		const int32_t delay = script_.namedHundredths("after");
		command("PSE", {sound(), delay, 0});
	}

	// --- Lines
	// WHO [eyes/mouth] [voice=CUE] [teaches=CARD] "…"
	void readSpeech() override
	{
		const std::string who(script_.peek());
		const int32_t id = script_.accept("who") ? unknownSpeaker : takePerson(script_);
		const std::string cue = script_.named("voice");
		const int32_t card = script_.namedNumber("teaches");
		const Face face = takeFace(script_);
		std::string text = takeText(script_, bubble);
		std::replace(text.begin(), text.end(), '\n', '+');
		if(!isSetUp_)
			closeSetUp();
		endLine();
		if(face.eye)
			command("FAC", {face.eye, face.mouth});
		if(const auto speaker = people_.find(id); speaker != people_.end())
		{
			// The figure's lips move, and it gives a start when it begins.
			speaker->second.eye = face.eye ? face.eye : speaker->second.eye;
			command("CHF", {id, eyeOfFigure(speaker->second.eye), 1, 0});
			if(id != speaker_)
				command("MTN", {id, hop, 0, 1, 100});
		}
		speaker_ = id;
		if(!cue.empty())
			command("PVO", {voiceNumber(script_, package_, who, cue, voices_), 0, 0});
		line_ = {id, card, takePassage(std::move(text))};
		++lineCount_;
	}

	// All that stands before the first line.
	void closeSetUp()
	{
		line_ = {0, 0, takePassage("")};
		isSetUp_ = true;
	}

	// On which side a bubble has its face is settled before its line begins: what was said of it since then goes with
	// the line before.
	void endLine()
	{
		for(const auto& [id, isLeft] : std::exchange(sides_, {}))
			line_.passage.add("CDI", ByteWriter().i32s({id, isLeft}));
		entries_.i32s({line_.speaker, line_.card}).raw(line_.passage.bytes());
	}

	// --- Names
	int32_t personOnStage()
	{
		const int32_t id = takePerson(script_);
		if(!people_.contains(id))
			script_.fail("somebody who has entered");
		return id;
	}

	// A person, a thing by its name, or a number.
	int32_t tag() override
	{
		const std::string name = script_.word("something on the stage");
		if(name == "me")
			return standing + heroine;
		if(const int32_t id = ScriptReader::characterId(name))
			return standing + id;
		if(const auto thing = things_.find(name); thing != things_.end())
			return thing->second;
		return script_.choiceOf(name, "something on the stage", {});
	}

	int32_t picture() override
	{
		const std::string name = script_.word("a picture of Images/mtg_items") + ".png";
		package_.need(script_.place(), "Images/mtg_items/" + name);
		return pictures_.number(name);
	}

	// By the names that the script gives them.
	std::map<std::string, int32_t> things_;
	std::map<int32_t, Standing> people_;
	// Who has walked off and waits there.
	std::set<int32_t> wings_;
	// Whose bubbles have their face on the left, and who has changed sides since the last line.
	std::map<int32_t, bool> isLeft_;
	std::vector<std::pair<int32_t, bool>> sides_;
	int32_t speaker_ = 0;
	ByteWriter cast_;
	int32_t castCount_ = 0;
	// Stays open until the next begins.
	Line line_;
	ByteWriter entries_;
	int32_t lineCount_ = 0;
	bool isSetUp_ = false;
};

const StagedScript::Head<TeaTalkWriter> TeaTalkWriter::heads[] = {
	{"enter", &TeaTalkWriter::readEntrance},
	{"leave", &TeaTalkWriter::readExit},
	{"walk", &TeaTalkWriter::readWalk},
	{"turn", &TeaTalkWriter::readTurn},
	{"hop", &TeaTalkWriter::readHop},
	{"do", &TeaTalkWriter::readMotion},
	{"face", &TeaTalkWriter::readFace},
	{"mark", &TeaTalkWriter::readMark},
	{"bubble", &TeaTalkWriter::readBubbleSide},
	{"put", &TeaTalkWriter::readThing},
	{"drop", &TeaTalkWriter::readFall},
	{"sound", &TeaTalkWriter::readSound},
};

void TeaTalkWriter::read()
{
	readLines<TeaTalkWriter>(heads, scriptWords::teaTalks);
	if(lineCount_ == 0 || passage_.commandCount > 0 || !sides_.empty())
		script_.fail("somebody who speaks after the last commands");
	endLine();
}
}

std::string writeTeaTalk(ScriptReader& script, Package& package)
{
	TeaTalkWriter talk(script, package);
	talk.read();
	return talk.bytes();
}
}
