/*
 * Builds two rows of buttons from one table of effects: the upper plays an effect's own file, the
 * lower a section of the file shared by its kind. Both lead to play(), which empties the stage
 * before it puts up a new animation, so no two are seen together.
 */
#include "DebugPCheckScene.h"

#include "Animation.h"
#include "GameFiles.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

struct DebugPCheckScene::Effect
{
	std::string_view name;
	std::string_view allOfItsKind;
};

const DebugPCheckScene::Effect DebugPCheckScene::effects[] = {
	{"par_lv4", "/Effects/all_bt_effect/bt_eft_player.sam"},
	{"ea_hamono", "/Effects/all_bt_effect/bt_eft_enem.sam"},
	{"heal_lv4", "/Effects/all_bt_effect/bt_eft_sup.sam"},
};

namespace {
constexpr std::string_view effectSheet = "Images/effect_images/ce_image_sheet.plist";
}

bool DebugPCheckScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	hold(effectSheet);
	for(const Effect& effect : effects)
		hold(VantoGameData::createZulDataPath(effect.allOfItsKind));
	addRow("個別再生", 170, true);
	addRow("インデックス再生", 50, false);
	stage_ = add(ViewHelper::createBaseLayer());
	return true;
}

void DebugPCheckScene::addRow(std::string_view title, float y, bool isSingle)
{
	put({.text = title, .fontSize = 20, .origin = {20, y + 60}});
	for(int i = 0; const Effect& effect : effects)
	{
		// The effect is captured by reference, which works because the table is static and
		// outlives the buttons.
		put({.view = ViewHelper::createDebugStringButton(
				 "Eft" + std::to_string(i + 1), [this, &effect, isSingle] { play(effect, isSingle); }, 0, {80, 40}),
			.centre = {60 + 100 * i, y}});
		++i;
	}
}

void DebugPCheckScene::play(const Effect& effect, bool isSingle)
{
	// A remainder of 0 shifts by -49 and one of 98 by 49, so repeated presses land in different
	// places.
	const auto somewhere = [] { return static_cast<float>(Random::next() % 99 - 49); };
	const std::string path = isSingle ? VantoGameData::getResourceFullPath(
											"battle/atk/" + std::string(effect.name) + ".sam", GameFiles::Effects)
									  : VantoGameData::createZulDataPath(effect.allOfItsKind);
	stage_->removeAllChildren();
	const auto animation = create<Animation>(path, effectSheet);
	// The stage then stays empty, as the previous effect is already gone.
	if(!animation)
		return;
	stage_->put({.view = animation, .centre = {160 + somewhere(), ScreenPlaces::middle() + somewhere()}});
	// Set before play(), so that the first section's end already stops the animation.
	animation->onSectionEnd = [](Animation& ended, const std::string&) { ended.setAnimationPaused(true); };
	// An own file is played by the section "eft1", a shared one by the effect's name, such as
	// "heal_lv4".
	animation->play(isSingle ? "eft1" : effect.name);
}
