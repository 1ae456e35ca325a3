#pragma once

#include <functional>
#include <string>

// Takes a player's whole save along to another device: the old one sends it to the save server, the new one fetches it
// from there with the same id and password.
class SaveTransfer
{
public:
	enum class Outcome
	{
		Done,
		// There was no answer, or none that such a server gives.
		NoAnswer,
		WrongPassword,
		// This device can't save at the moment.
		NotSaved,
	};
	using OnDone = std::function<void(Outcome)>;

	static constexpr int longestId = 12;
	static constexpr int longestPassword = 10;
	static constexpr int shortestPassword = 6;
	// How long the server may take for all of it.
	static inline double patience = 60;

	// Empty before the first sending.
	static std::string id();
	// Made once for each device, and not to be guessed.
	static void makeId();

	// Both answer the number of their request, by which `http::cancel` forgets about it.
	static int send(const std::string& password, OnDone onDone);
	// In the place of the player's save, which stays as it was unless it is done. Then the game has to start anew.
	static int receive(const std::string& id, const std::string& password, OnDone onDone);
};
