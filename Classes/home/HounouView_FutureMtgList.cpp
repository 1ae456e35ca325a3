/*
 * Lists the tales of one companion that aren't ready yet and lets the player switch companions.
 * The selector reports a choice through eventFromView(), and onSelectChara() then has reDrawList()
 * build a new list.
 */
#include "HounouView_FutureMtgList.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "CreationManager.h"
#include "FutureMtgListView.h"
#include "GameViewUtil.h"
#include "KtListCharaSelectView.h"
#include "ViewHelper.h"

bool HounouView_FutureMtgList::init()
{
	charaId_ = CharaManager::getValidDefaultCharaId(0);
	const auto back = create<CommonJewelButton>({.size = 44, .name = "back", .onPress = [this] { close(closed); }});
	back->tweakButtonHitArea({1.5f, 1.5f}, {});
	add(GameViewUtil::createFadeMaskLayer({80, 0, 0}, 200));
	// Added before the selector and the frame, so that lists put into it later keep this place in
	// the order. reDrawList() needs it to exist.
	holder_ = add(ViewHelper::createBaseLayer());
	add(create<KtListCharaSelectView>({.charaId = charaId_}, this));
	put({
		{.picture = "Images/window/simple_dialog_line_bt1.png", .size = {320, 50}, .centre = {160, 120}},
		{.view = back, .centre = {299.5f, 120}},
	});
	reDrawList();
	appear({.seconds = 0.3f});
	return true;
}

void HounouView_FutureMtgList::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<HounouView_FutureMtgList> events[] = {
		{KtListCharaSelectView::selected, &HounouView_FutureMtgList::onSelectChara}};
	hear(*this, events, event, data);
}

void HounouView_FutureMtgList::onSelectChara(int charaId)
{
	// Choosing the same companion again keeps the present list.
	if(std::exchange(charaId_, charaId) != charaId)
		reDrawList();
}

void HounouView_FutureMtgList::reDrawList()
{
	std::vector<int> tales;
	for(const auto& [mtgId, relation] : CreationManager::getCharaRelatedMtgIds(charaId_))
		if(relation != CreationManager::ReadyNow)
			tales.push_back(mtgId);
	// Null only on the first call, from init(). Later the old list goes before its successor
	// comes.
	if(list_)
		list_->remove();
	list_ = holder_->add(create<FutureMtgListView>({.mtgIds = tales}, this));
	list_->drawAsConfirmMode(charaId_);
}
