#pragma once

#include "CommonKtDetailView.h"

#include <map>

// A card that was just learnt. Its companion may take it into its hands at once.
class CreationExecAnim_KtDetail : public CommonKtDetailView, public VantoCallBack
{
public:
	// With the card.
	static constexpr Event<int> finished = {"onCreationKtDetailFinish"};

	struct Options
	{
		int ktId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	// Of its middle.
	void setPosY(int y) { setCentre(static_cast<float>(y)); }
	void drawTouchButton() override;
	void execRemove() override;
	// By how much each value of the first is higher; what only the second has doesn't count.
	static std::map<int, int> compare2EqParam(const std::map<int, int>& first, const std::map<int, int>& second);

protected:
	void drawButtons() override;

private:
	void invite();
	void onEquip();
	void onKtSwitched(int place, int ktId);

	Node* equipButton_ = nullptr;
	Node* glow_ = nullptr;
};
