#pragma once

#include "Data.h"

#include <functional>
#include <string_view>
#include <vector>

class BaseScene;
struct GAME_TUTORIAL_INFO;

// What scenes and views ask of whoever stands above all scenes. The root scene is it.
class SceneDirector
{
public:
	// The one that was registered last; null before the game stands.
	static SceneDirector* shared();
	static void setShared(SceneDirector* director);

	// Scene id, the delay before the fade in hundredths of a second, then the new scene's arguments.
	using Request = std::vector<int>;
	virtual void changeScene(const Request& request) = 0;
	virtual void changeSceneWithFade(const Request& request, bool toBlack) = 0;
	virtual void simpleChangeScene(int sceneId, int delay) = 0;

	virtual void execTutorialEvent(const GAME_TUTORIAL_INFO& tutorial) = 0;
	virtual void execMtgUnlockEvent(const std::vector<int>& taleIds) = 0;
	// The events that scenes send upward, such as "ad_execPlayMovie".
	virtual void tellDirector(std::string_view event, const Data& data) = 0;
	virtual BaseScene* currentScene() const = 0;

protected:
	~SceneDirector() = default;
};
