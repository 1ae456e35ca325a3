#pragma once

#include "ModalView.h"

// The stomach has reached the next level, and what that opens. It stays until its owner goes.
class YoikuLvUpView : public ModalView
{
public:
	static constexpr Event<> finished = "onFinishLvUpView";

	struct Options
	{
		int charaId = 0;
	};
	bool init(const Options& options);
	void onStart();

private:
	void drawTitle();
	void drawUnlockContent();
	void playLvUpVoice();
	void drawFinishDialog();

	int charaId_ = 0;
	int level_ = 0;
	View* page_ = nullptr;
};
