#pragma once

#include "Families.h"
#include "SourceText.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

// A small content folder of its own and the package made from it, both gone at the end.
class ContentFolder
{
public:
	ContentFolder()
	{
		static int count = 0;
		root_ = std::filesystem::temp_directory_path() /
				("content-" + std::to_string(getpid()) + "-" + std::to_string(count++));
		write("pictures/lists.txt", "list zodiac nagi kosuke\n");
	}
	~ContentFolder()
	{
		std::error_code error;
		std::filesystem::remove_all(root_, error);
	}
	ContentFolder(const ContentFolder&) = delete;
	ContentFolder& operator=(const ContentFolder&) = delete;

	void write(const std::string& path, const std::string& text)
	{
		const auto file = source() / path;
		std::filesystem::create_directories(file.parent_path());
		std::ofstream(file, std::ios::binary) << text;
	}
	void remove(const std::string& path) { std::filesystem::remove(source() / path); }

	// What the packer complains about, a line each, with paths below the content folder; empty when all went well.
	std::string pack()
	{
		packing::Problems problems;
		const bool made = packing::packContent(source(), package(), problems);
		std::string all = made || !problems.none() ? "" : "not made";
		const std::string prefix = source().string() + "/";
		for(const auto& text : problems.texts())
			all += (text.starts_with(prefix) ? text.substr(prefix.size()) : text) + "\n";
		return all;
	}
	std::string read(const std::string& path) { return packing::readFile(package() / path).value_or("missing"); }
	std::filesystem::path package() const { return root_ / "package"; }
	std::filesystem::path source() const { return root_ / "source"; }

private:
	std::filesystem::path root_;
};
