#pragma once

#include "AlphaLayer.h"

// A paper card with what a character has become.
class CharaStatusView : public AlphaLayer
{
public:
	enum DrawType
	{
		WithFace = 1,
		WithoutFace = 2,
		WithFaceToo = 3,
	};
	enum Value
	{
		Hp = 1,
		Attack = 2,
		Level = 7,
	};

	struct Options
	{
		int drawType = WithFace;
	};
	// Empty until the first `reDraw`.
	bool init(const Options& options);
	void reDraw(int charaId);
	// One value alone, which slides in when it is `animated`.
	void reDrawSingleParamLabel(int kind, int value, bool animated);
	Node* getObject(int tag) const { return child(tag); }
	int charaId() const { return charaId_; }

private:
	int charaId_ = 0;
};
