#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace packing {
// What takes its time is made by three crafts: drawing, sounds and saves. The folder of a source says to which of them
// it belongs. What it includes from other folders counts, too, also from the game: whoever moves an eye in the drawing
// table gets new pictures. The sources that lie beside these folders only plan, and the plan knows its own changes.
class Crafts
{
public:
	// Without its own sources the packer goes by the program as a whole.
	explicit Crafts(const std::filesystem::path& packer);

	// Another number when this file of the package may be made in another way by now.
	uint64_t fingerprintFor(std::string_view path) const;

private:
	using Texts = std::map<std::filesystem::path, std::string>;

	void read(const std::filesystem::path& source, Texts& texts) const;

	// Whatever may be included from another folder, by its name alone.
	std::map<std::string, std::filesystem::path, std::less<>> shared_;
	std::array<uint64_t, 3> prints_ = {};
};
}
