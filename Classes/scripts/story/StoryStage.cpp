/*
 * Carries out the commands that place, move, colour and fade things on a story's stage. carryOut
 * looks a command up in the acts table, and the parse method found there reads its arguments in
 * the script's order and finds its node by number among the objects. The standings keep the scale
 * a node was placed with and a count of its running actions. animate raises and lowers that count,
 * and isSomeAnimWorking reads it to hold the page; movements that bypass animate don't hold it.
 */
#include "StoryStage.h"

#include "CharaManager.h"
#include "ScreenPlaces.h"
#include "SimpleFlashEffectView.h"
#include "StoryActors.h"
#include "StoryFile.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

// The stage itself, its pictures and how things move on it.

namespace {
// As the commands give it. Any other number leaves the opacity as it is.
enum Appearance
{
	Hidden = 0,
	FadesIn = 1,
	FadesInLate = 2,
};
constexpr float fadeSeconds = 0.2f;
// Where things go when they slide out.
constexpr float besideTheScreen = 640;
constexpr int lastBackground = 3;
}

// Codes may share a method: FIN and FOT both go to parseFade, which takes the direction from an
// argument and not from the code.
const ScriptAct<StoryStage> StoryStage::acts[] = {
	{"SPR", &StoryStage::parseImage},
	{"BGI", &StoryStage::parseBG},
	{"BGC", &StoryStage::parseBgColor},
	{"CHI", &StoryStage::parseChangeImage},
	{"MAP", &StoryStage::parseMapImage},
	{"RMT", &StoryStage::parseRemove},
	{"RFS", &StoryStage::parseRefresh},
	{"FIN", &StoryStage::parseFade},
	{"FOT", &StoryStage::parseFade},
	{"FFL", &StoryStage::parseFadeFlush},
	{"FAR", &StoryStage::parseFadeAndReset},
	{"MVR", &StoryStage::parseMoveAndReset},
	{"STO", &StoryStage::parseScaleTo},
	{"RTO", &StoryStage::parseRotateTo},
	{"CHC", &StoryStage::parseColorImage},
	{"CLT", &StoryStage::parseColorTo},
	{"CFC", &StoryStage::parseColorFlash},
	{"MTO", &StoryStage::parseMoveImage},
	{"MAD", &StoryStage::parseMoveAdd},
	{"FLP", &StoryStage::parseFlipImage},
	{"TAC", &StoryStage::parseTalkAction},
	{"SAN", &StoryStage::parseSetAnchor},
	{"SEZ", &StoryStage::parseSetZOrder},
	{"SVI", &StoryStage::parseSetVisible},
	{"STP", &StoryStage::parseSetPos},
	{"ABP", &StoryStage::parseSetAbsPos},
	{"SOP", &StoryStage::parseSetOpacity},
	{"CHA", &StoryStage::parseChara},
	{"ENE", &StoryStage::parseEnemy},
	{"CCH", &StoryStage::parseCutInChara},
	{"NCH", &StoryStage::parseNudeChara},
	{"SFC", &StoryStage::parseSmallFaceChara},
	{"CHE", &StoryStage::parseSetCharaEye},
	{"CHM", &StoryStage::parseSetCharaMouse},
	{"CHF", &StoryStage::parseSetFace},
	{"CCF", &StoryStage::parseSetFace},
	{"SCF", &StoryStage::parseSetFace},
	{"NCF", &StoryStage::parseSetFace},
	{"CBD", &StoryStage::parseSetCharaBody},
	{"CEM", &StoryStage::parseSetCharaEmotion},
	{"RCE", &StoryStage::parseRemoveCharaEmotion},
	{"ULC", &StoryStage::parseUnloadChara},
	{"RLC", &StoryStage::parseReLoadChara},
	{"FCS", &StoryStage::setCharaFocus},
	{"SCP", &StoryStage::parseCharaSpeak},
	{"CHB", &StoryStage::parseSetCharaBlink},
	{"SFR", &StoryStage::parseSuperFrame},
	{"RSF", &StoryStage::parseRemoveSuperFrame},
	{"SPF", &StoryStage::parseSpecialCharaFace},
	{"PFL", &StoryStage::parsePlayFlash},
	{"EME", &StoryStage::parseEmEffect},
	{"PEF", &StoryStage::parsePlayEffect},
};

bool StoryStage::carryOut(const ScriptCommand& command)
{
	return ::carryOut<StoryStage>(*this, acts, command, timeScale);
}

bool StoryStage::init(const Options& options)
{
	// Only a pointer is kept, so the story must outlive the stage.
	story_ = &options.story;
	// Added in this order: backgrounds, objects, marks. object and actor search the middle one
	// only.
	for(View** layer : {&backgrounds_, &objects_, &marks_})
		*layer = add(ViewHelper::createBaseLayer());
	characters_ = story_->characters;
	std::vector<std::string> sheets;
	for(const int charaId : characters_)
		sheets.push_back(CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId)));
	hold(sheets);
	return true;
}

// --- Things and their movements

StoryStage::Standing& StoryStage::standing(Node* node)
{
	// Entries hold a Ref to their node, so the ended ones are dropped here, at the next look-up.
	// Entries may move within the vector, so the reference returned is good only until the next
	// call.
	std::erase_if(standings_, [](const Standing& one) { return one.node->ended(); });
	const auto found =
		std::find_if(standings_.begin(), standings_.end(), [=](const Standing& one) { return one.node == node; });
	return found == standings_.end() ? standings_.emplace_back(Standing{Ref<Node>(node)}) : *found;
}

bool StoryStage::isSomeAnimWorking() const
{
	// A node that was taken away may have a count that no longer comes down, so ended ones don't
	// hold the page.
	return std::any_of(standings_.begin(), standings_.end(),
		[](const Standing& one) { return one.running > 0 && !one.node->ended(); });
}

void StoryStage::animate(Node* node, ActionPtr action)
{
	// A count and not a flag, as one node can fade and move at once; the page is free when both
	// are through.
	++standing(node).running;
	// The entry is looked up anew when the action ends, because it may have moved meanwhile. An
	// action without an end would hold the page as long as the node is there.
	node->run(action::sequence(std::move(action), action::call([this, node] { --standing(node).running; })));
}

void StoryStage::waitFor(Node* node, float seconds)
{
	animate(node, action::wait(seconds));
}

void StoryStage::addToStage(const Ref<Node>& node, int tag, Vec2 place, int appearance, int z)
{
	ViewHelper::setCenter(node.get(), place.x, place.y);
	// A depth or number of 0 in a command means that none was given.
	objects_->add(node, z ? z : Node::ownZ, tag ? tag : Node::noTag);
	// Taken once the maker has set the scale, since later percentages are shares of this one.
	standing(node.get()).baseScale = node->scale();
	if(appearance < Hidden || appearance > FadesInLate)
		return;
	node->setOpacity(0);
	if(appearance == Hidden)
		return;
	const float seconds = fadeSeconds * timeScale;
	// FadesInLate waits one fade's length first: at timeScale 1 it starts after 0.2 seconds and is
	// done at 0.4.
	fadeIn(node.get(), {.seconds = seconds, .delay = appearance == FadesInLate ? seconds : 0});
	waitFor(node.get(), seconds);
}

void StoryStage::removeAll()
{
	// Backgrounds and marks stay. The standings are cleared of these nodes at a later look-up.
	objects_->removeAllChildren();
}

// --- Pictures

void StoryStage::parseImage(ScriptArguments& arguments)
{
	const std::string path = story_->resources.image(arguments.number());
	const Vec2 place = arguments.place();
	Size size = {arguments.real(), arguments.real()};
	const int tag = arguments.number();
	const int appearance = arguments.number();
	const int z = arguments.number();
	if(path.empty())
		return;
	if(size.height < 0)
		size.height = ScreenPlaces::getScreenTop();

	// A number already held by a sprite changes that sprite in place, and the appearance is not
	// heeded. Without a number there is nothing to find, so a new picture is made.
	auto* old = tag ? dynamic_cast<Sprite*>(object(tag)) : nullptr;
	const Ref<Sprite> picture = old ? Ref<Sprite>(old) : Ref<Sprite>(create<EventPictureView>(path));
	if(old)
		picture->setPicture(path);
	ViewHelper::setScale(picture.get(), size.width, size.height);
	if(!old)
		return addToStage(picture, tag, place, appearance, z);
	ViewHelper::setCenter(old, place.x, place.y);
	// The new picture may need another scale, so the base is taken again.
	standing(old).baseScale = old->scale();
	if(z)
		old->setZ(z);
}

void StoryStage::parseBG(ScriptArguments& arguments)
{
	const int number = arguments.number();
	const bool fades = arguments.flag();
	const std::string path = story_->resources.image(number);
	if(path.empty())
	{
		// Number 0 takes the backgrounds away; any other number without a picture leaves them as
		// they are.
		if(number == 0)
		{
			backgrounds_->removeAllChildren();
			background_.clear();
		}
		return;
	}
	if(path == background_)
		return;
	background_ = path;
	// The numbers go 1, 2 and then 1 again: for the third picture the one numbered 1 goes, and the
	// new one takes its number.
	if(backgroundCounter_ == lastBackground)
	{
		backgrounds_->removeChild(1);
		backgroundCounter_ = 1;
	}
	// The counter is raised after use, so the newest background has the counter less one, on which
	// parseBgColor relies.
	Node* picture = backgrounds_->put({.picture = path,
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()},
		.tag = backgroundCounter_++});
	if(fades)
	{
		picture->setOpacity(0);
		fadeIn(picture, {.seconds = 0.3f});
	}
}

void StoryStage::parseBgColor(ScriptArguments& arguments)
{
	const Colour colour = arguments.colour();
	const float seconds = arguments.seconds();
	const float delay = arguments.seconds();
	for(const Ref<Node>& picture : backgrounds_->children())
	{
		// Only the number given out last: after two backgrounds the counter is 3, so number 2 is
		// coloured.
		if(picture->tag() != backgroundCounter_ - 1)
			continue;
		if(seconds > 0)
			runAfter(picture.get(), delay, action::tintTo(seconds, colour));
		else
			picture->setColour(colour);
	}
}

void StoryStage::parseChangeImage(ScriptArguments& arguments)
{
	const std::string path = story_->resources.image(arguments.number());
	const int tag = arguments.number();
	auto* picture = tag ? dynamic_cast<Sprite*>(object(tag)) : nullptr;
	if(picture && !path.empty())
		ViewHelper::setSpriteTexture(picture, path);
}

void StoryStage::parseMapImage(ScriptArguments& arguments)
{
	const Vec2 place = {arguments.real(), arguments.real()};
	const Size size = {arguments.real(), arguments.real()};
	// Stepping over four numbers brings the reader to the tag.
	for(int unused = 0; unused < 4; ++unused)
		arguments.number();
	const int tag = arguments.number();
	const auto container = create<AlphaLayer>();
	ViewHelper::setContentSize(container.get(), size.width, size.height);
	ViewHelper::setCenter(container.get(), place.x, place.y);
	// This doesn't go through addToStage, so no base scale is noted and the fade below doesn't
	// hold the page.
	objects_->add(container, Node::ownZ, tag ? tag : Node::noTag);
	if(arguments.flag())
	{
		container->setOpacity(0);
		fadeIn(container.get());
	}
}

void StoryStage::parseRemove(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	if(!node)
		return;
	if(!arguments.flag())
		return node->remove();
	// The number is free for the next one at once.
	node->setTag(Node::noTag);
	// Commands can no longer find the node by its number, yet its count still holds the page while
	// it fades.
	animate(node, action::sequence(action::fadeTo(0.1f * timeScale, 0), action::remove()));
}

void StoryStage::parseFade(ScriptArguments& arguments)
{
	const int opacity = arguments.flag() ? 255 : 0;
	Node* node = object(arguments.number());
	const float seconds = arguments.scaledSeconds();
	const float delay = arguments.scaledSeconds();
	if(!node)
		return;
	if(delay <= 0 && seconds <= 0)
		return node->setOpacity(opacity);
	// A delay without a length still makes an action: with a delay of 0.5 and 0 seconds it waits
	// half a second and then changes within 0.001.
	animate(node, afterWait(delay, action::fadeTo(std::max(seconds, 0.001f), opacity)));
}

void StoryStage::parseFadeFlush(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float delay = arguments.scaledSeconds();
	const float in = arguments.scaledSeconds();
	const float hold = arguments.scaledSeconds();
	const float out = arguments.scaledSeconds();
	// Times of 0.5, 0.2, 1 and 0.2 make 1.9 seconds at timeScale 1. The node ends transparent but
	// stays on the stage.
	if(node)
		animate(node,
			action::sequence(action::wait(delay), action::fadeTo(in, 255), action::wait(hold), action::fadeTo(out, 0)));
}

void StoryStage::parseFadeAndReset(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const Vec2 place = arguments.place();
	const Vec2 factor = {arguments.percent(), arguments.percent()};
	const int z = arguments.number();
	if(!node)
		return;
	const float seconds = 0.1f * timeScale;
	// Place and scale jump between the two fades, while nothing can be seen. A base of 0.5 and 120
	// percent give 0.6, whatever the scale was just before.
	fadeOut(node, {.seconds = seconds, .then = [=, this] {
					   const Vec2 scale = standing(node).baseScale * factor;
					   ViewHelper::setCenter(node, place.x, place.y);
					   node->setScale(scale.x, scale.y);
					   fadeIn(node, {.seconds = seconds});
					   if(z)
						   node->setZ(z);
				   }});
}

void StoryStage::parseMoveAndReset(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const Vec2 place = arguments.place();
	const Vec2 factor = {arguments.percent(), arguments.percent()};
	const float side = arguments.flag() ? -besideTheScreen : besideTheScreen;
	const int z = arguments.number();
	if(!node)
		return;
	const float seconds = 0.25f * timeScale;
	const float fade = 0.1f * timeScale;
	// The fade ends together with the slide: at timeScale 1 it waits 0.15 seconds and lasts 0.1 of
	// the 0.25.
	fadeOut(node, {.seconds = fade, .delay = seconds - fade});
	// It leaves at its old height, is set beside the screen at the new height, and slides in from
	// that same side, so the whole takes twice the seconds.
	node->run(action::sequence(action::moveTo(seconds, {side, node->position().y}), action::call([=, this] {
		const Vec2 scale = standing(node).baseScale * factor;
		ViewHelper::setCenter(node, side, place.y);
		node->setScale(scale.x, scale.y);
		moveTo(node, place, {.seconds = seconds});
		fadeIn(node, {.seconds = fade});
		if(z)
			node->setZ(z);
	})));
}

void StoryStage::parseScaleTo(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.scaledSeconds();
	if(!node)
		return;
	// What was never placed with a scale shrinks to nothing.
	const Vec2 base = standing(node).baseScale;
	// Shares of the placed scale and not of the present one, so repeated commands don't add up: a
	// base of 0.8 at 150 percent is 1.2 each time. The braces read the two percentages from left
	// to right.
	const Vec2 scale = base * Vec2{arguments.percent(), arguments.percent()};
	if(seconds <= 0)
		return node->setScale(scale.x, scale.y);
	animate(node, action::scaleTo(seconds, scale.x, scale.y));
}

void StoryStage::parseRotateTo(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.scaledSeconds();
	const float angle = arguments.real();
	if(!node)
		return;
	if(seconds <= 0)
		return node->setRotation(angle);
	animate(node, action::rotateTo(seconds, angle));
}

void StoryStage::tint(int tag, Colour colour, const Timing& timing)
{
	if(StoryActor* someone = actor(tag))
		someone->tint(colour, timing);
	// Number 0 means the backgrounds, all of them, whereas parseBgColor colours only the number
	// given out last.
	if(tag != 0)
		return;
	for(const Ref<Node>& picture : backgrounds_->children())
		if(timing.seconds > 0 || timing.delay > 0)
			runAfter(picture.get(), timing.delay, action::tintTo(timing.seconds, colour));
		else
			picture->setColour(colour);
}

void StoryStage::parseColorImage(ScriptArguments& arguments)
{
	const int tag = arguments.number();
	tint(tag, arguments.colour(), {.seconds = 0});
}

void StoryStage::parseColorTo(ScriptArguments& arguments)
{
	const int tag = arguments.number();
	const Colour colour = arguments.colour();
	const float seconds = arguments.seconds();
	tint(tag, colour, {.seconds = seconds, .delay = arguments.seconds()});
}

void StoryStage::parseColorFlash(ScriptArguments& arguments)
{
	auto* effect = dynamic_cast<SimpleFlashEffectView*>(object(arguments.number()));
	if(effect)
		effect->setFlashEffectGlobalColor(arguments.colour());
}

void StoryStage::parseMoveImage(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.scaledSeconds();
	const float delay = arguments.seconds();
	const Vec2 place = arguments.place();
	if(!node)
		return;
	if(seconds <= 0)
		return ViewHelper::setCenter(node, place.x, place.y);
	// setCenter takes the script's place itself, but the action needs it converted by getScalePos.
	animate(node, afterWait(delay, action::moveTo(seconds, ViewHelper::getScalePos(place.x, place.y))));
}

void StoryStage::parseMoveAdd(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.scaledSeconds();
	const float delay = arguments.seconds();
	const Vec2 way = arguments.place();
	if(!node)
		return;
	// Reckoned from where the node is now, before the delay; what moves it in between doesn't
	// shift the target.
	const Vec2 target = node->position() + ViewHelper::getScalePos(way.x, way.y);
	if(seconds <= 0)
		return node->setPosition(target);
	animate(node, afterWait(delay, action::moveTo(seconds, target)));
}

void StoryStage::parseFlipImage(ScriptArguments& arguments)
{
	if(StoryActor* someone = actor(arguments.number()))
		someone->flip(arguments.flag());
}

// A hop, as if to begin to speak.
void StoryStage::parseTalkAction(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	if(!node)
		return;
	const Vec2 up = ViewHelper::getScalePos(0, 10);
	const float seconds = 0.1f * timeScale;
	// The two relative moves cancel out, so the node lands where it began, after 0.2 seconds at
	// timeScale 1.
	animate(node, action::sequence(action::moveBy(seconds, up), action::moveBy(seconds, up * -1)));
}

void StoryStage::parseSetAnchor(ScriptArguments& arguments)
{
	if(Node* node = object(arguments.number()))
		node->setAnchor({arguments.percent(), arguments.percent()});
}

// --- Any thing by its number

void StoryStage::parseSetZOrder(ScriptArguments& arguments)
{
	// Here 0 is a depth like any other, unlike in addToStage.
	if(Node* node = object(arguments.number()))
		node->setZ(arguments.number());
}

void StoryStage::parseSetVisible(ScriptArguments& arguments)
{
	if(Node* node = object(arguments.number()))
		node->setVisible(arguments.flag());
}

void StoryStage::parseSetPos(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const Vec2 place = arguments.place();
	const Vec2 anchor = {arguments.percent(), arguments.percent()};
	if(!node)
		return;
	// This comes before setOrigin, so that the node is placed with its new anchor.
	node->setAnchor(anchor);
	ViewHelper::setOrigin(node, place.x, place.y, true);
	if(const int z = arguments.number())
		node->setZ(z);
}

void StoryStage::parseSetAbsPos(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const Vec2 place = arguments.place();
	const float right = arguments.real();
	// The fraction of the height is dropped before the shift is added: 100.5, 80.7 with a shift of
	// 20, 5.5 gives 120.5, 85.5.
	if(node)
		ViewHelper::setCenter(node, place.x + right, std::trunc(place.y) + arguments.real());
}

void StoryStage::parseSetOpacity(ScriptArguments& arguments)
{
	if(Node* node = object(arguments.number()))
		node->setOpacity(arguments.number());
}
