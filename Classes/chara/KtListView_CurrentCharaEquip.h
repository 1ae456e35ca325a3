#pragma once

#include "AlphaLayer.h"

#include <array>

class FaceCharaView;
class KtCardLine;
class Label;

// A companion and the two cards with which it fights.
class KtListView_CurrentCharaEquip : public AlphaLayer
{
public:
	static constexpr float height = 70;

	struct Options
	{
		// 0 is nobody: all cards are shown.
		int charaId = 0;
	};
	bool init(const Options& options);
	void reDrawChara(int charaId);
	// The two cards as they are now.
	void reDrawInfo();
	// After one of the two was exchanged; nothing happens when it wasn't.
	void reDrawWithAnim(bool isWhite);

private:
	void addCards();

	int charaId_ = 0;
	Node* band_ = nullptr;
	Node* portrait_ = nullptr;
	FaceCharaView* face_ = nullptr;
	View* cardLayer_ = nullptr;
	Label* name_ = nullptr;
	// White, black.
	std::array<KtCardLine*, 2> cards_ = {};
	Node* allCards_ = nullptr;
};
