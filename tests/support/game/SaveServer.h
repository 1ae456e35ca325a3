#pragma once

#include <string>

// A small save server for trying transfers out: keeps each save in its folder under its id, and gives it to whoever
// knows the password.
class SaveServer
{
public:
	// The folder has to be there; what an answer to a request is stands in `LoopbackServer`.
	explicit SaveServer(std::string folder) : folder_(std::move(folder)) {}
	std::string operator()(const std::string& request) const;

private:
	std::string store(const std::string& id, const std::string& password, std::string_view save) const;
	std::string give(const std::string& id, const std::string& password) const;
	bool knows(const std::string& id) const;
	bool fits(const std::string& id, const std::string& password) const;

	std::string folder_;
};
