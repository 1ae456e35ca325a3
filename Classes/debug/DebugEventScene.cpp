/*
 * Lets one pick a kind of content and then an entry, and hands the entry's path to the scene that
 * plays it. A table gives each kind its list, the function that reads it and its player. A choice
 * runs from onKindChosen() through openKind() and openList() to onEventSelected(), with
 * companions' stories asking for the companion in between. Kind, page and companion are joined
 * into a context, which DebugPlayerScene turns back into this scene's arguments, so that init()
 * can open the same list again.
 */
#include "DebugEventScene.h"

#include "CharaManager.h"
#include "DebugCharaListView.h"
#include "DebugTextListView.h"
#include "DeveloperFiles.h"
#include "ItemManager.h"
#include "KotodamaManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

namespace {
using Rows = std::vector<DebugEventListView::Row>;

// The folder is a template argument so that each instance keeps the plain signature of Kind::rows
// and can stand in the table.
template <GameFiles::DataKind folder>
Rows rowsOf(std::string_view list)
{
	Rows rows;
	for(const std::vector<std::string>& row : developerFiles::readRows(list, 2, folder))
		rows.push_back({row[0], row[1]});
	return rows;
}

// The list's name is needed only for the signature. The talkKey stands in for a path, and
// DebugKtComboScene finds the combo by it.
Rows comboAttacks(std::string_view)
{
	Rows rows;
	for(const KT_COMBO_INFO& combo : KotodamaManager::sharedManager().ktComboList())
		rows.push_back({combo.comboName + "(" +
							VantoUtil::joinArray(CharaManager::getCharaNames(combo.memberCharaIds), "＆") + ")",
			combo.talkKey});
	return rows;
}

// The path is the page's id in digits, which DebugHarunoteScene turns back into a number.
Rows diaryPages(std::string_view)
{
	Rows rows;
	for(const auto& [id, page] : ItemManager::sharedManager().diaryTable())
		rows.push_back({page.title, std::to_string(id)});
	return rows;
}
}

struct DebugEventScene::Kind
{
	// This, not the place in the table, goes into the context. It must not be 0, which init()
	// takes for no kind at all.
	int id = 0;
	std::string_view label;
	Rows (*rows)(std::string_view list) = nullptr;
	std::string_view list;
	SceneId player = SceneId::None;
	int argument = 0;
};

const DebugEventScene::Kind DebugEventScene::kinds[] = {
	{1, "メインストーリー", rowsOf<GameFiles::Stories>, "main_events_path_list.txt", SceneId::Event, 1},
	{2, "キャラ個別", rowsOf<GameFiles::Stories>, "chara_events_path_list.txt", SceneId::Event, 3},
	{3, "KT会議", rowsOf<GameFiles::TeaTalks>, "kt_meeting_path_list.txt", SceneId::DebugChat, 4},
	{4, "クエストトーク", rowsOf<GameFiles::Talks>, "quest_talk_path_list.txt", SceneId::DebugTalk, 6},
	{5, "チュートリアル", rowsOf<GameFiles::Talks>, "tutorial_path_list.txt", SceneId::DebugTalk, 7},
	{9, "KTコンボ", comboAttacks, "", SceneId::DebugKtCombo, 5},
	{10, "手記", diaryPages, "", SceneId::DebugHarunote, 9},
	{11, "語り声", rowsOf<GameFiles::Talks>, "recipe_talk_path_list.txt", SceneId::DebugTalk, 8},
	{13, "設備トーク", rowsOf<GameFiles::Talks>, "facility_talk_path_list.txt", SceneId::DebugTalk, 8},
};

bool DebugEventScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	std::vector<std::string> labels;
	for(const Kind& kind : kinds)
		labels.emplace_back(kind.label);
	add(create<DebugTextListView>({.rows = labels}, this));
	// What wasn't given counts as 0, so a start without arguments shows the kinds alone.
	const auto argument = [&](size_t place) { return place < start.arguments.size() ? start.arguments[place] : 0; };
	// Set before openKind(), which goes straight on to this companion's stories.
	charaId_ = argument(2);
	if(argument(0))
		openKind(argument(0), argument(1));
	return true;
}

void DebugEventScene::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<DebugEventScene> events[] = {
		{DebugTextListView::chosen, &DebugEventScene::onKindChosen},
		{DebugCharaListView::selected, &DebugEventScene::onCharaEventList},
		{DebugEventListView::selected, &DebugEventScene::onEventSelected},
		{CommonTableView::closed, &DebugEventScene::goHome},
	};
	hear(*this, events, event, data);
}

void DebugEventScene::onKindChosen(int row)
{
	// A companion left from an earlier choice would skip the selection and get into the context of
	// other kinds.
	charaId_ = 0;
	openKind(kinds[row].id, 0);
}

void DebugEventScene::openKind(int id, int page)
{
	constexpr int ofCompanions = 2;
	kind_ = firstOf(kinds, [=](const Kind& kind) { return kind.id == id; });
	// The page waits in page_ because companions' stories can open their list only once the
	// companion is known.
	page_ = page;
	if(!kind_)
		return;
	if(id != ofCompanions)
		return openList(kind_->rows(kind_->list), page);
	add(create<DebugCharaListView>(this));
	if(charaId_)
		onCharaEventList(charaId_);
}

void DebugEventScene::onCharaEventList(int charaId)
{
	charaId_ = charaId;
	Rows rows = kind_->rows(kind_->list);
	// "chara_events/nagi/…"
	std::erase_if(rows, [prefix = CharaManager::getCharaPrefixFromId(charaId)](const DebugEventListView::Row& row) {
		// Paths of fewer than two parts are dropped too, which keeps folders[1] in range.
		const std::vector<std::string> folders = VantoUtil::splitString(row.path, "/");
		return folders.size() < 2 || folders[1] != prefix;
	});
	// The kept page serves one list only; after that page_ is 0, and the next companion's list
	// begins at its first page.
	if(!rows.empty())
		return openList(rows, std::exchange(page_, 0));
	flash({.text = "No Event File",
			  .font = fonts::styled,
			  .fontScale = 0.8f,
			  .centre = {160, 240},
			  .colour = {255, 128, 128}},
		{.fadeIn = 0.4f, .fadeOut = 0.4f, .rise = 2});
}

void DebugEventScene::openList(Rows rows, int page)
{
	add(create<DebugEventListView>({.rows = std::move(rows)}, this))->changePageForcely(page);
}

void DebugEventScene::onEventSelected(const DebugEventListView::Choice& choice)
{
	// Kind 2, page 3 and companion 5 give "2+3+5"; without a companion, kind 4 and page 1 give
	// "4+1". The order has to match the arguments that init() reads.
	std::string context = std::to_string(kind_->id) + "+" + std::to_string(choice.page);
	if(charaId_)
		context += "+" + std::to_string(charaId_);
	VantoGameData::saveEventInfoForCrossScene(FromEventBrowser, choice.path, context);
	parentScene()->changeSceneWithFade({.scene = kind_->player, .delay = 0.1f, .arguments = {kind_->argument}});
}

void DebugEventScene::goHome()
{
	parentScene()->changeSceneWithFade({.scene = SceneId::Home, .delay = 0.2f});
}
