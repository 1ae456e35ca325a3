/*
 * Shows the first two members of a combo in slanted panels under the combo's name, then goes
 * through the combo's script one message at a time. init loads the script into header_ and
 * messages_, drawMember and drawBubble fill a Line for each member, and execCharaAct takes the
 * messages in order, finds the speaker's Line and at the end closes with the combo's id. The
 * members must be drawn before execCharaAct first runs, since it shows and plays only what they
 * left in lines_.
 */
#include "KtComboCutIn.h"

#include "BattleSounds.h"
#include "CharaManager.h"
#include "ComboRules.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>
#include <cstdio>

namespace {
// Of the portrait and of the bubble, in half points, their middles from the screen's middle.
struct COMBO_CUT_IN_CONF
{
	Rect picture;
	Rect bubble;
	// What can be seen of the portrait between the slanted edges, in points.
	Rect shown;
};
constexpr std::array layout = {
	COMBO_CUT_IN_CONF{{-122, -6, 400, 680}, {27, -340, 520, 280}, {4, 20, 154, 300}},
	COMBO_CUT_IN_CONF{{124, 40, 400, 700}, {24, 364, 540, 260}, {60, 20, 134, 310}},
};

// Turns half points from the screen's middle into a place on the screen: the first picture's
// {-122, -6} becomes {-61, -3} and then {99, middle - 3}.
Vec2 middleOf(const Rect& rect)
{
	return Vec2{rect.x, rect.y} * 0.5f + Vec2{160, ScreenPlaces::middle()};
}

Size sizeOf(const Rect& rect)
{
	return {rect.width / 2, rect.height / 2};
}

// Joins the attack and its extra effect in one line. A tag team with an atkPercent of 250 gets
// 2.5倍 after the attack's name. An effect that multiplies the attack follows in brackets, another
// one after an & and the word for those it meets, which is left out if neither case fits.
std::string effectLine(const ComboAttack& combo)
{
	std::string power = "万能攻撃";
	if(combo.isOfTagTeam())
	{
		std::array<char, 32> factor = {};
		std::snprintf(factor.data(), factor.size(), "%2.1f倍", combo.atkPercent * 0.01);
		power += factor.data();
	}
	const int id = combo.effect.attrId;
	const std::string effect = KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(combo.effect, 1, 2);
	if(id == KtAttribute::MultipliesAttack)
		return power + "(" + effect + ")";
	const std::string target = requestsOf(combo).sideEffect.targetKind == BT_EFFECT_INFO::AllAllies   ? "味方"
							   : KotodamaManager::getKtAttrSmallCategory(id) == KT_ATTR_MASTER::Lower ? "敵"
																									  : "";
	return power + "&" + target + effect;
}
}

bool KtComboCutIn::init(const Options& options)
{
	ktComboId_ = options.ktComboId;
	hold("Images/quest_battle/combo_cutins/combo_2a_parts.plist");
	const ComboAttack combo = comboFromId(ktComboId_);
	// Without members nothing is loaded, messages_ stays empty, and the first execCharaAct closes
	// right after the name.
	if(!combo.members.empty())
		TalkFileParser::loadChatData(combo.script, header_, messages_);
	appear({.seconds = 0.3f});
	add(GameViewUtil::createFadeMaskLayer(black, 128));
	for(size_t i = 0; i < combo.members.size(); ++i)
	{
		// The script says which of the twins it is.
		const bool isSecondTwin =
			combo.members[i] == CharaManager::twin && header_.charaPosMap.contains(CharaManager::secondTwin);
		// The id passed on becomes the key in lines_. It must be the one the script's messages
		// carry, or execCharaAct would find an empty Line.
		drawMember(i, isSecondTwin ? CharaManager::secondTwin : combo.members[i]);
	}
	drawName(combo);
	BattleSounds::playBattleSe("Sounds/se/battle/se_launch_combo.mp3");
	timeline({{1.5f, [this] { fadeOut(title_); }}, {2, [this] { execCharaAct(); }}});
	return true;
}

// Takes the face from the member's last message but the text and voice from the first. A member
// who speaks twice therefore shows the same bubble and face both times.
void KtComboCutIn::drawMember(size_t number, int charaId)
{
	Line& line = lines_[charaId];
	const auto isTheirs = [=](const CHAT_MSG_DEF& message) { return message.charaId == charaId; };
	const auto first = std::find_if(messages_.begin(), messages_.end(), isTheirs);
	if(first != messages_.end())
	{
		// This search from the back can't fail, since the one from the front has just found a
		// message.
		line.face = std::find_if(messages_.rbegin(), messages_.rend(), isTheirs)->face;
		line.voice = header_.resources.voice(first->voiceNo);
		if(!line.voice.empty())
			hold(line.voice);
	}
	// There is room for two. A third one is only heard.
	if(number >= layout.size())
		return;
	const Size size = sizeOf(layout[number].picture);
	const std::string index = std::to_string(number + 1);
	const auto panel = GameViewUtil::createClipImage("combo_cutin_2a_" + index + ".png", size, true);
	const auto portrait = create<FullCharaView>({.charaId = charaId});
	line.portrait = portrait.get();
	portrait->setPosForFaceCenter(
		Vec2{size.width / 2, size.height / 2} + header_.charaPosMap[charaId], {0.5f, 0.5f}, true);
	portrait->keepFaceWithin(layout[number].shown);
	// The two portraits drift towards each other, the first to the right and the second to the
	// left.
	portrait->run(action::moveBy(3, {number % 2 ? -5.0f : 5.0f, 0}));
	putInto(*panel, {{.picture = "Images/common/common_gradation_image_long.png",
						 .size = size,
						 .centre = {size.width / 2, size.height / 2},
						 .colour = CharaManager::getCharaPersonalColor(charaId, 0)},
						{.view = portrait}});
	put({.view = panel, .centre = middleOf(layout[number].picture), .z = 1});
	if(first != messages_.end())
		drawBubble(number, charaId, *first);
}

void KtComboCutIn::drawBubble(size_t number, int charaId, const CHAT_MSG_DEF& message)
{
	// Reads an optional number of the message, or the usual one if the list is too short. Index 4
	// counts sixtieths of a second: 90 gives 1.5 seconds, a missing one 60 / 60 = 1. A member
	// without a bubble keeps the 0.5 of Line.
	const auto context = [&](size_t index, int usual) {
		return static_cast<float>(index < message.contextIds.size() ? message.contextIds[index] : usual);
	};
	const Rect& place = layout[number].bubble;
	Line& line = lines_[charaId];
	line.bubble = put({.frame = "combo_cutin_2a_m" + std::to_string(number + 1) + ".png",
		.size = sizeOf(place),
		.centre = middleOf(place),
		.opacity = 0,
		.z = 3});
	line.text = put({.text = VantoUtil::changeSeparatorToChLine(message.text, "+", 0),
		.fontSize = context(0, 16),
		.centre = middleOf(place) + Vec2{context(2, 0), context(3, 0)},
		.colour = black,
		.opacity = 0,
		.rotation = context(1, 0),
		.z = 4});
	line.seconds = context(4, 60) / 60;
}

void KtComboCutIn::drawName(const ComboAttack& combo)
{
	const Timing timing = {.delay = 0.15f};
	const float y = ScreenPlaces::middle();
	const bool hasTwoLines = combo.nameBreakPos != 0;
	// Lies over the panels at 1 but under the bubbles at 3, their text at 4 and the title at 5.
	put({.frame = "combo_cutin_2a_f.png", .size = {320, 480}, .centre = {160, y}, .z = 2});
	const Ref<View> title = ViewHelper::createBaseLayer();
	title->reveal({.picture = "Images/util/simple_white_alpha_poly.png",
					  .size = {320, hasTwoLines ? 110 : 70},
					  .centre = {160, y},
					  .colour = black},
		{.delay = 0.1f});
	ViewHelper::fitIntoWidth(title->reveal({.text = VantoUtil::createChLineString(combo.name, combo.nameBreakPos, 0),
											   .font = "app_fonts/relation_eft_font.fnt",
											   .fontScale = 1.8f,
											   .centre = {160, y + 10}},
								 timing),
		300);
	ViewHelper::fitIntoWidth(title->reveal({.text = effectLine(combo),
											   .font = fonts::styled,
											   .fontScale = 0.65f,
											   .centre = {160, y - (hasTwoLines ? 38 : 18)},
											   .colour = {255, 255, 200}},
								 timing),
		300);
	title_ = add(title, 5);
}

// Plays one message and calls itself again when the speaker's seconds are over. next_ moves on
// before anything is shown, so a call past the last message closes the view.
void KtComboCutIn::execCharaAct()
{
	if(next_ >= messages_.size())
		return close(finished, ktComboId_);
	const Line& line = lines_[messages_[next_++].charaId];
	if(line.portrait)
	{
		line.portrait->reDrawEye(line.face.eyeState);
		line.portrait->reDrawMouse(line.face.mouthState);
	}
	if(line.bubble)
	{
		// Back to 0, so that the bubble fades in anew when its member speaks again.
		for(Node* part : {line.bubble, line.text})
			part->setOpacity(0);
		fadeIn(line.bubble);
		fadeIn(line.text, {.delay = 0.1f});
	}
	if(!line.voice.empty())
		after(0.2f, [voice = line.voice] { SoundProManager::sharedManager().playVoice(voice, true); });
	after(line.seconds, [this] { execCharaAct(); });
}
