/*
 * Plays the meal as a chain of delayed steps and then lays the table anew. Starting it hides the
 * controls and loads the reactions to the chosen foods; then the foods are taken from the plates
 * one by one, each being announced, tasted and cleared away. When none is left, thanks are said,
 * and only then is everything saved and the result shown. The steps find passing views again by
 * their tags, and closing the result resets the scene. The same reset serves when new foods have
 * been bought.
 */
#include "CommonEffectCreator.h"
#include "CommonFooterBar.h"
#include "CreationCalc.h"
#include "CreationCommand.h"
#include "FoodItemIcon.h"
#include "GameViewUtil.h"
#include "Lesson.h"
#include "MtgItemList_Grid.h"
#include "Random.h"
#include "SakuraBgHView.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "VantoDBUtil.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "ViewHelper.h"
#include "YoikuCharaView.h"
#include "YoikuCurrentAbilityView.h"
#include "YoikuFoodResultMsg.h"
#include "YoikuGofuListView.h"
#include "YoikuGohanView.h"
#include "YoikuManager.h"
#include "YoikuPutItemLayer.h"
#include "YoikuResultView.h"
#include "YoikuScene.h"

#include <cmath>

// The meal, from the first beat of the drum until the table is laid again.

namespace {
constexpr int mealMusic = 9;
constexpr std::string_view drum = "Sounds/se/evt/se_ev_wadaiko.mp3";
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_1.mp3";
constexpr std::string_view chewing = "Sounds/se/evt/se_ev_eat.mp3";
constexpr std::string_view clappers = "Sounds/se/evt/se_ev_hyoushigi.mp3";

// Whoever has been fed once knows a few more simple things.
void learnFirstMenu()
{
	VantoGameData::setTutorialReadState(Lesson::SpiritFood);
	// Together with the food of the first visit, number 1, this makes four.
	for(const int foodId : {2, 3, 4})
		YoikuManager::sharedManager().onObtainFood(foodId);
}
}

void YoikuScene::startMeal()
{
	constexpr float firstBeat = 0.5f;
	constexpr float secondBeat = 0.8f;
	SoundProManager& sounds = SoundProManager::sharedManager();
	// Shut off before anything fades, since the buttons are still in view for a moment and could
	// change the choice.
	footer_->enableButtons(false);
	grid_->enableButtons(false);
	command_->execHide();
	for(Node* part : Nodes{charms_, ability_, footer_, grid_})
		fadeOut(part, {.seconds = 0.3f, .delay = 0.3f});
	plates_->gotoExecMode();
	// Must come before the first food is popped, while the plates still hold the whole choice.
	// Tasting and saving both read what is loaded here.
	YoikuManager::sharedManager().loadFoodEftData(charaId_, plates_->getPutItemIds(), timeZone_);
	sounds.stopBGM();
	sounds.preloadSound(chewing);
	// The two words come with the two beats of the drum, at 0.5 and 0.8 seconds, and within 0.01
	// seconds, so they seem to be struck onto the screen.
	addWords(
		1, ScreenPlaces::middle(), {.seconds = 0.01f, .delay = firstBeat}, {.seconds = 0.01f, .delay = secondBeat});
	sounds.playSoundWithDelay(drum, firstBeat);
	sounds.playSoundWithDelay(drum, secondBeat);
	after(1.5f, [this] { beginEating(); });
}

// Two columns of the brush over the dimmed room.
void YoikuScene::addWords(int first, float middle, Timing firstWord, Timing secondWord)
{
	const float width = ScreenPlaces::heightOf(100);
	const auto picture = [](int number) { return "Images/yoiku/yoiku_exec_text_" + std::to_string(number) + ".png"; };
	// VeilZ is given as the tag, too, because beginEating and digest fetch the layer by it to fade
	// it. The first words must therefore be gone before the next ones come.
	View* words = add(ViewHelper::createBaseLayer(), VeilZ, VeilZ);
	words->veil({255, 200, 255}, 80);
	// The factors keep the shape of each picture: at a width of 100 the first is 340 high and the
	// second 174.4. Starting from 1 it shows pictures 1 and 2, from 3 on 3 and 4.
	words->reveal({.picture = picture(first), .size = {width, 3.4f * width}, .centre = {200, middle + 60}}, firstWord);
	words->reveal(
		{.picture = picture(first + 1), .size = {width, 1.744f * width}, .centre = {100, middle - 60}}, secondWord);
}

void YoikuScene::beginEating()
{
	SoundProManager::sharedManager().playBGM(mealMusic);
	fadeAway(child(VeilZ));
	reveal({.view = create<SakuraBgHView>({.speed = 1}), .tag = PetalsZ, .z = PetalsZ}, {.seconds = 0.5f});
	after(0.3f, [this] { eat(plates_->popOneFoodId()); });
}

// One dish after the other; 0 when there is no more.
void YoikuScene::eat(int foodId)
{
	if(!foodId)
		return sayThanks();
	// Clearing away waits another second before the next dish, so each takes 3.3 seconds, and with
	// two foods the thanks come 6.6 seconds after the first was begun.
	timeline({
		{0, [this, foodId] { announce(foodId); }},
		{0.8f, [this, foodId] { taste(foodId); }},
		{2.3f, [this, foodId] { clearAway(foodId); }},
	});
}

void YoikuScene::announce(int foodId)
{
	plates_->execStartEat(foodId);
	chara_->execStartEat();
	// Large, where the list of foods has made room.
	const auto dish = create<FoodItemIcon>(120);
	dish->reDrawIcon(foodId);
	// The tag is how clearAway finds this dish again.
	reveal({.view = dish, .centre = {160, CreationCalc::getCreationInstListHeight() / 2}, .tag = GridZ, .z = GridZ});
	SoundProManager::sharedManager().playSe(bell, true);
	CommonEffectCreator::createCE_CutInMessage(this, "霊食・" + YoikuManager::getFoodInfo(foodId).foodName,
		ScreenPlaces::getDialogCenter(), 0, black, {255, 80, 80}, CutInZ);
}

void YoikuScene::taste(int foodId)
{
	constexpr float chews = 0.5f;
	// With 0 points there are no words, no reaction and no chewing, but the timeline runs on and
	// the dish is cleared away as usual.
	const FOOD_EFT_INFO& reaction = YoikuManager::sharedManager().foodEftCache()[foodId];
	// Nobody has written down what it thinks of this.
	if(!reaction.foodPoint)
		return;
	// A copy, so that dropping the empty texts leaves the loaded reactions as they are.
	std::vector<std::string> words = reaction.eftTexts;
	std::erase(words, "");
	if(!words.empty())
	{
		auto* window = put<YoikuFoodResultMsg>({.view = create<YoikuFoodResultMsg>(nullptr),
			.centre = {100, CreationCalc::getCreationRoomPos().y + 80},
			.z = WordsZ});
		// The list is not empty here, so the remainder is defined: with three texts and a 7 drawn,
		// the one at index 1 is shown.
		window->reDrawMessage(words[static_cast<size_t>(Random::next()) % words.size()]);
		window->execDrawWithDelay(chews);
	}
	chara_->execEatReactionWithDelay(chews, reaction.foodPoint);
	SoundProManager::sharedManager().playSoundWithDelay(chewing, chews);
}

void YoikuScene::clearAway(int foodId)
{
	plates_->execFinishEat(foodId);
	fadeAway(child(GridZ));
	chara_->execFinishEat();
	// Popped here and handed on to the next round, because the bowl has to know already whether
	// another dish follows.
	const int next = plates_->popOneFoodId();
	if(next)
		bowl_->execEat();
	else
		bowl_->execClear();
	after(1, [this, next] { eat(next); });
}

void YoikuScene::sayThanks()
{
	const Timing softly = {.delay = 0.2f};
	SoundProManager::sharedManager().playSe(bell, true);
	SoundProManager::sharedManager().stopBGM();
	fadeAway(child(PetalsZ), {.seconds = 0.3f});
	addWords(3, std::trunc(ScreenPlaces::getDialogCenter()), softly, softly);
	after(1, [this] { digest(); });
}

// Until here nothing is paid and nothing given. Now all of it is saved as one: the charms, the powers, the experience
// that the result adds up as it is made, and what the first meal teaches.
void YoikuScene::digest()
{
	YoikuManager& raising = YoikuManager::sharedManager();
	std::map<int, int> points;
	for(const auto& [foodId, reaction] : raising.foodEftCache())
		points[foodId] = reaction.foodPoint;
	// Declared outside the group, so that the view made within it lives on until it is added to
	// the scene.
	Ref<YoikuResultView> result;
	VantoDBUtil::together([&] {
		if(isFirstFeeding_)
			learnFirstMenu();
		// Stands before the making of the result, whose experience is thus saved in the same
		// group; the view is put on screen only when the group is through.
		raising.saveFromYoikuCache();
		result = create<YoikuResultView>(
			{.charaId = charaId_, .foodPoints = points, .obtainAttr = raising.cachePowers}, this);
	});
	fadeAway(child(VeilZ), {.seconds = 0.3f});
	add(result, ResultZ);
	SoundProManager::sharedManager().playSoundWithDelay(clappers, 0.2f);
}

void YoikuScene::onResultClosed()
{
	resetAll();
	// Cleared as it is read, so the talk follows the first meal only and not later ones in the
	// same visit.
	if(std::exchange(isFirstFeeding_, false))
		execTutorialTalk("5fuda_4");
}

void YoikuScene::resetAll()
{
	footer_->enableButtons(true);
	// Needed after a purchase of new foods, when some may still be chosen: the plates are emptied
	// below, so the command must not stay.
	command_->execHide();
	charms_->resetAll();
	plates_->resetAll();
	bowl_->initGohan();
	ability_->reDrawCurrentInfo();
	// Made anew instead of faded in, so that newly learnt foods are listed. The plates are emptied
	// before this, since the new grid asks them about space and cost.
	grid_->remove();
	createItems();
	for(Node* part : Nodes{charms_, ability_, footer_})
		fadeIn(part);
	SoundProManager::sharedManager().beginMusic(SoundProManager::homeMusic);
}

// --- New foods

void YoikuScene::onMenuGrown()
{
	// Locked until showGrownMenu unlocks it at 1.5 seconds. The white layer is complete after 0.5
	// seconds, and at 1.2 the scene is reset as it starts to fade, so the exchange of the grid
	// happens under cover.
	VantoScreenConfig::lockScreen();
	reveal({.view = GameViewUtil::createFadeMaskLayer(white), .tag = VeilZ, .z = VeilZ}, {.seconds = 0.5f});
	SoundProManager::sharedManager().playSe("Sounds/se/util/se_ut_suzu_light.mp3", true);
	timeline({{1.2f,
				  [this] {
					  fadeAway(child(VeilZ), {.seconds = 0.4f});
					  resetAll();
				  }},
		{1.5f, [this] { showGrownMenu(); }}});
}

void YoikuScene::showGrownMenu()
{
	SoundProManager::sharedManager().playSe(bell, true);
	VantoScreenConfig::unLockScreen();
	SimpleDialogCalc::createSimpleDialogWithText(
		this, this, "新たな霊食メニューが\n追加されました。", 18, 120, ResultZ);
}
