#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>
#include <functional>
#include <string>
#include <thread>
#include <vector>

// Answers requests on this machine, one after the other, and keeps what it was asked.
class LoopbackServer
{
public:
	// What it answers to a request, head and body.
	using Answer = std::function<std::string(const std::string& request)>;

	// A port of 0 is any free one.
	explicit LoopbackServer(Answer answer, int port = 0) : listener_(socket(AF_INET, SOCK_STREAM, 0))
	{
		const int again = 1;
		setsockopt(listener_, SOL_SOCKET, SO_REUSEADDR, &again, sizeof again);
		sockaddr_in address = {};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		address.sin_port = htons(static_cast<uint16_t>(port));
		socklen_t length = sizeof address;
		isOpen_ = bind(listener_, reinterpret_cast<sockaddr*>(&address), length) == 0 && listen(listener_, 4) == 0;
		getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &length);
		port_ = ntohs(address.sin_port);
		thread_ = std::thread([this, answer = std::move(answer)] {
			while(serve(answer))
				;
		});
	}
	// The next of these to each request. Whoever asks more often waits in vain.
	explicit LoopbackServer(std::vector<std::string> answers)
		: LoopbackServer([answers = std::move(answers), next = size_t(0)](const std::string&) mutable {
			  return next < answers.size() ? answers[next++] : std::string();
		  })
	{}
	~LoopbackServer()
	{
		shutdown(listener_, SHUT_RDWR);
		thread_.join();
		for(const int client : waiting_)
			close(client);
		close(listener_);
	}
	LoopbackServer(const LoopbackServer&) = delete;
	LoopbackServer& operator=(const LoopbackServer&) = delete;

	bool isOpen() const { return isOpen_; }
	std::string address(const std::string& path = "") const
	{
		return "http://127.0.0.1:" + std::to_string(port_) + path;
	}
	// Complete once the answers have come.
	const std::string& asked() const { return asked_; }

private:
	// How long the request will be, as far as its head tells.
	static size_t lengthOf(const std::string& request)
	{
		constexpr std::string_view blank = "\r\n\r\n";
		constexpr std::string_view length = "\r\nContent-Length: ";
		const size_t head = request.find(blank);
		if(head == std::string::npos)
			return std::string::npos;
		const size_t found = request.find(length);
		const size_t body = found < head ? std::strtoul(request.c_str() + found + length.size(), nullptr, 10) : 0;
		return head + blank.size() + body;
	}
	bool serve(const Answer& answer)
	{
		const int client = accept(listener_, nullptr, nullptr);
		if(client < 0)
			return false;
		std::string request;
		std::vector<char> part(1 << 16);
		while(request.size() < lengthOf(request))
		{
			const ssize_t count = recv(client, part.data(), part.size(), 0);
			if(count <= 0)
				break;
			request.append(part.data(), static_cast<size_t>(count));
		}
		asked_ += request;
		const std::string bytes = answer(request);
		if(bytes.empty())
		{
			waiting_.push_back(client);
			return true;
		}
		for(size_t sent = 0; sent < bytes.size();)
		{
			const ssize_t count = send(client, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
			if(count <= 0)
				break;
			sent += static_cast<size_t>(count);
		}
		close(client);
		return true;
	}

	int listener_ = 0;
	int port_ = 0;
	bool isOpen_ = false;
	std::vector<int> waiting_;
	std::string asked_;
	std::thread thread_;
};

// A whole answer to give, such as ("200 OK", "the file").
inline std::string httpAnswer(const std::string& status, const std::string& body, const std::string& more = "")
{
	return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
		   more + "\r\n" + body;
}
