#pragma once

#include "AlphaLayer.h"

class Button;
class Label;
class MtgItemIcon;

// A place above the creation room's table. A tool that is laid out there floats in a glass ball until it is taken back.
class CreationRoom_InstView : public AlphaLayer
{
public:
	// With the tool that is taken back.
	static constexpr Event<int> cancelled = {"onCancelRoomItem"};

	struct Options
	{
		// Of its middle.
		Vec2 place;
	};
	bool init(const Options& options);
	void update() override;

	// 0 is an empty place.
	int itemId() const { return itemId_; }
	void setMtgItem(int itemId);
	void removeInst(bool isAnimated);
	void enableButton(bool enabled);

private:
	void onCancel();
	static void puff(Node* glow);

	int itemId_ = 0;
	Vec2 place_;
	float rise_ = 0;
	// Negative while it rests.
	int frame_ = 0;
	int period_ = 0;
	Node* halfwayGlow_ = nullptr;
	Node* endGlow_ = nullptr;
	MtgItemIcon* icon_ = nullptr;
	Node* plate_ = nullptr;
	Label* name_ = nullptr;
	Button* cancel_ = nullptr;
};
