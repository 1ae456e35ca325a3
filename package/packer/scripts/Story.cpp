#include "CharaDrawTable.h"
#include "Scripts.h"
#include "StagedScript.h"

#include <algorithm>
#include <map>
#include <set>

namespace packing {
namespace {
constexpr TextRoom window = {16, 4, true};
constexpr TextRoom wholeScreen = {16, 12, true};
constexpr TextRoom answer = {16, 1};

constexpr Choice endings[] = {{"plain", 0}, {"white", 1}, {"black", 2}, {"slash", 3}, {"warp", 4}};
// Where a story may lead instead of to another one.
constexpr std::string_view exits[] = {"input_name", "goto_movie", "demo_battle", "direct_battle", "next_version"};
// What commands may name beside single things on the stage.
constexpr int32_t nobody = 10000;
constexpr Choice groups[] = {{"background", 0}, {"all", 1000}, {"none", nobody}};

constexpr int32_t firstOwnSpeaker = 1000;
// The middle of a standing picture, so that all stand on one floor, behind the window.
constexpr int32_t groundHeight = 222;
// What is added to a character's number where it doesn't simply stand there.
constexpr Choice shownAs[] = {{"cut", 2000}, {"face", 3000}, {"bath", 4000}};

const CHARA_MASTER_DRAW_INFO& lookOf(int32_t charaId)
{
	const auto& table = charaDrawTable();
	return *std::find_if(
		table.begin(), table.end(), [=](const CHARA_MASTER_DRAW_INFO& row) { return row.charaId == charaId; });
}

// How far a face lies from the middle of its picture.
struct FacePlace
{
	int32_t offset = 0;
	bool isFlipped = false;
};

class StoryWriter : private StagedScript
{
public:
	using StagedScript::StagedScript;

	void read();

	std::string bytes() const
	{
		ByteWriter file;
		file.i32s({pageCount_, windowHeight_, ending_}).area(next_);
		std::string cast;
		for(const int32_t id : cast_)
			cast += (cast.empty() ? "" : "+") + std::to_string(id);
		file.area(pictures_.joined()).area(sounds_.joined()).area(voices_.joined()).area(cast);
		file.area(animations_.joined()).area(speakers_.joined()).area(enemies_.joined());
		return file.raw(pages_.bytes()).bytes();
	}

private:
	friend StagedScript;
	static const Head<StoryWriter> heads[];

	// --- The head: next NAME · ends white · window 180 · speaker ferryman 渡し守
	void readNext()
	{
		next_ = script_.word("a story or an exit");
		if(std::find(std::begin(exits), std::end(exits), next_) != std::end(exits))
			return;
		next_ += ".voevt";
		const std::string folder = script_.name().substr(0, script_.name().find('/', script_.name().find('/') + 1) + 1);
		package_.need(script_.place(), "zul_data/" + folder + next_);
	}
	void readEnding() { ending_ = script_.choice("an ending", endings); }
	void readWindow() { windowHeight_ = script_.number("the window's height"); }
	void readSpeaker()
	{
		const std::string alias = script_.word("a short name");
		aliases_[alias] = firstOwnSpeaker + speakers_.number(script_.word("the name that is shown")) - 1;
	}

	// --- Who comes and goes: enter WHO X [size=0.55] [flipped] [hidden|late|shown], X being where the face is.
	void readEntrance()
	{
		const int32_t size = script_.namedHundredths("size", 55);
		const std::string who = script_.word("a character");
		const int32_t id = ScriptReader::characterId(who);
		if(!id)
			return script_.fail("a character, not " + who);
		const CHARA_MASTER_DRAW_INFO& look = lookOf(id);
		const int32_t x = script_.number("where the face is");
		const bool flipped = script_.accept("flipped");
		const int32_t appearance = script_.more() ? script_.choice("how it appears", appearances) : 1;
		// The face doesn't lie in the picture's middle.
		const auto offset = static_cast<int32_t>(
			(static_cast<float>(look.faceCenterX) - look.fullImageSize.width / 2) * static_cast<float>(size) / 100);
		command("CHA", {id, flipped ? x + offset : x - offset, groundHeight * size / 55, size, appearance, 1, 0});
		lastTag_ = standing + id;
		faces_[lastTag_] = {offset, flipped};
		followStage("CHA");
		if(flipped)
			command("FLP", {lastTag_, 1});
	}
	// leave WHO …
	void readExit()
	{
		while(script_.more())
		{
			lastTag_ = tag();
			command("RMT", {lastTag_, 1});
			followStage("RMT");
		}
	}

	// --- The next scene, behind a cover: scene HOLD [white] [keep], with those on the stage or without.
	void readSceneChange()
	{
		const int32_t hold = script_.hundredths("how long the screen is covered");
		const bool isWhite = script_.accept("white");
		const bool keeps = script_.accept("keep");
		command("CHS", {hold, !keeps, isWhite});
		if(!keeps)
			onStage_.clear();
		// Without a word of its own the name plate stays empty afterwards.
		speaker_ = -1;
		closePage("");
	}

	// --- Questions.
	// ask "…" "…": the answers are told apart by `answer NUMBER`, until `together`.
	void readQuestion()
	{
		if(isCovered_)
			script_.fail("a question that can be seen: FFO before it");
		std::string answers;
		while(script_.more())
			answers += (answers.empty() ? "" : "+") + takeText(script_, answer);
		command("CHO", {});
		closePage(answers);
		facesAtQuestion_ = faces_;
		facesAfterAnswer_.clear();
	}
	void readAnswer() { beginBranch(script_.number("an answer's number")); }
	void readTogether() { beginBranch(0); }
	void beginBranch(int32_t branch)
	{
		needText();
		if(branch_)
			endAnswer();
		branch_ = branch;
		// Each answer finds everybody turned as they were when it was asked.
		if(branch)
			faces_ = facesAtQuestion_;
		// Nobody knows which answer's pages came before.
		speaker_ = -1;
		focus_ = 0;
	}

	// What follows doesn't know which answer was given.
	void endAnswer()
	{
		for(const auto& [tag, face] : facesAfterAnswer_)
			if(onStage_.contains(tag) && face.isFlipped != faces_[tag].isFlipped)
				script_.fail("everybody turned as after the other answer");
		facesAfterAnswer_ = faces_;
	}

	// WHO [eyes/mouth] [voice=CUE] [hold=SECONDS] "…", or - "…" for what nobody says.
	void readSpeech() override
	{
		const std::string who = script_.word("a command or somebody who speaks");
		const int32_t speaker = speakerOf(who);
		if(isCovered_ && speaker)
			script_.fail("a speaker who can be seen: FFO before the first words");
		if(speaker != speaker_)
			command("SPK", {speaker});
		speaker_ = speaker;
		const std::string cue = script_.named("voice");
		const int32_t hold = script_.namedHundredths("hold");
		const Face face = takeFace(script_);
		const std::string text = takeText(script_, fullScreen_ ? wholeScreen : window);
		turnTo(speaker);
		if(onStage_.contains(standing + speaker))
		{
			if(face.eye)
				command("CHE", {speaker, face.eye, 1});
			if(face.mouth)
				command("CHM", {speaker, face.mouth, 1});
			command("SCP", {speaker, std::clamp(static_cast<int32_t>(text.size()) / 18, 1, 6), 0});
		}
		else if(face.eye && onStage_.contains(2000 + speaker))
			command("CCF", {1000 + speaker, face.eye, face.mouth});
		if(!cue.empty())
			command("PVO", {voiceNumber(script_, package_, who, cue, voices_), hold, 0});
		closePage(text);
	}

	int32_t speakerOf(const std::string& who)
	{
		if(who == "-")
			return 0;
		if(who == "me")
			return heroine;
		if(who == "who")
			return unknownSpeaker;
		if(const auto alias = aliases_.find(who); alias != aliases_.end())
			return alias->second;
		const int32_t id = ScriptReader::characterId(who);
		if(!id)
			script_.fail("a command, a character or a declared speaker, not " + who);
		return id;
	}

	// Whoever speaks stands in the light, the others in the shade.
	void turnTo(int32_t speaker)
	{
		const auto several = std::count_if(
			onStage_.begin(), onStage_.end(), [](int32_t tag) { return tag > standing && tag < 2 * standing; });
		const bool isSeen = several > 1 && onStage_.contains(standing + speaker);
		// `FCS none` holds until somebody speaks who can be seen.
		if(!isSeen && focus_ == nobody)
			return;
		const int32_t focus = isSeen ? standing + speaker : standing;
		if(focus != focus_)
			command("FCS", {focus});
		focus_ = focus;
	}

	// --- Single commands.
	void onCommand(std::string_view code, const std::string& arguments) override
	{
		followStage(code);
		followCover(code, arguments);
		if(const auto face = faces_.find(lastTag_); code == "FLP" && face != faces_.end())
			keepPlace(face->second, arguments.ends_with(ByteWriter().i32(1).bytes()));
	}

	// Whoever turns round stays where the face is.
	void keepPlace(FacePlace& face, bool flipped)
	{
		if(flipped != face.isFlipped)
			command("MAD", {lastTag_, 0, 0, flipped ? 2 * face.offset : -2 * face.offset, 0});
		face.isFlipped = flipped;
	}

	// nagi, cut:nagi, face:nagi, bath:nagi, a group, or the number of a picture.
	int32_t tag() override
	{
		const std::string name = script_.word("something on the stage");
		const size_t colon = name.find(':');
		if(colon == std::string::npos)
		{
			if(const int32_t id = ScriptReader::characterId(name))
				return standing + id;
			return script_.choiceOf(name, "something on the stage", groups);
		}
		const int32_t id = ScriptReader::characterId(std::string_view(name).substr(colon + 1));
		if(!id)
			script_.fail("a character behind the colon of " + name);
		return script_.choiceOf(std::string_view(name).substr(0, colon), "a way to show somebody", shownAs) + id;
	}

	// A background by its name alone, a thing as `item:NAME`, or a path below Images. `clear` is none.
	int32_t picture() override
	{
		std::string name = script_.word("a picture");
		if(name == "clear")
			return 0;
		if(name.starts_with("item:"))
			name = "event/items/evt_item_" + name.substr(5) + ".png";
		else if(name.find('/') == std::string::npos)
			name = "event/bg/bg_" + name + ".jpg";
		package_.need(script_.place(), "zul_data/Images/" + name);
		return pictures_.number(name);
	}

	// Who stands there, so that speeches need say nothing of it.
	void followStage(std::string_view code)
	{
		if(code == "CHA" || code == "CCH")
		{
			onStage_.insert(lastTag_);
			cast_.insert(lastTag_ % 1000);
		}
		else if(code == "RMT")
			onStage_.erase(lastTag_);
		else if(code == "RFS")
			onStage_.clear();
		else if(code == "FTX" || code == "FFT")
			fullScreen_ = code == "FTX";
		else if(code == "FCS")
			focus_ = lastTag_;
	}

	// A colour over the stage. Its last number is how much it hides; 0 is all.
	void followCover(std::string_view code, std::string_view arguments)
	{
		const auto hides = [=](int32_t opacity) { return arguments.ends_with(ByteWriter().i32(opacity).bytes()); };
		if(code == "FFI" || code == "FFO")
			isCovered_ = code == "FFI" && (hides(0) || hides(255));
	}

	void add(std::string_view code, const ByteWriter& arguments) override
	{
		if(passage_.commandCount == 0 && branch_)
			StagedScript::add("IFF", ByteWriter().i32(branch_));
		StagedScript::add(code, arguments);
	}

	// On a page that says nothing a player would wait for something to happen.
	void needText()
	{
		if(passage_.commandCount)
			script_.fail("somebody who speaks after the last commands");
	}

	void closePage(const std::string& text)
	{
		if(passage_.commandCount == 0 && branch_)
			command("DSS", {});
		pages_.raw(takePassage(text).bytes());
		++pageCount_;
	}

	std::string next_;
	int32_t ending_ = 0;
	int32_t windowHeight_ = 0;
	int32_t pageCount_ = 0;
	NameList speakers_;
	std::set<int32_t> cast_;
	std::map<std::string, int32_t> aliases_;
	std::map<int32_t, FacePlace> faces_;
	std::map<int32_t, FacePlace> facesAtQuestion_;
	std::map<int32_t, FacePlace> facesAfterAnswer_;
	ByteWriter pages_;

	// Of the page that comes.
	int32_t branch_ = 0;

	std::set<int32_t> onStage_;
	int32_t speaker_ = 0;
	int32_t focus_ = standing;
	bool fullScreen_ = false;
	bool isCovered_ = false;
};

const StagedScript::Head<StoryWriter> StoryWriter::heads[] = {
	{"next", &StoryWriter::readNext},
	{"ends", &StoryWriter::readEnding},
	{"window", &StoryWriter::readWindow},
	{"speaker", &StoryWriter::readSpeaker},
	{"enter", &StoryWriter::readEntrance},
	{"leave", &StoryWriter::readExit},
	{"scene", &StoryWriter::readSceneChange},
	{"ask", &StoryWriter::readQuestion},
	{"answer", &StoryWriter::readAnswer},
	{"together", &StoryWriter::readTogether},
};

void StoryWriter::read()
{
	readLines<StoryWriter>(heads, scriptWords::stories);
	needText();
	if(pageCount_ == 0)
		script_.fail("a page");
}
}

std::string writeStory(ScriptReader& script, Package& package)
{
	StoryWriter story(script, package);
	story.read();
	return story.bytes();
}
}
