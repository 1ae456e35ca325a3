#pragma once

#include "AlphaLayer.h"

#include <array>
#include <vector>

class Label;

// What a debuff lays over a place of the reel; empty for those that show themselves elsewhere.
Ref<Node> createReelDebuff(int debuff, int place);

// Pulses over the reel as long as something guards it, and names in turn what it is guarded against.
class Reel_Debuff_Guard : public AlphaLayer
{
public:
	bool init();
	void update() override;
	// Their kinds, as the reel knows them.
	void setGuards(const std::vector<int>& kinds) { kinds_ = kinds; }
	void pauseView(bool pause);
	void setAsRemove();

private:
	enum Phase
	{
		Still,
		Appears,
		Fades,
		Rests,
	};
	void showKind();

	std::vector<int> kinds_;
	size_t shownKind_ = 0;
	int kindFrames_ = 0;
	Phase phase_ = Still;
	int frames_ = 0;
	float growth_ = 0;
	int level_ = 0;
	Node* line_ = nullptr;
	Label* name_ = nullptr;
	std::array<Node*, 3> letters_ = {};
};
