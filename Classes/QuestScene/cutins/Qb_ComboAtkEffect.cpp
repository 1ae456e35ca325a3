/*
 * Plays a combo attack by frames, from fire, slashes and glass to a dark pane, the members' faces
 * and the blow. init works out the combo and its requests, and update calls the methods listed in
 * moments when their frame comes. The methods lean on that order: eft_BlackGlass clears the smoke_
 * and glass_ that earlier ones filled, and makes the pane that later ones break and drop. strike
 * and sendSideEffect send the requests, batch_ is let go after the last of them, and finish
 * removes the effect.
 */
#include "Qb_ComboAtkEffect.h"

#include "BattleSounds.h"
#include "CharaManager.h"
#include "EffectFiles.h"
#include "FaceCharaView.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "ScreenPlaces.h"
#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
constexpr std::string_view sheet = "Images/quest_battle/combo_effect/combo_eft.plist";
constexpr std::string_view rushHit = "battle/combo_rush_hit/combo_rush_hit.sam";

// Depths from back to front, so the faces in Bands stand before the black glass.
enum Layer
{
	RushHits = 1,
	Fire = 2,
	Slashes = 3,
	Smoke = 4,
	Glass = 5,
	BlackGlass = 6,
	Bands = 7,
};

// Above the middle it counts from the screen's upper edge.
struct COMBO_ATK_HIT_EFT_PARAM
{
	float extraScale = 0;
	float x = 0;
	float y = 0;
	bool isFromTop = true;
};
// On a screen 480 high the first hit lands at 480 - 140 = 340, while those with false count up
// from the bottom.
constexpr std::array rushHits = {COMBO_ATK_HIT_EFT_PARAM{0, 250, 140}, COMBO_ATK_HIT_EFT_PARAM{0.1f, 150, 200},
	COMBO_ATK_HIT_EFT_PARAM{0.2f, 80, 240}, COMBO_ATK_HIT_EFT_PARAM{0.1f, 110, 128},
	COMBO_ATK_HIT_EFT_PARAM{0.4f, 280, 200, false}, COMBO_ATK_HIT_EFT_PARAM{0, 130, 160, false},
	COMBO_ATK_HIT_EFT_PARAM{0.2f, 200, 180, false}, COMBO_ATK_HIT_EFT_PARAM{0.5f, 80, 240},
	COMBO_ATK_HIT_EFT_PARAM{0.2f, 200, 260}};

struct COMBO_ATK_GLASS_EFT_PARAM
{
	int kind = 1;
	Vec2 centre;
	float height = 300;
	float rotation = 0;
	bool isMirrored = false;
};
// One entry for each index that moments gives to eft_GlassBreak, 0 to 6; a shorter table would be
// read past its end.
constexpr std::array shards = {COMBO_ATK_GLASS_EFT_PARAM{1, {190, 365}, 300},
	COMBO_ATK_GLASS_EFT_PARAM{3, {95, 220}, 300}, COMBO_ATK_GLASS_EFT_PARAM{2, {185, 175}, 280},
	COMBO_ATK_GLASS_EFT_PARAM{4, {150, 390}, 290}, COMBO_ATK_GLASS_EFT_PARAM{4, {125, 225}, 290, 30, true},
	COMBO_ATK_GLASS_EFT_PARAM{2, {100, 80}, 300, 0, true}, COMBO_ATK_GLASS_EFT_PARAM{4, {200, 100}, 300, 0, true}};

// One of those that this battle has loaded.
std::string createRandAtkSe()
{
	constexpr std::array<std::string_view, 4> stems = {"se_be_goo", "se_be_choki", "se_be_par", "se_be_zero"};
	// A list of its own, so the filter leaves the battle's sounds as they are.
	std::vector<std::string> sounds = BattleSounds::getBattleSoundCache();
	std::erase_if(sounds, [&](const std::string& path) {
		// Only the file name is compared. Without a slash rfind gives npos, and npos + 1 wraps to
		// 0, which keeps the whole path.
		const std::string_view name = std::string_view(path).substr(path.rfind('/') + 1);
		return std::none_of(stems.begin(), stems.end(), [=](std::string_view stem) { return name.starts_with(stem); });
	});
	// With no sound left a fixed one is played, which also keeps the remainder from dividing by
	// zero.
	return sounds.empty() ? "Sounds/se/bt_eft/se_be_goo1.mp3"
						  : sounds[static_cast<size_t>(Random::next()) % sounds.size()];
}
}

// By frames, in the order in which they come.
const Qb_ComboAtkEffect::Moment Qb_ComboAtkEffect::moments[] = {
	{0, &Qb_ComboAtkEffect::eft_FireIn},
	{22, &Qb_ComboAtkEffect::eft_RushHit, 0},
	{28, &Qb_ComboAtkEffect::eft_RushHit, 1},
	{30, &Qb_ComboAtkEffect::eft_FireSlash, true},
	{34, &Qb_ComboAtkEffect::eft_RushHit, 2},
	{40, &Qb_ComboAtkEffect::eft_RushHit, 3},
	{40, &Qb_ComboAtkEffect::eft_FireSlash, false},
	{40, &Qb_ComboAtkEffect::eft_GlassBreak, 0},
	{45, &Qb_ComboAtkEffect::eft_GlassBreak, 1},
	{47, &Qb_ComboAtkEffect::eft_RushHit, 4},
	{50, &Qb_ComboAtkEffect::eft_FireSlash, true},
	{50, &Qb_ComboAtkEffect::eft_GlassBreak, 2},
	{53, &Qb_ComboAtkEffect::eft_RushHit, 5},
	{55, &Qb_ComboAtkEffect::eft_GlassBreak, 3},
	{57, &Qb_ComboAtkEffect::eft_RushHit, 6},
	{60, &Qb_ComboAtkEffect::eft_FireSlash, true},
	{60, &Qb_ComboAtkEffect::eft_GlassBreak, 4},
	{65, &Qb_ComboAtkEffect::eft_RushHit, 7},
	{68, &Qb_ComboAtkEffect::eft_FireSlash, false},
	{68, &Qb_ComboAtkEffect::eft_FadeMask},
	{68, &Qb_ComboAtkEffect::eft_GlassBreak, 5},
	{68, &Qb_ComboAtkEffect::eft_GlassBreak, 6},
	{70, &Qb_ComboAtkEffect::eft_RushHit, 8},
	{80, &Qb_ComboAtkEffect::eft_BlackGlass},
	{95, &Qb_ComboAtkEffect::eft_CharaCutIn},
	{130, &Qb_ComboAtkEffect::eft_CharaCutInDone},
	{145, &Qb_ComboAtkEffect::strike},
	{147, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 2},
	{149, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 3},
	{151, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 4},
	{153, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 5},
	{155, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 6},
	{157, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 7},
	{159, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 8},
	{161, &Qb_ComboAtkEffect::eft_BlackGlassParticle, 9},
	{161, &Qb_ComboAtkEffect::eft_BlackGlassFall},
	{171, &Qb_ComboAtkEffect::sendSideEffect},
	{191, &Qb_ComboAtkEffect::finish},
};

bool Qb_ComboAtkEffect::init(const Options& options)
{
	hold(sheet);
	hold(EffectFiles::fetch(rushHit));
	combo_ = comboFromId(options.comboId);
	requests_ = requestsOf(combo_);
	batch_ = options.batch;
	glass_ = add(ViewHelper::createBaseLayer(), Glass);
	bands_ = add(ViewHelper::createBaseLayer(), Bands);
	setUpdating(true);
	return true;
}

void Qb_ComboAtkEffect::update()
{
	// Moments must be sorted by frame: one listed after a later frame would never match and would
	// hold up the rest. Those with the same frame run in one update, such as the hit, slash and
	// shard at 40.
	while(next_ < std::size(moments) && moments[next_].frame == frame_)
	{
		const Moment& moment = moments[next_++];
		(this->*moment.what)(moment.index);
	}
	// Counts updates, not time: at 60 a second the blow at 145 comes after about 2.4 seconds.
	++frame_;
}

void Qb_ComboAtkEffect::eft_FireIn(int)
{
	Node* fire = put({.frame = StaticEffects::getEftImagePath(5),
		.size = {320, 320},
		.centre = {160, ScreenPlaces::middle()},
		.colour = {255, 128, 40},
		.opacity = 0,
		.z = Fire});
	fire->setScale(0.2f);
	fire->run(action::scaleTo(0.3f, 4, 4));
	fire->run(action::sequence(action::fadeTo(0.3f, 160), action::wait(0.1f), action::fadeTo(1, 0), action::remove()));
}

void Qb_ComboAtkEffect::eft_FireSlash(int isFromLeft)
{
	const float height = ScreenPlaces::getScreenTop();
	Node* slash = put({.picture = "Images/common/common_gradation_image_half_w.png",
		.size = {320, height},
		.origin = {isFromLeft ? -160 : 480, height},
		.anchor = {isFromLeft ? 0 : 1, 1},
		.colour = {255, 100, 30},
		.opacity = 0,
		.flippedX = !isFromLeft,
		.z = Slashes});
	slash->setScale(0.01f, 1);
	// Grows from the edge it is anchored to: from the left, four times 320 reaches from -160 to
	// 1120 and covers the window.
	slash->run(action::scaleTo(0.1f, 4, 1));
	slash->run(action::sequence(action::fadeTo(0.1f, 200), action::fadeTo(0.1f, 0), action::remove()));
}

void Qb_ComboAtkEffect::eft_RushHit(int index)
{
	const COMBO_ATK_HIT_EFT_PARAM& hit = rushHits[static_cast<size_t>(index)];
	const auto flash = create<SimpleFlashEffectView>({.filePath = rushHit});
	// 0.8 is the smallest size; an extra 0.4 makes it 1.2.
	flash->setEffectScale(hit.extraScale + 0.8f);
	flash->playDefault(0);
	put({.view = flash,
		.centre = {hit.x, hit.isFromTop ? ScreenPlaces::getScreenTop() - hit.y : hit.y},
		.z = RushHits});
}

void Qb_ComboAtkEffect::eft_GlassBreak(int index)
{
	// Just at the first shard, or the members would cry out seven times.
	if(index == 0)
		for(const int member : combo_.members)
			BattleSounds::playBattleVoice(member, BattleSounds::Attack);
	// The last two break together.
	if(index + 1 < std::ssize(shards))
		playAtkSe(1);
	const COMBO_ATK_GLASS_EFT_PARAM& shard = shards[static_cast<size_t>(index)];
	Node* piece = putInto(*glass_, {.frame = "glass_" + std::to_string(shard.kind) + ".png",
									   .size = {320, shard.height},
									   .centre = shard.centre,
									   .rotation = shard.rotation,
									   .flippedX = shard.isMirrored});
	// Broken pieces darken but stay, until eft_BlackGlass takes away their whole layer.
	runAfter(piece, 0.4f, action::tintTo(0.2f, black));
}

void Qb_ComboAtkEffect::eft_FadeMask(int)
{
	const float height = ScreenPlaces::getScreenTop();
	smoke_ = put({.picture = "Images/util/simlple_smoke.png",
		.size = {320, height},
		.centre = {160, height / 2},
		.colour = black,
		.opacity = 0,
		.z = Smoke});
	smoke_->setScale(0.2f);
	smoke_->run(GameViewUtil::createFadeAndScaleAnim(0.3f, true, {2, 2}));
}

void Qb_ComboAtkEffect::eft_BlackGlass(int)
{
	const float height = ScreenPlaces::getScreenTop();
	blackGlass_ =
		reveal({.frame = "whole_glass1.png", .size = {320, height}, .centre = {160, height / 2}, .z = BlackGlass},
			{.seconds = 0.1f});
	// Covered by the pane from here on; no later moment uses them.
	for(Node* hidden : {smoke_, glass_})
		fadeAway(hidden, {.seconds = 0.1f});
	playAtkSe(1);
}

void Qb_ComboAtkEffect::eft_BlackGlassParticle(int number)
{
	// The cast isn't checked and relies on the pane being a Sprite. Pictures 2 to 9 follow every
	// second frame from 147 to 161.
	ViewHelper::reDrawImageForSpriteSheet(
		static_cast<Sprite*>(blackGlass_), "whole_glass" + std::to_string(number) + ".png");
}

void Qb_ComboAtkEffect::eft_BlackGlassFall(int)
{
	// At 60 frames a second it is gone by frame 179, before finish at 191.
	moveTo(blackGlass_, {160, 100}, {.seconds = 0.3f});
	fadeOut(blackGlass_, {.seconds = 0.3f});
}

void Qb_ComboAtkEffect::eft_CharaCutIn(int)
{
	constexpr int sizeClass = 1;
	// Three members stand at 70, -10 and -90 from the middle, two at 50 and -30.
	float y = ScreenPlaces::middle() + (combo_.members.size() > 2 ? 70 : 50);
	for(size_t i = 0; i < combo_.members.size(); ++i, y -= 80)
	{
		const int member = combo_.members[i];
		const bool isLeft = i != 1;
		BattleSounds::playBattleVoice(member, BattleSounds::CutIn);
		// Parts are found by their place among the children, so this hangs on how the line is put
		// together.
		Node* band = GameViewUtil::drawCutInFudeLine(bands_, sizeClass, y, isLeft, true, 0)->child(1);
		band->child(1)->setColour(CharaManager::getCharaPersonalColor(member, 0));
		const auto face = create<FaceCharaView>({.charaId = member, .size = 200});
		face->setFlip(!isLeft);
		face->reDrawMouse(CharaPortrait::PoutingMouth);
		face->execBlinkWithDelay(0.3f);
		const Timing timing = {.seconds = 0.1f, .delay = 0.2f};
		revealIn(*band, {.view = face, .centre = {isLeft ? 80 : 240, 63}}, timing);
		runAfter(face.get(), timing.delay, action::moveBy(2, {5, 0}));
	}
}

void Qb_ComboAtkEffect::eft_CharaCutInDone(int)
{
	fadeAway(bands_, {.seconds = 0.1f});
}

void Qb_ComboAtkEffect::playAtkSe(int count)
{
	for(int i = 0; i < count; ++i)
		BattleSounds::playBattleSe(createRandAtkSe());
}

void Qb_ComboAtkEffect::strike(int)
{
	playAtkSe(2);
	tell(Qb_BattleEffect::hitEvent, requests_.attack);
	// An attrId of 0 means no side effect, so the attack was the last request. Otherwise batch_ is
	// kept for 26 frames more, until sendSideEffect has sent the other.
	if(!requests_.sideEffect.attr.attrId)
		batch_.reset();
}

void Qb_ComboAtkEffect::sendSideEffect(int)
{
	if(requests_.sideEffect.attr.attrId)
		tell(Qb_BattleEffect::hitEvent, requests_.sideEffect);
	// What still falls needn't be waited for.
	batch_.reset();
}

void Qb_ComboAtkEffect::finish(int)
{
	remove();
}
