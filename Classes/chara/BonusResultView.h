#pragma once

#include "BonusMaster.h"
#include "TapClosedView.h"

// A voice or picture that the player owns, alone before the dark screen. When it is new, a message says so before a
// touch closes it.
class BonusResultView : public TapClosedView
{
public:
	struct Options
	{
		BONUS_MASTER_DATA objInfo;
		bool isFirstPurchase = false;
	};
	virtual bool init(const Options& options);
	void onRemove() { close(closeEvent()); }

protected:
	const BONUS_MASTER_DATA& bonus() const { return bonus_; }
	bool isFirstPurchase() const { return isFirstPurchase_; }
	// Of what it shows.
	float middle() const { return middle_; }
	// From then on it can be closed; what is new is told of first.
	void onSeen(float delay);
	// Asks for the touch that closes it.
	virtual void onTouchValid() = 0;
	// Says which view it was.
	virtual const Event<>& closeEvent() const = 0;

private:
	void onTap() override;
	void drawDialog();

	BONUS_MASTER_DATA bonus_;
	bool isFirstPurchase_ = false;
	float middle_ = 0;
};
