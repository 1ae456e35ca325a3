/*
 * Lists the tutorial topics of the current world line in two columns and opens the page of the one
 * that is pressed. While a page is open, a shade lies over the list: onButton() brings it in and
 * onPageClosed() hides it when the page reports that it has closed. The footer's only button
 * closes the whole view.
 */
#include "ConfigListView_TutoList.h"

#include "CommonFooterBar.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "TalkTutorialImage.h"
#include "VantoGameData.h"
#include "WorldLine.h"

namespace {
// A topic's number is that of its page.
struct Topic
{
	// Decides whether the topic is listed at all; the order in the table is the order on the
	// screen.
	int worldLine = 0;
	int id = 0;
	std::string_view title;
};
constexpr Topic topics[] = {{WorldLine::Kyoto, 7, "錬成陣"}, {WorldLine::Kyoto, 4, "陰陽術"},
	{WorldLine::Kyoto, 5, "ゾルム語り"}, {WorldLine::Kyoto, 12, "奉納"}, {WorldLine::Kyoto, 22, "霊漏"},
	{WorldLine::Kyoto, 1, "戦闘(言魂の基本)"}, {WorldLine::Kyoto, 13, "戦闘(攻撃属性)"},
	{WorldLine::Kyoto, 14, "戦闘(連携攻撃)"}, {WorldLine::Kyoto, 15, "戦闘(無属性)"},
	{WorldLine::Kyoto, 16, "戦闘(連戦)"}, {WorldLine::Kyoto, 17, "戦闘(深淵の鬼)"},
	{WorldLine::Heian, 44, "平安の暮らし"}, {WorldLine::Heian, 40, "結界"}, {WorldLine::Heian, 41, "未知の鬼"},
	{WorldLine::Heian, 42, "死鬼"}};
}

bool ConfigListView_TutoList::init()
{
	constexpr int height = 90;
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	const float top = ScreenPlaces::middle() + 180;
	int shown = 0;
	for(const Topic& topic : topics)
	{
		if(topic.worldLine != VantoGameData::getCurrentWorldLine())
			continue;
		// Counts only the topics shown, so those passed over leave no holes. They run left to
		// right, line by line: the fourth, with shown at 3, stands at 240, 60 below the top.
		const Vec2 centre = {shown % 2 ? 240.0f : 80.0f, top - 60 * static_cast<float>(shown / 2)};
		put({
			{.picture = "Images/window/red_frame_window_320_50.png",
				.size = {160, 50},
				.centre = centre,
				.onPress = [this, id = topic.id] { onButton(id); }},
			{.text = topic.title, .fontSize = 18, .centre = centre},
		});
		++shown;
	}
	put({.view = CommonFooterBar::forButtons({.buttons = {"back"}, .height = height}, this), .origin = {0, height}});
	// Added after the buttons so that it can cover them, and hidden until a page opens.
	shade_ = add(GameViewUtil::createFadeMaskLayer(black, 0));
	shade_->setVisible(false);
	appear();
	return true;
}

void ConfigListView_TutoList::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<ConfigListView_TutoList> events[] = {
		{TalkTutorialImage::closed, &ConfigListView_TutoList::onPageClosed}};
	// There is just one button in the footer, so which one was pressed needn't be asked.
	if(event == CommonFooterButton1::pressed)
		close();
	else
		hear(*this, events, event, data);
}

void ConfigListView_TutoList::onButton(int topic)
{
	// The last page left it at 128; from there the fade would have nothing to do.
	shade_->setOpacity(0);
	shade_->setVisible(true);
	fadeTo(shade_, 128, {.seconds = 0.3f});
	add(create<TalkTutorialImage>({.pageId = topic, .isRemoveByParent = false}, this));
}

void ConfigListView_TutoList::onPageClosed()
{
	shade_->setVisible(false);
}
