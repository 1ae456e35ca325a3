/*
 * Builds the scenery around a battle: the red background, the wave counter, the cover of the lower
 * half and the lines of script. Positions come from BattleCalc, so the layers keep to the edges of
 * the fighters' area. Most parts are created hidden in init and appear by later calls, such as
 * execEnemyEncounter or drawDeckBg. The layers keep plain pointers to views they have put in
 * place, and a view set to RemoveAtEnd goes by itself.
 */
#include "BattleStageLayers.h"

#include "BattleCalc.h"
#include "CommonEffectCreator.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "Label.h"
#include "MagicLineView.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view runningText = "battle/battle_okm/battle_okm_text.sam";
constexpr std::string_view countFont = "app_fonts/mincho_battle_count.fnt";
constexpr Colour countColour = {255, 200, 200};

// The text repeats until its loopMode is changed to RemoveAtEnd, which is how the layers below let
// it run out.
Ref<SimpleFlashEffectView> createText(float scale, float speed, float delay)
{
	const auto text = create<SimpleFlashEffectView>({.filePath = runningText});
	text->loopMode = SimpleFlashEffectView::Repeat;
	text->setEffectScale(ViewHelper::getScalePosX(scale));
	text->setEffectSpeed(speed);
	text->playDefault(delay);
	return text;
}
}

bool QuestBattleBg::init()
{
	const float top = BattleCalc::getBattleAreaTopY();
	const Size size = BattleCalc::getBattleAreaSize();
	put({.picture = "Images/common/common_gradation_image.png",
		.size = size,
		.origin = {0, top},
		.colour = {100, 10, 10}});
	petals_ = add(create<SakuraBgHView>({.speed = 0.5f}));
	petals_->setSakuraColor({128, 0, 0});
	const auto text = createText(0.8f, 0.4f, 0);
	text_ = text.get();
	put({.view = text, .centre = {160, top - 130}});
	// Stays hidden until execEnemyEncounter fades it in.
	setVisible(false);
	return true;
}

void QuestBattleBg::execEnemyEncounter()
{
	setVisible(true);
	// Made visible but clear first, so that the fade starts from nothing.
	setOpacity(0);
	fadeIn(this, {.seconds = 0.3f});
}

void QuestBattleBg::onPauseAnim()
{
	petals_->onPauseAnim();
	// The text may be gone after onAllBattleFinish, while the petals last as long as the layer.
	if(text_)
		text_->pauseEffect();
}

void QuestBattleBg::onResumeAnim()
{
	petals_->onResumeAnim();
	if(text_)
		text_->resumeEffect();
}

void QuestBattleBg::onAllBattleFinish()
{
	// The pointer is given up at the same moment, because the view will remove itself at the end
	// of its run; a later pause must not touch it. A second call does nothing.
	if(text_)
		std::exchange(text_, nullptr)->loopMode = SimpleFlashEffectView::RemoveAtEnd;
}

bool QuestBattleCount::init()
{
	const float top = BattleCalc::getBattleAreaTopY();
	// To the right of three icons on the uppermost member's window.
	word_ = put<Label>({.text = "戦",
		.font = countFont,
		.fontScale = 0.9f,
		.centre = {152, top - 31},
		.colour = countColour,
		.visible = false});
	count_ = put<Label>(
		{.text = "1/3", .font = countFont, .centre = {189, top - 31}, .colour = countColour, .visible = false});
	return true;
}

void QuestBattleCount::updateBattleCountData(float delay, int current, int total)
{
	// The wave counts from 0: wave 0 of 3 reads "1/3", and wave 2 reads "3/3" and turns red as the
	// last one.
	count_->setText(std::to_string(current + 1) + "/" + std::to_string(total));
	if(current + 1 == total)
		count_->setColour({255, 0, 0});
	for(Label* label : {word_, count_})
	{
		// Both start clear and three times as large, then shrink to their size while they fade in.
		label->setVisible(true);
		label->setOpacity(0);
		label->setScale(3);
		runAfter(label, delay + 0.2f, GameViewUtil::createFadeAndScaleAnim(0.2f, true, {1, 1}));
	}
	// Gets the delay without the 0.2 seconds that the labels add, so the burst comes a little
	// before them.
	CommonEffectCreator::createCE_HugeParticle_Rect(
		this, {170, BattleCalc::getBattleAreaTopY() - 40}, 0.5f, {0.5f, 0.5f}, black, delay);
}

bool QuestBattleOkm::init()
{
	const float top = BattleCalc::getBattleAreaTopY();
	const float bottom = BattleCalc::getBattleAreaBottomY();
	const float height = ScreenPlaces::getScreenTop();
	constexpr Colour night = {30, 0, 0};
	constexpr float speed = 0.3f;
	// The middle one starts half a second later, so the two texts below the fighters don't run in
	// step. The third runs above them.
	const Ref<SimpleFlashEffectView> texts[] = {
		createText(0.6f, speed, 0), createText(0.6f, speed, 0.5f), createText(0.6f, speed, 0)};
	const float places[] = {bottom - 60, bottom - 160, top + 40};
	for(size_t i = 0; i < texts_.size(); ++i)
	{
		put({.view = texts[i], .centre = {160, places[i]}});
		texts_[i] = texts[i].get();
	}
	put({{.picture = "Images/util/effect_white_line_up_empty.png",
			 .size = {320, height - bottom - 20},
			 .origin = {0, bottom - 20},
			 .colour = night},
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, 130},
			.origin = {0, height + 110},
			.colour = night}});
	return true;
}

void QuestBattleOkm::onBattleReady()
{
	// The texts play to their end while the whole layer fades for two seconds.
	for(SimpleFlashEffectView* text : texts_)
		text->loopMode = SimpleFlashEffectView::RemoveAtEnd;
	fadeAway(this, {.seconds = 2});
}

bool QbDeckMagicLineBg::init(const Options& options)
{
	const float top = BattleCalc::getBattleAreaTopY();
	const float bottom = BattleCalc::getBattleAreaBottomY();
	const auto line = [](float width) {
		const auto view = create<MagicLineView>({.lineSizeW = width});
		view->setVisible(false);
		return view;
	};
	// The order matters, as other methods pick lines by index: 0 and 1 span the screen at the
	// lower and upper edge of the fighters' area, 2 and 3 are the short ones beside the reel, at
	// its left and right.
	const Ref<MagicLineView> lines[] = {line(320), line(320), line(70), line(160)};
	for(size_t i = 0; i < lines_.size(); ++i)
		lines_[i] = lines[i].get();
	lines_[0]->setPosY(bottom);
	lines_[1]->setPosY(top);
	put({{.view = lines[0]}, {.view = lines[1]}, {.view = lines[2], .origin = {0, bottom - 155}, .anchor = {0, 0.5f}},
		{.view = lines[3], .origin = {320, bottom - 77}, .anchor = {1, 0.5f}}});
	for(MagicLineView* each : lines_)
	{
		each->drawShadow();
		each->execAutoLoop();
	}
	// Without a way out there is no button and escape_ stays null, which drawDeckBg and hideDeckBg
	// check for.
	if(!options.isEscapeInValid)
		escape_ = put({.frame = "qb_escape_button.png",
			.size = {30, 27},
			.origin = {320, top - 8},
			.anchor = {1, 1},
			.visible = false});
	return true;
}

void QbDeckMagicLineBg::execEnemyEncounter()
{
	// Only the two long lines, the upper one first; the short ones wait for drawDeckBg.
	for(const size_t i : {1u, 0u})
	{
		lines_[i]->setOpacity(0);
		showAgain(lines_[i]);
	}
}

void QbDeckMagicLineBg::drawDeckBg()
{
	for(Node* part : Nodes{lines_[2], lines_[3], escape_})
		if(part)
		{
			// Cleared first, so that a part that was never shown and one that was hidden before
			// both fade in from nothing.
			part->setOpacity(0);
			showAgain(part, {.seconds = 0.5f});
		}
}

void QbDeckMagicLineBg::hideDeckBg()
{
	for(Node* part : Nodes{lines_[2], lines_[3], escape_})
		if(part)
			fadeAndHide(part, {.seconds = 0.3f});
}

void QbDeckMagicLineBg::setPaused(bool paused)
{
	// Paused lines stand still but stay in sight.
	for(MagicLineView* line : lines_)
		line->setUpdating(!paused);
}
