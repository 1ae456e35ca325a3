#pragma once

#include "AlphaLayer.h"

#include <array>

// The paper doors that slide shut over the room while a tale is prepared, tremble to the beat of a heart, and open
// again. Other doors derive from them: they take over `update` once the doors are shut.
class CreationExecAnim_Fusuma : public AlphaLayer
{
public:
	// The doors are shut, and are about to open.
	static constexpr Event<> finished = {"onRoomExecAnimFusumaFinish"};

	virtual bool init();
	void update() override;

protected:
	enum Phase
	{
		Wait,
		Heartbeat,
		SnapShut,
		Hold,
		Open,
		Done = 100,
	};
	enum Tag
	{
		BackdropTag = 1,
		// The left one, and then the right one.
		DoorTag = 2,
	};
	static constexpr float slideSeconds = 0.15f;

	Phase phase() const { return phase_; }
	void enter(Phase phase);
	// Of a door that is shut, in engine points: 0 is the left one.
	Vec2 closedPosition(int door) const { return closed_.at(static_cast<size_t>(door)); }
	void shut();
	void open();

private:
	void slide(float distance);
	void beat();

	std::array<Vec2, 2> closed_;
	Phase phase_ = Wait;
	// Since the phase began.
	int frame_ = 0;
};
