/*
 * Connects the driver's commands to the game: each free function here carries out one command, and
 * the table at the end hands them over. Most work through the game's shared managers and the scene
 * director, so they need a running director and report failure without one. Commands that start a
 * scene store what it is to show first and request the change last. Those that play for a while
 * create a player, let it run on the driver and put its record into words.
 */
#include "AppDelegate.h"
#include "BaseScene.h"
#include "BattleHost.h"
#include "BattlePlayer.h"
#include "CharaManager.h"
#include "Gallery.h"
#include "GameOptions.h"
#include "ItemManager.h"
#include "Journal.h"
#include "Newcomer.h"
#include "ProgramUnderTest.h"
#include "QuestManager.h"
#include "QuestPlayer.h"
#include "QuestStageFiles.h"
#include "SavedValue.h"
#include "SceneDirector.h"
#include "ScreenPlaces.h"
#include "SourceText.h"
#include "TalkParserView.h"
#include "TeaTalkHost.h"
#include "VantoCallBack.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"

namespace {
// Lists and maps as they are written in code.
std::string inWords(const Data& data)
{
	// Text stands in quotes, a node becomes its class name, and lists and maps stand in braces, as
	// in {1, "a"} or {hp: 5}. An empty value gives no words and no braces, which callers use to
	// leave it out.
	if(data.isNumber())
		return data.text();
	if(data.isText())
		return '"' + screen::inOneLine(data.text()) + '"';
	if(const Node* node = data.node())
		return node->className();
	std::string words;
	for(const Data& item : data.list())
		words += (words.empty() ? "" : ", ") + inWords(item);
	for(const auto& [name, value] : data.map())
		words += (words.empty() ? "" : ", ") + name + ": " + inWords(value);
	return words.empty() ? words : "{" + words + "}";
}

// A home scene stands higher by the banner under it.
Transform sceneToStage()
{
	const VantoScreenConfig& config = VantoScreenConfig::sharedManager();
	const Vec2 origin = config.visibleOrigin();
	// Scales, then moves. The banner's offset is in the scene's points and has to be scaled too:
	// with scale 2, origin 10 and offset 50, the scene's 0 lies at 110.
	return {config.scale(), 0, 0, config.scale(), origin.x, origin.y + config.bannerOffset() * config.scale()};
}

// Also what only saves hold: `put KEY name=value name=value`.
bool put(std::string_view key, std::string_view value)
{
	std::vector<std::string> words = {std::string(key), std::string(value)};
	// Only a value with an equals sign is split into words; any other stays one word, blanks
	// included.
	if(value.find('=') != std::string_view::npos)
	{
		words = packing::splitWords(value);
		words.insert(words.begin(), std::string(key));
	}
	// What can't be read as a saved value is stored unchanged as text, so this doesn't fail.
	if(const auto saved = packing::readSavedValue(words))
		VantoUtil::setValueToUserDefault(key, saved->value, saved->kind);
	else
		VantoUtil::setValueToUserDefault(key, value, VantoUtil::Text);
	return true;
}

std::string get(std::string_view key)
{
	Data value;
	// The number is tried first, and the text only if there is none under the key.
	if(!VantoUtil::getValueFromUserDefault(key, VantoUtil::Number, value))
		VantoUtil::getValueFromUserDefault(key, VantoUtil::Text, value);
	return value.text();
}

bool requestScene(const std::vector<int>& idAndArguments, bool fades)
{
	SceneDirector* director = SceneDirector::shared();
	if(!director || idAndArguments.empty())
		return false;
	// The first number is the scene, the rest are its arguments: 5 7 8 asks for scene 5 with 7 and
	// 8.
	const SceneRequest request = {.scene = static_cast<SceneId>(idAndArguments[0]),
		.delay = fades ? 0.2f : 0,
		.arguments = {idAndArguments.begin() + 1, idAndArguments.end()}};
	fades ? director->changeSceneWithFade(request) : director->changeScene(request);
	return true;
}

bool play(const std::string& script)
{
	SceneDirector* director = SceneDirector::shared();
	// The first slash ends the family; later ones belong to the name.
	const size_t slash = script.find('/');
	if(!director || !director->currentScene() || slash == std::string::npos)
		return false;
	const std::string family = script.substr(0, slash);
	const std::string name = script.substr(slash + 1);
	// In scenes of their own, by their numbers: `play tale/4`.
	if(family == "tale" || family == "memory")
	{
		// Stored before the change, because the new scene gets no arguments that would tell it
		// what to play.
		VantoGameData::saveEventInfoForCrossScene(family == "tale" ? ReplayFromInfo : MemoryFromList, name, "");
		director->changeScene({.scene = SceneId::PlayMtg});
		return true;
	}
	if(family == "talk_data")
	{
		// Talks and meetings are laid over the current scene, while the other families change to
		// another scene.
		BaseScene* owner = director->currentScene();
		const auto talk = create<TalkParserView>(
			{.talkEventId = name + ".vocht", .basePosY = ScreenPlaces::getDialogCenter() + 40}, owner);
		talk->addBg(black);
		owner->add(talk, 1000);
		return true;
	}
	if(family == "kt_meeting" || family == "gc_meeting")
	{
		// A memory's is known by its name alone.
		const std::string file = (family == "kt_meeting" ? name : name.substr(name.rfind('/') + 1)) + ".vomtg";
		director->currentScene()->add(create<TeaTalkHost>({.eventFilePath = file}), 1000);
		return true;
	}
	const bool isStory = family == "event_data";
	// For the last kind everything up to the first underscore is dropped: "a_b_c" gives "b_c".
	// Without an underscore the search result plus 1 wraps to 0 and the whole name stays.
	const std::string file = isStory ? name + ".voevt" : name.substr(name.find('_') + 1);
	VantoGameData::saveEventInfoForCrossScene(StoryThenHome, file, "");
	director->changeScene({.scene = isStory ? SceneId::Event : SceneId::Harunote});
	return true;
}

// Takes the level and then pairs of numbers, one pair a wave: 0 3 1 4 2 is level 0 with the waves
// {3, 1} and {4, 2}. The level has to be there; a last number without a partner is dropped, and
// without a pair no battle opens.
bool battle(const std::vector<int>& levelAndWaves)
{
	BattleHost::Options options = {.level = levelAndWaves[0]};
	for(size_t i = 2; i < levelAndWaves.size(); i += 2)
		options.waves.push_back({levelAndWaves[i - 1], levelAndWaves[i]});
	return !options.waves.empty() && BattleHost::open(options);
}

std::vector<std::string> standing()
{
	const BattleHost* host = BattleHost::current();
	return host ? host->standing() : std::vector<std::string>{"no battle was begun with `battle`"};
}

std::string fight(Driver& game, double seconds)
{
	// Counts on with each fight, so that fights in one run differ while the same run repeated gets
	// the same seeds.
	static unsigned turn = 0;
	const BattlePlayer::Record record = BattlePlayer(game, ++turn).play(seconds);
	return std::string(!record.isOver ? "goes on"
					   : record.isWon ? "won"
									  : "lost") +
		   " after " + std::to_string(static_cast<int>(record.seconds)) +
		   " s, standing: " + std::to_string(record.survivors);
}

bool setOut(int chapter, int stage, int level, int square)
{
	SceneDirector* director = SceneDirector::shared();
	// Asked before anything is changed, so an unknown stage leaves the game as it was.
	if(!director || QuestStageFiles::loadQuestChapterStageList(chapter, stage).empty())
		return false;
	VantoGameData::setCurrentWorldLine(WorldLine::ofChapter(chapter));
	ItemManager::loadItemMasterData();
	CharaManager& characters = CharaManager::sharedManager();
	// Level 0 ends the loop at once and also leaves the saved deck alone.
	for(int charaId = 1; level && charaId <= CharaManager::mainCharacters; ++charaId)
	{
		characters.changeForNow(charaId, [=](CHARA_MASTER_BASE_INFO& record) { record.loveLevel = level; });
	}
	if(level)
		QuestManager::saveDeckCharaIds(Party(CharaManager::getValidGameCharaList()));
	QuestManager::setQuestStageProgress(chapter, stage, QUEST_STAGE_INFO::Open);
	RunningQuest& quest = QuestManager::sharedManager().quest;
	// With a square the quest continues from there; otherwise zeros clear what an earlier quest
	// left to continue.
	if(square)
		quest.setQuestContinueInfo(chapter, stage, square);
	else
		quest.setQuestContinueInfo(0, 0, 0);
	quest.setOut(chapter, stage);
	// Comes last, when progress, deck and running quest are already set.
	director->changeScene({.scene = SceneId::Quest});
	return true;
}

std::string playOn(Driver& game, double seconds)
{
	static unsigned turn = 0;
	Journal journal(game);
	Newcomer player(game, ++turn);
	player.takesItsTime = true;
	// The condition also writes the journal: each time it is asked it notes the state first and
	// then ends the play if the journal is stuck.
	player.playUntil([&] { return journal.note(), journal.isStuck(); }, seconds);
	return VantoUtil::joinArray(journal.lines(), "\n");
}

std::string walk(Driver& game, double seconds, const std::vector<int>& squares)
{
	static unsigned turn = 0;
	QuestPlayer player(game, ++turn);
	player.squares = squares;
	const QuestPlayer::Record record = player.play(seconds);
	return record.ending + " after " + std::to_string(static_cast<int>(record.seconds)) + " s, " +
		   std::to_string(record.walks) + " cards, " + std::to_string(record.battlesWon) + " of " +
		   std::to_string(record.battles) + " battles won, money " + std::to_string(VantoGameData::getGameMoney());
}

void watch(const std::function<void(std::string)>& listener)
{
	// An empty listener ends the watching, instead of being wrapped in a function that would throw
	// when called.
	if(!listener)
		return watchEvents({});
	watchEvents([listener](const Node* sender, std::string_view event, const Data& data) {
		// A line is the sender's class, the event and its data. A missing sender or empty data is
		// left out together with its blank.
		const std::string words = inWords(data);
		listener((sender ? sender->className() + " " : "") + std::string(event) + (words.empty() ? "" : " " + words));
	});
}
}

// The names must stay in the order in which DrivenProgram declares them, or this doesn't compile.
DrivenProgram programUnderTest()
{
	return {
		.makeDelegate = [] { return std::make_unique<AppDelegate>(); },
		.sceneToStage = sceneToStage,
		.put = put,
		.get = get,
		.requestScene = requestScene,
		.watchEvents = watch,
		.closeSave = VantoDBUtil::closeSaveData,
		.gallery = Gallery::open,
		.play = play,
		.battle = battle,
		.standing = standing,
		.fight = fight,
		.setOut = setOut,
		.walk = walk,
		.playOn = playOn,
		.useSave = VantoDBUtil::initSaveDataAsRecoverSvd,
		.readOptions = gameOptions::read,
	};
}
