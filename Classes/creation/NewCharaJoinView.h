#pragma once

#include "ModalView.h"

class FullCharaView;

// Somebody joins: a title, the portrait with the name, a greeting, and the first card learnt from it.
class NewCharaJoinView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> finished = {"onCreationKtDetailFinish"};

	struct Options
	{
		int ktId = 0;
		int charaId = 0;
	};
	// Joins the companion, too, if nobody has done that yet.
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void onStart(float delay);

	// What takes long to load: whoever knows that somebody will join has it unpacked before.
	static std::vector<std::string> sheets(int charaId);
	// In the current age; a thousand years ago the twins come together. Whoever saves that a tale has been told saves
	// with it who has come.
	static void joinChara(int charaId);

private:
	void drawTitle();
	void drawCharaInfo();
	void drawLight();
	void drawNamePlate();
	void playGreetingVoice();
	void drawJoinDialog();
	void drawNewKtInfo();
	void onCardClosed(int ktId);
	void onClose();

	int ktId_ = 0;
	int charaId_ = 0;
	std::string voicePath_;
	Node* band_ = nullptr;
	Node* title_ = nullptr;
	FullCharaView* portrait_ = nullptr;
};
