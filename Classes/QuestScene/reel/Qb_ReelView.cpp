/*
 * Draws the ring from KtReel, which keeps the rules, and leads the player through a turn. The
 * state goes from WaitsForStart through Starts and Runs to Stopped; update() moves the needle and
 * selects the piece beneath it, and a touch stops at that selection. Each stop is told to the
 * owner, whose onKtCutInFinish() either sends the needle off again or ends the turn. Debuffs and
 * guards go into KtReel first, and the views then follow its answer. View-only mode has no needle,
 * count, money or names, so the methods of a turn must not be called there.
 */
#include "Qb_ReelView.h"

#include "BattleCalc.h"
#include "BattleSounds.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "DeluxeFudeLabelView.h"
#include "FaceCharaView.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "Label.h"
#include "Qb_ReelNeedle.h"
#include "QuestManager.h"
#include "ReelMarks.h"
#include "ReelOverlays.h"
#include "ReelRing.h"
#include "ResultLabels.h"
#include "Sprite.h"
#include "VantoGameData.h"
#include "VantoStringParser.h"
#include "ViewHelper.h"

#include <algorithm>

using reelRing::at;

namespace {
enum Z
{
	GroundZ = 1,
	ShadowZ = 2,
	FaceZ = 3,
	EdgeZ = 4,
	InnerEdgeZ = 5,
	HighlightZ = 6,
	KindZ = 8,
	FrameZ = 10,
	NameZ = 11,
	EffectZ = 11,
	CheeringZ = 12,
	CostZ = 13,
	DeadZ = 34,
	NeedleZ = 44,
	DebuffZ = 45,
	CountZ = 46,
	MoneyZ = 47,
	GuardZ = 48,
	FlashZ = 49,
};

constexpr int stopsPerTurn = 3;
constexpr float reelScale = 1.3f;
constexpr int pulsePeriod = 130;
constexpr int faint = 40;
constexpr std::string_view startSound = "Sounds/se/battle/se_roulette_start.mp3";
constexpr std::string_view successSound = "Sounds/se/battle/se_roulette_stop_success.mp3";
constexpr std::string_view failureSound = "Sounds/se/battle/se_roulette_stop_fail.mp3";

void play(std::string_view sound)
{
	BattleSounds::playBattleSe(std::string(sound));
}

// How pieces look by their cards' categories, from 1 on.
struct KindLook
{
	std::string_view icon;
	Colour iconColour;
	Colour edgeColour;
};
constexpr KindLook kindLooks[] = {
	{"qb_reel_kt_type_atk.png", {255, 160, 160}, {255, 30, 30}},
	{"qb_reel_kt_type_en.png", {160, 160, 255}, {30, 30, 255}},
	{"qb_reel_kt_type_sup.png", {200, 255, 200}, {30, 128, 30}},
};

// How a face lies in its wedge.
struct FaceLook
{
	float rotation = 0;
	Vec2 offset;
	bool isMirrored = false;
};
// Rotation and offset apply inside the clip, which is itself turned to its place's start, so each
// face needs its own correction.
constexpr std::array<FaceLook, KtReel::places> faceLooks = {
	{{-5, {-10, 5}}, {-90, {-10, 0}}, {180, {0, -5}}, {135, {-8, 0}, true}, {75, {0, 0}, true}}};
}

bool Qb_ReelView::init(const Options& options)
{
	isOnlyViewMode_ = options.isOnlyViewMode;
	reel_ = KtReel(options.deck);
	const bool isFull = reel_.charaIds().size() > 3;
	needleSpeed_ = isFull ? 10 : 9;
	setCascadesColour(true);
	ViewHelper::setContentSize(this, reelRing::size, reelRing::size);
	const Points whole = {reelRing::size, reelRing::size};
	put({.frame = "qb_reel_ring_bg.png", .size = whole, .centre = reelRing::middle, .z = GroundZ});
	if(!isOnlyViewMode_)
	{
		shadow_ = put({.frame = "qb_reel_ring_frame_shadow.png",
			.size = whole,
			.centre = reelRing::middle,
			.colour = {255, 255, 200},
			.opacity = 0,
			.z = ShadowZ});
		const auto count = create<Qb_ReelCount>();
		const auto money = create<Qb_ReelMoneyView>({});
		put({{.view = count, .centre = {230, 140}, .z = CountZ},
			{.view = money, .centre = reelRing::middle, .z = MoneyZ}});
		count_ = count.get();
		money_ = money.get();
		count_->initCount(stopsPerTurn);
		// A later reel can be started by a touch as it is; a first one stays in NoTurn, deaf to
		// touches, until initReel().
		if(!options.isFirstCreate)
		{
			money_->setAsPlayerCommandUsed();
			state_ = WaitsForStart;
		}
	}
	stopsLeft_ = stopsPerTurn;
	// Empty pieces get no views at all, so a null cost marks them for the loops below.
	for(int index = 0; index < KtReel::pieceCount; ++index)
		if(reel_.piece(index).ktId)
			drawPiece(index);
	for(const int charaId : options.deck.members())
		drawFace(options.deck.placeOf(charaId), charaId);
	put({.frame = "qb_reel_ring_frame_p5.png", .size = whole, .centre = reelRing::middle, .z = FrameZ});
	if(!isOnlyViewMode_)
	{
		needle_ = add(create<Qb_ReelNeedle>(), NeedleZ);
		needle_->setNeedleSpeed(needleSpeed_);
	}
	debuffs_ = add(ViewHelper::createBaseLayer(), DebuffZ);
	reDrawktCostState();

	screenCentre_ = BattleCalc::getReelCenterPos();
	setScale(reelScale);
	ViewHelper::setCenter(this, screenCentre_.x, screenCentre_.y);
	// The curses that the way here has left on the party. A look at the reel lifts none.
	int& curses = QuestManager::sharedManager().quest.debuffState;
	// Bit 1 stands for Defiles, bit 2 for the kind after it, and so on: a state of 4 gives Defiles
	// + 1. This has to come after needle_ and debuffs_ are made, because addDebuff() uses both.
	for(int kind = 1; kind <= 5; ++kind)
		if(curses & 1 << kind)
			onReceiveDebuffKtEvent({KtAttribute::Defiles + kind - 1, 1, 0}, false);
	if(!isOnlyViewMode_)
		curses = 0;
	setUpdating(true);
	return true;
}

void Qb_ReelView::drawPiece(int index)
{
	const KtReel::Piece& piece = reel_.piece(index);
	const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(piece.ktId);
	const float start = reelRing::pieceStart(index);
	const float middle = reelRing::pieceMiddle(index);
	const bool isKnownKind = card->category >= 1 && card->category <= std::ssize(kindLooks);
	// A category outside 1 to 3 gets no icon and a white edge.
	const KindLook look = isKnownKind ? kindLooks[card->category - 1] : KindLook{{}, white, white};
	PieceViews& views = pieces_[static_cast<size_t>(index)];

	views.highlight = put({.frame = "qb_reel_roulette_piece.png",
		.size = {55, 65},
		.origin = at(94, start),
		.colour = {255, 255, 128},
		.opacity = 200,
		.rotation = start,
		.visible = false,
		.z = HighlightZ});
	put({{.frame = "qb_reel_roulette_piece_edge.png",
			 .size = {55, 32},
			 .origin = at(94, start),
			 .colour = look.edgeColour,
			 .rotation = start,
			 .z = EdgeZ},
		{.frame = "qb_reel_roulette_piece_edge_small.png",
			.size = {29, 23},
			.origin = at(52, start),
			.rotation = start,
			.z = InnerEdgeZ}});
	const auto word = [&](std::string text, std::string_view font, float scale, float radius, float space, int z) {
		return add(create<Qb_ReelFanShapeLabel>({.str = std::move(text),
					   .fontName = font,
					   .fanFontSize = scale,
					   .fanRad = radius,
					   .degrees = middle,
					   .letterSpace = space}),
			z);
	};
	views.cost = word(std::to_string(piece.cost), fonts::styled, 0.3f, 43, 6, CostZ);
	// The icons of the lower half stand upright.
	if(!look.icon.empty())
		views.kindIcon = put({.frame = look.icon,
			.size = {19, 10},
			.centre = at(85, middle),
			.colour = look.iconColour,
			.rotation = middle + (index >= 3 && index <= 6 ? 180.0f : 0.0f),
			.z = KindZ});
	if(const auto effect = create<Qb_ReelAttrView>({.ktId = piece.ktId}))
	{
		constexpr int crowded = 8;
		put({.view = effect, .centre = at(63, middle) + (index == crowded ? Vec2{-2, 2} : Vec2()), .z = EffectZ});
		views.effect = effect.get();
	}
	if(isOnlyViewMode_)
		return;
	// Over the kind, which the edge's colour tells, too.
	if(piece.canBeCheered)
		views.cheering = put({.frame = "qb_reel_cheering.png",
			.size = {20, 20},
			.centre = at(89, middle),
			.visible = false,
			.z = CheeringZ});
	views.name = word(
		VantoStringParser::wrapLongText(card->ktText, 6, "…"), "app_fonts/player_kt_font.fnt", 0.384f, 100, 5, NameZ);
	// Stays unseen until select() plays its letters.
	views.name->setOpacity(0);
}

void Qb_ReelView::drawFace(int place, int charaId)
{
	const FaceLook& look = faceLooks[static_cast<size_t>(place)];
	const float start = reelRing::placeStart(place);
	const auto clip = GameViewUtil::createClipImage("qb_reel_ring_chara_clip.png", {37, 41}, true);
	const auto face = create<FaceCharaView>({.charaId = charaId, .size = 50});
	face->setAllColor({230, 230, 230});
	face->setFlip(look.isMirrored);
	putInto(*clip, {.view = face, .centre = Vec2{19, 21} + look.offset, .rotation = look.rotation});
	put({.view = clip, .origin = at(39, start), .rotation = start, .z = FaceZ});
}

// --- A turn

float Qb_ReelView::needleAngle() const
{
	return needle_ ? needle_->angle() : 0;
}

// Takes back what the stops of the last turn did to the pieces. Running fades are stopped first,
// since they would go on changing the opacities set here.
void Qb_ReelView::resetAll()
{
	isFirstStart_ = false;
	select(-1);
	for(PieceViews& piece : pieces_)
	{
		if(!piece.cost)
			continue;
		piece.highlight->stopActions();
		piece.highlight->setOpacity(200);
		piece.name->setOpacity(0);
		for(Node* node : Nodes{piece.kindIcon, piece.effect})
			if(node)
			{
				node->stopActions();
				node->setOpacity(255);
			}
	}
	// Only after the opacities are back at 255, because this dims what is too dear and brightens
	// nothing.
	reDrawktCostState();
	count_->setOpacity(0);
}

void Qb_ReelView::initReel()
{
	state_ = WaitsForStart;
	isFirstStart_ = true;
	stopsLeft_ = stopsPerTurn;
	reel_.beginTurn();
	count_->initCount(stopsLeft_);
	// Given the base speed each time, so that the difficulty's cut doesn't add up and a change of
	// it counts from this turn on.
	needle_->setNeedleSpeed(needleSpeed_);
	money_->initDraw();
	drawFlashEffect();
	if(guard_)
		guard_->pauseView(false);
	updateCheeringState();
}

void Qb_ReelView::drawFlashEffect()
{
	flash({.frame = "qb_reel_ring_frame_shadow.png",
			  .size = {reelRing::size, reelRing::size},
			  .centre = reelRing::middle,
			  .z = FlashZ},
		{.fadeIn = 0.3f, .fadeOut = 0.3f, .growth = 1.2f});
}

// The corner cancels only while the needle runs; in WaitsForStart it starts the reel like the
// rest. Touches 120 or more above the centre do nothing, and neither do touches in the other
// states.
void Qb_ReelView::onTouch(Vec2 place)
{
	const bool isCorner = place.y < 53 * cancelScale() && place.x < 60 * cancelScale();
	if(isCorner && state_ == Runs && isCancelShown_)
	{
		state_ = Stopped;
		needle_->onStopNeedle();
		endAfter(cancelled);
	}
	else if(place.y >= screenCentre_.y + 120)
		return;
	else if(state_ == Runs)
		execStopReel();
	else if(state_ == WaitsForStart)
		execStartReel();
}

// With the centre at 120, 42 points remain for a button of 56, which gives 0.75 and a corner 45
// wide and 39.75 high. From a centre of 134 on it stays 1.
float Qb_ReelView::cancelScale()
{
	constexpr float buttonHeight = 56;
	const float belowPiece = BattleCalc::getReelCenterPos().y - 78;
	return std::min(belowPiece / buttonHeight, 1.0f);
}

void Qb_ReelView::drawFlash(Vec2 place, Size size, float growth, float fade, Colour colour)
{
	flash({.frame = StaticEffects::getEftImagePath(2), .size = size, .centre = place, .colour = colour, .z = FlashZ},
		{.fadeIn = fade, .fadeOut = fade, .growth = growth});
}

void Qb_ReelView::execStartReel()
{
	// True only for the first start after initReel(), so the second and third run of a turn begin
	// without sound and flash.
	if(std::exchange(isFirstStart_, false))
	{
		play(startSound);
		drawFlash(reelRing::middle, {reelRing::size, reelRing::size}, 1.4f, 0.3f);
		drawFlash(reelRing::middle, {80, 80}, 3, 0.2f, {255, 240, 255});
		if(guard_)
			guard_->pauseView(true);
	}
	if(isAllKtInvalid())
	{
		state_ = Stopped;
		return endAfter(allZero);
	}
	tell(drawCancelButton);
	isCancelShown_ = true;
	needle_->onStartNeedle();
	state_ = Starts;
	// The needle already moves in Starts, but for half a second a touch can't stop it, so a double
	// tap doesn't waste a stop. The check keeps a state that was set in the meantime, say by
	// initReel().
	after(0.5f, [this] {
		if(state_ == Starts)
			state_ = Runs;
	});
}

// Ends the turn early. Both callers set Stopped before, so no touch counts during the second's
// wait; then zero stops left make onKtCutInFinish() tell allFixed, after the event given here.
void Qb_ReelView::endAfter(const Event<>& event)
{
	tell(event);
	tell(hideCancelButton);
	isCancelShown_ = false;
	after(1, [this] {
		stopsLeft_ = 0;
		onKtCutInFinish();
	});
}

void Qb_ReelView::update()
{
	if(state_ == Starts || state_ == Runs)
	{
		needle_->step();
		select(KtReel::pieceAt(needle_->angle()));
	}
	else if(state_ == WaitsForStart && shadow_)
	{
		if(pulseFrames_ == 0)
			GameViewUtil::execLikeSmokeAnim(shadow_, 2, Vec2{1, 1}, {1.05f, 1.05f});
		pulseFrames_ = (pulseFrames_ + 1) % pulsePeriod;
	}
}

// -1 means no piece, and an empty piece counts as that.
void Qb_ReelView::select(int piece)
{
	if(piece >= 0 && !reel_.piece(piece).ktId)
		piece = -1;
	// Called every frame while the needle moves; without this the name's animation would start
	// anew each time and never get through.
	if(piece == selected_)
		return;
	if(selected_ >= 0)
		pieces_[static_cast<size_t>(selected_)].highlight->setVisible(false);
	selected_ = piece;
	if(piece < 0)
		return;
	PieceViews& views = pieces_[static_cast<size_t>(piece)];
	views.highlight->setVisible(true);
	views.name->execLetterAnims();
}

void Qb_ReelView::drawFailedMessage(Vec2 place)
{
	flash({.frame = "qb_reel_failed.png", .size = {80, 50}, .centre = place, .z = FlashZ},
		{.fadeIn = 0.4f, .fadeOut = 0.4f, .growth = 1.2f});
}

// Uses up one stop whether or not it hits, and tells the owner one result. After that the reel
// stays in Stopped until the owner calls onKtCutInFinish().
void Qb_ReelView::execStopReel()
{
	state_ = Stopped;
	tell(hideCancelButton);
	isCancelShown_ = false;
	--stopsLeft_;
	needle_->onStopNeedle();
	if(selected_ < 0)
	{
		drawFailedMessage(at(80, needle_->angle()));
		play(failureSound);
		return tell(oneFixed, 0);
	}
	PieceViews& views = pieces_[static_cast<size_t>(selected_)];
	fadeOut(views.highlight, {.seconds = 0.3f, .delay = 0.3f});
	for(Node* node : Nodes{views.kindIcon, views.effect, views.name})
		if(node)
			fadeOut(node, {.seconds = 0.3f});

	const Vec2 place = at(80, reelRing::pieceMiddle(selected_));
	const KtReel::Stop stop = reel_.stopAt(selected_, VantoGameData::getGameMoney());
	// A stop that KtReel turns down returns before onUseMoney(), so it costs nothing.
	if(stop.kind == KtReel::Stop::Missed)
	{
		play(failureSound);
		drawFailedMessage(place);
		play(successSound);
		return tell(oneFixed, 0);
	}
	// Paid before the redraw, so that the prices are compared with what is left.
	onUseMoney(stop.cost);
	reDrawktCostState();
	const Colour colour = GameViewUtil::createAddColor(CharaManager::getCharaPersonalColor(stop.charaId, 0), 60);
	drawFlash(place, {65, 70}, 2, 0.4f, colour);
	CommonEffectCreator::createCE_HugeParticle_Rect(this, place, 0.5f, {0.3f, 0.3f}, colour, 0)->setZ(FlashZ);
	if(stop.kind == KtReel::Stop::HealsEnemies)
		return tell(oneFixedAsEnemyHeal);
	if(stop.kind == KtReel::Stop::Poisoned)
		return tell(oneFixedAsPoison, stop.charaId, stop.ktId);
	play(successSound);
	tell(oneFixed, stop.ktId);
}

// The owner calls this when it has dealt with a result. With three stops a turn, the first two
// calls send the needle off again without a touch; the third tells allFixed and fades the ring
// out.
void Qb_ReelView::onKtCutInFinish()
{
	if(stopsLeft_ <= 0)
	{
		tell(allFixed);
		return fadeOut(this, {.seconds = 0.5f});
	}
	setValidState(true);
	execNextReel();
	execStartReel();
}

void Qb_ReelView::execNextReel()
{
	// The needle goes on from where it stopped. Without clearing the selection, select() would
	// take the piece for the same one and not play its name again.
	select(-1);
	for(PieceViews& piece : pieces_)
		if(piece.highlight)
		{
			// execStopReel() has faded the highlight of the stopped piece; its icon and effect
			// wait for resetAll().
			piece.highlight->stopActions();
			piece.highlight->setOpacity(200);
		}
	count_->updateCount(stopsLeft_);
	updateCheeringState();
}

void Qb_ReelView::setValidState(bool valid)
{
	// The tint reaches the children because init() lets colours cascade.
	run(action::tintTo(0.2f, valid ? white : Colour{80, 80, 80}));
}

// --- Costs, cheers and the dead

bool Qb_ReelView::isAllKtInvalid() const
{
	return reel_.isAllKtInvalid(VantoGameData::getGameMoney());
}

void Qb_ReelView::onUseMoney(int amount)
{
	// The money view reads the balance itself, so the payment comes first.
	KotodamaManager::useKtCost(amount);
	money_->onUseMoney();
}

void Qb_ReelView::onPlayerCommandUsed()
{
	money_->setAsPlayerCommandUsed();
}

void Qb_ReelView::reDrawktCostState()
{
	const int money = VantoGameData::getGameMoney();
	for(int index = 0; index < KtReel::pieceCount; ++index)
	{
		PieceViews& views = pieces_[static_cast<size_t>(index)];
		if(!views.cost)
			continue;
		// Having exactly the price is enough: 5 for a price of 5 stays black, 4 turns it red.
		const bool isTooDear = money < reel_.costOf(index);
		views.cost->setFontColor(isTooDear ? Colour{255, 0, 0} : black);
		for(Node* node : Nodes{views.kindIcon, views.effect})
			if(node && isOnlyViewMode_)
				node->setOpacity(160);
			else if(node && isTooDear)
				node->setOpacity(faint);
	}
}

// All marks go out first, as those for the previous actor may still be lit. A piece that can't be
// cheered has no mark to show.
void Qb_ReelView::updateCheeringState()
{
	for(PieceViews& piece : pieces_)
		if(piece.cheering)
			piece.cheering->setVisible(false);
	for(const int index : reel_.cheeredPieces())
		if(Node* mark = pieces_[static_cast<size_t>(index)].cheering)
			mark->setVisible(true);
}

void Qb_ReelView::setCharaInValidState(int charaId, bool invalid)
{
	// A repeated call ends here, so a place never gets a second mark over the first.
	if(!reel_.setCharaInValidState(charaId, invalid))
		return;
	const int place = reel_.placeOf(charaId);
	Node*& mark = deadMarks_[static_cast<size_t>(place)];
	if(!invalid)
		return fadeAway(std::exchange(mark, nullptr));
	const float start = reelRing::placeStart(place);
	mark = put({.frame = "qb_reel_ring_invalid_full.png",
		.size = {90, 95},
		.origin = at(90, start),
		.rotation = start,
		.z = DeadZ});
}

// --- Debuffs and guards

void Qb_ReelView::onReceiveKtEventFinish()
{
	fadeAndHide(this);
	tell(receiveFinished);
}

void Qb_ReelView::showResult(const KT_ATTR_KEY_VAL& attr)
{
	const auto label = create<Qb_BuffDebuffResultLabel>({.resultType = 1, .ktAttr = attr, .delay = 0.5f});
	label->setScale(1.3f);
	put({.view = label, .centre = {100, 110}, .z = FlashZ});
	after(2.2f, [this] { onReceiveKtEventFinish(); });
}

// Applies the debuff and, when shown, ends in receiveFinished: after 2.2 seconds if it struck
// somebody, after 1 if not. Without show it stays silent, unless a guard stops it: then the
// animation and the event come in either case, after 2 seconds.
void Qb_ReelView::onReceiveDebuffKtEvent(const KT_ATTR_KEY_VAL& debuff, bool show)
{
	const KtReel::DebuffOutcome outcome = reel_.receiveDebuff(debuff);
	if(outcome.isGuarded)
	{
		constexpr Colour paleYellow = {255, 255, 230};
		if(guard_)
		{
			guard_->setGuards(reel_.guards());
			// With the last guard gone its view goes, too; a null guard_ makes the next buff
			// create a new one.
			if(reel_.guards().empty())
				std::exchange(guard_, nullptr)->setAsRemove();
		}
		CommonEffectCreator::createCE_ScaleImage(
			"ce_common_ball6.png", this, reelRing::middle, {200, 200}, paleYellow, 1, 1.2f, 0.2f, FlashZ, true);
		CommonEffectCreator::createCE_ScaleImage(
			"ce_common_oct_line.png", this, reelRing::middle, {120, 120}, paleYellow, 0.3f, 1.5f, 0.3f, FlashZ, true);
		const std::string text = RunningQuest::getDebuffName(KtReel::guardKind(debuff.attrId), true) + "防御発動";
		const auto title = create<DeluxeFudeLabelView>({.str = text, .labelScale = 0.8f, .fudeSize = {150, 30}});
		title->getMainLabel()->setColour(white);
		title->getFude()->setColour(black);
		title->getFudeShadow()->setColour(white);
		title->startWithDelay(0.2f);
		put({.view = title, .centre = reelRing::middle, .z = FlashZ});
		return after(2, [this] { onReceiveKtEventFinish(); });
	}
	for(const int charaId : outcome.affected)
		addDebuff(charaId, debuff.attrId);
	reDrawktCostState();
	if(!show)
		return;
	if(!outcome.affected.empty())
		return showResult(debuff);
	// Those who could be chosen all carried it already. With nobody to choose from, not even this
	// is shown.
	if(outcome.hadTargets)
		flash({.text = "効果無し",
				  .font = "app_fonts/grade_frame_font.fnt",
				  .fontScale = 0.8f,
				  .centre = reelRing::middle,
				  .colour = {255, 255, 200},
				  .z = FlashZ},
			{.delay = 0.2f, .fadeIn = 0.3f, .hold = 0.3f, .fadeOut = 0.3f, .rise = 2});
	after(1, [this] { onReceiveKtEventFinish(); });
}

void Qb_ReelView::addDebuff(int charaId, int debuff)
{
	const int place = reel_.placeOf(charaId);
	// Two pieces to a place: place 3 has pieces 6 and 7. Haunts marks the first only, Weakens can
	// mark both.
	const size_t first = static_cast<size_t>(place) * 2;
	if(debuff == KtAttribute::Haunts && pieces_[first].effect)
		pieces_[first].effect->setDebuff_EnemyHeal();
	if(debuff == KtAttribute::Weakens)
		for(const size_t index : {first, first + 1})
		{
			Qb_ReelAttrView* effect = pieces_[index].effect;
			// Only attacks grow weaker.
			if(!effect || !reel_.isWeakKtLevel(reel_.piece(static_cast<int>(index)).ktId))
				continue;
			effect->setDebuff_LevelDown();
			effect->setOpacity(0);
			fadeIn(effect);
		}
	if(debuff == KtAttribute::CatchesNeedle && needle_)
		needle_->addDebuffRad(static_cast<int>(reelRing::placeStart(place)));
	if(const Ref<Node> overlay = createReelDebuff(debuff, place))
		debuffs_->add(overlay);
}

// Undoes a debuff wherever it left something: in the rules, the effects, the needle and the
// overlays. Guards and the marks of the dead stay.
void Qb_ReelView::clearReelDebuff()
{
	reel_.clearReelDebuff();
	for(PieceViews& piece : pieces_)
		if(piece.effect)
			piece.effect->resetDebuff();
	needle_->clearDebuffRad();
	debuffs_->removeAllChildren();
}

// All guards share one view: the first creates it, later ones only renew its list. Ends in
// receiveFinished through showResult().
void Qb_ReelView::onReceiveBuffKtEvent(const KT_ATTR_KEY_VAL& guard)
{
	reel_.receiveGuard(guard);
	if(!guard_)
	{
		const auto view = create<Reel_Debuff_Guard>();
		put({.view = view, .centre = reelRing::middle, .z = GuardZ});
		guard_ = view.get();
	}
	guard_->setGuards(reel_.guards());
	guard_->pauseView(false);
	showResult(guard);
}
