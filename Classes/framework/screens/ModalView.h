#pragma once

#include "AlphaLayer.h"
#include "Fades.h"

// A view that has the screen to itself: dialogs, popups, cut-ins, title cards. It takes every touch below it from its
// construction on, fades in, and closes once.
class ModalView : public AlphaLayer
{
public:
	static constexpr float fadeSeconds = 0.2f;

	enum class Tell
	{
		// The owner hears at once, then the view fades.
		First,
		// The view fades, then the owner hears.
		AfterFade,
		// The owner hears, and takes the view away itself.
		AndStay,
	};

	struct Closing
	{
		Tell tell = Tell::First;
		float seconds = fadeSeconds;
	};

	ModalView();
	bool closing() const { return closing_; }

	// Input stops, the owner hears of it exactly once, the view fades out and goes. Later calls do nothing.
	template <class... Carried>
	void close(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values)
	{
		close({}, event, values...);
	}
	template <class... Carried>
	void close(const Closing& how, const Event<Carried...>& event, const std::type_identity_t<Carried>&... values)
	{
		closeWith(how, event.name, event.pack(values...));
	}
	// Without a word to the owner.
	void close() { closeWith({}, "", {}); }
	void close(const Closing& how) { closeWith(how, "", {}); }
	// What comes just after the owner has heard, for who needs no event of its own.
	std::function<void()> onClosed;

protected:
	// From transparent to seen.
	void appear(Timing timing = {.seconds = fadeSeconds});

private:
	void closeWith(const Closing& how, std::string_view event, const Data& data);

	bool closing_ = false;
};
