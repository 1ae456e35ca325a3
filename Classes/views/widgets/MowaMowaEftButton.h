#pragma once

#include "AlphaLayer.h"
#include "Glint.h"

// A large round button that glows and breathes smoke.
class MowaMowaEftButton : public AlphaLayer
{
public:
	// With the kind.
	static constexpr Event<int> homeLeave = "onHomeLeave";
	static constexpr Event<int> gacha = "onGachaButton";
	enum Kind
	{
		HomeLeave = 1,
		GachaExec = 2,
		GachaInyo = 3,
	};

	struct Options
	{
		int kind = HomeLeave;
	};
	bool init(const Options& options);
	void onButton();
	void enableButton(bool enabled);
	void update() override;

private:
	int kind_ = HomeLeave;
	float size_ = 0;
	Glint glint_;
	int tintCounter_ = 0;
	float tintPhase_ = 1;
};
