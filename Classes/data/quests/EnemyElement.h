#pragma once

// What an enemy's file says of its element: 1 to 4 are the plain ones, 10 to 12 the first three in armour, and 20 to 22
// are mirrors besides.
struct EnemyElement
{
	// 0 is none.
	int element = 0;
	bool isArmoured = false;
	bool isMirror = false;

	static constexpr EnemyElement of(int code)
	{
		if(code >= 1 && code <= 4)
			return {code};
		if(code >= 10 && code <= 12)
			return {code - 9, true};
		if(code >= 20 && code <= 22)
			return {code - 19, true, true};
		return {};
	}
};
