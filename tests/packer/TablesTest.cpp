/*
 * Checks how CSV text becomes the bytes of a packed table and which faults keep a package from
 * being made. The first tests give text to tableFromText and look at the bytes. The others write
 * sources into a ContentFolder and pack them: an empty answer means success, anything else is the
 * list of reports. Where packed tables are read back, tableFromText also serves as the yardstick
 * for their content.
 */
#include "Tables.h"
#include "ContentFolder.h"

#include <gtest/gtest.h>

namespace {
using namespace packing;
using namespace std::string_literals;

TEST(Tables, BytesOfEveryCellType)
{
	Problems problems;
	const std::string bytes = tableFromText("id:int,rate:hundredths,name:text,tools:ints,price:counted\n"
											"-250,1.5,\"a, \"\"b\"\"\",7;8,9\n",
		"t.csv", problems);
	EXPECT_TRUE(problems.none());
	// The suffix s keeps the zeros inside; a plain literal would end at the first one. The name is
	// six characters once its quotes are undone, 7 with the closing zero. -250 is stored lowest
	// byte first and so begins with 6, 1.5 becomes 150, which is \x96, and 7;8 becomes the count 2
	// followed by 7 and 8, the latter written in octal as \10.
	const std::string expected = "\6\0\0\0"s
								 "\1\0\0\0\2\0\0\0\3\0\0\0\4\0\0\0\1\0\0\0\1\0\0\0"s
								 "\7\0\0\0a, \"b\"\0"s
								 "\6\xff\xff\xff\x96\0\0\0\0\0\0\0\2\0\0\0\7\0\0\0\10\0\0\0\1\0\0\0\t\0\0\0"s;
	EXPECT_EQ(bytes, expected);
}

TEST(Tables, LastEmptyTextSurvivesTheSplit)
{
	Problems problems;
	const std::string bytes = tableFromText("name:text\na\n\"\"\n\nb\n", "t.csv", problems);
	EXPECT_EQ(bytes.substr(0, 4), "\2\0\0\0"s);
	const std::string two = tableFromText("name:text,more:text\na,\n", "t.csv", problems);
	// From byte 12 comes the length of the texts, 4: `a`, the `@` that parts it from the next
	// text, another `@` that keeps the empty last text from being lost, and the closing zero.
	EXPECT_EQ(two.substr(12, 7), "\4\0\0\0a@@"s);
}

TEST(Tables, RepeatedColumns)
{
	Problems problems;
	// Columns with a star repeat together. The first row has two pairs of zone and line, the
	// second has none, and both are right.
	const std::string bytes = tableFromText("score:int,zone:int*,line:text*\n70,0,a,1,b\n80\n", "t.csv", problems);
	EXPECT_TRUE(problems.none());
	EXPECT_EQ(bytes[0], 6);
	// A zone without its line is half a pair, and that is a fault.
	tableFromText("score:int,zone:int*,line:text*\n70,0\n", "t.csv", problems);
	EXPECT_FALSE(problems.none());
}

TEST(Tables, OneTextHoldsAFamily)
{
	ContentFolder content;
	// The names in brackets are filled from the columns of the same name, and those columns don't
	// go into the tables. `rice fish` puts its row into both foods, so nagi's rice gets 130 and
	// then 7, in the order of the text.
	content.write("tables/eft/[food]/[food]_[who].csv",
		"who:file,food:file,points:int\nnagi,rice fish,130\nkosuke,rice,100\nnagi,rice,7\n");
	ASSERT_EQ(content.pack(), "");
	Problems problems;
	EXPECT_EQ(content.read("zul_data/csv_data/eft/rice/rice_nagi.vobin"),
		tableFromText("points:int\n130\n7\n", "", problems));
	EXPECT_EQ(
		content.read("zul_data/csv_data/eft/fish/fish_nagi.vobin"), tableFromText("points:int\n130\n", "", problems));
	EXPECT_EQ(
		content.read("zul_data/csv_data/eft/rice/rice_kosuke.vobin"), tableFromText("points:int\n100\n", "", problems));
}

TEST(Tables, HaveTheColumnsThatTheGameReads)
{
	ContentFolder content;
	// The row with id 1 has its page from the start, so the number of columns is the only thing
	// left to report.
	content.write("files/zul_data/harunote/harunote_1.vohnt", "page");
	content.write("tables/harunote_master.csv", "id:int,title:text\n1,a\n");
	EXPECT_EQ(content.pack(), "tables/harunote_master.csv:1: expected 3 columns, which the game reads, not 2\n");
	content.write("tables/harunote_master.csv", "id:int,title:text,place:int\n1,a,0\n");
	EXPECT_EQ(content.pack(), "");
}

TEST(Tables, ANewToolHasWordsAndAPictureOfItsAge)
{
	ContentFolder content;
	// The braces stand for two pictures, inst_bell.png and inst_drum.png. The second sheet gets
	// only the bell.
	content.write("pictures/a.txt",
		"sheet Images/items/inst_images.plist\n    inst_{t=bell,drum}.png 4x4 spirit-orb 1\n"
		"sheet Images/items/inst_images_v2.plist\n    inst_bell.png 4x4 spirit-orb 1\n");
	// The drum gets a description but no isef file. With the frame that it lacks in the second
	// sheet, that makes two reports for row 151.
	for(const char* words : {"inst_eft/isef_bell", "item_desc/itd_bell", "item_desc/itd_drum"})
		content.write("files/zul_data/csv_data/" + std::string(words) + ".vobin", "words");
	const std::string tools =
		"id:int,name:text,prefix:text,kind:text,experience:int,money:int,materials:text,world:int\n"
		"100,鈴,bell,f,1,1,0,0\n150,鈴,bell,z,1,1,0,1\n";
	content.write("tables/item_master.csv", tools);
	EXPECT_EQ(content.pack(), "");
	content.write("tables/item_master.csv", tools + "151,太鼓,drum,g,1,1,0,1\n");
	EXPECT_EQ(content.pack(),
		"tables/item_master.csv:4: expected a file that is in the package, not "
		"zul_data/csv_data/inst_eft/isef_drum.vobin\n"
		"tables/item_master.csv:4: expected a frame of Images/items/inst_images_v2.plist, not inst_drum.png\n");
}

TEST(Tables, ANewMemoryHasItsTaleAndItsPairsTheirCalls)
{
	ContentFolder content;
	const std::string memories = "id:int,key:text,title:text,rare:int,combos:text,cheer:int,photo:int,scene:text,"
								 "lock:text,type:int\n";
	content.write("tables/gc_master.csv", memories + "1,imo,芋,0,1_101+2_101,0,1,0,0,0\n2,yoru,夜,1,0,3,1,0,0,0\n");
	// Pair 101 has team 1, so 1_101 is accepted in the first memory and 2_101 is not.
	content.write("tables/gc_combo_master.csv",
		"id:int,name:text,unused:int,team:int,talk:int,percent:int,effect:text\n101,芋,0,1,1,150,heal+8\n");
	// The whole answer is compared, so the order counts too: reports are grouped by the kind of
	// file, not by row. The two memories differ in rare, combos and cheer, and their needs differ
	// with them: a meeting for imo, an event for yoru, and an flc table for yoru alone.
	EXPECT_EQ(content.pack(), "tables/gc_master.csv:2: expected PAIR_ATTACK as gc_combo_master has them, not 2_101\n"
							  "tables/gc_combo_master.csv:2: expected a file that is in the package, not "
							  "zul_data/talk_data/combo/nagi_kosuke_sp_1.vocht\n"
							  "tables/gc_master.csv:2: expected a file that is in the package, not "
							  "zul_data/csv_data/flashgc/flb_imo.vobin\n"
							  "tables/gc_master.csv:3: expected a file that is in the package, not "
							  "zul_data/csv_data/flashgc/flb_yoru.vobin\n"
							  "tables/gc_master.csv:2: expected a file that is in the package, not "
							  "zul_data/gc_meeting/txt/gc_imo.vomtg\n"
							  "tables/gc_master.csv:3: expected a file that is in the package, not "
							  "zul_data/event_data/gc_events/gc_yoru.voevt\n"
							  "tables/gc_master.csv:2: expected a file that is in the package, not "
							  "zul_data/talk_data/gctalk/gct_imo.vocht\n"
							  "tables/gc_master.csv:3: expected a file that is in the package, not "
							  "zul_data/talk_data/gctalk/gct_yoru.vocht\n"
							  "tables/gc_master.csv:3: expected a file that is in the package, not "
							  "zul_data/csv_data/flashchkt/flc_yoru.vobin\n");
}

struct Fault
{
	// Replaces tables/x.csv; the report beside it has to match to the last newline.
	const char* text;
	const char* report;
};

class TableFaults : public testing::TestWithParam<Fault>
{};

TEST_P(TableFaults, NameFileAndLineAndKeepTheLastPackage)
{
	ContentFolder content;
	content.write("tables/x.csv", "id:int,name:text\n1,good\n");
	ASSERT_EQ(content.pack(), "");
	const std::string good = content.read("zul_data/csv_data/x.vobin");
	// read answers with the word missing when there is no such file. Without this check two
	// missing tables would be equal below and prove nothing.
	ASSERT_NE(good, "missing");
	content.write("tables/x.csv", GetParam().text);
	// Nothing is wrong with this file, but it mustn't reach the package either: one fault holds
	// back everything that was packed with it.
	content.write("files/new.txt", "new");
	EXPECT_EQ(content.pack(), GetParam().report);
	EXPECT_EQ(content.read("zul_data/csv_data/x.vobin"), good);
	EXPECT_EQ(content.read("new.txt"), "missing");
}

INSTANTIATE_TEST_SUITE_P(All, TableFaults,
	testing::Values(Fault{"id:int,name:text\n1,a\n2\n", "tables/x.csv:3: expected 2 cells, not 1\n"},
		Fault{"id:int,name:text\n# note\n\none,a\n", "tables/x.csv:4: expected a whole number for id, not one\n"},
		Fault{"id:int,name:text\n1,\"two\nlines\"\n2,a@b\n",
			"tables/x.csv:4: expected a text without \"@\" for name, not a@b\n"},
		Fault{"id:number\n1\n", "tables/x.csv:1: expected `name:type` with int, hundredths, text, ints, counted or "
								"file, not id:number\n"}));
}
