/*
 * Shows a boss's messages one by one on a white veil, then reports that it is done. init reads a
 * number from the enemy's card, and loadMessageData fetches the table of that number. drawOneMsg
 * shows a message and sets a timer that leads to the next, until next_ reaches the end and
 * onFinish closes the view; with no messages onFinish comes straight away.
 */
#include "LastBossAbCutIn.h"

#include "CommonEffectCreator.h"
#include "KotodamaManager.h"
#include "MasterTable.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoUtil.h"

#include <cmath>

bool LastBossAbCutIn::init(const Options& options)
{
	const int number = KotodamaManager::cardOrEmpty(options.enemyKtId, true).textBreakPos;
	options_ = options;
	words_ = number;
	loadMessageData(number);
	veil(white, 255, {.seconds = 0.5f, .delay = 0.5f});
	if(messages_.empty())
		after(0, [this] { onFinish(); });
	else
		after(2, [this] { drawOneMsg(); });
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	return true;
}

void LastBossAbCutIn::loadMessageData(int number)
{
	for(const MasterRow& row : MasterTable("csv_data/ph/battle/last_boss" + std::to_string(number) + ".vobin"))
		messages_.push_back({VantoUtil::changeSeparatorToChLine(row.text(0), "+", 0), row.number(1), row.number(2)});
}

void LastBossAbCutIn::drawOneMsg()
{
	const LAST_BOSS_MSG_DATA& message = messages_[next_++];
	const float top = std::trunc(ScreenPlaces::getDialogCenter()) + 20 + static_cast<float>(message.offsetY);
	Label* label = put<Label>(
		{.text = message.text, .font = fonts::styled, .fontScale = 0.8f, .origin = {20, top}, .colour = black});
	CommonEffectCreator::createCE_Label_TeroTeroAnim(label, 0.2f, 0.05f, 0.3f);
	// A time of 250 holds the words for 2.5 seconds; the next ones come 0.4 seconds into their 1
	// second fade.
	after(static_cast<float>(message.time) * 0.01f, [this, label] {
		fadeAway(label, {.seconds = 1});
		if(next_ < messages_.size())
			after(0.4f, [this] { drawOneMsg(); });
		else
			after(0.5f, [this] { onFinish(); });
	});
}

void LastBossAbCutIn::onFinish()
{
	close(finished, words_, options_.enemyIdx, options_.enemyKtId);
}
