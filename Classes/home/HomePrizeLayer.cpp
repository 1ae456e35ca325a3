/*
 * Lets orbs appear on the floor as time passes and hands out what is in them when a finger comes
 * near. update asks how many are due and has the age's own class create them, as long as hasRoom
 * allows it. sweep breaks the finger's way into points, and pickUp removes an orb, tells home the
 * item and later celebrates with a note. The subclasses decide where orbs lie and how they are
 * saved.
 */
#include "HomePrizeLayer.h"

#include "Clock.h"
#include "FloorPrizes.h"
#include "HomePrizeLayer_Heian.h"
#include "HomePrizeLayer_Slots.h"
#include "HomePrizeView.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoCalcUtil.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

namespace {
// One after the other, so that a sweep is heard as a run of notes.
constexpr int framesBetweenNotes = 5;
constexpr int notes = 8;
constexpr int framesOfARow = 60;

// Up the strings and down again, as long as it goes on.
int noteOf(int inARow)
{
	// One run is 14 long: 0 to 7 go up, 8 gives 6, 13 gives 1, and 14 is 0 again, so neither end
	// sounds twice.
	constexpr int turn = 2 * (notes - 1);
	const int step = inARow % turn;
	return step < notes ? step : turn - step;
}

std::string noteFile(int number)
{
	// The first note has no number in its name; the others end in _1 to _7.
	const std::string stem = "Sounds/se/util/se_ut_get_material";
	return stem + (number ? "_" + std::to_string(number) : "") + ".mp3";
}
}

Ref<HomePrizeLayer> HomePrizeLayer::ofCurrentAge(VantoCallBack* home)
{
	Ref<HomePrizeLayer> layer;
	switch(VantoGameData::getCurrentWorldLine())
	{
	case WorldLine::Kyoto:
		layer = Ref<HomePrizeLayer>(new HomePrizeLayer_Slots(HomePrizeLayer_Slots::kyoto));
		break;
	case WorldLine::Heian:
		layer = Ref<HomePrizeLayer>(new HomePrizeLayer_Heian);
		break;
	default:
		layer = Ref<HomePrizeLayer>(new HomePrizeLayer_Slots(HomePrizeLayer_Slots::shome));
	}
	// init is virtual and restores the age's orbs, so it runs on the finished object and not in a
	// constructor.
	layer->setOwner(home);
	layer->init();
	return layer;
}

bool HomePrizeLayer::init()
{
	for(int note = 0; note < notes; ++note)
		hold(noteFile(note));
	for(Node** layer : {&orbLayer_, &itemLayer_})
	{
		*layer = add(ViewHelper::createBaseLayer());
		(*layer)->setCascadesOpacity(true);
	}
	lastAppearTime_ = static_cast<unsigned>(VantoGameData::materialTimeStamp.get());
	setUpdating(true);
	return true;
}

std::vector<Ref<HomePrizeView>> HomePrizeLayer::orbs() const
{
	std::vector<Ref<HomePrizeView>> lying = orbLayer_->all<HomePrizeView>();
	// A picked orb can still be on the layer while its burst is waiting, but it no longer counts
	// or can be touched.
	std::erase_if(lying, [](const Ref<HomePrizeView>& orb) { return orb->isPicked(); });
	return lying;
}

void HomePrizeLayer::addOrb(int idx, int category, bool isNew, Vec2 place)
{
	const auto orb = create<HomePrizeView>({.idx = idx, .category = category, .isNew = isNew});
	orbLayer_->add(orb);
	orb->setDefPos(place + ScreenPlaces::getRandomCrossVec(5, 3, 0, 0));
}

// --- Time

void HomePrizeLayer::update()
{
	appear(static_cast<unsigned>(Clock::unixTime()));
	// After 60 frames of quiet beyond the last wait, the notes begin again from the lowest.
	if(--pickSoundCooldown_ < -framesOfARow)
		inARow_ = 0;
}

void HomePrizeLayer::appear(unsigned now)
{
	const int due = FloorPrizes::due(now - lastAppearTime_);
	if(!due)
		return;
	// Moves on even when the floor is full, so time spent full doesn't bring orbs later in this
	// visit.
	lastAppearTime_ = now;
	VantoDBUtil::together([&] {
		int created = 0;
		// Room is tested before each orb, because createSomeMaterial draws from a list that must
		// not be empty.
		for(; created < due && hasRoom(); ++created)
			createSomeMaterial();
		// As long as it stays full, nothing needs to be written.
		const bool isFull = created < due;
		if(created || (isFull && !fullStampSaved_))
			VantoGameData::materialTimeStamp = static_cast<int>(now);
		fullStampSaved_ |= isFull;
	});
}

// --- The finger

bool HomePrizeLayer::sweep(Vec2 from, Vec2 to)
{
	constexpr float stride = 10;
	const Vec2 way = to - from;
	// A way of 25 is tested at three points, the last being its end. The start is left out, and a
	// finger that stands still is tested once.
	const int strides = 1 + static_cast<int>(std::hypot(way.x, way.y) / stride);
	bool hasTaken = false;
	for(int i = 1; i <= strides; ++i)
		hasTaken |= checkMaterialTouch(from + way * (static_cast<float>(i) / static_cast<float>(strides)));
	return hasTaken;
}

bool HomePrizeLayer::checkMaterialTouch(Vec2 point)
{
	constexpr float reach = 30;
	if(!isOnFloor(point))
		return false;
	std::map<int, Vec2> places;
	// Touches go by the resting place, not by where an animation has the orb at the moment.
	for(const Ref<HomePrizeView>& orb : orbs())
		places[orb->idx()] = orb->defaultPos();
	HomePrizeView* orb = getPrizeViewFromIdx(VantoCalcUtil::getSmallestKeyForCollisionV2(point, reach, places));
	if(!orb)
		return false;
	pickUp(*orb);
	return true;
}

HomePrizeView* HomePrizeLayer::getPrizeViewFromIdx(int idx) const
{
	for(const Ref<HomePrizeView>& orb : orbs())
		if(orb->idx() == idx)
			return orb.get();
	return nullptr;
}

void HomePrizeLayer::pickUp(HomePrizeView& orb)
{
	constexpr float second = 60;
	const int itemId = getPickedObjItemId(orb);
	// Three orbs picked in the same frame burst after 0, 5 and 10 frames, so their notes don't
	// fall together.
	const int frames = std::max(pickSoundCooldown_, 0);
	const float delay = static_cast<float>(frames) / second;
	pickSoundCooldown_ = frames + framesBetweenNotes;
	// Comes before forget, since Heian saves the number of orbs that aren't picked yet.
	orb.execPickUp(delay);
	VantoDBUtil::together([&] {
		forget(orb);
		if(itemId)
			tell(picked, itemId);
	});
	tell(updated);
	// The place is copied, because the orb may be gone when the delay is over.
	after(delay, [=, this, place = orb.defaultPos()] { celebrate(itemId, place); });
}

void HomePrizeLayer::celebrate(int itemId, Vec2 place)
{
	SoundProManager::sharedManager().playSe(noteFile(noteOf(inARow_++)), false);
	// Item 0 means the orb was empty: the note sounds, but nothing is shown or told.
	if(itemId)
		putInto(*itemLayer_, {.view = create<HomePrizeItemView>({.itemId = itemId}), .centre = place});
}
