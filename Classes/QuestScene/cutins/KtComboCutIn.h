#pragma once

#include "ModalView.h"
#include "TalkFileParser.h"

#include <map>

class FullCharaView;
struct ComboAttack;

// Those who attack together call out to each other, one after the other.
class KtComboCutIn : public ModalView
{
public:
	// With the combo.
	static constexpr Event<int> finished = "onKtComboCutInFinish";

	struct Options
	{
		int ktComboId = 0;
	};
	bool init(const Options& options);

private:
	// What a member says.
	struct Line
	{
		FullCharaView* portrait = nullptr;
		CHAT_CH_FACE face;
		Node* bubble = nullptr;
		Node* text = nullptr;
		std::string voice;
		float seconds = 0.5f;
	};
	void drawMember(size_t number, int charaId);
	void drawBubble(size_t number, int charaId, const CHAT_MSG_DEF& message);
	void drawName(const ComboAttack& combo);
	void execCharaAct();

	int ktComboId_ = 0;
	CHAT_DATA_HEADER header_;
	std::vector<CHAT_MSG_DEF> messages_;
	size_t next_ = 0;
	std::map<int, Line> lines_;
	// What the whole thing is called.
	Node* title_ = nullptr;
};
