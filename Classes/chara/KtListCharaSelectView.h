#pragma once

#include "AlphaLayer.h"
#include "VantoCallBack.h"

#include <vector>

class Label;

// The place of one companion in the grid.
class KtListCharaSelectView_Icon : public AlphaLayer
{
public:
	static constexpr Event<int> selected = {"onSelectChara"};

	struct Options
	{
		// 0 is the place from which the party is formed.
		int charaId = 0;
	};
	bool init(const Options& options);
	// Of its upper left corner.
	void setPos(Vec2 place);
	void setCurrent(bool isCurrent);

	int charaId() const { return charaId_; }
	Vec2 place() const { return place_; }

private:
	int charaId_ = 0;
	Vec2 place_;
	Node* picture_ = nullptr;
};

// All who have joined, to choose one of them. It fills the lowest 120 points of its owner. Each has a place of their
// own, which stays empty until they come.
class KtListCharaSelectView : public AlphaLayer, public VantoCallBack
{
public:
	// Also when the one who is chosen already is pressed again.
	static constexpr Event<int> selected = KtListCharaSelectView_Icon::selected;

	struct Options
	{
		// Who is chosen at first.
		int charaId = 1;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;
	void reDrawCurrent();

private:
	void addIcons();
	void addGrid();
	void onSelected(int charaId);

	int charaId_ = 0;
	std::vector<KtListCharaSelectView_Icon*> icons_;
	Node* marker_ = nullptr;
	Label* name_ = nullptr;
};
