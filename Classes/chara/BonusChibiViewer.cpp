/*
 * Shows a small figure in a room with three buttons, each of which leads one feature of the figure
 * through a list of states. addCycle stores a Cycle and gives its button the position in cycles_;
 * onButton moves that cycle on, calls the figure's method kept in it and rewrites the label. The
 * figure has to exist before a button is pressed, and rise_ has to be set before anything is
 * placed.
 */
#include "BonusChibiViewer.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "MiniCharaFlashView.h"
#include "ScreenPlaces.h"

#include <algorithm>

// The layout is made for a height of 568, and a higher window lifts it by half of the surplus: 668
// gives a rise_ of 50, while 500 gives 0 and not -34.
bool BonusChibiViewer::init(const Options& options)
{
	// In the middle of a high window.
	rise_ = std::max((ScreenPlaces::getScreenTop() - 568) / 2, 0.0f);
	drawRoom();
	figure_ = put<MiniCharaFlashView>(
		{.view = create<MiniCharaFlashView>({.charaId = options.charaId, .drawScale = 0.6f}, this),
			.centre = {160, 360 + rise_},
			.anchor = {0.5f, 0}});
	figure_->setUpdating(false);
	figure_->setLoopState(true);
	figure_->onFadeIn(false);

	// The ids are what the figure's methods take and may leave out numbers. The button counts
	// positions in the list, so after id 3 comes id 5.
	addCycle({.title = "目",
				 .states = {{1, "通常"}, {2, "閉じる"}, {3, "細める"}, {5, "向き変え"}, {6, "笑顔"}},
				 .show = &MiniCharaFlashView::setCharaEye},
		{150, 210});
	addCycle({.title = "口",
				 .states = {{1, "通常"}, {2, "しゃべる"}, {3, "笑顔"}, {5, "閉じる"}},
				 .show = &MiniCharaFlashView::setCharaMouth},
		{280, 155});
	Cycle body = {.title = "体", .states = {{1, "通常"}, {6, "座る"}}, .show = &MiniCharaFlashView::execMotion};
	// Three of them have a habit of their own.
	if(options.charaId == 1 || options.charaId == 5)
		body.states.push_back({16, "特殊"});
	if(options.charaId == 9)
		body.states.push_back({26, "特殊"});
	addCycle(std::move(body), {140, 100});
	addFooter();
	appear();
	return true;
}

void BonusChibiViewer::drawRoom()
{
	constexpr Colour ground = {30, 0, 0};
	// Below it are the buttons.
	const float lowerEdge = 246 + rise_;
	put({
		{.view = GameViewUtil::createFadeMaskLayer(ground)},
		{.picture = "Images/creation/cbg/creation_room_wall_ima.png", .size = {320, 140}, .origin = {0, 500 + rise_}},
		{.picture = "Images/creation/cbg/creation_room_floor_tatami.jpg",
			.size = {320, 162},
			.origin = {0, 360 + rise_}},
		{.picture = "Images/util/common_shadow.png", .size = {120, 40}, .centre = {160, 295 + rise_}},
		brushEdge(500 + rise_),
		{.picture = "Images/util/simple_white_poly.png",
			.size = {322, lowerEdge},
			.origin = {-1, lowerEdge},
			.colour = ground},
		brushEdge(lowerEdge),
	});
}

void BonusChibiViewer::addCycle(Cycle cycle, Vec2 button)
{
	// Taken before push_back, this is the position that the cycle is about to get. The button
	// captures the number and not a reference, because the vector may move its elements when it
	// grows.
	const size_t number = cycles_.size();
	button.y += rise_;
	put({.view =
			 create<CommonJewelButton>({.size = 60, .name = "change", .onPress = [this, number] { onButton(number); }}),
		.centre = button});
	cycle.label = put<Label>({.text = " ", .fontSize = 15, .centre = button - Vec2{73, 0}});
	reDrawLabel(cycle);
	cycles_.push_back(std::move(cycle));
}

void BonusChibiViewer::onButton(size_t number)
{
	Cycle& cycle = cycles_[number];
	// After the last state comes the first again: with five states, index 4 goes to 0. The list
	// must not be empty, or the remainder would divide by zero.
	cycle.index = (cycle.index + 1) % cycle.states.size();
	(figure_->*cycle.show)(cycle.states[cycle.index].id);
	reDrawLabel(cycle);
}

void BonusChibiViewer::reDrawLabel(const Cycle& cycle)
{
	cycle.label->setText(std::string(cycle.title) + "\n　" + std::string(cycle.states[cycle.index].name));
}
