/*
 * Finds a letter in a font's data, cuts its rectangle out of the page and works out its size, turn
 * and shift for a square cell. `placeIn` then applies size and shift to the sprite.
 */
#include "FontLetter.h"

#include "SpFontManager.h"
#include "VantoStringParser.h"
#include "ViewHelper.h"

namespace {
constexpr float smallLetter = 0.7f;
constexpr float turnedLetter = 0.9f;
}

FontLetter FontLetter::cut(std::string_view fontFile, std::string_view letter, float cellSize, bool isVertical)
{
	FontLetter cut;
	const SP_FONT_DATA& font = SpFontManager::sharedManager().getBmFontData(fontFile);
	const auto found = font.letters.find(letter);
	// Sides of 0 are refused as well, since the cell's size is divided by the longer one below.
	if(found == font.letters.end() || found->second.width <= 0 || found->second.height <= 0)
		return cut;
	const Ref<Texture> page =
		TextureCache::shared().load(VantoStringParser::replaceSomeChara(fontFile, ".fnt", ".png"));
	if(!page)
		return cut;

	cut.rect = found->second;
	cut.sprite = create<Sprite>(page);
	cut.sprite->setTextureRect(cut.rect);
	// The longer side fills the cell: 40 by 20 in a cell of 20 gives 0.5, so 20 by 10, or 14 by 7
	// for a small letter.
	float factor = cellSize / std::max(cut.rect.width, cut.rect.height);
	if(SpFontManager::checkIsSmallLetter(letter))
	{
		factor *= smallLetter;
		if(!isVertical)
			cut.offset.y = -0.1f * cellSize;
	}
	if(isVertical && SpFontManager::checkIsVerticalRotateLetter(letter))
	{
		factor *= turnedLetter;
		cut.sprite->setRotation(-90);
	}
	cut.size = cut.rect.size() * factor;
	return cut;
}

void FontLetter::placeIn(Vec2 cellCentre) const
{
	ViewHelper::setScale(sprite.get(), size.width, size.height);
	ViewHelper::setCenter(sprite.get(), cellCentre.x + offset.x, cellCentre.y + offset.y);
}
