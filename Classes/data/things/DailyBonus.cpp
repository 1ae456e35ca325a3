/*
 * Gives the reward for a video and stamps the time from which the wait for the next one is
 * counted.
 */
#include "DailyBonus.h"

#include "Clock.h"
#include "KotodamaManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "YoikuManager.h"

int DailyBonus::secondsLeft()
{
	constexpr uint32_t secondsOfDay = 86400;
	// Unsigned, so a stamp in the future wraps to a huge number and gives -1. After 86000 seconds
	// 400 are left; at exactly 86400 it is 0, which is due too.
	const uint32_t elapsed =
		static_cast<uint32_t>(Clock::unixTime()) - static_cast<uint32_t>(VantoGameData::adWatchTimeStamp1);
	return elapsed > secondsOfDay ? -1 : static_cast<int>(secondsOfDay - elapsed);
}

std::map<Thing, int> DailyBonus::contents(int reward)
{
	constexpr int moreSpeedUps = 9;
	if(reward == SpeedUps)
		return {{{Thing::SpeedUp}, KotodamaManager::getChKtPower(moreSpeedUps) ? 3 : 2}};
	std::map<Thing, int> charms;
	for(int element = 1; element <= YoikuManager::gofuKinds; ++element)
		charms[{Thing::Charm, element}] = 1;
	return charms;
}

void DailyBonus::receive(int reward)
{
	VantoDBUtil::together([=] {
		for(const auto& [thing, count] : contents(reward))
			thing.give(count);
		VantoGameData::adWatchTimeStamp1 = static_cast<int>(Clock::unixTime());
	});
}
