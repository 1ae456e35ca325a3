/*
 * Carries out the script commands that place, move and colour what is seen in a talk. carryOut
 * looks up the command's name in acts and calls its method, which takes the arguments one after
 * another, so the order of reading is the script's format. Pictures, characters and flash effects
 * hang in objects_ under their tags; emotion marks and the cover over the whole screen lie in
 * layers above. Movements that the script has to wait for go through block, which keeps busy_
 * above zero until their time is over.
 */
#include "MtgStage.h"

#include "CreationCalc.h"
#include "EventEmEffectView.h"
#include "GameViewUtil.h"
#include "KtMtgCharaView.h"
#include "MiniCharaFlashView.h"
#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

#include <algorithm>
#include <cmath>

namespace {
// From below to above. The tint lies under the objects, so it colours the room and not those who
// talk, while the cover lies over everything else.
enum Layers
{
	TintLayer = 1,
	CeilingLayer,
	ObjectLayer,
	BandLayer,
	MarkLayer,
	CoverLayer,
};
// A character's tag is 1000 plus its id, so 12 becomes 1012. Numbers for pictures and effects have
// to stay out of this range.
constexpr int characterTag = 1000;
constexpr int lastCharacterTag = 1999;
// From the foot of the wall up to the darkness above it, and down to the band.
constexpr float wallHeight = 160;
constexpr float floorHeight = 70;

enum Appearance
{
	Hidden = 0,
	FadesIn = 1,
};
}

// FIN and FOT share a method, as do FFI and FFO: the first argument gives the direction, not the
// name.
const ScriptAct<MtgStage> MtgStage::acts[] = {
	{"SPR", &MtgStage::parseImage},
	{"FIN", &MtgStage::parseFade},
	{"FOT", &MtgStage::parseFade},
	{"FAT", &MtgStage::parseFadeTo},
	{"FFL", &MtgStage::parseFadeFlush},
	{"MTO", &MtgStage::parseMoveImage},
	{"MAD", &MtgStage::parseMoveAdd},
	{"MAB", &MtgStage::parseBezierMove},
	{"STO", &MtgStage::parseScaleTo},
	{"RTO", &MtgStage::parseRotateTo},
	{"FLP", &MtgStage::parseFlipImage},
	{"TAC", &MtgStage::parseTalkAction},
	{"SEZ", &MtgStage::parseSetZOrder},
	{"SVI", &MtgStage::parseSetVisible},
	{"CHC", &MtgStage::parseChangeImageColor},
	{"RMT", &MtgStage::parseRemove},
	{"MTN", &MtgStage::parseCharaMotion},
	{"SCM", &MtgStage::parsePauseCharaMotion},
	{"CHH", &MtgStage::parseSetChibiCharaHead},
	{"CSH", &MtgStage::parseChangeCharaShadow},
	{"SST", &MtgStage::parseShadowState},
	{"CMC", &MtgStage::parseChangeModelColor},
	{"PFL", &MtgStage::parsePlayFlash},
	{"FFP", &MtgStage::parseFlipFlash},
	{"PPF", &MtgStage::parsePauseFlash},
	{"EME", &MtgStage::parseEmEffect},
	{"FFI", &MtgStage::parseFullFade},
	{"FFO", &MtgStage::parseFullFade},
	{"CLY", &MtgStage::parseColorlayer},
	{"CLC", &MtgStage::parseChangeColorlayer},
};

bool MtgStage::carryOut(const ScriptCommand& command)
{
	// The leading colons are needed, since the member of the same name hides the global template.
	return ::carryOut<MtgStage>(*this, acts, command);
}

bool MtgStage::init(const Options& options)
{
	// Just the address is kept, so the talk has to outlive the stage.
	talk_ = &options.talk;
	addCeiling();
	objects_ = add(ViewHelper::createBaseLayer(), ObjectLayer);
	addBand();
	marks_ = add(ViewHelper::createBaseLayer(), MarkLayer);
	cover_ = put({.view = GameViewUtil::createFadeMaskLayer(white), .visible = false, .z = CoverLayer});
	return true;
}

// The darkness above the room, which no tint reaches.
void MtgStage::addCeiling()
{
	const float top = ScreenPlaces::getScreenTop();
	const float ceiling = convertRoomPos({0, wallHeight}).y;
	put({darkness(top, ceiling, CeilingLayer), brushEdge(ceiling, CeilingLayer)});
}

void MtgStage::addBand()
{
	const float top = convertRoomPos({0, -floorHeight}).y;
	View* band = add(ViewHelper::createBaseLayer(), BandLayer);
	band->put({darkness(top, 0), brushEdge(top)});
	band->setOpacity(0);
	fadeIn(band, {.seconds = 0.3f});
}

// --- Movement

Vec2 MtgStage::convertRoomPos(Vec2 place)
{
	// x is taken as it is; y counts from the room's place, so that a script's height of 0 is the
	// foot of the wall.
	return place + Vec2{0, CreationCalc::getCreationRoomPos().y};
}

// Takes x and then y: braces are evaluated from left to right, which is not promised for the
// arguments of a call.
Vec2 MtgStage::place(ScriptArguments& arguments)
{
	return convertRoomPos({arguments.real(), arguments.real()});
}

// Starts a movement, or does nothing, not even block, when there is no such object. Without length
// and delay it is carried out within the call, so that the next command already finds the result.
// A blocking movement of 0.5 seconds after a delay of 0.3 holds the script for 0.8.
void MtgStage::change(Node* node, const Pace& pace, ActionPtr action)
{
	if(!node)
		return;
	if(pace.seconds <= 0 && pace.delay <= 0)
	{
		action->start(*node);
		action->step(*node, 0);
		return;
	}
	node->run(afterWait(pace.delay, std::move(action)));
	if(pace.blocks)
		block(pace.delay + pace.seconds);
}

// Counted here and not on what moves: that may be taken away in the middle of it.
void MtgStage::block(float seconds)
{
	// A count and not a flag, because movements overlap: when one of 0.5 seconds ends beside one
	// of 0.8, the count is still 1 and the stage stays busy.
	++busy_;
	after(seconds, [this] { --busy_; });
}

void MtgStage::parseFade(ScriptArguments& arguments)
{
	const int opacity = arguments.flag() ? 255 : 0;
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	const float delay = arguments.seconds();
	// Holds the script if it has a delay; a fade that begins at once lets the talk go on.
	change(node, {seconds, delay, delay > 0}, action::fadeTo(seconds, opacity));
}

void MtgStage::parseFadeTo(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	const float delay = arguments.seconds();
	change(node, {seconds, delay}, action::fadeTo(seconds, std::clamp(arguments.number(), 0, 255)));
}

void MtgStage::parseFadeFlush(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float delay = arguments.seconds();
	const float in = arguments.seconds();
	const float hold = arguments.seconds();
	const float out = arguments.seconds();
	// Starts from whatever opacity the object has now, and doesn't block the script.
	if(node)
		node->run(
			action::sequence(action::wait(delay), action::fadeTo(in, 255), action::wait(hold), action::fadeTo(out, 0)));
}

void MtgStage::parseMoveImage(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	// It stands there at once, or it is a journey with a beginning.
	const float delay = arguments.seconds() * (seconds > 0 ? 1.0f : 0.0f);
	// The delay had to be read even where it counts as nothing, because the place follows it in
	// the script.
	const Vec2 target = place(arguments);
	change(node, {seconds, delay, true}, action::moveTo(seconds, ViewHelper::getScalePos(target.x, target.y)));
}

void MtgStage::parseMoveAdd(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	const float delay = arguments.seconds() * (seconds > 0 ? 1.0f : 0.0f);
	// Read in a statement of its own: within one call the compiler may evaluate the arguments in
	// another order, and x and y would be exchanged.
	const float dx = arguments.real();
	change(node, {seconds, delay, true}, action::moveBy(seconds, ViewHelper::getScalePos(dx, arguments.real())));
}

void MtgStage::parseBezierMove(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	const float delay = arguments.seconds();
	const float dx = arguments.real();
	const Vec2 way = ViewHelper::getScalePos(dx, arguments.real());
	// In the same points as the way: a leap looks alike in every window.
	const Vec2 arc = ViewHelper::getScalePos(0, arguments.real());
	// The control points lie at 30 and 70 percent of the way, both lifted by the arc. A way of
	// (100, 0) with an arc of 40 gives (30, 40) and (70, 40), and the leap is 30 high at its
	// middle.
	change(node, {seconds, delay, true}, action::bezierBy(seconds, way * 0.3f + arc, way * 0.7f + arc, way));
}

void MtgStage::parseScaleTo(ScriptArguments& arguments)
{
	const int tag = arguments.number();
	const float seconds = arguments.seconds();
	// What was never placed with a scale shrinks to nothing.
	const Vec2 base = baseScales_[tag];
	// A share of the scale noted at placing, not of the present one: 50 percent and later 100
	// bring a picture back to its first size.
	const float x = base.x * arguments.percent();
	change(object(tag), {seconds}, action::scaleTo(seconds, x, base.y * arguments.percent()));
}

void MtgStage::parseRotateTo(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	const float seconds = arguments.seconds();
	change(node, {seconds}, action::rotateTo(seconds, arguments.real()));
}

// A hop, as if to begin to speak.
void MtgStage::parseTalkAction(ScriptArguments& arguments)
{
	const Vec2 up = ViewHelper::getScalePos(0, 10);
	// Two opposite steps of 0.1 seconds, so it lands where it stood.
	if(Node* node = object(arguments.number()))
		node->run(action::sequence(action::moveBy(0.1f, up), action::moveBy(0.1f, up * -1)));
}

// --- Things

void MtgStage::parseImage(ScriptArguments& arguments)
{
	const std::string path = entryOf(talk_->pictures, arguments.number());
	const Vec2 centre = place(arguments);
	const Size size = {arguments.real(), arguments.real()};
	const int tag = arguments.number();
	const int appearance = arguments.number();
	const int z = arguments.number();
	if(path.empty())
		return;
	Node* picture =
		objects_->put({.picture = path, .size = size, .centre = {centre.x, std::trunc(centre.y)}, .tag = tag});
	if(z)
		picture->setZ(z);
	// Noted after put, which has fitted the picture to its size; parseScaleTo reckons from this.
	baseScales_[tag] = picture->scale();
	// Hidden waits for a later fade, FadesIn comes right now, and with another number the picture
	// is seen at once.
	if(appearance == Hidden || appearance == FadesIn)
		picture->setOpacity(0);
	if(appearance == FadesIn)
		fadeIn(picture);
}

void MtgStage::parseFlipImage(ScriptArguments& arguments)
{
	const int tag = arguments.number();
	const bool flipped = arguments.flag();
	// A character is turned by its own method; of the other things, just sprites can be mirrored.
	if(KtMtgCharaView* someone = actor(tag))
		someone->flipChara(flipped);
	else if(auto* picture = dynamic_cast<Sprite*>(object(tag)))
		picture->setFlippedX(flipped);
}

void MtgStage::parseSetZOrder(ScriptArguments& arguments)
{
	if(Node* node = object(arguments.number()))
		node->setZ(arguments.number());
}

void MtgStage::parseSetVisible(ScriptArguments& arguments)
{
	if(Node* node = object(arguments.number()))
		node->setVisible(arguments.flag());
}

void MtgStage::parseChangeImageColor(ScriptArguments& arguments)
{
	const int tag = arguments.number();
	Node* node = object(tag);
	if(!node)
		return;
	const Colour colour = arguments.colour();
	if(KtMtgCharaView* someone = actor(tag))
		someone->setGlobalColor(colour);
	else
		node->setColour(colour);
	node->setOpacity(arguments.number());
}

void MtgStage::parseRemove(ScriptArguments& arguments)
{
	Node* node = object(arguments.number());
	if(!node)
		return;
	if(!arguments.flag())
		return node->remove();
	// The number is free for the next one at once.
	node->setTag(noTag);
	fadeAway(node, {.seconds = 0.1f});
}

// --- Those who talk

KtMtgCharaView* MtgStage::actor(int tag) const
{
	// Null for tags out of the range, which lets parseFlipImage and parseChangeImageColor tell
	// characters from pictures.
	return tag >= characterTag && tag <= lastCharacterTag ? objects_->child<KtMtgCharaView>(tag) : nullptr;
}

KtMtgCharaView* MtgStage::chara(int charaId) const
{
	// Id 0 stands for the speaker. Methods that call actor directly don't have this short form.
	return actor(characterTag + (charaId ? charaId : speaker));
}

KtMtgCharaView* MtgStage::createChara(int charaId, const MTG_DEF_CHARA_INFO& info)
{
	const int tag = characterTag + charaId;
	// One figure for each character: a second call replaces the first, so a pointer to the old one
	// must not be kept.
	objects_->removeChild(tag);
	KtMtgCharaView* someone = objects_->add(create<KtMtgCharaView>({.charaId = charaId}), info.zOrder, tag);
	someone->setPos(convertRoomPos(info.pos));
	if(info.firstMotion)
		someone->setMotion(info.firstMotion);
	if(info.isFlipped)
		someone->flipChara(true);
	// Noted before the talk's charaScale is multiplied in, so the base is the figure's own scale.
	const Vec2 scale = baseScales_[tag] = someone->scale();
	someone->setScale(scale.x * talk_->charaScale, scale.y * talk_->charaScale);
	return someone;
}

void MtgStage::parseCharaMotion(ScriptArguments& arguments)
{
	KtMtgCharaView* someone = chara(arguments.number());
	const int motion = arguments.number();
	const float delay = arguments.seconds();
	const bool loops = arguments.number() == 1;
	if(!someone)
		return;
	someone->setPlaySpeed(arguments.percent());
	if(delay > 0)
		someone->setMotionWithDelay(motion, delay);
	else
		someone->setMotion(motion);
	someone->setLoopState(loops);
	// Of the motions, just the hop holds up the script, for 0.2 seconds.
	if(motion == MiniCharaFlashView::Hop)
		block(0.2f);
}

void MtgStage::parsePauseCharaMotion(ScriptArguments& arguments)
{
	if(KtMtgCharaView* someone = actor(characterTag + arguments.number()))
		someone->setPauseState(arguments.flag());
}

void MtgStage::parseSetChibiCharaHead(ScriptArguments& arguments)
{
	if(KtMtgCharaView* someone = chara(arguments.number()))
		someone->setHead(arguments.number());
}

void MtgStage::parseChangeCharaShadow(ScriptArguments& arguments)
{
	KtMtgCharaView* someone = actor(characterTag + arguments.number());
	const Vec2 offset = {arguments.real(), arguments.real()};
	if(someone)
		someone->changeShadow(offset, {arguments.percent(), arguments.percent()});
}

void MtgStage::parseShadowState(ScriptArguments& arguments)
{
	if(KtMtgCharaView* someone = actor(characterTag + arguments.number()))
		someone->shadowState(arguments.number() == 1);
}

void MtgStage::parseChangeModelColor(ScriptArguments& arguments)
{
	if(KtMtgCharaView* someone = chara(arguments.number()))
	{
		const Colour colour = arguments.colour();
		someone->setFaceEftColor(colour, std::clamp(arguments.number(), 0, 255));
	}
}

// --- Effects

void MtgStage::parsePlayFlash(ScriptArguments& arguments)
{
	const std::string path = entryOf(talk_->animations, arguments.number());
	const Vec2 centre = place(arguments);
	const Vec2 scale = {arguments.percent(), arguments.percent()};
	const float speed = arguments.percent();
	const float delay = arguments.seconds();
	const int z = arguments.number();
	const int tag = arguments.number();
	if(path.empty())
		return;
	// The script's number becomes both the effect's id and its tag; parseFlipFlash and
	// parsePauseFlash find the effect by the tag.
	const auto effect = create<SimpleFlashEffectView>({.filePath = path, .id = tag});
	effect->setEffectScaleXY(ViewHelper::getScalePos(scale.x, scale.y));
	effect->setEffectSpeed(speed);
	if(arguments.flag())
	{
		effect->loopMode = SimpleFlashEffectView::Repeat;
		effect->loopSection = "eft1";
	}
	ViewHelper::setCenter(effect.get(), centre.x, std::trunc(centre.y));
	objects_->add(effect, z ? z : ownZ, tag);
	effect->playDefault(delay);
}

void MtgStage::parseFlipFlash(ScriptArguments& arguments)
{
	if(auto* effect = objects_->child<SimpleFlashEffectView>(arguments.number()))
		effect->setFlip(arguments.flag());
}

void MtgStage::parsePauseFlash(ScriptArguments& arguments)
{
	auto* effect = objects_->child<SimpleFlashEffectView>(arguments.number());
	if(!effect)
		return;
	if(arguments.number() == 1)
		effect->pauseEffect();
	else
		effect->resumeEffect();
}

void MtgStage::parseEmEffect(ScriptArguments& arguments)
{
	EventEmEffectView::Options options = {.emType = arguments.number()};
	const Vec2 centre = place(arguments);
	options.scale = arguments.percent();
	options.delay = arguments.seconds();
	options.directionIsLeft = arguments.flag();
	// In marks_, which lies over the band, so that the darkness below doesn't cover it.
	marks_->put({.view = create<EventEmEffectView>(options), .centre = centre});
}

void MtgStage::parseFullFade(ScriptArguments& arguments)
{
	enum CoverColour
	{
		Black = 1,
		Red = 2,
	};
	const bool appears = arguments.flag();
	const int colour = arguments.number();
	const float seconds = arguments.seconds();
	// As long as the fade itself.
	const float delay = arguments.flag() ? seconds : 0;
	const int opacity = std::clamp(arguments.number(), 0, 255);
	cover_->setColour(colour == Black ? black : colour == Red ? ::Colour{255, 0, 0} : white);
	// A cover that appears must be visible before it fades in; one that goes stays visible until
	// the end of its fade, when the callback hides it.
	if(appears || seconds <= 0)
		cover_->setVisible(appears);
	if(seconds <= 0)
		return cover_->setOpacity(appears ? 255 : 0);
	if(appears)
		cover_->setOpacity(0);
	// An opacity of 0 in the script stands for a full cover, 255.
	const int target = !appears ? 0 : opacity ? opacity : 255;
	fadeTo(cover_, target, {.seconds = seconds, .delay = delay, .then = [=, this] { cover_->setVisible(appears); }});
	// The wait before the fade counts too: a fade of 0.5 seconds with the delay flag holds the
	// script for 1 second.
	block(delay + seconds);
}

void MtgStage::parseColorlayer(ScriptArguments& arguments)
{
	if(Node* before = child(TintLayer))
	{
		// The tag is given up first, so that child(TintLayer) finds the new tint while the old one
		// is still fading.
		before->setTag(noTag);
		fadeAway(before);
	}
	const Colour colour = arguments.colour();
	const int opacity = arguments.number();
	// The colour of no colour: a veil over the room instead.
	if(colour == ::Colour{1, 1, 1} && opacity == 1)
		reveal({.picture = "zul_data/Images/event/items/evt_item_bad_filter.png",
			.size = {320, 320},
			.origin = convertRoomPos({0, 162}),
			.tag = TintLayer,
			.z = TintLayer});
	else
		fadeTo(add(GameViewUtil::createFadeMaskLayer(colour, 0), TintLayer, TintLayer), opacity);
}

void MtgStage::parseChangeColorlayer(ScriptArguments& arguments)
{
	// Hides or shows the tint without removing it, so its colour and opacity are still there when
	// it comes back.
	if(Node* tint = child(TintLayer))
		tint->setVisible(arguments.flag());
}
