/*
 * Draws one tool's card over a band across the screen: icon, values, the parts it is made of and
 * its description. `init` keeps the options and waits; `onStart` then chooses one height from
 * which band, contents and touch mark are all placed. The touch is asked for last, and `onTap`
 * closes the card and sends the tool's id along.
 */
#include "InstDetailView.h"

#include "CutInBand.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int bandSize = 5;

std::string_view titleOf(int viewMode)
{
	switch(viewMode)
	{
	case InstDetailView::Learned:
		return "霊具習得";
	case InstDetailView::RecipeLearned:
		return "霊具製法習得";
	case InstDetailView::Built:
		return "霊具開化";
	default:
		return "";
	}
}
}

bool InstDetailView::init(const Options& options)
{
	// Copied because `onStart` and `onTap` run later, when the caller's options may be gone.
	options_ = options;
	after(options.delay, [this] { onStart(); });
	return true;
}

void InstDetailView::onStart()
{
	const int mode = options_.viewMode;
	// From the band's middle to the title's upper edge: a low window shows that, too.
	constexpr float upperHalf = 200;
	// And down to the mark that asks for a touch: below the stroke, but above the shop's purse.
	constexpr float toMark = 174;
	constexpr float lowestMark = 56;
	// The lower of two heights wins: the middle of the screen, 40 points less for `Built`, or the
	// highest place at which the title still fits under the banner.
	const float y = std::min(std::floor(ScreenPlaces::middle()) - (mode == Built ? 40.0f : 0.0f),
		ScreenPlaces::getScreenTop() - VantoScreenConfig::bannerHeight - upperHalf);
	if(mode != RecipeLearned)
		// Dark enough for the title, which stands over a list of paper.
		veil(black, 190);
	CutInBand{.sizeClass = bandSize, .middle = y, .title = titleOf(mode)}.addTo(*this);
	drawContents(ItemManager::getItemInfo(options_.instId), y);
	if(options_.hasDrum)
		SoundProManager::sharedManager().playSe("Sounds/se/evt/se_ev_wadaiko.mp3", true);
	// The mark follows the band within limits: a band at 250 puts it at 76, one at 220 would give
	// 46 and is raised to 56, one at 300 would give 126 and is lowered to 100.
	const float markY = std::clamp(y - toMark, lowestMark, 100.0f);
	after(mode == Learned || mode == RecipeLearned ? 1.0f : 0.3f, [=, this] { askForTap({160, markY}); });
}

void InstDetailView::drawContents(const ITEM_INFO& tool, float y)
{
	// The height of the large icon, from which the other contents are measured. With a single part
	// the list is short, so everything starts 20 points lower.
	const float g = GameViewUtil::getCutInSizeH(bandSize) * 0.27f + y - (tool.materialIds.size() == 1 ? 20.0f : 0.0f);
	View* layer = add(ViewHelper::createBaseLayer());
	layer->setOpacity(0);
	fadeIn(layer, {.delay = 0.15f});
	const auto addIcon = [layer](int size, int itemId, Vec2 place) {
		layer->put<MtgItemIcon>({.view = create<MtgItemIcon>(size), .centre = place})->reDrawIcon(itemId);
	};
	addIcon(70, tool.itemId, {65, g});
	layer->put({
		{.text = tool.name, .font = fonts::styled, .fontScale = 0.8f, .origin = {115, g + 24}},
		{.text = "経験値：" + std::to_string(tool.hnExp),
			.font = fonts::styled,
			.fontScale = 0.6f,
			.origin = {115, g - 5},
			.colour = {255, 230, 255}},
		{.text = "生成に必要な霊具", .font = fonts::styled, .fontScale = 0.5f, .origin = {35, g - 40}},
	});
	// The last age's have six digits.
	ViewHelper::fitIntoWidth(layer->put({.text = "霊力値：" + std::to_string(tool.hnMoney),
								 .font = fonts::styled,
								 .fontScale = 0.6f,
								 .origin = {215, g - 5}}),
		98);
	Vec2 place = {85, g - 70};
	for(const int partId : tool.materialIds)
	{
		addIcon(30, partId, place);
		layer->put({.text = ItemManager::getItemInfo(partId).name,
			.font = fonts::styled,
			.fontScale = 0.6f,
			.origin = {place.x + 25, place.y},
			.anchor = {0, 0.5f}});
		// Rows step down and a little to the right: 85, 90, 95 across for three parts. After the
		// loop `place` lies below the last row, so the description hangs under the list whatever
		// its length.
		place += {5, -20};
	}
	layer->put({.text = ItemManager::getItemDetailDescFromId(tool.itemId),
		.fontSize = 15,
		.origin = {160, place.y - 5},
		.anchor = {0.5f, 1}});
}

void InstDetailView::onTap()
{
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel2.mp3", true);
	close({.tell = options_.isRemoveByParent ? Tell::AndStay : Tell::First}, closed, options_.instId);
}
