#pragma once

#include "Files.h"
#include "Tables.h"
#include "VantoDBUtil.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <string>

// A package and a save folder of the test's own, both empty at first and gone at the end.
class SmallPackage
{
public:
	SmallPackage()
	{
		std::filesystem::create_directories(root_ / "package");
		std::filesystem::create_directories(root_ / "save");
		files::setPackage((root_ / "package/").string());
		files::setWritable((root_ / "save/").string());
	}
	~SmallPackage()
	{
		VantoDBUtil::closeSaveData();
		std::error_code error;
		std::filesystem::remove_all(root_, error);
	}
	SmallPackage(const SmallPackage&) = delete;
	SmallPackage& operator=(const SmallPackage&) = delete;

	void write(const std::string& path, std::string_view bytes) const
	{
		const std::filesystem::path file = root_ / "package" / path;
		std::filesystem::create_directories(file.parent_path());
		ASSERT_TRUE(files::write(file.string(), bytes));
	}
	// A master table by its name below "csv_data", from the text that the packer takes.
	void table(const std::string& name, std::string_view text) const
	{
		packing::Problems problems;
		write("zul_data/csv_data/" + name + ".vobin", packing::tableFromText(text, name, problems));
		ASSERT_TRUE(problems.none()) << name;
	}

private:
	std::filesystem::path root_ =
		std::filesystem::temp_directory_path() / ("small-package-" + std::to_string(getpid()));
};
