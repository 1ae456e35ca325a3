/*
 * Cuts a script's bytes into passages and commands. ScriptPassage::read takes one body by its
 * size, with the text at its front, and leaves what follows to ScriptCommand::readAll.
 */
#include "ScriptCommand.h"

#include "Log.h"

namespace {
// The code and the length of the record, which counts both.
constexpr int64_t headSize = 8;
}

std::vector<ScriptCommand> ScriptCommand::readAll(ByteReader& reader, int count)
{
	std::vector<ScriptCommand> commands;
	for(; count > 0 && reader.good(); --count)
	{
		const std::string_view code = reader.bytes(4);
		ScriptCommand command = {std::string(code.substr(0, code.find('\0')))};
		// A length of 20 leaves 12 bytes of arguments. The subtraction is done in 64 bits, so even
		// the smallest length can't overflow it.
		command.bytes = reader.bytes(static_cast<size_t>(int64_t{reader.i32()} - headSize));
		if(reader.good())
			commands.push_back(std::move(command));
	}
	return commands;
}

bool ScriptPassage::read(ByteReader& file)
{
	const int bodySize = file.i32();
	const int commandCount = file.i32();
	const int textLength = file.i32();
	const std::string_view bytes = file.bytes(static_cast<size_t>(bodySize));
	if(!file.good() || textLength < 0 || textLength > std::ssize(bytes))
		return false;
	const std::string_view words = bytes.substr(0, static_cast<size_t>(textLength));
	text = words.substr(0, words.find('\0'));
	// The commands start behind the full text length, not behind the zero at which `text` was cut.
	ByteReader rest{std::string(bytes.substr(words.size()))};
	commands = ScriptCommand::readAll(rest, commandCount);
	return true;
}

void passOver(const ScriptCommand& command)
{
	Log::missing("the script command " + command.code);
}

Colour ScriptArguments::colour()
{
	Colour colour;
	for(uint8_t* part : {&colour.red, &colour.green, &colour.blue})
		*part = static_cast<uint8_t>(std::clamp(number(), 0, 255));
	return colour;
}
