#pragma once

#include "AlphaLayer.h"

// The settings and services, a framed button for each. What they do is the owner's business.
class ConfigListView : public AlphaLayer
{
public:
	// What the buttons stand for; 4 is none.
	enum Row
	{
		PlayerName = 1,
		ReelDifficulty = 2,
		Sound = 3,
		Contact = 5,
		Terms = 6,
		Transfer = 7,
		TransferNotes = 8,
		Questions = 9,
		CommercialNotice = 10,
		PaymentNotice = 11,
		Developer = 12,
	};
	static constexpr Event<int> pressed = "onConfigListButton";

	bool init();
};
