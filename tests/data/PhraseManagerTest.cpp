/*
 * Reads a file of phrases directly and through the cache, and checks which row answers when
 * several would fit.
 */
#include "PhraseManager.h"
#include "SmallPackage.h"

namespace {
TEST(Phrases, ReadFindAndKeep)
{
	const SmallPackage package;
	package.write("zul_data/csv_data/talk.csv", "5,kosuke,hello,ou,1,2,飯+だべ\n"
												"6,sakyo,hello,ja,0,0,朝です,f\n"
												"7,kosuke,hello,han,3,4,また飯,F\n"
												"broken,line\n"
												"6,kosuke,bye,han,0,0,寝る,f \n");
	const std::vector<PHRASE_INFO> phrases = PhraseManager::getPhraseFile("talk.csv");
	// Five lines make four phrases, as the broken one is dropped.
	ASSERT_EQ(phrases.size(), 4u);
	EXPECT_EQ(phrases[0].phraseText, "飯\nだべ");
	EXPECT_EQ(phrases[0].phraseParam2, 2);
	EXPECT_TRUE(phrases[1].fMark);
	EXPECT_FALSE(phrases[2].fMark);
	// Only a bare small f sets the mark: neither F nor an f with a blank after it does.
	EXPECT_FALSE(phrases[3].fMark);
	// Read from the file, the first row with this key answers. In the cache the later row of the
	// same character has replaced it, so 7 comes back below.
	EXPECT_EQ(PhraseManager::getOnePhraseFromFile("talk.csv", "hello").phraseId, 5);
	EXPECT_EQ(PhraseManager::getOnePhraseFromFile("talk.csv", "none").phraseId, 0);

	PhraseManager& manager = PhraseManager::sharedManager();
	ASSERT_TRUE(manager.loadPhraseFileToCache("talk.csv"));
	EXPECT_EQ(manager.getCharaPhraseFromCache(2, "hello").phraseId, 7);
	EXPECT_EQ(manager.getCharaPhraseFromCache(2, "none").phraseId, 0);
	ASSERT_TRUE(manager.getCharaPhraseFromCacheById(6));
	EXPECT_EQ(manager.getCharaPhraseFromCacheById(6)->charaId, 10) << "10_ stands before 2_";
	EXPECT_FALSE(manager.getCharaPhraseFromCacheById(0)) << "a look-up leaves nothing behind";
	EXPECT_FALSE(manager.loadPhraseFileToCache("missing.csv"));
}
}
