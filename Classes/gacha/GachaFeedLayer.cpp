/*
 * Seats the player and the guests of a memory in the tea room and plays the scene in which the
 * memory arrives. gotoExecMode prepares the guests unseen, serves the sweets, lets the guests
 * appear and greet, and then tells showGuests. The second half starts when onCharaCutiDone is
 * called, and ends by telling showMemory with the id kept from the first. onInitObjByGachaObjId
 * and seatGuests skip the scene and show the guests directly. Guests live in guestLayer_ and in
 * guests_, which must be filled and emptied together.
 */
#include "GachaFeedLayer.h"

#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "GachaFeedMsg.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "KtMtgCharaView.h"
#include "Random.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

#include <algorithm>
#include <numeric>
#include <span>

namespace {
enum Z
{
	HostZ = 1,
	GuestsZ = 2,
	SweetsZ = 5,
	BurstZ = 6,
};
enum Motion
{
	Hop = 2,
	Sits = 6,
	TalksSeated = 7,
};

// By how many they are, counted from the room's lower edge. The rows lie apart, so that no face hides another.
constexpr Vec2 seatsOf2[] = {{180, 150}, {250, 132}};
constexpr Vec2 seatsOf3[] = {{150, 126}, {257, 126}, {204, 160}};
constexpr Vec2 seatsOf4[] = {{155, 108}, {225, 108}, {190, 168}, {260, 168}};
constexpr Vec2 seatsOf5[] = {{150, 108}, {205, 108}, {260, 108}, {178, 168}, {233, 168}};
constexpr Vec2 seatsOf6[] = {{142, 108}, {197, 108}, {252, 108}, {170, 168}, {225, 168}, {278, 168}};
// The index is the number of guests less 2, so a further table of seats has to follow on without a
// gap.
constexpr std::span<const Vec2> seats[] = {seatsOf2, seatsOf3, seatsOf4, seatsOf5, seatsOf6};
constexpr size_t fewest = std::size(seatsOf2);
constexpr size_t most = std::size(seatsOf6);

// Turns a count of frames at 60 a second into seconds: frame 159 is 2.65.
constexpr float atFrame(int frame)
{
	return static_cast<float>(frame) / 60;
}
}

bool GachaFeedLayer::init(const Options& options)
{
	posY_ = static_cast<float>(options.posY);
	messages_ = options.messages;
	host_ = add(create<KtMtgCharaView>({.charaId = CharaManager::heroine, .charaScale = 0.33f}), HostZ);
	host_->setPos({65, posY_ + 150});
	host_->setMotion(Sits);
	host_->onFadeIn(false);
	guestLayer_ = add(ViewHelper::createBaseLayer(), GuestsZ);
	sweetsLayer_ = add(ViewHelper::createBaseLayer(), SweetsZ);
	return true;
}

// --- How a memory comes

void GachaFeedLayer::gotoExecMode(int memoryId)
{
	// Must come before createZuls, which adds to guests_ and would otherwise seat the new guests
	// on top of the old.
	removeAll();
	memoryId_ = memoryId;
	createZuls(GachaManager::sharedManager().getGachaObjInfo(memoryId).charaIds);
	// The bursts at frame 159 are followed by the figures 0.1 seconds later, at about 165. The
	// greeting at 179 therefore finds them in their seats.
	timeline({
		{atFrame(29),
			[this] {
				onApperaGachaSweets();
				hostSays("えいっ！", Hop);
			}},
		{atFrame(99), [this] { hostSays("みんなお茶に\nしようよ♪", TalksSeated); }},
		{atFrame(159), [this] { onAppearCharaWithEft(); }},
		{atFrame(179), [this] { greet(); }},
		{atFrame(214), [this] { tell(showGuests); }},
	});
}

void GachaFeedLayer::onCharaCutiDone()
{
	timeline({
		{atFrame(29), [this] { tellWhoHasCome(); }},
		{atFrame(79), [this] { hostSays("何かが…\n見えてきた…", TalksSeated); }},
		{atFrame(119), [this] { tell(memoryNears); }},
		{atFrame(159), [this] { hostSays("この光景は…", TalksSeated); }},
		{atFrame(239), [this] { tell(showMemory, memoryId_); }},
	});
}

void GachaFeedLayer::onApperaGachaSweets()
{
	const Vec2 place = {100, posY_ + 105};
	// Picks one of four pictures, numbered 1 to 4; the plate is laid beneath it.
	const std::string sweet = "Images/gacha/gc_chagashi" + std::to_string(Random::next() % 4 + 1) + ".png";
	for(const std::string_view picture :
		{std::string_view("Images/gacha/gc_chagashi_plate.png"), std::string_view(sweet)})
		revealIn(*sweetsLayer_, {.picture = picture, .size = {48, 30}, .centre = place}, {.delay = 0.2f});
	CommonEffectCreator::createCE_HugeParticle_Rect(sweetsLayer_, place, 1, {0.5f, 0.5f}, {255, 240, 255}, 0);
	CommonEffectCreator::createCE_JewelButtonTouch(sweetsLayer_, place, {100, 100}, {255, 230, 255}, 0, BurstZ);
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_kodaiko.mp3", true);
}

// --- The guests

void GachaFeedLayer::onInitObjByGachaObjId(int memoryId)
{
	seatGuests(GachaManager::sharedManager().getGachaObjInfo(memoryId).charaIds);
}

void GachaFeedLayer::seatGuests(const std::vector<int>& charaIds)
{
	removeAll();
	createZuls(charaIds);
	appearZuls();
}

void GachaFeedLayer::removeAll()
{
	// These entries point to figures that the next line removes, so they must not outlive them.
	guests_.clear();
	guestLayer_->removeAllChildren();
	sweetsLayer_->removeAllChildren();
}

void GachaFeedLayer::createZuls(const std::vector<int>& charaIds)
{
	// More than 6 guests are cut to the first 6. A single one takes the first seat for two, and
	// with none the loop doesn't run.
	const size_t count = std::min(charaIds.size(), most);
	const std::span<const Vec2> places = seats[std::max(count, fewest) - fewest];
	for(size_t i = 0; i < count; ++i)
	{
		const Vec2 seat = Vec2{places[i].x, places[i].y + 5 + posY_};
		// Who sits further back is drawn first.
		KtMtgCharaView* figure = guestLayer_->add(
			create<KtMtgCharaView>({.charaId = charaIds[i], .charaScale = 0.35f}), -static_cast<int>(seat.y));
		figure->setPos(seat);
		figure->setMotion(Sits);
		figure->flipChara(true);
		// They are seated unseen; appearZuls brings them in, at once or after the bursts.
		figure->setOpacity(0);
		guests_.push_back({charaIds[i], seat, figure});
	}
}

void GachaFeedLayer::appearZuls()
{
	for(const Guest& guest : guests_)
	{
		guest.figure->onFadeIn(true);
		fadeIn(guest.figure);
		// Starts a little off the seat and slides into it, which gives a small settling movement.
		guest.figure->setPos(guest.seat + Vec2{2, 4});
		moveTo(guest.figure, guest.seat, {.seconds = 0.1f});
	}
}

void GachaFeedLayer::onAppearCharaWithEft()
{
	for(const Guest& guest : guests_)
	{
		const Colour colour = GameViewUtil::createAddColor(CharaManager::getCharaPersonalColor(guest.charaId, 0), 100);
		CommonEffectCreator::createCE_HugeParticle_Rect(this, guest.seat - Vec2{0, 20}, 1, {0.5f, 0.5f}, colour, 0)
			->setZ(BurstZ);
	}
	after(0.1f, [this] { appearZuls(); });
}

// --- What is said

GachaFeedMsg* GachaFeedLayer::addMessage(Vec2 place)
{
	GachaFeedMsg* message = messages_->add(create<GachaFeedMsg>(nullptr));
	ViewHelper::setCenter(message, place.x, place.y);
	return message;
}

void GachaFeedLayer::hostSays(std::string_view text, int motion)
{
	host_->setMotion(motion);
	// Empties the whole node that was handed over in the options, so greetings still on show
	// vanish as well when the player speaks.
	messages_->removeAllChildren();
	GachaFeedMsg* message = addMessage({95, posY_ + 220});
	message->setRotate180();
	message->reDrawMessage(text, 0);
	message->setAutoRemove();
}

// Those at the back speak over their heads, the others from below: so all of it can be read.
void GachaFeedLayer::greet()
{
	for(const bool isBack : {true, false})
	{
		std::vector<Guest> row;
		// Seats have been raised by 5 and by posY_. Those listed at 150, 160 or 168 count as the
		// back, those at 108, 126 or 132 as the front, so even two guests speak in different rows.
		std::copy_if(guests_.begin(), guests_.end(), std::back_inserter(row),
			[=, this](const Guest& guest) { return (guest.seat.y > posY_ + 140) == isBack; });
		if(!row.empty())
			greetInRow(row, isBack);
	}
	SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_boyon.mp3", true);
}

void GachaFeedLayer::greetInRow(const std::vector<Guest>& row, bool isBack)
{
	constexpr float screenWidth = 320;
	const auto count = static_cast<float>(row.size());
	// The bubbles of a row share the screen's width: three of them get at most 320 / 3, about 106,
	// and are shrunk to fit.
	const float width = std::min(GachaFeedMsg::size.width, screenWidth / count);
	const float fit = width / GachaFeedMsg::size.width;
	const float middle = std::accumulate(row.begin(), row.end(), 0.0f, [](float sum, const Guest& guest) {
		return sum + guest.seat.x;
	}) / count;
	// The row is centred over its guests, but pushed left if it would pass the right edge. With
	// three seats at 150, 205 and 260 and a width of 106.7 the middle moves from 205 to 160, and
	// the first bubble lies at 53.3.
	float x = std::min(middle, screenWidth - width * count / 2) - width * (count - 1) / 2;
	for(const Guest& guest : row)
	{
		GachaFeedMsg* message = addMessage({x, posY_ + (isBack ? 225 : 45)});
		if(isBack)
			message->setRotate180();
		// Turns the bubble according to the side on which its guest sits, as it may have been
		// moved away from the seat.
		message->flipWindow(guest.seat.x > x);
		message->setFit({fit, fit});
		// Not all in the same moment.
		message->reDrawMessage(
			GachaManager::getGachaExecHelloMsg(guest.charaId), static_cast<float>(Random::next() % 10) * 0.01f);
		message->setAutoRemove();
		SoundProManager::sharedManager().playSituationVoice(guest.charaId, CharaManager::Touched);
		x += width;
	}
}

void GachaFeedLayer::tellWhoHasCome()
{
	const auto nameOf = [](const Guest& guest) {
		constexpr int tenta = 9;
		return CharaManager::getCharaNameFromId(guest.charaId) + (guest.charaId == tenta ? "くん" : "");
	};
	// Names are read out for exactly two guests; any other number gets the general line.
	hostSays(
		guests_.size() == 2 ? nameOf(guests_[0]) + "と\n" + nameOf(guests_[1]) + "…" : "いっぱい来た…\n何が出るかな…",
		TalksSeated);
}
