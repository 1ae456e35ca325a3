#pragma once

#include "ShopWindow.h"

class RichJewelButtonView;
struct HOME_FACILITY_INFO;

// The shops of the later ages sell houses and fields. Jewels stand about in their picture: four that both have, and one
// for each kind of thing that can be built there.
class FacilityShopView : public ShopWindow
{
public:
	void eventFromView(std::string_view event, const Data& data) override;
	void update() override;
	void enableButtons(bool isEnabled) override;
	// What is said about a new building, in two parts: 'a' and 'b'.
	static std::string talkAbout(const HOME_FACILITY_INFO& facility, char part);

protected:
	enum Button
	{
		SpeedUpButton = 1,
		BackButton = 2,
		MaterialsButton = 4,
		DailyBonusButton = 5,
	};
	struct Jewel
	{
		int number = 0;
		std::string_view key;
		int size = 65;
		Vec2 centre;
		// Whose news it shows.
		int category = 0;
	};
	// Of the room, a little darker than its picture: the jewels stand out.
	static constexpr Colour dusk = {230, 230, 230};
	// How dark it is around the room.
	static constexpr int dimming = 129;

	virtual void onFacilityButton(int number) = 0;
	// Something was built, and all has been said about it.
	virtual void onFacilityPurchaseTalkDone() {}

	void onStart() override;
	void onMoneyChanged() override;
	RichJewelButtonView* addJewel(const Jewel& jewel);
	RichJewelButtonView* jewel(int number) const;
	// A short text on a jewel.
	static Label* addNote(RichJewelButtonView& jewel, std::string_view text, Vec2 centre, float scale);
	// Two talks, and between them the spirit tool that the new building brings.
	void drawFacilityPurchaseTalk(int facilityId);
	// That tool, and then the second talk.
	void drawFacilityInstDetail(int facilityId);

	// Since the shop was opened.
	bool isMoneyUpdated_ = false;

private:
	void onJewel(RichJewelButtonView* jewel);
	void onListAsks(bool isAsking);
	void playTalk(int facilityId, char part, const std::function<void()>& next);

	Label* dailyBonus_ = nullptr;
};
