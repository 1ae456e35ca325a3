/*
 * After a short wait, draws a strip with petals and two columns of vertical writing, the kind of
 * tale and its title. When it has been shown for 2.5 seconds it tells done and then fades away, so
 * whoever waits for done can go on while the card still clears.
 */
#include "MtgJingleAnimView.h"

#include "GameViewUtil.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"
#include "VantoStringParser.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
constexpr std::string_view strip = "Images/util/simple_white_poly.png";
constexpr float stripWidth = 140;
constexpr float showing = 2.5f;

enum Layer
{
	StripZ = 5,
	PetalsZ,
	WordsZ,
};
}

bool MtgJingleAnimView::init(const Options& options)
{
	// The options are copied into the callback, as the caller's own may be gone after 1.2 seconds.
	after(1.2f, [this, options] { drawCard(options); });
	return true;
}

void MtgJingleAnimView::drawCard(const Options& options)
{
	const float top = ScreenPlaces::getScreenTop();
	reveal({.picture = strip, .size = {stripWidth, top}, .origin = {-1, top}, .colour = black, .z = StripZ});
	reveal({.picture = "Images/common/fude/fude_pattern5.png",
		.size = {top, 14},
		.centre = {stripWidth - 1, top / 2},
		.colour = black,
		.rotation = 90,
		.z = StripZ});
	const auto clip = GameViewUtil::createClipImage(strip, {stripWidth, top});
	clip->add(create<SakuraBgHView>({.speed = 0.1f}));
	reveal({.view = clip, .origin = {0, top}, .z = PetalsZ});

	writeDown(options.jingleType == ZodiacTale ? "ゾルム語り" : "お茶語り", {100, top / 2 + 40}, 1.3f, 0.1f);
	// The long-vowel dash lies flat in a row but stands upright in a column, so it is exchanged
	// before the letters are stacked.
	writeDown(VantoStringParser::replaceSomeChara(options.mtgTitle, "ー", "┃"), {43, top / 2}, 1.8f, 0.9f);
	after(showing, [this] {
		tell(done);
		fadeAway(this, {.seconds = 0.3f});
	});
}

void MtgJingleAnimView::writeDown(std::string_view text, Vec2 middle, float scale, float delay)
{
	Node* words = reveal({.text = VantoUtil::createVerticalJPString(text),
							 .font = fonts::styled,
							 .fontScale = scale,
							 .centre = middle,
							 .z = WordsZ},
		{.delay = delay});
	ViewHelper::fitIntoHeight(words, ScreenPlaces::getScreenTop() - 20);
}
