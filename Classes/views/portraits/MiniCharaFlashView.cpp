/*
 * Plays a small animated figure by named sections and exchanges images inside it for eyes, mouth
 * and head. Scripts give motions and expressions as numbers, which the tables here turn into
 * section names and parts of file names. Once init() has loaded the animation, update() drives the
 * blink and the fade, both counted in updates and not in seconds. An expression set during a blink
 * is stored and drawn when the blink ends.
 */
#include "MiniCharaFlashView.h"

#include "CharaManager.h"
#include "CharaPortrait.h"
#include "GameViewUtil.h"
#include "Random.h"
#include "VantoScreenConfig.h"

#include <algorithm>
#include <array>

namespace {
constexpr int animationTag = 1;
// Added at each update: a full fade takes 13 of them, as 12 reach only 0.96.
constexpr float fadeStep = 0.08f;
// Frames from one opening of the eyes to the next blink, and to its end. Up to `blinkSpread` more are left to chance.
constexpr int blinkStart = 119;
constexpr int blinkEnd = 125;
constexpr int blinkSpread = 20;

// The sections of the figures' animations, by the numbers that scripts give; the hop has none.
constexpr std::array<std::string_view, 37> motions = {"", "idle", "", "talk", "ntalk", "pop", "zazen", "zazen_talk",
	"zazen_ntalk", "zazen_eat", "zazen_pop", "sit", "sit_talk", "kintore", "sleep", "sleep_talk", "manzai", "souji",
	"souji_talk", "dogeza", "atk", "atk_exec", "atk_talk", "seiza", "seiza_talk", "rotion", "gamble", "nude",
	"nude_talk", "fnude", "fnude_talk", "seifuku", "seifuku_talk", "girl", "girl_talk", "", "mask"};

// Indexed by CharaPortrait's Eye values; the numbers it doesn't use hold "normal".
constexpr std::array<std::string_view, 10> eyes = {
	"normal", "normal", "close", "hosome", "normal", "right", "smile", "normal", "normal", "angry"};
// PoutingMouth is 5 and so beyond this table, which makes wordOf() draw it as "normal".
constexpr std::array<std::string_view, 4> mouths = {"normal", "normal", "open", "smile"};

// The images inside a figure that can be exchanged. The smallest figures have the same eyes, and nothing else.
struct Images
{
	// A name left empty means that the figure has no such image to exchange, and requests for it
	// are ignored.
	int charaId = 0;
	std::string_view eye;
	std::string_view mouth;
	std::string_view head;
	std::string_view faceEft;
	std::string_view base;
};

constexpr std::array images = {
	Images{1, "mini_nagi_104x40", "mini_nagi_24x14", "mini_nagi_200x180", "mini_nagi_100x50"},
	Images{2, "mini_kosuke_100x50", "mini_kosuke_20x10"},
	Images{3, "mini_mikoto_106x32", "mini_mikoto_24x14", "", "", "mini_mikoto_300x300"},
	Images{4, "mini_tsumugi_110x48", "mini_tsumugi_24x12"},
	Images{5, "mini_ibuki_110x40", "mini_ibuki_28x12", "mini_ibuki_220x220"},
	Images{6, "mini_hisame_110x40", "mini_hisame_16x10"},
	Images{7, "mini_rin_110x48", "mini_rin_16x10"},
	Images{8, "mini_hitoshiki_100x30", "mini_hitoshiki_24x12"},
	Images{9, "mini_tenta_120x40", "mini_tenta_24x12"},
	Images{10, "mini_sakyo_106x32", "mini_sakyo_16x10"},
	Images{11, "mini_kuon_110x40", "mini_kuon_20x12"},
	Images{12, "mini_shino_110x36", "mini_shino_30x12"},
	Images{13, "mini_haruno_110x30", "mini_haruno_24x10"},
	Images{14, "mini_suzu_160x50", "mini_suzu_40x30"},
	Images{15, "mini_shion_w_100x32", "mini_shion_w_20x8"},
	Images{16, "mini_shion_b_120x38", "mini_shion_b_20x8"},
	Images{17, "mini_shoki_100x40", "mini_shoki_24x12"},
	Images{18, "mini_mahiro_100x40", "mini_mahiro_24x12"},
	Images{19, "mini_tokisada_100x40", "mini_tokisada_24x12"},
	Images{20, "mini_ukyo_106x32", "mini_ukyo_16x10"},
	Images{21, "mini_ritsu_100x34", "mini_ritsu_20x8"},
	Images{22, "mini_onag_100x40", "mini_onag_24x12"},
	Images{23, "mini_okosu_100x40", "mini_okosu_24x12"},
	Images{24, "mini_omiko_100x40", "mini_omiko_24x12"},
	Images{25, "mini_masamune_100x40", "mini_masamune_24x12"},
};

const Images& imagesOf(int charaId)
{
	// Static, because a reference to it is returned. A character without a row gets empty names,
	// so the callers need no check of their own.
	static constexpr Images none;
	const Images* found = firstOf(images, [=](const Images& one) { return one.charaId == charaId; });
	return found ? *found : none;
}

template <size_t count>
std::string wordOf(const std::array<std::string_view, count>& words, int state)
{
	// Numbers outside the table, negative ones too, fall back to the first word: of the eyes, 9 is
	// "angry" and 12 is "normal".
	return std::string(words[state > 0 && static_cast<size_t>(state) < count ? static_cast<size_t>(state) : 0]);
}
}

bool MiniCharaFlashView::init(const Options& options)
{
	charaId_ = options.charaId;
	isExMini_ = options.isExMiniSize;
	isHeroine_ = charaId_ == CharaManager::heroine;
	prefix_ = isHeroine_ ? "heroine" : CharaManager::getCharaPrefixFromId(charaId_);
	const std::string path =
		isExMini_ ? CharaManager::createExMiniCharaFlashPath(prefix_) : CharaManager::createMiniCharaFlashPath(prefix_);
	// Keeps the last slash, so file names can be added directly; a path without a slash gives an
	// empty folder.
	folder_ = path.substr(0, path.rfind('/') + 1);
	animation_ = add(create<Animation>(path), 0, animationTag);
	animation_->onSectionEnd = [this](Animation& animation, const std::string& section) {
		// Asked at the end of each section, so a change of isLoop_ takes effect when the running
		// one is over.
		if(isLoop_)
			animation.play(section);
	};
	setFlashScale(options.drawScale);
	// Stands still until it is told what to do.
	execMotion(Idle);
	animation_->setAnimationPaused(true);
	// The figure starts invisible and appears only through onFadeIn() or its delayed form.
	setFadeAlpha(0);
	setUpdating(true);
	return true;
}

void MiniCharaFlashView::update()
{
	// Whoever stands still doesn't blink, but finishes it.
	if(!isHeroine_ && (isBlinking_ || !isPaused_))
		stepBlink();
	stepFade();
}

// --- Fades

void MiniCharaFlashView::setFadeAlpha(float alpha)
{
	// The clamp also makes the ends exact, on which stepFade() relies.
	fadeAlpha_ = std::clamp(alpha, 0.0f, 1.0f);
	animation_->setOpacity(static_cast<int>(fadeAlpha_ * 255));
}

void MiniCharaFlashView::stepFade()
{
	if(fade_ == Fade::None)
		return;
	const bool fadeIn = fade_ == Fade::In;
	setFadeAlpha(fadeAlpha_ + (fadeIn ? fadeStep : -fadeStep));
	// Comparing floats for equality works here because the clamp returns exactly 0 or 1 once a
	// step reaches or passes the end.
	if(fadeAlpha_ != (fadeIn ? 1.0f : 0.0f))
		return;
	// Cleared before telling, so that a fade begun by the listener isn't wiped out.
	fade_ = Fade::None;
	tell(fadeIn ? fadedIn : fadedOut, charaId_);
}

void MiniCharaFlashView::onFadeIn(bool animated)
{
	// An animated fade starts from the present alpha, so one that turns back halfway doesn't jump.
	// Setting the alpha at once tells nobody; only stepFade() does.
	if(animated)
		fade_ = Fade::In;
	else
		setFadeAlpha(1);
}

void MiniCharaFlashView::onFadeOut(bool animated)
{
	if(animated)
		fade_ = Fade::Out;
	else
		setFadeAlpha(0);
}

void MiniCharaFlashView::onFadeInWithDelay(float delay)
{
	after(delay, [this] { onFadeIn(true); });
}

void MiniCharaFlashView::onFadeOutWithDelay(float delay)
{
	after(delay, [this] { onFadeOut(true); });
}

// --- Motions

void MiniCharaFlashView::execMotion(int id)
{
	animation_->setSpeed(playSpeed_);
	// From its rest, also in the middle of another hop.
	if(id == Hop)
		return animation_->run(GameViewUtil::createJumpActionAnim({}, 10));
	const std::string section = id > 0 && id < std::ssize(motions) ? std::string(motions[static_cast<size_t>(id)]) : "";
	// Who doesn't know a motion goes on with the last one.
	if(!animation_->hasSection(section))
		return;
	animation_->play(section);
	// Reached only if a section was really started; an unknown motion leaves the pause as it was.
	isPaused_ = false;
}

void MiniCharaFlashView::execMotionWithDelay(int id, float delay)
{
	after(delay, [this, id] { execMotion(id); });
}

void MiniCharaFlashView::flipCharaViewWithDelay(float delay, bool flipped)
{
	after(delay, [this, flipped] { flipCharaView(flipped); });
}

void MiniCharaFlashView::setFlashScale(float factor)
{
	// Callers give a factor for the design; the screen's own scale is applied here.
	animation_->setScale(factor * VantoScreenConfig::sharedManager().scale());
}

// --- The face

void MiniCharaFlashView::stepBlink()
{
	// The eyes close at count 119 and open at 125, six updates later. The count goes on even if
	// execBlink() refuses.
	const int frame = blinkFrame_++;
	if(frame == blinkStart)
		execBlink();
	if(frame < blinkEnd)
		return;
	finishBlink();
	// Starting below zero delays the next blink: a remainder of 7 starts at -7 and puts it off by
	// 7 updates. Without it, figures made together would blink in step.
	blinkFrame_ = -(Random::next() % blinkSpread);
}

void MiniCharaFlashView::execBlink()
{
	// isBlinking_ stays false here, so finishBlink() does nothing and these eyes remain as they
	// are.
	if(eyeState_ == CharaPortrait::ClosedEye || eyeState_ == CharaPortrait::SmilingEye)
		return;
	savedEyeState_ = eyeState_;
	// Has to come before the flag is set, or setCharaEye() would only store the closed eye and
	// draw nothing.
	setCharaEye(CharaPortrait::ClosedEye);
	isBlinking_ = true;
}

void MiniCharaFlashView::finishBlink()
{
	if(!isBlinking_)
		return;
	// Cleared first for the same reason: the saved eye must now be drawn, not stored again.
	isBlinking_ = false;
	setCharaEye(savedEyeState_);
}

void MiniCharaFlashView::setCharaEye(int state)
{
	// The closed eye stays until the blink ends, and finishBlink() then shows this state.
	if(isBlinking_)
		savedEyeState_ = state;
	else if(!isHeroine_ && state != eyeState_)
		drawEye(state);
}

void MiniCharaFlashView::drawEye(int state)
{
	eyeState_ = state;
	// For state 2 the name ends in "_eye_close.png"; the beginning tells the smallest figures from
	// the others.
	replaceImage(imagesOf(charaId_).eye,
		folder_ + (isExMini_ ? "ex_" : "ch_") + prefix_ + "_eye_" + wordOf(eyes, state) + ".png");
}

void MiniCharaFlashView::setCharaMouth(int state)
{
	const std::string_view mouth = imagesOf(charaId_).mouth;
	// The smallest figures have no mouth to exchange, and a state already shown isn't loaded
	// again.
	if(isExMini_ || mouth.empty() || state == mouthState_)
		return;
	mouthState_ = state;
	replaceImage(mouth, "ch_" + prefix_ + "_mouth_" + wordOf(mouths, state) + ".png");
}

void MiniCharaFlashView::setCharaHead(int variant)
{
	if(!isExMini_)
		replaceImage(
			imagesOf(charaId_).head, folder_ + "ch_" + prefix_ + "_head_sp" + std::to_string(variant) + ".png");
}

void MiniCharaFlashView::reDrawBaseImageName(std::string_view image)
{
	if(!isExMini_)
		replaceImage(imagesOf(charaId_).base, std::string(image));
}

void MiniCharaFlashView::replaceImage(std::string_view image, const std::string& picture)
{
	if(image.empty())
		return;
	// Sheets know their frames by the bare file name. If one of them has it, that frame is used,
	// otherwise the picture's full path.
	const std::string frame = picture.substr(picture.rfind('/') + 1);
	animation_->replaceImage(image, SheetCache::shared().frame(frame) ? frame : picture);
}

void MiniCharaFlashView::execSpeak(int count, float startDelay, float interval)
{
	if(isExMini_ || imagesOf(charaId_).mouth.empty())
		return;
	std::vector<ActionPtr> steps;
	steps.push_back(action::wait(startDelay));
	// Two rounds at 0.1 s take 0.4 s after the delay. Each round closes with NormalMouth, so the
	// mouth ends there whatever was set before.
	for(int i = 0; i < count; ++i)
		for(const int state : {CharaPortrait::OpenMouth, CharaPortrait::NormalMouth})
		{
			steps.push_back(action::call([this, state] { setCharaMouth(state); }));
			steps.push_back(action::wait(interval));
		}
	run(action::sequence(std::move(steps)));
}

void MiniCharaFlashView::setFaceEftColor(Colour colour, int opacity)
{
	const std::string_view image = isExMini_ ? "" : imagesOf(charaId_).faceEft;
	// Most figures have no such image; in the table above only character 1 has one.
	if(image.empty())
		return;
	animation_->setImageColour(image, colour);
	animation_->setImageOpacity(image, opacity);
}
