/*
 * Reads numbers, texts and lists one after the other from a block of bytes. Every read goes
 * through bytes(), which moves the position and notes a failure.
 */
#include "ByteReader.h"

int32_t ByteReader::i32()
{
	uint32_t number = 0;
	int shift = 0;
	for(const char byte : bytes(4))
	{
		// The lowest byte comes first: 1, 2, 0, 0 reads as 513.
		number |= static_cast<uint32_t>(static_cast<uint8_t>(byte)) << shift;
		shift += 8;
	}
	return static_cast<int32_t>(number);
}

std::string_view ByteReader::bytes(size_t count)
{
	// Comparing with what is left cannot overflow, as adding a huge count to the position could.
	if(count > bytes_.size() - position_)
	{
		position_ = bytes_.size();
		good_ = false;
		return {};
	}
	const std::string_view found = std::string_view(bytes_).substr(position_, count);
	position_ += count;
	return found;
}

std::string ByteReader::text()
{
	const std::string_view found = bytes(static_cast<size_t>(count()));
	// Ends at the first zero byte, though all counted bytes are passed over.
	return std::string(found.substr(0, found.find('\0')));
}

std::vector<int> ByteReader::numbers()
{
	// The count is checked against four bytes each before any memory is taken.
	std::vector<int> numbers(static_cast<size_t>(count(4)));
	for(int& number : numbers)
		number = i32();
	return numbers;
}

int ByteReader::count(size_t bytesEach)
{
	const int32_t count = i32();
	if(count >= 0 && static_cast<size_t>(count) * bytesEach <= bytes_.size() - position_)
		return count;
	// Nothing behind a false count means anything.
	bytes(bytes_.size() + 1);
	return 0;
}
