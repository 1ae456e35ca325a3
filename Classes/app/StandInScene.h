#pragma once

#include "BaseScene.h"
#include "ModalView.h"

// Holds the place of a screen that isn't there yet, and says which one.
class StandInScene : public BaseScene
{
public:
	StandInScene(int sceneId, std::string_view name) : sceneId_(sceneId), name_(name) {}
	bool init(const Params& params) override;

private:
	int sceneId_ = 0;
	std::string_view name_;
};

// The same for a view that is shown above a scene and reports when it has ended: a touch ends it.
class StandInView : public ModalView
{
public:
	bool init(std::string_view name, VantoCallBack* owner, std::string_view endEvent, const Data& data = {});
	void onTouchEnded(const Touch&) override { close(endEvent_, data_); }

private:
	std::string endEvent_;
	Data data_;
};
