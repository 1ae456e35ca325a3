/*
 * Fits a character's face into a square of any size by scaling the places of eye and mouth, and
 * leaves drawing and blinking to CharaPortrait. It keeps hold of one sprite sheet at a time, the
 * one its present face needs.
 */
#include "FaceCharaView.h"

#include "CharaManager.h"

#include <utility>

namespace {
// The side of the picture for which the parts' places are given.
constexpr float pictureSize = 200;

Rect scaled(const Rect& rect, float factor)
{
	return {rect.x * factor, rect.y * factor, rect.width * factor, rect.height * factor};
}
}

bool FaceCharaView::init(const Options& options)
{
	const float size = size_ = options.size;
	setAutoBlink(options.autoBlink);
	if(options.charaId)
		reDrawChara(options.charaId);
	else
	{
		hold(sheet_ = CharaManager::faceSheet);
		show({.size = {size, size},
			.bodyFrame = "sakyo_face.png",
			.eyeStem = "nagi_f_eye_",
			.mouthStem = "nagi_f_mouse_",
			.hasAngryEye = false});
	}
	return true;
}

void FaceCharaView::reDrawChara(int charaId)
{
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(charaId);
	// Within the same sheet nothing is loaded or released. Otherwise the new one is held before
	// the old one is let go.
	if(const std::string_view sheet = CharaManager::faceSheetOf(charaId); sheet != sheet_)
	{
		hold(sheet);
		letGoOf(std::exchange(sheet_, sheet));
	}
	const std::string& prefix = info.charaPrefix;
	// A size of 50 gives 0.25, so an eye at x 80 moves to 20.
	const float factor = size_ / pictureSize;
	show({.charaId = charaId,
		.prefix = prefix,
		.size = {size_, size_},
		.bodyFrame = prefix + "_face.png",
		.eyeStem = prefix + "_f_eye_",
		.mouthStem = prefix + "_f_mouse_",
		.eye = scaled(info.faceEyeRect, factor),
		.mouth = scaled(info.faceMouthRect, factor),
		.hasAngryEye = false});
}
