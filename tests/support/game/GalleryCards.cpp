/*
 * Shows card lists, newly won cards, a joining companion and the choice of party members. The
 * sheet's number goes to the view as a companion, a card, a mode or a way of drawing. Views that
 * play an entrance are first added to the page and then started with onStart.
 */
#include "ChangeDeckTableView.h"
#include "CharaManager.h"
#include "CreationExecAnim_KtDetail.h"
#include "Gallery.h"
#include "HeianKtCaptureView.h"
#include "KtListView.h"
#include "KtListView_SwitchCurrent.h"
#include "NewCharaJoinView.h"
#include "ScreenPlaces.h"

#include <array>

namespace {
// By the companion.
void cards(Gallery& page, int charaId)
{
	page.add(create<KtListView>({.drawMode = KtListView::Home, .charaId = charaId}, &page));
}

void cardsOnTheWay(Gallery& page, int charaId)
{
	page.add(create<KtListView>({.drawMode = KtListView::InQuest, .charaId = charaId}, &page));
}

// By the card.
void equip(Gallery& page, int ktId)
{
	page.add(create<KtListView_SwitchCurrent>({.resKtId = ktId}, &page));
}

void learnt(Gallery& page, int ktId)
{
	// The view gets its height, half of the screen's top cut to a whole number, before it starts.
	CreationExecAnim_KtDetail* view = page.add(create<CreationExecAnim_KtDetail>({.ktId = ktId}, &page));
	view->setPosY(static_cast<int>(ScreenPlaces::getScreenTop() / 2));
	view->onStart(0.2f);
}

// By who joins; the card is their third.
void join(Gallery& page, int charaId)
{
	// The card's number is built from the companion's: 2 gives 2 * 10 + 3 = 23.
	page.add(create<NewCharaJoinView>({.ktId = charaId * 10 + 3, .charaId = charaId}, &page))->onStart(0);
}

// By what the tale has brought.
void raise(Gallery& page, int mode)
{
	page.add(create<HeianKtCaptureView>({.mtgId = 83, .mode = mode}, &page))->onStart(0);
}

// Who may come along, by the way of drawing.
void members(Gallery& page, int drawType)
{
	// The page gets the sheet of attribute icons before the table is made.
	page.hold("Images/kt_attr_icons/kt_attr_icons.plist");
	putInto(page, {.view = create<ChangeDeckTableView>(
					   {.validMember = CharaManager::getValidGameCharaList(), .drawType = drawType}, &page),
					  .origin = {0, 400}});
}

// "members" begins with 0, as its number is a way of drawing, and the two pages by card begin with
// 13.
constexpr std::array pages = {GalleryPage{"kt-list", cards}, GalleryPage{"kt-list-quest", cardsOnTheWay},
	GalleryPage{"equip", equip, 13}, GalleryPage{"learnt", learnt, 13}, GalleryPage{"join", join},
	GalleryPage{"raise", raise}, GalleryPage{"members", members, 0}};
}

std::span<const GalleryPage> galleryCards()
{
	return pages;
}
