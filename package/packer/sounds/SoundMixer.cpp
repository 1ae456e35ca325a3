/*
 * Lays sounds over each other in time and makes a finished recording of them. `Mixer::add` comes
 * first, once for each sound, and wraps round the end if the length is fixed. `Mixer::finish` then
 * takes out the rumble and adds the hall; loops go on to `master`, short sounds are brought to a
 * usual loudness, limited and trimmed. It moves the recording out, so it is the last call.
 */
#include "SoundMixer.h"

#include "SoundMastering.h"

#include <array>

namespace packing {
namespace {
// How loud every short sound is at its loudest, before its own gain.
constexpr double usualLoudness = 0.16;
constexpr double highestPeak = 0.8;

// A wooden hall: echoes that run round and round, softer and duller each time.
class Hall
{
public:
	// `spread` lengthens every echo by some samples, so that two sides with different values don't
	// echo alike.
	explicit Hall(size_t spread)
	{
		constexpr std::array<size_t, 6> echoes = {809, 863, 921, 983, 1031, 1091};
		constexpr std::array<size_t, 3> blurs = {403, 321, 163};
		for(size_t i = 0; i < echoes_.size(); i++)
			echoes_[i].assign(echoes[i] + spread, 0);
		for(size_t i = 0; i < blurs_.size(); i++)
			blurs_[i].assign(blurs[i] + spread, 0);
	}

	float operator()(float value)
	{
		time_++;
		float sum = 0;
		for(size_t i = 0; i < echoes_.size(); i++)
		{
			// The slot holds what was written one full round ago; it is read before it is
			// overwritten.
			float& old = echoes_[i][time_ % echoes_[i].size()];
			dull_[i] += (old - dull_[i]) * 0.62F;
			sum += old;
			// A factor below 1 lets the echo die.
			old = value + dull_[i] * 0.83F;
		}
		for(auto& blur : blurs_)
		{
			float& old = blur[time_ % blur.size()];
			// Smears the echoes in time; `out` needs the old value, so it comes before the slot
			// changes.
			const float out = old - sum * 0.5F;
			old = sum + old * 0.5F;
			sum = out;
		}
		return sum * 0.11F;
	}

private:
	size_t time_ = 0;
	std::array<Samples, 6> echoes_;
	std::array<float, 6> dull_ = {};
	std::array<Samples, 3> blurs_;
};

void addHall(Samples& samples, double share, bool loops, size_t spread)
{
	Hall hall(spread);
	// A loop begins in the echo of its own end.
	const size_t before = loops ? std::min(samples.size(), sampleCount(2.5)) : 0;
	// Only fills the echoes, the results are dropped. It must run before the samples change below,
	// or the echo would be heard twice.
	for(size_t i = samples.size() - before; i < samples.size(); i++)
		hall(samples[i]);
	for(float& sample : samples)
		sample += hall(sample) * static_cast<float>(share);
}

// Nothing below 30 Hz: it moves a loudspeaker, not an ear.
void dropRumble(Samples& samples, bool loops)
{
	Softener slow(30);
	if(loops)
	{
		// The filter starts as the loop's end leaves it, so that the seam doesn't click.
		for(size_t i = samples.size() - std::min(samples.size(), sampleCount(0.5)); i < samples.size(); i++)
			slow(samples[i]);
	}
	for(float& sample : samples)
		sample -= static_cast<float>(slow(sample));
}

// Up to the knee as it is, then bent, so that nothing reaches the highest peak.
void limit(Samples& samples, double gain)
{
	constexpr double knee = 0.55;
	constexpr double room = highestPeak - knee;
	for(float& sample : samples)
	{
		const double value = sample * gain;
		const double over = std::abs(value) - knee;
		// 0.8 lies 0.25 above the knee and becomes 0.55 + 0.25 * tanh(1), about 0.74.
		sample = static_cast<float>(over <= 0 ? value : std::copysign(knee + room * std::tanh(over / room), value));
	}
}

void trimEnd(Samples& samples)
{
	// Pure silence leaves nothing at all.
	while(!samples.empty() && std::abs(samples.back()) <= 0.0012F)
		samples.pop_back();
	const size_t fade = std::min(samples.size(), sampleCount(0.03));
	for(size_t i = 0; i < fade; i++)
		samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
}
}

double loudness(const Samples& samples, double seconds)
{
	const size_t window = std::max<size_t>(1, sampleCount(seconds));
	Softener deep(60);
	Softener middle(1500);
	std::vector<double> powers(window);
	double power = 0;
	double loudest = 0;
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double heard = samples[i] - deep(samples[i]);
		const double sharp = heard + 0.6 * (heard - middle(heard));
		double& old = powers[i % window];
		// A running sum: the new value comes in and the one that leaves the window goes out.
		power += sharp * sharp - old;
		old = sharp * sharp;
		loudest = std::max(loudest, power);
	}
	// Always divides by the whole window: a steady sound that fills a third of it counts as 0.58
	// of its strength.
	return std::sqrt(loudest / static_cast<double>(window));
}

void Mixer::add(const Samples& samples, double seconds, double gain, double pan)
{
	const size_t start = sampleCount(seconds);
	const size_t size = length_ > 0 ? length_ : std::max(recording_.left.size(), start + samples.size());
	recording_.left.resize(size);
	if(stereo_)
		recording_.right.resize(size);
	// In the middle both sides get a factor of 1; at -1 the left gets 1.41 and the right 0. Mono
	// ignores it.
	const double angle = (std::clamp(pan, -1.0, 1.0) + 1) * std::numbers::pi / 4;
	const auto left = static_cast<float>(stereo_ ? gain * std::cos(angle) * std::numbers::sqrt2 : gain);
	const auto right = static_cast<float>(gain * std::sin(angle) * std::numbers::sqrt2);
	size_t at = start % size;
	for(const float sample : samples)
	{
		recording_.left[at] += sample * left;
		if(stereo_)
			recording_.right[at] += sample * right;
		// In a loop of 1000 samples, 30 that start at 990 end at 19.
		at = at + 1 == size ? 0 : at + 1;
	}
}

Recording Mixer::finish(const Finish& finish)
{
	size_t spread = 0;
	for(Samples* side : {&recording_.left, &recording_.right})
	{
		if(side->empty())
			continue;
		dropRumble(*side, finish.loops);
		// Room for the echo to die away, a second at a hall of 0.3. A loop keeps its length.
		if(!finish.loops && finish.hall > 0)
			side->resize(side->size() + sampleCount(0.4 + finish.hall * 2));
		if(finish.hall > 0)
			addHall(*side, finish.hall, finish.loops, spread);
		spread += 23;
	}
	if(finish.loops)
	{
		// The gain in decibels: 0.5 is 6 less. The floor keeps a gain of 0 from becoming minus
		// infinity.
		master(recording_, finish.loudness + 20 * std::log10(std::max(finish.gain, 0.001)));
		return std::move(recording_);
	}
	const double level = loudness(recording_.left, 0.3);
	// Silence has no level to divide by; it gets a gain of 0.
	limit(recording_.left, level > 0 ? usualLoudness * finish.gain / level : 0);
	trimEnd(recording_.left);
	return std::move(recording_);
}
}
