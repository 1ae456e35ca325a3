/*
 * Builds small tables, archives and server answers in memory and checks what the loaders make of
 * them, whether whole, cut short or lying about their own sizes. The bytes come from two small
 * helpers and are either decoded directly or put into a SmallPackage and read back through the
 * public calls. The log is shared state, so a test clears it before the step whose problems it
 * counts. The web test depends on the order of its requests, since the server's answers are used
 * up one after another.
 */
#include "GameFiles.h"
#include "Archive.h"
#include "ByteReader.h"
#include "GameEnvironmentVariables.h"
#include "Http.h"
#include "Log.h"
#include "LoopbackServer.h"
#include "MasterTable.h"
#include "SmallPackage.h"
#include "VantoDLDataManager.h"
#include "VantoFileUtil.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Four bytes for a number, the lowest first: 258 becomes 02 01 00 00, and -1 becomes four bytes of
// FF.
std::string numbers(std::initializer_list<int> values)
{
	std::string bytes;
	for(const int value : values)
		for(int shift = 0; shift < 32; shift += 8)
			bytes += static_cast<char>(value >> shift);
	return bytes;
}

// The size counts bytes, nulls included. Callers with a null in their text build it with an
// explicit count, as a plain literal would end at the null.
std::string length(const std::string& text)
{
	return numbers({static_cast<int>(text.size())}) + text;
}

// Every kind of cell, and one that nobody knows.
std::string wholeTable()
{
	// Six columns of the kinds 1, 2, 3, 3, 4 and 9, then the texts, then the cells. Kind 2 is kept
	// in hundredths, so -250 reads as -2.5. Kind 3 is an index into the texts split at @: 1 gives
	// the empty one, 2 gives "c", and the x behind the null is ignored. Kind 4 starts with its
	// count, 3, and spreads into the cells 7, 8 and 9. The 5 of the unknown kind gives an empty
	// Data.
	return numbers({6, 1, 2, 3, 3, 4, 9}) + length(std::string("a@@c\0x", 6)) +
		   numbers({-250, -250, 1, 2, 3, 7, 8, 9, 5});
}

TEST(MasterTables, EveryKindOfCell)
{
	Log::clear();
	EXPECT_THAT(GameFiles::decodeTable(wholeTable(), "whole"), ElementsAre(-250, -2.5, "", "c", 7, 8, 9, Data()));
	// No columns, and texts that are nothing but the closing null: an empty result, yet no problem
	// for the decoder.
	EXPECT_THAT(GameFiles::decodeTable(numbers({0, 1}) + '\0', "empty"), IsEmpty());
	EXPECT_THAT(Log::problems(), IsEmpty());
}

TEST(MasterTables, BrokenOnesGiveWhatIsWhole)
{
	const std::string table = wholeTable();
	const size_t cells = GameFiles::decodeTable(table, "whole").size();
	// Cut at each byte in turn, the table must lose at least one cell and log exactly one problem,
	// so a failed reader must not go on complaining.
	for(size_t size = 0; size < table.size(); ++size)
	{
		Log::clear();
		EXPECT_LT(GameFiles::decodeTable(table.substr(0, size), "cut").size(), cells) << size;
		EXPECT_THAT(Log::problems(), SizeIs(1)) << size;
	}
	// In turn: more columns than there are bytes, a negative column count, a text size of -5, a
	// list that claims two thousand million entries, and a text index of -1.
	for(const std::string& lying : {numbers({2147483647, 1}), numbers({-1, 1}), numbers({1, 1, -5, 3}),
			numbers({1, 4}) + length("a") + numbers({2000000000, 1}), numbers({1, 3}) + length("a") + numbers({-1})})
	{
		Log::clear();
		GameFiles::decodeTable(lying, "lying");
		EXPECT_THAT(Log::problems(), SizeIs(1));
	}
}

TEST(MasterTables, RowsReadTheirCells)
{
	const SmallPackage package;
	package.write("zul_data/csv_data/t.vobin", numbers({6, 3, 3, 1, 3, 3, 1}) +
												   length(std::string("0@1_20+2_30+2_31@a+b\0", 21)) +
												   numbers({0, 1, 5, 2, 1, 0}));
	// The cells are cut into rows of four. The file has six, so the last two make no whole row and
	// are dropped.
	const MasterTable table("csv_data/t.vobin", 4);
	ASSERT_EQ(table.count(), 1);
	const MasterRow& row = table[0];
	EXPECT_EQ(row.text(0), "0");
	// A cell "0" stands for no text: text() hands it out as it is, textOrNone() and texts() give
	// nothing, while numbers() still reads a 0.
	EXPECT_EQ(row.textOrNone(0), "");
	EXPECT_THAT(row.texts(0), IsEmpty());
	EXPECT_THAT(row.numbers(0), ElementsAre(0));
	// Key 2 is given twice, as 2_30 and 2_31, and the later one wins.
	EXPECT_EQ(row.pairs(1), (std::map<int, int>{{1, 20}, {2, 31}}));
	EXPECT_EQ(row.lines(3), "a\nb");
	// Past the row's four cells a number reads as 0.
	EXPECT_EQ(row.number(9), 0);

	Log::clear();
	EXPECT_EQ(MasterTable("csv_data/none.vobin", 4).count(), 0);
	EXPECT_THAT(Log::problems(), ElementsAre("missing: zul_data/csv_data/none.vobin"));
	// decodeTable takes a table without cells quietly, but MasterTable logs one problem for it, as
	// it does for an empty file.
	for(const std::string& nothing : {std::string(), numbers({0, 1}) + '\0'})
	{
		Log::clear();
		package.write("zul_data/csv_data/t.vobin", nothing);
		EXPECT_EQ(MasterTable("csv_data/t.vobin", 4).count(), 0);
		EXPECT_THAT(Log::problems(), SizeIs(1));
	}
}

TEST(MasterTables, ConvertedOnes)
{
	const SmallPackage package;
	const std::string table = numbers({2, 2, 1, 2, 1, 1}) + length(std::string("x,y\0", 4)) + numbers({7, 2, 8, 0});
	package.write("c.bin", table);
	EXPECT_THAT(VantoFileUtil::getConvertedCsvFile("c.bin"), ElementsAre(ElementsAre("7", "y"), ElementsAre("8", "0")));
	package.write("c.bin", table.substr(0, table.size() - 1));
	// One byte short, the second row is incomplete and left out, and the first survives.
	EXPECT_THAT(VantoFileUtil::getConvertedCsvFile("c.bin"), SizeIs(1));
	// The texts take four bytes. Index 3 is their closing null and gives an empty cell without
	// complaint; 4 and -1 lie outside and give the same cell with one problem each.
	for(const auto& [index, problems] : std::map<int, size_t>{{3, 0}, {4, 1}, {-1, 1}})
	{
		Log::clear();
		package.write("c.bin", numbers({1, 1, 2, 1, 0}) + length(std::string("x,y\0", 4)) + numbers({index}));
		EXPECT_THAT(VantoFileUtil::getConvertedCsvFile("c.bin"), ElementsAre(ElementsAre(""))) << index;
		EXPECT_THAT(Log::problems(), SizeIs(problems)) << index;
	}
}

TEST(ByteReaders, StopAtTheEnd)
{
	ByteReader reader(numbers({5, 2, 1}) + "ab");
	EXPECT_EQ(reader.i32(), 5);
	// The list claims two numbers, but for the second just the two bytes "ab" are left, so the
	// whole list is dropped. From then on the reader stays failed and gives zeros and empty texts.
	EXPECT_THAT(reader.numbers(), IsEmpty());
	EXPECT_FALSE(reader.good());
	EXPECT_EQ(reader.i32(), 0);
	EXPECT_EQ(reader.text(), "");
}

TEST(GameFileSources, NamesFromOutside)
{
	for(const char* name : {"a.png", "zul_data/a/b.png", "a..b/c"})
		EXPECT_TRUE(GameFiles::isSafeName(name)) << name;
	// Besides paths that lead out of the folder, names of database files are refused in subfolders
	// too, along with their -wal and -journal companions. Two dots count as a way out when they
	// are a whole path part, not inside a name like a..b.
	for(const char* name : {"", "/etc/x", "../x", "a/../../x", "a/..", "svd.db", "./svd.db", "a//svd.db-wal", "data.db",
			"a\\..\\b", "idx.db-journal", "data.db/x"})
		EXPECT_FALSE(GameFiles::isSafeName(name)) << name;
}

TEST(GameFileSources, ArchivesStayInTheirFolder)
{
	const SmallPackage package;
	VantoUtil::setValueToUserDefault("key", 5, VantoUtil::Number);
	const std::string mixed =
		archive({{"../out.txt", "x"}, {"/tmp/out.txt", "x"}, {"svd.db", "x"}, {"db_data/../../a.csv", "x"},
			{"__MACOSX/b.png", "x"}, {"Resources/img/b.png", "picture"}, {"Resources/db_data/a.csv", "1,2\n3,"}});
	Log::clear();
	GameFiles::unZipDLData(mixed);
	// Refused are the two entries that climb out by .., the absolute path and svd.db. The __MACOSX
	// entry is skipped without a word.
	EXPECT_THAT(Log::problems(), SizeIs(4));
	EXPECT_EQ(files::read(files::writable() + "Resources/img/b.png"), "picture");
	EXPECT_FALSE(files::exists(files::writable() + "../out.txt"));
	EXPECT_FALSE(files::exists(files::writable() + "__MACOSX/b.png"));
	// The svd.db in the archive didn't take the place of the save.
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 5);

	Log::clear();
	VantoDLDataManager& downloads = VantoDLDataManager::sharedManager();
	downloads.unZipDLData(mixed);
	EXPECT_THAT(Log::problems(), SizeIs(4));
	// The comma at the end of "3," adds no empty cell, and the file is found without the Resources
	// folder it was packed in.
	EXPECT_THAT(VantoDLDataManager::getGameDataFromDBAsCSV("db_data/a.csv"),
		ElementsAre(ElementsAre("1", "2"), ElementsAre("3")));
	EXPECT_FALSE(VantoDLDataManager::checkGameDataExist("db_data/../../a.csv"));
	EXPECT_TRUE(downloads.isResourceExist("img/b.png"));
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 5);

	Log::clear();
	// Half an archive is one problem, not one for each entry.
	downloads.unZipDLData(mixed.substr(0, mixed.size() / 2));
	EXPECT_THAT(Log::problems(), SizeIs(1));
}

// A developer's machine takes the content from a server, and goes on with its copies when that is away.
TEST(GameFileSources, WebServer)
{
	const SmallPackage package;
	// The order of use: the settings at the start, the map, its failed second request, the
	// temporary values, and the two files that belong to one effect.
	const LoopbackServer server({httpAnswer("200 OK", "EFFECT_IS_WEB=0\nSOUND_IS_WEB = 3"), httpAnswer("200 OK", "map"),
		httpAnswer("404 Not Found", "no such file"), httpAnswer("200 OK", "a=1\nb=2=3\nc="),
		httpAnswer("200 OK", "moves"), httpAnswer("200 OK", "sheet")});
	const std::string root = server.address("/");
	package.write("conf/conf.txt", "ZUL_ENVIRONMENT_ROOT=" + root + "\nDATA_ROOT=" + root + "\nENABLE_DEBUG_CACHE=1");
	GameEnvironmentVariables& environment = GameEnvironmentVariables::sharedManager();
	environment.initEnvironmentsForDevelopment();
	EXPECT_EQ(environment.sourceOf(1), DataSource::Package);
	EXPECT_EQ(environment.sourceOf(2), DataSource::LocalCopy);
	EXPECT_EQ(environment.sourceOf(3), DataSource::Web);

	EXPECT_EQ(GameFiles::getGameData("stage", 12), "map");
	// It isn't asked for again.
	EXPECT_EQ(GameFiles::getGameData("stage", 12), "map");
	GameFiles::clearCache();
	// The 404 gives nothing, but the copy written earlier stays as it was.
	EXPECT_EQ(GameFiles::getGameData("stage", 12), "");
	EXPECT_EQ(GameFiles::getBinaryDataFromLocal("qtmp/stage", false), "map");

	environment.loadTempVals();
	EXPECT_EQ(environment.getTempVal_Int("a"), 1);
	// A line with a second = is dropped as a whole.
	EXPECT_EQ(environment.getTempVal_String("b"), "");

	GameFiles::downLoadResource("rain.sam", 3);
	// The first call fetched rain.sam and rain.plist, which used up the last two answers. Neither
	// this repeat nor the picture below, whose kind comes from the package, has an answer left.
	GameFiles::downLoadResource("rain.sam", 3);
	GameFiles::downLoadResource("rain.png", 1);
	EXPECT_EQ(files::read(GameFiles::getResourceFullPath("rain.plist", 3)), "sheet");
	EXPECT_EQ(GameFiles::getResourceFullPath("a.png", 1), "zul_data/Images/a.png");
	EXPECT_EQ(GameFiles::getResourceFullPath("a.mp3", 2), "a.mp3");
	http::shutDown();
	EXPECT_THAT(server.asked(), testing::HasSubstr("GET /Effects/rain.plist"));
}
}
