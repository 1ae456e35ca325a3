/*
 * Shows a modal list of tales with a heading and a back button. Choosing a tale tells chosen and
 * then closes the list, while the back button closes it without a choice; both arrive through
 * eventFromView.
 */
#include "CreationRecipeListView.h"

#include "CommonFooterBar.h"
#include "GameViewUtil.h"
#include "RecipeTableView.h"
#include "ScreenPlaces.h"

#include <algorithm>

bool CreationRecipeListView::init(const Options& options)
{
	const float top = ScreenPlaces::convert480HeightToScreenHeight(480, true);
	add(GameViewUtil::createFadeMaskLayer({30, 0, 0}, 220));
	// The table begins 30 below the top, which leaves room for the heading.
	add(create<RecipeTableView>({.drawType = RecipeTableView_Parts::Memo, .tales = options.tales}, this))
		->setTop(top - 30);
	put({.picture = "Images/common/fude/fude_pattern5.png", .size = {320, 40}, .origin = {0, top}, .colour = black});
	Node* heading = put(
		{.text = "ゾルムたちの声", .font = fonts::styled, .fontScale = 0.6f, .origin = {10, top - 5}, .opacity = 0});
	GameViewUtil::execFadeAndMove(heading, heading->position() + Vec2{10, 0}, 255, 0.5f);
	// An empty list also gets this message, since none_of is true when there is nothing to test.
	// Tales in a state other than Opened don't prevent it.
	if(std::none_of(options.tales.begin(), options.tales.end(),
		   [](const MTG_INFO& tale) { return tale.state == MTG_INFO::Opened; }))
		put({.text = "今は、誰の声も聞こえません。",
			.fontSize = 16,
			.align = Align::Centre,
			.centre = {160, ScreenPlaces::getDialogCenter()}});
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}}, this)});
	appear();
	return true;
}

void CreationRecipeListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<CreationRecipeListView> events[] = {
		{CommonFooterButton1::pressed, &CreationRecipeListView::onBack},
		{RecipeTableView::recipeButton, &CreationRecipeListView::onChosen},
	};
	hear(*this, events, event, data);
}

void CreationRecipeListView::onChosen(int mtgId)
{
	// Once the list is closing, by a choice or by the back button, a further press on a tale is
	// dropped, so chosen is told at most once.
	if(closing())
		return;
	tell(chosen, mtgId);
	close(closed);
}
