#pragma once

#include "AlphaLayer.h"

class Label;
class SmokePageButton;

// Turns the pages of a grid or list: two arrows, and between them which page it is. With one page there is nothing to
// see.
class PageTurner : public AlphaLayer, public VantoCallBack
{
public:
	// With the page, counted from 0.
	static constexpr Event<int> turned = "onPageTurned";

	struct Options
	{
		int perPage = 1;
		Vec2 previous;
		Vec2 next;
		Vec2 label;
		float labelScale = 1;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

	// How many things there are. The page stays as it is.
	void setCount(int count);
	void setPage(int page);
	int page() const { return page_; }
	int lastPage() const { return lastPage_; }
	// The things of this page: from the first to before the end.
	int first() const { return page_ * perPage_; }
	int end() const { return std::min(first() + perPage_, count_); }

private:
	void turn(bool isForward);
	void reDraw();

	int perPage_ = 1;
	int count_ = 0;
	int page_ = 0;
	int lastPage_ = 0;
	SmokePageButton* previous_ = nullptr;
	SmokePageButton* next_ = nullptr;
	Label* label_ = nullptr;
};
