/*
 * Draws one question with its answer on a card as tall as the answer needs. init() first settles
 * which text is to be seen, then picks the card by its lines, and ends with either a voice button
 * or a written answer. The height is kept for the column that stacks the cards.
 */
#include "CharaProfileInfoCell.h"

#include "CommonEffectCreator.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr float width = 160;
constexpr std::string_view font = "app_fonts/marugo_font.fnt";
constexpr std::string_view spoken = "0";

// By the number of an answer's lines.
struct Card
{
	std::string_view picture;
	float height = 0;
	float answerY = 0;
};
constexpr std::array<Card, 3> cards = {{
	{"Images/chara_profile/chara_profile_window.png", 45, 13},
	{"Images/chara_profile/chara_profile_window_ln2.png", 60, 20},
	{"Images/chara_profile/chara_profile_window_ln3.png", 75, 28},
}};

const Card& cardFor(std::string_view answer)
{
	// "a+b" has two lines and gets the card of 60. The clamp keeps the index valid for no parts at
	// all, and gives more than three lines the tallest card.
	return cards[std::clamp<size_t>(VantoUtil::splitString(answer, "+").size(), 1, cards.size()) - 1];
}
}

bool CharaProfileInfoCell::init(const Options& options)
{
	const ONE_CHARA_PROFILE_INFO& profile = options.profile;
	// Replaced before the card is chosen, so a locked answer takes up one line and can't give away
	// its length or that it is spoken.
	const std::string answer = profile.requiredLevel > options.loveLevel
								   ? "？？？  (解放Lv" + std::to_string(profile.requiredLevel) + ")"
								   : profile.answer;
	const Card& card = cardFor(answer);
	height_ = card.height;
	ViewHelper::setContentSize(this, width, height_);
	put({
		{.picture = card.picture, .size = {155, height_}, .centre = {width / 2, height_ / 2}},
		{.text = "Q." + profile.question,
			.font = font,
			.fontScale = 0.85f,
			.origin = {10, height_ - 5},
			.opacity = 210},
	});
	if(answer == spoken)
	{
		// The voice's name is copied into the handler, because the options don't outlive init().
		put({.picture = "Images/chara_detail/chara_cv_button.png",
			.size = {45, 24},
			.centre = {width / 2, card.answerY + 2},
			.onPress = [this, voice = profile.voice] { onButton(voice); }});
		return true;
	}
	Label* text = put<Label>({.text = VantoUtil::changeSeparatorToChLine(answer, "+", 0),
		.font = font,
		.fontScale = 0.9f,
		.centre = {width / 2, card.answerY},
		.opacity = 210});
	text->setLineHeight(1.2f * text->lineHeight());
	return true;
}

float CharaProfileInfoCell::getCharaProfileCellHeight(std::string_view answer)
{
	return cardFor(answer).height;
}

void CharaProfileInfoCell::onButton(const std::string& voice)
{
	CommonEffectCreator::createCE_Touch(this, {width / 2, height_ / 2 - 10}, {30, 30}, white, 0, 0);
	tell(voicePressed, voice);
}
