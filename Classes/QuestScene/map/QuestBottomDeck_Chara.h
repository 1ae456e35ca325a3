#pragma once

#include "AlphaLayer.h"
#include "Party.h"

#include <array>

class FaceCharaView;
class Label;

// A member of the party on the panel: its face, its sign and its hit points.
class QuestBottomDeck_CharaView : public AlphaLayer
{
public:
	struct Options
	{
		// 1 to 5; 3 and 5 stand in the right column and are mirrored.
		int idx = 1;
	};
	bool init(const Options& options);
	int charaId() const { return charaId_; }
	// 0 hides it.
	void initCharaInfo(int charaId);
	// Never below 1 on the board, nor above the maximum. Seen after the delay.
	void addHp(int amount, float delay);
	// Whether it can be healed.
	bool isHealValid() const;
	Vec2 getCenter() const;
	void update() override;

private:
	void reDrawHp();
	bool isWeak() const;
	void endWarning();

	Vec2 place_;
	Vec2 restPosition_;
	int charaId_ = 0;
	int blinkFrame_ = 0;
	Node* background_ = nullptr;
	Label* sign_ = nullptr;
	FaceCharaView* face_ = nullptr;
	Label* hp_ = nullptr;
	Label* maxHp_ = nullptr;
	Node* warning_ = nullptr;
};

// The party on the panel.
class QuestBottomDeck_CharaLayer : public AlphaLayer
{
public:
	struct Leaving
	{
		int charaId = 0;
		float delay = 0;
		Vec2 pos;
	};
	static constexpr Event<Leaving> charaLeaves = "onCharaGotoBattleDeck";

	bool init();
	void initDeck(const Party& party);
	// The middle of the face that comes or goes; {0, 0} when there is no room.
	Vec2 onDeckMemberChanged(int charaId, bool isAdded);
	void addCharaHp(int charaId, int amount, float delay);
	// Whether anybody here can be healed.
	bool isHealValid() const;
	// {0, 0} for who has no face here.
	Vec2 getCharaPos(int charaId) const;
	// One after the other leaves for the battle.
	void onGotoBattleMode();

private:
	// 0 gives the first free one.
	QuestBottomDeck_CharaView* faceOf(int charaId) const;

	std::array<QuestBottomDeck_CharaView*, Party::size> faces_ = {};
};
