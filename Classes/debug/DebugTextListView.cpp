/*
 * Shows a list of texts as table rows and tells its listener which one was chosen. The list keeps
 * the texts; its rows hold a pointer to them and look up their text and colour whenever they are
 * redrawn with another index.
 */
#include "DebugTextListView.h"

#include "ViewHelper.h"

namespace {
constexpr int rowHeightInPoints = 50;
constexpr Colour inUseColour = {160, 0, 0};

class DebugTextRow : public CommonTableView_Parts
{
public:
	struct Options
	{
		const DebugTextListView::Options& list;
	};
	bool init(const Options& options)
	{
		// This points into the list's own options, not into a copy, so a row must not outlive its
		// list.
		list_ = &options.list;
		size = {320, rowHeightInPoints};
		ViewHelper::setContentSize(this, size.width, size.height);
		ground_ = put({.picture = "Images/util/simple_white_poly.png",
			.size = {300, 44},
			.centre = {160, size.height / 2},
			.onPress = [this] { onButton(); }});
		text_ = put<Label>({.text = " ", .fontSize = 16, .align = Align::Centre, .centre = {160, size.height / 2}});
		return true;
	}
	void reDrawObj(int row) override
	{
		CommonTableView_Parts::reDrawObj(row);
		text_->setText(list_->rows[static_cast<size_t>(row)]);
		ground_->setColour(row == list_->inUse ? inUseColour : Colour{40, 40, 50});
	}

private:
	const DebugTextListView::Options* list_ = nullptr;
	Node* ground_ = nullptr;
	Label* text_ = nullptr;
};
}

bool DebugTextListView::init(const Options& options)
{
	// Kept before the base class sets itself up, since calcData and the rows read from this copy.
	options_ = options;
	cellHeight = rowHeightInPoints;
	lowestRow = 3;
	if(!CommonTableView::init())
		return false;
	setBgColor(black, 220);
	addFooter({"back"});
	return true;
}

// Three texts give the ids 2, 1, 0. An id is thus an index into the texts, wherever its row is
// drawn.
void DebugTextListView::calcData()
{
	// The lowest row comes first.
	for(int row = static_cast<int>(options_.rows.size()); row-- > 0;)
		objIds.push_back(row);
}

Ref<CommonTableView_Parts> DebugTextListView::createTableView_Parts()
{
	return create<DebugTextRow>({.list = options_}, this);
}
