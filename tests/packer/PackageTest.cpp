/*
 * Checks how recipes become a package: patterns are expanded into copies, outputs are made again
 * when something they depend on has changed, and faults are reported with their lines. Most tests
 * write sources into a ContentFolder, pack, and read the package back. Some pack the same folder
 * repeatedly, so what an earlier pack left behind is part of the later check.
 */
#include "AnimationSpray.h"
#include "ContentFolder.h"

#include <gtest/gtest.h>

namespace {
using namespace packing;
namespace fs = std::filesystem;

// Joins the copies with a bar after each, so that their number and order show in one text. A
// faulty pattern gives no copies and thus an empty text.
std::string expanded(std::string_view text, Problems& problems)
{
	const Lists lists = {{"zodiac", {"nagi", "kosuke"}}};
	std::string all;
	for(const auto& copy : expand(text, lists, {}, {"x.txt", 1}, problems))
		all += copy.text + "|";
	return all;
}

TEST(Patterns, EveryCombinationInOrder)
{
	// A list used twice by its own name runs in step and gives two copies, while p and q are
	// chosen separately and give 2 * 2 = 4, the last one changing fastest. A range keeps the width
	// of its first number, so 08..10 starts with 08 and not 8.
	const std::pair<const char*, const char*> cases[] = {
		{"plain", "plain|"},
		{"{zodiac}.png {zodiac}", "nagi.png nagi|kosuke.png kosuke|"},
		{"{a=x,y}{n=1..2}", "x1|x2|y1|y2|"},
		{"{n=08..10}", "08|09|10|"},
		{"{p=zodiac} {q=zodiac}", "nagi nagi|nagi kosuke|kosuke nagi|kosuke kosuke|"},
		{"{p=nagi} {p.full} {p.id}", "nagi 1024x800 1|"},
	};
	for(const auto& [text, result] : cases)
	{
		Problems problems;
		EXPECT_EQ(expanded(text, problems), result);
		EXPECT_TRUE(problems.none()) << text;
	}
	for(const char* text : {"{unknown}", "{zodiac", "{p=nagi} {p.nothing}"})
	{
		Problems problems;
		EXPECT_EQ(expanded(text, problems), "") << text;
		EXPECT_FALSE(problems.none()) << text;
	}
}

TEST(Package, RedoesOnlyWhatChangedAndRemovesWhatWentAway)
{
	ContentFolder content;
	content.write("files/conf/a.txt", "a");
	content.write("files/b.txt", "b");
	content.write("files/old/c.txt", "c");
	ASSERT_EQ(content.pack(), "");
	// The time of writing shows whether b.txt was written again, which its unchanged text could
	// not.
	const auto kept = fs::last_write_time(content.package() / "b.txt");
	content.write("files/conf/a.txt", "changed");
	content.remove("files/old/c.txt");
	ASSERT_EQ(content.pack(), "");
	EXPECT_EQ(content.read("conf/a.txt"), "changed");
	EXPECT_EQ(fs::last_write_time(content.package() / "b.txt"), kept);
	EXPECT_FALSE(fs::exists(content.package() / "old"));
	// From here the sources stay the same and the package is damaged: one file is gone, another is
	// emptied. Both must be made again, so unchanged sources alone are no reason to skip a file.
	fs::remove(content.package() / "b.txt");
	// What a power cut leaves.
	content.write("../package/conf/a.txt", "");
	ASSERT_EQ(content.pack(), "");
	EXPECT_EQ(content.read("b.txt"), "b");
	EXPECT_EQ(content.read("conf/a.txt"), "changed");
}

// The painters read the game's drawing table, for one.
TEST(Package, IsMadeAnewByWhateverItsCraftReads)
{
	ContentFolder content;
	content.write("pictures/a.txt", "Images/a.png 4x4 spirit-orb 1\n");
	content.write("saves/a.txt", "MONEY 5\n");
	// The painters reach Eyes.h and the saves Money.h through these includes. Money.h doesn't
	// exist yet at the first pack.
	content.write("packer/painters/Faces.cpp", "#include \"Eyes.h\"\n");
	content.write("packer/saves/Saves.cpp", "#include \"Money.h\"\n");
	content.write("../Classes/people/Eyes.h", "int eyes();\n");
	// Changes one source and spoils both outputs, then tells which of them, the picture and the
	// save, were made again. It works because an output that is neither missing nor empty isn't
	// compared with its recipe. The pack inside also settles the change, so the next call starts
	// afresh.
	const auto madeAnewBy = [&](const std::string& source) {
		content.write(source, "// Changed.\n");
		// What isn't made again stays as somebody left it.
		content.write("../package/Images/a.png", "old");
		content.write("../package/conf/a.db", "old");
		EXPECT_EQ(content.pack(), "");
		return std::pair(content.read("Images/a.png") != "old", content.read("conf/a.db") != "old");
	};
	ASSERT_EQ(content.pack(), "");
	EXPECT_EQ(madeAnewBy("packer/Plan.cpp"), std::pair(false, false));
	// Only the header is included, but the .cpp of the same name counts too, as the picture
	// depends on what it does.
	EXPECT_EQ(madeAnewBy("../Classes/people/Eyes.cpp"), std::pair(true, false));
	EXPECT_EQ(madeAnewBy("../Classes/things/Money.h"), std::pair(false, true));
	EXPECT_EQ(madeAnewBy("packer/drawing/Canvas.cpp"), std::pair(true, false));
}

TEST(Package, AFileOfItsOwnGoesBeforeAPattern)
{
	ContentFolder content;
	content.write("tables/{zodiac}.csv", "id:int,name:text\n1,{zodiac}\n");
	content.write("tables/nagi.csv", "id:int\n2\n");
	ASSERT_EQ(content.pack(), "");
	// The table with the id alone has 17 bytes; the pattern's would hold a name as well. A file
	// that isn't there reads as the 7 letters of missing and fails too.
	EXPECT_EQ(content.read("zul_data/csv_data/nagi.vobin").size(), 17u);
	EXPECT_NE(content.read("zul_data/csv_data/kosuke.vobin").find("kosuke"), std::string::npos);
}

TEST(Package, BrokenRecipesNameTheirLines)
{
	ContentFolder content;
	content.write("pictures/a.txt", "# a note\nImages/a.png 10x10 no-such-painter\nImages/b.gif 1x1 x\n"
									"Images/c.png wide x\n    frame.png 1x1 x\nshort\n"
									"Images/d.png 9x9 place day torii:1,2,3 toriy:1,2,3\n");
	EXPECT_EQ(content.pack(),
		"pictures/a.txt:2: expected the name of a painter, not no-such-painter\n"
		"pictures/a.txt:3: expected a path that ends in .png or .jpg, not Images/b.gif\n"
		"pictures/a.txt:4: expected a size like 80x40 or 80x40@1 of at most 4096 pixels, not wide\n"
		"pictures/a.txt:5: expected a `sheet` line above an indented line\n"
		"pictures/a.txt:6: expected `PATH WIDTHxHEIGHT PAINTER words…`\n"
		"pictures/a.txt:7: expected something that the painter place can draw, not toriy\n");
}

TEST(Package, AnimationsNeedTheirFrames)
{
	ContentFolder content;
	// The section stands for two, idle and talk, yet a fault in it is named once. Key 30 lies
	// beyond the section's 20.
	content.write("animations/x/a.sam", "sam 1\ncanvas 10 10\nimage ball 4 4\nsection {s=idle,talk} 20\npart ball\n"
										"key 0 5 5\nkey 20 6 6 ease\nkey 30 0 0\npart square\n");
	EXPECT_EQ(content.pack(), "animations/x/a.sam:8: expected a time after the last key's and within the section\n"
							  "animations/x/a.sam:9: expected `part IMAGE` with an image declared above, in a section\n"
							  "animations/x/a.sam:3: expected a sheet x/a.plist\n");
}

TEST(Package, SpraysStayWithinTheirTime)
{
	const auto lines = sprayLines("spray petal 12 at=50,60 from=4..9 life=20..30 fly=10..20 colour=255,0,0");
	int parts = 0;
	for(const auto& line : lines)
	{
		const auto words = splitWords(line);
		parts += words[0] == "part" ? 1 : 0;
		// A particle starts at 4 to 9 and lives 20 to 30 frames, so its keys lie between 4 and 9 +
		// 30 = 39. Lines without a time count as 4 and pass; a time that can't be read becomes -1
		// and fails.
		const double frame = words[0] == "key" ? toNumber(words[1]).value_or(-1) : 4;
		EXPECT_TRUE(frame >= 4 && frame <= 39) << line;
	}
	EXPECT_EQ(parts, 12);
	EXPECT_TRUE(sprayLines("spray petal many").empty());
	EXPECT_TRUE(sprayLines("spray petal 3 speed=4").empty());
}

TEST(Package, AFigureHasHabitsOfItsOwn)
{
	ContentFolder content;
	content.write("pictures/a.txt", "sheet x/{p=zodiac}.plist\n    {p}.png 4x4 spirit-orb 1\n");
	const std::string head = "sam 1\ncanvas 250 250\nimage {p} 4 4\nfigure 1 {p} {p} {p} {p} {p} {p} {p} {p}\n";
	// The section for nagi replaces the general one of the same name in nagi's file, and kosuke
	// keeps the general one.
	content.write("animations/x/{p=zodiac}.sam", head + "section pop 20 for nagi\npose 0\npose 10 sits=1\npose 20 x=5\n"
														"section pop 9\npart {p}\nkey 0 1 1\n");
	ASSERT_EQ(content.pack(), "");
	const std::string nagi = content.read("x/nagi.sam");
	EXPECT_NE(nagi.find("section pop 20\npart nagi\nkey 0 125.0 136.0"), std::string::npos) << nagi;
	// It stands until the moment in which it sits.
	EXPECT_NE(nagi.find("key 9 125.0 203.0 1 1 0.0 255 255 255 255\nkey 10 125.0 203.0 1 1 0.0 255 255 255 0"),
		std::string::npos)
		<< nagi;
	EXPECT_EQ(nagi.find("pop 9"), std::string::npos);
	const std::string kosuke = content.read("x/kosuke.sam");
	EXPECT_NE(kosuke.find("section pop 9\n"), std::string::npos) << kosuke;
	EXPECT_EQ(kosuke.find("pop 20"), std::string::npos);

	content.write("animations/x/{p=zodiac}.sam", head + "section pop 20 for nagy\nsection nod 9\npose 0 nose=1\n");
	EXPECT_NE(content.pack().find(":5: expected names that stand in a list, not nagy"), std::string::npos);
	EXPECT_NE(content.pack().find(":7: expected `figure`, `pose` or `hop`"), std::string::npos);
}
}
