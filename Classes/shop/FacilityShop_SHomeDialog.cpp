/*
 * Asks for consent to one HOUSE_UPGRADE and shows what it costs. At the highest level only the
 * title appears and yes is forbidden; otherwise the note and the cost follow, and yes is forbidden
 * when something is missing. Nothing is paid here: that is left to the caller's onAgreed.
 */
#include "FacilityShop_SHomeDialog.h"

#include "ViewHelper.h"
#include "YoikuManager.h"

namespace {
constexpr Colour pale = {255, 255, 200};

std::string charmStocks()
{
	std::string text = "※現在　";
	// Elements 1 to 3 share the first line; the break before element 4 starts the second.
	for(int element = 1; element <= YoikuManager::gofuKinds; ++element)
		text += (element == 1      ? ""
					: element == 4 ? "、\n"
								   : "、") +
				YoikuManager::getYoikuFoodAttrName(element, true) + std::to_string(YoikuManager::getGofuStock(element));
	return text;
}
}

bool FacilityShop_SHomeDialog::init(const Options& options)
{
	const HOUSE_UPGRADE upgrade = HOUSE_UPGRADE::of(options.kind);
	const std::string title = upgrade.title();
	if(!SimpleDialogYesNoView::init({.height = 230,
		   .headline = {title, upgrade.isHighest ? 0.0f : 75.0f, 0.7f},
		   .yesButtonName = "exec",
		   .bgOpacity = 200,
		   .onAgreed = options.onAgreed,
		   .onRefused = options.onRefused}))
		return false;
	// Has to return before addCost(), which reads the first entry of a cost that is empty at the
	// highest level.
	if(upgrade.isHighest)
		return forbidYes(), true;
	put({.text = upgrade.note(), .fontSize = 15, .centre = {160, top() - 100}, .colour = pale});
	addCost(upgrade.cost);
	if(upgrade.cost.missing().isNothing())
		return true;
	forbidYes();
	put({.text = "不足", .font = fonts::styled, .centre = {32, bottom() + 46}, .colour = {255, 0, 0}});
	return true;
}

void FacilityShop_SHomeDialog::addCost(const Cost& cost)
{
	// Only the first entry is looked at, and charms end the method early. This fits prices that
	// are either charms alone or orbs with tea grounds. One number can stand for all elements
	// because costOf() gives each the same.
	const bool hasCharms = cost.things.begin()->first.kind == Thing::Charm;
	const bool isOneLine = hasCharms || cost.things.size() == 1;
	// Two lines start at 150 and 170 below the top; a single one takes the lower place.
	float y = top() - (isOneLine ? 170 : 150);
	const auto line = [&](const Child& icon, Size size, const std::string& text) {
		Child placed = icon;
		placed.size = size;
		placed.centre = {100, y};
		put(placed);
		put({.text = text, .font = fonts::styled, .fontScale = 0.6f, .origin = {115, y}, .anchor = {0, 0.5f}});
		y -= 20;
	};
	const auto held = [](int kind) { return "(所持" + std::to_string(Thing{kind}.held()) + ")"; };
	if(hasCharms)
	{
		line({.picture = "Images/yoiku/gofu_icon_base.png"}, {12, 20},
			"全五行の護符x" + std::to_string(cost.things.begin()->second));
		// Three kinds stand in a line, and with hundreds of each it would run out of the window.
		ViewHelper::fitIntoWidth(
			put({.text = charmStocks(), .fontSize = 12, .origin = {115, y + 6}, .colour = pale}), 200);
		return;
	}
	if(const auto orbs = cost.things.find({Thing::RainbowOrb}); orbs != cost.things.end())
		line({.frame = "common_nijitama_icon.png"}, {20, 20},
			"虹の珠x" + std::to_string(orbs->second) + held(Thing::RainbowOrb));
	if(const auto grounds = cost.things.find({Thing::TeaGrounds}); grounds != cost.things.end())
		line({.picture = "Images/common/common_yunomi_icon.png"}, {20, 20},
			"五行の茶粕x" + std::to_string(grounds->second) + held(Thing::TeaGrounds));
}
