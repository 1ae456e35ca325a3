#include "TableView.h"

#include "Stage.h"

namespace {
// Rows are there before they come into the window, as what they hold may hang out of them a little.
constexpr float margin = 16;
// A source that moves the list in every row it fills is stopped at some point.
constexpr int mostRounds = 4;

bool moves(const Node& node)
{
	return node.hasActions() || std::any_of(node.children().begin(), node.children().end(),
									[](const Ref<Node>& child) { return moves(*child); });
}
}

TableCell::TableCell()
{
	setCascadesOpacity(true);
	setCascadesColour(true);
}

bool TableView::init(TableSource* source, Size viewSize)
{
	if(!ScrollView::init(viewSize))
		return false;
	setDirections(false, true);
	source_ = source;
	reload();
	return true;
}

void TableView::reload()
{
	if(!source_ || ended() || placing_)
		return;
	putAway([](const TableCell&) { return true; });
	const int count = std::max(0, source_->rowCount());
	edges_ = {0};
	edges_.reserve(count + 1);
	for(int i = 0; i < count; ++i)
		edges_.push_back(edges_.back() + std::max(0.0f, source_->rowHeight(i)));
	content()->setContentSize({viewSize().width, edges_.back()});

	const float low = minimumOffset().y;
	const float kept = std::clamp(offset().y, low, maximumOffset().y);
	if(const Vec2 place = {offset().x, filled_ ? kept : low}; place != offset())
		setOffset(place);
	else
		onShownPartChanged();
	filled_ = count > 0;
}

Ref<TableCell> TableView::reusableCell()
{
	if(spare_.empty())
		return {};
	Ref<TableCell> cell = std::move(spare_.back());
	spare_.pop_back();
	return cell;
}

TableCell* TableView::cell(int index) const
{
	for(const Ref<TableCell>& cell : used_)
		if(cell->index() == index)
			return cell.get();
	return nullptr;
}

int TableView::rowAt(float height) const
{
	const auto above = std::upper_bound(edges_.begin(), edges_.end(), height);
	const auto last = static_cast<int>(edges_.size()) - 2;
	return std::clamp(static_cast<int>(above - edges_.begin()) - 1, 0, std::max(0, last));
}

void TableView::putAway(const std::function<bool(const TableCell&)>& which)
{
	for(size_t i = 0; i < used_.size();)
	{
		if(!which(*used_[i]))
		{
			++i;
			continue;
		}
		const Ref<TableCell> cell = used_[i];
		used_.erase(used_.begin() + static_cast<std::ptrdiff_t>(i));
		cell->index_ = -1;
		// What still moves in it would go on in another row.
		if(moves(*cell))
			cell->remove();
		else
			cell->detach();
		if(!cell->ended())
			spare_.push_back(cell);
	}
}

void TableView::onShownPartChanged()
{
	// A source may move the list while it fills a row: then other rows are in sight.
	movedWhilePlacing_ = true;
	if(!source_ || ended() || std::exchange(placing_, true))
		return;
	for(int round = 0; round < mostRounds && std::exchange(movedWhilePlacing_, false) && !ended(); ++round)
		placeRows();
	placing_ = false;
}

void TableView::placeRows()
{
	const float low = (-offset().y - margin) / zoom();
	const float high = (viewSize().height - offset().y + margin) / zoom();
	const bool some = edges_.size() > 1 && low < edges_.back() && high > 0;
	const int first = rowAt(low);
	const int last = some ? rowAt(high) : first - 1;
	putAway([first, last](const TableCell& cell) { return cell.index() < first || cell.index() > last; });
	for(int i = first; i <= last; ++i)
	{
		if(cell(i))
			continue;
		const Ref<TableCell> row = source_->row(*this, i);
		if(!row || ended())
			continue;
		row->index_ = i;
		row->setPosition({0, edges_[i]});
		// Upper rows lie over lower ones, whichever came into sight first.
		content()->addChild(row.get(), i, row->tag());
		used_.push_back(row);
	}
}

void TableView::onTapped(const Touch& touch)
{
	const Vec2 place = touch.in(*content());
	if(place.y < 0 || place.y >= edges_.back())
		return;
	if(const Ref<TableCell> row = cell(rowAt(place.y)))
		source_->onRowTapped(*this, *row);
}

void TableView::letGo()
{
	// Rows out of sight aren't below the list and would miss its end.
	for(const Ref<TableCell>& cell : std::exchange(spare_, {}))
		cell->remove();
	used_.clear();
	ScrollView::letGo();
}
