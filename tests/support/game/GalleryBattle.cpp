/*
 * Puts the views of a battle on gallery sheets: a function gets the page and the sheet's number,
 * makes its views and adds them to the page. Most views also get the page as the receiver of their
 * events, and since Gallery's eventFromView is empty, what they report ends there. The number's
 * meaning differs by page: a card, a combo, a pattern or a plain choice. Some sheets first write
 * to shared managers (enemy cards, the quest's chapter, who cheers), and nothing here sets that
 * back. The table at the end ties names to functions for galleryBattle().
 */
#include "ActorListCutIn.h"
#include "AllElemBreakTextCutIn.h"
#include "BattleCountCutInView.h"
#include "BattleFileParser.h"
#include "BattleHost.h"
#include "CommonCutInMsg.h"
#include "EnemyKtCutIn.h"
#include "EnemyKtNameCutIn.h"
#include "Gallery.h"
#include "KotodamaManager.h"
#include "KtComboCutIn.h"
#include "KtLongCutIn.h"
#include "LastBossAbCutIn.h"
#include "PlayerAtkCutIn.h"
#include "Qb_ActDetailSelectView.h"
#include "Qb_ComboAtkEffect.h"
#include "Qb_ReelConfirmView.h"
#include "Qb_ReelView.h"
#include "Qb_Result_Lose.h"
#include "Qb_Result_Win.h"
#include "QuestManager.h"
#include "ResultLabels.h"
#include "TagTeamManager.h"

namespace {
// The deck of the reel sheets, both for the preview and for the running reel.
const Party party = {1, 2, 3, 4, 5};

// 1 as it waits for the first touch, 2 running, 3 as the party's preview; from 46 on under a debuff, from 139 on a
// guard.
void reel(Gallery& page, int number)
{
	// The preview is a view of its own, so it leaves before a reel is made and set up.
	if(number == 3)
	{
		page.add(create<Qb_ReelConfirmView>({.deck = party}, &page));
		return;
	}
	Qb_ReelView* view = page.add(create<Qb_ReelView>({.deck = party}, &page));
	// The reel is reset and filled before a touch or an effect from the branches below reaches it.
	view->resetAll();
	view->initReel();
	// The order of the tests matters: a number above 100 would also pass the last one. 139 becomes
	// the buff {39, 1, 0}, while 46 goes on unchanged as the debuff {46, 2, 0}. 1 matches no
	// branch, so the reel stays waiting.
	if(number == 2)
		view->onTouch({130, 100});
	else if(number > 100)
		view->onReceiveBuffKtEvent({number - 100, 1, 0});
	else if(number > 3)
		view->onReceiveDebuffKtEvent({number, 2, 0}, true);
}

void results(Gallery& page, int)
{
	constexpr Size size = {100, 46};
	// The element itself is the condition: 0 counts as false and gives 340, the other four give
	// -1280.
	for(const int element : {0, 1, 2, 4, 5})
		page.put(create<Qb_DamagePointLabel>({.point = element ? -1280 : 340, .elemResult = element}), size, "points");
	for(const int result : {-1, 1, 2, 3, 4})
		page.put(create<Qb_BarrierResultEffect>({.barrierResult = result, .atkElement = 2}), {100, 100}, "barrier");
	for(int kind = 2; kind < 10; ++kind)
		page.put(create<Qb_BuffDebuffResultLabel>({.resultType = kind}), size, "result");
	// The same label as in the loop before, but here it gets an effect's attribute and keeps its
	// default result type.
	for(const int attribute : {28, 29, 42, 43, 47, 51})
		page.put(create<Qb_BuffDebuffResultLabel>({.ktAttr = {attribute, 2, 0}}), size, "effect");
	for(int kind = 16; kind < 19; ++kind)
		page.put(create<Qb_FoodUpResultEffect>({.kind = kind}), size, "food");
}

// A card's words, by its number.
void words(Gallery& page, int ktId)
{
	// The cheering character comes from the owner's number and never equals it: owner 3 gets 4,
	// and owner 12 gets 12 % 12 + 1 = 1.
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
	page.add(create<KtLongCutIn>(
		{.charaId = card.ownerCharaId, .ktId = ktId, .posY = 280, .cheeringCharaId = card.ownerCharaId % 12 + 1},
		&page));
}

void enemyWords(Gallery& page, int ktId)
{
	// Loaded before the look-up below, which asks for an enemy's card through its second argument.
	KotodamaManager::sharedManager().loadAllEnemyKtData();
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId, true);
	const int owner = card.ownerCharaId;
	// The look for cards with owner 0 or 16. With another owner, the next lines replace it with
	// the look of that character.
	ENEMY_VIEW_INFO look = BattleFileParser::loadEnemyViewData("tokeito");
	if(owner && owner != 16)
		look = {.viewType = ENEMY_VIEW_INFO::AsCharacter, .charaId = owner};
	// A voice code of fewer than two characters leads to the cut-in with the name only, which
	// needs neither the look nor a receiver.
	if(card.voiceCode.size() < 2)
		page.add(create<EnemyKtNameCutIn>({.ktId = ktId, .charaEnchant = {{11, 150}, {20, 1}, {62, 1}}}));
	else
		page.add(create<EnemyKtCutIn>({.enemyIdx = 1, .enemyKtId = ktId, .viewInfo = look}, &page));
}

// The cards of one turn, and what they hand to each other.
void turnCards(Gallery& page, int number)
{
	// The number wraps round: 1 to 4 take these turns in order, and 5 is the first again. A new
	// turn needs no other change, as the size is read from the list.
	const std::vector<std::vector<int>> turns = {{22, 31, 12}, {21, 22, 71}, {31, 13, 53}, {45, 102, 123}};
	std::vector<BATTLE_ACTOR_STACK> stack;
	for(const int ktId : turns[static_cast<size_t>(number - 1) % turns.size()])
	{
		const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId);
		stack.push_back({card.ownerCharaId, ktId, card.category, false});
	}
	ActorListCutIn* list = page.add(create<ActorListCutIn>({.actorStack = stack}, &page));
	// Each card is paired with each, itself included, so three cards make nine results. The
	// receiver is named by character, the sender by card.
	for(const BATTLE_ACTOR_STACK& receiver : stack)
		for(const BATTLE_ACTOR_STACK& sender : stack)
			list->setEnchantResult(receiver.charaId, sender.ktId, 1);
}

void launch(Gallery& page, int ktId)
{
	const int charaId = KotodamaManager::cardOrEmpty(ktId).ownerCharaId;
	// The helper is entered before the cut-in is made, because the cut-in's own arguments don't
	// name one. It is again a character other than the owner.
	TagTeamManager::addCharaCheeringKtCache(charaId, charaId % 12 + 1);
	page.add(create<PlayerAtkCutIn>({.charaId = charaId,
										.ktId = ktId,
										.charaEnchant = {{11, 150}, {12, 150}, {13, 150}, {15, 130}, {16, 1}},
										.foodPowers = {{21, 12}, {13, 1}}},
		&page));
}

// 1 all guards break, 2 a miracle's choices, 3 a wave, 4 a message, 5 what the last boss says, 6 lost, 7 won, 8 lost
// with a way back, 9 who acts next.
void moment(Gallery& page, int number)
{
	// Comes before the list, as the last boss's entry there names an enemy card by number.
	KotodamaManager::sharedManager().loadAllEnemyKtData();
	QuestManager::sharedManager().quest.chapter = 1;
	// All nine views are made on each call, though only one is shown. A view that needs data or
	// has an effect when created therefore concerns every sheet of this page. The order must match
	// the numbers in the comment above.
	const std::vector<Ref<Node>> moments = {
		create<AllElemBreakTextCutIn>({.deckCharaIds = {1, 2, 3, 4, 5}}, &page),
		create<Qb_ActDetailSelectView>({.ktAttr = {55, 4, 0}}, &page),
		create<BattleCountCutInView>({.currentCount = 2, .maxCount = 3}),
		create<CommonCutInMsg>({.text = "大鬼の襲撃"}),
		create<LastBossAbCutIn>({.enemyKtId = 250, .enemyIdx = 1}, &page),
		create<Qb_Result_Lose>({}, &page),
		create<Qb_Result_Win>({.prizes = {{13, Thing::Item, 2}, {102, Thing::Item, 1}, {5, Thing::Item, 1},
								   {14, Thing::DiaryPage, 1}, {2, Thing::Orb, 1}}},
			&page),
		create<Qb_Result_Lose>({.isContinueAble = true}, &page),
		create<ActorPredictCutIn>({.text = "次は羅刹", .posY = 380}),
	};
	// Sheet 1 is index 0, and 10 comes round to the first again.
	page.add(moments[static_cast<size_t>(number - 1) % moments.size()]);
}

void combo(Gallery& page, int comboId)
{
	page.add(create<KtComboCutIn>({.ktComboId = comboId}, &page));
}

void comboAttack(Gallery& page, int comboId)
{
	page.add(create<Qb_ComboAtkEffect>({.comboId = comboId}, &page));
}

// A battle of its own, by the pattern of the first roads.
void turn(Gallery& page, int pattern)
{
	// A single wave, whose second value is the sheet's number.
	page.add(create<BattleHost>({.waves = {{101, pattern}}}));
}

// The third value is the page's first number, and without it GalleryPage's default of 1 holds.
// "words" and "launch" begin with card 11.
constexpr GalleryPage pages[] = {
	{"turn", turn},
	{"words", words, 11},
	{"enemy-words", enemyWords},
	{"turn-cards", turnCards},
	{"launch", launch, 11},
	{"moment", moment},
	{"combo", combo},
	{"combo-attack", comboAttack},
	{"reel", reel},
	{"results", results},
};
}

// The span points to the constexpr table, which lives as long as the program, so a caller may keep
// it.
std::span<const GalleryPage> galleryBattle()
{
	return pages;
}
