#pragma once

#include <functional>
#include <string>

// A small package made on the spot: a sheet, pictures, lettering, an animation and a tune. For the demonstration, the
// benchmark and tests of the engine. It goes with the program.
namespace demoPackage {
// The folder; made by the first call.
const std::string& folder();

// The file's bytes of a picture; the painter answers 0xRRGGBBAA, y counts from the top.
std::string picture(int width, int height, const std::function<uint32_t(int x, int y)>& paint);
// A sound of some seconds, made of one sample after the other, -1 to 1.
std::string tone(double seconds, const std::function<double(double time)>& sample);
}
