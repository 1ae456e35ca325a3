#pragma once

#include "AlphaLayer.h"
#include "KotodamaRecords.h"

#include <map>

class CommonKtAttrIcon;
class FullCharaView;
class KtShortCutIn;
class Label;

// A member steps forward to launch a card, with all that strengthens it. It says when it is ready, and whoever waits
// for a target or a choice launches it.
class PlayerAtkCutIn : public AlphaLayer
{
public:
	// Both with the card's id.
	static constexpr Event<int> waits = "onPlayerAtkCuIn_LaunchAtkWait";
	static constexpr Event<int> helperWaits = "onHelperCharaAtkCuIn_LaunchAtkWait";
	// Members only, with the card's id.
	static constexpr Event<int> launched = "onPlayerAtkCuIn_LaunchAtk";

	struct Options
	{
		int charaId = 0;
		int ktId = 0;
		bool isWeak = false;
		bool isHelper = false;
		std::map<int, int> charaEnchant;
		// By food attribute.
		std::map<int, int> foodPowers;
		float delay = 0;
	};
	bool init(const Options& options);
	void onLaunchAtk();
	void onLaunchAtkWithDelay(float delay);
	// The same member goes on with another card.
	void execContinueWorkd(const Options& options);
	// For battles in which the whole party is stronger: in a red light.
	void actAsMikado();
	void onFinish();
	bool isFinished() const { return isFinished_; }

	// As the battle knows it, whichever twin is seen.
	int getCutInCharaId() const;
	const KT_ATTR_KEY_VAL& ktAttr() const { return ktAttr_; }
	void setKtAttr(const KT_ATTR_KEY_VAL& attr) { ktAttr_ = attr; }

private:
	void drawPanel();
	void addFoodPowerInfo(const std::map<int, int>& powers);
	void reDrawKtInfo();
	void reDrawEnchants(const KT_ATTR_KEY_VAL& attribute);
	void reDrawCheeringInfo();
	void start();
	void onFaceAnim();
	void onLaunchAtkWait();

	int charaId_ = 0;
	int ktId_ = 0;
	KT_ATTR_KEY_VAL ktAttr_;
	bool isWeak_ = false;
	bool isHelper_ = false;
	bool isFinished_ = false;
	std::map<int, int> enchants_;
	Vec2 home_;

	FullCharaView* portrait_ = nullptr;
	// What the card does.
	Node* panel_ = nullptr;
	CommonKtAttrIcon* icon_ = nullptr;
	Label* effect_ = nullptr;
	Node* enchantBar_ = nullptr;
	Label* enchantText_ = nullptr;
	Node* cheering_ = nullptr;
	Node* foods_ = nullptr;
	KtShortCutIn* continued_ = nullptr;
};
