#include "SoundSinger.h"

#include <array>
#include <string>

namespace packing {
namespace {
using std::numbers::pi;

// The mouth at one moment: where it rings, and what comes through it.
struct Mouth
{
	std::array<double, 3> formants = {500, 1500, 2500};
	double voice = 1;
	double air = 0;
	// Where the air hisses; 0 = in the throat, so that it sounds like the vowel.
	double hiss = 0;
};

// A mouth that is held for a while, and the time it takes to get there.
struct Gesture
{
	Mouth mouth;
	double seconds = 0.1;
	double slide = 0.04;
	// The syllable that it belongs to; the melody has a tone for each.
	int syllable = 0;
};

std::array<double, 3> vowelFormants(char vowel)
{
	switch(vowel)
	{
	case 'a':
		return {760, 1220, 2600};
	case 'i':
		return {300, 2250, 3050};
	case 'u':
		return {320, 1350, 2350};
	case 'e':
		return {490, 1900, 2600};
	case 'o':
		return {480, 860, 2550};
	default:
		return {280, 1150, 2300};
	}
}

bool isVowel(char letter)
{
	return std::string_view("aiueo").find(letter) != std::string_view::npos;
}

// Reads a word letter by letter into what the mouth does.
class Reader
{
public:
	Reader(std::string_view word, double pace) : pace_(pace)
	{
		for(const char letter : word)
		{
			if(letter >= 'a' && letter <= 'z')
				word_ += letter;
			else if(letter == '_' && !word_.empty())
				word_ += ' ';
		}
	}

	std::vector<Gesture> read()
	{
		while(at_ < word_.size())
			readLetter();
		if(!gestures_.empty() && gestures_.back().mouth.voice > 0.5)
			gestures_.back().seconds *= 1.7;
		return std::move(gestures_);
	}

private:
	char letter(size_t ahead = 0) const { return at_ + ahead < word_.size() ? word_[at_ + ahead] : '\0'; }

	void readLetter()
	{
		const char now = letter();
		if(isVowel(now))
			return readVowel(now);
		const char next = letter(1);
		if(now == ' ')
			add({vowelFormants('u'), 0, 0, 0}, 0.1, 0.02);
		else if(now == next && now != 'n')
			// A held breath before a doubled letter.
			add({vowelFormants('u'), 0, 0, 0}, 0.07, 0.01);
		else
			readConsonant(now, next);
		at_++;
	}

	void readVowel(char vowel)
	{
		const bool longer = letter(1) == vowel || (vowel == 'o' && letter(1) == 'u');
		at_ += longer ? 2 : 1;
		add({vowelFormants(vowel), 1, 0, 0}, longer ? 0.2 : 0.115, 0.045);
		syllable_++;
	}

	// The vowel that follows, past a "y" or "h": lips and tongue are half there already.
	std::array<double, 3> coming() const
	{
		for(size_t ahead = 1; ahead < 4; ahead++)
		{
			if(isVowel(letter(ahead)))
				return vowelFormants(letter(ahead));
		}
		return vowelFormants('u');
	}

	void readConsonant(char now, char next)
	{
		const auto vowel = coming();
		switch(now)
		{
		case 'n':
		case 'm':
			if(now == 'n' && !isVowel(next) && next != 'y')
			{
				add({{260, 1050, 2200}, 0.55, 0, 0}, 0.13, 0.04);
				syllable_++;
				break;
			}
			add({{260, now == 'm' ? 900.0 : 1500.0, 2200}, 0.45, 0, 0}, 0.055, 0.02);
			break;
		case 's':
		case 'z':
		case 'j':
			add({vowel, now == 's' ? 0 : 0.35, 0.5, next == 'h' || now == 'j' ? 3300.0 : 5600.0}, 0.075, 0.015);
			break;
		case 'c':
		case 't':
		case 'k':
		case 'p':
			add({vowel, 0, 0, 0}, 0.035, 0.01);
			add({vowel, 0, now == 'p' ? 0.4 : 0.6, burst(now, next)}, next == 's' || now == 'c' ? 0.05 : 0.014, 0.004);
			break;
		case 'b':
		case 'd':
		case 'g':
			add({{230, vowel[1] * 0.9, 2300}, 0.3, 0, 0}, 0.035, 0.012);
			break;
		case 'r':
			add({{330, 1500, 2100}, 0.45, 0, 0}, 0.022, 0.012);
			break;
		case 'h':
		case 'f':
			// As the second letter of "sh" or "ch" it has been heard already.
			if(at_ == 0 || (word_[at_ - 1] != 's' && word_[at_ - 1] != 'c'))
				add({vowel, 0.05, now == 'f' ? 0.3 : 0.45, 0}, 0.06, 0.02);
			break;
		case 'y':
			add({vowelFormants('i'), 0.85, 0, 0}, 0.035, 0.03);
			break;
		case 'w':
			add({vowelFormants('u'), 0.85, 0, 0}, 0.035, 0.03);
			break;
		default:
			break;
		}
	}

	static double burst(char now, char next)
	{
		if(now == 'c')
			return 3400;
		if(now == 't')
			return next == 's' ? 5200 : 3800;
		return now == 'k' ? 1900 : 900;
	}

	void add(const Mouth& mouth, double seconds, double slide)
	{
		gestures_.push_back({mouth, seconds / pace_, slide / pace_, syllable_});
	}

	std::string word_;
	double pace_ = 1;
	size_t at_ = 0;
	int syllable_ = 0;
	std::vector<Gesture> gestures_;
};

// How words rise and fall, from their first tone to their last.
constexpr std::array<std::array<double, 5>, 8> melodies = {{
	{0.2, 0.6, 0.4, 0, -0.5},
	{-0.4, 0, 0.4, 0.8, 1},
	{0.8, 0.3, 0.1, -0.3, -0.8},
	{0, 0.9, 0.6, 0.2, 0.4},
	{-0.3, 0.7, 0, 0.5, -0.6},
	{0.5, -0.2, 0.1, 0.6, 0.9},
	{0.1, 0.2, 0.9, 0.5, -0.7},
	{0.6, 0.8, 0.2, -0.2, 0.2},
}};

// Throat, mouth and breath, one sample after the other.
class Throat
{
public:
	Throat(const Singer& singer, uint32_t seed) : singer_(singer), dice_(seed), tilt_(1800 + 7000 * singer.edge) {}

	void shape(const Mouth& mouth)
	{
		// A high voice has few overtones: in a narrow first formant one of them would whistle alone.
		const std::array<double, 3> widths = {std::max(85.0, singer_.pitch * 0.9), 110, 170};
		for(size_t i = 0; i < resonators_.size(); i++)
			resonators_[i].tune(mouth.formants[i] / singer_.size, widths[i] * (1 + singer_.breath));
		for(size_t i = 0; i < upper_.size(); i++)
			upper_[i].tune(mouth.formants[i + 1] / singer_.size, widths[i + 1] * 1.5);
		// What lies above is the same for every vowel.
		top_[0].tune(3500 / singer_.size, 260);
		top_[1].tune(4500 / singer_.size, 340);
		for(auto& hiss : hiss_)
			hiss.tune(mouth.hiss, mouth.hiss * 0.4 + 300);
		mouth_ = mouth;
	}

	double next(double pitch)
	{
		phase_ += pitch * (1 + dice_.swing() * 0.012) / soundRate;
		phase_ -= std::floor(phase_);
		// The vocal folds open slowly and close at once.
		const double open = 0.62;
		const double flow = phase_ < open ? std::sin(pi * phase_ / open) * (phase_ / open) : 0;
		const double pulse = (flow - lastFlow_) * (soundRate / pitch) * 0.12;
		lastFlow_ = flow;
		const double air = dice_.swing();
		double sound =
			tilt_(pulse) * mouth_.voice * (1 - 0.5 * singer_.breath) +
			air * (singer_.breath * 0.16 * mouth_.voice * (0.4 + flow) + (mouth_.hiss > 0 ? 0 : mouth_.air * 0.35));
		// Without more of its upper formants an "i" or "u" is a hum, and "zu" sounds like "zo".
		const double clear = 9 * upper_[0].band(sound) - 4.5 * upper_[1].band(sound);
		for(auto& resonator : resonators_)
			sound = resonator.whole(sound);
		for(auto& resonator : top_)
			sound = resonator.whole(sound);
		// Small loudspeakers swallow what makes an "i" an "i".
		sound += (sound - warm_(sound)) * 1.6;
		return sound + clear + (mouth_.hiss > 0 ? hiss_[1].band(hiss_[0].band(air)) * mouth_.air * 1.1 : 0);
	}

private:
	const Singer& singer_;
	Dice dice_;
	Softener tilt_;
	Softener warm_{1000};
	std::array<Resonator, 3> resonators_;
	std::array<Resonator, 2> upper_;
	std::array<Resonator, 2> top_;
	std::array<Resonator, 2> hiss_;
	Mouth mouth_;
	double phase_ = 0;
	double lastFlow_ = 0;
};

double towards(double from, double to, double share)
{
	return from + (to - from) * share;
}

Mouth between(const Mouth& from, const Mouth& to, double share)
{
	Mouth mouth = to;
	for(size_t i = 0; i < mouth.formants.size(); i++)
		mouth.formants[i] = towards(from.formants[i], to.formants[i], share);
	mouth.voice = towards(from.voice, to.voice, share);
	mouth.air = towards(from.hiss == to.hiss ? from.air : 0, to.air, share);
	return mouth;
}

// The voice follows the gestures; `melody` answers the pitch at a moment within a syllable.
template <class Melody>
Samples perform(const Singer& singer, const std::vector<Gesture>& gestures, uint32_t seed, Melody melody)
{
	Samples samples;
	Throat throat(singer, seed);
	Mouth last = gestures.empty() ? Mouth() : gestures[0].mouth;
	last.voice = 0;
	last.air = 0;
	double pitch = gestures.empty() ? singer.pitch : melody(0, 0.0);
	Gesture close;
	close.mouth = gestures.empty() ? Mouth() : gestures.back().mouth;
	close.mouth.voice = 0;
	close.mouth.air = 0;
	close.seconds = 0.14;
	close.slide = 0.11;
	close.syllable = gestures.empty() ? 0 : gestures.back().syllable;
	std::vector<Gesture> all = gestures;
	all.push_back(close);
	for(const Gesture& gesture : all)
	{
		const size_t count = sampleCount(gesture.seconds);
		for(size_t i = 0; i < count; i++)
		{
			const double time = static_cast<double>(i) / soundRate;
			if(i % 32 == 0)
				throat.shape(between(last, gesture.mouth, eased(time, gesture.slide)));
			pitch += (melody(gesture.syllable, time) - pitch) * 0.0011;
			samples.push_back(static_cast<float>(throat.next(pitch)));
		}
		last = gesture.mouth;
	}
	return samples;
}
}

Samples singWord(const Singer& singer, std::string_view word, uint32_t seed)
{
	const std::vector<Gesture> gestures = Reader(word, singer.pace).read();
	const int last = gestures.empty() ? 0 : gestures.back().syllable;
	const auto& melody = melodies[seed / 16 % melodies.size()];
	const double key = (static_cast<double>(seed % 5) - 2) * 0.6;
	return perform(singer, gestures, seed, [&](int syllable, double time) {
		const double place = last > 0 ? 4.0 * syllable / last : 1;
		const auto low = static_cast<size_t>(std::clamp(place, 0.0, 3.0));
		const double height =
			towards(melody[low], melody[low + 1], std::clamp(place - static_cast<double>(low), 0.0, 1.0));
		const double shake = 0.25 * std::sin(2 * pi * 5.4 * time) * eased(time - 0.1, 0.15);
		return singer.pitch * std::exp2((height * singer.lilt + key + shake) / 12);
	});
}

Samples singVowel(const Singer& singer, char vowel, double seconds, uint32_t seed)
{
	Gesture held;
	held.mouth = {vowelFormants(vowel), 1, 0, 0};
	held.seconds = std::max(0.1, seconds);
	held.slide = 0.12;
	return perform(singer, {held}, seed, [&](int, double time) {
		return singer.pitch * (1 + 0.006 * std::sin(2 * pi * 4.7 * time) * eased(time - 0.3, 0.6));
	});
}
}
