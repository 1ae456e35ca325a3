/*
 * Looks up in the saved tutorial state what the player has learnt and which lesson is due next.
 */
#include "Lesson.h"

#include "VantoGameData.h"

bool isTaught(int lesson)
{
	return VantoGameData::getTutorialReadState(lesson) != 0;
}

int lessonAt(Lesson::Place place, Lesson::Term term, int id)
{
	for(const GAME_TUTORIAL_INFO& lesson : VantoGameData::getCurrentValidTutorial(place))
		if(!term || valueOf(lesson.unlockTerms, term) == id)
			return lesson.id;
	return 0;
}
