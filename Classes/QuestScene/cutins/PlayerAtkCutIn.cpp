/*
 * Brings a character in beside a panel that tells what the card does and what strengthens it, then
 * waits for the owner to launch it. init builds the parts out of sight; start, onFaceAnim and
 * onLaunchAtkWait follow one another by timers, and the last sends the waiting event. The owner
 * answers with onLaunchAtk, which sends the portrait away and fades the panel. After that
 * execContinueWorkd can fill the same panel for another card and wait again, or onFinish removes
 * the whole view.
 */
#include "PlayerAtkCutIn.h"

#include "BattleCalc.h"
#include "BattleSounds.h"
#include "CharaManager.h"
#include "CommonKtAttrIcon.h"
#include "DamageRules.h"
#include "EffectRules.h"
#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "KotodamaManager.h"
#include "KtAttribute.h"
#include "KtShortCutIn.h"
#include "TagTeamManager.h"
#include "VantoUtil.h"
#include "ViewHelper.h"
#include "YoikuManager.h"

#include <algorithm>
#include <array>
#include <cstdio>

namespace {
constexpr std::string_view bar = "Images/common/common_white_rect_no_edge_h.png";
constexpr Vec2 middle = {160, 100};
constexpr float enchantLine = 24;
constexpr Colour redLight = {200, 150, 150};

// An enchant that fits a card may still change nothing about it.
bool counts(int enchant, const std::map<int, int>& held, const KOTODAMA_INFO& card)
{
	// It is listed only where the card, with these enchants held, reaches the dead too.
	if(enchant == KtAttribute::HealRevives)
		return targetKindOf(card.attr, card.effectType, held) == BT_EFFECT_INFO::AlliesAndDead;
	if(enchant != KtAttribute::MultipliesAttack)
		return true;
	// The factor is worked out with and without this enchant: 1.5 against 1.2 lists it, 1.5
	// against 1.5 doesn't, as it then adds nothing for the card's element.
	std::map<int, int> others = held;
	others.erase(enchant);
	const int element = KotodamaManager::calcAtkKtElement(card.attr.attrId);
	return enchantFactor(held, element) > enchantFactor(others, element);
}
}

bool PlayerAtkCutIn::init(const Options& options)
{
	ktId_ = options.ktId;
	isWeak_ = options.isWeak;
	isHelper_ = options.isHelper;
	enchants_ = options.charaEnchant;
	charaId_ = KotodamaManager::speakerOf(KotodamaManager::cardOrEmpty(ktId_), options.charaId);

	portrait_ = add(create<FullCharaView>({.charaId = charaId_, .sizeCoef = 0.7f}));
	portrait_->setPosForFaceCenter({100, BattleCalc::getBattleAreaTopY() - 240}, {0.5f, 1}, false);
	// Above what the card does.
	portrait_->keepFaceWithin({0, 118, 320, 300});
	// Read after keepFaceWithin, which may shift the portrait. start slides to this spot and
	// onLaunchAtk measures its exit from it.
	home_ = portrait_->position();
	portrait_->setPosition(home_ - Vec2{100, 30});
	portrait_->setOpacity(0);
	if(charaId_ == CharaManager::shino)
		portrait_->reDrawMouse(CharaPortrait::PoutingMouth);
	// Has to come first: the two calls after it put their texts into the panel made here.
	drawPanel();
	addFoodPowerInfo(options.foodPowers);
	reDrawKtInfo();
	for(const int situation : {BattleSounds::CutIn, BattleSounds::Attack})
		BattleSounds::preloadBattleVoice(charaId_, situation);
	after(options.delay, [this] { start(); });
	return true;
}

void PlayerAtkCutIn::drawPanel()
{
	panel_ = add(ViewHelper::createBaseLayer());
	panel_->setOpacity(0);
	// A helper's panel is built but stays invisible whatever its opacity, so the methods that fill
	// and fade it needn't ask who acts.
	panel_->setVisible(!isHelper_);
	const auto icon = create<CommonKtAttrIcon>(30);
	icon->addBgRect();
	icon_ = icon.get();
	putInto(*panel_, {.picture = bar, .size = {270, 34}, .centre = middle, .colour = black});
	effect_ = static_cast<Label*>(
		putInto(*panel_, {.text = " ", .font = fonts::styled, .fontScale = 0.8f, .centre = middle}));
	panel_->add(icon);
	enchantBar_ = putInto(*panel_,
		{.picture = bar, .size = {240, enchantLine}, .origin = {100, 70}, .anchor = {0.5f, 1}, .colour = black});
	enchantText_ = static_cast<Label*>(
		putInto(*panel_, {.text = " ", .font = fonts::styled, .fontScale = 0.6f, .centre = {100, 58}}));
	enchantText_->setLineHeight(effect_->lineHeight() * 1.2f);
}

void PlayerAtkCutIn::addFoodPowerInfo(const std::map<int, int>& powers)
{
	// Cleared along with the old box, so a card without food powers leaves null here and no
	// pointer to a removed node.
	if(foods_)
		std::exchange(foods_, nullptr)->remove();
	std::vector<std::string> lines;
	for(const auto& [attribute, value] : powers)
		if(value)
			lines.push_back(YoikuManager::sharedManager().createFoodAttrDesc(attribute, value, false, false));
	if(lines.empty())
		return;
	foods_ = panel_->add(ViewHelper::createBaseLayer());
	putInto(*foods_, {{.picture = bar, .size = {150, 33}, .origin = {-20, 140}, .anchor = {0, 0.5f}, .colour = black},
						 {.text = "食\n効\n果",
							 .font = fonts::styled,
							 .fontScale = 0.35f,
							 .centre = {10, 138},
							 .colour = {255, 230, 230}},
						 {.text = VantoUtil::joinArray(lines, "\n"),
							 .font = fonts::styled,
							 .fontScale = 0.45f,
							 .centre = {70, 138}}});
}

void PlayerAtkCutIn::reDrawKtInfo()
{
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId_);
	ktAttr_ = card.attr;
	icon_->reDrawKtAttrIcon(ktAttr_, card.targetCode);
	icon_->getBgRect()->setColour(KotodamaManager::getKotodamaCategoryColor(card.category, 0));
	// A copy, so that ktAttr_ keeps the card's real value while a weak card shows, and is matched
	// against enchants, with 1.
	KT_ATTR_KEY_VAL shown = ktAttr_;
	if(isWeak_)
		shown.attrValue = 1;
	effect_->setText(KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal(shown, card.targetCode, 2));
	// A long text stands further right, or the icon before it would be half outside the window.
	ViewHelper::setCenter(effect_, middle.x, middle.y);
	// The text's left edge must be at 37 or beyond. An edge at 25 lacks 12, so the text is centred
	// on 172 and the icon on 17.
	const float lack = std::max(37 - ViewHelper::getCenterizeLabelLeftX(effect_), 0.0f);
	ViewHelper::setCenter(effect_, middle.x + lack, middle.y);
	ViewHelper::setCenter(icon_, ViewHelper::getCenterizeLabelLeftX(effect_) - 20, middle.y);
	reDrawEnchants(shown);
	reDrawCheeringInfo();
}

void PlayerAtkCutIn::reDrawEnchants(const KT_ATTR_KEY_VAL& attribute)
{
	std::vector<std::string> lines;
	const KOTODAMA_INFO& card = KotodamaManager::cardOrEmpty(ktId_);
	for(const auto& [key, value] : enchants_)
		if(KotodamaManager::checkEnchantSkillIsWork({key, value, 0}, attribute) && counts(key, enchants_, card))
			lines.push_back("・" + KotodamaManager::sharedManager().parseKtAttrAsTextByKeyVal({key, value, 0}, 1, 2));
	enchantBar_->setVisible(!lines.empty());
	enchantText_->setVisible(!lines.empty());
	// Two lines make a bar 48 high that hangs from 70, with the text centred on 46.
	const float height = enchantLine * static_cast<float>(lines.size());
	ViewHelper::setScale(enchantBar_, 240, height);
	enchantText_->setText(VantoUtil::joinArray(lines, "\n"));
	ViewHelper::setCenter(enchantText_, 100, 70 - height / 2);
}

void PlayerAtkCutIn::reDrawCheeringInfo()
{
	if(cheering_)
		std::exchange(cheering_, nullptr)->remove();
	const int partner = TagTeamManager::getCharaCheeringKtCache(getCutInCharaId());
	// Whoever is cheered on may bring a second card that gains nothing by it.
	if(!partner || !KotodamaManager::checkCheeringSkillIsWork(ktAttr_))
		return;
	const int level = TagTeamManager::getTagTeamLv(TagTeamManager::getTagTeamId(getCutInCharaId(), partner));
	std::array<char, 64> text = {};
	std::snprintf(text.data(), text.size(), "応援Lv%d\n 効果%.1f倍", level,
		static_cast<double>(TagTeamManager::calcTagTeamEftCoef(level)));
	cheering_ = panel_->add(ViewHelper::createBaseLayer());
	// Below the enemies and their marks, for a target may be chosen meanwhile.
	const float y = std::min(240.0f, std::trunc(BattleCalc::getBattleAreaBottomY() - 12));
	putInto(*cheering_,
		{{.picture = bar, .size = {100, 28}, .origin = {220, y - 68}, .anchor = {0, 0}, .colour = {128, 60, 128}},
			{.text = text.data(), .font = fonts::styled, .fontScale = 0.38f, .centre = {270, y - 54}},
			{.view = create<KtShortCutIn>({.charaId = partner, .ktId = ktId_, .posY = y, .scaleCoef = 0.45f})}});
	cheering_->setOpacity(0);
	fadeIn(cheering_, {.seconds = 0.1f, .delay = 0.7f});
}

void PlayerAtkCutIn::start()
{
	fadeIn(portrait_);
	// Slides in for 0.2 seconds, then drifts for 1.2 more. The waiting event goes out after 0.3 +
	// 0.8 = 1.1 seconds, so a launch may cut the drift short.
	portrait_->run(action::sequence(action::easeInOut(action::moveTo(0.2f, home_), 3),
		action::easeInOut(action::moveTo(1.2f, home_ + ViewHelper::getScalePos(10, 0)), 2)));
	const Vec2 rest = panel_->position();
	panel_->setPosition(rest - Vec2{10, 0});
	GameViewUtil::execFadeAndMove(panel_, rest, 255, 0.2f);
	BattleSounds::playBattleVoice(charaId_, BattleSounds::CutIn);
	after(0.3f, [this] { onFaceAnim(); });
}

void PlayerAtkCutIn::onFaceAnim()
{
	// She never opens her mouth to speak.
	if(charaId_ != CharaManager::shino)
		portrait_->reDrawMouse(CharaPortrait::OpenMouth);
	portrait_->execBlink();
	after(0.8f, [this] { onLaunchAtkWait(); });
}

void PlayerAtkCutIn::onLaunchAtkWait()
{
	tell(isHelper_ ? helperWaits : waits, ktId_);
}

void PlayerAtkCutIn::onLaunchAtk()
{
	// It still drifts from its entrance.
	portrait_->stopActions();
	// Far beyond the right edge. For a continued card the portrait is already out there, and only
	// the small cut-in and the panel are seen to go.
	portrait_->run(action::moveTo(0.2f, home_ + Vec2{800, 0}));
	if(continued_)
		fadeOut(continued_);
	fadeOut(panel_);
	if(KotodamaManager::getKtAttrSmallCategory(ktAttr_.attrId) == KT_ATTR_MASTER::Attack)
		BattleSounds::playBattleVoice(charaId_, BattleSounds::Attack);
	if(!isHelper_)
		tell(launched, ktId_);
}

void PlayerAtkCutIn::onLaunchAtkWithDelay(float delay)
{
	after(delay, [this] { onLaunchAtk(); });
}

void PlayerAtkCutIn::execContinueWorkd(const Options& options)
{
	// The card id, weakness and enchants must be set before reDrawKtInfo, which reads them. The
	// member and the helper's role stay as init set them.
	ktId_ = options.ktId;
	isWeak_ = options.isWeak;
	enchants_ = options.charaEnchant;
	addFoodPowerInfo(options.foodPowers);
	reDrawKtInfo();
	fadeIn(panel_);
	if(continued_)
		continued_->remove();
	// Below the enemies, one of whom may be chosen meanwhile, and behind what the card does.
	const float bottom = BattleCalc::getBattleAreaBottomY();
	// A bottom of 188 gives a height of 172 and a scale of 0.8; one of 300 stops at 240 and 1.
	continued_ = add(create<KtShortCutIn>({.charaId = charaId_,
						 .ktId = ktId_,
						 .posY = std::min(240.0f, std::trunc(0.92f * bottom)),
						 .posType = KtShortCutIn::LeftDown,
						 .scaleCoef = std::min(1.0f, bottom / 235)}),
		-1);
	BattleSounds::playBattleVoice(charaId_, BattleSounds::FollowUp);
	// Back to the waiting event without a new entrance, so the owner launches this card like the
	// first.
	after(1, [this] { onLaunchAtkWait(); });
}

void PlayerAtkCutIn::actAsMikado()
{
	portrait_->createSuperFrameImage(0)->setColour(redLight);
	portrait_->setAllColor(redLight);
}

int PlayerAtkCutIn::getCutInCharaId() const
{
	return CharaManager::recordOwner(charaId_);
}

void PlayerAtkCutIn::onFinish()
{
	// A second call changes nothing. isFinished is true at once, though the view stays for 0.2
	// seconds more.
	if(!std::exchange(isFinished_, true))
		run(afterWait(0.2f, action::remove()));
}
