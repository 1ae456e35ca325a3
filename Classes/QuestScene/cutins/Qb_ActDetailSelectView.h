#pragma once

#include "KotodamaRecords.h"
#include "ModalView.h"

#include <vector>

class CommonKtAttrIcon;
class Label;

// One effect that a miracle may have.
class Qb_ActDetail_OneView : public AlphaLayer
{
public:
	struct Options
	{
		KT_ATTR_KEY_VAL ktAttr;
		Vec2 pos;
	};
	bool init(const Options& options);
	// Bursts, letter by letter.
	void onSelected();
	float centreY() const { return centreY_; }
	const KT_ATTR_KEY_VAL& ktAttr() const { return ktAttr_; }

private:
	KT_ATTR_KEY_VAL ktAttr_;
	float centreY_ = 0;
	Node* bar_ = nullptr;
	Label* text_ = nullptr;
	CommonKtAttrIcon* icon_ = nullptr;
};

// Lets the player choose what a miracle does.
class Qb_ActDetailSelectView : public ModalView
{
public:
	// With the chosen KT_ATTR_KEY_VAL.
	static constexpr Event<KT_ATTR_KEY_VAL> selected = "onActDetailSelected";

	struct Options
	{
		KT_ATTR_KEY_VAL ktAttr;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch& touch) override;

private:
	void start(const KT_ATTR_KEY_VAL& miracle);
	void choose(size_t index);

	std::vector<Qb_ActDetail_OneView*> rows_;
	bool canChoose_ = false;
};
