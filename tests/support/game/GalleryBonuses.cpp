/*
 * Shows the bonuses of a companion, one view to a page, with the sheet's number as the
 * companion's. A GalleryPage holds a plain function pointer that takes only the page and a number,
 * so whatever else differs, such as the part, the kind or the viewer, is a template argument. Each
 * variant is thus a function of its own with its own name in the table.
 */
#include "BonusChibiViewer.h"
#include "BonusHomeMsgView.h"
#include "BonusResultView_Image.h"
#include "BonusResultView_KtDic.h"
#include "BonusResultView_Voice.h"
#include "BonusTableView.h"
#include "Gallery.h"

#include <array>

// All by the companion.
namespace {
template <int part>
void bonuses(Gallery& page, int charaId)
{
	page.add(create<BonusTableView>({.charaId = charaId, .part = part}, &page));
}

template <class Viewer, int kind>
void bonus(Gallery& page, int charaId)
{
	// Shows the first bonus that has both the wanted kind and this companion as its owner, then
	// stops. Without a match the page stays empty.
	for(const BONUS_MASTER_DATA& bonus : BONUS_MASTER_DATA::load(charaId, 0))
		if(bonus.kind == kind && bonus.charaId == charaId)
		{
			page.add(create<Viewer>({.objInfo = bonus}, &page));
			return;
		}
}

template <int worldLine>
void dictionary(Gallery& page, int charaId)
{
	page.add(create<BonusResultView_KtDic>({.charaId = charaId, .wl = worldLine}, &page));
}

template <int range>
void sayings(Gallery& page, int charaId)
{
	page.add(create<BonusHomeMsgView>({.charaId = charaId, .range = range}, &page));
}

void chibi(Gallery& page, int charaId)
{
	page.add(create<BonusChibiViewer>({.charaId = charaId}, &page));
}

using Bonus = BONUS_MASTER_DATA;
// The array's length is deduced, so a page is added by its entry alone.
constexpr std::array pages = {GalleryPage{"bonuses", bonuses<0>}, GalleryPage{"bonuses-2", bonuses<1>},
	GalleryPage{"bonus-voice", bonus<BonusResultView_Voice, Bonus::Voice>},
	GalleryPage{"bonus-title", bonus<BonusResultView_Voice, Bonus::TitleCall>},
	GalleryPage{"bonus-whole", bonus<BonusResultView_Image, Bonus::WholeImage>},
	GalleryPage{"bonus-rough", bonus<BonusResultView_Image, Bonus::RoughImage>},
	GalleryPage{"bonus-icon", bonus<BonusResultView_Image, Bonus::ChibiIcon>},
	GalleryPage{"bonus-cards", dictionary<0>}, GalleryPage{"bonus-cards-2", dictionary<1>},
	GalleryPage{"bonus-home", sayings<1>}, GalleryPage{"bonus-home-4", sayings<4>}, GalleryPage{"bonus-chibi", chibi}};
}

std::span<const GalleryPage> galleryBonuses()
{
	return pages;
}
