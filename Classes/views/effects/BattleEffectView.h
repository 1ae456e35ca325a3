#pragma once

#include "AlphaLayer.h"
#include "BtEffectManager.h"

class Animation;

// One effect of a battle: shows its animation and tells its owner when something hits or sounds.
class BattleEffectView : public AlphaLayer
{
public:
	// The frames of everything that flashes in a battle.
	static constexpr std::string_view sheet = "Images/effect_images/ce_image_sheet.plist";

	// With the BT_EFT_HIT_INFO or the BT_EFT_SOUND_INFO whose time has come.
	static constexpr Event<BT_EFT_HIT_INFO> hit = "onBtEffectHit";
	static constexpr Event<BT_EFT_SOUND_INFO> sound = "onBtEffectSound";
	// With the effect's name; the view is going.
	static constexpr Event<std::string_view> removed = "onBtEffectRemove";

	enum Side
	{
		Player = 0,
		Enemy = 1,
		Support = 2,
	};

	struct Options
	{
		int btEftType = Player;
		std::string_view eftPrefix;
		// What is due in its last frame still happens.
		bool isCompleteAtEnd = false;
	};
	bool init(const Options& options);
	void onStart(float delay);
	void onRemove();
	void update() override;

private:
	void start();

	Animation* animation_ = nullptr;
	BT_EFT_INFO effect_;
	std::string section_;
	int frames_ = 0;
	bool isCompleteAtEnd_ = false;
};
