#pragma once

#include "KotodamaRecords.h"

#include <string_view>
#include <vector>

// A card to try, as a developer describes it: the effect it plays, and what its side is enchanted with.
struct TestKotodama
{
	static constexpr int id = 1;

	KOTODAMA_INFO card;
	std::vector<KT_ATTR_KEY_VAL> enchants;

	// From a file of the developers' folder.
	static TestKotodama read(std::string_view file, int ownerCharaId);
	// What it comes to, in words.
	std::string description() const;
	std::string enchantList() const;
};
