#pragma once

#include <string>
#include <string_view>
#include <vector>

// One music track and any number of effects. Paths are those of the package; an empty or missing one is silent.
namespace sound {
void playMusic(std::string_view path, bool loops = true);
void preloadMusic(std::string_view path);
void stopMusic();
void pauseMusic();
void resumeMusic();
// 0 to 1.
void setMusicVolume(float volume);
float musicVolume();
bool musicPlaying();

// Answers an id to stop it by, or -1 when nothing plays.
int playEffect(std::string_view path, bool loops = false, float gain = 1);
void stopEffect(int id);
void stopAllEffects();
void pauseAllEffects();
void resumeAllEffects();
bool effectPlaying(int id);
// It stays until as many have let it go as have asked for it.
void preloadEffect(std::string_view path);
// The last one to let it go stops it, too, wherever it plays.
void unloadEffect(std::string_view path);
// Starts long effects that have been unpacked by now; once in each step.
void poll();

// Everything stands still while the application is in the background, and goes on as it was.
void setSuspended(bool suspended);
// Nothing reaches a loudspeaker, and all answers follow the game's own clock; for tests. Before the first sound.
void setUnheard();
// What would have been heard since the last call, music and effects, while nothing is.
std::vector<std::string> takePlayed();
// Ends everything; the next call begins anew.
void shutDown();
}
