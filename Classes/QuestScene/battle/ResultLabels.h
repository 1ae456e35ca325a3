#pragma once

#include "AlphaLayer.h"
#include "KotodamaRecords.h"

#include <optional>
#include <string_view>

// Short words that float up where something has happened. They go by themselves.

class ResultLabel : public AlphaLayer
{
protected:
	// A word that slides in from the side with a sparkle.
	void slideIn(std::string_view text, Vec2 centre, Colour colour, float delay, Colour sparkle, float sparkleDelay,
		float scale = 1, float fromX = -10);
	void goAfter(float seconds);
};

// Hit points won or lost.
class Qb_DamagePointLabel : public ResultLabel
{
public:
	struct Options
	{
		int point = 0;
		int elemResult = 0;
	};
	bool init(const Options& options);
};

// What an effect gave, or why it didn't.
class Qb_BuffDebuffResultLabel : public ResultLabel
{
public:
	struct Options
	{
		int resultType = 0;
		KT_ATTR_KEY_VAL ktAttr;
		float delay = 0;
		// In place of the effect's own.
		std::optional<Colour> colour = {};
	};
	bool init(const Options& options);

private:
	void show(const Options& options);
};

// What a barrier did to an attack.
class Qb_BarrierResultEffect : public ResultLabel
{
public:
	struct Options
	{
		int barrierResult = 0;
		int atkElement = 0;
	};
	bool init(const Options& options);

private:
	struct Decoration;
	static const Decoration decorations[9];
};

// What something eaten before the battle did.
class Qb_FoodUpResultEffect : public ResultLabel
{
public:
	struct Options
	{
		int kind = 0;
		float delay = 0;
	};
	bool init(const Options& options);
};
