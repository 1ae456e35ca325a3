#pragma once

#include "VantoUtil.h"

#include <string>
#include <string_view>

// A saved number, written through: `gameMoney = 5;` saves it. Absent it reads as 0.
class SavedInt
{
public:
	explicit SavedInt(std::string_view key) : key_(key) {}

	int get() const { return VantoUtil::getIntValueUserDefault(key_); }
	void set(int value) const { VantoUtil::setValueToUserDefault(key_, value, VantoUtil::Number); }
	operator int() const { return get(); }
	const SavedInt& operator=(int value) const
	{
		set(value);
		return *this;
	}

private:
	std::string key_;
};

// Saved numbers of one family: a stem with an id behind it, or in place of "%d".
class SavedInts
{
public:
	explicit SavedInts(std::string_view stem) : stem_(stem) {}

	SavedInt operator[](int id) const;
	SavedInt operator[](std::string_view id) const;

private:
	std::string stem_;
};
