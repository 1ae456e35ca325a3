#pragma once

#include "ModalView.h"

#include <vector>

// What the last boss has to say before it uses its powers: black words on white, one after the other.
class LastBossAbCutIn : public ModalView
{
public:
	// With the number of its words, the enemy's number and the card's id.
	static constexpr Event<int, int, int> finished = "onLastBossSpCutInFinish";

	struct Options
	{
		int enemyKtId = 0;
		int enemyIdx = 0;
	};
	bool init(const Options& options);

private:
	struct LAST_BOSS_MSG_DATA
	{
		std::string text;
		// In hundredths of a second.
		int time = 0;
		int offsetY = 0;
	};
	void loadMessageData(int number);
	void drawOneMsg();
	void onFinish();

	Options options_;
	int words_ = 0;
	std::vector<LAST_BOSS_MSG_DATA> messages_;
	size_t next_ = 0;
};
