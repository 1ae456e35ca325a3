/*
 * Draws a strip with a character's darkened, mirrored face at the right and a caption that names
 * the character. init builds the nodes once, with a blank caption, and ends by calling
 * reDrawChara, which fills in name and face; later calls switch both to another character without
 * building anything again.
 */
#include "GcDeckList_UpperInfo.h"

#include "CharaManager.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr Size strip = {320, 40};
constexpr int openMouth = 3;
}

bool GcDeckList_UpperInfo::init(const Options& options)
{
	ViewHelper::setContentSize(this, strip.width, strip.height);
	// Low windows end with the strip, others show what is above it.
	constexpr Size band = {320, 200};
	constexpr std::string_view plain = "Images/util/simple_white_poly.png";
	// The band is 200 high and its top is at 200, so it ends at the strip's lower edge and reaches
	// 160 above the strip.
	put({.picture = plain, .size = band, .origin = {0, band.height}, .colour = {30, 0, 0}});
	const auto clip = GameViewUtil::createClipImage(plain, band);
	face_ = clip->add(create<FaceCharaView>({.charaId = options.charaId, .size = 90}));
	face_->setAnchor({1, 0});
	ViewHelper::setOrigin(face_, strip.width, 0, true);
	face_->setFlip(true);
	face_->keepFaceWithin({0, 3, strip.width, strip.height - 3});
	put({.view = clip, .origin = {0, band.height}});
	caption_ = put<Label>({.text = " ", .fontSize = 15, .origin = {12, 16}, .anchor = {0, 0.5f}});
	put({.picture = "Images/window/simple_dialog_line.png", .size = {321, 6}, .centre = {160, 0}});
	reDrawChara(options.charaId);
	return true;
}

void GcDeckList_UpperInfo::reDrawChara(int charaId)
{
	caption_->setText(CharaManager::getCharaNameFromId(charaId) + "との連携を表示中");
	face_->reDrawChara(charaId);
	face_->setAllColor({160, 160, 160});
	face_->reDrawMouse(openMouth);
}
