/*
 * Shows the companions at home and runs the offerings made to them. init() makes one view for each
 * who has joined, and touches are resolved to an id and passed on to that view. isInRoom_,
 * isSecondPage_ and target_ decide who is shown where; moveAll() carries them to the views, so
 * they must be set before it is called. An offering goes from execPutHnInst() to the listeners as
 * events, then through showOffering() to the figure, the bubble, the voice and the effects. The
 * voices played are remembered, and unloaded on leaving the room.
 */
#include "HomeCharaLayer.h"

#include "BondLevels.h"
#include "CharaManager.h"
#include "Clock.h"
#include "CommonEffectCreator.h"
#include "CommonTargetCursorRing.h"
#include "EventEmEffectView.h"
#include "HomeCalc.h"
#include "HomeSDCharaView.h"
#include "HomeSdCharaHnFukidashi.h"
#include "MasterTable.h"
#include "Offering.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoCalcUtil.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
enum Z
{
	CharactersZ,
	CursorZ = 2,
	BubbleZ,
	PageCursorZ,
	ToolZ,
	EmotionZ,
	NumberZ,
};
constexpr int firstOfSecondPage = 7;
}

bool HomeCharaLayer::init()
{
	const std::vector<int> joined = CharaManager::getValidGameCharaList();
	const int highest = BondLevels::highestNow();
	isSecondPage_ = VantoGameData::getCurrentWorldLine() == WorldLine::Heian;
	Node* floor = add(ViewHelper::createBaseLayer(), CharactersZ);
	floor->setCascadesOpacity(true);
	for(const int charaId : joined)
		characters_[charaId] = floor->add(create<HomeSDCharaView>({.charaId = charaId, .maxLv = highest}, this));
	target_ = firstOnPage();

	cursor_ = add(create<CommonTargetCursorRing>({.scaleCoef = 0.4f}), CursorZ);
	bubble_ =
		put<HomeSdCharaHnFukidashi>({.view = create<HomeSdCharaHnFukidashi>(nullptr), .visible = false, .z = BubbleZ});
	// Seven different characters can't all be on the first page. With fewer, pageCursor_ stays
	// null, which also turns off switching by touch.
	if(joined.size() >= firstOfSecondPage)
		pageCursor_ = put<Sprite>({.picture = "Images/feed/feed_switch_zul_cursor.png",
			.size = {30, 30},
			.centre = {300, HomeCalc::getHomeFeedViewPosY() - 145},
			.visible = false,
			.z = PageCursorZ});

	// Column 0 is the character, columns 1 to 9 are its cues, three in a row for each kind.
	for(const MasterRow& row : MasterTable("csv_data/chara_hn_voice.vobin"))
		for(size_t cue = 0; cue < cues_[row.number(0)].size(); ++cue)
			cues_[row.number(0)][cue] = row.text(static_cast<int>(cue) + 1);
	setUpdating(true);
	return true;
}

void HomeCharaLayer::update()
{
	constexpr int appears = 30;
	constexpr int disappears = 60;
	constexpr int cycle = 80;
	// Counts down outside the room too, so it stands before the return below.
	if(switchRest_ > 0)
		--switchRest_;
	if(!isInRoom_ || !pageCursor_)
		return;
	// gotoHounouMode() sets this to 0 and the cursor to transparent. It then fades in at frame 30,
	// out at 60, and stays away until 30 comes round again.
	blinkFrame_ = (blinkFrame_ + 1) % cycle;
	if(blinkFrame_ == appears)
		fadeIn(pageCursor_);
	else if(blinkFrame_ == disappears)
		fadeOut(pageCursor_);
}

void HomeCharaLayer::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<HomeCharaLayer> events[] = {{HomeSDCharaView::emotion, &HomeCharaLayer::drawHnEmotionEffect}};
	hear(*this, events, event, data);
}

// --- On the floor

HomeSDCharaView* HomeCharaLayer::getCharaView(int charaId) const
{
	return valueOf(characters_, charaId);
}

int HomeCharaLayer::checkCharaTouch(Vec2 point) const
{
	std::map<int, float> distances;
	// Several figures can lie under one point, so each hit is kept with its distance from the
	// figure's place, and one is picked from these.
	for(const auto& [charaId, view] : characters_)
		if(view->checkTouchHit(point))
			distances[charaId] = std::hypot(view->place().x - point.x, view->place().y - point.y);
	return VantoCalcUtil::getSmallestKeyForCollision(distances);
}

void HomeCharaLayer::execNormalTouchAction(int charaId)
{
	if(HomeSDCharaView* view = getCharaView(charaId))
		view->onTouchedAsHome();
}

void HomeCharaLayer::setSuperModeChara(int charaId, bool isAnimated)
{
	// The first call wins: later ones are ignored, even if the first named somebody who has no
	// view.
	if(superCharaId_)
		return;
	superCharaId_ = charaId;
	if(HomeSDCharaView* view = getCharaView(charaId))
		view->setAsSuperMode(isAnimated);
}

// --- In the room for offerings

void HomeCharaLayer::moveAll()
{
	for(const auto& [charaId, view] : characters_)
	{
		view->setHnTargetState(isInRoom_ && charaId == target_);
		view->execJumpFadeAnim(isInRoom_, isOnPage(charaId));
	}
}

void HomeCharaLayer::gotoHounouMode()
{
	isInRoom_ = true;
	blinkFrame_ = 0;
	moveAll();
	for(Node* node : Nodes{pageCursor_, bubble_})
		if(node)
		{
			// Made visible but transparent, so that the page cursor isn't seen until update()
			// fades it in.
			node->setVisible(true);
			node->setOpacity(0);
		}
	reDrawSwitchCursor();
}

void HomeCharaLayer::finishHounouMode()
{
	isInRoom_ = false;
	moveAll();
	fadeAndHide(bubble_);
	if(pageCursor_)
		fadeAndHide(pageCursor_);
	unloadHnUsedVoice();
}

void HomeCharaLayer::reDrawSwitchCursor()
{
	if(pageCursor_)
		pageCursor_->setFlippedX(isSecondPage_);
}

void HomeCharaLayer::setHnTargetCharaId(int charaId)
{
	target_ = charaId;
	for(const auto& [id, view] : characters_)
		view->setHnTargetState(id == target_);
	playCursor();
}

void HomeCharaLayer::playCursor()
{
	const HomeSDCharaView* target = getCharaView(target_);
	if(!target)
		return;
	ViewHelper::setCenter(cursor_, target->place().x, target->place().y + 50);
	cursor_->onStart();
}

void HomeCharaLayer::onHnFeedCharaTouched(Vec2 point)
{
	// This corner is asked first, so a touch here switches the page even when it hits a figure as
	// well.
	if(pageCursor_ && point.x > 260 && point.y < HomeCalc::getHomeFeedViewPosY() - 120)
		return switchPage();
	const int charaId = checkCharaTouch(point);
	if(!charaId)
		return;
	setHnTargetCharaId(charaId);
	for(const auto& [id, view] : characters_)
		view->updateHnTargetState();
	SoundProManager::sharedManager().playSituationVoice(charaId, CharaManager::Touched);
}

void HomeCharaLayer::switchPage()
{
	constexpr int restFrames = 36;
	// For 36 frames after a switch further touches are dropped, so a quick double touch doesn't
	// turn the page straight back.
	if(switchRest_ > 0)
		return;
	switchRest_ = restFrames;
	// Turned first, since both calls below read it and would otherwise draw the old page.
	isSecondPage_ = !isSecondPage_;
	reDrawSwitchCursor();
	reDrawAllChara();
	CommonEffectCreator::createCE_Touch(
		this, {290, HomeCalc::getHomeFeedViewPosY() - 145}, {60, 60}, {255, 128, 128}, 0, PageCursorZ);
	SoundProManager::sharedManager().playCommonButtonSE();
}

void HomeCharaLayer::reDrawAllChara()
{
	// A target who is on the page is kept. A new one is set without playCursor(), unlike in
	// setHnTargetCharaId().
	if(!isOnPage(target_))
		target_ = firstOnPage();
	moveAll();
}

// Somebody must be there to take the tool.
void HomeCharaLayer::checkTarget()
{
	if(!getCharaView(target_) || !isOnPage(target_))
		setHnTargetCharaId(firstOnPage());
}

int HomeCharaLayer::firstOnPage() const
{
	// The map is in order of id, so this finds the lowest on the page. If the page is empty, the
	// default that follows need not have a view.
	for(const auto& [charaId, view] : characters_)
		if(isOnPage(charaId))
			return charaId;
	return CharaManager::getValidDefaultCharaId(0);
}

bool HomeCharaLayer::isHnTargetMaxLv() const
{
	const HomeSDCharaView* target = getCharaView(target_);
	return target && target->isMaxLv();
}

void HomeCharaLayer::onHnTargetCharaFullError()
{
	if(HomeSDCharaView* target = getCharaView(target_))
		target->onHnTargetCharaFullError();
}

void HomeCharaLayer::execPutHnInst(int itemId)
{
	checkTarget();
	// Asked for again, because checkTarget() can end on an id without a view.
	HomeSDCharaView* target = getCharaView(target_);
	if(!target)
		return;
	const Offering offering = Offering::make(target_, itemId);
	// The alert and the growth are told only when they apply, the growth as one level at a time.
	// The money is told for each offering, with the figure's place cut to whole points.
	if(target->isMaxLv())
		tell(highestLevel, target_);
	if(const auto& gain = offering.growth)
		tell(levelUp, target_, 1, gain->hp, gain->atk, gain->dfc);
	showOffering(*target, offering);
	tell(obtainMoney, offering.power, static_cast<int>(target->place().x), static_cast<int>(target->place().y));
}

// Above its head. The fourth of a page sits below the number of offerings, and has it beside that. In low windows it
// keeps below the purse, and so below that number, too.
Vec2 HomeCharaLayer::placeOfExperience(const HomeSDCharaView& target)
{
	const Vec2 place = target.place();
	const float highest = ScreenPlaces::getScreenTop() - VantoScreenConfig::bannerHeight - 62;
	// A figure at 300 needs a limit of at least 375. Below that the label is held at the limit,
	// straight over the figure, and even the fourth gets no shift to the side.
	if(place.y + 75 > highest)
		return {place.x, highest};
	// Owners 4 and 10 both leave 4, so the shift applies on either page.
	const bool isBelowCounter = CharaManager::recordOwner(target.charaId()) % 6 == 4;
	return place + Vec2{isBelowCounter ? 75.0f : 0, 75};
}

void HomeCharaLayer::showOffering(HomeSDCharaView& target, const Offering& offering)
{
	const HN_INST_EFT_INFO& opinion = offering.opinion;
	target.execPutHnInst(opinion.reaction);
	// The id and the reaction are copied: the offering is a local of execPutHnInst() and is gone
	// when the voice comes 0.2 seconds later.
	after(0.2f,
		[this, charaId = opinion.charaId, reaction = opinion.reaction] { playInstResultVoice(charaId, reaction); });
	showMessage(target, opinion.message);
	put({.view = create<HomeSdCharaHnInstAnimView>({.instId = opinion.itemId}),
		.centre = target.place() + Vec2{0, 10},
		.z = ToolZ});
	target.reDrawExpGauge();
	if(offering.experience)
		flash({.text = "経験 +" + std::to_string(offering.experience),
				  .font = "app_fonts/mincho_frame_bold_font.fnt",
				  .centre = placeOfExperience(target),
				  .colour = {255, 200, 255},
				  .z = NumberZ},
			{.delay = 0.2f, .hold = 1, .rise = 2});
}

void HomeCharaLayer::showMessage(const HomeSDCharaView& target, std::string_view text)
{
	// Those at the left edge have their bubble to the right.
	const bool isLeft = CharaManager::recordOwner(target.charaId()) % 3 == 1;
	bubble_->flipWindow(target.isFlipped());
	// Owners 1, 4, 7 and 10 leave 1 when divided by 3: their bubble is centred 70 to the right,
	// that of the others 70 to the left.
	ViewHelper::setCenter(bubble_, target.place().x + (isLeft ? 70.0f : -70.0f), target.place().y + 4);
	bubble_->reDrawMessage(text, 0.1f);
}

void HomeCharaLayer::playInstResultVoice(int charaId, int reaction)
{
	constexpr double pause = 0.8;
	constexpr int variants = 3;
	const int kind = Offering::voiceKind(reaction);
	const double now = Clock::seconds();
	PREV_HN_VOICE_INFO& last = voices_[charaId];
	// The same kind within 0.8 seconds is dropped without renewing the time, so quick offerings
	// don't silence the voice for good. Another kind goes through at once and cuts off the voice
	// before it.
	if(last.kind == kind && now - last.time < pause)
		return;
	SoundProManager& sounds = SoundProManager::sharedManager();
	if(last.soundId)
		sounds.stopSound(last.soundId);
	last = {0, now, kind};
	const auto cues = cues_.find(charaId);
	if(cues == cues_.end())
		return;
	// Kind 2 with variant 1 gives (2 - 1) * 3 + 1 = 4, the fifth cue. The kind must be 1 to 3 to
	// stay within the nine.
	const std::string path = SoundProManager::createCharaVoiceFilePath(
		charaId, cues->second[static_cast<size_t>((kind - 1) * variants + voiceVariant_)]);
	last.soundId = sounds.playSe(path, false);
	playedVoices_.insert(path);
	// Shared by everybody, so the turn passes on from one character to the next. It doesn't move
	// when a voice is dropped.
	voiceVariant_ = (voiceVariant_ + 1) % variants;
}

void HomeCharaLayer::unloadHnUsedVoice()
{
	// The paths are a set, so one that was played many times is unloaded once.
	for(const std::string& voice : playedVoices_)
		SoundProManager::sharedManager().unloadSound(voice);
	playedVoices_.clear();
}

void HomeCharaLayer::drawHnEmotionEffect(int charaId, int kind)
{
	// The place comes from the seat and not from the view, so it doesn't depend on where the
	// figure is at the moment.
	const HomeCalc::Spot spot = HomeCalc::getHomeFeedModeEmotionPos(charaId);
	put({.view = create<EventEmEffectView>({.emType = kind, .directionIsLeft = spot.isFlipped, .scale = 0.7f}),
		.centre = spot.place,
		.z = EmotionZ});
}
