#pragma once

#include "SceneDirector.h"

#include <optional>
#include <string>
#include <vector>

// The game's own options, wherever they stand among the words: `--developer SWITCH`, `--save-server ADDRESS` and
// `--scene ID ARGUMENT…`.
namespace gameOptions {
// Takes them out of `words`. Answers what is wrong with them, else nothing.
std::string read(std::vector<std::string>& words);

// What a developer begins with in place of the title.
const std::optional<SceneRequest>& firstScene();

// Some scenes change the save just by being opened: whoever begins with one plays in a copy of the folder, which is
// gone at the end.
class CopyOfSave
{
public:
	explicit CopyOfSave(const std::string& folder);
	~CopyOfSave();
	CopyOfSave(const CopyOfSave&) = delete;
	CopyOfSave& operator=(const CopyOfSave&) = delete;
	std::string folder() const { return copy_ + "/"; }

private:
	std::string copy_;
};
}
