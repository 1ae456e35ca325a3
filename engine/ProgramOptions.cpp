/*
 * Takes options from the front of the command line and checks that the package folder is there.
 * Both public functions answer an empty text when all is well, otherwise a message for the user.
 */
#include "ProgramOptions.h"

#include <charconv>
#include <filesystem>

namespace {
constexpr int largestWindow = 8192;

bool readNumber(std::string_view text, float& number)
{
	int value = 0;
	const auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), value);
	number = static_cast<float>(value);
	// The whole text must be a number from 1 to 8192, so "540x960x2" fails at its second part,
	// "960x2".
	return failure == std::errc() && end == text.data() + text.size() && value > 0 && value <= largestWindow;
}

bool readSize(std::string_view text, Size& size)
{
	const size_t cross = text.find('x');
	return cross != std::string_view::npos && readNumber(text.substr(0, cross), size.width) &&
		   readNumber(text.substr(cross + 1), size.height);
}

std::string besideProgram()
{
	std::error_code failure;
	const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", failure);
	// Goes two folders up: `/x/build/release/game` gives `/x/build/package/`. If the link can't be
	// read, it is `package/` in the working folder.
	return (program.parent_path().parent_path() / "package/").string();
}
}

std::string programOptions::read(std::vector<std::string>& words, ApplicationOptions& options)
{
	if(options.packageFolder.empty())
		options.packageFolder = besideProgram();
	// Stops at the first word without dashes and leaves it and the rest to the caller.
	while(!words.empty() && words[0].starts_with("--"))
	{
		const std::string option = words[0];
		const std::string value = words.size() > 1 ? words[1] : "";
		if(option != "--window" && option != "--save" && option != "--package")
			return "unknown option " + option;
		if(value.empty())
			return option + " needs a value";
		if(option == "--save")
			options.saveFolder = std::filesystem::absolute(value).string();
		else if(option == "--package")
			options.packageFolder = std::filesystem::absolute(value).string();
		else if(readSize(value, options.window))
			options.fitsScreen = false;
		else
			return "a window's size is written like 540x960, not " + value;
		words.erase(words.begin(), words.begin() + 2);
	}
	return {};
}

std::string programOptions::missingPackage(const ApplicationOptions& options)
{
	std::error_code failure;
	// With an error code, a folder that can't be looked at counts as missing instead of throwing.
	if(std::filesystem::is_directory(options.packageFolder, failure))
		return {};
	return "There is no package in " + options.packageFolder +
		   ". ./play builds it; by hand it is: build/release/packer package build/package";
}
