/*
 * Plays the level-up of a companion in up to three steps: a band with face, title and raised
 * stats, then a text of what the level opened, then a view of related tales. The record must
 * already hold the new level when init() runs, because the old values are worked out from it and
 * the gains in the options. Taps lead from step to step through onTap(), with contents_ deciding
 * which comes next. Steps with nothing to show are skipped, and each path ends in finishView().
 */
#include "HomeSdChara_LvUpAnim.h"

#include "CharaManager.h"
#include "CreationManager.h"
#include "CutInBand.h"
#include "FaceCharaView.h"
#include "FutureMtgListView.h"
#include "MtgUnLockView.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
constexpr float bandHeight = 210;
}

bool HomeSdChara_LvUpAnim::init(const Options& options)
{
	options_ = options;
	calcUnlockContents();
	return true;
}

// Each entry of the stories is compared with the level, and its index is the story's number. The
// search runs backwards, so the distance to rend() less one is the index from the front: with {1,
// 3, 5, 5} and level 5 it stops at once, and 4 - 1 gives story 3.
void HomeSdChara_LvUpAnim::calcUnlockContents()
{
	const int level = CharaManager::sharedManager().getCharaBaseInfo(options_.charaId).loveLevel;
	const std::vector<int> stories = CharaManager::getCharaLvUnlockStoryInfo(options_.charaId);
	// The last of them, when several open at once; the first story is number zero.
	if(const auto story = std::find(stories.rbegin(), stories.rend(), level); story != stories.rend())
		contents_.push_back("・絆語 " +
							VantoUtil::convertNumberToKanji(static_cast<int>(stories.rend() - story) - 1, true) +
							"が\n　　閲覧可能になりました。");
	// The list may hold questions of other levels, too, so only one that requires exactly this
	// level counts as new.
	const auto questions = CharaManager::loadCharaProfileMaster(options_.charaId, level, false);
	if(std::any_of(questions.begin(), questions.end(),
		   [=](const ONE_CHARA_PROFILE_INFO& question) { return question.requiredLevel == level; }))
		contents_.emplace_back("・新たな「鈴の質問」が\n　　追加されました。");
}

void HomeSdChara_LvUpAnim::onStartWithDelay(float delay)
{
	after(delay, [this] { onStart(); });
}

// --- What it has become

void HomeSdChara_LvUpAnim::onStart()
{
	veil(black, 128);
	page_ = add(ViewHelper::createBaseLayer());
	const CutInBand stroke = {.sizeClass = 4,
		.middle = ScreenPlaces::getDialogCenter(),
		.petals = {255, 200, 200},
		.stroke = Colour{80, 0, 0}};
	Node* band = stroke.addTo(*page_);
	const auto face = create<FaceCharaView>({.charaId = options_.charaId, .size = 120});
	face->setFlip(true);
	face->setAllColor({230, 230, 230});
	// Below the numbers, which couldn't be read on pale hair.
	revealIn(*band, {.view = face, .centre = {307, 62}}, {.seconds = 0.1f, .delay = 0.5f});
	// It still moves to the left.
	face->keepFaceWithin({0, 0, 330, bandHeight});
	// Waits as long as the reveal above, so the face slides while it appears.
	runAfter(face.get(), 0.5f, action::moveBy(0.15f, ViewHelper::getScalePos(-10, 0)));
	// Over the lower edge, too, which the title touches.
	texts_ = page_->add(ViewHelper::createBaseLayer());
	// Puts the layer's zero 3 below the band's lower edge, which lies half a bandHeight under its
	// middle. The heights in addTitle(), addStats() and onGotoDrawUnlockContent() count upwards
	// from there.
	texts_->setPosition(ViewHelper::getScalePos(0, stroke.middle - 3 - bandHeight / 2));
	addTitle();
	addStats();
	SoundProManager::sharedManager().playSoundWithDelay("Sounds/se/evt/se_ev_hyoushigi.mp3", 0.2f);
	// By then the last row of the stats has begun to appear, at 0.7 seconds at the latest.
	after(1, [this] { askForTap({160, 130}); });
}

void HomeSdChara_LvUpAnim::addTitle()
{
	// The three parts start at 0.2, 0.3 and 0.4 seconds; the first row of the stats joins the last
	// of them.
	float delay = 0.2f;
	for(const Child& part : {Child{.text = "Lv", .fontScale = 3.5f, .centre = {50, bandHeight * 0.75f - 15}},
			Child{.text = "上", .fontScale = 2.5f, .centre = {30, bandHeight * 0.4f - 15}},
			Child{.text = "昇", .fontScale = 2.5f, .centre = {90, bandHeight * 0.3f - 20}}})
	{
		Child letter = part;
		letter.font = fonts::styled;
		letter.colour = {255, 230, 230};
		letter.opacity = 0;
		fadeTo(texts_->put(letter), 200, {.delay = delay});
		delay += 0.1f;
	}
}

// The record holds the new values, so the old one is the value less its gain: 120 health with a
// gain of 5 reads 115, arrow, 120.
void HomeSdChara_LvUpAnim::addStats()
{
	struct Row
	{
		std::string name;
		int value = 0;
		int gain = 0;
	};
	const CharaManager& characters = CharaManager::sharedManager();
	const BATTLE_TRI_INFO now = characters.getCharaTriInfo(options_.charaId);
	float y = bandHeight - 30;
	Timing timing = {.delay = 0.4f};
	for(const Row& row : {Row{"Lv ", characters.getCharaBaseInfo(options_.charaId).loveLevel, options_.addLv},
			Row{"体力 ", now.hp, options_.addHp}, Row{"攻撃 ", now.atk, options_.addAtk},
			Row{"守り ", now.dfc, options_.addDfc}})
	{
		// Skipped before delay and y move on, so a stat without gain leaves neither a gap nor a
		// pause.
		if(!row.gain)
			continue;
		texts_->reveal({.text = row.name + std::to_string(row.value - row.gain),
						   .font = fonts::styled,
						   .fontScale = 0.7f,
						   .origin = {125, y}},
			timing);
		texts_->reveal(
			{.picture = "Images/common/fude/fude_arrow.png", .size = {15, 10}, .origin = {205, y - 5}}, timing);
		texts_->reveal(
			{.text = std::to_string(row.value), .font = fonts::styled, .fontScale = 0.7f, .origin = {225, y}}, timing);
		timing.delay += 0.1f;
		y -= 24;
	}
}

// --- What comes with it

void HomeSdChara_LvUpAnim::onTap()
{
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel2.mp3", true);
	// onGotoDrawUnlockContent() empties contents_, so the tap after it takes the first branch and
	// goes on to the tales.
	if(contents_.empty())
		onGotoDrawUnlockMtgInfo();
	else
		onGotoDrawUnlockContent();
}

void HomeSdChara_LvUpAnim::onGotoDrawUnlockContent()
{
	for(const Ref<Node>& text : texts_->children())
		fadeAway(text.get());
	// Taken out of the member at once, which marks the step as done for the next onTap().
	const std::vector<std::string> lines = std::exchange(contents_, {});
	// Two lines stand at 157.5 and 111.3, a single one at 136.5, nearer to the middle.
	float y = bandHeight * (lines.size() > 1 ? 0.75f : 0.65f);
	float delay = 0;
	for(const std::string& line : lines)
	{
		delay += 0.2f;
		const Timing timing = {.seconds = 0.3f, .delay = delay};
		Node* text = texts_->reveal({.text = line, .font = fonts::styled, .fontScale = 0.7f, .origin = {0, y}}, timing);
		runAfter(text, delay, action::moveBy(timing.seconds, ViewHelper::getScalePos(10, 0)));
		y -= bandHeight * 0.22f;
	}
	texts_->reveal({.text = "※ゾルム画面の「詳細」から閲覧可能です。",
					   .fontSize = 12,
					   .origin = {8, 14},
					   .anchor = {0, 0},
					   .colour = {255, 255, 230},
					   .rotation = -4},
		{.delay = delay + 0.5f});
	after(0.3f, [this] { playLvUpVoice(); });
	// Follows the last line and the note, which starts at delay + 0.5: 1.3 seconds after the tap
	// for one line, 1.5 for two.
	after(delay + 1.1f, [this] { askForTap({160, 130}); });
}

void HomeSdChara_LvUpAnim::playLvUpVoice()
{
	SoundProManager::sharedManager().playSituationVoice(
		options_.charaId, Random::next() % 2 ? CharaManager::LevelReached : CharaManager::Gained);
}

// Tales that are ready now go before those still to come: if there is even one, the upcoming ones
// aren't shown. Without either the view closes straight away. Both list views report back through
// eventFromView(), which closes this one.
void HomeSdChara_LvUpAnim::onGotoDrawUnlockMtgInfo()
{
	std::vector<int> opened;
	std::vector<int> upcoming;
	for(const auto& [mtgId, relation] : CreationManager::getCharaRelatedMtgIds(options_.charaId))
		(relation == CreationManager::ReadyNow ? opened : upcoming).push_back(mtgId);
	if(opened.empty() && upcoming.empty())
		return finishView();
	fadeAway(page_, {.delay = 0.3f});
	if(!opened.empty())
	{
		MtgUnLockView* tales = add(create<MtgUnLockView>({.mtgIds = opened}, this));
		tales->addTalkBg({80, 0, 0}, 128);
		tales->onStartWithDelay(0.5f);
	}
	else
		add(create<FutureMtgListView>({.mtgIds = upcoming}, this))->onStartWithDelay(0.5f);
}

void HomeSdChara_LvUpAnim::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<HomeSdChara_LvUpAnim> events[] = {
		{MtgUnLockView::finished, &HomeSdChara_LvUpAnim::finishView},
		{FutureMtgListView::finished, &HomeSdChara_LvUpAnim::finishView},
	};
	hear(*this, events, event, data);
}
