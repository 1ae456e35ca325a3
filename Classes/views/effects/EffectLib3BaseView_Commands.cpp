/*
 * Carries out the commands of an effect's blocks. A table ties each code to a method, which reads
 * its arguments in order and either changes an object at once or queues an action for it. When the
 * block's last command is done, the queued actions of each object start together, so a move, a
 * turn and a fade from one block overlap. Each read uses up an argument, so the order of the reads
 * is the format of the command, and values without a use are read as well. Places are summed in
 * logical points and turned into engine points at the end.
 */
#include "Animation.h"
#include "CharaManager.h"
#include "EffectFiles.h"
#include "EffectLib3BaseView.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {
constexpr float degrees = 180 / std::numbers::pi_v<float>;
constexpr int thirdPlace = 20;
// Shorter flights are straight.
constexpr float shortestCurve = 0.15f;

// How far from the start to the target a place lies, by its kind; kind 5 lies beyond it.
constexpr std::array<float, 7> wayShares = {0, 0, 0.5f, 0.25f, 0.75f, 1.3f, 1};
// How much of that distance an object is to be long, by the kind of size.
constexpr std::array<float, 6> lengthShares = {0, 0.5f, 0.25f, 0.75f, 1.3f, 1};

float ratio(float length, float whole)
{
	// Something without length gets the factor 0 instead of a division by zero.
	return whole == 0 ? 0 : length / whole;
}

// The turn of something that looks along a way and is mirrored when it looks to the left.
float slope(float x, float y)
{
	// A way of (10, 10) gives -45 and one of (10, -10) gives 45.
	return std::atan2(y, x) * -degrees;
}

Vec2 sized(const Size& size)
{
	return {size.width, size.height};
}

// An object's action, which stands still while the effect is paused.
class PausableAction : public Action
{
public:
	PausableAction(ActionPtr action, std::shared_ptr<const bool> paused)
		: action_(std::move(action)), paused_(std::move(paused))
	{}
	void start(Node& node) override { action_->start(node); }
	// The seconds of a paused step are dropped, not saved up, so the action later goes on from
	// where it stood.
	double step(Node& node, double seconds) override { return *paused_ ? -1 : action_->step(node, seconds); }
	void stop() override { action_->stop(); }
	double length() const override { return action_->length(); }

private:
	ActionPtr action_;
	std::shared_ptr<const bool> paused_;
};
}

// Pointers to virtual methods call the override, so this one table also serves other kinds of
// effects. FIN and FOT share a method, because the opacity in their arguments decides whether the
// object appears or vanishes.
const ScriptAct<EffectLib3BaseView> EffectLib3BaseView::acts[] = {
	{"SPR", &EffectLib3BaseView::funcImage},
	{"PEF", &EffectLib3BaseView::funcPlayEffect},
	{"CSP", &EffectLib3BaseView::funcCharaImage},
	{"DOB", &EffectLib3BaseView::funcDummyObj},
	{"FIN", &EffectLib3BaseView::funcFade},
	{"FOT", &EffectLib3BaseView::funcFade},
	{"FFL", &EffectLib3BaseView::funcFadeFlush},
	{"MTO", &EffectLib3BaseView::funcMoveTo},
	{"MTF", &EffectLib3BaseView::funcMoveFor},
	{"BZF", &EffectLib3BaseView::funcBezierFor},
	{"BZT", &EffectLib3BaseView::funcBezierTo},
	{"CHC", &EffectLib3BaseView::funcChangeColor},
	{"CCL", &EffectLib3BaseView::funcCustomColor},
	{"RTO", &EffectLib3BaseView::funcRotateTo},
	{"RTV", &EffectLib3BaseView::funcRotateVec},
	{"STO", &EffectLib3BaseView::funcScaleTo},
	{"CEF", &EffectLib3BaseView::funcCallEffect},
	{"RMT", &EffectLib3BaseView::funcRemove},
	{"HTR", &EffectLib3BaseView::funcRegisterHit},
	{"RIG", &EffectLib3BaseView::funcRemoveImage},
	{"HTD", &EffectLib3BaseView::funcRemoveHit},
	{"SPS", &EffectLib3BaseView::funcSetPos},
	{"SAN", &EffectLib3BaseView::funcSetAnchor},
	{"FLP", &EffectLib3BaseView::funcFlip},
	{"TBC", &EffectLib3BaseView::funcTimeBack},
	{"ZTG", &EffectLib3BaseView::funcZTag},
	{"SOE", &EffectLib3BaseView::funcSomeEvent},
	{"FHI", &EffectLib3BaseView::funcForceHit},
	{"TRC", &EffectLib3BaseView::funcTexRect},
	{"HEF", &EffectLib3BaseView::funcHitEffect},
	{"TWT", &EffectLib3BaseView::funcWaitTime},
};

void EffectLib3BaseView::playOneTimeLineEffect(const EFFECT_LIB3_BLOCK& block)
{
	// An owner who hears of an event may have another block played within this one.
	auto outerQueue = std::exchange(queue_, {});
	for(const ScriptCommand& command : block.commands)
	{
		if(!carryOut<EffectLib3BaseView>(*this, acts, command))
			passOver(command);
		// A command may have ended the view through its owner. The actions queued so far are then
		// dropped.
		if(ended())
			return;
	}
	// The outer queue is back in place before any action runs. Objects are looked up only now,
	// because a later command of the block may have removed one for which an action was queued.
	for(auto& [id, actions] : std::exchange(queue_, std::move(outerQueue)))
		if(Node* object = getTargetViewFromTagId(id))
			object->run(action::together(std::move(actions)));
}

// --- What commands are made of

float EffectLib3BaseView::readSeconds(ScriptArguments& arguments) const
{
	// A written 50 is half a second, and a full second at an effect speed of 2.
	return arguments.hundredths() * getEffectSpeed();
}

Vec2 EffectLib3BaseView::basePlace(int kind) const
{
	// Kind 1 is the start, 6 the target, 2 to 4 lie between them and 20 is the third place; any
	// other kind gives the origin. With the start at x 100 and the target at x 300, kind 5 gives
	// 100 + 200 * 1.3 = 360.
	if(kind == thirdPlace)
		return thirdPos;
	if(kind < 1 || kind >= std::ssize(wayShares))
		return {};
	return startPos_ + (targetPos_ - startPos_) * wayShares[static_cast<size_t>(kind)];
}

// Takes eight arguments, four for each axis: an object, a kind of place, an offset and an offset
// that follows the direction of the effect. The two axes may refer to different objects. The kind
// only counts when the object is 0, and an object that is gone leaves the base at 0.
Vec2 EffectLib3BaseView::readPos(ScriptArguments& arguments)
{
	// From a start at x 100, an offset of 10 and a forward offset of 20 lead to 130 when the
	// target lies to the right, and to 90 when it lies to the left. The same sign is used for y,
	// and it is -1 when both have the same x.
	const float forward = startPos_.x < targetPos_.x ? 1 : -1;
	Vec2 place;
	for(float Vec2::*axis : {&Vec2::x, &Vec2::y})
	{
		const int objectId = arguments.number();
		const int kind = arguments.number();
		const auto offset = static_cast<float>(arguments.number());
		const auto offsetForward = static_cast<float>(arguments.number());
		Vec2 base;
		if(objectId == 0)
			base = basePlace(kind);
		else if(const Node* object = getTargetViewFromTagId(objectId))
			base = ViewHelper::getDownScalePos(object->position().x, object->position().y);
		place.*axis = base.*axis + offset + forward * offsetForward;
	}
	return ViewHelper::getScalePos(place.x, place.y);
}

Vec2 EffectLib3BaseView::readSize(ScriptArguments& arguments, const Node& scaled)
{
	// The factors are relative to this size. A way of 200 with kind 1 asks for a length of 100,
	// which for an object 50 wide is the factor 2.
	const Vec2 size = sized(ViewHelper::getDownScale(&scaled));
	const Vec2 way = targetPos_ - startPos_;
	Vec2 factors;
	for(float Vec2::*axis : {&Vec2::x, &Vec2::y})
	{
		const int objectId = arguments.number();
		const int kind = arguments.number();
		if(const Node* object = objectId == 0 ? nullptr : getTargetViewFromTagId(objectId))
		{
			const Vec2 other = sized(ViewHelper::getDownScale(object));
			factors = {ratio(other.x, size.x), ratio(other.y, size.y)};
		}
		else if(objectId == 0 && kind > 0 && kind < std::ssize(lengthShares))
			factors.*axis = ratio(std::abs(way.*axis) * lengthShares[static_cast<size_t>(kind)], size.*axis);
		// Added to what the kind gave: 2 and a written 25 make 2.25. Without an object or a kind
		// it is the whole factor.
		factors.*axis += arguments.hundredths();
	}
	return factors;
}

ActionPtr EffectLib3BaseView::createCallBack(ActionPtr action, int callbackId)
{
	if(callbackId == 0)
		return action;
	// The callback's block is played once the action is through, which lets blocks form chains.
	return action::sequence(std::move(action), action::call([this, callbackId] { execCallBack(callbackId); }));
}

void EffectLib3BaseView::queue(int objectId, ActionPtr action, int callbackId)
{
	// The callback goes inside the pausable wrapper, so it is held back together with the action.
	// Actions of the view itself, number 0, aren't wrapped and go on during a pause.
	action = createCallBack(std::move(action), callbackId);
	if(objectId != 0)
		action = std::make_unique<PausableAction>(std::move(action), objectsPaused_);
	queue_[objectId].push_back(std::move(action));
}

void EffectLib3BaseView::addObject(const Ref<Node>& object, int objectId)
{
	// Number 0 already stands for the view, so an object without a number gets no tag and later
	// commands can't find it.
	add(object, 0, objectId == 0 ? noTag : objectTag + objectId);
}

// --- Things that appear and go

void EffectLib3BaseView::addImage(std::string_view path, ScriptArguments& arguments, bool isImage)
{
	const Vec2 place = readPos(arguments);
	const auto width = static_cast<float>(arguments.number());
	const auto height = static_cast<float>(arguments.number());
	const int id = arguments.number();
	// When the number is taken, a sprite there only gets the new texture and keeps its place, size
	// and opacity; an object of another type is left as it is. The arguments before the number
	// still have to be read to get to it.
	if(Node* object = id == 0 ? nullptr : getTargetViewFromTagId(id))
	{
		if(auto* sprite = dynamic_cast<Sprite*>(object))
			ViewHelper::setSpriteTexture(sprite, path);
		return;
	}
	const auto sprite = ViewHelper::createSimpleSprite(path, {width, height}, {});
	sprite->setPosition(place);
	sprite->setOpacity(arguments.number());
	addObject(sprite, id);
	if(isImage)
		sprite->setColour(imageColor);
	if(id == 0)
		return;
	// Later factors are applied to this scale, so it has to be noted before any command changes
	// it.
	baseScales_[id] = sprite->scale();
	if(isImage)
		displaySizes_[id] = {width, height};
}

void EffectLib3BaseView::funcImage(ScriptArguments& arguments)
{
	const std::vector<std::string>& images = effect_->header.imageList;
	const int number = arguments.number();
	// Numbers count from 1, so 1 is the first entry of the list. With a number outside it the
	// command does nothing.
	if(number > 0 && number <= std::ssize(images))
		addImage(EffectFiles::fetchTimelineImage(images[static_cast<size_t>(number) - 1]), arguments, true);
}

void EffectLib3BaseView::funcCharaImage(ScriptArguments& arguments)
{
	// Without a launcher a plain picture takes the place of the character's. It gets neither
	// imageColor nor a display size, unlike the pictures of funcImage.
	const int charaId = getLauncherCharaId();
	addImage(charaId == 0 ? "Images/util/simple_white_alpha_poly.png"
						  : CharaManager::createFrameCharaImagePath(CharaManager::getCharaPrefixFromId(charaId)),
		arguments, false);
}

void EffectLib3BaseView::funcDummyObj(ScriptArguments& arguments)
{
	const Vec2 place = readPos(arguments);
	const auto width = static_cast<float>(arguments.number());
	const auto height = static_cast<float>(arguments.number());
	const auto object = ViewHelper::createSimpleSprite("Images/util/hit_dummy.png", {width, height}, {});
	object->setPosition(place);
	addObject(object, arguments.number());
}

void EffectLib3BaseView::funcPlayEffect(ScriptArguments& arguments)
{
	const std::vector<std::string>& animations = effect_->header.flashList;
	const int number = arguments.number();
	const Vec2 place = readPos(arguments);
	const float scale = arguments.hundredths();
	const float speed = arguments.hundredths();
	const int id = arguments.number();
	// A number that is in use makes the command do nothing, whereas addImage would swap the
	// texture.
	if(number < 1 || number > std::ssize(animations) || (id != 0 && getTargetViewFromTagId(id)))
		return;
	const std::string path = EffectFiles::fetchTimelineAnimation(animations[static_cast<size_t>(number) - 1]);
	Animation* animation = add(create<Animation>(path), 0, objectTag + id);
	// When a section ends in the animation whose number the header names, the whole effect is
	// removed.
	animation->onSectionEnd = [this, id](Animation&, const std::string&) { onAnimSectionEnd(id); };
	animation->setSpeed(speed * getEffectSpeed());
	// The section to play is named by the last argument: 3 plays "eft3".
	animation->play("eft" + std::to_string(arguments.number()));
	animation->setScale(scale);
	animation->setPosition(place);
}

void EffectLib3BaseView::funcRemoveImage(ScriptArguments& arguments)
{
	removeChild(objectTag + arguments.number());
}

void EffectLib3BaseView::funcRemove(ScriptArguments& arguments)
{
	// Removal only sets a flag, so the remaining commands of this block are still carried out.
	const float seconds = readSeconds(arguments);
	if(seconds > 0)
		once(seconds, [this] { removeCallBack(); });
	else
		removeCallBack();
}

// --- Fades and colours

void EffectLib3BaseView::funcFade(ScriptArguments& arguments)
{
	arguments.number();
	const int id = arguments.number();
	const float seconds = readSeconds(arguments);
	const int opacity = arguments.number();
	// The callback belongs to the queued fade. A fade without duration takes effect at once and
	// calls nothing.
	if(seconds > 0)
		queue(id, action::fadeTo(seconds, opacity), arguments.number());
	else if(Node* object = child(objectTag + id))
		object->setOpacity(opacity);
}

void EffectLib3BaseView::funcFadeFlush(ScriptArguments& arguments)
{
	const int id = arguments.number();
	const float hold = readSeconds(arguments);
	const float fadeIn = readSeconds(arguments);
	const float fadeOut = readSeconds(arguments);
	const int peak = arguments.number();
	// The hold is written first but played second. With a hold of 20, a fade in of 10 and a fade
	// out of 30 at speed 1, the peak is reached after 0.1 seconds, kept until 0.3, and the object
	// is gone at 0.6.
	queue(id, action::sequence(action::fadeTo(fadeIn, peak), action::wait(hold), action::fadeTo(fadeOut, 0)),
		arguments.number());
}

void EffectLib3BaseView::funcChangeColor(ScriptArguments& arguments)
{
	Node* object = getTargetViewFromTagId(arguments.number());
	// Animations and pictures take their colour in the same way.
	arguments.number();
	// Clamped before the cast, which would otherwise wrap around: 300 becomes 255, not 44.
	const auto part = [&] { return static_cast<uint8_t>(std::clamp(arguments.number(), 0, 255)); };
	const uint8_t red = part();
	const uint8_t green = part();
	const uint8_t blue = part();
	if(object)
		object->setColour({red, green, blue});
}

void EffectLib3BaseView::funcCustomColor(ScriptArguments& arguments)
{
	Node* object = getTargetViewFromTagId(arguments.number());
	arguments.number();
	const auto colour = customColorTable.find(arguments.number());
	// A number that isn't in the table gives white, which also serves to take a colour back.
	if(object)
		object->setColour(colour == customColorTable.end() ? white : colour->second);
}

// --- Moves

void EffectLib3BaseView::moveFor(
	int objectId, Node& object, Vec2 destination, float seconds, bool faces, int callbackId)
{
	const Vec2 way = destination - object.position();
	// Only the size of the horizontal part counts, so a thing that flies left isn't turned upside
	// down: (-100, 100) gives -45 just as (100, 100) does, and 45 with flipX. Without a way there
	// is no direction, and the rotation stays.
	if(faces && way != Vec2())
		object.setRotation(mirrored(slope(std::abs(way.x), way.y)));
	// Set at once, so that later commands of this block already see the new place. The action is
	// queued all the same, because the callback depends on it.
	if(seconds <= 0)
		object.setPosition(destination);
	queue(objectId, action::moveTo(seconds, destination), callbackId);
}

void EffectLib3BaseView::moveInCurve(
	int objectId, Node& object, Vec2 way, float seconds, Vec2 bends, bool faces, int callbackId)
{
	// The control points lie at 30 and 70 percent of the way, each shifted vertically by its bend.
	// A way of (100, 0) with bends of 50 and -50 gives (30, 50) and (70, -50). They are relative
	// to the object, as bezierBy expects.
	const Vec2 first = way * 0.3f + Vec2{0, bends.x};
	const Vec2 second = way * 0.7f + Vec2{0, bends.y};
	ActionPtr flight = action::bezierBy(seconds, first, second, way);
	if(faces && way != Vec2())
	{
		// The angle from one point of the curve to the next. Comparing the sizes of x gives a
		// flight to the left the same angles as one to the right.
		const auto turn = [this](Vec2 from, Vec2 to) {
			return mirrored(slope(std::abs(to.x) - std::abs(from.x), to.y - from.y));
		};
		object.setRotation(turn({}, first));
		// The turns run beside the flight and are over before it: in a flight of 2 seconds the
		// first takes 1 second, the second 0.6, and the last 0.4 keep the final angle.
		flight =
			action::together(std::move(flight), action::sequence(action::rotateTo(seconds * 0.5f, turn(first, second)),
													action::rotateTo(seconds * 0.3f, turn(second, way))));
	}
	queue(objectId, std::move(flight), callbackId);
}

void EffectLib3BaseView::funcMoveTo(ScriptArguments& arguments)
{
	const int id = arguments.number();
	Node* object = getTargetViewFromTagId(id);
	const float seconds = readSeconds(arguments);
	const bool faces = arguments.number() != 0;
	arguments.number();
	const Vec2 destination = readPos(arguments);
	if(!object)
		return;
	const Vec2 way = destination - object->position();
	// Here the sign follows the way itself and not flipX: (100, 100) gives -45 and (-100, 100)
	// gives 45.
	if(faces && way != Vec2())
		object->setRotation(slope(std::abs(way.x), way.y) * (way.x < 0 ? -1.0f : 1.0f));
	// As with fades, a move without duration is done at once and its callback isn't called.
	if(seconds > 0)
		queue(id, action::moveTo(seconds, destination), arguments.number());
	else
		object->setPosition(destination);
}

float EffectLib3BaseView::calcEstimateMoveSpeed(float speed, Vec2 from, Vec2 to)
{
	// The speed is meant for 60 frames a second: 300 points at a speed of 5 take 300 / (5 * 60) =
	// 1 second. A speed of 0 or less gives 0, which also avoids the division by zero.
	return speed > 0 ? std::hypot(to.x - from.x, to.y - from.y) / (speed * 60) : 0;
}

void EffectLib3BaseView::fadeOnArrival(int objectId, float seconds, float fadeSeconds)
{
	// With a flight of 2 seconds and a fade of 0.5, it waits 1.5 seconds and then fades. It is
	// queued beside the move, so both count from the same moment. A flight no longer than its fade
	// isn't faded.
	if(fadeSeconds != 0 && seconds > fadeSeconds)
		queue(objectId, action::sequence(action::wait(seconds - fadeSeconds), action::fadeTo(fadeSeconds, 0)));
}

void EffectLib3BaseView::funcMoveFor(ScriptArguments& arguments)
{
	const int id = arguments.number();
	Node* object = getTargetViewFromTagId(id);
	const float speed = arguments.hundredths() * getEffectSpeed();
	const bool faces = arguments.number() != 0;
	const float fade = arguments.hundredths();
	const Vec2 destination = readPos(arguments);
	if(!object)
		return;
	// Worked out before moveFor, which may already put the object at its destination.
	const float seconds = calcEstimateMoveSpeed(speed, object->position(), destination);
	moveFor(id, *object, destination, seconds, faces, arguments.number());
	fadeOnArrival(id, seconds, fade);
}

void EffectLib3BaseView::funcBezierFor(ScriptArguments& arguments)
{
	const int id = arguments.number();
	Node* object = getTargetViewFromTagId(id);
	const float speed = arguments.hundredths() * getEffectSpeed();
	const auto firstBend = static_cast<float>(arguments.number());
	const auto secondBend = static_cast<float>(arguments.number());
	const bool faces = arguments.number() != 0;
	const float fade = arguments.hundredths();
	const Vec2 destination = readPos(arguments);
	if(!object)
		return;
	const float seconds = calcEstimateMoveSpeed(speed, object->position(), destination);
	fadeOnArrival(id, seconds, fade);
	// At a speed of 5, a way of 40 points takes about 0.13 seconds and is flown straight, while
	// 100 points take 0.33 and are curved. This also keeps flights without duration away from the
	// curve.
	if(seconds < shortestCurve)
		moveFor(id, *object, destination, seconds, faces, arguments.number());
	else
		moveInCurve(
			id, *object, destination - object->position(), seconds, {firstBend, secondBend}, faces, arguments.number());
}

void EffectLib3BaseView::funcBezierTo(ScriptArguments& arguments)
{
	const int id = arguments.number();
	// Here the duration is given instead of a speed, and the flight is curved however short it is.
	Node* object = getTargetViewFromTagId(id);
	const float seconds = readSeconds(arguments);
	const auto firstBend = static_cast<float>(arguments.number());
	const auto secondBend = static_cast<float>(arguments.number());
	const bool faces = arguments.number() != 0;
	arguments.number();
	const Vec2 destination = readPos(arguments);
	if(object)
		moveInCurve(
			id, *object, destination - object->position(), seconds, {firstBend, secondBend}, faces, arguments.number());
}

// --- Turns, sizes and places

void EffectLib3BaseView::rotate(int objectId, Node& object, float seconds, float angle, int callbackId)
{
	// A turn without duration is set directly and doesn't call its callback.
	if(seconds > 0)
		queue(objectId, action::rotateTo(seconds, angle), callbackId);
	else
		object.setRotation(angle);
}

void EffectLib3BaseView::funcRotateTo(ScriptArguments& arguments)
{
	const int id = arguments.number();
	const float seconds = readSeconds(arguments);
	const float angle = mirrored(static_cast<float>(arguments.number()));
	if(Node* object = getTargetViewFromTagId(id))
		rotate(id, *object, seconds, angle, arguments.number());
}

void EffectLib3BaseView::funcRotateVec(ScriptArguments& arguments)
{
	const int id = arguments.number();
	const float seconds = readSeconds(arguments);
	const Vec2 place = readPos(arguments);
	Node* object = getTargetViewFromTagId(id);
	if(!object)
		return;
	const Vec2 way = place - object->position();
	// The signed way is used, so the object really points at the place: one straight to its left
	// gives a half turn, where moveFor would give 0. When it already stands there, it keeps its
	// rotation.
	rotate(id, *object, seconds, way == Vec2() ? object->rotation() : slope(way.x, way.y), arguments.number());
}

void EffectLib3BaseView::funcScaleTo(ScriptArguments& arguments)
{
	const int id = arguments.number();
	const float seconds = readSeconds(arguments);
	Node* object = getTargetViewFromTagId(id);
	if(!object)
		return;
	const Vec2 factors = readSize(arguments, *object);
	// The factors apply to the scale the object was made with and not to its present one, so
	// repeated commands don't add up: for a base of 0.5 the factor 2 gives 1 each time.
	const Vec2 base = baseScales_[id];
	if(seconds > 0)
		queue(id, action::scaleTo(seconds, base.x * factors.x, base.y * factors.y), arguments.number());
	else
		object->setScale(base.x * factors.x, base.y * factors.y);
}

void EffectLib3BaseView::funcSetPos(ScriptArguments& arguments)
{
	Node* object = getTargetViewFromTagId(arguments.number());
	const float anchorX = arguments.hundredths();
	const float anchorY = arguments.hundredths();
	const int z = arguments.number();
	const Vec2 place = readPos(arguments);
	if(!object)
		return;
	object->setAnchor({anchorX, anchorY});
	object->setPosition(place);
	// A z of 0 means that the depth stays as it is, so this command can't set a depth of 0.
	if(z != 0)
		object->setZ(z);
}

void EffectLib3BaseView::funcSetAnchor(ScriptArguments& arguments)
{
	Node* object = getTargetViewFromTagId(arguments.number());
	const float x = arguments.hundredths();
	const float y = arguments.hundredths();
	if(object)
		object->setAnchor({x, y});
}

void EffectLib3BaseView::funcFlip(ScriptArguments& arguments)
{
	Node* object = getTargetViewFromTagId(arguments.number());
	const bool flipped = arguments.number() != 0;
	// A missing object fails both casts, as does one that is neither sprite nor animation, and
	// nothing happens.
	if(auto* sprite = dynamic_cast<Sprite*>(object))
		sprite->setFlippedX(flipped);
	else if(auto* animation = dynamic_cast<Animation*>(object))
		animation->setFlippedX(flipped);
}

void EffectLib3BaseView::funcTexRect(ScriptArguments& arguments)
{
	const int id = arguments.number();
	auto* sprite = dynamic_cast<Sprite*>(getTargetViewFromTagId(id));
	Rect rect;
	for(float Rect::*part : {&Rect::x, &Rect::y, &Rect::width, &Rect::height})
		rect.*part = static_cast<float>(arguments.number());
	if(!sprite)
		return;
	sprite->setTextureRect(ViewHelper::convertTextureSize(sprite, rect));
	const Size size = displaySizes_[id];
	// The part that was cut out has to fill the picture's display size again. The resulting scale
	// becomes the new base, so that later factors count from it.
	ViewHelper::setScale(sprite, size.width, size.height);
	baseScales_[id] = sprite->scale();
}

// --- The effect and its owner

void EffectLib3BaseView::funcSomeEvent(ScriptArguments& arguments)
{
	// Read on its own line, because C++ doesn't fix the order in which the arguments of a call are
	// evaluated, and the two numbers could change places.
	const int first = arguments.number();
	tell(someEvent, this, first, arguments.number());
}

void EffectLib3BaseView::funcForceHit(ScriptArguments& arguments)
{
	const int first = arguments.number();
	// The owner may take the view away while it hears of this, so nothing here may use the view
	// afterwards.
	tell(forceHit, this, first, arguments.number());
}
