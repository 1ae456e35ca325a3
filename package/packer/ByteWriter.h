#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace packing {
// Builds the game's binary files: little-endian numbers, and texts with their length in front.
class ByteWriter
{
public:
	ByteWriter& i32(int32_t value);
	ByteWriter& i32s(const std::vector<int32_t>& values);
	// The length with a closing zero byte, then the text and that byte.
	ByteWriter& area(std::string_view text);
	ByteWriter& raw(std::string_view bytes);
	// One command of a script: its three letters, the length of the whole record, its arguments.
	ByteWriter& command(std::string_view code, const ByteWriter& arguments);

	const std::string& bytes() const { return bytes_; }

private:
	std::string bytes_;
};

// Builds a master table (".vobin") cell by cell. Rows are only a habit of those who read them.
class MasterTableWriter
{
public:
	MasterTableWriter& integer(int32_t value);
	// A number with two decimals, given in hundredths.
	MasterTableWriter& hundredths(int32_t value);
	// "@" parts the texts inside the file, so they can't hold it.
	MasterTableWriter& text(std::string_view text);
	// One cell that reads as so many numbers, without their count.
	MasterTableWriter& integers(const std::vector<int32_t>& values);

	std::string bytes() const;

private:
	MasterTableWriter& cell(int32_t type, int32_t value);

	ByteWriter types_;
	ByteWriter cells_;
	std::string texts_;
	int32_t cellCount_ = 0;
	int32_t textCount_ = 0;
};
}
