#pragma once

#include "Data.h"
#include "Geometry.h"
#include "TableWidths.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// One row of a master table. A missing cell reads as 0 or "".
class MasterRow
{
public:
	MasterRow() = default;
	MasterRow(const Data* cells, int width) : cells_(cells), width_(width) {}

	const Data& cell(int column) const;
	int number(int column) const { return cell(column).number(); }
	float real(int column) const { return cell(column).real(); }
	std::string text(int column) const { return cell(column).text(); }
	// "0" is the tables' mark for none.
	std::string textOrNone(int column) const;
	// "1+2+3"
	std::vector<int> numbers(int column) const;
	// "40+-12"
	Vec2 place(int column) const;
	// "a+b+c"; "0" is none.
	std::vector<std::string> texts(int column) const;
	// "1_20+2_30"; a later pair with the same first number wins.
	std::map<int, int> pairs(int column) const;
	// "+" is a line break.
	std::string lines(int column) const;
	int width() const { return width_; }

private:
	const Data* cells_ = nullptr;
	int width_ = 0;
};

// A table of the package, walked row by row: for(const MasterRow& row : MasterTable("csv_data/item_master.vobin")). Its
// width is that of `tableWidths`. An incomplete last row is dropped.
class MasterTable
{
public:
	explicit MasterTable(std::string_view path) : MasterTable(path, widthOfTable(path)) {}
	// One that isn't among those.
	MasterTable(std::string_view path, int width);
	// The rows look into this table's own cells.
	MasterTable(const MasterTable&) = delete;
	MasterTable& operator=(const MasterTable&) = delete;

	std::vector<MasterRow>::const_iterator begin() const { return rows_.begin(); }
	std::vector<MasterRow>::const_iterator end() const { return rows_.end(); }
	int count() const { return static_cast<int>(rows_.size()); }
	const MasterRow& operator[](int index) const { return rows_[static_cast<size_t>(index)]; }

private:
	std::vector<Data> cells_;
	std::vector<MasterRow> rows_;
};
