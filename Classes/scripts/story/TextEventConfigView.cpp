/*
 * Shows the story settings as rows with a minus and a plus button, and writes each press straight
 * into the caller's config. A table gives each row its name, the config field behind it and the
 * function that makes a new level heard. Row ids count from 1 and are also added to the tag bases,
 * so changeValue can find a row's label again. Because the config is held by pointer, it has to
 * outlive the view.
 */
#include "TextEventConfigView.h"

#include "CommonJewelButton.h"
#include "GameViewUtil.h"
#include "ScreenPlaces.h"
#include "SimpleDialogYesNoView.h"
#include "SoundProManager.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int valueTag = 10000;
constexpr int plusTag = 10030;
constexpr int minusTag = 10040;
constexpr int backTag = 10010;
constexpr int lowest = 1;
constexpr int highest = 5;
constexpr std::string_view whitePicture = "Images/util/simple_white_alpha_poly.png";
constexpr Colour rose = {255, 128, 128};
constexpr Colour blue = {128, 128, 255};
constexpr Colour yellow = {255, 255, 128};

// The level goes unused; the parameter is there to fit the table's function pointer.
void clickAt(int)
{
	SoundProManager::sharedManager().playSe("Sounds/se/buttons/se_btn_cancel2.mp3", true);
}

// At the new volume.
void sampleVoice(int level)
{
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.setSoundLevel(level, SoundProManager::Voice);
	sound.playVoice(SoundProManager::createCharaVoiceFilePath(1, "yaa"), false);
}

void setMusic(int level)
{
	SoundProManager::sharedManager().setSoundLevel(level, SoundProManager::Bgm);
}

void sampleEffect(int level)
{
	// The level is set first, so that the button sound is already heard at it.
	SoundProManager& sound = SoundProManager::sharedManager();
	sound.setSoundLevel(level, SoundProManager::Se);
	sound.playCommonButtonSE();
}
}

struct TextEventConfigView::Setting
{
	std::string_view name;
	int GAME_EVENT_CONFIG::*value;
	void (*apply)(int level);
	// Saved as a pause: the shorter, the faster.
	bool isSpeed = false;

	// Between what is saved and what is shown, either way.
	int turned(int level) const { return isSpeed ? lowest + highest - level : level; }
};

// By their ids from 1 on.
const TextEventConfigView::Setting TextEventConfigView::settings[5] = {
	{"表示速度", &GAME_EVENT_CONFIG::textSpeedType, clickAt, true},
	{"自動送り速度", &GAME_EVENT_CONFIG::autoPageSpeedType, clickAt, true},
	{"音声", &GAME_EVENT_CONFIG::voiceVolume, sampleVoice},
	{"BGM", &GAME_EVENT_CONFIG::bgmVolume, setMusic},
	{"効果音", &GAME_EVENT_CONFIG::seVolume, sampleEffect},
};

bool TextEventConfigView::init(const Options& options)
{
	// Has to come before drawBlock, which reads the values through this pointer.
	config_ = options.config;
	const bool withText = options.drawMode == WithText;
	const float middle = std::trunc(ScreenPlaces::middle() + 10);
	const float height = withText ? 460 : 400;
	const float bottom = middle - height / 2;
	// Without the text rows the backing ends 40 above this line: from middle - 200 to middle + 70,
	// so 270 high instead of 460.
	const float soundBlock = middle + (withText ? 50 : 30);
	// Nothing of the screen below shines through the rows.
	const float top = withText ? middle + height / 2 : soundBlock + 40;
	put({
		{.view = GameViewUtil::createFadeMaskLayer({40, 0, 0}, 200)},
		{.picture = whitePicture, .size = {320, top - bottom}, .origin = {0, top}, .colour = black, .opacity = 230},
		{.picture = "Images/window/simple_dialog_line.png", .size = {320, 10}, .centre = {160, top}},
	});
	// Ids 1 and 2 are the speeds and 3 to 5 the volumes, so these ranges must follow the order of
	// the settings table.
	if(withText)
		drawBlock("文字設定", top - 20, 1, 2);
	drawBlock("各種音量", soundBlock, 3, 5);
	// On a short screen the way back still stands whole.
	const float footer = std::max(bottom, 32.0f);
	put({
		{.picture = "Images/common/footer/common_footer_bt1_s.png",
			.size = {320, 90},
			.centre = {160, footer},
			.flippedX = true},
		{.view = create<CommonJewelButton>({.size = 65, .name = "back", .onPress = [this] { onClose(); }}),
			.centre = {48, footer},
			.tag = backTag},
	});
	if(withText)
		drawSkipRow(bottom);
	appear();
	return true;
}

void TextEventConfigView::drawBlock(std::string_view title, float y, int firstId, int lastId)
{
	put({
		{.text = title, .font = fonts::styled, .fontScale = 0.8f, .origin = {15, y + 10}, .colour = rose},
		{.picture = whitePicture, .size = {250, 1}, .origin = {0, y - 18}},
	});
	// All places in a row are counted from y, so lowering y by 60 moves the whole next row.
	for(int id = firstId; id <= lastId; ++id, y -= 60)
	{
		const std::string_view name = settings[id - 1].name;
		put({
			{.text = name, .font = fonts::styled, .fontScale = 0.7f, .origin = {40, y - 54}, .anchor = {0, 0.5f}},
			{.picture = "Images/common/jewel_button_dec.png",
				.size = {50, 50},
				.centre = {175, y - 55},
				.tag = minusTag + id,
				.onPress = [this, id] { changeValue(id, -1); }},
			{.picture = "Images/common/jewel_button_add.png",
				.size = {50, 50},
				.centre = {275, y - 55},
				.tag = plusTag + id,
				.onPress = [this, id] { changeValue(id, 1); }},
			{.text = "1", .font = fonts::styled, .fontScale = 1.5f, .centre = {228, y - 52}, .tag = valueTag + id},
		});
		// Replaces the "1" above, which only gives the label something to start with.
		reDrawValue(id);
	}
}

void TextEventConfigView::drawSkipRow(float bottom)
{
	const float line = std::trunc(bottom + 75);
	put({
		{.picture = whitePicture, .size = {250, 1}, .origin = {0, line}},
		{.text = "閲覧を省略", .font = fonts::styled, .fontScale = 0.8f, .origin = {90, line - 22}, .colour = rose},
		{.view = create<CommonJewelButton>({.size = 65, .name = "exec", .onPress = [this] { onSkipButton(); }}),
			.centre = {230, line - 40}},
	});
}

void TextEventConfigView::changeValue(int id, int delta)
{
	const Setting& setting = settings[id - 1];
	int& value = config_->*setting.value;
	// Counted on the shown scale, where plus means faster or louder. A speed saved as 2 is shown
	// as 4; plus makes it 5, which is saved as 1.
	const int wanted = setting.turned(value) + delta;
	// The unclamped number is kept for the flash below: plus at 5 wants 6, stays at 5 and flashes
	// rose, while minus at 1 wants 0 and flashes blue.
	const int level = std::clamp(wanted, lowest, highest);
	setting.apply(level);
	value = setting.turned(level);
	VantoGameData::setEventConfig(*config_);
	reDrawValue(id);

	Node* label = child(valueTag + id);
	const Colour flash = wanted < lowest ? blue : wanted > highest ? rose : yellow;
	// Quick presses would otherwise run several bounces and tints on the label at once.
	label->stopActions();
	GameViewUtil::execBounceScaleAnim(label, Vec2{1, 1}, 1.2f, 0.1f);
	label->run(action::sequence(action::tintTo(0.1f, flash), action::tintTo(0.1f, white)));
}

void TextEventConfigView::reDrawValue(int id)
{
	const Setting& setting = settings[id - 1];
	child<Label>(valueTag + id)->setText(std::to_string(setting.turned(config_->*setting.value)));
}

// Only asks at first. When the player agrees, the view closes with the skips event in place of
// closed, so the owner hears one or the other.
void TextEventConfigView::onSkipButton()
{
	add(create<SimpleDialogYesNoView>({.height = 120,
		.posY = static_cast<int>(ScreenPlaces::middle()),
		.text = "再生中のイベントを\nスキップしますか？",
		.fontSize = 20,
		.textColour = rose,
		.noButtonName = "redback",
		.onAgreed = [this] { close({.seconds = 0.3f}, skips); }}));
}
