#pragma once

#include "CreationRoom.h"
#include "KtMtgParserView.h"

// Plays a tea talk in a room of its own over the running scene, with all that it teaches, and goes.
class TeaTalkHost : public AlphaLayer, public VantoCallBack
{
public:
	struct Options
	{
		std::string eventFilePath;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onTalkEnd() { talk_->execCaptureKtMode(0.6f); }
	// A last tap may still be on its way, and isn't meant for the scene below.
	void onOver()
	{
		after(0.5f, [this] { remove(); });
	}
	void onChangeBackground(int background) { room_->changeChatBg(background); }

	CreationRoom* room_ = nullptr;
	KtMtgParserView* talk_ = nullptr;
};
