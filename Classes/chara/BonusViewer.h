#pragma once

#include "ModalView.h"

// The frame of what a companion shows on a whole screen of its own: a button below leads back.
class BonusViewer : public ModalView, public VantoCallBack
{
public:
	void eventFromView(std::string_view event, const Data& data) override;

protected:
	// On top of all that is there by then.
	void addFooter();
	// Says which view it was.
	virtual const Event<>& closeEvent() const = 0;

private:
	void onBack();
};
