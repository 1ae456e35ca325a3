/*
 * Copies both numbers once; later changes of level don't reach it.
 */
#include "HomeSdCharaLvUnlockItemView.h"

bool HomeSdCharaLvUnlockItemView::init(const Options& options)
{
	charaId_ = options.charaId;
	charaLv_ = options.charaLv;
	return true;
}
