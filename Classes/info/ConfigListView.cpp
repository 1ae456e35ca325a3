/*
 * Lays out the settings as two columns of framed buttons and reports the number of the pressed one
 * with the event. The buttons do nothing else, so a new row needs an entry here and a case in
 * ConfigActions.
 */
#include "ConfigListView.h"

#include "Fades.h"
#include "GameDebugManager.h"
#include "ScreenPlaces.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr float rowDistance = 60;

struct Setting
{
	ConfigListView::Row row = {};
	std::string_view label;
};
constexpr std::array settings = {Setting{ConfigListView::PlayerName, "名前変更"},
	Setting{ConfigListView::ReelDifficulty, "詠唱の\n難易度変更"}, Setting{ConfigListView::Sound, "音声設定"},
	Setting{ConfigListView::Contact, "問い合わせ"}, Setting{ConfigListView::Terms, "利用規約、\nプライバシーポリシー"},
	Setting{ConfigListView::Transfer, "引き継ぎ"}, Setting{ConfigListView::TransferNotes, "引き継ぎの\n注意点"},
	Setting{ConfigListView::Questions, "各種Q＆A"},
	Setting{ConfigListView::CommercialNotice, "特定商取引法に\n基づく表示"},
	Setting{ConfigListView::PaymentNotice, "資金決済法に\n基づく表示"}};
// Rounded up, so that an odd number makes the left column the longer one: 10 settings give 5, 11
// would give 6.
constexpr int columnLength = (settings.size() + 1) / 2;
}

bool ConfigListView::init()
{
	// In tall windows the heading comes down to meet them.
	const float belowHeading = ScreenPlaces::convert480HeightToScreenHeight(480, true) - 80;
	const float top = std::min(ScreenPlaces::middle() + 130, belowHeading);
	for(int i = 0; const Setting& setting : settings)
	{
		const Vec2 centre = {
			i < columnLength ? 80.0f : 240.0f, top - rowDistance * static_cast<float>(i % columnLength)};
		const int row = setting.row;
		put({.picture = "Images/window/red_frame_window_320_50.png",
			.size = {160, 55},
			.centre = centre,
			.tag = row,
			.onPress = [this, row] { tell(pressed, row); }});
		Node* label = put({.text = setting.label, .fontSize = 17, .align = Align::Centre, .centre = centre});
		// Leaves 7 on either side within the frame's 160.
		ViewHelper::fitIntoWidth(label, 146);
		++i;
	}
	// Developer isn't among the settings, so this button is the only way to it here.
	if(GameDebugManager::sharedManager().showDebugEntry)
		put({.view =
				 ViewHelper::createDebugStringButton("デバッグ", [this] { tell(pressed, Developer); }, 0, {100, 40}),
			.centre = {160, top + 52}});
	setOpacity(0);
	fadeIn(this);
	return true;
}
