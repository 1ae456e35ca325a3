/*
 * Shows the tea party's dialogs, its results and the lists of what it has brought. The views get
 * few arguments, so the sheets first bring the shared managers into the wanted state, such as the
 * party's type, the found memories or the learnt attacks, and only then make the view. That state
 * isn't set back, so it is still there for the sheet opened next.
 */
#include "ChKtListView.h"
#include "FreeGachaListView.h"
#include "GachaDeckListView.h"
#include "GachaExecDialog.h"
#include "GachaLastConfirmDialog.h"
#include "GachaManager.h"
#include "GachaMemoryListView.h"
#include "GachaModeSelectDialog.h"
#include "GachaMultiResultListView.h"
#include "GachaResultDialog.h"
#include "GachaResultDialog_Inyo.h"
#include "Gallery.h"
#include "MemoryReward.h"
#include "TagTeamDetail.h"
#include "TagTeamManager.h"

#include <array>

namespace {
GachaManager& party()
{
	return GachaManager::sharedManager();
}

// The first memories are there, and all but every third have been read.
void remember(int count)
{
	// The count is tested before it is lowered. With 9, nine memories are obtained and count is
	// then 8, 7 and so on to 0; the third, sixth and ninth leave a multiple of 3 and stay unread.
	// 0 changes nothing, and a negative count never meets 0, so it takes the whole table.
	for(const auto& [id, memory] : party().objectTable())
	{
		if(!count--)
			return;
		party().setGachaState(id, GACHA_INFO::Obtained);
		if(count % 3)
			MemoryReward::of(id).give();
	}
}

// 1 for the usual party, else the yin-yang one.
void setType(int number)
{
	party().currentGachaType = number == 1 ? GachaManager::Normal : GachaManager::YinYang;
}

void chooseDraw(Gallery& page, int number)
{
	// Set before the dialog is made, since the dialog isn't told the type.
	setType(number);
	page.add(create<GachaExecDialog>(&page));
}

// By the kind of the draw.
void confirmDraw(Gallery& page, int drawKind)
{
	page.add(create<GachaLastConfirmDialog>({.drawKind = drawKind}, &page));
}

void chooseStyle(Gallery& page, int)
{
	page.add(create<GachaModeSelectDialog>(&page));
}

void freeDraws(Gallery& page, int usedTerm)
{
	GachaManager::setInyoFreeState(usedTerm);
	page.add(create<FreeGachaListView>(&page));
}

// By the memory.
void result(Gallery& page, int memoryId)
{
	// The memory's own type decides, not the party's current one, so this sheet needs no setType.
	if(party().getGachaObjInfo(memoryId).gachaType == GachaManager::YinYang)
		page.add(create<GachaResultDialog_Inyo>({.objId = memoryId}, &page));
	else
		page.add(create<GachaResultDialog>({.objId = memoryId}, &page));
}

void fiveResults(Gallery& page, int number)
{
	setType(number);
	std::vector<GACHA_RESULT_INFO> results;
	// Takes the first five memories of the current type, or fewer if the table has no more. The
	// flag follows the size before the push, so it alternates and begins with true.
	for(const auto& [id, memory] : party().objectTable())
		if(memory.gachaType == party().currentGachaType && results.size() < 5)
			results.push_back({id, results.size() % 2 == 0});
	page.add(create<GachaMultiResultListView>({.results = results}, &page));
}

// By how many have been found; the same for the pairs.
void memories(Gallery& page, int count)
{
	remember(count);
	page.add(create<GachaMemoryListView>(&page));
}

void pairs(Gallery& page, int count)
{
	remember(count);
	page.add(create<GachaDeckListView>(&page));
}

void cheers(Gallery& page, int count)
{
	remember(count);
	page.add(create<ChKtListView>(&page));
}

// By the pair, with all that it can learn.
void jointAttacks(Gallery& page, int teamId)
{
	// Enters the attacks of all pairs found in the usual party's memories, not just those of
	// teamId, before the view is made.
	for(const auto& [id, memory] : party().objectTable())
		if(memory.gachaType == GachaManager::Normal)
			for(const auto& [team, combo] : memory.spComboTable)
				TagTeamManager::addTagTeamSpComboId(team, combo);
	page.add(create<TagTeamDetail>({.teamId = teamId}, &page));
}

// The pages by count begin with 9, which gives both read and unread memories.
constexpr std::array pages = {GalleryPage{"party", chooseDraw}, GalleryPage{"party-confirm", confirmDraw},
	GalleryPage{"party-style", chooseStyle}, GalleryPage{"party-free", freeDraws, 7},
	GalleryPage{"party-result", result}, GalleryPage{"party-results", fiveResults},
	GalleryPage{"memory-list", memories, 9}, GalleryPage{"pairs", pairs, 9}, GalleryPage{"cheers", cheers, 9},
	GalleryPage{"joint-attacks", jointAttacks}};
}

std::span<const GalleryPage> galleryParty()
{
	return pages;
}
