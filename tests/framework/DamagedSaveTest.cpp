#include "DamagedSave.h"
#include "Base64.h"
#include "Log.h"
#include "SaveLock.h"
#include "Saved.h"
#include "SmallPackage.h"
#include "SqliteFile.h"
#include "VantoUtil.h"

#include <gmock/gmock.h>

#include <chrono>
#include <csignal>
#include <sys/resource.h>
#include <sys/wait.h>
#include <thread>

namespace {
using News = VantoDBUtil::News;
constexpr int rowCount = 600;
constexpr size_t pageSize = 4096;
const SavedFamily<int> numbers("NUMBER");
const Saved<std::string> tale("TALE");

std::string savePath()
{
	return files::writable() + std::string(VantoDBUtil::saveName);
}

// A long game: values saved again and again, one of them longer than three pages.
std::string longGame()
{
	for(int round = 0; round < 2; ++round)
		for(int id = 0; id < rowCount; ++id)
			numbers[id] = id + round;
	tale = std::string(3 * pageSize, 'x');
	return VantoDBUtil::readSaveFile();
}

int rightNumbers()
{
	int count = 0;
	for(int id = 0; id < rowCount; ++id)
		count += numbers[id] == id + 1;
	return count;
}

// The places of the pages of one of SQLite's types: 10 and 13 are leaves of an index and of a table.
std::vector<size_t> pagesOf(const std::string& save, char type)
{
	std::vector<size_t> places;
	for(size_t place = pageSize; place < save.size(); place += pageSize)
		if(save[place] == type)
			places.push_back(place);
	return places;
}

TEST(DamagedSaves, WhatCanBeReadIsBroughtOver)
{
	const SmallPackage package;
	const std::string whole = longGame();
	const std::vector<size_t> index = pagesOf(whole, 10);
	const std::vector<size_t> table = pagesOf(whole, 13);
	ASSERT_GT(index.size(), 1u);
	ASSERT_GT(table.size(), 2u);

	struct Case
	{
		const char* what;
		size_t place;
		size_t length;
		int leastLeft;
		bool taleIsLeft;
		News news;
	};
	const size_t most = whole.size();
	const Case cases[] = {
		{"nothing", 0, 0, rowCount, true, News::Nothing},
		{"the key index", index[0], pageSize, rowCount, true, News::Rescued},
		{"a page of rows", table[1], pageSize, rowCount - 120, true, News::Rescued},
		{"the file's beginning", 0, pageSize, rowCount, true, News::Rescued},
		{"the later half", most / 2, most, 50, false, News::Rescued},
		{"everything", 0, most, 0, false, News::Lost},
	};
	for(const Case& row : cases)
	{
		std::string damaged = whole;
		damaged.replace(row.place, row.length, std::string(std::min(row.length, most - row.place), '\1'));
		VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
		VantoDBUtil::removeSaveData("svd_damaged.db");
		ASSERT_TRUE(files::write(savePath(), damaged));

		VantoDBUtil::initSaveData();
		EXPECT_EQ(VantoDBUtil::takeNews(), row.news) << row.what;
		EXPECT_EQ(VantoDBUtil::takeNews(), News::Nothing) << row.what;
		EXPECT_GE(rightNumbers(), row.leastLeft) << row.what;
		EXPECT_TRUE(!row.taleIsLeft || tale.get().size() == 3 * pageSize) << row.what;
		EXPECT_EQ(files::read(files::writable() + "svd_damaged.db"), row.news == News::Nothing ? "" : damaged)
			<< row.what;
		// The game goes on, and the next start finds a whole save.
		numbers[7] = 70;
		VantoDBUtil::closeSaveData();
		EXPECT_EQ(numbers[7], 70) << row.what;
		EXPECT_EQ(VantoDBUtil::takeNews(), News::Nothing) << row.what;
	}
}

// A key stands in its row and once more in the index: one bit that turns over in either costs nothing.
TEST(DamagedSaves, ABrokenKeyIsFoundInTheIndex)
{
	const SmallPackage package;
	const std::string whole = longGame();
	const std::string key = base64::encode("NUMBER577");
	int rescued = 0;
	for(size_t place = whole.find(key); place != std::string::npos; place = whole.find(key, place + 1))
		// The one gives another key, the other none.
		for(const char bit : {'\x01', '\x80'})
		{
			std::string damaged = whole;
			damaged[place + 9] ^= bit;
			VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
			ASSERT_TRUE(files::write(savePath(), damaged));
			EXPECT_EQ(rightNumbers(), rowCount) << place << ' ' << int(bit);
			rescued += VantoDBUtil::takeNews() == News::Rescued;
		}
	EXPECT_GE(rescued, 4);
}

// A game that was killed has left its newest values beside the save.
TEST(DamagedSaves, AfterACrashTheNewestValuesCount)
{
	const SmallPackage package;
	std::string damaged = longGame();
	numbers[7] = 70;
	const std::string beside = files::read(savePath() + "-wal");
	ASSERT_FALSE(beside.empty());
	VantoDBUtil::closeSaveData();
	damaged.replace(0, pageSize, pageSize, '\1');
	ASSERT_TRUE(files::write(savePath(), damaged) && files::write(savePath() + "-wal", beside));
	VantoDBUtil::initSaveData();
	EXPECT_EQ(VantoDBUtil::takeNews(), News::Rescued);
	EXPECT_EQ(numbers[7], 70);
	EXPECT_EQ(rightNumbers(), rowCount - 1);
}

// A cut in any place, and bytes turned over anywhere, cost what they hit and never more than that.
TEST(DamagedSaves, NoDamageStopsTheStart)
{
	const SmallPackage package;
	const std::string whole = longGame();
	unsigned random = 1;
	for(int round = 0; round < 60; ++round)
	{
		std::string damaged = whole;
		for(int i = 0; i < 20; ++i)
		{
			random = random * 1103515245 + 12345;
			damaged[(random >> 4) % damaged.size()] ^= static_cast<char>(1 << round % 8);
		}
		if(round % 4 == 0)
			damaged.resize((random >> 4) % damaged.size());
		VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
		VantoDBUtil::removeSaveData("svd_damaged.db");
		ASSERT_TRUE(files::write(savePath(), damaged));
		numbers[7] = 70;
		EXPECT_EQ(numbers[7], 70) << round;
		EXPECT_GT(rightNumbers(), round % 4 == 0 ? -1 : rowCount / 2) << round;
		EXPECT_NE(VantoDBUtil::takeNews(), News::NotSaving) << round;
	}
}

TEST(DamagedSaves, ADamagedValueIsAbsentButNotForgotten)
{
	const SmallPackage package;
	const Saved<int> level("LEVEL", 3);
	EXPECT_EQ(level, 3);
	EXPECT_FALSE(level.isDamaged());
	level = 25;
	damageValue("LEVEL", VantoUtil::Number);
	Log::clear();
	EXPECT_EQ(level, 3);
	EXPECT_FALSE(level.exists());
	EXPECT_TRUE(level.isDamaged());
	EXPECT_THAT(Log::problems(), testing::ElementsAre("error: the saved value LEVEL can't be read"));
	level = 26;
	EXPECT_FALSE(level.isDamaged());

	const Saved<std::string> name("NAME");
	name = "";
	EXPECT_FALSE(name.isDamaged());
}

// As long as it lives, nothing can be written.
class FullDisk
{
public:
	FullDisk()
	{
		std::signal(SIGXFSZ, SIG_IGN);
		getrlimit(RLIMIT_FSIZE, &before_);
		const rlimit full = {1, before_.rlim_max};
		setrlimit(RLIMIT_FSIZE, &full);
	}
	~FullDisk() { setrlimit(RLIMIT_FSIZE, &before_); }
	FullDisk(const FullDisk&) = delete;
	FullDisk& operator=(const FullDisk&) = delete;

private:
	rlimit before_ = {};
};

TEST(DamagedSaves, AFullDiskIsToldOnceAndHoldsNothingUp)
{
	const SmallPackage package;
	numbers[1] = 1;
	Log::clear();
	{
		const FullDisk disk;
		numbers[1] = 2;
		numbers[2] = 3;
		EXPECT_EQ(numbers[1] + numbers[2], 5);
	}
	EXPECT_EQ(VantoDBUtil::takeNews(), News::NotSaving);
	EXPECT_EQ(VantoDBUtil::takeNews(), News::Nothing);
	EXPECT_THAT(Log::problems(), testing::SizeIs(1));

	// Room again: everything is written, not only the newest. When it doesn't last, the player hears of it anew.
	numbers[3] = 4;
	{
		const FullDisk disk;
		numbers[4] = 5;
	}
	EXPECT_EQ(VantoDBUtil::takeNews(), News::NotSaving);
	const std::string saved = VantoDBUtil::readSaveFile();
	VantoDBUtil::removeSaveData(VantoDBUtil::saveName);
	EXPECT_EQ(numbers[2], 0);
	ASSERT_TRUE(VantoDBUtil::replaceSaveFile(saved));
	EXPECT_EQ(numbers[1] + numbers[2] + numbers[3], 9);
}

TEST(DamagedSaves, ANewSaveBeginsAsSoonAsTheDiskHasRoom)
{
	const SmallPackage package;
	{
		const FullDisk disk;
		numbers[1] = 1;
	}
	EXPECT_EQ(VantoDBUtil::takeNews(), News::NotSaving);
	numbers[2] = 2;
	EXPECT_NE(VantoDBUtil::readSaveFile(), "");
}

TEST(DamagedSaves, AFolderNeedsNoSharedMemory)
{
	const SmallPackage package;
	numbers[1] = 1;
	VantoDBUtil::closeSaveData();
	// No file can be opened under this name.
	std::filesystem::create_symlink("nowhere", savePath() + "-shm");
	EXPECT_EQ(numbers[1], 1);
	numbers[2] = 2;
	EXPECT_EQ(VantoDBUtil::takeNews(), News::Nothing);
	EXPECT_NE(VantoDBUtil::readSaveFile(), "");
	EXPECT_EQ(numbers[2], 2);
}

// A first start on a full disk leaves a file with nothing in it, which is no lost save.
TEST(DamagedSaves, AnEmptyFileIsANewSave)
{
	const SmallPackage package;
	ASSERT_TRUE(files::write(savePath(), ""));
	VantoDBUtil::initSaveData();
	EXPECT_EQ(VantoDBUtil::takeNews(), News::Nothing);
	numbers[1] = 1;
	EXPECT_EQ(numbers[1], 1);
}

// Later versions may keep more of each value.
TEST(DamagedSaves, ASaveMayHaveMoreColumns)
{
	const SmallPackage package;
	numbers[1] = 1;
	VantoDBUtil::closeSaveData();
	{
		SqliteFile file(savePath(), SqliteFile::Open::Existing);
		file.run("alter table tbl add column moment integer default 5");
	}
	numbers[2] = 2;
	EXPECT_EQ(numbers[1] + numbers[2], 3);
}

TEST(SaveLocks, OneGameAtATime)
{
	const SmallPackage package;
	const std::string folder = files::writable() + "of the player";
	int ready[2] = {};
	ASSERT_EQ(pipe(ready), 0);
	const pid_t other = fork();
	if(other == 0)
	{
		const SaveLock lock(folder);
		const char sign = lock.isHeldByAnother() ? 'n' : 'y';
		[[maybe_unused]] const ssize_t written = write(ready[1], &sign, 1);
		for(;;)
			pause();
	}
	char sign = 0;
	ASSERT_EQ(read(ready[0], &sign, 1), 1);
	EXPECT_EQ(sign, 'y');
	EXPECT_TRUE(SaveLock(folder).isHeldByAnother());
	// However it ends, and though it may take a moment to.
	std::thread end([=] {
		std::this_thread::sleep_for(std::chrono::milliseconds(200));
		kill(other, SIGKILL);
	});
	EXPECT_FALSE(SaveLock(folder).isHeldByAnother());
	end.join();
	waitpid(other, nullptr, 0);
}
}
