/*
 * Assembles the picture, eyes and mouth of one character and hands them to the base class, with
 * sizes from the master data and corners from the table here.
 */
#include "NudeCharaView.h"

#include "CharaManager.h"

#include <array>

namespace {
constexpr float pictureSize = 360;

struct Places
{
	Vec2 eye;
	Vec2 mouth;
};

// Upper left corners in the picture, by character; the others have none.
constexpr std::array<Places, 13> places = {{
	{},
	{{177, 144}, {220, 209}},
	{{181, 182}, {196, 247}},
	{{100, 155}, {143, 225}},
	{{182, 134}, {190, 213}},
	{{160, 128}, {168, 192}},
	{{88, 154}, {120, 226}},
	{{165, 152}, {213, 224}},
	{{176, 106}, {240, 186}},
	{{89, 169}, {129, 234}},
	{{67, 165}, {115, 237}},
	{{125, 152}, {157, 224}},
	{{138, 140}, {162, 204}},
}};
}

bool NudeCharaView::init(const Options& options)
{
	const int charaId = options.charaId;
	const float sizeCoef = options.sizeCoef;
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(charaId);
	const std::string& prefix = info.charaPrefix;
	hold(CharaManager::createNudeCharaImagePath(prefix));
	setAutoBlink(options.autoBlink);
	// Entry 0 stands in for ids below 1 or above 12, so no id reads outside the table.
	const Places& corners = places[charaId > 0 && charaId < std::ssize(places) ? static_cast<size_t>(charaId) : 0];
	// Only the width and height of the master rectangle count; its own x and y are ignored.
	// Character 1 at a factor of 0.5 has its eyes at (88.5, 72).
	const auto part = [=](Vec2 corner, const Rect& size) {
		return Rect{corner.x * sizeCoef, corner.y * sizeCoef, size.width * sizeCoef, size.height * sizeCoef};
	};
	show({.charaId = charaId,
		.prefix = prefix,
		.size = Size{pictureSize, pictureSize} * sizeCoef,
		.bodyFrame = prefix + "_n_base.png",
		.eyeStem = prefix + "_n_eye_",
		.mouthStem = prefix + "_n_mouse_",
		.eye = part(corners.eye, info.fullEyeRect),
		.mouth = part(corners.mouth, info.fullMouthRect)});
	return true;
}
