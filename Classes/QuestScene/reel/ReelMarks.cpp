/*
 * Draws the small parts of the reel: the count of stops left, the money in its middle, words bent
 * along the ring, and each card's effect. Each is built once in init() and then changed by calls
 * from the reel. The count is unseen until initCount(). The money view reads the balance at each
 * redraw, so it must be told after a payment. The effect view keeps the card's own attribute, from
 * which resetDebuff() draws it again after a debuff.
 */
#include "ReelMarks.h"

#include "CommonEffectCreator.h"
#include "CommonKtAttrIcon.h"
#include "Fades.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "ReelRing.h"
#include "VantoGameData.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view yellowFont = "app_fonts/large_yellow_grad_font.fnt";
constexpr std::string_view sunkFont = "app_fonts/mincho_sink_font.fnt";
constexpr Colour coinColour = {230, 100, 230};
constexpr Colour usedColour = {128, 128, 128};
constexpr Colour effectTextColour = {255, 255, 220};
}

// --- The stops that are left

bool Qb_ReelCount::init()
{
	setCascadesColour(true);
	ViewHelper::setContentSize(this, 70, 100);
	// number_ is taken from what put() hands back, so the number has to stay the last entry.
	number_ = dynamic_cast<Label*>(put({
		{.text = "あ", .font = yellowFont, .fontScale = 0.36f, .centre = {-5, 60}},
		{.text = "と", .font = yellowFont, .fontScale = 0.36f, .centre = {5, 40}},
		{.text = "0", .font = yellowFont, .centre = {32, 43}},
	}));
	setOpacity(0);
	return true;
}

void Qb_ReelCount::initCount(int count)
{
	number_->setText(std::to_string(count));
	fadeIn(this);
}

void Qb_ReelCount::updateCount(int count)
{
	constexpr float growth = 3;
	number_->setText(std::to_string(count));
	// An animation still running from the last count would go on changing opacity and scale.
	number_->stopActions();
	number_->setOpacity(0);
	number_->setScale(growth);
	runAfter(number_, 0.2f, GameViewUtil::createFadeAndScaleAnim(0.3f, true, Vec2{1, 1}));
	flash({.frame = StaticEffects::getEftImagePath(2), .size = {80, 80}, .centre = {28, 40}, .colour = {255, 255, 200}},
		{.delay = 0.1f, .fadeIn = 0.4f, .hold = 0.2f, .fadeOut = 0.4f, .growth = 2});
}

// --- The money

bool Qb_ReelMoneyView::init(const Options& options)
{
	const float size = options.size;
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size, size);
	coin_ = put({.frame = "qb_reel_money_icon_bg.png",
		.size = {size, size},
		.centre = {size / 2, size / 2},
		.colour = coinColour});
	main_ = put<Label>(
		{.text = "999", .font = sunkFont, .fontScale = 0.896f, .centre = {size * 0.5f, size * 0.55f}, .opacity = 230});
	rest_ = put<Label>({.text = ".999",
		.font = sunkFont,
		.fontScale = 0.384f,
		.origin = {size * 0.82f, size * 0.4f},
		.anchor = {1, 1},
		.opacity = 230});
	put({.frame = "qb_reel_money_icon_frame.png",
		.size = {size * 1.35f, size * 1.35f},
		.centre = {size / 2, size / 2}});
	reDrawLabels();
	return true;
}

void Qb_ReelMoneyView::reDrawLabels()
{
	constexpr size_t large = 3;
	// The first three digits are large, the rest small behind a point: 1234 gives 123 and .4.
	// Fewer than three are filled up with zeros, so 45 gives 045 and an empty rest; a negative
	// balance shows 000.
	std::string digits = std::to_string(std::max(VantoGameData::getGameMoney(), 0));
	if(digits.size() < large)
		digits.insert(0, large - digits.size(), '0');
	main_->setText(digits.substr(0, large));
	rest_->setText(digits.size() > large ? "." + digits.substr(large) : "");
}

void Qb_ReelMoneyView::initDraw()
{
	reDrawLabels();
	// Takes back the grey of setAsPlayerCommandUsed().
	coin_->run(action::tintTo(0.2f, coinColour));
	fadeIn(this, {.seconds = 0.3f});
}

void Qb_ReelMoneyView::onUseMoney()
{
	reDrawLabels();
	for(Label* label : {main_, rest_})
	{
		label->setOpacity(0);
		fadeIn(label);
	}
}

void Qb_ReelMoneyView::execLaunch()
{
	const Size size = ViewHelper::getDownScale(this);
	CommonEffectCreator::createCE_JewelButtonTouch(
		this, {size.width / 2, size.height / 2}, {50, 50}, {255, 200, 255}, 0, 0);
}

void Qb_ReelMoneyView::setAsPlayerCommandUsed()
{
	coin_->run(action::tintTo(0.2f, usedColour));
}

// --- Words along the ring

bool Qb_ReelFanShapeLabel::init(const Options& options)
{
	setCascadesColour(true);
	// The words of the lower half run the other way round, so that they stand upright.
	const bool isLower = options.degrees > 105 && options.degrees < 256;
	const float step = isLower ? -options.letterSpace : options.letterSpace;
	const std::vector<std::string> letters = VantoUtil::createSeparatedMultiStr(options.str);
	// Centres the word on its angle: three letters 6 apart around 18 stand at 12, 18 and 24. In
	// the lower half the step is negative, so around 162 they stand at 168, 162 and 156, turned by
	// -12, -18 and -24.
	float degrees = options.degrees - step * static_cast<float>(std::ssize(letters) - 1) / 2;
	for(const std::string& letter : letters)
	{
		put({.text = letter,
			.font = options.fontName,
			.fontScale = options.fanFontSize,
			.centre = reelRing::at(options.fanRad, degrees),
			.rotation = std::trunc(isLower ? degrees - 180 : degrees)});
		degrees += step;
	}
	return true;
}

void Qb_ReelFanShapeLabel::setFontColor(Colour colour)
{
	// The letters are the only children, so nothing else gets coloured.
	for(const Ref<Node>& letter : children())
		letter->setColour(colour);
}

void Qb_ReelFanShapeLabel::execLetterAnims()
{
	// The needle may come round again while the name still fades; only the newest run counts.
	stopActions();
	run(GameViewUtil::createFadeInOutSequence(0.2f, 0.3f, 0));
}

// --- What a piece does

bool Qb_ReelAttrView::init(const Options& options)
{
	constexpr int size = 22;
	setCascadesColour(true);
	ViewHelper::setContentSize(this, size, size);
	const KOTODAMA_INFO* card = KotodamaManager::getKotodamaInfoFromId(options.ktId);
	if(!card)
		return false;
	attr_ = card->attr;
	targetCode_ = card->targetCode;
	const KT_ATTR_MASTER& master = KotodamaManager::sharedManager().getKtAttrMasterData(attr_.attrId);
	// Without a label text_ stays null, which the debuff methods check, and the icon sits in the
	// middle instead of higher up.
	const bool hasText = !master.labelText.empty();
	const auto icon = create<CommonKtAttrIcon>(size);
	icon->setCascadesColour(true);
	icon_ = icon.get();
	put({.view = icon, .centre = {11, hasText ? 14 : 11}});
	if(hasText)
	{
		text_ = put<Label>({.text = " ",
			.font = "app_fonts/reel_attr_font.fnt",
			.fontScale = 0.8f,
			.centre = {11 + master.labelOffset.x, 3.3f + master.labelOffset.y}});
	}
	// Also does the first drawing of icon and text.
	resetDebuff();
	return true;
}

void Qb_ReelAttrView::showEffect(const KT_ATTR_KEY_VAL& attr)
{
	// A wider one, "1.5倍", would lie on the price.
	constexpr float room = 24;
	text_->setText(KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(attr, targetCode_, 1));
	ViewHelper::fitIntoWidth(text_, room);
}

// Hides the node and enlarges it; after 0.4 seconds it fades in while shrinking to scale 1.
void Qb_ReelAttrView::pop(Node* node)
{
	node->setOpacity(0);
	node->setScale(1.3f);
	runAfter(node, 0.4f, GameViewUtil::createFadeAndScaleAnim(0.2f, true, {1, 1}));
}

void Qb_ReelAttrView::setDebuff_EnemyHeal()
{
	icon_->reDrawIconByName("bt_attr_enemy_heal.png");
	icon_->getMainImage()->setColour({255, 200, 200});
	// The text belongs to the card's own effect, so it is hidden until resetDebuff().
	if(text_)
		text_->setVisible(false);
	pop(icon_);
	CommonEffectCreator::createCE_Touch(this, {11, 11}, {50, 50}, black, 0, 0);
}

void Qb_ReelAttrView::setDebuff_LevelDown()
{
	if(!text_)
		return;
	// Shows the effect with 1 and 0 in place of the card's own values; attr_ stays as it was, so
	// that resetDebuff() can bring them back.
	showEffect({attr_.attrId, 1, 0});
	text_->setColour({255, 128, 128});
	pop(text_);
	CommonEffectCreator::createCE_Touch(this, {13.2f, 3.3f}, {50, 50}, black, 0, 0);
}

void Qb_ReelAttrView::resetDebuff()
{
	icon_->reDrawKtAttrIcon(attr_, targetCode_);
	icon_->getMainImage()->setColour(white);
	if(!text_)
		return;
	text_->setVisible(true);
	text_->setColour(effectTextColour);
	showEffect(attr_);
}
