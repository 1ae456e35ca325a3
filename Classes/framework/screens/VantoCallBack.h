#pragma once

#include "Data.h"

#include <functional>
#include <memory>
#include <string_view>
#include <variant>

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

// A view's way to its owner. It knows when the owner is gone: a dialog may outlive the scene that asked for it.
class Owner
{
public:
	Owner() = default;
	Owner(VantoCallBack* owner);

	// Null as soon as the owner has gone, or, if it is a node, has ended.
	VantoCallBack* get() const;
	explicit operator bool() const { return get() != nullptr; }
	// Whoever watches the game (a test, a developer) hears of it, too, also when there is no owner.
	void tell(const Node* sender, std::string_view event, const Data& data = {}) const;

private:
	VantoCallBack* owner_ = nullptr;
	const Node* node_ = nullptr;
	std::weak_ptr<char> life_;
};

// An event's name, and what it carries. Whoever hears it takes just that, or nothing: anything else doesn't compile.
template <class... Carried>
struct Event
{
	std::string_view name;
	constexpr operator std::string_view() const { return name; }
};

// One row of what an owner answers: an event and the method for it.
template <class Hearer>
struct Heard
{
	template <class... Taken>
	using Method = void (Hearer::*)(Taken...);

	template <class... Taken>
	constexpr Heard(std::string_view name, Method<Taken...> method) : event(name), answer(method)
	{}
	template <class... Carried, class... Taken>
	constexpr Heard(Event<Carried...> sent, Method<Taken...> method) : event(sent.name), answer(method)
	{
		static_assert(sizeof...(Taken) == 0 || std::is_same_v<Event<Carried...>, Event<Taken...>>);
	}

	std::string_view event;
	std::variant<Method<>, Method<const Data&>, Method<int>, Method<int, int>, Method<int, int, int>> answer;
};

// Calls what the table has for the event. False when the owner doesn't know it.
template <class Hearer, size_t count>
bool hear(Hearer& hearer, const Heard<Hearer> (&table)[count], std::string_view event, const Data& data)
{
	for(const Heard<Hearer>& heard : table)
	{
		if(heard.event != event)
			continue;
		if(const auto* plain = std::get_if<0>(&heard.answer))
			(hearer.**plain)();
		else if(const auto* withData = std::get_if<1>(&heard.answer))
			(hearer.**withData)(data);
		else if(const auto* withNumber = std::get_if<2>(&heard.answer))
			(hearer.**withNumber)(data.number());
		else
		{
			std::vector<int> numbers = data.numbers();
			numbers.resize(3);
			if(const auto* withTwo = std::get_if<3>(&heard.answer))
				(hearer.**withTwo)(numbers[0], numbers[1]);
			else
				(hearer.**std::get_if<4>(&heard.answer))(numbers[0], numbers[1], numbers[2]);
		}
		return true;
	}
	return false;
}

// Hears of every event before its owner does.
void watchEvents(std::function<void(const Node* sender, std::string_view event, const Data& data)> watcher);
