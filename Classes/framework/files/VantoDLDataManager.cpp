/*
 * Keeps downloaded content in two SQLite files and the writable folder. An archive is unpacked
 * entry by entry: tables are encrypted into "data.db", other entries are written as files, and the
 * paths of those that were written go to "idx.db" and to a set in memory. That set is filled from
 * "idx.db" by `init` and answers whether a resource exists, so both must be extended together.
 * Tables are read from the database and decrypted at each request.
 */
#include "VantoDLDataManager.h"

#include "Files.h"
#include "GameFiles.h"
#include "SqliteFile.h"
#include "VantoEncrypt.h"
#include "VantoUtil.h"

namespace {
constexpr std::string_view topFolder = "Resources/";
constexpr std::string_view tableFolder = "db_data";

SqliteFile openTables()
{
	SqliteFile file(files::writable() + "data.db", SqliteFile::Open::OrCreate);
	file.run("create table if not exists tbl( vkey text primary key , vdat blob ) ");
	return file;
}

SqliteFile openIndex()
{
	SqliteFile file(files::writable() + "idx.db", SqliteFile::Open::OrCreate);
	file.run("create table if not exists idx_tbl( vkey text primary key ) ");
	return file;
}

bool saveTable(SqliteFile& file, std::string_view key, std::string_view data)
{
	// Encryption changes the bytes in place, so it works on a copy of the caller's data.
	std::string bytes(data);
	VantoEncrypt::encryptoByteData(bytes);
	return file.prepare("replace into tbl(vkey, vdat) values(?, ?)").bindText(1, key).bindBytes(2, bytes).run();
}
}

VantoDLDataManager& VantoDLDataManager::sharedManager()
{
	static const Ref<VantoDLDataManager> manager = create<VantoDLDataManager>();
	return *manager;
}

bool VantoDLDataManager::init()
{
	initDLResourceIndexList();
	return true;
}

void VantoDLDataManager::initDLResourceIndexList()
{
	SqliteFile file = openIndex();
	SqliteStatement row = file.prepare("select vkey from idx_tbl");
	while(row.next())
		dlResourceIndex_.insert(row.text(0));
}

void VantoDLDataManager::initDataBase()
{
	openTables();
}

void VantoDLDataManager::unZipDLData(std::string_view archive)
{
	SqliteFile tables = openTables();
	// One transaction holds all tables of the archive, as SQLite would otherwise commit each row
	// separately.
	tables.run("begin");
	std::vector<std::string> paths;
	for(const files::ZipEntry& entry : GameFiles::readArchive(archive))
	{
		// "Resources/db_data/a.csv" gets the key "db_data/a.csv", while writing and the table
		// check use the full entry name.
		const std::string path = removeTopDirName(entry.name);
		if(GameFiles::isSafeName(entry.name) && VantoUtil::findString(entry.name, tableFolder))
			saveTable(tables, path, entry.bytes);
		else if(GameFiles::writeGameDataFile(entry.name, entry.bytes, files::Sync::Later))
			paths.push_back(path);
	}
	tables.run("commit");
	// Only what is safe on the disk is listed.
	files::syncFolder(files::writable());
	saveDLResourcePathList(paths);
	// `saveDLResourcePathList` is static and can't reach the set, so it is extended here.
	dlResourceIndex_.insert(paths.begin(), paths.end());
}

std::string VantoDLDataManager::removeTopDirName(std::string_view path)
{
	return std::string(path.starts_with(topFolder) ? path.substr(topFolder.size()) : path);
}

void VantoDLDataManager::saveDLResourcePathList(const std::vector<std::string>& paths)
{
	SqliteFile file = openIndex();
	// The path is the primary key, so "replace" lets one that is already listed be saved again
	// without an error.
	SqliteStatement save = file.prepare("replace into idx_tbl(vkey) values(?)");
	file.run("begin");
	for(const std::string& path : paths)
		save.bindText(1, path).run();
	file.run("commit");
}

std::string VantoDLDataManager::getGameDataFromDB(std::string_view key, bool existsOnly)
{
	SqliteFile file = openTables();
	SqliteStatement row = file.prepare("select vdat from tbl where vkey = ?");
	std::string bytes = row.bindText(1, key).next() ? row.bytes(0) : std::string();
	// Answered before decrypting: a row with empty data counts as missing, just like no row.
	if(existsOnly)
		return bytes.empty() ? "0" : "1";
	VantoEncrypt::decryptoByteData(bytes);
	// The text ends at the first zero byte; without one, `find` gives `npos` and all of it is
	// returned.
	return bytes.substr(0, bytes.find('\0'));
}

bool VantoDLDataManager::checkGameDataExist(std::string_view key)
{
	return getGameDataFromDB(key, true) == "1";
}

std::vector<std::vector<std::string>> VantoDLDataManager::getGameDataFromDBAsCSV(std::string_view key)
{
	std::vector<std::vector<std::string>> rows;
	for(const std::string& line : VantoUtil::splitString(getGameDataFromDB(key, false), "\n"))
		rows.push_back(VantoUtil::splitString(line, ","));
	return rows;
}

bool VantoDLDataManager::saveSingleDataToDataBase(std::string_view key, std::string_view data)
{
	SqliteFile file = openTables();
	return saveTable(file, key, data);
}

bool VantoDLDataManager::isResourceExist(std::string_view path) const
{
	return dlResourceIndex_.contains(path);
}

bool VantoDLDataManager::saveFileToWritablePath(std::string_view folder, std::string_view name, std::string_view bytes)
{
	// The parts are joined without a separator: "a" and "b" give "ab", so the folder has to bring
	// its own slash.
	return GameFiles::writeGameDataFile(std::string(folder) + std::string(name), bytes);
}

void VantoDLDataManager::saveFileToWritablePathAndSaveList(std::string_view path, std::string_view bytes)
{
	// A file that couldn't be written must not be listed.
	if(!saveFileToWritablePath("", path, bytes))
		return;
	const std::string key = removeTopDirName(path);
	saveDLResourcePathList({key});
	dlResourceIndex_.insert(key);
}
