#include "DeluxeFudeLabelView.h"

#include "Children.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int sparkleTag = 10001;
constexpr int secondSparkleTag = 10002;
constexpr int shadowTag = 10006;
constexpr int brushTag = 10007;
constexpr int labelTag = 10009;

constexpr std::array<std::string_view, 4> fontFiles = {"app_fonts/grade_frame_font.fnt",
	"app_fonts/grade_frame_font.fnt", "app_fonts/goryu_frame.fnt", "app_fonts/quest_unlock_font.fnt"};

std::string_view fontFile(int type)
{
	return fontFiles[type > 0 && type < std::ssize(fontFiles) ? static_cast<size_t>(type) : 0];
}
}

Ref<DeluxeFudeLabelView> DeluxeFudeLabelView::createDeluxeFudeLabel(
	std::string_view text, float labelScale, Size fudeSize, int fontType)
{
	return createWithParam(
		{{"str", text}, {"labelScale", labelScale}, {"fudeSize", Data::of(fudeSize)}, {"fontType", fontType}});
}

bool DeluxeFudeLabelView::init(const Params& params)
{
	const auto [w, h] = valueOf(params, "fudeSize").recordOrEmpty<Size>();
	const std::string text = valueOf(params, "str").text();
	ViewHelper::setContentSize(this, w, h);

	const Child sparkle = {.frame = StaticEffects::getEftImagePath(9),
		.size = {90, 50},
		.centre = {{0.4f * w, 0}},
		.colour = {160, 100, 190},
		.opacity = 0,
		.tag = sparkleTag};
	Child secondSparkle = sparkle;
	secondSparkle.centre = {{0.6f * w, 0}};
	secondSparkle.flippedX = true;
	secondSparkle.tag = secondSparkleTag;
	addChildren(*this, {
						   {.picture = "Images/common/fude/fude_pattern1_shadow.png",
							   .size = {w, 0.75f * h},
							   .origin = {{-0.1f * w, 9}},
							   .colour = {80, 50, 120},
							   .tag = shadowTag},
						   {.picture = "Images/common/fude/fude_pattern1.png",
							   .size = {w, 0.75f * h},
							   .origin = {{-0.1f * w, 11}},
							   .colour = {180, 150, 220},
							   .tag = brushTag},
						   sparkle,
						   secondSparkle,
						   {.text = text,
							   .font = fontFile(valueOf(params, "fontType").number()),
							   .fontScale = valueOf(params, "labelScale").real(),
							   .centre = {{0.5f * w, 0.1f * h}},
							   .colour = {255, 160, 210},
							   .tag = labelTag},
					   });
	fudeScale_ = getFude()->scale();
	ViewHelper::setCenter(this, 0.5f * w, 0.8f * h);
	setOpacity(0);
	return true;
}

void DeluxeFudeLabelView::startWithDelay(float delay)
{
	GameViewUtil::execDelayCallBack(this, delay, [this] { onStart(); });
}

void DeluxeFudeLabelView::onStart()
{
	ViewHelper::viewFade(this, 0.2f, true);
	run(action::moveBy(0.7f, ViewHelper::getScalePos(3, 0)));
	for(Sprite* stroke : {getFudeShadow(), getFude()})
	{
		stroke->setOpacity(0);
		stroke->setScale(0, fudeScale_.y);
		stroke->run(GameViewUtil::createFadeAndScaleAnim(0.2f, true, fudeScale_));
	}
	getMainLabel()->setOpacity(0);
	ViewHelper::viewFadeWithDelay(getMainLabel(), 0.1f, 0.2f, true);
	for(const int tag : {sparkleTag, secondSparkleTag})
		child(tag)->run(action::together(
			GameViewUtil::createFadeInOutSequence(0.5f, 0.5f, 0), action::moveBy(1, ViewHelper::getScalePos(0, 7))));
	if(isAutoHide)
		GameViewUtil::execDelayCallBack(this, displayTime, [this] { onHide(); });
}

void DeluxeFudeLabelView::onHide()
{
	ViewHelper::viewFadeOutAndRemove(this, 0.3f);
}

Label* DeluxeFudeLabelView::getMainLabel() const
{
	return child<Label>(labelTag);
}

Sprite* DeluxeFudeLabelView::getFude() const
{
	return child<Sprite>(brushTag);
}

Sprite* DeluxeFudeLabelView::getFudeShadow() const
{
	return child<Sprite>(shadowTag);
}
