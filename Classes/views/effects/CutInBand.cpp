/*
 * Draws a brush stroke with petals and, letter by letter, a title above it; addSpeaker then fills
 * the inside that addTo returned.
 */
#include "CutInBand.h"

#include "FullCharaView.h"
#include "GameViewUtil.h"
#include "VantoUtil.h"
#include "ViewHelper.h"

namespace {
// The stroke's inside, and the picture in it.
constexpr int insideTag = 1;
// The same number as insideTag does no harm, as each is looked up under a different parent.
constexpr int barTag = 1;
}

float CutInBand::height() const
{
	return GameViewUtil::getCutInSizeH(sizeClass);
}

Node* CutInBand::addTo(View& view) const
{
	// The title goes into the view instead, since it stands above the stroke and the inside would
	// cut it off. Its third letter has i = 2: x 110, 5 points lower than the first, after 0.3 s.
	Node* inside = GameViewUtil::drawCutInFudeLine(&view, sizeClass, middle, true, true, 0)->child(insideTag);
	if(stroke)
		inside->child(barTag)->setColour(*stroke);
	GameViewUtil::addCutInFudeLineDeco(inside, 1, sizeClass, petals, 0);
	float i = 0;
	for(const std::string& letter : VantoUtil::createSeparatedMultiStr(title))
	{
		view.reveal({.text = letter,
						.font = fonts::styled,
						.fontScale = 2,
						.origin = {10 + 50 * i, middle + height() / 2 + 32 - 2.5f * i},
						.anchor = {0, 0.5f},
						.colour = titleColour,
						.rotation = 3},
			{.seconds = 0.3f, .delay = 0.2f + 0.05f * i});
		++i;
	}
	return inside;
}

void CutInBand::addSpeaker(Node& inside, FullCharaView& portrait, Vec2 face, Colour colour, float seconds) const
{
	portrait.setPosForFaceCenter(face, {0.5f, 1}, false);
	portrait.keepFaceWithin({4, 0, 316, height()});
	portrait.setOpacity(0);
	inside.add(Ref<Node>(&portrait));
	fadeIn(&portrait, {.seconds = 0.1f, .delay = 0.1f});
	portrait.run(action::moveBy(seconds, ViewHelper::getScalePos(3, 0)));
	// Added after the portrait so that it covers and tints it.
	putInto(inside, {.picture = "Images/mtg/kt_detail_mask.png",
						.size = {320, height()},
						.origin = {0, height()},
						.colour = GameViewUtil::createAddColor(colour, -60)});
}
