/*
 * Packs a script of card attributes into a count, then the keys, then the records of seven
 * numbers. Keys and records are gathered apart but in the same order, so the nth record belongs to
 * the nth key.
 */
#include "Scripts.h"

namespace packing {
namespace {
constexpr Choice categories[] = {{"atk", 1}, {"en", 2}, {"sup", 3}, {"hn", 4}, {"help", 5}};
constexpr int32_t detailBits = 8;
}

// KEY CATEGORY TARGET COST ATTRIBUTE VALUE [area] [extra=KIND:VALUE]
std::string writeAttributeList(ScriptReader& script, Package& package)
{
	ByteWriter keys;
	ByteWriter records;
	int32_t count = 0;
	while(script.next())
	{
		const std::string key = script.word("the attribute-list key of a card");
		package.addName("a key of bt_eft/kt_attr_list", key);
		keys.area(key);
		const std::string extra = script.named("extra", "0:0");
		const int32_t category = script.choice("a category", categories);
		const int32_t target = script.number("a target code");
		const int32_t cost = script.number("a cost");
		const int32_t attribute = script.number("an attribute id");
		const int32_t value = script.number("the attribute's value");
		const bool isArea = script.accept("area");
		const auto parts = splitAt(extra, ':');
		const int32_t kind = toInt(parts.front()).value_or(-1);
		const auto detail = toInt(parts.back());
		if(parts.size() != 2 || !detail || kind < 0 || kind >= 1 << detailBits)
			script.fail("extra=KIND:VALUE");
		// The kind takes the low eight bits, which is why it must stay below 256, and the detail
		// goes above it: `extra=3:2` gives 2 * 256 + 3 = 515.
		const int32_t code = detail.value_or(0) * (1 << detailBits) + kind;
		// The area flag stands before the cost here, although the script says it last.
		records.i32s({category, target, isArea ? 1 : 0, cost, attribute, value, code});
		count++;
	}
	return ByteWriter().i32(count).raw(keys.bytes()).raw(records.bytes()).bytes();
}
}
