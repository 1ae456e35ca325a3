#pragma once

#include <unistd.h>

#include <filesystem>
#include <string>

// A folder of the test's own, gone at its end: for a save that outlives its game.
struct OwnFolder
{
	OwnFolder() { std::filesystem::create_directories(path); }
	~OwnFolder()
	{
		std::error_code ignored;
		std::filesystem::remove_all(path, ignored);
	}
	OwnFolder(const OwnFolder&) = delete;
	OwnFolder& operator=(const OwnFolder&) = delete;

	// A folder in it.
	std::string operator/(const char* name) const
	{
		std::filesystem::create_directories(path / name);
		return (path / name).string();
	}

	const std::filesystem::path path =
		std::filesystem::temp_directory_path() / ("own-folder-" + std::to_string(getpid()));
};
