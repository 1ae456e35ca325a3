/*
 * Plays a fixed chain of timed steps, each of which schedules the next, and tells the owner at its
 * end. After the opening lines, drawOneFlashBack_Main and drawOneFlashBack_Done take turns until
 * the moments run out. Then come the notice, the title, both or neither, depending on the memory.
 * sceneIndex_ and notice_ record how far the chain has come, so a step must not be started twice.
 */
#include "GachaMtgJingleView.h"

#include "Fades.h"
#include "FlashBackView_Mtg.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <cmath>

namespace {
enum Tag
{
	// The tags serve as z orders as well, so their order is the stacking. The white sheet covers
	// the scenes, while notice and title stay readable on top of it.
	BackTag = 1,
	PetalsTag,
	TimeLineTag,
	ScenesTag,
	WhiteTag,
	NoticeTag,
	TitleTag,
};
constexpr std::string_view bell = "Sounds/se/util/se_ut_suzu_light.mp3";
// Of the memories that tell something before their title.
constexpr int typeWithNotice = 2;
constexpr float lineHeight = 40;

// Empty when there is none for the moment's kind.
Ref<Node> createFlashBackView(const ONE_FLASH_INFO& info)
{
	switch(info.flashType)
	{
	case ONE_FLASH_INFO::Story:
		return create<FlashBackView_Real>({.flashInfo = info});
	case ONE_FLASH_INFO::TeaTalk:
		return create<FlashBackView_Mtg>({.flashInfo = info});
	case ONE_FLASH_INFO::Home:
		return create<FlashBackView_Home>({.flashInfo = info});
	default:
		return {};
	}
}
}

bool GachaMtgJingleView::init(const Options& options)
{
	memoryId_ = options.memoryId;
	const auto putBy = [this](Ref<Node> view, int tag) { return put({.view = std::move(view), .tag = tag, .z = tag}); };
	putBy(ViewHelper::createBaseLayer(), ScenesTag);
	putBy(GameViewUtil::createFadeMaskLayer(white), BackTag);
	putBy(GameViewUtil::createFadeMaskLayer(white, 0), WhiteTag);
	Node* petals = putBy(create<SakuraBgHView>({.speed = 0.1f}), PetalsTag);
	petals->setOpacity(0);
	fadeIn(petals, {.seconds = 0.5f});
	hold(bell);

	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId_);
	flashBack_ = FlashBackFileParser::loadFlashBackFile(false, memory.memoryKey);
	std::vector<std::string> parts = VantoUtil::splitString(flashBack_.title, "=");
	// A title without "=" yields a single part. Resizing makes the second one exist and be empty,
	// which means no notice.
	parts.resize(2);
	timeLine_ = parts[0];
	notice_ = parts[1];
	after(0.5f, [this] { drawTimeLine(); });
	return true;
}

void GachaMtgJingleView::drawTimeLine()
{
	std::vector<std::string> lines = {"あれは確か…"};
	for(const std::string& line : VantoUtil::splitString(timeLine_, "+"))
		lines.push_back(line + "…");
	const auto count = static_cast<float>(lines.size());
	Node* layer = add(ViewHelper::createBaseLayer(), TimeLineTag, TimeLineTag);
	// The first line starts half the block's height above the centre: three lines take 120, so 60
	// above.
	float y = std::trunc(count * lineHeight / 2 + std::trunc(ScreenPlaces::getDialogCenter()));
	float delay = 0;
	for(const std::string& line : lines)
	{
		fadeIn(putInto(*layer, {.text = line, .fontSize = 24, .origin = {30, y}, .colour = black, .opacity = 0}),
			{.seconds = 0.3f, .delay = delay});
		y -= lineHeight;
		// The first line comes at once, the second after 1.5 seconds, later ones half a second
		// apart. Three lines start at 0, 1.5 and 2.
		delay = delay > 0 ? delay + 0.5f : 1.5f;
	}
	// Tied to the delays above: with three lines this is 2.5 seconds, when the last, begun at 2
	// and faded in by 2.3, has stood for a moment. Change one and the other has to follow.
	after(1 + 0.5f * count, [this] { removeTimeLine(); });
}

void GachaMtgJingleView::removeTimeLine()
{
	fadeAway(child(TimeLineTag), {.seconds = 0.8f});
	// Goes on slightly before the fade of 0.8 seconds is over. Without any moments it skips to the
	// end of the chain, as there is no scene to index.
	after(0.7f, [this] {
		if(flashBack_.scenes.empty())
			return drawOneFlashBack_Done();
		whiten(0.2f);
		after(0.2f, [this] { drawOneFlashBack_Main(); });
	});
}

void GachaMtgJingleView::whiten(float seconds)
{
	Node* sheet = child(WhiteTag);
	// The fade-out of the moment before may still be running and would work against the new
	// fade-in.
	sheet->stopActions();
	sheet->setOpacity(0);
	fadeIn(sheet, {.seconds = seconds});
}

void GachaMtgJingleView::drawOneFlashBack_Main()
{
	// By now the sheet is fully white, so the swap below happens unseen. The delay keeps it
	// covered a little longer.
	fadeOut(child(WhiteTag), {.delay = 0.2f});
	Node* scenes = child(ScenesTag);
	// Earlier moments are hidden, not removed, and stay children of the layer until it goes.
	for(const Ref<Node>& old : scenes->children())
		old->setVisible(false);
	// A moment of an unknown kind adds no view, but still takes its second and its bell.
	if(const Ref<Node> view = createFlashBackView(flashBack_.scenes[sceneIndex_]))
		scenes->add(view);
	SoundProManager::sharedManager().playSe(bell, true);
	after(1, [this] { drawOneFlashBack_Done(); });
}

void GachaMtgJingleView::drawOneFlashBack_Done()
{
	// Moves on before comparing: with two moments, the first call gives 1 and shows the second,
	// the next gives 2 and ends the row. The notice leads back here too, which pushes the index
	// further past the end and does no harm.
	if(++sceneIndex_ < flashBack_.scenes.size())
	{
		whiten(0.2f);
		return after(0.2f, [this] { drawOneFlashBack_Main(); });
	}
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(memoryId_);
	// The notice goes before the title. It is empty on the second pass, so a rare memory then gets
	// its title and any other finishes.
	if(memory.gachaType == typeWithNotice && !notice_.empty())
		after(0.5f, [this] { draw1AnWarnText(); });
	else if(memory.isRare)
	{
		whiten(0.8f);
		after(0.5f, [this] { drawTitle(); });
	}
	else
		after(0.5f, [this] { allFinish(); });
}

void GachaMtgJingleView::draw1AnWarnText()
{
	whiten(0.4f);
	// Taking the text out of notice_ is what keeps drawOneFlashBack_Done from showing the notice
	// again and again.
	Node* label = put({.text = VantoUtil::changeSeparatorToChLine(std::exchange(notice_, ""), "+", 0),
		.fontSize = 18,
		.align = Align::Centre,
		.centre = {160, ScreenPlaces::getDialogCenter()},
		.colour = black,
		.opacity = 0,
		.tag = NoticeTag,
		.z = NoticeTag});
	fadeIn(label, {.seconds = 0.3f, .delay = 0.5f});
	after(3, [this, label] {
		fadeAway(label, {.seconds = 0.3f});
		after(0.5f, [this] { drawOneFlashBack_Done(); });
	});
}

void GachaMtgJingleView::drawTitle()
{
	struct Column
	{
		std::string text;
		float scale = 1;
		float x = 0;
		float delay = 0;
	};
	// The long vowel mark is a horizontal stroke, which would lie across the column in vertical
	// writing, so an upright one takes its place.
	const std::string name =
		VantoStringParser::replaceSomeChara(GachaManager::sharedManager().getGachaObjInfo(memoryId_).title, "ー", "┃");
	Node* layer = add(ViewHelper::createBaseLayer(), TitleTag, TitleTag);
	const float y = std::trunc(ScreenPlaces::middle());
	// Vertical Japanese reads from right to left, so the heading stands at 200 and comes first.
	// The name follows at 143, 0.8 seconds later.
	for(const Column& column : {Column{"お茶語り", 1.3f, 200, 0.1f}, Column{name, 1.8f, 143, 0.9f}})
		fadeIn(putInto(*layer, {.text = VantoUtil::createVerticalJPString(column.text),
								   .font = fonts::styled,
								   .fontScale = column.scale,
								   .align = Align::Centre,
								   .centre = {column.x, y},
								   .colour = black,
								   .opacity = 0}),
			{.seconds = 0.3f, .delay = column.delay});
	after(2, [this] { allFinish(); });
}

void GachaMtgJingleView::allFinish()
{
	tell(done, memoryId_);
}
