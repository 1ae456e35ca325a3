#pragma once

#include "AlphaLayer.h"

// Wipes between two stories. Slash and warp look the same.
class EventFadeView : public AlphaLayer
{
public:
	bool init() { return true; }
	// Whether it goes by itself when it is done.
	virtual void execStart(bool removeOnDone) = 0;

protected:
	void finishAfter(float seconds, const Event<>& event, bool removes);
	Node* addStripe(float width, bool flipped);
	Node* addCover(int opacity);
};

// A stripe sweeps across, and black follows it.
class EventFade_SlashOutView : public EventFadeView
{
public:
	static constexpr Event<> done = "onSlashFadeOutDone";
	void execStart(bool removeOnDone) override;
};

// The way back.
class EventFade_SlashInView : public EventFadeView
{
public:
	static constexpr Event<> done = "onSlashFadeInDone";
	void execStart(bool removeOnDone) override;
};
