/*
 * Offers one button for each special tea party that is open now and reports the type of the one
 * pressed. Back cancels.
 */
#include "GachaModeSelectDialog.h"

#include "DialogPanel.h"
#include "FramedButton.h"
#include "GachaManager.h"
#include "ScreenPlaces.h"
#include "SoundProManager.h"

#include <map>

bool GachaModeSelectDialog::init()
{
	constexpr float rowHeight = 50;
	const float middle = ScreenPlaces::getDialogCenter();
	DialogPanel{.height = 240,
		.middle = middle,
		.opacity = 200,
		.lines = {{"茶式の変更を行いますか？\n現在、下記の茶式が有効です", -45, 18}},
		.footer = {.buttons = {"back"}}}
		.addTo(*this, this);

	// Keyed by type, so the rows stand in the order of the type numbers.
	std::map<int, std::string_view> styles;
	if(GachaManager::isMikadoGachaValid())
		styles[GachaManager::YinYang] = "陰陽式茶会";
	// Centres the rows on the middle: a single one lies right on it, two would lie 25 above and 25
	// below. With no style open, the loop doesn't run and y goes unused.
	float y = middle + rowHeight * static_cast<float>(styles.size() - 1) / 2;
	for(const auto& [type, name] : styles)
	{
		// The type is copied into the handler, which runs long after the loop has ended.
		put({
			framedButton({160, y}, rowHeight, [this, type = type] { onMode(type); }),
			{.text = name, .fontSize = 20, .centre = {160, y}},
		});
		y -= rowHeight;
	}
	appear();
	return true;
}

void GachaModeSelectDialog::eventFromView(std::string_view event, const Data& data)
{
	static const Heard<GachaModeSelectDialog> events[] = {
		{CommonFooterButton1::pressed, &GachaModeSelectDialog::onClose}};
	hear(*this, events, event, data);
}

void GachaModeSelectDialog::onMode(int type)
{
	SoundProManager::sharedManager().playCommonButtonSE();
	close({.tell = Tell::AndStay}, modeChanged, type);
}
