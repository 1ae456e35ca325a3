/*
 * Loads and plays the sounds of a battle and remembers their paths in one shared set, so that
 * unloadBattleSound can release them together. Playing goes through preloadBattleSound too, which
 * makes loading ahead optional. Voices are found in two steps: the situation picks two positions,
 * and the character's row holds the cues at them. Hit sounds are simply numbered.
 */
#include "BattleSounds.h"

#include "Random.h"
#include "SoundProManager.h"

#include <set>

namespace {
// One character's cues. Their positions have a fixed meaning, because the table of situations
// points into them.
struct Voices
{
	int charaId = 0;
	std::array<std::string_view, 11> cues;
};

// Rows are found by charaId and not by position, so gaps in the ids do no harm. An empty cue means
// that the character has none at that position.
constexpr std::array voices = {
	Voices{1, {"yadana", "naruhodo", "yoshi", "ikokka", "eei", "yoshi", "hehe_s", "uwa", "ku", "yattane", "yoshi"}},
	Voices{2, {"bosatto", "mattaku", "han", "ushi", "ora", "ou", "han", "fushou", "uo", "mattaku", "touzen"}},
	Voices{3,
		{"dousuru", "temijika", "ou", "mendoumiru", "yaa", "ou", "tanomu", "ka", "surprise", "taishita", "yokattana"}},
	Voices{4, {"kiraidesu", "hhai", "iidesu", "fumu", "tei", "hhai", "hai", "hya", "ku", "soredeha", ""}},
	Voices{
		5, {"mendoumono", "mendoudana", "shitsurei", "yaya", "ha", "doudai", "yaya", "ugu", "ge", "ikouja", "furyu"}},
	Voices{6, {"ugokitaku", "fuun", "usu", "sonja", "ku", "usu", "", "notice", "ee", "maamaa", ""}},
	Voices{7, {"kuso", "boketto", "yossha", "mitero", "orya", "hehe", "he", "tee", "na", "haihai", "yossha"}},
	Voices{8, {"hello", "madaitano", "kocchi", "uketotte", "fun", "fufu", "ne", "ku", "otto", "akubi", "sorejane"}},
	Voices{9, {"haaa", "uhee", "yahho", "yoshi", "yaa", "hehe", "uwai", "aa", "ugu", "yatta", "uwai"}},
	Voices{10, {"mendou", "mendou", "ja", "ja", "ya", "nee", "", "gu", "ku", "betsuni_heiki", ""}},
	Voices{11, {"nanda", "tekaka", "deruzo", "owarase", "teya", "oi_m", "", "odoroki", "ha", "tanren", ""}},
	Voices{12, {"omoshiroi", "otto", "sate", "kore", "sora", "umu_karui", "", "fusho", "fusho", "yareyare_s", ""}},
	Voices{13, {"oide", "oide", "oide", "yowai", "fufu2", "nee", "", "ku", "ku", "soreja", ""}},
	Voices{15, {"yaa", "yaa", "nn", "ku", "atk", "yaa", "", "ku", "ku", "jaane", ""}},
	Voices{16, {"iidarou", "iidarou", "aa", "fun", "laugh2", "fun", "", "fusho", "fusho", "soudana", ""}},
	Voices{17, {"chi", "chi", "hehe", "izamairu", "ha", "unun", "", "ite", "ite", "unun", ""}},
	Voices{18, {"yaa", "yaa", "zannen", "zannen", "fufufu", "uun", "", "ite", "ite", "jane", ""}},
	Voices{19, {"che", "che", "yudane", "kokenishite", "tei", "yoo", "", "kuso", "kuso", "hahaha", ""}},
	Voices{20, {"uwaa", "uwaa", "ikuyo", "hehen", "hoihoi", "haihai", "", "ita", "wa", "oo", "nishishi"}},
};

// The two cues of a situation; where there is one, it stands twice.
struct Cues
{
	size_t first = 0;
	size_t second = 0;
};

// In the order of the enum Situation, which starts at 1: Attack is 3 and so takes the third row,
// cue 4 alone; Won is 6 and takes the cues 9 and 10.
constexpr std::array situations = {Cues{0, 1}, Cues{2, 3}, Cues{4, 4}, Cues{5, 6}, Cues{7, 8}, Cues{9, 10}};

// Null for a number outside the table; preloading and playing then do nothing.
const Cues* situationRow(int situation)
{
	return situation > 0 && situation <= std::ssize(situations) ? &situations[static_cast<size_t>(situation) - 1]
																: nullptr;
}

// The position is the sound's number, counted from 1, so a name put in between would renumber the
// ones behind it. The size has to grow with the list.
constexpr std::array<std::string_view, 42> hitSounds = {"choki1", "choki2", "choki3", "choki4", "goo1", "goo2", "muchi",
	"par1", "swing", "heal1", "heal2", "status_down", "debuff_guard", "dfc_up", "par2", "rejene", "status_down2",
	"choki5", "zero1", "wind", "wind2", "wind3", "wind4", "thunder", "choki6", "goo3", "goo4", "swing2", "kirari",
	"thunder2", "zero2", "zero3", "zero4", "wind5", "wind6", "wind7", "thunder3", "drain", "wind8", "charge",
	"ibuki_debuff", "light"};

// Every path that was loaded for the battle and not yet released, each once.
std::set<std::string> loaded;

std::string voicePath(int charaId, std::string_view cue)
{
	return SoundProManager::createCharaVoiceFilePath(charaId, cue);
}
}

// insert reports true only for a new path. So a path is loaded once however often it is played,
// which matches the single unload later.
void BattleSounds::preloadBattleSound(const std::string& path)
{
	if(loaded.insert(path).second)
		SoundProManager::sharedManager().preloadSound(path);
}

void BattleSounds::playBattleSound(const std::string& path, bool isVoice)
{
	// Loaded for the battle, too, so that letting it go takes nothing from others who have it.
	preloadBattleSound(path);
	SoundProManager& sound = SoundProManager::sharedManager();
	if(isVoice)
		sound.playVoice(path, false);
	else
		sound.playSe(path, false);
}

void BattleSounds::playBattleSeWithDelay(const std::string& path, float seconds)
{
	preloadBattleSound(path);
	SoundProManager::sharedManager().playSoundWithDelay(path, seconds);
}

std::vector<std::string> BattleSounds::getBattleSoundCache()
{
	return {loaded.begin(), loaded.end()};
}

// The set is emptied before the loop starts, and the loop runs over the old content. A path played
// afterwards counts as new and is loaded again.
void BattleSounds::unloadBattleSound()
{
	for(const std::string& path : std::exchange(loaded, {}))
		SoundProManager::sharedManager().unloadSound(path);
}

// An unknown character gets eleven empty cues. The views point to literals, so they stay valid
// after the array is copied.
std::array<std::string_view, 11> BattleSounds::getQuestCharaVoice(int charaId)
{
	for(const Voices& row : voices)
		if(row.charaId == charaId)
			return row.cues;
	return {};
}

// Loads just what playBattleVoice may choose. Character 4 has "soredeha" and an empty cue for Won,
// so only the first is loaded; Attack names the same cue twice and loads it once.
void BattleSounds::preloadBattleVoice(int charaId, int situation)
{
	const Cues* row = situationRow(situation);
	if(!row)
		return;
	const auto cues = getQuestCharaVoice(charaId);
	preloadBattleSound(voicePath(charaId, cues[row->first]));
	if(row->second != row->first && !cues[row->second].empty())
		preloadBattleSound(voicePath(charaId, cues[row->second]));
}

void BattleSounds::playBattleVoice(int charaId, int situation)
{
	const Cues* row = situationRow(situation);
	if(!row)
		return;
	const auto cues = getQuestCharaVoice(charaId);
	// An empty second cue is replaced by the first, so the draw below cannot end in silence for
	// want of a second one.
	const std::string_view second = cues[row->second].empty() ? cues[row->first] : cues[row->second];
	playBattleSound(voicePath(charaId, Random::next() % 2 ? cues[row->first] : second), true);
}

// Number 10 gives "se_be_heal1.mp3". An unknown number still gives a path, only without a name in
// it, and not an empty string.
std::string BattleSounds::getBattleHitSEPath(int kind)
{
	const bool isKnown = kind > 0 && kind <= std::ssize(hitSounds);
	return "Sounds/se/bt_eft/se_be_" + std::string(isKnown ? hitSounds[static_cast<size_t>(kind) - 1] : "") + ".mp3";
}
