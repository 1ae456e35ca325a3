/*
 * Turns the condition code of a stage into two texts: the note that is shown and the refusal,
 * which is filled only while the demand is unmet. EntryCondition::of first tries the codes that
 * need logic of their own, then looks the code up in a table, and at last takes the code itself as
 * the text. The player's progress is read anew on each call and nothing is remembered, so a
 * condition must be built again to notice a change.
 */
#include "EntryConditions.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "Lesson.h"
#include "QuestStageFiles.h"
#include "VantoGameData.h"
#include "VantoUtil.h"

#include <algorithm>
#include <iterator>

namespace {
// Tells isMet how to read the numbers of a row: Tutorial and HarunoLevel look at the first one,
// Tales at the whole list.
enum Test
{
	// Its lesson has been seen.
	Tutorial,
	// All of these tales have been told.
	Tales,
	// So much power at least.
	HarunoLevel,
};

struct Row
{
	// Compared with the whole condition code, so "trio" doesn't catch "trio2".
	std::string_view key;
	Test test = Tutorial;
	// Lessons, tales or a level, depending on the test. Tutorial and HarunoLevel read the first
	// number unchecked, so their list must not be empty.
	std::initializer_list<int> numbers;
	std::string_view note;
	std::string_view refusal;
};

const Row rows[] = {
	{"trio", Tutorial, {Lesson::NewWordsOfThree}, "※凪、小助、尊が新たな\n「言魂」を覚えている必要あり",
		"物語を進めるには凪、小助、尊に\n新たな言魂を覚えさせる必要があります。\n\n神社に戻って陰陽術を進めましょう。"},
	{"trio2", Tutorial, {Lesson::NewWordsOfPast}, "※左京、久遠、篠が新たな\n「言魂」を覚えている必要あり",
		"物語を進めるには左京、久遠、篠に\n新たな言魂を覚えさせる必要があります。\n\nキャンプに戻って野営を進めましょう"
		"。"},
	{"harunomi", Tales, {83}, "※春乃とのゾルム語りが\n終わっている必要あり",
		"物語を進めるには春乃と\nゾルム語りをする必要があります。\n\nキャンプに戻って野営を進めましょう。"},
	{"ritsunomi", Tales, {84}, "※春乃夫妻とのゾルム語りが\n終わっている必要あり",
		"物語を進めるには「春乃夫妻」と\nゾルム語りをする必要があります。\n\nキャンプに戻って野営を進めましょう。"},
	{"shionomi", Tales, {97}, "※紫苑とのゾルム語りが\n終わっている必要あり",
		"物語を進めるには紫苑と\nゾルム語りをする必要があります。\n\nキャンプに戻って野営を進めましょう。"},
	{"haruall", Tales, {96, 102, 104, 105, 111}, "※春乃達との特定のゾルム語りが\n終わっている必要あり",
		"※物語を進めるには下記番号の春乃関連の\nゾルム語りを閲覧する必要があります。\nNo93,96,102,104,105,111\n("
		"行き詰まったら未習得霊具に注意)"},
	{"food", Tutorial, {Lesson::SpiritFood}, "※霊食について\n学んでいる必要あり",
		"物語を進めるには\n「霊食」の機能を得ている必要があります。\n\n篠の詳細画面へ行って\n画面下部の「霊食」ボタンを"
		"押しましょう。"},
	{"gokigen", Tutorial, {Lesson::RitsusTools}, "※律の霊具について\n学んでいる必要アリ",
		"物語を進めるには\n律から霊具の習得方法を\n学んでいる必要があります。\nゾルム語り「新婚さんごきげんよう」を\n行"
		"いましょう。"},
	{"kawaiiseigi", Tales, {93}, "※律の霊具について\n更に学んでいる必要アリ",
		"物語を進めるには\n律から霊具の習得方法を\n更に学んでいる必要があります。\nゾルム語り「可愛いは正義」を\n行いま"
		"しょう。"},
	{"kononaha", Tales, {101}, "※律の霊具について\n更に学んでいる必要アリ",
		"物語を進めるには\n律から霊具の習得方法を\n更に学んでいる必要があります。\nゾルム語り「子どもの名は」を\n行いま"
		"しょう。"},
	{"v3home", Tales, {120}, "※篠家でのゾルム語りが\n行われている必要あり",
		"物語を進めるには篠の家での\nゾルム語りが終了している必要があります。\n『設備』で冷蔵庫を改築して\n『ゾルム語り"
		"』を実行しましょう。"},
	{"epharuno_2", HarunoLevel, {2}, "※春乃の霊力LVが\n２以上である必要あり",
		"物語を進めるには、\n春乃の霊力Lvが２必要です。\n春乃の霊力UPはHOME画面の\n春乃の詳細画面から行えます。"},
	{"epharuno_10", HarunoLevel, {10}, "※閲覧には春乃の霊力LVが１０必要。\n戦闘無しの最終話となります。",
		"※物語を進めるには、\n春乃の霊力Lvが10必要です。\n春乃の霊力UPはHOME画面の\n春乃の詳細画面から行えます。"},
};

// A row with {96, 102, 104, 105, 111} is met when all five tales are at Done or beyond; one with
// {10} is met from level 10 on, not at 9.
bool isMet(const Row& row)
{
	switch(row.test)
	{
	case Tutorial:
		return isTaught(*row.numbers.begin());
	case Tales:
		return std::all_of(row.numbers.begin(), row.numbers.end(),
			[](int taleId) { return CreationManager::getMtgState(taleId) >= MTG_INFO::Done; });
	case HarunoLevel:
		return VantoGameData::getCurrentHarunoLv() >= *row.numbers.begin();
	}
	return true;
}

// The members can't be chosen, and all of them must be there.
EntryCondition fixedMembers(const QUEST_STAGE_INFO& stage, int chapter)
{
	constexpr size_t inFirstLine = 3;
	// Read from the stage's own configuration, since the code "fd" names nobody.
	const std::vector<int> members = QuestStageFiles::loadStageConfgData(chapter, stage.stageId).fixedPartyCharaIds;
	std::string names;
	for(size_t i = 0; i < members.size(); ++i)
	{
		// With five members the fourth begins the second line, and the second, third and fifth
		// follow a "、".
		if(i)
			names += i == inFirstLine ? "\n" : "、";
		names += members[i] == CharaManager::secondTwin ? "右京(左京)" : CharaManager::getCharaNameFromId(members[i]);
	}
	const bool isComplete = std::all_of(members.begin(), members.end(), CharaManager::isJoinedChara);
	return {"メンバー固定\n「" + names + "」", isComplete ? "" : "11"};
}

// Those who are named in the key have been welcomed.
EntryCondition welcomedMembers(std::string_view key)
{
	struct Party
	{
		std::string_view note;
		std::string_view refusal;
	};
	// The index is the world line, so the order of the two entries matters.
	static constexpr Party parties[] = {
		{"の\n歓迎会が終わっている必要あり",
			"物語を進めるには、\n新たな仲間の歓迎会をする必要があります。\n\n神社に戻って歓迎してあげましょう。"},
		{"の\n帰還祝いが終わっている必要あり",
			"物語を進めるには、\n仲間の帰還祝いをする必要があります。\n\nキャンプで祝ってあげましょう。"}};
	const int worldLine = VantoGameData::getCurrentWorldLine();
	// Any other world line has no text here; the empty condition lets the player pass.
	if(worldLine < 0 || worldLine >= std::ssize(parties))
		return {};
	std::vector<int> members;
	const std::vector<std::string> prefixes = VantoUtil::splitString(key, "_");
	// The first piece is "inv" itself: "inv_a_b" gives the prefixes "a" and "b".
	for(size_t i = 1; i < prefixes.size(); ++i)
		members.push_back(CharaManager::getCharaIdFromPrefix(prefixes[i]));
	const bool isComplete = std::all_of(members.begin(), members.end(), CharaManager::isJoinedChara);
	const Party& party = parties[worldLine];
	return {"※" + VantoUtil::joinArray(CharaManager::getCharaNames(members), "と") + std::string(party.note),
		isComplete ? "" : std::string(party.refusal)};
}

// Its lesson changes what is asked.
EntryCondition teaParty()
{
	if(isTaught(Lesson::TeaPartyDone))
		return {"メンバー固定(西側ゾルム)", ""};
	return {"※茶会で凪と小助の\n必殺連携を習得している必要あり",
		"物語を進めるには、\n新機能の茶会のチュートリアルが\n終了している必要があります。\n\nホーム画面の「お茶」から進"
		"めましょう。"};
}
}

// The order decides: whole codes come first, then the prefix "inv_", then the table. A code that
// nothing matches isn't reported as an error but shown as a note, with "+" as its separator, and
// blocks nobody.
EntryCondition EntryCondition::of(const QUEST_STAGE_INFO& stage, int chapter)
{
	const std::string& key = stage.conditionCode;
	if(key == "fd")
		return fixedMembers(stage, chapter);
	if(key == "dia")
		return {"※先祖の匂いアリ", ""};
	if(key == "chakai")
		return teaParty();
	if(key.starts_with("inv_"))
		return welcomedMembers(key);
	if(const Row* row = firstOf(rows, [&](const Row& one) { return one.key == key; }))
		return {std::string(row->note), isMet(*row) ? "" : std::string(row->refusal)};
	return {VantoUtil::changeSeparatorToChLine(key, "+", 0), ""};
}
