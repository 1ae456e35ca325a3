#pragma once

// The one random stream of the game, seeded in one place. Numbers from 0 to 2147483647, used with a modulo.
namespace Random {
void seed(unsigned value);
int next();
// Keeps the stream at this seed whatever `seed` is told later, so that a test sees what it expects.
void fix(unsigned value);
}
