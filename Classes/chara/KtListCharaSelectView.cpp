/*
 * Shows the companions who have joined in a grid of five by three and reports which one is
 * pressed. Each icon tells its event to the grid, which arrives in eventFromView() and goes on to
 * onSelected(); that passes it to the owner, then moves the marker and the name. charaId_ is the
 * one record of who is chosen, and reDrawCurrent() brings everything visible into line with it.
 */
#include "KtListCharaSelectView.h"

#include "BattleEffectView.h"
#include "CharaManager.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
// These sizes depend on each other: 5 columns of 64 make 320, and 3 rows of 40 make 120. The lines
// in addGrid() repeat the same steps as plain numbers.
constexpr Size cell = {64, 40};
constexpr Size grid = {320, 120};
constexpr int columns = 5;
// The middle one shows who is chosen.
constexpr std::array<int, 15> charactersByCell = {0, 1, 2, 3, 0, 4, 5, 0, 6, 7, 8, 9, 10, 11, 12};
}

// --- One companion

bool KtListCharaSelectView_Icon::init(const Options& options)
{
	charaId_ = options.charaId;
	ViewHelper::setContentSize(this, cell.width, cell.height);
	hold(BattleEffectView::sheet);
	const auto clip = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", cell);
	if(charaId_)
	{
		// The face is a tenth wider than the cell, about 70 against 64, and the clip cuts off what
		// sticks out. picture_ is kept in both branches, because setCurrent() colours it whichever
		// it is.
		picture_ = putInto(*clip,
			{.view = create<FaceCharaView>({.charaId = charaId_, .size = cell.width * 1.1f}), .centre = {32, 26}});
		putInto(*clip, {
						   {.frame = StaticEffects::getEftImagePath(5),
							   .size = {70, 70},
							   .centre = {5, 5},
							   .colour = CharaManager::getCharaPersonalColor(charaId_, -60)},
						   {.text = CharaManager::getCharaZulName(charaId_, false),
							   .font = fonts::styled,
							   .fontScale = 0.6f,
							   .centre = {10, 10}},
					   });
	}
	else
		picture_ = putInto(*clip,
			{.picture = "Images/kt_list_view/kt_list_ch_deck_button.png", .size = cell, .origin = {0, cell.height}});
	put({.view = clip, .origin = {0, cell.height}});

	// The button lies over the whole cell with a dummy picture, so that the press shows only as a
	// pale, half transparent light.
	Sprite* light = put<Button>({.picture = "Images/common/common_dummy.png",
									.size = cell,
									.origin = {0, cell.height},
									.onPress = [this] { tell(selected, charaId_); },
									.pressedPicture = "Images/util/simple_white_alpha_poly.png"})
						->pressedPicture();
	light->setColour({255, 255, 200});
	light->setOpacity(128);
	return true;
}

void KtListCharaSelectView_Icon::setPos(Vec2 place)
{
	place_ = place;
	ViewHelper::setOrigin(this, place.x, place.y);
}

void KtListCharaSelectView_Icon::setCurrent(bool isCurrent)
{
	// Whoever isn't chosen is darkened to about half; the name and the coloured corner keep their
	// colours.
	picture_->setColour(isCurrent ? white : Colour{128, 128, 128});
}

// --- All of them

bool KtListCharaSelectView::init(const Options& options)
{
	charaId_ = options.charaId;
	ViewHelper::setContentSize(this, grid.width, grid.height);
	ViewHelper::setSizeOriginFit(this, grid);
	put({.picture = "Images/common/common_gradation_image_long.png",
		.size = grid,
		.origin = {0, grid.height},
		.colour = {40, 0, 0}});
	addIcons();
	put({.text = "選択中のゾルム", .font = fonts::styled, .fontScale = 0.32f, .centre = {160, 70}});
	name_ = put<Label>({.text = " ", .font = fonts::styled, .fontScale = 0.65f, .centre = {160, 55}});
	marker_ = put({.picture = "Images/kt_list_view/kt_list_all_chara_current.png", .size = cell, .visible = false});
	addGrid();
	// Comes after the icons, the name and the marker have been made, since it uses all three.
	reDrawCurrent();
	setOpacity(0);
	fadeIn(this);
	return true;
}

void KtListCharaSelectView::addIcons()
{
	const std::vector<int> joined = CharaManager::getValidGameCharaList();
	Node* layer = add(ViewHelper::createBaseLayer());
	layer->setCascadesColour(true);
	for(int place = 0; place < std::ssize(charactersByCell); ++place)
	{
		const int charaId = charactersByCell[static_cast<size_t>(place)];
		// Whoever hasn't joined is skipped but the place still counts, so nobody moves when
		// another one comes.
		if(std::find(joined.begin(), joined.end(), charaId) == joined.end())
			continue;
		icons_.push_back(layer->add(create<KtListCharaSelectView_Icon>({.charaId = charaId}, this)));
		// Place 8, which is character 6, falls in column 3 of row 1: its upper left corner is at
		// 192, 80.
		icons_.back()->setPos({cell.width * static_cast<float>(place % columns),
			grid.height - cell.height * static_cast<float>(place / columns)});
	}
}

void KtListCharaSelectView::addGrid()
{
	constexpr std::string_view line = "Images/common/common_double_line.png";
	for(const int y : {80, 40, 0})
		put({.picture = line, .size = {320, 10}, .centre = {160, y}});
	for(const int x : {64, 128, 192, 256})
		put({.picture = line, .size = {120, 10}, .centre = {x, 60}, .rotation = 90});
}

void KtListCharaSelectView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<KtListCharaSelectView> events[] = {
		{KtListCharaSelectView_Icon::selected, &KtListCharaSelectView::onSelected}};
	hear(*this, events, event, data);
}

void KtListCharaSelectView::onSelected(int charaId)
{
	// The owner hears of it before the marker and the name change. Pressing the chosen one again
	// takes the same path, voice included.
	tell(selected, charaId);
	charaId_ = charaId;
	reDrawCurrent();
	SoundProManager::sharedManager().playSituationVoice(charaId, CharaManager::Touched);
}

void KtListCharaSelectView::reDrawCurrent()
{
	for(KtListCharaSelectView_Icon* icon : icons_)
	{
		const bool isCurrent = icon->charaId() == charaId_;
		icon->setCurrent(isCurrent);
		// The marker moves only for a match. Without one it stays as it was, which at first means
		// hidden.
		if(!isCurrent)
			continue;
		marker_->setVisible(true);
		// From the upper left corner to the middle: 192, 80 becomes 224, 60.
		ViewHelper::setCenter(marker_, icon->place().x + cell.width / 2, icon->place().y - cell.height / 2);
	}
	name_->setText(CharaManager::getCharaNameFromId(charaId_));
}
