#pragma once

#include <string>
#include <string_view>
#include <vector>

// The package that the game ships with, and the folder that belongs to the player.
namespace files {
// Both end in "/".
void setPackage(std::string_view folder);
const std::string& package();
void setWritable(std::string_view folder);
const std::string& writable();
// Where a program keeps its user's data on this machine.
std::string userFolder(std::string_view program);

// Where a file of the package stands: at its root, or below "zul_data/". Absolute paths are taken as they are. Empty
// when it isn't there.
std::string find(std::string_view path);
bool exists(std::string_view path);
// In bytes; 0 when it isn't there.
size_t size(std::string_view path);
// The path of a file that stands in the same folder as another.
std::string beside(std::string_view path, std::string_view name);
// The whole file; empty when it can't be read. Looks as `find` does.
std::string read(std::string_view path);
// Whether a written file is safe from a power cut at once, or from the next `syncFolder` on: that is much faster for
// thousands of files.
enum class Sync
{
	Now,
	Later,
};
// Writes beside the file first and then takes its place, so that a failure leaves the old one. Absolute paths only.
bool write(std::string_view path, std::string_view bytes, Sync sync = Sync::Now);
bool syncFolder(std::string_view path);
bool append(std::string_view path, std::string_view bytes);
bool remove(std::string_view path);
bool makeFolder(std::string_view path);

// A zip archive's files by name, in its order. Empty when the bytes aren't one, or one that is damaged. The names are
// the archive's own: whoever writes them to a folder checks them first.
struct ZipEntry
{
	std::string name;
	std::string bytes;
};
std::vector<ZipEntry> unzip(std::string_view archive);
}
