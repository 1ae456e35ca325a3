#include "ToolCrafting.h"

#include "ItemManager.h"
#include "LaidOutTools.h"
#include "Lookup.h"
#include "VantoDBUtil.h"

#include <algorithm>
#include <map>

namespace {
// Below that a thing is a material, and isn't made of anything.
constexpr int firstTool = 100;

// One occurrence of a thing in the tree of what a tool is made of.
struct INST_CREATABLE_ST
{
	int itemId = 0;
	int stock = 0;
	int depth = 0;
	// What it is for; 0 for the tool itself.
	int ownerId = 0;
};
using Tree = std::vector<INST_CREATABLE_ST>;

bool isThere(int itemId)
{
	return ItemManager::getItemStock(itemId) > 0;
}

bool hasIngredients(int toolId)
{
	const std::vector<int>& recipe = ItemManager::getItemInfo(toolId).materialIds;
	return std::all_of(recipe.begin(), recipe.end(), isThere);
}

void grow(Tree& tree, int itemId, int ownerId, int depth)
{
	tree.push_back({itemId, ItemManager::getItemStock(itemId), depth, ownerId});
	if(itemId < firstTool)
		return;
	for(const int part : ItemManager::getItemInfo(itemId).materialIds)
		grow(tree, part, itemId, depth + 1);
}

const INST_CREATABLE_ST* findIn(const Tree& tree, int itemId)
{
	return firstOf(tree, [=](const INST_CREATABLE_ST& one) { return one.itemId == itemId; });
}

// Whether the thing, or one that it is for, is there already.
bool isNeedless(const Tree& tree, int itemId)
{
	for(const INST_CREATABLE_ST* one = findIn(tree, itemId); one; one = findIn(tree, one->ownerId))
		if(one->stock > 0)
			return true;
	return false;
}

// Makes whatever can be made at one depth, for those by whom it is needed.
void craft(Tree& tree, int depth, bool isCopy)
{
	std::map<int, std::vector<INST_CREATABLE_ST*>> groups;
	for(INST_CREATABLE_ST& one : tree)
		if(one.depth == depth && one.ownerId)
			groups[one.ownerId].push_back(&one);
	for(auto& [ownerId, parts] : groups)
	{
		if((!isCopy && isNeedless(tree, ownerId)) ||
			!std::all_of(parts.begin(), parts.end(), [](const auto* part) { return part->stock > 0; }))
			continue;
		for(INST_CREATABLE_ST* part : parts)
			--part->stock;
		for(INST_CREATABLE_ST& one : tree)
			if(one.itemId == ownerId)
				++one.stock;
	}
}

// By thing: in how many places its stock has changed. Nothing when the tool can't be made.
std::map<int, int> simulate(int toolId, bool isCopy)
{
	Tree before;
	grow(before, toolId, 0, 0);
	if(isCopy)
		before.front().stock = 0;
	Tree after = before;
	int depth = 0;
	for(const INST_CREATABLE_ST& one : before)
		depth = std::max(depth, one.depth);
	for(; depth > 0; --depth)
		craft(after, depth, isCopy);

	std::map<int, int> changed;
	if(after.front().stock > 0)
		for(size_t i = 0; i < after.size(); ++i)
			if(after[i].stock != before[i].stock)
				++changed[after[i].itemId];
	return changed;
}

std::vector<std::string> useUp(int toolId, bool isCopy)
{
	if(hasIngredients(toolId))
	{
		for(const int part : ItemManager::getItemInfo(toolId).materialIds)
			ItemManager::decItem(part, 1);
		return {};
	}
	std::vector<std::string> lines;
	for(const auto& [itemId, count] : simulate(toolId, isCopy))
	{
		if(itemId == toolId)
			continue;
		ItemManager::decItem(itemId, count);
		lines.push_back(ItemManager::getItemInfo(itemId).name + (count > 1 ? "x" + std::to_string(count) : "") +
						" /残" + std::to_string(ItemManager::getItemStock(itemId)));
	}
	return lines;
}
}

bool ToolCrafting::isPossible(int toolId, bool isCopy)
{
	return (!isCopy && isThere(toolId)) || hasIngredients(toolId) || !simulate(toolId, isCopy).empty();
}

std::vector<std::string> ToolCrafting::consume(int toolId)
{
	std::vector<std::string> lines;
	if(isThere(toolId))
		ItemManager::decItem(toolId, 1);
	else
		VantoDBUtil::together([&] { lines = useUp(toolId, false); });
	return lines;
}

bool ToolCrafting::isFull(int toolId)
{
	return ItemManager::getItemStock(toolId) + LaidOutTools::count(toolId) >= ItemManager::stockMaximum;
}

std::vector<std::string> ToolCrafting::copy(int toolId)
{
	std::vector<std::string> lines;
	if(isFull(toolId))
		return lines;
	VantoDBUtil::together([&] {
		lines = useUp(toolId, true);
		ItemManager::addItem(toolId, 1);
	});
	return lines;
}
