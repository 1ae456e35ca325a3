#include "VantoTextureCacheManager.h"

#include "Texture.h"

#include <map>

namespace {
// By path: how many need it.
std::map<std::string, int, std::less<>> held;
}

void VantoTextureCacheManager::cacheTextureData(std::string_view path)
{
	if(held[std::string(path)]++ == 0)
		TextureCache::shared().load(path);
}

void VantoTextureCacheManager::clearCacheData(std::string_view path)
{
	const auto found = held.find(path);
	if(found == held.end() || --found->second > 0)
		return;
	TextureCache::shared().remove(path);
	held.erase(found);
}

void VantoTextureCacheManager::clearAllCacheData()
{
	for(const auto& [path, users] : held)
		TextureCache::shared().remove(path);
	held.clear();
}
