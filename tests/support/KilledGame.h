#pragma once

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <string>

// Plays in a process of its own, which is killed where `play` ends: nothing is saved or closed in good order. Answers
// what `play` answered. Before the test has started a game itself.
template <class Play>
std::string killedAfter(Play play)
{
	int ends[2] = {};
	if(pipe(ends) != 0)
	{
		ADD_FAILURE() << "no pipe";
		return "";
	}
	const pid_t player = fork();
	if(player == 0)
	{
		close(ends[0]);
		const std::string answer = play();
		const bool isWritten = write(ends[1], answer.data(), answer.size()) == static_cast<ssize_t>(answer.size());
		if(!testing::Test::HasFailure() && isWritten)
			raise(SIGKILL);
		std::_Exit(EXIT_FAILURE);
	}
	close(ends[1]);
	std::string answer;
	char part[256];
	for(ssize_t count = 0; (count = read(ends[0], part, sizeof part)) > 0;)
		answer.append(part, static_cast<size_t>(count));
	close(ends[0]);
	int status = 0;
	EXPECT_EQ(waitpid(player, &status, 0), player);
	EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "it failed before that";
	return answer;
}
