/*
 * Tries out lesson pages and portraits on one screen. A touch adds the next page from a fixed
 * order, while the buttons at the bottom change the portrait, its face, its visibility and the
 * ground behind it. The portrait stands on a layer of its own, so that it can be replaced without
 * touching the buttons. None is shown until the first press on one of the two buttons that change
 * the character.
 */
#include "DebugScene.h"

#include "CharaManager.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "TalkTutorialImage.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr std::array pages = {1, 2, 7, 3, 4, 5, 6, 8, 9, 11, 10, 12, 13, 14, 15, 16, 17, 18, 52, 19, 20, 21, 60, 65, 77,
	78, 99, 101, 105, 106, 108, 109, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 40, 41, 42, 43, 44, 45, 46, 47, 48, 49, 50,
	51, 53, 96, 54, 61, 66, 67, 68, 69, 70, 71, 72, 73, 74, 75, 76, 83, 84, 85, 86, 87, 88, 89, 90, 91, 92, 93, 94, 95,
	100, 102, 103, 104, 107, 110, 111, 112, 113, 114, 115, 116, 117};
// Of those who have a portrait; after them comes the second twin.
constexpr int lastPortrait = 16;
}

bool DebugScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	strengthen();
	ground_ = add(GameViewUtil::createFadeMaskLayer(black));
	stage_ = add(ViewHelper::createBaseLayer());
	addButtons();
	return true;
}

void DebugScene::strengthen()
{
	// The values are set, not added, so opening the scene again doesn't pile them up.
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
		CharaManager::sharedManager().change(charaId, [](CHARA_MASTER_BASE_INFO& record) {
			record.add_Hp = 200;
			record.add_Atk = 100;
			record.add_Dfc = 500;
		});
}

void DebugScene::addButtons()
{
	struct Tool
	{
		std::string_view text;
		void (DebugScene::*act)();
	};
	constexpr Tool tools[] = {{"前", &DebugScene::prevChara}, {"次", &DebugScene::nextChara},
		{"表情", &DebugScene::onChangeEye}, {"出入", &DebugScene::onFade}, {"白黒", &DebugScene::onChangeBg}};
	put({.text = "タップで次の頁", .fontSize = 18, .centre = {160, 75}, .colour = {128, 128, 128}});
	// The centres are 62 apart and the buttons 56 wide: 36, 98, 160, 222 and 284 across.
	for(int i = 0; const Tool& tool : tools)
	{
		put({.view = ViewHelper::createDebugStringButton(
				 tool.text, [this, act = tool.act] { (this->*act)(); }, 0, {56, 40}),
			.centre = {36 + 62 * i, 30}});
		++i;
	}
}

void DebugScene::onTouchEnded(const Touch&)
{
	// It goes on there when the scene is opened again.
	static size_t next = 0;
	// The remainder leads back to the first page after the last.
	add(create<TalkTutorialImage>({.pageId = pages[next++ % pages.size()], .isRemoveByParent = false}));
}

// --- The portrait

void DebugScene::nextChara()
{
	const bool isLast = charaId_ == CharaManager::secondTwin;
	// From 0, where nobody is shown yet, this goes to 1. Number 16 is followed by the second twin,
	// and the twin by 1 again.
	changeChara(isLast ? 1 : charaId_ == lastPortrait ? CharaManager::secondTwin : charaId_ + 1);
}

void DebugScene::prevChara()
{
	const bool isLast = charaId_ == CharaManager::secondTwin;
	changeChara(isLast ? lastPortrait : charaId_ <= 1 ? CharaManager::secondTwin : charaId_ - 1);
}

void DebugScene::changeChara(int charaId)
{
	charaId_ = charaId;
	// The old portrait goes with the layer's children, so portrait_ has to be set anew at once.
	stage_->removeAllChildren();
	portrait_ = stage_->add(create<FullCharaView>({.charaId = charaId, .sizeCoef = 0.6f}));
	portrait_->setPosForFaceCenter({160, 430}, {0.5f, 1}, false);
}

void DebugScene::onFade()
{
	if(portrait_)
		portrait_->viewFade(!portrait_->visible());
}

void DebugScene::onChangeEye()
{
	constexpr int eyes = 6;
	constexpr int mouths = 5;
	if(!portrait_)
		return;
	// Both run from 1 and wrap on their own: eyes 6 go to 1, mouths 5 go to 1. As 6 and 5 share no
	// factor, 30 presses show every pairing.
	eyeState_ = eyeState_ % eyes + 1;
	mouthState_ = mouthState_ % mouths + 1;
	portrait_->reDrawEye(eyeState_);
	portrait_->reDrawMouse(mouthState_);
}

void DebugScene::onChangeBg()
{
	ground_->setColour(ground_->colour() == black ? white : black);
}
