/*
 * Builds the scenery of the home and keeps it moving. creteBgObject turns a type number into an
 * object, and built calls its init, which sets the size and puts the pictures. Lights and fires
 * then animate themselves: by endless actions, by a step at each update, or by functions that
 * schedule their own next call. Flocks of birds follow tables instead: when a section of their
 * effect ends, eventFromView looks up the next.
 */
#include "HomeBgObjects.h"

#include "GameViewUtil.h"
#include "HomeCalc.h"
#include "Random.h"
#include "SimpleFlashEffectView.h"
#include "ViewHelper.h"

#include <algorithm>

namespace {
// Each step names the section that has ended, the one that follows, the one that follows from the
// fourth time on, and whether it follows without a pause. Here loop2 leads only to itself, so
// these birds never leave it.
constexpr Home_Bg_Flock::Flock hoppingBirds = {"home/home_birds_jump/birds_jump.sam", {144.5f, 96},
	{{{"eft1", "loop", "loop"}, {"loop", "jump1", "loop"}, {"jump1", "loop2", "loop2", true},
		{"loop2", "loop2", "loop2"}}}};
// A full round is eft1, loop1, jump_go, loop2 four times, jump_back, loop3, and then eft1 again,
// which clears the counts.
constexpr Home_Bg_Flock::Flock flyingBirds = {"home/home_birds_loop/birds_loop.sam", {75, 139},
	{{{"eft1", "loop1", "loop1"}, {"loop1", "jump_go", "loop1"}, {"jump_go", "loop2", "loop2", true},
		{"loop2", "loop2", "jump_back"}, {"jump_back", "loop3", "loop3", true}, {"loop3", "eft1", "eft1"}}}};

// Of fires between two flickers.
constexpr int lanternLight = 128;
constexpr int gateLight = 60;

// Light that rises from the ground and fades, again and again.
void riseForEver(Node* light)
{
	// The start is read once, so the light has to be in place before the call. A round lasts two
	// seconds, and the light jumps back while its opacity is 0, so the jump isn't seen.
	constexpr int brightest = 220;
	light->run(action::forever(
		action::sequence(action::call([light, start = light->position()] { light->setPosition(start); }),
			action::together(action::sequence(action::fadeTo(1, brightest), action::fadeTo(1, 0)),
				action::moveBy(2, ViewHelper::getScalePos(0, 10))))));
}

// Brighter and larger for a moment, and then as before.
void flicker(Node* fire, int dim, float seconds, float delay = 0)
{
	// dim has to be the opacity at which the fire rests, as the fade ends there. After the delay
	// the fade takes twice the given seconds.
	constexpr int bright = 160;
	constexpr float larger = 1.1f;
	runAfter(fire, delay,
		action::together(action::sequence(action::fadeTo(seconds, bright), action::fadeTo(seconds, dim)),
			GameViewUtil::createBounceScaleAnim({1, 1}, larger, seconds)));
}

// init is called through the base type, so an object's own init has to override that of
// Home_Bg_ObjBase.
template <class Object>
Ref<Home_Bg_ObjBase> built(Object* object, Size size)
{
	const Ref<Home_Bg_ObjBase> made(object);
	made->init(size);
	return made;
}
}

// An unknown type gives an empty Ref, which the caller has to expect.
Ref<Home_Bg_ObjBase> Home_Bg_ObjBase::creteBgObject(int objType)
{
	switch(objType)
	{
	case 1:
		return built(new Home_Bg_SimpleImage("home_keijiban.png"), {64, 64});
	case 2:
		return built(new Home_Bg_Purchase, {100, 195});
	case 3:
		return built(new Home_Bg_SimpleImage(""), {});
	case 4:
		return built(new Home_Bg_Dojo, {170, 240});
	case 5:
		return built(new Home_Bg_Flock(hoppingBirds), {170, 240});
	case 6:
		return built(new Home_Bg_Flock(flyingBirds), {170, 240});
	case 7:
		return built(new Home_Bg_SimpleImage("home_shigemi.png"), {48, 150});
	case 8:
		return built(new Home_Bg_SimpleImage("home_bottom_floor.png"), {320, 205});
	case 9:
		return built(new Home_Bg_HounouTemple, {160, 220});
	default:
		return {};
	}
}

bool Home_Bg_ObjBase::init(Size size)
{
	ViewHelper::setContentSize(this, size.width, size.height);
	return true;
}

void Home_Bg_ObjBase::setOriginPos(Vec2 place)
{
	ViewHelper::setOrigin(this, place.x, place.y);
}

bool Home_Bg_SimpleImage::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	if(!picture_.empty())
		put({.frame = picture_, .size = size, .origin = {0, size.height}});
	return true;
}

// --- The shop

int SlowGlow::step()
{
	// Counted from frame 0, 119 steps add 2 each and reach 238, the next 120 bring the opacity
	// down to 0, and the 240th starts again. The max is needed because the last step down would
	// give -2. Below frame 0 nothing changes. The end of the round is tested before the way down,
	// since it meets that condition too.
	constexpr int half = 120;
	const int before = frame_++;
	if(frame_ >= 0 && frame_ < half)
		opacity_ += 2;
	else if(before >= 2 * half - 1)
		frame_ = opacity_ = 0;
	else if(before >= half - 1)
		opacity_ = std::max(opacity_ - 2, 0);
	return opacity_;
}

bool Home_Bg_Purchase::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	light_ = SlowGlow(10 + Random::next() % 10);
	put({.frame = "home_building_kakin.png", .size = size, .origin = {0, size.height}});
	glow_ = put({.frame = "home_building_kakin_fire.png", .size = {100, 100}, .centre = {40, 78}, .opacity = 0});
	// Comes last because update needs glow_.
	setUpdating(true);
	return true;
}

void Home_Bg_Purchase::update()
{
	glow_->setOpacity(light_.step());
}

// --- The hall and the temple

bool Home_Bg_Dojo::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	put({
		{.frame = "home_building_dojo.png", .size = size, .origin = {0, size.height}},
		{.frame = "home_chochin.png", .size = {22, 40}, .origin = {24, 100}, .anchor = {0.5f, 1}},
	});
	fire_ = put({.frame = "home_building_leave_fire.png",
		.size = {28, 35},
		.centre = {24, 75},
		.opacity = lanternLight,
		.flippedX = true});
	startChochinAnim();
	return true;
}

void Home_Bg_Dojo::startChochinAnim()
{
	// A flicker fades for one second in all, so it's over before the next starts after two.
	constexpr float interval = 2;
	flicker(fire_, lanternLight, 0.5f);
	after(interval, [this] { startChochinAnim(); });
}

bool Home_Bg_HounouTemple::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	riseForEver(put({.frame = "home_building_hn_eft.png",
		.size = {134, 234},
		.origin = {96, -20},
		.anchor = {0.5f, 0},
		.colour = {255, 255, 230},
		.opacity = 0}));
	put({.frame = "home_building_material2.png", .size = size, .origin = {0, size.height}});
	return true;
}

bool Home_Bg_LeaveGate::init(Size size)
{
	constexpr Colour warm = {255, 255, 128};
	constexpr Size flame = {40, 35};
	Home_Bg_ObjBase::init(size);
	const Vec2 foot = {0.72f * size.width, 25};
	put({
		{.frame = "home_building_leave.png", .size = size, .origin = {0, size.height}},
		{.frame = "home_obj_leaf.png", .size = {25, 30}, .centre = foot},
		{.frame = "home_obj_leaf.png", .size = {25, 30}, .centre = foot + Vec2{14, -4}},
	});
	constexpr std::array<Vec2, 2> hearths = {{{45, 100}, {110, 74}}};
	// Two flames lie on each hearth, but fires_ keeps only the second. That one flickers while the
	// first stays at 60.
	for(size_t i = 0; i < hearths.size(); ++i)
		for(int layer = 0; layer < 2; ++layer)
			fires_[i] = put(
				{.frame = "home_building_leave_fire.png", .size = flame, .centre = hearths[i], .opacity = gateLight});
	riseForEver(put({.frame = StaticEffects::getEftImagePath(9),
		.size = {160, 160},
		.origin = {0.4f * size.width, 0},
		.anchor = {0.5f, 0},
		.colour = warm,
		.opacity = 0}));
	after(1, [this] { startFireAnim(); });
	return true;
}

void Home_Bg_LeaveGate::startFireAnim()
{
	// Delays run from 0.1 to 0.3 seconds and a fade takes 0.8, so the fires are at rest by 1.1.
	// The next round comes after 1 second at the earliest and its fires start 0.1 later, so the
	// fades don't overlap.
	const auto tenths = [](int range) { return 0.1f * static_cast<float>(Random::next() % range); };
	for(Node* fire : fires_)
		flicker(fire, gateLight, 0.4f, 0.1f + tenths(3));
	after(1 + tenths(5), [this] { startFireAnim(); });
}

// --- Birds

bool Home_Bg_Bird::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	put({.frame = "home_bird_1.png", .size = size, .centre = {size.width / 2, size.height / 2}});
	return true;
}

void Home_Bg_Bird::initBird()
{
	ViewHelper::setCenter(this, 210 + Random::next() % 10, HomeCalc::getBgObjBaseY() - 55);
}

bool Home_Bg_Flock::init(Size size)
{
	Home_Bg_ObjBase::init(size);
	const auto birds = create<SimpleFlashEffectView>({.filePath = flock_.file, .id = 1}, this);
	birds->setEffectScale(ViewHelper::getScalePosX(1));
	put({.view = birds, .centre = flock_.place});
	birds->playDefault(0);
	return true;
}

void Home_Bg_Flock::eventFromView(std::string_view event, const Data& data)
{
	constexpr int often = 3;
	if(event != SimpleFlashEffectView::finished)
		return;
	SimpleFlashEffectView* birds = all<SimpleFlashEffectView>().front().get();
	const std::string section = data.texts()[1];
	for(size_t i = 0; i < flock_.steps.size(); ++i)
	{
		const Step& step = flock_.steps[i];
		if(step.section != section)
			continue;
		// The count is compared before it grows: the first three ends take next, and from the
		// fourth on it's afterThree.
		const std::string_view next = counts_[i]++ < often ? step.next : step.afterThree;
		if(next == "eft1")
			counts_ = {};
		if(step.isAtOnce)
			return birds->playSection(next);
		// Without isAtOnce the birds rest for 1 to 1.9 seconds before the next section.
		birds->pauseEffect();
		return birds->playSectionAfterDelay(1 + 0.1f * static_cast<float>(Random::next() % 10), next);
	}
}
