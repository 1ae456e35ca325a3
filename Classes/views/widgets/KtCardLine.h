#pragma once

#include "AlphaLayer.h"

class CommonKtAttrIcon;
class Label;

// A card in a few words: the picture of its effect, its word, what it costs and what it does. Where these stand depends
// on who shows it, counted from this view's place.
class KtCardLine : public AlphaLayer
{
public:
	struct Options
	{
		int iconSize = 36;
		// With the effect's name below its picture.
		bool isIconNamed = false;
		// How much brighter than its category's colour the picture's ground is.
		int brightening = 0;
		// The middle of the picture.
		Vec2 icon;
		// The middle of its left edge, as for all that follow. What would pass the room's end is drawn smaller.
		Vec2 word;
		float wordScale = 0.7f;
		float room = 170;
		Vec2 cost;
		int coinSize = 16;
		float costScale = 0.5f;
		std::string_view costFont = "app_fonts/header_font.fnt";
		// Before the number.
		std::string_view costCaption = "";
		Vec2 effect;
		float effectSize = 12;
	};
	bool init(const Options& options);
	// An unknown card leaves it empty.
	void reDrawKt(int ktId);
	int ktId() const { return ktId_; }

private:
	int ktId_ = 0;
	int brightening_ = 0;
	float room_ = 0;
	float effectRoom_ = 0;
	std::string costCaption_;
	CommonKtAttrIcon* icon_ = nullptr;
	Label* word_ = nullptr;
	Label* cost_ = nullptr;
	Label* effect_ = nullptr;
};
