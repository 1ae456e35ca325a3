#include "BattleCalc.h"
#include "Gallery.h"
#include "GameViewUtil.h"
#include "Qb_ReelConfirmView.h"
#include "Qb_ReelView.h"
#include "ResultLabels.h"
#include "ViewHelper.h"

namespace {
const std::map<int, int> party = {{0, 1}, {1, 2}, {2, 3}, {3, 4}, {4, 5}};

// 1 as it waits for the first touch, 2 running, 3 as the party's preview; from 46 on under a debuff, from 139 on a
// guard.
void reel(Gallery& page, int number)
{
	if(number == 3)
	{
		page.add(create<Qb_ReelConfirmView>({.deck = party}, &page));
		return;
	}
	Qb_ReelView* view = page.add(create<Qb_ReelView>({.deck = party}, &page));
	view->resetAll();
	view->initReel();
	if(number == 2)
		view->onTouch({130, 100});
	else if(number > 100)
		view->onReceiveBuffKtEvent({number - 100, 1, 0});
	else if(number > 3)
		view->onReceiveDebuffKtEvent({number, 2, 0}, true);
}

void results(Gallery& page, int)
{
	constexpr Size size = {100, 46};
	for(const int element : {0, 1, 2, 4, 5})
		page.put(create<Qb_DamagePointLabel>({.point = element ? -1280 : 340, .elemResult = element}), size, "points");
	for(const int result : {-1, 1, 2, 3, 4})
		page.put(create<Qb_BarrierResultEffect>({.barrierResult = result, .atkElement = 2}), {100, 100}, "barrier");
	for(int kind = 2; kind < 10; ++kind)
		page.put(create<Qb_BuffDebuffResultLabel>({.resultType = kind}), size, "result");
	for(const int attribute : {28, 29, 42, 43, 47, 51})
		page.put(create<Qb_BuffDebuffResultLabel>({.ktAttr = {attribute, 2, 0}}), size, "effect");
	for(int kind = 16; kind < 19; ++kind)
		page.put(create<Qb_FoodUpResultEffect>({.kind = kind}), size, "food");
}

constexpr GalleryPage pages[] = {
	{"reel", reel},
	{"results", results},
};
}

std::span<const GalleryPage> galleryBattle()
{
	return pages;
}
