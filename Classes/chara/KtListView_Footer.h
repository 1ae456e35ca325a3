#pragma once

#include "AlphaLayer.h"

// The lower edge of a list of cards: the way back, and the way to the party.
class KtListView_Footer : public AlphaLayer
{
public:
	// With one of the buttons.
	static constexpr Event<int> pressed = "onKtListView_Footer";
	enum Button
	{
		Back = 1,
		Deck = 2,
	};

	struct Options
	{
		// Without a way to the party, and lower.
		bool isSingle = false;
		// A band behind the single one.
		bool requireBg = false;
	};
	bool init(const Options& options);

private:
	void addButton(int number, std::string_view name, int size, float x);
};
