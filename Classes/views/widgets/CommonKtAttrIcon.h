#pragma once

#include "KotodamaRecords.h"
#include "RedrawnIcon.h"

#include <string_view>

// One effect of a card: its picture, a small second picture on it, a mark for how many it hits, and a line about it.
class CommonKtAttrIcon : public RedrawnIcon
{
public:
	bool init(int size);
	// The dark square behind it and the frame around it.
	void addBgRect();
	void reDrawKtAttrIcon(const KT_ATTR_KEY_VAL& attribute, int targetKind);
	void reDrawIconAsUnknown();
	void reDrawIconByName(std::string_view frame);
	Sprite* getBgRect() const;
	Sprite* getRectFrame() const;
	Sprite* getMainImage() const;

	// Whether redrawing writes the line below, and where that stands beside its usual place, in 35ths of the size.
	bool isShowText = false;
	Vec2 labelOffset = {0, -5};

private:
	void drawSubIcon(const KT_ATTR_KEY_VAL& attribute, std::string_view spec);
	void drawTargetMark(int targetKind, Vec2 offset);
	// A frame as large as said, its middle that far from the icon's; in units.
	void place(int tag, std::string_view frame, Size size, Vec2 offset);

	float unit_ = 1;
};
