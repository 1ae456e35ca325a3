/*
 * Draws with two small painters and looks at single pixels. The first test packs many frames into
 * a sheet and compares layout, picture and property list; the second checks that a drawing too far
 * to one side is moved inside its canvas. Sizes are given in points, but layout and pixels count
 * double here.
 */
#include "Pictures.h"

#include "InterfaceTools.h"

#include <gtest/gtest.h>

namespace {
using namespace packing;

// Dividing by 255 makes the argument come back as the red byte of the pixel.
void plainPainter(Canvas& canvas, const Arguments& arguments)
{
	canvas.rectangle(0, 0, canvas.width(), canvas.height()).fill({arguments.number(0) / 255, 0, 0});
}

// A disc that sticks out to the right and below.
void greatPainter(Canvas& canvas, const Arguments&)
{
	// On the 30x40 canvas the middle is 21, 32 and the radius 15, so the disc reaches x = 36 and y
	// = 47.
	canvas.ellipse(canvas.width() * 0.7, canvas.height() * 0.8, canvas.width() * 0.5, canvas.width() * 0.5);
	canvas.fill(palette::ink);
}

constexpr PainterRow plain = {"plain", plainPainter};

// Takes pixels, not points, and checks no bounds. The row is found in bytes before the cast,
// because the stride counts bytes.
uint32_t pixel(const Canvas& canvas, float x, float y)
{
	const unsigned char* data = cairo_image_surface_get_data(canvas.surface());
	const auto stride = static_cast<size_t>(cairo_image_surface_get_stride(canvas.surface()));
	return reinterpret_cast<const uint32_t*>(data + static_cast<size_t>(y) * stride)[static_cast<size_t>(x)];
}

TEST(Sheets, EveryFrameLiesWhereThePropertyListSays)
{
	SheetRecipe sheet = {{}, "a/b.plist", 2, {}};
	// The 60 frames differ in size, as 7 and 11 have no common factor, and in their red of 100 to
	// 159, so a mixed-up frame is noticed.
	for(int i = 0; i < 60; i++)
		sheet.frames.push_back(
			{{}, "f" + std::to_string(i) + ".png", 3.0 + i % 7, 2.0 + i % 11, 2, &plain, {std::to_string(100 + i)}});
	const SheetLayout layout = layOut(sheet);
	const auto picture = draw(sheet, layout);
	const std::string list = propertyList(sheet, layout);
	for(size_t i = 0; i < sheet.frames.size(); i++)
	{
		const Rect& place = layout.frames[i];
		EXPECT_EQ(place.size(), (Size{static_cast<float>(6 + i % 7 * 2), static_cast<float>(4 + i % 11 * 2)}));
		const uint32_t colour = 0xff000000 | static_cast<uint32_t>(100 + i) << 16;
		// The edge is repeated around the frame, for textures that are drawn smoothly.
		EXPECT_EQ(pixel(*picture, place.x - 1, place.y - 1), colour);
		EXPECT_EQ(pixel(*picture, place.x + place.width, place.y + place.height), colour);
		const std::string origin =
			std::to_string(static_cast<int>(place.x)) + "," + std::to_string(static_cast<int>(place.y));
		EXPECT_NE(list.find("<key>f" + std::to_string(i) + ".png</key><string>{{" + origin + "},{"), std::string::npos);
	}
	EXPECT_NE(list.find("<string>b.png</string>"), std::string::npos);
}

TEST(Painters, WhatWouldBeCutOffIsMovedWithin)
{
	Canvas canvas(30, 40);
	ui::within<greatPainter>(canvas, {});
	int drawn = 0;
	for(float y = 0; y < 80; y++)
	{
		EXPECT_EQ(pixel(canvas, 0, y) | pixel(canvas, 59, y), 0u);
		// Just opaque pixels are counted, without the smoothed rim. A disc 56 pixels wide covers
		// about 2460, which leaves room above 2200.
		for(float x = 0; x < 60; x++)
			drawn += pixel(canvas, x, y) >> 24 == 255;
	}
	for(float x = 0; x < 60; x++)
		EXPECT_EQ(pixel(canvas, x, 0) | pixel(canvas, x, 79), 0u);
	// Nearly as large as before: a disc of 28 points at 2 pixels each.
	EXPECT_GT(drawn, 2200);
}
}
