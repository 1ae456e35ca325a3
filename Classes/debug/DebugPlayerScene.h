#pragma once

#include "BaseScene.h"

#include <string>

// Plays one thing that was chosen in the browser, as often as wanted, and leads back there.
class DebugPlayerScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;

protected:
	explicit DebugPlayerScene(SceneId id) : id_(id) {}
	// What was chosen.
	const std::string& eventFilePath() const { return eventFilePath_; }
	void finishScene();

	// What kind it is, as the browser has said.
	int kind_ = 0;

private:
	virtual void play() = 0;

	SceneId id_;
	std::string eventFilePath_;
	std::string returnContext_;
};
