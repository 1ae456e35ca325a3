#pragma once

#include "Object.h"

#include <string>
#include <string_view>
#include <vector>

// The small sound manager of the shared dialogs. Music, voices and volumes are the business of the game's own one.
class VantoSoundManager : public Object
{
public:
	static VantoSoundManager& sharedManager();
	bool init();

	bool playSound(std::string_view name);
	// Answers an id to stop it by; 0 when sound is off.
	int playSoundAsLoop(std::string_view name);
	void stopLoopSound(int id);
	// Stops them for good.
	void pauseAllSound();
	void playGlobalSoundDirectly(std::string_view name);
	void playCommandButtonSound();
	void playCommonCategoryChangeSound();
	void setCommonButtonSEName(std::string_view name) { commonButtonSEName_ = name; }
	void setCommonButtonSEName2(std::string_view name) { commonButtonSEName2_ = name; }

	// Effects that stay loaded, and those that are loaded for a while.
	void pushSeToList(std::string_view name) { seList_.emplace_back(name); }
	std::vector<std::string> getSEList() const { return seList_; }
	void preloadGlobalSounds();
	void preloadSound(std::string_view name);
	void unloadSound(std::string_view name);
	void unloadAllTempSound();

	void preloadBGM(std::string_view name);
	void unloadBGM();
	void stopBGM();
	// No number names a file here, so the music ends.
	bool playBGM(int number);

	void disableSound();
	void enableSound();

private:
	std::vector<std::string> seList_;
	std::vector<std::string> tempSeList_;
	std::string commonButtonSEName_;
	std::string commonButtonSEName2_;
	std::string bgmName_;
	float volume_ = 0.3f;
	bool isSoundEnabled_ = true;
};
