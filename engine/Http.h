#pragma once

#include <functional>
#include <string>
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
	// It holds a secret: it goes to a private address and from there nowhere else.
	bool isConfidential = false;
	// In bytes; a longer answer is none.
	size_t largestAnswer = 64 << 20;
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
// Whether nobody can read along on the way: it leads there over https, or stays on this machine.
bool isPrivate(const std::string& address);
// Once a step.
void poll();
void shutDown();
}
