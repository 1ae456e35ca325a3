/*
 * Fills a scrolling table from `objIds`: the table asks for a row by its index, and the row's cell
 * draws the id found there through a parts view that a derived list may supply. Cells are reused,
 * so a redraw has to replace whatever depends on the id. A chosen row and a pressed footer button
 * come back as events, which `eventFromView` hands to the virtual methods. Row heights, offset and
 * gap are read while `init` builds the table, so a derived list sets them before it.
 */
#include "CommonTableView.h"

#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"

namespace {
constexpr int backdropTag = 1;
constexpr int tableTag = 2;
constexpr int footerTag = 3;
constexpr int emptyTag = 4;
constexpr int contentTag = 1;
constexpr float highestTable = 568;
}

void CommonTableView_Parts::onButton()
{
	// Sends the id of the last redraw. A derived `reDrawObj` must keep `objId` up to date, or a
	// reused row would report the id it showed before.
	tell(selected, objId);
}

void CommonTableView_Parts::setPos(Vec2 place)
{
	pos = place;
	ViewHelper::setCenter(this, place.x, place.y);
}

void CommonTableView_Parts::drawFlashEffect()
{
	// The base class doesn't fill `size`; a derived row sets it so that the effect lies in its
	// middle.
	CommonEffectCreator::createCE_HugeParticle_W(this, {size.width / 2, size.height / 2}, 0.7f, {1, 1}, white, 0);
}

void CommonTableView_Cell::initCell(Size, CommonTableView& table)
{
	table_ = &table;
	setCascadesOpacity(true);
	// Runs once for a cell, while `reDrawCell` runs each time the cell gets a row. The virtual
	// call lets a derived list put in its own kind of parts.
	add(table.createTableView_Parts(), 0, contentTag);
}

void CommonTableView_Cell::reDrawCell(int id, Size size, bool)
{
	objId = id;
	content()->reDrawObj(id);
	// The content hangs from the cell's upper edge. In a lowest row 385 high it is placed at 380,
	// and the space beneath stays empty for the footer.
	ViewHelper::setOrigin(content(), 0, size.height - 5);
}

void CommonTableView_Cell::eventFromView(std::string_view event, const Data& data)
{
	table_->eventFromView(event, data);
}

void CommonTableView_Cell::drawFlashEffect()
{
	content()->drawFlashEffect();
}

CommonTableView_Parts* CommonTableView_Cell::content() const
{
	return child<CommonTableView_Parts>(contentTag);
}

CommonTableView::CommonTableView()
{
	setIgnoresAnchor(false);
	setAnchor({0, 0});
}

bool CommonTableView::init()
{
	setCascadesOpacity(true);
	add(GameViewUtil::createFadeMaskLayer(black, 128), 0, backdropTag);
	// The ids must be there before `reload` below, which asks for the number of rows and their
	// contents.
	calcData();

	const Size window = VantoScreenConfig::getWinSize();
	// Windows higher than 568 don't make the table higher: 640 with a gap of 50 gives 518.
	const float height = std::min(window.height, highestTable) - static_cast<float>(tableTopGap);
	TableView* list = add(create<TableView>(this, Size{window.width, height}), 0, tableTag);
	list->setAnchor({0, 0});
	ViewHelper::setOrigin(list, 0, static_cast<float>(tableOffsetY), true);
	list->setCascadesOpacity(true);
	list->content()->setCascadesOpacity(true);
	list->setClips(false);
	list->reload();
	setOpacity(0);
	fadeIn(this);
	return true;
}

void CommonTableView::sayWhenEmpty(const std::string& words)
{
	// `calcData` runs again at each reload, so the old words go first. Otherwise they would pile
	// up, or stay over a list that has rows by now.
	removeChild(emptyTag);
	if(objIds.empty())
		put({.text = words, .font = fonts::styled, .centre = {160, ScreenPlaces::middle()}, .tag = emptyTag, .z = 2});
}

TableView* CommonTableView::table() const
{
	return child<TableView>(tableTag);
}

CommonTableView_Parts* CommonTableView::rowOf(int id) const
{
	for(const Ref<TableCell>& cell : table()->cells())
		if(const auto* row = dynamic_cast<CommonTableView_Cell*>(cell.get()); row && row->objId == id)
			return row->content();
	return nullptr;
}

int CommonTableView::logicalHeight(int index) const
{
	// With the usual values the lowest row is 70 * 5.5 = 385 high and the others 70; a fraction is
	// cut off.
	return index ? cellHeight : static_cast<int>(cellHeight * lowestRow);
}

float CommonTableView::rowHeight(int index)
{
	// The table works in scaled heights, whereas the cells are drawn with the logical ones.
	return ViewHelper::getScalePosY(static_cast<float>(logicalHeight(index)));
}

Ref<TableCell> CommonTableView::row(TableView& table, int index)
{
	const Size size = {320, static_cast<float>(logicalHeight(index))};
	Ref<TableCell> cell = table.reusableCell();
	if(!cell)
	{
		const auto fresh = create<CommonTableView_Cell>();
		fresh->initCell(size, *this);
		cell = fresh;
	}
	// Done for fresh and reused cells alike, as a reused one still shows its former id. The cast
	// relies on this method being the one that makes the table's cells.
	static_cast<CommonTableView_Cell*>(cell.get())->reDrawCell(objIds[static_cast<size_t>(index)], size, index == 0);
	return cell;
}

void CommonTableView::eventFromView(std::string_view event, const Data& data)
{
	// Pointers to virtual methods still reach the overrides of a derived list. The three kinds of
	// footer share one handler, which tells the buttons apart by key.
	static const Heard<CommonTableView> events[] = {
		{CommonTableView_Parts::selected, &CommonTableView::onObjSelected},
		{CommonFooterButton1::pressed, &CommonTableView::onFooterButton},
		{CommonFooterButtons2::pressed, &CommonTableView::onFooterButton},
		{CommonFooterButtons3::pressed, &CommonTableView::onFooterButton},
	};
	hear(*this, events, event, data);
}

void CommonTableView::onFooterButton(std::string_view key)
{
	// A derived list that overrides this has to pass the key on to the base, or handle closing
	// itself.
	if(key == closeKey_)
		onClose();
}

Ref<CommonTableView_Parts> CommonTableView::createTableView_Parts()
{
	return create<CommonTableView_Parts>(this);
}

void CommonTableView::onClose()
{
	// Later calls do nothing, even when `keepOnClose` has left the list standing.
	if(std::exchange(isClosed_, true))
		return;
	tell(closed, 0);
	if(!closeEvent.name.empty())
		tell(closeEvent);
	if(keepOnClose)
		return;
	// No row is chosen on a list that goes.
	setEnabled(false);
	fadeAway(this);
}

void CommonTableView::addFooter(const std::vector<std::string>& buttonKeys)
{
	if(buttonKeys.empty())
		return;
	// Remembered for `onFooterButton`, which compares the pressed key with it.
	closeKey_ = buttonKeys.front();
	const CommonFooterBar::Options options = {
		.buttons = buttonKeys, .height = static_cast<int>(ScreenPlaces::getFooterOdd(20) + 90)};
	put({.view = CommonFooterBar::forButtons(options, this), .origin = {0, options.height}, .tag = footerTag});
}

void CommonTableView::addHeader(std::string_view title)
{
	// The strip reaches from -0.5 to 320.5, half a point past each side of the 320 wide layout. It
	// is 30 high, with the words in its middle and the line on its lower edge.
	const float top = ScreenPlaces::getScreenTop();
	put({
		{.picture = "Images/util/simple_white_poly.png", .size = {321, 30}, .origin = {-0.5f, top}, .colour = black},
		{.picture = "Images/window/simple_dialog_line.png", .size = {321, 10}, .centre = {160, top - 30}},
		{.text = title, .fontSize = 17, .centre = {160, top - 15}},
	});
}

void CommonTableView::setBgColor(Colour colour, int opacity)
{
	child(backdropTag)->setColour(colour);
	child(backdropTag)->setOpacity(opacity);
}

void CommonTableView::reloadTableData()
{
	// Emptied first, so that a `calcData` that appends doesn't list ids twice. Ids from
	// `setMasterData` are lost here unless `calcData` supplies them again; `reDrawTable` keeps
	// them.
	objIds.clear();
	calcData();
	table()->reload();
	table()->scrollToTop();
}

void CommonTableView::reDrawTable()
{
	table()->reload();
}

void CommonTableView::setTop(float top)
{
	// `init` leaves clipping off, so without this rows would show beyond the new height.
	table()->setClips(true);
	table()->setViewSize({table()->viewSize().width, ViewHelper::getScalePosY(top)});
	reloadTableData();
}

void CommonTableView::leaveHeading(float height)
{
	// `setTop` counts from the table's own lower edge, hence the offset is taken off: a screen top
	// of 568, a heading of 60 and an offset of 20 give 488.
	setTop(ScreenPlaces::getScreenTop() - height - static_cast<float>(tableOffsetY));
}

float CommonTableView::getContentOffsetY() const
{
	return table()->offset().y;
}

void CommonTableView::setContentOffsetY(float y)
{
	table()->setOffset({table()->offset().x, y});
}
