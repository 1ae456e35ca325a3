/*
 * Lists the obtained cheers in a table, each row with a face, the words, the effect and a detail
 * button. Rows are built once with placeholders in init, and reDrawObj then fills them for a given
 * id. The table gathers the ids in calcData and makes its rows through createTableView_Parts.
 */
#include "ChKtTableView.h"

#include "CharaManager.h"
#include "CommonJewelButton.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
// Sets both the drawn row and the table's cell height, which must agree.
constexpr Size rowSize = {320, 75};

// The first part has a line of its own.
std::string inTwoLines(std::string_view text)
{
	std::string lines;
	int part = 0;
	// The pluses vanish and just the second part starts a new line: "a+b+c" becomes "a", then "bc"
	// below it.
	for(const std::string& words : VantoUtil::splitString(text, "+"))
		lines += (part++ == 1 ? "\n" : "") + words;
	return lines;
}
}

// --- One cheer

bool ChKtTableView_Parts::init()
{
	size = rowSize;
	ViewHelper::setContentSize(this, rowSize.width, rowSize.height);
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", rowSize);
	// The face is larger than the row, 90 against 75, so it sits inside the clip that cuts it to
	// the row.
	face_ = clip->add(create<FaceCharaView>({.charaId = 1, .size = 90}));
	ViewHelper::setOrigin(face_, -10, 90);
	put({.view = clip, .origin = {0, rowSize.height}});
	words_ = put<Label>({.text = " ", .font = "app_fonts/player_kt_font.fnt", .fontScale = 0.6f, .origin = {80, 73}});
	effect_ = put<Label>({.text = " ", .fontSize = 12, .origin = {90, 32}});
	put({
		{.picture = "Images/util/simple_white_poly.png", .size = {280, 1}, .centre = {160, 0.5f}, .opacity = 128},
		{.view = create<CommonJewelButton>({.size = 44, .name = "detail", .onPress = [this] { onButton(); }}),
			.centre = {292, rowSize.height / 2}},
	});
	return true;
}

void ChKtTableView_Parts::reDrawObj(int ktId)
{
	constexpr float room = 186;
	CommonTableView_Parts::reDrawObj(ktId);
	const KOTODAMA_INFO& cheer = KotodamaManager::getCheeringKtInfoFromId(ktId);
	face_->reDrawChara(cheer.ownerCharaId);
	face_->setAllColor({160, 160, 160});
	// Both numbers are filled in by the call below, from flags packed into one value.
	int eye = 0;
	int mouth = 0;
	CharaManager::decodeFaceAnimFlag(static_cast<int>(cheer.faceFlags), eye, mouth);
	face_->reDrawEye(eye);
	face_->reDrawMouse(mouth);
	words_->setText(inTwoLines(cheer.ktText));
	effect_->setText(KotodamaManager::sharedManager().createCheeringKtAttrTex(ktId, 3, true));
	// Fitted after the texts are set, since the width depends on them.
	ViewHelper::fitIntoWidth(words_, room);
	ViewHelper::fitIntoWidth(effect_, room);
}

// --- The list

bool ChKtTableView::init()
{
	// These settings come before the base init so that they are in place when it runs.
	cellHeight = static_cast<int>(rowSize.height);
	tableOffsetY = -30;
	keepOnClose = true;
	closeEvent = closedList;
	if(!CommonTableView::init())
		return false;
	addFooter({"back"});
	return true;
}

void ChKtTableView::calcData()
{
	// Ids are added to the list without clearing it, so it has to be empty beforehand.
	for(const auto& [id, cheer] : KotodamaManager::sharedManager().cheeringKotodama())
		if(cheer.isObtained)
			objIds.push_back(id);
	// Turned round, so the cheer that the manager holds last stands at the top.
	std::reverse(objIds.begin(), objIds.end());
}

Ref<CommonTableView_Parts> ChKtTableView::createTableView_Parts()
{
	return create<ChKtTableView_Parts>(this);
}
