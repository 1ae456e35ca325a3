/*
 * Writes small effect files byte by byte and reads them back through a BtEffectManager. A file
 * holds the effect names, then the animation names, then one record per effect in the order of the
 * names. Effects and animations are numbered from 1 by their place, which leaves 0 for unknown.
 */
#include "BtEffectManager.h"
#include "ByteWriter.h"
#include "SmallPackage.h"

namespace {
using packing::ByteWriter;

class BattleEffects : public testing::Test
{
protected:
	// The file must be written before the manager is created. A new manager replaces the old one,
	// so don't use references taken from the old one after this.
	void load(std::string_view bytes)
	{
		package_.write("zul_data/bt_eft/bt_eft.voed", bytes);
		manager_ = create<BtEffectManager>();
	}

	SmallPackage package_;
	Ref<BtEffectManager> manager_;
};

std::vector<int32_t> head(int32_t section)
{
	// Times, speed and scales are in hundredths: 150 is read as 1.5 and 80 as 0.8. Offsets and
	// rotation are plain. Of the colours only the low eight bits count, so 0x1ff gives 255 and 256
	// gives 0.
	return {section, 150, 25, 12, -7, 50, 120, 80, 45, 0x1ff, 256, 7};
}

TEST_F(BattleEffects, AreReadAsWritten)
{
	ByteWriter file;
	file.i32(3).area("slash").area("idle").area("slash").i32(2).area("ea_tsume").area("heal_lv1");
	file.i32s(head(1)).i32s({0, 0});
	file.i32s(head(1)).i32s({0, 0});
	// Two hits of three numbers each, then one sound of two. Each list starts with its count, and
	// 30 is read as 0.3 seconds.
	file.i32s(head(2)).i32s({2, 30, 1, 10, 55, 0, 0}).i32s({1, 25, 7});
	load(file.bytes());

	const BT_EFT_INFO& slash = manager_->getBtEftInfo("slash");
	EXPECT_EQ(slash.eftId, 3) << "the later one of a name";
	EXPECT_EQ(slash.eftName, "slash");
	EXPECT_EQ(slash.duration, 1.5f);
	EXPECT_EQ(slash.extraTime, 0.25f);
	EXPECT_EQ(slash.offsetX, 12);
	EXPECT_EQ(slash.offsetY, -7);
	EXPECT_EQ(slash.speedFactor, 0.5f);
	EXPECT_EQ(slash.scaleX, 1.2f);
	EXPECT_EQ(slash.scaleY, 0.8f);
	EXPECT_EQ(slash.rotation, 45);
	EXPECT_EQ(slash.tintColor, (Colour{255, 0, 7}));
	ASSERT_EQ(slash.hitList.size(), 2u);
	EXPECT_EQ(slash.hitList[0].time, 0.3f);
	EXPECT_EQ(slash.hitList[0].hitType, 1);
	EXPECT_EQ(slash.hitList[0].hitParam, 10);
	ASSERT_EQ(slash.soundList.size(), 1u);
	EXPECT_EQ(slash.soundList[0].time, 0.25f);
	EXPECT_EQ(slash.soundList[0].seKind, 7);
	EXPECT_EQ(manager_->getBtEftInfo("idle").eftId, 2);
	EXPECT_EQ(manager_->converSamIdToPrefix(slash.animId), "heal_lv1");
	for(const int unknown : {-1, 0, 3})
		EXPECT_EQ(manager_->converSamIdToPrefix(unknown), "");

	const BT_EFT_INFO& none = manager_->getBtEftInfo("unknown");
	EXPECT_EQ(none.duration, 0);
	EXPECT_EQ(none.tintColor, black);
	load(ByteWriter().i32(0).i32(1).area("sup_smoke").bytes());
	EXPECT_EQ(manager_->getBtEftInfo("slash").eftId, 0);
	EXPECT_EQ(manager_->converSamIdToPrefix(1), "sup_smoke");
}

TEST_F(BattleEffects, BrokenFileKeepsWhatIsWhole)
{
	ByteWriter file;
	file.i32(2).area("first").area("second").i32(1).area("ea_tsume");
	// The second effect claims far more hits than the file holds. It is dropped as a whole, and
	// the first one stays.
	file.i32s(head(1)).i32s({0, 0}).i32s(head(1)).i32s({0x7fffffff, 0});
	load(file.bytes());
	EXPECT_EQ(manager_->getBtEftInfo("first").eftId, 1);
	EXPECT_EQ(manager_->getBtEftInfo("second").eftId, 0);
	// A count that is negative or too big for the file must not lead to a huge list or an endless
	// read.
	for(const int32_t count : {-5, 0x7fffffff})
	{
		load(ByteWriter().i32(count).area("first").bytes());
		EXPECT_EQ(manager_->getBtEftInfo("first").eftId, 0);
	}
}
}
