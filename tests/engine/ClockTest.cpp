/*
 * Checks that local time follows a changed TZ, whose sign counts westwards: EAST-9 is nine hours
 * ahead.
 */
#include "Clock.h"

#include <gtest/gtest.h>

#include <cstdlib>

TEST(Clock, KnowsTheHourAfterAJourney)
{
	Clock::setManual(0);
	setenv("TZ", "EAST-9", 1);
	EXPECT_EQ(Clock::localTime().tm_hour, 9);
	setenv("TZ", "WEST5", 1);
	EXPECT_EQ(Clock::localTime().tm_hour, 19);
}
