#pragma once

#include "AlphaLayer.h"

class Label;

// One row of the list of chapters.
class ChapterSelectView_Parts : public AlphaLayer
{
public:
	struct Options
	{
		int idNumber = 0;
		std::string_view titleStr;
	};
	bool init(const Options& options);
	int idNumber() const { return idNumber_; }
	void setPos(Vec2 place);
	Vec2 getCenter() const { return place_ + Vec2{90, -25}; }
	bool isHit(Vec2 point) const { return point.y > place_.y - 50 && point.y < place_.y; }
	void onSelected();

private:
	int idNumber_ = 0;
	Vec2 place_;
	Label* title_ = nullptr;
};

// The land and its chapters, as far as the player has come, and the ways to the other parts of the story.
class ChapterSelectView : public AlphaLayer
{
public:
	static constexpr Event<int> chapterSelected = "onChapterSelected";
	static constexpr Event<int> worldLineChanged = "onWorldLineChanged";

	bool init();
	void onTouched(Vec2 point);
	// The number of the row that lies there, or 0.
	int getTouchedChapterIcon(Vec2 point) const;
	// Null for a number that no row has.
	ChapterSelectView_Parts* getChapterIcon(int idNumber) const;

private:
	using Row = ChapterSelectView_Parts;

	void addRows();
	void onChapterSelected(int idNumber);

	std::vector<Row*> rows_;
	bool isLocked_ = false;
};
