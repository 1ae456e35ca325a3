/*
 * Shows one piece of scenery as a single picture and places it on the board. The size comes from
 * the record if it gives one, otherwise from a table by name, enlarged for the board. init stores
 * the height that setPos later hands on, so init has to come first.
 */
#include "QuestAreaObj_Building.h"

#include "BoardOrder.h"

#include <map>
#include <string_view>

namespace {
// How large a piece is when the map doesn't say it, before it is enlarged for the board.
const std::map<std::string_view, Size> usualSizes = {
	{"bridge", {120, 50}},
	{"build1", {20, 30}},
	{"build2", {20, 22}},
	{"build3", {30, 45}},
	{"build4", {33, 60}},
	{"build_complex", {60, 40}},
	{"build_complex2", {70, 40}},
	{"build_complex3", {70, 50}},
	{"build_rect1", {100, 100}},
	{"city1", {40, 40}},
	{"contena1", {35, 32}},
	{"contena2", {35, 32}},
	{"contena3", {35, 32}},
	{"contena_complex", {55, 40}},
	{"drum_can_l", {45, 45}},
	{"drum_complex", {32, 32}},
	{"heigen", {50, 39}},
	{"heigen2", {65, 65}},
	{"house_l", {25, 25}},
	{"house_m", {25, 21}},
	{"house_s", {25, 18}},
	{"lake", {70, 55}},
	{"mt", {90, 40}},
	{"mt1", {90, 40}},
	{"mt2", {140, 50}},
	{"mt3", {180, 80}},
	{"mt4", {180, 75}},
	{"mt5", {115, 50}},
	{"mt_complex", {290, 115}},
	{"mt_complex2", {215, 100}},
	{"mt_complex3", {150, 75}},
	{"mt_complex4", {180, 75}},
	{"mt_tree", {100, 50}},
	{"ocean_3", {100, 40}},
	{"ocean_multi", {120, 50}},
	{"park", {70, 55}},
	{"plant", {44, 40}},
	{"purehabu", {30, 35}},
	{"purehabu_complex", {54, 40.5f}},
	{"rock1", {85, 38}},
	{"rock2", {50, 39}},
	{"rock3", {85, 40}},
	{"ship", {120, 50}},
	{"shiro", {40, 40}},
	{"shiro_m", {30, 32}},
	{"shuraku", {55, 32}},
	{"shuraku2", {50, 40}},
	{"tori", {36, 36}},
	{"tree", {60, 45}},
	{"tree_complex", {70, 60}},
	{"tree_complex2", {95, 45}},
	{"tree_single", {24, 32}},
};
// Used for the table only: house_m, 25 by 21, becomes 35 by 29.4, while a size from the map is
// taken as it is.
constexpr float enlargement = 1.4f;
}

bool QuestAreaObj_Building::init(const Options& options)
{
	// The record is only borrowed during init; the height is copied because it is needed later.
	const QUEST_BUILDING_OBJ& record = options.record;
	const Size size = sizeOf(record);
	height_ = size.height;
	ViewHelper::setContentSize(this, size.width, size.height);
	// Nobody knows how large a nameless piece is.
	if(size == Size())
		return true;
	put({.picture = "Images/quest_field/map_obj/map_bd_" + record.name + ".png",
		.size = size,
		.centre = {size.width / 2, size.height / 2},
		.flippedX = record.isFlipped});
	return true;
}

Size QuestAreaObj_Building::sizeOf(const QUEST_BUILDING_OBJ& record)
{
	// Width and height are tested as a sum, so a record with just one of them set also counts as
	// having a size.
	if(record.size.width + record.size.height >= 1)
		return record.size;
	const auto usual = usualSizes.find(record.name);
	// An unknown name gives an empty size, which init takes as the sign to draw no picture and
	// still succeed.
	return usual == usualSizes.end() ? Size() : usual->second * enlargement;
}

void QuestAreaObj_Building::setPos(Vec2 place)
{
	putOnBoard(*this, place, height_);
}
