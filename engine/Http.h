#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Requests to the world outside. They run beside the game and answer between its steps; certificates are checked.
namespace http {
struct Request
{
	std::string address;
	bool post = false;
	std::string body;
	std::vector<std::string> headers;
	double timeoutSeconds = 30;
};

struct Response
{
	// The server's status, or 0 when it was never reached.
	int status = 0;
	std::string body;
	std::string error;
};

// Answers later, on the main thread. The id can be used to forget about it.
int send(Request request, std::function<void(const Response&)> onAnswer);
void cancel(int id);
// Waits for the answer; for development only.
Response fetch(Request request);
// Once a step.
void poll();
void shutDown();
}
