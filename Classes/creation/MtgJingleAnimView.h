#pragma once

#include "AlphaLayer.h"

// The title card of a tale: a dark strip at the left edge, with petals in it, and the title from top to bottom.
class MtgJingleAnimView : public AlphaLayer
{
public:
	// It goes by itself.
	static constexpr Event<> done = {"onMtgJingleAnim_Done"};

	enum Type
	{
		ZodiacTale = 1,
		TeaTalk = 2,
	};

	struct Options
	{
		std::string mtgTitle;
		int jingleType = ZodiacTale;
	};
	bool init(const Options& options);

private:
	void drawCard(const Options& options);
	void writeDown(std::string_view text, Vec2 middle, float scale, float delay);
};
