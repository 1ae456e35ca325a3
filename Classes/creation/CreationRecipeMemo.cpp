/*
 * Cuts the key words out of one hint by their positions and lists them on a small window above the
 * tool list, with a button that removes it.
 */
#include "CreationRecipeMemo.h"

#include "CommonEffectCreator.h"
#include "CreationCalc.h"
#include "CreationManager.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr float width = 150;
constexpr float height = 50;
constexpr float lineHeight = 15;
}

bool CreationRecipeMemo::init(const Options& options)
{
	ViewHelper::setContentSize(this, width, height);
	setAnchor({0, 0});
	ViewHelper::setOrigin(this, 0, CreationCalc::getCreationInstListHeight() + 5, true);
	put({.picture = "Images/creation/creation_memo_window.png",
		.size = {width, height},
		.origin = {0, height},
		.opacity = 220});
	const auto& words = options.hint.positions;
	// The more words, the higher the first line, so that the block stays about centred: three
	// words start at 0.8 * 50 = 40 and go on at 25 and 10.
	float y = height * (words.size() <= 1 ? 0.5f : words.size() == 2 ? 0.65f : 0.8f);
	for(const auto& [start, count] : words)
	{
		const std::string word = "・" + VantoUtil::createMultiSubStr(options.hint.text, start, count);
		// A long word is fitted into 140, which leaves 5 free on either side.
		ViewHelper::fitIntoWidth(
			put({.text = word, .fontSize = 12, .centre = {width / 2, y}, .colour = {80, 0, 0}}), width - 10);
		y -= lineHeight;
	}
	put({.picture = "Images/common/common_batsu_button.png",
		.size = {40, 40},
		.centre = {width + 20, height / 2},
		.opacity = 200,
		.onPress = [this] { execRemove(); }});
	CommonEffectCreator::createCE_HugeParticle_Rect(
		this, {width / 2, height / 2}, 0.8f, {0.5f, 0.5f}, {255, 255, 200}, 0);
	setOpacity(0);
	fadeIn(this);
	return true;
}

void CreationRecipeMemo::execRemove()
{
	SoundProManager::sharedManager().playCommonButtonCancelSE(false);
	remove();
}
