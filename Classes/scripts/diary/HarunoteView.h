#pragma once

#include "ModalView.h"
#include "ScriptResources.h"
#include "Typewriter.h"

class CommonTapButton;

// One page of a diary.
struct DIARY_PAGE
{
	std::string text;
	int lines = 0;
	// Counted from 1; 0 leaves what is there.
	int picture = 0;
	Vec2 place;
	// 0 × 0 fills the screen.
	Size size;
	int tint = 0;
};

struct DIARY_FILE
{
	ScriptResources resources;
	std::vector<DIARY_PAGE> pages;

	// What can't be read has no pages.
	static DIARY_FILE load(int noteId);
};

// Reads one diary: its title, then page by page, typed over its pictures.
class HarunoteView : public ModalView
{
public:
	// With the diary's number. The view stays, black.
	static constexpr Event<int> finished = "onHarunoteFinish";

	struct Options
	{
		int noteId = 0;
	};
	bool init(const Options& options);
	void update() override;
	void onTouchEnded(const Touch&) override;

private:
	void drawTitle();
	void drawFirstPage();
	void drawOnePage();
	void drawPicture(const DIARY_PAGE& page);
	void showTapMark();
	void playNext();
	CommonTapButton* tapMark() const;

	DIARY_FILE diary_;
	int noteId_ = 0;
	size_t pageIndex_ = 0;
	Typewriter typewriter_;
	Vec2 tapPlace_;
	// Before the first page, and while one is turned.
	bool isWaiting_ = true;
};
