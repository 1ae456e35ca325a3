/*
 * Brings characters, enemies and effects onto the stage and changes the faces, light and outlines
 * of those who stand there. A character's number in a command mostly becomes its number on the
 * stage by adding characterTag, and face or outline commands skip whoever isn't found there.
 * Changes flagged for one page are noted in pageFaces_, from which execCharaFaceAnimReset takes
 * them back. characters_ lists whose sheets are held, and the focus goes through that same list.
 */
#include "BattleFileParser.h"
#include "CharaManager.h"
#include "CommonEffectCreator.h"
#include "EventEmEffectView.h"
#include "GameViewUtil.h"
#include "QbEnemyNormal.h"
#include "StoryActors.h"
#include "StoryFile.h"
#include "StoryStage.h"
#include "ViewHelper.h"

#include <algorithm>

// Characters, enemies and effects on the stage of a story.

namespace {
// In commands a character in a window has its own number and this much more.
enum FirstId
{
	// Character 5 in a cut-in window is 1005 in a command and, with characterTag added, 2005 on
	// the stage.
	CutInId = 1000,
	SmallFaceId = 2000,
	NudeId = 3000,
};
// As the focus of the light, from here on: all stand in the shade.
constexpr int nobody = 10000;

constexpr Colour inTheLight = white;
constexpr Colour inTheShade = {128, 128, 128};
// In place of a delay: the outline of the other kind.
constexpr float otherOutline = 10;

// The path is made as in StoryStage::init, so that letGoOf names the sheet that was held there.
std::string sheetOf(int charaId)
{
	return CharaManager::createFullCharaImagePath(CharaManager::getCharaPrefixFromId(charaId));
}
}

FullCharaView* StoryStage::portrait(int tag) const
{
	// A standing figure answers itself and a cut-in window the portrait within, so one command can
	// work on both.
	const StoryActor* someone = actor(tag);
	return someone ? someone->portrait() : nullptr;
}

void StoryStage::parseChara(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	const Vec2 place = arguments.place();
	const float size = arguments.percent();
	const int appearance = arguments.number();
	const bool blinks = arguments.flag();
	const auto view = create<EventFullCharaView>({.charaId = charaId, .sizeCoef = size, .autoBlink = blinks});
	addToStage(view, charaId + characterTag, place, appearance, arguments.number());
}

template <class T>
void StoryStage::putWindow(ScriptArguments& arguments, int firstId)
{
	const int id = arguments.number();
	const Vec2 place = arguments.place();
	const float scale = arguments.percent();
	const int appearance = arguments.number();
	const int z = arguments.number();
	// The depth comes before posType in the command. The view gets the bare character, 1005 - 1000
	// = 5, while the stage number is made from the full id, so one character can be there in
	// several kinds of window at once.
	const auto view = create<T>({.charaId = id - firstId, .posType = arguments.number(), .scale = scale});
	addToStage(view, id + characterTag, place, appearance, z);
}

void StoryStage::parseCutInChara(ScriptArguments& arguments)
{
	putWindow<EventCutInCharaView>(arguments, CutInId);
}

void StoryStage::parseNudeChara(ScriptArguments& arguments)
{
	putWindow<EventNudeCharaView>(arguments, NudeId);
}

void StoryStage::parseSmallFaceChara(ScriptArguments& arguments)
{
	putWindow<EventFaceCharaView>(arguments, SmallFaceId);
}

void StoryStage::parseEnemy(ScriptArguments& arguments)
{
	const std::string name = entryOf(story_->enemies, arguments.number());
	const Vec2 place = arguments.place();
	const float scale = arguments.percent();
	const int tag = arguments.number();
	const int z = arguments.number();
	if(name.empty())
		return;
	const auto enemy = create<QbEnemyNormal>({.enemyViewInfo = BattleFileParser::loadEnemyViewData(name)});
	// The enemy's own scale stays as a factor: 0.5 at 150 percent is 0.75. This must come before
	// addToStage, which notes the result as the base scale.
	enemy->setScale(enemy->scale().x * scale, enemy->scale().y * scale);
	// It breathes as in a battle, and is transparent until a command shows it.
	constexpr int asItIs = -1;
	// An enemy's number is used as it stands, without characterTag.
	addToStage(enemy, tag, place, asItIs, z);
}

// --- Faces

void StoryStage::parseSetCharaEye(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	const int eye = arguments.number();
	FullCharaView* view = portrait(charaId + characterTag);
	if(!view)
		return;
	// The first change of a page is the one that is taken back.
	if(arguments.flag())
		if(Face& face = pageFaces_[charaId]; !face.eye)
			face.eye = view->baseEyeState();
	view->reDrawEye(eye);
}

void StoryStage::parseSetCharaMouse(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	const int mouth = arguments.number();
	FullCharaView* view = portrait(charaId + characterTag);
	if(!view)
		return;
	// Eye and mouth share an entry but are saved apart, so a page may change either alone; 0
	// stands for nothing saved.
	if(arguments.flag())
		if(Face& face = pageFaces_[charaId]; !face.mouth)
			face.mouth = view->baseMouthState();
	view->reDrawMouse(mouth);
}

void StoryStage::parseSetFace(ScriptArguments& arguments)
{
	StoryActor* someone = actor(tagOf(arguments));
	const int eye = arguments.number();
	// This asks the actor and not a FullCharaView, so windows with other portraits obey too.
	// Nothing is saved, so the page's end doesn't take this face back.
	if(someone)
		someone->reDrawFace(eye, arguments.number());
}

void StoryStage::execCharaFaceAnimReset()
{
	// Taking the map out empties it in the same step, so a second call finds nothing. Whoever has
	// left the stage is skipped, and their entry is gone all the same.
	for(const auto& [charaId, face] : std::exchange(pageFaces_, {}))
	{
		FullCharaView* view = portrait(charaId + characterTag);
		if(!view)
			continue;
		if(face.eye)
			view->reDrawEye(face.eye);
		if(face.mouth)
			view->reDrawMouse(face.mouth);
		if(face.hasMark)
			view->resetEmotionImage();
	}
}

void StoryStage::parseSetCharaBody(ScriptArguments& arguments)
{
	if(FullCharaView* view = portrait(tagOf(arguments)))
		view->reDrawBody(arguments.number());
}

void StoryStage::parseSetCharaEmotion(ScriptArguments& arguments)
{
	const int id = arguments.number();
	const int emotion = arguments.number();
	FullCharaView* view = portrait(id + characterTag);
	if(!view)
		return;
	// Ids from 1000 on are windows; their marks aren't noted and so don't go with the page.
	if(id < CutInId && arguments.flag())
		pageFaces_[id].hasMark = true;
	view->addEmotionImage(emotion);
}

void StoryStage::parseRemoveCharaEmotion(ScriptArguments& arguments)
{
	if(FullCharaView* view = portrait(tagOf(arguments)))
		view->resetEmotionImage();
}

void StoryStage::parseSpecialCharaFace(ScriptArguments& arguments)
{
	if(FullCharaView* view = portrait(tagOf(arguments)))
		view->reDrawSpecialFace(arguments.number());
}

void StoryStage::parseSetCharaBlink(ScriptArguments& arguments)
{
	if(FullCharaView* view = portrait(tagOf(arguments)))
		view->setAutoBlink(arguments.flag());
}

void StoryStage::parseCharaSpeak(ScriptArguments& arguments)
{
	constexpr float interval = 0.2f;
	constexpr int most = 300;
	FullCharaView* view = portrait(tagOf(arguments));
	const int count = std::min(arguments.number(), most);
	if(view)
		view->execSpeak(count, arguments.seconds(), interval);
}

// --- Light, outlines and sheets

void StoryStage::setCharaFocus(ScriptArguments& arguments)
{
	constexpr int cutInTag = characterTag + CutInId;
	// Here the command gives the number on the stage: 1005 lights standing figure 5 and shades the
	// other standing ones but leaves windows alone, and 2005 does the same among cut-in windows. 0
	// or 1000 lights both kinds; 10000 and above shades both.
	const int focus = arguments.number();
	const bool all = focus == 0 || focus == characterTag;
	const bool onlyWindows = focus >= cutInTag && focus < nobody;
	const bool everybody = all || focus >= nobody;
	// Someone whose sheet was unloaded isn't on this list and keeps the colour they have.
	for(const int charaId : characters_)
		for(const int kind : {characterTag, cutInTag})
		{
			FullCharaView* view = portrait(charaId + kind);
			if(view && (everybody || onlyWindows == (kind == cutInTag)))
				view->setAllColor(all || focus == charaId + kind ? inTheLight : inTheShade);
		}
}

void StoryStage::parseSuperFrame(ScriptArguments& arguments)
{
	FullCharaView* view = portrait(tagOf(arguments));
	const float seconds = arguments.scaledSeconds();
	// Read unscaled because it is first compared with 10: at timeScale 0.1 a scaled 10 would be 1,
	// and the other outline would be missed.
	const float delay = arguments.seconds();
	if(!view)
		return;
	Sprite* outline = view->createSuperFrameImage(delay == otherOutline ? 1 : 0);
	outline->setOpacity(0);
	fadeIn(outline, {.seconds = seconds, .delay = delay == otherOutline ? 0 : delay * timeScale});
}

void StoryStage::parseRemoveSuperFrame(ScriptArguments& arguments)
{
	const FullCharaView* view = portrait(tagOf(arguments));
	const float seconds = arguments.scaledSeconds();
	if(Sprite* outline = view ? view->getSuperFrameImage() : nullptr)
		fadeAway(outline, {.seconds = seconds, .delay = arguments.scaledSeconds()});
}

void StoryStage::parseUnloadChara(ScriptArguments& arguments)
{
	const auto found = std::find(characters_.begin(), characters_.end(), arguments.number());
	if(found == characters_.end())
		return;
	// Only someone on the list is let go of, so a repeated command does nothing. The path needs
	// the entry, which is therefore erased afterwards.
	letGoOf(sheetOf(*found));
	characters_.erase(found);
}

void StoryStage::parseReLoadChara(ScriptArguments& arguments)
{
	const int charaId = arguments.number();
	// A second entry would have the sheet held twice and the character listed twice.
	if(std::find(characters_.begin(), characters_.end(), charaId) != characters_.end())
		return;
	hold(sheetOf(charaId));
	characters_.push_back(charaId);
}

// --- Effects

void StoryStage::parsePlayFlash(ScriptArguments& arguments)
{
	enum Loop
	{
		Once = 0,
		OpeningAgain = 100,
	};
	const std::string path = entryOf(story_->animations, arguments.number());
	const Vec2 place = arguments.place();
	const Vec2 scale = {arguments.percent(), arguments.percent()};
	const float speed = arguments.percent();
	const float delay = arguments.scaledSeconds();
	const int z = arguments.number();
	const int id = arguments.number();
	const int loop = arguments.number();
	if(path.empty())
		return;
	const auto effect = create<SimpleFlashEffectView>({.filePath = path, .id = id});
	effect->setEffectScaleXY(scale);
	// A small timeScale speeds the effect up: at 1 the factor is 1, at 0.1 it is 1.9.
	effect->setEffectSpeed(speed * (2 - timeScale));
	if(loop != Once)
	{
		effect->loopMode = SimpleFlashEffectView::Repeat;
		effect->loopSection = loop == OpeningAgain ? "eft1" : "loop";
	}
	ViewHelper::setCenter(effect.get(), place.x, place.y);
	// This doesn't go through addToStage, so the effect has no base scale and doesn't hold the
	// page. parseColorFlash finds it by this id.
	objects_->add(effect, z ? z : Node::ownZ, id);
	effect->playDefault(delay);
}

void StoryStage::parseEmEffect(ScriptArguments& arguments)
{
	EventEmEffectView::Options options = {.emType = arguments.number(), .playSpeed = timeScale};
	const Vec2 place = arguments.place();
	options.scale = arguments.percent();
	options.delay = arguments.seconds();
	options.directionIsLeft = arguments.flag();
	// Marks lie in a layer of their own, out of reach of removeAll and of commands that look for a
	// number.
	marks_->put({.view = create<EventEmEffectView>(options), .centre = place});
}

void StoryStage::parsePlayEffect(ScriptArguments& arguments)
{
	enum Kind
	{
		Square = 1,
		Wide = 2,
		Ball = 3,
	};
	const int kind = arguments.number();
	const Vec2 place = {arguments.real(), arguments.real()};
	const float size = arguments.real();
	arguments.number();
	const float delay = arguments.seconds();
	const int z = arguments.number();
	const Colour colour = arguments.colour();
	// The first two kinds take a share, 150 becoming 1.5, while the ball takes the size itself.
	const Vec2 scale = {size / 100, size / 100};
	constexpr float speed = 0.4f;
	if(kind == Square)
		CommonEffectCreator::createCE_HugeParticle_Rect(objects_, place, speed, scale, colour, delay)->setZ(z);
	else if(kind == Wide)
		CommonEffectCreator::createCE_HugeParticle_W(objects_, place, speed, scale, colour, delay)->setZ(z);
	else if(kind == Ball)
		CommonEffectCreator::createCE_ScaleImage(
			StaticEffects::getEftImagePath(3), objects_, place, {size, size}, colour, 0.4f, 3, delay, z, true);
}
