/*
 * Shows one page of sample views over the running scene. Opening looks the page up by name, hides
 * what the scene shows and adds the gallery in place of an earlier one. The page's builder then
 * sets its things one after another into rows, from the top left, with a shared cursor that moves
 * right and down. Steps kept by the gallery run at every update until it ends and gives its sheets
 * back.
 */
#include "Gallery.h"

#include "BaseScene.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SheetCache.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>

namespace {
constexpr int galleryTag = 90000;
constexpr float margin = 4;
constexpr float captionHeight = 10;

// What the screens load that show these things.
constexpr std::array<std::string_view, 8> sheets = {"Images/items/inst_images.plist", "Images/items/item_images.plist",
	"Images/food/food_item_images.plist", "Images/gacha/gc_thumbnail.plist", "Images/kt_attr_icons/kt_attr_icons.plist",
	"Images/yoiku/yoiku_common_images.plist", "Images/home/home_common_image.plist",
	"Images/quest_battle/quest_battle_texture.plist"};

// Collected anew at each call. Where two pages share a name, opening takes the first in this
// order.
std::vector<GalleryPage> allPages()
{
	std::vector<GalleryPage> pages;
	for(const auto& family : {galleryWidgets(), galleryPortraits(), galleryEffects(), galleryDialogs(),
			galleryScripts(), galleryCreation(), galleryTales(), galleryBattle(), galleryCards(), gallerySpare(),
			galleryParty(), galleryRaising(), galleryBonuses()})
		pages.insert(pages.end(), family.begin(), family.end());
	return pages;
}
}

std::vector<std::string> Gallery::pages()
{
	std::vector<std::string> names;
	for(const GalleryPage& page : allPages())
		names.emplace_back(page.name);
	return names;
}

// Returns an empty text on success and otherwise words for the user. An unknown or missing name
// changes nothing on the screen and lists the pages.
std::string Gallery::open(std::string_view pageAndNumber)
{
	SceneDirector* director = SceneDirector::shared();
	BaseScene* scene = director ? director->currentScene() : nullptr;
	if(!scene)
		return "no scene to show it in";
	const std::vector<std::string> words = VantoUtil::splitString(pageAndNumber, " ");
	for(const GalleryPage& page : allPages())
		if(!words.empty() && page.name == words[0])
		{
			scene->removeChild(galleryTag);
			for(const Ref<Node>& below : scene->children())
				below->setVisible(false);
			// A second word chooses the number; without it the page's own first one is shown.
			const int number = words.size() > 1 ? VantoUtil::toInt(words[1]) : page.first;
			scene->add(create<Gallery>(page, number), galleryTag, galleryTag);
			return "";
		}
	return "the pages are: " + VantoUtil::joinArray(pages(), " ");
}

bool Gallery::init(const GalleryPage& page, int number)
{
	listenToTouches();
	// Sheets, cursor and background come before the builder: its things may need the pictures, are
	// placed from the cursor, and are added after the background.
	for(const std::string_view sheet : sheets)
		SheetCache::shared().load(sheet);

	top_ = ScreenPlaces::getScreenTop() - margin;
	left_ = margin;
	add(GameViewUtil::createFadeMaskLayer({70, 62, 80}));
	page.build(*this, number);
	setUpdating(true);
	return true;
}

void Gallery::onEnd()
{
	// Releases exactly the sheets that init loaded, so both must go through the same list.
	for(const std::string_view sheet : sheets)
		SheetCache::shared().release(sheet);
}

void Gallery::update()
{
	for(const auto& step : steps_)
		step();
}

void Gallery::breakRow(float gap)
{
	// Goes down by the tallest thing of the row with its caption, then forgets that height for the
	// next row.
	top_ -= rowHeight_ + gap;
	left_ = margin;
	rowHeight_ = 0;
}

void Gallery::place(Node* thing, Size size, std::string_view caption)
{
	// With things 100 wide, the cursor stands at 4, 108 and 212; the fourth would reach from 316
	// to 416 and starts a new row. A thing too wide for any row stays at the start of its own,
	// without an empty row before it.
	if(left_ + size.width > 320 && left_ > margin)
		breakRow();
	ViewHelper::setCenter(thing, left_ + size.width / 2, top_ - size.height / 2);
	if(!caption.empty())
		ViewHelper::fitIntoWidth(View::put({.text = caption,
									 .fontSize = 8,
									 .centre = {left_ + size.width / 2, top_ - size.height - captionHeight / 2},
									 .colour = {200, 200, 210}}),
			size.width);
	left_ += size.width + margin;
	rowHeight_ = std::max(rowHeight_, size.height + (caption.empty() ? 0 : captionHeight));
}
