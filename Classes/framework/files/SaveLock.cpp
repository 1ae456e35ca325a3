#include "SaveLock.h"

#include "Files.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

SaveLock::SaveLock(const std::string& folder)
{
	files::makeFolder(folder);
	folder_ = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	// Where a disk knows no locks, the game is played without one.
	isHeldByAnother_ = folder_ >= 0 && ::flock(folder_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

SaveLock::~SaveLock()
{
	if(folder_ >= 0)
		::close(folder_);
}
