#pragma once

#include "BonusViewer.h"
#include "CharaDetailPhrases.h"

class CharaDetailCharaView;
class CharaDetailPhraseView;

// What a companion says at home, line by line: a touch turns the page.
class BonusHomeMsgView : public BonusViewer
{
public:
	static constexpr Event<> closed = "onCloseBonusHomeMsgView";

	struct Options
	{
		int charaId = 0;
		// 1 to 4: the two halves of the first age, then those of the second.
		int range = 1;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch& touch) override;

protected:
	const Event<>& closeEvent() const override { return closed; }

private:
	void loadPhraseMaster(const Options& options);
	void drawMessage();
	void reDrawPageInfo();

	int range_ = 1;
	std::vector<CHARA_DETAIL_PHRASE_INFO> phrases_;
	size_t page_ = 0;
	CharaDetailCharaView* portrait_ = nullptr;
	CharaDetailPhraseView* window_ = nullptr;
	Label* pageInfo_ = nullptr;
};
