/*
 * Holds the party as fixed places from 0 to 4. Ids are turned into their record's owner both when
 * stored and when looked up, so either twin finds the shared place.
 */
#include "Party.h"

#include "CharaManager.h"

#include <algorithm>

Party::Party(const std::vector<int>& charaIds)
{
	// Uses put, which doesn't look for duplicates as add does.
	for(int place = 0; place < std::min(size, static_cast<int>(charaIds.size())); ++place)
		put(place, charaIds[static_cast<size_t>(place)]);
}

int Party::operator[](int place) const
{
	return place >= 0 && place < size ? places_[static_cast<size_t>(place)] : 0;
}

std::vector<int> Party::members() const
{
	std::vector<int> members;
	std::copy_if(places_.begin(), places_.end(), std::back_inserter(members), [](int charaId) { return charaId != 0; });
	return members;
}

int Party::placeOf(int charaId) const
{
	const auto place = std::find(places_.begin(), places_.end(), CharaManager::recordOwner(charaId));
	// 0 would match an empty place, so it is ruled out.
	return charaId && place != places_.end() ? static_cast<int>(place - places_.begin()) : -1;
}

void Party::put(int place, int charaId)
{
	if(place >= 0 && place < size)
		places_[static_cast<size_t>(place)] = CharaManager::recordOwner(charaId);
}

bool Party::add(int charaId)
{
	const auto free = std::find(places_.begin(), places_.end(), 0);
	if(!charaId || contains(charaId) || free == places_.end())
		return false;
	*free = CharaManager::recordOwner(charaId);
	return true;
}

bool Party::remove(int charaId)
{
	const int place = placeOf(charaId);
	// For an absent character the place is -1, which put ignores.
	put(place, 0);
	return place >= 0;
}
