#include "ModalView.h"

#include "Stage.h"

ModalView::ModalView()
{
	listenToTouches();
	// Whoever was quick is already pressing something else below.
	Stage::shared().touchCancelled();
}

void ModalView::closeWith(const Closing& how, std::string_view event, const Data& data)
{
	if(closing_)
		return;
	closing_ = true;
	const auto tellOnce = [this, event = std::string(event), data] {
		if(!event.empty())
			passOn(event, data);
		if(const auto next = std::exchange(onClosed, {}))
			next();
	};
	if(how.tell == Tell::AfterFade)
	{
		// Until the owner has heard, nothing can be pressed: neither here nor below.
		for(const Ref<Node>& child : children())
			child->setEnabled(false);
		listenToTouches();
		run(action::sequence(action::fadeTo(how.seconds, 0), action::call(tellOnce), action::remove()));
		return;
	}
	stopListening();
	setEnabled(false);
	// The owner may drop it when it hears.
	const Ref<ModalView> alive(this);
	tellOnce();
	if(!ended() && how.tell != Tell::AndStay)
		run(action::sequence(action::fadeTo(how.seconds, 0), action::remove()));
}

void ModalView::appear(Timing timing)
{
	setOpacity(0);
	fadeIn(this, std::move(timing));
}
