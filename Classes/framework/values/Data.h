#pragma once

#include "Lookup.h"
#include "Object.h"

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

class Data;
class Node;

// Values by name: what a view takes in its `init`, or a saved map. Ordered by the names' bytes.
using Params = std::map<std::string, Data, std::less<>>;

// One value whose type is known only when the game runs: a number, a text, a list, a map, a node, or any record.
// Asked for another type it converts between numbers and texts, and answers nothing for the rest.
class Data
{
public:
	Data() = default;
	template <class T>
	requires(std::is_integral_v<T> || std::is_enum_v<T>) Data(T number) : value_(static_cast<int>(number)) {}
	Data(double number) : value_(number) {}
	Data(float number) : value_(static_cast<double>(number)) {}
	Data(const char* text) : value_(std::string(text)) {}
	Data(std::string_view text) : value_(std::string(text)) {}
	Data(std::string text) : value_(std::move(text)) {}
	Data(std::vector<Data> list) : value_(std::make_shared<const std::vector<Data>>(std::move(list))) {}
	Data(const std::vector<int>& numbers);
	Data(const std::vector<std::string>& texts);
	Data(Params map) : value_(std::make_shared<const Params>(std::move(map))) {}
	template <std::derived_from<Object> T>
	Data(T* object) : value_(Ref<Object>(object))
	{}
	// Any other record, copied: Data::of(info), read back with `record<CARD_INFO>()`.
	template <class T>
	static Data of(T record)
	{
		Data data;
		data.value_ = std::make_shared<const std::any>(std::move(record));
		return data;
	}
	// A value of any type, read back with `as<CARD_INFO>()`: in the form that it has here, or as a record.
	template <class T>
	static Data from(const T& value)
	{
		if constexpr(std::is_constructible_v<Data, const T&>)
			return Data(value);
		else
			return of(value);
	}

	bool isNothing() const { return value_.index() == 0; }
	bool isNumber() const { return isInteger() || std::holds_alternative<double>(value_); }
	bool isInteger() const { return std::holds_alternative<int>(value_); }
	bool isText() const { return std::holds_alternative<std::string>(value_); }

	// A text gives its leading decimal number, a fraction is cut; 0 for the rest.
	int number() const;
	float real() const;
	bool flag() const { return number() != 0; }
	// A number gives its decimal digits; "" for the rest.
	std::string text() const;
	// Empty for what is no list.
	const std::vector<Data>& list() const;
	// Nothing behind the list's end.
	const Data& at(size_t index) const;
	std::vector<int> numbers() const;
	std::vector<std::string> texts() const;
	const Params& map() const;
	// Null for what is no node, or one of another type.
	template <class T = Node>
	T* node() const
	{
		return dynamic_cast<T*>(object());
	}
	// Null for another record.
	template <class T>
	const T* record() const
	{
		const auto* any = std::get_if<std::shared_ptr<const std::any>>(&value_);
		return any ? std::any_cast<T>(any->get()) : nullptr;
	}
	// A copy of the record, or an empty one.
	template <class T>
	T recordOrEmpty() const
	{
		const T* found = record<T>();
		return found ? *found : T();
	}
	template <class T>
	T as() const;

	bool operator==(const Data& other) const;

private:
	Object* object() const;

	std::variant<std::monostate, int, double, std::string, std::shared_ptr<const std::vector<Data>>,
		std::shared_ptr<const Params>, Ref<Object>, std::shared_ptr<const std::any>>
		value_;
};

template <class T>
T Data::as() const
{
	if constexpr(std::is_same_v<T, Data>)
		return *this;
	else if constexpr(std::is_same_v<T, bool>)
		return flag();
	else if constexpr(std::is_integral_v<T> || std::is_enum_v<T>)
		return static_cast<T>(number());
	else if constexpr(std::is_floating_point_v<T>)
		return static_cast<T>(real());
	else if constexpr(std::is_same_v<T, std::string>)
		return text();
	else if constexpr(std::is_same_v<T, std::vector<int>>)
		return numbers();
	else if constexpr(std::is_same_v<T, std::vector<std::string>>)
		return texts();
	else if constexpr(std::is_pointer_v<T>)
		return node<std::remove_pointer_t<T>>();
	else
		return recordOrEmpty<T>();
}
