/*
 * Packs a place in the menu into one saved string of numbers joined by "+", and unpacks it once.
 */
#include "InfoPlace.h"

#include "Saved.h"
#include "VantoUtil.h"

namespace {
const Saved<std::string> savedPlace("SAVED_KEY_INFO_SCENE_FLAG");
}

std::string InfoPlace::inWords() const
{
	const std::string start = std::to_string(list) + "+";
	return list == Stories
			   ? start + std::to_string(chapter) + "+" + std::to_string(offset) + "+" + std::to_string(eventId)
			   : start + std::to_string(offset);
}

void InfoPlace::save() const
{
	savedPlace = inWords();
}

InfoPlace InfoPlace::take()
{
	const std::vector<std::string> fields = VantoUtil::splitString(savedPlace.get(), "+");
	savedPlace.remove();
	// A missing field counts as 0, which as a list means Nowhere.
	const auto field = [&](size_t i) { return i < fields.size() ? VantoUtil::toInt(fields[i]) : 0; };
	// The chapter is written before the offset: "1+3+120+45" is chapter 3, offset 120, event 45.
	if(field(0) == Stories)
		return {Stories, field(2), field(1), field(3)};
	return {field(0), field(1)};
}
