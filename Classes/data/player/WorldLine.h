#pragma once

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
};
