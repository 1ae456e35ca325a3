/*
 * Plays one talk over black and ends the scene when the parser reports that it finished or that
 * the talk was invalid. Talks of the recipe kind also get a button that shows and hides the scroll
 * of the tale they belong to, which is found through the talk's file name.
 */
#include "DebugTalkScene.h"

#include "CreationManager.h"
#include "RecipeTableView.h"
#include "ScreenPlaces.h"
#include "TalkParserView.h"
#include "VantoStringParser.h"
#include "WorldLine.h"

#include <cmath>

namespace {
constexpr int recipeTalk = 8;

// "recipe/mt_KEY.vocht" tells of the tale with that key, of whatever age.
MTG_INFO taleOf(const std::string& path)
{
	std::string key = path;
	for(const std::string_view part : {"recipe/", ".vocht", "mt_"})
		key = VantoStringParser::removeSomeChara(key, part);
	// The first tale with the key wins, in the order of these ages; without a match the record
	// stays empty.
	for(const int age : {WorldLine::Kyoto, WorldLine::Heian, WorldLine::Shino})
		for(const MTG_INFO& tale : CreationManager::loadMtgMasterData(age, 0, true, -1))
			if(tale.talkKey == key)
				return tale;
	return {};
}
}

void DebugTalkScene::play()
{
	add(create<TalkParserView>(
			{.talkEventId = eventFilePath(), .firstDelay = 0, .basePosY = std::trunc(ScreenPlaces::middle()) + 40},
			this))
		->addBg(black);
	if(kind_ == recipeTalk)
		putDeveloperButton("Recipe", 280, [this] { onDrawRecipe(); });
}

void DebugTalkScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugTalkScene> events[] = {
		{TalkParserView::finished, &DebugTalkScene::finishScene},
		{TalkParserView::invalid, &DebugTalkScene::finishScene},
	};
	hear(*this, events, event, data);
}

void DebugTalkScene::onDrawRecipe()
{
	// The pointer is emptied while the scroll is removed, so the next press builds a new one.
	if(recipe_)
		return std::exchange(recipe_, nullptr)->remove();
	const auto scroll = create<RecipeTableView_Parts>({.drawType = RecipeTableView_Parts::Memo}, this);
	scroll->reDrawRecipe(taleOf(eventFilePath()));
	recipe_ = put({.view = scroll, .centre = {160, 100}});
}
