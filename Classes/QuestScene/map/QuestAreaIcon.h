#pragma once

#include "QuestAreaObj.h"
#include "QuestRecords.h"

// One square of the board: its plate, and what stands on it.
class QuestAreaIcon : public AlphaLayer
{
public:
	// A developer's board, on which the party jumps where one touches. With the square's number.
	static constexpr Event<int> pressed = "onDebugAreaIconButton";

	struct Options
	{
		const QUEST_AREA_INFO& areaInfo;
		// What stands on the square lies in another layer, among the scenery.
		QuestAreaObj* object = nullptr;
	};
	bool init(const Options& options);

	int areaId() const { return info_.areaId; }
	int kind() const { return info_.kind; }
	bool isSomeObject() const { return kind() != QUEST_AREA_INFO::Empty; }
	// Null when nothing stands on it any more.
	QuestAreaObj* object() const { return object_.get(); }
	int bgIndex() const { return info_.bgIndex; }
	// On the board.
	Vec2 place() const { return place_; }
	void setPos(Vec2 place);
	// 0 when nothing stands on it any more.
	int getAreaObjVal() const { return object_ ? info_.param : 0; }

	// Rings that show where the way leads.
	void onSpot();
	void onEncounter();
	void removeAreaObj();
	// With all that stands on it.
	void execRemove();
	void addTouchButton();

private:
	QUEST_AREA_INFO info_;
	Ref<QuestAreaObj> object_;
	Vec2 place_;
};
