/*
 * Turns the kind of a square into the object drawn on it. The holder's init looks the number up in
 * a table of ranges, lets the matching maker build the object and puts it in its own middle,
 * raised by the height the object chose in setUp. The shared tools for shadows and floating signs
 * measure from the size that setUp stores, so an object's init has to call setUp first.
 */
#include "QuestAreaObj.h"

#include "QuestAreaObjKinds.h"
#include "QuestRecords.h"
#include "Random.h"
#include "Stage.h"
#include "ViewHelper.h"

#include <array>
#include <utility>

namespace {
using Area = QUEST_AREA_INFO;
using Maker = Ref<QuestAreaObjBase> (*)(int kind);

template <class Kind>
Ref<QuestAreaObjBase> make(int kind)
{
	return create<Kind>({.kind = kind});
}

struct Row
{
	int first = 0;
	int last = 0;
	Maker make = nullptr;
};

// Both ends of a range count as inside, and the search stops at the first row that fits, so ranges
// should not overlap.
constexpr std::array makers = {
	Row{Area::Treasure, Area::RareTreasure2, make<QuestAreaObj_Treasure>},
	Row{Area::ClosedBag, Area::ClosedBag, make<QuestAreaObj_Unknown>},
	Row{Area::Enemy, Area::Enemy, make<QuestAreaObj_Enemy>},
	Row{Area::Enemy2, Area::Enemy3, make<QuestAreaObj_Enemy>},
	Row{Area::Boss, Area::Boss, make<QuestAreaObj_Boss>},
	Row{Area::Defilement, Area::Defilement, make<QuestAreaObj_Kegare>},
	Row{Area::Heal, Area::Heal, make<QuestAreaObj_Heal>},
	Row{Area::Inn, Area::Inn, make<QuestAreaObj_Inn>},
	Row{Area::SpiritGain, Area::SpiritLoss, make<QuestAreaObj_SpSquare>},
	Row{Area::PassingPoint, Area::PassingPoint, make<QuestAreaObj_PassingPoint>},
	Row{Area::Goal, 19, make<QuestAreaObj_Goal>},
	Row{Area::DefilementTrap, Area::WeaknessTrap, make<QuestAreaObj_Trap>},
	Row{Area::CurseLifting, Area::CurseLifting, make<QuestAreaObj_DebuffHeal>},
	Row{Area::SavePoint, Area::SavePoint, make<QuestAreaObj_SavePoint>},
};
}

void QuestAreaObjBase::setUp(Size size, float rise)
{
	size_ = size;
	rise_ = rise;
	ViewHelper::setContentSize(this, size.width, size.height);
}

Node* QuestAreaObjBase::addShadow(float y, Points size)
{
	return put({.picture = "Images/util/common_shadow.png", .size = size, .centre = {size_.width / 2, y}});
}

void QuestAreaObjBase::repeat(Frames first, Frames period, std::function<void()> what)
{
	// A wait of {10, 30} lasts 10 to 39 frames. The spread is a divisor and must not be 0; left at
	// its default of 1 it adds nothing.
	const int frames = first.least + Random::next() % first.spread;
	after(static_cast<float>(frames * Stage::stepSeconds), [this, period, what = std::move(what)] {
		what();
		// The closure is copied only after it has run, so one that keeps state, such as a side
		// that flips, carries the changed state into the next round.
		repeat(period, period, what);
	});
}

void QuestAreaObjBase::floatSign(const Child& sign, Vec2 growth, bool turns)
{
	// As long as the flash below: 0.3 + 0.3 + 0.6 seconds.
	constexpr float seconds = 1.2f;
	Node* node = flash(sign, {.fadeIn = 0.3f, .hold = 0.3f, .fadeOut = 0.6f});
	node->run(action::scaleTo(seconds, growth.x, growth.y));
	// Signs right of the middle drift right, all others left.
	node->run(action::moveBy(1, ViewHelper::getScalePos(sign.centre.x > size_.width / 2 ? 5 : -5, 10)));
	if(turns)
		node->run(action::rotateTo(seconds, static_cast<float>(Random::next() % 10)));
}

bool QuestAreaObj::init(const Options& options)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	const Row* row =
		firstOf(makers, [&](const Row& one) { return options.kind >= one.first && options.kind <= one.last; });
	// An unlisted kind is no failure: the holder just keeps a null object, which onEncounter
	// checks for.
	if(!row)
		return true;
	const Ref<QuestAreaObjBase> object = row->make(options.kind);
	object_ = object.get();
	put({.view = object, .centre = {size.width / 2, size.height / 2 + object->rise()}});
	return true;
}

void QuestAreaObj::onEncounter()
{
	if(object_)
		object_->onEncounter();
}
