/*
 * Mirrors build/package as a temporary folder of links, from which change() swaps single files for
 * edited copies.
 */
#pragma once

#include "Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <string>

// The shipped package, with some of its files changed.
class ChangedPackage
{
public:
	ChangedPackage()
	{
		namespace fs = std::filesystem;
		const fs::path shipped = fs::absolute("build/package");
		fs::create_directories(folder_);
		for(const auto& entry : fs::recursive_directory_iterator(shipped))
		{
			const fs::path copy = folder_ / fs::relative(entry.path(), shipped);
			// A folder is visited before what it holds, so the link's parent exists.
			entry.is_directory() ? void(fs::create_directory(copy)) : fs::create_symlink(entry.path(), copy);
		}
	}
	~ChangedPackage() { std::filesystem::remove_all(folder_); }
	ChangedPackage(const ChangedPackage&) = delete;
	ChangedPackage& operator=(const ChangedPackage&) = delete;

	template <class Change>
	void change(const std::string& path, Change what)
	{
		const std::string file = folder_ / path;
		std::string bytes = files::read(file);
		what(bytes);
		// Without this the write would follow the link and alter the shipped file.
		std::filesystem::remove(file);
		EXPECT_TRUE(files::write(file, bytes)) << file;
	}
	std::string folder() const { return folder_.string() + "/"; }

private:
	// The process number keeps test programs that run at the same time apart.
	std::filesystem::path folder_ =
		std::filesystem::temp_directory_path() / ("changed-package-" + std::to_string(getpid()));
};
