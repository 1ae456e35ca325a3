#pragma once

#include "ByteWriter.h"
#include "Package.h"
#include "ScriptReader.h"

#include <array>

namespace packing {
// Turns a script into the bytes of its file. Pictures, sounds and scripts that it names are told to the package with
// `package.need(script.place(), path)`; further files go there with `package.addReady`. Without bytes it has no file of
// its own.
using ScriptWriter = std::string (*)(ScriptReader& script, Package& package);

std::string writeAttributeList(ScriptReader& script, Package& package);
std::string writeBattle(ScriptReader& script, Package& package);
std::string writeBattleEffects(ScriptReader& script, Package& package);
std::string writeComboCalls(ScriptReader& script, Package& package);
std::string writeDiary(ScriptReader& script, Package& package);
std::string writeEffectTimelines(ScriptReader& script, Package& package);
std::string writeEnemy(ScriptReader& script, Package& package);
std::string writeFoodOpinions(ScriptReader& script, Package& package);
std::string writeRecipeHints(ScriptReader& script, Package& package);
std::string writeStage(ScriptReader& script, Package& package);
std::string writeStory(ScriptReader& script, Package& package);
std::string writeTalk(ScriptReader& script, Package& package);
std::string writeTeaTalk(ScriptReader& script, Package& package);
std::string writeToolOpinions(ScriptReader& script, Package& package);

// The fact that a pattern of a battle file gives a page of the diary; pattern 0 is any of them.
inline std::string givesPage(const std::string& battle, int32_t pattern)
{
	return battle + " gives a page with pattern " + std::to_string(pattern);
}

// One kind of script: `scripts/FOLDER/NAME.txt` becomes `zul_data/FOLDER/NAME` + ending.
struct ScriptKind
{
	// A folder, or a single script, below `scripts/`.
	std::string_view folder;
	std::string_view ending;
	ScriptWriter write = nullptr;
};

inline constexpr std::array scriptKinds = {
	ScriptKind{"bt_eft/kt_attr_list", ".voed", writeAttributeList},
	ScriptKind{"bt_eft/bt_eft", ".voed", writeBattleEffects},
	ScriptKind{"Effects", ".voeft", writeEffectTimelines},
	ScriptKind{"bin/mtg_hint", ".nbin", writeRecipeHints},
	ScriptKind{"bt_conf", ".vobt", writeBattle},
	ScriptKind{"enemy_data", ".voem", writeEnemy},
	ScriptKind{"qtmp", ".voph", writeStage},
	ScriptKind{"combo_calls", "", writeComboCalls},
	ScriptKind{"opinions", "", writeToolOpinions},
	ScriptKind{"food_opinions", "", writeFoodOpinions},
	ScriptKind{"talk_data", ".vocht", writeTalk},
	ScriptKind{"event_data", ".voevt", writeStory},
	ScriptKind{"kt_meeting", ".vomtg", writeTeaTalk},
	ScriptKind{"gc_meeting", ".vomtg", writeTeaTalk},
	ScriptKind{"harunote", ".vohnt", writeDiary},
};
}
