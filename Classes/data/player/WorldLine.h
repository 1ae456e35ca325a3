#pragma once

#include <array>

// The ages of the story, each with chapters and a home of its own.
struct WorldLine
{
	enum Id
	{
		Kyoto = 0,
		// A thousand years ago.
		Heian = 1,
		// The camp, and the house that it becomes.
		Shino = 2,
	};
	static constexpr int count = 3;

	struct Chapters
	{
		int first;
		int last;
	};
	static constexpr std::array<Chapters, count> chapters = {{{1, 3}, {4, 8}, {9, 15}}};
	static constexpr int ofChapter(int chapter)
	{
		return chapter <= chapters[Kyoto].last ? Kyoto : chapter <= chapters[Heian].last ? Heian : Shino;
	}
};
