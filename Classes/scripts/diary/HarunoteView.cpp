/*
 * Reads a diary from its file and plays it: first the title, then page by page a picture with text
 * typed over it. update() drives the typewriter and shows the tap mark after the last letter. A
 * tap either hurries the typing or turns the page, and isWaiting_ shuts taps out during the title
 * and while a page turns. After the last page the view fades to black, tells that it has finished
 * and stays.
 */
#include "HarunoteView.h"

#include "ByteReader.h"
#include "CommonTapButton.h"
#include "GameFiles.h"
#include "GameViewUtil.h"
#include "ItemManager.h"
#include "Log.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
enum Tag
{
	PicturesTag = 1,
	TitleTag = 2,
	TextTag = 3,
	TapTag = 4,
};
constexpr float letterSeconds = 0.05f;
constexpr float lineHeight = 20;
constexpr std::string_view paper = "Sounds/se/buttons/se_btn_paper.mp3";
// In place of a picture: there is none any more.
constexpr std::string_view clear = "clear";

// None, light, grey, dark, sepia, red.
constexpr std::array<Colour, 6> tints = {
	{white, {200, 200, 200}, {128, 128, 128}, {80, 80, 80}, {160, 120, 100}, {255, 0, 0}}};

DIARY_PAGE readPage(ByteReader& file)
{
	DIARY_PAGE page;
	page.lines = file.i32();
	page.picture = file.i32();
	// Place, size and tint are in the file only if there is a picture; reading them regardless
	// would shift everything after them.
	if(page.picture)
	{
		for(float* value : {&page.place.x, &page.place.y, &page.size.width, &page.size.height})
			*value = static_cast<float>(file.i32());
		page.tint = file.i32();
	}
	page.text = file.text();
	return page;
}
}

DIARY_FILE DIARY_FILE::load(int noteId)
{
	DIARY_FILE diary;
	const std::string name = "harunote_" + std::to_string(noteId) + ".vohnt";
	// Diaries count from 1.
	std::string bytes = noteId > 0 ? GameFiles::getGameData(name, GameFiles::Diaries) : "";
	if(bytes.empty())
		return diary;
	ByteReader file(std::move(bytes));
	int pageCount = file.i32();
	diary.resources.images = readNames(file);
	// The entry becomes empty but isn't removed, so that the other pictures keep their numbers.
	// Its path is then "", and drawPicture just fades out what is there.
	std::replace(diary.resources.images.begin(), diary.resources.images.end(), std::string(clear), std::string());
	// A page counts only if it was read to its end. A file that breaks off keeps the whole pages
	// before the break, and a count that is too high ends with the data.
	for(; pageCount > 0 && file.good(); --pageCount)
		if(DIARY_PAGE page = readPage(file); file.good())
			diary.pages.push_back(std::move(page));
	if(!file.good())
		Log::error(name + " ends too early");
	return diary;
}

bool HarunoteView::init(const Options& options)
{
	noteId_ = options.noteId;
	diary_ = DIARY_FILE::load(noteId_);
	diary_.resources.holdBy(*this);
	veil(black, 255, {.seconds = 0.3f});
	add(ViewHelper::createBaseLayer(), ownZ, PicturesTag)->setCascadesColour(true);
	put<Label>({.text = "", .fontSize = 20, .tag = TextTag})->setShadow(ViewHelper::getScalePos(1, -1));
	const auto tap = create<CommonTapButton>(1.0f);
	tap->setBasicParam();
	put({.view = tap, .centre = {0, 0}, .opacity = 0, .tag = TapTag});
	after(0.5f, [this] { drawTitle(); });
	setUpdating(true);
	return true;
}

CommonTapButton* HarunoteView::tapMark() const
{
	return child<CommonTapButton>(TapTag);
}

void HarunoteView::drawTitle()
{
	const float y = ScreenPlaces::heightOf(260);
	Node* title = add(ViewHelper::createBaseLayer(), ownZ, TitleTag);
	fadeIn(putInto(*title, {.text = "春乃の手記 其之" + VantoUtil::convertNumberToKanji(noteId_, true),
							   .font = fonts::styled,
							   .origin = {20, y},
							   .opacity = 0}),
		{.seconds = 0.3f});
	Node* name = putInto(*title, {.text = "〜" + ItemManager::sharedManager().getDiaryInfo(noteId_).title + "〜",
									 .font = fonts::styled,
									 .centre = {160, y - 50},
									 .opacity = 0});
	ViewHelper::fitIntoWidth(name, 300);
	fadeIn(name, {.seconds = 0.3f, .delay = 0.5f});
	fadeAway(title, {.seconds = 0.3f, .delay = 1.8f});
	// The title starts to fade at 1.8 seconds and needs 0.3, so it is gone at 2.1, just before the
	// page comes.
	after(2.2f, [this] { drawFirstPage(); });
}

void HarunoteView::drawFirstPage()
{
	drawOnePage();
	// Taps count from here on; until now one would have turned a page that wasn't there yet.
	after(0.3f, [this] { isWaiting_ = false; });
}

void HarunoteView::drawPicture(const DIARY_PAGE& page)
{
	Node* pictures = child(PicturesTag);
	// Has to come before the new picture is put in, which would otherwise fade away with the old
	// ones.
	for(const Ref<Node>& old : pictures->all<Node>())
		fadeAway(old.get(), {.delay = 0.1f});
	const std::string path = diary_.resources.image(page.picture);
	if(path.empty())
		return;
	// The page's place is then ignored as well, and the picture is centred.
	const bool fillsScreen = page.size.width + page.size.height == 0;
	const float y = fillsScreen ? ScreenPlaces::middle() : ScreenPlaces::heightOf(page.place.y);
	Node* picture = putInto(*pictures, {.picture = path,
										   .size = fillsScreen ? ScreenPlaces::conver320_568() : page.size,
										   .centre = {fillsScreen ? 160 : page.place.x, y},
										   .opacity = 0});
	// A tint of 0 or outside the table leaves the picture white, which means unchanged; 4 gives
	// sepia.
	picture->setColour(tints[page.tint > 0 && page.tint < std::ssize(tints) ? static_cast<size_t>(page.tint) : 0]);
	fadeIn(picture);
}

void HarunoteView::drawOnePage()
{
	// For a diary without pages, nothing is drawn, and the first tap lets playNext end the view.
	if(pageIndex_ >= diary_.pages.size())
		return;
	const DIARY_PAGE& page = diary_.pages[pageIndex_];
	if(page.picture)
		drawPicture(page);
	// The text block is centred by its number of lines: with 4 of them half is 40, so the text is
	// set 40 above the middle and the tap mark 60 below it.
	const float half = lineHeight / 2 * static_cast<float>(page.lines);
	auto* label = child<Label>(TextTag);
	label->setText("");
	ViewHelper::setOrigin(label, 20, ScreenPlaces::middle() + half);
	tapPlace_ = {280, ScreenPlaces::middle() - half - 20};
	tapMark()->stopAnim();
	// Also ends the hurry of the page before.
	typewriter_.start(page.text);
}

void HarunoteView::update()
{
	if(!typewriter_.step(letterSeconds))
		return;
	child<Label>(TextTag)->setText(typewriter_.shown());
	if(!typewriter_.typing())
		showTapMark();
}

void HarunoteView::showTapMark()
{
	tapMark()->appearAt(tapPlace_);
}

void HarunoteView::onTouchEnded(const Touch&)
{
	if(isWaiting_)
		return;
	// The first tap only completes the text, with the next step that may write; it takes another
	// to turn the page.
	if(typewriter_.typing())
		return typewriter_.finish();
	SoundProManager::sharedManager().playSe(paper, true);
	playNext();
}

void HarunoteView::playNext()
{
	// Set before anything is drawn, so that a quick double tap turns one page and not two.
	isWaiting_ = true;
	if(++pageIndex_ < diary_.pages.size())
	{
		drawOnePage();
		after(0.1f, [this] { isWaiting_ = false; });
		return;
	}
	// isWaiting_ stays true from here on, so taps during the fade can't start the ending a second
	// time.
	fadeIn(put({.view = GameViewUtil::createFadeMaskLayer(black, 0)}),
		{.seconds = 0.4f, .then = [this] { close({.tell = Tell::AndStay}, finished, noteId_); }});
}
