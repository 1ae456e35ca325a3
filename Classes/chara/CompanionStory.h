#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// One of the tales that a companion shares with the player alone: four of their bond, and six of how it lived a
// thousand years ago. The twins have theirs together.
struct CompanionStory
{
	int charaId = 0;
	// From 1 on.
	int number = 0;
	bool isHeian = false;
	// What it takes: a level of the bond, or of the stomach.
	int level = 0;

	// Those of one age, in their order.
	static std::vector<CompanionStory> all(int charaId, bool isHeian);
	// The one with this path; none when it isn't theirs.
	static std::optional<CompanionStory> find(int charaId, std::string_view path);

	// Two letters, and a numeral for those that belong to a series.
	std::string_view kind() const;
	std::string numeral() const;
	// With whose it is, as a question names it.
	std::string title() const;
	std::string path() const;
	// The second of the bond was there before the twin was.
	bool isOfBothTwins() const;
	// Whoever is named in its title.
	std::vector<int> owners() const;

	bool isOpen() const;
	// The bond's own bits say what has been read.
	bool isRead() const;
	void markAsRead() const;
	// What the first reading of one from a thousand years ago gives: it is saved, and named. Nothing later.
	std::string takeGift() const;
};
