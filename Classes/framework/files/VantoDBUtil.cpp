#include "VantoDBUtil.h"

#include "Files.h"
#include "Log.h"
#include "SavePages.h"
#include "SqliteFile.h"

#include <array>
#include <cstdio>
#include <filesystem>
#include <map>
#include <optional>
#include <utility>
#include <vector>

namespace {
constexpr const char* createTable =
	"create table if not exists tbl( vkey text primary key , vtype integer, vdat blob ) ";
constexpr std::string_view replaceRow = "replace into tbl(vkey, vtype, vdat) values(?, ?, ?)";

// A save on its way into the place of the player's.
constexpr std::string_view newName = "svd_new.db";

constexpr std::array<std::string_view, 11> snapshots = {"svd_chap3_end.db", "svd_chap4_end.db", "svd_chap5_end.db",
	"svd_chap8_end.db", "svd_chap9_start.db", "svd_chap10_start.db", "svd_chap10_end.db", "svd_chap11_end.db",
	"svd_12_half.db", "svd_chap13_end.db", "svd_chap6_food.db"};

std::string pathOf(std::string_view name)
{
	return files::writable() + std::string(name);
}

// What SQLite leaves beside a file when the program was ended in the middle of something.
void removeJournals(const std::string& path)
{
	for(const char* ending : {"-journal", "-wal", "-shm"})
		files::remove(path + ending);
}

std::vector<VantoDBUtil::News>& news()
{
	static std::vector<VantoDBUtil::News> waiting;
	return waiting;
}

enum class Condition
{
	Sound,
	// Nothing was ever saved in it: the first start came to its end too early.
	Empty,
	Broken,
	// It can't be opened or read at the moment, which says nothing about what is in it.
	Unknown,
};

// A sound save is whole, has its table, and nothing that would act by itself.
Condition conditionOf(const std::string& path)
{
	SqliteFile file(path, SqliteFile::Open::Existing);
	if(!file.isOpen())
		return Condition::Unknown;
	const auto failure = [&file] { return file.isBroken() ? Condition::Broken : Condition::Unknown; };
	SqliteStatement check = file.prepare("pragma integrity_check(1)");
	if(!check.next())
		return failure();
	if(check.text(0) != "ok")
		return Condition::Broken;
	SqliteStatement parts = file.prepare(
		"select count(*), sum(type = 'table' and name = 'tbl'), sum(type in ('trigger', 'view')) from sqlite_master");
	if(!parts.next())
		return failure();
	if(parts.number(0) == 0)
		return Condition::Empty;
	if(parts.number(1) != 1 || parts.number(2) != 0)
		return Condition::Broken;
	return file.prepare("select vkey, vtype, vdat from tbl limit 1").run() ? Condition::Sound : Condition::Broken;
}

std::vector<ONE_DB_DATA> readRows(const std::string& path)
{
	std::vector<ONE_DB_DATA> rows;
	if(!files::exists(path))
		return rows;
	SqliteFile file(path, SqliteFile::Open::Existing);
	SqliteStatement row = file.prepare("select vkey, vtype, vdat from tbl order by rowid");
	while(row.next())
		rows.push_back({row.text(0), row.number(1), row.text(2)});
	return rows;
}

// SQLite stops at the first broken page, and passes over those that it no longer finds.
std::vector<ONE_DB_DATA> readBrokenRows(const std::string& path)
{
	const std::vector<ONE_DB_DATA> found = readRows(path);
	std::vector<ONE_DB_DATA> rows = rowsOnPages(files::read(path));
	rows.insert(rows.end(), found.begin(), found.end());
	return rows;
}

// Into a save that may have rows already.
bool writeRows(const std::string& path, const std::vector<ONE_DB_DATA>& rows)
{
	SqliteFile file(path, SqliteFile::Open::OrCreate);
	if(!file.run(createTable) || !file.run("begin"))
		return false;
	SqliteStatement save = file.prepare(replaceRow);
	for(const ONE_DB_DATA& row : rows)
		if(!save.bindText(1, row.vkey).bind(2, row.vtype).bindBytes(3, row.vdat).run())
			return false;
	return file.run("commit");
}

bool takePlace(const std::string& newSave, const std::string& place)
{
	removeJournals(place);
	return std::rename(newSave.c_str(), place.c_str()) == 0;
}

bool setAside(const std::string& path)
{
	std::string copy = pathOf("svd_damaged.db");
	for(int number = 2; files::exists(copy); ++number)
		copy = pathOf("svd_damaged" + std::to_string(number) + ".db");
	std::error_code failure;
	std::filesystem::copy_file(path, copy, failure);
	Log::error(
		"the save is broken; " + (failure ? "it can't be copied: " + failure.message() : "it is kept as " + copy));
	return !failure;
}

// The broken save stands in its place until the new one is whole. False when it stands there still: then nothing may be
// written.
bool rescue(const std::string& path)
{
	const std::string beside = pathOf(newName);
	VantoDBUtil::removeSaveData(newName);
	if(!setAside(path))
		return false;
	const std::vector<ONE_DB_DATA> rows = readBrokenRows(path);
	if(!writeRows(beside, rows) || !takePlace(beside, path))
		return false;
	news().push_back(rows.empty() ? VantoDBUtil::News::Lost : VantoDBUtil::News::Rescued);
	return true;
}

// The player's save, open as long as nothing replaces the file. Its changes are gathered in a log beside it, so that
// saving doesn't wait for the disk; closing makes it one plain file again.
struct OpenSave
{
	explicit OpenSave(const std::string& where) : path(where)
	{
		isLeftAlone = files::exists(path) && conditionOf(path) == Condition::Broken && !rescue(path);
		if(isLeftAlone)
			return;
		file = SqliteFile(path, SqliteFile::Open::OrCreate);
		prepare();
	}
	// Whether the file can be read with it.
	bool startLog()
	{
		file.run("pragma journal_mode = wal; pragma synchronous = normal");
		return file.run("select count(*) from sqlite_master");
	}
	// On a full disk a new save gets no table: that is tried again with every value.
	void prepare()
	{
		if(!file.isOpen() || save.isPrepared())
			return;
		if(!startLog())
		{
			// A folder that is shared with another machine may have no shared memory. Whoever has the file alone needs
			// none.
			file = SqliteFile(path, SqliteFile::Open::OrCreate);
			file.run("pragma locking_mode = exclusive");
			startLog();
		}
		file.run(createTable);
		save = file.prepare(replaceRow);
		load = file.prepare("select vdat from tbl where vkey = ? and vtype = ?");
		remove = file.prepare("delete from tbl where vkey = ? and vtype = ?");
	}
	~OpenSave()
	{
		if(file.isOpen())
			file.run("pragma journal_mode = delete");
	}
	OpenSave(const OpenSave&) = delete;
	OpenSave& operator=(const OpenSave&) = delete;

	std::string path;
	// Broken and impossible to replace.
	bool isLeftAlone = false;
	SqliteFile file;
	SqliteStatement save;
	SqliteStatement load;
	SqliteStatement remove;
};

std::optional<OpenSave>& openedSave()
{
	// The log is needed to the end.
	Log::problems();
	static std::optional<OpenSave> save;
	return save;
}

// Another one only while it is looked at.
std::string_view openedName = VantoDBUtil::saveName;
// Another save has taken the place of the one that the running game knows.
bool isTakenOver = false;

// Opened anew when the writable folder is another one by now, and tried again when it did not open.
OpenSave& currentSave()
{
	std::optional<OpenSave>& save = openedSave();
	const std::string path = pathOf(openedName);
	if(!save || save->path != path || (!save->file.isOpen() && !save->isLeftAlone))
	{
		save.reset();
		save.emplace(path);
	}
	return *save;
}

// What becomes of one row: without a value it goes.
struct Change
{
	int vtype = 0;
	std::optional<std::string> vdat;
};
using WaitingRows = std::map<std::string, Change, std::less<>>;

// What is to be written. On a full disk it waits here, so that the game can go on, and is tried again with every value
// that follows.
WaitingRows& waitingRows()
{
	static WaitingRows rows;
	static std::string folder;
	if(folder != files::writable())
	{
		rows.clear();
		folder = files::writable();
	}
	return rows;
}

// Values that belong together wait for each other.
int gathering = 0;
// The player has heard that nothing can be saved, and nothing could be since.
bool isFailureTold = false;

bool write(OpenSave& save, const std::string& key, const Change& change)
{
	return change.vdat ? save.save.bindText(1, key).bind(2, change.vtype).bindBytes(3, *change.vdat).run()
					   : save.remove.bindText(1, key).bind(2, change.vtype).run();
}

bool writeWaitingRows()
{
	WaitingRows& rows = waitingRows();
	if(gathering || rows.empty())
		return true;
	OpenSave& save = currentSave();
	save.prepare();
	const bool areSeveral = rows.size() > 1;
	bool isSaved = !areSeveral || save.file.run("begin");
	for(const auto& [key, change] : rows)
		isSaved = isSaved && write(save, key, change);
	if(areSeveral)
		isSaved = isSaved ? save.file.run("commit") : (save.file.run("rollback"), false);
	if(isSaved)
	{
		rows.clear();
		isFailureTold = false;
	}
	return isSaved;
}

// Closes the save. False when a part of it is still elsewhere: in memory, or in the log beside the file.
bool isOneFile()
{
	VantoDBUtil::closeSaveData();
	return waitingRows().empty() && !files::exists(pathOf(openedName) + "-wal");
}

void tellOnceOfFailure()
{
	if(!std::exchange(isFailureTold, true))
		news().push_back(VantoDBUtil::News::NotSaving);
}
}

void VantoDBUtil::initSaveData()
{
	isTakenOver = false;
	currentSave();
}

bool VantoDBUtil::setValueToUserDB(std::string_view vkey, std::string_view vdat, int vtype)
{
	if(isTakenOver)
		return false;
	waitingRows()[std::string(vkey)] = {vtype, std::string(vdat)};
	const bool isSaved = writeWaitingRows();
	if(!isSaved)
		tellOnceOfFailure();
	return isSaved;
}

void VantoDBUtil::together(const std::function<void()>& changes)
{
	++gathering;
	changes();
	--gathering;
	if(!writeWaitingRows())
		tellOnceOfFailure();
}

std::string VantoDBUtil::getValueFromUserDB(std::string_view vkey, int vtype)
{
	const WaitingRows& waiting = waitingRows();
	if(const auto row = waiting.find(vkey); row != waiting.end() && (row->second.vdat || row->second.vtype == vtype))
		return row->second.vtype == vtype ? row->second.vdat.value_or("") : std::string();
	SqliteStatement& load = currentSave().load;
	std::string value = load.bindText(1, vkey).bind(2, vtype).next() ? load.text(0) : std::string();
	load.reset();
	return value;
}

void VantoDBUtil::removeValueFromUserDB(std::string_view vkey, int vtype)
{
	if(isTakenOver)
		return;
	WaitingRows& waiting = waitingRows();
	// A value of another kind stays.
	if(const auto row = waiting.find(vkey); row != waiting.end() && row->second.vdat && row->second.vtype != vtype)
		return;
	waiting[std::string(vkey)] = {vtype, std::nullopt};
	if(!writeWaitingRows())
		tellOnceOfFailure();
}

VantoDBUtil::News VantoDBUtil::takeNews()
{
	if(news().empty())
		return News::Nothing;
	const News first = news().front();
	news().erase(news().begin());
	return first;
}

void VantoDBUtil::closeSaveData()
{
	writeWaitingRows();
	openedSave().reset();
}

void VantoDBUtil::removeSaveData(std::string_view name)
{
	if(name == saveName)
	{
		waitingRows().clear();
		closeSaveData();
	}
	files::remove(pathOf(name));
	removeJournals(pathOf(name));
}

bool VantoDBUtil::copySaveData(std::string_view source, std::string_view destination)
{
	closeSaveData();
	const std::string from = pathOf(source.empty() ? saveName : source);
	if(files::exists(from) && conditionOf(from) != Condition::Sound)
	{
		Log::error("not copied, for it is no whole save: " + from);
		return false;
	}
	return writeRows(pathOf(destination), readRows(from));
}

bool VantoDBUtil::initSaveDataAsRecoverSvd(int snapshot)
{
	if(snapshot < 1 || snapshot > static_cast<int>(snapshots.size()))
		return false;
	const std::string path = "conf/" + std::string(snapshots[static_cast<size_t>(snapshot - 1)]);
	if(!files::exists(path))
	{
		Log::missing(path);
		return false;
	}
	return replaceSaveFile(files::read(path));
}

std::string VantoDBUtil::readSaveFile()
{
	return isOneFile() ? files::read(pathOf(saveName)) : "";
}

bool VantoDBUtil::replaceSaveFile(std::string_view bytes)
{
	const std::string beside = pathOf(newName);
	removeJournals(beside);
	const bool isSound = files::write(beside, bytes) && conditionOf(beside) == Condition::Sound;
	removeJournals(beside);
	if(isSound)
	{
		closeSaveData();
		if(takePlace(beside, pathOf(saveName)))
		{
			waitingRows().clear();
			return true;
		}
	}
	Log::error("the save was not replaced: the new one is broken or could not be written");
	files::remove(beside);
	return false;
}

VantoDBUtil::Takeover VantoDBUtil::takeOverSaveFile(std::string_view bytes, const std::function<bool()>& accept)
{
	const std::string beside = pathOf(newName);
	removeSaveData(newName);
	const auto leaveIt = [](Takeover why) {
		removeSaveData(newName);
		return why;
	};
	if(!isOneFile() || !files::write(beside, bytes))
		return leaveIt(Takeover::NotWritten);
	if(const Condition condition = conditionOf(beside); condition != Condition::Sound)
		return leaveIt(condition == Condition::Unknown ? Takeover::NotWritten : Takeover::Refused);

	// Its rows alone: a table from elsewhere may have rules by which nothing more could be saved.
	const std::vector<ONE_DB_DATA> rows = readRows(beside);
	removeSaveData(newName);
	if(!writeRows(beside, rows))
		return leaveIt(Takeover::NotWritten);

	openedName = newName;
	// On a full disk even reading may fail, and everything would seem to be absent.
	const bool isReadable = rows.empty() || getValueFromUserDB(rows.back().vkey, rows.back().vtype) == rows.back().vdat;
	const bool isAccepted = accept();
	const bool isWritten = isOneFile() && isReadable;
	waitingRows().clear();
	openedName = saveName;
	if(!isAccepted && isReadable)
		return leaveIt(Takeover::Refused);
	if(!isWritten || !takePlace(beside, pathOf(saveName)))
		return leaveIt(Takeover::NotWritten);
	isTakenOver = true;
	return Takeover::Done;
}
