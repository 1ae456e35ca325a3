#pragma once

#include "CreationManager.h"
#include "ModalView.h"

// The tales that wait to be told, with their hints. One can be taken along as a memo.
class CreationRecipeListView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> closed = {"CreationRecipeListView_Close"};
	// With the tale, before the list closes.
	static constexpr Event<int> chosen = {"onRecipeButton"};

	struct Options
	{
		std::vector<MTG_INFO> tales;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onChosen(int mtgId);
	void onBack() { close(closed); }
};
