/*
 * Pages through one half of what a companion says in one world line, while the portrait's eyes and
 * mouth follow each line. init loads the phrases for the range and builds the portrait, the window
 * and the page label before it draws the first page. A touch either replays the voice or moves
 * page_ on and draws again.
 */
#include "BonusHomeMsgView.h"

#include "CharaDetailCharaView.h"
#include "CharaDetailPhraseView.h"
#include "ScreenPlaces.h"
#include "WorldLine.h"

#include <algorithm>
#include <array>

namespace {
struct Range
{
	std::string_view title;
	std::string_view background;
	int worldLine = 0;
	bool isSecondHalf = false;
};
constexpr std::string_view shrine = "zul_data/Images/event/bg/bg_jinja_keidai_noon.jpg";
constexpr std::string_view village = "zul_data/Images/event/bg/bg_inaka_mura2.jpg";
constexpr std::array ranges = {
	Range{"第一部前半", shrine, WorldLine::Kyoto, false},
	Range{"第一部後半", shrine, WorldLine::Kyoto, true},
	Range{"第二部前半", village, WorldLine::Heian, false},
	Range{"第二部後半", village, WorldLine::Heian, true},
};

const Range& rangeOf(int number)
{
	// Numbers outside 1 to 4 take the nearest entry, so 0 gives the first and 7 the fourth.
	return ranges[static_cast<size_t>(std::clamp<int>(number, 1, ranges.size()) - 1)];
}
}

bool BonusHomeMsgView::init(const Options& options)
{
	range_ = options.range;
	put({.picture = rangeOf(range_).background,
		.size = ScreenPlaces::conver320_568(),
		.centre = {160, ScreenPlaces::middle()},
		.colour = {180, 180, 180}});
	portrait_ = add(create<CharaDetailCharaView>({.charaId = options.charaId}));
	loadPhraseMaster(options);
	window_ = add(create<CharaDetailPhraseView>({.charaId = options.charaId}));
	addFooter();
	pageInfo_ = put<Label>({.text = " ", .fontSize = 15, .origin = {20, 30}, .colour = {255, 255, 200}});
	// Has to come after the portrait, the window and the page label, because it writes to all
	// three.
	drawMessage();
	appear();
	return true;
}

void BonusHomeMsgView::loadPhraseMaster(const Options& options)
{
	const Range& range = rangeOf(options.range);
	const auto all = CHARA_DETAIL_PHRASE_INFO::loadAll(options.charaId, range.worldLine);
	// With an odd count the second half gets the extra phrase: 7 are split into 3 and 4. A single
	// phrase belongs to the second half, and the first is then empty.
	const auto half = all.begin() + std::ssize(all) / 2;
	phrases_.assign(range.isSecondHalf ? half : all.begin(), range.isSecondHalf ? all.end() : half);
}

void BonusHomeMsgView::drawMessage()
{
	reDrawPageInfo();
	// Who has nothing to say stands there silently.
	if(phrases_.empty())
		return;
	const CHARA_DETAIL_PHRASE_INFO& phrase = phrases_[page_];
	window_->drawMessage(phrase, 0.1f);
	portrait_->setCharaEye(phrase.eyeState);
	portrait_->setCharaMouth(phrase.mouthState);
}

void BonusHomeMsgView::reDrawPageInfo()
{
	const size_t count = phrases_.size();
	// Pages are counted from 1 for the player. The minimum makes an empty list read "Page 0/0" and
	// not "Page 1/0".
	pageInfo_->setText(std::string(rangeOf(range_).title) + " Page " + std::to_string(std::min(page_ + 1, count)) +
					   "/" + std::to_string(count));
}

void BonusHomeMsgView::onTouchEnded(const Touch& touch)
{
	// Asked first, so that a touch on the replay button doesn't turn the page as well.
	if(window_->isReplayTouched(ScreenPlaces::getActualPosForTouch(touch)))
		return window_->onReplayVoice();
	// After the last page comes the first. With no phrases page_ stays 0, and drawMessage stops
	// before it would use it as an index.
	page_ = page_ + 1 < phrases_.size() ? page_ + 1 : 0;
	drawMessage();
}
