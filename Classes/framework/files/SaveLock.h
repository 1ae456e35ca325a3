#pragma once

#include <string>

// Keeps a second game away from a save folder, for two would write over each other's progress. The system lets go of it
// when the game ends, however it ends.
class SaveLock
{
public:
	// The folder is made when it isn't there.
	explicit SaveLock(const std::string& folder);
	~SaveLock();
	SaveLock(const SaveLock&) = delete;
	SaveLock& operator=(const SaveLock&) = delete;

	bool isHeldByAnother() const { return isHeldByAnother_; }

private:
	int folder_ = -1;
	bool isHeldByAnother_ = false;
};
