/*
 * Passes sound requests on to the sound functions, guarded by one switch, and remembers the names
 * of what it loads. The shared state is two lists and one music name: seList_ is filled from
 * outside, tempSeList_ by preloadSound, bgmName_ by preloadBGM. Switching off unloads what they
 * name but keeps the names, and enableSound loads both lists again from them.
 */
#include "VantoSoundManager.h"

#include "Sound.h"
#include "VantoUtil.h"

#include <algorithm>

VantoSoundManager& VantoSoundManager::sharedManager()
{
	static VantoSoundManager sounds;
	return sounds;
}

bool VantoSoundManager::init()
{
	volume_ = 0.3f;
	isSoundEnabled_ = true;
	return true;
}

bool VantoSoundManager::playSound(std::string_view name)
{
	if(isSoundEnabled_)
		sound::playEffect(name);
	// True comes back whether or not anything was played, so it tells nothing about the effect.
	return true;
}

int VantoSoundManager::playSoundAsLoop(std::string_view name)
{
	return isSoundEnabled_ ? sound::playEffect(name, true) : 0;
}

void VantoSoundManager::stopLoopSound(int id)
{
	sound::stopEffect(id);
}

void VantoSoundManager::pauseAllSound()
{
	sound::stopAllEffects();
}

void VantoSoundManager::playGlobalSoundDirectly(std::string_view name)
{
	playSound(name);
}

void VantoSoundManager::playCommandButtonSound()
{
	playSound(commonButtonSEName_);
}

void VantoSoundManager::playCommonCategoryChangeSound()
{
	playSound(commonButtonSEName2_);
}

void VantoSoundManager::preloadGlobalSounds()
{
	if(isSoundEnabled_)
		std::for_each(seList_.begin(), seList_.end(), sound::preloadEffect);
}

void VantoSoundManager::preloadSound(std::string_view name)
{
	// With sound off the name isn't noted either, so enableSound won't load it later. A name noted
	// already is not loaded twice.
	if(!isSoundEnabled_ || VantoUtil::isContainStringInArray(tempSeList_, name))
		return;
	sound::preloadEffect(name);
	tempSeList_.emplace_back(name);
}

void VantoSoundManager::unloadSound(std::string_view name)
{
	sound::unloadEffect(name);
	std::erase(tempSeList_, name);
}

void VantoSoundManager::unloadAllTempSound()
{
	std::for_each(tempSeList_.begin(), tempSeList_.end(), sound::unloadEffect);
	tempSeList_.clear();
}

void VantoSoundManager::preloadBGM(std::string_view name)
{
	if(!isSoundEnabled_)
		return;
	if(name != bgmName_)
		sound::unloadEffect(bgmName_);
	bgmName_ = name;
	sound::preloadMusic(name);
}

void VantoSoundManager::unloadBGM()
{
	sound::stopMusic();
	sound::unloadEffect(bgmName_);
	bgmName_.clear();
}

void VantoSoundManager::stopBGM()
{
	sound::stopMusic();
}

bool VantoSoundManager::playBGM(int)
{
	if(isSoundEnabled_)
	{
		unloadBGM();
		sound::setMusicVolume(volume_);
	}
	return true;
}

void VantoSoundManager::disableSound()
{
	std::for_each(seList_.begin(), seList_.end(), sound::unloadEffect);
	std::for_each(tempSeList_.begin(), tempSeList_.end(), sound::unloadEffect);
	sound::unloadEffect(bgmName_);
	sound::shutDown();
	isSoundEnabled_ = false;
}

void VantoSoundManager::enableSound()
{
	// The switch has to be set first, as preloadGlobalSounds does nothing while it is off.
	isSoundEnabled_ = true;
	preloadGlobalSounds();
	std::for_each(tempSeList_.begin(), tempSeList_.end(), sound::preloadEffect);
}
