#include "CommonTableView.h"

#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "GameViewUtil.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr int backdropTag = 1;
constexpr int tableTag = 2;
constexpr int footerTag = 3;
constexpr int contentTag = 1;
// The lowest row leaves room for the footer.
constexpr double lowestRow = 5.5;
constexpr float highestTable = 568;
}

bool CommonTableView_Parts::init(const Params&, VantoCallBack* owner)
{
	owner_ = owner;
	return true;
}

void CommonTableView_Parts::onButton()
{
	tellOwner(owner_, this, selected, objId);
}

void CommonTableView_Parts::setPos(Vec2 place)
{
	pos = place;
	ViewHelper::setCenter(this, place.x, place.y);
}

void CommonTableView_Parts::drawFlashEffect()
{
	CommonEffectCreator::createCE_HugeParticle_W(this, {size.width / 2, size.height / 2}, 0.7f, {1, 1}, white, 0);
}

void CommonTableView_Cell::initCell(Size, CommonTableView& table)
{
	table_ = &table;
	setCascadesOpacity(true);
	add(table.createTableView_Parts(), 0, contentTag);
}

void CommonTableView_Cell::reDrawCell(int id, Size size, bool)
{
	objId = id;
	CommonTableView_Parts* content = child<CommonTableView_Parts>(contentTag);
	content->reDrawObj(id);
	ViewHelper::setOrigin(content, 0, size.height - 5);
}

void CommonTableView_Cell::eventFromView(std::string_view event, const Data& data)
{
	table_->eventFromView(event, data);
}

void CommonTableView_Cell::drawFlashEffect()
{
	child<CommonTableView_Parts>(contentTag)->drawFlashEffect();
}

CommonTableView::CommonTableView()
{
	setIgnoresAnchor(false);
	setAnchor({0, 0});
}

bool CommonTableView::init(const Params&, VantoCallBack* owner)
{
	owner_ = owner;
	setCascadesOpacity(true);
	add(GameViewUtil::createFadeMaskLayer(black, 128), 0, backdropTag);
	calcData();

	const Size window = VantoScreenConfig::getWinSize();
	TableView* list =
		add(create<TableView>(this, Size{window.width, std::min(window.height, highestTable)}), 0, tableTag);
	list->setAnchor({0, 0});
	ViewHelper::setOrigin(list, 0, static_cast<float>(tableOffsetY), true);
	list->setCascadesOpacity(true);
	list->content()->setCascadesOpacity(true);
	list->setClips(false);
	list->reload();
	setOpacity(0);
	ViewHelper::viewFade(this, 0.2f, true);
	return true;
}

TableView* CommonTableView::table() const
{
	return child<TableView>(tableTag);
}

int CommonTableView::logicalHeight(int index) const
{
	return index ? cellHeight : static_cast<int>(cellHeight * lowestRow);
}

float CommonTableView::rowHeight(int index)
{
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
	static_cast<CommonTableView_Cell*>(cell.get())->reDrawCell(objIds[static_cast<size_t>(index)], size, index == 0);
	return cell;
}

void CommonTableView::eventFromView(std::string_view event, const Data& data)
{
	if(event == CommonTableView_Parts::selected)
		onObjSelected(data.number());
	else if(event == CommonFooterButton1::pressed)
		onFooterButton(1);
	else if(event == CommonFooterButtons2::pressed || event == CommonFooterButtons3::pressed)
		onFooterButton(data.number());
}

void CommonTableView::onFooterButton(int number)
{
	if(number == 1)
		onClose();
}

Ref<CommonTableView_Parts> CommonTableView::createTableView_Parts()
{
	return create<CommonTableView_Parts>(Params{}, this);
}

void CommonTableView::onClose()
{
	if(std::exchange(isClosed_, true))
		return;
	tellOwner(owner_, this, closed, 0);
	if(keepOnClose)
		return;
	// No row is chosen on a list that goes.
	setEnabled(false);
	ViewHelper::viewFadeOutAndRemove(this, 0.2f);
}

void CommonTableView::addFooter(const std::vector<std::string>& buttonKeys)
{
	const int height = static_cast<int>(VantoUtil::getFooterOdd(20) + 90);
	Params params = {{"height", height}};
	if(buttonKeys.size() == 1)
		params["buttonName"] = buttonKeys[0];
	for(size_t i = 0; i < buttonKeys.size(); ++i)
		params["bt" + std::to_string(i + 1) + "Name"] = buttonKeys[i];

	Ref<Node> footer;
	if(buttonKeys.size() == 1)
		footer = create<CommonFooterButton1>(params, this);
	else if(buttonKeys.size() == 2)
		footer = create<CommonFooterButtons2>(params, this);
	else if(buttonKeys.size() == 3)
		footer = create<CommonFooterButtons3>(params, this);
	if(footer)
		ViewHelper::setOrigin(add(footer, 0, footerTag), 0, static_cast<float>(height));
}

void CommonTableView::setBgColor(Colour colour, int opacity)
{
	child(backdropTag)->setColour(colour);
	child(backdropTag)->setOpacity(opacity);
}

void CommonTableView::reloadTableData()
{
	objIds.clear();
	calcData();
	table()->reload();
	table()->scrollToTop();
}

void CommonTableView::reDrawTable()
{
	table()->reload();
}

float CommonTableView::getContentOffsetY() const
{
	return table()->offset().y;
}

void CommonTableView::setContentOffsetY(float y)
{
	table()->setOffset({table()->offset().x, y});
}
