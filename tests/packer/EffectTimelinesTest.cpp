/*
 * Packs effect scripts and checks the bytes of the timeline and the complaints about a faulty one.
 * The expected file has a head with the times and callbacks, then the names, then a block of
 * commands for each time and callback.
 */
#include "ByteWriter.h"
#include "ContentFolder.h"

#include <gtest/gtest.h>

namespace {
using packing::ByteWriter;

TEST(EffectTimelines, HeadListsAndBlocks)
{
	ContentFolder content;
	content.write("files/zul_data/Effects/voeft/light.png", "picture");
	content.write("scripts/Effects/voeft/flight.txt",
		"frame 100 80\nends-with 3\nat 1.5\n    SPR light.png target x=5 forward-y=2 40 30 1 255\n    RMT 0.25\n"
		"callback 7\n    STO 1 0.1 like=2 0 0.5\n");
	ASSERT_EQ(content.pack(), "");
	ByteWriter expected;
	expected.i32s({1, 100, 80, 3, 1, 150, 1, 7}).area("").area("light.png").area("");
	// A command's size includes its name and the size itself: SPR has 4 + 4 + 13 * 4 = 60 bytes,
	// RMT 12. The block's 72 is their sum, without its own three numbers.
	expected.i32s({72, 2, 150}).raw({"SPR\0", 4}).i32s({60, 1, 0, 6, 5, 0, 0, 6, 0, 2, 40, 30, 1});
	std::string bytes = expected.bytes();
	bytes += ByteWriter().i32(255).raw({"RMT\0", 4}).i32s({12, 25}).bytes();
	bytes += ByteWriter().i32s({44, 1, 7}).raw({"STO\0", 4}).i32s({44, 1, 10, 2, 0, 0, 2, 0, 50, 0}).bytes();
	EXPECT_EQ(content.read("zul_data/Effects/voeft/flight.voeft"), bytes);
}

TEST(EffectTimelines, WhatIsWrongIsReported)
{
	ContentFolder content;
	content.write("scripts/Effects/voeft/flight.txt", "at 0\n    SPR none.png start\n    JMP 1 2\nthen 3\n");
	EXPECT_EQ(content.pack(), "scripts/Effects/voeft/flight.txt:3: expected a command of effects, not JMP\n"
							  "scripts/Effects/voeft/flight.txt:4: expected frame, ends-with, at or callback\n"
							  "scripts/Effects/voeft/flight.txt:2: expected a file that is in the package, not "
							  "zul_data/Effects/voeft/none.png\n");
}
}
