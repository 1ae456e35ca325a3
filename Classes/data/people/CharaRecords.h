#pragma once

#include <string>

// What a character has become: its bond with the player, its lasting bonuses, its two cards and its food powers.
struct CHARA_MASTER_BASE_INFO
{
	int charaId = 0;
	int add_Hp = 0;
	int add_Atk = 0;
	int add_Dfc = 0;
	// These three and `nextLvExp` follow from the level and aren't saved.
	int lvHp = 0;
	int lvAtk = 0;
	int lvDfc = 0;
	// How well it bears the three kinds of attack, from 1 to 4.
	int defParam1 = 0;
	int defParam2 = 0;
	int defParam3 = 0;
	int loveExp = 0;
	int nextLvExp = 0;
	int loveLevel = 0;
	int whiteKtId = 0;
	int blackKtId = 0;
	// "1_10+21_5": the food powers and their percentages.
	std::string abilityStr;

	bool operator==(const CHARA_MASTER_BASE_INFO&) const = default;
};

// What a battle asks of a character.
struct BATTLE_TRI_INFO
{
	int hp = 0;
	int atk = 0;
	int dfc = 0;

	bool operator==(const BATTLE_TRI_INFO&) const = default;
};

// What a level gives, and the experience that leads on to the next one.
struct CHARA_LV_PARAM
{
	int level = 0;
	int nextLvExp = 0;
	int hp = 0;
	int atk = 0;
	int dfc = 0;

	bool operator==(const CHARA_LV_PARAM&) const = default;
};

// One question that a character answers about itself.
struct ONE_CHARA_PROFILE_INFO
{
	// Its place among all questions of the character, from 1.
	int rowNumber = 0;
	std::string question;
	// "+" parts its lines.
	std::string answer;
	std::string voice;
	int requiredLevel = 0;
};
