#pragma once

#include "AlphaLayer.h"
#include "MiniCharaFlashView.h"

// One of those who stand on the stage of a tea talk: a small figure with a soft shadow at its feet. It is invisible
// until it fades in, blinks by itself and goes on with its last motion until it is told to do otherwise.
class KtMtgCharaView : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		// The usual one, at which it is 100 points large.
		float charaScale = 0.4f;
	};
	bool init(const Options& options);
	void onFadeIn(bool animated) { figure_->onFadeIn(animated); }
	// Of its middle.
	void setPos(Vec2 place);

	// By the numbers of the small figures.
	void setMotion(int id) { figure_->execMotion(id); }
	void setMotionWithDelay(int id, float delay) { figure_->execMotionWithDelay(id, delay); }
	void setLoopState(bool loops) { figure_->setLoopState(loops); }
	void setPlaySpeed(float speed) { figure_->setPlaySpeed(speed); }
	void setPauseState(bool paused) { figure_->setPauseState(paused); }

	// The plain mouth speaks two syllables instead.
	void setFace(int eye, int mouth);
	void setHead(int variant) { figure_->setCharaHead(variant); }
	void flipChara(bool flipped) { figure_->flipCharaView(flipped); }
	void changeObjImage(const std::string& image) { figure_->reDrawBaseImageName(image); }
	void enableFaceEft(bool enabled) { figure_->enableFaceEft(enabled); }
	void setFaceEftColor(Colour colour, int opacity) { figure_->setFaceEftColor(colour, opacity); }
	void setGlobalColor(Colour colour) { figure_->setloGlobalColor(colour); }

	// Always counted from how it lies at first, also when it was changed before.
	void changeShadow(Vec2 offset, Vec2 factor);
	void shadowState(bool shown) { shadow_->setVisible(shown); }

	const MiniCharaFlashView& figure() const { return *figure_; }

private:
	float size_ = 0;
	Node* shadow_ = nullptr;
	MiniCharaFlashView* figure_ = nullptr;
};
