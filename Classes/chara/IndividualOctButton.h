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
		// How much brighter its ground is; a shut one is darker by as much.
		int brightening = 40;
		// What opens it, while it is shut.
		std::string lock;
		bool isRead = false;
		// Of its middle.
		Vec2 place;
		std::function<void()> onPress;
	};
	bool init(const Options& options);

	Vec2 place() const { return place_; }
	void onButtonGrabbed();
	void onButtonReleased();
	void onButtonPressed();

private:
	void addWord(std::string_view word, bool isAlone);

	Vec2 place_;
	Colour colour_;
	std::function<void()> onPress_;
	Node* light_ = nullptr;
};
