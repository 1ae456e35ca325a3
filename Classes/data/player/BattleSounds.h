#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

// The sounds and voices of a battle, let go together when it ends.
class BattleSounds
{
public:
	static void preloadBattleSound(const std::string& path);
	static void playBattleSound(const std::string& path, bool isVoice);
	static void playBattleSe(const std::string& path) { playBattleSound(path, false); }
	static void playBattleSeWithDelay(const std::string& path, float seconds);
	static std::vector<std::string> getBattleSoundCache();
	static void unloadBattleSound();

	// Eleven cues; "" where a character has none.
	static std::array<std::string_view, 11> getQuestCharaVoice(int charaId);
	enum Situation
	{
		Start = 1,
		CutIn = 2,
		Attack = 3,
		FollowUp = 4,
		Hurt = 5,
		Won = 6,
	};
	static void preloadBattleVoice(int charaId, int situation);
	static void playBattleVoice(int charaId, int situation);

	static std::string getBattleHitSEPath(int kind);
	static void preloadBattleHitSE(int kind) { preloadBattleSound(getBattleHitSEPath(kind)); }
	static void playBattleHitSE(int kind) { playBattleSe(getBattleHitSEPath(kind)); }
};
