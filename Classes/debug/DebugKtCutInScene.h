#pragma once

#include "BaseScene.h"

// Each companion's cards, to see how they are spoken in battle.
class DebugKtCutInScene : public BaseScene
{
public:
	bool init(const SceneStart& start) override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onCharaChanged(int charaId);
	void onKtButton(int ktId);
	void onReload();

	int listCharaId_ = 1;
	View* cards_ = nullptr;
};
