#pragma once

#include "AlphaLayer.h"

#include <initializer_list>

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
	};

	ModalView();
	VantoCallBack* owner() const { return owner_; }
	void setOwner(VantoCallBack* owner) { owner_ = owner; }
	bool closing() const { return closing_; }

	// Input stops, the owner hears of it exactly once, the view fades out and goes. Later calls do nothing. An empty
	// event tells nobody.
	void close(std::string_view event, const Data& data = {}, Tell tell = Tell::First, float seconds = fadeSeconds);

protected:
	// From transparent to seen.
	void appear(float seconds = fadeSeconds, float delay = 0);
	void tell(std::string_view event, const Data& data = {}) { tellOwner(owner_, this, event, data); }

private:
	VantoCallBack* owner_ = nullptr;
	bool closing_ = false;
};

// One moment of a staged sequence, in seconds from now.
struct Moment
{
	float seconds = 0;
	std::function<void()> what;
};

// Calls them in time as long as the node lives.
void timeline(Node& node, std::initializer_list<Moment> moments);
