#pragma once

#include "ModalView.h"

class CharaDeckSelectView_Formtion;

// The party is formed: who comes along, and on which place.
class CharaDeckSelectView : public ModalView, public VantoCallBack
{
public:
	// The party has been saved.
	static constexpr Event<> finished = "charaDeckSelectViewFinish";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addTitle(std::string_view text, float y);
	void onFooter(std::string_view key);
	void onMemberRemoved(int charaId);
	void onMemberAdded(int charaId);
	void onConfirmCheeringState();

	CharaDeckSelectView_Formtion* formation_ = nullptr;
};
