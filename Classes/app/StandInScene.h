#pragma once

#include "BaseScene.h"
#include "ModalView.h"

// Holds the place of a screen that isn't there yet, and leads back to the one before.
class StandInScene : public BaseScene
{
public:
	explicit StandInScene(std::string_view name) : name_(name) {}
	bool init(const SceneStart& start) override;
	std::string_view name() const { return name_; }

private:
	std::string_view name_;
};

// The same for a view that is shown above a scene: a touch ends it.
class StandInView : public ModalView
{
public:
	struct Options
	{
		std::string_view name;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch&) override { close(); }
};
