/*
 * Finds files by name in a package folder, and reads, writes and unpacks them with POSIX calls,
 * the standard library and libzip. Relative names are searched for below the package folder, so
 * that has to be set before they are looked up; writing, appending, syncing and removing use the
 * path as given. File system failures come back as false, 0 or an empty result, and those of
 * writing, appending and syncing are logged as well. The two folders are plain globals without a
 * lock.
 */
#include "Files.h"

#include "Log.h"

#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <memory>
#include <pwd.h>
#include <system_error>
#include <unistd.h>
#include <zip.h>

namespace {
constexpr std::string_view contentFolder = "zul_data/";
// No archive of the game comes near it; a small one that claims more is no honest one.
constexpr size_t largestArchive = 256 << 20;

std::string packageFolder;
std::string writableFolder;

std::string asFolder(std::string_view folder)
{
	std::string path(folder);
	// An empty folder stays empty instead of becoming "/", which would turn relative names into
	// absolute ones.
	if(!path.empty() && path.back() != '/')
		path += '/';
	return path;
}

bool isFile(const std::string& path)
{
	std::error_code failure;
	return std::filesystem::is_regular_file(path, failure);
}

bool writeAll(int file, std::string_view bytes)
{
	// One call may take only a part of the bytes, so the loop goes on with the rest. A call that a
	// signal interrupted is repeated.
	while(!bytes.empty())
	{
		const ssize_t written = ::write(file, bytes.data(), bytes.size());
		if(written < 0 && errno == EINTR)
			continue;
		if(written <= 0)
			return false;
		bytes.remove_prefix(static_cast<size_t>(written));
	}
	return true;
}

// Takes the reason from errno, so it has to run before another call can change that. The result is
// false throughout, which lets callers return it directly.
bool fails(std::string_view what, const std::string& path)
{
	Log::error("can't " + std::string(what) + " " + path + ": " + std::generic_category().message(errno));
	return false;
}

struct CloseEntry
{
	void operator()(zip_file_t* file) const { zip_fclose(file); }
};

struct CloseArchive
{
	// Discarding frees the archive without writing anything back.
	void operator()(zip_t* archive) const { zip_discard(archive); }
};

// The size that the archive states isn't trusted: memory grows with what is really there.
bool readEntry(zip_t* archive, zip_uint64_t index, size_t limit, std::string& bytes)
{
	const std::unique_ptr<zip_file_t, CloseEntry> file(zip_fopen_index(archive, index, 0));
	if(!file)
		return false;
	char part[16384];
	for(;;)
	{
		const zip_int64_t count = zip_fread(file.get(), part, sizeof part);
		// Zero is the end of the entry; a negative count is an error, and what was read until then
		// doesn't count as success.
		if(count <= 0)
			return count == 0;
		// Checked before appending, so the bytes never grow past the limit.
		if(bytes.size() + static_cast<size_t>(count) > limit)
			return false;
		bytes.append(part, static_cast<size_t>(count));
	}
}
}

void files::setPackage(std::string_view folder)
{
	packageFolder = asFolder(folder);
}

const std::string& files::package()
{
	return packageFolder;
}

void files::setWritable(std::string_view folder)
{
	writableFolder = asFolder(folder);
}

const std::string& files::writable()
{
	return writableFolder;
}

std::string files::userFolder(std::string_view program)
{
	const char* data = std::getenv("XDG_DATA_HOME");
	// A relative value is ignored, as the XDG rules ask. With "/srv/data" and the program "game"
	// the result is "/srv/data/game/".
	if(data && *data == '/')
		return asFolder(asFolder(data) + std::string(program));
	const char* home = std::getenv("HOME");
	// Started by a service, the program may know no home; its user has one all the same.
	if(const passwd* user = home && *home ? nullptr : ::getpwuid(::getuid()))
		home = user->pw_dir;
	return asFolder(asFolder(home && *home ? home : "/tmp") + ".local/share/" + std::string(program));
}

std::string files::find(std::string_view path)
{
	if(path.empty())
		return {};
	if(path.front() == '/')
		return isFile(std::string(path)) ? std::string(path) : std::string();
	// The root wins over the content folder: with the package "/app/", "a.png" is tried as
	// "/app/a.png" and then as "/app/zul_data/a.png".
	std::string place = packageFolder + std::string(path);
	if(isFile(place))
		return place;
	place = packageFolder + std::string(contentFolder) + std::string(path);
	return isFile(place) ? place : std::string();
}

size_t files::size(std::string_view path)
{
	std::error_code error;
	// An empty result of the search makes this fail too, so a missing file needs no case of its
	// own.
	const auto size = std::filesystem::file_size(find(path), error);
	return error ? 0 : static_cast<size_t>(size);
}

bool files::exists(std::string_view path)
{
	return !find(path).empty();
}

std::string files::beside(std::string_view path, std::string_view name)
{
	// Without a slash, rfind gives npos, and adding 1 wraps to 0: the folder part is empty and the
	// name stands alone. "fonts/a.fnt" and "b.ttf" give "fonts/b.ttf".
	return std::string(path.substr(0, path.rfind('/') + 1)) + std::string(name);
}

std::string files::read(std::string_view path)
{
	const std::string place = find(path);
	if(place.empty())
		return {};
	const int file = ::open(place.c_str(), O_RDONLY | O_CLOEXEC);
	if(file < 0)
		return {};
	std::string bytes;
	std::error_code failure;
	const std::uintmax_t size = std::filesystem::file_size(place, failure);
	if(!failure)
		bytes.resize(size);
	size_t length = 0;
	while(length < bytes.size())
	{
		const ssize_t count = ::read(file, bytes.data() + length, bytes.size() - length);
		if(count < 0 && errno == EINTR)
			continue;
		if(count <= 0)
			break;
		length += static_cast<size_t>(count);
	}
	::close(file);
	// The file may have become shorter since its size was asked, or reading may have failed
	// midway; only the bytes that arrived are kept.
	bytes.resize(length);
	return bytes;
}

bool files::write(std::string_view path, std::string_view bytes, Sync sync)
{
	const std::string place(path);
	const std::string beside = place + ".new";
	const int file = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
	if(file < 0)
		return fails("write", place);
	// Syncing comes before renaming, so that the final name doesn't point to contents that haven't
	// reached the disk.
	const bool whole = writeAll(file, bytes) && (sync == Sync::Later || ::fsync(file) == 0);
	// Closes in a statement of its own, so the descriptor is released even when writing failed.
	// Closing can report a late write error, which counts as a failure.
	const bool closed = ::close(file) == 0;
	if(whole && closed && std::rename(beside.c_str(), place.c_str()) == 0)
		return true;
	// Logged before the unlink, which may set errno itself.
	fails("write", place);
	::unlink(beside.c_str());
	return false;
}

bool files::syncFolder(std::string_view path)
{
	const int folder = ::open(std::string(path).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	if(folder < 0)
		return fails("sync", std::string(path));
	// Syncs the whole file system that holds the folder, hence one call covers thousands of files
	// written with Sync::Later.
	const bool isSafe = ::syncfs(folder) == 0;
	::close(folder);
	return isSafe || fails("sync", std::string(path));
}

bool files::append(std::string_view path, std::string_view bytes)
{
	const std::string place(path);
	const int file = ::open(place.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0644);
	if(file < 0)
		return fails("write", place);
	// Unlike `write`, this works on the file itself: after a failure, a part of the bytes may
	// remain at its end.
	const bool whole = writeAll(file, bytes);
	const bool closed = ::close(file) == 0;
	return (whole && closed) || fails("write", place);
}

bool files::remove(std::string_view path)
{
	std::error_code failure;
	return std::filesystem::remove(path, failure);
}

bool files::makeFolder(std::string_view path)
{
	std::error_code failure;
	std::filesystem::create_directories(path, failure);
	// Creating answers false for a folder that is already there, so the answer comes from looking
	// at the result.
	return std::filesystem::is_directory(path, failure);
}

std::vector<files::ZipEntry> files::unzip(std::string_view archive)
{
	zip_error_t failure;
	zip_error_init(&failure);
	// The 0 leaves the buffer with the caller; libzip reads from it directly, so the bytes have to
	// outlive the opened archive.
	zip_source_t* source = zip_source_buffer_create(archive.data(), archive.size(), 0, &failure);
	const std::unique_ptr<zip_t, CloseArchive> opened(
		source ? zip_open_from_source(source, ZIP_RDONLY, &failure) : nullptr);
	zip_error_fini(&failure);
	if(!opened)
	{
		// An opened archive owns its source, but after a failed opening the source still has to be
		// freed here.
		zip_source_free(source);
		return {};
	}

	std::vector<ZipEntry> entries;
	// One budget for all entries together: after an entry of 200 MiB, 56 MiB are left for the
	// rest.
	size_t left = largestArchive;
	const zip_int64_t count = zip_get_num_entries(opened.get(), 0);
	for(zip_int64_t i = 0; i < count; ++i)
	{
		const auto index = static_cast<zip_uint64_t>(i);
		const char* name = zip_get_name(opened.get(), index, ZIP_FL_ENC_GUESS);
		ZipEntry entry = {name ? name : "", {}};
		if(entry.name.ends_with('/'))
			continue;
		// Half an archive is worse than none.
		if(!name || !readEntry(opened.get(), index, left, entry.bytes))
			return {};
		left -= entry.bytes.size();
		entries.push_back(std::move(entry));
	}
	return entries;
}
