#pragma once

#include "CharacterInk.h"
#include "CharacterLook.h"
#include "Geometry.h"

// How a head stands in a picture. Lengths are those of a face whose eyes span 112 from outer corner to outer corner,
// with the middle of the eyes as the origin.
struct HeadPose
{
	ink::Spot eyes;
	double scale = 1;
	double tilt = 0;
	// From one outer corner of the eyes to the other.
	double span = 112;
	ink::Spot mouth = {0, 48};
	// -1 looks fully to the left, 1 to the right.
	double turn = 0;
	// Half the face's width at the eyes, the crown above them and the chin below.
	double half = 66;
	double crown = -112;
	double chin = 84;
	// What the picture leaves above the crown for ears and horns.
	double room = 90;
	// What the parts' rectangles leave for the eyes and the mouth.
	double eyeRoomAbove = 34;
	double eyeRoomBelow = 24;
	double mouthFit = 1;
	// There is room beside the figure for what the wind blows.
	bool windy = false;
	// A chibi has larger eyes, no nose and rounder cheeks.
	bool chibi = false;

	// A place on the head: x in half face widths, y from -1 (crown) over 0 (eyes) to 1 (chin). What stands out of the
	// head moves with its turn.
	ink::Spot at(double x, double y, double depth = 0) const;
};

// Portraits of this width have room for blown clothes.
inline constexpr float windyWidth = 900;

// The pose whose eyes and mouth fill the given rectangles of a picture.
HeadPose headPose(const CharacterLook& look, const Rect& eyes, const Rect& mouth, bool chibi = false);

// Sets the head's own lengths until its end.
class HeadSpace
{
public:
	HeadSpace(cairo_t* cairo, const HeadPose& pose) : moved_(cairo, pose.eyes.x, pose.eyes.y, pose.tilt, pose.scale) {}

private:
	ink::Moved moved_;
};

// What hangs behind the body.
void drawHeadBehind(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// Face, ears and hair, without eyes and mouth.
void drawHead(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// The hair over the forehead.
void drawBangs(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);

// Eyes and brows in one of the states that the game names, hair falling over them.
void drawEyes(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, std::string_view state);
// The frames before the eyes, for who wears them. They lie on the face and again on its eyes.
void drawGlasses(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
void drawMouth(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose, std::string_view state);
// A shadow over the whole face with gleaming eyes, in place of eyes and mouth.
void drawDarkFace(cairo_t* cairo, const CharacterLook& look, const HeadPose& pose);
// "sweat" or "dere".
void drawEmotion(cairo_t* cairo, const HeadPose& pose, std::string_view emotion);
