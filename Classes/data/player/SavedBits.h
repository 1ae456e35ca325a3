#pragma once

#include "Saved.h"

// Switches that can only be turned on, kept as the bits of one saved number. It has 32; a higher one counts anew from
// the first.
class SavedBits
{
public:
	explicit SavedBits(const Saved<int>& number) : number_(number) {}

	bool has(int index) const { return number_ & bit(index); }
	void add(int index) const
	{
		if(!has(index))
			number_.set(number_ | bit(index));
	}

private:
	static constexpr int bit(int index) { return static_cast<int>(1u << (index & 31)); }

	Saved<int> number_;
};
