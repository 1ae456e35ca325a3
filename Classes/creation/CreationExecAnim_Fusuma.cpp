/*
 * Moves a pair of doors through a chain of phases, driven by update: they slide in, wait, tremble,
 * are drawn shut, rest and open. init records where each door stands when shut, and each later
 * movement is reckoned from there, not from where the door happens to be. enter() changes the
 * phase and starts the frame count again, so it has to be used for each change.
 */
#include "CreationExecAnim_Fusuma.h"

#include "CreationCalc.h"
#include "GameViewUtil.h"
#include "SoundProManager.h"

namespace {
// How far the doors come from, and how far they open, in engine points.
constexpr float startDistance = 320;
constexpr float openDistance = 600;

constexpr int waitFrames = 30;
constexpr int beatFrames = 26;
constexpr int heartFrames = 121;

// The left door goes to the left.
Vec2 outward(int door, float distance)
{
	// Door 0 with a distance of 600 gives {-600, 0}, door 1 gives {600, 0}.
	return {door == 0 ? -distance : distance, 0};
}
}

bool CreationExecAnim_Fusuma::init()
{
	const float y = CreationCalc::getCreationRoomPos().y + 10;
	Node* backdrop = put({.picture = "Images/util/simple_white_poly.png",
		.size = {40, 320},
		.centre = {160, y},
		.colour = black,
		.opacity = 0,
		.tag = BackdropTag});
	fadeTo(backdrop, 180, {.delay = 0.3f});
	for(int door = 0; door < std::ssize(closed_); ++door)
	{
		const bool isRight = door == 1;
		Node* leaf = put({.picture = "Images/creation/creation_fusuma_l.png",
			.size = {168, 320},
			.origin = {isRight ? 322 : -3, y},
			.anchor = {isRight ? 1 : 0, 0.5f},
			.opacity = 0,
			.flippedX = isRight,
			.tag = DoorTag + door});
		// Recorded before the leaf is moved out by startDistance, as this is the place it returns
		// to.
		const Vec2 closed = closed_.at(static_cast<size_t>(door)) = leaf->position();
		leaf->setPosition(closed + outward(door, startDistance));
		GameViewUtil::execFadeAndMove(leaf, closed, 255, 0.2f);
	}
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_fusuma.mp3", true);
	setUpdating(true);
	return true;
}

void CreationExecAnim_Fusuma::enter(Phase phase)
{
	phase_ = phase;
	frame_ = 0;
}

void CreationExecAnim_Fusuma::update()
{
	switch(phase_)
	{
	case Wait:
		// The count is compared before it is raised, so the phase changes on the 31st update.
		if(frame_++ == waitFrames)
			enter(Heartbeat);
		break;
	case Heartbeat:
		// Here the count is raised first: beats fall on frames 26, 52, 78 and 104, and frame 121
		// ends the phase.
		if(++frame_ % beatFrames == 0)
			beat();
		if(frame_ == heartFrames)
			enter(SnapShut);
		break;
	case SnapShut:
		shut();
		// Entered at once, so that the slide is started a single time and not again with each
		// update.
		enter(Hold);
		break;
	case Hold:
		child(BackdropTag)->setVisible(false);
		if(frame_++ == waitFrames)
		{
			// The doors themselves begin to move on the next update, after finished has been told.
			enter(Open);
			tell(finished);
		}
		break;
	case Open:
		open();
		enter(Done);
		break;
	case Done:
		break;
	}
}

// Both doors tremble, and both are heard.
void CreationExecAnim_Fusuma::beat()
{
	for(int door = 0; door < std::ssize(closed_); ++door)
	{
		child(DoorTag + door)
			->run(GameViewUtil::createShakeAnim(
				closedPosition(door), 0.08f, ScreenPlaces::getRandomCrossVec(4, 10, 0, 0)));
		SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_one_heart.mp3", true);
	}
}

void CreationExecAnim_Fusuma::shut()
{
	// A distance of 0 brings both doors to their exact closed places, wherever the trembling left
	// them.
	slide(0);
}

void CreationExecAnim_Fusuma::open()
{
	slide(openDistance);
}

void CreationExecAnim_Fusuma::slide(float distance)
{
	for(int door = 0; door < std::ssize(closed_); ++door)
		child(DoorTag + door)->run(action::moveTo(slideSeconds, closedPosition(door) + outward(door, distance)));
}
