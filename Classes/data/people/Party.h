#pragma once

#include <array>
#include <initializer_list>
#include <vector>

// The five places of the party, each with a character or 0. The twins share one, which is the first one's.
class Party
{
public:
	static constexpr int size = 5;

	Party() = default;
	// From the first place on; whoever finds none is left out.
	Party(std::initializer_list<int> charaIds) : Party(std::vector<int>(charaIds)) {}
	explicit Party(const std::vector<int>& charaIds);

	// 0 outside the five places, too.
	int operator[](int place) const;
	// Who is there, in the order of their places.
	std::vector<int> members() const;
	int count() const { return static_cast<int>(members().size()); }
	// -1 for who isn't there.
	int placeOf(int charaId) const;
	bool contains(int charaId) const { return placeOf(charaId) >= 0; }
	bool isFull() const { return count() == size; }

	void put(int place, int charaId);
	// Into the first free place. False, and nothing changes, when there is none or the character has one already.
	bool add(int charaId);
	// False when it wasn't there.
	bool remove(int charaId);

	bool operator==(const Party&) const = default;

private:
	std::array<int, size> places_ = {};
};
