/*
 * Keeps the foods laid out for a meal in two places and leads them through the eating. Planning
 * uses putItem, cancelItem and getCurrentCost. gotoExecMode then copies the ids into courses_, and
 * popOneFoodId hands them out one by one, while the places keep their own ids even when the food
 * has been eaten. A place is found by its food id, with 0 for a free one.
 */
#include "YoikuPutItemLayer.h"

#include "CommonEffectCreator.h"
#include "ViewHelper.h"
#include "YoikuItemIcon.h"
#include "YoikuManager.h"

namespace {
constexpr std::array<Vec2, YoikuPutItemLayer::places> middles = {{{60, 30}, {120, 34}}};
}

bool YoikuPutItemLayer::init()
{
	ViewHelper::setContentSize(this, 180, 60);
	for(size_t i = 0; i < places; ++i)
		foods_[i] = put<YoikuItemIcon>({.view = create<YoikuItemIcon>(nullptr), .centre = middles[i]});
	return true;
}

YoikuItemIcon* YoikuPutItemLayer::placeOf(int foodId) const
{
	return firstOf(foods_, [=](const YoikuItemIcon* one) { return one->foodId() == foodId; });
}

void YoikuPutItemLayer::putItem(int foodId)
{
	// A cancelled food leaves its place open for the next: with foods 5 and 7 laid, cancelling 5
	// and putting 9 gives 9 and 7.
	YoikuItemIcon* place = placeOf(0);
	if(!place)
		return;
	place->reDrawIcon(foodId);
	place->setOpacity(0);
	fadeIn(place);
	// Not on the place itself, which is still transparent.
	CommonEffectCreator::createCE_Touch(
		this, middles[place == foods_[0] ? 0 : 1], {YoikuItemIcon::side, YoikuItemIcon::side}, {255, 240, 255}, 0, 0);
}

void YoikuPutItemLayer::cancelItem(int foodId)
{
	if(YoikuItemIcon* place = placeOf(foodId))
		place->resetAll();
}

std::vector<int> YoikuPutItemLayer::getPutItemIds() const
{
	std::vector<int> ids;
	for(const YoikuItemIcon* place : foods_)
		if(place->foodId())
			ids.push_back(place->foodId());
	return ids;
}

std::map<int, int> YoikuPutItemLayer::getCurrentCost() const
{
	return YoikuManager::getMealCost(getPutItemIds());
}

void YoikuPutItemLayer::resetAll()
{
	for(YoikuItemIcon* place : foods_)
		place->resetAll();
}

void YoikuPutItemLayer::gotoExecMode()
{
	// Until this has run, popOneFoodId finds no courses and returns 0.
	courses_ = getPutItemIds();
	for(YoikuItemIcon* place : foods_)
		place->gotoExecMode();
}

int YoikuPutItemLayer::popOneFoodId()
{
	if(courses_.empty())
		return 0;
	const int foodId = courses_.front();
	courses_.erase(courses_.begin());
	return foodId;
}

void YoikuPutItemLayer::execStartEat(int foodId)
{
	if(YoikuItemIcon* place = placeOf(foodId))
		place->execStartEat();
}

void YoikuPutItemLayer::execFinishEat(int foodId)
{
	if(YoikuItemIcon* place = placeOf(foodId))
		place->execFinishEat();
}
