#include "VantoDBUtil.h"

#include "Files.h"
#include "Log.h"
#include "SqliteFile.h"

#include <array>
#include <cstdio>
#include <optional>
#include <vector>

namespace {
constexpr const char* createTable =
	"create table if not exists tbl( vkey text primary key , vtype integer, vdat blob ) ";
constexpr std::string_view replaceRow = "replace into tbl values(?, ?, ?)";

constexpr std::array<std::string_view, 10> snapshots = {"svd_chap3_end.db", "svd_chap4_end.db", "svd_chap5_end.db",
	"svd_chap8_end.db", "svd_chap9_start.db", "svd_chap10_start.db", "svd_chap10_end.db", "svd_chap11_end.db",
	"svd_12_half.db", "svd_chap13_end.db"};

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

// The player's save, open as long as nothing replaces the file. Its changes are gathered in a log beside it, so that
// saving doesn't wait for the disk; closing makes it one plain file again.
struct OpenSave
{
	explicit OpenSave(const std::string& where) : path(where), file(path, SqliteFile::Open::OrCreate)
	{
		if(!file.isOpen())
			return;
		file.run("pragma journal_mode = wal; pragma synchronous = normal");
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

// Opened anew when the writable folder is another one by now, and tried again when it did not open.
OpenSave& currentSave()
{
	std::optional<OpenSave>& save = openedSave();
	const std::string path = pathOf(VantoDBUtil::saveName);
	if(!save || !save->file.isOpen() || save->path != path)
	{
		save.reset();
		save.emplace(path);
	}
	return *save;
}

// Whether the file is whole, has the save's table, and nothing that would act by itself.
bool isSave(const std::string& path)
{
	SqliteFile file(path, SqliteFile::Open::Existing);
	if(!file.isOpen())
		return false;
	SqliteStatement check = file.prepare("pragma quick_check(1)");
	if(!check.next() || check.text(0) != "ok")
		return false;
	SqliteStatement parts = file.prepare(
		"select sum(type = 'table' and name = 'tbl'), sum(type in ('trigger', 'view')) from sqlite_master");
	if(!parts.next() || parts.number(0) != 1 || parts.number(1) != 0)
		return false;
	return file.prepare("select vkey, vtype, vdat from tbl limit 1").run();
}

std::vector<ONE_DB_DATA> readRows(const std::string& path)
{
	std::vector<ONE_DB_DATA> rows;
	if(!files::exists(path))
		return rows;
	SqliteFile file(path, SqliteFile::Open::Existing);
	SqliteStatement row = file.prepare("select vkey, vtype, vdat from tbl");
	while(row.next())
		rows.push_back({row.text(0), row.number(1), row.text(2)});
	return rows;
}
}

void VantoDBUtil::initSaveData()
{
	currentSave();
}

bool VantoDBUtil::setValueToUserDB(std::string_view vkey, std::string_view vdat, int vtype)
{
	return currentSave().save.bindText(1, vkey).bind(2, vtype).bindBytes(3, vdat).run();
}

std::string VantoDBUtil::getValueFromUserDB(std::string_view vkey, int vtype)
{
	SqliteStatement& load = currentSave().load;
	std::string value = load.bindText(1, vkey).bind(2, vtype).next() ? load.text(0) : std::string();
	load.reset();
	return value;
}

void VantoDBUtil::removeValueFromUserDB(std::string_view vkey, int vtype)
{
	currentSave().remove.bindText(1, vkey).bind(2, vtype).run();
}

void VantoDBUtil::closeSaveData()
{
	openedSave().reset();
}

void VantoDBUtil::removeSaveData(std::string_view name)
{
	if(name == saveName)
		closeSaveData();
	files::remove(pathOf(name));
	removeJournals(pathOf(name));
}

bool VantoDBUtil::copySaveData(std::string_view source, std::string_view destination)
{
	closeSaveData();
	const std::string from = pathOf(source.empty() ? saveName : source);
	if(files::exists(from) && !isSave(from))
	{
		Log::error("not copied, for it is no whole save: " + from);
		return false;
	}
	const std::vector<ONE_DB_DATA> rows = readRows(from);
	SqliteFile file(pathOf(destination), SqliteFile::Open::OrCreate);
	if(!file.run(createTable) || !file.run("begin"))
		return false;
	SqliteStatement save = file.prepare(replaceRow);
	for(const ONE_DB_DATA& row : rows)
		if(!save.bindText(1, row.vkey).bind(2, row.vtype).bindBytes(3, row.vdat).run())
			return false;
	return file.run("commit");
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
	closeSaveData();
	return files::read(pathOf(saveName));
}

bool VantoDBUtil::replaceSaveFile(std::string_view bytes)
{
	const std::string place = pathOf(saveName);
	const std::string beside = pathOf("svd_new.db");
	removeJournals(beside);
	const bool sound = files::write(beside, bytes) && isSave(beside);
	removeJournals(beside);
	if(sound)
	{
		closeSaveData();
		removeJournals(place);
		if(std::rename(beside.c_str(), place.c_str()) == 0)
			return true;
	}
	Log::error("the save was not replaced: the new one is broken or could not be written");
	files::remove(beside);
	return false;
}
