#pragma once

#include "AlphaLayer.h"

#include <string>
#include <vector>

// Buttons of which one is selected. Their ids count from 1.
class ButtonListView : public AlphaLayer
{
public:
	// With the id, while all taps are ignored.
	static constexpr Event<int> ignoredTap = "ButtonListViewIgnoreButtonTap";

	struct Item
	{
		std::string image;
		std::string activeImage;
		// Logical points; the place is that of the lower left corner.
		Size size;
		Vec2 position;
	};
	struct Options
	{
		std::vector<Item> items;
		Vec2 position;
		// What the owner hears of a selection, with the id.
		Event<int> event = "";
		int selectedId = 1;
	};
	bool init(const Options& options);

	void reDrawButtons();
	void changeButtonStateForcedly(int id);
	void changeTouchableState(bool touchable) { setEnabled(touchable); }
	void setIgnoresSelected(bool ignores) { ignoresSelected_ = ignores; }
	void setIgnoresTaps(bool ignores) { ignoresTaps_ = ignores; }

private:
	void onButton(int id);

	Options options_;
	int selectedId_ = 1;
	bool ignoresSelected_ = true;
	bool ignoresTaps_ = false;
};
