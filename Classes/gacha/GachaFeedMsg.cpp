/*
 * Lets a bubble stand for one second, then fades it away.
 */
#include "GachaFeedMsg.h"

void GachaFeedMsg::setAutoRemove()
{
	after(1, [this] { execRemove(); });
}

void GachaFeedMsg::execRemove()
{
	fadeAway(this);
}
