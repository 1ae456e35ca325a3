/*
 * Builds binary data in memory: numbers, texts with their length, commands, and tables of typed
 * cells. The table writer collects types, values and texts apart from each other, because bytes()
 * has to put all types before the texts and all values after them.
 */
#include "ByteWriter.h"

namespace packing {
namespace {
enum CellType : int32_t
{
	IntegerCell = 1,
	HundredthsCell = 2,
	TextCell = 3,
	IntegersCell = 4,
};
}

ByteWriter& ByteWriter::i32(int32_t value)
{
	const auto bits = static_cast<uint32_t>(value);
	// The lowest byte goes first on any machine: 258 becomes 2, 1, 0, 0.
	for(const int shift : {0, 8, 16, 24})
		bytes_ += static_cast<char>(bits >> shift & 255);
	return *this;
}

ByteWriter& ByteWriter::i32s(const std::vector<int32_t>& values)
{
	for(const int32_t value : values)
		i32(value);
	return *this;
}

ByteWriter& ByteWriter::area(std::string_view text)
{
	// The length counts the closing zero, so "abc" is written as 4 and four bytes.
	i32(static_cast<int32_t>(text.size() + 1));
	bytes_ += text;
	bytes_ += '\0';
	return *this;
}

ByteWriter& ByteWriter::raw(std::string_view bytes)
{
	bytes_ += bytes;
	return *this;
}

ByteWriter& ByteWriter::command(std::string_view code, const ByteWriter& arguments)
{
	return raw(code).raw({"\0", 1}).i32(static_cast<int32_t>(arguments.bytes().size()) + 8).raw(arguments.bytes());
}

MasterTableWriter& MasterTableWriter::cell(int32_t type, int32_t value)
{
	types_.i32(type);
	cells_.i32(value);
	cellCount_++;
	return *this;
}

MasterTableWriter& MasterTableWriter::integer(int32_t value)
{
	return cell(IntegerCell, value);
}

MasterTableWriter& MasterTableWriter::hundredths(int32_t value)
{
	return cell(HundredthsCell, value);
}

MasterTableWriter& MasterTableWriter::text(std::string_view text)
{
	// Asks for the count and not for an empty string, so that an empty first text still gets its
	// separator: "" and "b" make "@b".
	if(textCount_ > 0)
		texts_ += '@';
	texts_ += text;
	// The cell holds the text's index, counted from 0.
	return cell(TextCell, textCount_++);
}

MasterTableWriter& MasterTableWriter::integers(const std::vector<int32_t>& values)
{
	// The list is one cell with one type; its value is the length, and the numbers follow it
	// directly.
	cell(IntegersCell, static_cast<int32_t>(values.size()));
	cells_.i32s(values);
	return *this;
}

std::string MasterTableWriter::bytes() const
{
	// Whoever splits the texts drops an empty piece at the end; one more "@" keeps a last empty text.
	const bool emptyLast = textCount_ > 0 && (texts_.empty() || texts_.back() == '@');
	ByteWriter file;
	file.i32(cellCount_).raw(types_.bytes()).area(emptyLast ? texts_ + '@' : texts_).raw(cells_.bytes());
	return file.bytes();
}
}
