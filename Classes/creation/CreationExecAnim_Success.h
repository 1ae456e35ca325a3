#pragma once

#include "MtgJingleAnimView.h"

// The title of a tale that has begun.
using CreationExecAnim_Success = MtgJingleAnimView;
