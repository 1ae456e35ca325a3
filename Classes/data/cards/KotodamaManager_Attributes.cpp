/*
 * Sorts attributes into kinds and elements, gives cards their attributes and effect types, and
 * turns related words and numbers into codes, names and colours. attributeRanges is the base: the
 * enchant check, the buff check and a support card's effect type ask it through rangeOf.
 * loadKtAttrData needs cards that already have their attrListKey, since that key joins them to the
 * records of a binary file. The attributes' own descriptions come from a separate table, which
 * readAttributes turns into a map by id.
 */
#include "ByteReader.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "Log.h"
#include "MasterTable.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "WordCode.h"

#include <algorithm>
#include <array>

// What the attributes of cards, enchants and combos are, and what they work on.

namespace {
using enum KtAttribute::Id;

// Both ends belong to the range. A row that names no element has 4, the same as an id that no row
// holds.
struct AttributeRange
{
	int first = 0;
	int last = 0;
	int smallCategory = KT_ATTR_MASTER::Other;
	int element = 4;
};

// The first row that holds an id wins, so the order matters if ranges overlap. A new attribute
// needs a row here, or it counts as Other and enchants won't work on it.
constexpr std::array attributeRanges = {
	AttributeRange{1, 1, KT_ATTR_MASTER::Attack, 1},
	AttributeRange{2, 2, KT_ATTR_MASTER::Attack, 2},
	AttributeRange{3, 3, KT_ATTR_MASTER::Attack, 3},
	AttributeRange{LastElement, ShareOfTen, KT_ATTR_MASTER::Attack, 4},
	AttributeRange{6, 6, KT_ATTR_MASTER::Attack, 1},
	AttributeRange{7, 7, KT_ATTR_MASTER::Attack, 2},
	AttributeRange{8, 8, KT_ATTR_MASTER::Attack, 3},
	AttributeRange{9, 10, KT_ATTR_MASTER::Attack, 4},
	AttributeRange{11, 21, KT_ATTR_MASTER::AttackEnchant},
	AttributeRange{22, 24, KT_ATTR_MASTER::SupportEnchant},
	AttributeRange{25, 25, KT_ATTR_MASTER::AttackEnchant},
	AttributeRange{26, 26, KT_ATTR_MASTER::SupportEnchant},
	AttributeRange{DefenceRises, LastBarrier, KT_ATTR_MASTER::Raise},
	AttributeRange{Heals, HealsAndGuards, KT_ATTR_MASTER::Heal},
	AttributeRange{ResetsLowered, ResetsLowered, KT_ATTR_MASTER::Reset},
	AttributeRange{GuardsOneKind, GuardsThreeKinds, KT_ATTR_MASTER::DebuffGuard},
	AttributeRange{Revives, Revives, KT_ATTR_MASTER::Reborn},
	AttributeRange{DefenceFalls, BothFall, KT_ATTR_MASTER::Lower},
	AttributeRange{Defiles, RaisesCost, KT_ATTR_MASTER::ReelDebuff},
	AttributeRange{AttackRises, AttackRises, KT_ATTR_MASTER::Raise},
	AttributeRange{ResetsRaised, ResetsRaised, KT_ATTR_MASTER::ResetRaised},
	AttributeRange{JointStrike, JointStrike, KT_ATTR_MASTER::Attack, 5},
	AttributeRange{JointStrike + 1, LastJointStrike, KT_ATTR_MASTER::Attack, 4},
	AttributeRange{62, 64, KT_ATTR_MASTER::AttackEnchant},
	AttributeRange{73, 73, KT_ATTR_MASTER::Attack, 5},
	AttributeRange{SealsHealing, SealsHealing, KT_ATTR_MASTER::Lower},
	AttributeRange{FixedDamage, ShareOfHundred, KT_ATTR_MASTER::Attack, 6},
	AttributeRange{ChangesElement, ChangesElement, KT_ATTR_MASTER::Raise},
	AttributeRange{StrikesBosses, StrikesBosses, KT_ATTR_MASTER::Attack, 5},
	AttributeRange{OverridesPower, OverridesPower, KT_ATTR_MASTER::Raise},
};

// Id 2, for example, is an Attack of element 2. The fallback is static because a reference to it
// is returned.
const AttributeRange& rangeOf(int attrId)
{
	static constexpr AttributeRange other;
	const auto found = std::find_if(attributeRanges.begin(), attributeRanges.end(),
		[=](const AttributeRange& range) { return attrId >= range.first && attrId <= range.last; });
	return found == attributeRanges.end() ? other : *found;
}

template <size_t n>
bool isOneOf(int value, const std::array<int, n>& values)
{
	return std::find(values.begin(), values.end(), value) != values.end();
}

// Whom the battle means with a card, by the numbers of its targets.
int effectTypeOf(int category, int attrId, int targetCode)
{
	constexpr std::array<int, 13> wholeParty = {27, DefenceRises, FirstBarrier, FirstBarrier + 1, FirstBarrier + 2,
		LastBarrier, Regenerates, ResetsLowered, AttackRises, Miracle, RegeneratesAndGuards, ChangesElement,
		OverridesPower};
	constexpr std::array allTargets = {2, 6, 9, 10};
	if(category == KOTODAMA_INFO::Attack)
	{
		// Checked before the target, so this attack has the type 9 whatever its targetCode is. For
		// other attacks the target decides: 7 gives 18, 2 gives 16, and a code not named here
		// gives 14.
		if(attrId == StrikesBosses)
			return 9;
		return targetCode == 7 ? 18 : targetCode == 8 ? 19 : isOneOf(targetCode, allTargets) ? 16 : 14;
	}
	if(category == KOTODAMA_INFO::Enchant)
		return 6;
	if(category != KOTODAMA_INFO::Support)
		return 0;
	// Has to come before the switch: DefenceRises is a Raise and ResetsLowered a Reset, and
	// neither has a case there, so both would end as 0.
	if(isOneOf(attrId, wholeParty))
		return 9;
	switch(rangeOf(attrId).smallCategory)
	{
	case KT_ATTR_MASTER::Heal:
		return targetCode == 2 ? 12 : 3;
	case KT_ATTR_MASTER::DebuffGuard:
	case KT_ATTR_MASTER::ReelDebuff:
		return 17;
	case KT_ATTR_MASTER::Reborn:
		return 10;
	case KT_ATTR_MASTER::Lower:
	case KT_ATTR_MASTER::ResetRaised:
		return 16;
	default:
		return 0;
	}
}

constexpr std::array valueKinds = {WordCode{"val", KT_ATTR_MASTER::Plain},
	WordCode{"sml", KT_ATTR_MASTER::SmallToLarge}, WordCode{"flt", KT_ATTR_MASTER::Fraction},
	WordCode{"lv", KT_ATTR_MASTER::Level}, WordCode{"kj", KT_ATTR_MASTER::Kanji},
	WordCode{"heal", KT_ATTR_MASTER::HealPower}, WordCode{"rebn", KT_ATTR_MASTER::Revived},
	WordCode{"enre", KT_ATTR_MASTER::Regeneration}, WordCode{"healwi", KT_ATTR_MASTER::HealWithMore},
	WordCode{"atkwi", KT_ATTR_MASTER::AttackWithMore}, WordCode{"rg", KT_ATTR_MASTER::ReelGuard},
	WordCode{"hitwi", KT_ATTR_MASTER::HitsWithMore}, WordCode{"healrg", KT_ATTR_MASTER::HealWithGuard},
	WordCode{"mirc", KT_ATTR_MASTER::Miracle}, WordCode{"pntwi", KT_ATTR_MASTER::PiercingWithMore},
	WordCode{"rejenwi", KT_ATTR_MASTER::RegenerationWithMore}, WordCode{"ten", KT_ATTR_MASTER::Points}};

constexpr std::array comboKeywords = {WordCode{"atk", MultipliesAttack}, WordCode{"atk_dn", AttackFalls},
	WordCode{"dfc_dn", DefenceFalls}, WordCode{"dfc_up", DefenceRises}, WordCode{"heal", Heals},
	WordCode{"reset", ResetsLowered}, WordCode{"reborn", Revives}};
// Asked after comboKeywords, and for tag teams only, so a word in both lists would take its code
// from the first.
constexpr std::array tagTeamKeywords = {WordCode{"fgoo", FirstFollowUp}, WordCode{"fchoki", FirstFollowUp + 1},
	WordCode{"fpar", FirstFollowUp + 2}, WordCode{"fzero", LastFollowUp}};

struct Category
{
	std::string_view shortName;
	std::string_view name;
	Colour colour = black;
};

// A category's number is its place in this array, so rows must not be reordered. Row 0 is blank
// and black and stands for what isn't known.
constexpr std::array categories = {Category{}, Category{"atk", "攻撃", {255, 128, 128}},
	Category{"en", "強化", {128, 128, 255}}, Category{"sup", "支援", {128, 255, 128}},
	Category{"hn", "祈祷", {255, 255, 128}}, Category{"help", "助力", {255, 255, 128}}};

const Category& categoryRow(int category)
{
	// Numbers 1 to 5 have their own rows; 0, negative ones and 6 upwards get the blank row instead
	// of reading outside the array.
	return categories[category > 0 && category < std::ssize(categories) ? static_cast<size_t>(category) : 0];
}
}

KT_ATTR_KEY_VAL readComboEffect(std::string_view cell, bool ofTagTeam)
{
	// Also the result for an empty cell.
	constexpr KT_ATTR_KEY_VAL unknown = {15, 120, 0};
	const std::vector<std::string> words = VantoUtil::splitString(cell, "+");
	// This is a view into words, which therefore must stay alive and unchanged while the keyword
	// is in use.
	const std::string_view keyword = words.empty() ? std::string_view() : words[0];
	int attrId = codeOf(comboKeywords, keyword);
	if(!attrId && ofTagTeam)
		attrId = codeOf(tagTeamKeywords, keyword);
	KT_ATTR_KEY_VAL effect = attrId ? KT_ATTR_KEY_VAL{attrId, 1, 0} : unknown;
	// The value is replaced for unknown keywords too: "heal+30" gives Heals with 30, "heal" alone
	// gives 1, and an unknown word with "+50" gives attribute 15 with 50 instead of 120.
	if(words.size() > 1)
		effect.attrValue = VantoUtil::toInt(words[1]);
	return effect;
}

MasterMap<KT_ATTR_MASTER> KotodamaManager::readAttributes()
{
	MasterMap<KT_ATTR_MASTER> attributes;
	// Designated initialisers must follow the order in which the struct declares its fields, which
	// is why the cells aren't taken in the order of their columns.
	for(const MasterRow& row : MasterTable("csv_data/kt_attr_master.vobin"))
		attributes.put(row.number(0), {.attrId = row.number(0),
										  .valueKind = codeOf(valueKinds, row.text(9)),
										  .extraOffset = row.place(3),
										  .labelOffset = row.place(4),
										  .attrKey = row.text(1),
										  .iconName = row.textOrNone(2),
										  .subIconSpec = row.textOrNone(5),
										  .labelText = row.textOrNone(6),
										  .lineText = row.text(7),
										  .detailText = row.text(8)});
	return attributes;
}

void KotodamaManager::loadKtAttrData(Cards& cards)
{
	if(cards.empty())
		return;
	// Grouping the cards by key first lets one pass through the file serve them all. The pointers
	// hold because no card is added or removed until the end.
	std::map<std::string, std::vector<KOTODAMA_INFO*>> cardsOfKey;
	for(auto& [id, card] : cards)
		cardsOfKey[card.attrListKey].push_back(&card);

	std::string bytes = VantoGameData::getGameData("kt_attr_list.voed", GameFiles::BattleEffectData);
	// A missing file was already told.
	if(bytes.empty())
		return;
	ByteReader reader(std::move(bytes));
	std::vector<std::string> keys;
	for(int left = reader.count(sizeof(int32_t)); left > 0; --left)
		keys.push_back(reader.text());
	if(!reader.good())
		return Log::error("kt_attr_list.voed ends within its keys");
	for(const std::string& key : keys)
	{
		// A record is seven numbers: category, target, flag, cost and the three parts of the
		// attribute.
		std::array<int, 7> words = {};
		for(int& word : words)
			word = reader.i32();
		// Cards whose records came earlier keep what they were given; the rest stay without
		// attributes.
		if(!reader.good())
			return Log::error("kt_attr_list.voed ends too early, at " + key);
		// Looked up only after the record is read. Skipping a key without cards any sooner would
		// leave its seven numbers to be taken for the next key's.
		const auto found = cardsOfKey.find(key);
		if(found == cardsOfKey.end())
			continue;
		// Several cards may share a key and then get the same values.
		for(KOTODAMA_INFO* card : found->second)
		{
			card->category = words[0];
			card->targetCode = words[1];
			card->attrFlag = words[2] != 0;
			card->cost = words[3];
			card->attr = {words[4], words[5], words[6]};
			// Must come last, as it is worked out from the category, attribute and target set
			// above.
			card->effectType = effectTypeOf(card->category, card->attr.attrId, card->targetCode);
		}
	}
}

// Goes through the attributes one by one; the first with the key is given, or null if there is
// none.
const KT_ATTR_MASTER* KotodamaManager::getKtAttrMasterDataFromPrefix(std::string_view key) const
{
	for(const auto& [id, attribute] : *attributes_)
		if(attribute.attrKey == key)
			return &attribute;
	return nullptr;
}

int KotodamaManager::getKtAttrSmallCategory(int attrId)
{
	return rangeOf(attrId).smallCategory;
}

int KotodamaManager::calcAtkKtElement(int attrId)
{
	return rangeOf(attrId).element;
}

bool KotodamaManager::checkEnchantSkillIsWork(const KT_ATTR_KEY_VAL& enchant, const KT_ATTR_KEY_VAL& target)
{
	const int enchantCategory = getKtAttrSmallCategory(enchant.attrId);
	const int targetCategory = getKtAttrSmallCategory(target.attrId);
	// Among support enchants, DefenceGrows works on DefenceRises alone, and the others work on
	// whatever counts as Heal.
	if(enchantCategory == KT_ATTR_MASTER::SupportEnchant)
		return enchant.attrId == DefenceGrows ? target.attrId == DefenceRises : targetCategory == KT_ATTR_MASTER::Heal;
	if(enchantCategory != KT_ATTR_MASTER::AttackEnchant || targetCategory != KT_ATTR_MASTER::Attack)
		return false;
	// The first four are made for one kind of attack each, the others for all.
	const bool isForOneKind = enchant.attrId <= LastElementGrows;
	// An enchant's number lies 10 above one attack and 5 above another of its kind: enchant 12
	// works on attacks 2 and 7, but not on 3.
	return !isForOneKind || target.attrId == enchant.attrId - 10 || target.attrId == enchant.attrId - 5;
}

// Only the Lower kind counts as negative. An id that no range holds is Other and so counts as
// positive.
bool KotodamaManager::checkKtBuffDebuffIsPositive(int attrId)
{
	return getKtAttrSmallCategory(attrId) != KT_ATTR_MASTER::Lower;
}

int KotodamaManager::getKtCategoryValFromStr(std::string_view text)
{
	// Text other than "atk" and "en" becomes Support, even when it is empty.
	return text == "atk" ? KOTODAMA_INFO::Attack : text == "en" ? KOTODAMA_INFO::Enchant : KOTODAMA_INFO::Support;
}

std::string KotodamaManager::getKotodamaCategoryName(int category, bool japanese)
{
	return std::string(japanese ? categoryRow(category).name : categoryRow(category).shortName);
}

Colour KotodamaManager::getKotodamaCategoryColor(int category, int brightening)
{
	return GameViewUtil::createAddColor(categoryRow(category).colour, brightening);
}

std::string KotodamaManager::getKotodamaElementName(int element, bool japanese)
{
	// Three numbers stand for each named element. The elements 4, 5 and 6 that calcAtkKtElement
	// can give have no name here and yield empty text.
	switch(element)
	{
	case 1:
	case 10:
	case 20:
		return japanese ? "打" : "r";
	case 2:
	case 11:
	case 21:
		return japanese ? "斬" : "g";
	case 3:
	case 12:
	case 22:
		return japanese ? "法" : "y";
	default:
		return "";
	}
}

std::string KotodamaManager::getDebuffGuardEftName(const KT_ATTR_KEY_VAL& attribute)
{
	// The attribute's value is the place in this list: 1 is poison, 2 blind and 3 seal. 0 and
	// values outside the list give no effect name. For two or three kinds the value isn't looked
	// at.
	constexpr std::array single = {"", "sup_db_guard_poison", "sup_db_guard_blind", "sup_db_guard_seal"};
	switch(attribute.attrId)
	{
	case GuardsOneKind:
		return attribute.attrValue > 0 && attribute.attrValue < std::ssize(single)
				   ? single[static_cast<size_t>(attribute.attrValue)]
				   : "";
	case GuardsTwoKinds:
		return "sup_reel_guard_2";
	case GuardsThreeKinds:
		return "sup_reel_guard_3";
	default:
		return "";
	}
}

std::string KotodamaManager::createBarrierLvText(int level)
{
	constexpr std::array names = {"", "半減", "無効", "反射", "吸収"};
	// Levels 1 to 4 have a name, from halving to absorbing; others give empty text.
	return level > 0 && level < std::ssize(names) ? names[static_cast<size_t>(level)] : "";
}

KT_ATTR_KEY_VAL KotodamaManager::parseKtAttrDetail(int packed)
{
	// The low eight bits are the attribute's id and the bits above them its value: 2575 is 10 *
	// 256 + 15, so attribute 15 with the value 10. An id above 255 wouldn't fit.
	return {packed & 255, packed >> 8, 0};
}

int KotodamaManager::getKtCost(int cost)
{
	// The slower speeds of the reel; a foreign save may name one that isn't there.
	const int difficulty = VantoGameData::sharedManager().rouletteDifficulty;
	// Difficulty 1 doubles the cost and 2 triples it, so 10 becomes 20 or 30. Any other number
	// leaves it as it is.
	return difficulty == 1 || difficulty == 2 ? cost * (difficulty + 1) : cost;
}

int KotodamaManager::useKtCost(int cost)
{
	// Takes the cost as given; the factor of getKtCost isn't applied here, so a caller who wants
	// it must pass its result.
	return VantoGameData::addGameMoney(-cost);
}
