#pragma once

#include "AlphaLayer.h"
#include "StoryFile.h"
#include "Typewriter.h"
#include "VantoGameData.h"

class StoryStage;
class TextEventView_MsgWindow;

// Plays one story: page by page it sets the stage, types what is said, and waits for a touch, or turns the pages by
// itself.
class TextEventView : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<> finished = "onTextEventFinish";
	// With the name of the story that follows, and how this one ended.
	static constexpr Event<std::string_view, int> continues = "onTextEventContinue";
	// There was nothing to play.
	static constexpr Event<> invalid = "onTextEventInvalidFinish";
	// With two numbers of the story's own.
	static constexpr Event<int, int> someEvent = "onTextEventSomeEvent";
	static constexpr Event<> cancelEvent = "onCanelEvent";

	struct Options
	{
		std::string_view eventFilePath;
		bool isRequireDefaultBg = true;
		// The owner takes it away itself.
		bool isRemoveByParent = false;
		// Until touches count.
		float touchWaitTime = 0.2f;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void update() override;
	void onTouchEnded(const Touch& touch) override;

	// The music that keeps playing into the next scene; 0 is none.
	int keptMusic() const { return keptMusic_; }
	const STORY_FILE& story() const { return story_; }

private:
	static const ScriptAct<TextEventView> acts[];

	// What keeps the page from turning.
	enum Reason : unsigned
	{
		// The first moments of a page, and of the story.
		PageTurns = 1,
		Opening = 2,
		Choice = 4,
		ScreenFades = 8,
		SceneChanges = 16,
		SettingsOpen = 32,
		Ended = 64,
		// These follow from elsewhere.
		Typing = 128,
		ThingsMove = 256,
		ForcedWait = 512,
	};
	unsigned reasonsToWait() const;
	void wait(Reason reason) { reasons_ |= reason; }
	void goOn(Reason reason) { reasons_ &= ~unsigned{reason}; }

	// --- Pages.
	void playNext();
	// False when the page belongs to another answer.
	bool drawOnePage(const ScriptPassage& page);
	void beginText(const std::string& text);
	void askChoice(const std::string& answers);
	void onChoiceMade(int answer);
	void typeText();
	void onTextComplete();
	std::string convertMainText(std::string_view text) const;

	// --- The end.
	void playEnding();
	void onEventFinish();
	void onEventInvalidFinish();
	template <class... Carried>
	void leave(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values);
	void onExecSkipEvent();
	void onFinishEventForcibly();

	// --- Settings.
	void onConfig_Open();
	void onConfigClosed() { goOn(SettingsOpen); }
	void switchAutoPage();
	void onFastPageButton();
	Vec2 autoPagePlace() const;

	// --- Commands that don't work on the stage.
	void carryOut(const ScriptCommand& command);
	void parseSpeaker(ScriptArguments& arguments);
	void parseChangeScene(ScriptArguments& arguments);
	void parsePlaySE(ScriptArguments& arguments);
	void parseStopSE(ScriptArguments& arguments);
	void parsePlayBGM(ScriptArguments& arguments);
	void parsePauseBGM(ScriptArguments& arguments);
	void parseStopBGM(ScriptArguments& arguments);
	void parseContienuBGM(ScriptArguments& arguments) { keptMusic_ = arguments.number(); }
	void parsePlayVoice(ScriptArguments& arguments);
	void parseSomeEvent(ScriptArguments& arguments);
	void parseSetLabelScale(ScriptArguments& arguments) { textScale_ = arguments.percent(); }
	void parseNoMsgWait(ScriptArguments&);
	void parseShakeScreen(ScriptArguments& arguments);
	void parseFullFade(ScriptArguments& arguments);
	void parseForceWait(ScriptArguments& arguments);
	void parseFullScreenText(ScriptArguments& arguments);
	void parseFinishFullScreenText(ScriptArguments&);
	void parseFadeWindow(ScriptArguments& arguments);
	void parseChoiceResult(ScriptArguments& arguments);
	void parseChoice(ScriptArguments&)
	{
		isChoicePage_ = true;
		chosenBranch_ = 0;
	}
	void parseBranch(ScriptArguments& arguments);
	void parseNothing(ScriptArguments&) {}
	void playSEFromId(int number, bool loops);
	void stopLoop(int number);
	// Over the whole screen, transparent at first.
	Node* addCover(Colour colour);
	void onEnd() override;

	STORY_FILE story_;
	bool isRemoveByParent_ = false;
	GAME_EVENT_CONFIG config_;
	StoryStage* stage_ = nullptr;
	TextEventView_MsgWindow* window_ = nullptr;
	Node* fade_ = nullptr;

	unsigned reasons_ = PageTurns;
	size_t nextPage_ = 0;
	Typewriter typewriter_;
	// All of the page's text is there, but something still holds it.
	bool isTextHeld_ = false;
	bool showsAtOnce_ = false;
	int forcedWait_ = 0;
	// The story's own time, which stands still while nobody can read.
	double seconds_ = 0;
	// Seconds from the page's start that belong to a voice.
	float voiceHold_ = 0;
	double pageStart_ = 0;
	double textEnd_ = 0;
	float textScale_ = 1;

	// 0 before any choice.
	int chosenBranch_ = 0;
	bool isChoicePage_ = false;
	bool skipsPage_ = false;

	// One may close while the one before still opens.
	int covers_ = 0;
	float timeScale_ = 1;
	int keptMusic_ = 0;
	// By the numbers of the story's sounds: those that play on and on.
	std::map<int, int> loops_;
	Vec2 restPosition_;
};
