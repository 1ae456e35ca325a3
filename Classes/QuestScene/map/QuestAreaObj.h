#pragma once

#include "AlphaLayer.h"

#include <functional>

// What stands on a square: it shows from afar what waits there, moves a little, and fades when the party stops on it.
class QuestAreaObjBase : public AlphaLayer
{
public:
	struct Options
	{
		int kind = 0;
	};
	void onEncounter() { fadeOut(this); }
	// How far its middle stands above the square's.
	float rise() const { return rise_; }

protected:
	// A number of frames with some chance in it, so that neighbours don't move in step.
	struct Frames
	{
		int least = 0;
		int spread = 1;
	};

	void setUp(Size size, float rise);
	Node* addShadow(float y, Points size);
	// Does it again and again, beginning after a rest of its own.
	void repeat(Frames first, Frames period, std::function<void()> what);
	// A word or a sign that floats up and away.
	void floatSign(const Child& sign, Vec2 growth, bool turns = true);
	Vec2 at(float across, float up) const { return {across * size_.width, up * size_.height}; }

	Size size_;

private:
	float rise_ = 0;
};

// Holds what stands on a square.
class QuestAreaObj : public AlphaLayer
{
public:
	static constexpr Size size = {70, 40};

	struct Options
	{
		int kind = 0;
	};
	// It stays empty for a kind that shows nothing.
	bool init(const Options& options);
	QuestAreaObjBase* getAreaObjView() const { return object_; }
	void onEncounter();

private:
	QuestAreaObjBase* object_ = nullptr;
};
