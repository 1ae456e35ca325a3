#pragma once

#include "CreationExecAnim_Fusuma.h"

// The paper doors behind which the memories of a five-fold party come, one after the other. They shut by themselves,
// and then open and shut as they are told.
class GachaFusumaView : public CreationExecAnim_Fusuma
{
public:
	// Only the first time.
	static constexpr Event<> closed = "onGachaFusumaClosed";

	bool init() override;
	void update() override;
	void execOpenFusuma();
	void execCloseFusuma();
};
