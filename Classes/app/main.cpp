/*
 * Starts the game from the command line: it reads the options, settles and locks the save folder,
 * then opens and runs the application. Problems are passed on as text, and an empty string means
 * that there is none. Wrong words end the program with 2, a failed start with 1.
 */
#include "AppDelegate.h"
#include "Files.h"
#include "GameOptions.h"
#include "ProgramOptions.h"
#include "SaveLock.h"

#include <cstdio>

int main(int count, char** arguments)
{
	std::vector<std::string> words(arguments + 1, arguments + count);
	ApplicationOptions options;
	options.saveFolder = files::userFolder("zulmira");
	std::string wrong = gameOptions::read(words);
	if(wrong.empty())
		wrong = programOptions::read(words, options);
	// Both readers have to take the words they know out of the list, since whatever is left counts
	// as unknown.
	if(wrong.empty() && !words.empty())
		wrong = "unknown word " + words[0];
	if(!wrong.empty())
	{
		std::fprintf(stderr,
			"%s\nusage: zulmira [--window WIDTHxHEIGHT] [--save FOLDER] [--package FOLDER] [--save-server ADDRESS] "
			"[--developer SWITCH]... [--scene ID ARGUMENT...]\n",
			wrong.c_str());
		return 2;
	}

	std::optional<gameOptions::CopyOfSave> copy;
	if(gameOptions::firstScene())
		options.saveFolder = copy.emplace(options.saveFolder).folder();
	// Locked only once the folder is final, so a run with a first scene of its own locks the copy
	// and not the player's save.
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
