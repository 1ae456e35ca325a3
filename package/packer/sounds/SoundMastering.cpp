#include "SoundMastering.h"

#include <numeric>

namespace packing {
namespace {
// The MP3 adds a little to it.
constexpr float highestPeak = 0.76F;

// A filter of the second order, its first output factor being 1.
struct Weighting
{
	double b0 = 1;
	double b1 = 0;
	double b2 = 0;
	double a1 = 0;
	double a2 = 0;
	double first = 0;
	double second = 0;

	double operator()(double value)
	{
		const double out = b0 * value + first;
		first = b1 * value - a1 * out + second;
		second = b2 * value - a2 * out;
		return out;
	}
};

// The standard's two filters for any rate: a head in the way of the sound, and an ear that hardly hears what is deep.
Weighting headWeighting()
{
	const double turn = std::tan(std::numbers::pi * 1681.974450955533 / soundRate);
	const double width = turn / 0.7071752369554196;
	const double high = std::pow(10, 3.999843853973347 / 20);
	const double middle = std::pow(high, 0.4996667741545416) * width;
	const double square = turn * turn;
	const double whole = 1 + width + square;
	return {(high + middle + square) / whole, 2 * (square - high) / whole, (high - middle + square) / whole,
		2 * (square - 1) / whole, (1 - width + square) / whole};
}

Weighting earWeighting()
{
	const double turn = std::tan(std::numbers::pi * 38.13547087602444 / soundRate);
	const double width = turn / 0.5003270373238773;
	const double square = turn * turn;
	const double whole = 1 + width + square;
	return {1, -2, 1, 2 * (square - 1) / whole, (1 - width + square) / whole};
}

// Adds one side's power to that of every tenth of a second.
void addPowers(const Samples& side, std::vector<double>& powers)
{
	constexpr size_t step = soundRate / 10;
	powers.resize(side.size() / step);
	Weighting head = headWeighting();
	Weighting ear = earWeighting();
	for(size_t i = 0; i < powers.size() * step; i++)
	{
		const double heard = ear(head(side[i]));
		powers[i / step] += heard * heard / step;
	}
}

double toLoudness(double power)
{
	return -0.691 + 10 * std::log10(std::max(power, 1e-12));
}

// The mean of what is louder than a gate.
double meanAbove(const std::vector<double>& powers, double gate)
{
	double sum = 0;
	int count = 0;
	for(const double power : powers)
	{
		if(toLoudness(power) <= gate)
			continue;
		sum += power;
		count++;
	}
	return count > 0 ? sum / count : 0;
}

// After each low value the others come back to 1 no faster than this, round the loop's end, too.
template <class Iterator>
void recover(Iterator begin, Iterator end, double seconds)
{
	const auto share = static_cast<float>(1 - std::exp(-1 / (seconds * soundRate)));
	float last = 1;
	for(int round = 0; round < 2; round++)
	{
		for(auto gain = begin; gain != end; ++gain)
			last = *gain = std::min(*gain, last + (1 - last) * share);
	}
}

void amplify(Recording& loop, double gain)
{
	std::vector<float> gains(loop.left.size());
	for(size_t i = 0; i < gains.size(); i++)
	{
		const float side = loop.right.empty() ? 0 : std::abs(loop.right[i]);
		const double peak = gain * std::max(std::abs(loop.left[i]), side);
		gains[i] = peak > highestPeak ? static_cast<float>(highestPeak / peak) : 1;
	}
	recover(gains.begin(), gains.end(), 0.09);
	recover(gains.rbegin(), gains.rend(), 0.002);
	for(Samples* side : {&loop.left, &loop.right})
	{
		for(size_t i = 0; i < side->size(); i++)
			(*side)[i] *= gains[i] * static_cast<float>(gain);
	}
}
}

double wholeLoudness(const Recording& recording)
{
	std::vector<double> tenths;
	addPowers(recording.left, tenths);
	if(!recording.right.empty())
		addPowers(recording.right, tenths);
	std::vector<double> powers;
	for(size_t i = 4; i <= tenths.size(); i++)
		powers.push_back(std::accumulate(tenths.data() + i - 4, tenths.data() + i, 0.0) / 4);
	const double gate = toLoudness(meanAbove(powers, -70)) - 10;
	return toLoudness(meanAbove(powers, std::max(gate, -70.0)));
}

void master(Recording& loop, double loudness)
{
	const Recording raw = loop;
	double decibels = loudness - wholeLoudness(raw);
	// What is held down is missing from the loudness; so it goes up a little more.
	for(int attempt = 0; attempt < 5; attempt++)
	{
		loop = raw;
		amplify(loop, std::pow(10, std::min(decibels, 60.0) / 20));
		decibels += loudness - wholeLoudness(loop);
	}
}
}
