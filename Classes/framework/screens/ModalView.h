#pragma once

#include "AlphaLayer.h"
#include "Fades.h"

// A view that has the screen to itself: dialogs, popups, cut-ins, title cards. It takes every touch below it from its
// construction on, fades in, and closes once.
class ModalView : public AlphaLayer
{
public:
	static constexpr float fadeSeconds = 0.2f;

	enum class Tell
	{
		// The owner hears at once, then the view fades.
		First,
		// The view fades, then the owner hears.
		AfterFade,
		// The owner hears, and takes the view away itself.
		AndStay,
	};

	ModalView();
	bool closing() const { return closing_; }

	// Input stops, the owner hears of it exactly once, the view fades out and goes. Later calls do nothing. An empty
	// event tells nobody.
	void close(std::string_view event, const Data& data = {}, Tell tell = Tell::First, float seconds = fadeSeconds);
	// What comes just after the owner has heard, for who needs no event of its own.
	std::function<void()> onClosed;

protected:
	// From transparent to seen.
	void appear(Timing timing = {.seconds = fadeSeconds});

private:
	bool closing_ = false;
};
