#pragma once

#include "Scripts.h"

#include <gmock/gmock.h>

#include <sstream>
#include <string>

// What the packer makes of a script's text. The pictures and sounds that it names need not exist; further files that
// belong to it go into the package.
inline std::string packedScript(const std::string& text, packing::ScriptWriter write, packing::Package& package)
{
	packing::Problems problems;
	std::vector<packing::SourceLine> lines;
	std::istringstream stream(text);
	for(std::string line; std::getline(stream, line);)
		if(!line.empty())
			lines.push_back({{"script", static_cast<int>(lines.size()) + 1}, line.starts_with(' '), line});
	packing::ScriptReader reader("script", "script", lines, problems);
	std::string bytes = write(reader, package);
	EXPECT_THAT(problems.texts(), testing::IsEmpty());
	return bytes;
}

inline std::string packedScript(const std::string& text, packing::ScriptWriter write)
{
	packing::Package package;
	return packedScript(text, write, package);
}

// A stage's rules, and its board.
inline std::pair<std::string, std::string> packedStage(const std::string& text)
{
	packing::Package package;
	const std::string rules = packedScript(text, packing::writeStage, package);
	return {rules, package.files().at(0).source};
}
