/*
 * Runs a companion's profile, where the stories and the answers take turns above one footer. Two
 * flags, showsStories_ and isHeian_, decide what drawContent() builds; the footer and the grid
 * change them through switchViewMode(). Events from all child views arrive in eventFromView() and
 * go to a handler by a table. A chosen story is saved as a hand-over before the scene changes, and
 * onBackFromStory() reads it when the scene is entered again.
 */
#include "CharaProfileScene.h"

#include "BonusTableView.h"
#include "CharaDetailScene.h"
#include "CharaManager.h"
#include "CharaProfileFesEventSelectView.h"
#include "CharaProfileFooter.h"
#include "CharaProfileInfoCell.h"
#include "CharaProfileLayer.h"
#include "CharaStoryJingleView.h"
#include "CompanionStory.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "IndividualStoryOctLayer.h"
#include "Lesson.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "SimpleDialogView.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"
#include "VantoGameData.h"
#include "VantoScreenConfig.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>

namespace {
// The order matters: the footer hides the portrait's lower end, and the title card must stay above
// the black cover that fades in beneath it.
enum Z
{
	BackgroundZ = 1,
	DecorationZ = 3,
	PortraitZ,
	NameZ,
	StoriesZ,
	AnswersZ,
	FooterZ = 9,
	DialogZ,
	CoverZ,
	BonusZ,
	FestivalsZ,
	TitleCardZ,
};
constexpr std::string_view signs = "Images/chara_profile/oct_images.plist";
constexpr std::string_view effects = "Images/effect_images/ce_image_sheet.plist";

// Used for the sheets as well as for the scene, so that the picture named for loading is that of
// the companion shown.
int charaIn(const std::vector<int>& arguments)
{
	return arguments.empty() ? CharaManager::getValidDefaultCharaId(0) : arguments[0];
}
}

std::vector<std::string> CharaProfileScene::sheets(const std::vector<int>& arguments)
{
	return {std::string(signs), std::string(effects),
		CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaIn(arguments)))};
}

bool CharaProfileScene::init(const SceneStart& start)
{
	if(!BaseScene::init(start))
		return false;
	charaId_ = charaIn(start.arguments);
	// Only the starting page; a story just read may overrule it in onBackFromStory().
	isHeian_ = VantoGameData::getCurrentWorldLine() != WorldLine::Kyoto;
	hold({std::string(signs), std::string(effects)});
	SoundProManager::sharedManager().beginMusic(SoundProManager::homeMusic);
	drawBackground();
	drawPortrait();
	drawName();
	footer_ = add(create<CharaProfileFooter>(this), FooterZ);
	// Must run before drawContent(), which reads the flag that this may change.
	onBackFromStory();
	drawContent();
	return true;
}

// --- What is always there

void CharaProfileScene::drawBackground()
{
	constexpr int faint = 80;
	constexpr std::string_view waves = "Images/common/common_gara_bg_l.png";
	constexpr std::string_view clouds = "Images/common/common_gara_bg_r.png";
	const float top = ScreenPlaces::getScreenTop();
	add(GameViewUtil::createFadeMaskLayer({40, 0, 0}), BackgroundZ);
	put({
		{.picture = waves, .size = {210, 80}, .origin = {0, top - 20}, .opacity = faint, .z = DecorationZ},
		{.picture = clouds, .size = {180, 50}, .origin = {140, top - 110}, .opacity = faint, .z = DecorationZ},
		{.picture = waves, .size = {210, 80}, .origin = {0, top / 2}, .opacity = faint, .z = DecorationZ},
		{.picture = clouds, .size = {180, 50}, .origin = {140, top / 3}, .opacity = faint, .z = DecorationZ},
		{.view = create<SakuraBgHView>({.speed = 0.1f}), .z = DecorationZ},
	});
}

void CharaProfileScene::drawPortrait()
{
	constexpr float size = 0.6f;
	// Below the name; a tall window has more room, but the footer must cover the picture's end.
	const float y = ScreenPlaces::getFooterOdd(20) + 435 + std::min((ScreenPlaces::getScreenTop() - 480) / 2, 85.0f);
	// Some turn their eyes to one side; they are what must be seen.
	const CHARA_MASTER_DRAW_INFO& who = CharaManager::getCharaDrawInfo(charaId_);
	// How far the eyes' middle lies from the face's centre. With eyes 20 to the right, the face's
	// centre goes to 270 - 0.6 * 20 = 258 and the eyes come to lie at 270.
	const float eyes = who.fullEyeRect.x + who.fullEyeRect.width / 2 - static_cast<float>(who.faceCenterX);
	FullCharaView* portrait = add(create<FullCharaView>({.charaId = charaId_, .sizeCoef = size}), PortraitZ);
	portrait->setPosForFaceCenter({270 - size * eyes, y}, {0.5f, 1}, false);
	GameViewUtil::execInitSlideAnim(portrait, true, 0.2f, 0);
}

void CharaProfileScene::drawName()
{
	// By the number of letters.
	struct Look
	{
		float scale = 1;
		float above = 0;
	};
	// One letter gets 1.3, two get 1.17, and three or more share the last look. The first entry
	// only serves an empty name.
	constexpr std::array<Look, 4> looks = {{{}, {1.3f, 24}, {1.17f, 20}, {1.04f, 14}}};
	constexpr float slant = -2;
	const float y = ScreenPlaces::getScreenTop() - 60;
	const std::string& name = CharaManager::getCharaNameFromId(charaId_);
	const auto length = static_cast<size_t>(VantoUtil::getUTF8Strlen(name));
	const Look& look = looks[std::min(length, looks.size() - 1)];
	Node* stroke = put({.picture = "Images/common/fude/fude_pattern1_w_shadow_white.png",
		.size = {360, 33},
		.centre = {160, y},
		.colour = CharaManager::getCharaPersonalColor(charaId_, 0),
		.opacity = 0,
		.rotation = slant,
		.z = NameZ});
	// Starts as a narrow, unseen stroke and is drawn out to full width while it appears.
	stroke->setScale(0.1f, 1);
	runAfter(stroke, 0.1f, action::together(action::scaleTo(0.1f, 1, 1), action::fadeTo(0.1f, 255)));
	put({.text = name,
		.font = "app_fonts/goryu_white_shadow_large.fnt",
		.fontScale = look.scale,
		.centre = {78, y + look.above},
		.rotation = slant,
		.z = NameZ});
	const auto credit = [&](std::string_view text, float scale, float right) {
		return put({.text = text,
			.font = "app_fonts/chara_profile_name_font.fnt",
			.fontScale = scale,
			.align = Align::Right,
			.origin = {right, y + 5},
			.anchor = {1, 0.5f},
			.rotation = slant,
			.z = NameZ});
	};
	constexpr float edge = 314;
	const std::string voice = CharaManager::getCharaCv(charaId_);
	// A line break means that the voice's text has two lines. These go to the edge in smaller
	// type, and "CV" ends 6 to the left of them: a width of 60 puts it at 314 - 6 - 60 = 248.
	if(voice.find('\n') == std::string::npos)
		credit("CV " + voice, length == 3 ? 0.9f : 1, edge);
	else
		credit("CV", 0.93f, edge - 6 - ViewHelper::getDownScale(credit(voice, 0.8f, edge)).width);
}

// --- Stories or answers

void CharaProfileScene::drawContent()
{
	if(showsStories_)
		content_ = add(create<IndividualStoryOctLayer>({.charaId = charaId_, .isHeian = isHeian_}, this), StoriesZ);
	else
		content_ = add(create<CharaProfileLayer>({.charaId = charaId_}, this), AnswersZ);
}

void CharaProfileScene::eventFromView(std::string_view event, const Data& data)
{
	using Stories = IndividualStoryOctLayer;
	// The names come from the views that tell them, and gotoStory() is reached from here only once
	// the title card has finished.
	static const Heard<CharaProfileScene> events[] = {
		{CharaProfileFooter::pressed, &CharaProfileScene::onFooter},
		{CharaProfileInfoCell::voicePressed, &CharaProfileScene::onProfileVoice},
		{Stories::storySelected, &CharaProfileScene::drawStoryDialog},
		{Stories::lockedStorySelected, &CharaProfileScene::drawStory_LockedDialog},
		{Stories::bonusSelected, &CharaProfileScene::drawBonus},
		{Stories::lockedBonusSelected, &CharaProfileScene::drawBonus_LockedDialog},
		{Stories::pageSwitched, &CharaProfileScene::onSwitchOctPage},
		{Stories::festivalsSelected, &CharaProfileScene::drawFestivals},
		{CharaProfileFesEventSelectView::readSelected, &CharaProfileScene::playFesEvent},
		{CharaStoryJingleView::finished, &CharaProfileScene::gotoStory},
	};
	hear(*this, events, event, data);
}

void CharaProfileScene::onFooter(int choice)
{
	// Settled before the twin rule, so that the way back stays open whatever has been unlocked.
	if(choice == CharaProfileFooter::Back)
		return goBack();
	if(!isHeian_ && isWithoutTwin())
		return drawUkyoError();
	switchViewMode(!showsStories_);
}

void CharaProfileScene::goBack()
{
	CharaDetailScene::comeBackTo(charaId_);
	parentScene()->changeSceneWithFade({.scene = SceneId::CharaDetail, .delay = 0.2f, .arguments = {charaId_}});
}

void CharaProfileScene::onSwitchOctPage()
{
	// The flag still describes the page being left, so this stops the way to the bond's stories,
	// not the way to the older ones.
	if(isHeian_ && isWithoutTwin())
		return drawUkyoError();
	isHeian_ = !isHeian_;
	switchViewMode(true);
}

void CharaProfileScene::switchViewMode(bool showsStories)
{
	// Asks for the old mode, so it must come before the flag is set: only the answers slide aside
	// as they fade.
	if(!showsStories_)
		moveTo(content_, {-5, 0});
	fadeAway(content_);
	showsStories_ = showsStories;
	footer_->changeMode(showsStories);
	VantoScreenConfig::lockScreen();
	// drawContent() runs 0.2 seconds later and reads the flags then, so both must be final by now.
	// Until it has run, content_ is still the fading view; the lock lasts to 0.4 seconds, so that
	// no press can start a second switch in between.
	timeline({{0.2f, [this] { drawContent(); }}, {0.4f, VantoScreenConfig::unLockScreen}});
}

// The twins' bond is told by both.
bool CharaProfileScene::isWithoutTwin() const
{
	// Holds for one companion only, and ends as soon as the second twin has joined.
	return charaId_ == CharaManager::twin && !CharaManager::isJoinedChara(CharaManager::secondTwin);
}

void CharaProfileScene::onProfileVoice(std::string_view voice)
{
	SoundProManager::sharedManager().replaceVoice(
		voiceSoundId_, SoundProManager::createCharaVoiceFilePath(charaId_, voice), true);
}

// --- What the signs open

void CharaProfileScene::drawStoryDialog(int number)
{
	// The signs count from 1 and the list from 0. The story is copied, as the list is a temporary
	// and the dialog's handler needs the story later.
	const CompanionStory story = CompanionStory::all(charaId_, isHeian_).at(static_cast<size_t>(number - 1));
	// The older stories are let through here; only one of the bond that belongs to both twins has
	// to wait.
	if(!isHeian_ && story.isOfBothTwins() && isWithoutTwin())
		return drawUkyoError();
	add(create<SimpleDialogYesNoView>({.height = 100,
			.text = "「" + story.title() + "」を\n閲覧しますか？",
			.fontSize = 20,
			.yesButtonName = "read",
			.onAgreed = [this, story] { playCharaEvent(story); }}),
		DialogZ);
}

void CharaProfileScene::drawStory_LockedDialog(int level)
{
	const std::string name = CharaManager::getCharaNameFromId(charaId_);
	// Only the older stories depend on a level that needs explaining, and the hint about how to
	// raise it waits until the lesson has been taught.
	const char* hint = !isHeian_                      ? ""
					   : isTaught(Lesson::SpiritFood) ? "\n(胃Lvは霊食で上がります)"
													  : "\n(胃Lvの概念は第６章にて登場します)";
	SimpleDialogCalc::createNotYetDialog(this, "まだ解放されていません。",
		"そのストーリーは\n" + name + (isHeian_ ? "の胃レベルが" : "のレベルが") + std::to_string(level) +
			"になった時に\n閲覧が可能になります。" + hint,
		DialogZ);
}

void CharaProfileScene::drawUkyoError()
{
	SimpleDialogCalc::createNotYetDialog(this, "まだ閲覧できません。",
		"解放はされているのですが、\n諸事情により未だ閲覧できません。\nもう少し本編を進めましょう。", DialogZ);
}

void CharaProfileScene::drawBonus_LockedDialog()
{
	SimpleDialogCalc::createNotYetDialog(this, "まだ解放されていません。", "物語を進める事で開放されます。", DialogZ);
}

void CharaProfileScene::drawBonus()
{
	// The page also chooses the part of the table, so the bonuses match the stories among which
	// the sign was pressed.
	add(create<BonusTableView>({.charaId = charaId_, .part = isHeian_}, this), BonusZ, BonusZ);
}

void CharaProfileScene::drawFestivals()
{
	add(create<CharaProfileFesEventSelectView>({.charaId = charaId_}, this), FestivalsZ);
}

// --- To a story and back

void CharaProfileScene::playCharaEvent(const CompanionStory& story)
{
	// Saved and covered first, since the card only tells that it has finished, and gotoStory()
	// then finds the path in the hand-over.
	leaveForStory(CharaStory, story.path());
	// The first one asks nothing that could say so later.
	if(!story.isHeian && story.number == 1)
		story.markAsRead();
	// The card counts stories from 0, so story 1 is passed as 0.
	add(create<CharaStoryJingleView>(
			{.storyIdx = story.number - 1, .isHeian = story.isHeian, .charaIds = story.owners()}, this),
		TitleCardZ);
}

void CharaProfileScene::playFesEvent(const std::string& path)
{
	leaveForStory(FestivalStory, path);
	// A festival has no title card, so the scene changes at once.
	gotoStory();
}

void CharaProfileScene::leaveForStory(int eventCase, std::string_view path)
{
	SoundProManager::sharedManager().stopBGM();
	// The path is more than the way to the file: onBackFromStory() finds the story again by it.
	// The record's owner is saved with it, which need not be the id shown here.
	VantoGameData::saveEventInfoForCrossScene(eventCase, path, std::to_string(CharaManager::recordOwner(charaId_)));
	fadeIn(add(GameViewUtil::createFadeMaskLayer(black, 0), CoverZ), {.seconds = 0.5f});
}

void CharaProfileScene::gotoStory()
{
	parentScene()->changeSceneWithFade({.scene = SceneId::Event, .delay = 0.2f});
}

void CharaProfileScene::onBackFromStory()
{
	const EVENT_HAND_OVER handOver = VantoGameData::getEventInfoForCrossScene();
	const std::string path = handOver.eventFilePath;
	const auto story = CompanionStory::find(charaId_, path);
	// Festivals and paths that belong to none of this companion's stories change nothing here.
	if(handOver.eventCase == CharaStory && story)
	{
		// To the signs among which it was chosen.
		isHeian_ = story->isHeian;
		// Taken once and kept, because the same text decides whether there is a dialog and what it
		// says.
		if(const std::string gift = story->takeGift(); !gift.empty())
			SimpleDialogCalc::createSimpleDialogWithText(this, this,
				CharaManager::getCharaNameFromId(charaId_) + "の\n" + gift + "上昇しました。", 18, 120, DialogZ);
	}
	// Cleared in every case, so that the next visit doesn't take this story for one just read.
	VantoGameData::resetCrossSceneInfo();
}
