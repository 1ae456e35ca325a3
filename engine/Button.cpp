/*
 * Turns touches into presses. A touch is taken at its start if the button takes touches and no
 * list around it objects; moves then switch between the pressed and unpressed look or hand the
 * touch to a list that scrolls, and lifting the finger on the button runs the callback. All
 * changes of the look go through select(), which passes on real changes alone.
 */
#include "Button.h"

#include "ScrollView.h"
#include "Sprite.h"
#include "Stage.h"

namespace {
constexpr int pressedGrey = 166;

// Scales each part by 166/255 and rounds down: 200 becomes 130.
Colour greyed(Colour colour)
{
	const auto darker = [](int part) { return static_cast<uint8_t>(part * pressedGrey / 255); };
	return {darker(colour.red), darker(colour.green), darker(colour.blue)};
}
}

Button::Button()
{
	setAnchor({0.5f, 0.5f});
	setCascadesOpacity(true);
	setCascadesColour(true);
	listenToTouches();
}

bool Button::init(Ref<Sprite> normal, Ref<Sprite> pressed, std::function<void(Button&)> onPress)
{
	onPress_ = std::move(onPress);
	normal_ = addPart(normal);
	pressed_ = addPart(pressed);
	if(normal_)
		setContentSize(normal_->contentSize());
	for(const Ref<Sprite>& picture : {normal_, pressed_})
		if(picture)
		{
			picture->setAnchor({0.5f, 0.5f});
			picture->setPosition({contentSize().width / 2, contentSize().height / 2});
		}
	if(pressed_)
		pressed_->setVisible(false);
	return true;
}

void Button::selected()
{
	if(!normal_)
		return;
	if(pressed_)
	{
		normal_->setVisible(false);
		pressed_->setVisible(true);
	}
	else if(!std::exchange(isGreyed_, true))
	{
		// Saved once per press: a second call without the guard would store the grey as the
		// picture's own colour, and it would stay dark.
		colourBefore_ = normal_->colour();
		normal_->setColour(greyed(colourBefore_));
	}
}

void Button::unselected()
{
	if(!normal_)
		return;
	if(pressed_)
	{
		normal_->setVisible(true);
		pressed_->setVisible(false);
	}
	else if(std::exchange(isGreyed_, false))
		normal_->setColour(colourBefore_);
}

void Button::activate()
{
	// A copy, as the button may be given something else to do while it does this.
	if(const auto onPress = onPress_)
		onPress(*this);
}

void Button::select(bool isSelected)
{
	if(isSelected == std::exchange(isSelected_, isSelected))
		return;
	if(isSelected)
		selected();
	else
		unselected();
}

bool Button::onTouchBegan(const Touch& touch)
{
	if(!takesTouches() || !touch.isOn(*this))
		return false;
	for(const Node* above = parent(); above; above = above->parent())
	{
		const auto* list = dynamic_cast<const ScrollView*>(above);
		if(list && !list->letsPress(touch))
			return false;
	}
	select(true);
	return true;
}

void Button::onTouchMoved(const Touch& touch)
{
	for(Node* above = parent(); above; above = above->parent())
	{
		// The innermost list that wants the touch gets it, and the look is left alone after the
		// handover.
		auto* list = dynamic_cast<ScrollView*>(above);
		if(list && list->wantsToScroll(touch))
			return stage()->handOver(*this, *list);
	}
	select(touch.isOn(*this));
}

void Button::onTouchEnded(const Touch& touch)
{
	// Worked out before select(false), which clears isSelected_. The callback comes last, so it
	// finds the button released.
	const bool fires = isSelected_ && takesTouches() && touch.isOn(*this);
	select(false);
	if(fires)
		activate();
}

void Button::onTouchCancelled(const Touch&)
{
	select(false);
}

// What it would call may hold the view that holds it.
void Button::letGo()
{
	onPress_ = nullptr;
}
