#pragma once

#include "ModalView.h"

class GcDeckList_UpperInfo;
class TagTeamTableView;

// How well one of the twelve works together with each of the others, and which joint attacks they have learnt.
class GachaDeckListView : public ModalView, public VantoCallBack
{
public:
	// With a joint attack that is to be shown.
	static constexpr Event<int> comboDetail = "onComboDetail";
	static constexpr Event<> closed = "onCloseGachaDeckList";

	bool init();
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onSelectChara(int charaId);
	void onTagTeam(int teamId);
	void onComboDetail(int comboId) { tell(comboDetail, comboId); }
	void reDrawCombos();
	void onClose();

	TagTeamTableView* table_ = nullptr;
	GcDeckList_UpperInfo* upper_ = nullptr;
};
