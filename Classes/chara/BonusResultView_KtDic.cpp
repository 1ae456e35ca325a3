/*
 * Lists a companion's cards from one part of the story in a table. calcData collects the ids,
 * createTableView_Parts makes the rows, reDrawObj fills a row with a card, and a chosen id arrives
 * in onObjSelected, which opens the details. The owner and world line are stored before the base
 * class's init, so they are in place whenever it asks for the data.
 */
#include "BonusResultView_KtDic.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "CommonKtAttrIcon.h"
#include "CommonKtDetailView.h"
#include "KotodamaManager.h"
#include "ViewHelper.h"

// --- One card

bool BonusResultView_KtDic_Parts::init()
{
	size = {320, 70};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/common/common_double_line_no_edge.png", .size = {330, 14}, .centre = {160, 0}});
	icon_ = put<CommonKtAttrIcon>({.view = create<CommonKtAttrIcon>(36), .centre = {32, 35}});
	icon_->addBgRect();
	word_ = put<Label>({.text = " ",
		.font = "app_fonts/player_kt_font.fnt",
		.fontScale = 0.65f,
		.origin = {60, 35},
		.anchor = {0, 0.5f}});
	put({.view = create<CommonJewelButton>({.size = 55, .name = "detail", .onPress = [this] { onButton(); }}),
		.centre = {288, 35}});
	return true;
}

// init makes the parts of the row without content; all that depends on the card is set here.
void BonusResultView_KtDic_Parts::reDrawObj(int ktId)
{
	objId = ktId;
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	word_->setText(card.ktText);
	// Has to follow setText, since the width depends on the word.
	ViewHelper::fitIntoWidth(word_, 192);
	icon_->reDrawKtAttrIcon(card.attr, card.targetCode);
	icon_->getBgRect()->setColour(KotodamaManager::getKotodamaCategoryColor(card.category, 0));
}

// --- All of them

bool BonusResultView_KtDic::init(const Options& options)
{
	charaId_ = options.charaId;
	worldLine_ = options.wl;
	cellHeight = 70;
	tableOffsetY = -35;
	hold("Images/kt_attr_icons/kt_attr_icons.plist");
	if(!CommonTableView::init())
		return false;
	listenToTouches();
	setBgColor(black, 255);
	addFooter({"back"});
	const std::string name = charaId_ == CharaManager::twin ? "左京と右京" : CharaManager::getCharaNameFromId(charaId_);
	// World lines count from 0 and the header from 1, so 0 is shown as the first part.
	addHeader(name + "の言魂一覧(第" + std::to_string(worldLine_ + 1) + "部)");
	return true;
}

// Row 0 is the lowest.
void BonusResultView_KtDic::calcData()
{
	// Putting each id at the front turns the order round: cards that come as 3, 5, 9 end as 9, 5,
	// 3, and the first one found gets the top row.
	for(const auto& [id, card] : KotodamaManager::sharedManager().allKotodama())
		if(card.ownerCharaId == charaId_ && card.worldLine == worldLine_)
			objIds.insert(objIds.begin(), id);
}

Ref<CommonTableView_Parts> BonusResultView_KtDic::createTableView_Parts()
{
	return create<BonusResultView_KtDic_Parts>(this);
}

void BonusResultView_KtDic::onObjSelected(int ktId)
{
	add(create<CommonKtDetailView>({.ktId = ktId}, this))->onStart(0.2f);
}
