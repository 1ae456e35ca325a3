#pragma once

#include <algorithm>
#include <iterator>
#include <type_traits>

// The first of a list for which `test` holds, or null. A list of pointers answers the pointer itself.
template <class List, class Test>
auto* firstOf(List& list, Test test)
{
	const auto found = std::find_if(std::begin(list), std::end(list), test);
	if constexpr(std::is_pointer_v<std::remove_cvref_t<decltype(*found)>>)
		return found == std::end(list) ? nullptr : *found;
	else
		return found == std::end(list) ? nullptr : &*found;
}

// What a map holds under a key, or an empty value: 0, "" or a blank record.
template <class Map, class Key>
const typename Map::mapped_type& valueOf(const Map& map, const Key& key)
{
	static const typename Map::mapped_type none{};
	const auto found = map.find(key);
	return found == map.end() ? none : found->second;
}
