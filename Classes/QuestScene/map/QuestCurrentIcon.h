#pragma once

#include "AlphaLayer.h"
#include "Party.h"

#include <map>

class MiniCharaView;

// One member of the party on the board: a small figure that hops along.
class QuestCurrentIcon_Chara : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		// In the party.
		int place = 0;
	};
	bool init(const Options& options);
	void onStartMoveArea(bool toTheLeft);
	void onFrame_AsMove();
	void onFinishMoveArea();
	// A little hop and a smile: the steps are chosen.
	void onRouletteFixed();
	void onReachedGoal();

private:
	void jump(float height, float delay);
	void setFace(int mouth, int eye);

	int place_ = 0;
	bool isCompanion_ = false;
	Node* figure_ = nullptr;
	MiniCharaView* face_ = nullptr;
	Vec2 restPosition_;
	float hop_ = 0;
	int hopFrame_ = 0;
};

// The party on the board. It walks from square to square and shows the ways at a crossing.
class QuestCurrentIcon : public AlphaLayer, public VantoCallBack
{
public:
	// With the square.
	static constexpr Event<int> moveDone = "onCurrentIconMoveDone";
	static constexpr Event<int> branchSelected = "onCurrentIconSelectBranch";

	bool init();
	void createCharas(const Party& party);
	void setPos(Vec2 place);
	Vec2 place() const { return place_; }
	// The square on which it stands, or to which it walks.
	int areaId() const { return areaId_; }
	void initAreaId(int areaId) { areaId_ = areaId; }

	void execMove(int areaId, Vec2 target);
	void createBranchRouteButton(Vec2 here, const std::map<int, Vec2>& ways);
	// Everybody hops a little and smiles, when the steps are there and when they are chosen.
	void onRouletteStopped() { onRouletteFixed(); }
	void onRouletteFixed();
	void onReachedGoal();

	void update() override;
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void onBranchSelected(int areaId);
	void execMoveDone();

	int areaId_ = 0;
	Vec2 place_;
	Vec2 target_;
	Vec2 step_;
	bool isMoving_ = false;
	Node* members_ = nullptr;
	Node* branches_ = nullptr;
};
