#pragma once

#include <cstdint>
#include <ctime>

// All time that the game knows. Tests set it and step it.
namespace Clock {
// Seconds since the engine started, with fractions. Never 0.
double seconds();
// The Unix time.
int64_t unixTime();
std::tm localTime();

// From now on time goes only by steps, from a given date on.
void setManual(int64_t unixTime);
void advance(double seconds);
bool manual();
}
