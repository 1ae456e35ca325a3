/*
 * Collects log lines in one shared state: problems go to the terminal, the file and a list in
 * memory, plain information to the file alone.
 */
#include "Log.h"

#include <cstdio>
#include <memory>
#include <set>

namespace {
struct CloseFile
{
	void operator()(std::FILE* file) const { std::fclose(file); }
};

struct Lines
{
	std::vector<std::string> problems;
	std::set<std::string, std::less<>> missingPaths;
	std::unique_ptr<std::FILE, CloseFile> file;
};

Lines& lines()
{
	static Lines all;
	return all;
}

void writeLine(std::FILE* file, std::string_view line)
{
	// Flushing after each line keeps what was written if the program crashes.
	std::fwrite(line.data(), 1, line.size(), file);
	std::fputc('\n', file);
	std::fflush(file);
}

void addProblem(std::string line)
{
	writeLine(stderr, line);
	Log::info(line);
	lines().problems.push_back(std::move(line));
}
}

void Log::writeTo(const std::string& path)
{
	// Closes the former file. With an empty path or a failed open there is none, and `info` drops
	// its lines.
	lines().file.reset(path.empty() ? nullptr : std::fopen(path.c_str(), "w"));
}

void Log::info(std::string_view line)
{
	if(lines().file)
		writeLine(lines().file.get(), line);
}

void Log::error(std::string_view line)
{
	addProblem("error: " + std::string(line));
}

void Log::missing(std::string_view path)
{
	if(lines().missingPaths.emplace(path).second)
		addProblem("missing: " + std::string(path));
}

const std::vector<std::string>& Log::problems()
{
	return lines().problems;
}

void Log::clear()
{
	lines().problems.clear();
	// A path reported before is reported again after this.
	lines().missingPaths.clear();
}
