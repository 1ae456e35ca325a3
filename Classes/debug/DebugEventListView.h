#pragma once

#include "AlphaLayer.h"

#include <string>
#include <vector>

class PageTurner;

// What can be tried, six to a page: a title and a file, or whatever its owner knows by that name.
class DebugEventListView : public AlphaLayer, public VantoCallBack
{
public:
	struct Row
	{
		std::string title;
		std::string path;
	};
	struct Choice
	{
		std::string path;
		int page = 0;
		std::string title;
	};
	// The list stays until its owner goes on.
	static constexpr Event<Choice> selected = "onEventSelected";
	static constexpr Event<> closed = "onCloseDebugEventList";

	struct Options
	{
		std::vector<Row> rows;
		int page = 0;
		// Of the darkness behind it.
		int opacity = 255;
	};
	DebugEventListView() { listenToTouches(); }
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void drawList();
	void onPage(int page);
	void onClose();

	std::vector<Row> rows_;
	// What was played last.
	std::string lastPath_;
	View* list_ = nullptr;
	PageTurner* pages_ = nullptr;
};
