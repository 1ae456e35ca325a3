#pragma once

#include "Object.h"

#include <set>
#include <string>
#include <string_view>
#include <vector>

// Content that was downloaded as a zip archive: its tables stand in "data.db", its other files in the writable folder
// with their paths in "idx.db".
class VantoDLDataManager : public Object
{
public:
	static VantoDLDataManager& sharedManager();
	bool init();
	void initDLResourceIndexList();
	static void initDataBase();
	void initGameData() {}

	void unZipDLData(std::string_view archive);
	// Without the leading "Resources/".
	static std::string removeTopDirName(std::string_view path);
	static std::string createEncodedFileName(std::string_view name) { return std::string(name); }
	static void saveDLResourcePathList(const std::vector<std::string>& paths);

	// A table's text; with `existsOnly` just "1" or "0". Keys are paths without the top folder.
	static std::string getGameDataFromDB(std::string_view key, bool existsOnly);
	static bool checkGameDataExist(std::string_view key);
	static std::vector<std::vector<std::string>> getGameDataFromDBAsCSV(std::string_view key);
	static bool saveSingleDataToDataBase(std::string_view key, std::string_view data);

	bool isResourceExist(std::string_view path) const;
	static bool saveFileToWritablePath(std::string_view folder, std::string_view name, std::string_view bytes);
	void saveFileToWritablePathAndSaveList(std::string_view path, std::string_view bytes);

private:
	std::set<std::string, std::less<>> dlResourceIndex_;
};
