#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Reads a binary file from its start: little-endian numbers, texts behind their lengths. It never passes the end;
// whatever was asked for beyond it reads as 0 or "", and `good` is false from then on.
class ByteReader
{
public:
	explicit ByteReader(std::string bytes) : bytes_(std::move(bytes)) {}

	int32_t i32();
	float hundredths() { return static_cast<float>(i32() * 0.01); }
	std::string_view bytes(size_t count);
	// A length, then that many bytes; the text ends at the first zero byte among them.
	std::string text();
	// A count, then that many numbers; a count that can't be true reads as 0.
	std::vector<int> numbers();
	// A count of things that take at least some bytes each: 0, and no longer good, when the file can't hold them.
	int count(size_t bytesEach = 1);

	void skip(size_t count) { bytes(count); }
	bool atEnd() const { return position_ >= bytes_.size(); }
	size_t position() const { return position_; }
	size_t size() const { return bytes_.size(); }
	bool good() const { return good_; }

private:
	std::string bytes_;
	size_t position_ = 0;
	bool good_ = true;
};
