/*
 * Splits a stream of bytes into script commands and reads colours from script arguments.
 */
#include "ScriptCommand.h"

namespace {
// The code and the length of the record, which counts both.
constexpr int64_t headSize = 8;
}

std::vector<ScriptCommand> ScriptCommand::readAll(ByteReader& reader, int count)
{
	std::vector<ScriptCommand> commands;
	while(count-- > 0 && reader.good())
	{
		const std::string_view code = reader.bytes(4);
		ScriptCommand command = {std::string(code.substr(0, code.find('\0')))};
		// A stated length of 20 leaves 12 bytes; the subtraction is done in 64 bits so that it
		// can't overflow.
		command.bytes = reader.bytes(static_cast<size_t>(int64_t{reader.i32()} - headSize));
		if(reader.good())
			commands.push_back(std::move(command));
	}
	return commands;
}

Colour ScriptArguments::colour()
{
	Colour colour;
	// Clamped before the cast, or 256 would wrap to 0.
	for(uint8_t* part : {&colour.red, &colour.green, &colour.blue})
		*part = static_cast<uint8_t>(std::clamp(number(), 0, 255));
	return colour;
}
