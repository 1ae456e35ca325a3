/*
 * Checks the texts made from cards: what an effect is said to do, where voices and descriptions
 * lie, and how much room the words take. For effects, a pattern from a table is filled with a
 * value whose form depends on the table's last column, and then words for a second effect or for
 * the targets may follow. The same attribute is asked for in three modes: label, one line and
 * detail. The tables are written first, because the managers read them from the package.
 */
#include "KotodamaManager.h"
#include "SmallPackage.h"

namespace {
// The kind lies in the lowest 8 bits and the value above them, so packed(1, 30) is 30 * 256 + 1 =
// 7681. A kind of 256 or more would spill into the value.
constexpr int packed(int kind, int value)
{
	return value * 256 + kind;
}

struct TextCase
{
	KT_ATTR_KEY_VAL attribute;
	const char* valueKind;
	// Label, one line, detail.
	std::array<std::string, 3> texts;
	int target = 1;
};

// The pattern is <vv> in all three modes, so the brackets show what replaced vv and what was added
// outside. A level of healing is worth 20 in the detail: level 3 gives 60, level 2 gives 40. For
// flt the value is in hundredths, so 150 reads 1.5.
const TextCase textCases[] = {
	{{28, 30, 0}, "val", {"<30>", "<30>", "<30>"}},
	{{28, 1, 0}, "sml", {"<小>", "<小>", "<小>"}},
	{{28, 4, 0}, "sml", {"<大>", "<大>", "<大>"}},
	{{11, 150, 0}, "flt", {"<1.5>", "<1.5>", "<1.5>"}},
	{{28, 3, 0}, "lv", {"<Lv3>", "<Lv3>", "<Lv3>"}},
	{{28, 2, 0}, "kj", {"<弐>", "<弐>", "<弐>"}},
	{{33, 3, 0}, "heal", {"<Lv3>", "<Lv3>", "<60>"}},
	{{42, 2, 0}, "rebn", {"<Lv2>", "<2名>", "<2名>"}},
	{{37, 2, 0}, "enre", {"<Lv2>", "<Lv2>", "<2>"}},
	{{28, 2, 0}, "ten", {"<2>", "<2>", "<2>"}},
	{{28, 2, 0}, "nonsense", {"<>", "<>", "<>"}},
	{{36, 2, packed(8, 0)}, "healrg", {"<>", "<>", "<>"}},
	// A heal that does more.
	{{35, 2, packed(1, 30)}, "healwi", {"<Lv2>", "<Lv2＆防御30%増>", "<40回復し、\n 防御30%増>"}},
	{{35, 2, packed(6, 0)}, "healwi", {"<Lv2>", "<Lv2＆能力低下解除>", "<40回復し、\n 低下した能力を解除>"}},
	{{35, 2, packed(7, 3)}, "healwi", {"<Lv2>", "<Lv2＆封印防御>", "<40回復し、\n 封印を防ぐ>"}},
	{{35, 2, packed(9, 0)}, "healwi", {"<Lv2>", "<Lv2＆穢 闇 封防御>", "<40回復し、\n 穢 闇 封を防ぐ>"}},
	{{35, 2, 0}, "healwi", {"<Lv2>", "<Lv2＆>", "<40回復し、\n >"}},
	// An attack that does more, and its targets.
	{{6, 3, packed(3, 20)}, "atkwi", {"<Lv3>", "<Lv3>＆防御20%減", "<Lv3>\n ＆防御20%減"}},
	{{7, 3, packed(4, 20)}, "atkwi", {"<Lv3>", "<Lv3>＆攻撃20%減 (全体)", "<Lv3>\n ＆攻撃20%減 (全体)"}, 2},
	{{8, 3, packed(5, 25)}, "atkwi", {"<Lv3>", "<Lv3>＆吸収25%", "<Lv3>\n (ダメージの25%を回復)"}},
	{{6, 3, packed(10, 15)}, "atkwi", {"<Lv3>", "<Lv3>＆攻防15%減", "<Lv3>＆\n 攻撃と防御15%減"}},
	{{6, 3, packed(11, 1)}, "atkwi", {"<Lv3>", "<Lv3>＆結界貫通", "<Lv3>＆\n 結界を貫通"}},
	{{1, 3, 0}, "atkwi", {"<Lv3>", "<Lv3> (二連)", "<Lv3> (二連)"}, 4},
	{{1, 3, 0}, "lv", {"<Lv3>", "<Lv3> (全三連)", "<Lv3> (全三連)"}, 10},
	{{1, 3, 0}, "lv", {"<Lv3>", "<Lv3>", "<Lv3>"}, 11},
	{{33, 3, 0}, "lv", {"<Lv3>", "<Lv3>", "<Lv3>"}, 2},
	{{17, 1, packed(2, 150)}, "hitwi", {"<1>", "<1>＆攻撃1.5倍", "<1>攻撃力を1.5倍化"}},
	{{17, 1, packed(11, 1)}, "hitwi", {"<1>", "<1>＆貫通", "<1>攻撃を貫通化"}},
	{{62, 1, packed(2, 120)}, "pntwi", {"<>攻撃力を1.2倍化", "<>＆攻撃1.2倍", "<>攻撃力を1.2倍化"}},
	{{62, 1, 0}, "pntwi", {"<>", "<>", "<>"}},
	// Guards.
	{{65, 2, packed(8, 0)}, "rejenwi", {"<Lv2>穢 闇を防ぐ", "<Lv2>穢 闇防御", "<40>穢 闇を防ぐ"}},
	{{65, 2, packed(7, 5)}, "rejenwi", {"<Lv2>弱化を防ぐ", "<Lv2>弱化防御", "<40>弱化を防ぐ"}},
	{{39, 5, 0}, "rg", {"<弱化>", "<弱化>", "<弱化>"}},
	{{40, 1, 0}, "rg", {"<穢れ 暗闇>", "<穢れ 暗闇>", "<穢れ 暗闇>"}},
	{{41, 1, 0}, "rg", {"<穢れ 暗闇 封印>", "<穢れ 暗闇 封印>", "<穢れ 暗闇 封印>"}},
	{{55, 3, 0}, "mirc", {"<>", "<治癒>", "<回復に関する奇跡を起こす>"}},
	{{55, 2, 0}, "mirc", {"<>", "<加護>", "<防御に関する奇跡を起こす>"}},
};

const std::string masterColumns = "a:int,b:text,c:text,d:text,e:text,f:text,g:text,h:text,i:text,j:text\n";

std::string textOf(const KT_ATTR_KEY_VAL& attribute, int target, int mode)
{
	return KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(attribute, target, mode);
}

TEST(EffectTexts, EveryKindOfValue)
{
	const SmallPackage package;
	for(const TextCase& test : textCases)
	{
		package.table("kt_attr_master", masterColumns + std::to_string(test.attribute.attrId) +
											",key,0,0+0,0+0,0,<vv>,<vv>,<vv>," + test.valueKind + "\n");
		// Many rows share an attribute id but differ in the kind of value. A new manager for each
		// keeps an earlier table from answering for this one.
		const auto manager = create<KotodamaManager>();
		for(const int mode : {1, 2, 3})
			EXPECT_EQ(manager->parseKtAttrAsTextByKeyVal(test.attribute, test.target, mode),
				test.texts[static_cast<size_t>(mode) - 1])
				<< test.valueKind << " of " << test.attribute.attrId << ", mode " << mode;
	}
}

TEST(EffectTexts, Patterns)
{
	const SmallPackage package;
	package.table("kt_attr_master", masterColumns + "1,a,0,0+0,0+0,0,0,打ch撃vvch,敵にvvのchvv打撃ch,lv\n"
													"62,b,0,0+0,0+0,0,0,貫通,貫通,pntwi\n");
	EXPECT_EQ(textOf({1, 2, 0}, 1, 2), "打撃Lv2");
	// In the detail a ch breaks the line and indents the next, but at the end it leaves nothing.
	// In one line, as above, it simply disappears. vv is replaced wherever it stands, here twice.
	EXPECT_EQ(textOf({1, 2, 0}, 1, 3), "敵にLv2の\n Lv2打撃");
	EXPECT_EQ(textOf({62, 1, 0}, 1, 1), "") << "no label, whatever the value would add";
	EXPECT_EQ(textOf({2, 2, 0}, 2, 1), "");
	EXPECT_EQ(textOf({2, 2, 0}, 2, 2), " (全体)") << "an unknown attack still has its targets";
}

// The same table has other column names in the tests of the manager: columns are found by their
// place, not by name.
const std::string cardColumns = "a:int,b:text,c:int,d:text,e:text,f:text,g:text,h:text,i:int,j:int\n";

TEST(CardFiles, DescriptionsAndVoices)
{
	struct VoiceCase
	{
		const char* owner;
		const char* file;
		const char* voice;
		const char* path;
	};
	// The voice column picks the path. 0 names a recording of the card's own in the kt folder, j
	// one outside it, and d drops each demo_ from the file name. With an r the file name ends at
	// its first underscore, so yoshi_tea becomes yoshi. A file that begins with ukyo is looked for
	// in the folder of ukyo, though sakyo owns the card. An unknown code or no owner gives an
	// empty path.
	constexpr VoiceCase cases[] = {{"nagi", "yoshi_tea", "0", "nagi/kt/kt_nagi_yoshi_tea.mp3"},
		{"nagi", "yoshi", "j", "nagi/nagi_yoshi.mp3"}, {"nagi", "demo_yoshi_demo_a", "d", "nagi/nagi_yoshi_a.mp3"},
		{"nagi", "yoshi_tea", "r", "nagi/kt/kt_nagi_yoshi.mp3"}, {"nagi", "yoshi_tea", "rj", "nagi/nagi_yoshi.mp3"},
		{"nagi", "yoshi", "rj", "nagi/nagi_yoshi.mp3"}, {"nagi", "yoshi", "x", ""},
		{"sakyo", "ukyo_evening", "0", "ukyo/kt/kt_ukyo_ukyo_evening.mp3"},
		{"sakyo", "evening_ukyo_", "j", "sakyo/sakyo_evening_ukyo_.mp3"}, {"0", "nobody", "0", ""}};
	const SmallPackage package;
	std::string rows = cardColumns;
	// Ids follow the order of the cases from 1 on, so the descriptions asked for below as 1, 2 and
	// 8 belong to the first, second and eighth case.
	int id = 0;
	for(const VoiceCase& test : cases)
		rows += std::to_string(++id) + ",言葉,0," + test.voice + "," + test.owner + "," + test.file + ",a,0,0,0\n";
	package.table("kt_master", rows);
	package.table("enemy_kt_master", cardColumns + "1,影,0,fun,shion_b,night,a,0,0,0\n");
	package.table("cheering_kt_master",
		"a:int,b:text,c:int,d:text,e:text,f:text,g:text,h:text,i:int,j:text\n1,声,0,ch,nagi,a,a,0,0,1+1\n");
	package.table("kt_desc/nagi/nagi_yoshi_tea", "a:text\n一行目。+二行目。\n");
	package.table("kt_desc/ukyo/ukyo_ukyo_evening", "a:text\n夕暮れの舞。\n");
	package.table("kt_desc/chkt/ch_nagi_a", "a:text\n応援。\n");
	KotodamaManager& manager = KotodamaManager::sharedManager();
	// Enemy cards have to be loaded before their voices are asked for. Card 1 exists in both
	// tables, and the flag decides which is meant.
	manager.loadAllEnemyKtData();
	id = 0;
	for(const VoiceCase& test : cases)
		EXPECT_EQ(KotodamaManager::createKtVoicePath(++id, false), test.path) << test.file << " " << test.voice;
	EXPECT_EQ(KotodamaManager::createKtVoicePath(1, true), "shion_b/shion_b_fun.mp3");
	EXPECT_EQ(KotodamaManager::createKtVoicePath(99, false), "");
	// With ch the owner's cheering folder and the given number make the path. Any other code names
	// the file itself, and the number is not used.
	EXPECT_EQ(KotodamaManager::createCheeringKtVoicePath(1, "ch", "03"), "nagi/chkt/ch_nagi_03.mp3");
	EXPECT_EQ(KotodamaManager::createCheeringKtVoicePath(1, "nagi_yoshi", "03"), "nagi/nagi_yoshi.mp3");

	EXPECT_EQ(manager.getKotodamaDetailStrFromId(1, true), "一行目。\n二行目。");
	EXPECT_EQ(manager.getKotodamaDetailStrFromId(8, true), "夕暮れの舞。");
	EXPECT_EQ(manager.getKotodamaDetailStrFromId(1, false), "応援。");
	EXPECT_EQ(manager.getKotodamaDetailStrFromId(2, true), "") << "a card without a description";
}

TEST(CardFiles, SizeOfWords)
{
	struct SizeCase
	{
		KT_FONT_DEF words;
		Size size;
	};
	// A character takes 10 and a gap of 2, so three in one line are 36 wide. With a break the
	// width follows its place: 2 gives 12, 3 gives 24, but not less than 10. Two lines are 10 + 2
	// + 10 = 22 high. A break past the end counts as none.
	const SizeCase cases[] = {{{"あいう", 0}, {36, 10}}, {{"あいう", 2}, {12, 22}}, {{"あいう", 3}, {24, 22}},
		{{"あ", 1}, {10, 22}}, {{"", 0}, {10, 10}}, {{"あいう", 9}, {36, 10}}};
	for(const SizeCase& test : cases)
	{
		const Size size = KotodamaManager::calcKtContentSize(10, 2, test.words);
		EXPECT_EQ(size.width, test.size.width) << test.words.fontText << test.words.fontBreakIndex;
		EXPECT_EQ(size.height, test.size.height) << test.words.fontText << test.words.fontBreakIndex;
	}
}
}
