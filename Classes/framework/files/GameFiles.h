#pragma once

#include "Data.h"
#include "Files.h"

#include <string>
#include <string_view>
#include <vector>

// The files of the game's content, wherever they come from: the package, or in development a web server or local
// copies.
namespace GameFiles {
// Which folder a data file lies in.
enum DataKind
{
	Tables = 1,
	Battles = 2,
	Enemies = 3,
	Stories = 4,
	Talks = 5,
	TeaTalks = 6,
	BattleEffectData = 7,
	Lists = 11,
	StageFiles = 12,
	Diaries = 13,
	DevelopmentFiles = 14,
	BattleRules = 15,
	MemoryTalks = 16,
};
enum ResourceKind
{
	Images = 1,
	Sounds = 2,
	Effects = 3,
	Voices = 4,
	EffectSheets = 5,
};

// --- Data, by its path below the content's root, such as "csv_data/item_master.vobin".
std::string getBinaryData(std::string_view path, bool scrambledNames = true);
// A copy in the writable folder.
std::string getBinaryDataFromLocal(std::string_view path, bool scrambledNames);
// By name and kind; the kind picks the folder.
std::string getGameData(std::string_view name, int kind);
std::string folderOfKind(int kind);
// All cells of a ".vobin" table as one flat list. What can't be read whole gives what could be, and a line in the log.
std::vector<Data> getVormaBinaryData(std::string_view path);
std::vector<Data> decodeTable(std::string bytes, std::string_view name);

// --- Pictures, effects and voices.
// Makes sure that a resource from a web server stands in the writable folder.
void downLoadResource(std::string_view name, int kind);
// Where to load it from.
std::string getResourceFullPath(std::string_view name, int kind);

// --- Copies in the writable folder.
// Makes the folders of the path, too. False when nothing was written; what was there before stays then.
bool writeGameDataFile(std::string_view path, std::string_view bytes, files::Sync sync = files::Sync::Now);
// Entries that would land outside the folder, or on a save, are skipped.
void unZipDLData(std::string_view archive);
// What an archive holds, without what a desktop adds to it. One that is cut or damaged holds nothing.
std::vector<files::ZipEntry> readArchive(std::string_view archive);
// Whether a name from outside may be written below the writable folder.
bool isSafeName(std::string_view path);
// "/Effects/x" gives "zul_data/Effects/x".
std::string createZulDataPath(std::string_view path);
// The folder names under which local copies are looked up.
std::string createEncryptedDirPath(std::string_view path);

// --- What was fetched in this run and need not be fetched again, when the development settings say so.
bool isCached(std::string_view path);
void setCache(std::string_view path);
void clearCache();
}
