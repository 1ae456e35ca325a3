/*
 * Loads the cards of the player, of enemies and for cheering from their tables, and records which
 * ones are obtained. Rows become cards in readCard; readCards then lets loadKtAttrData add the
 * attributes, while cheering cards take theirs from their own row. Obtaining a card is written to
 * the save and to the card in memory, so both must change together. Player and cheering cards are
 * read on demand, but enemies_ stays empty until a load call or putTestCard fills it.
 */
#include "KotodamaManager.h"

#include "CharaManager.h"
#include "MasterTable.h"
#include "Saved.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <functional>

namespace {
constexpr std::string_view cardTable = "csv_data/kt_master.vobin";
constexpr std::string_view enemyTable = "csv_data/enemy_kt_master.vobin";
const SavedFamily<int> savedCards("KTI");
const SavedFamily<int> savedCheering("CHKTI");

// Long words are drawn smaller, short ones larger.
float textScaleOf(const std::string& text, int breakPos)
{
	constexpr int longLine = 9;
	constexpr int shortLine = 5;
	// Without a break position the text is one line: 5 characters or fewer give 1.2, 6 to 8 give
	// 1.0, and 9 or more give 0.9.
	if(!breakPos)
	{
		const int length = VantoUtil::getUTF8Strlen(text);
		return length >= longLine ? 0.9f : length <= shortLine ? 1.2f : 1.0f;
	}
	const auto lines = VantoUtil::splitString(VantoUtil::createChLineString(text, breakPos, 0), "\n");
	// One long line shrinks the whole text; broken text is not enlarged, however short its lines
	// are.
	const bool isLong = std::any_of(
		lines.begin(), lines.end(), [](const std::string& line) { return VantoUtil::getUTF8Strlen(line) >= longLine; });
	return isLong ? 0.9f : 1.0f;
}

uint32_t faceFlagsOf(const std::string& cell)
{
	const std::vector<std::string> codes = VantoUtil::splitString(cell, "_");
	return codes.size() < 2 ? 0 : CharaManager::parseFaceAnimFlag(codes[0], codes[1]);
}

KOTODAMA_INFO readCard(const MasterRow& row)
{
	KOTODAMA_INFO card;
	card.ktId = row.number(0);
	card.ktText = row.text(1);
	card.textBreakPos = row.number(2);
	card.textScale = textScaleOf(card.ktText, card.textBreakPos);
	card.voiceCode = row.textOrNone(3);
	card.ownerCharaId = CharaManager::getCharaIdFromPrefix(row.text(4));
	card.fileKey = row.text(5);
	card.attrListKey = row.text(6);
	card.faceFlags = faceFlagsOf(row.textOrNone(7));
	card.voiceLength = row.number(8);
	card.worldLine = row.number(9);
	return card;
}

// The cards of a table that are wanted, with their attributes.
KotodamaManager::Cards readCards(std::string_view path, const std::function<bool(const KOTODAMA_INFO&)>& isWanted)
{
	KotodamaManager::Cards cards;
	for(const MasterRow& row : MasterTable(path))
		if(KOTODAMA_INFO card = readCard(row); isWanted(card))
		{
			// Enemy cards have ids of their own table, so the player's save must not be asked
			// about them.
			if(path == cardTable)
				card.isObtained = savedCards[card.ktId] != 0;
			// Copied first, because the card is moved away in the same call that needs its id.
			const int id = card.ktId;
			cards.put(id, std::move(card));
		}
	// Comes after the filter, so isWanted can judge a card by the cells of its row but not by its
	// attributes.
	KotodamaManager::loadKtAttrData(cards);
	return cards;
}

const KOTODAMA_INFO noCard;
}

KotodamaManager& KotodamaManager::sharedManager()
{
	static Ref<KotodamaManager> manager(new KotodamaManager);
	return *manager;
}

void KotodamaManager::putTestCard(const KOTODAMA_INFO& card, bool ofEnemy)
{
	(ofEnemy ? enemies_ : cards_.edit()).put(card.ktId, card);
}

void KotodamaManager::initData()
{
	// Dropped first, so that the next reading takes the obtained flags from the save, including
	// those set just below.
	cards_.forget();
	initCharaKotodamaInfo();
	initSpComboTimer();
}

void KotodamaManager::initCharaKotodamaInfo()
{
	for(int charaId = 1; charaId <= CharaManager::mainCharacters; ++charaId)
	{
		const CHARA_MASTER_BASE_INFO& base = CharaManager::sharedManager().getCharaBaseInfo(charaId);
		onObtainKotodama(base.blackKtId);
		onObtainKotodama(base.whiteKtId);
	}
}

void KotodamaManager::onObtainKotodama(int ktId)
{
	savedCards[ktId] = 1;
	// Cards that aren't loaded yet need no change: readCards will find the saved 1.
	if(Cards* cards = cards_.ifMade())
		if(KOTODAMA_INFO* card = cards->find(ktId))
			card->isObtained = true;
}

KotodamaManager::Cards KotodamaManager::readAllCards()
{
	return readCards(cardTable, [](const KOTODAMA_INFO&) { return true; });
}

std::vector<int> KotodamaManager::getCharaCachedKtId(int charaId) const
{
	const int worldLine = VantoGameData::getCurrentWorldLine();
	std::vector<int> ids;
	for(const auto& [id, card] : *cards_)
		if(card.ownerCharaId == charaId && card.worldLine == worldLine)
			ids.push_back(id);
	return ids;
}

const KOTODAMA_INFO* KotodamaManager::getKotodamaInfoFromId(int ktId)
{
	return ktId ? sharedManager().cards_->find(ktId) : &noCard;
}

const KOTODAMA_INFO& KotodamaManager::cardOrEmpty(int ktId, bool ofEnemy)
{
	const KOTODAMA_INFO* card = ofEnemy ? getEnemyKtFromId(ktId) : getKotodamaInfoFromId(ktId);
	return card ? *card : noCard;
}

// For the twins the given charaId doesn't decide which one speaks; the start of the card's fileKey
// does. Other characters speak for themselves.
int KotodamaManager::speakerOf(const KOTODAMA_INFO& card, int charaId)
{
	if(CharaManager::recordOwner(charaId) != CharaManager::twin)
		return charaId;
	return card.fileKey.starts_with("ukyo_") ? CharaManager::secondTwin : CharaManager::twin;
}

// Like the two loads below, this replaces the whole table, test cards included. Pointers to
// earlier enemy cards must not be kept across it.
void KotodamaManager::loadEnemyKtDataFromIds(const std::vector<int>& ktIds)
{
	enemies_ = readCards(
		enemyTable, [&](const KOTODAMA_INFO& card) { return VantoUtil::findVectorInt(card.ktId, ktIds) >= 0; });
}

void KotodamaManager::loadAllEnemyKtData()
{
	enemies_ = readCards(enemyTable, [](const KOTODAMA_INFO&) { return true; });
}

void KotodamaManager::loadEnemyKtData(const std::vector<std::string>& fileKeys)
{
	enemies_ = readCards(enemyTable,
		[&](const KOTODAMA_INFO& card) { return VantoUtil::isContainStringInArray(fileKeys, card.fileKey); });
}

const KOTODAMA_INFO* KotodamaManager::getEnemyKtFromName(std::string_view fileKey) const
{
	for(const auto& [id, card] : enemies_)
		if(card.fileKey == fileKey)
			return &card;
	return nullptr;
}

const KOTODAMA_INFO* KotodamaManager::getEnemyKtFromId(int ktId)
{
	return ktId ? std::as_const(sharedManager().enemies_).find(ktId) : &noCard;
}

KotodamaManager::Cards KotodamaManager::readCheeringCards()
{
	Cards cards;
	for(const MasterRow& row : MasterTable("csv_data/cheering_kt_master.vobin"))
	{
		KOTODAMA_INFO card = readCard(row);
		card.isObtained = savedCheering[card.ktId] != 0;
		// The last cell is the attribute here, "3+10", and no world line.
		const std::vector<int> attribute = row.numbers(9);
		card.worldLine = 0;
		// "3+10" becomes attribute 3 with the value 10, a lone "3" has the value 0, and an empty
		// cell gives 0 for both.
		card.attr = {attribute.empty() ? 0 : attribute[0], attribute.size() < 2 ? 0 : attribute[1], 0};
		const int id = card.ktId;
		cards.put(id, std::move(card));
	}
	return cards;
}

int KotodamaManager::isObtainChKt(int ktId)
{
	return savedCheering[ktId];
}

void KotodamaManager::onObtainChKt(int ktId)
{
	// Saved before the cards are touched, so that cards read only now are marked as well.
	savedCheering[ktId] = 1;
	if(KOTODAMA_INFO* card = cheering_.edit().find(ktId))
		card->isObtained = true;
	// The sum was made without this card and has to be built anew.
	cheeringPower_.forget();
}
