/*
 * Puts a "back" button at the foot of a view and, when it is pressed, closes the view with the
 * event that closeEvent names.
 */
#include "BonusViewer.h"

#include "CommonFooterBar.h"

void BonusViewer::addFooter()
{
	constexpr int height = 90;
	put({.view = create<CommonFooterButton1>({.buttons = {"back"}, .height = height}, this), .origin = {0, height}});
}

void BonusViewer::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<BonusViewer> events[] = {{CommonFooterButton1::pressed, &BonusViewer::onBack}};
	hear(*this, events, event, data);
}

void BonusViewer::onBack()
{
	close(closeEvent());
}
