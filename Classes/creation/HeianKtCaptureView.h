#pragma once

#include "ModalView.h"

class FullCharaView;

// What a tale of the second age has brought: power for all, or tools.
class HeianKtCaptureView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> finished = {"onHeianKtCaptureViewFinish"};
	// What the tale has brought.
	enum Mode
	{
		Tools = 1,
		AttackOrDefence = 2,
		SomeHp = 3,
		MuchHp = 4,
	};

	struct Options
	{
		int mtgId = 0;
		int mode = 0;
	};
	// Raises all twelve, and saves it. Whoever opens the view saves in the same `VantoDBUtil::together` that the tale
	// has been told: neither may be lost without the other.
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onStart(float delay);

private:
	void drawBand();
	void execFaceAnim();
	void drawResult();
	void onDialogClosed();
	void onClose();

	int mtgId_ = 0;
	int mode_ = 0;
	Node* band_ = nullptr;
	FullCharaView* portrait_ = nullptr;
};
