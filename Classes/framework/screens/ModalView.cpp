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
	if(!ended())
		run(action::sequence(action::fadeTo(seconds, 0), action::remove()));
}

void ModalView::appear(float seconds, float delay)
{
	setOpacity(0);
	run(action::sequence(action::wait(delay), action::fadeTo(seconds, 255)));
}

void timeline(Node& node, std::initializer_list<Moment> moments)
{
	for(const Moment& moment : moments)
		node.after(moment.seconds, moment.what);
}
