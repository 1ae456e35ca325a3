#pragma once

#include "ModalView.h"
#include "SaveTransfer.h"

// Takes the save along to another device: asks, has an id and a password typed, and shows what came of it. What is done
// stays on the screen until the player ends the game.
class GameRecoverView : public ModalView, public VantoCallBack
{
public:
	enum Mode
	{
		Send = 1,
		Receive = 2,
	};

	struct Options
	{
		int mode = Send;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

protected:
	void onEnd() override;

private:
	void ask();
	void showFolder();
	void enterPassword();
	void onFixed(const std::string& id, const std::string& password);
	void onCancelled() { close(); }
	void execPostData(const std::string& password);
	void execGetRequest(const std::string& id, const std::string& password);
	void wait();
	void onNetWorkResult(SaveTransfer::Outcome outcome);
	void showProblem(std::string_view text, int height);
	void showSent();
	void showReceived();

	int mode_ = Send;
	std::string password_;
	int request_ = 0;
};
