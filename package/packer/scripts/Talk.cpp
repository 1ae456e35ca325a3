#include "Scripts.h"
#include "Spoken.h"

#include <algorithm>
#include <map>

namespace packing {
namespace {
constexpr TextRoom bubble = {11, 3};
constexpr TextRoom comboBubble = {12, 3};

class TalkWriter
{
public:
	TalkWriter(ScriptReader& script, Package& package) : script_(script), package_(package) {}

	void read()
	{
		while(script_.next())
			if(script_.accept("picture"))
				picture_ = script_.number("a tutorial page");
			else if(script_.accept("left") || script_.accept("right"))
				readSide();
			else if(script_.accept("at"))
				readPlace();
			else if(script_.accept("numbers"))
				readNumbers();
			else
				readMessage();
		if(count_ == 0)
			script_.fail("somebody who speaks");
	}

	// The indented lines of one joint attack.
	void readCalls()
	{
		// Size and slant of the words, where they stand in their bubble, and for how many frames.
		constexpr int32_t words[][5] = {{18, -4, 0, 0, 100}, {18, 3, 0, 0, 110}, {18, 0, 0, 0, 100}};
		room_ = comboBubble;
		while(script_.nextIsIndented() && script_.next())
			if(script_.accept("at"))
				readPlace();
			else
			{
				const auto& numbers = words[std::min<size_t>(static_cast<size_t>(count_), std::size(words) - 1)];
				command("CNT", {5, numbers[0], numbers[1], numbers[2], numbers[3], numbers[4]});
				readMessage();
			}
	}

	std::string bytes() const
	{
		std::string places;
		for(const auto& [who, place] : places_)
			places += (places.empty() ? "" : "+") + std::to_string(who) + "_" + place;
		ByteWriter file;
		file.i32s({count_, picture_}).area(places).area(voices_.joined()).area("").raw(messages_.bytes());
		return file.bytes();
	}

private:
	// left|right WHO …: for all that they say.
	void readSide()
	{
		const std::string side = script_.lastWord() == "left" ? "1" : "2";
		while(script_.more())
			places_[takePerson(script_)] = side;
	}

	// at WHO X Y: where a joint attack shows them.
	void readPlace()
	{
		const int32_t who = takePerson(script_);
		const int32_t x = script_.number("x");
		places_[who] = std::to_string(x) + "," + std::to_string(script_.number("y"));
	}

	// numbers N …: of the message that follows.
	void readNumbers()
	{
		std::vector<int32_t> numbers;
		while(script_.more())
			numbers.push_back(script_.number("a number"));
		message_.add("CNT", ByteWriter().i32(static_cast<int32_t>(numbers.size())).i32s(numbers));
	}

	// WHO [eyes/mouth] [voice=CUE] [after=SECONDS] "…"
	void readMessage()
	{
		const std::string prefix(script_.peek());
		const int32_t who = takePerson(script_);
		// The first stands on the left, whoever answers on the right.
		places_.try_emplace(who, places_.empty() ? "1" : "2");
		const std::string cue = script_.named("voice");
		const int32_t delay = script_.namedHundredths("after");
		if(const Face face = takeFace(script_); face.eye)
			command("FAC", {face.eye, face.mouth});
		if(!cue.empty())
			command("PVO", {voiceNumber(script_, package_, prefix, cue, voices_), 0, delay});
		message_.text = takeText(script_, room_);
		std::replace(message_.text.begin(), message_.text.end(), '\n', '+');
		messages_.i32(who).raw(message_.bytes());
		message_ = {};
		++count_;
	}

	void command(std::string_view code, const std::vector<int32_t>& numbers)
	{
		message_.add(code, ByteWriter().i32s(numbers));
	}

	ScriptReader& script_;
	Package& package_;
	TextRoom room_ = bubble;
	int32_t picture_ = 0;
	int32_t count_ = 0;
	// By speaker, in the file's words.
	std::map<int32_t, std::string> places_;
	NameList voices_;
	ByteWriter messages_;
	// The one that comes next, so far without its text.
	Passage message_;
};
}

// NAME, then who calls out what.
std::string writeComboCalls(ScriptReader& script, Package& package)
{
	while(script.next())
	{
		const std::string path = "zul_data/talk_data/combo/" + script.word("the name of a joint attack") + ".vocht";
		const Place place = script.place();
		TalkWriter talk(script, package);
		talk.readCalls();
		package.addReady(place, path, talk.bytes());
	}
	return {};
}

std::string writeTalk(ScriptReader& script, Package& package)
{
	TalkWriter talk(script, package);
	talk.read();
	return talk.bytes();
}
}
