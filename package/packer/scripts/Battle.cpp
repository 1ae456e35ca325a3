#include "Scripts.h"

#include <algorithm>

namespace packing {
namespace {
// What stands in a pattern beside its enemies.
enum Extra
{
	Talk = 1,
	Prize = 2,
	Party = 3,
	Bonus = 4,
};
enum BonusKind
{
	DiaryPage = 1,
	Orb = 2,
};
constexpr int32_t certain = -1;

int32_t indexOf(std::vector<std::string>& names, const std::string& name)
{
	const auto found = std::find(names.begin(), names.end(), name);
	const auto index = static_cast<int32_t>(found - names.begin());
	if(found == names.end())
		names.push_back(name);
	return index;
}

std::string joined(const std::vector<std::string>& names)
{
	std::string all;
	for(const auto& name : names)
		all += (all.empty() ? "" : "+") + name;
	return all;
}

// enemy NAME X Y [width=1] [height=1] [guards=0] [order=0] [flipped] [hidden]
void writeEnemyPlace(ScriptReader& script, Package& package, std::vector<std::string>& names, ByteWriter& enemies)
{
	const int32_t width = script.namedHundredths("width", 100);
	const int32_t height = script.namedHundredths("height", 100);
	const int32_t guards = script.namedNumber("guards");
	const int32_t order = script.namedNumber("order");
	const std::string name = script.word("an enemy's name");
	package.need(script.place(), "zul_data/enemy_data/enemy_" + name + ".voem");
	enemies.i32(indexOf(names, name));
	enemies.i32(script.number("x"));
	enemies.i32(script.number("y"));
	const bool flipped = script.accept("flipped");
	enemies.i32s({width, height, guards, order, flipped ? 1 : 0, script.accept("hidden") ? 1 : 0});
}

// talk MOMENT NUMBER · prize ITEM COUNT WEIGHT|sure · party WHO … · page DIARY-PAGE · orb ELEMENT
void writeExtra(ScriptReader& script, const std::string& kind, ByteWriter& extras)
{
	if(kind == "talk")
	{
		const int32_t moment = script.number("a moment");
		extras.i32s({Talk, moment, script.number("a talk"), 0});
	}
	else if(kind == "prize")
	{
		const int32_t item = script.number("an item's id");
		const int32_t count = script.number("how many");
		extras.i32s({Prize, item, count, script.accept("sure") ? certain : script.number("a weight, or sure")});
	}
	else if(kind == "party")
	{
		uint32_t mask = 0;
		while(script.more())
			if(const int32_t who = script.character(); who >= 1 && who <= 20)
				mask |= 1U << (who - 1);
		extras.i32s({Party, static_cast<int32_t>(mask)});
	}
	else
		extras.i32s({Bonus, kind == "page" ? DiaryPage : Orb, script.number("a page or an element")});
}

// What stands indented below the head of a pattern.
void writePattern(
	ScriptReader& script, Package& package, int32_t type, std::vector<std::string>& names, ByteWriter& patterns)
{
	constexpr std::string_view extraKinds[] = {"talk", "prize", "party", "page", "orb"};
	const Place head = script.place();
	ByteWriter enemies;
	ByteWriter extras;
	int32_t enemyCount = 0;
	int32_t extraCount = 0;
	while(script.nextIsIndented() && script.next())
	{
		const std::string kind = script.word("enemy, talk, prize, party, page or orb");
		if(kind == "enemy")
		{
			writeEnemyPlace(script, package, names, enemies);
			enemyCount++;
		}
		else if(std::find(std::begin(extraKinds), std::end(extraKinds), kind) != std::end(extraKinds))
		{
			writeExtra(script, kind, extras);
			extraCount++;
		}
		else
		{
			script.fail("enemy, talk, prize, party, page or orb");
			script.skip();
		}
	}
	if(enemyCount == 0)
		script.fail(head, "an enemy below this pattern");
	patterns.i32(type).i32(static_cast<int32_t>(enemies.bytes().size()));
	patterns.i32(static_cast<int32_t>(extras.bytes().size())).i32(enemyCount).raw(enemies.bytes());
	if(extraCount > 0)
		patterns.i32(extraCount).raw(extras.bytes());
}
}

// The battles of one file: `pattern [type=N]`, counted from 1, with its enemies, prizes and talks indented below it.
std::string writeBattle(ScriptReader& script, Package& package)
{
	std::vector<std::string> names;
	ByteWriter patterns;
	int32_t count = 0;
	while(script.next())
	{
		const int32_t type = script.namedNumber("type");
		if(!script.accept("pattern"))
			script.fail("`pattern` and its enemies");
		writePattern(script, package, type, names, patterns);
		count++;
	}
	return ByteWriter().i32(count).area(joined(names)).raw(patterns.bytes()).bytes();
}
}
