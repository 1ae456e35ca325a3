#pragma once

#include "AlphaLayer.h"

class FullCharaView;

// A companion from head to toe, with a glow around it while its power leaks.
class CharaDetailCharaView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	void setCharaEye(int state);
	void setCharaMouth(int state);
	void drawCharaFrameEffect(float seconds);
	void removeCharaFrameEffect();

private:
	FullCharaView* portrait_ = nullptr;
	Node* outline_ = nullptr;
};
