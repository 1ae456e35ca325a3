/*
 * Asks for a chapter and then for a stage, with two lists that follow each other in the same
 * layer. chapter_ tells which list is open: it is 0 until a chapter is chosen. The second choice
 * reports both numbers and removes the layer.
 */
#include "DQM_SelectChapterView.h"

#include "DebugTextListView.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"

bool DQM_SelectChapterView::init(const Options& options)
{
	std::vector<std::string> titles;
	for(int chapter = 1; chapter <= QuestManager::chapterCount; ++chapter)
		titles.push_back(std::to_string(chapter) + " " + QuestManager::getChapterTitleName(chapter));
	// Rows count from 0 and chapters from 1, so chapter 3 is marked in row 2.
	list_ = add(create<DebugTextListView>({.rows = titles, .inUse = options.chapter - 1}, this));
	return true;
}

void DQM_SelectChapterView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DQM_SelectChapterView> events[] = {
		{DebugTextListView::chosen, &DQM_SelectChapterView::onChosen}};
	// The lists go by themselves; nothing is left then.
	if(event == CommonTableView::closed)
		fadeAway(this);
	else
		hear(*this, events, event, data);
}

void DQM_SelectChapterView::onChosen(int row)
{
	if(chapter_)
	{
		tell(selected, chapter_, stageIds_[static_cast<size_t>(row)]);
		return remove();
	}
	chapter_ = row + 1;
	showStages();
}

void DQM_SelectChapterView::showStages()
{
	std::vector<std::string> titles;
	for(const QUEST_STAGE_INFO& stage : QuestStageFiles::loadQuestChapterStageList(chapter_, 0))
		if(stage.isQuest)
		{
			// Grows in step with the titles, because stages without a quest are left out and a row
			// alone doesn't give the stage.
			stageIds_.push_back(stage.stageId);
			titles.push_back(std::to_string(stage.stageId) + " " + stage.name());
		}
	std::exchange(list_, nullptr)->remove();
	list_ = add(create<DebugTextListView>({.rows = titles}, this));
}
