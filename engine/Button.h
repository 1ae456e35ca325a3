#pragma once

#include "Sprite.h"

#include <functional>

// Something to press: two pictures and a touch area, which is its content size. It fires when the finger is lifted on
// it; sliding off shows it unpressed, sliding back pressed. In a list it gives way when the finger begins to scroll.
class Button : public Node
{
public:
	Button();
	// Without a second picture the first one is greyed while pressed.
	bool init(Ref<Sprite> normal, Ref<Sprite> pressed, std::function<void(Button&)> onPress);

	// They stand in the middle of the touch area at first, and stay where they are when it gets another size.
	Sprite* normal() const { return normal_.get(); }
	Sprite* pressedPicture() const { return pressed_.get(); }

	// What happens on the way; overridden by buttons that move.
	virtual void selected();
	virtual void unselected();
	virtual void activate();

	bool onTouchBegan(const Touch& touch) override;
	void onTouchMoved(const Touch& touch) override;
	void onTouchEnded(const Touch& touch) override;
	void onTouchCancelled(const Touch& touch) override;

protected:
	void letGo() override;

private:
	void select(bool selected);

	Ref<Sprite> normal_;
	Ref<Sprite> pressed_;
	std::function<void(Button&)> onPress_;
	// The only picture's own colour while it is greyed.
	Colour colourBefore_;
	bool isGreyed_ = false;
	bool isSelected_ = false;
};
