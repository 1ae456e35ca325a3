/*
 * Computes the notes of strings, winds, bells and drums, and finds an instrument by its name. Each
 * player fills in what the note leaves open and returns new samples for one channel. Bowls, bells,
 * gongs and wood are sums of fading modes from `ring`, koto and shamisen come from the loop in
 * `pluck`, and held tones are waves shaped by `swell`. `addStroke` lays the noise of the touch on
 * top, so it runs after the tone exists, and `endSoftly` comes last, where it is used, so that
 * nothing added later ends with a click.
 */
#include "SoundInstruments.h"

#include "SoundNoises.h"

#include <array>
#include <span>

namespace packing {
namespace {
using std::numbers::pi;

// `instrumentNames` lists the rows in this order. A row without a third value doesn't hold its
// tone.
constexpr InstrumentRow instruments[] = {
	{"koto", playKoto},
	{"shamisen", playShamisen},
	{"flute", playFlute, true},
	{"sho", playSho, true},
	{"strings", playStrings, true},
	{"bowl", playBowl},
	{"bell", playBell},
	{"gong", playGong},
	{"taiko", playTaiko},
	{"wood", playWood},
	{"tone", playTone},
	{"wind", playWind},
	{"hiss", playHiss},
	{"blade", playBlade},
	{"thunder", playThunder},
	{"drop", playDrop},
	{"paper", playPaper},
	{"chant", playChant, true},
	{"murmur", playMurmur},
};

// One way in which a solid body swings: how high and how loud against the note, and how long it rings.
struct Mode
{
	double pitch = 1;
	double gain = 1;
	double ring = 1;
};

// Modes that nearly agree beat against each other: at 220 Hz the first two lie 0.88 Hz apart, a
// slow swing of a bit more than a second. `ring` then shifts each of them slightly by chance.
constexpr Mode bowlModes[] = {
	{1, 1, 1}, {1.004, 0.6, 1}, {2.71, 0.45, 0.55}, {2.722, 0.25, 0.5}, {5.15, 0.2, 0.3}, {8.2, 0.09, 0.16}};
constexpr Mode bellModes[] = {
	{1, 1, 1}, {1.007, 0.5, 0.9}, {1.51, 0.35, 0.7}, {2.24, 0.45, 0.5}, {2.97, 0.25, 0.35}, {4.1, 0.2, 0.22}};
constexpr Mode gongModes[] = {{0.5, 0.45, 1}, {1, 1, 0.9}, {1.006, 0.7, 0.9}, {1.19, 0.5, 0.7}, {1.56, 0.4, 0.6},
	{2.02, 0.45, 0.5}, {2.66, 0.3, 0.36}, {3.35, 0.25, 0.25}, {4.27, 0.2, 0.18}, {5.9, 0.14, 0.1}};
// Also the knock of the shamisen's skin.
constexpr Mode woodModes[] = {{1, 1, 1}, {2.57, 0.5, 0.6}, {4.95, 0.25, 0.35}};

// Sums modes that die away; `colour` lifts or holds back the high ones.
Samples ring(std::span<const Mode> modes, const Note& note, double seconds)
{
	Samples samples(sampleCount(seconds));
	Dice dice(note.seed);
	for(const Mode& mode : modes)
	{
		const double frequency = note.pitch * mode.pitch * (1 + dice.swing() * 0.0008);
		// Beyond half the sample rate a tone would fold back as a wrong, lower one. Chance has
		// been drawn already, so leaving out a mode doesn't change the draws of those after it.
		if(frequency > soundRate * 0.46)
			continue;
		// The factor for one sample that brings the mode down to a thousandth after `seconds *
		// mode.ring`: with 4 seconds and a ring of 0.5, after 2 seconds.
		const double fade = std::pow(0.001, 1 / (seconds * mode.ring * soundRate));
		const double turn = 2 * pi * frequency / soundRate;
		// Each sample turns the point (x, y) a little further and pulls it inwards, which gives a
		// fading sine without calling `sin` every time. As y begins at 0, the tone starts without
		// a click.
		const double cosine = std::cos(turn) * fade;
		const double sine = std::sin(turn) * fade;
		// A colour of 0.5 leaves the gains as they are. At 1, a mode at 2.71 times the pitch gets
		// 2.71 to the power of 0.8, about 2.2 times as loud; at 0 it is as much softer.
		double x = mode.gain * std::pow(mode.pitch, (note.colour - 0.5) * 1.6);
		double y = 0;
		for(float& sample : samples)
		{
			// y still needs the old x.
			const double next = x * cosine - y * sine;
			y = x * sine + y * cosine;
			x = next;
			sample += static_cast<float>(y * 0.45);
		}
	}
	return samples;
}

// The short noise of a stick, a pick or a hand.
void addStroke(Samples& samples, double pitch, double seconds, double gain, uint32_t seed)
{
	// Another seed than the tone's own, so that the stroke doesn't repeat its draws.
	Dice dice(seed + 7);
	Softener soft(pitch);
	// Down to a hundredth after `seconds`; the loop runs half as long again, which is a
	// thousandth, and stops earlier if the samples end.
	const double fade = std::pow(0.01, 1 / (seconds * soundRate));
	double level = gain;
	for(size_t i = 0; i < std::min(samples.size(), sampleCount(seconds * 1.5)); i++, level *= fade)
		samples[i] += static_cast<float>(soft(dice.swing()) * level);
}

struct StringShape
{
	double ring = 3;
	// Where along the string it is plucked.
	double place = 0.2;
	// The share of the sample before that is mixed in on each round: it dulls the tone and also
	// delays it by about as many samples.
	double softness = 0.5;
};

// A plucked string: what the pick leaves on it runs round a loop as long as the tone's period and loses its edge.
Samples pluck(const Note& note, double pitch, StringShape shape, uint32_t seed)
{
	// Short strings would lose their edge at once.
	shape.softness *= std::clamp(330 / pitch, 0.2, 1.0);
	Samples samples(sampleCount(shape.ring));
	const double period = soundRate / pitch;
	// The loop holds only whole samples; the softening and an all-pass filter make up the rest of
	// the period. With a period of 100.5 and a softness of 0.4, the loop has 99 samples, `rest` is
	// 1.1, and 99 + 0.4 + 1.1 is the period again. The 0.2 keeps `rest` away from 0, where the
	// all-pass would hardly settle.
	const double whole = std::floor(period - shape.softness - 0.2);
	const double rest = period - shape.softness - whole;
	const double allPass = (1 - rest) / (1 + rest);
	const size_t size = std::max<size_t>(2, static_cast<size_t>(whole));
	std::vector<double> loop(size);
	Dice dice(seed);
	// From about this frequency on the overtones get weaker: 900 + 1750 + 440 = 3090 Hz for 220 Hz
	// at a colour of 0.5.
	const double edge = 900 + 7000 * note.colour * note.colour + pitch * 2;
	// Not 0, as a loop of two samples has no overtones and the level below would divide by it.
	double power = 1e-9;
	// Chance only says when each overtone begins. In plain noise some are missing, and now and then a tone would be
	// heard an octave too high.
	for(size_t overtone = 1; overtone * 2 < size; overtone++)
	{
		const auto number = static_cast<double>(overtone);
		// An overtone that stands still where the string is plucked stays silent: at a place of
		// 0.2, every fifth.
		const double gain = std::abs(std::sin(pi * number * shape.place)) / std::hypot(1, number * pitch / edge);
		const double begin = pi * dice.swing();
		for(size_t i = 0; i < size; i++)
			loop[i] += gain * std::cos(2 * pi * number * static_cast<double>(i) / static_cast<double>(size) + begin);
		power += gain * gain / 2;
	}
	// Brings the first round to the same mean strength, however many overtones there are.
	const double level = 0.4 / std::sqrt(power);
	// For a whole round, not a sample, since each value passes here once in a period.
	const double keep = std::pow(0.001, period / (shape.ring * soundRate));
	double last = 0;
	double lastIn = 0;
	double lastOut = 0;
	size_t at = 0;
	for(float& sample : samples)
	{
		const double now = loop[at];
		const double soften = keep * ((1 - shape.softness) * now + shape.softness * last);
		last = now;
		// On the right, `lastOut` and `lastIn` are still those of the sample before; so `lastIn`
		// changes only afterwards.
		lastOut = allPass * (soften - lastOut) + lastIn;
		lastIn = soften;
		loop[at] = lastOut;
		at = at + 1 == size ? 0 : at + 1;
		sample = static_cast<float>(now * level);
	}
	return samples;
}

// Silence at the very end, whatever still rings.
void endSoftly(Samples& samples, double seconds)
{
	// Counts from the back: the last sample is multiplied by 0. Samples shorter than the fade are
	// faded as a whole.
	const size_t count = std::min(samples.size(), sampleCount(seconds));
	for(size_t i = 0; i < count; i++)
		samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(count);
}

// Loud after `attack`, held until `length`, gone after `release`.
double swell(double time, double attack, double length, double release)
{
	// The two parts are multiplied, so a tone that ends during its attack falls from where it is.
	// Samples must last at least `length + release`, or the fall is cut off.
	return eased(time, attack) * (1 - eased(time - length, release));
}
}

const InstrumentRow* findInstrument(std::string_view name)
{
	const auto* const row =
		std::find_if(std::begin(instruments), std::end(instruments), [&](const auto& one) { return one.name == name; });
	// Points into the constant table: it stays valid and nobody frees it.
	return row == std::end(instruments) ? nullptr : row;
}

const std::string& instrumentNames()
{
	static const std::string names = [] {
		std::string all;
		for(const auto& row : instruments)
			all.append(all.empty() ? "" : " ").append(row.name);
		return all;
	}();
	return names;
}

Samples playKoto(const Note& note)
{
	// Low strings ring longer: 3.4 seconds at 220 Hz, about 4.5 at 110 Hz, about 2 at 880 Hz.
	const double seconds = note.length > 0 ? note.length : std::clamp(3.4 * std::pow(220 / note.pitch, 0.4), 1.2, 4.5);
	// Two strings that aren't quite the same swing against each other.
	Samples samples = pluck(note, note.pitch * 1.0007, {seconds, 0.13, 0.42}, note.seed);
	// At 440 Hz the two are 0.53 Hz apart, one swing in about two seconds.
	const Samples second = pluck(note, note.pitch * 0.9995, {seconds * 0.8, 0.29, 0.5}, note.seed);
	for(size_t i = 0; i < second.size(); i++)
		samples[i] = samples[i] * 0.75F + second[i] * 0.45F;
	addStroke(samples, 2600, 0.012, 0.25 * note.colour, note.seed);
	endSoftly(samples, 0.2);
	return samples;
}

Samples playShamisen(const Note& note)
{
	const double seconds = note.length > 0 ? note.length : 1.1;
	Samples samples = pluck(note, note.pitch, {seconds, 0.07, 0.3}, note.seed);
	// The skin answers the plectrum.
	Note skin = note;
	// The same for every note, as the body doesn't change with the string.
	skin.pitch = 190;
	const Samples knock = ring(woodModes, skin, 0.09);
	// A short note may end before the knock does.
	for(size_t i = 0; i < std::min(knock.size(), samples.size()); i++)
		samples[i] += knock[i] * 0.35F;
	addStroke(samples, 4200, 0.02, 0.5, note.seed);
	endSoftly(samples, 0.1);
	return samples;
}

Samples playFlute(const Note& note)
{
	const double length = note.length > 0 ? note.length : 0.8;
	const double attack = note.attack >= 0 ? note.attack : 0.07;
	const double arrival = note.glide > 0 ? note.glide : length;
	Samples samples(sampleCount(length + 0.18));
	Dice dice(note.seed);
	Resonator breath;
	Resonator edge;
	double phase = 0;
	const double speed = dice.between(4.6, 5.6);
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		const double shake = std::sin(2 * pi * speed * time) * eased(time - 0.25, 0.7);
		// `pitchEnd` counts in every note: a steady tone needs it equal to `pitch`, or it glides
		// to the default of 440 Hz.
		const double glide = note.pitch + (note.pitchEnd - note.pitch) * eased(time, arrival);
		// Each tone starts 3.5% too low and is drawn up within a few hundredths of a second: 440
		// Hz begins near 425.
		const double pitch = glide * (1 + shake * 0.007 - 0.035 * std::exp(-time / 0.04));
		// Tuning for every sample would be wasteful. The first sample is among those that tune, so
		// neither resonator is used untuned.
		if(i % 64 == 0)
		{
			breath.tune(pitch * 2, pitch * 0.6);
			edge.tune(pitch * 4.1, 900);
		}
		// Adds up the phase instead of multiplying by the time; otherwise the wave would jump
		// whenever the pitch moves.
		phase += pitch / soundRate;
		phase -= std::floor(phase);
		const double turn = 2 * pi * phase;
		const double air = dice.swing();
		const double tone = std::sin(turn) + 0.32 * std::sin(2 * turn) +
							(0.05 + 0.25 * note.colour) * std::sin(3 * turn) + 0.09 * note.colour * std::sin(4 * turn);
		// The second part is the hiss of the onset, which soon dies down to a small rest.
		const double noise = breath.band(air) * 1.6 + edge.band(air) * (0.15 + 1.6 * std::exp(-time / 0.05));
		const double level = swell(time, attack, length, 0.16) * (1 + 0.12 * shake);
		samples[i] = static_cast<float>(level * (tone * 0.45 + noise * (0.15 + 0.5 * note.colour)));
	}
	return samples;
}

// A mouth organ: reeds that breathe in and out as one.
Samples playSho(const Note& note)
{
	const double length = note.length > 0 ? note.length : 3;
	// A short tone still gets loud: at a length of 1 second the attack takes 0.4, not 0.9.
	const double attack = note.attack >= 0 ? note.attack : std::min(0.9, length * 0.4);
	Samples samples(sampleCount(length + 0.9));
	constexpr std::array<double, 6> harmonics = {1, 0.55, 0.42, 0.16, 0.2, 0.07};
	for(size_t h = 0; h < harmonics.size(); h++)
	{
		const double factor = static_cast<double>(h + 1);
		// The harmonics after this one are higher still.
		if(note.pitch * factor > soundRate * 0.4)
			break;
		const double gain = harmonics[h] * std::pow(factor, note.colour - 0.8) * 0.3;
		const double step = 2 * pi * note.pitch * factor / soundRate;
		for(size_t i = 0; i < samples.size(); i++)
		{
			const double at = static_cast<double>(i);
			// The second reed is 0.23% higher: at 440 Hz the two beat about once a second, and
			// their harmonics faster.
			samples[i] += static_cast<float>(gain * (std::sin(step * at) + 0.7 * std::sin(step * 1.0023 * at)));
		}
	}
	// Shapes the sum, so that all reeds share one breath.
	for(size_t i = 0; i < samples.size(); i++)
		samples[i] *= static_cast<float>(swell(static_cast<double>(i) / soundRate, attack, length, 0.9));
	return samples;
}

// Three bowed strings a hair apart, behind a veil.
Samples playStrings(const Note& note)
{
	const double length = note.length > 0 ? note.length : 2;
	const double attack = note.attack >= 0 ? note.attack : std::min(0.5, length * 0.4);
	Samples samples(sampleCount(length + 0.7));
	// Different beginnings, so that the three waves don't jump at once.
	std::array<double, 3> phases = {0, 0.31, 0.67};
	constexpr std::array<double, 3> detune = {0.9972, 1.0, 1.0031};
	// The veil moves with the pitch and keeps the timbre alike: at 440 Hz and a colour of 0.5 it
	// lies at 1320 and 2420 Hz.
	Softener first(note.pitch * (1.5 + 3 * note.colour));
	Softener second(note.pitch * (2.5 + 6 * note.colour));
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		double sum = 0;
		for(size_t s = 0; s < phases.size(); s++)
		{
			// Each string trembles at its own speed, 4.3, 4.7 and 5.1 times a second.
			const double step = note.pitch * detune[s] *
								(1 + 0.0025 * std::sin(2 * pi * (4.3 + 0.4 * static_cast<double>(s)) * time)) /
								soundRate;
			double& phase = phases[s];
			phase += step;
			phase -= std::floor(phase);
			double saw = 2 * phase - 1;
			// Rounds off the jump, so that high tones stay clean.
			if(phase < step)
				saw -= (2 - phase / step) * (phase / step) - 1;
			else if(phase > 1 - step)
				saw += std::pow((phase - 1) / step + 1, 2);
			sum += saw;
		}
		samples[i] = static_cast<float>(second(first(sum)) * 0.5 * swell(time, attack, length, 0.7));
	}
	return samples;
}

Samples playBowl(const Note& note)
{
	Samples samples = ring(bowlModes, note, note.length > 0 ? note.length : 4);
	endSoftly(samples, 0.2);
	return samples;
}

Samples playBell(const Note& note)
{
	Samples samples = ring(bellModes, note, note.length > 0 ? note.length : 0.9);
	endSoftly(samples, 0.05);
	return samples;
}

Samples playGong(const Note& note)
{
	Samples samples = ring(gongModes, note, note.length > 0 ? note.length : 5);
	addStroke(samples, 700, 0.06, 0.5, note.seed);
	endSoftly(samples, 0.3);
	return samples;
}

Samples playTaiko(const Note& note)
{
	// One second at 90 Hz; higher drums are shorter, down to a quarter of a second.
	const double seconds = note.length > 0 ? note.length : std::clamp(90 / note.pitch, 0.25, 1.6);
	Samples samples(sampleCount(seconds));
	constexpr Mode modes[] = {{1, 1, 1}, {1.59, 0.55, 0.45}, {2.14, 0.35, 0.3}, {2.9, 0.2, 0.18}};
	for(const Mode& mode : modes)
	{
		const double fade = std::pow(0.001, 1 / (seconds * mode.ring * soundRate));
		double level = mode.gain * std::pow(mode.pitch, note.colour - 0.5);
		double phase = 0;
		// `ring` can't be used here because its pitch is fixed. This one starts 1.55 times as
		// high, 139.5 Hz for a drum of 90, and sinks quickly. Modes too soft to hear end early.
		for(size_t i = 0; i < samples.size() && level > 0.0005; i++, level *= fade)
		{
			// The skin is tighter right after the stroke.
			phase += note.pitch * mode.pitch * (1 + 0.55 * std::exp(-static_cast<double>(i) / (0.028 * soundRate))) /
					 soundRate;
			samples[i] += static_cast<float>(level * std::sin(2 * pi * phase) * 0.75);
		}
	}
	// Higher and brighter drums get a sharper stroke: 300 + 540 + 1250 = 2090 Hz at 90 Hz and a
	// colour of 0.5.
	addStroke(samples, 300 + note.pitch * 6 + 2500 * note.colour, 0.03, 0.5 + note.colour, note.seed);
	endSoftly(samples, 0.03);
	return samples;
}

Samples playWood(const Note& note)
{
	Samples samples = ring(woodModes, note, note.length > 0 ? note.length : 0.14);
	addStroke(samples, 6000, 0.006, 0.5 * note.colour, note.seed);
	endSoftly(samples, 0.02);
	return samples;
}
}
