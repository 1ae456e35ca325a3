/*
 * Turns attributes into readable words and cards into the paths of their voices and descriptions.
 * parseKtAttrAsTextByKeyVal takes a pattern for the wanted mode, lets valueText work out the words
 * for "vv" and a suffix, and then adds the target. The helpers before it word the second effect
 * that parseKtAttrDetail unpacks from the extra code. Texts carry "ch" as a mark for a possible
 * break, which is dealt with last. The remaining methods choose fonts, measure text and word the
 * cheering cards.
 */
#include "CharaManager.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "MasterTable.h"
#include "RunningQuest.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <cstdio>

// What cards and attributes say about themselves.

namespace {
// Callers elsewhere pass these as plain numbers, as createSpComboStr does with 2, so the values
// must stay as they are.
enum Mode
{
	Label = 1,
	Line = 2,
	Detail = 3,
};

using enum KtAttribute::Extra;
using enum KT_ATTR_MASTER::ValueKind;

// Health per level in detailed texts: level 3 reads as 60.
constexpr int healthOfLevel = 20;

std::string number(int value)
{
	return std::to_string(value);
}

std::string oneDecimal(int hundredths)
{
	char text[32];
	std::snprintf(text, sizeof(text), "%.1f", hundredths * 0.01);
	return text;
}

// "穢れ 暗闇 封印"
std::string debuffNames(int count, bool longForm)
{
	std::vector<std::string> names;
	// Kinds are taken from 1 upwards, so a guard against two kinds means kinds 1 and 2, not a free
	// choice.
	for(int kind = 1; kind <= count; ++kind)
		names.push_back(RunningQuest::getDebuffName(kind, longForm));
	return VantoUtil::joinArray(names, " ");
}

// What a guard of the extra code keeps off; empty for another kind.
std::string guardedNames(const KT_ATTR_KEY_VAL& detail)
{
	switch(detail.attrId)
	{
	// Here the value is the kind itself; for two and three kinds the value is not used.
	case AlsoGuardsOneKind:
		return RunningQuest::getDebuffName(detail.attrValue, true);
	case AlsoGuardsTwoKinds:
		return debuffNames(2, false);
	case AlsoGuardsThreeKinds:
		return debuffNames(3, false);
	default:
		return "";
	}
}

std::string guardText(const KT_ATTR_KEY_VAL& detail, int mode)
{
	// Relies on the three guard ids following one another. Other ids must give an empty text, or
	// the closing words would stand without a name.
	const bool isGuard = detail.attrId >= AlsoGuardsOneKind && detail.attrId <= AlsoGuardsThreeKinds;
	return isGuard ? guardedNames(detail) + (mode == Line ? "防御" : "を防ぐ") : "";
}

std::string healDetail(const KT_ATTR_KEY_VAL& detail, int mode)
{
	if(detail.attrId == AlsoDefence)
		return "防御" + number(detail.attrValue) + "%増";
	if(detail.attrId == AlsoResets)
		return mode == Line ? "能力低下解除" : "低下した能力を解除";
	// What is neither defence nor a reset is tried as a guard, and ends up empty if it isn't one.
	return guardText(detail, mode);
}

std::string attackSuffix(const KT_ATTR_KEY_VAL& detail, int mode)
{
	const std::string value = number(detail.attrValue);
	const bool isLine = mode == Line;
	// Labels have no room for a second effect: 0 matches no case and so gives an empty suffix.
	switch(mode == Label ? 0 : detail.attrId)
	{
	case AlsoDefenceFalls:
		return "ch＆防御" + value + "%減";
	case AlsoAttackFalls:
		return "ch＆攻撃" + value + "%減";
	case AlsoDrains:
		return isLine ? "＆吸収" + value + "%" : "ch(ダメージの" + value + "%を回復)";
	case AlsoBothFall:
		return isLine ? "＆攻防" + value + "%減" : "＆ch攻撃と防御" + value + "%減";
	case AlsoPierces:
		return isLine ? "＆結界貫通" : "＆ch結界を貫通";
	default:
		return "";
	}
}

std::string timesSuffix(const KT_ATTR_KEY_VAL& detail, int mode)
{
	// The value is in hundredths: 150 gives "＆攻撃1.5倍" in a line, once the mark is gone.
	const std::string times = oneDecimal(detail.attrValue);
	return mode == Line ? "ch＆攻撃" + times + "倍" : "攻撃力を" + times + "倍化";
}

std::string hitSuffix(const KT_ATTR_KEY_VAL& detail, int mode)
{
	if(mode == Label)
		return "";
	if(detail.attrId == AlsoPierces)
		return mode == Line ? "＆貫通" : "攻撃を貫通化";
	return detail.attrId == AlsoAllElements ? timesSuffix(detail, mode) : "";
}

// Like guardedNames, but for attributes whose main effect is the guard, and with the long names
// throughout.
std::string reelGuardNames(const KT_ATTR_KEY_VAL& attribute)
{
	switch(attribute.attrId)
	{
	case KtAttribute::GuardsOneKind:
		return RunningQuest::getDebuffName(attribute.attrValue, true);
	case KtAttribute::GuardsTwoKinds:
		return debuffNames(2, true);
	case KtAttribute::GuardsThreeKinds:
		return debuffNames(3, true);
	default:
		return "";
	}
}

std::string miracleText(int value, int mode)
{
	// Values 1 and 3 speak of healing, whatever else of protection.
	const bool heals = value == 1 || value == 3;
	if(mode == Line)
		return heals ? "治癒" : "加護";
	if(mode == Detail)
		return heals ? "回復に関する奇跡を起こす" : "防御に関する奇跡を起こす";
	return "";
}

struct ValueText
{
	// Takes the place of "vv".
	std::string value;
	std::string suffix;
};

ValueText valueText(int kind, const KT_ATTR_KEY_VAL& attribute, int mode)
{
	const int v = attribute.attrValue;
	// Unpacked for every kind, though just the kinds with a second effect make use of it.
	const KT_ATTR_KEY_VAL detail = KotodamaManager::parseKtAttrDetail(attribute.extraCode);
	const std::string level = "Lv" + number(v);
	const std::string health = number(v * healthOfLevel);
	switch(kind)
	{
	case Plain:
	case Points:
		return {number(v), ""};
	case SmallToLarge:
		// 1 is small and 2 is medium; other values, 0 included, read as large.
		return {v == 1 ? "小" : v == 2 ? "中" : "大", ""};
	case Fraction:
		return {oneDecimal(v), ""};
	case Level:
		return {level, ""};
	case Kanji:
		return {VantoUtil::convertNumberToKanji(v, true), ""};
	// Value 3 reads "Lv3" in a label or line, but 60 in the details.
	case HealPower:
		return {mode == Detail ? health : level, ""};
	case Revived:
		return {mode == Label ? level : number(v) + "名", ""};
	case Regeneration:
		return {mode == Detail ? number(v) : level, ""};
	case HealWithMore:
		if(mode == Line)
			return {level + "＆" + healDetail(detail, mode), ""};
		// Value 3 with 20% more defence gives "60回復し、ch防御20%増", the mark still inside.
		return {mode == Detail ? health + "回復し、ch" + healDetail(detail, mode) : level, ""};
	case AttackWithMore:
		return {level, attackSuffix(detail, mode)};
	case ReelGuard:
		return {reelGuardNames(attribute), ""};
	case HitsWithMore:
		return {number(v), hitSuffix(detail, mode)};
	case Miracle:
		return {miracleText(v, mode), ""};
	case PiercingWithMore:
		// Whoever has received it holds the factor as an effect of its own.
		return {"", detail.attrId ? timesSuffix(detail, mode) : ""};
	case RegenerationWithMore:
		return {mode == Detail ? health : level, guardText(detail, mode)};
	// With nothing to put in, "vv" gives way to an empty text and the pattern speaks for itself.
	default:
		return {};
	}
}

std::string targetWords(int targetCode)
{
	constexpr std::array words = {
		" (全体)", " (拡散)", " (二連)", " (三連)", " (複連撃)", " (二体)", " (三体)", " (全二連)", " (全三連)"};
	// Codes 2 to 10 match the nine words, so code 4 takes index 2, " (二連)". Codes outside that
	// range add nothing.
	const int index = targetCode - 2;
	return index >= 0 && index < std::ssize(words) ? words[static_cast<size_t>(index)] : "";
}

std::string ownerPrefix(const KOTODAMA_INFO& card)
{
	return CharaManager::getCharaPrefixFromId(KotodamaManager::speakerOf(card, card.ownerCharaId));
}
}

std::string KotodamaManager::parseKtAttrAsTextByKeyVal(const KT_ATTR_KEY_VAL& attribute, int targetCode, int mode) const
{
	const KT_ATTR_MASTER& master = getKtAttrMasterData(attribute.attrId);
	// Must come before the suffix is added: valueText can return one even for a label, for
	// instance for PiercingWithMore, and it would stand alone.
	if(mode == Label && master.labelText.empty())
		return "";
	const std::string pattern = mode == Label    ? master.labelText
								: mode == Line   ? master.lineText
								: mode == Detail ? master.detailText
												 : "";
	const ValueText words = valueText(master.valueKind, attribute, mode);
	// Suffix and target words go to the very end, wherever "vv" stood. If the pattern were just
	// "vv", an attack of value 3 that drains 30% and has target code 2 would read "Lv3＆吸収30% (全体)"
	// as a line.
	std::string text = VantoStringParser::replaceSomeChara(pattern, "vv", words.value) + words.suffix;
	if(mode != Label && getKtAttrSmallCategory(attribute.attrId) == KT_ATTR_MASTER::Attack)
		text += targetWords(targetCode);
	// Comes after all the joining, because the value and the suffix bring marks of their own.
	return mode == Detail ? VantoUtil::changeSeparatorToChLine(text, "ch", 1)
						  : VantoStringParser::removeSomeChara(text, "ch");
}

std::string KotodamaManager::getKotodamaDetailStrFromId(int ktId, bool ordinary) const
{
	const KOTODAMA_INFO* card = ordinary ? getKotodamaInfoFromId(ktId) : &getCheeringKtInfoFromId(ktId);
	if(!card)
		return "";
	const std::string prefix = ownerPrefix(*card);
	// Ordinary cards lie in a folder per speaker, cheering cards together in one folder with "ch_"
	// before the name.
	const std::string folder = ordinary ? prefix + "/" : "chkt/ch_";
	const MasterTable table("csv_data/kt_desc/" + folder + prefix + "_" + card->fileKey + ".vobin");
	// The description is the first column of the first row; a table without rows gives an empty
	// text.
	return table.count() ? VantoUtil::changeSeparatorToChLine(table[0].text(0), "+", 0) : "";
}

std::string KotodamaManager::createKtVoicePath(int ktId, bool enemy)
{
	const KOTODAMA_INFO* card = enemy ? getEnemyKtFromId(ktId) : getKotodamaInfoFromId(ktId);
	// A missing card leaves the prefix empty, so the return below also keeps card from being used
	// while null.
	const std::string prefix = card ? ownerPrefix(*card) : "";
	if(prefix.empty())
		return "";
	const std::string& key = card->fileKey;
	const std::string& code = card->voiceCode;
	const auto plain = [&](const std::string& name) { return prefix + "/" + prefix + "_" + name + ".mp3"; };
	const auto ofCard = [&](const std::string& name) { return prefix + "/kt/kt_" + prefix + "_" + name + ".mp3"; };

	if(code.empty())
		return ofCard(key);
	// Stands before the letter codes because an enemy's code is itself a file name, even if it
	// looks like one of them.
	if(enemy)
		return plain(code);
	if(code == "j")
		return plain(key);
	if(code == "d")
		return plain(VantoStringParser::removeSomeChara(key, "demo_"));
	// The key up to its first "_", so "abc_2" shares the voice of "abc". A key without "_" is kept
	// whole.
	const std::string stem = key.substr(0, key.find('_'));
	return code == "r" ? ofCard(stem) : code == "rj" ? plain(stem) : "";
}

std::string KotodamaManager::getFontFntFileFromTypeId(int fontType)
{
	return fontType == 1 ? "app_fonts/player_kt_font.fnt" : "";
}

std::string KotodamaManager::getFontPngFileFromTypeId(int fontType)
{
	return fontType == 1 ? "app_fonts/player_kt_font.png" : fontType == 2 ? "app_fonts/enemy_kt_font.png" : "";
}

Size KotodamaManager::calcKtContentSize(float letterSize, float letterGap, const KT_FONT_DEF& words)
{
	const float step = letterSize + letterGap;
	// The pen's y is the bottom edge of the current line. With letters of 20 and a gap of 2, three
	// letters on one line measure 66 by 20, the gap after the last one included; a second line
	// raises the height to 42.
	Vec2 pen = {0, letterSize};
	Size size = {0, letterSize};
	const int letters = VantoUtil::getUTF8Strlen(words.fontText);
	for(int letter = 1; letter <= letters; ++letter)
	{
		pen.x += step;
		if(letter == words.fontBreakIndex)
			pen = {0, pen.y + step};
		size = {std::max(size.width, pen.x), std::max(size.height, pen.y)};
	}
	// Empty text still takes up the width of one letter.
	return size.width == 0 ? Size{letterSize, size.height} : size;
}

std::string KotodamaManager::createCheeringKtAttrTex(int ktId, int kind, bool withBreaks) const
{
	const KT_ATTR_KEY_VAL& attribute = getCheeringKtInfoFromId(ktId).attr;
	const CH_KT_ATTR_MASTER& master = (*cheeringAttributes_)[attribute.attrId];
	const std::string value = number(attribute.attrValue);
	switch(kind)
	{
	case 1:
		return master.chAttrPlainText;
	case 2:
		return VantoStringParser::replaceSomeChara(master.chAttrValueText, "vv", value);
	case 3:
		// The mark becomes a line break or vanishes, as withBreaks says.
		return VantoStringParser::replaceSomeChara(
			VantoStringParser::replaceSomeChara(master.chAttrDescText, "vv", value), "ch", withBreaks ? "\n" : "");
	default:
		return "";
	}
}

std::string KotodamaManager::createCheeringKtVoicePath(
	int charaId, std::string_view voiceCode, std::string_view fileKey)
{
	const std::string prefix = CharaManager::getCharaPrefixFromId(charaId);
	// The code "ch" sends the search to the card's own file; other codes are file names in the
	// speaker's folder.
	return voiceCode == "ch" ? prefix + "/chkt/ch_" + prefix + "_" + std::string(fileKey) + ".mp3"
							 : prefix + "/" + std::string(voiceCode) + ".mp3";
}
