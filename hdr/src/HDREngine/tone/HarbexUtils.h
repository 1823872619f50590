#pragma once

#include <array>
#include <vector>

namespace HDREngine::HarbexUtils {

/// Slider values from -100 to 100: first for the master curve, then for up to four channels.
struct HMS
{
    std::array<int, 5> highlight{};
    std::array<int, 5> midtone{};
    std::array<int, 5> shadow{};
};

/// Returns a tone curve of 256 or 65536 entries for each channel: its own curve, followed by the master curve. A single
/// channel has only the master curve.
template<typename T>
std::vector<std::vector<T>> adjustHMS(const HMS &sliders, int channels);

}
