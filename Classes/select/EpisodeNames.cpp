/*
 * Adds to a stage's name the word for its step: nothing for a single stage, a kanji number when
 * there are more than three.
 */
#include "EpisodeNames.h"

#include "VantoUtil.h"

std::string episodeName(const QUEST_STAGE_INFO& stage, int count, EpisodeStyle style)
{
	constexpr int mostNamed = 3;
	std::string word;
	// Of two stages, step 2 is 後編; of three it is 中編.
	if(count > mostNamed)
		word = (style == EpisodeStyle::TitleCard ? "其の" : "") + VantoUtil::convertNumberToKanji(stage.stepNo, true);
	else if(count > 1)
		word = stage.stepNo == 1 ? "前編" : stage.stepNo == count ? "後編" : "中編";
	const std::string name = stage.name();
	return word.empty() ? name : name + (style == EpisodeStyle::Dialog ? "・" : " ") + word;
}
