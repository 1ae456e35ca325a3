/*
 * Holds the conversions behind a value whose type is known only at run time. A reader tries the
 * alternatives of the variant in turn and falls back to 0, "", an empty container or null, so
 * callers needn't test the type first. `numbers` and `texts` apply the single-value readers to
 * each element of `list`. Lists and maps are handed out by reference, either into the shared
 * storage or to a static empty one.
 */
#include "Data.h"

#include "VantoUtil.h"

#include <charconv>
#include <cmath>
#include <limits>

namespace {
int wholePart(double number)
{
	constexpr double lowest = std::numeric_limits<int>::min();
	constexpr double highest = std::numeric_limits<int>::max();
	// Clamped before the cast, because casting a double outside int's range is undefined: 3e9
	// gives 2147483647, -2.7 gives -2. NaN has to be caught first, since a clamp passes it
	// through.
	return std::isnan(number) ? 0 : static_cast<int>(std::clamp(number, lowest, highest));
}

float leadingReal(std::string_view text)
{
	const size_t start = text.find_first_not_of(" \t\r\n");
	if(start == std::string_view::npos)
		return 0;
	// `from_chars` takes a minus but no plus, so one plus is skipped by hand: " +1.5x" gives 1.5.
	// Without a number behind it the result stays 0.
	text.remove_prefix(start + (text[start] == '+' ? 1 : 0));
	float number = 0;
	std::from_chars(text.data(), text.data() + text.size(), number);
	return number;
}

std::string shortestText(double number)
{
	char digits[32];
	// Writes the fewest digits that read back as the same double. A float was widened before, so
	// 0.1f gives "0.10000000149011612".
	const auto end = std::to_chars(digits, digits + sizeof digits, number).ptr;
	return {digits, end};
}

template <class T>
std::vector<Data> asList(const std::vector<T>& values)
{
	return {values.begin(), values.end()};
}
}

Data::Data(const std::vector<int>& numbers) : Data(asList(numbers)) {}

Data::Data(const std::vector<std::string>& texts) : Data(asList(texts)) {}

int Data::number() const
{
	if(const int* integer = std::get_if<int>(&value_))
		return *integer;
	if(const double* fraction = std::get_if<double>(&value_))
		return wholePart(*fraction);
	const std::string* text = std::get_if<std::string>(&value_);
	return text ? VantoUtil::toInt(*text) : 0;
}

float Data::real() const
{
	if(const double* fraction = std::get_if<double>(&value_))
		return static_cast<float>(*fraction);
	if(const std::string* text = std::get_if<std::string>(&value_))
		return leadingReal(*text);
	return static_cast<float>(number());
}

std::string Data::text() const
{
	if(const std::string* text = std::get_if<std::string>(&value_))
		return *text;
	if(const int* integer = std::get_if<int>(&value_))
		return std::to_string(*integer);
	const double* fraction = std::get_if<double>(&value_);
	return fraction ? shortestText(*fraction) : std::string();
}

const std::vector<Data>& Data::list() const
{
	static const std::vector<Data> none;
	const auto* list = std::get_if<std::shared_ptr<const std::vector<Data>>>(&value_);
	return list ? **list : none;
}

const Data& Data::at(size_t index) const
{
	static const Data nothing;
	// What is no list has size 0 here, so every index gives nothing.
	return index < list().size() ? list()[index] : nothing;
}

std::vector<int> Data::numbers() const
{
	std::vector<int> numbers;
	numbers.reserve(list().size());
	for(const Data& value : list())
		numbers.push_back(value.number());
	return numbers;
}

std::vector<std::string> Data::texts() const
{
	std::vector<std::string> texts;
	texts.reserve(list().size());
	for(const Data& value : list())
		texts.push_back(value.text());
	return texts;
}

const Params& Data::map() const
{
	static const Params none;
	const auto* map = std::get_if<std::shared_ptr<const Params>>(&value_);
	return map ? **map : none;
}

Object* Data::object() const
{
	const Ref<Object>* object = std::get_if<Ref<Object>>(&value_);
	return object ? object->get() : nullptr;
}

bool Data::operator==(const Data& other) const
{
	// An int and a double can be equal, 1 and 1.0, compared as floats; a text never equals a
	// number.
	if(value_.index() != other.value_.index())
		return isNumber() && other.isNumber() && real() == other.real();
	// The variant would compare the shared pointers, so lists and maps are compared by content.
	// Records do fall through to that pointer comparison: a copied Data is equal, a second one
	// made from the same record isn't.
	if(std::holds_alternative<std::shared_ptr<const std::vector<Data>>>(value_))
		return list() == other.list();
	if(std::holds_alternative<std::shared_ptr<const Params>>(value_))
		return map() == other.map();
	return value_ == other.value_;
}
