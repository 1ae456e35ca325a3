#pragma once

#include "AlphaLayer.h"

#include <functional>

// One of the eight-sided signs behind which a companion's stories lie.
class IndividualOctButton : public AlphaLayer
{
public:
	struct Options
	{
		// One or two letters, and below them perhaps a numeral.
		std::string_view word;
		std::string_view numeral;
		Colour colour;
		// What opens it, while it is shut.
		std::string lock;
		bool isRead = false;
		// Of its middle.
		Vec2 place;
		std::function<void()> onPress;
	};
	bool init(const Options& options);

	Vec2 place() const { return place_; }
	// Of its middle.
	void setPos(Vec2 place);
	// Those further to the right come a little later.
	void execAppearAnim(float delay);
	// Of its ground; the frame is a little brighter.
	void setOctColor(Colour colour);
	void onButtonGrabbed();
	void onButtonReleased();
	void onButtonPressed();

private:
	void createBaseLabel(std::string_view word, Vec2 offset);

	Vec2 place_;
	Colour colour_;
	std::function<void()> onPress_;
	Node* ground_ = nullptr;
	Node* frame_ = nullptr;
	Node* light_ = nullptr;
};
