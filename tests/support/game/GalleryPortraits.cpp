/*
 * Sets the characters' portraits in rows, either many characters in one state or one character in
 * many. Pages for a single portrait hand everyExpression a function that puts a fresh copy on the
 * page, and it then changes the eyes or the mouth of each copy. Gallery's put returns the view
 * itself, so a portrait is adjusted after it has its place. Standing pictures are too large for a
 * cell, so putFace shows them through a clipping window moved to the eyes.
 */
#include "CharaManager.h"
#include "CharaStatusView.h"
#include "ClipNode.h"
#include "EvilSuzuView.h"
#include "FaceCharaView.h"
#include "FullCharaView.h"
#include "Gallery.h"
#include "MiniCharaFlashView.h"
#include "MiniCharaView.h"
#include "NudeCharaView.h"
#include "ViewHelper.h"

#include <array>

namespace {
// The states count from 1, so the loops below include this number.
constexpr int eyeStates = 12;
constexpr int mouthStates = 7;

// The same portrait with every eye, then with every mouth.
template <class Make>
void everyExpression(Size size, Make make)
{
	// Each state gets a portrait of its own, 12 + 7 = 19 in all, so one change doesn't show in
	// another. What make returns must have both reDrawEye and reDrawMouse.
	for(int eye = 1; eye <= eyeStates; ++eye)
	{
		auto* portrait = make(size, "eye " + CharaManager::getCharaEyeImagePrefix(eye));
		portrait->reDrawEye(eye);
	}
	for(int mouth = 1; mouth <= mouthStates; ++mouth)
	{
		auto* portrait = make(size, "mouth " + CharaManager::getCharaMouthImagePrefix(mouth));
		portrait->reDrawMouse(mouth);
	}
}

// Only the face of a standing picture.
template <class Portrait>
Portrait* putFace(
	Gallery& page, const Ref<Portrait>& portrait, int charaId, float scale, Size size, const std::string& caption)
{
	const Vec2 clip = ViewHelper::getScalePos(size.width, size.height);
	ClipRect* window = page.put(create<ClipRect>(Size{clip.x, clip.y}), size, caption);
	const CHARA_MASTER_DRAW_INFO& info = CharaManager::getCharaDrawInfo(charaId);
	const Rect eye = info.fullEyeRect;
	// The eye rectangle is counted from the picture's top, so the height is turned round to
	// measure from the bottom. With a picture 1000 high, an eye at 200 that is 50 high and a scale
	// of 0.5, this gives (1000 - 200 - 50) * 0.5 = 375.
	const Vec2 face = {(eye.x + eye.width / 2) * scale, (info.fullImageSize.height - eye.y - eye.height) * scale};
	window->add(portrait);
	// Moves the face's point to the window's middle. Adding the scaled height goes from the
	// picture's lower edge to its upper one: in a window 74 high, the example above gives 37 - 375
	// + 500 = 162.
	ViewHelper::setOrigin(
		portrait.get(), size.width / 2 - face.x, size.height / 2 - face.y + info.fullImageSize.height * scale);
	return portrait.get();
}

void faces(Gallery& page, int)
{
	// Begins with 0, unlike the other pages that go through the characters.
	for(int id = 0; id <= 25; ++id)
		page.put(create<FaceCharaView>({.charaId = id, .size = 56, .autoBlink = true}), {56, 56},
			CharaManager::getCharaNameFromId(id));
}

void face(Gallery& page, int charaId)
{
	everyExpression({70, 70}, [&](Size size, const std::string& caption) {
		return page.put(create<FaceCharaView>({.charaId = charaId, .size = size.width}), size, caption);
	});
}

void minis(Gallery& page, int)
{
	for(int id = 1; id <= 25; ++id)
		// Only the twelve and the twin have one.
		if(CharaManager::getCharaFacePartsInfo_Mini(id).eyeRect.width > 0)
			page.put(create<MiniCharaView>({.charaId = id, .sizeCoef = 0.74f, .autoBlink = true}), {56, 56},
				CharaManager::getCharaNameFromId(id));
}

void mini(Gallery& page, int charaId)
{
	everyExpression({72, 72}, [&](Size size, const std::string& caption) {
		// The size becomes a coefficient by way of 75, so 72 gives 0.96.
		return page.put(create<MiniCharaView>({.charaId = charaId, .sizeCoef = size.width / 75}), size, caption);
	});
}

void full(Gallery& page, int charaId)
{
	everyExpression({74, 74}, [&](Size size, const std::string& caption) {
		// The scale goes to the view and to putFace alike. If the two differed, the eyes would no
		// longer be in the middle of the window.
		return putFace(
			page, create<FullCharaView>({.charaId = charaId, .sizeCoef = 0.5f}), charaId, 0.5f, size, caption);
	});
}

// The whole standing picture, as it is, mirrored and with an outline, marks and its special face.
void standing(Gallery& page, int charaId)
{
	const float scale = 0.17f;
	const Size size = CharaManager::getCharaDrawInfo(charaId).fullImageSize * scale;
	// Makes a new picture for each variant and returns it, so the changes below touch only their
	// own copy.
	const auto make = [&](std::string_view caption) {
		return page.put(
			create<FullCharaView>({.charaId = charaId, .sizeCoef = scale, .autoBlink = true}), size, caption);
	};
	make("as it is")->execSpeak(100, 0, 0.1f);
	FullCharaView* marked = make("sweat, blush");
	marked->addEmotionImage(FullCharaView::Sweat);
	marked->addEmotionImage(FullCharaView::Blush);
	FullCharaView* mirrored = make("mirrored");
	mirrored->addEmotionImage(FullCharaView::Sweat);
	mirrored->setFlip(true);
	make("outline")->createSuperFrameImage(0);
	make("dark")->setAllColor({60, 60, 90});
}

void robes(Gallery& page, int)
{
	for(int id = 1; id <= CharaManager::mainCharacters; ++id)
	{
		// Every third one is mirrored: 3, 6, 9 and so on.
		page.put(create<NudeCharaView>({.charaId = id, .sizeCoef = 0.28f, .autoBlink = true}), {100, 100},
				CharaManager::getCharaNameFromId(id))
			->setFlip(id % 3 == 0);
	}
}

void figures(Gallery& page, int motion)
{
	for(int id = 1; id <= 25; ++id)
		for(const bool small : {false, true})
		{
			// Each character stands twice, in the usual and in the small size. The small one has a
			// narrower cell and no caption, as the name is already under its neighbour.
			MiniCharaFlashView* figure =
				page.put(create<MiniCharaFlashView>({.charaId = id, .drawScale = 0.25f, .isExMiniSize = small}, &page),
					small ? Size{24, 60} : Size{50, 60}, small ? "" : CharaManager::getCharaNameFromId(id));
			figure->onFadeIn(false);
			// Looping is switched on before the motion starts, so that the figure keeps moving.
			figure->setLoopState(true);
			figure->execMotion(motion);
		}
}

// One figure in everything that it can do.
void motions(Gallery& page, int charaId)
{
	for(int motion = 1; motion <= 36; ++motion)
	{
		MiniCharaFlashView* figure =
			page.put(create<MiniCharaFlashView>({.charaId = charaId, .drawScale = 0.25f}, &page), {49, 72},
				std::to_string(motion));
		figure->onFadeIn(false);
		// Only even motions get the face effect, so figures with and without it stand side by
		// side.
		figure->enableFaceEft(motion % 2 == 0);
		figure->setLoopState(true);
		figure->execMotion(motion);
		// Only the talking motion gets a time to speak; the others get 0.
		figure->execSpeak(motion == MiniCharaFlashView::Talk ? 100 : 0, 0, 0.1f);
	}
}

void status(Gallery& page, int)
{
	// The view isn't told its character when it is made; reDraw fills it in afterwards. 12 is
	// drawn in the second way, the other three in the first.
	for(const int id : {1, 4, 8, 12})
		page.put(create<CharaStatusView>({.drawType = id == 12 ? 2 : 1}, &page), {275, 76})->reDraw(id);
	page.put(create<EvilSuzuView>(&page), {160, 160}, "EvilSuzuView");
	page.put(create<EvilSuzuView>(&page), {150, 160});
}

constexpr std::array pages = {GalleryPage{"faces", faces}, GalleryPage{"face", face}, GalleryPage{"minis", minis},
	GalleryPage{"mini", mini}, GalleryPage{"full", full}, GalleryPage{"standing", standing},
	GalleryPage{"robes", robes}, GalleryPage{"figures", figures}, GalleryPage{"motions", motions},
	GalleryPage{"status", status}};
}

std::span<const GalleryPage> galleryPortraits()
{
	return pages;
}
