/*
 * Puts the plate picture first and lays one or two vertical labels over it, each fitted to the
 * height that is left for it. A third column and those after it aren't drawn.
 */
#include "QuestPlaceNamePlate.h"

#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

bool QuestPlaceNamePlate::init(std::string_view placeName)
{
	const std::vector<std::string> columns = VantoUtil::splitString(placeName, "/");
	// One column of three letters or more makes the whole plate 72 high instead of 60. Letters are
	// counted and not bytes, as a Japanese letter takes several bytes in UTF-8.
	const bool isLong = std::any_of(columns.begin(), columns.end(),
		[](const std::string& column) { return VantoUtil::getUTF8Strlen(column) >= 3; });
	const Size size = {35, isLong ? 72.0f : 60.0f};
	const Vec2 middle = {size.width / 2, size.height / 2};
	ViewHelper::setContentSize(this, size.width, size.height);
	put({.picture = "Images/quest_field/quest_place_plate_short.png", .size = size, .centre = middle});

	const auto write = [&](const std::string& column, float scale, Vec2 shift) {
		constexpr float roofAndEdge = 16;
		Label* text = put<Label>({.text = VantoUtil::createVerticalJPString(column),
			.font = "app_fonts/goryu_small_font.fnt",
			.fontScale = scale,
			.centre = middle + shift - Vec2{0, 3},
			.colour = black});
		// Brackets lie down in a column, where every second character is a line break.
		const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(column);
		for(int i = 0; i < std::ssize(letters); i++)
			if(letters[static_cast<size_t>(i)] == "「" || letters[static_cast<size_t>(i)] == "」")
				text->letter(2 * i)->setRotation(90);
		// The shift is taken off twice because the text is centred: what it gains at one end it
		// loses at the other. On a plate of 60 the right column gets 60 - 16 - 6 = 38 and the left
		// one 60 - 16 - 10 = 34.
		ViewHelper::fitIntoHeight(text, size.height - roofAndEdge - 2 * std::abs(shift.y));
	};
	if(columns.size() == 1)
		write(columns[0], isLong ? 0.8f : 1, {});
	else if(columns.size() > 1)
	{
		// Columns are read from the right.
		write(columns[0], 0.75f, {6.5f, 3});
		write(columns[1], 0.75f, {-6.5f, -5});
	}
	return true;
}

void QuestPlaceNamePlate::setPlateScale(float factor)
{
	setScale(factor);
}
