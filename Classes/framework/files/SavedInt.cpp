/*
 * Builds the key of one number in a family: both "lv%d" and "lv" with the id 7 give "lv7".
 */
#include "SavedInt.h"

SavedInt SavedInts::operator[](int id) const
{
	return (*this)[std::to_string(id)];
}

SavedInt SavedInts::operator[](std::string_view id) const
{
	constexpr std::string_view place = "%d";
	std::string key = stem_;
	const size_t found = key.find(place);
	if(found == std::string::npos)
		key += id;
	else
		key.replace(found, place.size(), id);
	return SavedInt(key);
}
