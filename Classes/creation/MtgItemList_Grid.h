#pragma once

#include "AlphaLayer.h"
#include "Grip.h"

#include <functional>
#include <set>
#include <string>
#include <vector>

class Label;
class MtgItemList_Grid_Parts;
class PageTurner;

// The spirit tools or foods that the player has, page by page. A touch gives one, puts it where its owner needs it, or
// takes it back; in copy mode it makes one more.
class MtgItemList_Grid : public AlphaLayer, public VantoCallBack
{
public:
	// All with the item. A tool that is placed is told of before it leaves the stock, one that is offered afterwards.
	static constexpr Event<int> selected = "onInstSelected";
	static constexpr Event<int> cancelled = "onInstCancel";
	static constexpr Event<int> foodSelected = "onYoikuItemSelected";
	static constexpr Event<int> foodCancelled = "onYoikuItemCancel";
	static constexpr Event<int> hatena = "onInstHatenaButton";
	// Nothing more can be offered.
	static constexpr Event<> full = "onInstFullError";

	enum DrawMode
	{
		AsFeed = 1,
		AsCreation = 2,
		AsFood = 3,
	};
	struct Options
	{
		int drawMode = AsFeed;
		// Of what lies below its owner's picture.
		float height = 306;
		// What only the owner knows: whether there is room for another, and whether a food can be paid for.
		std::function<bool()> hasSpace;
		std::function<bool(int)> isAffordable = {};
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	bool onTouchBegan(const Touch& touch) override { return grip_.began(touch); }
	void onTouchMoved(const Touch& touch) override { grip_.moved(touch); }
	void onTouchEnded(const Touch& touch) override { grip_.ended(touch); }
	void onTouchCancelled(const Touch&) override { grip_.letGo(); }

	// The list anew, from the tables.
	void calcData();
	// What is shown of it.
	void initInstList();
	void reDrawAll() { initInstList(); }
	void resetAll();
	void enableButtons(bool enabled) { setEnabled(enabled); }
	void switchCopyOrPutMode(bool isCopy);
	// Takes one back.
	void cancelSelect(int itemId);
	// One more, made of what it takes.
	void addItemStock(int itemId);
	// Of this page; null for an item that isn't on it.
	MtgItemList_Grid_Parts* getInstViewFromId(int itemId) const;
	Vec2 getMtgItemIconPos(int itemId) const;
	// Below the cells, for what its owner adds.
	View* getBgLayer() const { return bgLayer_; }

private:
	struct Look;
	static const Look looks[3];

	void addCells();
	MtgItemList_Grid_Parts* cellAt(const Touch& touch) const;
	bool isPossible(int itemId) const;
	void onPressed(MtgItemList_Grid_Parts& cell);
	void onHatena(int itemId) { tell(hatena, itemId); }
	void onPage();
	void refuse(std::string_view why);
	void reDrawMode();
	// What had to be made on the way.
	void drawDrillDownMessage(const std::vector<std::string>& lines);

	Options options_;
	const Look* look_ = nullptr;
	bool isCopy_ = false;
	std::vector<int> items_;
	std::set<int> selected_;
	std::vector<MtgItemList_Grid_Parts*> cells_;
	Grip<MtgItemList_Grid_Parts*> grip_;
	View* bgLayer_ = nullptr;
	View* cellLayer_ = nullptr;
	PageTurner* pages_ = nullptr;
	Label* mode_ = nullptr;
};
