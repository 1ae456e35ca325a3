/*
 * Checks that programOptions::read moves leading options from a word list into ApplicationOptions,
 * and that a bad list gives another result than a good one.
 */
#include "ProgramOptions.h"

#include <gtest/gtest.h>

namespace {
TEST(ProgramOptions, AreTakenFromTheFront)
{
	std::vector<std::string> words = {"--window", "320x568", "--package", "/p", "--save", "/s", "tree", "--window"};
	ApplicationOptions options;
	EXPECT_EQ(programOptions::read(words, options), "");
	EXPECT_EQ(options.window, (Size{320, 568}));
	EXPECT_FALSE(options.fitsScreen);
	EXPECT_EQ(options.packageFolder, "/p");
	EXPECT_EQ(options.saveFolder, "/s");
	// Reading stops at the first word that is no option, so the --window behind tree stays.
	EXPECT_EQ(words, (std::vector<std::string>{"tree", "--window"}));
}

TEST(ProgramOptions, WrongOnesAreNamed)
{
	using Words = std::vector<std::string>;
	for(Words words :
		{Words{"--windows", "320x568"}, {"--window"}, {"--window", "320"}, {"--window", "320x"}, {"--window", "0x568"},
			{"--window", "-3x568"}, {"--window", "320x568x2"}, {"--window", "99999x1"}, {"--save"}, {"--package", ""}})
	{
		// Printed before the call, since read takes words out of the list.
		const std::string written = testing::PrintToString(words);
		ApplicationOptions options;
		EXPECT_NE(programOptions::read(words, options), "") << written;
	}
}
}
