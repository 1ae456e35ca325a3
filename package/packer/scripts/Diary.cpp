/*
 * Packs diary pages into a count, the joined picture names and the pages, which refer to pictures
 * by number. The names are complete only after the last page, so the pages wait in their own
 * buffer.
 */
#include "Scripts.h"
#include "Spoken.h"

namespace packing {
namespace {
constexpr TextRoom page = {14, 14};
constexpr Choice tints[] = {{"none", 0}, {"light", 1}, {"grey", 2}, {"dark", 3}, {"sepia", 4}, {"red", 5}};
}

// `page "…"` with `picture=` below Images (or `clear`), `tint=`, and for a picture that doesn't fill the screen
// `x= y= width= height=`.
std::string writeDiary(ScriptReader& script, Package& package)
{
	NameList pictures;
	ByteWriter pages;
	int32_t count = 0;
	while(script.next())
	{
		if(!script.accept("page"))
		{
			script.fail("page");
			script.skip();
			continue;
		}
		const std::string picture = script.named("picture");
		std::vector<int32_t> place;
		for(const char* part : {"x", "y", "width", "height"})
			place.push_back(script.namedNumber(part));
		const std::string tint = script.named("tint", "none");
		const std::string text = takeText(script, page);
		// `clear` is no file, so none is asked for, but it gets a number in the list like a
		// picture.
		if(!picture.empty() && picture != "clear")
			package.need(script.place(), "zul_data/Images/" + picture);
		// A picture number of 0 means none, and then place and tint are left out, so a page's
		// length depends on this number.
		pages.i32s({static_cast<int32_t>(splitAt(text, '\n').size()), picture.empty() ? 0 : pictures.number(picture)});
		if(!picture.empty())
			pages.i32s(place).i32(script.choiceOf(tint, "a tint", tints));
		pages.area(text);
		++count;
	}
	if(count == 0)
		script.fail("a page");
	return ByteWriter().i32(count).area(pictures.joined()).raw(pages.bytes()).bytes();
}
}
