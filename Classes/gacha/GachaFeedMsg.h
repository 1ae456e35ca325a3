#pragma once

#include "HomeSdCharaHnFukidashi.h"

// What somebody says at the tea party. The bubble goes by itself.
class GachaFeedMsg : public HomeSdCharaHnFukidashi
{
public:
	void setAutoRemove();
	void execRemove();
};
