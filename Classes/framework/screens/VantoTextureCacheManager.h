#pragma once

#include <string>
#include <string_view>

// Pictures that a script loads ahead of time, so that just these can be let go when it ends.
class VantoTextureCacheManager
{
public:
	static void cacheTextureData(std::string_view path);
	static void clearCacheData(std::string_view path);
	static void clearAllCacheData();
};
