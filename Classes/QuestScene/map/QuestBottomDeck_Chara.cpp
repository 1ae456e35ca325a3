/*
 * Draws the party on the quest's bottom panel as five faces in two columns, and changes their hit
 * points. The layer creates the faces once and reuses them: a character comes or goes by writing
 * its id into a face, and id 0 marks an empty, hidden one. Hit points aren't kept here but in the
 * quest's state, reached through the id, so an empty face must not be asked for them. In each
 * frame a face decides for itself whether its warning blinks.
 */
#include "QuestBottomDeck_Chara.h"

#include "CharaManager.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "QuestManager.h"
#include "ViewHelper.h"

#include <algorithm>
#include <string>

namespace {
constexpr Size faceSize = {90, 25};

// Their upper left corners.
constexpr std::array<Vec2, Party::size> facePlaces = {{{130, 77}, {140, 52}, {230, 52}, {140, 26}, {230, 26}}};

// Where things stand on a face, in shares of its size; the slash and the maximum lie a little to the right.
struct Layout
{
	float face = 0.2f;
	float sign = 0.7f;
	float hp = 0.65f;
	float maxHp = 0.6f;
	float slash = 0.5f;
	// What the number cards and the hit points leave of the face.
	Rect shown = {20, 2, 33, 20};
};
constexpr Layout leftColumn;
// Filled by position, so it must follow the order of the members: face, sign, hit points, maximum,
// slash, shown part.
constexpr Layout rightColumn = {0.9f, 0.3f, 0.25f, 0.2f, 0.1f, {52, 2, 38, 20}};

constexpr Vec2 at(float across, float up)
{
	return {across * faceSize.width, up * faceSize.height};
}

// The quest must keep a state for this id, as the result is dereferenced at once.
QUEST_CHARA_STATE& stateOf(int charaId)
{
	return *QuestManager::sharedManager().quest.getCharaQuestState(charaId);
}
}

// --- One member

bool QuestBottomDeck_CharaView::init(const Options& options)
{
	constexpr std::string_view background = "Images/common/common_white_rect_no_edge_h.png";
	constexpr std::string_view digits = "app_fonts/header_font.fnt";
	constexpr Vec2 middle = at(0.5f, 0.5f);
	constexpr float stepRight = 24;
	const bool isMirrored = options.idx == 3 || options.idx == 5;
	const Layout& layout = isMirrored ? rightColumn : leftColumn;
	place_ = facePlaces[static_cast<size_t>(options.idx) - 1];
	ViewHelper::setContentSize(this, faceSize.width, faceSize.height);
	ViewHelper::setOrigin(this, place_.x, place_.y);
	restPosition_ = position();

	background_ = put({.picture = background, .size = faceSize, .centre = middle});
	// Sign and face go into the clip, so what is larger than 90 by 25, like the portrait of size
	// 70, is cut off.
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", faceSize);
	sign_ = dynamic_cast<Label*>(putInto(*clip, {.text = " ",
													.font = fonts::styled,
													.fontScale = 1.5f,
													.centre = at(layout.sign, 0.5f),
													.colour = black,
													.opacity = 80}));
	face_ = dynamic_cast<FaceCharaView*>(
		putInto(*clip, {.view = create<FaceCharaView>({.charaId = 1, .size = 70}), .centre = at(layout.face, 0.6f)}));
	face_->setFlip(isMirrored);
	face_->keepFaceWithin(layout.shown);
	put({
		{.view = clip, .centre = middle},
		{.picture = "Images/quest_field/quest_bottom_hp_slash.png",
			.size = {24, 6},
			.centre = at(layout.slash, 0.5f) + Vec2{stepRight, 0},
			.rotation = -45},
	});
	hp_ = put<Label>({.text = "0", .font = digits, .fontScale = 0.6f, .centre = at(layout.hp, 0.65f)});
	maxHp_ = put<Label>(
		{.text = "0", .font = digits, .fontScale = 0.65f, .centre = at(layout.maxHp, 0.2f) + Vec2{stepRight, 0}});

	const auto warning = ViewHelper::createBaseLayer();
	warning->put({
		{.picture = background, .size = faceSize, .centre = middle, .colour = {255, 0, 0}},
		{.text = "体力低下", .font = fonts::styled, .fontScale = 0.55f, .centre = middle, .colour = {255, 255, 180}},
	});
	warning_ = put({.view = warning, .opacity = 0});
	setVisible(false);
	setUpdating(true);
	return true;
}

void QuestBottomDeck_CharaView::initCharaInfo(int charaId)
{
	charaId_ = charaId;
	setVisible(charaId != 0);
	if(!charaId)
		return;
	// onGotoBattleMode() may have faded this face out, and it is used again for the next
	// character.
	setOpacity(255);
	hold(CharaManager::faceSheetOf(charaId));
	face_->reDrawChara(charaId);
	sign_->setText(CharaManager::getCharaZulName(charaId, false));
	// The numbers on it are white.
	const Colour colour = CharaManager::getCharaPersonalColor(charaId, 0);
	// Pale means that even the weakest channel is above 150: {200, 180, 160} is pale, {255, 255,
	// 100} isn't. A pale colour is asked for with -60 instead of 60.
	const bool isPale = std::min({colour.red, colour.green, colour.blue}) > 150;
	background_->setColour(CharaManager::getCharaPersonalColor(charaId, isPale ? -60 : 60));
	endWarning();
	reDrawHp();
}

void QuestBottomDeck_CharaView::reDrawHp()
{
	const QUEST_CHARA_STATE& state = stateOf(charaId_);
	hp_->setText(std::to_string(state.hp));
	maxHp_->setText(std::to_string(state.maxHp));
}

void QuestBottomDeck_CharaView::addHp(int amount, float delay)
{
	QUEST_CHARA_STATE& state = stateOf(charaId_);
	// The state changes at once and only the picture waits, so isHealValid() already sees the new
	// value during the delay. With 5 of 30, -10 gives 1; with 28 of 30, +10 gives 30.
	state.hp = std::min(state.maxHp, std::max(1, state.hp + amount));
	after(delay, [=, this] {
		// Reads the state when the delay is over, so changes made meanwhile are shown too.
		reDrawHp();
		if(amount < 0)
			run(GameViewUtil::createShakeAnim(restPosition_, 0.06f, {4, 1}));
	});
}

bool QuestBottomDeck_CharaView::isHealValid() const
{
	const QUEST_CHARA_STATE& state = stateOf(charaId_);
	return state.hp < state.maxHp;
}

Vec2 QuestBottomDeck_CharaView::getCenter() const
{
	// place_ is the upper left corner and y grows upwards: {130, 77} gives {175, 64.5}.
	return place_ + Vec2{faceSize.width / 2, -faceSize.height / 2};
}

bool QuestBottomDeck_CharaView::isWeak() const
{
	const QUEST_CHARA_STATE& state = stateOf(charaId_);
	// Less than a tenth, without a division that would round: of 45, 4 is weak (40 < 45) and 5
	// isn't (50).
	return state.hp * 10 < state.maxHp;
}

void QuestBottomDeck_CharaView::update()
{
	constexpr int hiddenFrames = 60;
	constexpr int cycle = 90;
	if(!charaId_)
		return;
	if(!isWeak())
	{
		if(blinkFrame_)
			endWarning();
		return;
	}
	++blinkFrame_;
	// The warning ends softly, and the maximum's last digit would shine through.
	if(blinkFrame_ == hiddenFrames)
	{
		fadeIn(warning_);
		fadeOut(maxHp_);
	}
	else if(blinkFrame_ == cycle)
	{
		fadeOut(warning_);
		fadeIn(maxHp_);
		// Back to 1, since 0 means that no warning runs and would skip the clean-up after a
		// recovery. The warning shows for 30 frames and then stays away for 59.
		blinkFrame_ = 1;
	}
}

void QuestBottomDeck_CharaView::endWarning()
{
	blinkFrame_ = 0;
	// A fade that still runs would go on changing the opacity after it is set here.
	warning_->stopActions();
	warning_->setOpacity(0);
	maxHp_->stopActions();
	maxHp_->setOpacity(255);
}

// --- The party

bool QuestBottomDeck_CharaLayer::init()
{
	for(size_t i = 0; i < faces_.size(); ++i)
		faces_[i] = add(create<QuestBottomDeck_CharaView>({.idx = static_cast<int>(i) + 1}));
	for(const Vec2 place : {Vec2{137, 54}, Vec2{235, 54}, Vec2{143, 29}, Vec2{235, 29}})
		put({.picture = "Images/quest_field/quest_bottom_chara_line.png", .size = {90, 5}, .origin = place});
	return true;
}

void QuestBottomDeck_CharaLayer::initDeck(const Party& party)
{
	for(size_t i = 0; i < faces_.size(); ++i)
	{
		const int charaId = party[static_cast<int>(i)];
		faces_[i]->initCharaInfo(charaId == CharaManager::heroine ? 0 : charaId);
	}
}

QuestBottomDeck_CharaView* QuestBottomDeck_CharaLayer::faceOf(int charaId) const
{
	return firstOf(faces_, [=](const QuestBottomDeck_CharaView* one) { return one->charaId() == charaId; });
}

Vec2 QuestBottomDeck_CharaLayer::onDeckMemberChanged(int charaId, bool isAdded)
{
	QuestBottomDeck_CharaView* face = faceOf(isAdded ? 0 : charaId);
	if(!face)
		return {};
	face->initCharaInfo(isAdded ? charaId : 0);
	// Also right for a face just emptied, as the middle comes from the place alone.
	return face->getCenter();
}

void QuestBottomDeck_CharaLayer::addCharaHp(int charaId, int amount, float delay)
{
	// Without the test, 0 would find an empty face, which has no state to change.
	if(QuestBottomDeck_CharaView* face = charaId ? faceOf(charaId) : nullptr)
		face->addHp(amount, delay);
}

bool QuestBottomDeck_CharaLayer::isHealValid() const
{
	return std::any_of(faces_.begin(), faces_.end(),
		[](const QuestBottomDeck_CharaView* one) { return one->charaId() && one->isHealValid(); });
}

Vec2 QuestBottomDeck_CharaLayer::getCharaPos(int charaId) const
{
	const QuestBottomDeck_CharaView* face = charaId ? faceOf(charaId) : nullptr;
	return face ? face->getCenter() : Vec2();
}

void QuestBottomDeck_CharaLayer::onGotoBattleMode()
{
	constexpr float interval = 0.2f;
	float delay = 0;
	for(QuestBottomDeck_CharaView* face : faces_)
	{
		if(!face->charaId())
			continue;
		fadeOut(face, {.seconds = 0.3f, .delay = delay});
		// Sent at once for each member, with its delay in the data. The delay grows only for taken
		// faces: if 1, 2 and 4 are taken, they go at 0, 0.2 and 0.4 seconds.
		tell(charaLeaves, Leaving{face->charaId(), delay, face->getCenter()});
		delay += interval;
	}
}
