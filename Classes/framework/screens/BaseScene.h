#pragma once

#include "SceneDirector.h"
#include "View.h"

// What a scene learns when it begins.
struct SceneStart
{
	SceneDirector* director = nullptr;
	SceneId previous = SceneId::None;
	std::vector<int> arguments = {};
};

// One screen of the game. It fills the window's width with 320 logical points and takes part in every touch that
// nothing above it keeps.
class BaseScene : public View, public VantoCallBack
{
public:
	virtual bool init(const SceneStart& start);

	// Just before the scene goes.
	virtual void prepareForRelease() {}
	virtual void onBackFromInActive() {}
	virtual void onGoToInActive() {}
	virtual void onFullScreenEvent(bool) {}
	void eventFromView(std::string_view, const Data&) override {}

protected:
	SceneDirector* parentScene() const { return parentScene_; }
	// At the upper edge, above all else.
	void putDeveloperButton(std::string_view text, float x, OnPress onPress);

private:
	SceneDirector* parentScene_ = nullptr;
};
