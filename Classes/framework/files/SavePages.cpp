#include "SavePages.h"

#include "Base64.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>

// The layout of a file is SQLite's: pages of one size, among them the leaves of a table, each with the places of its
// rows. A row too long for its page goes on in a chain of others. The pages of the index hold each key once more, with
// the number of its row.

namespace {
constexpr size_t fileHeader = 100;
constexpr size_t usualPageSize = 4096;
enum PageType : uint64_t
{
	IndexBranch = 2,
	IndexLeaf = 10,
	TableLeaf = 13,
};
constexpr int lastKind = 3;

// Takes numbers with their highest byte first, and never passes the end.
class Cursor
{
public:
	explicit Cursor(std::string_view bytes) : rest_(bytes) {}

	bool good() const { return good_; }
	std::string_view bytes(uint64_t count)
	{
		good_ = good_ && count <= rest_.size();
		if(!good_)
			return {};
		const std::string_view taken = rest_.substr(0, static_cast<size_t>(count));
		rest_.remove_prefix(taken.size());
		return taken;
	}
	uint64_t number(uint64_t size)
	{
		uint64_t value = 0;
		for(const char byte : bytes(size))
			value = value << 8 | static_cast<uint8_t>(byte);
		return value;
	}
	// Seven bits a byte for as long as the eighth says so; a ninth byte counts whole.
	uint64_t packedNumber()
	{
		uint64_t value = 0;
		for(int i = 0; i < 8; ++i)
		{
			const uint64_t byte = number(1);
			value = value << 7 | (byte & 127);
			if(byte < 128)
				return value;
		}
		return value << 8 | number(1);
	}

private:
	std::string_view rest_;
	bool good_ = true;
};

class PagedFile
{
public:
	explicit PagedFile(std::string_view bytes) : bytes_(bytes)
	{
		Cursor header(bytes.substr(std::min<size_t>(16, bytes.size())));
		const uint64_t size = header.number(2);
		const bool isPageSize = size >= 512 && (size & (size - 1)) == 0;
		pageSize_ = size == 1 ? 65536 : isPageSize ? static_cast<size_t>(size) : usualPageSize;
	}

	size_t count() const { return (bytes_.size() + pageSize_ - 1) / pageSize_; }
	std::string_view page(uint64_t index) const
	{
		return index < count() ? bytes_.substr(static_cast<size_t>(index) * pageSize_, pageSize_) : std::string_view();
	}
	// The type of a page and where its cells begin.
	std::pair<uint64_t, std::vector<Cursor>> cells(uint64_t index) const
	{
		const std::string_view page = this->page(index);
		Cursor header(page.substr(index == 0 ? std::min(fileHeader, page.size()) : 0));
		const uint64_t type = header.number(1);
		header.number(2);
		const uint64_t count = header.number(2);
		header.number(type == IndexBranch ? 7 : 3);
		std::vector<Cursor> found;
		for(uint64_t i = 0; i < count && header.good(); ++i)
			found.emplace_back(page.substr(std::min(static_cast<size_t>(header.number(2)), page.size())));
		return {type, std::move(found)};
	}
	// The whole of a row, of which a page holds the beginning.
	std::string rowBytes(Cursor& cell, uint64_t size) const
	{
		const uint64_t most = pageSize_ - 35;
		if(size <= most)
			return std::string(cell.bytes(size));
		if(size > bytes_.size())
			return {};
		const uint64_t least = (pageSize_ - 12) * 32 / 255 - 23;
		const uint64_t fitting = least + (size - least) % (pageSize_ - 4);
		std::string row(cell.bytes(fitting <= most ? fitting : least));
		uint64_t next = cell.number(4);
		while(row.size() < size && next)
		{
			Cursor rest(page(next - 1));
			next = rest.number(4);
			row += rest.bytes(std::min<uint64_t>(size - row.size(), pageSize_ - 4));
			if(!rest.good())
				return {};
		}
		return row;
	}

private:
	std::string_view bytes_;
	size_t pageSize_ = usualPageSize;
};

// The length of a stored text or of stored bytes.
uint64_t lengthOf(uint64_t type)
{
	return type < 12 ? 0 : (type - 12) / 2;
}

// Whether a number of the stored type can be a row's, and how many bytes it takes.
std::optional<uint64_t> sizeOfNumber(uint64_t type)
{
	constexpr uint64_t sizes[] = {0, 1, 2, 3, 4, 6, 8};
	if(type == 8 || type == 9)
		return 0;
	return type > 0 && type < std::size(sizes) ? std::optional(sizes[type]) : std::nullopt;
}

bool isKey(const std::string& text)
{
	return !text.empty() && base64::decode(text);
}

// A row's number and its key, as the index has them.
using Entry = std::pair<uint64_t, std::string>;

std::optional<Entry> readEntry(Cursor& cell, bool isBranch)
{
	if(isBranch)
		cell.number(4);
	const std::string_view bytes = cell.bytes(cell.packedNumber());
	Cursor header(bytes);
	const uint64_t headerSize = header.packedNumber();
	const uint64_t keyType = header.packedNumber();
	const uint64_t numberType = header.packedNumber();
	const auto size = sizeOfNumber(numberType);
	Cursor values(bytes);
	values.bytes(headerSize);
	std::string key(values.bytes(lengthOf(keyType)));
	const uint64_t number = size && *size == 0 ? numberType - 8 : values.number(size.value_or(0));
	if(!size || !header.good() || !values.good() || !isKey(key))
		return {};
	return Entry(number, std::move(key));
}

// Nothing for what is no row of a save. Its key may be broken.
std::optional<ONE_DB_DATA> readRow(const std::string& bytes)
{
	Cursor header(bytes);
	const uint64_t headerSize = header.packedNumber();
	const uint64_t keyType = header.packedNumber();
	const uint64_t kindType = header.packedNumber();
	const uint64_t dataType = header.packedNumber();

	Cursor values(bytes);
	values.bytes(headerSize);
	ONE_DB_DATA row;
	row.vkey = values.bytes(lengthOf(keyType));
	// 0 and 1 have types of their own and take no room.
	const uint64_t kind = kindType == 8 || kindType == 9 ? kindType - 8 : values.number(kindType == 1 ? 1 : 0);
	row.vtype = static_cast<int>(kind);
	row.vdat = values.bytes(lengthOf(dataType));
	const bool isKind = (kindType == 1 || kindType == 8 || kindType == 9) && kind <= lastKind;
	if(!header.good() || !values.good() || !isKind)
		return {};
	return row;
}
}

std::vector<ONE_DB_DATA> rowsOnPages(std::string_view file)
{
	const PagedFile pages(file);
	std::map<uint64_t, ONE_DB_DATA> found;
	std::set<Entry> index;
	for(size_t page = 0; page < pages.count(); ++page)
	{
		auto [type, cells] = pages.cells(page);
		for(Cursor& cell : cells)
			if(type == TableLeaf)
			{
				const uint64_t size = cell.packedNumber();
				const uint64_t number = cell.packedNumber();
				if(auto row = readRow(pages.rowBytes(cell, size)))
					found[number] = std::move(*row);
			}
			else if(type == IndexLeaf || type == IndexBranch)
			{
				if(auto entry = readEntry(cell, type == IndexBranch))
					index.insert(std::move(*entry));
			}
	}

	// Where row and index differ, either may be right: the value is brought over under both keys. Whatever else is
	// saved under one of them comes later, and counts.
	std::vector<ONE_DB_DATA> rows;
	for(const auto& [number, row] : found)
		if(!index.contains({number, row.vkey}))
			for(auto entry = index.lower_bound({number, ""}); entry != index.end() && entry->first == number; ++entry)
				rows.push_back({entry->second, row.vtype, row.vdat});
	for(auto& [number, row] : found)
		if(isKey(row.vkey))
			rows.push_back(std::move(row));
	return rows;
}
