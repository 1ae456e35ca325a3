#pragma once

#include "ModalView.h"

class FullCharaView;
struct KOTODAMA_INFO;

// A member speaks the card that the needle has chosen: its word, what it does and its voice, on a band across the
// screen. A touch ends it early.
class KtLongCutIn : public ModalView
{
public:
	// With the card's id.
	static constexpr Event<int> finished = "onKtLongCutInFinish";
	static constexpr Event<int> finishedOfHelper = "onHelperCharaKtLongCutInFinish";

	struct Options
	{
		int charaId = 0;
		int ktId = 0;
		// Of the band's lower edge.
		float posY = 0;
		// A curse has made its effect as small as can be.
		bool isWeakLv = false;
		// The companion speaks.
		bool isHelper = false;
		// Who cheers for the member; 0 is nobody.
		int cheeringCharaId = 0;
		float delay = 0;
	};
	bool init(const Options& options);
	void onTouchEnded(const Touch&) override;

	// --- The speaker's face, once it is there.
	void onBlinkEye();
	void onCloseEye();
	void onOpenEye();
	void onReDrawMouth();

private:
	void start(const Options& options);
	void drawBand(const Options& options, const KOTODAMA_INFO& card);
	void drawWords(Node& band, const Options& options, const KOTODAMA_INFO& card);
	void drawCherringChara(const Options& options);
	void onFinish();

	int ktId_ = 0;
	bool isHelper_ = false;
	bool canEnd_ = false;
	FullCharaView* portrait_ = nullptr;
	std::string voicePath_;
};
