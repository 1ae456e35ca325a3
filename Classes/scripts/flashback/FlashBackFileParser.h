#pragma once

#include "Geometry.h"
#include "TalkFileParser.h"

#include <string>
#include <string_view>
#include <vector>

struct ONE_FLASH_INFO_CHARA
{
	int charaId = 0;
	Vec2 pos;
	// In the tea room its z; in stories whether it looks out of a window.
	int option = 0;
	// Eyes and mouth as a mask.
	int faceFlag = 0;
	int motionId = 0;
	bool isFlip = false;

	CHAT_CH_FACE face() const;
};

struct ONE_FLASH_INFO_IMAGE
{
	std::string imageName;
	// Its middle and its size.
	Rect rect;
	int zOrder = 0;
};

// One remembered moment.
struct ONE_FLASH_INFO
{
	enum Type
	{
		Story = 1,
		TeaTalk = 2,
		Home = 3,
	};

	// The background, the room or the age.
	std::string setting;
	int flashType = 0;
	std::string message;
	std::vector<ONE_FLASH_INFO_CHARA> charaList;
	std::vector<ONE_FLASH_INFO_IMAGE> imageList;
};

// A montage of remembered moments.
struct FLASH_BACK
{
	std::string title;
	std::vector<ONE_FLASH_INFO> scenes;
};

class FlashBackFileParser
{
public:
	// By the memory's key; those of cheering cards lie apart.
	static FLASH_BACK loadFlashBackFile(bool isCheerKt, std::string_view memoryKey);
};
