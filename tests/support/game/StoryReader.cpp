/*
 * Touches the page every 0.3 seconds of game time, or the first button while a question is open.
 */
#include "StoryReader.h"

#include "Button.h"
#include "Driver.h"
#include "TextEventChoiceView.h"
#include "TextEventView.h"

bool readStory(Driver& game, double seconds)
{
	constexpr double glance = 0.3;
	for(; seconds > 0 && game.find<TextEventView>(); seconds -= glance)
	{
		game.wait(glance);
		const TextEventChoiceView* question = game.find<TextEventChoiceView>();
		game.tap(question ? game.centre(*question->all<Button>().front()) : Vec2{160, 250});
	}
	// A story that ends just as the time runs out counts as not ended.
	return seconds > 0;
}
