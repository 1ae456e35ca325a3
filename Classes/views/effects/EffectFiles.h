#pragma once

#include <string>
#include <string_view>

// The files of effects: in the package, or fetched into the player's own folder. Their names may come out of content
// that was fetched, too, so a name that leads out of the effects' folder finds nothing.
namespace EffectFiles {
// Where to load it from, an animation with its sheet; empty when there is no such place.
std::string fetch(std::string_view name);
// The animations and pictures of timelines stand in a folder of their own, some pictures beside it.
std::string fetchTimelineAnimation(std::string_view name);
std::string fetchTimelineImage(std::string_view name);
}

// Makes sure that the picture of a fetched effect's sheet is there, before the sheet is loaded. Only paths within the
// effects' folder of the player's own files count.
void downLoadVormanthicData(std::string_view path);
