/*
 * Reads the animation sources, checks them and adds the finished texts to the package. Each source
 * file is expanded into its copies; writeLines() goes through a copy section by section, lets
 * Owners decide which sections it gets, and hands each expanded line to an AnimationWriter. The
 * writer replaces `spray` and figure lines by plain parts and keys, and checks these like written
 * ones. Its checks depend on the lines that came before, so the lines must reach it in their final
 * order.
 */
#include "AnimationFigure.h"
#include "AnimationSpray.h"
#include "SourceFiles.h"
#include "SourceText.h"

#include <algorithm>
#include <sstream>

namespace packing {
namespace {
// The time and the nine values that may follow it.
constexpr size_t keyValues = 10;

// Checks an animation line by line while it is written out, and tells the package which frames it needs.
class AnimationWriter
{
public:
	AnimationWriter(std::string sheet, Package& package, Problems& problems)
		: sheet_(std::move(sheet)), package_(package), problems_(problems)
	{}

	void add(const Place& place, const std::string& line)
	{
		if(line.starts_with("spray "))
		{
			const std::vector<std::string> parts = sprayLines(line);
			if(parts.empty())
				problems_.add(place, "expected `spray IMAGE COUNT key=value…`, see AnimationSpray.h");
			// Sprayed lines come back through add(), so they meet the same checks as written ones,
			// such as a declared image and keys within the section. Their problems are reported at
			// the `spray` line.
			for(const std::string& sprayed : parts)
				add(place, sprayed);
			return;
		}
		const std::vector<std::string> words = splitWords(line);
		if(!words.empty() && AnimationFigure::isOwn(words[0]))
		{
			if(!figure_.add(words))
				problems_.add(place, "expected `figure`, `pose` or `hop` as AnimationFigure.h tells");
			// The figure's keys are only written when the section ends, so problems with them are
			// reported at its last line.
			figurePlace_ = place;
			return;
		}
		// The figure's parts belong to the section that is ending and must be written before
		// check() takes over the new length. The last section has no successor, so writeLines()
		// finishes it.
		if(!words.empty() && words[0] == "section")
			finishFigure();
		const std::string expected = words.empty() ? "" : check(place, words);
		if(!expected.empty())
			problems_.add(place, "expected " + expected);
		// A faulty line is kept as well, so the checks below it go on as if it stood there.
		text_ += line + "\n";
	}
	// Writes what the figure did in the section that ends here.
	void finishFigure()
	{
		for(const std::string& line : figure_.takeLines())
			add(figurePlace_, line);
	}
	const std::string& text() const { return text_; }

private:
	// What should have stood there, or nothing.
	std::string check(const Place& place, const std::vector<std::string>& words)
	{
		const std::string& command = words[0];
		const bool begun = !text_.empty();
		// Anything already written counts as a beginning, even a blank line, so `sam 1` must be
		// the very first line.
		if(!begun || command == "sam")
			return !begun && words == std::vector<std::string>{"sam", "1"}
					   ? ""
					   : "`sam 1` as the first line, and only there";
		if(command == "canvas")
			return words.size() == 3 && numbers(words, 1) ? "" : "`canvas WIDTH HEIGHT`";
		if(command == "image")
		{
			if(words.size() != 4 || !numbers(words, 2))
				return "`image FRAME WIDTH HEIGHT`";
			images_.insert(words[1]);
			package_.needFrame(place, sheet_, words[1] + ".png");
			return "";
		}
		if(command == "section")
		{
			const auto length = words.size() == 3 ? toInt(words[2]) : std::nullopt;
			// A key can't go on with a part of the section before; it needs a `part` of its own
			// first.
			part_ = false;
			if(!length || *length <= 0)
				return "`section NAME FRAMES`";
			length_ = *length;
			// The name is registered under the sheet's folder, while sections_ below only knows
			// those of this animation.
			package_.addName("a section of " + sheet_.substr(0, sheet_.rfind('/')), words[1]);
			return sections_.insert(words[1]).second ? "" : "a section of its own name, not " + words[1];
		}
		if(command == "part")
		{
			// Set before the image is looked up, so an undeclared image is reported once and not
			// again for each of its keys.
			part_ = words.size() == 2 && length_ > 0;
			// Below 0, so that the first key may stand at time 0.
			last_ = -1;
			return part_ && images_.contains(words[1]) ? "" : "`part IMAGE` with an image declared above, in a section";
		}
		return command == "key" ? checkKey(words) : "sam, canvas, image, section, part or key, not " + command;
	}

	std::string checkKey(const std::vector<std::string>& words)
	{
		const bool eased = words.back() == "ease" || words.back() == "hold";
		const std::vector<std::string> values(words.begin() + 1, words.end() - (eased ? 1 : 0));
		// One to ten values are accepted, since a key may leave out those at its end.
		if(!part_ || values.empty() || values.size() > keyValues || !numbers(values, 0))
			return "`key TIME x y scaleX scaleY turn red green blue alpha [ease|hold]` below a part";
		const double time = toNumber(values[0]).value_or(0);
		// The section's length itself is still allowed: in one of 60 frames a key may stand at 60,
		// but not at 61.
		if(time <= last_ || time > length_)
			return "a time after the last key's and within the section";
		last_ = time;
		return "";
	}

	static bool numbers(const std::vector<std::string>& words, size_t from)
	{
		return std::all_of(words.begin() + static_cast<std::ptrdiff_t>(from), words.end(),
			[](const std::string& word) { return toNumber(word).has_value(); });
	}

	std::string sheet_;
	Package& package_;
	Problems& problems_;
	std::string text_;
	AnimationFigure figure_;
	Place figurePlace_;
	std::set<std::string, std::less<>> images_;
	std::set<std::string, std::less<>> sections_;
	int length_ = 0;
	bool part_ = false;
	double last_ = -1;
};

// `section NAME FRAMES for nagi kosuke` is left out in the copies of all others, and takes the place of a plain
// section of that name in theirs.
class Owners
{
public:
	Owners(const SourceFile& copy, const Lists& lists, Problems& problems)
		: copy_(copy), lists_(lists), problems_(problems)
	{}

	// Takes the owners' names out of a section's head. False when this copy goes without it.
	bool admits(const Place& place, std::string& head)
	{
		const std::vector<std::string> words = splitWords(head);
		const bool isOwned = words.size() > 4 && words[3] == "for";
		// own_ only knows the sections met so far, so an owned section has to stand above the
		// plain one it replaces.
		if(!isOwned)
			return words.size() < 2 || !own_.contains(words[1]);
		bool isOwner = false;
		for(auto name = words.begin() + 4; name != words.end(); ++name)
		{
			// Names are checked in the copies of others too, so a misspelt one is found even
			// though it fits no copy.
			const bool isKnown = std::any_of(lists_.begin(), lists_.end(),
				[&](const auto& list) { return std::ranges::find(list.second, *name) != list.second.end(); });
			if(!isKnown)
				problems_.add(place, "expected names that stand in a list, not " + *name);
			isOwner |= std::any_of(
				copy_.binding.begin(), copy_.binding.end(), [&](const auto& one) { return one.second == *name; });
		}
		if(isOwner)
			own_.insert(words[1]);
		// The writer accepts exactly three words, so `section win 60 for nagi` goes on as `section
		// win 60`.
		head = words[0] + " " + words[1] + " " + words[2];
		return isOwner;
	}

private:
	const SourceFile& copy_;
	const Lists& lists_;
	Problems& problems_;
	std::set<std::string, std::less<>> own_;
};

// Writes the lines from `first` up to `last`. A section whose name is a pattern is written once for each of its names,
// with everything that belongs to it.
void writeLines(const std::vector<SourceLine>& lines, const SourceFile& copy, const Lists& lists, Problems& problems,
	AnimationWriter& animation)
{
	const auto isSection = [](const SourceLine& line) { return line.text.starts_with("section "); };
	Owners owners(copy, lists, problems);
	for(auto block = lines.begin(); block != lines.end();)
	{
		// A block reaches from one section line to the next. The first may be what stands above
		// all sections; it gets one empty head, which isn't written.
		const auto end = std::find_if(block + 1, lines.end(), isSection);
		const bool section = isSection(*block);
		auto heads = section ? expand(block->text, lists, copy.binding, block->place, problems)
							 : std::vector<Expansion>{{"", copy.binding}};
		for(auto& head : heads)
		{
			if(section && !owners.admits(block->place, head.text))
				continue;
			if(section)
				animation.add(block->place, head.text);
			for(auto line = block + (section ? 1 : 0); line != end; ++line)
			{
				// The head's binding is used here, not the copy's, so a name chosen in the section
				// line is the same in all lines below it.
				for(const auto& written : expand(line->text, lists, head.binding, line->place, problems))
					animation.add(line->place, written.text);
			}
		}
		block = end;
	}
	animation.finishFigure();
}

// The sections of one animation, each as an animation of its own.
std::map<std::string, std::string> singleSections(const std::string& text)
{
	std::string head;
	std::map<std::string, std::string> singles;
	// Lines go to the shared head until the first section, then to that section's text. The
	// pointer stays good while more sections are added, because a map doesn't move its elements.
	std::string* current = &head;
	std::istringstream lines(text);
	for(std::string line; std::getline(lines, line);)
	{
		if(const std::vector<std::string> words = splitWords(line); words.size() == 3 && words[0] == "section")
		{
			current = &singles[words[1]];
			*current = head;
			// The name is now the key in the map, and within its own text each section is called
			// eft1. `section fire 40` becomes the entry "fire" with the head's lines and `section
			// eft1 40`.
			line = "section eft1 " + words[2];
		}
		*current += line + "\n";
	}
	return singles;
}
}

void packAnimations(const Source& source, Package& package, Problems& problems)
{
	for(const auto& copy : expandFiles(source.folder / "animations", ".sam", source.lists, problems))
	{
		// The frames are asked for from a .plist of the same path and name as the animation.
		const std::string sheet = std::filesystem::path(copy.path).replace_extension(".plist").string();
		AnimationWriter animation(sheet, package, problems);
		writeLines(readLines(copy.file, problems), copy, source.lists, problems, animation);
		// The battle's effects lie together, and for developers each for itself.
		if(copy.path.find("/all_bt_effect/") != std::string::npos)
			for(const auto& [name, single] : singleSections(animation.text()))
				package.addReady({copy.file.string()}, "zul_data/Effects/battle/atk/" + name + ".sam", single);
		package.addReady({copy.file.string()}, copy.path, animation.text());
	}
}
}
