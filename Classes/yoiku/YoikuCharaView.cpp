/*
 * Leads a small figure through a meal. init seats it with a calm face and reads its nine voice
 * cues, execStartEat lets it eat, execEatReaction answers a food with a mark, a face and a voice,
 * and execFinishEat brings the calm face back. A food's points become a liking, the liking picks a
 * row of reactions, and the row says which cues may be heard.
 */
#include "YoikuCharaView.h"

#include "CharaPortrait.h"
#include "EventEmEffectView.h"
#include "KtMtgCharaView.h"
#include "MasterTable.h"
#include "Random.h"
#include "SoundProManager.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

namespace {
constexpr float size = 100;

// The figure's motions on the floor.
enum Motion
{
	Sits = 6,
	SitsAndTalks = 7,
	SitsAndEats = 9,
};

// What is seen of a liking, and which of the cues are heard.
struct Reaction
{
	int eye = 0;
	int mouth = 0;
	int mark = 0;
	// The index in cues_ of the first of three that suit the liking.
	int firstCue = 0;
};

constexpr int plainMouth = 5;
// In the order of the likings, with 1 at index 0. The first two share face and cues and differ
// only in the mark.
constexpr std::array<Reaction, 4> reactions = {{
	{CharaPortrait::NarrowEye, plainMouth, EventEmEffectView::Exhausted, 0},
	{CharaPortrait::NarrowEye, plainMouth, EventEmEffectView::Sweat, 0},
	{CharaPortrait::ClosedEye, CharaPortrait::SmilingMouth, EventEmEffectView::Notice, 3},
	{CharaPortrait::SmilingEye, CharaPortrait::SmilingMouth, EventEmEffectView::Note, 6},
}};

// In this view's own points; a mark that isn't listed gets the default place.
Vec2 placeOfMark(int kind)
{
	switch(kind)
	{
	case EventEmEffectView::Sweat:
		return {60, -5};
	case EventEmEffectView::Notice:
		return {20, 0};
	case EventEmEffectView::Exhausted:
		return {70, 10};
	case EventEmEffectView::Note:
		return {-10, 20};
	default:
		return {20, 10};
	}
}
}

bool YoikuCharaView::init(const Options& options)
{
	charaId_ = options.charaId;
	ViewHelper::setContentSize(this, size, size);
	// It hangs below this view, whose middle is over its head.
	figure_ = add(create<KtMtgCharaView>({.charaId = charaId_}));
	figure_->setMotion(Sits);
	figure_->flipChara(true);
	figure_->onFadeIn(false);
	execFinishEat();
	// Column 0 holds the character and columns 1 to 9 the cues. The loop doesn't stop at a match,
	// so of two rows for one character the later one counts.
	for(const MasterRow& row : MasterTable("csv_data/chara_food_voice.vobin"))
		if(row.number(0) == charaId_)
			for(size_t i = 0; i < cues_.size(); ++i)
				cues_[i] = row.textOrNone(static_cast<int>(i) + 1);
	return true;
}

void YoikuCharaView::execStartEat()
{
	figure_->setMotion(SitsAndEats);
}

void YoikuCharaView::execEatReaction(int foodPoint)
{
	const int liking = YoikuManager::convertFoodResultPointType(foodPoint);
	// The liking has to be from 1 to 4; at() throws for any other instead of reading beyond the
	// table.
	const Reaction& reaction = reactions.at(static_cast<size_t>(liking) - 1);
	drawEmEffect(reaction.mark);
	figure_->setMotion(SitsAndTalks);
	figure_->setFace(reaction.eye, reaction.mouth);
	// A liking of 3 has 3 as its first cue, so one of cues_[3] to cues_[5] is played by chance.
	const std::string& cue = cues_[static_cast<size_t>(reaction.firstCue + Random::next() % 3)];
	SoundProManager::sharedManager().playVoice(SoundProManager::createCharaVoiceFilePath(charaId_, cue), true);
}

void YoikuCharaView::execEatReactionWithDelay(float delay, int foodPoint)
{
	// foodPoint goes along by value, as the caller's own is gone by the time this runs.
	after(delay, [this, foodPoint] { execEatReaction(foodPoint); });
}

void YoikuCharaView::drawEmEffect(int kind)
{
	put({.view = create<EventEmEffectView>({.emType = kind, .directionIsLeft = true}), .centre = placeOfMark(kind)});
}

void YoikuCharaView::execFinishEat()
{
	// Only the face goes back; the motion stays the one set last. init calls this for the first
	// face, so figure_ has to be there before.
	figure_->setFace(CharaPortrait::LooksRight, CharaPortrait::NormalMouth);
}
