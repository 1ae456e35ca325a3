#pragma once

#include "Object.h"

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <string_view>

// Whoever lives as long as the game and can fade the music and wait. The root scene is it.
class SoundHost
{
public:
	virtual void execBgmFade(bool fadeIn) = 0;
	virtual void clearBgmFade() = 0;
	// Calls `playSoundFromStack` after that time.
	virtual void callPlaySound_WithDelay(float seconds) = 0;

protected:
	~SoundHost() = default;
};

// All music, effects and voices, at the volumes that the player has set. Sounds that a screen played or loaded as
// temporary ones go with the next change of scenes.
class SoundProManager : public Object
{
public:
	enum Kind
	{
		Se = 1,
		Voice = 2,
		Bgm = 3,
	};

	static SoundProManager& sharedManager();
	virtual bool init();
	void setRootScene(SoundHost* host) { host_ = host; }

	// --- Volumes. Levels are 0 (soft, not silent) to 6.
	static float convertConfigSoundLevelToCoef(int level, int kind);
	void setSoundLevel(int level, int kind);
	// How far the music has faded in, 0 to 1.
	void setBGMVolumeCoef(float factor);
	float seCoef() const { return seCoef_; }
	float voiceCoef() const { return voiceCoef_; }
	float bgmCoef() const { return bgmCoef_; }

	// --- Effects and voices. Each answers a number to stop it by, or -1.
	int playSe(std::string_view path, bool isTemp);
	int playVoice(std::string_view path, bool isTemp);
	// Nobody speaks twice at once: `soundId` is the one that may still be heard, and then the new one.
	void replaceVoice(int& soundId, std::string_view path, bool isTemp);
	int _playSound(std::string_view path, bool loop, int kind);
	// 0 when sound is off.
	int playSoundAsLoop(std::string_view path, int kind);
	void stopSound(int soundId);
	void stopLoopSound(int soundId) { stopSound(soundId); }
	// Stops them all for good.
	void pauseAllSound();
	void pauseAll(bool paused);
	void pauseBgm(bool paused);
	// After that many seconds; delayed sounds play in the order in which they were asked for.
	void playSoundWithDelay(std::string_view path, float seconds);
	void playSoundFromStack();

	// --- Loading. A sound that several have loaded stays until all of them let it go, or the scene changes.
	void preloadSound(std::string_view path);
	void unloadSound(std::string_view path);
	void unloadAllTempSound();
	static void _preload(std::string_view path);
	static void _unload(std::string_view path);

	// --- Music by its number, 1 to 33.
	// Plays on from home into its rooms and back.
	static constexpr int homeMusic = 6;
	static std::string convertBgmTypeToName(int type);
	// At the volume that the last fade left. Answers the number, or -1.
	int playBGM(int type);
	// What a scene begins with: fades in, or plays on when it is there already.
	void beginMusic(int type);
	void stopBGM();
	void unloadBGM();
	void preloadBGM(int type);
	void fadeBgm(bool fadeIn);
	// The old music fades out, then the new one fades in; 0 is silence.
	void switchBgmWithFade(int type);
	void onBgmFadeDone(bool wasFadeIn);
	// Ends a fade where it is.
	void clearBgmFade();
	void clearRootBgmVolume();

	// --- Buttons.
	void playCommonButtonSE();
	void playCommonButtonCancelSE(bool second);
	void playButtonSE(int number);
	void setPermanentSe(int number, std::string_view path) { permanentSounds_[number] = path; }
	void setButtonSe(int number, std::string_view path) { buttonSounds_[number] = path; }
	void playerPermanentSE(int number);
	void playerButtonSE(int number);
	void preloadPermanentSEs();
	std::map<int, std::string> getPermanentSEList() const { return permanentSounds_; }

	static std::string createCharaVoiceFilePath(int charaId, std::string_view cue);
	void playSituationVoice(int charaId, int situation);

	void disableSound();
	void enableSound();
	bool isSoundEnabled() const { return isSoundEnabled_; }
	// Nothing is ever reported, and `unloadAllTempSound` leaves nothing to unload.
	void setSoundCallBack(int, const std::function<void()>&) {}
	void unloadAllSoundForPro() {}

	// What plays now, what follows the fade that runs, and what a story leaves playing for the next scene; 0 is none.
	int currentBgmType = 0;
	int nextBgmType = 0;
	int keptBgmType = 0;

private:
	int play(std::string_view path, float gain, bool isTemp);

	SoundHost* host_ = nullptr;
	bool isSoundEnabled_ = true;
	bool isFadingOut_ = false;
	float seCoef_ = 0;
	float voiceCoef_ = 0;
	float bgmCoef_ = 0;
	std::map<int, std::string> permanentSounds_;
	std::map<int, std::string> buttonSounds_;
	// By path: how many have loaded it and not let it go.
	std::map<std::string, int, std::less<>> tempSounds_;
	std::deque<std::string> delayedSounds_;
};
