#pragma once

#include "BaseScene.h"

#include <string>
#include <vector>

class PageTurner;

// All enemies, one by one, as a battle shows them.
class DebugEnemyViewerScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void show(int number);
	void createEnemy();
	void reDrawList();

	std::vector<std::string> enemyIdList_;
	int current_ = 0;
	View* stage_ = nullptr;
	View* list_ = nullptr;
	PageTurner* pages_ = nullptr;
};
