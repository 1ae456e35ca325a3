#pragma once

#include "Meal.h"
#include "ModalView.h"

#include <set>

// Asks whether the foods on the table are to be eaten: what each does, which charms they cost, and which powers, three
// at most, the character keeps.
class YoikuFoodConfirmView : public ModalView, public VantoCallBack
{
public:
	static constexpr Event<> agreed = "onYoikuFoodConfirmView_Yes";
	static constexpr Event<> closed = "onCloseYoikuFoodConfirmView";

	struct Options
	{
		int charaId = 0;
		std::vector<int> itemIds;
	};
	bool init(const Options& options);
	void eventFromView(std::string_view event, const Data& data) override;

private:
	void addDish(const Meal::Dish& dish, float y);
	void addCost(float y);
	void addPowers(float y);
	void onChangeEquipEft(int attribute, Node& mark);
	void onFooter(std::string_view key);
	void onFix();
	void warn(std::string_view text);

	Meal meal_;
	std::set<int> chosen_;
	bool isWarned_ = false;
};
