#include "Files.h"
#include "LoopbackServer.h"
#include "game/SaveServer.h"

#include <unistd.h>

#include <cstdio>
#include <filesystem>

// Takes saves and gives them back, for whoever works on the transfer to another device.
int main(int count, char** arguments)
{
	const int port = count == 3 ? std::atoi(arguments[2]) : 0;
	if(port <= 0 || port > 65535)
	{
		std::fputs("usage: save-server FOLDER PORT\nKeeps saves in FOLDER, for this machine only.\n", stderr);
		return 2;
	}
	const std::string folder = std::filesystem::absolute(arguments[1]).string();
	files::makeFolder(folder);
	const LoopbackServer server(SaveServer(folder), port);
	if(!server.isOpen())
	{
		std::perror("save-server");
		return 1;
	}
	std::printf("play with --save-server %s\n", server.address().c_str());
	std::fflush(stdout);
	for(;;)
		pause();
}
