#include "VantoTextureCacheManager.h"

#include "Texture.h"

#include <set>

namespace {
std::set<std::string, std::less<>> heldPaths;
}

void VantoTextureCacheManager::cacheTextureData(std::string_view path)
{
	if(heldPaths.emplace(path).second)
		TextureCache::shared().load(path);
}

void VantoTextureCacheManager::clearCacheData(std::string_view path)
{
	const auto found = heldPaths.find(path);
	if(found == heldPaths.end())
		return;
	TextureCache::shared().remove(path);
	heldPaths.erase(found);
}

void VantoTextureCacheManager::clearAllCacheData()
{
	for(const std::string& path : heldPaths)
		TextureCache::shared().remove(path);
	heldPaths.clear();
}
