#pragma once

#include "Button.h"
#include "VantoCallBack.h"

#include <string>
#include <vector>

// Buttons of which one is selected. Their ids count from 1.
class ButtonListView : public Menu
{
public:
	// With the id, while all taps are ignored.
	static constexpr std::string_view ignoredTap = "ButtonListViewIgnoreButtonTap";

	struct Item
	{
		std::string image;
		std::string activeImage;
		// Logical points; the place is that of the lower left corner.
		Size size;
		Vec2 position;
	};

	// `event` is what the owner hears of a selection, with the id.
	bool init(std::vector<Item> items, Vec2 position, std::string_view event, VantoCallBack* owner, int selectedId = 1);

	void reDrawButtons();
	void changeButtonStateForcedly(int id);
	void changeTouchableState(bool touchable) { setEnabled(touchable); }
	void setIgnoresSelected(bool ignores) { ignoresSelected_ = ignores; }
	void setIgnoresTaps(bool ignores) { ignoresTaps_ = ignores; }

private:
	void onButton(int id);

	VantoCallBack* owner_ = nullptr;
	std::vector<Item> items_;
	std::string event_;
	int selectedId_ = 1;
	bool ignoresSelected_ = true;
	bool ignoresTaps_ = false;
};
