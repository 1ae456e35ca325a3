#pragma once

#include "Driver.h"

#include <array>
#include <map>
#include <set>
#include <string>
#include <vector>

// What somebody's way through the game takes: hours, battles, power and growth, chapter by chapter.
class Journal
{
public:
	explicit Journal(Driver& game);
	// Whatever has happened since the last call.
	void note();
	// Nothing has been reached and nobody has grown for so long that there must be no way on.
	bool isStuck() const;
	// A line for each place that was cleared, each tale that was told and each memory, then one for each chapter.
	std::vector<std::string> lines() const;

private:
	enum Activity
	{
		Fights,
		Walks,
		Listens,
		AtHome,
		activities,
	};
	struct Chapter
	{
		std::array<double, activities> seconds = {};
		int battles = 0;
		int lost = 0;
		int earned = 0;
		int spent = 0;
		std::string levels;
	};

	Activity activity();
	void noteSteps(int chapter);

	Driver& game_;
	double begin_ = 0;
	double last_ = 0;
	double lastLook_ = 0;
	int money_ = 0;
	double lastStep_ = 0;
	std::map<int, Chapter> chapters_;
	// What was reached, when, and how the player stood.
	std::set<std::string> reached_;
	std::vector<std::string> steps_;
};
