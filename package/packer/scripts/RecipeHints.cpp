#include "Scripts.h"

namespace packing {
// `TALE "text with [marked] words"`: the words in brackets are shown in red.
std::string writeRecipeHints(ScriptReader& script, Package&)
{
	ByteWriter entries;
	int32_t count = 0;
	while(script.next())
	{
		const int32_t tale = script.number("a tale's id");
		const std::string marked = script.word("the hint's text");
		std::string text;
		std::vector<int32_t> positions;
		int32_t letters = 0;
		int32_t start = -1;
		for(const char letter : marked)
		{
			if(letter == (start < 0 ? '[' : ']'))
			{
				if(start >= 0)
					positions.insert(positions.end(), {start, letters - start});
				start = start < 0 ? letters : -1;
				continue;
			}
			text += letter;
			// Only a character's first byte counts.
			letters += (letter & 0xc0) == 0x80 ? 0 : 1;
		}
		if(start >= 0)
			script.fail("a closing ] in the hint");
		entries.i32(tale).i32(static_cast<int32_t>(positions.size() / 2)).i32s(positions).area(text);
		count++;
	}
	return ByteWriter().i32(count).raw(entries.bytes()).bytes();
}
}
