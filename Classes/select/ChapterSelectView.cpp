/*
 * Lists the chapters of the current world line, with rows that lead to the neighbouring ones, and
 * reports which row was touched. Chapters and links share one number range, split at a fixed
 * limit, and that number alone decides how a row looks, how it answers and which event the owner
 * gets. A touch locks the list while its effect plays; only a link releases it again.
 */
#include "ChapterSelectView.h"

#include "CommonEffectCreator.h"
#include "GameViewUtil.h"
#include "QuestManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr Size rowSize = {180, 50};
constexpr Colour linkColour = {255, 255, 200};
// Ways to other world lines count from here.
constexpr int firstLink = 100;

struct Entry
{
	int idNumber = 0;
	std::string title;
};

std::vector<Entry> entriesOfPart()
{
	struct Part
	{
		std::string_view back;
		std::string_view on;
		bool leadsOn = false;
	};
	// One entry for each world line, in order. The way back has no condition; the way on needs the
	// current part to be cleared, and the last part has none.
	const std::array parts = {
		Part{"", "　　→ 第二部へ", VantoGameData::isWorldLine_1_Clear()},
		Part{"← 第一部へ", "　　→ 第三部へ", VantoGameData::isWorldLine_2_Clear()},
		Part{"← 第二部へ", "", false},
	};
	const int worldLine = VantoGameData::getCurrentWorldLine();
	const Part& part = VantoGameData::ofWorldLine(parts);
	const auto [first, last] = VantoGameData::ofWorldLine(WorldLine::chapters);
	std::vector<Entry> entries;
	if(!part.back.empty())
		entries.push_back({firstLink + worldLine - 1, std::string(part.back)});
	// The first chapter is listed even if the player hasn't reached it, so a part is never empty.
	// With chapters 11 to 20 and 12 as the latest, the rows are 11 and 12; with 10 as the latest,
	// only 11.
	for(int chapter = first; chapter <= last; ++chapter)
		if(chapter == first || chapter <= QuestManager::getLatestChapterNumber())
			entries.push_back({chapter, QuestManager::getChapterTitleName(chapter)});
	if(part.leadsOn)
		entries.push_back({firstLink + worldLine + 1, std::string(part.on)});
	return entries;
}
}

// --- One row

bool ChapterSelectView_Parts::init(const Options& options)
{
	idNumber_ = options.idNumber;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	title_ = put<Label>({.text = options.titleStr,
		.font = fonts::styled,
		.fontScale = 0.9f,
		.centre = {90, 25},
		.colour = idNumber_ >= firstLink ? linkColour : white});
	ViewHelper::fitIntoWidth(title_, 165);
	put({.picture = "Images/util/simple_white_alpha_poly.png", .size = {144, 1}, .centre = {90, 5}});
	return true;
}

void ChapterSelectView_Parts::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setOrigin(this, place.x, place.y);
}

void ChapterSelectView_Parts::onSelected()
{
	// A link only flashes and returns to its own colour, as the list may stay in use after it.
	if(idNumber_ < firstLink)
		GameViewUtil::execFadeAndScaleAnim(title_, 0.5f, false, {1.3f, 1.3f});
	else
		title_->run(GameViewUtil::createColorAnimSequence(0.3f, 0.3f, {255, 200, 255}, linkColour, 0));
}

// --- The list

bool ChapterSelectView::init()
{
	const float middle = ScreenPlaces::middle();
	put({
		{.picture = "Images/select_quest/sq_map_jp.png", .size = {320, 360}, .centre = {160, middle}},
		{.picture = "Images/select_quest/quest_title_window_bg.png",
			.size = {210, 2 * middle},
			.origin = {0, 2 * middle},
			.opacity = 200},
	});
	addRows();
	// The number of the part is shown only once there is more than one to visit. World lines count
	// from 0, parts from 1.
	if(VantoGameData::isWorldLine_1_Clear())
		put({.text = VantoUtil::createVerticalJPString(
				 "第" + VantoUtil::convertNumberToKanji(VantoGameData::getCurrentWorldLine() + 1, false) + "部"),
			.font = fonts::styled,
			.fontScale = 2,
			.origin = {310, 20},
			.anchor = {1, 0},
			.colour = black});
	return true;
}

void ChapterSelectView::addRows()
{
	const std::vector<Entry> entries = entriesOfPart();
	const float height = ScreenPlaces::heightOf(50);
	// Centres the block of rows on the screen: four rows of 50 begin 100 above the middle. The
	// step follows the screen's height, but a row's own size doesn't.
	float top = ScreenPlaces::middle() + height * static_cast<float>(entries.size()) / 2;
	for(const Entry& entry : entries)
	{
		Row* row = add(create<Row>({.idNumber = entry.idNumber, .titleStr = entry.title}));
		row->setPos({0, top});
		rows_.push_back(row);
		top -= height;
	}
}

int ChapterSelectView::getTouchedChapterIcon(Vec2 point) const
{
	// Where rows overlap, the one listed first wins. The width is checked as well, and a miss
	// gives 0.
	const Row* row = firstOf(rows_, [=](const Row* one) { return one->isHit(point); });
	return row && point.x <= rowSize.width ? row->idNumber() : 0;
}

ChapterSelectView_Parts* ChapterSelectView::getChapterIcon(int idNumber) const
{
	return firstOf(rows_, [=](const Row* one) { return one->idNumber() == idNumber; });
}

void ChapterSelectView::onTouched(Vec2 point)
{
	Row* row = getChapterIcon(getTouchedChapterIcon(point));
	if(isLocked_ || !row)
		return;
	// Keeps a second touch from choosing again during the 0.2 seconds in which the effect is seen.
	isLocked_ = true;
	CommonEffectCreator::createCE_Touch(this, row->getCenter(), {60, 60}, {255, 230, 255}, 0, 0);
	row->onSelected();
	SoundProManager::sharedManager().playCommonButtonSE();
	after(0.2f, [this, idNumber = row->idNumber()] { onChapterSelected(idNumber); });
}

void ChapterSelectView::onChapterSelected(int idNumber)
{
	// The list stays locked after a chapter, so the choice is reported once.
	if(idNumber < firstLink)
		return tell(chapterSelected, idNumber);
	// The question may be answered with no.
	isLocked_ = false;
	tell(worldLineChanged, idNumber - firstLink);
}
