#pragma once

#include "AlphaLayer.h"
#include "MtgFile.h"

#include <map>

class KtMtgCharaView;

// The stage of a tea talk: those who talk, things and effects, each under its number, and before them the band on which
// the lines will stand. It carries out the commands that work on them.
class MtgStage : public AlphaLayer
{
public:
	static const ScriptAct<MtgStage> acts[];
	// False for a command that isn't the stage's.
	bool carryOut(const ScriptCommand& command);

	struct Options
	{
		const MTG_FILE& talk;
	};
	bool init(const Options& options);

	// As long as something moves that the reader is to see.
	bool isBusy() const { return busy_ > 0; }
	// In place of whoever stood there under that name.
	KtMtgCharaView* createChara(int charaId, const MTG_DEF_CHARA_INFO& info);
	// Null for who isn't there; 0 is whoever speaks.
	KtMtgCharaView* chara(int charaId) const;
	// What isn't there is null, and nothing happens to it.
	Node* object(int tag) const { return objects_->child(tag); }
	// From a script's place, which counts from the foot of the wall.
	static Vec2 convertRoomPos(Vec2 place);

	// Of the line that is carried out.
	int speaker = 0;

private:
	struct Pace
	{
		float seconds = 0;
		float delay = 0;
		// The next line waits for it.
		bool blocks = false;
	};

	KtMtgCharaView* actor(int tag) const;
	static Vec2 place(ScriptArguments& arguments);
	// At once when it takes no time.
	void change(Node* node, const Pace& pace, ActionPtr action);
	void block(float seconds);
	void addCeiling();
	void addBand();

	// --- Things.
	void parseImage(ScriptArguments& arguments);
	void parseFade(ScriptArguments& arguments);
	void parseFadeTo(ScriptArguments& arguments);
	void parseFadeFlush(ScriptArguments& arguments);
	void parseMoveImage(ScriptArguments& arguments);
	void parseMoveAdd(ScriptArguments& arguments);
	void parseBezierMove(ScriptArguments& arguments);
	void parseScaleTo(ScriptArguments& arguments);
	void parseRotateTo(ScriptArguments& arguments);
	void parseFlipImage(ScriptArguments& arguments);
	void parseTalkAction(ScriptArguments& arguments);
	void parseSetZOrder(ScriptArguments& arguments);
	void parseSetVisible(ScriptArguments& arguments);
	void parseChangeImageColor(ScriptArguments& arguments);
	void parseRemove(ScriptArguments& arguments);

	// --- Those who talk.
	void parseCharaMotion(ScriptArguments& arguments);
	void parsePauseCharaMotion(ScriptArguments& arguments);
	void parseSetChibiCharaHead(ScriptArguments& arguments);
	void parseChangeCharaShadow(ScriptArguments& arguments);
	void parseShadowState(ScriptArguments& arguments);
	void parseChangeModelColor(ScriptArguments& arguments);

	// --- Effects, and what lies over all of it.
	void parsePlayFlash(ScriptArguments& arguments);
	void parseFlipFlash(ScriptArguments& arguments);
	void parsePauseFlash(ScriptArguments& arguments);
	void parseEmEffect(ScriptArguments& arguments);
	void parseFullFade(ScriptArguments& arguments);
	void parseColorlayer(ScriptArguments& arguments);
	void parseChangeColorlayer(ScriptArguments& arguments);

	const MTG_FILE* talk_ = nullptr;
	View* objects_ = nullptr;
	View* marks_ = nullptr;
	Node* cover_ = nullptr;
	// By number, as things were placed; other scales are shares of it.
	std::map<int, Vec2> baseScales_;
	int busy_ = 0;
};
