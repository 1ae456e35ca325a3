#pragma once

#include "AlphaLayer.h"
#include "Animation.h"

// A character as a small animated figure that moves, speaks and changes its face. It is invisible until it fades in.
class MiniCharaFlashView : public AlphaLayer
{
public:
	// With the character's id.
	static constexpr Event<int> fadedIn = "onMiniCharaFlash_FadeIn";
	static constexpr Event<int> fadedOut = "onMiniCharaFlash_FadeOut";

	enum Motion
	{
		Idle = 1,
		Hop = 2,
		Talk = 3,
	};

	struct Options
	{
		int charaId = 0;
		float drawScale = 1;
		// The smallest figure.
		bool isExMiniSize = false;
	};
	bool init(const Options& options);
	// Fades and blinks. An owner that holds the figure still switches them off with `setUpdating`.
	void update() override;

	void onFadeIn(bool animated);
	void onFadeOut(bool animated);
	void onFadeInWithDelay(float delay);
	void onFadeOutWithDelay(float delay);

	// Plays a motion once, or again and again in the loop state.
	void execMotion(int id);
	void execMotionWithDelay(int id, float delay);
	void setLoopState(bool loops) { isLoop_ = loops; }
	// Takes effect with the next motion.
	void setPlaySpeed(float speed) { playSpeed_ = speed; }
	void setPauseState(bool paused)
	{
		isPaused_ = paused;
		animation_->setAnimationPaused(paused);
	}

	// Eyes and mouths by the numbers of the portraits; the figures have fewer of them. While a blink holds the eyes
	// shut, the new ones are seen after it.
	void setCharaEye(int state);
	void setCharaMouth(int state);
	void setCharaHead(int variant);
	void reDrawBaseImageName(std::string_view image);
	void execSpeak(int count, float startDelay, float interval);
	void execBlink();
	void finishBlink();

	void flipCharaView(bool flipped) { animation_->setFlippedX(flipped); }
	void flipCharaViewWithDelay(float delay, bool flipped);
	void setFlashScale(float factor);
	void setloGlobalColor(Colour colour) { animation_->setColour(colour); }
	// A shade over the face, which only some have; 0 hides it.
	void setFaceEftColor(Colour colour, int opacity);
	void enableFaceEft(bool enabled) { setFaceEftColor(white, enabled ? 255 : 0); }

	Animation* getFlashNode() const { return animation_; }
	int charaId() const { return charaId_; }
	// The eyes that are seen now.
	int eyeState() const { return eyeState_; }

private:
	enum class Fade
	{
		None,
		In,
		Out,
	};

	void stepFade();
	void stepBlink();
	void setFadeAlpha(float alpha);
	void drawEye(int state);
	// Puts a picture of the figure's own sheet, or a file, in the place of an image.
	void replaceImage(std::string_view image, const std::string& picture);

	Animation* animation_ = nullptr;
	std::string prefix_;
	// The figure's own, with the "/".
	std::string folder_;
	int charaId_ = 0;
	bool isExMini_ = false;
	bool isHeroine_ = false;
	bool isLoop_ = false;
	bool isBlinking_ = false;
	bool isPaused_ = false;
	Fade fade_ = Fade::None;
	float fadeAlpha_ = 0;
	float playSpeed_ = 1;
	int blinkFrame_ = 0;
	int eyeState_ = 0;
	int savedEyeState_ = 0;
	int mouthState_ = 1;
};
