#pragma once

#include "ModalView.h"
#include "SimpleDialogView.h"

// Companions of an interrupted quest come back, one after the other, each with a word.
class QuestMenu_CharaReJoin : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> finished = "onCharaRejoinViewFinish";
	// With the character.
	static constexpr Event<int> joined = "onCharaCompanyFromContinue";

	struct Options
	{
		std::vector<int> charaIds;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

	// News of somebody who comes along. When all places are taken it also tells how to make room.
	static SimpleDialogView::Options withHint(int charaId, SimpleDialogView::Options news);

private:
	void greetNext();
	void onOneCharaMessageFinish();

	// The next one at the end.
	std::vector<int> waiting_;
};
