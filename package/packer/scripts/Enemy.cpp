/*
 * Reads an enemy's script line by line and packs it into one file. `readLines` gets a table that
 * pairs the first word of a line with a method, and these methods fill the fields; cards and parts
 * are already encoded as they come, with a counter beside each. `read` then checks that the enemy
 * is complete, and `bytes` puts head, name, powers, cards and parts together, so it has to be
 * called after `read`.
 */
#include "EnemyElement.h"
#include "Scripts.h"

namespace packing {
namespace {
// How an enemy looks and fights, line by line.
class EnemyWriter
{
public:
	EnemyWriter(ScriptReader& script, Package& package) : script_(script), package_(package) {}

	void read()
	{
		script_.readLines(*this, commands, "look, power, card or part");
		// The powers start as zeros, so a script without a `power` line fails here like one
		// without hit points. Parts are needed only when no character gives the looks.
		if(name_.empty() || power_[0] <= 0 || cardCount_ == 0 || (character_ == 0 && partCount_ == 0))
			script_.fail("a look, a power, a card, and parts or a character");
	}

	std::string bytes() const
	{
		constexpr int32_t fromParts = 1;
		constexpr int32_t asCharacter = 2;
		// The closing zero is counted in the offset: the name `oni` takes 4 bytes after a head of
		// 12, so the numbers begin at 16.
		const std::string name = name_ + '\0';
		// The numbers begin behind the name; the file's head says where.
		const auto numbers = static_cast<int32_t>(3 * sizeof(int32_t) + name.size());
		ByteWriter file;
		file.i32s({character_ ? asCharacter : fromParts, character_, numbers}).raw(name);
		file.i32s({0, 0, 0, size_}).i32s(power_);
		file.i32(cardCount_).raw(cards_.bytes()).i32(partCount_).raw(parts_.bytes());
		return file.bytes();
	}

private:
	using Command = void (EnemyWriter::*)();
	// The words and methods are paired below the class.
	static const std::pair<std::string_view, Command> commands[4];

	// look NAME [as=CHARACTER] [size=1]
	void readLook()
	{
		const std::string who = script_.named("as");
		character_ = ScriptReader::characterId(who);
		// A character of 0 stands for none, which is right when `as=` is left out but an error
		// when it names somebody.
		if(!who.empty() && character_ == 0)
			script_.fail("as= with a character");
		size_ = script_.namedHundredths("size", 100);
		name_ = script_.word("the enemy's name");
	}

	// power HP ATTACK DEFENCE [element=0] [immune]
	void readPower()
	{
		const int32_t element = script_.namedNumber("element");
		if(element != 0 && EnemyElement::of(element).element == 0)
			script_.fail("element=1 to 4, 10 to 12 or 20 to 22");
		const int32_t hp = script_.number("hit points");
		const int32_t attack = script_.number("an attack");
		const int32_t defence = script_.number("a defence");
		// Always six numbers in this order, the fourth a fixed 0, because `bytes` writes them
		// without a count.
		power_ = {hp, attack, defence, 0, element, script_.accept("immune") ? 1 : 0};
	}

	// card ID [weight=10] [when=KIND:VALUE] [times=0]
	void readCard()
	{
		const std::vector<std::string> when = splitAt(script_.named("when", "0:0"), ':');
		const int32_t weight = script_.namedNumber("weight", 10);
		const int32_t times = script_.namedNumber("times");
		// The size is checked before the parts are touched, so `when=3` ends in the message below
		// and not in a read past the end.
		const auto kind = when.size() == 2 ? toInt(when[0]) : std::nullopt;
		const auto value = when.size() == 2 ? toInt(when[1]) : std::nullopt;
		if(!kind || !value)
			script_.fail("when=KIND:VALUE");
		const int32_t card = script_.number("a card of enemy_kt_master");
		package_.needName(script_.place(), "a card of enemy_kt_master", std::to_string(card));
		cards_.i32(card);
		cards_.i32s({kind.value_or(0), value.value_or(0), weight, times});
		// Card lines add up, while a second `look` or `power` replaces the first.
		cardCount_++;
	}

	// part PICTURE X Y WIDTH HEIGHT [colour=RRGGBB] [alpha=1] [behind]
	void readPart()
	{
		const uint32_t colour = script_.namedColour("colour");
		const int32_t alpha = script_.namedHundredths("alpha", 100);
		const std::string picture = script_.word("a picture below Images/enemy");
		package_.need(script_.place(), "Images/enemy/" + picture);
		std::vector<int32_t> rect;
		for(const char* what : {"x", "y", "a width", "a height"})
			rect.push_back(script_.number(what));
		// Turns a colour's byte into a percentage, rounded down: 255 gives 100 and 128 gives 50.
		// The alpha beside it is in hundredths as well.
		const auto share = [colour](int shift) { return static_cast<int32_t>((colour >> shift & 255) * 100 / 255); };
		parts_.area(picture).i32s({share(16), share(8), share(0), alpha, script_.accept("behind") ? 1 : 0}).i32s(rect);
		partCount_++;
	}

	ScriptReader& script_;
	Package& package_;
	std::string name_;
	int32_t character_ = 0;
	int32_t size_ = 100;
	std::vector<int32_t> power_ = std::vector<int32_t>(6, 0);
	ByteWriter cards_;
	ByteWriter parts_;
	int32_t cardCount_ = 0;
	int32_t partCount_ = 0;
};

const std::pair<std::string_view, EnemyWriter::Command> EnemyWriter::commands[4] = {
	{"look", &EnemyWriter::readLook},
	{"power", &EnemyWriter::readPower},
	{"card", &EnemyWriter::readCard},
	{"part", &EnemyWriter::readPart},
};
}

std::string writeEnemy(ScriptReader& script, Package& package)
{
	EnemyWriter enemy(script, package);
	enemy.read();
	return enemy.bytes();
}
}
