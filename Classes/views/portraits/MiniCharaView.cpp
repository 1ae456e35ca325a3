/*
 * Turns a character's id and a size factor into the frame names and part rectangles that the base
 * class shows. The factor is stored before the first drawing, so a redraw for another character
 * keeps the size.
 */
#include "MiniCharaView.h"

#include "CharaManager.h"

namespace {
constexpr float usualSize = 75;
}

bool MiniCharaView::init(const Options& options)
{
	sizeCoef_ = options.sizeCoef;
	hold(CharaManager::miniSheet);
	setAutoBlink(options.autoBlink);
	reDrawChara(options.charaId);
	return true;
}

void MiniCharaView::reDrawChara(int charaId)
{
	const std::string& prefix = CharaManager::getCharaPrefixFromId(charaId);
	const CHARA_FACE_PARTS_INFO& parts = CharaManager::getCharaFacePartsInfo_Mini(charaId);
	const float size = usualSize * sizeCoef_;
	// The face rectangles are shares of the side: a factor of 2 gives a side of 150, so a share of
	// 0.5 becomes 75.
	const auto scaled = [=](const Rect& share) {
		return Rect{share.x * size, share.y * size, share.width * size, share.height * size};
	};
	show({.charaId = charaId,
		.prefix = prefix,
		.size = {size, size},
		.bodyFrame = "mini_" + prefix + "_base.png",
		.eyeStem = "mini_" + prefix + "_eye_",
		.mouthStem = "mini_" + prefix + "_mouth_",
		.eye = scaled(parts.eyeRect),
		.mouth = scaled(parts.mouthRect)});
}
