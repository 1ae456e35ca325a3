#pragma once

#include "Child.h"
#include "Fades.h"
#include "Layer.h"
#include "VantoCallBack.h"

#include <initializer_list>
#include <string>
#include <vector>

// One moment of a staged sequence, in seconds from now.
struct Moment
{
	float seconds = 0;
	std::function<void()> what;
};

// How something pops up and goes. What is shorter than a hundredth of a second is left out.
struct Flash
{
	float delay = 0;
	float fadeIn = 0.2f;
	float hold = 0.2f;
	float fadeOut = 0.2f;
	// How large it is at the end, as a factor, and how far it has risen, in logical points.
	float growth = 1;
	float rise = 0;
	// Just before it goes.
	std::function<void()> then = {};

	// From the first glimpse on.
	float shownSeconds() const { return fadeIn + hold + fadeOut; }
};

// What every view and every scene can do. A view that takes options has a record `Options`; `create<SomeView>({.height
// = 160}, this)` gives it its owner and calls `init` with them.
class View : public Layer
{
public:
	// Adds what it is made of, in that order; answers the last one.
	Node* put(std::initializer_list<Child> children);
	Node* put(const Child& child);
	// One that is needed again, as what it is: Label* name = put<Label>({.text = "…"}).
	template <class T>
	T* put(const Child& child)
	{
		return dynamic_cast<T*>(put(child));
	}
	// Fades in, perhaps after a while, and stays.
	Node* reveal(const Child& child, Timing timing = {});
	// Dims or tints all that is behind what comes next.
	void veil(Colour colour, int opacity, Timing timing = {});
	// Pops up, stays a moment and goes by itself.
	Node* flash(const Child& child, const Flash& how = {});

	VantoCallBack* owner() const { return owner_.get(); }
	void setOwner(VantoCallBack* owner) { owner_ = owner; }
	// Nothing happens when the owner is gone.
	template <class... Carried>
	void tell(const Event<Carried...>& event, const std::type_identity_t<Carried>&... values) const
	{
		owner_.tell(this, event, values...);
	}
	// What another view has told this one, on to whoever owns this one.
	void passOn(std::string_view event, const Data& data) const { owner_.passOn(this, event, data); }

	// Calls them in time as long as the view lives.
	void timeline(std::initializer_list<Moment> moments);

	// Keeps a sheet (".plist"), an animation (".sam"), a picture or a sound loaded for as long as the view lives.
	void hold(std::string_view path);
	// Several at once load faster than one after the other.
	void hold(const std::vector<std::string>& files);
	// Before the view's end. Nothing happens for what it doesn't hold.
	void letGoOf(std::string_view path);

protected:
	void letGo() override;

private:
	Owner owner_;
	std::vector<std::string> held_;
};

// What a view will soon hold is made ready while the game goes on, so that it needn't stop for it then.
void expect(std::vector<std::string> files);

// The same for nodes of the engine that aren't views: the content of a list, a clip.
Node* putInto(Node& parent, std::initializer_list<Child> children);
Node* putInto(Node& parent, const Child& child);
Node* revealIn(Node& parent, const Child& child, Timing timing = {});
Node* flashIn(Node& parent, const Child& child, const Flash& how = {});

template <std::derived_from<View> T>
Ref<T> create(const typename T::Options& options, VantoCallBack* owner = nullptr)
{
	const Ref<T> view(new T);
	view->setOwner(owner);
	return view->init(options) ? view : Ref<T>();
}

template <std::derived_from<View> T>
requires requires(T view)
{
	view.init();
}
Ref<T> create(VantoCallBack* owner)
{
	const Ref<T> view(new T);
	view->setOwner(owner);
	return view->init() ? view : Ref<T>();
}
