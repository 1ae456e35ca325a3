#include "Clock.h"

#include <chrono>
#include <cmath>

namespace {
using std::chrono::steady_clock;

// A time of 0 often means "never", so that the first second of a run must not look like one just after it.
constexpr double firstSecond = 1;
// Sixty steps of 1/60 s are a whole second, whatever the sum of their fractions says.
constexpr double rounding = 1e-6;

const steady_clock::time_point start = steady_clock::now();

struct Manual
{
	bool on = false;
	double seconds = firstSecond;
	double secondsAtDate = firstSecond;
	int64_t date = 0;
};
Manual hand;
}

double Clock::seconds()
{
	if(hand.on)
		return hand.seconds;
	return firstSecond + std::chrono::duration<double>(steady_clock::now() - start).count();
}

int64_t Clock::unixTime()
{
	if(!hand.on)
		return std::time(nullptr);
	return hand.date + static_cast<int64_t>(std::floor(hand.seconds - hand.secondsAtDate + rounding));
}

std::tm Clock::localTime()
{
	const std::time_t now = unixTime();
	std::tm local = {};
	// Whoever travels takes the game along while it is open.
	tzset();
	localtime_r(&now, &local);
	return local;
}

void Clock::setManual(int64_t unixTime)
{
	if(!hand.on)
		hand.seconds = seconds();
	hand.on = true;
	hand.date = unixTime;
	hand.secondsAtDate = hand.seconds;
}

void Clock::advance(double seconds)
{
	hand.seconds += seconds;
}

bool Clock::manual()
{
	return hand.on;
}
