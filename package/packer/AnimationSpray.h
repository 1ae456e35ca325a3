#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace packing {
// Many parts at once: `spray IMAGE COUNT key=value…` in an animation's text stands for that many `part` lines with
// their keys. Values may be ranges (`20..60`); each part takes its own from there.
//   at=X,Y      where they start           area=W,H   strewn over so much around it
//   from= life= first frame, and frames until they are gone
//   angle=      where they fly, clockwise from up; evenly spread over the range
//   fly= fall=  how far, in points, and how far they sink on the way
//   start=      how far out on that way they appear
//   size= grow= scale, and how many times as large at the end
//   turn= spin= clockwise degrees at first, and how far they turn; `turn=along` points where they fly
//   colour=R,G,B alpha= rise=   rise: frames until they are fully there
//   narrow=     width against height
// Answers the lines, or none when the text can't be read.
std::vector<std::string> sprayLines(std::string_view text);
}
