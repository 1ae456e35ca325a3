/*
 * Builds the column of question cards, with its backdrop, a scrolling list and a title.
 * questionsTo() gathers the questions from two sources, drawProfileContents() turns them into
 * cards and stacks them, and init() frames the list and fades the whole in.
 */
#include "CharaProfileLayer.h"

#include "CharaManager.h"
#include "CharaProfileInfoCell.h"
#include "ScreenPlaces.h"
#include "ScrollView.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <cmath>

namespace {
constexpr float width = 170;

// Where its buttons begin.
float footerTop()
{
	// The same sum as the height of CharaProfileFooter; if one changes, the other must follow, or
	// the list ends in the wrong place.
	return ScreenPlaces::getFooterOdd(20) + 90;
}

// The bond opens the first questions, and raising those of a thousand years ago.
std::vector<ONE_CHARA_PROFILE_INFO> questionsTo(int charaId, int loveLevel)
{
	std::vector<ONE_CHARA_PROFILE_INFO> questions = CharaManager::loadCharaProfileMaster(charaId, loveLevel, false);
	const int raised = YoikuManager::sharedManager().getCharaYoikuInfo(charaId).yiLevel;
	// A level of 1 adds nothing; from 2 on these questions follow those of the bond.
	if(raised > 1)
		for(const ONE_CHARA_PROFILE_INFO& question : CharaManager::loadCharaProfileMaster(charaId, raised, true))
			questions.push_back(question);
	return questions;
}
}

bool CharaProfileLayer::init(const Options& options)
{
	constexpr std::string_view edge = "Images/chara_profile/chara_profile_bg_edge.png";
	const float height = ScreenPlaces::heightOf(370) + ScreenPlaces::getFooterOdd(20);
	put({
		{.picture = "Images/chara_profile/chara_profile_bg.png",
			.size = {width, height},
			.origin = {0, height},
			.opacity = 200},
		{.picture = edge, .size = {width, 18}, .centre = {width / 2, height}},
		{.picture = "Images/chara_profile/chara_profile_line.png",
			.size = {30, 430},
			.origin = {width, height},
			.anchor = {0.5f, 1}},
	});
	// The list comes between the two groups of pictures, so that the lower edge and the title are
	// added after it and cover its ends.
	drawProfileContents(options.charaId, height);
	put({
		{.picture = edge, .size = {320, 40}, .centre = {160, footerTop() - 8}},
		{.picture = "Images/chara_profile/chara_prof_title.png",
			.size = {112.5f, 40.5f},
			.centre = {width / 2, height - 10}},
	});
	setOpacity(0);
	fadeIn(this, {.seconds = 0.4f});
	return true;
}

void CharaProfileLayer::drawProfileContents(int charaId, float height)
{
	constexpr float gap = 7;
	const int loveLevel = CharaManager::sharedManager().getCharaBaseInfo(charaId).loveLevel;
	// The title hangs over the column's edge.
	const float top = std::trunc(height - 32);
	std::vector<Ref<CharaProfileInfoCell>> cards;
	float length = 0;
	for(const ONE_CHARA_PROFILE_INFO& question : questionsTo(charaId, loveLevel))
	{
		// The cards report to this layer's owner directly, so a pressed voice needs no handler
		// here.
		cards.push_back(create<CharaProfileInfoCell>({.profile = question, .loveLevel = loveLevel}, owner()));
		// The cards are made before they are placed, because the content must know its full length
		// first. Heights of 45 and 60 give 52 + 67 = 119.
		length += cards.back()->height() + gap;
	}

	const Vec2 viewSize = ViewHelper::getScalePos(width, top - footerTop());
	ScrollView* list = add(create<ScrollView>(Size{viewSize.x, viewSize.y}));
	list->setDirections(false, true);
	list->setBounces(true);
	list->setIgnoresAnchor(false);
	// Passed on here and in the content, so that the fade in init() reaches the cards too.
	list->setCascadesOpacity(true);
	ViewHelper::setOrigin(list, 0, top);
	list->content()->setCascadesOpacity(true);
	ViewHelper::setContentSize(list->content(), width, length);
	// Filled from the top down: with a length of 119 the first card hangs from 119 and the second
	// from 67, which leaves one gap of 7 at the bottom.
	float y = length;
	for(const Ref<CharaProfileInfoCell>& card : cards)
	{
		ViewHelper::setOrigin(list->content()->add(card), 2, y);
		y -= card->height() + gap;
	}
	list->scrollToTop();
}
