#pragma once

#include "AlphaLayer.h"

#include <array>
#include <string>

class KtMtgCharaView;

// The companion that is fed: a small figure at the table that shows, and says, what it thinks of each food.
class YoikuCharaView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);

	void execStartEat();
	void execEatReaction(int foodPoint);
	void execEatReactionWithDelay(float delay, int foodPoint);
	// One of the marks of `EventEmEffectView`, about its head.
	void drawEmEffect(int kind);
	void execFinishEat();

private:
	int charaId_ = 0;
	KtMtgCharaView* figure_ = nullptr;
	// Three for what it dislikes, three for what will do, three for what it likes.
	std::array<std::string, 9> cues_;
};
