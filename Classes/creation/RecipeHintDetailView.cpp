/*
 * Draws the slip for one tale: window, hint and, above the hint, a title narrowed to fit. Title
 * and hint label are made by static methods that need only the loaded tale, so they can be used
 * without this view.
 */
#include "RecipeHintDetailView.h"

#include "CreationManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

bool RecipeHintDetailView::init(int mtgId)
{
	const float middle = ScreenPlaces::middle();
	const MTG_INFO tale = CreationManager::loadSingleMtgInfo(mtgId);
	put({
		{.picture = "Images/recipe/recipe_detail_window.png", .size = {320, 140}, .centre = {160, middle}},
		{.view = createHintLabel(tale, 17), .centre = {160, middle - 15}},
	});
	ViewHelper::fitIntoWidth(put({.text = titleOf(tale),
								 .font = fonts::styled,
								 .fontScale = 0.8f,
								 .centre = {160, middle + 35},
								 .colour = {30, 20, 10}}),
		290);
	return true;
}

std::string RecipeHintDetailView::titleOf(const MTG_INFO& tale)
{
	return tale.state == MTG_INFO::Done ? "No" + std::to_string(tale.id) + " " + tale.title
										: CreationManager::createUnknowMtgTitle(tale);
}

Ref<Label> RecipeHintDetailView::createHintLabel(const MTG_INFO& tale, float size)
{
	constexpr Colour ink = {30, 30, 30};
	constexpr Colour red = {200, 0, 0};
	Ref<Label> label = ViewHelper::createTTFLabel(tale.hint.text, fonts::mincho, white, size);
	// Each letter has its own colour.
	label->setCascadesColour(false);
	const auto paint = [&label](int start, int count, Colour colour) {
		// Covers start up to but not including start + count: 2 and 3 paint letters 2, 3 and 4.
		// Places without a letter are skipped.
		for(int i = start; i < start + count; ++i)
			if(Node* letter = label->letter(i))
				letter->setColour(colour);
	};
	// Ink goes over the whole text first; the red runs must follow, or they would be painted over.
	paint(0, label->length(), ink);
	for(const MTG_RECIPE_HINT_STR_POS& run : tale.hint.positions)
		paint(run.start, run.count, red);
	return label;
}
