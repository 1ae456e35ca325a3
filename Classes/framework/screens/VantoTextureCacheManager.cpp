#include "VantoTextureCacheManager.h"

#include "Texture.h"

#include <map>

namespace {
struct Held
{
	// The cache alone would drop it with the next change of scenes, before anything shows it.
	Ref<Texture> picture;
	int users = 0;
};

std::map<std::string, Held, std::less<>> held;
}

void VantoTextureCacheManager::cacheTextureData(std::string_view path)
{
	Held& entry = held[std::string(path)];
	if(entry.users++ == 0)
		entry.picture = TextureCache::shared().load(path);
}

void VantoTextureCacheManager::clearCacheData(std::string_view path)
{
	const auto found = held.find(path);
	if(found == held.end() || --found->second.users > 0)
		return;
	TextureCache::shared().remove(path);
	held.erase(found);
}

void VantoTextureCacheManager::clearAllCacheData()
{
	for(const auto& [path, entry] : held)
		TextureCache::shared().remove(path);
	held.clear();
}
