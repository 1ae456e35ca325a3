/*
 * Draws a small table of the charms: for each kind an icon, the stock beside it and, a little
 * higher, the cost of the present meal. Both numbers live in arrays whose index is the kind less
 * one. init makes the labels and resetAll fills them; later the stock is read from YoikuManager at
 * each reDrawStock, while the costs are handed in by the owner.
 */
#include "YoikuGofuListView.h"

#include "CommonIcon.h"
#include "CreationCalc.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view digits = "app_fonts/mincho_frame_bold_font.fnt";
constexpr Size size = {180, 60};
// By kind.
constexpr std::array<Vec2, YoikuManager::gofuKinds> places = {{{40, 40}, {84, 40}, {40, 16}, {84, 16}, {128, 16}}};
}

bool YoikuGofuListView::init()
{
	ViewHelper::setContentSize(this, size.width, size.height);
	put({
		{.picture = "Images/common/common_white_rect_no_edge_h.png",
			.size = size,
			.centre = {90, 30},
			.colour = black,
			.opacity = 180},
		{.text = "護\n符\n残\n力", .font = fonts::styled, .fontScale = 0.3f, .centre = {18, 30}},
	});
	for(size_t i = 0; i < places.size(); ++i)
	{
		const Vec2 place = places[i];
		const int kind = static_cast<int>(i) + 1;
		put({.view = create<CommonIcon>({.drawSize = 24, .iconType = CommonIcon::PremiumOrb + kind}), .centre = place});
		stocks_[i] = put<Label>({.font = digits, .fontScale = 0.65f, .origin = place + Vec2{8, 6}});
		costs_[i] =
			put<Label>({.font = digits, .fontScale = 0.58f, .origin = place + Vec2{10, 15}, .colour = {255, 128, 128}});
	}
	setAnchor({0, 0});
	ViewHelper::setOrigin(this, -10, CreationCalc::getCreationInstListHeight() + 5, true);
	resetAll();
	return true;
}

void YoikuGofuListView::resetAll()
{
	setCostInfo({});
	reDrawStock();
}

void YoikuGofuListView::setCostInfo(const std::map<int, int>& costs)
{
	for(size_t i = 0; i < costs_.size(); ++i)
	{
		const int count = valueOf(costs, static_cast<int>(i) + 1);
		// A kind that costs nothing shows no red number. With a cost of 3 for kind 2, only
		// costs_[1] is seen, as "- 3".
		costs_[i]->setVisible(count != 0);
		costs_[i]->setText("- " + std::to_string(count));
	}
}

void YoikuGofuListView::reDrawStock()
{
	for(size_t i = 0; i < stocks_.size(); ++i)
		stocks_[i]->setText("x" + std::to_string(YoikuManager::getGofuStock(static_cast<int>(i) + 1)));
}
