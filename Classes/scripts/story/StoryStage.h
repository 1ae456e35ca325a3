#pragma once

#include "AlphaLayer.h"
#include "ScriptCommand.h"
#include "StoryActor.h"

#include <map>
#include <vector>

struct STORY_FILE;
class FullCharaView;

// The stage of a story: backgrounds, and before them pictures, characters and effects, each under its number. It
// carries out the commands that work on them.
class StoryStage : public AlphaLayer
{
public:
	static const ScriptAct<StoryStage> acts[];
	// False for a command that isn't the stage's.
	bool carryOut(const ScriptCommand& command);

	struct Options
	{
		const STORY_FILE& story;
	};
	bool init(const Options& options);

	// As long as something moves, the page doesn't turn.
	bool isSomeAnimWorking() const;
	void removeAll();
	// Faces that were changed for one page only.
	void execCharaFaceAnimReset();

	// Far below 1 when the whole story is to pass at once.
	float timeScale = 1;

private:
	// What is known of a thing beside what it is.
	struct Standing
	{
		Ref<Node> node;
		// As it was placed; other scales are shares of it.
		Vec2 baseScale;
		int running = 0;
	};
	struct Face
	{
		int eye = 0;
		int mouth = 0;
		bool hasMark = false;
	};

	// --- Things and their movements. What isn't there is null, and whoever can't do something leaves it.
	Node* object(int tag) const { return objects_->child(tag); }
	StoryActor* actor(int tag) const { return dynamic_cast<StoryActor*>(object(tag)); }
	FullCharaView* portrait(int tag) const;
	// The number in a command, and the one on the stage that belongs to it.
	static int tagOf(ScriptArguments& arguments) { return arguments.number() + characterTag; }
	Standing& standing(Node* node);
	// Begun now; until it has ended the page waits.
	void animate(Node* node, ActionPtr action);
	void waitFor(Node* node, float seconds);
	void addToStage(const Ref<Node>& node, int tag, Vec2 place, int appearance, int z);
	template <class T>
	void putWindow(ScriptArguments& arguments, int firstId);

	// --- Pictures.
	void parseImage(ScriptArguments& arguments);
	void parseBG(ScriptArguments& arguments);
	void parseBgColor(ScriptArguments& arguments);
	void parseChangeImage(ScriptArguments& arguments);
	void parseMapImage(ScriptArguments& arguments);
	void parseRemove(ScriptArguments& arguments);
	void parseRefresh(ScriptArguments&) { removeAll(); }
	void parseFade(ScriptArguments& arguments);
	void parseFadeFlush(ScriptArguments& arguments);
	void parseFadeAndReset(ScriptArguments& arguments);
	void parseMoveAndReset(ScriptArguments& arguments);
	void parseScaleTo(ScriptArguments& arguments);
	void parseRotateTo(ScriptArguments& arguments);
	void parseColorImage(ScriptArguments& arguments);
	void parseColorTo(ScriptArguments& arguments);
	void parseColorFlash(ScriptArguments& arguments);
	void parseMoveImage(ScriptArguments& arguments);
	void parseMoveAdd(ScriptArguments& arguments);
	void parseFlipImage(ScriptArguments& arguments);
	void parseTalkAction(ScriptArguments& arguments);
	void parseSetAnchor(ScriptArguments& arguments);
	void tint(int tag, Colour colour, const Timing& timing);

	// --- Any thing by its number.
	void parseSetZOrder(ScriptArguments& arguments);
	void parseSetVisible(ScriptArguments& arguments);
	void parseSetPos(ScriptArguments& arguments);
	void parseSetAbsPos(ScriptArguments& arguments);
	void parseSetOpacity(ScriptArguments& arguments);

	// --- Characters and enemies.
	void parseChara(ScriptArguments& arguments);
	void parseEnemy(ScriptArguments& arguments);
	void parseCutInChara(ScriptArguments& arguments);
	void parseNudeChara(ScriptArguments& arguments);
	void parseSmallFaceChara(ScriptArguments& arguments);
	void parseSetCharaEye(ScriptArguments& arguments);
	void parseSetCharaMouse(ScriptArguments& arguments);
	void parseSetFace(ScriptArguments& arguments);
	void parseSetCharaBody(ScriptArguments& arguments);
	void parseSetCharaEmotion(ScriptArguments& arguments);
	void parseRemoveCharaEmotion(ScriptArguments& arguments);
	void parseUnloadChara(ScriptArguments& arguments);
	void parseReLoadChara(ScriptArguments& arguments);
	void setCharaFocus(ScriptArguments& arguments);
	void parseCharaSpeak(ScriptArguments& arguments);
	void parseSetCharaBlink(ScriptArguments& arguments);
	void parseSuperFrame(ScriptArguments& arguments);
	void parseRemoveSuperFrame(ScriptArguments& arguments);
	void parseSpecialCharaFace(ScriptArguments& arguments);

	// --- Effects.
	void parsePlayFlash(ScriptArguments& arguments);
	void parseEmEffect(ScriptArguments& arguments);
	void parsePlayEffect(ScriptArguments& arguments);

	static constexpr int characterTag = 1000;

	const STORY_FILE* story_ = nullptr;
	View* backgrounds_ = nullptr;
	View* objects_ = nullptr;
	View* marks_ = nullptr;
	std::vector<Standing> standings_;
	// Whose sheets are loaded.
	std::vector<int> characters_;
	// By character: what comes back with the next page.
	std::map<int, Face> pageFaces_;
	std::string background_;
	int backgroundCounter_ = 1;
};
