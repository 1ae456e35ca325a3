#pragma once

#include "HomeScene_Base.h"

// The shrine in the capital.
class HomeScene_Kyoto : public HomeScene_Base
{
protected:
	Open whatIsOpen() const override;
	void drawBackground() override;
	void onArrival() override;
	void onShopClosed() override;
};
