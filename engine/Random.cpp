/*
 * Serves one shared generator whose seed can be locked; dropping one bit keeps numbers
 * non-negative.
 */
#include "Random.h"

#include <random>

namespace {
std::mt19937 stream;
bool fixed = false;
}

void Random::seed(unsigned value)
{
	if(!fixed)
		stream.seed(value);
}

int Random::next()
{
	return static_cast<int>(stream() >> 1);
}

void Random::fix(unsigned value)
{
	fixed = true;
	stream.seed(value);
}
