#pragma once

#include "AlphaLayer.h"
#include "TableView.h"

#include <string>
#include <vector>

// What one row of a common list shows. A list derives its own from it.
class CommonTableView_Parts : public AlphaLayer
{
public:
	static constexpr Event<int> selected = "onObjSelected";

	virtual bool init() { return true; }
	virtual void reDrawObj(int id) { objId = id; }
	virtual void onButton();
	void setPos(Vec2 place);
	void drawFlashEffect();

	Size size;
	int objId = 0;
	Vec2 pos;
};

class CommonTableView;

class CommonTableView_Cell : public TableCell, public VantoCallBack
{
public:
	void initCell(Size size, CommonTableView& table);
	void reDrawCell(int id, Size size, bool isTop);
	void eventFromView(std::string_view event, const Data& data) override;
	void drawFlashEffect();
	CommonTableView_Parts* content() const;

	int objId = 0;

private:
	CommonTableView* table_ = nullptr;
};

// A full-screen list with one row for each id, a dimmed background, and a footer that closes it. A derived list sets
// the height of its rows, says which ids there are, makes the rows, and hears which one was chosen.
class CommonTableView : public View, public VantoCallBack, public TableSource
{
public:
	static constexpr Event<int> closed = "onCloseCommonTableView";

	CommonTableView();
	virtual bool init();
	void eventFromView(std::string_view event, const Data& data) override;
	// Fills `objIds`, row 0 (the lowest) first.
	virtual void calcData() {}
	// The first button closes the list.
	virtual void onFooterButton(std::string_view key);
	virtual Ref<CommonTableView_Parts> createTableView_Parts();
	virtual void onObjSelected(int) {}

	// Tells the owner once, and goes unless `keepOnClose` is set.
	void onClose();
	void addFooter(const std::vector<std::string>& buttonKeys);
	// A strip along the upper edge that says what is listed.
	void addHeader(std::string_view title);
	void setBgColor(Colour colour, int opacity);
	// The ids anew, from the top.
	void reloadTableData();
	// The rows anew; the list stays where it is.
	void reDrawTable();
	void shouldReloadData() { reDrawTable(); }
	void setMasterData(std::vector<int> ids) { objIds = std::move(ids); }
	// Rows are seen only up to there, below a heading of the owner's.
	void setTop(float top);
	// The same for a heading of that height along the screen's upper edge.
	void leaveHeading(float height);
	float getContentOffsetY() const;
	void setContentOffsetY(float y);

	int rowCount() override { return static_cast<int>(objIds.size()); }
	float rowHeight(int index) override;
	Ref<TableCell> row(TableView& table, int index) override;

	int drawMode = 0;
	std::vector<int> objIds;
	bool keepOnClose = false;
	int cellHeight = 70;
	int tableOffsetY = 0;
	// How much lower than the window it is, for a scene that stands above the banner.
	int tableTopGap = 0;
	// How many rows high the lowest one is: below it there is room for the footer.
	double lowestRow = 5.5;
	// What the owner hears besides `closed`.
	Event<> closeEvent = "";

protected:
	// In the middle of the screen, as long as nothing is listed. `calcData` says what.
	void sayWhenEmpty(const std::string& words);
	TableView* table() const;
	// What the row of this id shows; null while it isn't on the screen.
	CommonTableView_Parts* rowOf(int id) const;

private:
	int logicalHeight(int index) const;

	std::string closeKey_;
	bool isClosed_ = false;
};
