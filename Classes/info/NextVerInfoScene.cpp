/*
 * Closes a part of the story with logos, last words and a tap that leads through what was gained
 * and then home. init finds the part by the story path stored for crossing scenes; a timeline
 * draws the scene and at its end lets the tap count. From there each closed dialog calls showNext,
 * which opens the next piece of news or goes home. part_ stays null after an unknown story, so the
 * words are left out and the tap leads straight home.
 */
#include "NextVerInfoScene.h"

#include "BegunStory.h"
#include "CommonTapButton.h"
#include "ItemManager.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"

#include <array>
#include <utility>

namespace {
constexpr Colour pale = {255, 255, 200};
constexpr Colour dim = {140, 132, 146};
constexpr int tapTag = 1;

// An empty title marks a slot without news; showNext takes it as the end.
struct News
{
	std::string_view title;
	std::string_view text;
};
constexpr std::string_view bonus = "クリア特典が追加されました。\n各十二支の詳細画面より\n習得が可能です。";

float reference()
{
	// The logos stand at this height and the rest is measured down from it: the last words 80 and
	// 130 below, the tap button 190.
	return ScreenPlaces::middle() + 60;
}
}

// By the last story of each.
struct NextVerInfoScene::Part
{
	std::string_view story;
	// A picture of the stories, seen dimly behind the words.
	std::string_view land;
	std::string_view end;
	std::string_view outlook;
	std::array<News, 2> news = {};
	bool bringsDiary = false;
};

namespace {
// The array of news has two slots, and those not named here stay empty. The third part has one
// piece, so closing its dialog leads home; the last has none, and its tap goes home at once.
constexpr auto parts = std::to_array<NextVerInfoScene::Part>({
	{"ep_11_haruno/haruno_2", "yuhi_256", "第一部　完", "京都から舞台を変え、\n第二部へと続く……",
		{{{"第一部クリア特典", bonus}, {"第二部解禁", "第二部が解禁になりました。\nクエスト選択画面の左下の\n"
													  "「章選択」から第二部をプレイ可能です。\n(要・全員Lv20)"}}},
		true},
	{"ep_37_hiei/ep_37_hiei_6", "heian_night", "第二部　完",
		"未来へと帰った\n十二支に何が起こるのか……\n第三部へと続く……",
		{{{"第二部クリア特典", bonus}, {"第三部解禁", "第三部が解禁になりました。\nクエスト選択画面の左下の\n"
													  "「章選択」から第三部をプレイ可能です。\n(要・全員Lv45)"}}}},
	{"ep_82_last/ep_82_last_6", "umi_yuhi_3", "第三部　完", "春乃と律……\nそして十二支達に幸せあれ……",
		{{{"エピローグ解禁", "エピローグが解禁となりました。\n大変難易度の高い物語となりますが、\n"
							 "十二支達の強さに自信のある方は\nもう少し物語をお楽しみ下さい。"}}}},
	{"ep_84_shiharu/ep_84_shiharu_8", "owari", "Zulmira　完",
		"彼らの新たな日常が始まる……\nどうぞ『続編』にご期待あれ…"},
});
}

bool NextVerInfoScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	const std::string story = VantoGameData::getEventInfoForCrossScene().eventFilePath;
	// After an unknown story there is only the way home.
	part_ = firstOf(parts, [&](const Part& one) { return one.story == story; });
	if(part_)
		reveal({.picture = "zul_data/Images/event/bg/bg_" + std::string(part_->land) + ".jpg",
				   .size = ScreenPlaces::conver320_568(),
				   .centre = {160, ScreenPlaces::middle()},
				   .colour = dim},
			{.seconds = 3, .delay = 1});
	const float top = reference();
	// The steps run after init has returned, so top is copied into them.
	timeline({
		{1,
			[=, this] {
				Node* emblem = reveal({.picture = "Images/common/zul_logo_onmyo.png",
										  .size = {70, 70},
										  .centre = {73, top},
										  .rotation = -20},
					{.seconds = 0.5f});
				emblem->run(action::rotateTo(0.5f, 0));
			}},
		{1.33f,
			[=, this] {
				Node* title = reveal({.picture = "Images/common/zul_logo_title.png",
										 .size = {200, 72},
										 .origin = {95, top},
										 .anchor = {0, 0.5f}},
					{.seconds = 0.5f});
				moveTo(title, {90, top}, {.seconds = 0.5f});
			}},
		{2.67f, [this] { drawEnd(); }},
		{6.67f, [this] { askForTap(); }},
	});
	return true;
}

void NextVerInfoScene::drawEnd()
{
	if(!part_)
		return;
	const float top = reference();
	reveal(
		{.text = part_->end, .font = fonts::styled, .fontScale = 1.2f, .centre = {160, top - 80}}, {.seconds = 0.4f});
	reveal({.text = part_->outlook, .fontSize = 15, .align = Align::Centre, .centre = {160, top - 130}},
		{.seconds = 0.4f, .delay = 2});
}

void NextVerInfoScene::askForTap()
{
	// Until this is set, onTouchEnded drops every touch, so the words cannot be skipped.
	isTapAccepted_ = true;
	const auto tap = create<CommonTapButton>(2.0f);
	tap->pulseScale = 2.5f;
	reveal({.view = tap, .centre = {160, reference() - 190}, .tag = tapTag}, {.seconds = 0.5f});
	tap->startIdleAnim();
}

void NextVerInfoScene::onTouchEnded(const Touch&)
{
	// Reads and clears the flag in one step: a second tap finds false and cannot open the dialogs
	// twice.
	if(!std::exchange(isTapAccepted_, false))
		return;
	fadeAway(child(tapTag));
	if(!part_ || !part_->bringsDiary)
		return showNext();
	// Who has it has seen all of this before, unless the game was closed on the way.
	if(ItemManager::isHarunote(ItemManager::lastPageOfFirstPart) && !BegunStory::isThere())
		return backToHome();
	drawHarunoteDialog();
}

void NextVerInfoScene::showNext()
{
	// The order matters: without a part there is no news to look at, and the index must be checked
	// before the slot is read.
	if(!part_ || newsShown_ >= part_->news.size() || part_->news[newsShown_].title.empty())
		return backToHome();
	// Counted up before the dialog opens, so that its onClosed takes the next slot: for the first
	// part 0, then 1, and at 2 the way leads home.
	const News& news = part_->news[newsShown_++];
	add(create<SimpleDialogView>(
		{.title = news.title, .text = news.text, .fontSize = 16, .bgOpacity = 128, .onClosed = [this] {
			 showNext();
		 }}));
	SoundProManager::sharedManager().playCommonButtonSE();
}

void NextVerInfoScene::drawHarunoteDialog()
{
	// Given before the dialog opens, so the page does not depend on the dialog being closed.
	ItemManager::addHarunote(ItemManager::lastPageOfFirstPart);
	const std::string& title = ItemManager::sharedManager().getDiaryInfo(ItemManager::lastPageOfFirstPart).title;
	const int y = static_cast<int>(ScreenPlaces::getDialogCenter());
	add(create<SimpleDialogView>({.bgOpacity = 128, .onClosed = [this] { showNext(); }}))
		->put({
			{.text = "黒装束の男から手渡されました。", .fontSize = 18, .centre = {160, y + 35}, .colour = pale},
			{.picture = "Images/common/item_makimon_icon.png", .size = {50, 50}, .centre = {60, y - 20}},
			{.text = "先祖の日記 14", .font = fonts::styled, .fontScale = 0.7f, .origin = {100, y + 5}},
			{.text = "「" + title + "」と\n題名に書かれた先祖の手記。", .fontSize = 15, .origin = {100, y - 20}},
		});
	SoundProManager::sharedManager().playCommonButtonSE();
}

void NextVerInfoScene::backToHome()
{
	// Both ways home, from the news and from the check in onTouchEnded, pass here, so the begun
	// story is ended on either.
	BegunStory::end();
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.5f});
}
