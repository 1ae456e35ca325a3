/*
 * Applies what a tale has brought, then shows it. `init` raises the stats before anything is
 * drawn, so the scene that follows only reports them. `onStart` leads by timers from the band with
 * portrait and letters to the opening eyes and then to a dialog with the result. Closing the
 * dialog ends the view, except after the tale of tools, where a talk comes first and its end
 * closes the view. All steps ask `resultOf` with the same stored mode and tale, so they agree.
 */
#include "HeianKtCaptureView.h"

#include "BattleEffectView.h"
#include "CharaManager.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "TalkParserView.h"
#include "VantoDBUtil.h"
#include "ViewHelper.h"

#include <cmath>
#include <span>

namespace {
constexpr Size bandSize = {320, 110};
// After it ritsu explains his tools.
constexpr int taleOfTools = 89;
// The one tale of its kind that raises the attack.
constexpr int taleOfAttack = 83;

struct Letter
{
	std::string_view text;
	Vec2 centre;
};
constexpr Letter toolLetters[] = {{"霊", {50, 82}}, {"具", {50, 37}}, {"開", {100, 71}}, {"眼", {100, 26}}};
constexpr Letter powerLetters[] = {{"超", {50, 62}}, {"霊", {100, 71}}, {"漏", {100, 26}}};

using enum CharaManager::Stat;

// Who is seen, what grows for everybody, and what the player reads.
struct Result
{
	int charaId = 0;
	Vec2 face;
	int stat = NoStat;
	int amount = 0;
	std::string_view text;
};

// An unknown mode gives an empty result: nobody is raised, no portrait is loaded, and `drawBand`
// closes the view. `Tools` names a character but no stat, so it is shown without raising anybody.
Result resultOf(int mode, int mtgId)
{
	constexpr int ritsu = 21;
	constexpr int shion = 15;
	constexpr Vec2 harunoFace = {820, -210};
	switch(mode)
	{
	case HeianKtCaptureView::Tools:
		return {ritsu, {740, -190}, NoStat, 0, "律が霊具を閃きました。\n「設備」より習得が可能です。"};
	case HeianKtCaptureView::AttackOrDefence:
		if(mtgId == taleOfAttack)
			return {CharaManager::haruno, harunoFace, Attack, 3,
				"特殊な霊漏により、\n全員の攻撃力が「３」上昇しました。\n"};
		return {
			CharaManager::haruno, harunoFace, Defence, 3, "特殊な霊漏により、\n全員の防御力が「３」上昇しました。\n"};
	case HeianKtCaptureView::SomeHp:
		return {shion, {770, -240}, HitPoints, 5, "特殊な霊漏により、\n全員の体力が「５」上昇しました。\n"};
	case HeianKtCaptureView::MuchHp:
		return {CharaManager::haruno, harunoFace, HitPoints, 10,
			"特殊な霊漏により、\n全員の体力が「１０」上昇しました。\n"};
	default:
		return {};
	}
}
}

bool HeianKtCaptureView::init(const Options& options)
{
	mtgId_ = options.mtgId;
	mode_ = options.mode;
	const Result result = resultOf(mode_, mtgId_);
	// Runs whenever a view is created, so a second view for the same tale would raise everybody
	// again. The raises are grouped so that they are saved as one.
	VantoDBUtil::together([&] {
		for(int charaId = 1; result.stat && charaId <= CharaManager::mainCharacters; ++charaId)
			CharaManager::sharedManager().execCharaBaseParamPowerUp(charaId, result.stat, result.amount);
	});
	hold(BattleEffectView::sheet);
	if(result.charaId)
		hold(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(result.charaId)));
	return true;
}

void HeianKtCaptureView::onStart(float delay)
{
	after(delay, [this] { drawBand(); });
}

void HeianKtCaptureView::drawBand()
{
	const Result result = resultOf(mode_, mtgId_);
	// Closing still tells `finished`, so an owner that waits for the event goes on even when there
	// is nothing to show.
	if(!result.charaId)
		return onClose();
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_paa_2sec.mp3", true);
	band_ = put({.view = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", bandSize),
		.centre = {160, std::trunc(ScreenPlaces::getDialogCenter())}});
	revealIn(*band_,
		{.picture = "Images/util/simple_white_poly.png",
			.size = bandSize,
			.origin = {0, bandSize.height},
			.colour = black,
			.opacity = 0},
		{.seconds = 0.5f});
	Node* petals = band_->add(create<SakuraBgView>({.centerPosY = 55, .speed = 0.1f}));
	petals->setOpacity(0);
	fadeTo(petals, 200, {.seconds = 0.5f});

	// Belongs to the band, so it fades away with it in `drawResult`. The eyes are closed here
	// because `execFaceAnim` opens them later.
	portrait_ = band_->add(create<FullCharaView>({.charaId = result.charaId}));
	portrait_->reDrawEye(CharaPortrait::ClosedEye);
	portrait_->setPosForFaceCenter(result.face, {1, 0.5f}, false);
	portrait_->setAllColor({200, 200, 200});
	portrait_->setOpacity(0);
	runAfter(portrait_, 1,
		action::together(action::fadeTo(0.2f, 255), action::moveBy(0.2f, ViewHelper::getScalePos(10, 0))));

	float delay = 0.3f;
	// The arrays differ in length, so the explicit span gives both branches one type. Four letters
	// start at 0.3, 0.5, 0.7 and 0.9 seconds and the last is fully seen at 1.15, before the eyes
	// open at 1.6.
	for(const Letter& letter : mode_ == Tools ? std::span<const Letter>(toolLetters) : powerLetters)
	{
		revealIn(*band_,
			{.text = letter.text, .font = fonts::styled, .fontScale = 2, .centre = letter.centre, .opacity = 0},
			{.seconds = 0.25f, .delay = delay});
		delay += 0.2f;
	}
	after(1.6f, [this] { execFaceAnim(); });
}

void HeianKtCaptureView::execFaceAnim()
{
	portrait_->reDrawEye(CharaPortrait::NarrowEye);
	after(0.3f, [this] { drawResult(); });
}

void HeianKtCaptureView::drawResult()
{
	fadeAway(band_, {.seconds = 0.1f, .delay = 0.2f});
	SimpleDialogCalc::createSimpleDialogWithText(this, this, resultOf(mode_, mtgId_).text, 18, 120, 1);
	SoundProManager::sharedManager().playCommonButtonSE();
}

void HeianKtCaptureView::eventFromView(std::string_view event, const Data& data)
{
	// A talk that can't be played closes the view just like one that was heard to its end;
	// otherwise the view would stay open.
	static const Heard<HeianKtCaptureView> events[] = {
		{SimpleDialogView::closed, &HeianKtCaptureView::onDialogClosed},
		{TalkParserView::finished, &HeianKtCaptureView::onClose},
		{TalkParserView::invalid, &HeianKtCaptureView::onClose},
	};
	hear(*this, events, event, data);
}

void HeianKtCaptureView::onDialogClosed()
{
	after(0.3f, [this] {
		if(mtgId_ != taleOfTools)
			return onClose();
		// This view is passed as the listener, so the end of the talk comes back through
		// `eventFromView` and leads to `onClose`.
		add(create<TalkParserView>({.talkEventId = "tutorial/tuto_ritsu_inst2.vocht",
									   .firstDelay = 0,
									   .isRemoveByParent = true,
									   .basePosY = std::trunc(ScreenPlaces::getDialogCenter())},
				this))
			->addBg(black);
	});
}

void HeianKtCaptureView::onClose()
{
	close({.seconds = 0.1f}, finished);
}
