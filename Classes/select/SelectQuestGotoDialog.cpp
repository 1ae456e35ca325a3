/*
 * Asks whether to enter a stage of the chosen place and tells the answer as an event. The nodes
 * are built once in init with blank texts; reDrawInfo fills them for chosenStage() and does so
 * again when an episode button changes index_. It also renews condition_, which onExec reads
 * later, so a change of index_ without a redraw would judge the new stage by the old demand.
 * onExec looks at the money, then at the condition, and only then pays, tells the choice and
 * closes.
 */
#include "SelectQuestGotoDialog.h"

#include "CommonEffectCreator.h"
#include "CommonJewelButton.h"
#include "CommonMoneyWindow.h"
#include "Cost.h"
#include "DialogPanel.h"
#include "EpisodeNames.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "MtgItemIcon.h"
#include "QuestManager.h"
#include "QuestStageFiles.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr float panelHeight = 160;
constexpr std::string_view errorSound = "Sounds/se/buttons/se_btn_error.mp3";
constexpr std::string_view ball = "Images/common/common_red_paper_ball.png";
constexpr Colour pink = {255, 200, 255};
constexpr int lastChapterWithMaterials = 13;

// The words on the buttons of a place with so many stages.
std::vector<std::string_view> episodeKeys(size_t count)
{
	if(count == 2)
		return {"zenpen", "kouhen"};
	if(count == 3)
		return {"zenpen", "tyuhen", "kouhen"};
	// Also the answer for more than four stages; addEpisodeButtons stops at the shorter of the two
	// lists.
	return {"pt1", "pt2", "pt3", "pt4"};
}
}

bool SelectQuestGotoDialog::init(const Options& options)
{
	const float middle = ScreenPlaces::middle();
	chapter_ = options.chapterId;
	stages_ = options.stageInfo;
	// chosenStage() indexes the list unchecked, so an empty place has to fail before anything is
	// drawn.
	if(stages_.empty())
		return false;
	hold(ItemManager::pictureSheets());
	// The last stage that is open or cleared is chosen at the start: with cleared, open, closed it
	// is the second. If none is open, the first stays chosen.
	for(size_t i = 0; i < stages_.size(); ++i)
		if(stages_[i].progress >= QUEST_STAGE_INFO::Open)
			index_ = i;
	// Both must be set before the nodes are added, which are placed by them. A middle of 240 gives
	// line_ 280 and top_ 320.
	line_ = middle + 40;
	top_ = middle + panelHeight / 2;
	addPanel();
	addTexts();
	addButtons();
	if(stages_.size() > 1)
		addEpisodeButtons();
	const auto money = create<CommonMoneyWindow>();
	money_ = add(money);
	money_->initPos({170, middle - 130});
	// Comes after all the nodes are made, because it writes to them without asking whether they
	// exist.
	reDrawInfo(false);
	appear();
	return true;
}

void SelectQuestGotoDialog::addPanel()
{
	DialogPanel{.height = panelHeight, .middle = top_ - panelHeight / 2, .opacity = 200, .dimming = 128}.addTo(*this);
	put({.picture = "Images/select_quest/sq_goto_dialog_footer.png",
		.size = {320, 50},
		.centre = {160, top_ - panelHeight}});
	// A layer of its own, so that reDrawPrizeInfo can empty it without touching the rest of the
	// panel.
	materials_ = add(ViewHelper::createBaseLayer());
}

void SelectQuestGotoDialog::addTexts()
{
	title_ = put<Label>({.text = " ", .fontSize = 18, .centre = {170, line_}});
	danger_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.7f});
	cost_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.7f, .colour = {160, 255, 255}});
	note_ = put<Label>(
		{.text = " ", .fontSize = 16, .align = Align::Centre, .centre = {160, line_ - 80}, .colour = {255, 255, 200}});
	// One mark serves the whole place. Where no stage allows new treasure it stays null, which
	// placeTexts has to check.
	if(std::any_of(stages_.begin(), stages_.end(), [](const QUEST_STAGE_INFO& one) { return one.allowsNewTreasure; }))
		storyMark_ = put({.picture = "Images/select_quest/sq_main_quest_icon.png", .size = {35, 22}});
	clearedMark_ =
		put({.picture = "Images/common/common_zumi_icon.png", .size = {50, 50}, .centre = {289, line_ - 70}});
}

Vec2 SelectQuestGotoDialog::placeOfStart() const
{
	return {29, top_ - panelHeight - 1};
}

// The start and continue buttons share one spot; reDrawInfo shows one and hides the other.
void SelectQuestGotoDialog::addButtons()
{
	const float y = top_ - panelHeight;
	const auto start = create<CommonJewelButton>({.size = 60, .name = "agree", .onPress = [this] { onExec(false); }});
	start->seType = 0;
	start_ = start.get();
	const auto goOn = create<CommonJewelButton>({.size = 60, .name = "continue", .onPress = [this] { onExec(true); }});
	continue_ = goOn.get();
	put({
		{.view = create<CommonJewelButton>({.size = 48, .name = "quit", .onPress = [this] { close(cancelled); }}),
			.centre = {296, y}},
		{.picture = ball, .size = {57, 57}, .centre = {30, y}},
		{.view = start, .centre = placeOfStart()},
		{.view = goOn, .centre = placeOfStart()},
	});
}

void SelectQuestGotoDialog::addEpisodeButtons()
{
	constexpr float size = 55;
	// Offsets from the panel's upper edge, one for each of the four possible buttons.
	constexpr std::array<Vec2, 4> steps = {{{30, 0}, {85, 10}, {140, 5}, {195, 10}}};
	const std::vector<std::string_view> keys = episodeKeys(stages_.size());
	for(size_t i = 0; i < std::min(stages_.size(), keys.size()); ++i)
	{
		const Vec2 place = steps[i] + Vec2{0, top_};
		// The index is captured by value, so each button keeps its own stage.
		const auto button =
			create<CommonJewelButton>({.size = 55, .name = keys[i], .onPress = [this, i] { onChangeEp(i); }});
		put({
			{.picture = ball, .size = {0.95f * size, 0.95f * size}, .centre = place},
			{.view = button, .centre = place - Vec2{1, 1}},
		});
		// A stage that isn't open yet keeps its button, gray and without effect, so a press can't
		// choose it.
		if(stages_[i].progress < QUEST_STAGE_INFO::Open)
		{
			button->setCascadesColour(true);
			button->setColour({100, 100, 100});
			button->enableButton(false);
		}
		// Closed stages are recorded too, or the places would no longer match the indices of
		// stages_.
		episodePlaces_.push_back(place);
	}
	cursor_ = put({.picture = "Images/common/jewel_button_eft.png", .size = {size, size}, .colour = {255, 128, 255}});
	moveCursor(false);
}

// --- One of several stages

void SelectQuestGotoDialog::onChangeEp(size_t index)
{
	// Has to be compared before index_ is overwritten. A press on the stage already chosen replays
	// the cursor's effect but leaves the texts alone.
	const bool isOther = index != index_;
	index_ = index;
	moveCursor(true);
	if(isOther)
		reDrawInfo(true);
}

void SelectQuestGotoDialog::moveCursor(bool isAnimated)
{
	// The chosen stage may lie beyond the last button; the cursor then rests on that last one. The
	// list must not be empty, for size() - 1 would wrap around, so this is called only where
	// episode buttons exist.
	const Vec2 place = episodePlaces_[std::min(index_, episodePlaces_.size() - 1)];
	ViewHelper::setCenter(cursor_, place.x - 1, place.y - 1);
	if(!isAnimated)
		return;
	// Starts unseen and half as large again, then shrinks to its normal size while it fades in.
	cursor_->setOpacity(0);
	cursor_->setScale(1.5f);
	GameViewUtil::execFadeAndScaleAnim(cursor_, 0.3f, true, Vec2{1, 1});
	CommonEffectCreator::createCE_Touch(this, place, {60, 60}, pink, 0, 0);
}

// A cleared stage is free, and so its price can't be missing in onExec.
int SelectQuestGotoDialog::cost() const
{
	return chosenStage().progress == QUEST_STAGE_INFO::Cleared ? 0 : chosenStage().spCost;
}

bool SelectQuestGotoDialog::isSavedPoint() const
{
	const std::vector<int> point = QuestManager::sharedManager().quest.getContinuePointAllInfo();
	// The saved point begins with chapter and stage; empty means that there is none, and this is
	// tested first to keep the indexing valid.
	return !point.empty() && point[0] == chapter_ && point[1] == chosenStage().stageId;
}

void SelectQuestGotoDialog::reDrawInfo(bool isAnimated)
{
	const QUEST_STAGE_INFO& stage = chosenStage();
	const bool isCleared = stage.progress == QUEST_STAGE_INFO::Cleared;
	const int danger = stage.isQuest ? stage.dangerLevel : 0;
	// Emptied first, or the refusal of the stage shown before would still stop the player in
	// onExec.
	condition_ = {};
	// Cleared is asked before the condition code, so a stage once cleared is not refused on a
	// later visit.
	if(isCleared)
		condition_.note = stage.isQuest ? "クリア済みです。" : "閲覧済みです。";
	else if(!stage.conditionCode.empty())
		condition_ = EntryCondition::of(stage, chapter_);
	else if(!stage.isQuest)
		condition_.note = "※戦闘はありません";

	note_->setText(condition_.note);
	title_->setText(episodeName(stage, static_cast<int>(stages_.size()), EpisodeStyle::Dialog) +
					(stage.isQuest ? "に挑みますか？" : "を閲覧しますか？"));
	danger_->setText(danger ? "危険度 : " + std::to_string(danger) : "危険度 : 無");
	danger_->setColour(danger ? Colour{255, 128, 128} : Colour{128, 255, 128});
	cost_->setText("消費霊力 : " + std::to_string(cost()));
	// The title must have its final text and width before placeTexts, which sets the story mark
	// beside its left edge.
	ViewHelper::fitIntoWidth(title_, 264);
	placeTexts(!condition_.note.empty());
	clearedMark_->setVisible(isCleared);
	if(isAnimated)
		for(Node* node : Nodes{title_, danger_, cost_, note_, clearedMark_})
		{
			node->setOpacity(0);
			fadeIn(node);
		}
	continue_->setVisible(isSavedPoint());
	start_->setVisible(!isSavedPoint());
	reDrawPrizeInfo();
}

void SelectQuestGotoDialog::placeTexts(bool hasNote)
{
	// Without a note the lines move down by 30 into the free room: with line_ at 280 the title
	// stands at 250.
	const float y = hasNote ? line_ : line_ - 30;
	ViewHelper::setCenter(title_, 170, y);
	ViewHelper::setOrigin(danger_, 60, y - 30);
	ViewHelper::setOrigin(cost_, 170, y - 30);
	if(storyMark_)
		ViewHelper::setCenter(storyMark_, ViewHelper::getCenterizeLabelLeftX(title_) - 20, y - 3);
}

void SelectQuestGotoDialog::reDrawPrizeInfo()
{
	constexpr size_t shown = 3;
	constexpr float rowHeight = 25;
	// Emptied before the early return, so that the list of a stage chosen earlier vanishes even
	// when this one has none.
	materials_->removeAllChildren();
	if(VantoGameData::getCurrentWorldLine() == WorldLine::Kyoto || chapter_ > lastChapterWithMaterials ||
		!chosenStage().isQuest)
		return;
	putInto(*materials_, {
							 {.picture = "Images/common/common_white_rect_no_edge_h.png",
								 .size = {220, 120},
								 .origin = {-40, top_},
								 .anchor = {0, 0},
								 .colour = {80, 0, 0},
								 .opacity = 200},
							 {.text = VantoUtil::createVerticalJPString("主な素材情報"),
								 .font = fonts::styled,
								 .fontScale = 0.43f,
								 .align = Align::Centre,
								 .centre = {15, top_ + 80},
								 .colour = {255, 255, 200}},
						 });
	float y = top_ + 104;
	size_t count = 0;
	for(const auto& [itemId, weight] :
		QuestStageFiles::loadStageConfgData(chapter_, chosenStage().stageId).treasureWeights)
	{
		// Stops at the fourth entry; the three rows stand at top_ + 104, + 79 and + 54.
		if(count++ == shown)
			break;
		// A stock of 0 still counts as known, and only a negative one hides the name.
		const bool isKnown = ItemManager::getItemStock(itemId) >= 0;
		const auto icon = create<MtgItemIcon>(23);
		icon->reDrawIcon(itemId);
		putInto(*materials_, {
								 {.view = icon, .centre = {45, y}},
								 {.text = isKnown ? ItemManager::getItemInfo(itemId).name : "？？？(未発見)",
									 .font = fonts::styled,
									 .fontScale = 0.43f,
									 .origin = {65, y},
									 .anchor = {0, 0.5f},
									 .colour = isKnown ? white : Colour{255, 200, 200}},
								 {.picture = "Images/util/simple_white_alpha_poly.png",
									 .size = {110, 0.5f},
									 .origin = {30, y - 12},
									 .opacity = 200},
							 });
		y -= rowHeight;
	}
}

// --- The answer

void SelectQuestGotoDialog::onExec(bool isContinue)
{
	SoundProManager& sounds = SoundProManager::sharedManager();
	const Cost price = {.money = cost()};
	// Money comes before the condition: who lacks both sees the money window move, not the
	// refusal.
	if(!price.missing().isNothing())
	{
		money_->execNotEnoughAnim();
		sounds.playSe(errorSound, true);
		return;
	}
	// Must stand before the payment, so that a refused player loses nothing.
	if(!condition_.refusal.empty())
		return refuse();
	// What it buys is saved with the price; the picture follows.
	price.pay([&] { tell(agreed, Choice{chosenStage(), isContinue}); });
	money_->updateMoneyWithEft(0);
	// The dialog stays for another half second, in which a second press would pay again.
	for(const auto& button : all<CommonJewelButton>())
		button->enableButton(false);
	sounds.playSe("Sounds/se/evt/se_ev_suzu_1.mp3", true);
	after(0.5f, [this] { close(); });
}

// The notice is laid over this dialog, which stays open, so another stage can still be chosen.
void SelectQuestGotoDialog::refuse()
{
	add(create<SimpleDialogView>({.headline = {"条件を達成していません。", 40},
		.lines = {{condition_.refusal, -20, 16, {255, 200, 200}}},
		.bgOpacity = 128}));
	SoundProManager::sharedManager().playSe(errorSound, true);
}
