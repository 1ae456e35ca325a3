#pragma once

#include <string>

// Where in the diary's menu the player was when something was read again, so that it leads back there.
struct InfoPlace
{
	enum List
	{
		Nowhere = 0,
		Stories = 1,
		Tales = 2,
		Diary = 3,
	};

	int list = Nowhere;
	// How far it was scrolled.
	int offset = 0;
	// Of the stories.
	int chapter = 0;
	int eventId = 0;

	std::string inWords() const;
	void save() const;
	// What was saved last, or nowhere; it is forgotten with that.
	static InfoPlace take();
};
