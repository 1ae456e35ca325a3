#include "EnemyPlaces.h"
#include "NameList.h"
#include "Scripts.h"

#include <cmath>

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

// Where an enemy stands, and in which line that is said.
struct EnemyPlace
{
	Place line;
	Vec2 place;
};

// A panel before somebody else's picture would show the wrong strength, and a touch would strike the wrong one.
void checkPanels(ScriptReader& script, const std::vector<EnemyPlace>& enemies)
{
	if(enemies.size() > enemyPlaces::most)
		return script.fail(enemies[enemyPlaces::most].line, "at most four enemies in a pattern");
	for(size_t i = 0; i < enemies.size(); ++i)
	{
		const auto distance = [&](size_t panel) {
			const Vec2 way = enemyPlaces::panels[enemies.size() - 1][panel] - enemies[i].place;
			return std::trunc(std::hypot(way.x, way.y));
		};
		bool isNearest = distance(i) <= enemyPlaces::reach;
		for(size_t other = 0; other < enemies.size(); ++other)
			isNearest = isNearest && (other == i || distance(i) < distance(other));
		const Vec2 panel = enemyPlaces::panels[enemies.size() - 1][i] - enemyPlaces::start;
		if(!isNearest)
			script.fail(enemies[i].line, "an enemy behind its own panel, near " + std::to_string(std::lround(panel.x)) +
											 " " + std::to_string(std::lround(panel.y)));
	}
}

// enemy NAME X Y [width=1] [height=1] [guards=0] [order=0] [flipped] [hidden]
EnemyPlace writeEnemyPlace(ScriptReader& script, Package& package, NameList& names, ByteWriter& enemies)
{
	const int32_t width = script.namedHundredths("width", 100);
	const int32_t height = script.namedHundredths("height", 100);
	const int32_t guards = script.namedNumber("guards");
	const int32_t order = script.namedNumber("order");
	const std::string name = script.word("an enemy's name");
	package.need(script.place(), "zul_data/enemy_data/enemy_" + name + ".voem");
	// Counted from 0 here.
	enemies.i32(names.number(name) - 1);
	const int32_t x = script.number("x");
	const int32_t y = script.number("y");
	enemies.i32(x).i32(y);
	const bool flipped = script.accept("flipped");
	enemies.i32s({width, height, guards, order, flipped ? 1 : 0, script.accept("hidden") ? 1 : 0});
	return {script.place(), enemyPlaces::start + Vec2{static_cast<float>(x), static_cast<float>(y)}};
}

// talk MOMENT NUMBER · prize ITEM COUNT WEIGHT|sure · party WHO … · page DIARY-PAGE · orb ELEMENT
// False for another word.
bool writeExtra(ScriptReader& script, Package& package, const std::string& kind, ByteWriter& extras)
{
	if(kind == "talk")
	{
		const int32_t moment = script.number("a moment");
		const int32_t talk = script.number("a talk");
		package.needName(script.place(), "a battle's talk of talk_master", std::to_string(talk));
		extras.i32s({Talk, moment, talk, 0});
	}
	else if(kind == "prize")
	{
		const int32_t item = script.number("an item's id");
		const int32_t count = script.number("how many");
		extras.i32s({Prize, item, count, script.accept("sure") ? certain : script.number("a weight, or sure")});
	}
	else if(kind == "party")
		extras.i32s({Party, script.party()});
	else if(kind == "page" || kind == "orb")
		extras.i32s({Bonus, kind == "page" ? DiaryPage : Orb, script.number("a page or an element")});
	else
		return false;
	return true;
}

// What stands indented below the head of a pattern, the `number`th of its file.
void writePattern(
	ScriptReader& script, Package& package, int32_t number, int32_t type, NameList& names, ByteWriter& patterns)
{
	const std::string kinds = "enemy, talk, prize, party, page or orb";
	const Place head = script.place();
	ByteWriter enemies;
	ByteWriter extras;
	std::vector<EnemyPlace> places;
	int32_t extraCount = 0;
	while(script.nextIsIndented() && script.next())
	{
		const std::string kind = script.word(kinds);
		if(kind == "enemy")
			places.push_back(writeEnemyPlace(script, package, names, enemies));
		else if(writeExtra(script, package, kind, extras))
		{
			extraCount++;
			if(kind == "page")
				for(const int32_t asked : {0, number})
					package.note(givesPage(script.name(), asked));
		}
		else
		{
			script.fail(kinds);
			script.skip();
		}
	}
	if(places.empty())
		script.fail(head, "an enemy below this pattern");
	checkPanels(script, places);
	patterns.i32(type).i32(static_cast<int32_t>(enemies.bytes().size()));
	patterns.i32(static_cast<int32_t>(extras.bytes().size()))
		.i32(static_cast<int32_t>(places.size()))
		.raw(enemies.bytes());
	if(extraCount > 0)
		patterns.i32(extraCount).raw(extras.bytes());
}
}

// The battles of one file: `pattern [type=N]`, counted from 1, with its enemies, prizes and talks indented below it.
std::string writeBattle(ScriptReader& script, Package& package)
{
	NameList names;
	ByteWriter patterns;
	int32_t count = 0;
	while(script.next())
	{
		const int32_t type = script.namedNumber("type");
		if(!script.accept("pattern"))
			script.fail("`pattern` and its enemies");
		writePattern(script, package, ++count, type, names, patterns);
	}
	return ByteWriter().i32(count).area(names.joined()).raw(patterns.bytes()).bytes();
}
}
