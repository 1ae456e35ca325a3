/*
 * Shows the party as faces round a ring and lets one be dragged to another's place. One index ties
 * the state together: party_[i] is the character shown by rings_[i], which rests at places_[i], so
 * whatever changes one must change the others. calcTouchedArea turns a finger's position into that
 * index; a touch picks a face up, its moves follow the finger, and onCharaReleased swaps the two
 * places. Beside the list each change is saved at once, while alone a drag is saved only with
 * "agree".
 */
#include "CharaDeckSelectView_Formtion.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "MagicRingButtonView.h"
#include "Qb_ReelConfirmView.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace {
// The angle of one place in degrees: 72 for five.
constexpr float sector = 360.0f / Party::size;
constexpr std::string_view highlightPicture = "Images/chara_formation/chara_ch_formation_ring_part.png";
}

// --- One face

bool CharaDeckSelectView_Formtion_Chara::init(const Options& options)
{
	const float size = 90 * options.scaleCoef;
	const Size whole = {size, size};
	const Vec2 middle = {size / 2, size / 2};
	ViewHelper::setContentSize(this, size, size);
	const auto clip = GameViewUtil::createClipImage(StaticEffects::getEftImagePath(16), whole, true);
	// The face is a little smaller than its ring and raised: at a size of 90 it is 81 wide, with
	// its centre at 49.5 instead of 45.
	face_ = dynamic_cast<FaceCharaView*>(
		putInto(*clip, {.view = create<FaceCharaView>({.size = 0.9f * size}), .centre = {size * 0.5f, size * 0.55f}}));
	put({.frame = StaticEffects::getEftImagePath(16), .size = whole, .centre = middle});
	clip_ = put({.view = clip, .centre = middle});
	frame_ = put({.frame = StaticEffects::getEftImagePath(15), .size = whole, .centre = middle});
	// Comes last, because it draws into face_, which must exist by then.
	setCharaId(options.charaId);
	return true;
}

void CharaDeckSelectView_Formtion_Chara::setCharaId(int charaId)
{
	charaId_ = charaId;
	// The view of a free place is hidden but stays in its ring, so that addChara can use it again.
	setVisible(charaId != 0);
	if(!charaId)
		return;
	hold(CharaManager::faceSheetOf(charaId));
	face_->reDrawChara(charaId);
}

void CharaDeckSelectView_Formtion_Chara::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setCenter(this, place.x, place.y);
}

// place_ changes at once, though the face is still gliding there. setPos jumps instead.
void CharaDeckSelectView_Formtion_Chara::setNewPos(Vec2 place)
{
	place_ = place;
	moveTo(this, place);
}

void CharaDeckSelectView_Formtion_Chara::setDragPos(Vec2 offset)
{
	// Measured from the resting place and not from where the face is now, so that repeated moves
	// don't add up, and place_ still knows the way back.
	ViewHelper::setCenter(this, place_.x + offset.x, place_.y + offset.y);
}

void CharaDeckSelectView_Formtion_Chara::showHeld(bool isHeld)
{
	const float factor = isHeld ? 1.1f : 1;
	face_->reDrawEye(isHeld ? CharaPortrait::LooksRight : CharaPortrait::NormalEye);
	face_->reDrawMouse(isHeld ? CharaPortrait::SmilingMouth : CharaPortrait::NormalMouth);
	frame_->run(action::tintTo(0.2f, isHeld ? Colour{255, 200, 255} : white));
	run(action::scaleTo(0.1f, factor, factor));
	// The faces are siblings in one layer; the held one has to pass over the others.
	setZ(isHeld ? 1 : 0);
}

// --- The party

bool CharaDeckSelectView_Formtion::init(const Options& options)
{
	isAlone_ = options.isAlone;
	party_ = QuestManager::getDeckCharaIds(!isAlone_);
	centre_ = {160, options.posY};
	size_ = 200 * options.scaleCoef;
	const Size board = {size_, size_};
	hold("Images/effect_images/ce_image_sheet.plist");
	if(isAlone_)
	{
		add(GameViewUtil::createFadeMaskLayer(black, 128));
		put({.picture = "Images/quest_field/quest_deck_red_grad.png", .size = {320, size_ * 1.1f}, .centre = centre_});
	}
	highlight_ = put({.picture = highlightPicture, .size = board, .centre = centre_, .opacity = 0, .z = 2});
	put({.picture = "Images/chara_formation/chara_ch_formation_ring.png", .size = board, .centre = centre_, .z = 4});

	// The faces lie above the ring's pictures, but under the button at 9 and the reel at 10.
	Node* layer = add(ViewHelper::createBaseLayer(), 7);
	// On a small board the faces are smaller still and stand closer, so that they keep clear of the title above them.
	const float faceScale = options.scaleCoef * options.scaleCoef;
	// The scale counts twice here but once for the board: with 0.8 the board is 160 wide, while
	// the faces are 57.6 wide and stand 44.8 from the centre.
	const float radius = 70 * faceScale;
	for(int place = 0; place < Party::size; ++place)
	{
		// Places run clockwise, each in the middle of its sector: place 0 stands at 54 degrees, 36
		// to the right of the top, and place 1 at -18. calcTouchedArea counts the same way, and
		// the two must agree.
		const float angle = (90 - sector * (static_cast<float>(place) + 0.5f)) * std::numbers::pi_v<float> / 180;
		const auto index = static_cast<size_t>(place);
		places_[index] = centre_ + Vec2{std::cos(angle), std::sin(angle)} * radius;
		rings_[index] = layer->add(create<Ring>({.charaId = party_[place], .scaleCoef = faceScale}));
		rings_[index]->setPos(places_[index]);
	}
	addButtons();
	appear({.seconds = 0.3f});
	return true;
}

void CharaDeckSelectView_Formtion::addButtons()
{
	put({.view =
			 create<CommonJewelButton>({.size = 65, .name = "conftag", .onPress = [this] { tell(confirmCheering); }}),
		.centre = {40, centre_.y + 40},
		.z = 9});
	// Beside the list, the button above is the only one; the list's own view has the footer.
	if(!isAlone_)
		return;
	const float edge = size_ * 0.55f;
	put({
		{.picture = "Images/window/simple_dialog_line.png", .size = {320, 10}, .centre = {160, centre_.y + edge}},
		{.view = create<MagicRingButtonView>({.buttonSize = 50, .buttonName = "confirm", .ringType = 1}, this),
			.centre = centre_,
			.z = 5},
		{.view = create<CommonFooterButtons2>({.buttons = {"back", "agree"}, .disableBg = true, .isFlip = true}, this),
			.origin = {0, centre_.y - edge + 43},
			.z = 6},
	});
}

void CharaDeckSelectView_Formtion::eventFromView(std::string_view event, const Data& data)
{
	if(event == MagicRingButtonView::pressed)
	{
		// Shows the party as it is arranged now, even if that hasn't been saved yet.
		add(create<Qb_ReelConfirmView>({.deck = party_}), 10)->onClosed = [this] { tell(reelClosed); };
		tell(reelShown);
	}
	else if(event == CommonFooterButtons2::pressed)
	{
		// "back" closes with false and leaves the stored party without the drags made here.
		const bool isAgreed = data.text() == "agree";
		if(isAgreed)
			save();
		close(closed, isAgreed);
	}
}

int CharaDeckSelectView_Formtion::calcTouchedArea(Vec2 point) const
{
	// Touches count a little beyond the ring's picture: with a size of 200 they reach 130 from the
	// centre, while the picture ends at 100.
	const Vec2 way = point - centre_;
	if(std::hypot(way.x, way.y) > 0.65f * size_)
		return -1;
	// Clockwise from the top.
	const float angle = std::atan2(way.x, way.y) * 180 / std::numbers::pi_v<float>;
	// A point straight to the right has 90 degrees and gives 1.25, so place 1; one straight to the
	// left has -90, becomes 270 and gives place 3. The remainder catches an angle that rounds up
	// to 360, which would otherwise give a place past the last one.
	return static_cast<int>((angle < 0 ? angle + 360 : angle) / sector) % Party::size;
}

CharaDeckSelectView_Formtion_Chara* CharaDeckSelectView_Formtion::getCharaViewFromCharaId(int charaId) const
{
	return getCharaViewFromAreaId(party_.placeOf(charaId));
}

CharaDeckSelectView_Formtion_Chara* CharaDeckSelectView_Formtion::getCharaViewFromAreaId(int area) const
{
	// An index outside the board gives null, so callers may pass on an area of -1 unchecked.
	return area >= 0 && area < Party::size ? rings_[static_cast<size_t>(area)] : nullptr;
}

void CharaDeckSelectView_Formtion::enableButtons(bool enabled)
{
	if(!isAlone_)
		return;
	for(const auto& button : all<CommonJewelButton>())
		button->enableButton(enabled);
	for(const auto& button : all<MagicRingButtonView>())
		button->setButtonState(enabled);
	for(const auto& footer : all<CommonFooterButtons2>())
		footer->enableButtons(enabled);
}

void CharaDeckSelectView_Formtion::addChara(int charaId)
{
	// If the party doesn't take the character, nothing is drawn or saved.
	if(!party_.add(charaId))
		return;
	// Can be looked up only now: the character has a place in the party since the call above, and
	// the hidden view there gets its face.
	getCharaViewFromCharaId(charaId)->setCharaId(charaId);
	save();
}

void CharaDeckSelectView_Formtion::removeChara(int charaId)
{
	// Looked up before the removal, since afterwards the party no longer knows the place. It may
	// be null for someone who isn't in the party, so it is used only once remove has succeeded.
	Ring* ring = getCharaViewFromCharaId(charaId);
	if(!party_.remove(charaId))
		return;
	ring->setCharaId(0);
	save();
}

void CharaDeckSelectView_Formtion::save()
{
	QuestManager::saveDeckCharaIds(party_);
}

// --- Dragging

bool CharaDeckSelectView_Formtion::onTouchBegan(const Touch& touch)
{
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	const int area = calcTouchedArea(point);
	// No face is picked up while another is held or still gliding, nor from a free place or
	// outside the board. The answer is true even then; held_ tells the later touch events whether
	// there is a face to move.
	if(isMoving_ || held_ || area < 0 || !party_[area])
		return true;
	// Both start equal, so that a tap without a move changes no places.
	area_ = heldFrom_ = area;
	touchStart_ = point;
	held_ = getCharaViewFromAreaId(area);
	held_->onGrabbed();
	execFlashArea(area);
	turnHighlight(area);
	// The fade-out of the last drop may still be running and would work against the new fade-in.
	highlight_->stopActions();
	highlight_->setOpacity(0);
	fadeIn(highlight_, {.delay = 0.1f});
	return true;
}

void CharaDeckSelectView_Formtion::turnHighlight(int area)
{
	highlight_->setRotation(sector * static_cast<float>(area));
}

void CharaDeckSelectView_Formtion::execFlashArea(int area)
{
	flash({.picture = highlightPicture,
			  .size = {size_, size_},
			  .centre = centre_,
			  .colour = {255, 255, 200},
			  .rotation = sector * static_cast<float>(area),
			  .z = 3},
		{.fadeIn = 0.1f, .hold = 0.1f});
}

void CharaDeckSelectView_Formtion::onTouchMoved(const Touch& touch)
{
	if(!held_)
		return;
	const Vec2 point = ScreenPlaces::getActualPosForTouch(touch);
	held_->setDragPos(point - touchStart_);
	const int area = calcTouchedArea(point);
	// Leaving the board drops the face. area_ keeps the last place the finger was over, so the
	// face lands there, and the rest of this touch does nothing because held_ is null.
	if(area < 0)
		return onCharaReleased();
	if(std::exchange(area_, area) != area)
		turnHighlight(area);
}

void CharaDeckSelectView_Formtion::onCharaReleased()
{
	// Also reached when the finger lifts after the face was already dropped at the edge, or when
	// none was picked up.
	if(!held_)
		return;
	const auto from = static_cast<size_t>(heldFrom_);
	const auto to = static_cast<size_t>(area_);
	std::exchange(held_, nullptr)->onReleased();
	if(from != to)
	{
		// 0 if the target is free; the swap then becomes a plain move, and the hidden view goes to
		// the place that was left.
		const int other = party_[area_];
		party_.put(area_, party_[heldFrom_]);
		party_.put(heldFrom_, other);
		// The views change along with the party, which keeps the index the same in both.
		// rings_[from] is now the other face and glides to where the held one came from.
		std::swap(rings_[from], rings_[to]);
		rings_[from]->setNewPos(places_[from]);
		if(!isAlone_)
			save();
	}
	// Needed without a swap too: it takes the face back from under the finger to its own place.
	rings_[to]->setNewPos(places_[to]);
	isMoving_ = true;
	// Until then onTouchBegan refuses a new grab, so that a drag doesn't pull at a face that is
	// still gliding.
	after(0.2f, [this] {
		isMoving_ = false;
		fadeOut(highlight_);
	});
}
