/*
 * Lists the results of several draws in rows, in the order given, and closes on back. It only
 * displays: nothing is granted or marked as read here. The wording follows the manager's current
 * tea party type and not the results, so that type must still be the one of the draws when the
 * view is built.
 */
#include "GachaMultiResultListView.h"

#include "CharaManager.h"
#include "CommonFooterBar.h"
#include "GachaItemIcon.h"
#include "GachaManager.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
// Sets the height of a row, not a limit: init draws whatever results it is given, and a sixth
// would run below the block.
constexpr int rows = 5;
constexpr Colour pale = {255, 255, 200};
constexpr Colour cream = {255, 255, 230};

bool isNormalParty()
{
	return GachaManager::sharedManager().currentGachaType == GachaManager::Normal;
}

std::string descriptionOf(const GACHA_INFO& memory, bool isNew)
{
	// For a memory already owned, the text tells what came in its place instead of describing the
	// scene. The normal party names the cheering level, any other the abilities.
	if(!isNew)
		return std::string("既に取得済みの欠片の為、\n") +
			   (isNormalParty() ? "応援Lvと茶粕ｘ３になりました。" : "能力強化と茶粕ｘ３になりました。");
	return "「" + memory.sceneText + "」\n　光景が見える" + (memory.isRare ? "希少な" : "") + "欠片。";
}

std::string namesOf(const GACHA_INFO& memory)
{
	return VantoUtil::joinArray(CharaManager::getCharaNames(memory.charaIds), "、");
}
}

bool GachaMultiResultListView::init(const Options& options)
{
	const float top = ScreenPlaces::getScreenTop();
	const float middle = ScreenPlaces::getDialogCenter();
	// A row is at most 80 high, less when the screen is short. With top at 480 there are 340 left,
	// so 68 each. The division is between integers, which keeps rows on whole units.
	const int height = static_cast<int>(std::min(400.0f, top - 140)) / rows;
	put({
		{.view = GameViewUtil::createFadeMaskLayer({30, 0, 0}, 220)},
		{.picture = "Images/util/effect_white_line_down_empty.png",
			.size = {320, 60},
			.origin = {0, top},
			.colour = black},
	});
	// The upper edge of the first row, with the block of five centred on the middle. At 80 a row,
	// that is 200 above it. The headings are placed upwards from here.
	float y = middle + static_cast<float>(height * rows) / 2;
	put({
		{.text = isNormalParty() ? "取得した追憶の欠片一覧" : "取得した追憶の欠片一覧（陰陽式）",
			.font = fonts::styled,
			.fontScale = 0.7f,
			.origin = {10, y + 62}},
		{.text = "※各追憶の欠片は「回想」より閲覧して下さい。\n　閲覧する事で恩恵が受けられます。",
			.fontSize = 13,
			.origin = {10, y + 38},
			.colour = cream},
	});
	for(const GACHA_RESULT_INFO& result : options.results)
	{
		// y is the row's upper edge, and each row takes its height off for the next.
		addResult(result, y, static_cast<float>(height));
		y -= static_cast<float>(height);
	}
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .isSmall = true}, this), .origin = {0, 90}});
	Node* note = put({.text = isNormalParty() ? "既に取得済みの欠片の場合は、\n　応援Lvの上昇と茶粕ｘ３になります。"
											  : "既に取得済みの欠片の場合は、\n　各自の能力強化と茶粕ｘ３になります。",
		.fontSize = 13,
		.origin = {10, 40},
		.colour = cream});
	ViewHelper::fitIntoWidth(note, 220);
	appear();
	return true;
}

void GachaMultiResultListView::addResult(const GACHA_RESULT_INFO& result, float top, float height)
{
	constexpr float textX = 96;
	constexpr float room = 218;
	// The result carries just the id and whether it is new. Title, scene and characters come from
	// the memory itself.
	const GACHA_INFO& memory = GachaManager::sharedManager().getGachaObjInfo(result.objId);
	const auto photo = create<GachaItemIcon>(52);
	photo->reDrawIcon(result.objId);
	Node* title = put({.text = memory.title, .font = fonts::styled, .fontScale = 0.55f, .origin = {textX, top - 3}});
	Node* text = put({.text = descriptionOf(memory, result.isNew) + "\n　(" + namesOf(memory) + ")",
		.fontSize = 13,
		.origin = {textX, top - 18}});
	// The title gives up 50 to the label on the same line. It ends at 264 at the latest, while the
	// label is aligned to the right at 314. The text below has the full width.
	ViewHelper::fitIntoWidth(title, room - 50);
	ViewHelper::fitIntoWidth(text, room);
	// The dividing line lies on the lower edge, which is the next row's upper one.
	put({
		{.view = photo, .centre = {48, top - height / 2}},
		{.text = result.isNew ? "新規取得" : "取得済み",
			.font = fonts::styled,
			.fontScale = 0.45f,
			.origin = {textX + room, top - 4},
			.anchor = {1, 1},
			.colour = result.isNew ? pale : white},
		{.picture = "Images/util/simple_white_poly.png",
			.size = {280, 1},
			.centre = {160, top - height},
			.opacity = 128},
	});
}

void GachaMultiResultListView::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaMultiResultListView> events[] = {
		{CommonFooterButton1::pressed, &GachaMultiResultListView::onClose}};
	hear(*this, events, event, data);
}
