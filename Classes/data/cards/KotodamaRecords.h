#pragma once

#include "Geometry.h"

#include <cstdint>
#include <string>
#include <vector>

// One effect: what it does, how strong it is, and a second effect packed into a code.
struct KT_ATTR_KEY_VAL
{
	int attrId = 0;
	int attrValue = 0;
	int extraCode = 0;

	bool operator==(const KT_ATTR_KEY_VAL&) const = default;
};

// What an attribute is drawn and told with.
struct KT_ATTR_MASTER
{
	// The groups in which the battle treats attributes alike.
	enum SmallCategory
	{
		Other = 0,
		Attack = 1,
		Heal = 2,
		Reset = 3,
		AttackEnchant = 4,
		SupportEnchant = 5,
		Reborn = 6,
		Raise = 7,
		Lower = 8,
		ReelDebuff = 9,
		DebuffGuard = 10,
		// Takes away what was raised.
		ResetRaised = 11,
	};

	// How its words tell its value.
	enum ValueKind
	{
		Plain = 1,
		SmallToLarge = 2,
		Fraction = 3,
		Level = 4,
		Kanji = 5,
		HealPower = 6,
		Revived = 7,
		Regeneration = 8,
		HealWithMore = 9,
		AttackWithMore = 10,
		ReelGuard = 11,
		HitsWithMore = 12,
		// They say it all by themselves.
		HealWithGuard = 13,
		Miracle = 14,
		PiercingWithMore = 15,
		RegenerationWithMore = 16,
		Points = 17,
	};

	int attrId = 0;
	int valueKind = 0;
	Vec2 extraOffset;
	Vec2 labelOffset;
	std::string attrKey;
	std::string iconName;
	std::string subIconSpec;
	std::string labelText;
	std::string lineText;
	std::string detailText;
};

// One card of word-spirits.
struct KOTODAMA_INFO
{
	enum Category
	{
		Attack = 1,
		Enchant = 2,
		Support = 3,
		Prayer = 4,
		Help = 5,
	};

	int ktId = 0;
	std::string ktText;
	// Characters before the text's second line; 0 keeps one line.
	int textBreakPos = 0;
	float textScale = 1;
	int cost = 0;
	int category = 0;
	// The owner's face while speaking, as a mask of eye and mouth.
	uint32_t faceFlags = 0;
	int worldLine = 0;
	std::string voiceCode;
	int ownerCharaId = 0;
	// In hundredths of a second.
	int voiceLength = 0;
	std::string fileKey;
	std::string attrListKey;
	// Whom the battle means with it: one of `BT_EFFECT_INFO`'s kinds of target.
	int effectType = 0;
	int targetCode = 0;
	bool attrFlag = false;
	KT_ATTR_KEY_VAL attr;
	bool isObtained = false;
};

// A joint attack of two or more characters.
struct KT_COMBO_INFO
{
	int comboId = 0;
	std::string comboName;
	int nameBreakPos = 0;
	std::string talkKey;
	// The members' ids, ascending, joined by "+".
	std::string memberKey;
	std::vector<int> memberCharaIds;
	std::string extraText;
	KT_ATTR_KEY_VAL effect;
};

// What cheering cards raise.
struct CH_KT_ATTR_MASTER
{
	int chAttrId = 0;
	std::string chAttrKey;
	std::string chAttrNote;
	std::string chAttrPlainText;
	int chAttrNum = 0;
	std::string chAttrValueText;
	std::string chAttrDescText;
};

// A joint attack that one tag team has learnt from a memory.
struct GC_COMBO_INFO
{
	int spComboId = 0;
	std::string spComboName;
	int tagTeamId = 0;
	int talkNo = 0;
	int atkPercent = 0;
	KT_ATTR_KEY_VAL effect;
};

// Words to measure, and the letter that begins their second line.
struct KT_FONT_DEF
{
	std::string fontText;
	int fontBreakIndex = 0;
};
