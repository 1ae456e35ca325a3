#pragma once

#include "ModalView.h"

class KtListView_CurrentCharaEquip;
class KtListView_Table;

// The word-spirits that a companion has learnt, and with which two of them it fights. What is changed is saved at once.
// It covers the whole screen: home opens it over everything else, and lowers the banner's strip for it.
class KtListView : public ModalView, public VantoCallBack
{
public:
	// With the companion that was shown last.
	static constexpr Event<int> closed = "onKtListViewClose";
	enum DrawMode
	{
		// One companion alone.
		Single = 0,
		// Others can be chosen, and the party formed.
		Home = 1,
		InQuest = 2,
	};

	struct Options
	{
		int drawMode = Home;
		// 0 is nobody: the cards of all.
		int charaId = 1;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onFooter(int button);
	void onSelectChara(int charaId);
	void onEquip(int ktId);
	void onKtSwitched(int place, int ktId);

	int charaId_ = 0;
	KtListView_Table* table_ = nullptr;
	KtListView_CurrentCharaEquip* panel_ = nullptr;
};
