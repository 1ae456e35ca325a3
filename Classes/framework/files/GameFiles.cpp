/*
 * Reads and writes the game's content by paths below one content folder. The data source chooses
 * between the package, a web server and local copies, and what comes from the server is also kept
 * in the writable folder. Writing goes through one function that checks the name first, for
 * downloads and unpacked archives alike. A set of fetched paths, shared by data and resources,
 * spares a second download while the debug cache is on.
 */
#include "GameFiles.h"

#include "GameEnvironmentVariables.h"
#include "Log.h"
#include "VantoEncrypt.h"
#include "VantoNetworkRequest.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"

#include <algorithm>
#include <array>
#include <set>

namespace {
constexpr std::string_view contentFolder = "zul_data";

// The place in the list is the DataKind. Places 8 to 10 repeat the folders of 4 to 6 and keep the
// later kinds at their numbers, so an entry can't be taken out.
constexpr std::array<std::string_view, 17> dataFolders = {"", "csv_data", "battle_data", "enemy_data", "event_data",
	"talk_data", "kt_meeting", "bt_eft", "event_data", "talk_data", "kt_meeting", "bin", "qtmp", "harunote",
	"blance_debug", "bt_conf", "gc_meeting"};
constexpr std::array<std::string_view, 6> resourceFolders = {"", "Images", "Sounds", "Effects", "Voices", "Effects"};

// The player's save, its copies, and the databases of downloaded tables. What stands beside them under the same name
// with an ending is part of them.
constexpr std::array<std::string_view, 5> databases = {"svd.db", "svd_new.db", "svd_damaged", "data.db", "idx.db"};

// Holds paths below the content folder, such as "Effects/x.sam", without the content folder
// itself.
std::set<std::string, std::less<>> fetchedPaths;

template <size_t count>
std::string_view folderOf(const std::array<std::string_view, count>& folders, int kind)
{
	// An unknown kind gives an empty folder name instead of reading past the list.
	return kind >= 0 && static_cast<size_t>(kind) < count ? folders[static_cast<size_t>(kind)] : "";
}

std::string joined(std::string_view folder, std::string_view name)
{
	return std::string(folder) + "/" + std::string(name);
}

std::string readPackaged(std::string_view path)
{
	const std::string place = joined(contentFolder, path);
	std::string bytes = files::read(place);
	// The caller gets an empty string in both cases; the log tells a missing file from an empty
	// one.
	if(!files::exists(place))
		Log::missing(place);
	else if(bytes.empty())
		Log::error("nothing in the file " + place);
	return bytes;
}

// A file that was fetched but couldn't be kept is still answered.
std::string fetch(std::string_view path)
{
	const std::string place = joined(contentFolder, path);
	if(GameFiles::isCached(path))
		return files::read(files::writable() + place);
	const std::string address = GameEnvironmentVariables::sharedManager().dataRoot + std::string(path);
	std::string bytes = VantoNetworkRequest::getFileAsSync(address);
	// The path is marked only after the file was written, because a cached path is answered from
	// the writable folder without asking the server.
	if(!bytes.empty() && GameFiles::writeGameDataFile(place, bytes))
		GameFiles::setCache(path);
	return bytes;
}
}

std::string GameFiles::getBinaryData(std::string_view path, bool scrambledNames)
{
	switch(GameEnvironmentVariables::sharedManager().dataSource)
	{
	case DataSource::Package:
		return readPackaged(path);
	case DataSource::Web:
		return fetch(path);
	case DataSource::LocalCopy:
		return getBinaryDataFromLocal(path, scrambledNames);
	}
	return {};
}

std::string GameFiles::getBinaryDataFromLocal(std::string_view path, bool scrambledNames)
{
	const std::string place = joined(contentFolder, path);
	return files::read(files::writable() + (scrambledNames ? createEncryptedDirPath(place) : place));
}

std::string GameFiles::getGameData(std::string_view name, int kind)
{
	// Nobody asks for a whole folder.
	return name.empty() ? std::string() : getBinaryData(joined(folderOfKind(kind), name));
}

std::string GameFiles::folderOfKind(int kind)
{
	return std::string(folderOf(dataFolders, kind));
}

// Nothing is reported on failure, and the path stays unmarked, so the next call tries again. A
// freshly fetched "x.sam" asks for "x.plist" as a sheet, and a sheet asks for nothing more, so
// this calls itself once at most.
void GameFiles::downLoadResource(std::string_view name, int kind)
{
	const GameEnvironmentVariables& environment = GameEnvironmentVariables::sharedManager();
	const std::string path = joined(folderOf(resourceFolders, kind), name);
	if(isCached(path) || environment.sourceOf(kind) != DataSource::Web)
		return;
	const std::string bytes = VantoNetworkRequest::getFileAsSync(environment.dataRoot + path);
	if(bytes.empty() || !writeGameDataFile(joined(contentFolder, path), bytes))
		return;
	setCache(path);
	// The sheet of an animation comes with it.
	if(kind == Effects && VantoUtil::findString(name, ".sam"))
		downLoadResource(VantoStringParser::replaceSomeChara(name, ".sam", ".plist"), EffectSheets);
}

std::string GameFiles::getResourceFullPath(std::string_view name, int kind)
{
	// A sound keeps its bare name; neither folder nor source is looked at.
	if(kind == Sounds)
		return std::string(name);
	// A sheet's name has to bring its own folder: "Effects/x.plist" gives
	// "zul_data//Effects/x.plist".
	const std::string path =
		joined(contentFolder, joined(kind == EffectSheets ? "" : folderOf(resourceFolders, kind), name));
	const bool packaged = GameEnvironmentVariables::sharedManager().sourceOf(kind) == DataSource::Package;
	return packaged ? path : files::writable() + path;
}

bool GameFiles::isSafeName(std::string_view path)
{
	// A leading slash would make the path absolute. On Windows a backslash divides folders, too,
	// and the split at "/" below would miss it.
	if(path.empty() || path.front() == '/' || path.find('\\') != std::string_view::npos)
		return false;
	// A folder of a database's name would keep it from being made.
	const auto isForbidden = [](const std::string& part) {
		// Each folder on the way is tested as well as the file name. Comparing beginnings also
		// catches companions such as "svd.db-journal".
		return part == ".." || std::any_of(databases.begin(), databases.end(),
								   [&](std::string_view name) { return part.starts_with(name); });
	};
	const std::vector<std::string> parts = VantoUtil::splitString(path, "/");
	return std::none_of(parts.begin(), parts.end(), isForbidden);
}

bool GameFiles::writeGameDataFile(std::string_view path, std::string_view bytes, files::Sync sync)
{
	if(!isSafeName(path))
	{
		Log::error("not written, for its name: " + std::string(path));
		return false;
	}
	// For "a/b.txt" the folder made is "a" below the writable one. The bytes are written only if
	// that worked.
	const std::string place = files::writable() + std::string(path);
	return files::makeFolder(place.substr(0, place.rfind('/'))) && files::write(place, bytes, sync);
}

std::vector<files::ZipEntry> GameFiles::readArchive(std::string_view archive)
{
	std::vector<files::ZipEntry> entries = files::unzip(archive);
	if(entries.empty())
		Log::error("nothing unpacked: the archive is cut, damaged or empty");
	// These are entries that macOS adds to archives; they are no content.
	std::erase_if(entries, [](const files::ZipEntry& entry) {
		return VantoUtil::findString(entry.name, "__MACOSX") || VantoUtil::findString(entry.name, ".DS_Store");
	});
	return entries;
}

void GameFiles::unZipDLData(std::string_view archive)
{
	// A refused or failed entry doesn't stop the others. Syncing is put off for the single files
	// and asked for once after the last.
	for(const files::ZipEntry& entry : readArchive(archive))
		writeGameDataFile(entry.name, entry.bytes, files::Sync::Later);
	files::syncFolder(files::writable());
}

std::string GameFiles::createZulDataPath(std::string_view path)
{
	// No slash is put in between, so the path has to begin with one.
	return std::string(contentFolder) + std::string(path);
}

std::string GameFiles::createEncryptedDirPath(std::string_view path)
{
	std::vector<std::string> parts = VantoUtil::splitString(path, "/");
	// Each part is encrypted by itself, the file name included, so the slashes stay where they
	// were. The content folder keeps its plain name.
	for(std::string& part : parts)
		if(part != contentFolder)
			part = VantoEncrypt::execSimpleEncrypto(part, true);
	return VantoUtil::joinArray(parts, "/");
}

bool GameFiles::isCached(std::string_view path)
{
	// Paths are recorded whether the cache is on or not; the setting counts only when they are
	// looked up.
	return GameEnvironmentVariables::sharedManager().enableDebugCache && fetchedPaths.contains(path);
}

void GameFiles::setCache(std::string_view path)
{
	fetchedPaths.emplace(path);
}

void GameFiles::clearCache()
{
	// Just the marks go. The files stay in the writable folder and are overwritten by the next
	// successful download.
	fetchedPaths.clear();
}
