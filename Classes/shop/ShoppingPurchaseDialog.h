#pragma once

#include <functional>

class Node;
struct SHOP_ITEM_INFO;

// Asks whether the next level of something that home has is wanted, and says what it costs; or that there is no higher
// one.
struct ShoppingPurchaseDialog
{
	static void open(Node& shop, const SHOP_ITEM_INFO& goods, const std::function<void()>& onAgreed);
};
