#pragma once

#include <concepts>
#include <utility>

// Whatever is shared by counted references. The count lives in the object itself.
class Object
{
public:
	Object() = default;
	virtual ~Object() = default;
	Object(const Object&) = delete;
	Object& operator=(const Object&) = delete;

	void retain() const { ++references_; }
	void release() const
	{
		if(--references_ == 0)
			const_cast<Object*>(this)->onLastReferenceGone();
	}
	int referenceCount() const { return references_; }

protected:
	// Deletes the object; nodes end their life first and may keep the memory a little longer.
	virtual void onLastReferenceGone() { delete this; }

private:
	mutable int references_ = 0;
};

// Holds one reference to an object, or none.
template <class T>
class Ref
{
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* object) : object_(object)
	{
		if(object_)
			object_->retain();
	}
	Ref(const Ref& other) : Ref(other.object_) {}
	Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
	template <class U>
	requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.get()) {}
	~Ref()
	{
		if(object_)
			object_->release();
	}
	Ref& operator=(Ref other) noexcept
	{
		std::swap(object_, other.object_);
		return *this;
	}

	T* get() const { return object_; }
	T* operator->() const { return object_; }
	T& operator*() const { return *object_; }
	explicit operator bool() const { return object_ != nullptr; }
	bool operator==(const Ref& other) const { return object_ == other.object_; }
	bool operator==(const T* other) const { return object_ == other; }

private:
	T* object_ = nullptr;
};

// Makes an object and calls its init with the arguments; empty when init answered false.
template <class T, class... Arguments>
requires requires(T& object, Arguments&&... arguments)
{
	object.init(std::forward<Arguments>(arguments)...);
}
Ref<T> create(Arguments&&... arguments)
{
	Ref<T> object(new T);
	if(!object->init(std::forward<Arguments>(arguments)...))
		return {};
	return object;
}
