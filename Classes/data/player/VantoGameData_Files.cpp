/*
 * Passes requests for content files on to GameFiles and those for changing bytes to VantoEncrypt,
 * keeping no state of its own. Only the CSV functions do work here: one cuts a whole table into
 * rows and cells, the others read a single cell by the rules of MasterRow.
 */
#include "GameFiles.h"
#include "MasterTable.h"
#include "VantoEncrypt.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

std::string VantoGameData::getGameData(std::string_view name, int kind)
{
	return GameFiles::getGameData(name, kind);
}

std::string VantoGameData::getBinaryData(std::string_view path, bool scrambledNames)
{
	return GameFiles::getBinaryData(path, scrambledNames);
}

std::string VantoGameData::getBinaryDataFromLocal(std::string_view path, bool scrambledNames)
{
	return GameFiles::getBinaryDataFromLocal(path, scrambledNames);
}

std::vector<Data> VantoGameData::getVormaBinaryData(std::string_view path)
{
	return GameFiles::getVormaBinaryData(path);
}

std::vector<std::vector<std::string>> VantoGameData::getCsvData(std::string_view name)
{
	std::vector<std::vector<std::string>> rows;
	// The pieces are strings of their own, so the file's text need not outlive the split. Empty
	// lines give no row: a row's index counts only the lines with content.
	for(const std::string& line : VantoUtil::splitString(GameFiles::getGameData(name, GameFiles::Tables), "\n"))
		if(!line.empty())
			rows.push_back(VantoUtil::splitString(line, ","));
	return rows;
}

std::string VantoGameData::parseCSV_String0(std::string_view cell)
{
	// The cell is wrapped as a row with one column, hence column 0, so that it is read just as a
	// cell of a MasterTable would be. The row gets the address of data, which must live until the
	// result is made.
	const Data data(cell);
	return MasterRow(&data, 1).textOrNone(0);
}

std::vector<int> VantoGameData::parseCSV_StringArray(std::string_view cell)
{
	const Data data(cell);
	return MasterRow(&data, 1).numbers(0);
}

std::map<int, int> VantoGameData::parseCSV_StringHash(std::string_view cell)
{
	const Data data(cell);
	return MasterRow(&data, 1).pairs(0);
}

std::string VantoGameData::createZulDataPath(std::string_view path)
{
	return GameFiles::createZulDataPath(path);
}

std::string VantoGameData::createEncryptedDirPath(std::string_view path)
{
	return GameFiles::createEncryptedDirPath(path);
}

bool VantoGameData::writeGameDataFile(std::string_view path, std::string_view bytes)
{
	return GameFiles::writeGameDataFile(path, bytes);
}

void VantoGameData::downLoadResource(std::string_view name, int kind)
{
	GameFiles::downLoadResource(name, kind);
}

std::string VantoGameData::getResourceFullPath(std::string_view name, int kind)
{
	return GameFiles::getResourceFullPath(name, kind);
}

void VantoGameData::unZipDLData(std::string_view archive)
{
	GameFiles::unZipDLData(archive);
}

void VantoGameData::encryptoByteData(std::string& bytes)
{
	VantoEncrypt::encryptoByteData(bytes);
}

void VantoGameData::decryptoByteData(std::string& bytes)
{
	VantoEncrypt::decryptoByteData(bytes);
}

bool VantoGameData::isCached(std::string_view path)
{
	return GameFiles::isCached(path);
}

void VantoGameData::setCache(std::string_view path)
{
	GameFiles::setCache(path);
}

void VantoGameData::clearCache()
{
	GameFiles::clearCache();
}
