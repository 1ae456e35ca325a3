#pragma once

#include "ScrollView.h"

// A row of a table, made anew or used again for another index.
class TableCell : public Node
{
public:
	TableCell();
	bool init() { return true; }
	int index() const { return index_; }

private:
	friend class TableView;
	int index_ = -1;
};

// Who knows the rows.
class TableSource
{
public:
	virtual ~TableSource() = default;
	virtual int rowCount() = 0;
	virtual float rowHeight(int index) = 0;
	// Fills a row: one of `table.reusableCell()`, or a new one.
	virtual Ref<TableCell> row(class TableView& table, int index) = 0;
	virtual void onRowTapped(class TableView&, TableCell&) {}
};

// A list that scrolls up and down. Row 0 is the lowest; the list is first shown at its top end, with the last row.
class TableView : public ScrollView
{
public:
	bool init(TableSource* source, Size viewSize);

	// Reads all rows again. The offset stays unless the list was never filled, or has become too short for it.
	void reload();
	// A row that is out of sight, to be used again, or empty.
	Ref<TableCell> reusableCell();
	// The row with the index if it is in use at the moment.
	TableCell* cell(int index) const;
	const std::vector<Ref<TableCell>>& cells() const { return used_; }

protected:
	void onShownPartChanged() override;
	void onTapped(const Touch& touch) override;
	void letGo() override;

private:
	// The row at a height of the content, or the nearest one.
	int rowAt(float height) const;
	void placeRows();
	void putAway(const std::function<bool(const TableCell&)>& which);

	TableSource* source_ = nullptr;
	// The lower edge of each row, and the upper one of the last.
	std::vector<float> edges_ = {0};
	std::vector<Ref<TableCell>> used_;
	std::vector<Ref<TableCell>> spare_;
	bool filled_ = false;
	bool placing_ = false;
	bool movedWhilePlacing_ = false;
};
