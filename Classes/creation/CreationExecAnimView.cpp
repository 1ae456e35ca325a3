/*
 * Adds the upper and the lower bar, both with the same delay.
 */
#include "CreationExecAnimView.h"

#include "CreationExecAnim_UpDownFrame.h"

bool CreationExecAnimView::init()
{
	for(const bool isUp : {true, false})
		add(create<CreationExecAnim_UpDownFrame>({.isUp = isUp, .delay = 0.2f}));
	return true;
}
