/*
 * Builds a modal list with one row per difficulty and stores the row that is picked. A press on a
 * row's button reaches onButton, which writes the row's index to VantoGameData. After that,
 * reDrawState reads the stored value back and moves the marker to it, so the marker follows what
 * is stored and not the press itself. init has to set top_ and put the marker before its own call
 * of reDrawState.
 */
#include "Config_RouletteDificulty.h"

#include "CommonFooterBar.h"
#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "VantoGameData.h"
#include "ViewHelper.h"

#include <array>

namespace {
constexpr int markerTag = 1;
constexpr int rowHeight = 60;
constexpr Colour warning = {255, 255, 200};
constexpr Colour red = {255, 0, 0};

struct Choice
{
	std::string_view name;
	std::string_view description;
};
// By difficulty.
constexpr std::array choices = {Choice{"通常", "通常の速度です。\n言魂の消費霊力は基本値。"},
	Choice{"低速", "少し遅い速度です。\n言魂の消費霊力は２倍。"},
	Choice{"超低速", "かなり遅い速度です。\n言魂の消費霊力は３倍。"}};
}

bool Config_RouletteDificulty::init()
{
	top_ = static_cast<int>(ScreenPlaces::middle() + 30);
	add(GameViewUtil::createFadeMaskLayer(black, 200));
	put({
		{.text = "戦闘時の言魂詠唱ルーレットの\n難易度を調整可能できます。",
			.fontSize = 18,
			.align = Align::Centre,
			.centre = {160, top_ + 100}},
		{.text = "※ただし、難易度が低いほど\n言魂の消費霊力が大きくなります。",
			.fontSize = 15,
			.align = Align::Centre,
			.centre = {160, top_ + 60},
			.colour = warning},
		// Behind the names.
		{.picture = "Images/common/common_reten.png", .size = {50, 50}, .colour = red, .tag = markerTag},
	});
	// The row's index is the value that gets stored, so the order of choices must stay as it is.
	// The rows start at top_ + 10, top_ - 50 and top_ - 110.
	int y = top_ + 10;
	for(int difficulty = 0; const Choice& choice : choices)
	{
		// The index is captured by value, as the loop variable has moved on by the time of a
		// press.
		const auto onPress = [this, difficulty] { onButton(difficulty); };
		put({
			{.text = choice.name, .font = fonts::styled, .fontScale = 0.8f, .origin = {40, y}},
			{.text = choice.description, .fontSize = 13, .origin = {108, y}},
			{.picture = "Images/util/simple_white_poly.png", .size = {280, 1}, .centre = {160, y - 45}},
			{.view = create<CommonJewelButton>({.size = 50, .name = "select", .onPress = onPress}),
				.centre = {282, y - 15}},
		});
		y -= rowHeight;
		++difficulty;
	}
	// As high as the menu's own, which it covers.
	const int footerHeight = static_cast<int>(ScreenPlaces::getFooterOdd(20) + 90);
	add(create<CommonFooterButton1>({.buttons = {"back"}, .height = footerHeight}, this));
	reDrawState();
	appear();
	return true;
}

void Config_RouletteDificulty::eventFromView(std::string_view event, const Data&)
{
	if(CommonFooterButton1::pressed == event)
		close();
}

void Config_RouletteDificulty::onButton(int difficulty)
{
	VantoGameData::setRouletteDifficulty(difficulty);
	reDrawState();
}

void Config_RouletteDificulty::reDrawState()
{
	const int difficulty = VantoGameData::rouletteDifficulty;
	const bool isKnown = difficulty >= 0 && difficulty < static_cast<int>(choices.size());
	// Difficulty 2 gives top_ - 130, which is 20 under that row's start at top_ - 110. A stored
	// value without a row leaves the marker at top_.
	const int y = isKnown ? top_ - rowHeight * difficulty - 10 : top_;
	ViewHelper::setCenter(child(markerTag), 30, static_cast<float>(y));
}
