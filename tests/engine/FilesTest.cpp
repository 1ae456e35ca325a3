/*
 * Checks finding, reading and writing files and unpacking archives against real folders on disk.
 * The fixture builds a package folder and a save folder below the temporary directory, points
 * `files` at both and deletes them afterwards. The tests share one folder name per process, so
 * they rely on that clean-up.
 */
#include "Files.h"
#include "Archive.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

namespace {
class Files : public testing::Test
{
protected:
	Files()
	{
		files::makeFolder(folder_ + "package/zul_data/csv_data");
		files::makeFolder(folder_ + "save");
		files::setPackage(folder_ + "package");
		files::setWritable(folder_ + "save");
	}
	~Files() override
	{
		// With an error code given, `remove_all` reports failure there and doesn't throw for it,
		// which would end the program from a destructor.
		std::error_code ignored;
		std::filesystem::remove_all(folder_, ignored);
	}

	const std::string folder_ =
		(std::filesystem::temp_directory_path() / ("files-" + std::to_string(getpid()))).string() + "/";
};

TEST_F(Files, AreFoundAtTheRootAndBelowTheContent)
{
	EXPECT_EQ(files::writable(), folder_ + "save/");
	ASSERT_TRUE(files::write(folder_ + "package/plain.txt", "plain"));
	// The same name exists at the root and below `zul_data`; the root is expected to win.
	ASSERT_TRUE(files::write(folder_ + "package/zul_data/plain.txt", "hidden by the first"));
	// The length is given because the text would otherwise end at its zero byte.
	ASSERT_TRUE(files::write(folder_ + "package/zul_data/csv_data/table.vobin", std::string("a\0b", 3)));
	EXPECT_EQ(files::read("plain.txt"), "plain");
	EXPECT_EQ(files::read("csv_data/table.vobin"), std::string("a\0b", 3));
	EXPECT_EQ(files::find(folder_ + "package/plain.txt"), folder_ + "package/plain.txt");
	// A folder such as `csv_data` counts as not found, just like a missing file.
	for(const char* path : {"", "csv_data", "none.txt", "/none.txt"})
	{
		EXPECT_EQ(files::find(path), "") << path;
		EXPECT_EQ(files::read(path), "") << path;
	}
}

TEST_F(Files, AFailedWriteLeavesTheOldFile)
{
	const std::string path = folder_ + "save/note";
	ASSERT_TRUE(files::write(path, "old"));
	// Where the new file would be made stands a folder, so that nothing can be written.
	ASSERT_TRUE(files::makeFolder(path + ".new"));
	EXPECT_FALSE(files::write(path, "new"));
	EXPECT_EQ(files::read(path), "old");
	ASSERT_TRUE(files::remove(path + ".new"));
	EXPECT_TRUE(files::write(path, "new"));
	EXPECT_TRUE(files::append(path, "er"));
	EXPECT_EQ(files::read(path), "newer");
	// Appending doesn't make the missing folder.
	EXPECT_FALSE(files::append(folder_ + "nowhere/note", "x"));
}

TEST_F(Files, ArchivesAreReadWholeOrNotAtAll)
{
	const std::string longText(100'000, 'x');
	const std::string whole = archive({{"a.txt", "one"}, {"folder/日本.txt", longText}, {"empty", ""}});
	const std::vector<files::ZipEntry> entries = files::unzip(whole);
	ASSERT_EQ(entries.size(), 3u);
	EXPECT_EQ(entries[0].bytes, "one");
	EXPECT_EQ(entries[1].name, "folder/日本.txt");
	EXPECT_EQ(entries[1].bytes, longText);

	EXPECT_TRUE(files::unzip("").empty());
	EXPECT_TRUE(files::unzip("no archive at all").empty());
	for(size_t length = 0; length < whole.size(); ++length)
		EXPECT_TRUE(files::unzip(std::string_view(whole).substr(0, length)).empty()) << length;
	// A flipped bit may be harmless, as in a date, but never gives other bytes.
	for(size_t at = 0; at < whole.size(); ++at)
	{
		std::string broken = whole;
		broken[at] = static_cast<char>(broken[at] ^ 0x10);
		const std::vector<files::ZipEntry> read = files::unzip(broken);
		// Either the archive is refused or the long entry is unchanged.
		EXPECT_TRUE(read.size() != 3 || read[1].bytes == longText) << at;
	}
}
}
