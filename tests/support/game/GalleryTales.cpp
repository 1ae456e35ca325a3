/*
 * Gallery pages for the telling of tales: the actors, their speech bubbles, a line turning into a
 * card, a title and a tool. Positions are mostly reckoned from the top of the screen, so they
 * follow its height. The pages with a named number pass it to the view as motion, card, jingle
 * type or tool.
 */
#include "CharaManager.h"
#include "Gallery.h"
#include "GameViewUtil.h"
#include "KtGetInstAnimView.h"
#include "KtMtgCharaView.h"
#include "MtgJingleAnimView.h"
#include "MtgMessageView.h"
#include "SakuraBgHView.h"
#include "ScreenPlaces.h"

#include <array>

namespace {
// Each with the motion of that number.
void actors(Gallery& page, int motion)
{
	for(int charaId = 1; charaId <= 21; ++charaId)
	{
		const std::string name = CharaManager::getCharaNameFromId(charaId);
		// Not every number up to 21 need have a name; those without one are left out and take up
		// no cell.
		if(name.empty())
			continue;
		KtMtgCharaView* actor = page.put(create<KtMtgCharaView>({.charaId = charaId}), {100, 100}, name);
		actor->setMotion(motion);
		actor->onFadeIn(true);
	}
}

// Lines as they follow each other, the last one on top of the band.
void lines(Gallery& page, int)
{
	struct Line
	{
		int charaId = 0;
		bool isLeft = false;
		std::string_view text;
	};
	constexpr std::array said = {Line{1, true, "お茶が入りました。"}, Line{2, false, "おらの分、+大盛りで頼むべ。"},
		Line{5, true, "茶に大盛りはないだろう。+湯呑みがもう一つ+要るというなら話は別だが。"},
		Line{CharaManager::heroine, false, "じゃあ、丼で。"},
		Line{100, true, "一同、しばし丼を見た。+茶柱が三本、+並んで泳いでいる。+縁起がいいのか。"}};
	std::vector<MtgMessageView*> shown;
	for(const Line& line : said)
	{
		const auto bubble = create<MtgMessageView>(
			{.chatInfo = {.text = std::string(line.text), .charaId = line.charaId, .isLeft = line.isLeft}});
		// Every earlier bubble makes room by the height of the new one, so the first of the five
		// is moved four times. The new bubble joins the list only after this loop, or it would be
		// moved and marked as old itself.
		for(MtgMessageView* old : shown)
		{
			old->moveAsOld(-bubble->getHeight());
			old->setAsOld();
		}
		bubble->setPos({0, ScreenPlaces::getScreenTop() - 100});
		bubble->execAnim(0.1f);
		shown.push_back(page.add(bubble));
	}
}

// A line becomes the card of that number.
void captured(Gallery& page, int ktId)
{
	page.add(GameViewUtil::createFadeMaskLayer({70, 0, 0}, 160));
	page.add(create<SakuraBgHView>({.speed = 0.1f}));
	const auto line = create<MtgMessageView>(
		{.chatInfo = {.text = "なんだか今なら、+山でも動かせそうです。", .charaId = 1, .isLeft = true}, .ktId = ktId});
	line->setPos({0, ScreenPlaces::getScreenTop() / 2});
	line->execAnim(0);
	line->captureKt_Ready(0.3f);
	// Ready is called at once and Exec two seconds later, in that order. The callback takes a bare
	// pointer to the line on which the timer is set, not another Ref to it.
	page.add(line)->after(2, [bubble = line.get()] { bubble->captureKt_Exec(0.4f); });
}

void taleTitle(Gallery& page, int type)
{
	page.add(create<MtgJingleAnimView>({.mtgTitle = "番犬は嘘をつかない", .jingleType = type}, &page));
}

void tool(Gallery& page, int number)
{
	page.add(create<KtGetInstAnimView>(
		{.instId = number, .instPos = {200, ScreenPlaces::getScreenTop() - 150}, .delay = 0.5f}, &page));
}

constexpr GalleryPage pages[] = {
	{"actors", actors},
	{"lines", lines},
	{"captured", captured},
	{"tale-title", taleTitle},
	{"tool", tool, 100},
};
}

std::span<const GalleryPage> galleryTales()
{
	return pages;
}
