/*
 * Plays the animation of one effect and turns the hits marked in it into messages that say who is
 * struck. The view's events arrive in eventFromView; onHit passes a hit to execHitAction, which
 * picks the targets by hit type and sends them through sendTo or guard. update sends what comes
 * later: the next target of a series and the extra hits. What differs for a single hit is changed
 * in a copy of request_. batch_ is held as long as this object lives, so the batch can't end
 * before the effect is gone.
 */
#include "Qb_BattleEffect.h"

#include "Animation.h"
#include "BattleEffectView.h"
#include "BattleSounds.h"
#include "BtEffectManager.h"
#include "KtAttribute.h"
#include "Random.h"
#include "VantoGameData.h"

#include <array>
#include <utility>

namespace {
constexpr int framesOfAnExtraHit = 6;

enum HitType
{
	All = 0,
	OneAfterTheOther = 1,
	OneAtRandom = 2,
	OneByNumber = 3,
	First = 4,
	AnotherThanTheFirst = 5,
	Weakens = 7,
	GuardsOneKind = 8,
	GuardsThreeKinds = 10,
	AllByShare = 11,
};

// The sections say whose animation they belong to.
int sideOf(std::string_view section)
{
	if(section.starts_with("ea_"))
		return BattleEffectView::Enemy;
	return section.starts_with("sup_") || section.starts_with("heal_") ? BattleEffectView::Support
																	   : BattleEffectView::Player;
}

// Attack and defence in turn, each pair stronger than the one before.
KT_ATTR_KEY_VAL weakening(int step)
{
	// Steps 1 to 10 are valid: 1 lowers attack by 20, 2 defence by 20, 3 attack by 30, and 10
	// defence by 80. Any other step gives an empty attribute.
	constexpr std::array<int, 5> values = {20, 30, 40, 50, 80};
	if(step < 1 || step > 2 * std::ssize(values))
		return {};
	return {
		step % 2 ? KtAttribute::AttackFalls : KtAttribute::DefenceFalls, values[static_cast<size_t>(step - 1) / 2], 0};
}
}

bool Qb_BattleEffect::init(const Options& options)
{
	request_ = options.eftInfo;
	request_.rate = 1;
	indexNumber_ = options.indexNumber;
	batch_ = options.batch;
	stands_ = options.stands;
	const BtEffectManager& effects = BtEffectManager::sharedManager();
	const BT_EFT_INFO& info = effects.getBtEftInfo(options.eftPrefix);
	const auto view = create<BattleEffectView>({.btEftType = sideOf(effects.converSamIdToPrefix(info.animId)),
												   .eftPrefix = options.eftPrefix,
												   .isCompleteAtEnd = true},
		this);
	const Vec2 place = options.initPos + Vec2{info.offsetX, info.offsetY};
	put({.view = view, .centre = place});
	for(const BT_EFT_SOUND_INFO& sound : info.soundList)
		BattleSounds::preloadBattleHitSE(sound.seKind);
	view->onStart(options.delay);
	setUpdating(true);
	return true;
}

void Qb_BattleEffect::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<Qb_BattleEffect> events[] = {
		{BattleEffectView::hit, &Qb_BattleEffect::onHit},
		{BattleEffectView::sound, &Qb_BattleEffect::onSound},
		{BattleEffectView::removed, &Qb_BattleEffect::remove},
	};
	hear(*this, events, event, data);
}

void Qb_BattleEffect::onSound(const BT_EFT_SOUND_INFO& sound)
{
	BattleSounds::playBattleHitSE(sound.seKind);
}

// The first hit starts the count for the extra hits at 1 and later hits leave it alone. The fifth
// update after it sends the first extra hit, and the rest follow six updates apart.
void Qb_BattleEffect::onHit(const BT_EFT_HIT_INFO& hit)
{
	sinceHit_ = 0;
	execHitAction(hit);
	// This frame counts.
	if(!std::exchange(hasHit_, true))
		extraFrames_ = 1;
}

int Qb_BattleEffect::randomTarget(std::vector<int> ids) const
{
	// The fallen are left out as long as somebody stands; if nobody does, the pick goes among them
	// all. ids must not be empty, or the remainder would divide by zero.
	if(std::ranges::any_of(ids, stands_))
		std::erase_if(ids, std::not_fn(stands_));
	return ids[static_cast<size_t>(Random::next()) % ids.size()];
}

void Qb_BattleEffect::sendTo(std::vector<int> targetIds, BT_EFFECT_INFO request)
{
	request.targetIds = std::move(targetIds);
	tell(hitEvent, request);
}

void Qb_BattleEffect::guard(int attribute, int value)
{
	// Of several effects for one launch just the first tells of the guard, so it isn't reported
	// once per effect.
	if(indexNumber_ == 0)
		tell(guardEvent, request_.actorId, attribute, value);
}

void Qb_BattleEffect::execHitAction(const BT_EFT_HIT_INFO& hit)
{
	const std::vector<int>& ids = request_.targetIds;
	BT_EFFECT_INFO request = request_;
	switch(hit.hitType)
	{
	case All:
		return sendTo(ids, request);
	case OneAfterTheOther:
		// hitParam is in hundredths of a second: 25 means 0.25 between targets. The case below
		// strikes the first target at once, and update goes on from index 1.
		interval_ = static_cast<float>(hit.hitParam) * 0.01f;
		nextTarget_ = 1;
		[[fallthrough]];
	case First:
		return ids.empty() ? void() : sendTo({ids[0]}, request);
	case OneAtRandom:
		return ids.empty() ? void() : sendTo({randomTarget(ids)}, request);
	case OneByNumber:
		if(hit.hitParam >= 0 && hit.hitParam < std::ssize(ids))
			sendTo({ids[static_cast<size_t>(hit.hitParam)]}, request);
		return;
	case AnotherThanTheFirst: {
		std::vector<int> others = ids;
		// With no targets the predicate isn't called, so ids[0] isn't read.
		std::erase_if(others, [&](int id) { return id == ids[0]; });
		return others.empty() ? void() : sendTo({randomTarget(others)}, request);
	}
	case Weakens:
		request.attr = weakening(hit.hitParam);
		return sendTo(ids, request);
	case AllByShare:
		request.rate = static_cast<float>(hit.hitParam) * 0.01f;
		return sendTo(ids, request);
	default:
		// Types 8 to 10 become three attributes in a row, and type 8 alone hands on its hitParam
		// as the value. Unknown types do nothing.
		if(hit.hitType >= GuardsOneKind && hit.hitType <= GuardsThreeKinds)
			guard(KtAttribute::GuardsOneKind + hit.hitType - GuardsOneKind,
				hit.hitType == GuardsOneKind ? hit.hitParam : 0);
	}
}

void Qb_BattleEffect::update()
{
	constexpr float frame = 1.0f / 60;
	sinceHit_ += frame;
	// nextTarget_ stays 0 without a series, and the series ends once it reaches the number of
	// targets.
	if(nextTarget_ > 0 && nextTarget_ < request_.targetIds.size() && sinceHit_ > interval_)
	{
		sinceHit_ = 0;
		sendTo({request_.targetIds[nextTarget_++]}, request_);
	}
	if(!hasHit_ || request_.extraHitCount <= 0 || request_.targetIds.empty())
		return;
	if(++extraFrames_ < framesOfAnExtraHit)
		return;
	extraFrames_ = 0;
	// Lowered before the copy is made, so the request carries the count that is still left.
	--request_.extraHitCount;
	BT_EFFECT_INFO request = request_;
	request.requestKind = BT_EFFECT_INFO::FollowUp;
	sendTo({randomTarget(request_.targetIds)}, request);
}

Ref<Node> createSupportPicture(std::string_view effect, float scale, Colour colour)
{
	constexpr std::string_view file = "/Effects/all_bt_effect/bt_eft_sup.sam";
	const auto animation = create<Animation>(VantoGameData::createZulDataPath(file), BattleEffectView::sheet);
	animation->setScale(scale, scale);
	animation->setColour(colour);
	animation->onSectionEnd = [](Animation& ended, const std::string&) { ended.remove(); };
	animation->play(std::string(effect));
	return animation;
}
