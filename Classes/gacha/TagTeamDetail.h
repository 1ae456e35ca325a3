#pragma once

#include "ModalView.h"

#include <vector>

class Label;

// One joint attack in the order of its pair. The row keeps its place and exchanges what it shows.
class TagTeamDetail_Parts : public AlphaLayer
{
public:
	static constexpr Event<int> comboDetail = "onComboDetail";
	static constexpr Event<int> orderUp = "onOrderUp";
	static constexpr Event<int> orderDown = "onOrderDown";

	bool init();
	// The joint attack that is tried as the `index`th, from 0, among so many.
	void reDrawInfo(int comboId, int index, int count);
	// Of its upper left corner.
	void setPos(Vec2 place);
	void backToPos();

	int comboId() const { return comboId_; }

private:
	Label* rank_ = nullptr;
	Label* name_ = nullptr;
	Label* effect_ = nullptr;
	Node* up_ = nullptr;
	Node* down_ = nullptr;
	int comboId_ = 0;
	Vec2 place_;
};

// The joint attacks of a pair, the first to be tried at the top. The player changes their order; it is saved at once.
class TagTeamDetail : public ModalView, public VantoCallBack
{
public:
	// With the joint attack that is to be shown.
	static constexpr Event<int> comboDetail = TagTeamDetail_Parts::comboDetail;
	static constexpr Event<> closed = "onCloseTagTeamDetail";

	struct Options
	{
		int teamId = 0;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addRows();
	void reDrawRows();
	void onOrderUp(int comboId) { onChangeOrder(comboId, true); }
	void onOrderDown(int comboId) { onChangeOrder(comboId, false); }
	void onChangeOrder(int comboId, bool up);
	void onChangeOrderAnimDone(int comboId, bool up);
	void onComboDetail(int comboId) { tell(comboDetail, comboId); }
	void onClose() { close(closed); }

	int teamId_ = 0;
	std::vector<TagTeamDetail_Parts*> rows_;
};
