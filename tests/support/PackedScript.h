#pragma once

#include "Scripts.h"

#include <gmock/gmock.h>

#include <sstream>
#include <string>

// What the packer makes of a script's text. The pictures and sounds that it names need not exist.
inline std::string packedScript(const std::string& text, packing::ScriptWriter write)
{
	packing::Problems problems;
	packing::Package package;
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
