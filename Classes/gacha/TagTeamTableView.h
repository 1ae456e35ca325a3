#pragma once

#include "CommonTableView.h"

#include <array>

class CommonJewelButton;
class FaceCharaView;

// One partner: how well the two work together, and the joint attacks that come first.
class TagTeamTableView_Parts : public CommonTableView_Parts
{
public:
	struct Options
	{
		// Whose partner it is; the list changes it.
		const int* charaId = nullptr;
	};
	bool init(const Options& options);
	void reDrawObj(int partnerId) override;

private:
	struct Combo
	{
		Label* name = nullptr;
		Label* effect = nullptr;
	};

	const int* charaId_ = nullptr;
	FaceCharaView* face_ = nullptr;
	Label* name_ = nullptr;
	Label* title_ = nullptr;
	Label* level_ = nullptr;
	std::array<Combo, 2> combos_ = {};
	Node* nothing_ = nullptr;
	CommonJewelButton* detail_ = nullptr;
};

// The eleven partners of one of the twelve.
class TagTeamTableView : public CommonTableView
{
public:
	// With the pair.
	static constexpr Event<int> chosen = "onTagTeamSelected";

	struct Options
	{
		int charaId = 1;
	};
	bool init(const Options& options);
	void onCharaChanged(int charaId);

	void calcData() override;
	Ref<CommonTableView_Parts> createTableView_Parts() override;
	void onObjSelected(int partnerId) override;

private:
	using CommonTableView::init;

	int charaId_ = 1;
};
