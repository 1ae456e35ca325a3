#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <vector>

// The small parts that every instrument is built from.
namespace packing {
// One channel of sound at `soundRate`.
using Samples = std::vector<float>;

// Samples a second, for every sound of the game.
inline constexpr int soundRate = 32000;

inline size_t sampleCount(double seconds)
{
	return static_cast<size_t>(std::max(0.0, seconds) * soundRate);
}

// Noise that always comes out the same for the same seed.
class Dice
{
public:
	explicit Dice(uint32_t seed) : state_(seed * 2654435761U + 88172645U) {}

	// -1 to 1.
	double swing()
	{
		state_ ^= state_ << 13;
		state_ ^= state_ >> 17;
		state_ ^= state_ << 5;
		return static_cast<double>(state_) / 2147483648.0 - 1;
	}
	// Between the two.
	double between(double low, double high) { return low + (high - low) * (swing() + 1) / 2; }

private:
	uint32_t state_ = 1;
};

// Lets slow movements through and holds quick ones back.
class Softener
{
public:
	explicit Softener(double frequency) { tune(frequency); }

	void tune(double frequency)
	{
		share_ = 1 - std::exp(-2 * std::numbers::pi * std::min(frequency, soundRate * 0.45) / soundRate);
	}
	double operator()(double value) { return state_ += share_ * (value - state_); }

private:
	double share_ = 1;
	double state_ = 0;
};

// Rings at one frequency: noise becomes wind, pulses become vowels.
class Resonator
{
public:
	void tune(double frequency, double width)
	{
		const double turn = 2 * std::numbers::pi * std::min(frequency, soundRate * 0.47) / soundRate;
		const double radius = std::exp(-std::numbers::pi * width / soundRate);
		first_ = 2 * radius * std::cos(turn);
		second_ = -radius * radius;
		// As loud at its peak whatever the width.
		band_ = (1 - radius) * std::sqrt(1 - 2 * radius * std::cos(2 * turn) + radius * radius);
		whole_ = 1 - first_ - second_;
	}
	// Only what lies around the frequency.
	double band(double value) { return step(value * band_); }
	// What lies below comes through as it was.
	double whole(double value) { return step(value * whole_); }

private:
	double step(double value)
	{
		const double now = value + first_ * last_ + second_ * beforeLast_;
		beforeLast_ = last_;
		return last_ = now;
	}

	double first_ = 0;
	double second_ = 0;
	double band_ = 0;
	double whole_ = 0;
	double last_ = 0;
	double beforeLast_ = 0;
};

// How far a value has come from 0 to 1 after `time` of `whole`, slow at both ends.
inline double eased(double time, double whole)
{
	const double share = std::clamp(whole > 0 ? time / whole : 1.0, 0.0, 1.0);
	return share * share * (3 - 2 * share);
}
}
