/*
 * Keeps a square's plate and the object on it together, though the object lies in another layer:
 * placing, encounter and removal are passed on to both or to the object.
 */
#include "QuestAreaIcon.h"

#include "BoardOrder.h"
#include "GameDebugManager.h"
#include "GameViewUtil.h"
#include "ViewHelper.h"

namespace {
constexpr Size plateSize = {52, 32};
}

bool QuestAreaIcon::init(const Options& options)
{
	info_ = options.areaInfo;
	object_ = options.object;
	setCascadesColour(true);
	ViewHelper::setContentSize(this, plateSize.width, plateSize.height);
	put({.picture = "Images/quest_field/quest_area_icon/quest_icon_not_pass.png",
		.size = plateSize,
		.centre = {plateSize.width / 2, plateSize.height / 2}});
	if(GameDebugManager::sharedManager().showAreaIds)
		put({.text = std::to_string(areaId()),
			.font = fonts::styled,
			.fontScale = 0.6f,
			.centre = {plateSize.width / 2, plateSize.height / 5},
			.colour = black});
	return true;
}

void QuestAreaIcon::setPos(Vec2 place)
{
	place_ = place;
	// The lower edge decides the order: a plate centred at 100 gets z -84, one at 60 gets -44 and
	// covers it.
	putOnBoard(*this, place, plateSize.height);
	if(object_)
		putOnBoard(*object_, place, QuestAreaObj::size.height);
}

void QuestAreaIcon::onSpot()
{
	for(const float delay : {0.0f, 0.4f})
		flash({.frame = StaticEffects::getEftImagePath(15),
				  .size = {80, 80},
				  .centre = {plateSize.width / 2, plateSize.height / 2},
				  .colour = {255, 255, 200}},
			{.delay = delay, .fadeIn = 0.3f, .hold = 0.3f, .fadeOut = 0.4f, .growth = 1.5f})
			->run(afterWait(delay, action::rotateTo(1, 80)));
}

void QuestAreaIcon::onEncounter()
{
	if(object_)
		object_->onEncounter();
}

void QuestAreaIcon::removeAreaObj()
{
	// Kind and reference change at once while the picture still fades, so the square already
	// counts as empty.
	info_.kind = QUEST_AREA_INFO::Empty;
	if(object_)
		fadeAway(object_.get());
	object_ = {};
}

void QuestAreaIcon::execRemove()
{
	// Fading this node alone would leave the object standing in its own layer.
	removeAreaObj();
	fadeAway(this);
}

void QuestAreaIcon::addTouchButton()
{
	put({.picture = "Images/util/simple_white_poly.png",
		.size = {40, 40},
		.centre = {plateSize.width / 2, plateSize.height / 2},
		.colour = {80, 80, 80},
		.opacity = 80,
		.onPress = [this] { tell(pressed, areaId()); }});
}
