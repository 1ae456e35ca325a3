/*
 * Puts a tea talk into the creation room and steers by the events that the talk sends. When the
 * talk is over, captureAfterChat_ decides between showing what it teaches and ending the scene. A
 * special result opens a view of its own, whose end also ends the scene.
 */
#include "DebugChatScene.h"

#include "CreationCalc.h"
#include "CreationRoom.h"
#include "HeianKtCaptureView.h"
#include "KtMtgParserView.h"

#include <array>

void DebugChatScene::play()
{
	// Room and talk get tags because later methods find them by these and not by kept pointers.
	auto* room = add(create<CreationRoom>(this), ownZ, RoomTag);
	room->createCreationSet();
	room->gotoChatMode();
	add(create<KtMtgParserView>({.eventFilePath = eventFilePath(), .firstDelay = 0.2f}, this), ownZ, TalkTag)
		->onInit(0.5f);
	put(brushEdge(CreationCalc::getCreationRoomPos().y + 160));
}

void DebugChatScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugChatScene> events[] = {
		{KtMtgParserView::finished, &DebugChatScene::onChatFinish},
		{KtMtgParserView::invalid, &DebugChatScene::finishScene},
		{KtMtgParserView::changeChatBg, &DebugChatScene::onChangeBackground},
		{KtMtgParserView::captureFinished, &DebugChatScene::finishScene},
		{KtMtgParserView::specialCaptureFinished, &DebugChatScene::onSpecialMtg},
		{HeianKtCaptureView::finished, &DebugChatScene::finishScene},
	};
	hear(*this, events, event, data);
}

void DebugChatScene::onChangeBackground(int background)
{
	child<CreationRoom>(RoomTag)->changeChatBg(background);
}

void DebugChatScene::onChatFinish()
{
	if(captureAfterChat_)
		gotoCaptureMode();
	else
		finishScene();
}

void DebugChatScene::gotoCaptureMode()
{
	// The same talk view shows the capture, so it must still be there; its captureFinished event
	// then ends the scene.
	child<KtMtgParserView>(TalkTag)->execCaptureKtMode(0.6f);
}

void DebugChatScene::onSpecialMtg(int kind)
{
	struct Result
	{
		int mtgId = 0;
		int mode = 0;
	};
	// An example of each.
	constexpr std::array results = {Result{89, HeianKtCaptureView::AttackOrDefence},
		Result{83, HeianKtCaptureView::AttackOrDefence}, Result{83, HeianKtCaptureView::SomeHp}};
	// Kinds count from 1 and rows from 0: kind 3 takes the last row, 83 with SomeHp. Any other
	// kind has no example, so the scene ends instead of waiting for a view that never opens.
	if(kind < 1 || kind > std::ssize(results))
		return finishScene();
	const Result& result = results[static_cast<size_t>(kind) - 1];
	add(create<HeianKtCaptureView>({.mtgId = result.mtgId, .mode = result.mode}, this))->onStart(0.5f);
}
