#pragma once

#include "VantoUtil.h"

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// A saved value, written through: `money = 5;` saves it. Its type says of which kind it is: a number, a text, a list of
// texts, or a map of numbers and texts (Params). An empty text, list or map reads as absent.
template <class T>
class Saved
{
public:
	explicit Saved(std::string_view key, T absent = {}) : key_(key), absent_(std::move(absent)) {}
	Saved(const Saved&) = default;

	T get() const
	{
		Data value;
		if(!VantoUtil::getValueFromUserDefault(key_, kind, value))
			return absent_;
		if constexpr(std::is_same_v<T, int>)
			return value.number();
		else if constexpr(std::is_same_v<T, std::string>)
			return value.text();
		else if constexpr(std::is_same_v<T, Params>)
			return value.map();
		else
			return value.texts();
	}
	void set(const T& value) const { VantoUtil::setValueToUserDefault(key_, value, kind); }
	operator T() const { return get(); }
	const Saved& operator=(const T& value) const
	{
		set(value);
		return *this;
	}
	// Takes over the value; the key stays.
	const Saved& operator=(const Saved& other) const { return *this = other.get(); }
	void remove() const { VantoUtil::removeValueFromUserDefault(key_, kind); }
	bool exists() const
	{
		Data value;
		return VantoUtil::getValueFromUserDefault(key_, kind, value);
	}
	// Something was saved here that can't be read any more: it reads as absent, but is no sign of a new player.
	bool isDamaged() const { return VantoUtil::isSavedValueDamaged(key_, kind); }

private:
	static constexpr int kind = std::is_same_v<T, int>           ? VantoUtil::Number
								: std::is_same_v<T, std::string> ? VantoUtil::Text
								: std::is_same_v<T, Params>      ? VantoUtil::Map
																 : VantoUtil::List;
	static_assert(kind != VantoUtil::List || std::is_same_v<T, std::vector<std::string>>);

	std::string key_;
	T absent_;
};

// Saved values of one family: a stem with an id behind it, or in place of "%d".
template <class T>
class SavedFamily
{
public:
	explicit SavedFamily(std::string_view stem, T absent = {}) : stem_(stem), absent_(std::move(absent)) {}

	Saved<T> operator[](int id) const { return (*this)[std::to_string(id)]; }
	Saved<T> operator[](std::string_view id) const
	{
		constexpr std::string_view place = "%d";
		std::string key = stem_;
		const size_t found = key.find(place);
		if(found == std::string::npos)
			key += id;
		else
			key.replace(found, place.size(), id);
		return Saved<T>(key, absent_);
	}

private:
	std::string stem_;
	T absent_;
};
