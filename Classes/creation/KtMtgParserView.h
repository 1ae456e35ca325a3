#pragma once

#include "AlphaLayer.h"
#include "MtgFile.h"
#include "TalkFileParser.h"

#include <map>
#include <set>
#include <vector>

class MtgMessageView;
class MtgStage;

// Plays a tea talk over the creation room, and afterwards shows what was learnt from it.
class KtMtgParserView : public AlphaLayer, public VantoCallBack
{
public:
	static constexpr Event<> finished = {"onChatFinish"};
	// The script had no data.
	static constexpr Event<int> invalid = {"onTextEventInvalidFinish"};
	static constexpr Event<int> changeChatBg = {"onChangeChatBg"};
	static constexpr Event<> captureFinished = {"onChatKtCaptureFinish"};
	// With the special kind.
	static constexpr Event<int> specialCaptureFinished = {"onChatKtCaptureFinish_AsSpMtg"};

	static const ScriptAct<KtMtgParserView> acts[];

	KtMtgParserView() { listenToTouches(); }
	struct Options
	{
		// Below the folder of the tea talks.
		std::string eventFilePath;
		// How long it takes to tell that there is nothing to play.
		float firstDelay = 0;
		bool isRemoveByParent = false;
	};
	bool init(const Options& options);
	void onEnd() override;
	void eventFromView(std::string_view event, const Data& data) override;
	void onTouchEnded(const Touch&) override;

	// The first line comes at once, taps count after so many seconds.
	void onInit(float delay);
	void playNext();
	void onEventFinish();
	void onRemove() { remove(); }
	// The card's voice, after a while; a line that turns into its card asks for it.
	void playKtVoiceFromIdWithDelay(int ktId, float delay);
	// One of the script's own voices, by its number.
	void playVoiceFromIdWithDelay(int number, float delay);
	void pauseSound(bool paused);
	// What stands on the stage under that number; null for nothing.
	Node* getObjFromTagId(int tag) const;
	// The first line that teaches the card; null when none does.
	MtgMessageView* getChatViewFromKtId(int ktId) const;
	static Vec2 convertRoomPos(Vec2 place);

	// --- After the end: the lines turn into the cards that they teach, the last one first.
	// What is learnt, to be saved at once.
	std::vector<int> execCaptureKtMode(float delay);
	// Who joins by it, to be saved with the tale. Known from the last line on.
	std::vector<int> newCharas() const;
	// Of a tale that presents no cards but ends in its own way; 0 for all others.
	int specialKind() const { return talk_.specialKind; }

private:
	void drawOneChat();
	// For developers: it goes on by itself.
	void switchSkipping();
	void skip();
	void addBubble(int ktId);
	void rememberFace() { faces_[message_.charaId] = message_.face; }

	// --- Sounds, by their numbers in the script.
	void playSEFromId(int number, bool loops);
	void stopLoops();
	void afterOrNow(float delay, std::function<void()> what);

	// --- Commands that aren't the stage's alone.
	void parseChara(ScriptArguments& arguments);
	void parseSetChibiCharaFace(ScriptArguments& arguments);
	void parseChangeChatDir(ScriptArguments& arguments);
	void parseFace(ScriptArguments& arguments);
	void parseEmotion(ScriptArguments& arguments) { message_.parseEmotion(arguments); }
	void parseContext(ScriptArguments& arguments) { message_.parseContext(arguments); }
	void parsePlaySE(ScriptArguments& arguments);
	void parseStopSE(ScriptArguments& arguments);
	void parsePlayBGM(ScriptArguments& arguments);
	void parsePauseBGM(ScriptArguments& arguments);
	void parseStopBGM(ScriptArguments& arguments);
	void parsePlayVoice(ScriptArguments& arguments);
	void parseChatBG(ScriptArguments& arguments);
	void parseGetInst(ScriptArguments& arguments);
	void onToolClosed();
	void parseNothing(ScriptArguments&) {}

	// --- The cards.
	void darken();
	void execCaptureKtMode_Step2();
	void execCaptureKtMode_Step3(MtgMessageView* line);
	void execCaptureKtMode_Step4();
	// Whether the line brings its speaker.
	static bool bringsSomebody(const MtgMessageView& line);

	static constexpr std::string_view captureSoundPath = "Sounds/se/util/se_ut_suzu_zawa.mp3";

	MTG_FILE talk_;
	MtgStage* stage_ = nullptr;
	View* bubbles_ = nullptr;
	// All that was said, also what can't be seen any more: the cards lead back to it.
	std::vector<MtgMessageView*> said_;
	// The line that is being carried out.
	size_t lineIndex_ = 0;
	CHAT_MSG_DEF message_;
	std::map<int, CHAT_CH_FACE> faces_;
	std::map<int, int> loops_;
	bool takesTaps_ = false;
	bool isSkipping_ = false;

	// The lines whose cards are still to be shown, the next one first.
	std::vector<MtgMessageView*> toCapture_;
	std::set<int> newCharas_;
	int captureSound_ = 0;
};
