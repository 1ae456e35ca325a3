#pragma once

#include "ModalView.h"
#include "Party.h"

#include <array>

class FaceCharaView;

// A character's face in a magic ring, on one of the party's places.
class CharaDeckSelectView_Formtion_Chara : public AlphaLayer
{
public:
	struct Options
	{
		int charaId = 0;
		float scaleCoef = 1;
	};
	bool init(const Options& options);
	int charaId() const { return charaId_; }
	// Otherwise its place is free.
	bool isCharaValid() const { return charaId_ != 0; }
	// 0 hides it.
	void setCharaId(int charaId);
	void setPos(Vec2 place);
	void setNewPos(Vec2 place);
	// Beside its place, under the finger.
	void setDragPos(Vec2 offset);
	void onGrabbed() { showHeld(true); }
	void onReleased() { showHeld(false); }

private:
	void showHeld(bool isHeld);

	int charaId_ = 0;
	Vec2 place_;
	Node* clip_ = nullptr;
	FaceCharaView* face_ = nullptr;
	Node* frame_ = nullptr;
};

// The party on its five places. A face is drawn to another place, and the two change.
class CharaDeckSelectView_Formtion : public ModalView, public VantoCallBack
{
public:
	// Whether the party was saved.
	static constexpr Event<bool> closed = "onCloseCharaFormationView";
	static constexpr Event<> confirmCheering = "onConfirmCheeringInfo";
	// The party's reel lies over it, and is gone again.
	static constexpr Event<> reelShown = "charaFormation_draw_reelView";
	static constexpr Event<> reelClosed = "charaFormation_finish_reelView";

	struct Options
	{
		float posY = 240;
		float scaleCoef = 1;
		// Alone on the screen, with buttons of its own; otherwise beside the list of characters, and each change is
		// saved at once.
		bool isAlone = false;
	};
	bool init(const Options& options);
	const Party& getDeck() const { return party_; }
	void addChara(int charaId);
	void removeChara(int charaId);
	// The place on which a point lies, or -1.
	int calcTouchedArea(Vec2 point) const;
	// Null for who isn't on the board.
	CharaDeckSelectView_Formtion_Chara* getCharaViewFromCharaId(int charaId) const;
	CharaDeckSelectView_Formtion_Chara* getCharaViewFromAreaId(int area) const;
	// Those that it has when it is alone.
	void enableButtons(bool enabled);
	void eventFromView(std::string_view event, const Data& data) override;

	bool onTouchBegan(const Touch& touch) override;
	void onTouchMoved(const Touch& touch) override;
	void onTouchEnded(const Touch&) override { onCharaReleased(); }
	void onTouchCancelled(const Touch&) override { onCharaReleased(); }

private:
	using Ring = CharaDeckSelectView_Formtion_Chara;

	void addButtons();
	void onCharaReleased();
	void turnHighlight(int area);
	void execFlashArea(int area);
	void save();

	Party party_;
	Vec2 centre_;
	float size_ = 200;
	bool isAlone_ = false;
	std::array<Vec2, Party::size> places_ = {};
	std::array<Ring*, Party::size> rings_ = {};
	Node* highlight_ = nullptr;
	Ring* held_ = nullptr;
	int heldFrom_ = 0;
	int area_ = 0;
	Vec2 touchStart_;
	// Until a dropped face has arrived.
	bool isMoving_ = false;
};
