/*
 * Presents a new tool in timed steps: after the delay a ring and a bell mark its place, and a
 * second later its card opens. The card reports its closing to this view, which passes the news on
 * to its own listener and fades away.
 */
#include "KtGetInstAnimView.h"

#include "CommonTargetCursorRing.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "SoundProManager.h"
#include "TalkTutorialImage.h"

namespace {
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_1.mp3";
// A tool that needs a word of its own.
constexpr std::string_view crab = "kani";
constexpr int aboutCrabs = 9;
}

bool KtGetInstAnimView::init(const Options& options)
{
	instId_ = options.instId;
	hold(bell);
	hold(ItemManager::pictureSheets());
	// The place is copied into the timer, as the options may be gone when it fires.
	after(options.delay, [this, place = options.instPos] { onStart(place); });
	return true;
}

void KtGetInstAnimView::onStart(Vec2 place)
{
	veil(white, 64);
	auto* ring = put<CommonTargetCursorRing>(
		{.view = create<CommonTargetCursorRing>({.type = CommonTargetCursorRing::SpiritTool, .scaleCoef = 0.8f}),
			.centre = place});
	ring->displayTime = 1;
	ring->startWithDelay(0.3f);
	SoundProManager::sharedManager().playSoundWithDelay(bell, 0.3f);
	after(1, [this] { showTool(); });
}

void KtGetInstAnimView::showTool()
{
	add(create<InstDetailView>({.instId = instId_, .viewMode = InstDetailView::Learned, .hasDrum = true}, this));
	// The extra page comes together with the card, but its end is not listened for: closing the
	// card is what ends this view.
	if(ItemManager::getItemInfo(instId_).prefix == crab)
		add(create<TalkTutorialImage>({.pageId = aboutCrabs, .isRemoveByParent = false}, this));
}

void KtGetInstAnimView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<KtGetInstAnimView> events[] = {{InstDetailView::closed, &KtGetInstAnimView::onToolClosed}};
	hear(*this, events, event, data);
}

void KtGetInstAnimView::onToolClosed()
{
	tell(closed);
	fadeAway(this);
}
