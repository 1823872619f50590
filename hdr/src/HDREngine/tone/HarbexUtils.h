#pragma once

#include <array>
#include <vector>

namespace HDREngine::HarbexUtils {

/// Sliders from -100 to 100: the master curve's, then those of up to four channels.
struct HMS
{
    std::array<int, 5> highlight{};
    std::array<int, 5> midtone{};
    std::array<int, 5> shadow{};
};

/// Tone curves of 256 or 65536 entries, one for each channel: its own, then the master's. A single channel has only the
/// master's.
template<typename T>
std::vector<std::vector<T>> adjustHMS(const HMS &sliders, int channels);

}
