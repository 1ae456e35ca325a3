#pragma once

#include "AlphaLayer.h"

#include <string>
#include <vector>

class Label;

// What can be tried, six to a page: a title and a file, or whatever its owner knows by that name.
class DebugEventListView : public AlphaLayer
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
	};
	DebugEventListView() { listenToTouches(); }
	bool init(const Options& options);
	// Opens it where it was left; from 0 on.
	void changePageForcely(int page);
	// The darkness behind it.
	Node* getBgLayer() const { return ground_; }

private:
	int pageCount() const;
	void drawList();
	void onPage(int page);
	void onClose();

	std::vector<Row> rows_;
	// What was played last.
	std::string lastPath_;
	int page_ = 0;
	Node* ground_ = nullptr;
	View* list_ = nullptr;
	Label* label_ = nullptr;
};
