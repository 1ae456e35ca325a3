/*
 * Plays the scene for a new stomach level on a band across the screen: the level first, then what
 * it opens, a voice and a closing dialog. init keeps only the id; onStart reads the level and sets
 * the timeline going, so the new level must be in YoikuManager by then. The title and the unlocked
 * item take turns in page_, the one fading away for the other. finished is told when the dialog
 * has been closed.
 */
#include "YoikuLvUpView.h"

#include "CharaManager.h"
#include "CutInBand.h"
#include "FaceCharaView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SoundProManager.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <array>
#include <cmath>

namespace {
constexpr std::string_view bell = "Sounds/se/evt/se_ev_suzu_2.mp3";

// What a level opens on the companion's own pages.
struct Unlocked
{
	std::string_view name;
	std::string_view news;
};
constexpr std::string_view newQuestions = "新たに鈴の質問が\n追加されました。";
constexpr std::string_view newLife = "新たに\n「密語」(ゾルム達の生活密着の話)が\n解放されました。";
constexpr std::string_view newWork = "新新たに\n「働語」(ゾルム達の労働に関する話)が\n解放されました。";
constexpr int firstLevel = 2;
constexpr std::array unlocked = {
	Unlocked{"個別物語\n「亡語」", "新たに「亡語」\n(死亡時の思い出の話)が\n解放されました。"},
	Unlocked{"鈴の質問\n平安編 壱", newQuestions},
	Unlocked{"個別物語\n「暮語」", "新たに「暮語」\n(日々の日常話)が\n解放されました。"},
	Unlocked{"鈴の質問\n平安編 弐", newQuestions},
	Unlocked{"個別物語\n「密語 壱」", newLife},
	Unlocked{"個別物語\n「密語 弐」", newLife},
	Unlocked{"鈴の質問\n平安編 参", newQuestions},
	Unlocked{"個別物語\n「働語 壱」", newWork},
	Unlocked{"個別物語\n「働語 弐」", newWork},
};

// The table starts at level 2, so level 4 gives unlocked[2] and the last entry belongs to level
// 10. Below 2 the index wraps to a huge number, but the level is checked before the index is used.
// Levels outside the table give empty texts.
Unlocked unlockedBy(int level)
{
	const auto index = static_cast<size_t>(level - firstLevel);
	return level >= firstLevel && index < unlocked.size() ? unlocked[index] : Unlocked();
}

// Between the large letters and the face.
constexpr float beforeFace = 134;

// One of the large brush letters, counted from the middle of the band.
struct Letter
{
	std::string_view text;
	Vec2 place;
	float scale = 1;
};

void revealLetters(View& page, float middle, std::initializer_list<Letter> letters)
{
	// Each letter starts 0.1 seconds after the one before: the four of the title begin at 0.1 to
	// 0.4, and the level number in drawTitle joins the last of them.
	float delay = 0;
	for(const Letter& letter : letters)
	{
		delay += 0.1f;
		fadeTo(page.put({.text = letter.text,
				   .font = fonts::styled,
				   .fontScale = letter.scale,
				   .centre = letter.place + Vec2{0, middle},
				   .opacity = 0}),
			200, {.delay = delay});
	}
}

// Shared by the band and both pages, so that the letters stay on the band.
float middleOfBand()
{
	return std::floor(ScreenPlaces::getDialogCenter());
}
}

bool YoikuLvUpView::init(const Options& options)
{
	charaId_ = options.charaId;
	return true;
}

void YoikuLvUpView::onStart()
{
	level_ = YoikuManager::sharedManager().getCharaYoikuInfo(charaId_).yiLevel;
	veil(black, 128);
	Node* band = CutInBand{.sizeClass = 4,
		.middle = middleOfBand(),
		.petals = {255, 200, 200},
		.stroke = Colour{80, 0,
			0}}.addTo(*this);
	const auto face = create<FaceCharaView>({.charaId = charaId_, .size = 120});
	face->setFlip(true);
	face->setAllColor({200, 200, 200});
	// One timing for the fade and the move, so the face slides left while it appears.
	const Timing timing = {.seconds = 0.1f, .delay = 0.5f};
	revealIn(*band, {.view = face, .centre = {300, 70}}, timing);
	// It still moves to the left.
	face->keepFaceWithin({0, 0, 330, 210});
	runAfter(face.get(), timing.delay, action::moveBy(timing.seconds, ViewHelper::getScalePos(-10, 0)));
	drawTitle();
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_hyoushigi.mp3", 0.2f);
	timeline({{1.5f, [this] { drawUnlockContent(); }}, {2, [this] { playLvUpVoice(); }},
		{3.5f, [this] { drawFinishDialog(); }}});
}

void YoikuLvUpView::drawTitle()
{
	const float middle = middleOfBand();
	page_ = add(ViewHelper::createBaseLayer());
	revealLetters(*page_, middle,
		{{"胃", {60, 55}, 2.7f}, {"Lv", {80, 0}, 2.5f}, {"上", {30, -40}, 2.5f}, {"昇", {90, -60}, 2.5f}});
	Label* level = page_->put<Label>({.text = "Lv " + std::to_string(level_),
		.font = fonts::styled,
		.fontScale = 2.8f,
		.centre = {174, middle},
		.opacity = 0});
	ViewHelper::fitIntoWidth(level, beforeFace - 30);
	level->setShadow(ViewHelper::getScalePos(2, -2), black, 200);
	fadeIn(level, {.delay = 0.4f});
}

void YoikuLvUpView::drawUnlockContent()
{
	const float middle = middleOfBand();
	// page_ comes from drawTitle, which onStart has run before the timeline gets here; without it
	// there would be no page to fade.
	fadeAway(page_);
	page_ = add(ViewHelper::createBaseLayer());
	revealLetters(*page_, middle, {{"解", {40, 40}, 3}, {"放", {60, -30}, 3}});
	ViewHelper::fitIntoWidth(
		page_->reveal(
			{.text = unlockedBy(level_).name, .font = fonts::styled, .fontScale = 1.4f, .centre = {172, middle}},
			{.delay = 0.4f}),
		beforeFace);
	SoundProManager::sharedManager().playSe(bell, true);
}

void YoikuLvUpView::playLvUpVoice()
{
	SoundProManager::sharedManager().playSituationVoice(charaId_, CharaManager::LevelReached);
}

void YoikuLvUpView::drawFinishDialog()
{
	SoundProManager::sharedManager().playSe(bell, true);
	// The news is a string_view, which can't be joined with +, so it is copied into a string
	// first.
	add(create<SimpleDialogView>({.height = 160,
		.text = std::string(unlockedBy(level_).news) + "\n\nゾルムの詳細画面から\n閲覧が可能です。",
		.fontSize = 16,
		.bgOpacity = 200,
		.onClosed = [this] { tell(finished); }}));
}
