#include "ModalView.h"

ModalView::ModalView()
{
	listenToTouches();
}

void ModalView::close(std::string_view event, const Data& data, Tell when, float seconds)
{
	if(closing_)
		return;
	closing_ = true;
	const auto tellOnce = [this, event = std::string(event), data] {
		if(!event.empty())
			tell(event, data);
		if(const auto next = std::exchange(onClosed, {}))
			next();
	};
	if(when == Tell::AfterFade)
	{
		// Until the owner has heard, nothing can be pressed: neither here nor below.
		for(const Ref<Node>& child : children())
			child->setEnabled(false);
		listenToTouches();
		run(action::sequence(action::fadeTo(seconds, 0), action::call(tellOnce), action::remove()));
		return;
	}
	stopListening();
	setEnabled(false);
	// The owner may drop it when it hears.
	const Ref<ModalView> alive(this);
	tellOnce();
	if(!ended() && when != Tell::AndStay)
		run(action::sequence(action::fadeTo(seconds, 0), action::remove()));
}

void ModalView::appear(Timing timing)
{
	setOpacity(0);
	fadeIn(this, std::move(timing));
}
