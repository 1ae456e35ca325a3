#pragma once

#include "BaseScene.h"

// Effects of the battle, each from a file of its own and from the one that holds all, to compare them.
class DebugPCheckScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;

private:
	struct Effect;
	static const Effect effects[];

	void addRow(std::string_view title, float y, bool isSingle);
	void play(const Effect& effect, bool isSingle);

	View* stage_ = nullptr;
};
