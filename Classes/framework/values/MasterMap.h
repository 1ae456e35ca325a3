#pragma once

#include <map>
#include <utility>

// The rows of a loaded master table by their ids, ascending. An unknown id answers an empty row, and the table stays as
// it was loaded.
template <class Row>
class MasterMap
{
public:
	const Row& operator[](int id) const
	{
		static const Row none{};
		const Row* row = find(id);
		return row ? *row : none;
	}
	const Row* find(int id) const
	{
		const auto found = rows_.find(id);
		return found == rows_.end() ? nullptr : &found->second;
	}
	Row* find(int id) { return const_cast<Row*>(std::as_const(*this).find(id)); }
	// A later row of the same id takes the place of the earlier one.
	Row& put(int id, Row row) { return rows_.insert_or_assign(id, std::move(row)).first->second; }

	bool empty() const { return rows_.empty(); }
	int count() const { return static_cast<int>(rows_.size()); }
	void clear() { rows_.clear(); }
	auto begin() const { return rows_.begin(); }
	auto end() const { return rows_.end(); }
	auto begin() { return rows_.begin(); }
	auto end() { return rows_.end(); }

private:
	std::map<int, Row> rows_;
};
