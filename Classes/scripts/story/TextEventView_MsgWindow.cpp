/*
 * Builds a story's message window and changes what it shows. init creates the parts once under
 * fixed tags; the other methods find them by tag and alter text, colour, opacity or place. Two
 * things are remembered between calls: the speaker, which decides whether a name has to be drawn
 * anew, and tapPlace_, where the mark appears once a page is finished. Full-screen mode hides the
 * frame and moves both the text and tapPlace_; leaving it restores the places that follow from
 * height_.
 */
#include "TextEventView_MsgWindow.h"

#include "CommonTapButton.h"
#include "Fades.h"
#include "Label.h"
#include "ScreenPlaces.h"
#include "Sprite.h"
#include "ViewHelper.h"

#include <algorithm>
#include <array>

namespace {
enum Tag
{
	BackingTag = 10000,
	PatternTag,
	UpperFrameTag,
	LowerFrameTag,
	AutoPageTag,
	TextTag,
	PlateTag,
	PlateColourTag,
	NameTag,
	TapTag,
};
constexpr float lineHeight = 22;
// What full-screen text does without. The speaker's plate and name aren't among these, so that
// mode leaves them as they are.
constexpr std::array frameTags = {BackingTag, PatternTag, UpperFrameTag, LowerFrameTag, AutoPageTag};

struct SpeakerLook
{
	Colour pattern;
	Colour plate;
};

// By the type of speaker.
constexpr std::array speakerLooks = {SpeakerLook{{160, 110, 20}, white}, SpeakerLook{{255, 180, 230}, {255, 180, 230}},
	SpeakerLook{{160, 160, 255}, {180, 180, 255}}};

// The lower bound is tested before the cast, since a negative type would become a huge index. Type
// 2 gives the third look; 3 and -1 both give black.
SpeakerLook lookOf(int type)
{
	return type >= 0 && type < std::ssize(speakerLooks) ? speakerLooks[static_cast<size_t>(type)]
														: SpeakerLook{black, black};
}

std::string_view autoPagePicture(bool isOn)
{
	return isOn ? "Images/event/event_message_auto_page_on.png" : "Images/event/event_message_auto_page_off.png";
}
}

int TextEventView_MsgWindow::usualHeight()
{
	// Taller screens leave more room below their middle.
	constexpr int least = 150;
	constexpr int mostMore = 30;
	const auto spare =
		static_cast<int>(ScreenPlaces::getScreenTop() - ScreenPlaces::convert480HeightToScreenHeight(480, true));
	// With 12 to spare the window is 162 high; with 50 it stops at 180.
	return least + std::min(spare, mostMore);
}

bool TextEventView_MsgWindow::init(const Options& options)
{
	// Kept because finishFullScreenTextMode works out the text's and the mark's places again; its
	// 40 and 120 must match those used here.
	height_ = static_cast<float>(usualHeight());
	const float h = height_;
	setCascadesColour(true);
	ViewHelper::setContentSize(this, 320, h);
	// From -0.5 to 320.5, so the pictures reach half a point past both sides of the 320 wide
	// window.
	const Points inner = {321, h - 22};
	const Points innerPlace = {-0.5f, h - 22};
	const Points plate = {116, 35};
	const Points platePlace = {-0.5f, h - 5};
	put({
		{.picture = "Images/util/simple_white_poly.png",
			.size = inner,
			.origin = innerPlace,
			.colour = {60, 10, 10},
			.tag = BackingTag},
		{.picture = "Images/event/event_msg_window_gara.png", .size = inner, .origin = innerPlace, .tag = PatternTag},
		{.picture = "Images/event/event_msg_window_frame_up.png",
			.size = {321, 40},
			.origin = {-0.5f, h},
			.tag = UpperFrameTag},
		{.picture = "Images/event/event_msg_window_frame_bottom.png",
			.size = {321, 25},
			.origin = {-0.5f, 25},
			.tag = LowerFrameTag},
		{.picture = autoPagePicture(options.isAutoPage), .size = {30, 30}, .centre = {308, h - 22}, .tag = AutoPageTag},
		{.text = " ", .fontSize = 18, .origin = {15, h - 40}, .tag = TextTag},
	});
	// That is 30 above the bottom in a window of 150, and 60 in one of 180.
	tapPlace_ = {295, h - 120};
	text()->setLineHeight(ViewHelper::getScalePosY(lineHeight));
	const auto tap = create<CommonTapButton>(1.0f);
	tap->setBasicParam();
	// Nothing of this can be seen yet: the mark waits for onOnePageTextFinish, the plate and the
	// name for reDrawSpeakerName.
	put({
		{.view = tap, .centre = tapPlace_, .opacity = 0, .tag = TapTag},
		{.picture = "Images/event/event_message_speaker_window.png",
			.size = plate,
			.origin = platePlace,
			.opacity = 0,
			.tag = PlateTag},
		{.picture = "Images/event/event_message_speaker_window_col.png",
			.size = plate,
			.origin = platePlace,
			.opacity = 0,
			.tag = PlateColourTag},
		{.text = "", .fontSize = 13, .centre = {49, h - 21.5f}, .colour = black, .tag = NameTag},
	});
	return true;
}

Label* TextEventView_MsgWindow::text() const
{
	return child<Label>(TextTag);
}

CommonTapButton* TextEventView_MsgWindow::tapMark() const
{
	return child<CommonTapButton>(TapTag);
}

void TextEventView_MsgWindow::setText(std::string_view words)
{
	text()->setText(words);
}

void TextEventView_MsgWindow::initText(std::string_view words)
{
	setText(words);
	text()->setOpacity(0);
	fadeIn(text());
}

void TextEventView_MsgWindow::setTextWithAnim(std::string_view words)
{
	setText(words);
	text()->setOpacity(0);
	fadeIn(text(), {.delay = 0.1f});
}

// With count 3, range 10 and a text of 40 letters, the loop visits letters 0 to 14: 0 to 3 are
// shown and 4 to 14 hidden. Later letters keep the opacity they had. A text shorter than the range
// ends the loop early, and a place without a letter node is skipped.
void TextEventView_MsgWindow::setTextWithRange(int count, int range)
{
	for(int i = 0; i < std::min(range + 5, text()->length()); ++i)
		if(Node* letter = text()->letter(i))
			letter->setOpacity(i <= count ? 255 : 0);
}

void TextEventView_MsgWindow::clearOnePage()
{
	text()->setColour(white);
	setLabelScale(1);
	clearLabel();
	tapMark()->stopAnim();
}

void TextEventView_MsgWindow::setLabelScale(float factor)
{
	text()->setScale(factor);
}

void TextEventView_MsgWindow::onOnePageTextFinish()
{
	tapMark()->appearAt(tapPlace_);
}

void TextEventView_MsgWindow::switchSpeakerName(std::string_view name, int type)
{
	// Only the name is compared, so the same name with another type keeps the old colours.
	if(name == speakerName_)
		return;
	speakerName_ = name;
	speakerType_ = type;
	for(const int tag : {PlateTag, PlateColourTag, NameTag})
		fadeOut(child(tag), {.seconds = 0.1f});
	// Waits until the old name has faded out. The redraw reads the members, not these arguments,
	// so it draws whoever is stored by then.
	once(0.1f, [this] { reDrawSpeakerName(); });
}

void TextEventView_MsgWindow::reDrawSpeakerName()
{
	// Somebody may have fallen silent meanwhile.
	if(speakerName_.empty())
		return;
	child<Label>(NameTag)->setText(speakerName_);
	child(PatternTag)->run(action::tintTo(0.1f, getSpeakerGaraColor(speakerType_)));
	child(PlateColourTag)->setColour(getSpeakerWindowColor(speakerType_));
	// The plate is transparent until here, so its new colour and the new name come in together.
	for(const int tag : {PlateTag, PlateColourTag, NameTag})
	{
		child(tag)->setOpacity(0);
		fadeIn(child(tag), {.seconds = 0.1f});
	}
}

void TextEventView_MsgWindow::clearSpeaker(float timeScale)
{
	// The empty name does two things: a redraw still waiting from switchSpeakerName gives up, and
	// the same speaker passes the comparison there next time.
	speakerName_.clear();
	speakerType_ = Nobody;
	for(const int tag : {PlateTag, PlateColourTag, NameTag})
		fadeOut(child(tag), {.seconds = 0.2f * timeScale});
	child(PatternTag)->run(action::tintTo(0.1f, getSpeakerGaraColor(Nobody)));
}

Colour TextEventView_MsgWindow::getSpeakerGaraColor(int type)
{
	return lookOf(type).pattern;
}

Colour TextEventView_MsgWindow::getSpeakerWindowColor(int type)
{
	return lookOf(type).plate;
}

void TextEventView_MsgWindow::reDrawAutoPageState(bool isAutoPage)
{
	ViewHelper::setSpriteTexture(child<Sprite>(AutoPageTag), autoPagePicture(isAutoPage));
}

void TextEventView_MsgWindow::gotoFullScreenTextMode(Vec2 textPlace, float tapBelow, Colour colour, float fadeSeconds)
{
	for(const int tag : frameTags)
	{
		// Too short to be worth a fade, so the parts vanish at once.
		if(fadeSeconds < 0.01f)
			child(tag)->setOpacity(0);
		else
			fadeOut(child(tag), {.seconds = fadeSeconds});
	}
	ViewHelper::setOrigin(text(), textPlace.x, textPlace.y);
	text()->setColour(colour);
	// Only noted here; the mark goes there at the next onOnePageTextFinish. A text at 300 with
	// tapBelow 80 puts it at 220.
	tapPlace_ = {295, textPlace.y - tapBelow};
}

void TextEventView_MsgWindow::finishFullScreenTextMode()
{
	for(const int tag : frameTags)
		fadeIn(child(tag));
	ViewHelper::setOrigin(text(), 15, height_ - 40);
	// Emptied before the colour changes back, so the full-screen words don't turn white inside the
	// window.
	clearLabel();
	text()->setColour(white);
	tapPlace_ = {295, height_ - 120};
}

void TextEventView_MsgWindow::onChangeSceneFade(bool fadesIn)
{
	if(fadesIn)
	{
		// A fade out may still be running and would go on lowering the opacity set next.
		stopActions();
		return setOpacity(255);
	}
	clearLabel();
	// Whoever speaks next is named, also when it is the same.
	clearSpeaker(0);
	fadeOut(this);
}
