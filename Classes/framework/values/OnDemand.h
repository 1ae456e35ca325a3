#pragma once

#include <optional>

// Something that is made when it is first asked for, and anew after it was forgotten: a table of the package, or a sum
// over one.
template <class T>
class OnDemand
{
public:
	explicit OnDemand(T (*make)()) : make_(make) {}

	const T& operator*() const { return const_cast<OnDemand*>(this)->edit(); }
	const T* operator->() const { return &**this; }
	// To keep what was made in step with the save.
	T& edit()
	{
		if(!made_)
			made_ = make_();
		return *made_;
	}
	// Null as long as nobody has asked for it.
	T* ifMade() { return made_ ? &*made_ : nullptr; }
	void forget() { made_.reset(); }

private:
	T (*make_)();
	std::optional<T> made_;
};
