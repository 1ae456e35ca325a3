#pragma once

#include "AlphaLayer.h"
#include "Animation.h"

#include <string>
#include <string_view>

// Shows one animation: plays a section, and afterwards goes, repeats, or tells its owner.
class SimpleFlashEffectView : public AlphaLayer
{
public:
	static constexpr Event<int, std::string_view> finished = "onSimpleFlashEffectFinish";
	enum LoopMode
	{
		RemoveAtEnd = 0,
		Repeat = 1,
		Stay = 2,
	};

	struct Options
	{
		std::string_view filePath;
		// The owner hears it with the event.
		int id = 0;
		// When the frames come from another sheet than the one beside the file.
		std::string_view spriteSheet;
	};
	bool init(const Options& options);

	// The usual section, at once for less than 0.01 s.
	void playDefault(float delay);
	void playSection(std::string_view section);
	void playSectionAfterDelay(float delay, std::string_view section);
	void playLoopSection();
	void setEffectScale(float scale);
	void setEffectScaleXY(Vec2 scale);
	void setEffectSpeed(float factor);
	void pauseEffect();
	void resumeEffect();
	void pauseEffectWithDelay(float delay);
	void resumeEffectWithDelay(float delay);
	void setFlip(bool flipped);
	void setFlashEffectGlobalColor(Colour colour);
	Animation* getFlashNode() const { return animation_; }
	void setEffectOpacity(float opacity);
	// In ten steps.
	void execFade(bool fadeIn);
	void update() override;

	int loopMode = RemoveAtEnd;
	// The section that repeats; empty is the usual one.
	std::string loopSection;

private:
	void onSectionEnd(const std::string& section);

	Animation* animation_ = nullptr;
	int effectId_ = 0;
	float opacity_ = 1;
	bool fadesIn_ = false;
};
