#pragma once

#include "AlphaLayer.h"

// What is seen over a square when the party stops on it. Each tells its owner once that it is over, and goes.
class QuestEncounterEffect : public AlphaLayer
{
public:
	// With the kind of the square.
	static constexpr Event<int> treasureFinished = "onEncounter_TreasureFinish";
	static constexpr Event<int> flashFinished = "onEncounter_FlashFinish";
	static constexpr Event<int> debuffFinished = "onEncounter_DebuffFinish";

	struct Options
	{
		int objType = 0;
		// On the board.
		Vec2 pos;
		float delay = 0.2f;
	};

	// The one that belongs to the kind.
	static Ref<QuestEncounterEffect> forKind(const Options& options, VantoCallBack* owner);

protected:
	void begin(const Options& options, Size size);
	void finish(const Event<int>& event, float fadeSeconds);
	Vec2 at(float across, float up) const { return {across * size_.width, up * size_.height}; }

	int objType_ = 0;
	Size size_;
};

// A box rises out of the ground, and its lid flies off.
class QuestEncounterEffect_Treasure : public QuestEncounterEffect
{
public:
	bool init(const Options& options);

private:
	void onStart();
	void onOpenBox();

	Node* lid_ = nullptr;
};

class QuestEncounterFlashEffect : public QuestEncounterEffect
{
public:
	bool init(const Options& options);
};

// Rings, the curse's word, and what it does.
class QuestEncounterEffect_Debuff : public QuestEncounterEffect
{
public:
	bool init(const Options& options);

private:
	void drawEft_As_Poison();
	void drawEft_As_Blind();
	void drawEft_As_Seal();
	void drawEft_As_Hyoui();
	void drawEft_As_Weak();
	void execCommonLazer(Colour colour);
	Node* stamp(std::string_view frame, Size size, Vec2 centre, float rotation, float delay, float hold);
};
