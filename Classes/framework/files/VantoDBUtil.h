#pragma once

#include <functional>
#include <string>
#include <string_view>

// One row of a save as it is stored.
struct ONE_DB_DATA
{
	std::string vkey;
	int vtype = 0;
	std::string vdat;
};

// The player's save: one SQLite file in the writable folder, a row for each key. Whoever saves a value goes through
// VantoUtil. File names are those of the writable folder.
class VantoDBUtil
{
public:
	static constexpr std::string_view saveName = "svd.db";

	// Makes the file and its table when they aren't there. A broken save is set aside as "svd_damaged.db", or with a
	// number behind it, and whatever can still be read of it takes its place.
	static void initSaveData();
	// False, and a line in the log, when it can't be saved now: it counts all the same, and is tried again with the
	// next.
	static bool setValueToUserDB(std::string_view vkey, std::string_view vdat, int vtype);
	// What is saved or removed meanwhile is written at its end: all of it, or nothing.
	static void together(const std::function<void()>& changes);
	// "" when there is no such row.
	static std::string getValueFromUserDB(std::string_view vkey, int vtype);
	static void removeValueFromUserDB(std::string_view vkey, int vtype);

	// What the player has to hear about the save. Each news is answered once.
	enum class News
	{
		Nothing,
		// The save was broken: what could be read of it was brought over, or there was nothing left.
		Rescued,
		Lost,
		// What happens now can't be saved, and may be lost when the game ends.
		NotSaving,
	};
	static News takeNews();

	// --- Whole saves.
	static void removeSaveData(std::string_view name);
	// Rows that only the destination has stay there. An empty source is the player's save. False when the source is
	// broken (then nothing is copied) or the destination can't be written.
	static bool copySaveData(std::string_view source, std::string_view destination);
	// Puts a packaged save, 1 to 11, in the place of the player's. When that fails, the player's stays.
	static bool initSaveDataAsRecoverSvd(int snapshot);
	// The player's save as the bytes of one file, empty while something of it can't be written; and such bytes in its
	// place: false, and nothing is changed, when they are no save.
	static std::string readSaveFile();
	static bool replaceSaveFile(std::string_view bytes);

	enum class Takeover
	{
		Done,
		// It is no save, or not the right one.
		Refused,
		// There is no room for it, or the folder can't be written.
		NotWritten,
	};
	// A save from elsewhere takes the place of the player's if it is sound and `accept` agrees. Until that has
	// answered, all saved values are those of the new save, to be read and changed. Afterwards the running game, which
	// still knows the old ones, saves nothing more until it starts again. When it isn't done, nothing has changed.
	static Takeover takeOverSaveFile(std::string_view bytes, const std::function<bool()>& accept);
	// Until the next value is saved or loaded, the file stands there whole and alone.
	static void closeSaveData();
};
