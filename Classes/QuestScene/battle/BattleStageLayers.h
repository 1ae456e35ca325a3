#pragma once

#include "AlphaLayer.h"

#include <array>

class Label;
class MagicLineView;
class SakuraBgHView;
class SimpleFlashEffectView;

// The red distance behind the enemies, with petals and a running text.
class QuestBattleBg : public AlphaLayer
{
public:
	bool init();
	void execEnemyEncounter();
	void onPauseAnim();
	void onResumeAnim();
	void onAllBattleFinish();

private:
	SakuraBgHView* petals_ = nullptr;
	SimpleFlashEffectView* text_ = nullptr;
};

// Which wave it is. Tall enemies reach up to it.
class QuestBattleCount : public AlphaLayer
{
public:
	bool init();
	// Counted from 0 on.
	void updateBattleCountData(float delay, int current, int total);

private:
	Label* word_ = nullptr;
	Label* count_ = nullptr;
};

// Hides the lower half until the battle begins.
class QuestBattleOkm : public AlphaLayer
{
public:
	bool init();
	void onBattleReady();

private:
	std::array<SimpleFlashEffectView*, 3> texts_ = {};
};

// The bands of script around the battle, and the sign of the way out.
class QbDeckMagicLineBg : public AlphaLayer
{
public:
	struct Options
	{
		bool isEscapeInValid = false;
	};
	bool init(const Options& options);
	void execEnemyEncounter();
	// The parts beside the reel.
	void drawDeckBg();
	void hideDeckBg();
	void setPaused(bool paused);

private:
	std::array<MagicLineView*, 4> lines_ = {};
	Node* escape_ = nullptr;
};
