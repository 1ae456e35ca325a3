/*
 * Plays effects, voices and music through the sound library at gains derived from the player's
 * volume levels. Music changes in steps: a fade out runs in the host, which reports its end to
 * onBgmFadeDone, and that starts the piece waiting in nextBgmType and fades it in. Temporary
 * sounds are counted by path in tempSounds_, so that they can be released together or loaded again
 * after sound was off. The host has to be set before fades and delayed sounds can run.
 */
#include "SoundProManager.h"
#include "CharaManager.h"
#include "GameFiles.h"
#include "MusicNames.h"
#include "Sound.h"
#include "VantoGameData.h"

#include <array>

namespace {
constexpr std::array<const char*, 12> buttonSounds = {
	"", "bell", "cancel1", "cancel2", "kane1", "kane2", "kane3", "kodaiko", "shogi", "warning", "suzu_1", "suzu_2"};
// From here on they stand with the sounds of stories.
constexpr int firstStorySound = 10;

// What a player's volume level stands for.
using Gains = std::array<float, 7>;
constexpr Gains softGains = {0.1f, 0.1f, 0.2f, 0.4f, 0.6f, 0.7f, 0.7f};
constexpr Gains voiceGains = {0.3f, 0.3f, 0.5f, 0.7f, 0.85f, 1.0f, 1.0f};

// A number outside the table gives an empty name instead of reading past its end, so callers still
// build a path, just one without a name.
template <class Name, size_t count>
std::string nameOf(const std::array<Name, count>& names, int number)
{
	return number >= 0 && number < static_cast<int>(count) ? std::string(names[static_cast<size_t>(number)]) : "";
}
}

SoundProManager& SoundProManager::sharedManager()
{
	static Ref<SoundProManager> manager = create<SoundProManager>();
	return *manager;
}

bool SoundProManager::init()
{
	isSoundEnabled_ = true;
	currentBgmType = nextBgmType = keptBgmType = 0;
	tempSounds_.clear();
	delayedSounds_.clear();
	const GAME_EVENT_CONFIG config = VantoGameData::getEventConfig();
	setSoundLevel(config.seVolume, Se);
	setSoundLevel(config.voiceVolume, Voice);
	setSoundLevel(config.bgmVolume, Bgm);
	return true;
}

float SoundProManager::convertConfigSoundLevelToCoef(int level, int kind)
{
	const Gains& gains = kind == Voice ? voiceGains : softGains;
	// An unknown kind, or a level outside 0 to 6, gives gain 0. Level 3 is 0.4 for effects and
	// music but 0.7 for voices.
	const bool isKnown = kind >= Se && kind <= Bgm && level >= 0 && level < std::ssize(gains);
	return isKnown ? gains[static_cast<size_t>(level)] : 0.0f;
}

void SoundProManager::setSoundLevel(int level, int kind)
{
	const float gain = convertConfigSoundLevelToCoef(level, kind);
	if(kind == Se)
		seCoef_ = gain;
	else if(kind == Voice)
		voiceCoef_ = gain;
	else if(kind == Bgm)
	{
		bgmCoef_ = gain;
		// The new level is heard at once and in full, whatever factor a fade had reached.
		setBGMVolumeCoef(1);
	}
}

void SoundProManager::setBGMVolumeCoef(float factor)
{
	sound::setMusicVolume(bgmCoef_ * factor);
}

int SoundProManager::play(std::string_view path, float gain, bool isTemp)
{
	// A sound that is merely played enters with 0 users, enough for unloadAllTempSound to find it.
	// A path that is there already keeps its count.
	if(isTemp)
		tempSounds_.try_emplace(std::string(path), 0);
	return isSoundEnabled_ ? sound::playEffect(path, false, gain) : -1;
}

int SoundProManager::playSe(std::string_view path, bool isTemp)
{
	return play(path, seCoef_, isTemp);
}

int SoundProManager::playVoice(std::string_view path, bool isTemp)
{
	return play(path, voiceCoef_, isTemp);
}

void SoundProManager::replaceVoice(int& soundId, std::string_view path, bool isTemp)
{
	if(soundId)
		stopSound(soundId);
	soundId = playVoice(path, isTemp);
}

int SoundProManager::_playSound(std::string_view path, bool loop, int kind)
{
	return isSoundEnabled_ ? sound::playEffect(path, loop, kind == Se ? seCoef_ : voiceCoef_) : -1;
}

int SoundProManager::playSoundAsLoop(std::string_view path, int kind)
{
	return isSoundEnabled_ ? _playSound(path, true, kind) : 0;
}

void SoundProManager::stopSound(int soundId)
{
	sound::stopEffect(soundId);
}

void SoundProManager::pauseAllSound()
{
	sound::stopAllEffects();
}

void SoundProManager::pauseAll(bool paused)
{
	if(paused)
		sound::pauseAllEffects();
	else
		sound::resumeAllEffects();
	pauseBgm(paused);
}

void SoundProManager::pauseBgm(bool paused)
{
	if(!paused)
		return sound::resumeMusic();
	// What waits until the last piece has faded would begin in the silence.
	if(nextBgmType)
		beginMusic(nextBgmType);
	sound::pauseMusic();
}

void SoundProManager::playSoundWithDelay(std::string_view path, float seconds)
{
	// The host learns the time but not the path. If A is asked for with 2 seconds and then B with
	// 1, A sounds after 1 second and B after 2.
	delayedSounds_.emplace_back(path);
	if(host_)
		host_->callPlaySound_WithDelay(seconds);
}

void SoundProManager::playSoundFromStack()
{
	if(delayedSounds_.empty())
		return;
	const std::string path = std::move(delayedSounds_.front());
	delayedSounds_.pop_front();
	playSe(path, true);
}

void SoundProManager::preloadSound(std::string_view path)
{
	if(!isSoundEnabled_)
		return;
	// The first user loads the file, and later ones only raise the count.
	const auto [entry, isNew] = tempSounds_.try_emplace(std::string(path), 0);
	if(isNew)
		_preload(path);
	++entry->second;
}

void SoundProManager::unloadSound(std::string_view path)
{
	const auto entry = tempSounds_.find(path);
	if(entry != tempSounds_.end())
	{
		// With two users the count goes from 2 to 1 and the sound stays; the second call brings it
		// to 0 and unloads it. A sound that was only played goes from 0 to -1 and is unloaded at
		// the first call.
		if(--entry->second > 0)
			return;
		tempSounds_.erase(entry);
	}
	_unload(path);
}

void SoundProManager::unloadAllTempSound()
{
	for(const auto& [path, users] : tempSounds_)
		_unload(path);
	tempSounds_.clear();
}

void SoundProManager::_preload(std::string_view path)
{
	sound::preloadEffect(path);
}

void SoundProManager::_unload(std::string_view path)
{
	sound::unloadEffect(path);
}

std::string SoundProManager::convertBgmTypeToName(int type)
{
	return "Sounds/bgm/bgm_" + nameOf(musicNames, type) + ".mp3";
}

int SoundProManager::playBGM(int type)
{
	if(!isSoundEnabled_)
		return -1;
	sound::stopMusic();
	currentBgmType = type;
	nextBgmType = 0;
	if(type)
		sound::playMusic(convertBgmTypeToName(type));
	return type;
}

void SoundProManager::beginMusic(int type)
{
	// A story keeps its music for the next scene alone, and this is one that has its own.
	keptBgmType = 0;
	// The same piece plays on without a break, unless it is fading out: then it has to start
	// again, or it would soon be gone.
	if(currentBgmType == type && !isFadingOut_)
		return;
	clearBgmFade();
	// The fade comes before the music, since it sets the volume to 0; the other way round the
	// piece could be heard at the old volume first.
	fadeBgm(true);
	playBGM(type);
}

void SoundProManager::stopBGM()
{
	sound::stopMusic();
	clearBgmFade();
	// What an interrupted change was to bring must not come after a later fade.
	currentBgmType = nextBgmType = 0;
}

void SoundProManager::unloadBGM()
{
	// stopBGM sets the number to 0, so it is kept here to find the file to unload.
	const int before = currentBgmType;
	stopBGM();
	if(before)
		_unload(convertBgmTypeToName(before));
}

void SoundProManager::preloadBGM(int type)
{
	if(isSoundEnabled_ && type)
		sound::preloadMusic(convertBgmTypeToName(type));
}

void SoundProManager::fadeBgm(bool fadeIn)
{
	// Music that is leaving already would come back at full volume to leave once more.
	if(!fadeIn && isFadingOut_)
		return;
	isFadingOut_ = !fadeIn;
	// The first step comes with the next frame, and that may wait until a whole scene is built.
	if(fadeIn)
		setBGMVolumeCoef(0);
	if(host_)
		host_->execBgmFade(fadeIn);
}

void SoundProManager::clearBgmFade()
{
	isFadingOut_ = false;
	if(host_)
		host_->clearBgmFade();
}

void SoundProManager::switchBgmWithFade(int type)
{
	// Set even when a fade out is running already, which fadeBgm leaves alone. Whoever asks for 9
	// and during that fade for 12 hears only 12 afterwards.
	nextBgmType = type;
	fadeBgm(false);
}

void SoundProManager::onBgmFadeDone(bool wasFadeIn)
{
	if(wasFadeIn)
		return;
	// Copied first, because unloadBGM clears nextBgmType by way of stopBGM.
	const int next = nextBgmType;
	unloadBGM();
	if(!next)
		return;
	playBGM(next);
	fadeBgm(true);
}

void SoundProManager::clearRootBgmVolume()
{
	clearBgmFade();
	sound::setMusicVolume(0);
}

void SoundProManager::playCommonButtonSE()
{
	playSe("Sounds/se/buttons/se_btn_suzu.mp3", false);
}

void SoundProManager::playCommonButtonCancelSE(bool second)
{
	playSe(second ? "Sounds/se/buttons/se_btn_cancel2.mp3" : "Sounds/se/buttons/se_btn_cancel1.mp3", false);
}

void SoundProManager::playButtonSE(int number)
{
	const std::string name = nameOf(buttonSounds, number);
	// Number 5 leads to buttons/se_btn_kane2 and number 10 to evt/se_ev_suzu_1.
	const std::string folder = !name.empty() && number >= firstStorySound ? "evt/se_ev_" : "buttons/se_btn_";
	playSe("Sounds/se/" + folder + name + ".mp3", true);
}

void SoundProManager::playerPermanentSE(int number)
{
	if(const auto found = permanentSounds_.find(number); found != permanentSounds_.end())
		playSe(found->second, true);
}

void SoundProManager::playerButtonSE(int number)
{
	if(const auto found = buttonSounds_.find(number); found != buttonSounds_.end())
		playSe(found->second, true);
}

void SoundProManager::preloadPermanentSEs()
{
	if(isSoundEnabled_)
		for(const auto& [number, path] : permanentSounds_)
			_preload(path);
}

std::string SoundProManager::createCharaVoiceFilePath(int charaId, std::string_view cue)
{
	const std::string& prefix = CharaManager::getCharaPrefixFromId(charaId);
	// Who has nothing to say is silent.
	if(prefix.empty() || cue.empty())
		return {};
	// The prefix is both the folder and the start of the file name: prefix "a" and cue "b" give
	// "a/a_b.mp3".
	const std::string path = prefix + "/" + prefix + "_" + std::string(cue) + ".mp3";
	return VantoGameData::getResourceFullPath(path, GameFiles::Voices);
}

void SoundProManager::playSituationVoice(int charaId, int situation)
{
	playVoice(createCharaVoiceFilePath(charaId, CharaManager::getSituationVoice(charaId, situation)), true);
}

void SoundProManager::disableSound()
{
	for(const auto& [number, path] : permanentSounds_)
		_unload(path);
	// The files are unloaded but the entries stay, with their counts, so that enableSound can load
	// the same sounds again.
	for(const auto& [path, users] : tempSounds_)
		_unload(path);
	sound::shutDown();
	isSoundEnabled_ = false;
}

void SoundProManager::enableSound()
{
	// This comes first, because preloadPermanentSEs does nothing while sound is off.
	isSoundEnabled_ = true;
	preloadPermanentSEs();
	for(const auto& [path, users] : tempSounds_)
		_preload(path);
}
