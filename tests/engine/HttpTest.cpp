/*
 * Runs HTTP requests against a small server on this machine and checks that answers arrive only
 * while polling. `ask` sends a request, polls until its callback has run and returns the response.
 * Failures take the same path, with status 0 and an error text. The last tests cover confidential
 * requests and cancelling.
 */
#include "Http.h"

#include "Clock.h"
#include "LoopbackServer.h"

#include <gtest/gtest.h>

#include <string>

namespace {
// Polls as the steps of a game do, for ten seconds at most.
void waitFor(const bool& done)
{
	// `done` is a reference because the callback changes it during `poll`.
	for(int step = 0; step < 600 && !done; ++step)
		http::poll();
	ASSERT_TRUE(done);
}

class Http : public testing::Test
{
protected:
	Http() { Clock::setManual(0); }
	// Callbacks refer to variables of a test, so nothing may stay under way after it.
	~Http() override { http::shutDown(); }

	http::Response ask(http::Request request)
	{
		http::Response heard;
		bool done = false;
		http::send(std::move(request), [&](const http::Response& response) {
			heard = response;
			done = true;
		});
		// Even an address that fails at once may not be answered from within `send`.
		EXPECT_FALSE(done);
		waitFor(done);
		return heard;
	}
};

TEST_F(Http, AsksAndAnswersBetweenSteps)
{
	const std::string bytes("\0\xff bytes", 8);
	// The last two answers serve one call: the request for `/moved` is led on to `/there`.
	const LoopbackServer server({httpAnswer("200 OK", bytes), httpAnswer("404 Not Found", "none"),
		httpAnswer("302 Found", "", "Location: /there\r\n"), httpAnswer("200 OK", "there")});
	const http::Response posted =
		ask({server.address("/save"), true, std::string("a\0b body", 8), {"Content-Type: application/octet-stream"}});
	EXPECT_EQ(posted.status, 200);
	EXPECT_EQ(posted.body, bytes);
	EXPECT_EQ(ask({server.address("/none")}).status, 404);
	EXPECT_EQ(ask({server.address("/moved")}).body, "there");
	EXPECT_NE(server.asked().find("POST /save"), std::string::npos);
	EXPECT_NE(server.asked().find("Content-Type: application/octet-stream"), std::string::npos);
	EXPECT_NE(server.asked().find(std::string("a\0b body", 8)), std::string::npos);
	EXPECT_NE(server.asked().find("GET /there"), std::string::npos);
}

TEST_F(Http, FailuresAreAnsweredToo)
{
	// The first answer leads to a local file, which must not be followed. The second promises 100
	// bytes and delivers 14, and that part must not be handed out as a body.
	const LoopbackServer server({httpAnswer("302 Found", "", "Location: file:///etc/hostname\r\n"),
		"HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf an answer"});
	const std::string moved = server.address("/moved");
	const std::string cut = server.address("/cut");
	for(const std::string& address : {moved, cut, std::string("http://127.0.0.1:1/"),
			std::string("file:///etc/hostname"), std::string("no address")})
	{
		const http::Response response = ask({address});
		EXPECT_EQ(response.status, 0) << address;
		EXPECT_EQ(response.body, "") << address;
		EXPECT_NE(response.error, "") << address;
	}
}

TEST_F(Http, ASecretTakesNoOpenWay)
{
	for(const char* address :
		{"https://example.org/save", "http://127.0.0.1:8080", "http://localhost/", "http://[::1]/"})
		EXPECT_TRUE(http::isPrivate(address)) << address;
	// The host is what counts: `localhost` may be the start of a longer name, or a user name
	// before the `@`.
	for(const char* address : {"http://example.org/", "http://localhost.example.org/", "http://localhost@example.org/",
			"http://127.0.0.1:80@example.org/", "file:///localhost", "localhost", ""})
		EXPECT_FALSE(http::isPrivate(address)) << address;

	const LoopbackServer server({httpAnswer("302 Found", "", "Location: /there\r\n")});
	// A confidential request doesn't follow the redirect, so the 302 itself comes back.
	EXPECT_EQ(ask({.address = server.address("/moved"), .isConfidential = true}).status, 302);
	EXPECT_EQ(ask({.address = "http://example.org/", .isConfidential = true}).status, 0);
}

TEST_F(Http, ACancelledRequestIsNeverHeardOf)
{
	const LoopbackServer server({httpAnswer("200 OK", "one"), httpAnswer("200 OK", "two")});
	bool heardFirst = false;
	bool heardSecond = false;
	const int first = http::send({server.address("/1")}, [&](const http::Response&) { heardFirst = true; });
	http::cancel(first);
	http::send({server.address("/2")}, [&](const http::Response&) {
		heardSecond = true;
		// The last one ends everything from within its answer.
		http::shutDown();
	});
	waitFor(heardSecond);
	EXPECT_FALSE(heardFirst);
	// Cancelling an old number and polling after the shutdown must both do nothing.
	http::cancel(first);
	http::poll();
}
}
