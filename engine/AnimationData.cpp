/*
 * Turns the text of an animation file into data and works out how a part looks between two keys.
 * load() first looks for data that is still in use and otherwise hands the file's text to read(),
 * which checks the first line and gives the others to a Reader, one by one. The Reader adds to the
 * last section and the last part, so the order of the lines decides what belongs where. A broken
 * line is logged and reading goes on. Later poseAt() relies on the order of keys that the Reader
 * enforces.
 */
#include "AnimationData.h"

#include "Files.h"
#include "Log.h"

#include <array>
#include <charconv>
#include <cmath>
#include <map>
#include <optional>

namespace {
// No length, place or time of a real animation comes near it.
constexpr float largestNumber = 1e6f;

std::string_view takeLine(std::string_view& text)
{
	// The last line may lack its line break, hence both limits. "key 5 # x" comes back as "key 5
	// ", so no name can contain "#".
	const size_t end = std::min(text.find('\n'), text.size());
	std::string_view line = text.substr(0, end);
	text.remove_prefix(std::min(end + 1, text.size()));
	return line.substr(0, line.find('#'));
}

std::string_view takeWord(std::string_view& line)
{
	// "\r" counts as a blank, so files with Windows line ends read the same. An empty word means
	// that the line is used up.
	constexpr std::string_view blanks = " \t\r";
	line.remove_prefix(std::min(line.find_first_not_of(blanks), line.size()));
	const std::string_view word = line.substr(0, line.find_first_of(blanks));
	line.remove_prefix(word.size());
	return word;
}

std::optional<float> toNumber(std::string_view word)
{
	float number = 0;
	const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
	// The whole word must be a number: "12px" is refused. The comparison is turned round so that
	// "nan", which from_chars accepts, fails it too.
	if(error != std::errc() || end != word.data() + word.size() || !(std::abs(number) <= largestNumber))
		return {};
	return number;
}

// Takes two numbers off a line, neither of them below 0.
std::optional<Size> takeSize(std::string_view& line)
{
	const std::optional<float> width = toNumber(takeWord(line));
	const std::optional<float> height = toNumber(takeWord(line));
	if(!width || !height || *width < 0 || *height < 0)
		return {};
	return Size{*width, *height};
}

// Reads line after line into the data. Each reading function answers what was expected when the line is broken.
class Reader
{
public:
	explicit Reader(AnimationData& data) : data_(data) {}

	// An empty answer means that there is nothing to log, as for blank lines.
	std::string_view readLine(std::string_view line)
	{
		const std::string_view word = takeWord(line);
		if(word.empty())
			return {};
		if(word == "canvas")
			return readCanvas(line);
		if(word == "image")
			return readImage(line);
		if(word == "section")
			return readSection(line);
		if(word == "part")
			return readPart(line);
		if(word == "key")
			return readKey(line);
		return "canvas, image, section, part or key";
	}

private:
	std::string_view readCanvas(std::string_view line)
	{
		const std::optional<Size> size = takeSize(line);
		if(!size)
			return "canvas WIDTH HEIGHT";
		data_.canvas = *size;
		return {};
	}

	std::string_view readImage(std::string_view line)
	{
		const std::string_view name = takeWord(line);
		const std::optional<Size> size = takeSize(line);
		if(!size)
			return "image NAME WIDTH HEIGHT";
		data_.images.push_back({std::string(name), *size});
		return {};
	}

	std::string_view readSection(std::string_view line)
	{
		// Assumes failure until the line has proved good. Otherwise the parts after a broken
		// section line would land in the section before it.
		hasSection_ = false;
		hasPart_ = false;
		leavesOut_ = true;
		const std::string_view name = takeWord(line);
		const std::optional<float> length = toNumber(takeWord(line));
		if(!length || *length < 0)
			return "section NAME LENGTH";
		data_.sections.push_back({std::string(name), *length, {}});
		hasSection_ = true;
		leavesOut_ = false;
		return {};
	}

	std::string_view readPart(std::string_view line)
	{
		hasPart_ = false;
		// Silent below a broken section, whose own line was logged already.
		if(!hasSection_)
			return leavesOut_ ? "" : "a section before its parts";
		leavesOut_ = true;
		const std::string_view name = takeWord(line);
		const auto image = std::find_if(data_.images.begin(), data_.images.end(),
			[name](const AnimationData::Image& known) { return known.name == name; });
		if(image == data_.images.end())
			return "part IMAGE, an image that was named before";
		// An index rather than a pointer, as later image lines may move the vector's contents. Of
		// two images with the same name the first is taken.
		data_.sections.back().parts.push_back({static_cast<int>(image - data_.images.begin()), {}});
		hasPart_ = true;
		leavesOut_ = false;
		return {};
	}

	std::string_view readKey(std::string_view line)
	{
		if(!hasPart_)
			return leavesOut_ ? "" : "a part before its keys";
		std::vector<AnimationData::Key>& keys = data_.sections.back().parts.back().keys;
		AnimationData::Key key;
		// After "key 0 100 50" the line "key 10 120" gives the place 120, 50. The way isn't taken
		// over: without a word at its end a key is Straight.
		if(!keys.empty())
			key.pose = keys.back().pose;
		AnimationData::Pose& pose = key.pose;
		// In the order of the numbers on the line. They point into the local key, so a line that
		// breaks halfway leaves nothing behind.
		const std::array<float*, 10> values = {&key.frame, &pose.place.x, &pose.place.y, &pose.scale.x, &pose.scale.y,
			&pose.turn, &pose.red, &pose.green, &pose.blue, &pose.alpha};
		size_t count = 0;
		std::string_view word = takeWord(line);
		for(; !word.empty() && word != "ease" && word != "hold"; word = takeWord(line))
		{
			const std::optional<float> value = toNumber(word);
			if(!value || count == values.size())
				return "key FRAME x y scaleX scaleY turn red green blue alpha [ease|hold]";
			*values[count++] = *value;
		}
		// Poses between two keys then stay within 0 to 255 as well, and the drawing code can turn
		// them into bytes.
		for(float* part : {&pose.red, &pose.green, &pose.blue, &pose.alpha})
			*part = std::clamp(*part, 0.0f, 255.0f);
		// poseAt() searches by halves and needs this order. Equal frames are allowed and make a
		// jump: from that frame on the later key counts.
		if(count == 0 || (!keys.empty() && key.frame < keys.back().frame))
			return "keys in the order of their frames";
		if(!word.empty())
			key.way = word == "ease" ? AnimationData::Way::Ease : AnimationData::Way::Hold;
		keys.push_back(key);
		return {};
	}

	AnimationData& data_;
	// Whether the last section, and its last part, take what comes next.
	bool hasSection_ = false;
	bool hasPart_ = false;
	// What follows belongs to a section or part whose own line was broken; one line in the log is enough.
	bool leavesOut_ = false;
};
}

AnimationData::Pose AnimationData::Part::poseAt(float frame) const
{
	// Finds the first key after the frame. With keys at 0, 10 and 20, frame 10 gives the one at
	// 20, and the pose starts from the one at 10.
	const auto next = std::upper_bound(
		keys.begin(), keys.end(), frame, [](float moment, const Key& key) { return moment < key.frame; });
	// Before the first key its pose is used. There must be one, so ask isShownAt() first.
	if(next == keys.begin())
		return next->pose;
	const Key& key = *std::prev(next);
	if(next == keys.end() || key.way == Way::Hold)
		return key.pose;

	// Never divides by 0, as next lies after the frame and key doesn't. Keys at 10 and 20 give
	// 0.25 at frame 12.5.
	float share = (frame - key.frame) / (next->frame - key.frame);
	// Turns 0.25 into 0.0625 * 2.5 = 0.15625, while 0, 0.5 and 1 stay as they are.
	if(key.way == Way::Ease)
		share = share * share * (3 - 2 * share);
	const Pose& a = key.pose;
	const Pose& b = next->pose;
	// Turns run by plain numbers, not the shorter way: 350 to 10 goes back through 180, and 350 to
	// 370 goes on by 20.
	const auto between = [share](float from, float to) { return from + (to - from) * share; };
	return {a.place + (b.place - a.place) * share, a.scale + (b.scale - a.scale) * share, between(a.turn, b.turn),
		between(a.red, b.red), between(a.green, b.green), between(a.blue, b.blue), between(a.alpha, b.alpha)};
}

int AnimationData::findSection(std::string_view name) const
{
	for(size_t i = 0; i < sections.size(); ++i)
		if(sections[i].name == name)
			return static_cast<int>(i);
	return -1;
}

std::shared_ptr<const AnimationData> AnimationData::read(std::string_view text, std::string_view place)
{
	std::string_view first = takeLine(text);
	// Each call takes the next word, so the order matters. A comment or an empty line before "sam
	// 1" makes the file foreign.
	if(takeWord(first) != "sam" || takeWord(first) != "1")
	{
		Log::error(std::string(place) + ": not an animation, which begins with \"sam 1\"");
		return {};
	}
	const auto data = std::make_shared<AnimationData>();
	Reader reader(*data);
	// Counts from 2, as the first line is already taken, so the log names the line as an editor
	// shows it.
	for(int number = 2; !text.empty(); ++number)
	{
		const std::string_view expected = reader.readLine(takeLine(text));
		if(!expected.empty())
			Log::error(std::string(place) + ":" + std::to_string(number) + ": expected " + std::string(expected));
	}
	return data;
}

std::shared_ptr<const AnimationData> AnimationData::load(std::string_view path)
{
	// Weak pointers, so that the table itself keeps nothing alive: data goes with its last user,
	// and the next load() reads the file again.
	static auto& inUse = *new std::map<std::string, std::weak_ptr<const AnimationData>, std::less<>>;
	if(path.empty())
		return {};
	if(const auto known = inUse.find(path); known != inUse.end())
	{
		if(std::shared_ptr<const AnimationData> data = known->second.lock())
			return data;
		// Needed for the emplace() below, which would leave an entry that is already there as it
		// is.
		inUse.erase(known);
	}
	if(!files::exists(path))
	{
		Log::missing(path);
		return {};
	}
	std::shared_ptr<const AnimationData> data = read(files::read(path), path);
	// A foreign file isn't remembered, so each load() reads it and logs the error anew.
	if(data)
		inUse.emplace(path, data);
	return data;
}
