/*
 * Draws what lies over the reel: one-off pictures for a debuff on a place, and a pulsing badge for
 * what guards the reel. createReelDebuff() looks the debuff up in a table and sets its layer by
 * the geometry of reelRing. The badge runs on frame counters: pauseView(false) starts it, update()
 * steps its opacity and size through the phases, and showKind() changes the name on a counter of
 * its own.
 */
#include "ReelOverlays.h"

#include "BattleEffectView.h"
#include "CommonEffectCreator.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "ReelRing.h"
#include "RunningQuest.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr Colour red = {255, 0, 0};

struct DebuffLook
{
	int debuff = 0;
	std::string_view frame;
	Size size;
	// Its upper left corner on the line where the place begins.
	float radius = 0;
	float sparkle = 0;
	Colour colour = white;
};
// A row that leaves out the sparkle gets no touch effect, and one without a colour stays white.
// The radius of RaisesCost is not used, as that picture is placed by its centre.
constexpr DebuffLook looks[] = {
	{KtAttribute::Defiles, "qb_reel_debuff_poison.png", {90, 95}, 94, 100},
	{KtAttribute::Blinds, "qb_reel_debuff_blind.png", {90, 90}, 110},
	{KtAttribute::Seals, "qb_reel_debuff_seal.png", {60, 95}, 94, 60},
	{KtAttribute::CatchesNeedle, "qb_reel_debuff_needle.png", {90, 50}, 90, 80, {200, 0, 0}},
	{KtAttribute::RaisesCost, "qb_reel_debuff_cost_up.png", {18, 18}, 0, 60},
};
}

Ref<Node> createReelDebuff(int debuff, int place)
{
	// A debuff without a row gives an empty Ref, so callers have to expect one.
	const DebuffLook* look = firstOf(looks, [=](const DebuffLook& row) { return row.debuff == debuff; });
	if(!look)
		return {};
	const auto layer = create<AlphaLayer>();
	const Points middle = {look->size.width / 2, look->size.height / 2};
	ViewHelper::setContentSize(layer.get(), look->size.width, look->size.height);
	Node* picture =
		layer->put({.frame = look->frame, .size = look->size, .centre = middle, .colour = look->colour, .opacity = 0});
	if(debuff == KtAttribute::Blinds)
	{
		picture->setScale(1.2f);
		GameViewUtil::execFadeAndScaleAnim(picture, 0.1f, true, {1, 1});
	}
	else if(debuff == KtAttribute::RaisesCost)
		fadeIn(picture, {.delay = 0.3f});
	else
		fadeIn(picture, {.seconds = 0.5f, .delay = 0.2f});
	if(look->sparkle > 0)
		CommonEffectCreator::createCE_Touch(layer.get(), middle, {look->sparkle, look->sparkle}, red, 0, 0);

	const float start = reelRing::placeStart(place);
	if(debuff == KtAttribute::RaisesCost)
	{
		fadeIn(layer->put({.text = "x" + std::to_string(KtReel::costUpFactor),
				   .font = "app_fonts/header_font.fnt",
				   .fontScale = 0.4f,
				   .centre = middle,
				   .opacity = 0}),
			{.delay = 0.3f});
		// Between the two prices that it raises.
		const Vec2 centre = reelRing::at(44, start + KtReel::pieceDegrees);
		ViewHelper::setCenter(layer.get(), centre.x, centre.y);
		return layer;
	}
	// Place 0 starts at 0 degrees, so a radius of 94 puts the corner at (100, 194), straight above
	// the ring's middle. The layer is then turned by the same angle to follow its place.
	const Vec2 corner = reelRing::at(look->radius, start);
	ViewHelper::setOrigin(layer.get(), corner.x, corner.y);
	layer->setRotation(start);
	return layer;
}

bool Reel_Debuff_Guard::init()
{
	constexpr Points middle = {35, 35};
	hold(BattleEffectView::sheet);
	ViewHelper::setContentSize(this, 70, 70);
	put({.frame = "ce_common_oct_shadow.png", .size = {70, 70}, .centre = middle});
	name_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 1.15f, .centre = {35, 46.9f}, .colour = black, .opacity = 0});
	// The name is one of the three letters, so the loops over letters_ fade and tint it together
	// with the two fixed signs.
	letters_ = {name_,
		put({.text = "防",
			.font = fonts::styled,
			.fontScale = 0.7f,
			.centre = {26.6f, 24.5f},
			.colour = black,
			.opacity = 0}),
		put({.text = "御",
			.font = fonts::styled,
			.fontScale = 0.6f,
			.centre = {42, 17.5f},
			.colour = black,
			.opacity = 0})};
	line_ = put({.frame = "ce_common_oct_line.png", .size = {70, 70}, .centre = middle});
	setOpacity(0);
	return true;
}

// Both ways the pulse goes back to its beginning, while the turn of the kinds goes on where it
// was. Resuming stops the running actions first, or a fadeAndHide() still under way would go on
// against the pulse.
void Reel_Debuff_Guard::pauseView(bool pause)
{
	phase_ = Appears;
	frames_ = level_ = 0;
	growth_ = 0;
	setUpdating(!pause);
	if(pause)
		fadeAndHide(this);
	else
	{
		stopActions();
		setVisible(true);
	}
}

void Reel_Debuff_Guard::setAsRemove()
{
	// The steps end first, as update() would otherwise set the opacity anew in each frame of the
	// fade.
	setUpdating(false);
	fadeAway(this);
}

// One pulse takes 133 frames: 51 steps of 5 up to 255, 51 back down to 0, then 31 at rest. The
// size grows through both halves, up to about 1.306, and falls back only when the next pulse
// begins, still almost unseen.
void Reel_Debuff_Guard::update()
{
	constexpr float growthStep = 0.003f;
	constexpr int levelStep = 5;
	constexpr int restFrames = 31;
	constexpr int letterFrame = 10;
	if(frames_ == 0 && phase_ == Appears)
		for(Node* letter : letters_)
			letter->setOpacity(0);
	++frames_;
	if(phase_ == Appears && frames_ == letterFrame)
		for(Node* letter : letters_)
			fadeTo(letter, 160, {.seconds = 0.3f});
	if(phase_ == Rests)
	{
		if(frames_ >= restFrames)
		{
			phase_ = Appears;
			frames_ = 0;
			growth_ = 0;
		}
	}
	else
	{
		growth_ += growthStep;
		// The clamp makes the level meet 255 and 0 exactly, which the changes of phase below
		// compare with.
		level_ = std::clamp(level_ + (phase_ == Appears ? levelStep : -levelStep), 0, 255);
		if(level_ == 255)
			phase_ = Fades;
		else if(level_ == 0)
		{
			phase_ = Rests;
			frames_ = 0;
		}
		setScale(1 + growth_);
		setOpacity(level_);
	}
	showKind();
}

void Reel_Debuff_Guard::showKind()
{
	constexpr int framesOfAKind = 31;
	constexpr std::array<Colour, 4> colours = {
		white, Colour{255, 200, 200}, Colour{200, 255, 200}, Colour{200, 200, 255}};
	if(kinds_.empty())
		return;
	if(kindFrames_ == 0)
	{
		// setGuards() can shorten the list between two turns. With shownKind_ at 2 and one kind
		// left, index 0 is taken and the next turn starts from 0 again.
		const int kind = kinds_[std::min(shownKind_, kinds_.size() - 1)];
		shownKind_ = (shownKind_ + 1) % kinds_.size();
		// Only kinds 1 to 3 have a tint of their own.
		const Colour colour = kind > 0 && kind < std::ssize(colours) ? colours[static_cast<size_t>(kind)] : white;
		name_->setText(RunningQuest::getDebuffName(kind, false));
		line_->run(action::tintTo(0.5f, colour));
		for(Node* letter : letters_)
			letter->run(action::tintTo(0.5f, GameViewUtil::createAddColor(colour, -160)));
	}
	kindFrames_ = (kindFrames_ + 1) % framesOfAKind;
}
