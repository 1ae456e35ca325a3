/*
 * Turns a sound written as text into a recording, in two steps. Reading fills a Score: the head
 * sets key, scale and tempo, then the lines become layers and their bars become notes. The head
 * has to come first, because tones are looked up in its scale. Mistakes are added to the problems
 * and reading goes on, so a returned score may be incomplete. Playing turns bars into seconds, has
 * the instruments sound note by note and lays the results into one mixer.
 */
#include "SoundScore.h"

#include <map>

namespace packing {
namespace {
struct ScaleRow
{
	std::string_view name;
	std::array<double, 5> tones;
};

// Semitones above the key.
constexpr ScaleRow scales[] = {
	{"in", {0, 1, 5, 7, 8}},
	{"insen", {0, 1, 5, 7, 10}},
	{"yo", {0, 2, 5, 7, 9}},
	{"minyo", {0, 3, 5, 7, 10}},
	{"yona", {0, 2, 4, 7, 9}},
	{"kumoi", {0, 2, 3, 7, 8}},
	{"ryukyu", {0, 4, 5, 7, 11}},
};

// Of what murmurs behind a scene, in LUFS: music is louder.
constexpr double placeLoudness = -17;

// "D4", "F#3", or a number in Hz.
std::optional<double> toPitch(std::string_view text)
{
	if(const auto frequency = toNumber(text))
		return *frequency > 10 ? frequency : std::nullopt;
	// The place of a letter is its distance from C in semitones. The dots stand for the black keys
	// and are refused as names.
	constexpr std::string_view names = "C.D.EF.G.A.B";
	const size_t tone = text.empty() || text[0] == '.' ? std::string_view::npos : names.find(text[0]);
	const bool sharp = text.size() == 3 && text[1] == '#';
	const auto octave = text.size() == (sharp ? 3 : 2) ? toInt(text.substr(text.size() - 1)) : std::nullopt;
	if(tone == std::string_view::npos || !octave)
		return std::nullopt;
	// A4 is tone 9 in octave 4 and gives 440. F#3 lies (5 + 1 - 9) / 12 + 3 - 4 = -1.25 octaves
	// from there, about 185 Hz.
	return 440 * std::exp2((static_cast<double>(tone) + (sharp ? 1 : 0) - 9) / 12 + *octave - 4);
}

// Reads `key=value` words into numbers, and says what is wrong with them.
class Settings
{
public:
	// Keeps references and pointers to the caller's variables, so these must outlive it. A faulty
	// word leaves its variable as it was.
	Settings(const Place& place, Problems& problems) : place_(place), problems_(problems) {}

	void expect(std::string_view key, double& value) { numbers_[key] = &value; }
	void expectPitch(std::string_view key, double& value) { pitches_[key] = &value; }

	void read(std::string_view word)
	{
		const size_t equals = word.find('=');
		const std::string_view key = word.substr(0, equals);
		const std::string_view text = equals == std::string_view::npos ? "" : word.substr(equals + 1);
		const bool isPitch = pitches_.contains(key);
		if(!isPitch && !numbers_.contains(key))
			return problems_.add(place_, "expected one of" + names() + ", not " + std::string(key));
		const auto value = isPitch ? toPitch(text) : toNumber(text);
		if(!value)
			return problems_.add(place_, "expected " + std::string(isPitch ? "a pitch such as D4 or 440" : "a number") +
											 " behind " + std::string(key) + "=");
		*(isPitch ? pitches_ : numbers_)[key] = *value;
	}

private:
	std::string names() const
	{
		std::string all;
		for(const auto* const group : {&numbers_, &pitches_})
		{
			for(const auto& [key, value] : *group)
				all.append(" ").append(key).append("=");
		}
		return all;
	}

	const Place& place_;
	Problems& problems_;
	std::map<std::string_view, double*> numbers_;
	std::map<std::string_view, double*> pitches_;
};

// One note word: a degree of the scale with octave marks, or a drum stroke. Nothing when it is neither.
std::optional<ScoreNote> readNote(std::string_view word, std::span<const double> scale)
{
	ScoreNote note;
	// The marks come off in a fixed order, first ~, then !, then the octaves, so a full word looks
	// like ~5'!.
	if(word.starts_with('~'))
	{
		note.slides = true;
		word.remove_prefix(1);
	}
	if(word == "X" || word == "x" || word == "o")
	{
		note.drum = true;
		note.force = word == "X" ? 1 : word == "x" ? 0.5 : 0.7;
		note.semitones = word == "o" ? 5 : 0;
		return note;
	}
	if(word.ends_with('!'))
	{
		note.force = 1.4;
		word.remove_suffix(1);
	}
	while(word.ends_with('\'') || word.ends_with(','))
	{
		note.semitones += word.back() == '\'' ? 12 : -12;
		word.remove_suffix(1);
	}
	const auto degree = toInt(word);
	if(!degree || *degree < 1 || scale.empty())
		return std::nullopt;
	const auto size = static_cast<int>(scale.size());
	// Degrees beyond the scale go on an octave higher: 7 in the scale "in" is its second tone, 1,
	// plus 12, so 13.
	note.semitones += scale[static_cast<size_t>((*degree - 1) % size)] + 12.0 * ((*degree - 1) / size);
	return note;
}

// The words between two bar lines share the bar evenly.
void readBar(const std::vector<std::string>& words, const Score& score, ScoreLayer& layer, const Place& place,
	Problems& problems)
{
	// The caller skips empty bars, so this does not divide by 0.
	const double step = 1.0 / static_cast<double>(words.size());
	for(size_t i = 0; i < words.size(); i++)
	{
		const double start = layer.bars + step * static_cast<double>(i);
		// In "1 - 3 ." a step is 0.25: the 1 ends at 0.25, just where the - begins, and grows to
		// 0.5. The small margin forgives rounding. Positions count on across bar lines, so a tone
		// can be held into the next bar.
		if(words[i] == "-")
		{
			// Every tone that still sounds goes on.
			for(auto& note : layer.notes)
				note.length += note.start + note.length > start - 1e-6 ? step : 0;
			continue;
		}
		if(words[i] == ".")
			continue;
		double strum = 0;
		for(const auto& tone : splitAt(words[i], '+'))
		{
			auto note = readNote(tone, score.scale);
			if(!note)
				return problems.add(
					place, "expected a tone (1 to 15, with ' or , for octaves), X, x, o, . or -, not " + tone);
			note->start = start + strum;
			// The tones of a chord start one after the other but end together, so a - behind them
			// holds them all.
			note->length = step - strum;
			strum += 0.012;
			layer.notes.push_back(*note);
		}
	}
	layer.bars += 1;
}

ScoreLayer readLayer(const SourceLine& line, const Score& score, Problems& problems)
{
	ScoreLayer layer;
	const std::vector<std::string> parts = splitAt(line.text, '|');
	const std::vector<std::string> words = splitWords(parts[0]);
	layer.instrument = words.empty() ? nullptr : findInstrument(words[0]);
	if(!layer.instrument)
	{
		problems.add(line.place, "expected an instrument: " + instrumentNames());
		return layer;
	}
	// Settings writes doubles, so these two are cut down to int once the words are read.
	double times = 1;
	double octave = 0;
	double end = 0;
	Settings settings(line.place, problems);
	settings.expectPitch("pitch", layer.note.pitch);
	settings.expectPitch("to", end);
	for(const auto& [key, value] : std::initializer_list<std::pair<std::string_view, double*>>{{"at", &layer.start},
			{"length", &layer.note.length}, {"attack", &layer.note.attack}, {"colour", &layer.note.colour},
			{"gain", &layer.gain}, {"pan", &layer.pan}, {"times", &times}, {"every", &layer.every},
			{"scatter", &layer.scatter}, {"vary", &layer.vary}, {"fade", &layer.fade}, {"octave", &octave},
			{"first", &layer.first}, {"last", &layer.last}})
		settings.expect(key, *value);
	for(size_t i = 1; i < words.size(); i++)
		settings.read(words[i]);
	// Waits until all words are read, as to= may stand before pitch=. An accepted pitch is above
	// 0, so 0 means that no end was given.
	layer.note.pitchEnd = end > 0 ? end : layer.note.pitch;
	layer.times = static_cast<int>(std::clamp(times, 1.0, 2000.0));
	layer.octave = static_cast<int>(octave);
	layer.first = std::max(layer.first, 1.0);
	for(size_t i = 1; i < parts.size(); i++)
	{
		// Nothing between two bar lines takes no time; a silent bar needs a dot.
		const auto bar = splitWords(parts[i]);
		if(!bar.empty())
			readBar(bar, score, layer, line.place, problems);
	}
	return layer;
}

// Plays a score into a mixer.
class Player
{
public:
	explicit Player(const Score& score) : score_(score), mixer_(score.seconds, score.finish.loops) {}

	Recording play()
	{
		for(const auto& layer : score_.layers)
		{
			// The seed counts notes as well as layers, so one more note in a layer changes the
			// chance in those after it.
			dice_ = Dice(++seed_ * 97);
			if(layer.notes.empty())
				playRepeated(layer);
			else
				playMelody(layer);
		}
		return mixer_.finish(score_.finish);
	}

private:
	// Whatever plays it, a note of the same gain is as loud.
	static Samples sound(const ScoreLayer& layer, const Note& note)
	{
		constexpr double noteLoudness = 0.25;
		Samples samples = layer.instrument->play(note);
		// A sound measured at 0.5 is halved, one at 0.125 doubled. Silence has no level to divide
		// by and stays silent.
		const double level = loudness(samples, 0.1);
		for(float& sample : samples)
			sample *= static_cast<float>(level > 0 ? noteLoudness / level : 0);
		return samples;
	}

	void playRepeated(const ScoreLayer& layer)
	{
		double gain = layer.gain;
		for(int i = 0; i < layer.times; i++, gain *= layer.fade)
		{
			Note note = layer.note;
			note.seed = ++seed_;
			// With vary=2 the pitch strays by up to two semitones either way. Start and end take
			// the same factor, so a slide keeps its width.
			const double stray = std::exp2(dice_.swing() * layer.vary / 12);
			note.pitch *= stray;
			note.pitchEnd *= stray;
			// Repetitions come late, not early; with a scatter of at most 1 they keep their order.
			const double uneven = layer.scatter * layer.every * dice_.between(0, 1);
			const double force = 1 - layer.scatter * dice_.between(0, 0.6);
			const double side = layer.times > 1 ? layer.pan + layer.scatter * dice_.swing() * 0.7 : layer.pan;
			mixer_.add(sound(layer, note), layer.start + i * layer.every + uneven, gain * force, side);
		}
	}

	// A melody shorter than its part of the loop begins again until that is full.
	void playMelody(const ScoreLayer& layer)
	{
		// Counted in bars: a loop of 16 seconds with bars of 2 has 8.
		const double whole = score_.seconds > 0 ? score_.seconds / score_.barSeconds : layer.bars;
		const double end = layer.last > 0 ? std::min(layer.last, whole) : whole;
		// A melody of 3 bars in a loop of 8 begins at 0, 3 and 6, and the third round drops what
		// would start at 8 or later. A note begun before that rings on. The margins keep rounding
		// from adding a round or a note at the very end.
		for(double from = layer.first - 1; from < end - 0.01; from += layer.bars)
		{
			for(const auto& written : layer.notes)
			{
				if(from + written.start < end - 0.001)
					playNote(layer, written, from);
			}
		}
	}

	void playNote(const ScoreLayer& layer, const ScoreNote& written, double from)
	{
		Note note = layer.note;
		note.seed = ++seed_;
		const double base = written.drum ? layer.note.pitch : score_.key * std::exp2(layer.octave);
		note.pitchEnd = base * std::exp2(written.semitones / 12);
		// The written tone is where a slide arrives; it sets out two semitones below.
		note.pitch = written.slides ? note.pitchEnd * std::exp2(-2.0 / 12) : note.pitchEnd;
		note.glide = written.slides ? 0.2 : 0;
		// A length given on the line wins. Otherwise a held note sounds as long as written, less 4
		// percent to part it from the next: a quarter of a 2 second bar is 0.48 s.
		if(note.length == 0 && layer.instrument->holds)
			note.length = written.length * score_.barSeconds * 0.96;
		// A hand is never quite on time, nor as strong twice.
		const double late = dice_.between(0, 0.012);
		const double force = written.force * dice_.between(0.85, 1.05);
		mixer_.add(sound(layer, note), layer.start + (from + written.start) * score_.barSeconds + late,
			layer.gain * force, layer.pan);
	}

	const Score& score_;
	Mixer mixer_;
	Dice dice_{1};
	uint32_t seed_ = 0;
};
}

Score readScore(
	std::span<const std::string> head, const Place& place, std::span<const SourceLine> lines, Problems& problems)
{
	Score score;
	double tempo = 90;
	double beats = 4;
	double bars = 0;
	std::string_view scale = "in";
	Settings settings(place, problems);
	settings.expectPitch("key", score.key);
	for(const auto& [key, value] :
		std::initializer_list<std::pair<std::string_view, double*>>{{"tempo", &tempo}, {"beats", &beats},
			{"bars", &bars}, {"hall", &score.finish.hall}, {"gain", &score.finish.gain}, {"seconds", &score.seconds}})
		settings.expect(key, *value);
	for(const std::string& word : head)
	{
		if(word.starts_with("scale="))
			scale = std::string_view(word).substr(6);
		else
			settings.read(word);
	}
	const auto* const row =
		std::find_if(std::begin(scales), std::end(scales), [&](const auto& one) { return one.name == scale; });
	if(row == std::end(scales))
	{
		std::string names;
		for(const ScaleRow& one : scales)
			names.append(" ").append(one.name);
		// The scale stays empty then, so tones are refused as well, while drum strokes are still
		// read.
		problems.add(place, "expected one of the scales" + names + ", not " + std::string(scale));
	}
	else
		score.scale.assign(row->tones.begin(), row->tones.end());
	// 4 beats at tempo 90 last 4 * 60 / 90 = 2.67 seconds. A tempo below 1 counts as 1, which
	// keeps 0 from dividing.
	score.barSeconds = beats * 60 / std::max(tempo, 1.0);
	// Bars win over seconds: 8 of 2.67 make a loop of 21.3. Without bars the sound is levelled as
	// the murmur of a place.
	if(bars > 0)
		score.seconds = bars * score.barSeconds;
	else
		score.finish.loudness = placeLoudness;
	// Has to follow the lines above, as the bars may just have set the seconds.
	score.finish.loops = score.seconds > 0;
	for(const auto& line : lines)
	{
		auto layer = readLayer(line, score, problems);
		if(layer.instrument)
			score.layers.push_back(std::move(layer));
	}
	// Also true when lines were given but none named a known instrument.
	if(score.layers.empty())
		problems.add(place, "expected indented lines below the sound: what plays");
	return score;
}

Recording playScore(const Score& score)
{
	return Player(score).play();
}
}
