/*
 * Reads a tutorial page from three tables that are joined by the page number in their first
 * column. The page's own row is laid over the defaults of the struct, then labels and widgets are
 * collected in the order of their tables.
 */
#include "TutorialPages.h"

#include "MasterTable.h"

#include <charconv>

namespace {
constexpr std::string_view pageTable = "csv_data/tutorial_pages.vobin";
constexpr std::string_view labelTable = "csv_data/tutorial_labels.vobin";
constexpr std::string_view widgetTable = "csv_data/tutorial_widgets.vobin";

Vec2 readPlace(const MasterRow& row, int column)
{
	return {static_cast<float>(row.number(column)), static_cast<float>(row.number(column + 1))};
}

// A number that most pages don't say.
void take(int& value, int cell)
{
	// An empty or zero cell keeps the default, so a table can't ask for 0: a button height of 0
	// stays 110.
	if(cell)
		value = cell;
}

void take(Size& size, const MasterRow& row, int column)
{
	// The width alone decides whether the pair counts; the height is then taken as it is.
	if(const Vec2 given = readPlace(row, column); given.x > 0)
		size = {given.x, given.y};
}

Colour readColour(const std::string& text)
{
	// "ff8000" gives 255, 128, 0. A text of another length, or one that doesn't begin with a
	// hexadecimal digit, leaves white.
	unsigned value = 0xffffff;
	if(text.size() == 6)
		std::from_chars(text.data(), text.data() + text.size(), value, 16);
	return {static_cast<uint8_t>(value >> 16), static_cast<uint8_t>(value >> 8), static_cast<uint8_t>(value)};
}

Vec2 readAnchor(const std::string& word)
{
	return word == "top" ? Vec2{0.5f, 1} : word == "corner" ? Vec2{0, 1} : Vec2{0.5f, 0.5f};
}

void readPage(const MasterRow& row, TUTORIAL_IMAGE_PAGE& page)
{
	page.caption = row.textOrNone(1).empty() ? "" : row.lines(1);
	page.picture = row.textOrNone(2);
	take(page.pictureSize, row, 3);
	page.pictureUp = row.number(5);
	page.backdrop = row.number(6);
	take(page.windowSize, row, 7);
	// The cell for the window's height also says whether there is a window: below 0 means none.
	page.hasWindow = row.number(8) >= 0;
	if(row.real(9) > 0)
		page.delay = row.real(9);
	take(page.closeButtonY, row.number(10));
	page.opens = row.number(11);
}
}

TUTORIAL_IMAGE_PAGE TUTORIAL_IMAGE_PAGE::load(int pageId)
{
	TUTORIAL_IMAGE_PAGE page = {.id = pageId};
	for(const MasterRow& row : MasterTable(pageTable))
		if(row.number(0) == pageId)
			readPage(row, page);
	for(const MasterRow& row : MasterTable(labelTable))
		if(row.number(0) == pageId)
			page.labels.push_back({.text = row.lines(1),
				.isStyled = row.text(2) == "b",
				.size = row.real(3),
				.place = readPlace(row, 4),
				.colour = readColour(row.text(6)),
				.isCentred = row.text(7) == "c",
				.anchor = readAnchor(row.text(8))});
	for(const MasterRow& row : MasterTable(widgetTable))
		if(row.number(0) == pageId)
			page.widgets.push_back({.kind = row.text(1),
				.what = row.text(2),
				.size = {row.real(3), row.real(4)},
				.place = readPlace(row, 5),
				.turn = row.number(7)});
	return page;
}
