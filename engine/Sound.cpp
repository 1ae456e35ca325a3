#include "Sound.h"

#include "Clock.h"
#include "Files.h"
#include "Log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <future>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace {
// Half again the 32000 that sounds are packed with.
constexpr int sampleRate = 48000;
constexpr int channelCount = 48;
constexpr int bufferFrames = 1024;
// Bytes of a file that takes longer to unpack than a frame has.
constexpr size_t longFile = 200 * 1024;

struct FreeChunk
{
	void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
};
struct FreeMusic
{
	void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
};
using Chunk = std::unique_ptr<Mix_Chunk, FreeChunk>;
using Music = std::unique_ptr<Mix_Music, FreeMusic>;

// An effect that plays. Whether it still does is told by the game's clock: the mixer runs beside it, and knows nothing
// of a test that lets an hour pass in a second.
struct Effect
{
	int id = 0;
	int channel = 0;
	const Mix_Chunk* chunk = nullptr;
	bool loops = false;
	double end = 0;
	// When it was paused, or negative.
	double pausedAt = -1;
};

struct LoadedEffect
{
	Chunk chunk;
	// How many asked for it to stay.
	int holds = 0;
};

// Something as long as a piece of music is unpacked beside the game and begins when it is ready.
struct ComingEffect
{
	int id = 0;
	std::string path;
	bool loops = false;
	float gain = 1;
	std::future<Chunk> chunk;
};

class Player
{
public:
	~Player() { close(); }

	bool open();
	void close();

	void playMusic(std::string_view path, bool loops);
	Mix_Music* loadMusic(std::string_view path);
	void stopMusic();
	void pauseMusic(bool paused);
	void setMusicVolume(float volume);
	bool musicPlaying() const;

	int play(std::string_view path, bool loops, float gain);
	void startComing();
	Mix_Chunk* load(std::string_view path);
	void hold(std::string_view path);
	void unload(std::string_view path);
	void stop(int id);
	void stopAll();
	void pauseAll(bool paused);
	bool playing(int id);
	void setSuspended(bool suspended);

	bool unheard = false;
	std::vector<std::string> played;
	float volume = 1;

private:
	double now() const { return (suspended_ ? suspendedAt_ : Clock::seconds()) - lost_; }
	void forgetEnded();
	int freeChannel();
	bool start(int id, Mix_Chunk* chunk, bool loops, float gain);
	bool isLong(std::string_view path) const;

	std::map<std::string, LoadedEffect, std::less<>> chunks_;
	std::vector<ComingEffect> coming_;
	std::map<std::string, Music, std::less<>> musics_;
	std::vector<Effect> effects_;
	int nextId_ = 1;
	bool open_ = false;
	bool failed_ = false;

	bool musicStarted_ = false;
	bool musicLoops_ = false;
	bool musicPaused_ = false;
	double musicEnd_ = 0;
	double musicPausedAt_ = 0;

	// Time stands still while suspended: what was missed is taken off later.
	bool suspended_ = false;
	double suspendedAt_ = 0;
	double lost_ = 0;
};

void ignoreComplaint(const char*, int, const char*, int, const char*, ...) {}

// On a machine without a sound card its library would write a page of complaints to the terminal.
void silenceSoundLibrary()
{
	using SetListener = int (*)(decltype(&ignoreComplaint));
	void* library = SDL_LoadObject("libasound.so.2");
	const auto setListener =
		library ? reinterpret_cast<SetListener>(SDL_LoadFunction(library, "snd_lib_error_set_handler")) : nullptr;
	if(setListener)
		setListener(ignoreComplaint);
}

bool Player::open()
{
	if(open_ || failed_)
		return open_;
	if(!unheard)
		silenceSoundLibrary();
	// Converted the library's usual way, as for a card that only knows 44100, each block's end would click.
	SDL_SetHint(SDL_HINT_AUDIO_RESAMPLING_MODE, "medium");
	// A machine without a sound card plays on in silence.
	const bool started = (!unheard && SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
							 Mix_OpenAudio(sampleRate, AUDIO_S16SYS, 2, bufferFrames) == 0) ||
						 (SDL_setenv("SDL_AUDIODRIVER", "dummy", 1) == 0 && SDL_AudioInit("dummy") == 0 &&
							 Mix_OpenAudio(sampleRate, AUDIO_S16SYS, 2, bufferFrames) == 0);
	if(!started)
	{
		Log::info("no sound: " + std::string(SDL_GetError()));
		failed_ = true;
		return false;
	}
	// All libraries that files may lead to are made ready here: two threads that do it at once crash. What nobody can
	// read is taken for a module.
	Mix_Init(MIX_INIT_MP3 | MIX_INIT_OGG | MIX_INIT_MOD);
	Mix_AllocateChannels(channelCount);
	open_ = true;
	setMusicVolume(volume);
	return true;
}

void Player::close()
{
	if(!open_)
		return;
	stopAll();
	stopMusic();
	coming_.clear();
	chunks_.clear();
	musics_.clear();
	Mix_CloseAudio();
	Mix_Quit();
	SDL_QuitSubSystem(SDL_INIT_AUDIO);
	open_ = false;
}

// The format is told by the bytes, whatever the name says. A broken file is named once.
template <class T, class Load>
T loadSound(std::string_view path, Load load)
{
	const std::string place = files::find(path);
	if(place.empty())
	{
		Log::missing(path);
		return {};
	}
	T sound(load(SDL_RWFromFile(place.c_str(), "rb")));
	if(!sound)
		Log::error(std::string(path) + ": " + SDL_GetError());
	return sound;
}

Mix_Music* Player::loadMusic(std::string_view path)
{
	if(path.empty() || !open())
		return nullptr;
	auto found = musics_.find(path);
	if(found == musics_.end())
		found = musics_
					.emplace(path,
						loadSound<Music>(path, [](SDL_RWops* file) { return Mix_LoadMUSType_RW(file, MUS_NONE, 1); }))
					.first;
	return found->second.get();
}

void Player::playMusic(std::string_view path, bool loops)
{
	stopMusic();
	Mix_Music* music = loadMusic(path);
	if(!music)
		return;
	if(unheard)
		played.emplace_back(path);
	std::erase_if(musics_, [&](const auto& entry) { return entry.second && entry.second.get() != music; });
	if(Mix_PlayMusic(music, loops ? -1 : 0) != 0)
		return Log::error(std::string(path) + ": " + Mix_GetError());
	const double length = Mix_MusicDuration(music);
	musicStarted_ = true;
	musicLoops_ = loops;
	musicEnd_ = now() + std::max(length, 0.0);
	if(suspended_)
		Mix_PauseMusic();
}

void Player::stopMusic()
{
	if(open_)
		Mix_HaltMusic();
	musicStarted_ = false;
	musicPaused_ = false;
}

void Player::pauseMusic(bool paused)
{
	if(!open_ || musicPaused_ == paused)
		return;
	musicPaused_ = paused;
	if(paused)
		musicPausedAt_ = now();
	else
		musicEnd_ += now() - musicPausedAt_;
	if(paused)
		Mix_PauseMusic();
	else if(!suspended_)
		Mix_ResumeMusic();
}

void Player::setMusicVolume(float newVolume)
{
	volume = std::clamp(newVolume, 0.0f, 1.0f);
	if(open_)
		Mix_VolumeMusic(static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)));
}

bool Player::musicPlaying() const
{
	return musicStarted_ && !musicPaused_ && (musicLoops_ || now() < musicEnd_);
}

// In a thread of its own.
Chunk unpackEffect(const std::string& place)
{
	Chunk chunk(Mix_LoadWAV_RW(SDL_RWFromFile(place.c_str(), "rb"), 1));
	// What the libraries note about errors would outlive the thread.
	SDL_TLSCleanup();
	return chunk;
}

Mix_Chunk* Player::load(std::string_view path)
{
	if(path.empty() || !open())
		return nullptr;
	auto found = chunks_.find(path);
	if(found == chunks_.end())
		found = chunks_
					.emplace(path,
						LoadedEffect{loadSound<Chunk>(path, [](SDL_RWops* file) { return Mix_LoadWAV_RW(file, 1); })})
					.first;
	return found->second.chunk.get();
}

void Player::hold(std::string_view path)
{
	if(load(path))
		++chunks_.find(path)->second.holds;
}

void Player::forgetEnded()
{
	std::erase_if(
		effects_, [this](const Effect& effect) { return !effect.loops && effect.pausedAt < 0 && now() >= effect.end; });
}

// One that nobody uses and that has finished; else one whose effect is over by the game's clock; else that of the
// oldest effect that will end by itself.
int Player::freeChannel()
{
	int unused = -1;
	for(int channel = 0; channel < channelCount; ++channel)
	{
		if(std::any_of(
			   effects_.begin(), effects_.end(), [=](const Effect& effect) { return effect.channel == channel; }))
			continue;
		if(!Mix_Playing(channel))
			return channel;
		unused = channel;
	}
	if(unused < 0)
	{
		const auto oldest =
			std::find_if(effects_.begin(), effects_.end(), [](const Effect& effect) { return !effect.loops; });
		if(oldest == effects_.end())
			return -1;
		unused = oldest->channel;
		effects_.erase(oldest);
	}
	Mix_HaltChannel(unused);
	return unused;
}

bool Player::isLong(std::string_view path) const
{
	// Tests hear nothing and want everything at once.
	return !unheard && !chunks_.contains(path) && files::size(path) > longFile;
}

int Player::play(std::string_view path, bool loops, float gain)
{
	const int id = nextId_;
	if(!path.empty() && isLong(path) && open())
	{
		coming_.push_back(
			{id, std::string(path), loops, gain, std::async(std::launch::async, unpackEffect, files::find(path))});
		return nextId_++;
	}
	Mix_Chunk* chunk = load(path);
	if(unheard && chunk)
		played.emplace_back(path);
	return chunk && start(id, chunk, loops, gain) ? nextId_++ : -1;
}

void Player::startComing()
{
	for(size_t i = 0; i < coming_.size();)
	{
		ComingEffect& effect = coming_[i];
		if(effect.chunk.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
		{
			++i;
			continue;
		}
		const auto [loaded, isNew] = chunks_.try_emplace(effect.path);
		Chunk& chunk = loaded->second.chunk;
		if(isNew)
			chunk = effect.chunk.get();
		if(isNew && !chunk)
			Log::error(effect.path + ": not a sound that can be read");
		if(chunk && effect.id != 0)
			start(effect.id, chunk.get(), effect.loops, effect.gain);
		coming_.erase(coming_.begin() + static_cast<std::ptrdiff_t>(i));
	}
}

bool Player::start(int id, Mix_Chunk* chunk, bool loops, float gain)
{
	forgetEnded();
	const int channel = freeChannel();
	if(channel < 0)
		return false;
	Mix_Volume(channel, static_cast<int>(std::lround(std::clamp(gain, 0.0f, 1.0f) * MIX_MAX_VOLUME)));
	if(Mix_PlayChannel(channel, chunk, loops ? -1 : 0) < 0)
		return false;
	if(suspended_)
		Mix_Pause(channel);
	constexpr double bytesPerSecond = sampleRate * 2 * sizeof(int16_t);
	effects_.push_back({id, channel, chunk, loops, now() + chunk->alen / bytesPerSecond});
	return true;
}

void Player::unload(std::string_view path)
{
	const auto found = chunks_.find(path);
	if(found == chunks_.end() || --found->second.holds > 0)
		return;
	// Freeing it also stops the channels that still play it.
	std::erase_if(effects_, [&](const Effect& effect) { return effect.chunk == found->second.chunk.get(); });
	chunks_.erase(found);
}

void Player::stop(int id)
{
	for(ComingEffect& effect : coming_)
		if(effect.id == id)
			effect.id = 0;
	const auto found =
		std::find_if(effects_.begin(), effects_.end(), [=](const Effect& effect) { return effect.id == id; });
	if(found == effects_.end())
		return;
	Mix_HaltChannel(found->channel);
	effects_.erase(found);
}

void Player::stopAll()
{
	if(open_)
		Mix_HaltChannel(-1);
	effects_.clear();
	for(ComingEffect& effect : coming_)
		effect.id = 0;
}

void Player::pauseAll(bool paused)
{
	forgetEnded();
	for(Effect& effect : effects_)
	{
		if(paused == (effect.pausedAt >= 0))
			continue;
		if(paused)
			Mix_Pause(effect.channel);
		else if(!suspended_)
			Mix_Resume(effect.channel);
		effect.end += paused ? 0 : now() - effect.pausedAt;
		effect.pausedAt = paused ? now() : -1;
	}
}

bool Player::playing(int id)
{
	forgetEnded();
	const auto isIt = [=](const auto& effect) { return effect.id == id; };
	return std::any_of(coming_.begin(), coming_.end(), isIt) ||
		   std::any_of(effects_.begin(), effects_.end(),
			   [&](const Effect& effect) { return isIt(effect) && effect.pausedAt < 0; });
}

void Player::setSuspended(bool suspended)
{
	if(suspended_ == suspended)
		return;
	if(suspended)
		suspendedAt_ = Clock::seconds();
	else
		lost_ += Clock::seconds() - suspendedAt_;
	suspended_ = suspended;
	if(!open_)
		return;
	if(suspended)
	{
		Mix_Pause(-1);
		Mix_PauseMusic();
		return;
	}
	for(int channel = 0; channel < channelCount; ++channel)
	{
		const bool paused = std::any_of(effects_.begin(), effects_.end(),
			[=](const Effect& effect) { return effect.channel == channel && effect.pausedAt >= 0; });
		if(!paused)
			Mix_Resume(channel);
	}
	if(!musicPaused_)
		Mix_ResumeMusic();
}

Player& player()
{
	static Player shared;
	return shared;
}
}

void sound::playMusic(std::string_view path, bool loops)
{
	player().playMusic(path, loops);
}

void sound::preloadMusic(std::string_view path)
{
	player().loadMusic(path);
}

void sound::stopMusic()
{
	player().stopMusic();
}

void sound::pauseMusic()
{
	player().pauseMusic(true);
}

void sound::resumeMusic()
{
	player().pauseMusic(false);
}

void sound::setMusicVolume(float volume)
{
	player().setMusicVolume(volume);
}

float sound::musicVolume()
{
	return player().volume;
}

bool sound::musicPlaying()
{
	return player().musicPlaying();
}

int sound::playEffect(std::string_view path, bool loops, float gain)
{
	return player().play(path, loops, gain);
}

void sound::stopEffect(int id)
{
	player().stop(id);
}

void sound::stopAllEffects()
{
	player().stopAll();
}

void sound::pauseAllEffects()
{
	player().pauseAll(true);
}

void sound::resumeAllEffects()
{
	player().pauseAll(false);
}

bool sound::effectPlaying(int id)
{
	return player().playing(id);
}

void sound::preloadEffect(std::string_view path)
{
	player().hold(path);
}

void sound::poll()
{
	player().startComing();
}

void sound::unloadEffect(std::string_view path)
{
	player().unload(path);
}

void sound::setSuspended(bool suspended)
{
	player().setSuspended(suspended);
}

void sound::setUnheard()
{
	player().unheard = true;
}

std::vector<std::string> sound::takePlayed()
{
	return std::exchange(player().played, {});
}

void sound::shutDown()
{
	player().close();
}
