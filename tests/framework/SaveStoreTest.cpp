/*
 * Checks how values get into the save database and out of it, and what happens when a save is
 * copied, damaged or replaced. Values go through VantoUtil, which encodes them, and end as rows of
 * one table in a file in the writable folder; some tests open that file with a connection of their
 * own to see the bare rows. The open save and the writable folder are shared by the whole process,
 * so each test that stores something sets up a SmallPackage first. A test that swaps the file
 * underneath removes or closes the running save before it goes on.
 */
#include "Log.h"
#include "Saved.h"
#include "SmallPackage.h"
#include "SqliteFile.h"
#include "VantoEncrypt.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

// The folder is asked for at each call, because tests change it.
std::string savePath(std::string_view name = VantoDBUtil::saveName)
{
	return files::writable() + std::string(name);
}

// All rows of a save as "key kind value", ordered by their keys.
std::vector<std::string> rowsOf(const std::string& path)
{
	std::vector<std::string> rows;
	// Opens an existing file and no other, so a save that was never written can't pass for an
	// empty one.
	SqliteFile file(path, SqliteFile::Open::Existing);
	SqliteStatement row = file.prepare("select vkey, vtype, vdat from tbl order by vkey");
	while(row.next())
		rows.push_back(row.text(0) + " " + std::to_string(row.number(1)) + " " + row.bytes(2));
	return rows;
}

// An empty text is reported as "absent" too, since the store doesn't tell the two apart.
std::string loaded(std::string_view key)
{
	Data value;
	return VantoUtil::getValueFromUserDefault(key, VantoUtil::Text, value) ? value.text() : "absent";
}

void save(std::string_view key, const Data& value)
{
	VantoUtil::setValueToUserDefault(key, value, VantoUtil::Text);
}

// A save is read by other machines and by later versions: its bytes stay as they are.
TEST(SaveStore, RowsByteForByte)
{
	const SmallPackage package;
	VantoUtil::setValueToUserDefault("SKDIFF", 5, VantoUtil::Number);
	VantoUtil::setValueToUserDefault("NAME", "ab", VantoUtil::Text);
	VantoUtil::setValueToUserDefault("EMPTY", "", VantoUtil::Text);
	VantoDBUtil::closeSaveData();
	// The order is that of the encoded keys. Kind 1 is a text and 0 a number. In 270_4_rGI= the 4
	// is the length of the last part, and an empty text still has its row, 0_0_.
	EXPECT_THAT(rowsOf(savePath()), ElementsAre("RU1QVFk= 1 0_0_", "TkFNRQ== 1 270_4_rGI=", "U0tESUZG 0 53_4_NQ=="));

	SqliteFile file(savePath(), SqliteFile::Open::Existing);
	// SQLite keeps the create statement word for word, blanks included, so even its spacing is
	// compared. The join with tbl lets the same row tell how a value is stored.
	SqliteStatement tables = file.prepare("select sql, typeof(vdat) from sqlite_master, tbl where name = 'tbl'");
	ASSERT_TRUE(tables.next());
	EXPECT_EQ(tables.text(0), "CREATE TABLE tbl( vkey text primary key , vtype integer, vdat blob )");
	EXPECT_EQ(tables.text(1), "blob");
}

TEST(SaveStore, KindsAreKeptApart)
{
	const SmallPackage package;
	save("key", "12 apples");
	// The text starts with 12, but it was stored as a text, and asking for a number gives the
	// default.
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 0);
	VantoUtil::setValueToUserDefault("key", "12 apples", VantoUtil::Number);
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 12);
	// A key has one row. Storing it as a number replaced the text instead of standing beside it.
	EXPECT_EQ(loaded("key"), "absent");
	// Removing names a kind as well; with the wrong one the row stays.
	VantoUtil::removeValueFromUserDefault("key", VantoUtil::Text);
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 12);
	VantoUtil::removeValueFromUserDefault("key", VantoUtil::Number);
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("key"), 0);

	Data kept = "as before";
	for(const auto& [kind, empty] :
		std::map<int, Data>{{VantoUtil::Text, ""}, {VantoUtil::List, std::vector<Data>()}, {VantoUtil::Map, Params()}})
	{
		VantoUtil::setValueToUserDefault("empty", empty, kind);
		// An empty value is read as absent whatever its kind, and the variable that should receive
		// it is left alone, so a default put there beforehand survives.
		EXPECT_FALSE(VantoUtil::getValueFromUserDefault("empty", kind, kept)) << kind;
	}
	EXPECT_EQ(kept, "as before");

	// The number takes the place of %d, so levels[3] is the key LV_3_X. Assigning writes straight
	// to the save, and an entry that was never written reads as 0.
	const SavedFamily<int> levels("LV_%d_X");
	levels[3] = -7;
	EXPECT_EQ(VantoUtil::getIntValueUserDefault("LV_3_X"), -7);
	EXPECT_EQ(levels[4], 0);
}

TEST(SaveStore, ListsAndMaps)
{
	const SmallPackage package;
	const Data list = std::vector<std::string>{"a", "", "日本"};
	VantoUtil::setValueToUserDefault("list", list, VantoUtil::List);
	Data read;
	ASSERT_TRUE(VantoUtil::getValueFromUserDefault("list", VantoUtil::List, read));
	EXPECT_EQ(read, list);

	const Params map = {{"text", "I_x"}, {"none", ""}, {"number", -7}, {"lost", 1.5}};
	// Each entry is key==value@, in the order of the keys, with S_ before a text and I_ before a
	// whole number. The 1.5 has no mark and is lost. The text "I_x" comes back as a text, because
	// its own S_ is in front.
	EXPECT_EQ(VantoUtil::serializeHashToString(map), "none==S_@number==I_-7@text==S_I_x@");
	VantoUtil::setValueToUserDefault("map", map, VantoUtil::Map);
	ASSERT_TRUE(VantoUtil::getValueFromUserDefault("map", VantoUtil::Map, read));
	EXPECT_EQ(read.map(), (Params{{"text", "I_x"}, {"none", ""}, {"number", -7}}));
	EXPECT_EQ(VantoUtil::unSerializeStringToHash("broken@a==@b==I@==I_1@"), (Params{{"b", ""}, {"", 1}}));
}

TEST(SaveStore, DamagedValuesAreAbsent)
{
	const std::string text = "風の国 3+5@";
	const std::string stored = VantoEncrypt::createEncryptedString(text);
	EXPECT_EQ(VantoEncrypt::createDecodedString(stored), text);
	// Whatever is cut off the end, the rest must be refused as a whole and not decoded in part.
	for(size_t length = 0; length < stored.size(); ++length)
		EXPECT_EQ(VantoEncrypt::createDecodedString(stored.substr(0, length)), "") << length;
	// Starting from the good 270_4_rGI=, these have a length that is too great, negative or too
	// small, a first number that doesn't fit, a changed or foreign character, missing parts, and
	// numbers too large to hold.
	for(const char* damaged : {"270_400_rGI=", "270_-4_rGI=", "271_4_rGI=", "270_4_rHI=", "270_4_r I=", "270_3_rGI=",
			"_", "__", "99999999999999_99999999999999_a"})
		EXPECT_EQ(VantoEncrypt::createDecodedString(damaged), "") << damaged;

	const std::string folder = "Csv_data.2/db";
	EXPECT_NE(VantoEncrypt::execSimpleEncrypto(folder, true), folder);
	// The flag is the direction: true encodes, false turns it back.
	EXPECT_EQ(VantoEncrypt::execSimpleEncrypto(VantoEncrypt::execSimpleEncrypto(folder, true), false), folder);
	EXPECT_EQ(VantoEncrypt::createMd5Str("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(SaveStore, FailuresAreWrittenToTheLog)
{
	files::setWritable("/nowhere/at/all");
	Log::clear();
	save("key", "value");
	// Must stop here if nothing was logged, as the next line takes the first entry.
	ASSERT_FALSE(Log::problems().empty());
	EXPECT_THAT(Log::problems()[0], HasSubstr("/nowhere/at/all/svd.db"));

	// As soon as there is a folder it goes on.
	const SmallPackage package;
	save("key", "value");
	EXPECT_EQ(loaded("key"), "value");
}

TEST(SaveStore, CopiesMerge)
{
	const SmallPackage package;
	save("both", "old");
	save("only there", "kept");
	EXPECT_TRUE(VantoDBUtil::copySaveData("", "copy.db"));
	// The copy has to hold the same rows as the running save, encoded values included.
	const std::vector<std::string> rows = rowsOf(savePath("copy.db"));
	EXPECT_EQ(rows, rowsOf(savePath()));

	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
	EXPECT_EQ(loaded("both"), "absent");
	save("both", "new");
	// copy.db is already there, so this merges: "both" is overwritten with the new value, while
	// "only there", which the running save no longer has, stays in the copy. The next copy brings
	// it back.
	EXPECT_TRUE(VantoDBUtil::copySaveData("", "copy.db"));
	EXPECT_TRUE(VantoDBUtil::copySaveData("copy.db", VantoDBUtil::saveName));
	EXPECT_EQ(loaded("both"), "new");
	EXPECT_EQ(loaded("only there"), "kept");

	// A missing source counts as an empty save. It isn't created by the attempt, but the target
	// is.
	EXPECT_TRUE(VantoDBUtil::copySaveData("missing.db", "empty.db"));
	EXPECT_TRUE(rowsOf(savePath("empty.db")).empty());
	EXPECT_FALSE(files::exists(savePath("missing.db")));
	EXPECT_TRUE(files::write(savePath("broken.db"), "no save at all"));
	// The source is no database. The copy fails, and the save keeps its values.
	EXPECT_FALSE(VantoDBUtil::copySaveData("broken.db", VantoDBUtil::saveName));
	EXPECT_EQ(loaded("both"), "new");
}

// Whatever comes from outside takes the save's place only when it is one.
TEST(SaveStore, OnlyASaveReplacesTheSave)
{
	const SmallPackage package;
	save("name", "of the package");
	const std::string whole = VantoDBUtil::readSaveFile();
	package.write("conf/svd_chap9_start.db", whole);
	package.write("conf/svd_chap3_end.db", whole.substr(0, whole.size() / 2));
	package.write("conf/svd_chap4_end.db", "");
	{
		SqliteFile file(savePath(), SqliteFile::Open::Existing);
		// Such a file opens as a proper save and holds the right rows, but would empty its table
		// at the first insert. It has to be refused for what it carries besides the rows.
		file.run("create trigger greedy after insert on tbl begin delete from tbl; end");
	}
	package.write("conf/svd_chap5_end.db", VantoDBUtil::readSaveFile());
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);

	save("name", "the player's");
	// Some of these have no file that could be used, others one that is cut, empty or carries the
	// trigger. After each refusal the player's value must still be readable.
	for(const int snapshot : {0, 1, 2, 3, 4, 12})
	{
		EXPECT_FALSE(VantoDBUtil::initSaveDataAsRecoverSvd(snapshot)) << snapshot;
		EXPECT_EQ(loaded("name"), "the player's") << snapshot;
	}

	// A journal of the old save would be played back into the new one.
	EXPECT_TRUE(files::write(savePath("svd.db-journal"), "left over"));
	EXPECT_TRUE(VantoDBUtil::initSaveDataAsRecoverSvd(5));
	EXPECT_EQ(loaded("name"), "of the package");
	// Closed first, so that no side file of an open database is counted below. What is left must
	// be the save alone, without the old journal and without temporary files.
	VantoDBUtil::closeSaveData();
	std::vector<std::string> left;
	for(const auto& file : std::filesystem::directory_iterator(files::writable()))
		left.push_back(file.path().filename());
	EXPECT_THAT(left, ElementsAre(VantoDBUtil::saveName));
}

// Without its key, a value that is saved anew would stand there twice, and the old one be read.
TEST(SaveStore, AReceivedSaveBringsItsRowsAlone)
{
	const SmallPackage package;
	save("progress", "far");
	{
		SqliteFile file(savePath(), SqliteFile::Open::Existing);
		// Leaves the same rows in a table of the same name, but without a primary key.
		file.run("create table bare(vkey, vtype, vdat); insert into bare select * from tbl; drop table tbl; "
				 "alter table bare rename to tbl");
	}
	const std::string received = VantoDBUtil::readSaveFile();
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);

	// Judges the received save by reading a value through the usual calls, so during the takeover
	// those calls must already see the new rows.
	const auto accept = [] { return loaded("progress") == "far"; };
	EXPECT_EQ(VantoDBUtil::takeOverSaveFile(received, accept), VantoDBUtil::Takeover::Done);
	// Opens the save again, as after a start. "further" can then only be read if the key is unique
	// once more.
	VantoDBUtil::initSaveData();
	save("progress", "further");
	EXPECT_EQ(loaded("progress"), "further");
}
}
