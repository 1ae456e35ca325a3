#pragma once

#include "Data.h"

#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>

// Who owns views and hears what happens in them. The names of a view's events are constants in its header; owners
// ignore the names that they don't know.
class VantoCallBack
{
public:
	VantoCallBack() = default;
	VantoCallBack(const VantoCallBack&) {}
	VantoCallBack& operator=(const VantoCallBack&) { return *this; }

	virtual void eventFromView(std::string_view event, const Data& data) = 0;

protected:
	~VantoCallBack() = default;

private:
	friend class Owner;
	// Goes with it; handles look whether it is still there.
	std::shared_ptr<char> life_ = std::make_shared<char>();
};

// An event's name, and the types of what it carries: whatever Data can hold, records included. Who sends it gives just
// that; who hears it takes just that, or nothing. Anything else doesn't compile.
template <class... Carried>
struct Event
{
	constexpr Event(const char* event) : name(event) {}
	constexpr operator std::string_view() const { return name; }
	constexpr bool operator==(std::string_view other) const { return name == other; }

	static Data pack(const Carried&... values)
	{
		if constexpr(sizeof...(Carried) == 1)
			return Data::from(values...);
		else if constexpr(sizeof...(Carried) > 1)
			return std::vector<Data>{Data::from(values)...};
		else
			return {};
	}

	std::string_view name;
};

// A view's way to its owner. It knows when the owner is gone: a dialog may outlive the scene that asked for it.
class Owner
{
public:
	Owner() = default;
	Owner(VantoCallBack* owner);

	// Null as soon as the owner has gone, or, if it is a node, has ended.
	VantoCallBack* get() const;
	explicit operator bool() const { return get() != nullptr; }
	template <class... Carried>
	void tell(const Node* sender, const Event<Carried...>& event, const std::type_identity_t<Carried>&... values) const
	{
		passOn(sender, event.name, event.pack(values...));
	}
	// An event as it came. Whoever watches the game (a test, a developer) hears of it, too, also when there is no
	// owner.
	void passOn(const Node* sender, std::string_view event, const Data& data) const;

private:
	VantoCallBack* owner_ = nullptr;
	const Node* node_ = nullptr;
	std::weak_ptr<char> life_;
};

// One row of what an owner answers: an event and the method for it. What comes from outside is known by its plain name.
template <class Hearer>
struct Heard
{
	template <class... Taken>
	using Method = void (Hearer::*)(Taken...);

	template <class Base, class... Taken>
	Heard(std::string_view name, void (Base::*method)(Taken...))
		: event(name), answer([method = Method<Taken...>(method)](Hearer& hearer, const Data& data) {
			  call(hearer, method, data, std::index_sequence_for<Taken...>());
		  })
	{}
	template <class... Carried, class Base, class... Taken>
	Heard(Event<Carried...> sent, void (Base::*method)(Taken...)) : Heard(sent.name, method)
	{
		static_assert(sizeof...(Taken) == 0 || std::is_same_v<Event<Held<Taken>...>, Event<Held<Carried>...>>,
			"The method takes something else than the event carries.");
	}

	std::string_view event;
	std::function<void(Hearer& hearer, const Data& data)> answer;

private:
	// What a value is held in while the method runs.
	template <class T, class Plain = std::remove_cvref_t<T>>
	using Held = std::conditional_t<std::is_same_v<Plain, std::string_view>, std::string, Plain>;

	// One value is the data itself, several are a list.
	template <class... Taken, size_t... i>
	static void call(Hearer& hearer, Method<Taken...> method, const Data& data, std::index_sequence<i...>)
	{
		(hearer.*method)((sizeof...(Taken) == 1 ? data : data.at(i)).template as<Held<Taken>>()...);
	}
};

// Calls what the table has for the event. False when the owner doesn't know it.
template <class Hearer, size_t count>
bool hear(Hearer& hearer, const Heard<Hearer> (&table)[count], std::string_view event, const Data& data)
{
	for(const Heard<Hearer>& heard : table)
		if(heard.event == event)
		{
			heard.answer(hearer, data);
			return true;
		}
	return false;
}

// Hears of every event before its owner does.
void watchEvents(std::function<void(const Node* sender, std::string_view event, const Data& data)> watcher);
