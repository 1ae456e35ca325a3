/*
 * Opens the chosen diary page and goes back to the browser when its view has finished.
 */
#include "DebugHarunoteScene.h"

#include "HarunoteView.h"
#include "VantoUtil.h"

void DebugHarunoteScene::play()
{
	// The path holds an id in digits.
	add(create<HarunoteView>({.noteId = VantoUtil::toInt(eventFilePath())}, this));
}

void DebugHarunoteScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugHarunoteScene> events[] = {{HarunoteView::finished, &DebugHarunoteScene::finishScene}};
	hear(*this, events, event, data);
}
