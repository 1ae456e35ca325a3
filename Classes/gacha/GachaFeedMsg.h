#pragma once

#include "HomeSdCharaHnFukidashi.h"

// What somebody says at the tea party. The bubble goes by itself.
class GachaFeedMsg : public HomeSdCharaHnFukidashi
{
public:
	bool init() { return HomeSdCharaHnFukidashi::init(13); }
	void setAutoRemove();
	void execRemove();
};
