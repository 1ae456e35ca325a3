#include "Sprite.h"
#include "DrawnStage.h"

#include <chrono>
#include <thread>

namespace {
using Sprites = DrawnStage;

std::string sheetText(const std::string& picture, const std::string& frames)
{
	return "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict><key>frames</key><dict>" + frames +
		   "</dict><key>metadata</key><dict><key>textureFileName</key><string>" + picture +
		   "</string><key>scale</key><integer>2</integer></dict></dict></plist>";
}

std::string frameText(const std::string& name, const std::string& rect)
{
	return "<key>" + name + "</key><string>" + rect + "</string>";
}

TEST_F(Sprites, MissingOnesShowNothingAndAreToldOfOnce)
{
	for(int i = 0; i < 2; i++)
	{
		const Ref<Sprite> file = create<Sprite>("no/such.png");
		EXPECT_EQ(file->contentSize(), (Size{1, 1}));
		EXPECT_EQ(file->picture(), "no/such.png");
		EXPECT_EQ(create<Sprite>("nobody.png", Sprite::From::Sheet)->contentSize(), (Size{1, 1}));
		SheetCache::shared().load("no/such.plist");
		place(file, {10, 10});
		draw();
	}
	EXPECT_EQ(Log::problems(),
		(std::vector<std::string>{"missing: no/such.png", "missing: nobody.png", "missing: no/such.plist"}));
}

TEST_F(Sprites, SheetsAreCounted)
{
	writePicture("a/one.png", 32, 16, 0xff0000ff);
	writePicture("a/two.png", 32, 16, 0x0000ffff);
	write(
		"a/one.plist", sheetText("one.png", frameText("x.png", "{{2,3},{4,5}}") + frameText("y.png", "{{0,0},{8,8}}")));
	write("a/two.plist", sheetText("two.png", frameText("x.png", "{{0,0},{16,16}}")));
	SheetCache& sheets = SheetCache::shared();
	sheets.load("a/one.plist");
	sheets.load("a/one.plist");
	sheets.load("a/two.plist");
	EXPECT_EQ(sheets.frame("x.png")->rect, (Rect{0, 0, 16, 16}));
	sheets.release("a/two.plist");
	sheets.release("a/two.plist");
	EXPECT_EQ(sheets.frame("x.png")->rect, (Rect{2, 3, 4, 5}));
	EXPECT_FALSE(TextureCache::shared().holds("a/none.png"));

	// What is shown outlives its sheet and the caches.
	Sprite* sprite = place(create<Sprite>("y.png", Sprite::From::Sheet), {50, 50});
	sheets.release("a/one.plist");
	EXPECT_TRUE(sheets.holds("a/one.plist"));
	sheets.release("a/one.plist");
	EXPECT_FALSE(sheets.frame("y.png"));
	TextureCache::shared().removeUnused();
	EXPECT_TRUE(TextureCache::shared().holds("a/one.png"));
	EXPECT_FALSE(TextureCache::shared().holds("a/two.png"));
	TextureCache::shared().remove("a/one.png");
	draw();
	EXPECT_TRUE(shows(50, 50, 0xff0000));

	// With its end a sprite lets the picture go at once, whoever still knows the sprite.
	TextureCache::shared().load("a/one.png");
	sprite->setPicture("a/one.png");
	draw();
	const Ref<Sprite> keep(sprite);
	sprite->remove();
	TextureCache::shared().removeUnused();
	EXPECT_EQ(TextureCache::shared().count(), 0u);
}

// What will be needed soon is unpacked beside the game, and is there whether it was taken up in time or not.
TEST_F(Sprites, ExpectedPicturesAreReady)
{
	for(const char* name : {"one.png", "two.png"})
		writePicture(name, 8, 8, 0xff0000ff);
	write("one.plist", sheetText("one.png", frameText("x.png", "{{0,0},{8,8}}")));
	write("broken.png", "no picture");
	TextureCache& textures = TextureCache::shared();
	SheetCache::shared().expect({"one.plist", "two.png", "broken.png", "none.plist", "none.png"});
	EXPECT_TRUE(textures.load("two.png"));
	EXPECT_FALSE(textures.load("broken.png"));
	for(int i = 0; i < 1000 && !textures.holds("one.png"); ++i)
	{
		textures.poll();
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	}
	EXPECT_TRUE(textures.holds("one.png"));
	EXPECT_EQ(textures.count(), 2u);
}

// Views fit pictures by dividing by their size.
TEST_F(Sprites, NoFrameIsWithoutSize)
{
	writePicture("one.png", 8, 8, 0xff0000ff);
	write("flat.plist", sheetText("one.png", frameText("flat.png", "{{0,0},{8,0}}")));
	SheetCache::shared().load("flat.plist");
	EXPECT_EQ(create<Sprite>("flat.png", Sprite::From::Sheet)->contentSize(), (Size{1, 1}));
	EXPECT_EQ(problemsWith("flat.plist"), 1);
}

TEST_F(Sprites, ADamagedPictureHoldsNothingUp)
{
	writePicture("good.png", 40, 40, [](int x, int y) -> uint32_t { return static_cast<uint32_t>(x * y) << 8 | 0xff; });
	const std::string good = files::read("good.png");
	int broken = 0;
	for(size_t chunk = 8; chunk + 12 <= good.size();)
	{
		// The highest bits of a chunk's length: it then ends far beyond the file.
		for(const char bit : {'\x40', '\x01'})
		{
			std::string bytes = good;
			bytes[chunk] ^= bit;
			const std::string name = "broken" + std::to_string(++broken) + ".png";
			write(name, bytes);
			EXPECT_FALSE(TextureCache::shared().load(name));
			EXPECT_EQ(problemsWith(name), 1);
		}
		size_t length = 0;
		for(size_t i = 0; i < 4; ++i)
			length = length << 8 | static_cast<uint8_t>(good[chunk + i]);
		chunk += length + 12;
	}
	EXPECT_GE(broken, 6);
}

// Every byte of the small files is turned once, and each is cut at every length: nothing may break, and what can't be
// read is told of in one line that names the file.
TEST_F(Sprites, BrokenFilesAreHarmless)
{
	const auto paint = [](int x, int y) -> uint32_t { return static_cast<uint32_t>(x * 40 + y * 9000) << 8 | 0xff; };
	writePicture("good.png", 9, 7, paint);
	writePicture("good.jpg", 9, 7, paint);
	write("good.plist", sheetText("good.png", frameText("part.png", "{{1,1},{4,5}}")));
	for(const std::string kind : {"png", "jpg", "plist"})
	{
		const std::string good = files::read("good." + kind);
		const std::string path = "broken." + kind;
		const auto tryBytes = [&](const std::string& bytes) {
			write(path, bytes);
			Log::clear();
			bool shows = false;
			if(kind == "plist")
			{
				SheetCache::shared().load(path);
				shows = SheetCache::shared().holds(path);
				SheetCache::shared().clear();
			}
			else
			{
				const Ref<Texture> texture = TextureCache::shared().load(path);
				shows = texture && texture->width() > 0;
				TextureCache::shared().remove(path);
			}
			return shows ? 1 : problemsWith(path);
		};
		for(size_t length = 0; length < good.size() * 9 / 10; length++)
			ASSERT_EQ(tryBytes(good.substr(0, length)), 1) << kind << " cut at " << length;
		for(size_t i = 0; i < good.size(); i++)
		{
			std::string bytes = good;
			bytes[i] = static_cast<char>(bytes[i] ^ (i % 2 ? 0xff : 0x10));
			ASSERT_EQ(tryBytes(bytes), 1) << kind << " turned at " << i;
		}
	}

	// One that claims to fill the whole memory isn't unpacked to see whether that is true.
	std::string huge = files::read("good.jpg");
	const size_t head = huge.find("\xff\xc0");
	ASSERT_NE(head, std::string::npos);
	huge.replace(head + 5, 4, 4, '\xff');
	write("huge.jpg", huge);
	Log::clear();
	EXPECT_FALSE(TextureCache::shared().load("huge.jpg"));
	EXPECT_EQ(Log::problems(), std::vector<std::string>{"error: huge.jpg: the picture is too large"});
}
}
