/*
 * Shows a place's pictures on a band in the middle of the screen, then runs the talk that belongs
 * to it. The steps follow each other by timers: onStart, onFinishTitle, onDrawTalk; after that the
 * talk's own event closes the view. place_ is chosen in init and steers all of them, so init has
 * to come before onStartWithDelay.
 */
#include "SpTutorialView_Place.h"

#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "TalkParserView.h"
#include "ViewHelper.h"

namespace {
constexpr int stageTag = 1;
constexpr float bandWidth = 200;
// Shared by the band's shade and the later veil, so the talk gets the same darkness as the
// pictures had.
constexpr int dimmed = 128;

struct PlacePicture
{
	// The file behind "Images/tutorial/tuto_place_"; empty for none.
	std::string_view name;
	Size size;
	// Its middle, counted from the screen's.
	Vec2 offset;
};
}

struct SpTutorialView_Place::Place
{
	std::string_view name;
	PlacePicture pictures[2];
	// Has to outlast the pictures. Two of them start at 0.5 and 1.0 seconds and are complete at
	// 1.5; a single one is complete at 1.0, so 2 seconds are enough for it.
	float titleSeconds = 2.5f;
};

const SpTutorialView_Place::Place SpTutorialView_Place::places[4] = {
	{"home", {{"kyoto", {90, 180}, {50, 100}}, {"jinja", {100, 350}, {-50, -50}}}},
	{"shopping", {{"jinja", {100, 350}, {50, 50}}, {"suzu", {100, 350}, {-50, -50}}}},
	{"creation2", {{"jinja", {100, 350}, {50, 50}}, {"ima", {100, 180}, {-50, -100}}}},
	{"hounou2", {{"hounou", {190, 360}, {0, 0}}}, 2},
};

bool SpTutorialView_Place::init(const Options& options)
{
	// Points into the static table, so it stays valid after the options are gone.
	place_ = firstOf(places, [&](const Place& one) { return one.name == options.place; });
	return true;
}

void SpTutorialView_Place::onStartWithDelay(float delay)
{
	// Without a place there is nothing to show, and the view closes as if the talk were over.
	after(delay, [this] { place_ ? onStart() : onFinishTalk(); });
}

void SpTutorialView_Place::onStart()
{
	const Size band = {bandWidth, ScreenPlaces::getScreenTop()};
	// Everything of the title hangs below this one node, so onFinishTitle can fade it away by its
	// tag.
	Node* stage = add(ViewHelper::createBaseLayer(), ownZ, stageTag);
	Node* clip = putInto(*stage, {.view = GameViewUtil::createClipImage("Images/util/simple_white_poly.png", band),
									 .centre = {160, ScreenPlaces::middle()}});
	Node* shade = putInto(*stage, {.picture = "Images/util/simple_white_poly.png",
									  .size = band,
									  .centre = {160, ScreenPlaces::middle()},
									  .colour = black,
									  .opacity = 0});
	fadeTo(shade, dimmed, {.seconds = 0.3f});
	fadeIn(putInto(*clip, {.view = create<SakuraBgHView>({.speed = 0.1f}), .opacity = 0}),
		{.seconds = 0.4f, .delay = 0.2f});

	float delay = 0.5f;
	for(const PlacePicture& picture : place_->pictures)
	{
		// A place with one picture leaves its second entry empty; it takes up no time either.
		if(picture.name.empty())
			continue;
		const std::string path = "Images/tutorial/tuto_place_" + std::string(picture.name) + ".png";
		Node* card = putInto(*stage, {.picture = path,
										 .size = picture.size,
										 .centre = Vec2{160, ScreenPlaces::middle()} + picture.offset,
										 .opacity = 0});
		fadeIn(card, {.seconds = 0.5f, .delay = delay});
		// Each picture starts when the one before has fully appeared.
		delay += 0.5f;
	}
	after(place_->titleSeconds, [this] { onFinishTitle(); });
}

void SpTutorialView_Place::onFinishTitle()
{
	fadeAway(child(stageTag), {.seconds = 0.3f});
	veil(black, dimmed, {.seconds = 0.5f});
	// The talk starts once the stage has faded, while the veil still has 0.2 seconds to go.
	after(0.3f, [this] { onDrawTalk(); });
}

void SpTutorialView_Place::onDrawTalk()
{
	// For "home" this is "tutorial/tuto_home.vocht". The view passes itself along to hear how the
	// talk ends.
	add(create<TalkParserView>({.talkEventId = "tutorial/tuto_" + std::string(place_->name) + ".vocht",
								   .firstDelay = 0.2f,
								   .isRemoveByParent = true,
								   .basePosY = ScreenPlaces::middle() + 40},
		this));
}

void SpTutorialView_Place::eventFromView(std::string_view event, const Data& data)
{
	// A talk that can't be read must not lock the game.
	static const Heard<SpTutorialView_Place> events[] = {
		{TalkParserView::finished, &SpTutorialView_Place::onFinishTalk},
		{TalkParserView::invalid, &SpTutorialView_Place::onFinishTalk},
	};
	hear(*this, events, event, data);
}
