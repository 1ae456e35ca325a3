#include "SaveLock.h"

#include "Files.h"

#include <cerrno>
#include <chrono>
#include <fcntl.h>
#include <sys/file.h>
#include <thread>
#include <unistd.h>

namespace {
// A game that was ended a moment ago still clears away its pictures, and lets go only then.
constexpr int mostTries = 30;
constexpr std::chrono::milliseconds betweenTries(50);

bool isLockedByAnother(int folder)
{
	return ::flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}
}

SaveLock::SaveLock(const std::string& folder)
{
	files::makeFolder(folder);
	folder_ = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	// Where a disk knows no locks, the game is played without one.
	isHeldByAnother_ = folder_ >= 0 && isLockedByAnother(folder_);
	for(int i = 1; isHeldByAnother_ && i < mostTries; ++i)
	{
		std::this_thread::sleep_for(betweenTries);
		isHeldByAnother_ = isLockedByAnother(folder_);
	}
}

SaveLock::~SaveLock()
{
	if(folder_ >= 0)
		::close(folder_);
}
