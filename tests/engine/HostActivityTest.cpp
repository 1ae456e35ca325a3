/*
 * Exercises the shared host, whose methods are looked up by name and signature, and the answers it
 * sends back through `poll`. Both tests use the same object, so what one defines is still there
 * for the next.
 */
#include "HostActivity.h"

#include <gtest/gtest.h>

namespace {
TEST(HostActivity, MethodsAreFoundByNameAndSignature)
{
	HostActivity& host = HostActivity::shared();
	EXPECT_FALSE(host.call("hideFooter", "()V"));
	// The argument 0 shows the banner and 1 hides it.
	EXPECT_TRUE(host.call("hideFooter", "(I)V", {0}));
	EXPECT_TRUE(host.bannerShown());
	EXPECT_TRUE(host.call("hideFooter", "(I)V", {1}));
	EXPECT_FALSE(host.bannerShown());

	EXPECT_EQ(host.callForNumber("getState", "()I"), std::nullopt);
	host.defineQuestion("getState", "()I", [](const HostActivity::Arguments&) { return 3; });
	EXPECT_EQ(host.callForNumber("getState", "()I"), 3);
	// The method exists but answers with a number, so asking for text gives nothing.
	EXPECT_EQ(host.callForText("getState", "()I"), std::nullopt);
	// A method may take itself away.
	host.define("once", "()V", [&](const HostActivity::Arguments&) { host.undefine("once"); });
	EXPECT_TRUE(host.call("once", "()V"));
	EXPECT_FALSE(host.call("once", "()V"));
}

TEST(HostActivity, TheVideoAlwaysAnswersBetweenSteps)
{
	HostActivity& host = HostActivity::shared();
	std::vector<std::string> heard;
	host.setReceiver([&](std::string_view event, std::string_view value, int code) {
		heard.push_back(std::string(event) + " " + std::string(value) + " " + std::to_string(code));
		// An answer to an answer comes with the next step.
		if(heard.size() == 1)
			host.send("Admob", "MovieReady", 7);
	});
	ASSERT_TRUE(host.call("playAdmobMovie", "()V"));
	EXPECT_TRUE(host.moviePlaying());
	int steps = 0;
	// Counts the polls up to the first answer; the film must last for more than 60 of them.
	for(; heard.empty() && steps < 600; ++steps)
		host.poll();
	EXPECT_GT(steps, 60);
	EXPECT_FALSE(host.moviePlaying());
	// The answer sent from within the receiver isn't here yet; the next poll brings it.
	EXPECT_EQ(heard, std::vector<std::string>{"Admob MovieDone 0"});
	host.poll();
	EXPECT_EQ(heard.size(), 2u);
	EXPECT_EQ(heard.back(), "Admob MovieReady 7");

	// One that comes while another plays fails, but isn't left without an answer.
	host.call("playAdmobMovie", "()V");
	host.call("playAdmobMovie", "()V");
	// One poll is far too short for the first film, so this answer belongs to the second call.
	host.poll();
	EXPECT_EQ(heard.back(), "Admob MovieError 0");
}
}
