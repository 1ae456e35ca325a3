#pragma once

#include "Layer.h"
#include "SceneDirector.h"
#include "VantoCallBack.h"

// One screen of the game. It fills the window's width with 320 logical points and takes part in every touch that
// nothing above it keeps.
class BaseScene : public Layer, public VantoCallBack
{
public:
	// "parent" (the director's node), "prevSceneType" (the id of the scene before), "nextSceneArg" (numbers).
	virtual bool init(const Params& params);

	// Just before the scene goes.
	virtual void prepareForRelease() {}
	virtual void onBackFromInActive() {}
	virtual void onGoToInActive() {}
	virtual void onFullScreenEvent(bool) {}
	void eventFromView(std::string_view, const Data&) override {}

protected:
	SceneDirector* parentScene() const { return parentScene_; }

private:
	SceneDirector* parentScene_ = nullptr;
};
