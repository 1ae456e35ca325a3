#include "AppDelegate.h"
#include "Files.h"
#include "GameDebugManager.h"
#include "ProgramOptions.h"
#include "SaveLock.h"

#include <cstdio>

int main(int count, char** arguments)
{
	std::vector<std::string> words(arguments + 1, arguments + count);
	ApplicationOptions options;
	options.saveFolder = files::userFolder("zulmira");
	std::string wrong = programOptions::read(words, options);
	// Switches for those who work on the game, by their names.
	while(wrong.empty() && words.size() > 1 && words[0] == "--developer" &&
		  GameDebugManager::sharedManager().turnOn(words[1]))
		words.erase(words.begin(), words.begin() + 2);
	if(wrong.empty() && !words.empty())
		wrong = "unknown word " + words[words.size() > 1 && words[0] == "--developer"];
	if(!wrong.empty())
	{
		std::fprintf(stderr,
			"%s\nusage: zulmira [--window WIDTHxHEIGHT] [--save FOLDER] [--package FOLDER] [--developer SWITCH]...\n",
			wrong.c_str());
		return 2;
	}

	const SaveLock lock(options.saveFolder);
	AppDelegate game;
	Application application;
	std::string problem = programOptions::missingPackage(options);
	if(problem.empty() && lock.isHeldByAnother())
		problem = "the game is running already with the save in " + options.saveFolder;
	if(problem.empty())
		problem = application.open(options, "Zulmira", game);
	if(!problem.empty())
	{
		std::fprintf(stderr, "%s\n", problem.c_str());
		return 1;
	}
	return application.run();
}
