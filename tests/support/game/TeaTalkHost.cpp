/*
 * Lays a black mask, a room and a talk over each other and steers them by the talk's events. The
 * end of the talk starts the capture; a finished capture or an invalid talk removes the whole.
 */
#include "TeaTalkHost.h"

#include "GameViewUtil.h"

bool TeaTalkHost::init(const Options& options)
{
	listenToTouches();
	add(GameViewUtil::createFadeMaskLayer(black));
	// The room comes first, so the talk lies over it and finds it there when it changes the
	// background.
	room_ = add(create<CreationRoom>(this));
	talk_ = add(create<KtMtgParserView>({.eventFilePath = options.eventFilePath, .isRemoveByParent = true}, this));
	talk_->onInit(0.2f);
	return true;
}

void TeaTalkHost::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<TeaTalkHost> events[] = {
		{KtMtgParserView::finished, &TeaTalkHost::onTalkEnd},
		{KtMtgParserView::invalid, &TeaTalkHost::onOver},
		{KtMtgParserView::changeChatBg, &TeaTalkHost::onChangeBackground},
		{KtMtgParserView::captureFinished, &TeaTalkHost::onOver},
		{KtMtgParserView::specialCaptureFinished, &TeaTalkHost::onOver},
	};
	hear(*this, events, event, data);
}
