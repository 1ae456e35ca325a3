#pragma once

#include <arpa/inet.h>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// Answers one request after the other on this machine, each with the next of the given answers, and keeps what it was
// asked.
class LoopbackServer
{
public:
	explicit LoopbackServer(std::vector<std::string> answers) : listener_(socket(AF_INET, SOCK_STREAM, 0))
	{
		sockaddr_in address = {};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		socklen_t length = sizeof address;
		bind(listener_, reinterpret_cast<sockaddr*>(&address), length);
		listen(listener_, 4);
		getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &length);
		port_ = ntohs(address.sin_port);
		thread_ = std::thread([this, answers = std::move(answers)] {
			for(const std::string& answer : answers)
				serve(answer);
		});
	}
	~LoopbackServer()
	{
		shutdown(listener_, SHUT_RDWR);
		thread_.join();
		close(listener_);
	}
	LoopbackServer(const LoopbackServer&) = delete;
	LoopbackServer& operator=(const LoopbackServer&) = delete;

	std::string address(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port_) + path; }
	// Complete once the answers have come.
	const std::string& asked() const { return asked_; }

private:
	void serve(const std::string& answer)
	{
		const int client = accept(listener_, nullptr, nullptr);
		if(client < 0)
			return;
		std::string request;
		char part[4096];
		// The requests of these tests end with a blank line or with "body".
		while(!request.ends_with("\r\n\r\n") && !request.ends_with("body"))
		{
			const ssize_t count = recv(client, part, sizeof part, 0);
			if(count <= 0)
				break;
			request.append(part, static_cast<size_t>(count));
			if(request.starts_with("POST") && request.ends_with("\r\n\r\n"))
				request += ' ';
		}
		asked_ += request;
		send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
		close(client);
	}

	int listener_ = 0;
	int port_ = 0;
	std::string asked_;
	std::thread thread_;
};

// A whole answer to give, such as ("200 OK", "the file").
inline std::string httpAnswer(const std::string& status, const std::string& body, const std::string& more = "")
{
	return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
		   more + "\r\n" + body;
}
