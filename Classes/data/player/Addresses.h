#pragma once

#include <string>

// Where the game leads outside. Whoever publishes it sets them; as long as one is empty, nothing leads there.
struct Addresses
{
	// Of the next part of the story, in a store.
	static inline std::string sequel;
	// Where players say what they think of the game.
	static inline std::string review;
	// Of the makers, and their pages. Where one is missing the game shows a text of its own.
	static inline std::string supportMail;
	static inline std::string transferNotes;
	static inline std::string questions;
	static inline std::string commercialNotice;
	static inline std::string paymentNotice;
	// Of the server that takes saves to other devices: "https://…".
	static inline std::string saveServer;
	// What that server answers when it has stored a save, and nothing else.
	static inline std::string saveStored = "save_stored";
};
