#pragma once

#include <array>
#include <string_view>

// The music by its numbers, as saves, stages and stories have them. Files are "Sounds/bgm/bgm_" and the name.
inline constexpr std::array<std::string_view, 34> musicNames = {"", "battle_normal_64", "battle_sp_64", "main_home_64",
	"nichijo", "nichijo", "okinawa", "moving_h", "moving_l", "taiko_loop", "comical", "ayashii", "zawa", "pub",
	"cubers_intro", "mystery", "okyo", "smap", "shizen", "gunbuster", "park", "cafe", "suzu", "hankagai",
	"shizen_night", "lake", "cave", "kousaten", "heart", "water", "wind", "old_crowd", "rain", "flat"};
