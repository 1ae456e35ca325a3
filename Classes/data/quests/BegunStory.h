#pragma once

// A story of the road counts as read, and its place as done, before its first line is told. Until it is over it is kept
// here: whoever closes the game in its middle hears it anew at the next start, and then comes what follows it.
class BegunStory
{
public:
	// Marks it as read. The stage that is being played goes on after it, or else it leads home. Who has read it before
	// may leave it.
	static void begin(int eventId, bool isStageGoingOn);
	static void end();
	static bool isThere();
	// Hands it over to the scene of the stories; false when there is none.
	static bool tellAnew();
};
