#pragma once

#include "Geometry.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

// How one character is drawn. Rectangles are in pixels of the picture they belong to, from its top left corner down;
// an empty one means that the part is missing.
struct CHARA_MASTER_DRAW_INFO
{
	int32_t charaId = 0;
	std::string charaName;
	std::string charaKana;
	// The character's name in the paths of pictures, animations, voices and tables.
	std::string charaPrefix;
	Size fullImageSize;
	Rect fullEyeRect;
	Rect fullMouthRect;
	// x of the face's middle in the full picture.
	int32_t faceCenterX = 0;
	Rect faceEyeRect;
	Rect faceMouthRect;
	Rect emotionRect;
	Rect specialFaceRect;
	Vec2 auxPoint;
};

// Eyes and mouth of a small face, as shares of its picture's width and height.
struct CHARA_FACE_PARTS_INFO
{
	Rect eyeRect;
	Rect mouthRect;
};

// All characters that are drawn, by ascending id.
const std::vector<CHARA_MASTER_DRAW_INFO>& charaDrawTable();

// The small faces of the characters that have one, by id.
const std::map<int, CHARA_FACE_PARTS_INFO>& charaSmallFaceTable();
