/*
 * Computes tones, weather, steel, paper and voices as plain samples, one function for each sound.
 * Filters and phases carry their state from one sample to the next, so the loops have to run in
 * order. Chance comes from dice seeded by the note: the same note gives the same samples, and one
 * more draw changes whatever is drawn after it. Nothing is brought to a common loudness here.
 */
#include "SoundNoises.h"

#include "SoundSinger.h"

#include <array>

namespace packing {
namespace {
using std::numbers::pi;

double lengthOf(const Note& note, double usual)
{
	return note.length > 0 ? note.length : usual;
}

// An attack of 0 counts and starts at full level; a negative one stands for the usual.
double attackOf(const Note& note, double usual)
{
	return note.attack >= 0 ? note.attack : usual;
}

// The pitch on its way, even to the ear.
double glide(const Note& note, double share)
{
	// Equal shares of time are equal musical steps: from 200 to 800 Hz, half the way is 400, not
	// 500. The pitch is a divisor, so it must not be 0.
	return note.pitch * std::pow(note.pitchEnd / note.pitch, std::clamp(share, 0.0, 1.0));
}
}

// A soft tone that can slide; for signals and magic.
Samples playTone(const Note& note)
{
	const double length = lengthOf(note, 0.4);
	const double attack = attackOf(note, 0.008);
	Samples samples(sampleCount(length));
	double phase = 0;
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		// Summed up from the pitch of the moment; a sine of pitch times time would run off the
		// pitch during a slide.
		phase += glide(note, time / length) / soundRate;
		const double turn = 2 * pi * phase;
		const double tone = std::sin(turn) + note.colour * (0.5 * std::sin(2 * turn) + 0.3 * std::sin(3 * turn));
		const double fade = std::pow(1 - time / length, 1.8);
		samples[i] = static_cast<float>(tone * 0.6 * eased(time, attack) * fade);
	}
	return samples;
}

// Air on the move: a band of noise that swells, slides and dies away.
Samples playWind(const Note& note)
{
	const double length = lengthOf(note, 1);
	const double attack = attackOf(note, length * 0.4);
	Samples samples(sampleCount(length));
	Dice dice(note.seed);
	Resonator low;
	Resonator high;
	Softener gust(1.7);
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		// Tuning is costly, so it is done once in 32 samples, which is a millisecond. The gusts
		// move on at that pace too.
		if(i % 32 == 0)
		{
			const double pitch = glide(note, time / length) * (1 + gust(dice.swing()) * 2.5);
			low.tune(pitch, pitch * (0.15 + note.colour));
			high.tune(pitch * 2.1, pitch * (0.3 + note.colour));
		}
		const double air = dice.swing();
		// Swells during the attack, then falls until the end. The attack must be shorter than the
		// length: otherwise the falling part is over from the start and nothing is heard.
		const double level = eased(time, attack) * (1 - eased(time - attack, length - attack));
		samples[i] = static_cast<float>((low.band(air) + 0.4 * high.band(air)) * level * 2.6);
	}
	return samples;
}

// An even rush without a tone of its own: rain, surf, far traffic.
Samples playHiss(const Note& note)
{
	const double length = lengthOf(note, 1);
	const double attack = attackOf(note, 0.05);
	Samples samples(sampleCount(length));
	Dice dice(note.seed);
	Softener top(note.pitch);
	Softener bottom(note.pitch * 0.2);
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		const double air = top(dice.swing());
		const double end = std::max(attack, 0.03);
		// Taking the lowest part away again leaves a band. The end fades as long as the attack but
		// at least 30 ms, so that it does not break off when the attack is 0.
		samples[i] = static_cast<float>(
			(air - bottom(air)) * 1.6 * eased(time, attack) * (1 - eased(time - (length - end), end)));
	}
	return samples;
}

// Steel: a swish that starts to ring.
Samples playBlade(const Note& note)
{
	const double length = lengthOf(note, 0.7);
	Samples samples(sampleCount(length));
	Dice dice(note.seed);
	constexpr std::array<double, 7> modes = {1, 1.37, 1.83, 2.41, 2.93, 3.61, 4.27};
	for(const double mode : modes)
	{
		const double frequency = note.pitch * mode * (1 + dice.swing() * 0.01);
		// The modes rise, so those that follow would be too high as well. Above half the sample
		// rate they would come back as false lower tones.
		if(frequency > soundRate * 0.46)
			break;
		// High modes die sooner: 0.7 s for mode 1 are 0.34 s for 4.27. After this time the -6.9
		// below has brought a mode to a thousandth.
		const double seconds = length / std::sqrt(mode);
		const double gain = dice.between(0.12, 0.3) * std::pow(mode, note.colour - 0.5);
		for(size_t i = 0; i < samples.size(); i++)
		{
			const double time = static_cast<double>(i) / soundRate;
			samples[i] +=
				static_cast<float>(gain * std::exp(-6.9 * time / seconds) * std::sin(2 * pi * frequency * time));
		}
	}
	Resonator edge;
	for(size_t i = 0; i < std::min(samples.size(), sampleCount(0.12)); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		if(i % 32 == 0)
			edge.tune(3000 + 40000 * time, 2500);
		samples[i] += static_cast<float>(edge.band(dice.swing()) * 2.2 * std::exp(-time / 0.03));
	}
	return samples;
}

// A crack, then rolling clouds.
Samples playThunder(const Note& note)
{
	const double length = lengthOf(note, 2.2);
	Samples samples(sampleCount(length));
	Dice dice(note.seed);
	Softener first(note.pitch * 3);
	Softener second(note.pitch);
	Softener roll(7);
	Softener crack(5000);
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		const double air = dice.swing();
		const double rolling = 0.35 + std::abs(roll(dice.swing())) * 45;
		// The exponent alone would leave about 1 percent at the end; the last 30 percent of the
		// length ease that to 0.
		const double fade = std::exp(-4.5 * time / length) * (1 - eased(time - length * 0.7, length * 0.3));
		// Not eased in like the rolling, so it strikes with the first sample. A colour of 0 leaves
		// it out.
		const double snap = crack(air) * std::exp(-time / 0.035) * note.colour * 1.5;
		samples[i] = static_cast<float>(second(first(air)) * rolling * fade * 6 * eased(time, 0.01) + snap);
	}
	return samples;
}

// Drops of water rise as their bubble closes.
Samples playDrop(const Note& note)
{
	const double length = lengthOf(note, 0.12);
	Samples samples(sampleCount(length));
	double phase = 0;
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double share = static_cast<double>(i) / static_cast<double>(samples.size());
		// The rise is slow at first: 1000 Hz are 1225 halfway and almost 1900 at the end.
		phase += note.pitch * (1 + 0.9 * share * share) / soundRate;
		samples[i] =
			static_cast<float>(std::sin(2 * pi * phase) * std::exp(-5 * share) * (1 - share) * eased(share, 0.04));
	}
	return samples;
}

// Many tiny cracks while a sheet is turned, or gravel is walked on.
Samples playPaper(const Note& note)
{
	const double length = lengthOf(note, 0.35);
	const double attack = attackOf(note, length * 0.3);
	Samples samples(sampleCount(length));
	Dice dice(note.seed);
	Resonator body;
	body.tune(note.pitch, note.pitch * (0.5 + note.colour));
	Softener crackle(900);
	for(size_t i = 0; i < samples.size(); i++)
	{
		const double time = static_cast<double>(i) / soundRate;
		const double spark = dice.swing();
		// About 3.5 percent of the draws lie above 0.93; each pushes the softener, and the push
		// dies away as a tiny crack.
		const double cracks = std::abs(crackle(spark > 0.93 ? 1.0 : 0.0)) * 9;
		const double level = eased(time, attack) * (1 - eased(time - attack, length - attack));
		samples[i] = static_cast<float>(body.band(dice.swing()) * (0.4 + cracks) * level * 2.4);
	}
	return samples;
}

// Monks at prayer: one held vowel.
Samples playChant(const Note& note)
{
	Singer monk;
	monk.pitch = note.pitch;
	monk.size = 1.08;
	monk.breath = 0.12;
	// The mouth closes after the held vowel, so a chant lasts about 0.14 s longer than its length.
	return singVowel(monk, note.colour < 0.5 ? 'o' : 'a', lengthOf(note, 1), note.seed);
}

// A word from a crowd that nobody could repeat.
Samples playMurmur(const Note& note)
{
	constexpr std::array<std::string_view, 12> words = {
		"sou", "naruhodo", "ee", "moshimoshi", "ara", "doumo", "mada", "soredene", "hai", "yokatta", "nani", "ima"};
	Dice dice(note.seed);
	Singer someone;
	someone.pitch = note.pitch * dice.between(0.7, 1.5);
	someone.size = std::pow(someone.pitch / 130, -0.25);
	someone.pace = dice.between(0.8, 1.3);
	someone.breath = 0.35;
	// The 0.01 keeps the index at 11 or below. The note's length has no say here: word and pace
	// decide.
	const auto word = static_cast<size_t>(dice.between(0, static_cast<double>(words.size()) - 0.01));
	return singWord(someone, words[word], note.seed);
}
}
