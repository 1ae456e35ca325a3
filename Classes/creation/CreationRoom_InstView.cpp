/*
 * Draws one place with its ball, name and cancel button, and lets it float by a frame counter. It
 * starts transparent and empty; setMtgItem fills and shows it, removeInst empties and hides it.
 * The button only reports the tool, and the place stays filled until its owner calls removeInst.
 */
#include "CreationRoom_InstView.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "Random.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr Vec2 size = {100, 100};
constexpr Vec2 middle = {50, 50};
constexpr Vec2 plateMiddle = {50, 10};
}

bool CreationRoom_InstView::init(const Options& options)
{
	place_ = options.place;
	// Random starts and periods keep neighbouring places from floating in step.
	frame_ = -(Random::next() % 20);
	period_ = Random::next() % 30 + 60;
	ViewHelper::setContentSize(this, size.x, size.y);
	put({.picture = "Images/creation/creation_inst_icon_bg.png", .size = size, .centre = middle});
	const Child glow = {.frame = StaticEffects::getEftImagePath(4), .size = size, .centre = middle, .opacity = 0};
	halfwayGlow_ = put(glow);
	endGlow_ = put(glow);
	const auto ball = GameViewUtil::createClipImage("Images/creation/creation_inst_icon_clip.png", {size.x, size.y});
	icon_ = ball->add(create<MtgItemIcon>(80));
	ViewHelper::setCenter(icon_, middle.x, middle.y);
	put({
		{.view = ball, .centre = middle},
		{.picture = "Images/creation/creation_inst_icon_frame.png", .size = size, .centre = middle},
	});
	plate_ =
		put({.picture = "Images/creation/creation_inst_icon_name_bg.png", .size = {100, 25}, .centre = plateMiddle});
	name_ =
		put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.35f, .centre = plateMiddle, .colour = black});
	cancel_ = put<Button>(
		{.picture = "Images/common/common_batsu_button.png", .size = {45, 45}, .centre = {40, 90}, .onPress = [this] {
			 onCancel();
		 }});
	setOpacity(0);
	setUpdating(true);
	return true;
}

void CreationRoom_InstView::setMtgItem(int itemId)
{
	itemId_ = itemId;
	icon_->reDrawIcon(itemId);
	name_->setText(ItemManager::getItemInfo(itemId).name);
	// A tool that was here before has left both visible, so they go back to 0 before they fade in
	// after the ball.
	for(Node* part : Nodes{plate_, name_})
	{
		part->setOpacity(0);
		fadeIn(part, {.delay = 0.3f});
	}
	fadeIn(this);
	CommonEffectCreator::createCE_HugeParticle_Rect(this, middle, 1, {0.4f, 0.4f}, {255, 255, 230}, 0);
}

void CreationRoom_InstView::removeInst(bool isAnimated)
{
	// The number goes at once, even while the ball still fades: the place counts as free, and
	// another press on its button does nothing.
	itemId_ = 0;
	icon_->reDrawIcon(0);
	if(isAnimated)
		return fadeOut(this);
	// A fade still under way would go on changing the opacity after it is set to 0.
	stopActions();
	setOpacity(0);
}

void CreationRoom_InstView::enableButton(bool enabled)
{
	cancel_->setEnabled(enabled);
}

void CreationRoom_InstView::onCancel()
{
	if(!itemId_)
		return;
	SoundProManager::sharedManager().playCommonButtonCancelSE(true);
	tell(cancelled, itemId_);
}

void CreationRoom_InstView::puff(Node* glow)
{
	GameViewUtil::execLikeSmokeAnim(glow, 1.2f, {1, 1}, {1.1f, 1.1f});
}

// It rises, sinks back and rests a while.
void CreationRoom_InstView::update()
{
	constexpr float step = 0.02f;
	++frame_;
	// With a period of 60 it climbs in frames 0 to 29 by 0.6, glows at 30 and sinks in 31 to 59 by
	// 0.58. Setting rise_ to 0 drops the remainder, which would otherwise add up.
	if(frame_ >= period_)
	{
		rise_ = 0;
		// Later rounds are longer, 500 to 599 frames, and so rise higher, about 5 to 6.
		period_ = Random::next() % 100 + 500;
		frame_ = -(Random::next() % 20) - 20;
		puff(endGlow_);
	}
	else if(frame_ * 2 == period_)
		puff(halfwayGlow_);
	else if(frame_ >= 0)
		rise_ += frame_ * 2 < period_ ? step : -step;
	ViewHelper::setCenter(this, place_.x, place_.y + rise_);
}
