/*
 * Draws the strip with two buttons below the profile and tells its owner which one was pressed, as
 * a Choice. It doesn't keep the mode itself: the owner decides whether to switch and then calls
 * changeMode(), which needs the button made in init().
 */
#include "CharaProfileFooter.h"

#include "CommonJewelButton.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view toAnswers = "Images/chara_profile/profile_mode_button.png";
constexpr std::string_view toStories = "Images/chara_detail/chara_detail_button_story.png";
}

bool CharaProfileFooter::init()
{
	const float height = ScreenPlaces::getFooterOdd(20) + 90;
	const float backdrop = height - 43;
	ViewHelper::setContentSize(this, 320, height);
	ViewHelper::setOrigin(this, 0, height);
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = {320, backdrop},
			.origin = {0, backdrop},
			.colour = {56, 13, 11}},
		{.picture = "Images/common/footer/common_footer_bt2_2.png", .size = {320, 90}, .origin = {0, height}},
	});
	// It starts with the picture that leads to the answers, which fits an owner that shows the
	// stories first.
	mode_ = put<Button>({.picture = toAnswers, .size = {80, 80}, .centre = {46, height - 43}, .onPress = [this] {
							 SoundProManager::sharedManager().playCommonButtonSE();
							 tell(pressed, OtherMode);
						 }});
	put({.view = create<CommonJewelButton>({.name = "back", .onPress = [this] { tell(pressed, Back); }}),
		.centre = {273, height - 43.5f}});
	return true;
}

void CharaProfileFooter::changeMode(bool showsStories)
{
	ViewHelper::changeButtonImage(mode_, showsStories ? toAnswers : toStories);
	// Hidden first, so that the new picture fades in instead of jumping.
	mode_->setOpacity(0);
	fadeIn(mode_);
}
