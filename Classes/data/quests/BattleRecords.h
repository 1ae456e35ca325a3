#pragma once

#include "Geometry.h"

#include <map>
#include <string>
#include <vector>

// Where and how one enemy of a battle stands.
struct ENEMY_DECK_PARTS_INFO
{
	std::string name;
	// Logical points, from where enemies usually stand.
	Vec2 pos;
	Vec2 scale = {1, 1};
	int guardCount = 0;
	int specialNo = 0;
	bool isFlip = false;
	bool isElemHidden = false;
};

struct ENEMY_PRIZE_ITEM
{
	// The weight of what is always given.
	static constexpr int always = -1;

	int itemId = 0;
	int weight = 0;
	int count = 0;
};

// One wave of enemies.
struct BATTLE_PATTERN_INFO
{
	enum Bonus
	{
		DiaryPage = 1,
		Orb = 2,
	};

	int battleType = 0;
	std::vector<ENEMY_DECK_PARTS_INFO> enemyList;
	std::vector<ENEMY_PRIZE_ITEM> prizeList;
	// The talks by their moments.
	std::map<int, int> talkEventMap;
	std::map<int, int> bonusMap;
	std::vector<int> charaIdList;
};

// One card of an enemy, and when it chooses it.
struct ENEMY_KT_RULE
{
	int ktId = 0;
	int condKind = 0;
	int condValue = 0;
	int weight = 0;
	// 0 is no limit.
	int useLimit = 0;
};

// One picture of an enemy that is built of pictures.
struct ENEMY_PARTS_INFO
{
	std::string name;
	Colour color;
	int opacity = 255;
	// On the layer behind, which puffs.
	bool isSubLayer = false;
	// Its middle from the enemy's middle, and its size.
	Rect rect;
};

// How one enemy looks and fights.
struct ENEMY_VIEW_INFO
{
	enum ViewType
	{
		FromParts = 1,
		AsCharacter = 2,
	};

	std::string name;
	int viewType = FromParts;
	int charaId = 0;
	std::vector<ENEMY_KT_RULE> ktRuleList;
	std::vector<ENEMY_PARTS_INFO> partsList;
	float scale = 1;
	// What a fighter is made of, by the fighters' own numbers.
	std::map<int, int> paramMap;
};
