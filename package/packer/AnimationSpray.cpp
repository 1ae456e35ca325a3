/*
 * Replaces one `spray` line by the `part` and `key` lines of many images that fly apart. The
 * constructor reads the line over a set of usual values, and lines() then draws each part's own
 * values from the ranges and writes up to five keys for it. The dice are seeded from the text
 * itself, so the same line gives the same spray on each run with the same hash, and changing any
 * letter of it strews the parts anew.
 */
#include "AnimationSpray.h"

#include "SoundSignals.h"
#include "SourceText.h"

#include <cstdio>
#include <map>

namespace packing {
namespace {
struct Range
{
	double low = 0;
	double high = 0;
};

// What every spray does unless its line says otherwise.
const std::map<std::string, Range, std::less<>> usual = {{"from", {0, 0}}, {"life", {30, 30}}, {"angle", {0, 360}},
	{"fly", {0, 0}}, {"fall", {0, 0}}, {"start", {0, 0}}, {"size", {1, 1}}, {"grow", {1, 1}}, {"turn", {0, 0}},
	{"spin", {0, 0}}, {"alpha", {255, 255}}, {"rise", {3, 3}}, {"narrow", {1, 1}}};

// A single number is a range without width: "5" gives 5 to 5, "20..60" gives 20 to 60.
std::optional<Range> readRange(std::string_view text)
{
	const size_t dots = text.find("..");
	const auto low = toNumber(text.substr(0, dots));
	const auto high = dots == std::string_view::npos ? low : toNumber(text.substr(dots + 2));
	return low && high ? std::optional<Range>({*low, *high}) : std::nullopt;
}

class Spray
{
public:
	explicit Spray(std::string_view text) : dice_(static_cast<uint32_t>(std::hash<std::string_view>()(text)))
	{
		const auto words = splitWords(text);
		const auto count = words.size() > 2 ? toInt(words[2]) : std::nullopt;
		valid_ = count && *count > 0 && *count <= 200;
		if(!valid_)
			return;
		image_ = words[1];
		count_ = *count;
		for(size_t i = 3; i < words.size(); i++)
			valid_ = read(words[i]) && valid_;
	}

	std::vector<std::string> lines()
	{
		for(int i = 0; valid_ && i < count_; i++)
			addPart(i);
		return std::move(lines_);
	}

private:
	bool read(const std::string& word)
	{
		const size_t equals = word.find('=');
		const std::string key = word.substr(0, equals);
		const std::string value = equals == std::string::npos ? "" : word.substr(equals + 1);
		// This has to come before the ranges are read, as "along" is no number. The flag adds the
		// flight angle to `turn` instead of replacing it.
		if(key == "turn" && value == "along")
			return along_ = true;
		const bool isList = key == "at" || key == "area" || key == "colour";
		if(isList)
		{
			std::vector<double>& list = lists_[key];
			list.clear();
			// What can't be read becomes NAN, so that the list keeps its length and one check at
			// the end finds it.
			for(const auto& part : splitAt(value, ','))
				list.push_back(toNumber(part).value_or(NAN));
			return list.size() == (key == "colour" ? 3 : 2) &&
				   std::none_of(list.begin(), list.end(), [](double one) { return std::isnan(one); });
		}
		const auto range = readRange(value);
		if(!range || !usual.contains(key))
			return false;
		ranges_[key] = *range;
		return true;
	}

	// The key must be one of `usual`, since the result of the search isn't checked.
	double pick(std::string_view key)
	{
		const Range range = ranges_.find(key)->second;
		return dice_.between(range.low, range.high);
	}

	void addPart(int index)
	{
		const auto& at = lists_["at"];
		const auto& area = lists_["area"];
		// Evenly strewn, without clumps and rows.
		const double x = at[0] + area[0] * (std::fmod(shift_ + index * 0.618, 1) - 0.5);
		const double y = at[1] + area[1] * (std::fmod(shift_ + index * 0.7549, 1) - 0.5);
		const Range angles = ranges_["angle"];
		// Each part has its own slice of the range and stays off its edges. With 4 parts over 360
		// degrees, part 1 flies somewhere between 99 and 171.
		const double angle = angles.low + (angles.high - angles.low) * (index + dice_.between(0.1, 0.9)) / count_;
		const double sine = std::sin(angle * std::numbers::pi / 180);
		// Negative because y grows downward: an angle of 0 flies up, 90 to the right.
		const double cosine = -std::cos(angle * std::numbers::pi / 180);
		const double first = std::round(pick("from"));
		const double life = std::max(4.0, std::round(pick("life")));
		// From frames to a share of the life, at most half of it: 3 frames of 30 make 0.1.
		const double rise = std::clamp(pick("rise"), 0.0, life / 2) / life;
		const double fly = pick("fly");
		const double fall = pick("fall");
		const double start = pick("start");
		const double size = pick("size");
		const double grow = pick("grow");
		const double turn = pick("turn") + (along_ ? angle : 0);
		const double spin = pick("spin");
		const double alpha = pick("alpha");
		const double narrow = pick("narrow");
		lines_.push_back("part " + image_);
		double last = -1;
		// They are thrown, so they slow down, and what falls gets faster.
		for(const double time : {0.0, rise, 0.4, 0.7, 1.0})
		{
			const double frame = first + std::round(life * time);
			// Times can round to the same frame, as the first two do when `rise` is 0. Key times
			// must rise, so the later one is left out.
			if(frame <= last)
				continue;
			last = frame;
			// At time 0.4 a part has covered 0.64 of `fly` but only 0.16 of `fall`.
			const double way = start + fly * (1 - (1 - time) * (1 - time));
			const double scale = size * (1 + (grow - 1) * time);
			// Full until 0.4, half at 0.7 and gone at the end. Without a `rise` the part is there
			// from its first key.
			const double seen = time < rise ? 0 : time <= 0.4 ? 1 : (1 - time) / 0.6;
			const auto& colour = lists_["colour"];
			char line[200];
			std::snprintf(line, sizeof line, "key %.0f %.1f %.1f %.3f %.3f %.1f %.0f %.0f %.0f %.0f", frame,
				x + sine * way, y + cosine * way + fall * time * time, scale * narrow, scale, turn + spin * time,
				colour[0], colour[1], colour[2], alpha * seen);
			lines_.push_back(line);
		}
	}

	Dice dice_;
	// Members are set up in the order they are declared, so this must stay below dice_.
	double shift_ = dice_.between(0, 1);
	bool valid_ = false;
	bool along_ = false;
	int count_ = 0;
	std::string image_;
	std::map<std::string, Range, std::less<>> ranges_ = usual;
	std::map<std::string, std::vector<double>, std::less<>> lists_ = {
		{"at", {0, 0}}, {"area", {0, 0}}, {"colour", {255, 255, 255}}};
	std::vector<std::string> lines_;
};
}

std::vector<std::string> sprayLines(std::string_view text)
{
	return Spray(text).lines();
}
}
