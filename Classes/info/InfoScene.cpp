/*
 * Shows one list at a time on layer_, with a shared title above and the footer below. Presses and
 * choices arrive in eventFromView, and show swaps the list while the former one fades. To read
 * something again, replay saves an InfoPlace and changes the scene; the next init takes that place
 * and goBackTo opens the same list where it was. content_ and shown_ have to change together, as
 * the play methods cast shown_ to the list they expect.
 */
#include "InfoScene.h"

#include "CommonItemDetailView.h"
#include "ConfigListView.h"
#include "CreationManager.h"
#include "GameViewUtil.h"
#include "InfoFooter.h"
#include "InfoItemListView.h"
#include "InfoPlace.h"
#include "InstDetailView.h"
#include "ItemManager.h"
#include "QuestManager.h"
#include "RecipeTableView.h"
#include "SakuraBgView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "StoryListView.h"
#include "StoryListView_Chapter.h"
#include "ViewHelper.h"

namespace {
enum Z
{
	// What the stories' list asks darkens it, too.
	HeadingZ = 2,
	ContentZ,
	// The line, the footer and the dialogs follow above the lists, in this order.
	LineZ,
	FooterZ,
	DialogZ,
};
constexpr Colour ground = {40, 0, 0};

// Lists end below the heading.
float headingBottom()
{
	return ScreenPlaces::convert480HeightToScreenHeight(480, true) - 40;
}
}

std::vector<std::string> InfoScene::sheets(const std::vector<int>&)
{
	return ItemManager::pictureSheets();
}

bool InfoScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	// Taking the place also forgets it, so it is held here until the layer and the footer exist.
	const InfoPlace place = InfoPlace::take();
	// replay stopped the music, so it is begun again on the way back. Nothing is started when
	// there is no place to return to.
	if(place.list != InfoPlace::Nowhere)
		SoundProManager::sharedManager().beginMusic(SoundProManager::homeMusic);
	// The list is empty because sheets does not look at its arguments.
	hold(sheets({}));
	addGround();
	layer_ = add(ViewHelper::createBaseLayer(), ContentZ);
	footer_ = add(create<InfoFooter>(this), FooterZ);
	// The ring must exist before goBackTo, which may call mark.
	footer_->addCurrentIcon();
	footer_->setCurrentIconColor({255, 255, 200});
	parentScene()->tellDirector(rootEvents::lockUpperTab);
	goBackTo(place);
	return true;
}

void InfoScene::addGround()
{
	constexpr std::string_view left = "Images/common/common_gara_bg_l.png";
	constexpr std::string_view right = "Images/common/common_gara_bg_r.png";
	const float top = ScreenPlaces::getScreenTop();
	// Gives back the 40 that headingBottom takes off. If headingBottom is 440, heading is 480, the
	// title sits at 470 and the line starts at 443, just over the bar's lower edge.
	const float heading = headingBottom() + 40;
	add(GameViewUtil::createFadeMaskLayer(ground));
	put({
		{.picture = left, .size = {210, 80}, .origin = {0, 180}, .opacity = 80},
		{.picture = right, .size = {180, 50}, .origin = {140, 120}, .opacity = 80},
		{.picture = right,
			.size = {180, 50},
			.centre = {90, ScreenPlaces::heightOf(360) + 25},
			.opacity = 80,
			.rotation = 180},
		{.picture = left,
			.size = {210, 80},
			.centre = {215, ScreenPlaces::middle() + 40},
			.opacity = 80,
			.rotation = 180},
		{.view = create<SakuraBgView>({.centerPosY = ScreenPlaces::middle(), .speed = 0.1f})},
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, top - headingBottom()},
			.origin = {0, top},
			.colour = ground,
			.z = HeadingZ},
		{.picture = "Images/window/simple_dialog_line.png", .size = {320, 8}, .origin = {0, heading - 37}, .z = LineZ},
	});
	title_ = put<Label>(
		{.text = " ", .font = fonts::styled, .fontScale = 0.8f, .origin = {10, heading - 10}, .z = HeadingZ});
}

void InfoScene::goBackTo(const InfoPlace& place)
{
	switch(place.list)
	{
	// No mark is needed here, as the footer starts with its ring on the first tab.
	case InfoPlace::Diary:
		showItems();
		// The casts in this method hold because content_ is still Nothing, so show has surely just
		// made the list.
		return dynamic_cast<InfoItemListView&>(*shown_).setAsDiaryCurrent(place.offset);
	case InfoPlace::Tales:
		footer_->mark(Tales);
		showTales();
		return dynamic_cast<RecipeTableView&>(*shown_).setContentOffsetY(static_cast<float>(place.offset));
	case InfoPlace::Stories:
		// Stories is no tab of its own, so the ring goes to the tab the chapters are under.
		footer_->mark(Chapters);
		showStories(place.chapter);
		// Nobody has seen it yet.
		footer_->setOpacity(0);
		return dynamic_cast<StoryListView&>(*shown_).setPrevEventInfo(place.eventId, place.offset);
	default:
		showItems();
	}
}

void InfoScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<InfoScene> events[] = {
		{InfoFooter::pressed, &InfoScene::onTab},
		{InfoFooter::home, &InfoScene::goHome},
		{StoryListView_Chapter::selected, &InfoScene::showStories},
		{StoryListView::listClosed, &InfoScene::showChapters},
		{StoryListView::selected, &InfoScene::playEvent},
		{InfoItemListView::selected, &InfoScene::onDrawItemDetail},
		{RecipeTableView::recipeButton, &InfoScene::onKtMtg},
	};
	if(event == ConfigListView::pressed)
		onSetting(data.number());
	else
		hear(*this, events, event, data);
}

void InfoScene::goHome()
{
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}

// --- What is shown

void InfoScene::onTab(int tab)
{
	switch(tab)
	{
	case Items:
		return showItems();
	case Tales:
		return showTales();
	case Chapters:
		return showChapters();
	default:
		show(Settings, "設定情報", [this] { return create<ConfigListView>(this); });
	}
}

void InfoScene::show(Content content, const std::string& title, const std::function<Ref<Node>()>& make)
{
	// Pressing the open tab again keeps its list and its scrolling. content_ is already the new
	// one when make runs.
	if(std::exchange(content_, content) == content)
		return;
	// Null when the first list is shown.
	if(shown_)
	{
		// What goes takes no touches any more.
		dynamic_cast<Layer&>(*shown_).setEnabled(false);
		fadeAway(shown_);
	}
	// shown_ means the new list from here on, though the former one may still be fading on the
	// same layer.
	shown_ = layer_->add(make());
	title_->setText(title);
	title_->setOpacity(0);
	fadeIn(title_);
}

void InfoScene::showItems()
{
	show(Items, "持ち物一覧", [this] { return create<InfoItemListView>(this); });
}

void InfoScene::showTales()
{
	show(Tales, "ゾルム語りの思い出", [this] {
		const auto tales = create<RecipeTableView>({.drawType = RecipeTableView_Parts::Memories}, this);
		tales->setTop(headingBottom());
		return tales;
	});
}

void InfoScene::showChapters()
{
	// Asked before show, which overwrites content_. Only coming from the stories is the footer
	// hidden.
	if(content_ == Stories)
		hideFooter(false);
	show(Chapters, "物語回想", [this] { return create<StoryListView_Chapter>(this); });
}

void InfoScene::showStories(int chapter)
{
	chapter_ = chapter;
	// Also read before show overwrites content_. It is true when a chapter was picked, and false
	// on the return from a replay, where the list appears without its opening animation.
	const bool isChosen = content_ == Chapters;
	// 「三章」, but also 「終章」 and 「エピローグ」.
	const std::string title = QuestManager::getChapterTitleName(chapter);
	// Only what stands before the first space is kept: 「三章 …」 becomes 「三章回想」. Without a space,
	// find gives npos and the whole title stays. The lambda may capture by reference, as show runs
	// it before it returns.
	show(Stories, title.substr(0, title.find(' ')) + "回想", [&] {
		const auto stories = create<StoryListView>({.chapter = chapter}, this);
		stories->setTop(headingBottom());
		if(isChosen)
			stories->execInitAnim();
		return stories;
	});
	hideFooter(true);
}

// The list has a way back of its own.
void InfoScene::hideFooter(bool isHidden)
{
	// Fading alone would leave the buttons enabled.
	footer_->enableButtons(!isHidden);
	if(isHidden)
		fadeOut(footer_);
	else
		fadeIn(footer_);
}

// What is written over the settings is read without them.
void InfoScene::onSetting(int row)
{
	// Null when the row opened no dialog; the settings then stay visible.
	ModalView* dialog = settings_.onConfigListButton(row);
	if(!dialog)
		return;
	fadeOut(shown_);
	// The Ref holds on to the list that was faded out, so the callback does not depend on what
	// shown_ is by then.
	dialog->onClosed = [list = Ref<Node>(shown_)] { fadeIn(list.get()); };
}

// --- Things, tales and stories

void InfoScene::onDrawItemDetail(int category, int id)
{
	// A diary page is read in a scene of its own, so the player is asked first. Other things open
	// a detail dialog over the list.
	if(category == AllItemListTableView::Diary)
		onHarunote(id);
	else if(category == AllItemListTableView::Tools)
		add(create<InstDetailView>({.instId = id}, this), DialogZ);
	else
		add(create<CommonItemDetailView>({.objId = id, .stock = ItemManager::getItemStock(id)}, this), DialogZ);
}

void InfoScene::onKtMtg(int taleId)
{
	ask("ゾルム語り「" + CreationManager::loadSingleMtgInfo(taleId).title + "」を\n閲覧しますか？",
		[this, taleId] { playMtg(taleId); });
}

void InfoScene::onHarunote(int pageId)
{
	ask("先祖の日記\n「" + ItemManager::sharedManager().getDiaryInfo(pageId).title + "」を\n閲覧しますか？",
		[this, pageId] { playHarunote(pageId); });
}

void InfoScene::ask(const std::string& question, std::function<void()> onAgreed)
{
	add(create<SimpleDialogYesNoView>({.height = 100,
			.posY = static_cast<int>(ScreenPlaces::getDialogCenter() + 40),
			.text = question,
			.noButtonName = "redback",
			.bgOpacity = 120,
			.onAgreed = std::move(onAgreed)}),
		DialogZ);
}

// --- Once more

void InfoScene::playEvent(int eventId)
{
	// The offset is read from the list while it is still shown, and cut to a whole number for the
	// saved place.
	const float offset = dynamic_cast<StoryListView&>(*shown_).getContentOffsetY();
	replay({InfoPlace::Stories, static_cast<int>(offset), chapter_, eventId}, eventId, SceneId::Event);
}

void InfoScene::playMtg(int taleId)
{
	const float offset = dynamic_cast<RecipeTableView&>(*shown_).getContentOffsetY();
	replay({InfoPlace::Tales, static_cast<int>(offset)}, taleId, SceneId::PlayMtg);
}

void InfoScene::playHarunote(int pageId)
{
	replay({InfoPlace::Diary, dynamic_cast<InfoItemListView&>(*shown_).getContentOffsetY()}, pageId, SceneId::Harunote);
}

void InfoScene::replay(const InfoPlace& place, int id, SceneId player)
{
	SoundProManager::sharedManager().stopBGM();
	// Saved before the scene changes, for InfoPlace::take in the next init.
	place.save();
	// The id travels as text. Only the Event scene is also given the place in words; the other
	// players get an empty string.
	VantoGameData::saveEventInfoForCrossScene(
		ReplayFromInfo, std::to_string(id), player == SceneId::Event ? place.inWords() : "");
	parentScene()->changeSceneWithFade({.scene = player, .delay = player == SceneId::Event ? 0.2f : 0.1f});
}
